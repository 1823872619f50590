#include "rawdecoder/develop/Delivery.h"

#include "rawdecoder/develop/Kernels.h"
#include "rawdecoder/develop/ToneCurve.h"
#include "rawdecoder/frame/Bands.h"

#include <algorithm>
#include <atomic>
#include <utility>
#include <vector>

namespace rawdecoder {

/// Pixels converted at a time. The values between matrix and curve then fit into the first-level cache.
static constexpr int pixelsAtOnce = 256;

/// Converts consecutive pixels of a row to linear sRGB.
RAWDECODER_FAST
static void linearPixels(const float (&matrix)[3][4], const std::uint16_t *const (&in)[4], int (&out)[3][pixelsAtOnce], int count)
{
    for (int i = 0; i < 3; ++i) {
        for (int x = 0; x < count; ++x) {
            const float value = matrix[i][0] * in[0][x] + matrix[i][1] * in[1][x] + matrix[i][2] * in[2][x] + matrix[i][3] * in[3][x];
            out[i][x] = int(limited(value, 0.0f, 65535.0f));
        }
    }
}

namespace {

class Converter
{
public:
    explicit Converter(const Developed &developed) : m_picture(developed.picture)
    {
        const int colours = m_picture.colours();
        for (int i = 0; i < 3; ++i) {
            // A monochrome picture has the same value in all three colours.
            for (int j = 0; j < 4; ++j)
                m_matrix[i][j] = colours == 1 ? float(j == 0) : j < colours ? developed.srgbFromCamera[i][j] : 0.0f;
        }
    }

    void pixels(int y, int x, int count, int (&out)[3][pixelsAtOnce]) const
    {
        const std::uint16_t *in[4];
        for (int i = 0; i < 4; ++i)
            in[i] = m_picture.planes[std::min(i, m_picture.colours() - 1)].row(y) + x;
        linearPixels(m_matrix, in, out, count);
    }

private:
    const Picture &m_picture;
    float m_matrix[3][4];
};

}

void convert_to_rgb(Developed &developed, int threads)
{
    Picture &picture = developed.picture;
    if (picture.colours() >= 3) {
        const Converter converter(developed);
        inBands(picture.height(), rowsPerBand, [&](int first, int end) {
            int linear[3][pixelsAtOnce];
            for (int y = first; y < end; ++y) {
                for (int x = 0; x < picture.width(); x += pixelsAtOnce) {
                    const int count = std::min(pixelsAtOnce, picture.width() - x);
                    converter.pixels(y, x, count, linear);
                    for (int i = 0; i < 3; ++i)
                        std::copy_n(linear[i], count, picture.planes[i].row(y) + x);
                }
            }
        }, threads);
        picture.planes.resize(3);
    }
    developed.srgbFromCamera = {{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}}};
}

/// Returns the level above which the brightest hundredth of the pixels begins, in the colour where it is highest.
static int brightestHundredth(const Developed &developed)
{
    const Converter converter(developed);
    const int width = developed.picture.width();
    const int height = developed.picture.height();
    std::vector<unsigned> histogram(3 * 8192);
    int linear[3][pixelsAtOnce];
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; x += pixelsAtOnce) {
            const int count = std::min(pixelsAtOnce, width - x);
            converter.pixels(y, x, count, linear);
            for (int i = 0; i < 3; ++i) {
                for (int k = 0; k < count; ++k)
                    ++histogram[i * 8192 + (linear[i][k] >> 3)];
            }
        }
    }
    const auto limit = unsigned(std::size_t(width) * height / 100);
    int brightest = 32;
    for (int i = 0; i < 3; ++i) {
        int bin = 8191;
        for (unsigned sum = histogram[i * 8192 + bin]; sum <= limit && bin > 32; sum += histogram[i * 8192 + bin])
            --bin;
        brightest = std::max(brightest, bin);
    }
    return brightest << 3;
}

PictureSize deliveredSize(const Developed &developed, int flip)
{
    PictureSize size{developed.picture.width(), developed.picture.height()};
    if (flip & 4)
        std::swap(size.width, size.height);
    return size;
}

double deliver(const Developed &developed, const DeliverySettings &settings,
               const std::function<bool(int, const std::uint16_t *)> &row)
{
    const int white = settings.automaticWhite ? brightestHundredth(developed) : 65536;
    const std::vector<std::uint16_t> curve = ToneCurve(0.45, 4.5).encoding(std::max(int(float(white) / settings.brightness), 1));
    const Converter converter(developed);
    const int sourceWidth = developed.picture.width();
    const int sourceHeight = developed.picture.height();
    const PictureSize size = deliveredSize(developed, settings.flip);
    const int width = size.width;
    const int height = size.height;
    const bool swapped = settings.flip & 4;
    const bool upsideDown = settings.flip & 2;
    const bool mirrored = settings.flip & 1;
    const int order[3] = {settings.blueFirst ? 2 : 0, 1, settings.blueFirst ? 0 : 2};

    constexpr int rowsAtOnce = 32;
    constexpr int rowsInBuffer = 16 * rowsAtOnce;
    std::vector<std::uint16_t> buffer(std::size_t(std::min(rowsInBuffer, height)) * width * 3);
    std::atomic<std::uint64_t> total{0};

    for (int top = 0; top < height; top += rowsInBuffer) {
        const int rows = std::min(rowsInBuffer, height - top);
        inBands(rows, rowsAtOnce, [&](int first, int end) {
            std::uint64_t sum = 0;
            int linear[3][pixelsAtOnce];
            // Converts `count` source pixels and writes them to `out`, with a distance of `step` samples.
            const auto convert = [&](int y, int x, int count, std::uint16_t *out, std::ptrdiff_t step) {
                converter.pixels(y, x, count, linear);
                for (int k = 0; k < count; ++k) {
                    for (int i = 0; i < 3; ++i) {
                        const std::uint16_t value = curve[linear[order[i]][k]];
                        out[k * step + i] = value;
                        sum += value;
                    }
                }
            };
            if (!swapped) {
                for (int y = first; y < end; ++y) {
                    const int source = upsideDown ? sourceHeight - 1 - (top + y) : top + y;
                    std::uint16_t *line = buffer.data() + std::size_t(y) * width * 3;
                    for (int x = 0; x < width; x += pixelsAtOnce) {
                        const int count = std::min(pixelsAtOnce, width - x);
                        const int start = mirrored ? width - 1 - x : x;
                        convert(source, x, count, line + std::size_t(start) * 3, mirrored ? -3 : 3);
                    }
                }
            } else {
                // Rows and columns are swapped: converts a part of each source row, and writes it as a column.
                const int firstColumn = mirrored ? sourceWidth - (top + end) : top + first;
                const std::ptrdiff_t line = std::ptrdiff_t(width) * 3;
                std::uint16_t *start = buffer.data() + (mirrored ? end - 1 : first) * line;
                for (int y = 0; y < sourceHeight; ++y) {
                    const int column = upsideDown ? sourceHeight - 1 - y : y;
                    convert(y, firstColumn, end - first, start + std::ptrdiff_t(column) * 3, mirrored ? -line : line);
                }
            }
            total += sum;
        }, settings.threads);
        for (int y = 0; y < rows; ++y) {
            if (!row(top + y, buffer.data() + std::size_t(y) * width * 3))
                return double(total) / (3.0 * width * height);
        }
    }
    return double(total) / (3.0 * width * height);
}

}
