#include "catalog/jobs/XmpManager.h"

#include "catalog/LaterRooms.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/connections/ThreadedDbConnection.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/Sole.h"
#include "core/files/DiskRoom.h"
#include "core/files/FileUtils.h"
#include "tasks/scheduler/Priorities.h"

#include <QFileInfo>
#include <QTimer>

template <bool ownFormat>
class XmpManagerOf : public XmpManager
{
public:
    XmpManagerOf() : XmpManager(ownFormat) {}
};
static constinit Sole<XmpManagerOf<false>> s_standardManager;
static constinit Sole<XmpManagerOf<true>> s_ownManager;

XmpManager *XmpManager::instanceStandard()
{
    return s_standardManager.get();
}

XmpManager *XmpManager::instanceZoltri()
{
    return s_ownManager.get();
}

void XmpManager::destroy()
{
    s_standardManager.destroy();
    s_ownManager.destroy();
}

XmpManager::XmpManager(bool ownFormat) : QueueRunner(1, 20), m_ownFormat(ownFormat)
{
    setBasePriority(Priority::Writing);
}

QString XmpManager::name() const
{
    return m_ownFormat ? tr("Save Settings") : tr("Export XMP");
}

WorkQueue &XmpManager::queue() const
{
    CatalogTables &tables = CatalogTables::instance();
    return m_ownFormat ? tables.bXmpExportTable : tables.xmpExportTable;
}

BaseAssetPtr XmpManager::makeWorker(const DbID &master)
{
    constexpr std::chrono::seconds patience{3};
    // If the worker is still running then, its disk sleeps or doesn't answer.
    QTimer::singleShot(patience, this, [this, master] { onlyWaits(master); });
    return LaterRooms::instance()->makeSidecarWriter(master, m_ownFormat);
}

QString XmpManager::diskOf(const DbID &master) { return mountPointOf(CatalogTables::instance().masterFileTable.getItem(master).filePath()); }

void XmpManager::itemAdded()
{
    if (LaterRooms::instance())
        QueueRunner::itemAdded();
}

QString XmpManager::complaint(const QList<DbID> &masters)
{
    if (m_isNewRound.exchange(false) && !m_ownFormat) // the user starts each export, and expects its messages
        m_complainedAbout.clear();
    QStringList texts, files;
    QSet<QString> places;
    for (const DbID &master : masters) {
        if (const auto *const catalog = CatalogRegister::instance()->threadedConnection(master.db); catalog && catalog->mayBeDamaged())
            continue; // the user is told of the damage, and nothing is kept there
        const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(master);
        const QFileInfo photo(file.filePath());
        if (file.filename.isEmpty() || (!photo.exists() && QFileInfo::exists(photo.path())))
            continue; // the photo was removed or moved meanwhile, and needs no sidecar
        // Report a full disk only once, or each edit there would show a message.
        if (isDiskFull(photo.path())) {
            const QString disk = QString::fromLatin1(diskId(photo.path()));
            if (!m_complainedAbout.contains(disk) && !places.contains(disk))
                texts += tr("The disk with %1 is full. The settings of photos there can't be saved next to them.").arg(photo.path());
            places += disk;
        } else if (!m_ownFormat || !m_complainedAbout.contains(photo.path())) {
            places += photo.path();
            files += file.filePath();
        }
    }
    m_complainedAbout += places;
    if (!files.isEmpty())
        texts += tr("The settings of these files could not be saved next to them:\n%1").arg(files.join(u'\n'));
    if (!texts.isEmpty() && m_ownFormat)
        texts += tr("They are kept in the catalog.");
    return texts.join(QLatin1String("\n\n"));
}

void XmpManager::cancel()
{
    if (!isCancelable())
        return;
    m_cancelled = true;
    dropWaiting([] { CatalogTables::instance().xmpExportTable.removeAll(); });
}
