#include "batch/BatchProcess.h"

#include "EngineAdapt/HDRFileEngine.h"
#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/HDRImageWriter.h"
#include "EngineAdapt/ImageComposeEngine.h"
#include "base/Outcome.h"
#include "base/ProgressDelegate.h"
#include "batch/HiddenFolder.h"
#include "core/parallel/ParallelLoop.h"
#include "core/values/ShownTexts.h"

#include <QFileInfo>

namespace {

/// Maps the progress of one bracket to its share of the whole run.
class BracketShare : public CancelOnlyDelegate
{
public:
    BracketShare(int index, qsizetype count, ProgressDelegate &whole)
        : CancelOnlyDelegate(&whole), m_before(100 * index), m_range{0, 100 * int(count)}, m_whole(whole)
    {
    }

    void reportStartedAsync(int value, const ProgressRange &range, const QString &) override { report(value, range); }
    void reportProgressAsync(int value, const ProgressRange &range, const QString &) override { report(value, range); }
    void reportFinishedAsync(int value, const ProgressRange &range, const QString &) override { report(value, range); }

private:
    void report(int value, const ProgressRange &range)
    {
        m_whole.reportProgressAsync(m_before + range.convert(value, ProgressRange::Default), m_range, QString());
    }

    const int m_before;
    const ProgressRange m_range;
    ProgressDelegate &m_whole;
};

QList<HDRImage> readPhotos(const GroupEngine::Group &group, ProgressDelegate &delegate)
{
    // Reading more than three at once would need more memory than the merge.
    constexpr int together = 3;
    QList<HDRImage> images(group.size());
    HDRImage *const places = images.data();
    CancelOnlyDelegate cancel(&delegate);
    delegate.reportStartedAsync(0, ProgressRange::Default, QString());
    for (int first = 0; first < group.size(); first += together) {
        delegate.throwIfCancelled();
        parallelItems(std::min(together, int(group.size()) - first), [&](int index) {
            const QString path = group[first + index]->getFilePath();
            try {
                places[first + index] = HDRImageReader().read(path, &cancel);
                if (const QString damage = places[first + index].damage(); !damage.isEmpty())
                    throw IOException(damage); // the user doesn't see the merge before it is saved
            } catch (const CancellationException &) {
                throw;
            } catch (const HDRException &exception) {
                throw IOException(labelled(QFileInfo(path).fileName(), exception.message()));
            }
        });
    }
    for (const HDRImage &image : std::as_const(images)) {
        if (image.format() != images[0].format() || image.imageSize() != images[0].imageSize())
            throw HDRException(QObject::tr("The photos differ in size or kind."));
    }
    delegate.reportFinishedAsync(100, ProgressRange::Default, QString());
    return images;
}

QString processBracket(const GroupEngine::Group &group, const BatchOptions &options, ProgressDelegate &delegate)
{
    // Three steps for reading, merging and saving
    SequenceProgressDelegateProxy progress(3 + options.align.has_value() + unsigned(stepsOf(options.look.appliedTo({}))), &delegate);
    HDRBaseImage brightest;
    const ComposedDataSet merge = BatchProcess::merge(group, options, progress, &brightest);
    const HiddenFolder folder(options.directory);
    // With the photo's own name, catalogs would treat both files as one shot, which is moved and renamed as a whole.
    const QString name = QFileInfo(group[0]->getFilePath()).completeBaseName() + QLatin1String("-HDR"), hdr = name + QLatin1String(".hdr");
    const QString picture = name + (options.type == BatchOptions::Jpeg ? QLatin1String(".jpg") : QLatin1String(".tiff"));
    if (options.saveHdr) {
        CancelOnlyDelegate cancel(&progress);
        HDRFileEngine().writeToFile(folder.filePath(hdr), merge, &cancel);
    }
    const ExternalOptimizationParams look = options.look.appliedTo(firstLook(merge, brightest, &progress));
    const bool sixteenBits = brightest.isHDRImage() || options.type == BatchOptions::Tiff16;
    HDRImage image = applyLook(merge, merge.size(), look, sixteenBits, &progress);
    image.updateAttributesIgnoreSizeAndFormat(*group[0]);
    HDRImageWriter writer;
    if (options.type == BatchOptions::Jpeg)
        writer.setQuality(options.quality);
    else if (options.type == BatchOptions::Tiff16)
        writer.setBps(16);
    writer.write(image, folder.filePath(picture), &progress);
    if (options.saveHdr)
        folder.moveOut(hdr);
    return folder.moveOut(picture);
}

}

QString BatchProcessResult::toString() const
{
    const QString counts = QObject::tr("Results:\nFiles processed:%0\nFiles not processed:%1").arg(saved.size()).arg(totalCount - saved.size());
    return (QStringList{counts, QString()} + problems + saved).join(QLatin1Char('\n'));
}

ComposedDataSet BatchProcess::merge(const GroupEngine::Group &group, const BatchOptions &options, ProgressDelegate &delegate, HDRBaseImage *brightest)
{
    QList<HDRImage> images = readPhotos(group, delegate);
    if (brightest) {
        *brightest = *std::max_element(images.begin(), images.end(), [](const HDRImage &a, const HDRImage &b) {
            return a.brightnessMean() < b.brightnessMean();
        });
    }
    ComposeOptions composing;
    composing.setCCFFileFor(images[0]);
    if (!ImageComposeEngine::knowsTimes({images.begin(), images.end()})) {
        CancelOnlyDelegate cancel(&delegate);
        composing.setFStop(ImageComposeEngine().exposureStep(images, composing, &cancel));
    }
    if (options.align && images.size() > 1)
        images = ImageAlignEngine().align(images, *options.align, options.autoCrop, &delegate);
    else if (options.align)
        delegate.reportFinishedAsync(100, ProgressRange::Default, QString());
    return ImageComposeEngine().compose(std::exchange(images, {}), composing, &delegate);
}

BatchProcessResult BatchProcess::run(const QList<GroupEngine::Group> &groups, const BatchOptions &options, ProgressDelegate &delegate,
                                     const Begins &begins)
{
    BatchProcessResult result{options.directory, int(groups.size()), {}, {}};
    for (int index = 0; index < groups.size() && !delegate.isCancelled(); ++index) {
        const QString path = groups[index][0]->getFilePath();
        begins(index, path);
        BracketShare share(index, groups.size(), delegate);
        auto outcome = Outcome<QString>::of([&] { return processBracket(groups[index], options, share); });
        const QString photo = QFileInfo(path).fileName();
        if (const QString *name = outcome.value())
            result.saved += labelled(photo, QObject::tr("saved as %1").arg(*name));
        else if (!outcome.isCancelled())
            result.problems += outcome.message().startsWith(labelled(photo, {})) ? outcome.message() : labelled(photo, outcome.message());
        share.reportFinishedAsync(100, ProgressRange::Default, QString());
    }
    // Brackets that a cancel has left out
    for (qsizetype index = result.saved.size() + result.problems.size(); index < groups.size(); ++index)
        result.problems += labelled(QFileInfo(groups[index][0]->getFilePath()).fileName(), QObject::tr("not processed"));
    return result;
}
