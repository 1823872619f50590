#include "EngineAdapt/ImageComposeEngine.h"

#include "EngineAdapt/ImageViews.h"
#include "HDREngine/merge/ComposeCommand.h"
#include "HDREngine/merge/CwRecoverHDRI.h"
#include "HDREngine/merge/ExposureStep.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

/// In seconds; -1 when the photos don't tell, or their pictures say otherwise. Photos that differ in more than the shutter need times that allow for it.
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
    // Whoever makes photos brighter or darker leaves them the time of the shot: then a brighter one doesn't have a longer time
    const auto [darkest, brightest] = std::minmax_element(images.begin(), images.end(), [](const HDRBaseImage &a, const HDRBaseImage &b) { return a.brightnessMean() < b.brightnessMean(); });
    if (images.size() > 1 && times.count(times[0]) == times.size() && brightest->brightnessMean() > 1.1 * darkest->brightnessMean())
        return QList<float>(images.size(), -1);
    return times;
}

template<class T>
ComposedDataSet composeSorted(const QList<HDRImage> &images, const QList<ImageMasks> &masks, const ComposeOptions &options,
                              ProgressDelegate *delegate)
{
    const QList<float> times = exposureTimes({images.begin(), images.end()});
    const bool timesKnown = !times.contains(-1);
    QList<int> order(images.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) {
        return timesKnown ? times[a] < times[b] : images[a].brightnessMean() < images[b].brightnessMean();
    });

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

template<class T>
float stepOf(QList<HDRImage> images, const QString &curve, ProgressDelegate *delegate)
{
    std::stable_sort(images.begin(), images.end(), [](const HDRImage &a, const HDRImage &b) { return a.brightnessMean() < b.brightnessMean(); });
    std::vector<HDREngine::BaseData<const T>> exposures;
    for (const HDRImage &image : std::as_const(images))
        exposures.push_back(viewOf<T>(image));
    HDREngine::CwRecoverHDRI recovery;
    return recovery.readCameraCurve(curve) ? HDREngine::exposureStep(exposures, recovery, delegate) : 1;
}

}

bool ImageComposeEngine::knowsTimes(const QList<HDRBaseImage> &photos)
{
    return !exposureTimes(photos).contains(-1);
}

float ImageComposeEngine::exposureStep(const QList<HDRImage> &images, const ComposeOptions &options, ProgressDelegate *delegate) const
{
    refuseUnlike(images);
    return images[0].isHDRImage() ? stepOf<unsigned short>(images, options.getCCFFile(), delegate)
                                  : stepOf<unsigned char>(images, options.getCCFFile(), delegate);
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
