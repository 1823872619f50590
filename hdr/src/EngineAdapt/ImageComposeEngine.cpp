#include "EngineAdapt/ImageComposeEngine.h"

#include "EngineAdapt/ImageViews.h"
#include "HDREngine/merge/ComposeCommand.h"
#include "HDREngine/merge/CwRecoverHDRI.h"
#include "HDREngine/merge/ExposureStep.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

/// In seconds; -1 when the photos don't tell. Photos that differ in more than the shutter need times that allow for it.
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

/// Whether one is clearly brighter than another without a longer time: the light has changed, or they were made darker and brighter afterwards.
bool contradictTimes(const QList<HDRImage> &images, const QList<float> &times)
{
    constexpr double clearly = 1.3;
    for (int a = 0; a < images.size(); ++a) {
        for (int b = 0; b < images.size(); ++b) {
            if (times[a] <= times[b] && images[a].brightnessMean() > clearly * images[b].brightnessMean())
                return true;
        }
    }
    return false;
}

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

template<class T>
ComposedDataSet composeSorted(const QList<HDRImage> &images, const QList<ImageMasks> &masks, const ComposeOptions &options,
                              ProgressDelegate *delegate)
{
    QList<float> times = exposureTimes({images.begin(), images.end()});
    const bool areKnown = !times.contains(-1), areWrong = areKnown && contradictTimes(images, times);
    QList<int> order(images.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return areKnown && !areWrong ? times[a] < times[b] : isDarker(images[a], images[b]); });
    if (areWrong) {
        QList<HDRImage> sorted;
        for (const int i : order)
            sorted << images[i];
        CancelOnlyDelegate cancel(delegate);
        const HDREngine::ExposureSteps steps = stepsBetween<T>(sorted, options.getCCFFile(), &cancel);
        for (int i = 1; i < order.size(); ++i)
            times[order[i]] = times[order[i - 1]] * std::exp2(steps.each[size_t(i) - 1]);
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
    refuseUnlike(images);
    QList<HDRImage> sorted = images;
    std::stable_sort(sorted.begin(), sorted.end(), isDarker);
    return (images[0].isHDRImage() ? stepsBetween<unsigned short> : stepsBetween<unsigned char>)(sorted, options.getCCFFile(), delegate).usual;
}

ComposedDataSet ImageComposeEngine::compose(const QList<HDRImage> &images, const QList<ImageMasks> &masks,
                                            const ComposeOptions &options, ProgressDelegate *delegate) const
{
    if (!masks.isEmpty() && masks.size() != images.size())
        throw InvalidArgumentException(QStringLiteral("masks and image count not matched"));
    refuseUnlike(images);
    return images[0].isHDRImage() ? composeSorted<unsigned short>(images, masks, options, delegate)
                                  : composeSorted<unsigned char>(images, masks, options, delegate);
}
