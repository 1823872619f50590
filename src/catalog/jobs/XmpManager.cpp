#include "catalog/jobs/XmpManager.h"

#include "catalog/LaterRooms.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/Sole.h"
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
    QStringList files;
    QSet<DbID> folders;
    for (const DbID &master : masters) {
        const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(master);
        const QFileInfo photo(file.filePath());
        if (file.filename.isEmpty() || (!photo.exists() && QFileInfo::exists(photo.path())))
            continue; // the photo was removed or moved meanwhile, and needs no sidecar
        if (m_ownFormat && m_complainedAbout.contains(file.path.id))
            continue; // on a full disk or a read-only one, each edit would stop the user again
        folders += file.path.id;
        files << file.filePath();
    }
    m_complainedAbout += folders;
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
