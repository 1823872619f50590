#include "Commands/settings/CHistoryCommand.h"

#include "Asset/version/VersionAllocator.h"
#include "settings/store/SettingsAsset.h"

bool CHistoryCommand::redo()
{
    const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(m_version);
    if (!settings)
        return false;
    m_start = settings->historyIndex();
    return go(m_target);
}

bool CHistoryCommand::go(int step) const
{
    const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(m_version);
    if (!settings || step < -1 || step >= settings->history().size())
        return false;
    while (settings->historyIndex() > step && settings->undo()) { }
    while (settings->historyIndex() < step && settings->redo()) { }
    return settings->historyIndex() == step;
}
