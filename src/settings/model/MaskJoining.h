#pragma once

#include "settings/model/SettingsRegion.h"

#include <QRect>

/// Like SettingsRegion::joinMask(), but for a part of the image that the caller chooses: after a lens correction, the
/// region's bounds don't contain its mask. `takesAway` moves the values towards 0 instead of towards the opacity.
void joinMaskIn(const QRect &part, BImage &alpha, const QTransform &toPicture, const SettingsRegion::MaskReader &mask, double opacity, bool takesAway);
