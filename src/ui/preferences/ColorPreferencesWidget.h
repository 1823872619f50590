#pragma once

#include "ui/preferences/PreferencePane.h"

class CIconButton;
class QCheckBox;
class QGridLayout;
class QLabel;
class QPushButton;

class ColorPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit ColorPreferencesWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    /// A profile and the buttons that change it.
    struct Choice
    {
        QString profile; ///< a file name for profiles that come with the program, else a path
        QLabel *label;
        CIconButton *select;
        QPushButton *reset;
    };
    void addChoice(Choice &choice, QGridLayout *grid, int row, const QString &tip);
    void show(Choice &choice, const QString &profile);
    void selectProfile();
    void selectInputProfile(Choice &choice, const QString &title);
    void updateUi();

    QCheckBox *m_systemDefault;
    Choice m_monitor, m_jpeg, m_tiff;
};
