#pragma once

#include "core/tools/JpegErrors.h"

#include <QString>

/// Reads the rows of a JPEG stream in memory. Each call guards itself against libjpeg's way of reporting errors, which
/// jumps over destructors: callers see a false and `problem()`. A stream that ends early is read as far as it goes, the
/// rest is grey, and `problem()` says so in the end.
class JpegRowReader
{
public:
    JpegRowReader(const unsigned char *data, size_t length, const volatile bool *cancel);
    ~JpegRowReader();
    JpegRowReader(const JpegRowReader &) = delete;
    JpegRowReader &operator=(const JpegRowReader &) = delete;

    /// Reads the header. libjpeg can reduce the image while it decodes, by 1, 2, 4 or 8.
    bool open(int scaleDenominator);
    int width() const { return int(m_jpeg.output_width); }
    int height() const { return int(m_jpeg.output_height); }
    /// Of the picture in the file. Small ones aren't reduced.
    int fullWidth() const { return int(m_jpeg.image_width); }
    int fullHeight() const { return int(m_jpeg.image_height); }
    /// Empty without one.
    QByteArray colourProfile();
    int reduction() const { return int(m_jpeg.scale_denom / m_jpeg.scale_num); }

    /// Begins with the pixels. Progressive files are read whole here.
    bool start();
    /// The next row, as RGB bytes.
    bool readRow(unsigned char *row);
    /// Passes over the rows that are left, and looks whether the stream ends with them.
    bool finish();
    /// The rows read so far are partly grey or wrong, as data was missing or made no sense. After finish() also if the file held too much.
    bool isDamaged() const { return m_isDamaged; }

    QString problem() const { return m_problem; }

private:
    static void watch(jpeg_common_struct *jpeg);
    static void hear(jpeg_common_struct *jpeg, int level);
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
    bool m_hasStarted = false; // with the pixels
    bool m_isDamaged = false;
};

/// Writes the rows of a JPEG stream to the destination that the caller has put into `jpeg()`.
class JpegWriter
{
public:
    JpegWriter();
    ~JpegWriter();
    JpegWriter(const JpegWriter &) = delete;
    JpegWriter &operator=(const JpegWriter &) = delete;

    jpeg_compress_struct *jpeg() { return &m_jpeg; }
    /// With 1 or 3 channels. Above quality 84 colours keep their full resolution. Files with EXIF data have no JFIF header.
    bool start(int width, int height, int channels, int quality, bool jfifHeader = true);
    /// A segment of metadata, of at most 65533 bytes, before the first row.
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
