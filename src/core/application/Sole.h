#pragma once

#include <atomic>
#include <mutex>

/// The one object of a class: made when it is first asked for, destroyed by the shut-down in its order. (A function's
/// static object would die at exit, when workers and the application object are gone.)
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
