#pragma once

#include "Asset/import/ImportSettings.h"

/// Works out which folder of the catalog shows a photo, and under which name its file goes there. Needs neither catalog nor
/// disk.
class ImportPlaces
{
public:
    struct Target
    {
        QString folder; ///< the stored path of the container that the user has chosen
        bool isRoot = false;
        bool isCache = false; ///< of browsed folders, whose photos always stay where they are
    };
    struct Place
    {
        QString folder; ///< a stored path
        QString name;
        bool isReference = false; ///< the photo stays outside the catalog
    };

    /// `source` is the folder to be imported, as it is called on this machine.
    ImportPlaces(const ImportSettings &settings, const QString &source, const Target &target);
    /// The user may rename that folder meanwhile.
    void setTargetFolder(const QString &folder) { m_target.folder = folder; }

    /// `names`: what the import's templates have given for this photo, or empty texts.
    Place placeOf(const QString &photo, const QString &folderName = {}, const QString &fileName = {}) const;

private:
    const ImportSettings m_settings;
    const QString m_source;
    Target m_target;
};
