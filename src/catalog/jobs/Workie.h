#pragma once

#include <QObject>
#include <QString>

/// What the list of background jobs shows of one.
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

/// A background job of which the user is told. Whenever its answers change, it calls WorkieHub::jobChanged(), on a thread that
/// may ask for them.
class Workie
{
public:
    Workie();
    virtual ~Workie() = default;
    Q_DISABLE_COPY_MOVE(Workie)

    virtual QString name() const = 0;
    virtual QString description() const { return {}; }
    /// Jobs with the same text are one for the user. Empty for one that stands alone.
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

    /// No other job of this run of the program has it.
    const int workieId;
};

/// Where windows hear how the background jobs stand, and ask them to pause or to end, without ever touching one.
class WorkieHub : public QObject
{
    Q_OBJECT

public:
    /// On the GUI thread.
    static WorkieHub *instance();
    /// On any thread.
    static void jobChanged(const Workie *job);

signals:
    void statusChanged(const WorkStatus &status);
    // Sent by windows; the job with that id follows.
    void doPauseJob(int id, bool paused);
    void doCancelJob(int id);
};
