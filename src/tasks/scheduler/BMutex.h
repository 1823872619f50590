#pragma once

#include <atomic>
#include <mutex>
#include <thread>

/// A recursive mutex that knows which thread holds it. Can be used with std::unique_lock, std::lock_guard and
/// QMutexLocker. Wait lists derive from it, and the data lock of an asset is one.
class BMutex
{
public:
    BMutex() = default;
    BMutex(const BMutex &) = delete;
    BMutex &operator=(const BMutex &) = delete;

    void lock();
    bool try_lock();
    bool tryLock() { return try_lock(); }
    void unlock();
    bool heldByMe() const { return m_holder.load(std::memory_order_relaxed) == std::this_thread::get_id(); }

    /// Returns how many wait lists the calling thread has locked.
    static int waitListsHeld();

protected:
    enum Kind { Plain, WaitList };
    explicit BMutex(Kind kind) : m_kind(kind) {}

private:
    friend class Scheduler;
    int releaseWhole();
    void lockAgain(int depth);
    void taken(int depth);

    std::mutex m_mutex;
    std::atomic<std::thread::id> m_holder{};
    int m_depth = 0;
    const Kind m_kind = Plain;
};
