#include "ui/viewer/PhotosAhead.h"

#include "images/view/ViewImage.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/desk/Desk.h"
#include "ui/viewer/Framing.h"
#include "ui/viewer/ImageItem.h"

PhotosAhead::PhotosAhead()
{
    setBasePriority(Priority::Opening);
    m_rest.setSingleShot(true);
    m_rest.setInterval(300);
    connect(&m_rest, &QTimer::timeout, this, &PhotosAhead::computeAll);
}

PhotosAhead::~PhotosAhead()
{
    for (Photo &photo : m_photos)
        drop(photo);
}

void PhotosAhead::drop(Photo &photo)
{
    removeAsset(photo.photo);
    delete std::exchange(photo.picture, nullptr);
}

void PhotosAhead::prepare(const HID &shown, QSize screen)
{
    const std::shared_ptr<const ThumbList> list = Desk::instance().browser.list();
    const int place = list->places.value(shown, -1);
    QList<DbID> wanted;
    for (const int neighbour : {place, place + 1, place - 1})
        if (place >= 0 && neighbour >= 0 && neighbour < int(list->entries.size()))
            wanted << list->entries[size_t(neighbour)].id;
    m_shown = wanted.value(0);
    m_screen = screen;

    for (auto photo = m_photos.begin(); photo != m_photos.end();) {
        if (!wanted.contains(photo.key())) {
            drop(*photo);
            photo = m_photos.erase(photo);
            continue;
        }
        if (photo.key() != m_shown && !photo->picture)
            compute(*photo); // was shown until now, so its pictures already exist
        ++photo;
    }
    int priority = 0;
    for (const DbID &id : std::as_const(wanted)) {
        if (m_photos.contains(id))
            continue;
        const AssetPtr<LoadedPhoto> photo = m_photos[id].photo = new LoadedPhoto(id);
        requestAsset(photo, --priority);
    }
    m_rest.start();
}

void PhotosAhead::computeAll()
{
    for (auto photo = m_photos.begin(); photo != m_photos.end(); ++photo)
        if (photo.key() != m_shown)
            compute(*photo);
}

void PhotosAhead::compute(Photo &photo) const
{
    if (!photo.photo->valid() || !photo.photo->hasFile())
        return;
    const AssetPtr<VersionAsset> version = photo.photo->version();
    const AssetPtr<TileStack> stack = version->tileStack(0);
    if (!stack)
        return;
    if (!photo.picture) {
        photo.picture = new ViewImage;
        photo.picture->setBasePriority(Priority::Opening);
    }
    photo.picture->setVersion(version);
    photo.picture->wantsFullQuality = true;
    photo.picture->orientation = ImageItem::turnsOf(*version);
    Framing framing;
    framing.setPhoto(stack->size(), photo.picture->orientation);
    framing.setViewport(m_screen, 1);
    framing.start();
    photo.picture->prepareFrame(QRect(QPoint(), (framing.turnedSize() * framing.zoom()).toSize()), framing.zoom());
}
