#pragma once

#include "batch/outputs/OutputFormat.h"

#include <QHash>
#include <QSet>
#include <QUuid>

#include <atomic>
#include <mutex>

/// What was sent to a queue at once, as it stands on disk until it is done: a file that says what is to be made of which photos,
/// and a log of how far that has come. So a job goes on after a crash, and nothing is made twice.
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
        QUuid importJob; ///< the import that brings the photos; null if there is none. Without photos: more may come
        OutputFormats outputs;
        QList<Photo> photos;
    };
    struct Unfinished
    {
        std::shared_ptr<BatchJob> job;
        Order order;
        QHash<int, QStringList> paths; ///< that items had reserved
        QSet<int> ended;
        bool isPaused = false;
    };

    /// Writes it down; null if that can't be done. Any thread but the windows'.
    static std::shared_ptr<BatchJob> store(const Order &order);
    /// What earlier runs have left. Removes what is done or can't be read, and the halves of files that were being written.
    static std::vector<Unfinished> unfinished();
    ~BatchJob();
    Q_DISABLE_COPY_MOVE(BatchJob)

    // Any thread
    /// Before a file is written: these are the item's, one for each output.
    void noteNames(int item, const QStringList &paths);
    /// An item has ended. When all have, the job's files are deleted.
    void noteEnd(int item, bool failed);
    /// Deletes the job's files at once: for a job that waited for an import, and got no items.
    void drop();
    void notePaused(bool paused);
    /// So many items won't be made.
    void noteCancelled(int dropped);
    /// True for the first who wants that path: photos of one job never replace each other's files.
    bool claim(const QString &path);

    static QString folder();

private:
    BatchJob(const QString &file, int count);
    void append(const QByteArray &line);
    void end(int items);

    const QString m_file; ///< without extension
    int m_log = -1;
    std::atomic<int> m_left;
    std::mutex m_lock;
    QSet<QString> m_claimed; ///< under the lock
};
