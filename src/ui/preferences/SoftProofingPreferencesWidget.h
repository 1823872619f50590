#pragma once

#include "ui/preferences/PreferencePane.h"

class QListWidget;

/// The output profiles that can be chosen for soft proofing.
class SoftProofingPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit SoftProofingPreferencesWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    void addSoftProofProfile();

    QListWidget *m_list;
    bool m_isChanged = false;
};
