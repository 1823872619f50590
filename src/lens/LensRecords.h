#pragma once

#include <QList>
#include <QString>

#include <vector>

/// The distortion of a lens at one focal length, which is in mm.
struct Coefficients_tag
{
    float focal = 0, a = 0, b = 0, c = 0;
};

struct LensNode_tag
{
    QList<Coefficients_tag> coefficients; ///< sorted by focal length
    QString group;                        ///< cameras list the groups that fit them
    QString menuLens;
    QString letters, lettersOfModel; ///< lettersAndDigits() of that name, with and without its maker
    float converterFactor = 1;
    int converterDetected = 0; ///< not 0 if the focal lengths include the converter
    float multiplier = 1;      ///< crop factor of the camera that the lens was measured on
    float minFocal = 1000000, maxFocal = 0;
    float aperture = 0; ///< 0 if unknown
    bool skip = false;
    bool calibrated = true;
};

/// The lenses that fit a camera, each name once, sorted by group and name.
struct LensSet
{
    std::vector<const LensNode_tag *> covering; ///< measured on a sensor that isn't smaller than the camera's
    std::vector<const LensNode_tag *> all;
};

struct CameraNode_tag
{
    QStringList groups;
    QString menuMake, menuModel;
    float multiplier = 1; ///< crop factor
    bool skip = false;
    const LensSet *lenses = nullptr; ///< set when the database is loaded
};

/// True if two names are equal, except for the letter case and surrounding spaces.
inline bool strMatches(QStringView one, QStringView other)
{
    return one.trimmed().compare(other.trimmed(), Qt::CaseInsensitive) == 0;
}

/// Returns a form of a lens's name that is the same for different spellings.
inline QString lettersAndDigits(QString name)
{
    return name.removeIf([](QChar c) { return !c.isLetterOrNumber(); }).toLower();
}
