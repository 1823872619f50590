#include "catalog/tables/ContainerItem.h"

#include "catalog/tables/CatalogTables.h"

const QList<HID> &ContainerItem::children()
{
    if (m_keysOutdated) {
        m_keys = m_children.keys();
        m_keysOutdated = false;
    }
    return m_keys;
}

void ContainerItem::addChild(const ContainerChildItem &child)
{
    // The position is a hint for the map, as rows usually come in the order of their keys.
    m_children.insert(m_children.cend(), child.hid, child);
    m_keysOutdated = true;
}

void ContainerItem::removeChild(const ContainerChildItem &child)
{
    m_children.remove(child.hid);
    m_keysOutdated = true;
}

void ContainerItem::clearChildren()
{
    m_children.clear();
    m_keys.clear();
    m_keysOutdated = false;
}

bool ContainerItem::updateOpen()
{
    return CatalogTables::instance().containerInfoTable.updateOpen(*this);
}

bool ContainerItem::updateViewed()
{
    return CatalogTables::instance().containerInfoTable.updateViewed(*this);
}
