#pragma once

#include "settings/model/Settings.h"

#include <map>
#include <mutex>

class CameraReader;
class ExifList;
struct ImportSettings;

/// The settings with which the photos of one import begin: the user's defaults for the camera, what the file and its sidecars
/// say, and the presets and keywords of the import. Any thread may ask.
class NewVersions
{
public:
    explicit NewVersions(const ImportSettings &import);

    Settings firstVersion(const QString &photo, const CameraReader &reader, const ExifList &exif);
    /// "2010-05-04 12:30:00.000": when the photo was taken, or else now, by the local clock as cameras have it.
    static QString sortDate(const Settings &settings);
    /// Adds the keywords that the list lacks.
    static void appendKeywords(OptionList &options, const QString &keywords);

private:
    Settings defaultsFor(const CameraReader &reader);

    const QString m_keywords;
    const QList<Settings> m_presets;
    std::mutex m_lock;
    std::map<QString, Settings> m_defaults; ///< by camera
};
