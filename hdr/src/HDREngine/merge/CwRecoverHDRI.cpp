#include "HDREngine/merge/CwRecoverHDRI.h"

#include "HDREngine/merge/ExposureHistory.h"
#include "HDREngine/merge/ImageUtils.h"
#include "base/Rows.h"

#include <QFile>

#include <algorithm>
#include <cmath>
#include <memory>

namespace HDREngine {

namespace {

/// Interpolates linearly between 256 values, in 256 steps each.
void interpolate(const float *values, int first, int end, std::vector<float> &fine)
{
    for (int j = first; j < end; ++j) {
        const float step = (values[j + 1] - values[j]) / 256;
        for (int i = 0; i < 256; ++i)
            fine[j * 256 + i] = i ? fine[j * 256 + i - 1] + step : values[j];
    }
}

/// Replaces pixels that are masked in some exposures by the radiance of the others.
template<typename T>
class GhostRemoval
{
public:
    GhostRemoval(const std::vector<ComposeData<const T>> &exposures, const float *logTimes, const ResponseTables &tables)
        : m_exposures(exposures), m_logTimes(logTimes), m_tables(tables)
    {
    }

    void correctRow(int y, float *radiance) const
    {
        const size_t count = m_exposures.size();
        std::vector<const unsigned char *> masks(count);
        std::vector<ExposureRow<T>> free(count);
        for (size_t i = 0; i < count; ++i)
            masks[i] = m_exposures[i].removeMask.isNull() ? nullptr : m_exposures[i].removeMask.row(y);
        for (int x = 0; x < m_exposures[0].width(); ++x, radiance += 3) {
            int used = 0, strength = 0;
            for (size_t i = 0; i < count; ++i) {
                const int mask = masks[i] ? std::min(255, masks[i][x] * 3 / 2) : 0;
                if (mask == 0)
                    free[used++] = {m_exposures[i].pixel(x, y), m_logTimes[i], m_exposures[i].hasGaps};
                else if (strength == 0 || strength == 255)
                    strength = mask;
            }
            if (strength == 0 || used == 0)
                continue;
            float light[3];
            radianceRow(free.data(), used, 1, m_tables, light);
            // Clipped samples are only a lower limit of the brightness
            const bool isBurntOut = std::all_of(free.begin(), free.begin() + used, [this](const ExposureRow<T> &row) {
                return std::max({row.samples[0], row.samples[1], row.samples[2]}) >> 8 * (sizeof(T) - 1) >= m_tables.white;
            });
            for (int c = 0; c < 3; ++c) {
                const float known = isBurntOut ? std::max(light[c], radiance[c]) : light[c];
                radiance[c] = (strength * known + (255 - strength) * radiance[c]) / 255;
            }
        }
    }

private:
    const std::vector<ComposeData<const T>> &m_exposures;
    const float *const m_logTimes;
    const ResponseTables m_tables;
};

}

std::array<float, 256> CwRecoverHDRI::weights8()
{
    std::array<float, 256> weights;
    for (int i = 0; i < 256; ++i)
        weights[i] = float(std::min(i, 255 - i));
    constexpr float dark[] = {3.486f, 3.874f, 4.304f, 4.782f, 5.314f, 5.9f, 6.561f, 7.29f, 8.1f};
    constexpr float bright[] = {8.1f, 7, 6, 5, 3, 1, 0.1f, 0.01f, 0.0001f};
    std::copy(std::begin(dark), std::end(dark), weights.begin());
    std::copy(std::begin(bright), std::end(bright), weights.end() - std::size(bright));
    return weights;
}

std::vector<float> CwRecoverHDRI::weights16(const std::array<float, 256> &bytes)
{
    std::vector<float> weights(65536);
    for (int i = 0; i < 65536; ++i)
        weights[i] = float(std::min(i, 65535 - i)) / 256;
    interpolate(bytes.data(), 247, 255, weights);
    interpolate(bytes.data(), 0, 9, weights);
    weights[65280] = bytes[255];
    for (int i = 65281; i < 65536; ++i)
        weights[i] = weights[i - 1] - 3.9e-7f;
    return weights;
}

bool CwRecoverHDRI::readCameraCurve(const QString &path)
{
    constexpr int nameBytes = 520;
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly) || !file.seek(nameBytes))
        return false;
    std::array<std::array<float, 256>, 3> curves;
    if (file.read(reinterpret_cast<char *>(&curves), sizeof curves) != sizeof curves)
        return false;
    m_responses8.clear();
    m_responses16.clear();
    for (const auto &curve : curves) {
        if (!std::all_of(curve.begin(), curve.end(), [](float value) { return std::isfinite(value); }))
            return false;
        for (int i = 0; i < 256; ++i)
            m_responses8.push_back({m_weights8[i], curve[i]});
    }
    std::vector<float> fine(65536, curves[0][255]);
    interpolate(curves[0].data(), 0, 255, fine);
    for (int i = 0; i < 65536; ++i)
        m_responses16.push_back({m_weights16[i], fine[i]});
    return true;
}

template<typename T>
bool CwRecoverHDRI::constructHDRI(const BaseData<float> &radiance, const BaseData<float> &logIntensity,
                                  const std::vector<ComposeData<const T>> &exposures, ProgressDelegate *delegate) const
{
    const auto fits = [&](const auto &data) { return data.hasSameSize(radiance) && !data.isNull(); };
    if (exposures.empty() || m_responses16.empty() || !fits(logIntensity))
        return false;
    std::vector<float> logTimes;
    bool masked = false;
    for (const ComposeData<const T> &exposure : exposures) {
        if (!fits(exposure) || !(exposure.removeMask.isNull() || fits(exposure.removeMask)))
            return false;
        masked |= !exposure.removeMask.isNull();
        logTimes.push_back(std::log(exposure.exposureTime));
    }

    const int white = CExposureHistograms(ImageUtils::resizeLDRs<T>({exposures.back()}, delegate)).white();
    const ResponseTables tables = sizeof(T) == 1 ? ResponseTables{m_responses8.data(), 256, white} : ResponseTables{m_responses16.data(), 0, white};
    std::unique_ptr<const GhostRemoval<T>> ghosts;
    if (masked)
        ghosts = std::make_unique<GhostRemoval<T>>(exposures, logTimes.data(), tables);
    parallelRows(radiance.height(), delegate, [&](int first, int end) {
        std::vector<ExposureRow<T>> rows(exposures.size());
        for (int y = first; y < end; ++y) {
            for (size_t i = 0; i < rows.size(); ++i)
                rows[i] = {exposures[i].row(y), logTimes[i], exposures[i].hasGaps};
            radianceRow(rows.data(), int(rows.size()), radiance.width(), tables, radiance.row(y));
            if (ghosts)
                ghosts->correctRow(y, radiance.row(y));
            logIntensityRow(radiance.row(y), radiance.width(), logIntensity.row(y));
        }
    });
    return true;
}

template bool CwRecoverHDRI::constructHDRI(const BaseData<float> &, const BaseData<float> &,
                                           const std::vector<ComposeData<const unsigned char>> &, ProgressDelegate *) const;
template bool CwRecoverHDRI::constructHDRI(const BaseData<float> &, const BaseData<float> &,
                                           const std::vector<ComposeData<const unsigned short>> &, ProgressDelegate *) const;

}
