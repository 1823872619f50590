/*
 * Declares sharpening as an adjustment whose parameters are one Sharpness value, used alike by the
 * CPU rows and the device kernels.
 */
#pragma once

#include "Pipe/core/Adjustment.h"
#include "Pipe/detail/DetailKernels.h"

/// Increases the difference in brightness between fine details and the pixels around them.
class SharpenFilter : public Adjustment<DetailKernels::Sharpness>
{
public:
    QString name() const override { return QStringLiteral("Sharpen"); }
    bool needsMainLayerCopy() const override { return true; }

protected:
    std::optional<DetailKernels::Sharpness> parameters(const LayerOptions &, const PipeSettings &photo) const override;
    // rows() reads from two rows above to two rows below, and starts two pixels to the left.
    int reach(const DetailKernels::Sharpness &, const StackTile &) const override { return 2; }
    RowWork rows(const DetailKernels::Sharpness &, const AdjustmentInput &) const override;
    std::vector<CLKernelCall> onDevice(const DetailKernels::Sharpness &, const AdjustmentInput &) const override;
};
