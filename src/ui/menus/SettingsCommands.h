#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QObject>

class CSettingsTreeDialog;

/// Does the work of the actions that take settings as a whole: from one photo to others, or as what all new photos begin with. And
/// of the one that makes their stored pictures anew.
class SettingsCommands : public QObject
{
    Q_OBJECT

public:
    explicit SettingsCommands(QObject *parent);

    /// Of the selected photos.
    void rebuildPreviews();
    /// Asks which settings of the photo being edited go to the clipboard.
    void copySelectiveSettings();
    /// From then on photos of the same kind begin with what the user chooses of the one being edited; or only raw files of its camera.
    void saveDefaultSettings(bool perCamera);

private:
    /// None without a photo that is being edited.
    CSettingsTreeDialog *newDialog() const;

    CatalogChores m_chores;
};
