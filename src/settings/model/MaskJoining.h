#pragma once

#include "settings/model/SettingsRegion.h"

#include <QRect>

/// What SettingsRegion::joinMask() does, for a part of the image that the caller chooses: behind a lens correction the region's
/// bounds don't say where its mask lies. `takesAway` moves the part towards 0 instead of towards the opacity.
void joinMaskIn(const QRect &part, BImage &alpha, const QTransform &toPicture, const SettingsRegion::MaskReader &mask, double opacity, bool takesAway);
