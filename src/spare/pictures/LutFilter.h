#pragma once

#include "Pipe/core/PipeFilter.h"

/// A base class for steps that convert each sample of a plain JPEG or TIFF by a table.
class LutFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("LUT"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override { runLut(pipe, tile); }

    /// Converts the tile, with its padding, by a table of 65536 entries. Returns false without a table or an image.
    static bool applyLut(const PipeSettings &pipe, StackTile &tile, const quint16 *table);

protected:
    virtual void runLut(const PipeSettings &pipe, StackTile &tile) const = 0;
};
