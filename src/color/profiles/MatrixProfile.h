#pragma once

#include "color/Matrix3.h"

#include <QByteArray>
#include <QString>

/// Returns an ICC profile for linear RGB. `toXyz`: converts to XYZ with a D50 white, which is the colour (1, 1, 1).
/// Empty if the profile can't be created.
QByteArray linearMatrixProfile(const QString &description, const Matrix3 &toXyz);
