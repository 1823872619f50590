#include "ui/desk/ThumbFilter.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "settings/model/Settings.h"
#include "tasks/scheduler/Priorities.h"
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
    removeAsset(std::exchange(m_container, container));
    if (container) {
        addAsset(container, 0);
        startAsset(container);
    }
    m_data->show(container);
}

// What has changed

void ThumbFilter::containerChildrenAdded(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) { m_data->entriesChanged(); }

void ThumbFilter::containerChildrenRemoved(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) { m_data->entriesChanged(); }

void ThumbFilter::snoopedSettingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &version, Settings *change)
{
    if (version)
        snoopedSettingsChanged({version->dbId()}, change);
}

void ThumbFilter::snoopedSettingsChanged(const QList<DbID> &versions, Settings *change)
{
    const SettingsLayer *const main = change ? change->mainLayer() : nullptr;
    unsigned any = 0, all = 0;
    if (main && main->options)
        main->options->flagsPresent(any, all);
    if (change && !(any & OptionIsBrowsable))
        return;
    // The new values show at once; the order and the filter follow
    if (main && main->options) {
        const QSet<DbID> changed(versions.begin(), versions.end());
        const auto list = std::make_shared<ThumbList>(*m_list);
        const auto take = [&](const auto &option, quint8 FilterEntry::*place) {
            const auto value = main->options->held(option);
            for (FilterEntry &entry : list->entries)
                if (value && changed.contains(entry.id))
                    entry.*place = quint8(*value);
        };
        take(Options::rating, &FilterEntry::rating);
        take(Options::label, &FilterEntry::label);
        take(Options::tag, &FilterEntry::tag);
        m_list = list;
        emit containerChanged();
    }
    m_data->readAgain(versions);
}

void ThumbFilter::snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &children)
{
    QList<DbID> moved; // into a stack or out of it
    for (const ContainerChildItem &child : children)
        moved << child.childID;
    m_data->readAgain(moved);
}

void ThumbFilter::snoopedContainerUserOrderChanged(DbID) { m_data->readAllAgain(); }

void ThumbFilter::snoopedStackStateChanged(const DbID &, bool) { m_data->entriesChanged(); }

// The list

void ThumbFilter::assetComplete(const BaseAssetPtr &asset, int)
{
    if (asset == BaseAssetPtr(m_data))
        takeList();
    else if (asset == m_container)
        emit containerChanged(); // now the sizes of pictures are known, too
}

void ThumbFilter::assetChanged(const BaseAssetPtr &asset)
{
    if (asset == BaseAssetPtr(m_data))
        takeList();
}

void ThumbFilter::takeList()
{
    m_list = m_data->list();
    if (m_container)
        markVisible();
    emit containerChanged();
}

void ThumbFilter::markVisible() const
{
    SelectionList &selection = Commander::the()->selection();
    const SelectionList::Records selected = selection.selectedList();
    const auto isAsItWas = [this](const SelectionRecord &record) {
        const auto place = m_list->places.constFind(record.hid);
        const bool isVisible = place != m_list->places.cend();
        return isVisible == bool(record.flags & SelectionRecord::Visible) && (!isVisible || m_list->entries[size_t(*place)].parentId == record.parentId);
    };
    if (std::ranges::all_of(selected, isAsItWas))
        return;
    selection.beginChange();
    for (const SelectionRecord &record : selected) {
        const auto place = m_list->places.constFind(record.hid);
        selection.setVisible(record.hid, place != m_list->places.cend());
        if (place != m_list->places.cend())
            selection.setParentId(record.hid, m_list->entries[size_t(*place)].parentId);
    }
    selection.endChange();
}

void ThumbFilter::selectionChanged()
{
    if (!m_order.filter.mask || !m_order.filter.includeSelected)
        return;
    QSet<HID> selected;
    for (const SelectionRecord &record : Commander::the()->selection().selectedList())
        selected.insert(record.hid);
    m_data->setSelected(selected);
}

// The order

void ThumbFilter::setOrder(const ThumbOrder &order)
{
    if (order == m_order)
        return;
    m_order = order;
    selectionChanged();
    m_data->setOrder(order);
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

void ThumbFilter::setFilterSpec(const FilterSpec &filter)
{
    ThumbOrder order = m_order;
    order.filter = filter;
    setOrder(order);
}
