#pragma once

#include <QList>
#include <QMap>
#include <QString>

class Allocator;

/// The memory budget: turns the machine's memory into the factor by which all allocators' limits are scaled, makes the
/// allocators that asset classes have registered, and finds them by name.
class MemoryManager
{
public:
    using Factory = Allocator *(*)();

    static MemoryManager *instance();
    /// Deletes all allocators. For the shut-down: no asset may be left.
    static void destroy();

    /// The machine's memory in MB.
    static double detectMemorySize();
    /// To be called while the program loads. See AllocatorRegistration.
    static void registerAllocator(Factory factory);
    static QList<Factory> &registrations();

    Allocator *getAllocatorByName(const QString &name) const;
    QList<Allocator *> allocators() const { return m_allocators.values(); }
    /// Has all allocators let go of the assets that only they keep. For the shut-down.
    void dropCaches();

    // Allocators are made inside instance(), so their constructors read these directly.
    static double s_size;           ///< memory in GB, 0.5 to 3, times the user's factor
    static double s_sizePreference; ///< the user's factor
    static double s_cachePreference;

    /// A coded limit at today's budget.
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
