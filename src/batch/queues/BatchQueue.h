#pragma once

#include "batch/outputs/OutputFormat.h"
#include "batch/queues/Queue.h"
#include "batch/work/BatchJob.h"
#include "catalog/jobs/CatalogChores.h"
#include "catalog/jobs/Workie.h"
#include "core/values/DbID.h"

#include <QElapsedTimer>
#include <QTimer>
#include <QUuid>

struct BatchItem;

/// Creates files from the photos that are sent to it: pictures, web galleries, copies of the originals.
///
///     BatchQueue::Answers answers;
///     if (queue->prompt(answers))
///         queue->send(entries, answers);
///
/// Each call of send() creates a job, which is stored on the disk until it is complete. So it continues after a crash.
class BatchQueue : public Queue, public Workie
{
    Q_OBJECT

public:
    enum DstDirMode { Relative, Fixed, Ask, AskOnce };

    /// The user's input when photos are sent.
    struct Answers
    {
        QString jobName;
        QString dstDir; ///< a template
    };

    /// Creates a queue without outputs, and with default values. It has no file until it is saved.
    explicit BatchQueue(const QString &name = {});
    ~BatchQueue() override;

    // --- Its file

    /// Null if the file isn't a queue, or is from a newer version of the program. The user is told.
    static BatchQueue *loadQueue(const QString &file) { return load<BatchQueue>(file); }
    /// Loads the built-in queues, and those in the user's folder.
    static void loadAllQueues();
    static QString buildFilename(const QString &name) { return Queue::buildFilename(QStringLiteral("batches"), name, QStringLiteral(".batch")); }
    QString fileFor(const QString &name) const override { return buildFilename(name); }
    bool saveQueue() override;
    Loader loader() const override { return [](const QString &file) -> Queue * { return loadQueue(file); }; }
    /// Reads values and outputs. Returns false and changes nothing if the file has no valid ones.
    bool read(const QString &file);

    OutputFormats outputs;
    DstDirMode dstDirMode = Relative;
    QString dstDir; ///< a template; if relative, below the photo's folder

    // --- Kinds

    /// Built-in queues aren't shown in lists of queues.
    virtual bool isBuiltIn() const { return false; }
    static bool isExcluded(const BatchQueue *queue) { return queue && queue->isBuiltIn(); }
    /// Created for one import or an interrupted job. Isn't shown in lists either, and is deleted when its work is done.
    bool isTempQueue = false;
    QString originalTempQueueName;

    // --- Questions. Stores answers that are valid until the program ends, or until the user clears them.

    bool needsJobName() const;
    bool needsDstDir() const { return dstDirMode == Ask || dstDirMode == AskOnce || (dstDirMode == Fixed && dstDir.isEmpty()); }
    bool asksForJob() const; ///< each time that photos are sent
    QString lastJobName, lastDestDir; ///< null: ask the user at the next sending

    // These show dialogs, and are implemented in ui/queues.
    /// Asks the user for everything that is needed before photos are sent. Returns false if he cancels.
    bool prompt(Answers &answers);
    /// Determines the catalogs that copies are imported into. `keep`: these outputs don't ask again.
    bool promptForLibrary(bool keep);
    /// Shows the queue's settings, and saves them on OK. Built-in queues then run.
    virtual void runDialog();

    // --- Photos

    /// Reads the entries and stores the job on a worker, then queues the photos, and calls `then` with their number.
    /// Copies are made once for each photo, whichever of its versions are sent. Asks before photos are moved out of a
    /// catalog. For an import, which sends photos in portions, it asks only once, so the next portion waits for `then`.
    void send(const QList<HID> &entries, const Answers &answers, std::function<void(int sent)> then = {}, const QUuid &import = {});
    /// True while a worker stores photos or releases names.
    bool isSending() const { return m_sending > 0; }
    /// Creates a temporary queue for the order of a job. The QueueHub owns it.
    static BatchQueue *ofOrder(const BatchJob::Order &order);
    /// Continues a job of an earlier run. Photos of catalogs that aren't open are kept for the next start.
    void resume(BatchJob::Unfinished job);
    /// Called when all its jobs are resumed. Reports those that had been complete before.
    void resumed();
    /// Takes ownership of the item.
    virtual void queueItem(BatchItem *item);
    /// Deletes an item that has ended or was cancelled.
    virtual void removeItem(BatchItem *item);
    /// Creates a temporary queue like this one for the photos of one import from a folder. It continues at the next
    /// start, too. Calls `then` when the queue is stored and registered. The import must not begin before that.
    void makeForImport(const QUuid &import, const QString &source, const Answers &answers, std::function<void(BatchQueue *queue)> then);
    /// The queue isn't done before this import has ended, as it may send more photos.
    void awaitImport(const QUuid &import) { m_imports[import]; }
    void importEnded(const QUuid &import);
    bool awaits(const QUuid &import) const { return m_imports.contains(import); }
    bool awaitsAnImport() const { return !m_imports.isEmpty(); }
    /// The number of photos that could start now.
    int runableCount() const { return m_isPaused ? 0 : int(m_waiting.size()); }
    /// Returns the next photo. Null if there is none, or if the queue is paused.
    BatchItem *getNextRunable() const { return runableCount() > 0 ? m_waiting.first() : nullptr; }
    void makeActiveItem(BatchItem *item);
    /// Puts an active item back to the front of the queue.
    void makeWaitingItem(BatchItem *item);

    int totalCount() const override { return int(m_waiting.size()); }
    int activeCount() const override { return int(m_active.size()); }
    int completedCount() const override { return m_completed; }
    /// The number of photos that have failed since the queue was last complete.
    int failedCount() const { return int(m_outcome.failed.size()); }
    bool isInUse() const override { return Queue::isInUse() || isSending() || awaitsAnImport(); }

    // --- As a background job

    QString name() const override { return Queue::name(); }
    QString description() const override;
    int remaining() const override { return totalCount() + activeCount() + hasRestingImport(); }
    int completed() const override { return m_completed; }
    bool isPausable() const override { return true; }
    bool isPaused() const override { return m_isPaused; }
    /// Called when the user pauses or resumes the queue. His pause outlasts a restart. Active photos are completed.
    void setPaused(bool paused);
    /// Pauses the queue because something is missing, and tells the user the `reason` unless it is back within seconds. A
    /// worker calls `isBack` every few seconds, and the queue is resumed when it returns true. If it is null, only the
    /// user can resume the queue. This pause isn't kept at the next start. Does nothing if the queue is already paused.
    void pauseUntil(std::function<bool()> isBack, const QString &reason);
    bool isCancelable() const override { return true; }
    /// True if the last photos were cancelled. For photos that are being processed, see isGivenUp().
    bool isCancelled() const override { return m_isCancelled; }
    /// True if the queue was cancelled after it got the item.
    bool isGivenUp(const BatchItem &item) const;
    /// Removes all waiting photos, and ends a pause, so that new photos start at once.
    void cancel() override;

    /// Tells views that the queue's counts have changed.
    void report();

protected:
    /// Reads or writes further values in the queue's file.
    virtual void storeMore(QueueEntries &) {}
    /// Fills a job's order with the queue's current values. The photos are added later.
    void order(BatchJob::Order &order, const Answers &answers) const;

    QList<BatchItem *> m_waiting, m_active;

private:
    struct Sent;
    struct Import
    {
        QSet<DbID> brought;     ///< before the program ended; the import may send them again
        bool isRefused = false; ///< the user wants no more photos from it
        bool mayMove = false;   ///< the user has allowed it to move photos
    };
    /// For the report when the queue is done.
    struct Outcome
    {
        QString name;     ///< of the job, or of the queue if there were several
        int complete = 0; ///< in this run
        int before = 0;
        int takenNames = 0, replaceable = 0; ///< see NameTaken
        int alreadyCopied = 0;
        QSet<QString> folders; ///< chosen by the user, as templates
        QStringList failed;
        QStringList kept; ///< photos that were copied, but whose originals still exist
    };

    /// True if a temporary queue's import is paused by the user. The queue is shown then, so that he can resume it.
    bool hasRestingImport() const { return isTempQueue && m_isUsersPause && awaitsAnImport(); }
    bool mayMove(const Sent &sent, const QUuid &import);
    void queueSent(Sent &sent, const QUuid &import);
    QSet<BatchJob *> jobs() const;
    void changePause(bool paused, bool isUsers);
    void lookWhetherBack();
    void tellReason();
    void finish();
    void sayOutcome();

    CatalogChores m_chores;
    QHash<QUuid, Import> m_imports;
    QList<std::shared_ptr<BatchJob>> m_jobs; ///< their files are kept until the queue is done
    Outcome m_outcome;
    int m_sending = 0;
    int m_completed = 0;
    bool m_isPaused = false;
    bool m_isUsersPause = false;
    std::function<bool()> m_isBack; ///< for a pause that the user hasn't made; may be null
    QTimer m_nextLook;
    QString m_reason; ///< the reason of that pause, until the user is told
    QString m_lastReason; ///< the last reason that the user was told, until he pauses or resumes
    bool m_isCancelled = false;
    int m_cancels = 0; ///< number of cancellations; items with a lower one are cancelled
    QElapsedTimer m_working; ///< since the first photo after the queue was last done
    QElapsedTimer m_resting; ///< since the last pause began
    qint64 m_rested = 0;     ///< milliseconds of earlier pauses
};
