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

/// Makes files of the photos that are sent to it: pictures, web galleries, copies of the originals.
///
///     BatchQueue::Answers answers;
///     if (queue->prompt(answers))
///         queue->send(entries, answers);
///
/// What is sent at once is a job, which stands on disk until it is done: after a crash it goes on.
class BatchQueue : public Queue, public Workie
{
    Q_OBJECT

public:
    enum DstDirMode { Relative, Fixed, Ask, AskOnce };

    /// What the user says to one sending.
    struct Answers
    {
        QString jobName;
        QString dstDir; ///< a template
    };

    /// Empty, with factory values. It has no file until it is saved.
    explicit BatchQueue(const QString &name = {});
    ~BatchQueue() override;

    // --- Its file

    /// Null for a file that isn't a queue's, or is newer than the program; the user is told.
    static BatchQueue *loadQueue(const QString &file) { return load<BatchQueue>(file); }
    /// The built-in ones, and those of the user's folder.
    static void loadAllQueues();
    static QString buildFilename(const QString &name) { return Queue::buildFilename(QStringLiteral("batches"), name, QStringLiteral(".batch")); }
    QString fileFor(const QString &name) const override { return buildFilename(name); }
    bool saveQueue() override;
    Loader loader() const override { return [](const QString &file) -> Queue * { return loadQueue(file); }; }
    /// Reads values and outputs. False if the file holds none that are understood; then the queue is as before.
    bool read(const QString &file);

    OutputFormats outputs;
    DstDirMode dstDirMode = Relative;
    QString dstDir; ///< a template; below the photo's folder if relative

    // --- Kinds

    /// Built-in: in no list of queues.
    virtual bool isBuiltIn() const { return false; }
    static bool isExcluded(const BatchQueue *queue) { return queue && queue->isBuiltIn(); }
    /// Made for one import or an interrupted job. Such a queue stands in no list either, and goes when its work is done.
    bool isTempQueue = false;
    QString originalTempQueueName;

    // --- Questions. Answers that hold until the program's end, or until the user clears them, stand here.

    bool needsJobName() const;
    bool needsDstDir() const { return dstDirMode == Ask || dstDirMode == AskOnce || (dstDirMode == Fixed && dstDir.isEmpty()); }
    bool asksForJob() const; ///< each time that photos are sent
    QString lastJobName, lastDestDir; ///< null: the user is asked at the next sending

    // These open dialogs, and are implemented in ui/queues.
    /// All that has to be asked before photos are sent. False: the user thinks better of it.
    bool prompt(Answers &answers);
    /// Settles into which catalogs copies are imported. `keep`: the outputs don't ask again.
    bool promptForLibrary(bool keep);
    /// The queue's settings, saved on OK. Built-in queues then run.
    virtual void runDialog();

    // --- Photos

    /// Reads the entries and stores the job on a worker, then queues the photos and calls `then` with their number. Copies are made of
    /// each photo once, whichever of its versions are sent. Asks before photos are moved out of a catalog; for an import that brings them in
    /// portions just once, so the next portion has to wait for `then`.
    void send(const QList<HID> &entries, const Answers &answers, std::function<void(int sent)> then = {}, const QUuid &import = {});
    /// Work on disks is under way: photos that are being written down, or names that are given up.
    bool isSending() const { return m_sending > 0; }
    /// A temporary queue that makes what a job says. It belongs to the QueueHub.
    static BatchQueue *ofOrder(const BatchJob::Order &order);
    /// Goes on with a job of an earlier run. Photos of catalogs that aren't open stay for the next start.
    void resume(BatchJob::Unfinished job);
    /// All its jobs go on: those that had ended before are reported.
    void resumed();
    /// Takes the item over.
    virtual void queueItem(BatchItem *item);
    /// An item has ended, or is given up. Deletes it.
    virtual void removeItem(BatchItem *item);
    /// Makes a temporary queue like this one for the photos of one import from a folder, which may also go on at the next start. Calls `then` once
    /// the queue is written down and known to all: the import must not begin before.
    void makeForImport(const QUuid &import, const QString &source, const Answers &answers, std::function<void(BatchQueue *queue)> then);
    /// The import brings photos until it has ended. The queue doesn't count as done before.
    void awaitImport(const QUuid &import) { m_imports[import]; }
    void importEnded(const QUuid &import);
    bool awaits(const QUuid &import) const { return m_imports.contains(import); }
    bool awaitsAnImport() const { return !m_imports.isEmpty(); }
    /// How many could begin now.
    int runableCount() const { return m_isPaused ? 0 : int(m_waiting.size()); }
    /// The next one; null if there is none or the queue is paused.
    BatchItem *getNextRunable() const { return runableCount() > 0 ? m_waiting.first() : nullptr; }
    void makeActiveItem(BatchItem *item);
    /// Puts an item back before all that wait.
    void makeWaitingItem(BatchItem *item);

    int totalCount() const override { return int(m_waiting.size()); }
    int activeCount() const override { return int(m_active.size()); }
    int completedCount() const override { return m_completed; }
    bool isInUse() const override { return Queue::isInUse() || isSending() || awaitsAnImport(); }

    // --- As a background job

    QString name() const override { return Queue::name(); }
    QString description() const override;
    int remaining() const override { return totalCount() + activeCount() + hasRestingImport(); }
    int completed() const override { return m_completed; }
    bool isPausable() const override { return true; }
    bool isPaused() const override { return m_isPaused; }
    /// By the user: such a pause lasts over the next start, too. What is in work gets finished.
    void setPaused(bool paused);
    /// Something is missing, which `reason` tells the user. The queue goes on once `isBack` says so, which a worker calls every few seconds; without
    /// it only the user knows. The next start doesn't wait, but finds out anew. A pause that the user has made stays.
    void pauseUntil(std::function<bool()> isBack, const QString &reason);
    bool isCancelable() const override { return true; }
    /// What was sent last. For photos on their way see isGivenUp().
    bool isCancelled() const override { return m_isCancelled; }
    /// Whether the queue was cancelled since it got the item.
    bool isGivenUp(const BatchItem &item) const;
    /// Gives up what waits, and ends a pause: the next photos begin at once.
    void cancel() override;

    /// Tells that the queue's counts have changed.
    void report();

protected:
    /// What else stands in the queue's file.
    virtual void storeMore(QueueEntries &) {}
    /// Fills a job's order with the queue's present values. Photos are added later.
    void order(BatchJob::Order &order, const Answers &answers) const;

    QList<BatchItem *> m_waiting, m_active;

private:
    struct Sent;
    struct Import
    {
        QSet<DbID> brought;     ///< before the program ended: it may send some of it again
        bool isRefused = false; ///< the user wants no more of it
        bool mayMove = false;   ///< he was asked
    };
    /// For what is said at the end.
    struct Outcome
    {
        QString name;     ///< of the job, or if there were several of the queue
        int complete = 0; ///< in this run
        int before = 0;
        int takenNames = 0, replaceable = 0; ///< see NameTaken
        int wereThere = 0;
        QSet<QString> folders; ///< that the user has chosen, as templates
        QStringList failed;
        QStringList kept; ///< photos that were made, but could not be moved
    };

    /// Nobody could let the import that a temporary queue was made for go on, if its pause weren't shown.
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
    QList<std::shared_ptr<BatchJob>> m_jobs; ///< whose files stay until the queue is done
    Outcome m_outcome;
    int m_sending = 0;
    int m_completed = 0;
    bool m_isPaused = false;
    bool m_isUsersPause = false;
    std::function<bool()> m_isBack; ///< of a pause that isn't the user's; may be null
    QTimer m_nextLook;
    QString m_reason; ///< of that pause, which the user has yet to be told
    QString m_lastReason; ///< that the user was told since he last had a hand in it
    bool m_isCancelled = false;
    int m_cancels = 0; ///< what had begun with fewer is given up
    QElapsedTimer m_working; ///< since the queue was last done
    QElapsedTimer m_resting; ///< since it paused
    qint64 m_rested = 0;     ///< milliseconds of the former, in earlier pauses
};
