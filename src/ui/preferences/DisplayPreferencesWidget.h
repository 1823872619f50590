#pragma once

#include "ui/preferences/PreferencePane.h"

class CColorWell;
class QComboBox;

class DisplayPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit DisplayPreferencesWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    CColorWell *m_background;
    QComboBox *m_metadataSet;
    QComboBox *m_dateFormat;
};
