#pragma once

#include <QPointF>
#include <QSize>
#include <QString>
#include <QTransform>

class OptionList;

/// How a photo is turned and mirrored when it is shown.
struct PhotoPose
{
    PhotoPose() = default;
    PhotoPose(QSize picture, const OptionList &options);

    QSize picture; ///< the size as it was shot; empty if unknown
    bool isMirrored = false;
    int quarterTurns = 0; ///< counter-clockwise, after the mirroring

    /// Returns the transform from the picture as it was shot to the one that is shown, both scaled to 1 x 1.
    QTransform toSeen() const;
};

/// The properties of the photo from which settings were copied that pastes depend on.
struct CopiedPhoto : PhotoPose
{
    bool isRaw = false;
    QString camera;          ///< from cameraFileText()
    QPointF cropCentre; ///< in the picture as it was shot, scaled to 1 x 1
};
