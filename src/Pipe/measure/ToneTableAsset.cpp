#include "Pipe/measure/ToneTableAsset.h"

#include "core/values/BError.h"
#include "tasks/allocators/AssetIndex.h"
#include "tasks/allocators/CachingAllocator.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/assets/EndRun.h"

namespace {

class ToneTableAllocator : public CachingAllocator
{
public:
    ToneTableAllocator() : CachingAllocator(&s_slot, 64, 32, 16, false, QStringLiteral("ToneTable")) {}

    bool easyDelete() override { return false; }
    bool preDelete(Asset *asset) override { return index.leave(static_cast<ToneTableAsset *>(asset)->key, asset); }

    AssetIndex<ToneTableAsset::Key> index;

    static inline Allocator *s_slot = nullptr;
};

const AllocatorRegistration toneTables{[]() -> Allocator * { return new ToneTableAllocator; }};

}

ToneTableAsset::ToneTableAsset(const Key &key, const Maker &make)
    : Asset(BaseAssetPtr(), ToneTableAllocator::s_slot), key(key), m_make(make)
{
}

AssetPtr<ToneTableAsset> ToneTableAsset::get(const Key &key, const Maker &make)
{
    MemoryManager::instance();
    auto &index = static_cast<ToneTableAllocator *>(ToneTableAllocator::s_slot)->index;
    if (const BaseAssetPtr known = index.find(key))
        return known;
    const FoundAssetKeeper keeper;
    const AssetPtr<ToneTableAsset> made(new ToneTableAsset(key, make));
    return AssetPtr<ToneTableAsset>(static_cast<ToneTableAsset *>(index.enter(key, made.get())));
}

std::shared_ptr<const quint16[]> ToneTableAsset::among(const QList<BaseAssetPtr> &assets, const Key &key)
{
    for (const BaseAssetPtr &asset : assets) {
        const auto *const table = dynamic_cast<const ToneTableAsset *>(asset.get());
        if (table && table->key == key && table->m_samples)
            return {table->m_samples, table->m_samples->data()};
    }
    throw BError(QStringLiteral("The tone table is missing"), BError::NoColorTables);
}

TMReturnStatus ToneTableAsset::run()
{
    auto samples = m_samples ? m_samples : std::make_shared<const Samples>(m_make());
    std::unique_lock list(*waitList());
    m_samples = std::move(samples);
    touch();
    return endRun(list);
}
