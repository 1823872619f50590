#include "catalog/jobs/XmpManager.h"

#include "DbManager/DbManager.h"
#include "catalog/CatalogHooks.h"
#include "catalog/tables/CatalogTables.h"
#include "core/values/BError.h"
#include "tasks/Sole.h"

std::function<BaseAssetPtr(const DbID &master, bool ownFormat)> XmpManager::s_makeWriter;

/// So many masters are taken from the queue, and deleted from it, in one go.
static constexpr int sidecarBatch = 20;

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

XmpManager::XmpManager(bool ownFormat) : m_ownFormat(ownFormat)
{
    setBasePriority(120000);
}

QString XmpManager::name() const
{
    return m_ownFormat ? tr("Save Settings") : tr("Export XMP");
}

XmpExportTable &XmpManager::table() const
{
    CatalogTables &tables = CatalogTables::instance();
    return m_ownFormat ? tables.bXmpExportTable : tables.xmpExportTable;
}

void XmpManager::init()
{
    itemAdded();
}

void XmpManager::itemAdded()
{
    QMetaObject::invokeMethod(this, &XmpManager::refill, Qt::QueuedConnection);
}

/// Deletes what is finished and takes what is next.
void XmpManager::refill()
{
    if (!s_makeWriter)
        return;
    if (m_refilling) {
        m_refillAgain = true;
        return;
    }
    m_refilling = true;
    struct Exchange
    {
        QList<DbID> taken;
        int count = 0;
        QStringList failedFiles;
    };
    const auto exchange = std::make_shared<Exchange>();
    const QList<DbID> finished = std::exchange(m_finished, {});
    const QList<DbID> failed = std::exchange(m_failed, {});
    const int wanted = m_taken.size() < sidecarBatch / 4 ? sidecarBatch : 0;
    const auto work = [this, exchange, finished, failed, wanted] {
        Exchange found;
        table().removeMasters(finished);
        found.count = table().count();
        for (const DbID &master : failed) {
            const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(master);
            const BString folder = CatalogTables::instance().pathTable.getNameRecursive(file.path.id);
            found.failedFiles << DbManager::instance()->expandFilesystemPath(master.db, folder + u'/' + file.filename);
        }
        found.taken = table().grabNextMasters(wanted);
        *exchange = found;
    };
    m_chores.run(work, [this, exchange] {
        m_refilling = false;
        m_taken += exchange->taken;
        startNext();
        report(exchange->count - int(m_finished.size()));
        if (std::exchange(m_refillAgain, false))
            refill();
        if (!exchange->failedFiles.isEmpty())
            CatalogHooks::instance().warn(name(), tr("The settings of these files could not be written beside them:\n%1").arg(exchange->failedFiles.join(u'\n')));
    });
}

void XmpManager::startNext()
{
    if (m_writer || m_taken.isEmpty())
        return;
    m_master = m_taken.takeFirst();
    m_writer = s_makeWriter(m_master, m_ownFormat);
    addAsset(m_writer, 0);
    startAsset(m_writer);
}

void XmpManager::assetComplete(const BaseAssetPtr &writer, int status)
{
    if (!m_writer || writer != m_writer)
        return;
    // After a failure of the catalog the entry stays in flight, for the next start.
    if (status != BError::NoDatabaseConnection)
        m_finished.append(m_master);
    if (status != 0)
        m_failed.append(m_master);
    ++m_completed;
    removeAsset(writer);
    m_writer = nullptr;
    startNext();
    if (!m_writer || m_finished.size() >= sidecarBatch)
        refill();
    else
        report(m_remaining - 1);
}

void XmpManager::cancel()
{
    if (!isCancelable())
        return;
    m_cancelled = true;
    m_finished += std::exchange(m_taken, {});
    m_chores.run([this] { table().removeAll(); }, [this] { refill(); });
}

void XmpManager::report(int remaining)
{
    if (m_remaining == 0 && remaining > 0) { // a new round
        m_completed = 0;
        m_cancelled = false;
    }
    m_remaining = remaining;
    emit changed();
}
