#pragma once

#include <QList>
#include <QMap>
#include <QString>

class Allocator;

/// Derives the memory budget from the computer's memory and scales the limits of all allocators by it. Also creates the
/// allocators that asset classes have registered, and finds them by name.
class MemoryManager
{
public:
    using Factory = Allocator *(*)();

    static MemoryManager *instance();
    /// Deletes all allocators. Called at shutdown, when no assets are left.
    static void destroy();

    /// Returns the computer's memory in MB.
    static double detectMemorySize();
    /// Called during static initialisation, by AllocatorRegistration.
    static void registerAllocator(Factory factory);
    static QList<Factory> &registrations();

    Allocator *getAllocatorByName(const QString &name) const;
    QList<Allocator *> allocators() const { return m_allocators.values(); }
    /// Releases the cached assets of all allocators. Called at shutdown.
    void dropCaches();

    // Static, because instance() creates the allocators, whose constructors read these values before it returns.
    static double s_size;           ///< memory in GB, 0.5 to 3, times the user's factor
    static double s_sizePreference; ///< the user's factor
    static double s_cachePreference;

    /// Scales a limit from the source code by the memory budget and a preference.
    static int scaled(unsigned count, double preference);

private:
    template <class> friend class Sole;
    MemoryManager();
    ~MemoryManager();

    QMap<QString, Allocator *> m_allocators;

public:
    // --- Neither program uses what follows

    void setCachePreference(double preference);
};

/// Registers allocator factories from a static object:
///     static const AllocatorRegistration registration{createAllocator, createHeavyAllocator};
struct AllocatorRegistration
{
    AllocatorRegistration(std::initializer_list<MemoryManager::Factory> factories)
    {
        for (MemoryManager::Factory factory : factories)
            MemoryManager::registerAllocator(factory);
    }
};
