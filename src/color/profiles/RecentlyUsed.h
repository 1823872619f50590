#pragma once

#include <QSharedPointer>

#include <list>
#include <memory>
#include <mutex>

/// Caches the last used objects that are slow to create. Each is created once, by the first thread that requests it.
/// Other threads only wait if they need the same object. An object that leaves the cache stays valid for its users.
template<class Key, class Value>
class RecentlyUsed
{
public:
    explicit RecentlyUsed(size_t capacity) : m_capacity(capacity) {}

    /// `make` returns null after a failure. Then nothing is cached.
    template<class Make>
    QSharedPointer<Value> get(const Key &key, Make make)
    {
        const std::shared_ptr<Entry> entry = entryFor(key);
        std::call_once(entry->made, [&] { entry->value = make(); });
        if (!entry->value) {
            const std::lock_guard guard(m_mutex);
            m_entries.remove(entry);
        }
        return entry->value;
    }

    void clear()
    {
        std::list<std::shared_ptr<Entry>> gone; // deleted after the lock is released
        const std::lock_guard guard(m_mutex);
        gone.swap(m_entries);
    }

private:
    struct Entry
    {
        explicit Entry(const Key &key) : key(key) {}

        const Key key;
        std::once_flag made;
        QSharedPointer<Value> value;
    };

    std::shared_ptr<Entry> entryFor(const Key &key)
    {
        std::shared_ptr<Entry> gone;
        const std::lock_guard guard(m_mutex);
        for (auto place = m_entries.begin(); place != m_entries.end(); ++place) {
            if ((*place)->key == key) {
                m_entries.splice(m_entries.begin(), m_entries, place);
                return m_entries.front();
            }
        }
        m_entries.push_front(std::make_shared<Entry>(key));
        if (m_entries.size() > m_capacity) {
            gone = std::move(m_entries.back());
            m_entries.pop_back();
        }
        return m_entries.front();
    }

    const size_t m_capacity;
    std::mutex m_mutex;
    std::list<std::shared_ptr<Entry>> m_entries; // the most recently used one first
};
