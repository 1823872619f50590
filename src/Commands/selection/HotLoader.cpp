#include "Commands/selection/HotLoader.h"

#include "tasks/scheduler/Priorities.h"

HotLoader::HotLoader() { setBasePriority(Priority::HotPhoto); }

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
