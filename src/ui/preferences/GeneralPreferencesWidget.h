#pragma once

#include "ui/preferences/PreferencePane.h"

class QComboBox;
class QDoubleSpinBox;
class QLineEdit;

class GeneralPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit GeneralPreferencesWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;
    bool wantsRestart() const override { return m_wantsRestart; }

private:
    QLineEdit *addFolder(QFormLayout *form, const QString &label, const QString &caption);
    /// At once, whatever becomes of the dialog.
    void enableWarningDialogs();
    void resetDefaultFiles();
    void changeLanguage();

    QComboBox *m_language;
    QLineEdit *m_userFolder;
    QLineEdit *m_catalogFolder;
    QDoubleSpinBox *m_hoverTime;
    bool m_wantsRestart = false;
};
