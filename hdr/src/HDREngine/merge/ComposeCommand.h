#pragma once

#include "HDREngine/merge/ComposedDataSet.h"
#include "base/EngineCommandEvent.h"

#include <QString>

#include <vector>

namespace HDREngine {

struct SCoreHDRComposeConfig
{
    float exposureStep = 1;   ///< stops between neighbouring exposures, if times are missing
    QString cameraCurve;      ///< path of a ".CCF" file
    QSize composeSize{0, 0};  ///< of the result; if empty, that of the sources
};

/// Merges a bracket into the radiance of the scene. T is unsigned char or unsigned short.
template<class T>
struct ComposeCommand
{
    std::vector<ComposeData<const T>> sources; ///< of the same size, the darkest first
    SCoreHDRComposeConfig config;
    EngineCommandEvent *event = nullptr;
    ComposedDataSet result;

    /// Returns false if the sources or the curve are invalid. Throws CancellationException.
    bool doImpl();

private:
    void deriveExposureTimes();
    void reduceSources(ProgressDelegate *delegate);
    void report(int percent);
};

}
