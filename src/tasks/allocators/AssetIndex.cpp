/*
 * Stacks the keepers of a thread, of which the innermost collects the references; they must be
 * destroyed in reverse order.
 */
#include "tasks/allocators/AssetIndex.h"

static thread_local FoundAssetKeeper *t_foundAssetKeeper = nullptr;

FoundAssetKeeper::FoundAssetKeeper() : m_outer(std::exchange(t_foundAssetKeeper, this)) {}

FoundAssetKeeper::~FoundAssetKeeper() { t_foundAssetKeeper = m_outer; }

void FoundAssetKeeper::keep(Asset *asset)
{
    if (t_foundAssetKeeper)
        t_foundAssetKeeper->m_kept.emplace_back(asset);
}
