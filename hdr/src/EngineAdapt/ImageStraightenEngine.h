/*
 * Describes how to straighten a picture, by a line and the direction it should take, and declares
 * the engine that does it.
 */
#pragma once

#include "io/HDRImage.h"

#include <QLineF>

class ProgressDelegate;

class StraightenOptions
{
public:
    enum RotateMode { Automatic, Vertical, Horizontal };

    /// What shall be upright or level, in the picture's pixels.
    QLineF line() const { return m_line; }
    RotateMode mode() const { return m_mode; }
    /// Whether the empty corners go.
    bool isCropImage() const { return m_cropImage; }
    void setLine(const QLineF &line) { m_line = line; }
    void setMode(RotateMode mode) { m_mode = mode; }
    void setCropImage(bool crop) { m_cropImage = crop; }

    bool operator==(const StraightenOptions &) const = default;

private:
    QLineF m_line;
    // A new object has a null line, this mode and no cropping, so callers that want Vertical or
    // Horizontal set it themselves.
    RotateMode m_mode = Automatic;
    bool m_cropImage = false;
};

class ImageStraightenEngine
{
public:
    HDRImage adjust(const HDRImage &image, const StraightenOptions &options, ProgressDelegate *delegate) const;
};
