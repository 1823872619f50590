#include "catalog/connections/CatalogFailure.h"

#include "core/application/UserPrompt.h"
#include "core/values/BError.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QDebug>
#include <QFileInfo>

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

static thread_local DiskErrorCatcher *t_diskErrorCatcher = nullptr;

DiskErrorCatcher::DiskErrorCatcher() : m_outer(std::exchange(t_diskErrorCatcher, this)) {}

DiskErrorCatcher::~DiskErrorCatcher() { t_diskErrorCatcher = m_outer; }

/// Identifies a folder's disk: by its device number, or if the disk is missing, by the topmost missing folder.
static std::pair<dev_t, QString> diskOf(const QString &folder)
{
    struct stat disk = {};
    if (::stat(QFile::encodeName(folder).constData(), &disk) == 0)
        return {disk.st_dev, {}};
    QFileInfo gone(folder);
    while (!gone.isRoot() && !QFileInfo::exists(gone.path()))
        gone.setFile(gone.path());
    return {0, gone.filePath()};
}

/// True if the user hasn't been told yet that this disk is full or missing.
static bool isFirstReport(const QString &folder)
{
    using Clock = std::chrono::steady_clock;
    // If no write was refused for this long, the disk works again: refused writes are repeated more often.
    constexpr std::chrono::minutes isOver{1};
    static std::mutex lock;
    static std::map<std::pair<dev_t, QString>, Clock::time_point> lastRefusals;
    // Also by the folder, because a removed disk keeps its device number for another moment.
    const std::pair<dev_t, QString> keys[]{diskOf(folder), {dev_t(-1), folder}};
    const Clock::time_point now = Clock::now();
    const std::lock_guard guard(lock);
    bool isFirstReport = true;
    for (const auto &key : keys) {
        const auto [last, isFirst] = lastRefusals.try_emplace(key, now);
        isFirstReport &= now - std::exchange(last->second, now) > isOver || isFirst;
    }
    return isFirstReport;
}

class NotifyDiskTrouble : public AssetNotification
{
public:
    explicit NotifyDiskTrouble(const DiskTrouble &trouble) : m_trouble(trouble) {}
    void run() override
    {
        if (m_trouble.kind == DiskTrouble::Full)
            UserPrompt::instance().warn(QObject::tr("Disk Full"),
                                   QObject::tr("The disk with %1 is full. Changes to the photo that is shown are kept in memory and saved as soon as "
                                               "there is space. Until then, nothing else can be changed there.").arg(m_trouble.folder));
        else
            UserPrompt::instance().warn(QObject::tr("Catalog Unavailable"),
                                   QObject::tr("The disk with %1 isn't connected, or it is failing. Changes to the photo that is shown are kept "
                                               "in memory and saved as soon as it is back. Until then, nothing else can be changed there.").arg(m_trouble.folder));
    }

private:
    const DiskTrouble m_trouble;
};

static void tellOfDiskError(const DiskTrouble &trouble)
{
    if (trouble.kind == DiskTrouble::Failed)
        AssetHub::instance()->diskError();
    else if (trouble.kind != DiskTrouble::Damaged && isFirstReport(trouble.folder)) // damage is reported by findDamage()
        AssetHub::instance()->send(new NotifyDiskTrouble(trouble));
}

void DiskErrorCatcher::tellUser() const
{
    if (m_any)
        tellOfDiskError(m_trouble);
}

void reportDiskError(const DiskTrouble &trouble)
{
    if (trouble.kind == DiskTrouble::Failed) // the others are repeated and would fill the log
        qWarning("Writing to the disk failed");
    if (DiskErrorCatcher *const listener = t_diskErrorCatcher) {
        listener->m_any = true;
        listener->m_trouble = trouble;
    } else {
        tellOfDiskError(trouble);
    }
}

static thread_local OpenErrorCatcher *t_openErrorCatcher = nullptr;

OpenErrorCatcher::OpenErrorCatcher() { t_openErrorCatcher = this; }

OpenErrorCatcher::~OpenErrorCatcher() { t_openErrorCatcher = nullptr; }

bool OpenErrorCatcher::note(const QString &text, const QString &brief)
{
    if (!t_openErrorCatcher)
        return false;
    t_openErrorCatcher->m_text = text;
    t_openErrorCatcher->m_brief = brief;
    return true;
}

void reportOpenError(const QString &title, const QString &text, const QString &brief)
{
    if (!OpenErrorCatcher::note(text, brief))
        UserPrompt::instance().warn(title, text);
}
