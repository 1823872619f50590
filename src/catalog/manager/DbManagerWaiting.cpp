// DbManager: the user's catalogs that can't be opened now, because their disk is missing or another station uses them.
// Only the user removes a catalog from this list.
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/ThreadedDbConnection.h"
#include "catalog/jobs/CatalogChores.h"
#include "catalog/manager/DbManager.h"
#include "catalog/manager/OpeningNote.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/scheduler/ProgramEnd.h"

#include <QThread>

#include <future>
#include <map>
#include <thread>

using namespace std::chrono_literals;

QList<WaitingCatalog> DbManager::waitingCatalogs() const
{
    const std::lock_guard lock(m_specLock);
    return m_waiting;
}

static WaitingCatalog damaged(const DbSpec &catalog, const QString &file)
{
    const QString brief = DbManager::tr("damaged");
    if (catalog.index == DbManager::s_tmpDb)
        return {catalog, brief, DbManager::tr("The catalog of the photos that you have browsed on disks is damaged. The next start of Glintmark replaces it by a new one.")};
    return {catalog, brief,
            DbManager::tr("The file %2 of the catalog %1 is damaged or missing. If you have a backup of the catalog's folder, close Glintmark and restore all of "
                          "it. Otherwise, create a new catalog and import your photos again: they are not harmed, and the changes in their XMP files come "
                          "with them.").arg(catalog.localName, file)};
}

bool DbManager::isDamaged(DbIndex index)
{
    const auto *const catalog = instance()->threadedConnection(index);
    return catalog && !catalog->damagedFile().isEmpty();
}

/// Tells the user of a damaged catalog: only once, or each time that the user tries to open it.
void DbManager::tellOfDamage(const DbSpec &catalog, const QString &file)
{
    if (file.isEmpty())
        return;
    const WaitingCatalog damage = damaged(catalog, file);
    const bool isListed = OpenErrorCatcher::note(damage.reason, damage.brief);
    {
        const std::lock_guard lock(m_specLock);
        if (isListed && m_toldOfDamage.contains(catalog.folder))
            return;
        m_toldOfDamage.insert(catalog.folder);
    }
    const auto tell = [reason = damage.reason] { UserPrompt::instance().warn(tr("Damaged Catalog"), reason); };
    isListed ? onGuiThread(this, tell) : tell(); // doesn't wait, so that other catalogs can be opened
}

static int s_runningChecks = 0; // the number of catalogs that are being checked

/// Stops waiting when the time limit of ProgramEnd is over, as the disks may be failing.
void DbManager::findDamage()
{
    for (lookForDamage(); s_runningChecks > 0 && !ProgramEnd::isDue(); AssetHub::instance()->runAll())
        QThread::msleep(1);
}

/// Checks the catalogs that SQLite has failed to read. They may be damaged, or their disk was removed.
void DbManager::lookForDamage()
{
    for (const auto &[index, connection] : openConnections()) {
        if (!connection->takeDamageReport())
            continue;
        ++s_runningChecks;
        chores().run([this, index = index] { findDamage(index); }, [] { --s_runningChecks; }, true);
    }
}

WaitingCatalog DbManager::away(const DbSpec &catalog)
{
    const auto *const open = instance()->threadedConnection(catalog.index);
    if (open && !open->damagedFile().isEmpty())
        return damaged(catalog, open->damagedFile());
    if (open && open->mayBeDamaged() && CatalogFolder(catalog.folder).isDiskAtWork()) // the check isn't finished
        return {catalog, tr("can't be opened"), tr("The catalog in %1 can't be opened.").arg(catalog.folder)};
    // A missing disk can't be distinguished from a catalog that was moved.
    return {catalog, tr("not found"), tr("The catalog in %1 wasn't found. It opens automatically when its disk is back. If you have moved it, choose File > Open Catalog...").arg(catalog.folder)};
}

bool DbManager::dropWaiting(quint64 id)
{
    const std::lock_guard lock(m_specLock);
    return m_waiting.removeIf([id](const WaitingCatalog &waiting) { return waiting.spec.id == id; }) > 0;
}

static std::mutex s_looksLock;
static std::map<QString, std::shared_future<QByteArray>> s_looks;

/// Reads the fingerprint of a catalog's folder on a thread of its own, as the disk may sleep or never answer. There is
/// only one such thread for a folder until its result is fetched. So a caller that was waiting for another disk can
/// still get the result.
static std::shared_future<QByteArray> lookAt(const QString &folder)
{
    const std::lock_guard lock(s_looksLock);
    std::shared_future<QByteArray> &look = s_looks[folder];
    if (!look.valid()) {
        std::packaged_task<QByteArray()> next([folder] { return CatalogFolder(folder).fingerprint(); });
        look = next.get_future();
        std::thread(std::move(next)).detach();
    }
    return look;
}

/// Returns the result of lookAt(), or an empty text if the disk doesn't answer until `end`.
static QByteArray fingerprintBy(const QDeadlineTimer &end, const QString &folder)
{
    const std::shared_future<QByteArray> look = lookAt(folder);
    if (look.wait_for(end.remainingTimeAsDuration()) != std::future_status::ready)
        return {};
    const std::lock_guard lock(s_looksLock);
    s_looks.erase(folder);
    return look.get();
}

void DbManager::openAllListed(const QList<quint64> &ids)
{
    const QDeadlineTimer end(10s); // a sleeping disk needs about 8 s
    for (const quint64 id : ids)   // wakes all disks at the same time
        lookAt(listedSpec(id).folder);
    for (const quint64 id : ids)
        mount(openListed(id, end));
}

DbIndex DbManager::openListed(quint64 id, const QDeadlineTimer &end)
{
    WaitingCatalog waiting = away(listedSpec(id));
    const QString folder = waiting.spec.folder;
    if (!isGuiThread() || !OpeningNote::isLeft(folder)) // otherwise, a worker opens it
        waiting.fingerprint = fingerprintBy(end, folder);
    const bool isThere = !waiting.fingerprint.isEmpty();
    if (!isThere)
        OpeningNote::leave(folder); // so that the next start doesn't wait for it
    const OpenErrorCatcher openError;
    const DbIndex index = isThere ? open(id) : 0;
    dropWaiting(id);
    if (index || !waiting.spec.id)
        return index;
    const bool isKnown = !openError.text().isEmpty();
    if (isThere) {
        waiting.brief = isKnown ? openError.brief() : tr("can't be opened");
        waiting.reason = isKnown ? openError.text() : tr("The catalog in %1 can't be opened.").arg(folder);
    }
    // A worker tries again at once. It may repair the catalog, or find out what is damaged.
    if (!isKnown && isGuiThread())
        waiting.fingerprint.clear();
    qWarning().noquote() << "The catalog" << folder << "stays closed for now:" << waiting.brief;
    const std::lock_guard lock(m_specLock);
    m_waiting.append(waiting);
    return 0;
}

/// Opens waiting catalogs when they become available. A worker checks that, as a missing disk may be slow to answer.
/// Catalogs are only opened and locked if something has changed.
void DbManager::openAvailableCatalogs()
{
    const QList<WaitingCatalog> waiting = waitingCatalogs();
    if (waiting.isEmpty() || std::exchange(m_isLooking, true))
        return;
    const auto changed = std::make_shared<QList<quint64>>();
    chores().run([waiting, changed] {
        changed->clear();
        const QDeadlineTimer end(1s); // disks that answer later are noticed next time
        for (const WaitingCatalog &catalog : waiting)
            if (const QByteArray found = fingerprintBy(end, catalog.spec.folder); !found.isEmpty() && found != catalog.fingerprint)
                changed->append(catalog.spec.id);
    }, [this, changed] {
        m_isLooking = false;
        for (const quint64 id : std::as_const(*changed)) {
            const auto openAgain = [this, id]() -> DbIndex {
                const QList<WaitingCatalog> waiting = waitingCatalogs();
                const bool stillWaits = std::ranges::any_of(waiting, [id](const WaitingCatalog &catalog) { return catalog.spec.id == id; });
                return stillWaits ? openListed(id) : 0;
            };
            queueCatalogWork(openAgain, [this](DbIndex) { emit waitingCatalogsChanged(); });
        }
    }, true);
}

void DbManager::closeWaiting(quint64 id)
{
    const auto close = [this, id]() -> DbIndex {
        dropWaiting(id);
        storeMounted(id, false);
        return 0;
    };
    // Don't wait for the queue: a catalog in it may come from another person, and take forever to open.
    if (!m_toOpen.isEmpty())
        chores().run(close, [this] { emit waitingCatalogsChanged(); }, true);
    queueCatalogWork(close, [this, id](DbIndex) {
        for (const DbIndex open : mountedCatalogs()) // it may just have been opened
            if (spec(open).id == id)
                closeCatalog(open);
        emit waitingCatalogsChanged();
    });
}
