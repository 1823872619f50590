// Engines that rotate, crop or distort an image. Delegates may be null.
#pragma once

#include "io/HDRImage.h"

#include <QLineF>
#include <QRect>

class ProgressDelegate;

class ImageRotate90Engine
{
public:
    /// `direction`: 0 is clockwise, all other values are counter-clockwise.
    HDRImage rotate(const HDRImage &image, int direction, ProgressDelegate *delegate) const;
};

class CropOptions
{
public:
    CropOptions() = default;
    CropOptions(const QRect &cropRect, double angle) : m_cropRect(cropRect), m_angle(angle) {}

    /// The rectangle before its rotation, in pixels of the image. Odd sizes lose a row or column.
    QRect cropRect() const { return m_cropRect; }
    /// The rotation of the rectangle about its centre, in degrees counter-clockwise.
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

class StraightenOptions
{
public:
    enum RotateMode { Automatic, Vertical, Horizontal };

    /// The line that is to become vertical or horizontal, in pixels of the image.
    QLineF line() const { return m_line; }
    RotateMode mode() const { return m_mode; }
    /// True if the empty corners are cropped.
    bool isCropImage() const { return m_cropImage; }
    void setLine(const QLineF &line) { m_line = line; }
    void setMode(RotateMode mode) { m_mode = mode; }
    void setCropImage(bool crop) { m_cropImage = crop; }

    bool operator==(const StraightenOptions &) const = default;

private:
    QLineF m_line;
    RotateMode m_mode = Automatic;
    bool m_cropImage = false;
};

class ImageStraightenEngine
{
public:
    HDRImage adjust(const HDRImage &image, const StraightenOptions &options, ProgressDelegate *delegate) const;
};

struct ThinifyOptions
{
    double strength = 0; ///< 0.01 to 1
    double position = 0; ///< of the column that gets narrower, in per cent of the width

    bool operator==(const ThinifyOptions &) const = default;
};

class ImageThinifyEngine
{
public:
    HDRImage apply(const HDRImage &image, const ThinifyOptions &options, ProgressDelegate *delegate) const;
};
