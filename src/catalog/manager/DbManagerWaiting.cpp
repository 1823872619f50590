// Catalogs of the user's that can't be opened now, because their disk is away or somebody else has them. Only he takes one off the list.
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/jobs/CatalogChores.h"
#include "catalog/manager/DbManager.h"
#include "catalog/manager/OpeningNote.h"
#include "core/application/GuiThread.h"

QList<WaitingCatalog> DbManager::waitingCatalogs() const
{
    const std::lock_guard lock(m_specLock);
    return m_waiting;
}

WaitingCatalog DbManager::away(const DbSpec &catalog)
{
    return {catalog, tr("disk not connected"), tr("The disk with %1 isn't connected. The catalog opens automatically when the disk is back.").arg(catalog.folder)};
}

bool DbManager::dropWaiting(quint64 id)
{
    const std::lock_guard lock(m_specLock);
    return m_waiting.removeIf([id](const WaitingCatalog &waiting) { return waiting.spec.id == id; }) > 0;
}

DbIndex DbManager::openListed(quint64 id)
{
    WaitingCatalog waiting;
    waiting.spec = listedSpec(id);
    waiting.fingerprint = CatalogFolder(waiting.spec.folder).fingerprint();
    const WhyClosed whyClosed;
    const bool isLeftToWorker = isGuiThread() && OpeningNote::isLeft(waiting.spec.folder);
    const DbIndex index = isLeftToWorker ? 0 : open(id);
    dropWaiting(id);
    if (index || !waiting.spec.id)
        return index;
    const bool isKnown = !whyClosed.text().isEmpty();
    waiting.brief = isKnown ? whyClosed.brief() : tr("can't be opened");
    waiting.reason = isKnown ? whyClosed.text() : tr("The catalog in %1 can't be opened.").arg(waiting.spec.folder);
    if (!isKnown && isGuiThread())
        waiting.fingerprint.clear(); // a worker tries at once: it may mend the catalog, or find out what is damaged
    qWarning().noquote() << "The catalog" << waiting.spec.folder << "stays closed for now:" << waiting.brief;
    const std::lock_guard lock(m_specLock);
    m_waiting.append(waiting);
    return 0;
}

/// A disk that is away may take its time to say so, so a worker looks. Nothing is opened, or locked, before there is something new.
void DbManager::lookForWaiting()
{
    const QList<WaitingCatalog> waiting = waitingCatalogs();
    if (waiting.isEmpty() || std::exchange(m_isLooking, true))
        return;
    const auto changed = std::make_shared<QList<quint64>>();
    chores().run([waiting, changed] {
        changed->clear();
        for (const WaitingCatalog &catalog : waiting)
            if (CatalogFolder(catalog.spec.folder).fingerprint() != catalog.fingerprint)
                changed->append(catalog.spec.id);
    }, [this, changed] {
        m_isLooking = false;
        for (const quint64 id : std::as_const(*changed)) {
            const auto openAgain = [this, id]() -> DbIndex {
                const QList<WaitingCatalog> waiting = waitingCatalogs();
                const bool stillWaits = std::ranges::any_of(waiting, [id](const WaitingCatalog &catalog) { return catalog.spec.id == id; });
                return stillWaits ? openListed(id) : 0;
            };
            openThenMount(openAgain, [this](DbIndex) { emit waitingCatalogsChanged(); });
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
    if (!m_toOpen.isEmpty()) // somebody else's may take for ever to open, and hold up the queue
        chores().run(close, [this] { emit waitingCatalogsChanged(); }, true);
    openThenMount(close, [this, id](DbIndex) {
        for (const DbIndex open : mountedCatalogs()) // it may have opened just before
            if (spec(open).id == id)
                closeCatalog(open);
        emit waitingCatalogsChanged();
    });
}
