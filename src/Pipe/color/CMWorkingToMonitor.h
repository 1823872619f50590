#pragma once

#include "Pipe/core/PipeFilter.h"

#include <atomic>

/// Shows the picture in the monitor's colours. Before that it marks clipped pixels, and lets the picture look like a print on
/// the device of the soft-proofing profile, if the user wants so.
class WorkingToMonitor : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("WorkingToMonitor"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &tile) const override;

    /// The main window's switch. Pictures that are shown have to be told of a change.
    static inline std::atomic<bool> s_marksClipped = false;
    /// Whether the user sees the photo's own colours: without marks on clipped pixels, and without soft proofing.
    static bool isPlain();
};
