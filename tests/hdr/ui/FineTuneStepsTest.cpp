#include "EngineAdapt/ImageConversion.h"
#include "ui/finetune/FineTuneQueueableAdjustmentController.h"

#include "support/SmallDisk.h"
#include "support/TestMain.h"

#include <QRandomGenerator>
#include <QSignalSpy>

#include <cstring>

class FineTuneStepsTest : public QObject
{
    Q_OBJECT

private slots:
    void everyStepCanBeTakenBack_data();
    void everyStepCanBeTakenBack();
    void sameAdjustmentReplacesItself();
    void aCancelledEditPutsItsControlsBack();
    void editsWaitForTheStroke();
    void nothingIsSavedWithoutAFailedEdit();
    void aFullDiskKeepsTheOldFile();
};

namespace {

HDRImage noise(int width, int height, HDRImageFormat format)
{
    HDRImage image(width, height, format);
    QRandomGenerator random(7);
    for (int y = 0; y < height; ++y) {
        for (int i = 0; i < width * bytesPerPixel(format); ++i)
            image.scanLine(y)[i] = uchar(random.bounded(256));
    }
    return image;
}

QByteArray bytesOf(const HDRImage &image)
{
    QByteArray bytes = QByteArray::number(image.width());
    for (int y = 0; y < image.height(); ++y)
        bytes.append(reinterpret_cast<const char *>(image.constScanLine(y)), image.imageRawSize().width());
    return bytes;
}

struct Page
{
    UndoHDRImageScenePivot pivot;
    FineTuneQueueableAdjustmentController controller{pivot, nullptr};

    QByteArray bytes() const { return bytesOf(pivot.current()); }
    void wait()
    {
        while (controller.isWorking())
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
};

FineTuneOptions anyStep(QRandomGenerator &random, const QSize &size)
{
    const QPoint point(random.bounded(size.width()), random.bounded(size.height()));
    const int value = random.bounded(1, 40);
    switch (random.bounded(11)) {
    case 0:
        return CropOptions(QRect(2, 2, size.width() - 4, size.height() - 4), 0);
    case 1:
        return RedEyeOptions{point, 10};
    case 2:
        return BlemishFixerOptions{point, 8, 80};
    case 3:
        return ToothbrushOptions{point, value};
    case 4:
        return ThinifyOptions{0.2, double(value)};
    case 5:
    case 6:
        return QuarterTurn{value % 2 == 0};
    case 7:
        return HighPassOptions{3, value, HighPassOptions::SoftLight};
    default:
        return AdjustBrightContrastOptions{value, 0};
    }
}

}

void FineTuneStepsTest::everyStepCanBeTakenBack_data()
{
    QTest::addColumn<int>("format");
    QTest::newRow("8 bits") << int(HDRFormatRGB888);
    QTest::newRow("16 bits") << int(HDRFormatRGB161616);
}

void FineTuneStepsTest::everyStepCanBeTakenBack()
{
    QFETCH(int, format);
    Page page;
    page.pivot.start(noise(90, 70, HDRImageFormat(format)));
    QList<QByteArray> states{page.bytes()};
    // Keeps all pictures that are ever shown, none of which may change.
    QList<HDRImage> held{page.pivot.current()};
    QList<QByteArray> heldBytes{page.bytes()};
    qsizetype now = 0;
    QRandomGenerator random(3);
    for (int step = 0; step < 150; ++step) {
        const int action = random.bounded(8);
        if (action < 2) {
            now -= page.pivot.canUndo();
            page.controller.undo();
        } else if (action < 4) {
            now += page.pivot.canRedo();
            page.controller.redo();
        } else {
            const QByteArray before = page.bytes();
            const FineTuneOptions options = anyStep(random, page.pivot.current().imageSize());
            if (action == 4) {
                for (int i = 0; i < 4; ++i)
                    page.controller.paintDab(CloneBrushOptions{{0, 9, 100, 50, 0}, 100, 100, 10, 0, false, {20 + i, 20}, {25 + i, 24}});
                page.controller.endStroke();
            } else {
                page.controller.queue(options);
            }
            page.wait();
            states.resize(++now);
            states << page.bytes();
        }
        page.wait();
        QVERIFY2(page.bytes() == states[now], qPrintable(QStringLiteral("step %1, action %2").arg(step).arg(action)));
        QCOMPARE(bytesOf(page.pivot.current()).size(), states[now].size());
        QCOMPARE(page.pivot.canUndo(), now > 0);
        QCOMPARE(page.pivot.canRedo(), now < states.size() - 1);
        held << page.pivot.current();
        heldBytes << page.bytes();
    }
    for (qsizetype i = 0; i < held.size(); ++i)
        QVERIFY(bytesOf(held[i]) == heldBytes[i]);
    QVERIFY(states.size() > 10);
}

void FineTuneStepsTest::sameAdjustmentReplacesItself()
{
    Page direct, page;
    const HDRImage image = noise(40, 30, HDRFormatRGB888);
    direct.pivot.start(image);
    direct.controller.queue(AdjustBrightContrastOptions{20, 0});
    direct.wait();

    page.pivot.start(image);
    QList<int> shown;
    connect(&page.controller, &FineTuneQueueableAdjustmentController::adjustmentChanged, this, [&](const FineTuneOptions &options) {
        if (const auto *brightness = std::get_if<AdjustBrightContrastOptions>(&options))
            shown << brightness->brightness;
    });
    for (const int brightness : {20, 50})
        page.controller.queue(AdjustBrightContrastOptions{brightness, 0});
    page.wait();
    QVERIFY(page.bytes() != direct.bytes());
    page.controller.undo();
    page.wait();
    QCOMPARE(page.bytes(), direct.bytes());
    page.controller.undo();
    page.wait();
    QCOMPARE(page.bytes(), bytesOf(image));
    page.controller.redo();
    page.wait();
    QCOMPARE(shown, (QList<int>{20, 0, 20}));

    // A later adjustment of another type that was undone doesn't affect the next one
    WhiteBalanceOptions warm, tinted;
    warm.setTemperature(5000);
    tinted.setTint(10);
    page.controller.queue(warm);
    page.wait();
    page.controller.undo();
    page.wait();
    QCOMPARE(std::get<WhiteBalanceOptions>(page.pivot.findLastestUndoCommand(warm)), WhiteBalanceOptions());
    for (Page *both : {&direct, &page}) {
        both->controller.queue(tinted);
        both->wait();
    }
    QCOMPARE(page.bytes(), direct.bytes());
}

void FineTuneStepsTest::aCancelledEditPutsItsControlsBack()
{
    Page page;
    page.pivot.start(noise(400, 300, HDRFormatRGB888));
    page.controller.queue(AdjustBrightContrastOptions{20, 0});
    page.wait();
    const QByteArray before = page.bytes();
    QSignalSpy shown(&page.controller, &FineTuneQueueableAdjustmentController::adjustmentChanged);
    QSignalSpy canUndo(&page.controller, &FineTuneQueueableAdjustmentController::undoEnableChanged);
    page.controller.queue(AdjustBrightContrastOptions{50, 0});
    page.controller.queue(QuarterTurn());
    page.controller.line().cancel();
    page.controller.queue(QuarterTurn()); // requested before the end of the edit, for its result
    page.wait();
    QCOMPARE(page.bytes(), before);
    QCOMPARE(shown.size(), 1);
    QCOMPARE(std::get<AdjustBrightContrastOptions>(shown[0][0].value<FineTuneOptions>()).brightness, 20);
    QVERIFY(canUndo.last().first().toBool());
}

void FineTuneStepsTest::editsWaitForTheStroke()
{
    Page page;
    page.pivot.start(noise(400, 300, HDRFormatRGB888));
    const QByteArray before = page.bytes();
    page.controller.queue(HighPassOptions());
    const CloneBrushOptions dab{{0, 20, 100, 50, 0}, 100, 100, 10, 0, false, {50, 50}, {90, 60}};
    page.controller.paintDab(dab); // waits for the edit
    page.controller.undo();        // waits for the stroke
    QVERIFY(page.controller.isWorking());
    page.wait();
    QCOMPARE(page.pivot.peekUndoCommand().index(), FineTuneOptions(HighPassOptions()).index());
    page.controller.endStroke();
    page.wait();
    QCOMPARE(page.pivot.peekUndoCommand().index(), FineTuneOptions(HighPassOptions()).index());
    QVERIFY(page.pivot.canRedo());

    QSignalSpy canUndo(&page.controller, &FineTuneQueueableAdjustmentController::undoEnableChanged);
    page.controller.paintDab(dab);
    page.controller.endStroke();
    QVERIFY(canUndo.last().first().toBool());
    page.controller.undo();
    page.wait();
    QCOMPARE(page.pivot.getHDRScene()->previewItem()->preview().toQImage(), toPreview(page.pivot.current()).toQImage());
    page.controller.undo();
    page.wait();
    QCOMPARE(page.bytes(), before);
}

void FineTuneStepsTest::nothingIsSavedWithoutAFailedEdit()
{
    QTemporaryDir folder;
    Page page;
    page.pivot.start(noise(40, 30, HDRFormatRGB888));
    QSignalSpy saved(&page.controller, &FineTuneQueueableAdjustmentController::saved);
    page.controller.queue(ToothbrushOptions{{-5, 0}, 50});
    page.controller.asyncQueueSaveHDRFile(folder.filePath("a.jpg"));
    page.wait();
    QVERIFY(!QFile::exists(folder.filePath("a.jpg")));
    page.controller.asyncQueueSaveHDRFile(folder.filePath("missing/a.jpg"));
    page.wait();
    QCOMPARE(saved.size(), 0);
    page.controller.asyncQueueSaveHDRFile(folder.filePath("a.jif"));
    page.wait();
    QCOMPARE(saved.size(), 1);
    QCOMPARE(QImage(folder.filePath("a.jif")).size(), QSize(40, 30));
    for (QWidget *message : QApplication::topLevelWidgets())
        message->close();
}

void FineTuneStepsTest::aFullDiskKeepsTheOldFile()
{
    Page page;
    page.pivot.start(noise(1200, 1000, HDRFormatRGB888));
    QSignalSpy saved(&page.controller, &FineTuneQueueableAdjustmentController::saved); // after saving, the program ends
    QTemporaryDir folder;
    SmallDisk disk(folder.filePath("disk"), 1);
    if (!disk.isMounted())
        QSKIP("needs the right to mount a disk");
    for (const char *name : {"a.jpg", "a.tif", "a.png"}) {
        const QString path = folder.filePath("disk/") + name;
        QFile old(path);
        QVERIFY(old.open(QIODevice::ReadWrite) && old.write("old") && old.flush());
        page.controller.asyncQueueSaveHDRFile(path);
        page.wait();
        QCOMPARE(saved.size(), 0);
        QFile now(path);
        QVERIFY(now.open(QIODevice::ReadOnly));
        QCOMPARE(now.readAll(), QByteArray("old"));
    }
    page.controller.asyncQueueSaveHDRFile(folder.filePath("a.jpg"));
    page.wait();
    QCOMPARE(saved.size(), 1);
    for (QWidget *message : QApplication::topLevelWidgets())
        message->close();
}

GLINTMARK_TEST(FineTuneStepsTest)
#include "FineTuneStepsTest.moc"
