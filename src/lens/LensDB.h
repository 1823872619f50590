#pragma once

#include "lens/LensRecords.h"

#include <array>
#include <map>
#include <optional>

class ExifList;
class OptionList;

/// The cameras and lenses that lens correction knows, from the profile files that come with the program. It is loaded once,
/// at start-up, and doesn't change afterwards: any thread may read it, and the records that it hands out last as long as it.
class LensDB
{
public:
    enum Maker { Canon, Nikon, Pentax, Minolta, Olympus, Panasonic, SonyEMount, MakerCount };

    LensDB() = default;
    LensDB(const LensDB &) = delete;
    LensDB &operator=(const LensDB &) = delete;

    /// Reads the folder's "profile.txt" and the files that it lists. False if there is none.
    bool LoadLensProfiles(const QString &folder);

    // For menus, sorted
    QStringList getMakers() const;
    QStringList getModels(const QString &make) const;
    /// Lenses for any camera come last.
    QStringList getLensesForCamera(const QString &menuMake, const QString &menuModel) const;

    // By the names in menus; null or nothing if not known
    const CameraNode_tag *getCamera(const QString &menuMake, const QString &menuModel) const;
    static const LensNode_tag *getLens(const CameraNode_tag *camera, const QString &menuLens);
    std::optional<Coefficients_tag> getCoefficients(const QString &menuMake, const QString &menuModel, const QString &menuLens,
                                                    float focal, bool *calibrated = nullptr) const;

    // By what photos say
    /// For a camera that isn't known, only the make is filled in. False if that isn't known either.
    static bool getMenuMakeModel(const QString &make, const QString &model, QString &menuMake, QString &menuModel);
    /// The names of the lenses that share a maker's number.
    QStringList LensLookUp(const QString &lensId, const CameraNode_tag &camera) const;

    /// What a photo tells about its lens. Apertures are in APEX; 0 is unknown.
    struct Shot
    {
        float focal = 0, shortestFocal = 0, longestFocal = 0;
        float aperture = 0, maxAperture = 0;
        QString lensId;
        QString name{}; ///< as another program calls it, which needn't be a name in menus
    };
    /// The menu name of the lens that a photo was most likely taken with; empty if that can't be told. Of a camera without
    /// profiles, the lens id.
    QString guessBestLens(const QString &menuMake, const QString &menuModel, const Shot &shot) const;

    /// Fills in camera, lens, focal length and coefficients. What the options hold already stays, unless it is to be overwritten.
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
    std::multimap<QString, LensNode_tag> m_lenses;                   // by group, in small letters
    std::map<std::pair<QStringList, float>, LensSet> m_lensSets;     // by a camera's groups and crop factor
    std::array<std::map<QString, QString>, MakerCount> m_lensIds;
};

/// Made at start-up, before other threads; null if the profiles are missing.
extern const LensDB *lensDB;
