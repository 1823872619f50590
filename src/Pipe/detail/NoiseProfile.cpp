#include "Pipe/detail/NoiseProfile.h"

#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <cmath>

/// Returns up to 16 squares, distributed over the picture. They don't depend on how it is divided into tiles.
std::vector<QRect> NoiseProfile::areas(const TileStack &stack, const ProcessingSettings &) const
{
    constexpr int side = 192, most = 4;
    const QRect picture(QPoint(), stack.stepSize(m_step - 1));
    const int columns = std::clamp(picture.width() / side, 1, most), rows = std::clamp(picture.height() / side, 1, most);
    std::vector<QRect> areas;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const QPoint middle((2 * column + 1) * picture.width() / (2 * columns), (2 * row + 1) * picture.height() / (2 * rows));
            areas.push_back(QRect(middle - QPoint(side, side) / 2, QSize(side, side)) & picture);
        }
    }
    return areas;
}

namespace {

constexpr int block = 8;

/// Collects the mean squares of the details in each block of the plane. Blocks are larger for coarser details.
void collect(const NoiseKernels::Plane &details, int level, const std::vector<bool> &isClipped, std::vector<float> &energies)
{
    const int across = details.width / block, size = 1 << level, margin = (NoiseKernels::reachOf(level) + block - 1) / block;
    for (int top = margin; top + size <= details.height / block - margin; top += size) {
        for (int left = margin; left + size <= across - margin; left += size) {
            float sum = 0;
            bool usable = true;
            for (int y = top * block; y < (top + size) * block; ++y) {
                for (int x = left * block; x < (left + size) * block; ++x)
                    sum += details.row(y)[x] * details.row(y)[x];
                for (int x = left; x < left + size; ++x)
                    usable = usable && !isClipped[size_t(y / block * across + x)];
            }
            if (usable)
                energies.push_back(sum / float(size * size * block * block));
        }
    }
}

}

std::shared_ptr<const void> NoiseProfile::find(const Input &input) const
{
    using namespace NoiseKernels;
    const std::vector<QRect> areas = this->areas(input.stack, input.settings);
    std::vector<std::array<std::array<std::vector<float>, levels>, 3>> energies(areas.size());
    parallelItems(int(areas.size()), [&](int i) { // in parallel, as all tiles of the picture may wait for this
        const QRect area = areas[size_t(i)];
        std::array<Plane, 3> planes{Plane(area.width(), area.height()), Plane(area.width(), area.height()), Plane(area.width(), area.height())};
        // Near black and white, samples are clipped and show less noise than there is, so ignore these blocks.
        const int across = area.width() / block;
        std::vector<bool> isClipped(size_t(across + 1) * size_t(area.height() / block + 1));
        SourceRows(input.stack, m_step, input.tiles, area).forRows([&](const PixelRow &row) {
            const int y = row.y - area.top();
            for (const quint16 *const samples : row.channels()) {
                for (int x = 0; x < across * block; ++x) {
                    if (samples[x] < 256 || samples[x] > 65535 - 256)
                        isClipped[size_t(y / block * across + x / block)] = true;
                }
            }
            fromRgb(row.red, row.green, row.blue, row.count, planes[0].row(y), planes[1].row(y), planes[2].row(y));
        });
        Plane details(area.width(), area.height());
        for (size_t c = 0; c < 3; ++c) {
            for (int level = 0; level < levels && 2 * reachOf(level) + block < std::min(area.width(), area.height()); ++level) {
                split(planes[c], level, details);
                collect(details, level, isClipped, energies[size_t(i)][c][size_t(level)]);
            }
        }
    });

    auto noise = std::make_shared<Levels>();
    for (size_t c = 0; c < 3; ++c) {
        float white = 0;
        for (size_t level = 0; level < levels; ++level) {
            std::vector<float> found;
            for (const auto &ofArea : energies)
                found.insert(found.end(), ofArea[c][level].begin(), ofArea[c][level].end());
            float deviation = 0;
            if (!found.empty()) {
                // The calmest blocks contain nothing but noise, though by chance slightly less than usual. The factor
                // below compensates for that.
                const auto calm = found.begin() + qsizetype(found.size() / 25);
                std::ranges::nth_element(found, calm);
                deviation = 1.17f * std::sqrt(*calm);
            }
            if (level == 0)
                white = deviation / whiteNoise[0];
            // The noise of raw photos is coarser than white noise, but anything much stronger belongs to the picture.
            (*noise)[c][level] = std::clamp(deviation, white * whiteNoise[level], 2.5f * white * whiteNoise[level]);
        }
    }
    return noise;
}
