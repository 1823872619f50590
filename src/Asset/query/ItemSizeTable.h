#pragma once

#include "core/values/DbID.h"

#include <QHash>
#include <QList>
#include <QPair>

#include <mutex>
#include <vector>

/// How large the pictures of containers' entries are, so that a view can place them before it has seen them. Live queries fill
/// the table; a view that measures a thumbnail knows better, and overwrites. Any thread.
class ItemSizeTable
{
public:
    struct ItemSize
    {
        int width = 0;
        int height = 0;
        bool evenRotation = true; ///< the picture isn't turned on its side: width and height keep their places
    };

    static ItemSizeTable &instance();

    /// In the same order. Of a stack, that of its photo. The width is 0 for an entry that shows none, or isn't known yet.
    std::vector<ItemSize> sizes(const std::vector<HID> &entries) const;
    void setSize(const HID &entry, const ItemSize &size);
    /// Reads those that aren't known from their catalogs.
    void load(const QList<QPair<HID, DbID>> &entries);

private:
    ItemSizeTable() = default;
    bool loadCatalog(DbIndex catalog, const QStringList &entries);

    mutable std::mutex m_lock;
    QHash<HID, ItemSize> m_sizes;
};
