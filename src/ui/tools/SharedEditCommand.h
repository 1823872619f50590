#pragma once

#include "Commands/settings/SettingsGroupCommand.h"

class ToolPhoto;

/// Gives an edit to many photos, of which each may need values of its own. Those that get the same are written together.
class SharedEditCommand : public SettingsGroupCommand
{
public:
    /// The edit's options for a photo. Called on a worker.
    using Edit = std::function<OptionList(ToolPhoto &)>;

    SharedEditCommand(const QString &text, const QList<DbID> &photos, Edit edit) : SettingsGroupCommand(text, photos), m_edit(std::move(edit)) {}

protected:
    bool plan(std::vector<Group> &groups) override;

private:
    const Edit m_edit;
};
