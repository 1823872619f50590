/*
 * Holds a thumbnail for each wanted photo and renews it when what it was made from changes. want()
 * drops the cells that are no longer needed and calls start() for those that lack the right size.
 * assetComplete() stores the picture and begins to follow its source, and assetChanged() starts
 * the cell again when that source changes. m_cells has one cell per photo with at most one asset
 * on its way, and m_sources leads from a source back to its photo.
 */
#include "ui/browser/pictures/ThumbPictures.h"

#include "tasks/scheduler/Priorities.h"

#include <QSet>

ThumbPictures::ThumbPictures() { setBasePriority(Priority::ThumbList); }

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
        letGo(*cell);
        cell = m_cells.erase(cell);
    }
    int priority = 0;
    for (const Photo &photo : photos) {
        Cell &cell = m_cells[photo.entry];
        cell.version = photo.version;
        // Priorities fall along the list, -1, -2, -3, so the order of photos is the order of
        // urgency.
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
    // Noted at the start and not on completion, so that another want() of the same size meanwhile
    // only adjusts the priority.
    cell.size = m_size;
    cell.isOutdated = false;
    cell.coming = new ThumbThumbAsset(entry, cell.version, m_fit);
    addAsset(cell.coming, cell.priority);
    startAsset(cell.coming);
}

void ThumbPictures::letGo(Cell &cell)
{
    removeAsset(cell.coming);
    removeAsset(cell.source);
    m_sources.remove(cell.source);
}

std::shared_ptr<const ThumbPicture> ThumbPictures::picture(const HID &entry) const
{
    // Null means that nothing has come yet; after a failed first attempt there is an empty
    // ThumbPicture instead.
    const auto cell = m_cells.constFind(entry);
    return cell == m_cells.cend() ? nullptr : cell->picture;
}

void ThumbPictures::assetComplete(const BaseAssetPtr &asset, int error)
{
    const AssetPtr<ThumbThumbAsset> done(asset);
    const auto cell = done ? m_cells.find(done->entry) : m_cells.end();
    // A result can arrive after its cell was dropped or started again. Only the asset the cell is
    // waiting for counts.
    if (cell == m_cells.end() || cell->coming != done)
        return;
    removeAsset(std::exchange(cell->coming, nullptr));
    if (error) {
        // A failure doesn't replace a picture that is already there.
        if (!cell->picture)
            cell->picture = std::make_shared<const ThumbPicture>();
    } else {
        cell->picture = done->picture();
        if (cell->source != done->source()) {
            removeAsset(cell->source);
            m_sources.remove(cell->source);
            cell->source = done->source();
            m_sources.insert(cell->source, done->entry);
            // Following comes before the check: a change after addAsset() is left to
            // assetChanged(), an earlier one shows in valid().
            addAsset(cell->source, 0);
            std::lock_guard list(*cell->source->waitList());
            cell->isOutdated |= !cell->source->valid(); // it has changed before anybody followed it
        }
    }
    // The picture just stored is still announced below and stays until the next one is done.
    if (cell->isOutdated)
        start(done->entry, *cell);
    emit pictureCame(done->entry);
}

void ThumbPictures::assetChanged(const BaseAssetPtr &source)
{
    const auto entry = m_sources.constFind(source);
    const auto cell = entry == m_sources.cend() ? m_cells.end() : m_cells.find(*entry);
    if (cell == m_cells.end())
        return;
    // While an asset is on its way, changes are only noted. However many come, assetComplete()
    // starts the cell once more.
    if (cell->coming)
        cell->isOutdated = true;
    else
        start(*entry, *cell);
}
