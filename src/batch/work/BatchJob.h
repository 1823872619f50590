#pragma once

#include "batch/outputs/OutputFormat.h"
#include "batch/work/Delivery.h"

#include <QHash>
#include <QSet>
#include <QUuid>

#include <functional>

/// The photos of one call of BatchQueue::send(). Stored on the disk until the queue has reported the result: one file
/// has the photos and outputs, another the progress. So it continues after a crash, and creates no file twice.
class BatchJob
{
public:
    /// A version, by ids that are still valid in the next run of the program.
    struct Photo
    {
        QUuid catalog;
        quint64 version = 0;
        quint64 entry = 0;
        MadeOutputs made = MadeOutputs::All;
    };
    /// The part of a job that doesn't change.
    struct Order
    {
        QString queueFile; ///< its name in the user's folder; empty for a temporary queue
        QString queueName;
        QString jobName;
        bool relativeDest = false;
        QString dstDir;
        /// The import that sends the photos, or null. A job of an import may have no photos yet.
        QUuid importJob;
        OutputFormats outputs;
        QList<Photo> photos;
    };
    struct Unfinished
    {
        std::shared_ptr<BatchJob> job;
        Order order;
        QHash<int, QStringList> paths; ///< names that items had reserved
        QSet<int> ended;
        QStringList failed; ///< ended photos with errors: names and reasons
        QStringList kept;   ///< complete photos whose originals still exist
        bool isPaused = false;
    };

    /// Stores the job on the disk. If that fails, the job ends with the program. Not for the GUI thread.
    static std::shared_ptr<BatchJob> store(const Order &order);
    /// Jobs of earlier runs.
    struct Left
    {
        std::vector<Unfinished> jobs;
        /// Removes incomplete files, and jobs that were cancelled or can't be read. Call it before any job continues,
        /// but not on the GUI thread, as the files may be on a disk that doesn't respond.
        std::function<void()> cleanUp;
    };
    static Left unfinished();
    ~BatchJob();
    Q_DISABLE_COPY_MOVE(BatchJob)

    // Thread-safe
    bool isWritten() const { return m_log >= 0; }
    /// Called before a file is written. `paths`: the item's files, one for each output.
    void noteNames(int item, const QStringList &paths);
    /// Stores the numbers in a shot's name, which its raw file and JPEG share. Call it within a session of the renamer.
    void noteShot(const QString &shot);
    /// Called when an item has ended. `problem`: the photo's name and what went wrong, or an empty text.
    void noteEnd(int item, const QString &problem, bool hasFailed);
    void notePaused(bool paused);
    void noteCancelled();
    /// Called when the folder exists or was created. If it disappears later, it isn't created again. See Delivery.
    void noteFolder(const QString &folder);
    /// Deletes the job's files, after the user was told the result.
    void drop();

    /// Makes sure that the photos of a job never replace each other's files.
    Delivery &delivery() { return m_delivery; }

    static QString folder();
    /// Returns the part of a destination before the template's first token.
    static QString fixedPart(const QString &destination);

private:
    BatchJob(const QString &file, const Order &order, const QDateTime &began = {});
    void append(const QByteArray &line);

    const QString m_file; ///< without extension
    Delivery m_delivery;
    int m_log = -1;
};
