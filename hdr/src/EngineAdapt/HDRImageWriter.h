#pragma once

#include <QString>

class HDRImage;
class ProgressDelegate;

/// Saves pictures: as uncompressed TIFF, or in whatever format of Qt the name asks for. The old file stays until the new
/// one is whole.
class HDRImageWriter
{
public:
    /// 0 to 100 for formats that lose quality; -1: the format's own choice.
    void setQuality(int quality) { m_quality = quality; }
    int quality() const { return m_quality; }
    /// By the name. All other formats get 8 bits a sample.
    static bool isTiff(const QString &path);
    /// Bits of a TIFF sample, 8 or 16.
    void setBps(int bits) { m_bps = bits; }
    int bps() const { return m_bps; }

    /// Throws an HDRException when the file doesn't come about, CancellationException after a cancel. The delegate may be
    /// null.
    void write(const HDRImage &image, const QString &path, ProgressDelegate *delegate = nullptr) const;

private:
    int m_quality = -1;
    int m_bps = 8;
};
