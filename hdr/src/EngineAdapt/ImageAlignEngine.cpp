#include "EngineAdapt/ImageAlignEngine.h"

#include "EngineAdapt/ImageViews.h"
#include "HDREngine/Align/AlignMatrix.h"

namespace {

template<class T>
QList<HDRImage> aligned(const QList<HDRImage> &images, ImageAlignEngine::AlignMethod method, bool autoCrop, ProgressDelegate *delegate)
{
    const bool byEdge = method == ImageAlignEngine::EdgeBased;
    std::vector<HDREngine::BaseData<const T>> exposures;
    for (const HDRImage &image : images)
        exposures.push_back(viewOf<T>(image));
    const auto matrices = byEdge ? HDREngine::alignByEdge(exposures, delegate) : HDREngine::alignByFeature(exposures, delegate);

    HDREngine::HDRRect<int> part = {0, 0, images.first().width(), images.first().height()};
    if (autoCrop) {
        const auto common = HDREngine::getAutoCropRect(matrices, part.right, part.bottom);
        if (!common)
            throw HDRException(QObject::tr("The photos don't overlap."));
        part = *common;
    }
    const bool isWhole = part.width() == images.first().width() && part.height() == images.first().height();

    CancelOnlyDelegate quiet(delegate);
    const int found = byEdge ? 80 : 55;
    QList<HDRImage> results;
    for (qsizetype i = 0; i < images.size(); ++i) {
        if (delegate)
            delegate->reportProgressAsync(found + int((i + 1) * (100 - found) / images.size()), ProgressRange::Default, QString());
        if (isWhole && matrices[std::size_t(i)] == HDREngine::identityMatrix) {
            results << images[i];
            continue;
        }
        HDRImage result(part.width(), part.height(), HDRImageFormat(images[i].format()), images[i]);
        if (result.isNull())
            throw OutOfMemoryException();
        result.ownAttributes().hasGaps = true;
        HDREngine::warpImage(exposures[std::size_t(i)], matrices[std::size_t(i)], part.left, part.top, viewOf<T>(result), &quiet);
        results << result;
    }
    return results;
}

}

QList<HDRImage> ImageAlignEngine::align(const QList<HDRImage> &images, AlignMethod method, bool autoCrop, ProgressDelegate *delegate) const
{
    if (images.isEmpty() || images.first().isNull())
        throw InvalidArgumentException(QStringLiteral("null align images"));
    checkSameFormatAndSize(images);
    if (delegate) {
        delegate->throwIfCancelled();
        delegate->reportStartedAsync(0, ProgressRange::Default, QString());
    }
    const QList<HDRImage> results = images.first().isHDRImage() ? aligned<unsigned short>(images, method, autoCrop, delegate)
                                                                : aligned<unsigned char>(images, method, autoCrop, delegate);
    if (delegate) {
        delegate->throwIfCancelled();
        delegate->reportFinishedAsync(100, ProgressRange::Default, QString());
    }
    return results;
}
