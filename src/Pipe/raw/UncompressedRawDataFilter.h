#pragma once

#include "Pipe/core/PipeFilter.h"

/// The source of raw photos: the sensor's mosaic at full size, and a picture calculated from its cells at smaller
/// sizes. If the camera delivers colours, or if the sensor has a special pattern (X-Trans), the full size is a picture,
/// too.
///
/// Sets properties of the tile for the following raw steps: "dataFormat", which is 0 for a mosaic, "grx" and "gry"; see
/// BayerPhase.
class UncompressedRawDataFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("UncompressedRawData"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    quint16 whitePoint(const ProcessingSettings &, const PipeSettings &) const override { return 16383; }
    QSize size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override;
};
