#include "cameras/ReducedJpeg.h"

#include "core/image/files/CBufferedJpegCompressor.h"
#include "core/image/files/JpegStreams.h"

/// Compresses the rows that `nextRow` returns. Null means a failure.
template <typename NextRow>
static QByteArray compressed(int width, int height, int quality, NextRow nextRow)
{
    CBufferedJpegCompressor output;
    JpegWriter writer;
    output.init(writer.jpeg());
    bool written = writer.start(width, height, 3, quality);
    for (int y = 0; written && y < height; ++y) {
        const unsigned char *row = nextRow(y);
        written = row && writer.writeRow(row);
    }
    if (!written || !writer.finish())
        return {};
    QByteArray result(output.size(), Qt::Uninitialized);
    output.serializeData(reinterpret_cast<unsigned char *>(result.data()));
    return result;
}

QByteArray reducedJpeg(const QByteArray &jpeg, int side, int keepBelow, int quality)
{
    const auto *data = reinterpret_cast<const unsigned char *>(jpeg.constData());
    int denominator = 1;
    {
        JpegRowReader header(data, size_t(jpeg.size()), nullptr);
        if (!header.open(1))
            return {};
        const int longer = qMax(header.width(), header.height());
        if (longer < keepBelow)
            return jpeg;
        while (longer / denominator > side && denominator < 8)
            denominator *= 2;
    }
    JpegRowReader reader(data, size_t(jpeg.size()), nullptr);
    if (!reader.open(denominator) || !reader.start())
        return {};
    QByteArray row(qsizetype(reader.width()) * 3, Qt::Uninitialized);
    auto *bytes = reinterpret_cast<unsigned char *>(row.data());
    return compressed(reader.width(), reader.height(), quality, [&](int) { return reader.readRow(bytes) ? bytes : nullptr; });
}

QByteArray jpegFromRgb(const unsigned char *pixels, int width, int height)
{
    return compressed(width, height, 70, [&](int y) { return pixels + qsizetype(y) * width * 3; });
}
