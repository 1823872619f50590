#include "EngineAdapt/ImageEngineExecutor.h"
#include "base/Rows.h"
#include "support/TestMain.h"

namespace {

/// Doubles all samples. On request, cancels its own delegate or fails.
template<class T>
struct DoubleCommand : HDREngine::BaseCommand<T>
{
    std::function<bool()> atTheEnd = [] { return true; };

    bool doImpl()
    {
        parallelRows(this->source.height(), this->event, [this](int first, int end) {
            for (int y = first; y < end; ++y) {
                std::transform(this->source.row(y), this->source.row(y) + this->source.width() * 3, this->result.row(y),
                               [](T sample) { return T(sample * 2); });
            }
        });
        return atTheEnd();
    }
};

template<class T>
struct TopLeftPixelCommand : HDREngine::BaseCommand<T>
{
    static constexpr auto resultKind = HDREngine::CommandResult::CopiedPixels;
    bool doImpl()
    {
        this->result.row(0)[0] = 9;
        return true;
    }
};

template<class T>
struct HalfWidthCommand : HDREngine::BaseCommand<T>
{
    static constexpr auto resultKind = HDREngine::CommandResult::OwnSize;
    bool doImpl()
    {
        const auto target = this->allocator->alloc(this->source.width() / 2, this->source.height(), 3);
        for (int y = 0; y < target.height(); ++y)
            std::copy_n(this->source.row(y), target.width() * 3, target.row(y));
        return true;
    }
};

HDRImage picture(HDRImageFormat format)
{
    HDRImage image(5, 40, format);
    for (int y = 0; y < image.height(); ++y)
        std::fill_n(image.scanLine(y), image.imageRawSize().width(), uchar(y));
    image.ownAttributes().filePath = "photo.jpg";
    return image;
}

struct Listener : DefaultProgressDelegate
{
    QStringList reports;
    void reportStartedAsync(int value, const ProgressRange &, const QString &) override { reports << QString("started %1").arg(value); }
    void reportFinishedAsync(int value, const ProgressRange &, const QString &) override { reports << QString("finished %1").arg(value); }
};

}

class ImageEngineExecutorTest : public QObject
{
    Q_OBJECT
private slots:
    void runsACommandOnEitherKindOfPicture()
    {
        for (const auto format : {HDRFormatRGB888, HDRFormatRGB161616}) {
            const HDRImage source = picture(format);
            Listener listener;
            const HDRImage doubled = ImageEngineExecutor::exec<DoubleCommand>(source, &listener, [](auto &) {});
            QCOMPARE(doubled.getFilePath(), "photo.jpg");
            QCOMPARE(doubled.constScanLine(39)[14], uchar(78));
            QCOMPARE(source.constScanLine(39)[14], uchar(39));
            QCOMPARE(listener.reports, QStringList({"started 0", "finished 100"}));

            const HDRImage touched = ImageEngineExecutor::exec<TopLeftPixelCommand>(source, nullptr, [](auto &) {});
            QCOMPARE(touched.constScanLine(0)[0], uchar(9));
            QCOMPARE(touched.constScanLine(7)[3], uchar(7));
            QCOMPARE(source.constScanLine(0)[0], uchar(0));

            const HDRImage half = ImageEngineExecutor::exec<HalfWidthCommand>(source, nullptr, [](auto &) {});
            QCOMPARE(half.imageSize(), QSize(2, 40));
            QCOMPARE(half.format(), int(format));
        }
    }

    void aCancelIsNoFailure()
    {
        const HDRImage source = picture(HDRFormatRGB888);
        Listener listener;
        const auto run = [&](bool cancels) {
            ImageEngineExecutor::exec<DoubleCommand>(source, &listener, [&](auto &command) {
                command.atTheEnd = [&listener, cancels] {
                    if (cancels)
                        listener.cancel();
                    return false;
                };
            });
        };
        QVERIFY_EXCEPTION_THROWN(run(false), HDRException);
        QVERIFY_EXCEPTION_THROWN(run(true), CancellationException);
        listener.reports.clear();
        QVERIFY_EXCEPTION_THROWN(run(false), CancellationException);
        QVERIFY(listener.reports.isEmpty());
    }
};
GLINTMARK_TEST(ImageEngineExecutorTest)
#include "ImageEngineExecutorTest.moc"
