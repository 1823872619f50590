#pragma once

#include "settings/files/CopySetData.h"
#include "settings/model/ChosenSettings.h"

#include <QObject>
#include <QStringList>

/// A setting that the user can choose. The points of all curves are one setting.
struct CSettingsInfo
{
    int id = 0;
    int owner = 0;
    QString displayName;
    QString description;
    QString value; ///< as the user sees it
    bool enabled = false;
    bool initiallyEnabled = false;
    bool isOfThePhoto = false; ///< only copied to other photos if the user chooses it explicitly
};

/// The settings of a group, and the title of the group.
struct CSettingsItem
{
    QString title;
    QList<CSettingsInfo> settings;

    /// Tells whether all, some or none of the group's settings are chosen.
    Qt::CheckState isEnabled() const;
    /// PartiallyChecked restores the initial choice. If that was empty, it chooses all settings except those with
    /// `isOfThePhoto`, or all if the group has no others.
    void setEnabled(Qt::CheckState state);
};

/// The user's choice among the settings of a photo or preset: single settings of the main layer, and whole local
/// layers. Creates new settings from the chosen ones.
class CSettingsTreeController : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    /// Initially chooses the settings that differ from the reference, except for metadata and rotation. Without a
    /// reference, chooses all that `settings` has.
    void setSettings(const Settings &settings, const Settings *reference, bool forDefaults = false);
    const QList<CSettingsItem> &groups() const { return m_groups; }
    /// `setting`: -1 for the whole group.
    void setItemEnabled(int group, int setting, Qt::CheckState state);

    /// The names of the local layers, from the lowest. For a copy set, the names of its choices.
    QStringList layerNames() const;
    bool isLayerEnabled(int layer) const { return m_layers.value(layer); }
    void setLayerEnabled(int layer, bool isEnabled);
    /// Replaces the local layers by the choices of a copy set.
    void copySetSelectedLayer(CopySetData::CopyLayers layers);
    CopySetData::CopyLayers copySetSelectedLayer() const;
    bool copySetLayerChoice() const { return m_isCopySet; }

    Settings copyEnabledSettings() const;
    /// Adds the chosen layers to `settings`, with consecutive positions.
    void copyEnabledLayers(Settings *settings) const;

public slots:
    /// Chooses all settings but those with `isOfThePhoto`.
    void enableAll();
    void enableNone();
    void resetEnabled();

signals:
    /// Emitted when there are other settings to choose from.
    void rebuilt();
    /// Emitted when other settings are chosen.
    void choiceChanged();

private:
    void setAll(bool isChosen);

    Settings m_settings = Settings::withMainLayer();
    QList<CSettingsItem> m_groups;
    QList<bool> m_layers;
    bool m_isCopySet = false;
};
