#pragma once

#include <QByteArray>

class JpegWriter;

// The segments in which JPEG files carry metadata: written after JpegWriter::start(), EXIF's first. JpegHeader reads them.

/// The most that these segments hold of a TIFF stream, and of an XMP packet.
constexpr int mostExifBytes = 65527;
constexpr int mostXmpBytes = 65504;

/// All return whether libjpeg took it. What is empty is left out.
bool write_exif_profile(JpegWriter &jpeg, const QByteArray &tiff);
/// A packet that is too long is left out, too.
bool write_xmp_profile(JpegWriter &jpeg, const QByteArray &packet);
/// In as many segments as it takes, like the next.
bool write_icc_profile(JpegWriter &jpeg, const QByteArray &profile);
/// Photoshop's resources, without the signature.
bool write_iptc_profile(JpegWriter &jpeg, const QByteArray &resources);
