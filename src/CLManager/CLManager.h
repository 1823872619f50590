#pragma once

#include "CLManager/OpenCL.h"
#include "core/image/CLBufferPool.h"
#include "tasks/scheduler/TMRequestor.h"
#include "tasks/scheduler/TMWaitList.h"

#include <QStringList>

#include <functional>
#include <map>
#include <mutex>
#include <set>

struct CLTable;

/// An in-order queue of the device.
struct CommandQueue
{
    cl::CommandQueue queue;
    int users = 0;      ///< batches under way
    bool inUse = false; ///< a task is filling it
};

/// The OpenCL device on which filters run if the user wants it, with its queues, buffers and programs. It is used through
/// CLBatch. Whatever goes wrong with it, the processor does the work.
///
/// GLINTMARK_OPENCL_CPU=1 admits processors as devices, for tests.
class CLManager final : public CLBufferPool
{
public:
    struct Choice
    {
        QString platform;    ///< its vendor's name; the first one if there is none of that name
        QString device;      ///< likewise
        int utilization = 0; ///< up to 3 only the first steps of raw photos go to the device
    };

    /// Null unless OpenCL is switched on and works.
    static CLManager *inUse() { return s_inUse.load(std::memory_order_acquire); }
    /// Finds the device and puts it to use. Once, on any thread. What the user has to be told if there is none; of drivers that
    /// fail only the log tells.
    static QString start(const Choice &choice);
    /// From now on the processor does everything. The first failure also calls tellOfFailure, on the thread that noticed it.
    static void clFatal(int status, const char *message);
    static inline std::function<void()> tellOfFailure;

    using Devices = std::map<QString, std::map<QString, cl::Device>>;
    /// By platform and name. Loads the drivers.
    static Devices devices();

    /// Whether the device may begin with that step of the pipe, or go on with it.
    bool beginsWith(int step) const { return !m_earlyStepsOnly || step <= 1; }
    bool goesOnWith(int step) const { return !m_earlyStepsOnly || step <= 2; }
    /// How often a run may ask for a queue.
    int queueGrabLimit() const { return m_queueGrabLimit; }

    // --- Queues. One task at a time fills one, while what the last has put there is still under way.

    /// Parks the task until a queue is free. Null if too many wait already, or the device has failed.
    CommandQueue *tryAquireQueue(TmTask *task);
    void releaseQueue(CommandQueue *queue, TmTask *task);
    /// For a task that has asked for a queue and ends: if it was just its turn, the next one's comes.
    static void leaveWaiters(TmTask *task);
    /// Gives the queue back, and parks the task until the event completes; returns if it has already. `done` hears the
    /// event's status before that, on any thread. It is kept until then.
    void releaseAndBlock(CommandQueue *queue, const cl::Event &event, TmTask *task, std::function<void(int)> done);

    /// How many batches the device has done.
    int batchesDone() const { return m_batchesDone; }

    // --- Programs and memory

    /// An empty one if there is none of that name; if it couldn't be built, the log says why.
    cl::Kernel kernel(const char *name) const;
    /// The device's copy.
    cl::Buffer table(const CLTable &table);

    CLBuffer *getBuffer(CLBufferLocation location, unsigned int size) override;
    void freeBuffer(CLBuffer *buffer) override;
    CLBufferLocation location(const CLBuffer *buffer) const override;
    char *hostPointer(const CLBuffer *buffer) const override;

private:
    struct Waiter
    {
        TmTask *task;
        std::unique_ptr<TMWaitList> list;
    };
    struct EventWait
    {
        CommandQueue *queue;
        std::function<void(int)> done;
        bool complete = false;
        std::unique_ptr<TMWaitList> list;
    };
    struct Table
    {
        std::weak_ptr<const quint16[]> samples;
        cl::Buffer copy;
    };

    CLManager(const cl::Device &device, int utilization);

    void createProgram(const QString &path, const QByteArray &extraSource);
    void release(CommandQueue *queue, TmTask *task);
    bool releaseWaiter();
    static void CL_CALLBACK eventCallback(cl_event, cl_int status, void *wait);

    static inline std::atomic<CLManager *> s_inUse = nullptr;
    static inline CLManager *s_manager = nullptr; ///< also after a failure

    const cl::Device m_device;
    const cl::Context m_context;
    const bool m_earlyStepsOnly;
    const bool m_minimumUtilization;
    const int m_queueGrabLimit;

    std::mutex m_mutex; // before any wait list's
    std::vector<CommandQueue> m_queues;
    std::vector<Waiter> m_waiters; // oldest first
    std::set<TmTask *> m_woken;    // woken, but yet to ask for a queue again
    TMRequestor m_requestor;       // of tasks that have a queue, or come for one

    std::atomic<int> m_batchesDone = 0;

    std::map<std::string, cl::Program> m_programs; ///< by the names of their kernels

    std::mutex m_memoryLock;
    std::map<std::pair<CLBufferLocation, unsigned int>, std::vector<CLBuffer *>> m_freeBuffers;
    std::map<const quint16 *, Table> m_tables;
};
