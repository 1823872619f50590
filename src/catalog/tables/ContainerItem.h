#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QList>
#include <QMap>

/// An entry of a container, which shows a version or another container.
struct ContainerChildItem
{
    enum Type { Version = 2, Container = 4 };

    DbID childID; ///< the version or container that the entry shows
    HID hid;      ///< the entry's own key, set when it is stored
    int type = 0;
    DbID master; ///< the master of the version, or of the versions in the stack
    unsigned userOrder = 0;
    bool isStack = false; ///< for containers: a stack, not a folder
    BString name;
    DbID id; ///< the container that has the entry; its row is 0 if there is none
};

/// A folder or a stack, with its entries. Not thread-safe.
class ContainerItem
{
public:
    QMap<HID, ContainerChildItem> &childItemMap() { return m_children; }
    const QMap<HID, ContainerChildItem> &childItemMap() const { return m_children; }
    /// The keys of the entries, in the order in which they were created.
    const QList<HID> &children();
    void addChild(const ContainerChildItem &child);
    void removeChild(const ContainerChildItem &child);
    void clearChildren();

    bool updateViewed();

    DbID id;
    HID hid;      ///< the entry that shows this container in its parent; its number is 0 for the root
    DbID pathID;  ///< the folder on the disk, if there is one
    bool open = false;
    DbID topItemID; ///< the version that is on top of a stack
    DbID parentID;
    BString description; ///< may come from another person, so never run it as a query
    DbID reference;

private:
    QMap<HID, ContainerChildItem> m_children;
    QList<HID> m_keys;
    bool m_keysOutdated = false;

public:
    // --- Neither program uses what follows

    bool updateOpen();
};
