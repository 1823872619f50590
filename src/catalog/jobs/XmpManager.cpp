#include "catalog/jobs/XmpManager.h"

#include "catalog/LaterRooms.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/Sole.h"
#include "core/files/DiskRoom.h"
#include "core/files/FileUtils.h"
#include "tasks/scheduler/Priorities.h"

#include <QFileInfo>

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
    return LaterRooms::instance()->makeSidecarWriter(master, m_ownFormat);
}

void XmpManager::itemAdded()
{
    if (LaterRooms::instance())
        QueueRunner::itemAdded();
}

QString XmpManager::complaint(const QList<DbID> &masters)
{
    if (m_isNewRound.exchange(false) && !m_ownFormat) // the user asks for these anew each time
        m_complainedAbout.clear();
    QStringList files;
    QSet<QString> places;
    for (const DbID &master : masters) {
        const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(master);
        const QFileInfo photo(file.filePath());
        if (file.filename.isEmpty() || (!photo.exists() && QFileInfo::exists(photo.path())))
            continue; // the photo was removed or moved meanwhile, and needs no sidecar
        // On a full disk or in a read-only folder, each edit would stop the user again
        const QString disk = isDiskFull(photo.path()) ? QString::fromLatin1(diskWith(photo.path())) : QString();
        const QString place = disk.isEmpty() && m_ownFormat ? photo.path() : disk;
        if (m_complainedAbout.contains(place))
            continue;
        if (!place.isEmpty())
            places += place;
        files << file.filePath();
    }
    m_complainedAbout += places;
    if (files.isEmpty())
        return {};
    const QString text = tr("The settings of these files could not be saved next to them:\n%1").arg(files.join(u'\n'));
    return m_ownFormat ? text + QLatin1String("\n\n") + tr("They are kept in the catalog.") : text;
}

void XmpManager::cancel()
{
    if (!isCancelable())
        return;
    m_cancelled = true;
    dropWaiting([] { CatalogTables::instance().xmpExportTable.removeAll(); });
}
