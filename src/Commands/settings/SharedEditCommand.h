#pragma once

#include "Commands/settings/SettingsGroupCommand.h"

/// Gives an edit to many photos, each of which stores it in its own way: see PhotoEdits. None is loaded for that.
class SharedEditCommand : public SettingsGroupCommand
{
public:
    /// `colorsBefore` goes with an edit that another photo has got already: see StoredEdits.
    SharedEditCommand(const QString &text, const QList<DbID> &photos, const Settings &edit, const std::optional<QString> &colorsBefore = {})
        : SharedEditCommand(text, photos, std::make_shared<const Settings>(edit))
    {
        m_colorsBefore = colorsBefore;
    }
    /// The edit may yet be read, before the step's turn comes.
    SharedEditCommand(const QString &text, const QList<DbID> &photos, std::shared_ptr<const Settings> edit) : SettingsGroupCommand(text, photos), m_edit(std::move(edit)) {}

protected:
    bool plan(std::vector<Group> &groups) override;

private:
    bool keepProfiles(OptionList &pasted, std::vector<SettingsChange::Own> &own) const;

    const std::shared_ptr<const Settings> m_edit;
    std::optional<QString> m_colorsBefore;
};
