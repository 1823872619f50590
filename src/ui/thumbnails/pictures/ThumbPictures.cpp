#include "ui/thumbnails/pictures/ThumbPictures.h"

#include "catalog/jobs/PreviewManager.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/scheduler/Priorities.h"

#include <QSet>

ThumbPictures::ThumbPictures()
{
    setBasePriority(Priority::ThumbList);
    connect(PreviewManager::instance(), &PreviewManager::noResultExpected, this, [this](const DbID &version) {
        for (const auto &[entry, cell] : m_cells.asKeyValueRange()) {
            if (cell.version != version || !cell.picture || !cell.picture->mayGetImage)
                continue;
            const auto picture = std::make_shared<ThumbPicture>(*cell.picture);
            picture->mayGetImage = false;
            cell.picture = picture;
            emit pictureCame(entry);
        }
    });
}

ThumbPictures::~ThumbPictures() = default;

void ThumbPictures::want(const std::vector<Photo> &photos, int size, const std::function<QSize(QSize)> &fit)
{
    m_fit = fit;
    m_size = size;
    QSet<HID> wanted;
    for (const Photo &photo : photos)
        wanted.insert(photo.entry);
    for (auto cell = m_cells.begin(); cell != m_cells.end();) {
        if (wanted.contains(cell.key())) {
            ++cell;
            continue;
        }
        removeAsset(cell->coming);
        follow(cell.key(), *cell, {});
        cell = m_cells.erase(cell);
    }
    int priority = 0;
    for (const Photo &photo : photos) {
        Cell &cell = m_cells[photo.entry];
        cell.version = photo.version;
        cell.priority = --priority;
        if (cell.size != size)
            start(photo.entry, cell);
        else if (cell.coming)
            setPriority(cell.coming, priority);
    }
}

void ThumbPictures::start(const HID &entry, Cell &cell)
{
    removeAsset(cell.coming);
    cell.size = m_size;
    cell.isOutdated = false;
    cell.coming = new ThumbThumbAsset(entry, cell.version, m_fit);
    requestAsset(cell.coming, cell.priority);
}

void ThumbPictures::follow(const HID &entry, Cell &cell, const QList<BaseAssetPtr> &sources)
{
    const QList<BaseAssetPtr> before = std::exchange(cell.sources, sources);
    for (const BaseAssetPtr &source : sources) {
        if (before.contains(source))
            continue;
        if (!m_sources.contains(source))
            addAsset(source, 0);
        m_sources.insert(source, entry);
        std::lock_guard list(*source->waitList());
        cell.isOutdated |= !source->valid(); // the source has changed before it was followed
    }
    for (const BaseAssetPtr &source : before) {
        if (sources.contains(source))
            continue;
        m_sources.remove(source, entry);
        if (!m_sources.contains(source))
            removeAsset(source);
    }
}

std::shared_ptr<const ThumbPicture> ThumbPictures::picture(const HID &entry) const
{
    const auto cell = m_cells.constFind(entry);
    return cell == m_cells.cend() ? nullptr : cell->picture;
}

void ThumbPictures::assetComplete(const BaseAssetPtr &asset, int error)
{
    const AssetPtr<ThumbThumbAsset> done(asset);
    const auto cell = done ? m_cells.find(done->entry) : m_cells.end();
    if (cell == m_cells.end() || cell->coming != done)
        return;
    removeAsset(std::exchange(cell->coming, nullptr));
    if (error) {
        if (!cell->picture)
            cell->picture = std::make_shared<const ThumbPicture>();
    } else {
        cell->picture = done->picture();
        follow(done->entry, *cell, done->sources());
        if (cell->picture->mayGetImage)
            PreviewManager::instance()->serveFirst({cell->version});
    }
    if (cell->isOutdated)
        start(done->entry, *cell);
    emit pictureCame(done->entry);
}

void ThumbPictures::assetChanged(const BaseAssetPtr &source)
{
    for (const HID &entry : m_sources.values(source)) {
        Cell &cell = m_cells[entry];
        if (cell.coming)
            cell.isOutdated = true;
        else
            start(entry, cell);
    }
}

/// The thumbnail shows how a photo is turned and whether it is edited, although its stored picture doesn't change then.
void ThumbPictures::settingsChanged(const AssetPtr<SettingsAsset> &settings, const AssetPtr<VersionAsset> &, Settings *change, bool before)
{
    const SettingsLayer *const main = change && !before ? change->mainLayer() : nullptr;
    const auto isSeen = [](const std::optional<OptionList> &options) {
        return options && (options->contains(Options::autorotate) || options->contains(Options::cropon) || options->contains(Options::hasSettings));
    };
    if (main && (isSeen(main->options) || isSeen(main->removedOptions)))
        assetChanged(BaseAssetPtr(settings));
}
