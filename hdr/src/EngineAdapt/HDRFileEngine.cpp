#include "EngineAdapt/HDRFileEngine.h"

#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/merge/ComposedDataSet.h"
#include "base/EngineCommandEvent.h"
#include "core/files/SafeFile.h"
#include "core/values/ShownTexts.h"

namespace {

/// Encodes runs of at least 4 equal bytes as two bytes, and everything else as blocks of up to 128 bytes.
void appendRuns(const uchar *plane, int count, QByteArray &code)
{
    constexpr int shortestRun = 4;
    constexpr int longestRun = 127;
    for (int current = 0; current < count;) {
        int begin = current;
        int run = 0;
        int before = 0;
        while (run < shortestRun && begin < count) {
            begin += run;
            before = run;
            run = begin < count;
            while (begin + run < count && run < longestRun && plane[begin + run] == plane[begin])
                ++run;
        }
        if (before > 1 && before == begin - current) {
            code.append(char(128 + before)).append(char(plane[current]));
            current = begin;
        }
        while (current < begin) {
            const int block = std::min(begin - current, 128);
            code.append(char(block)).append(reinterpret_cast<const char *>(plane + current), block);
            current += block;
        }
        if (run >= shortestRun) {
            code.append(char(128 + run)).append(char(plane[begin]));
            current += run;
        }
    }
}

QByteArray rowOf(const float *pixels, int width)
{
    QByteArray rgbe(width * 4, Qt::Uninitialized);
    auto *bytes = reinterpret_cast<uchar *>(rgbe.data());
    for (int x = 0; x < width; ++x)
        HDREngine::ColorUtils::Float2RGBE(bytes + 4 * x, pixels[3 * x], pixels[3 * x + 1], pixels[3 * x + 2]);
    if (width < 8 || width > 32767)
        return rgbe; // the format has no runs for such widths

    QByteArray code;
    code.append(2).append(2).append(char(width >> 8)).append(char(width));
    std::vector<uchar> plane(static_cast<size_t>(width));
    for (int part = 0; part < 4; ++part) {
        for (int x = 0; x < width; ++x)
            plane[size_t(x)] = bytes[4 * x + part];
        appendRuns(plane.data(), width, code);
    }
    return code;
}

}

void HDRFileEngine::writeToFile(const QString &path, const ComposedDataSet &set, ProgressDelegate *delegate) const
{
    if (path.isEmpty() || set.radiance.isNull())
        throw InvalidArgumentException(QStringLiteral("empty path or invalid data set"));
    EngineCommandEvent event(100, delegate);
    const int width = set.radiance.width();
    const int height = set.radiance.height();
    SafeFile file(path);
    if (!file.open())
        throw IOException(QObject::tr("Open file failed") + u'\n' + labelled(path, file.problem()));
    file.write("#?RADIANCE\n");
    if (!set.baseLayer.isNull())
        file.write("# WITH THE BASE LAYER\n");
    file.write("FORMAT=32-bit_rle_rgbe\n\n");
    file.write(QStringLiteral("-Y %1 +X %2\n").arg(height).arg(width).toLatin1());
    for (int y = 0; y < height; ++y) {
        if (!event.progressHandler(int(90LL * y / height)))
            throw CancellationException();
        file.write(rowOf(set.radiance.row(y), width));
    }
    if (!set.baseLayer.isNull()) {
        for (int y = 0; y < height; ++y)
            file.write(reinterpret_cast<const char *>(set.baseLayer.row(y)), width * qint64(sizeof(float)));
    }
    event.progressHandler(100);
    if (event.isCancelled())
        throw CancellationException();
    if (!file.commit())
        throw IOException(file.problem());
    event.completeHandler();
}
