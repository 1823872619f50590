#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QObject>

/// Does the work of the actions that take settings as a whole: from one photo to others, or as what all new photos begin with. And
/// of the one that makes their stored pictures anew.
class SettingsCommands : public QObject
{
    Q_OBJECT

public:
    explicit SettingsCommands(QObject *parent);

    /// Of the selected photos.
    void rebuildPreviews();
    /// From then on photos of the same kind begin with the adjustments of the one being edited; or only raw files of its camera.
    void saveDefaultSettings(bool perCamera);

private:
    CatalogChores m_chores;
};
