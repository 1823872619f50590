#pragma once

#include "Commands/settings/SettingsGroupCommand.h"

/// Gives photos the metadata that their files and standard sidecars hold: what other programs have written there. What these say
/// nothing about stays.
class ReloadMetadataCommand : public SettingsGroupCommand
{
    Q_DECLARE_TR_FUNCTIONS(ReloadMetadataCommand)

public:
    explicit ReloadMetadataCommand(const QList<DbID> &versions) : SettingsGroupCommand(tr("Reload Metadata"), versions) {}

private:
    bool plan(std::vector<Group> &groups) override;
};
