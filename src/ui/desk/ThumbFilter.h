#pragma once

#include "Asset/container/SnooperHub.h"
#include "tasks/requestors/AssetRequestor.h"
#include "ui/desk/FirstSelection.h"
#include "ui/desk/PendingMarks.h"

#include <QHash>
#include <QObject>
#include <QSet>

#include <algorithm>
#include <memory>
#include <optional>
#include <vector>

class SelectionList;
class ThumbDataAsset;
struct FilterEntry;

/// The condition for the photos that the browser shows.
struct FilterSpec
{
    /// A bit for each accepted value: bits 1 to 6 for ratings 0 to 5, 7 to 12 for labels 0 to 5, 13 to 15 for flags 0
    /// to 2. If all bits of a group or none are set, it accepts everything.
    quint32 mask = 0;
    bool matchAny = false;       ///< accepts photos that match at least one group
    bool includeSelected = true; ///< always shows selected photos

    bool operator==(const FilterSpec &) const = default;
    bool isOn() const { return mask && mask != 0xFFFF; }
    /// Only checks the marks, not the selection.
    bool accepts(const FilterEntry &entry) const;
};

/// An entry of the browser, with the values that its cell needs immediately.
struct FilterEntry
{
    HID hid;
    DbID id;       ///< the version
    DbID parentId; ///< the folder or stack that contains the entry
    quint8 rating = 0, label = 0, tag = 0;
    /// Converts a stored rating, label or flag. Other programs store a rating of -1 for rejected photos.
    static quint8 mark(qint64 stored) { return quint8(std::clamp<qint64>(stored, 0, 5)); }
};

/// The photos that the browser shows, in their order. A list never changes: after a change there is a new one.
struct ThumbList
{
    struct Stack
    {
        bool isOpen = false;
        int count = 0; ///< the number of its photos, including hidden ones
    };

    std::vector<FilterEntry> entries;
    std::vector<FilterEntry> hidden; ///< by the filter
    QHash<HID, int> places; ///< the index of each entry in `entries`
    QHash<DbID, int> versions; ///< the index of each version in `entries`
    QHash<DbID, Stack> stacks;
    QSet<HID> outOfPlace; ///< photos in the place that they had before their last marks
    int total = 0; ///< the number of photos without the filter
    unsigned request = 0; ///< the last request before its rows were read
};

enum class SortOrder { Ascending, Descending };

/// How the browser sorts and filters its photos.
struct ThumbOrder
{
    int sort1 = 0, sort2 = 1; ///< indices in SortFields::all()
    bool isDescending = false;
    FilterSpec filter;

    bool operator==(const ThumbOrder &) const = default;
};

/// The photos that the browser shows: those of a container, filtered and sorted. All classes that need the list get it
/// here. ThumbFilter follows the catalogs, and tells the selection which photos are visible. A photo that the user
/// marks stays in its place until the user selects another one, even if the filter excludes its new mark or the order
/// puts it elsewhere.
///
///     connect(&Desk::instance().browser, &ThumbFilter::containerChanged, this,
///             [this] { layOut(*Desk::instance().browser.list()); });
class ThumbFilter : public QObject, public AssetRequestor, private SettingsSnooper, private ContainerSnooper, private StackSnooper
{
    Q_OBJECT

public:
    ThumbFilter();
    ~ThumbFilter() override;

    AssetPtr<NContainerAsset> container() const;
    const ThumbOrder &order() const { return m_order; }
    /// Never null.
    std::shared_ptr<const ThumbList> list() const { return m_list; }
    /// Returns the filter as SQL with the columns rating, label, tag and selected. For the log and for tests.
    static QString createFilterString(const FilterSpec &filter);
    /// Adds the other photos of closed stacks, of which only the first can be selected. Without those that the filter
    /// hides, so that they stay when the user moves the stack.
    SelectionList withClosedStacks(const SelectionList &photos) const;
    /// Returns the photos that are still shown, but no longer have the marks or metadata that were asked for.
    QSet<HID> leaving() const;
    /// True if the list takes all requests into account, and has everything that the container has now.
    bool isUpToDate() const;

    /// Keeps this photo, and all that stay now, in their places until release(), so that none moves under the pointer.
    void hold(const HID &photo);
    void release();

    void assetComplete(const BaseAssetPtr &asset, int error) override;
    void assetChanged(const BaseAssetPtr &asset) override;
    void containerChildrenAdded(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) override;
    void containerChildrenRemoved(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) override;

public slots:
    /// These functions return before the list has changed.
    void setContainer(const AssetPtr<NContainerAsset> &container);
    void setSort1(int place);
    void setOrders(SortOrder order);
    void setFilterSpec(const FilterSpec &filter);
    void clearFilter() { setFilterSpec({0xFFFF, m_order.filter.matchAny, m_order.filter.includeSelected}); }

signals:
    /// Emitted when there is a new list.
    void containerChanged();
    /// Emitted when the user has changed the order or the filter. The new list follows later.
    void orderChanged();
    /// Emitted to show the photos of a catalog's folder, maybe with its subfolders. The panels select it.
    void folderWanted(const DbID &folder, bool withSubfolders);

private:
    void setOrder(const ThumbOrder &order);
    void takeList();
    void sortSelection();
    void endStaying();
    void showMarks();
    /// True if the list has the requested container and filter.
    bool hasRequestedList() const { return int(m_list->request - m_asked) >= 0; }
    void selectionChanged();
    void markVisible(bool isNewList = true) const;
    static unsigned lastSelected();

    void snoopedSettingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &version, Settings *change) override;
    void snoopedSettingsChanged(const QList<DbID> &versions, Settings *change) override;
    void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &children) override;
    void snoopedContainerUserOrderChanged(DbID) override;
    void snoopedFolderScanned(const DbID &folder, const QStringList &, const QMap<QString, QString> &) override;
    void snoopedStackStateChanged(const DbID &, bool) override;

    const AssetPtr<ThumbDataAsset> m_data;
    BaseAssetPtr m_container;
    ThumbOrder m_order;
    unsigned m_lastChosen = 0; ///< the last photo selected when the user last asked for others; see lastSelected()
    unsigned m_asked = 0; ///< the first request with the current container and filter
    std::optional<unsigned> m_sorted; ///< the request of a new order, until its list is ready
    FirstSelection m_firstSelection;
    QSet<HID> m_staying; ///< stay visible, even if the filter excludes them
    /// These keep their places if their marks change, even if marks are the order or the condition of the container.
    QSet<HID> m_inPlace;
    QSet<HID> m_held;    ///< in both sets while the user works with the pointer
    std::shared_ptr<const ThumbList> m_read; ///< the last list from m_data, without later marks
    std::shared_ptr<const ThumbList> m_list = std::make_shared<const ThumbList>();
    PendingMarks m_marks;

public:
    // --- Neither program uses what follows

    void setSort2(int place);
};
