#include "core/image/filters/PlaneRows.h"

#include "core/image/RowBands.h"

#include <cstring>
#include <vector>

PlaneRows PlaneRows::ofImage(BImage &stripe, int plane, int above, int below)
{
    quint8 *const first = stripe.data8 + stripe.padLines * qsizetype(stripe.rowBytes) + (stripe.planar ? plane * stripe.planeBytes : 0);
    const int samples = stripe.rowBytes / 2;
    return {stripe.height, samples, stripe.pad * stripe.nextPixel16, above, below,
            [first, samples](int row) { return reinterpret_cast<quint16 *>(first) + row * qsizetype(samples); }};
}

void PlaneRows::filter(const Filter &filter, const volatile bool &cancel) const
{
    if (cancel)
        return;
    const size_t rowBytes = samples * sizeof(quint16);
    const int perBand = std::max(rowsWorthAThread(rowBytes * 2), 4 * (above + below));
    const int bands = (count + perBand - 1) / perBand;

    // A band overwrites rows that the neighbouring bands read, so copy these rows for each band first.
    const int surroundings = above + below;
    std::vector<quint16> around(size_t(bands) * surroundings * samples);
    const auto aroundBand = [&](int band, int i) { return around.data() + (size_t(band) * surroundings + i) * samples; };
    for (int band = 0; band < bands; ++band) {
        const int first = band * perBand;
        const int end = std::min(first + perBand, count);
        for (int i = 0; i < above; ++i)
            memcpy(aroundBand(band, i), at(first - above + i), rowBytes);
        for (int i = 0; i < below; ++i)
            memcpy(aroundBand(band, above + i), at(end + i), rowBytes);
    }

    parallelItems(bands, [&](int band) {
        const int first = band * perBand;
        const int end = std::min(first + perBand, count);
        const int kept = above + 1;
        std::vector<quint16> passed(size_t(kept) * samples);
        std::vector<const quint16 *> rows(above + 1 + below);
        const auto unfiltered = [&](int row, int current) -> const quint16 * {
            if (row < first)
                return aroundBand(band, row - (first - above));
            if (row >= end)
                return aroundBand(band, above + row - end);
            return row <= current ? passed.data() + size_t(row % kept) * samples : at(row);
        };
        for (int row = first; row < end && !cancel; ++row) {
            quint16 *const current = at(row);
            memcpy(passed.data() + size_t(row % kept) * samples, current, rowBytes);
            for (int i = 0; i < above + 1 + below; ++i)
                rows[i] = unfiltered(row - above + i, row) + left;
            filter(rows.data(), current + left);
        }
    });
}
