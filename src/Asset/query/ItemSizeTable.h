#pragma once

#include "core/values/DbID.h"

#include <QHash>
#include <QList>
#include <QPair>

#include <mutex>
#include <vector>

/// The picture sizes of container entries, so that a view can lay out thumbnails before they are loaded. Live queries
/// fill the table. A view that has loaded a thumbnail overwrites its entry with the exact size. Thread-safe.
class ItemSizeTable
{
public:
    struct ItemSize
    {
        int width = 0;
        int height = 0;
        bool evenRotation = true; ///< false if the picture is rotated by 90 or 270 degrees, swapping width and height
    };

    static ItemSizeTable &instance();

    /// Returns the sizes in the same order. A stack has the size of its photo. The width is 0 without a known picture.
    std::vector<ItemSize> sizes(const std::vector<HID> &entries) const;
    void setSize(const HID &entry, const ItemSize &size);
    /// Reads unknown sizes from the catalogs.
    void load(const QList<QPair<HID, DbID>> &entries);

private:
    ItemSizeTable() = default;
    bool loadCatalog(DbIndex catalog, const QStringList &entries);

    mutable std::mutex m_lock;
    QHash<HID, ItemSize> m_sizes;
};
