#pragma once

#include <QList>
#include <QString>

#include <vector>

/// How a lens bends lines at one focal length, in mm.
struct Coefficients_tag
{
    float focal = 0, a = 0, b = 0, c = 0;
};

struct LensNode_tag
{
    QList<Coefficients_tag> coefficients; ///< from short to long focal lengths
    QString group;                        ///< cameras name the groups whose lenses fit them
    QString menuLens;
    QString letters, lettersOfModel; ///< lettersAndDigits() of that name, with and without its maker
    float converterFactor = 1;
    int converterDetected = 0; ///< not 0 once the focal lengths include the converter
    float multiplier = 1;      ///< crop factor of the camera that the lens was measured on
    float minFocal = 1000000, maxFocal = 0;
    float aperture = 0; ///< 0 if not known
    bool skip = false;
    bool calibrated = true;
};

/// The lenses that fit a camera, each name once, by group and name.
struct LensSet
{
    std::vector<const LensNode_tag *> covering; ///< measured on a picture no smaller than the camera's
    std::vector<const LensNode_tag *> all;
};

struct CameraNode_tag
{
    QStringList groups;
    QString menuMake, menuModel;
    float multiplier = 1; ///< crop factor
    bool skip = false;
    const LensSet *lenses = nullptr; ///< known once the database is loaded
};

/// Whether two names are the same but for case and blanks around them.
inline bool strMatches(QStringView one, QStringView other)
{
    return one.trimmed().compare(other.trimmed(), Qt::CaseInsensitive) == 0;
}

/// What different ways to write a lens's name have in common.
inline QString lettersAndDigits(QString name)
{
    return name.removeIf([](QChar c) { return !c.isLetterOrNumber(); }).toLower();
}
