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
    int users = 0;      ///< unfinished batches
    bool inUse = false; ///< a task is filling it
};

/// The OpenCL device that runs filters if the user has enabled it, with its queues, buffers and programs. Used through
/// CLBatch. If anything fails, the processor does the work instead.
///
/// GLINTMARK_OPENCL_CPU=1 also allows processors as devices, for tests.
class CLManager final : public CLBufferPool
{
public:
    struct Choice
    {
        QString platform;    ///< vendor's name; if there is none with that name, the first is used
        QString device;      ///< likewise
        int utilization = 0; ///< up to 3: the device only runs the first steps of raw photos
    };

    /// Null unless OpenCL is enabled and works.
    static CLManager *inUse() { return s_inUse.load(std::memory_order_acquire); }
    /// Finds and enables the device. Call it once, on any thread. Returns a message for the user if there is no device.
    /// If a driver fails, this is only logged.
    static QString start(const Choice &choice);
    /// Disables the device, and the processor does all work. The first call also calls tellOfFailure, on its thread.
    static void clFatal(int status, const char *message);
    static inline std::function<void()> tellOfFailure;

    using Devices = std::map<QString, std::map<QString, cl::Device>>;
    /// Returns the devices by platform and name. Loads the drivers.
    static Devices devices();

    /// True if the device may start with this step of the pipe, or continue with it.
    bool beginsWith(int step) const { return !m_earlyStepsOnly || step <= 1; }
    bool goesOnWith(int step) const { return !m_earlyStepsOnly || step <= 2; }
    /// How often a run may request a queue.
    int queueGrabLimit() const { return m_queueGrabLimit; }

    // --- Queues. Only one task at a time fills a queue, while the device still processes earlier commands.

    /// Suspends the task until a queue is free. Null if too many tasks are waiting, or if the device has failed.
    CommandQueue *tryAquireQueue(TmTask *task);
    void releaseQueue(CommandQueue *queue, TmTask *task);
    /// Called when a task ends that has requested a queue. If it was just woken for its turn, wakes the next one.
    static void leaveWaiters(TmTask *task);
    /// Releases the queue, and suspends the task until the event is complete. Returns if it is complete already. Before
    /// that, calls `done` with the event's status, on any thread. `done` is kept until then.
    void releaseAndBlock(CommandQueue *queue, const cl::Event &event, TmTask *task, std::function<void(int)> done);

    /// The number of batches that the device has completed.
    int batchesDone() const { return m_batchesDone; }

    // --- Programs and memory

    /// Empty if there is no kernel with that name. If it couldn't be built, the log says why.
    cl::Kernel kernel(const char *name) const;
    /// Returns the device's copy.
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
    static inline CLManager *s_manager = nullptr; ///< stays valid after a failure

    const cl::Device m_device;
    const cl::Context m_context;
    const bool m_earlyStepsOnly;
    const bool m_minimumUtilization;
    const int m_queueGrabLimit;

    std::mutex m_mutex; // has to be locked before any wait list
    std::vector<CommandQueue> m_queues;
    std::vector<Waiter> m_waiters; // oldest first
    std::set<TmTask *> m_woken;    // woken, but without a new request for a queue yet
    TMRequestor m_requestor;       // of tasks that have a queue, or are about to request one

    std::atomic<int> m_batchesDone = 0;

    std::map<std::string, cl::Program> m_programs; ///< by the names of their kernels

    std::mutex m_memoryLock;
    std::map<std::pair<CLBufferLocation, unsigned int>, std::vector<CLBuffer *>> m_freeBuffers;
    std::map<const quint16 *, Table> m_tables;
};
