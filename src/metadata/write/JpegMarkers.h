#pragma once

#include <QByteArray>

class JpegWriter;

// Writes the segments with metadata of JPEG files. Call these functions after JpegWriter::start(), and write EXIF
// first. JpegHeader reads the segments.

/// The maximum sizes of a TIFF stream and of an XMP packet in these segments.
constexpr int mostExifBytes = 65527;
constexpr int mostXmpBytes = 65504;

/// All functions return false if libjpeg refuses the data. Empty data is left out.
bool write_exif_profile(JpegWriter &jpeg, const QByteArray &tiff);
/// Also leaves out a packet that is too long.
bool write_xmp_profile(JpegWriter &jpeg, const QByteArray &packet);
/// Writes as many segments as needed, like write_iptc_profile().
bool write_icc_profile(JpegWriter &jpeg, const QByteArray &profile);
/// `resources`: the image resources of Photoshop, without the signature.
bool write_iptc_profile(JpegWriter &jpeg, const QByteArray &resources);
