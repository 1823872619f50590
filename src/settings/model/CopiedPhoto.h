#pragma once

#include <QPointF>
#include <QSize>
#include <QString>
#include <QTransform>

class OptionList;

/// How a photo lies before whoever looks at it.
struct PhotoPose
{
    PhotoPose() = default;
    PhotoPose(QSize picture, const OptionList &options);

    QSize picture; ///< as it was shot; empty if nobody knows
    bool isMirrored = false;
    int quarterTurns = 0; ///< to the left, after the mirror

    /// From the picture as it was shot to the one that is seen, both scaled to 1 x 1.
    QTransform toSeen() const;
};

/// The photo from which settings were copied, as far as those that get them have to know it.
struct CopiedPhoto : PhotoPose
{
    bool isRaw = false;
    QString camera;          ///< as cameraFileText() makes it
    QPointF cropCentre; ///< in the picture as it was shot, scaled to 1 x 1
};
