#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QObject>

class CSettingsTreeDialog;

/// The commands that copy and paste a photo's settings, or store them as defaults for new photos, and the command that
/// rebuilds stored previews.
class SettingsCommands : public QObject
{
    Q_OBJECT

public:
    explicit SettingsCommands(QObject *parent);

    /// Rebuilds the stored previews of the selected photos.
    void rebuildPreviews();
    /// Asks which settings of the photo being edited are copied to the clipboard.
    void copySelectiveSettings();
    /// Asks which settings of the photo being edited become the defaults for photos of its kind. If `perCamera` is
    /// true, only for raw files of its camera.
    void saveDefaultSettings(bool perCamera);

private:
    /// Null if no photo is being edited.
    CSettingsTreeDialog *newDialog() const;

    CatalogChores m_chores;
};
