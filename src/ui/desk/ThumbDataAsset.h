#pragma once

#include "ui/desk/ThumbRows.h"

#include "Asset/container/SnooperHub.h"
#include "Asset/query/NContainerAsset.h"

#include <span>

class BSqlQuery;

/// Reads the rows of what a container shows, and makes the browser's list of them. It knows no view. Whatever changes, it reads only
/// what is new, publishes a list, and then looks whether more has come.
class ThumbDataAsset : public Asset, private SettingsSnooper
{
public:
    ThumbDataAsset() : Asset({}, s_allocator) {}

    // From any thread. Each has it run again, and returns the number of the request: lists with this one or a later one know of it.
    unsigned show(const AssetPtr<NContainerAsset> &container);
    unsigned setOrder(const ThumbOrder &order);
    /// The container has other entries now.
    void entriesChanged() { change([](Wanted &) {}); }
    /// The rows of these photos have changed.
    unsigned readAgain(const QList<DbID> &versions);
    /// All rows, or those of all stacks, have changed.
    void readAllAgain();
    /// Some photos stay in the next lists, whatever the filter says, and some stay where they are when their marks change. That alone
    /// makes no list.
    void setStaying(const QSet<HID> &photos, const QSet<HID> &inPlace);

    /// Never null.
    std::shared_ptr<const ThumbList> list() const;
    /// Whether this is its last list, and has all that is in the container by now.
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
        unsigned request = 0; ///< counted
    };

    void snoopedVersionsMastersDirty(const QList<DbID> &versions) override { readAgain(versions); } // such as by a new name
    unsigned change(const std::function<void(Wanted &)> &edit);
    void update(const Wanted &wanted, const NContainerAsset::Entries &entries, bool areSameEntries);
    void keepPlaces(const QSet<HID> &inPlace);
    void readValues(const ThumbOrder &order);
    void read(DbIndex catalog, std::span<const quint64> entries, const ThumbOrder &order);
    static std::vector<ThumbRow> readRows(DbIndex catalog, std::span<const quint64> entries, const ThumbOrder &order);
    static void readParents(BSqlQuery &query, std::span<ThumbRow> rows);
    static QHash<DbID, ThumbList::Stack> readStacks(const std::vector<ThumbRow> &rows);

    std::atomic<bool> m_valid{false};
    // Under the wait list
    Wanted m_wanted;
    std::shared_ptr<const ThumbList> m_list = std::make_shared<const ThumbList>();
    std::shared_ptr<const NContainerAsset::Entries> m_entries; ///< m_rows and the list are made of these; only the run changes them

    // Of the run
    std::vector<ThumbRow> m_rows;
    ThumbOrder m_order{-1, -1, false, {}}; ///< by which the rows have their values
    QHash<HID, std::pair<SortValue, SortValue>> m_before; ///< those of rows that were just read again, if marks are the order
    QHash<HID, DbID> m_outOfPlace; ///< photos that still have such values
};
