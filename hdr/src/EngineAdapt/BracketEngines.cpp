/*
 * Two engines that work across all photos of a bracket: one finds what moved, the other averages
 * the photos into an 8-bit preview. Both check the number of photos and then that format and size
 * agree, because the code after that takes both from the first photo. isHDRImage then selects the
 * template instance for 16-bit or 8-bit samples.
 */
#include "EngineAdapt/BracketEngines.h"

#include "EngineAdapt/ImageViews.h"
#include "HDREngine/merge/AutoBrushCommand.h"
#include "HDREngine/merge/BracketKernels.h"
#include "base/Rows.h"

namespace {

// Sources are added in the order of the photos, so the rule that the darkest comes first carries
// over to the command.
template<class T>
QList<HDREngine::BaseData<unsigned char>> findMotion(const QList<HDRImage> &images, ProgressDelegate *delegate)
{
    HDREngine::AutoBrushCommand<T> command;
    for (const HDRImage &image : images)
        command.sources.emplace_back(viewOf<T>(image)).hasGaps = image.attributes().hasGaps;
    command.delegate = delegate;
    command.doImpl();
    return {command.result.begin(), command.result.end()};
}

// Averages the rows from `first` up to but not including `end`. T must match the sample size of
// the photos, because the scan lines are cast to it. The pointer arrays are local, so bands that
// run in parallel share nothing that is written.
template<class T>
void stackRows(const QList<HDRImage> &images, const QList<HDREngine::BaseData<const unsigned char>> &removeMasks, int first, int end,
               uchar *result, qsizetype stride)
{
    const int count = int(images.size());
    std::vector<const T *> rows(count);
    std::vector<const unsigned char *> masks(count);
    for (int y = first; y < end; ++y) {
        for (int i = 0; i < count; ++i) {
            rows[i] = reinterpret_cast<const T *>(images[i].constScanLine(y));
            // A null pointer means that nothing is removed from this photo.
            masks[i] = removeMasks.isEmpty() || removeMasks[i].isNull() ? nullptr : removeMasks[i].row(y);
        }
        HDREngine::stackRow(HDREngine::BracketRow<T>{rows.data(), count, images[0].width()}, masks.data(), result + stride * y);
    }
}

}

QList<HDREngine::BaseData<unsigned char>> ImageAutoBrushEngine::apply(const QList<HDRImage> &images, ProgressDelegate *delegate) const
{
    if (images.size() < 2)
        throw InvalidArgumentException(QStringLiteral("not enough source images to perform auto brush"));
    checkSameFormatAndSize(images);
    return images[0].isHDRImage() ? findMotion<unsigned short>(images, delegate) : findMotion<unsigned char>(images, delegate);
}

HDRPreviewImage PreviewStackImageEngine::stack(const QList<HDRImage> &images,
                                               const QList<HDREngine::BaseData<const unsigned char>> &removeMasks,
                                               ProgressDelegate *delegate) const
{
    if (images.isEmpty())
        throw InvalidArgumentException(QStringLiteral("null preview or empty source images"));
    if (!removeMasks.isEmpty() && removeMasks.size() != images.size())
        throw InvalidArgumentException(QStringLiteral("source image length and mask set count are not matched"));
    checkSameFormatAndSize(images);
    QImage result(images[0].imageSize(), QImage::Format_RGB888);
    if (result.isNull())
        throw OutOfMemoryException();
    // bits() may detach the image, so it is called once before the bands start. Rows are padded to
    // 4 bytes, so offsets need the stride: 5 pixels take 15 bytes, but the stride is 16.
    uchar *const bits = result.bits();
    const auto stride = result.bytesPerLine();
    parallelRows(images[0].height(), delegate, [&](int first, int end) {
        if (images[0].isHDRImage())
            stackRows<unsigned short>(images, removeMasks, first, end, bits, stride);
        else
            stackRows<unsigned char>(images, removeMasks, first, end, bits, stride);
    });
    return {images[0], result};
}
