#pragma once

#include "io/HDRImage.h"

class ProgressDelegate;

/// In per cent; the engine limits what lies outside.
class NoiseRemovalOptions
{
public:
    /// How much of the picture's detail may be noise.
    double detail() const { return m_detail; }
    /// The share of the filtered picture in the result.
    double blending() const { return m_blending; }
    double sharpening() const { return m_sharpening; }
    void setDetail(const double &detail) { m_detail = detail; }
    void setBlending(const double &blending) { m_blending = blending; }
    void setSharpening(const double &sharpening) { m_sharpening = sharpening; }

    bool operator==(const NoiseRemovalOptions &) const = default;

private:
    double m_detail = 50;
    double m_blending = 70;
    double m_sharpening = 0;
};

class ImageNoiseRemovalEngine
{
public:
    HDRImage adjust(const HDRImage &image, const NoiseRemovalOptions &options, ProgressDelegate *delegate) const;
};
