#include "Commands/selection/HotLoader.h"

static constexpr int s_hotPriority = 200000; // before all that only adds to what is shown

HotLoader::HotLoader() { setBasePriority(s_hotPriority); }

void HotLoader::load(const DbID &version)
{
    if (version == wanted())
        return;
    removeAsset(std::exchange(m_wanted, nullptr));
    if (!version.isValid()) {
        emit loaded(nullptr);
        return;
    }
    m_wanted = new LoadedPhoto(version);
    addAsset(m_wanted, 0);
    startAsset(m_wanted);
}

void HotLoader::assetComplete(const BaseAssetPtr &photo, int)
{
    if (photo == BaseAssetPtr(m_wanted))
        emit loaded(m_wanted->valid() ? m_wanted : nullptr);
}
