#include "ui/thumbnails/WatchedPhotos.h"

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
        m_endsSearch = false;
    }
    m_search->restart();
}

void WatchedPhotos::followDisks()
{
    {
        const std::lock_guard lock(m_lock);
        FileWatcher::instance()->removeItems(m_asked.values());
        m_asked.clear();
        m_compared.reset();
    }
    m_pause.start();
}

/// Includes hidden photos at the end, as another program may give them marks that the filter accepts.
static const FilterEntry *photoAt(const ThumbList &list, size_t place)
{
    const size_t shown = list.entries.size();
    return place < shown ? &list.entries[place] : place < shown + list.hidden.size() ? &list.hidden[place - shown] : nullptr;
}

void WatchedPhotos::assetComplete(const BaseAssetPtr &, int)
{
    {
        const std::lock_guard lock(m_lock);
        if (!m_list || !photoAt(*m_list, m_next))
            return;
        m_endsSearch = false;
    }
    m_search->restart();
}

/// Returns some hundred photos. Then the search ends, so that other tasks can run, and assetComplete() restarts it.
QMap<HID, DbID> WatchedPhotos::unwatched()
{
    constexpr qsizetype atOnce = 500;
    QMap<HID, DbID> photos;
    const std::lock_guard lock(m_lock);
    if (!m_list || std::exchange(m_endsSearch, true))
        return {};
    if (m_compared != m_list) {
        m_compared = m_list;
        m_next = 0;
        QSet<HID> gone = m_asked;
        for (size_t place = 0; const FilterEntry *const photo = photoAt(*m_list, place); ++place)
            gone.remove(photo->hid);
        m_asked -= gone;
        FileWatcher::instance()->removeItems(gone.values());
    }
    for (const FilterEntry *photo; photos.size() < atOnce && (photo = photoAt(*m_list, m_next)); ++m_next) {
        if (m_asked.contains(photo->hid))
            continue;
        m_asked += photo->hid;
        photos.insert(photo->hid, photo->id);
    }
    return photos;
}
