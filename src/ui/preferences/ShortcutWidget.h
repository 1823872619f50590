#pragma once

#include "ui/preferences/PreferencePane.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"

class QTreeView;

/// The keys of all actions. They are edited in a copy, and given to the actions when the pane is saved.
class ShortcutWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit ShortcutWidget(QWidget *parent);

    void saveSettings() override;
    /// Puts back the keys that were in force when the dialog was opened, even if others have been applied since.
    void cancelChanges() override;

private:
    void save();
    void load();

    ShortcutSettingsModel m_before;
    ShortcutSettingsModel m_edited;
    QTreeView *m_view;
    bool m_wasApplied = false;
};
