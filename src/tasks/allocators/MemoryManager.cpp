/*
 * Turns the computer's memory into a budget, then creates the registered allocators, which scale
 * their limits by it. Factories are collected during static initialisation and run in the
 * constructor, so the order there matters: budget, image pool, allocators. Afterwards the map owns
 * the allocators, with their captions as keys.
 */
#include "tasks/allocators/MemoryManager.h"

#include "core/application/Sole.h"
#include "core/image/BImagePool.h"
#include "tasks/allocators/AnonAllocator.h"

#include <QFile>
#include <QRegularExpression>

#include <cstdlib>
#include <limits>

double MemoryManager::s_size = 1.0;
double MemoryManager::s_sizePreference = 1.0;
double MemoryManager::s_cachePreference = 0.5;

static constinit Sole<MemoryManager> s_memoryManager;

MemoryManager *MemoryManager::instance() { return s_memoryManager.get(); }

void MemoryManager::destroy() { s_memoryManager.destroy(); }

QList<MemoryManager::Factory> &MemoryManager::registrations()
{
    // A local static is constructed on first use, so registrations work in whatever order the
    // static objects of other files are initialised.
    static QList<Factory> factories; // filled before main() begins
    return factories;
}

void MemoryManager::registerAllocator(Factory factory) { registrations().append(factory); }

static double numberAtStart(const char *variable)
{
    const QByteArray text = qgetenv(variable);
    qDebug("MEMORY=%s", text.constData());
    // Text that doesn't start with a number gives 0.
    return std::strtod(text.constData(), nullptr);
}

double MemoryManager::detectMemorySize()
{
    if (qEnvironmentVariableIsSet("MEMORY"))
        return numberAtStart("MEMORY");
    QFile file(QStringLiteral("/proc/meminfo"));
    if (!file.open(QIODevice::ReadOnly | QIODevice::Text))
        return 1024;
    static const QRegularExpression total(QStringLiteral("^MemTotal:\\s*(\\d*) kB$"));
    // Reads until the line matches: "MemTotal: 2097152 kB" gives 2097152 / 1024 = 2048 MB. At the
    // end of the file readLine() returns nothing, which ends the loop with the default.
    while (true) {
        const QString line = QString::fromLatin1(file.readLine()).trimmed();
        if (line.isEmpty())
            return 1024;
        const QRegularExpressionMatch match = total.match(line);
        if (match.hasMatch()) {
            qDebug() << line;
            return match.captured(1).toDouble() / 1024;
        }
    }
}

int MemoryManager::scaled(unsigned count, double preference)
{
    const double product = count * s_size * preference;
    // Written as a negation so that NaN also gives 0. The upper bound below is needed because
    // converting a double that doesn't fit into an int is undefined.
    if (!(product > 0))
        return 0;
    return product > std::numeric_limits<int>::max() ? std::numeric_limits<int>::max() : int(product);
}

MemoryManager::MemoryManager()
{
    const double gigabytes = detectMemorySize() / 1024;
    if (qEnvironmentVariableIsSet("OXRMEMORY"))
        s_sizePreference = numberAtStart("OXRMEMORY");
    // The memory is clamped before the user's factor applies, so the factor can leave the range:
    // 16 GB with a factor of 2 gives 3 * 2 = 6.
    s_size = (gigabytes < 0.5 ? 0.5 : std::min(gigabytes, 3.0)) * s_sizePreference;
    qDebug() << "Memory:" << s_size;
    // Has to precede the factories, because a StackTileAllocator by default reads the block count
    // of the pool.
    BImagePool::setBudget(s_size, s_sizePreference);

    for (Factory factory : registrations()) {
        Allocator *const allocator = factory();
        // If two factories use the same caption, the later allocator replaces the earlier one. For
        // a new caption value() returns null, which delete ignores.
        delete m_allocators.value(allocator->caption());
        m_allocators.insert(allocator->caption(), allocator);
    }
}

MemoryManager::~MemoryManager() { qDeleteAll(m_allocators); }

Allocator *MemoryManager::getAllocatorByName(const QString &name) const { return m_allocators.value(name); }

void MemoryManager::setCachePreference(double preference)
{
    s_cachePreference = preference;
    for (Allocator *allocator : m_allocators)
        allocator->sizeFactorChanged();
}

void MemoryManager::dropCaches()
{
    for (Allocator *allocator : m_allocators)
        if (auto *caching = dynamic_cast<AnonAllocator *>(allocator))
            caching->dropCache();
}
