#pragma once

#include "core/tools/JpegErrors.h"

#include <QString>

/// Reads the rows of a JPEG stream in memory. libjpeg reports errors by a jump that skips destructors. This class
/// catches them in each function, which then returns false, and problem() has the reason. If a stream is incomplete,
/// the missing part of the image is grey, and problem() says so after finish().
class JpegRowReader
{
public:
    JpegRowReader(const unsigned char *data, size_t length, const volatile bool *cancel);
    ~JpegRowReader();
    JpegRowReader(const JpegRowReader &) = delete;
    JpegRowReader &operator=(const JpegRowReader &) = delete;

    /// Reads the header. libjpeg can reduce the image by 1, 2, 4 or 8 while decoding. Very small images aren't reduced.
    bool open(int scaleDenominator);
    int width() const { return int(m_jpeg.output_width); }
    int height() const { return int(m_jpeg.output_height); }
    /// The size of the image in the file, without reduction.
    int fullWidth() const { return int(m_jpeg.image_width); }
    int fullHeight() const { return int(m_jpeg.image_height); }
    /// Returns the embedded colour profile, or an empty array if there is none.
    QByteArray colourProfile();
    int reduction() const { return int(m_jpeg.scale_denom / m_jpeg.scale_num); }

    /// Starts with the pixels. For a progressive file, this reads the whole stream.
    bool start();
    /// Reads the next row as RGB bytes.
    bool readRow(unsigned char *row);
    /// Skips the remaining rows, and checks whether the stream ends after them.
    bool finish();
    /// True if the rows read so far are partly grey or wrong, because data is missing or invalid. After finish(), also
    /// true if the file contains too much data.
    bool isDamaged() const { return m_isDamaged; }

    QString problem() const { return m_problem; }

private:
    static void checkProgress(jpeg_common_struct *jpeg);
    static void handleWarning(jpeg_common_struct *jpeg, int level);
    bool failed();
    void mixInks(unsigned char *row);

    const unsigned char *m_data;
    const size_t m_length;
    const volatile bool *m_cancel;
    JpegErrorManager m_errors;
    jpeg_decompress_struct m_jpeg = {};
    jpeg_progress_mgr m_progress = {};
    QByteArray m_inks; // a row of a CMYK file
    QString m_problem;
    bool m_hasStarted = false; // start() was called
    bool m_isDamaged = false;
};

/// Writes the rows of a JPEG stream to the destination that the caller has set in jpeg().
class JpegWriter
{
public:
    JpegWriter();
    ~JpegWriter();
    JpegWriter(const JpegWriter &) = delete;
    JpegWriter &operator=(const JpegWriter &) = delete;

    jpeg_compress_struct *jpeg() { return &m_jpeg; }
    /// `channels`: 1 or 3. Above quality 84, colours keep their full resolution. EXIF data replaces the JFIF header.
    bool start(int width, int height, int channels, int quality, bool jfifHeader = true);
    /// Writes a metadata segment of at most 65533 bytes. Call it before the first row.
    bool writeSegment(int marker, const QByteArray &data);
    bool writeRow(const unsigned char *row);
    bool finish();

    QString problem() const { return m_problem; }

private:
    bool failed();

    JpegErrorManager m_errors;
    jpeg_compress_struct m_jpeg = {};
    QString m_problem;
};
