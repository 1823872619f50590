#pragma once

#include "Pipe/core/PipeFilter.h"

/// Converts the picture to Lab, with 16-bit samples, for plug-in filters between this step and LabToRgbFilter. If none
/// of them runs, nothing is converted.
class RgbToLabFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("RgbToLab"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &) const override;

    /// True if a filter between the two steps runs for the tile's picture.
    static bool needsToRun(const StackTile &tile);
};

class LabToRgbFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("LabToRgb"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &) const override;
};
