#include "settings/model/CopiedPhoto.h"

#include "options/list/OptionList.h"

PhotoPose::PhotoPose(QSize picture, const OptionList &options)
    : picture(picture), isMirrored(options.get(Options::bMirrorOn)), quarterTurns(options.get(Options::autorotate) & 3)
{
}

QTransform PhotoPose::toSeen() const
{
    QTransform seen = isMirrored ? QTransform(-1, 0, 0, 1, 1, 0) : QTransform();
    for (int turn = 0; turn < quarterTurns; ++turn)
        seen *= QTransform(0, -1, 1, 0, 0, 1);
    return seen;
}
