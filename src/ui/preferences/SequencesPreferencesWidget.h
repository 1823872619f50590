#pragma once

#include "ui/preferences/PreferencePane.h"

class QTableWidget;

/// The counters for file names, with their next values.
class SequencesPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit SequencesPreferencesWidget(QWidget *parent);

    void loadSettings() override;
    /// Stores only the changed counters, because batches may have used the others meanwhile.
    void saveSettings() override;

private:
    void removeSequence();

    QTableWidget *m_table;
    QMap<QString, int> m_changes;
};
