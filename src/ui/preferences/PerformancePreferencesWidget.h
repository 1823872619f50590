#pragma once

#include "ui/preferences/PreferencePane.h"

class QSpinBox;

class PerformancePreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit PerformancePreferencesWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    struct Size
    {
        QSpinBox *box;
        int Preferences::*preference;
        int usual;
        bool followsMachine; ///< the usual value depends on the machine, and is stored as 0
    };
    void addSize(const QString &title, const QString &text, int Preferences::*preference, int usual, int most, bool followsMachine, const QString &info);

    QList<Size> m_sizes;
};
