#include "catalog/connections/CatalogFailure.h"

#include "core/application/UserPrompt.h"
#include "core/values/BError.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QDebug>
#include <QFile>

#include <chrono>
#include <map>
#include <mutex>

#include <sys/stat.h>

void throwNoConnection()
{
    throw BError(QStringLiteral("No connection in BSqlQuery constructor"), BError::NoDatabaseConnection,
                 QStringLiteral("../src/DbManager"), __LINE__);
}

void throwStartAgain()
{
    throw TMReturnStatus(TMReturnStatus::Requeue);
}

static thread_local RefusedWrites *t_refusedWrites = nullptr;

RefusedWrites::RefusedWrites() : m_outer(std::exchange(t_refusedWrites, this)) {}

RefusedWrites::~RefusedWrites() { t_refusedWrites = m_outer; }

/// The user hears of a full disk once, as long as it stays so.
static bool isNews(const QString &fullFolder)
{
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::minutes isOver{1}; // whoever waits for room tries more often than that
    static std::mutex lock;
    static std::map<dev_t, Clock::time_point> lastRefusals;
    struct stat disk = {};
    ::stat(QFile::encodeName(fullFolder).constData(), &disk);
    const Clock::time_point now = Clock::now();
    const std::lock_guard guard(lock);
    const auto [last, isFirst] = lastRefusals.try_emplace(disk.st_dev, now);
    return now - std::exchange(last->second, now) > isOver || isFirst;
}

class NotifyDiskFull : public AssetNotification
{
public:
    explicit NotifyDiskFull(const QString &folder) : m_folder(folder) {}
    void run() override
    {
        UserPrompt::the().warn(QObject::tr("Disk Full"),
                                      QObject::tr("The disk that holds %1 is full. Changes to photos are kept in memory, and saved as soon as "
                                                  "there is room. Nothing else can be changed there until then.").arg(m_folder));
    }

private:
    const QString m_folder;
};

static void tellOfDiskError(const QString &fullFolder)
{
    if (fullFolder.isEmpty())
        AssetHub::instance()->diskError();
    else if (isNews(fullFolder))
        AssetHub::instance()->send(new NotifyDiskFull(fullFolder));
}

void RefusedWrites::tellUser() const
{
    if (m_any)
        tellOfDiskError(m_fullFolder);
}

void reportDiskError(const QString &fullFolder)
{
    if (fullFolder.isEmpty()) // else whoever waits for room would fill the log
        qWarning("Writing to the disk failed");
    if (RefusedWrites *const listener = t_refusedWrites) {
        listener->m_any = true;
        listener->m_fullFolder = fullFolder;
    } else {
        tellOfDiskError(fullFolder);
    }
}
