#pragma once

#include "settings/model/Settings.h"

#include <map>
#include <mutex>

class CameraReader;
class ExifList;
struct ImportSettings;

/// Creates the first settings of an import's photos from the user's defaults for the camera, the metadata of the file
/// and its sidecars, and the presets and keywords of the import. Thread-safe.
class NewVersions
{
public:
    explicit NewVersions(const ImportSettings &import);

    /// `times`: receives the EditTimes if the import has keywords or presets.
    Settings firstVersion(const QString &photo, const CameraReader &reader, const ExifList &exif, QString *times = nullptr);
    /// Returns when the photo was taken, or else the current local time. Format: "2010-05-04 12:30:00.000".
    static QString sortDate(const Settings &settings);
    /// Adds the keywords that aren't in the options yet.
    static void appendKeywords(OptionList &options, const QString &keywords);

private:
    Settings defaultsFor(const CameraReader &reader);

    const QString m_keywords;
    const QList<Settings> m_presets;
    std::mutex m_lock;
    std::map<QString, Settings> m_defaults; ///< by camera
};
