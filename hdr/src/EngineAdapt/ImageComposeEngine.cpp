#include "EngineAdapt/ImageComposeEngine.h"

#include "EngineAdapt/ImageViews.h"
#include "HDREngine/merge/ComposeCommand.h"
#include "HDREngine/merge/CwRecoverHDRI.h"
#include "HDREngine/merge/ExposureStep.h"
#include "HDREngine/merge/ImageResample.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

/// Returns exposure times in seconds, or -1 for photos without one. If the photos also differ in ISO speed or aperture,
/// the times allow for that.
QList<float> exposureTimes(const QList<HDRBaseImage> &images)
{
    const bool sameSettings = std::all_of(images.begin(), images.end(), [&](const HDRBaseImage &image) {
        return image.isoSpeed() == images[0].isoSpeed() && image.fStop() == images[0].fStop();
    });
    QList<float> times;
    for (const HDRBaseImage &image : images) {
        if (sameSettings && std::abs(image.shutterSpeedEx()) > 1e-12)
            times << float(image.shutterSpeedEx());
        else
            times << (std::abs(image.transltedExposureTime()) > 1e-12 ? float(image.transltedExposureTime()) : -1);
    }
    return times;
}

bool isDarker(const HDRBaseImage &a, const HDRBaseImage &b) { return a.brightnessMean() < b.brightnessMean(); }

template<class T>
HDREngine::ExposureSteps stepsBetween(const QList<HDRImage> &sorted, const QString &curve, ProgressDelegate *delegate)
{
    std::vector<HDREngine::BaseData<const T>> exposures;
    for (const HDRImage &image : sorted)
        exposures.push_back(viewOf<T>(image));
    HDREngine::CwRecoverHDRI recovery;
    return recovery.readCameraCurve(curve) ? HDREngine::exposureSteps(exposures, recovery, delegate)
                                           : HDREngine::ExposureSteps{std::vector<float>(exposures.size(), 1)};
}

/// True if most of the photo is brighter. The mean isn't reliable, as a person who walks through the scene changes it.
template<class T>
bool isMostlyBrighter(const HDRImage &photo, const HDRImage &than)
{
    const HDREngine::BaseData<T> one(64, 64, 3), other(64, 64, 3); // so small that the photos needn't be aligned
    HDREngine::imageResample(one, viewOf<T>(photo));
    HDREngine::imageResample(other, viewOf<T>(than));
    int brighter = 0, darker = 0;
    for (size_t i = 0; i < one.size(); ++i) {
        brighter += one.data()[i] > other.data()[i];
        darker += one.data()[i] < other.data()[i];
    }
    return brighter > 3 * darker;
}

/// True if a photo is clearly brighter than another one without a longer exposure time: the light has changed, or the
/// photos were edited. The darkest photo must be first.
template<class T>
bool contradictTimes(const QList<HDRImage> &sorted, const QList<float> &times, const std::vector<float> &steps)
{
    constexpr double clearStops = 0.8;
    for (int a = 0; a < sorted.size(); ++a) {
        double stops = 0;
        for (int b = a + 1; b < sorted.size(); ++b) {
            stops += steps[size_t(b) - 1];
            if (times[a] >= times[b] && stops + std::log2(times[a] / times[b]) > clearStops && isMostlyBrighter<T>(sorted[b], sorted[a]))
                return true;
        }
    }
    return false;
}

template<class T>
ComposedDataSet composeSorted(const QList<HDRImage> &images, const QList<ImageMasks> &masks, const ComposeOptions &options,
                              ProgressDelegate *delegate)
{
    QList<float> times = exposureTimes({images.begin(), images.end()});
    const bool areKnown = !times.contains(-1);
    QList<int> order(images.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return isDarker(images[a], images[b]); });
    if (areKnown && std::adjacent_find(order.begin(), order.end(), [&](int a, int b) { return times[a] >= times[b]; }) != order.end()) {
        QList<HDRImage> sorted;
        QList<float> told;
        for (const int i : order) {
            sorted << images[i];
            told << times[i];
        }
        CancelOnlyDelegate cancel(delegate);
        const std::vector<float> steps = stepsBetween<T>(sorted, options.getCCFFile(), &cancel).each;
        if (contradictTimes<T>(sorted, told, steps)) {
            for (int i = 1; i < order.size(); ++i)
                times[order[i]] = times[order[i - 1]] * std::exp2(steps[size_t(i) - 1]);
        }
        std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return times[a] < times[b]; });
    }

    HDREngine::ComposeCommand<T> command;
    for (const int i : order) {
        HDREngine::ComposeData<const T> source(viewOf<T>(images[i]));
        source.exposureTime = times[i];
        source.hasGaps = images[i].attributes().hasGaps;
        if (!masks.isEmpty()) {
            source.removeMask = masks[i].removeSection;
            source.addMask = masks[i].addSection;
        }
        command.sources.push_back(source);
    }
    command.config = {options.fStop(), options.getCCFFile(), options.composeSize()};
    EngineCommandEvent event(ProgressRange::Default.maximum, delegate);
    command.event = &event;
    if (!command.doImpl())
        throw HDRException(QObject::tr("Unknown exception"));
    event.completeHandler();
    return command.result;
}
}

bool ImageComposeEngine::knowsTimes(const QList<HDRBaseImage> &photos)
{
    return !exposureTimes(photos).contains(-1);
}

float ImageComposeEngine::exposureStep(const QList<HDRImage> &images, const ComposeOptions &options, ProgressDelegate *delegate) const
{
    checkSameFormatAndSize(images);
    QList<HDRImage> sorted = images;
    std::stable_sort(sorted.begin(), sorted.end(), isDarker);
    return (images[0].isHDRImage() ? stepsBetween<unsigned short> : stepsBetween<unsigned char>)(sorted, options.getCCFFile(), delegate).usual;
}

ComposedDataSet ImageComposeEngine::compose(const QList<HDRImage> &images, const QList<ImageMasks> &masks,
                                            const ComposeOptions &options, ProgressDelegate *delegate) const
{
    if (!masks.isEmpty() && masks.size() != images.size())
        throw InvalidArgumentException(QStringLiteral("masks and image count not matched"));
    checkSameFormatAndSize(images);
    return images[0].isHDRImage() ? composeSorted<unsigned short>(images, masks, options, delegate)
                                  : composeSorted<unsigned char>(images, masks, options, delegate);
}
