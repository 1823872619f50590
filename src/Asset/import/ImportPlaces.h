#pragma once

#include "Asset/import/ImportSettings.h"

/// Determines which catalog folder shows a photo, and the name of its copy. Accesses neither the catalog nor the disk.
class ImportPlaces
{
public:
    struct Target
    {
        QString folder; ///< the stored path of the container that the user has chosen
        bool isRoot = false;
        bool isCache = false; ///< the catalog of browsed folders, whose photos are never moved
    };
    struct Place
    {
        QString folder; ///< a stored path
        QString name;
        bool isReference = false; ///< the photo stays outside the catalog
    };

    /// `source`: the imported folder, as a path on this computer.
    ImportPlaces(const ImportSettings &settings, const QString &source, const Target &target);
    /// Call it if the user has renamed the target folder.
    void setTargetFolder(const QString &folder) { m_target.folder = folder; }

    /// `folderName`, `fileName`: the results of the import's templates for this photo, or empty texts.
    Place placeOf(const QString &photo, const QString &folderName = {}, const QString &fileName = {}) const;

private:
    const ImportSettings m_settings;
    const QString m_source;
    Target m_target;
};
