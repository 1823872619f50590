#pragma once

#include "lens/LensRecords.h"

#include <array>
#include <map>
#include <optional>

class ExifList;
class OptionList;

/// The cameras and lenses that lens correction supports, from the profile files that come with the program. Loaded once
/// at startup. As it doesn't change afterwards, reading it is thread-safe, and returned records stay valid.
class LensDB
{
public:
    enum Maker { Canon, Nikon, Pentax, Minolta, Olympus, Panasonic, SonyEMount, MakerCount };

    LensDB() = default;
    LensDB(const LensDB &) = delete;
    LensDB &operator=(const LensDB &) = delete;

    /// Reads the folder's "profile.txt" and the files that are listed there. Returns false if there is none.
    bool LoadLensProfiles(const QString &folder);

    // Sorted, for menus
    QStringList getMakers() const;
    QStringList getModels(const QString &make) const;
    /// Lenses for any camera are at the end.
    QStringList getLensesForCamera(const QString &menuMake, const QString &menuModel) const;

    // By the names in menus. Null or no value if unknown
    const CameraNode_tag *getCamera(const QString &menuMake, const QString &menuModel) const;
    static const LensNode_tag *getLens(const CameraNode_tag *camera, const QString &menuLens);
    std::optional<Coefficients_tag> getCoefficients(const QString &menuMake, const QString &menuModel, const QString &menuLens,
                                                    float focal, bool *calibrated = nullptr) const;

    // By the metadata of photos
    /// Finds the names in menus. Sets only the make for an unknown camera. Returns false if that is unknown, too.
    static bool getMenuMakeModel(const QString &make, const QString &model, QString &menuMake, QString &menuModel);
    /// Returns the names of all lenses that have this maker's number.
    QStringList LensLookUp(const QString &lensId, const CameraNode_tag &camera) const;

    /// A photo's data about its lens. Apertures are in APEX. 0 means unknown.
    struct Shot
    {
        float focal = 0, shortestFocal = 0, longestFocal = 0;
        float aperture = 0, maxAperture = 0;
        QString lensId;
        QString name{}; ///< from another program, so it may differ from the name in menus
    };
    /// Returns the menu name of the lens that a photo was most likely taken with. Empty if that can't be determined.
    /// For a camera without profiles, returns the lens id.
    QString guessBestLens(const QString &menuMake, const QString &menuModel, const Shot &shot) const;

    /// Sets camera, lens, focal length and coefficients. Keeps existing values, unless `overwrite` is true.
    void getSettingsFromEXIF(const ExifList &exif, OptionList &options, bool overwrite) const;

private:
    void readProfiles(const QString &path);
    void LoadLensIDMap(const QString &folder);
    bool insertCamera(const CameraNode_tag &camera);
    bool insertLens(LensNode_tag lens);
    void findLensesOfCameras();
    LensSet lensesFor(const CameraNode_tag &camera) const;
    const CameraNode_tag *cameraOfPhoto(const QString &make, const QString &model) const;

    std::map<std::pair<QString, QString>, CameraNode_tag> m_cameras; // by make and model
    std::multimap<QString, LensNode_tag> m_lenses;                   // by group, in lower case
    std::map<std::pair<QStringList, float>, LensSet> m_lensSets;     // by a camera's groups and crop factor
    std::array<std::map<QString, QString>, MakerCount> m_lensIds;
};

/// Created at startup, before other threads. Null if the profiles are missing.
extern const LensDB *lensDB;
