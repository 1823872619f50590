#include "Regions/CRegionAlphaImgAsset.h"

#include "Regions/DrawnMask.h"
#include "tasks/allocators/AssetIndex.h"
#include "tasks/allocators/CachingAllocator.h"
#include "tasks/allocators/MemoryManager.h"

namespace {

class RegionMaskAllocator : public CachingAllocator
{
public:
    RegionMaskAllocator() : CachingAllocator(&s_slot, 64, 32, 16, false, QStringLiteral("RegionMask")) {}

    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override { return index.leave(static_cast<CRegionAlphaImgAsset *>(asset)->key, asset); }

    AssetIndex<CRegionAlphaImgAsset::Key> index;

    static inline Allocator *s_slot = nullptr;
};

const AllocatorRegistration regionMasks{[]() -> Allocator * { return new RegionMaskAllocator; }};

constexpr int outOfMemory = 57005;

}

CRegionAlphaImgAsset::CRegionAlphaImgAsset(const Key &key, std::shared_ptr<const CShapeRegion> shape)
    : Asset(BaseAssetPtr(), RegionMaskAllocator::s_slot), key(key), m_shape(std::move(shape))
{
}

AssetPtr<CRegionAlphaImgAsset> CRegionAlphaImgAsset::get(const CShapeRegion &shape, int mip, QSize picture, bool hardEdges)
{
    MemoryManager::instance();
    auto &index = static_cast<RegionMaskAllocator *>(RegionMaskAllocator::s_slot)->index;
    const Key key(shape.getCacheID(), shape.drawing().levelFor(mip), picture.width(), picture.height(), hardEdges);
    if (const BaseAssetPtr known = index.find(key))
        return known;
    const FoundAssetKeeper keeper;
    std::shared_ptr<const CShapeRegion> own(static_cast<CShapeRegion *>(shape.duplicate().release()));
    const AssetPtr<CRegionAlphaImgAsset> made(new CRegionAlphaImgAsset(key, std::move(own)));
    return AssetPtr<CRegionAlphaImgAsset>(static_cast<CRegionAlphaImgAsset *>(index.enter(key, made.get())));
}

AssetPtr<CRegionAlphaImgAsset> CRegionAlphaImgAsset::sourceImage() const
{
    return get(*m_shape, std::get<1>(key), {std::get<2>(key), std::get<3>(key)}, true);
}

std::shared_ptr<const RegionMask> CRegionAlphaImgAsset::mask() const
{
    const std::lock_guard lock(m_lock);
    return m_mask;
}

void CRegionAlphaImgAsset::purge()
{
    const std::lock_guard lock(m_lock);
    m_mask.reset();
}

TMReturnStatus CRegionAlphaImgAsset::run()
{
    int error = 0;
    std::shared_ptr<const RegionMask> mask = this->mask();
    if (!mask) {
        DrawnMask drawing = m_shape->drawing();
        if (std::get<4>(key))
            drawing.feather = 0;
        try {
            mask = drawing.draw(std::get<1>(key), {std::get<2>(key), std::get<3>(key)});
        } catch (const std::bad_alloc &) {
            error = outOfMemory;
        }
    }
    std::unique_lock list(*waitList());
    {
        const std::lock_guard lock(m_lock);
        m_mask = std::move(mask);
    }
    touch();
    waitList()->setError(error);
    list.release();
    return {TMReturnStatus::Done, waitList()};
}
