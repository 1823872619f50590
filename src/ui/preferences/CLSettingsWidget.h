#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/preferences/PreferencePane.h"

class QButtonGroup;
class QCheckBox;
class QComboBox;

/// Lets the user choose whether pictures are computed on a graphics card, and on which one. Asks the drivers for their
/// devices when the pane is first shown. If it is never shown, the stored choice is kept.
class CLSettingsWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit CLSettingsWidget(QWidget *parent);

    void saveSettings() override;

    void showDevices(const QMap<QString, QStringList> &namesByPlatform);

protected:
    void showEvent(QShowEvent *event) override;

private:
    void setPlatform(const QString &vendor);

    QCheckBox *const m_enableCheck;
    QComboBox *const m_platformCombo;
    QWidget *m_platformRow;
    QWidget *m_deviceGroupBox;
    QButtonGroup *const m_devices;
    QWidget *m_utilizationRow;

    CatalogChores m_chores;
    bool m_wasShown = false;
    bool m_knowsDevices = false;
    QMap<QString, QStringList> m_namesByPlatform;
};
