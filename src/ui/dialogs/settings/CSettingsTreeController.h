#pragma once

#include "settings/files/CopySetData.h"
#include "settings/model/ChosenSettings.h"

#include <QObject>
#include <QStringList>

/// A setting that the user may choose. The points of all curves are one.
struct CSettingsInfo
{
    int id = 0;
    int owner = 0;
    QString displayName;
    QString description;
    QString value; ///< as people read it
    bool enabled = false;
    bool initiallyEnabled = false;
    bool isOfThePhoto = false; ///< others get it only if the user insists
};

/// The settings of one group, under its title.
struct CSettingsItem
{
    QString title;
    QList<CSettingsInfo> settings;

    /// Whether all, some or none of the group's settings are chosen.
    Qt::CheckState isEnabled() const;
    /// Partially: as it was in the beginning; or if nothing was chosen then, all but what is of the photo, unless there is nothing else.
    void setEnabled(Qt::CheckState state);
};

/// Which settings of a photo, or of a preset, the user chooses: some of its main layer, and local layers as a whole. Makes new settings
/// of them.
class CSettingsTreeController : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    /// Begins with those that differ from the reference, but for metadata and rotation. Without a reference, with all that there are.
    void setSettings(const Settings &settings, const Settings *reference, bool forDefaults = false);
    const QList<CSettingsItem> &groups() const { return m_groups; }
    /// The whole group, if `setting` is -1.
    void setItemEnabled(int group, int setting, Qt::CheckState state);

    /// Names of the local layers, from the lowest; or of the choices that a copy set has.
    QStringList layerNames() const;
    bool isLayerEnabled(int layer) const { return m_layers.value(layer); }
    void setLayerEnabled(int layer, bool isEnabled);
    /// From then on the layers are those of a copy set.
    void copySetSelectedLayer(CopySetData::CopyLayers layers);
    CopySetData::CopyLayers copySetSelectedLayer() const;
    bool copySetLayerChoice() const { return m_isCopySet; }

    Settings copyEnabledSettings() const;
    /// One above the other, without gaps.
    void copyEnabledLayers(Settings *settings) const;

public slots:
    /// Chooses all settings but those with `isOfThePhoto`.
    void enableAll();
    void enableNone();
    void resetEnabled();

signals:
    /// The list holds other settings now.
    void rebuilt();
    /// Other settings of the same list are chosen now.
    void choiceChanged();

private:
    void setAll(bool isChosen);

    Settings m_settings = Settings::withMainLayer();
    QList<CSettingsItem> m_groups;
    QList<bool> m_layers;
    bool m_isCopySet = false;
};
