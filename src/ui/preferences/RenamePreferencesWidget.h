#pragma once

#include "ui/preferences/PreferencePane.h"

class QTableWidget;

/// The user's own templates for file names.
class RenamePreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit RenamePreferencesWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    void addRow(const QString &name, const QString &format);
    void checkName(int row);

    QTableWidget *m_table;
    bool m_isChanged = false;
};
