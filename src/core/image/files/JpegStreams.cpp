#include "core/image/files/JpegStreams.h"

#include <jerror.h>

#include <cstdlib>

namespace {

// Images usually have about ten scans. Thousands of scans would keep a processor busy for hours.
constexpr int mostScans = 500;
// A block of 64 samples takes at least one bit, so a file can't contain more pixels per byte.
constexpr quint64 mostPixelsPerByte = 512;
constexpr quint64 smallEnough = quint64(1) << 22;
constexpr long mostMemory = 2L << 30;
constexpr int harmlessRest = 4;

jpeg_error_mgr *prepareErrors(JpegErrorManager &errors)
{
    jpeg_std_error(&errors.manager);
    errors.manager.error_exit = my_error_exit;
    errors.manager.output_message = [](jpeg_common_struct *) {};
    return &errors.manager;
}

template<typename Jpeg>
QString messageOf(Jpeg &jpeg)
{
    char text[JMSG_LENGTH_MAX];
    jpeg.err->format_message(reinterpret_cast<jpeg_common_struct *>(&jpeg), text);
    return QString::fromLatin1(text);
}

}

JpegRowReader::JpegRowReader(const unsigned char *data, size_t length, const volatile bool *cancel)
    : m_data(data), m_length(length), m_cancel(cancel)
{
    m_jpeg.err = prepareErrors(m_errors);
    m_jpeg.err->emit_message = handleWarning;
}

JpegRowReader::~JpegRowReader()
{
    jpeg_destroy_decompress(&m_jpeg);
}

bool JpegRowReader::failed()
{
    m_problem = m_cancel && *m_cancel ? QStringLiteral("cancelled") : messageOf(m_jpeg);
    return false;
}

void JpegRowReader::checkProgress(jpeg_common_struct *jpeg)
{
    const auto *reader = static_cast<const JpegRowReader *>(jpeg->client_data);
    const bool cancelled = reader->m_cancel && *reader->m_cancel;
    if (cancelled || reader->m_jpeg.input_scan_number > mostScans)
        ERREXIT(jpeg, JERR_BAD_PROGRESSION);
}

/// Receives libjpeg's warnings. libjpeg itself only keeps the last one, and after a gap reports many restart markers.
void JpegRowReader::handleWarning(jpeg_common_struct *jpeg, int level)
{
    if (level >= 0)
        return; // a trace message
    ++jpeg->err->num_warnings;
    auto *reader = static_cast<JpegRowReader *>(jpeg->client_data);
    const int code = jpeg->err->msg_code;
    // Extra bytes are harmless between the segments of the header, as are a few after the image, from some encoders.
    const bool isLeftOver = code == JWRN_EXTRANEOUS_DATA && reader->m_hasStarted && jpeg->err->msg_parm.i[0] > harmlessRest;
    if (isLeftOver || code == JWRN_JPEG_EOF || code == JWRN_HIT_MARKER || code == JWRN_MUST_RESYNC || code == JWRN_HUFF_BAD_CODE)
        reader->m_isDamaged = true;
}

bool JpegRowReader::open(int scaleDenominator)
{
    if (setjmp(m_errors.context))
        return failed();
    jpeg_create_decompress(&m_jpeg);
    m_jpeg.client_data = this;
    m_jpeg.progress = &m_progress;
    m_progress.progress_monitor = checkProgress;
    m_jpeg.mem->max_memory_to_use = mostMemory;
    jpeg_mem_src(&m_jpeg, m_data, m_length);
    jpeg_save_markers(&m_jpeg, JPEG_APP0 + 2, 0xFFFF); // contains the colour profile
    jpeg_read_header(&m_jpeg, TRUE);

    const quint64 pixels = quint64(m_jpeg.image_width) * m_jpeg.image_height;
    if (pixels > smallEnough && pixels / mostPixelsPerByte > m_length)
        ERREXIT(&m_jpeg, JERR_INPUT_EOF);
    const bool inked = m_jpeg.jpeg_color_space == JCS_CMYK || m_jpeg.jpeg_color_space == JCS_YCCK;
    m_jpeg.out_color_space = inked ? JCS_CMYK : JCS_RGB;
    if (scaleDenominator > 0 && m_jpeg.image_width >= 32 && m_jpeg.image_height >= 32) {
        m_jpeg.scale_num = 1;
        m_jpeg.scale_denom = unsigned(scaleDenominator);
    }
    jpeg_calc_output_dimensions(&m_jpeg);
    return true;
}

QByteArray JpegRowReader::colourProfile()
{
    if (setjmp(m_errors.context))
        return {};
    JOCTET *bytes = nullptr;
    unsigned int length = 0;
    if (!jpeg_read_icc_profile(&m_jpeg, &bytes, &length))
        return {};
    const QByteArray profile(reinterpret_cast<const char *>(bytes), qsizetype(length));
    std::free(bytes);
    return profile;
}

bool JpegRowReader::start()
{
    if (m_jpeg.out_color_space == JCS_CMYK)
        m_inks.resize(qsizetype(m_jpeg.output_width) * 4);
    if (setjmp(m_errors.context))
        return failed();
    m_hasStarted = true;
    return jpeg_start_decompress(&m_jpeg);
}

bool JpegRowReader::readRow(unsigned char *row)
{
    if (setjmp(m_errors.context))
        return failed();
    JSAMPROW target = m_inks.isEmpty() ? row : reinterpret_cast<unsigned char *>(m_inks.data());
    if (jpeg_read_scanlines(&m_jpeg, &target, 1) != 1)
        return false;
    if (!m_inks.isEmpty())
        mixInks(row);
    return true;
}

void JpegRowReader::mixInks(unsigned char *row)
{
    // Files with an Adobe marker store the light that passes through the inks, other files the amount of ink.
    const unsigned char flip = m_jpeg.saw_Adobe_marker ? 0 : 255;
    const auto *inks = reinterpret_cast<const unsigned char *>(m_inks.constData());
    for (unsigned int x = 0; x < m_jpeg.output_width; ++x)
        for (int c = 0; c < 3; ++c)
            row[3 * x + c] = static_cast<unsigned char>((inks[4 * x + c] ^ flip) * (inks[4 * x + 3] ^ flip) / 255);
}

bool JpegRowReader::finish()
{
    // Don't use jpeg_skip_scanlines(): after that, libjpeg doesn't check for the end of the stream.
    QByteArray passed(qsizetype(m_jpeg.output_width) * 3, Qt::Uninitialized);
    while (m_jpeg.output_scanline < m_jpeg.output_height)
        if (!readRow(reinterpret_cast<unsigned char *>(passed.data())))
            return false;
    if (setjmp(m_errors.context))
        return failed();
    jpeg_finish_decompress(&m_jpeg);
    if (m_jpeg.err->num_warnings > 0)
        m_problem = messageOf(m_jpeg);
    return true;
}

JpegWriter::JpegWriter()
{
    m_jpeg.err = prepareErrors(m_errors);
    if (!setjmp(m_errors.context))
        jpeg_create_compress(&m_jpeg);
}

JpegWriter::~JpegWriter()
{
    jpeg_destroy_compress(&m_jpeg);
}

bool JpegWriter::failed()
{
    m_problem = messageOf(m_jpeg);
    return false;
}

bool JpegWriter::start(int width, int height, int channels, int quality, bool jfifHeader)
{
    if (setjmp(m_errors.context))
        return failed();
    m_jpeg.image_width = unsigned(width);
    m_jpeg.image_height = unsigned(height);
    m_jpeg.input_components = channels;
    m_jpeg.in_color_space = channels == 1 ? JCS_GRAYSCALE : JCS_RGB;
    jpeg_set_defaults(&m_jpeg);
    jpeg_set_quality(&m_jpeg, quality, TRUE);
    if (quality > 84) {
        m_jpeg.comp_info[0].h_samp_factor = 1;
        m_jpeg.comp_info[0].v_samp_factor = 1;
    }
    m_jpeg.write_JFIF_header = jfifHeader;
    jpeg_start_compress(&m_jpeg, TRUE);
    return true;
}

bool JpegWriter::writeSegment(int marker, const QByteArray &data)
{
    if (setjmp(m_errors.context))
        return failed();
    jpeg_write_marker(&m_jpeg, marker, reinterpret_cast<const JOCTET *>(data.constData()), unsigned(data.size()));
    return true;
}

bool JpegWriter::writeRow(const unsigned char *row)
{
    if (setjmp(m_errors.context))
        return failed();
    JSAMPROW source = const_cast<unsigned char *>(row);
    return jpeg_write_scanlines(&m_jpeg, &source, 1) == 1;
}

bool JpegWriter::finish()
{
    if (setjmp(m_errors.context))
        return failed();
    jpeg_finish_compress(&m_jpeg);
    return true;
}
