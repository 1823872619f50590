#include "ui/desk/ThumbFilter.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "settings/model/MetadataChange.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/desk/SortFields.h"
#include "ui/desk/ThumbDataAsset.h"

ThumbFilter::ThumbFilter() : m_data(new ThumbDataAsset)
{
    setBasePriority(Priority::ThumbList);
    addAsset(m_data, 0);
    connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), this, &ThumbFilter::selectionChanged);
}

ThumbFilter::~ThumbFilter() = default;

AssetPtr<NContainerAsset> ThumbFilter::container() const { return AssetPtr<NContainerAsset>(m_container); }

void ThumbFilter::setContainer(const AssetPtr<NContainerAsset> &container)
{
    m_lastChosen = lastSelected();
    m_firstSelection = {};
    removeAsset(std::exchange(m_container, container));
    if (container)
        requestAsset(container);
    endStaying();
    m_asked = m_data->show(container);
}

SelectionList ThumbFilter::withClosedStacks(const SelectionList &photos) const
{
    SelectionList::Records all = photos.selectedList();
    QSet<DbID> closed;
    for (const SelectionRecord &photo : std::as_const(all))
        if (m_list->stacks.contains(photo.parentId) && !m_list->stacks[photo.parentId].isOpen)
            closed += photo.parentId;
    for (const FilterEntry &photo : m_list->entries)
        if (closed.contains(photo.parentId))
            all += {photo.hid, photo.parentId, photo.id, SelectionRecord::Visible};
    return SelectionList(all);
}

QSet<HID> ThumbFilter::leaving() const
{
    const AssetPtr<NContainerAsset> shown = container();
    const auto found = shown && shown->isRefined() ? shown->entries() : nullptr;
    QSet<HID> leaving;
    for (const FilterEntry &photo : m_list->entries)
        if (!m_order.filter.accepts(photo) || (found && !std::ranges::binary_search(*found, photo.hid, {}, &NContainerAsset::Entry::hid)))
            leaving += photo.hid;
    return leaving;
}

// --- Changes of the catalogs

void ThumbFilter::containerChildrenAdded(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) { m_data->entriesChanged(); }

void ThumbFilter::containerChildrenRemoved(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) { m_data->entriesChanged(); }

void ThumbFilter::snoopedSettingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &version, Settings *change)
{
    if (!version)
        return;
    m_marks.add({version->dbId()}, change); // the function below is called once they are stored
    showMarks();
}

void ThumbFilter::snoopedSettingsChanged(const QList<DbID> &versions, Settings *change)
{
    if (!changesMetadata(change))
        return;
    m_marks.add(versions, change, m_data->readAgain(versions));
    showMarks();
}

/// Shows new marks immediately. The order and the filter are applied later.
void ThumbFilter::showMarks()
{
    if (const auto shown = m_marks.addedTo(m_list); std::exchange(m_list, shown) != shown)
        emit containerChanged();
}

void ThumbFilter::snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &children)
{
    QList<DbID> moved; // into or out of a stack
    for (const ContainerChildItem &child : children)
        moved << child.childID;
    m_data->readAgain(moved);
}

void ThumbFilter::snoopedContainerUserOrderChanged(DbID) { m_data->readAllAgain(); }

void ThumbFilter::snoopedStackStateChanged(const DbID &, bool) { m_data->entriesChanged(); }

void ThumbFilter::snoopedFolderScanned(const DbID &folder, const QStringList &, const QMap<QString, QString> &)
{
    if (!m_container || container()->singleContainer() != folder)
        return;
    m_firstSelection.folderScanned();
    m_firstSelection.follow(*this);
}

// --- The list

void ThumbFilter::assetComplete(const BaseAssetPtr &asset, int)
{
    if (asset == BaseAssetPtr(m_data))
        takeList();
    else if (asset == m_container) {
        markVisible();
        emit containerChanged(); // the sizes of the pictures are known now
        m_firstSelection.follow(*this);
    }
}

void ThumbFilter::assetChanged(const BaseAssetPtr &asset)
{
    if (asset == BaseAssetPtr(m_data))
        takeList();
}

void ThumbFilter::takeList()
{
    m_read = m_data->list();
    m_list = m_marks.addedTo(m_read);
    if (m_container)
        markVisible();
    if (m_sorted && int(m_list->request - *m_sorted) >= 0)
        sortSelection();
    selectionChanged();
    emit containerChanged();
    m_firstSelection.follow(*this);
}

/// Photos are numbered, printed and shown in the order of their selection. If the user sorts them after selecting them,
/// the selection gets the order of the screen.
void ThumbFilter::sortSelection()
{
    m_sorted.reset();
    SelectionList &selection = Commander::the()->selection();
    selection.beginChange();
    for (const FilterEntry &photo : m_list->entries)
        if (selection.contains(photo.hid))
            selection.addItem(selection.record(photo.hid));
    selection.endChange();
}

bool ThumbFilter::isUpToDate() const { return m_data->isUpToDate(m_read); }

unsigned ThumbFilter::lastSelected()
{
    const SelectionList::Records &selected = Commander::the()->selection().selectedList();
    return selected.isEmpty() ? 0 : selected.last().order;
}

/// Tells the selection which of its photos are visible. Photos that a step has just created and selected, such as a new
/// version, count as visible until the list is up to date, so that the user can continue with them at once.
/// `isNewList`: if false, no photo becomes invisible.
void ThumbFilter::markVisible(bool isNewList) const
{
    SelectionList &selection = Commander::the()->selection();
    const SelectionList::Records selected = selection.selectedList();
    const bool mayMoreCome = !isUpToDate();
    const auto asShown = [&](SelectionRecord record) {
        if (!isNewList && record.flags & SelectionRecord::Visible)
            return record;
        const auto place = m_list->places.constFind(record.hid);
        if (place != m_list->places.cend()) {
            record.flags |= SelectionRecord::Visible;
            record.parentId = m_list->entries[size_t(*place)].parentId;
        } else if (!mayMoreCome || (record.order <= m_lastChosen && !m_staying.contains(record.hid))) {
            record.flags &= ~SelectionRecord::Visible;
        }
        return record;
    };
    if (std::ranges::all_of(selected, [&](const SelectionRecord &record) { return asShown(record) == record; }))
        return;
    selection.beginChange();
    for (const SelectionRecord &record : selected) {
        if (const SelectionRecord shown = asShown(record); shown != record) {
            selection.setVisible(record.hid, shown.flags & SelectionRecord::Visible);
            selection.setParentId(record.hid, shown.parentId);
        }
    }
    selection.endChange();
}

/// Photos that a new container or filter excludes are hidden immediately.
void ThumbFilter::endStaying()
{
    m_asked = m_list->request + 1; // the actual request may be a later one
    m_held.clear();
    selectionChanged();
}

void ThumbFilter::hold(const HID &photo)
{
    m_held += photo;
    m_held.unite(m_staying).unite(m_inPlace);
    selectionChanged();
}

void ThumbFilter::release()
{
    if (!std::exchange(m_held, {}).isEmpty())
        selectionChanged();
}

void ThumbFilter::selectionChanged()
{
    markVisible(false); // undo may select photos that are already in the list again
    const SelectionList &selection = Commander::the()->selection();
    const FilterSpec &filter = m_order.filter;
    QSet<HID> staying = m_held, inPlace = m_held;
    const auto addSelected = [&](QSet<HID> &photos) {
        for (const SelectionRecord &record : selection.selectedList())
            photos.insert(record.hid);
    };
    if (filter.isOn() && filter.includeSelected)
        addSelected(staying);
    else if (filter.isOn() && hasRequestedList() && selection.shownId().isValid())
        staying.insert(selection.hotness().hid);
    if (SortFields::isMark(m_order.sort1) || SortFields::isMark(m_order.sort2))
        addSelected(inPlace);
    else if (selection.shownId().isValid())
        inPlace.insert(selection.hotness().hid);
    // Most photos can be added to these sets or removed without a new list, as the filter accepts them anyway.
    const auto passes = [&](const HID &photo) {
        const auto place = m_list->places.constFind(photo);
        return place != m_list->places.cend() && filter.accepts(m_list->entries[size_t(*place)]);
    };
    const auto isOther = [&](const QSet<HID> &these, const QSet<HID> &others) {
        return std::ranges::any_of(these, [&](const HID &photo) { return !others.contains(photo) && !passes(photo); });
    };
    const bool isListOther = isOther(staying, m_staying) || isOther(m_staying, staying) || !inPlace.contains(m_list->outOfPlace);
    m_staying = staying;
    m_inPlace = inPlace;
    m_data->setStaying(staying, inPlace);
    if (isListOther)
        m_data->entriesChanged();
}

// --- The order

void ThumbFilter::setOrder(const ThumbOrder &order)
{
    if (order == m_order)
        return;
    const bool isOtherFilter = order.filter != m_order.filter;
    m_order = order;
    m_lastChosen = lastSelected();
    if (isOtherFilter) {
        m_firstSelection.filterChanged();
        endStaying();
    }
    const unsigned request = m_data->setOrder(order);
    if (isOtherFilter)
        m_asked = request;
    else
        m_sorted = request;
    emit orderChanged();
}

void ThumbFilter::setSort1(int place)
{
    ThumbOrder order = m_order;
    order.sort1 = place;
    setOrder(order);
}

void ThumbFilter::setSort2(int place)
{
    ThumbOrder order = m_order;
    order.sort2 = place;
    setOrder(order);
}

void ThumbFilter::setOrders(SortOrder direction)
{
    ThumbOrder order = m_order;
    order.isDescending = direction == SortOrder::Descending;
    setOrder(order);
}

QString ThumbFilter::createFilterString(const FilterSpec &filter)
{
    QStringList groups;
    for (const auto &[column, first, count] : {std::tuple("rating", 1, 6), std::tuple("label", 7, 6), std::tuple("tag", 13, 3)}) {
        QStringList values;
        for (int value = 0; value < count; ++value)
            if (filter.mask >> (first + value) & 1)
                values += QStringLiteral("%1 = '%2'").arg(QLatin1String(column)).arg(value);
        if (!values.isEmpty() && values.size() < count)
            groups += u'(' + values.join(QLatin1String(" or ")) + u')';
    }
    if (groups.isEmpty())
        return QStringLiteral("1");
    return u'(' + groups.join(QLatin1String(filter.matchAny ? " or  " : " and ")) + QLatin1String(filter.includeSelected ? " or selected = '1')" : ")");
}

void ThumbFilter::setFilterSpec(const FilterSpec &filter)
{
    if (filter != m_order.filter)
        qDebug().noquote() << "The browser shows photos with" << createFilterString(filter);
    ThumbOrder order = m_order;
    order.filter = filter;
    setOrder(order);
}
