#pragma once

#include <QSize>
#include <QTransform>

class OptionList;

/// The angle to which the user has turned a picture, in radians.
double rotationAngle(const OptionList &options);
/// Turns a picture of that size about its centre, onto a canvas that just holds it.
QTransform rotationTransform(double radians, QSize size);
