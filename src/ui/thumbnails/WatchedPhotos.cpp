#include "ui/thumbnails/WatchedPhotos.h"

#include "Asset/version/VersionAsset.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/desk/Desk.h"

WatchedPhotos::WatchedPhotos(QObject *parent) : QObject(parent), m_search(new ThumbPathAsset(this))
{
    setBasePriority(Priority::Background);
    addAsset(BaseAssetPtr(m_search), 0);
    m_pause.setSingleShot(true);
    m_pause.setInterval(2000);
    connect(&m_pause, &QTimer::timeout, this, &WatchedPhotos::followList);
    connect(&Desk::instance().browser, &ThumbFilter::containerChanged, &m_pause, qOverload<>(&QTimer::start));
}

WatchedPhotos::~WatchedPhotos()
{
    m_search->forgetView();
    removeAsset(BaseAssetPtr(m_search));
}

void WatchedPhotos::followList()
{
    {
        const std::lock_guard lock(m_lock);
        m_list = Desk::instance().browser.list();
        m_isResting = false;
    }
    m_search->restart();
}

void WatchedPhotos::assetComplete(const BaseAssetPtr &, int)
{
    {
        const std::lock_guard lock(m_lock);
        if (!m_list || m_next >= m_list->entries.size())
            return;
        m_isResting = false;
    }
    m_search->restart();
}

/// After some hundred the search ends, so that it lets go of them, and begins anew.
QMap<HID, AssetPtr<VersionAsset>> WatchedPhotos::unwatched()
{
    constexpr size_t atOnce = 500;
    std::vector<std::pair<HID, DbID>> chosen;
    std::unique_lock lock(m_lock);
    if (!m_list || std::exchange(m_isResting, true))
        return {};
    if (m_compared != m_list) {
        m_compared = m_list;
        m_next = 0;
        QList<HID> gone;
        for (const HID &photo : std::as_const(m_asked))
            if (!m_list->places.contains(photo))
                gone += photo;
        for (const HID &photo : std::as_const(gone))
            m_asked.remove(photo);
        FileWatcher::instance()->removeItems(gone);
    }
    for (; m_next < m_list->entries.size() && chosen.size() < atOnce; ++m_next) {
        const FilterEntry &entry = m_list->entries[m_next];
        if (m_asked.contains(entry.hid))
            continue;
        m_asked += entry.hid;
        chosen.emplace_back(entry.hid, entry.id);
    }
    lock.unlock(); // the window takes it too, and catalogs may be slow
    QMap<HID, AssetPtr<VersionAsset>> photos;
    for (const auto &[entry, id] : chosen)
        if (const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id))
            photos.insert(entry, version);
    return photos;
}
