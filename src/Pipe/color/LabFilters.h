#pragma once

#include "Pipe/core/PipeFilter.h"

/// Filters that plug-ins put between this one and LabToRgbFilter get the picture in Lab, as 16-bit samples. Where none of them
/// runs, nothing is converted.
class RgbToLabFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("RgbToLab"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &) const override;

    /// Whether a filter between the two runs for the tile's picture.
    static bool needsToRun(const StackTile &tile);
};

class LabToRgbFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("LabToRgb"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &) const override;
};
