#pragma once

#include "ui/preferences/PreferencePane.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"

class QTreeView;

/// The shortcuts of all actions. The pane edits a copy of them, which is applied when it is saved.
class ShortcutWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit ShortcutWidget(QWidget *parent);

    void saveSettings() override;
    /// Restores the shortcuts from before the dialog was opened, even if others have been applied since.
    void cancelChanges() override;

private:
    void save();
    void load();

    ShortcutSettingsModel m_before;
    ShortcutSettingsModel m_edited;
    QTreeView *m_view;
    bool m_wasApplied = false;
};
