#pragma once

#include "ui/preferences/PreferencePane.h"

/// Preferences for developers of the program; see isForDevelopers().
class DevelPrefs : public PreferencePane
{
    Q_OBJECT

public:
    explicit DevelPrefs(QWidget *parent);

private:
    void addFolder(QFormLayout *form, const QString &label, const QString &tip, const QString &buttonTip, const QString &question, const QString &key);
};
