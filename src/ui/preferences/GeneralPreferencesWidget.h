#pragma once

#include "ui/preferences/PreferencePane.h"

class QComboBox;
class QDoubleSpinBox;
class QLineEdit;
class QPushButton;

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
    void removeAtOnce(QPushButton *button, const QString &group);
    void changeLanguage();

    QComboBox *m_language;
    QLineEdit *m_userFolder;
    QLineEdit *m_catalogFolder;
    QDoubleSpinBox *m_hoverTime;
    bool m_wantsRestart = false;
};
