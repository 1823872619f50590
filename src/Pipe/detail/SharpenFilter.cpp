/*
 * Sharpens by comparing the brightness of each pixel with that of its neighbours. rows() does this
 * on the CPU from a brightness copy of the whole area, while onDevice() describes the same two
 * steps as kernels: first the brightness, then the sharpening.
 */
#include "Pipe/detail/SharpenFilter.h"

std::optional<DetailKernels::Sharpness> SharpenFilter::parameters(const LayerOptions &options, const PipeSettings &photo) const
{
    const int amount = options.own(Options::newsharpen);
    if (!options.own(Options::sharpenon) || amount == 0)
        return {};
    // An amount of 50 becomes 0.5. The threshold moves to the scale of 16-bit samples: 10 becomes
    // 1280, and the limit 512 becomes 65536.
    return DetailKernels::Sharpness{float(amount) / 100, std::clamp(options.get(Options::sharpensense), 0, 512) * 128, photo.mip};
}

RowWork SharpenFilter::rows(const DetailKernels::Sharpness &sharpness, const AdjustmentInput &input) const
{
    // Calculates the brightness of all pixels once, because each row is used five times.
    const QRect area = input.around->area;
    const std::shared_ptr<quint16[]> luma = std::make_shared_for_overwrite<quint16[]>(size_t(area.width()) * size_t(area.height()));
    for (int y = 0; y < area.height(); ++y)
        input.around->readMixed(area.top() + y, DetailKernels::luma, luma.get() + y * qsizetype(area.width()));
    return [=](const PixelRow &row) {
        const quint16 *rows[5];
        // Each pointer starts two pixels left of the row, and rows[2] is the row itself. So the
        // area must extend two pixels beyond it on every side.
        for (int i = 0; i < 5; ++i)
            rows[i] = luma.get() + qsizetype(row.y - 2 + i - area.top()) * area.width() + row.x - 2 - area.left();
        DetailKernels::sharpen(row.red, row.green, row.blue, row.count, rows, sharpness);
    };
}

std::vector<CLKernelCall> SharpenFilter::onDevice(const DetailKernels::Sharpness &sharpness, const AdjustmentInput &) const
{
    return {{"luma", {}, 4}, {"rgbSharpen_Planar", {sharpness.amount, sharpness.threshold, sharpness.mip}}};
}
