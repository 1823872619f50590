#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QList>
#include <QMap>

/// One entry of a container: it shows a version or another container there.
struct ContainerChildItem
{
    enum Type { Version = 2, Container = 4 };

    DbID childID; ///< what it shows
    HID hid;      ///< the entry's own key, set once it is stored
    int type = 0;
    DbID master; ///< of a version, or of the versions in a stack
    unsigned userOrder = 0;
    bool isStack = false; ///< of a container: a stack instead of a folder
    BString name;
    DbID id; ///< the container that holds the entry; its row is 0 while none does
};

/// A folder or a stack, with its entries. Not safe for several threads.
class ContainerItem
{
public:
    QMap<HID, ContainerChildItem> &childItemMap() { return m_children; }
    const QMap<HID, ContainerChildItem> &childItemMap() const { return m_children; }
    /// The keys of the entries, in the order in which they were made.
    const QList<HID> &children();
    void addChild(const ContainerChildItem &child);
    void removeChild(const ContainerChildItem &child);
    void clearChildren();

    bool updateViewed();

    DbID id;
    HID hid;      ///< the entry that shows this container in another; its number is 0 for the root
    DbID pathID;  ///< the folder on the disk, if there is one
    bool open = false;
    DbID topItemID; ///< what a stack shows on top
    DbID parentID;
    BString description; ///< never run as a query: somebody else may have written it
    DbID reference;

private:
    QMap<HID, ContainerChildItem> m_children;
    QList<HID> m_keys;
    bool m_keysOutdated = false;

public:
    // --- Neither program uses what follows

    bool updateOpen();
};
