#pragma once

#include <QSize>
#include <QTransform>

class OptionList;

/// Returns the angle by which the user has rotated a picture, in radians.
double rotationAngle(const OptionList &options);
/// Returns the rotation of a picture about its centre, onto a canvas that just contains the result.
QTransform rotationTransform(double radians, QSize size);
