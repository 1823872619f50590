#include "Pipe/raw/Mosaic.h"

#include "Pipe/raw/MosaicKernels.h"
#include "core/image/BImage.h"

namespace {

/// The last few rows of data that is calculated from top to bottom, with two more places at both ends.
class RowRing
{
public:
    explicit RowRing(int width) : m_stride(width + 2 * margin), m_samples(size_t(m_stride) * rows) {}
    quint16 *row(int y) { return m_samples.data() + size_t((y + rows) % rows) * m_stride + margin; }

private:
    static constexpr int margin = 2, rows = 4;
    const int m_stride;
    std::vector<quint16> m_samples;
};

}

void demosaicBayer(const BImage &mosaic, BImage &rgb, BayerPhase phase, int threshold)
{
    const int beyond = mosaic.pad - rgb.pad;
    const int width = rgb.width + 2 * rgb.pad, height = rgb.height + 2 * rgb.padLines;
    const qsizetype mosaicRow = mosaic.rowBytes / 2, rgbRow = rgb.rowBytes / 2, plane = rgb.planeBytes / 2;
    const auto sites = [&](int y) { return mosaic.data16 + (y + beyond) * mosaicRow + beyond; };
    RowRing along(width), across(width), greens(width);

    // Each pass is one row ahead of the next, which also reads the row below
    for (int y = -2; y < height + 2; ++y) {
        const quint16 *five[] = {sites(y - 2) - 2, sites(y - 1) - 2, sites(y) - 2, sites(y + 1) - 2, sites(y + 2) - 2};
        MosaicKernels::gradients(five, along.row(y) - 2, across.row(y) - 2, width + 4);

        const int g = y - 1;
        if (g < -1)
            continue;
        {
            const quint16 *three[] = {sites(g - 1) - 1, sites(g) - 1, sites(g + 1) - 1};
            const quint16 *h[] = {along.row(g - 1) - 1, along.row(g) - 1, along.row(g + 1) - 1};
            const quint16 *v[] = {across.row(g - 1) - 1, across.row(g) - 1, across.row(g + 1) - 1};
            MosaicKernels::greens(three, h, v, phase.greenIn(g) ^ 1, threshold, greens.row(g) - 1, width + 2);
        }
        const int out = y - 2;
        if (out < 0)
            continue;
        const quint16 *three[] = {sites(out - 1), sites(out), sites(out + 1)};
        const quint16 *g3[] = {greens.row(out - 1), greens.row(out), greens.row(out + 1)};
        const quint16 *h[] = {along.row(out - 1), along.row(out), along.row(out + 1)};
        const quint16 *v[] = {across.row(out - 1), across.row(out), across.row(out + 1)};
        quint16 *red = rgb.data16 + out * rgbRow, *blue = red + 2 * plane;
        std::copy_n(g3[1], width, red + plane);
        const bool redRow = phase.isRedRow(out);
        MosaicKernels::colours(three, g3, h, v, phase.greenIn(out), redRow ? red : blue, redRow ? blue : red, width);
    }
}
