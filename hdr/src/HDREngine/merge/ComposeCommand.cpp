#include "HDREngine/merge/ComposeCommand.h"

#include "HDREngine/merge/BilateralFilter.h"
#include "HDREngine/merge/CwRecoverHDRI.h"
#include "HDREngine/merge/ImageResample.h"

#include <algorithm>
#include <cmath>

ComposedDataSet ComposedDataSet::scaled(const QSize &size) const
{
    HDREngine::BaseData<float> smallRadiance(size.width(), size.height(), 3), smallBase(size.width(), size.height(), 1);
    HDREngine::ImageUtils::resize(smallRadiance, radiance);
    HDREngine::ImageUtils::resize(smallBase, baseLayer);
    return {smallRadiance, smallBase, limits};
}

namespace HDREngine {

template<class T>
void ComposeCommand<T>::report(int percent)
{
    if (event && !event->progressHandler(percent))
        throw CancellationException();
}

/// If any time is unknown, sets times for evenly spaced exposures. The brightest one gets 1/1000 s.
template<class T>
void ComposeCommand<T>::deriveExposureTimes()
{
    if (std::all_of(sources.begin(), sources.end(), [](const auto &source) { return source.exposureTime != -1; }))
        return;
    const float step = config.exposureStep < 0.1f || config.exposureStep > 10 ? 1 : config.exposureStep;
    float time = 0.001f;
    for (auto source = sources.rbegin(); source != sources.rend(); ++source) {
        source->exposureTime = time;
        time = float(time * std::exp2(-double(step)));
    }
}

template<class T>
void ComposeCommand<T>::reduceSources(ProgressDelegate *delegate)
{
    const int width = config.composeSize.width(), height = config.composeSize.height();
    if (width < 1 || height < 1 || (width == sources[0].width() && height == sources[0].height()))
        return;
    const auto reducedMask = [&](const BaseData<const unsigned char> &mask) -> BaseData<const unsigned char> {
        if (mask.isNull())
            return mask;
        const BaseData<unsigned char> small(width, height, 1);
        ImageUtils::resize(small, mask);
        return small;
    };
    for (ComposeData<const T> &source : sources) {
        const auto small = BaseData<T>::unset(width, height, 3);
        imageResample(small, BaseData<const T>(source), delegate);
        ComposeData<const T> reduced{BaseData<const T>(small)};
        reduced.removeMask = reducedMask(source.removeMask);
        reduced.addMask = reducedMask(source.addMask);
        reduced.exposureTime = source.exposureTime;
        reduced.hasGaps = source.hasGaps;
        source = reduced;
    }
}

template<class T>
bool ComposeCommand<T>::doImpl()
{
    if (sources.empty() || sources[0].isNull())
        return false;
    CancelOnlyDelegate cancelOnly(event); // progress is reported in a few steps, not by row
    deriveExposureTimes();
    reduceSources(&cancelOnly);

    report(0);
    CwRecoverHDRI recovery;
    if (!recovery.readCameraCurve(config.cameraCurve))
        return false;
    report(34);
    const int width = sources[0].width(), height = sources[0].height();
    const auto radiance = BaseData<float>::unset(width, height, 3), baseLayer = BaseData<float>::unset(width, height, 1);
    if (!recovery.constructHDRI(radiance, baseLayer, sources, &cancelOnly))
        return false;
    report(57);
    MapLimits limits;
    limits.samples = ImageUtils::getMaxMin(radiance, true, &cancelOnly);
    limits.intensity = ImageUtils::getMaxMin(baseLayer, false, &cancelOnly);
    report(99);
    fastBilaterFilter(baseLayer, 0.4f, &cancelOnly);
    limits.base = ImageUtils::getMaxMin(baseLayer, false, &cancelOnly);
    result = {radiance, baseLayer, limits};
    report(100);
    return true;
}

template struct ComposeCommand<unsigned char>;
template struct ComposeCommand<unsigned short>;

}
