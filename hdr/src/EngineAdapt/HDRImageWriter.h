#pragma once

#include <QString>

class HDRImage;
class ProgressDelegate;

/// Saves images as uncompressed TIFF, or in the Qt format that the file name specifies. Replaces an existing file only
/// when the new one is complete.
class HDRImageWriter
{
public:
    /// 0 to 100 for lossy formats; -1 is the default of the format.
    void setQuality(int quality) { m_quality = quality; }
    int quality() const { return m_quality; }
    /// Checks only the name. All other formats get 8 bits per sample.
    static bool isTiff(const QString &path);
    /// The bits per sample of a TIFF file, 8 or 16.
    void setBps(int bits) { m_bps = bits; }
    int bps() const { return m_bps; }

    /// Throws an HDRException if the file can't be written, or CancellationException. The delegate may be null.
    void write(const HDRImage &image, const QString &path, ProgressDelegate *delegate = nullptr) const;

private:
    int m_quality = -1;
    int m_bps = 8;
};
