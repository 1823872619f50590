#pragma once

#include "HDREngine/merge/ComposedDataSet.h"
#include "base/EngineCommandEvent.h"

#include <QString>

#include <vector>

namespace HDREngine {

struct SCoreHDRComposeConfig
{
    float exposureStep = 1;   ///< stops from one exposure to the next, where times are missing
    QString cameraCurve;      ///< path of a ".CCF" file
    QSize composeSize{0, 0};  ///< of the result; empty: as large as the sources
};

/// Merges a bracket into a map of its light. T is unsigned char or unsigned short.
template<class T>
struct ComposeCommand
{
    std::vector<ComposeData<const T>> sources; ///< of one size, the darkest first
    SCoreHDRComposeConfig config;
    EngineCommandEvent *event = nullptr;
    ComposedDataSet result;

    /// False when the sources or the curve don't serve. Throws CancellationException.
    bool doImpl();

private:
    void deriveExposureTimes();
    void reduceSources(ProgressDelegate *delegate);
    void report(int percent);
};

}
