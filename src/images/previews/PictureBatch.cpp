#include "images/previews/PictureBatch.h"

#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "core/files/SafeFile.h"
#include "tasks/assets/EndRun.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/TMMangler.h"

#include <map>
#include <thread>

// The catalog can't be read while a commit is being written, and the next pictures begin with reading it. So after a
// commit, batches don't access the catalog for several times as long as the commit has taken.
using BatchClock = std::chrono::steady_clock;
static constexpr int restsPerCommit = 8;
static constexpr BatchClock::duration longestRest = std::chrono::milliseconds(250);
static std::atomic<BatchClock::time_point> s_restEnds;

std::mutex PictureBatch::s_lock;
AssetPtr<PictureBatch> PictureBatch::s_open;
AssetPtr<PictureBatch> PictureBatch::s_storing;

std::shared_ptr<PictureBatch::Entry> PictureBatch::add(const AssetPtr<VersionAsset> &version, const QByteArray &thumb,
                                                       std::unique_ptr<SafeFile> preview)
{
    std::lock_guard lock(s_lock);
    if (!s_open)
        s_open = new PictureBatch;
    auto entry = std::make_shared<Entry>(s_open, version, thumb, std::move(preview));
    s_open->m_entries.push_back(entry);
    return entry;
}

TMResource *PictureBatch::resource() const { return ResourceManager::cpu(); }

/// Closes the batch for new pictures. If another batch is being stored, only returns that one.
AssetPtr<PictureBatch> PictureBatch::begin()
{
    std::lock_guard lock(s_lock);
    if (s_storing && !(s_storing == this))
        return s_storing;
    s_storing = this;
    if (s_open == this)
        s_open.clear();
    return nullptr;
}

void PictureBatch::end()
{
    std::lock_guard lock(s_lock);
    for (AssetPtr<PictureBatch> *place : {&s_open, &s_storing})
        if (*place == this)
            place->clear();
}

void PictureBatch::dequeued()
{
    end(); // also after an exception
    IoAsset::dequeued();
}

/// Stores all pictures of one catalog, or none.
static void store(DbIndex catalog, const std::vector<std::shared_ptr<PictureBatch::Entry>> &entries)
{
    BatchClock::time_point began;
    const bool areStored = BSqlQuery(catalog, true).inTransaction([&] {
        for (const auto &entry : entries) {
            entry->thumbID = entry->version->storeThumb(entry->thumb);
            if (!entry->thumbID.isValid())
                return false;
        }
        began = BatchClock::now();
        return true;
    });
    if (!areStored)
        return;
    const BatchClock::time_point ended = BatchClock::now();
    s_restEnds = ended + std::min(restsPerCommit * (ended - began), longestRest);
    for (const auto &entry : entries) {
        entry->version->setThumbID(entry->thumbID);
        entry->isStored = true;
    }
}

TMReturnStatus PictureBatch::run()
{
    if (BatchClock::now() < s_restEnds.load())
        TMMangler::instance()->lendSlot([] { std::this_thread::sleep_until(s_restEnds.load()); });
    while (const AssetPtr<PictureBatch> other = begin()) {
        other->waitList()->lock();
        if (other->isQueued())
            return {TMReturnStatus::Parked, other->waitList()}; // more pictures may join this batch meanwhile
        other->waitList()->unlock();
        std::this_thread::yield(); // the other batch is just ending
    }
    const DiskErrorCatcher ignoredErrors; // no message, as the next start creates these pictures
    std::map<DbIndex, std::vector<std::shared_ptr<Entry>>> catalogs;
    for (const std::weak_ptr<Entry> &waiting : m_entries) {
        const std::shared_ptr<Entry> entry = waiting.lock();
        if (!entry)
            continue;
        if (!entry->preview || entry->preview->commit())
            catalogs[entry->version->dbId().db].push_back(entry);
        else
            qWarning().noquote() << "A preview can't be written:" << entry->preview->problem();
        entry->preview.reset();
    }
    for (const auto &[catalog, entries] : catalogs)
        ifAvailable([&, catalog = catalog, &entries = entries] { store(catalog, entries); });
    m_valid = true;
    end();
    return endRun(this);
}
