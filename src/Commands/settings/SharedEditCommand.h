#pragma once

#include "Commands/settings/SettingsGroupCommand.h"

/// Applies an edit to many photos, each of which may store it in another way: see PhotoEdits. Loads only few of them.
class SharedEditCommand : public SettingsGroupCommand
{
public:
    /// `colorsBefore`: for an edit that another photo has already got, see StoredEdits.
    SharedEditCommand(const QString &text, const QList<DbID> &photos, const Settings &edit, const std::optional<QString> &colorsBefore = {})
        : SharedEditCommand(text, photos, std::make_shared<const Settings>(edit))
    {
        m_colorsBefore = colorsBefore;
    }
    /// `edit` may still be empty, and be filled before it is the step's turn.
    SharedEditCommand(const QString &text, const QList<DbID> &photos, std::shared_ptr<const Settings> edit) : SettingsGroupCommand(text, photos), m_edit(std::move(edit)) {}

protected:
    bool plan(std::vector<Group> &groups) override;

private:
    bool keepProfiles(OptionList &pasted, std::vector<SettingsChange::Own> &own) const;

    const std::shared_ptr<const Settings> m_edit;
    std::optional<QString> m_colorsBefore;
};
