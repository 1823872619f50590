#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/preferences/PreferencePane.h"

class QPushButton;
class QTreeWidget;

/// The default settings of new photos, a file for each kind. Files are removed or reset when the pane is saved.
class DefaultSettingsPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit DefaultSettingsPreferencesWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    void viewDefaultSettings();
    void removeDefaultSettings();
    void enableButtons();

    QTreeWidget *m_list;
    QPushButton *m_view;
    QPushButton *m_remove;
    QStringList m_removed;
    QStringList m_reset; ///< file names
    CatalogChores m_chores;
};
