#pragma once

#include "Pipe/core/PipeFilter.h"

/// A base for steps that map each sample of a plain JPEG or TIFF through a table.
class LutFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("LUT"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override { runLut(pipe, tile); }

    /// Maps the tile, padding included, through a table of 65536 entries. False without a table or an image.
    static bool applyLut(const PipeSettings &pipe, StackTile &tile, const quint16 *table);

protected:
    virtual void runLut(const PipeSettings &pipe, StackTile &tile) const = 0;
};
