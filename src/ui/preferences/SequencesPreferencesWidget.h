#pragma once

#include "ui/preferences/PreferencePane.h"

class QTableWidget;

/// The counters that names of files have used, and how each goes on.
class SequencesPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit SequencesPreferencesWidget(QWidget *parent);

    void loadSettings() override;
    /// Only what the user has changed: batches may have counted on meanwhile.
    void saveSettings() override;

private:
    void removeSequence();

    QTableWidget *m_table;
    QMap<QString, int> m_changes;
};
