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
        m_isResting = false;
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

/// After some hundred the search ends, so that others have their turn, and begins anew.
QMap<HID, DbID> WatchedPhotos::unwatched()
{
    constexpr qsizetype atOnce = 500;
    QMap<HID, DbID> photos;
    const std::lock_guard lock(m_lock);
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
    for (; m_next < m_list->entries.size() && photos.size() < atOnce; ++m_next) {
        const FilterEntry &entry = m_list->entries[m_next];
        if (m_asked.contains(entry.hid))
            continue;
        m_asked += entry.hid;
        photos.insert(entry.hid, entry.id);
    }
    return photos;
}
