#pragma once

#include "ui/desk/ThumbRows.h"

#include "Asset/container/SnooperHub.h"
#include "Asset/query/NContainerAsset.h"

#include <span>

class BSqlQuery;

/// Reads the rows of the photos in a container, and creates the browser's list from them. Independent of any view.
/// After a change, the asset reads only what is new, publishes a list, and then checks for further changes.
class ThumbDataAsset : public Asset, private SettingsSnooper
{
public:
    ThumbDataAsset() : Asset({}, s_allocator) {}

    // These functions are thread-safe and restart the asset. They return the number of the request: a list takes the
    // request into account if its own number is equal or higher.
    unsigned show(const AssetPtr<NContainerAsset> &container);
    unsigned setOrder(const ThumbOrder &order);
    /// Call it when the container has other entries.
    void entriesChanged() { change([](Wanted &) {}); }
    /// Call it when the rows of these photos have changed.
    unsigned readAgain(const QList<DbID> &versions);
    /// Call it when all rows, or those of all stacks, have changed.
    void readAllAgain();
    /// `photos` stay in the next lists, even if the filter doesn't accept them. `inPlace` keep their places when their
    /// marks change. This function alone doesn't create a new list.
    void setStaying(const QSet<HID> &photos, const QSet<HID> &inPlace);

    /// Never null.
    std::shared_ptr<const ThumbList> list() const;
    /// True if `list` is the latest one, and has everything that the container has now.
    bool isUpToDate(const std::shared_ptr<const ThumbList> &list) const;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("ThumbData"); }

private:
    struct Wanted
    {
        AssetPtr<NContainerAsset> container;
        ThumbOrder order;
        QSet<HID> staying, inPlace;
        QSet<DbID> outdated;
        bool isAllOutdated = true;
        unsigned request = 0; ///< the number of requests until now
    };

    // A photo may have been renamed.
    void snoopedVersionsMastersDirty(const QList<DbID> &versions) override { readAgain(versions); }
    unsigned change(const std::function<void(Wanted &)> &edit);
    void update(const Wanted &wanted, const NContainerAsset::Entries &entries, bool areSameEntries);
    void keepPlaces(const QSet<HID> &inPlace);
    void readValues(const ThumbOrder &order);
    void read(DbIndex catalog, std::span<const quint64> entries, const ThumbOrder &order);
    static std::vector<ThumbRow> readRows(DbIndex catalog, std::span<const quint64> entries, const ThumbOrder &order);
    static void readParents(BSqlQuery &query, std::span<ThumbRow> rows);
    static QHash<DbID, ThumbList::Stack> readStacks(const std::vector<ThumbRow> &rows);

    std::atomic<bool> m_valid{false};
    // Guarded by the wait list
    Wanted m_wanted;
    std::shared_ptr<const ThumbList> m_list = std::make_shared<const ThumbList>();
    /// m_rows and m_list are made from these. Only changed by run().
    std::shared_ptr<const NContainerAsset::Entries> m_entries;

    // Only used by run()
    std::vector<ThumbRow> m_rows;
    ThumbOrder m_order{-1, -1, false, {}}; ///< the order to which the sort values of the rows belong
    /// The previous sort values of rows that were just read again. Only filled if photos are sorted by marks.
    QHash<HID, std::pair<SortValue, SortValue>> m_before;
    QHash<HID, DbID> m_outOfPlace; ///< photos that still have previous sort values
};
