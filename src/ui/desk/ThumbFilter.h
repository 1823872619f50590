#pragma once

#include "Asset/container/SnooperHub.h"
#include "tasks/requestors/AssetRequestor.h"
#include "ui/desk/FirstSelection.h"
#include "ui/desk/MarksAhead.h"

#include <QHash>
#include <QObject>
#include <QSet>

#include <algorithm>
#include <memory>
#include <optional>
#include <vector>

class ThumbDataAsset;
struct FilterEntry;

/// Which photos the browser shows.
struct FilterSpec
{
    /// A bit for each accepted value: 1 to 6 ratings 0 to 5, 7 to 12 labels 0 to 5, 13 to 15 flags 0 to 2. A group with none or
    /// all of its bits set accepts everything.
    quint32 mask = 0;
    bool matchAny = false;       ///< one of the groups will do
    bool includeSelected = true; ///< selected photos stay, whatever they have

    bool operator==(const FilterSpec &) const = default;
    bool isOn() const { return mask && mask != 0xFFFF; }
    /// By its marks alone, be it selected or not.
    bool accepts(const FilterEntry &entry) const;
};

/// An entry that the browser shows, with what its cell needs at once.
struct FilterEntry
{
    HID hid;
    DbID id;       ///< the version
    DbID parentId; ///< the container or stack in which it stands
    quint8 rating = 0, label = 0, tag = 0;
    /// For these three. Other programs say -1 stars of what they reject.
    static quint8 mark(qint64 stored) { return quint8(std::clamp<qint64>(stored, 0, 5)); }
};

/// What the browser shows, in that order. It never changes: news come as another list.
struct ThumbList
{
    struct Stack
    {
        bool isOpen = false;
        int count = 0; ///< of its photos, whether they are shown or not
    };

    std::vector<FilterEntry> entries;
    std::vector<FilterEntry> hidden; ///< by the filter
    QHash<HID, int> places; ///< in entries
    QHash<DbID, int> versions; ///< there, too
    QHash<DbID, Stack> stacks;
    QSet<HID> outOfPlace; ///< these stand where they belonged before their last marks
    int total = 0; ///< without the filter
    unsigned request = 0; ///< the last that was made before its rows were read
};

enum class SortOrder { Ascending, Descending };

/// How the browser arranges its photos.
struct ThumbOrder
{
    int sort1 = 0, sort2 = 1; ///< places in SortFields
    bool isDescending = false;
    FilterSpec filter;

    bool operator==(const ThumbOrder &) const = default;
};

/// What the browser shows: the photos of a container, filtered and in order. Everybody who needs the list takes it here. It follows
/// the catalogs, and keeps the selection told of who is visible. A photo that the user marks stays where it is, though its new mark doesn't
/// pass the filter or belongs elsewhere in the order, until he turns to another one.
///
///     connect(&Desk::instance().browser, &ThumbFilter::containerChanged, this, [this] { layOut(*Desk::instance().browser.list()); });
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
    /// The filter as SQL over the columns rating, label, tag and selected: for the log, and for tests.
    static QString createFilterString(const FilterSpec &filter);
    /// Whether the list has all that was asked for, and all that is in the container by now.
    bool isUpToDate() const;

    /// Where the user works with the pointer nothing may move under it: this photo, and all that stay now, do so until release().
    void hold(const HID &photo);
    void release();

    void assetComplete(const BaseAssetPtr &asset, int error) override;
    void assetChanged(const BaseAssetPtr &asset) override;
    void containerChildrenAdded(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) override;
    void containerChildrenRemoved(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) override;

public slots:
    /// The list follows.
    void setContainer(const AssetPtr<NContainerAsset> &container);
    void setSort1(int place);
    void setOrders(SortOrder order);
    void setFilterSpec(const FilterSpec &filter);
    void clearFilter() { setFilterSpec({0xFFFF, m_order.filter.matchAny, m_order.filter.includeSelected}); }

signals:
    /// The list is new.
    void containerChanged();
    /// The user has another order or filter; the list follows.
    void orderChanged();
    /// Somebody has photos to show: those of this folder of a catalog, perhaps with the ones below it. The panels choose it.
    void folderWanted(const DbID &folder, bool withSubfolders);

private:
    void setOrder(const ThumbOrder &order);
    void takeList();
    void sortSelection();
    void dropStaying();
    void showMarks();
    /// Whether the list is one of what was asked for.
    bool hasCome() const { return int(m_list->request - m_asked) >= 0; }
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
    unsigned m_lastChosen = 0; ///< when the user last asked for other photos, the last that was selected then
    unsigned m_asked = 0; ///< the first request of this container with this filter
    std::optional<unsigned> m_sorted; ///< the request of an order whose list hasn't come yet
    FirstSelection m_firstSelection;
    QSet<HID> m_staying; ///< whatever the filter says
    QSet<HID> m_inPlace; ///< whatever their marks are now, where these are the order, or the condition of the container
    QSet<HID> m_held;    ///< both, for the pointer
    std::shared_ptr<const ThumbList> m_read; ///< the last list, without the marks that came after it
    std::shared_ptr<const ThumbList> m_list = std::make_shared<const ThumbList>();
    MarksAhead m_marks;

public:
    // --- Neither program uses what follows

    void setSort2(int place);
};
