#pragma once

#include <QObject>
#include <QString>

/// The state of a background job, as the window shows it.
struct WorkStatus
{
    int id = 0;
    QString name;
    QString description;
    QString group;
    int totalJobs = 0;
    int completed = 0;
    int remaining = 0;
    bool isIdle = false;
    bool isComplete = false;
    bool isCancelled = false;
    bool isCancelable = false;
    bool isPaused = false;
    bool isPausable = false;
};

/// A background job that the user can see. Subclasses call WorkieHub::jobChanged() whenever a result of these functions
/// changes, on a thread that may call them.
class Workie
{
public:
    Workie();
    virtual ~Workie() = default;
    Q_DISABLE_COPY_MOVE(Workie)

    virtual QString name() const = 0;
    virtual QString description() const { return {}; }
    /// Jobs with the same group are shown as one. Empty for a job that is shown separately.
    virtual QString group() const { return {}; }
    virtual int remaining() const = 0;
    virtual int completed() const = 0;
    virtual int totalJobs() const { return remaining() + completed(); }
    virtual bool isIdle() const { return remaining() == 0; }
    virtual bool isComplete() const { return isIdle(); }
    virtual void cancel() {}
    virtual bool isCancelable() const { return false; }
    virtual bool isCancelled() const { return false; }
    virtual bool isPausable() const { return false; }
    virtual bool isPaused() const { return false; }

    /// Unique until the program ends.
    const int workieId;
};

/// Connects windows with background jobs, which they never access directly: reports the state of the jobs, and passes
/// on requests to pause or cancel them.
class WorkieHub : public QObject
{
    Q_OBJECT

public:
    /// The first call has to be on the GUI thread.
    static WorkieHub *instance();
    /// Thread-safe.
    static void jobChanged(const Workie *job);

signals:
    void statusChanged(const WorkStatus &status);
    // Emitted by windows, for the job with that id.
    void doPauseJob(int id, bool paused);
    void doCancelJob(int id);
};
