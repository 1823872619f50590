#pragma once

#include "batch/outputs/OutputFormat.h"
#include "batch/work/Delivery.h"

#include <QHash>
#include <QSet>
#include <QUuid>

#include <functional>

/// What was sent to a queue at once, as it stands on disk until the queue has said how it went: a file that says what is to be made of which
/// photos, and a log of how far that has come. So a job goes on after a crash, and nothing is made twice.
class BatchJob
{
public:
    /// A version, as the next run of the program will find it.
    struct Photo
    {
        QUuid catalog;
        quint64 version = 0;
        quint64 entry = 0;
        MadeOutputs made = MadeOutputs::All;
    };
    /// What doesn't change any more.
    struct Order
    {
        QString queueFile; ///< its name in the user's folder; empty: the queue was temporary
        QString queueName;
        QString jobName;
        bool relativeDest = false;
        QString dstDir;
        QUuid importJob; ///< the import that brings the photos, or null. A job without photos says that more may come
        OutputFormats outputs;
        QList<Photo> photos;
    };
    struct Unfinished
    {
        std::shared_ptr<BatchJob> job;
        Order order;
        QHash<int, QStringList> paths; ///< that items had reserved
        QSet<int> ended;
        QStringList failed; ///< of these, with names and reasons
        QStringList kept;   ///< made, but the originals are still there
        bool isPaused = false;
    };

    /// Writes it down. Where that can't be done, the job ends with the program. Any thread but the windows'.
    static std::shared_ptr<BatchJob> store(const Order &order);
    /// What earlier runs have left.
    struct Left
    {
        std::vector<Unfinished> jobs;
        /// Removes halves of files that were being written, and jobs that were cancelled or can't be read. To be called before any job goes on, but
        /// not on the GUI thread: the files' folders may be on a disk that doesn't answer.
        std::function<void()> cleanUp;
    };
    static Left unfinished();
    ~BatchJob();
    Q_DISABLE_COPY_MOVE(BatchJob)

    // Any thread
    bool isWritten() const { return m_log >= 0; }
    /// Before a file is written: these are the item's, one for each output.
    void noteNames(int item, const QStringList &paths);
    /// The numbers in the name of a shot, which its raw file and JPEG share. Within a session of the renamer.
    void noteShot(const QString &shot);
    /// An item has ended; `problem` names the photo and says what went wrong, if anything did.
    void noteEnd(int item, const QString &problem, bool hasFailed);
    void notePaused(bool paused);
    void noteCancelled();
    /// The folder is there, or has been made: if it goes, it isn't made anew. See Delivery.
    void noteFolder(const QString &folder);
    /// Deletes the job's files: the user knows how it went.
    void drop();

    /// Photos of one delivery never replace each other's files.
    Delivery &delivery() { return m_delivery; }

    static QString folder();
    /// The part of a destination that stands before the template's first field.
    static QString fixedPart(const QString &destination);

private:
    BatchJob(const QString &file, const Order &order, const QDateTime &began = {});
    void append(const QByteArray &line);

    const QString m_file; ///< without extension
    Delivery m_delivery;
    int m_log = -1;
};
