#include "Asset/master/ChildAssets.h"

#include "tasks/assets/Allocator.h"
#include "tasks/assets/Asset.h"

BMutex *ChildAssets::dataLock() const { return m_parent->dataLock(); }

BaseAssetPtr ChildAssets::find(const Name &name) const
{
    const auto found = m_children.find(name);
    return found == m_children.end() ? BaseAssetPtr() : BaseAssetPtr(found->second.get());
}

void ChildAssets::put(const Name &name, const BaseAssetPtr &child)
{
    m_children.try_emplace(name, m_parent).first->second = child.get();
}

void ChildAssets::drop(const Name &name)
{
    std::lock_guard lock(*dataLock());
    m_children.erase(name);
}

void ChildAssets::release()
{
    std::lock_guard lock(*dataLock());
    std::erase_if(m_children, [](const auto &entry) { return entry.second->refs() == 1; });
}

void ChildAssets::release(const Asset *child)
{
    std::lock_guard lock(*dataLock());
    if (child->effectiveRefs() != 1 || (m_parent->effectiveRefs() > 0 && child->allocator()->lightweightAssets()))
        return;
    std::erase_if(m_children, [child](const auto &entry) { return entry.second == child; });
}
