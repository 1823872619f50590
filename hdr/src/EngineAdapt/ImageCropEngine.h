#pragma once

#include "io/HDRImage.h"

#include <QRect>

class ProgressDelegate;

class CropOptions
{
public:
    CropOptions() = default;
    CropOptions(const QRect &cropRect, double angle) : m_cropRect(cropRect), m_angle(angle) {}

    /// Before it is turned, in the picture's pixels. Odd sizes lose a row or column.
    QRect cropRect() const { return m_cropRect; }
    /// How far the rectangle is turned about its middle, in degrees, counter-clockwise.
    double angle() const { return m_angle; }
    void setCropRect(const QRect &cropRect) { m_cropRect = cropRect; }
    void setAngle(const double &angle) { m_angle = angle; }

    bool operator==(const CropOptions &) const = default;

private:
    QRect m_cropRect;
    double m_angle = 0;
};

class ImageCropEngine
{
public:
    HDRImage adjust(const HDRImage &image, const CropOptions &options, ProgressDelegate *delegate) const;
};
