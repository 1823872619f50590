#pragma once

#include "Pipe/core/PipeFilter.h"

#include <QRect>

/// Crops the picture to the part that the user has chosen, in whole pixels. Not in stacks that show the whole picture.
class CropFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("Crop"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override;
    QTransform transform(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;

    /// Returns the crop for a picture of this size at the stack's mip level.
    static QRect cropRect(const ProcessingSettings &, const PipeSettings &, const QSize &input);
};
