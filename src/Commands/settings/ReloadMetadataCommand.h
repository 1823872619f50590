#pragma once

#include "Commands/settings/SettingsGroupCommand.h"

/// Replaces the metadata of photos by what their files and standard sidecars contain, where other programs may have
/// changed it. Fields that these don't contain stay as they are.
class ReloadMetadataCommand : public SettingsGroupCommand
{
    Q_DECLARE_TR_FUNCTIONS(ReloadMetadataCommand)

public:
    explicit ReloadMetadataCommand(const QList<DbID> &versions) : SettingsGroupCommand(tr("Reload Metadata"), versions) {}

private:
    bool plan(std::vector<Group> &groups) override;
};
