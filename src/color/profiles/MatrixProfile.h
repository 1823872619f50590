#pragma once

#include "color/Matrix3.h"

#include <QByteArray>
#include <QString>

/// An ICC profile for linear RGB: `toXyz` leads to XYZ with D50 as white, to which (1, 1, 1) belongs. Empty when it can't be
/// made.
QByteArray linearMatrixProfile(const QString &description, const Matrix3 &toXyz);
