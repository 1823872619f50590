// Engines that change the colours and tones of a whole image. Delegates may be null.
#pragma once

#include "EngineAdapt/SmartAdjustOptions.h"
#include "HDREngine/tone/WhiteBalanceOptions.h"
#include "io/HDRImage.h"

class ProgressDelegate;

struct AdjustBrightContrastOptions
{
    int brightness = 0; ///< -255 to 255
    int contrast = 0;   ///< -100 to 100

    bool operator==(const AdjustBrightContrastOptions &) const = default;
};

class ImageAdjustBrightContrastEngine
{
public:
    HDRImage adjust(const HDRImage &image, const AdjustBrightContrastOptions &options, ProgressDelegate *delegate) const;
};

struct AdjustFillLightClarityOptions
{
    int fillLight = 0; ///< 0 to 99
    int clarity = 0;   ///< -127 to 127

    bool operator==(const AdjustFillLightClarityOptions &) const = default;
};

class ImageAdjustFillLightClarityEngine
{
public:
    HDRImage adjust(const HDRImage &image, const AdjustFillLightClarityOptions &options, ProgressDelegate *delegate) const;
};

class ImageWhiteBalanceEngine
{
public:
    HDRImage apply(const HDRImage &image, const WhiteBalanceOptions &options, ProgressDelegate *delegate) const;
};

class ImageAutoWhitePointEngine
{
public:
    /// Finds the red, green and blue that should be neutral, on the scale of the image: for 16-bit images, read the
    /// values as unsigned. Doesn't change `whitePoint` if all pixels are too dark or too light.
    void calculateWhitePoint(const HDRImage &image, short (&whitePoint)[3], ProgressDelegate *delegate) const;
};

class ImageSmartAdjustEngine
{
public:
    HDRImage adjust(const HDRImage &image, const SmartAdjustOptions &options, ProgressDelegate *delegate) const;

    /// Analyses the whole image, so don't call it in the GUI thread. The delegate can only cancel.
    static SmartAdjustOptions getSuggestedOptions(const HDRImage &image, ProgressDelegate *delegate = nullptr);
};

class LocalToneMappingOptions
{
public:
    LocalToneMappingOptions() = default;
    LocalToneMappingOptions(double strength, int blockSize) : m_strength(strength), m_blockSize(blockSize) {}

    /// From 0, which changes nothing, to 100.
    double strength() const { return m_strength; }
    /// The number of tiles per side.
    int blockSize() const { return m_blockSize; }
    void setStrength(const double &strength) { m_strength = strength; }
    void setBlockSize(const int &blockSize) { m_blockSize = blockSize; }

    bool operator==(const LocalToneMappingOptions &) const = default;

private:
    double m_strength = 0;
    int m_blockSize = 1;
};

class ImageLocalToneMappingEngine
{
public:
    HDRImage adjust(const HDRImage &image, const LocalToneMappingOptions &options, ProgressDelegate *delegate) const;
};

struct HighPassOptions
{
    enum Mode { Overlay, HardLight, SoftLight };

    double radius = 10; ///< 0 to 250
    int strength = 70;  ///< 0 to 100
    int mode = HardLight;

    bool operator==(const HighPassOptions &) const = default;
};

class ImageHighPassEngine
{
public:
    HDRImage apply(const HDRImage &image, const HighPassOptions &options, ProgressDelegate *delegate) const;
};

/// In per cent. The engine clamps values that are out of range.
class NoiseRemovalOptions
{
public:
    /// How much of the image's detail may be treated as noise.
    double detail() const { return m_detail; }
    /// The share of the filtered image in the result.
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

class ImageVibrancyEngine
{
public:
    /// `amount`: from -100, which is grey, to 100.
    HDRImage apply(const HDRImage &image, int amount, ProgressDelegate *delegate) const;
};
