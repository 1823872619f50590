#pragma once

#include <atomic>
#include <mutex>

/// A singleton that is created on first use, and destroyed by the shutdown in a defined order. (A static object of a
/// function would be destroyed at exit, after the workers and the application object.)
template <class T>
class Sole
{
public:
    T *get()
    {
        T *object = m_object.load(std::memory_order_acquire);
        return object ? object : make();
    }
    T *ifMade() const { return m_object.load(std::memory_order_acquire); }
    void destroy() { delete m_object.exchange(nullptr); }

private:
    T *make()
    {
        std::lock_guard lock(m_mutex);
        if (!m_object.load(std::memory_order_relaxed))
            m_object.store(new T, std::memory_order_release);
        return m_object.load(std::memory_order_relaxed);
    }

    std::atomic<T *> m_object{nullptr};
    std::mutex m_mutex;
};
