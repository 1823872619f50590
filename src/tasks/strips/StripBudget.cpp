/*
 * Pins places in the tile allocator for the object's lifetime; with 0 places or no such allocator,
 * construction and destruction do nothing.
 */
#include "tasks/strips/StripBudget.h"

#include "tasks/allocators/MemoryManager.h"
#include "tasks/allocators/StackTileAllocator.h"

StripBudget::StripBudget(int places)
    : m_tiles(places ? dynamic_cast<StackTileAllocator *>(MemoryManager::instance()->getAllocatorByName(QStringLiteral("StackTile"))) : nullptr)
    , m_places(places)
{
    if (m_tiles)
        m_tiles->pin(m_places);
}

StripBudget::~StripBudget()
{
    if (m_tiles)
        m_tiles->unpin(m_places);
}
