#pragma once

#include "Pipe/core/PipeFilter.h"

#include <atomic>

/// Converts the picture to the monitor's colours. On the user's request, also marks clipped pixels, and simulates the
/// device of the soft-proofing profile.
class WorkingToMonitor : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("WorkingToMonitor"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &tile) const override;

    /// The switch in the main window. After a change, the pictures that are shown have to be notified.
    static inline std::atomic<bool> s_marksClipped = false;
    /// True if the user sees the photo's own colours, without marks for clipped pixels and without soft proofing.
    static bool isPlain();
};
