#include "EngineAdapt/BracketEngines.h"
#include "support/TestMain.h"
#include "ui/merge/MergeNavigateItem.h"
#include "ui/merge/SplitControlPanel.h"
#include "ui/merge/SplitNavigateItem.h"

#include <QApplication>
#include <QDoubleSpinBox>
#include <QListView>
#include <QMessageBox>
#include <QPainter>
#include <QPushButton>
#include <QRandomGenerator>
#include <QSignalSpy>
#include <QTemporaryDir>

#include <cmath>

namespace {

QMessageBox *openBox()
{
    for (QWidget *widget : QApplication::topLevelWidgets()) {
        if (auto *box = qobject_cast<QMessageBox *>(widget); box && box->isVisible())
            return box;
    }
    return nullptr;
}

QAbstractButton *button(const NavigateItem &page, const QString &text)
{
    for (auto *button : page.itemWidget()->findChildren<QAbstractButton *>()) {
        if (button->text() == text)
            return button;
    }
    return nullptr;
}

/// What the page hands on.
std::optional<ComposeEvent> processed(NavigateItem &page, bool (*answer)() = [] { return true; })
{
    std::optional<ComposeEvent> event;
    page.forwardTransfer([&](const std::any &made) { event = std::any_cast<ComposeEvent>(made); });
    (void)TestSupport::waitFor([&] { return answer() && event; });
    return event;
}

/// Photos of one scene, each a stop brighter than the one before. In one of them there is a dark figure on the left.
QList<HDRImage> bracketWithFigure(int count, int figure)
{
    QList<HDRImage> images;
    for (int i = 0; i < count; ++i) {
        HDRImage image(256, 64, HDRFormatRGB888);
        for (int y = 0; y < 64; ++y) {
            for (int x = 0; x < 256; ++x) {
                const double light = i == figure && x >= 100 && x < 110 ? 12 : 20 + x / 2.0;
                std::fill_n(image.scanLine(y) + 3 * x, 3, uchar(std::min(light * std::exp2(i - count / 2), 255.0)));
            }
        }
        images << image;
    }
    return images;
}

}

class MergePageTest : public QObject
{
    Q_OBJECT
private slots:
    void photosThatFitBecomeABracket()
    {
        const QTemporaryDir folder;
        const auto photo = [&](const QString &name, int grey, const QSize &size) {
            QImage image(size, QImage::Format_RGB888);
            image.fill(qRgb(grey, grey, grey));
            const QString path = folder.filePath(name);
            image.save(path);
            return path;
        };
        const QString bright = photo("bright.png", 200, {60, 40}), dark = photo("dark.png", 30, {60, 40}),
                      small = photo("small.png", 90, {30, 20}), middle = photo("middle.png", 90, {60, 40});
        const QString broken = folder.filePath("broken.png");
        QVERIFY(QFile::copy(bright, broken) && QFile::resize(broken, 20));
        MergeNavigateItem page;
        page.itemWidget()->show();
        QVERIFY(!button(page, "Process")->isEnabled());
        page.openPhotos({bright, dark, small, broken, middle});
        QTRY_VERIFY(openBox());
        QCOMPARE(openBox()->text(), QString("small.png: The images differ in size.\nbroken.png: Unsupported Format"));
        openBox()->accept();
        QTRY_VERIFY(button(page, "Process")->isEnabled());
        const auto *const interval = page.itemWidget()->findChild<QDoubleSpinBox *>();
        QVERIFY(interval->isVisible()); // no photo knows its time
        QTRY_VERIFY2(interval->value() > 1.5, qPrintable(interval->text()));
        QTRY_COMPARE(page.pivot()->current().getFilePath(), dark);

        const auto event = processed(page);
        QVERIFY(event);
        QStringList paths;
        for (const HDRImage &image : event->images)
            paths << image.getFilePath();
        QCOMPARE(paths, QStringList({dark, middle, bright}));
        QVERIFY(event->preview.isValid() && event->masks.isEmpty());
        QTRY_VERIFY(processed(page)); // also when the photos are parked

        auto *const tray = page.itemWidget()->findChild<ThumbnailSlideBar *>();
        auto *const list = tray->findChild<QListView *>();
        list->selectionModel()->select(QItemSelection(list->model()->index(0, 0), list->model()->index(1, 0)), QItemSelectionModel::ClearAndSelect);
        emit tray->removeClicked();
        QTRY_COMPARE(page.pivot()->current().getFilePath(), bright);
        QCOMPARE(list->model()->rowCount(), 1);
    }

    void alignedPhotosOfOneKindAreMerged()
    {
        SourcePhotos photos;
        for (const HDRImage &image : bracketWithFigure(2, -1))
            photos.insertSource(LoadedPhoto(image));
        QVERIFY(!photos.accepts(HDRImage(256, 64, HDRFormatRGB161616)) && !photos.accepts(HDRImage(64, 256, HDRFormatRGB888)));
        const HDRImage cut(200, 60, HDRFormatRGB888);
        photos.setAligned({cut, cut});
        QCOMPARE(photos.all()[1]->image().imageSize(), QSize(200, 60));
        photos.revertAlignment();
        QCOMPARE(photos.all()[1]->image().imageSize(), QSize(256, 64));
    }

    void aClickOnTheEmptyTrayAddsPhotos()
    {
        SourcePhotos photos;
        ThumbnailSlideBar tray(photos);
        tray.show();
        QSignalSpy wanted(&tray, &ThumbnailSlideBar::importClicked);
        for (const bool enabled : {true, false}) {
            tray.setImportEnabled(enabled);
            QTest::mouseClick(tray.findChild<QListView *>()->viewport(), Qt::LeftButton);
            QCOMPARE(wanted.size(), 1);
        }
    }

    void strokesAreUndoneByteForByte()
    {
        GhostMasks masks;
        masks.reset(3, {300, 200});
        QRandomGenerator random(7);
        const auto bytes = [&] {
            QByteArray bytes;
            for (int i = 0; i < 3; ++i) {
                const ImageMasks painted = masks.maskOf(i);
                for (const auto &mask : {painted.addSection, painted.removeSection})
                    bytes += mask.isNull() ? QByteArray(300 * 200, '\0') : QByteArray(reinterpret_cast<const char *>(mask.data()), qsizetype(mask.size()));
            }
            return bytes;
        };
        QList<QByteArray> states{bytes()};
        QVERIFY(masks.isEmpty() && masks.masks().isEmpty());
        for (int stroke = 0; stroke < 12; ++stroke) {
            masks.beginStroke(random.bounded(3), GhostMasks::PaintMode(1 + stroke % 3), 5 + random.bounded(100));
            for (int point = 0; point < 4; ++point)
                masks.strokeTo({random.bounded(-50, 350), random.bounded(-50, 250)});
            states << bytes();
        }
        const QList<ImageMasks> handedOut = masks.masks();
        const QByteArray before(reinterpret_cast<const char *>(handedOut[0].removeSection.data()), 300 * 200);
        for (int step = 11; step >= 0; --step) {
            masks.undo();
            QCOMPARE(bytes(), states[step]);
        }
        masks.strokeTo({50, 50}); // the button is still down
        QVERIFY(masks.isEmpty() && !masks.canUndo());
        QCOMPARE(QByteArray(reinterpret_cast<const char *>(handedOut[0].removeSection.data()), 300 * 200), before);
        for (int step = 1; step <= 12; ++step) {
            masks.redo();
            QCOMPARE(bytes(), states[step]);
        }
        masks.undo();
        masks.beginStroke(0, GhostMasks::PaintMode(1), 5);
        QVERIFY(!masks.canRedo()); // it was painted on what is gone now
    }

    void whatHasMovedIsLeftOut_data()
    {
        QTest::addColumn<int>("photos");
        QTest::addColumn<int>("figure");
        QTest::newRow("among five") << 5 << 2;
        QTest::newRow("in the last of three") << 3 << 2;
        QTest::newRow("in the brighter of two") << 2 << 1;
    }
    void whatHasMovedIsLeftOut()
    {
        QFETCH(int, photos);
        QFETCH(int, figure);
        const auto masks = ImageAutoBrushEngine().apply(bracketWithFigure(photos, figure), nullptr);
        for (int i = 0; i < photos; ++i) {
            int inside = 0, outside = 0;
            for (int x = 0; x < 256; ++x)
                (x >= 100 && x < 110 ? inside : outside) += *masks[i].pixel(x, 30) != 0;
            QVERIFY2(i == figure ? inside > 8 : inside < 2, qPrintable(QString("photo %1: %2").arg(i).arg(inside)));
            QVERIFY2(outside < 18, qPrintable(QString("photo %1: %2").arg(i).arg(outside)));
        }
        QVERIFY_EXCEPTION_THROWN(ImageAutoBrushEngine().apply(bracketWithFigure(1, 0), nullptr), InvalidArgumentException);
    }

    void whereAnAlignedPhotoEndsTheOthersStay()
    {
        QList<HDRImage> photos = bracketWithFigure(3, -1);
        for (int y = 0; y < 64; ++y)
            std::fill_n(photos[2].scanLine(y), 3 * 10, uchar(0));
        const auto masks = ImageAutoBrushEngine().apply(photos, nullptr);
        for (int photo = 0; photo < 3; ++photo)
            QCOMPARE(*masks[photo].pixel(5, 30) != 0, photo == 2);
    }

    void whatIsPaintedTintsThePhoto()
    {
        const HDREngine::BaseData<unsigned char> added(2, 1, 1);
        added.data()[0] = 255;
        added.data()[1] = 1;
        GhostOverlay overlay;
        overlay.brushInColor = Qt::green;
        overlay.setMasks({added, {}});
        QImage photo(2, 1, QImage::Format_RGB32);
        photo.fill(qRgb(100, 100, 100));
        QPainter painter(&photo);
        overlay.paint(&painter, nullptr, nullptr);
        QCOMPARE(photo.pixelColor(0, 0), QColor(30, 208, 30));
        QCOMPARE(photo.pixelColor(1, 0), QColor(100, 100, 100));
    }

    void splitExposuresStayWithinReach()
    {
        SplitControlPanel panel;
        panel.setControlsEnabled(true);
        panel.show();
        const auto boxes = panel.findChildren<QDoubleSpinBox *>();
        const auto type = [](QDoubleSpinBox *box, const QString &number) {
            box->selectAll();
            QTest::keyClicks(box, number);
            QTest::keyClick(box, Qt::Key_Return);
        };
        type(boxes[0], "1.3");
        type(boxes[1], "1.7");
        QCOMPARE(panel.exposures(), QList<double>({1.7 - 1.3, 1.7, 1.7 + 1.3}));
        type(boxes[1], "0");
        type(boxes[0], "3");
        type(boxes[1], "2");
        QCOMPARE(panel.exposures(), QList<double>({1, 2, 3}));
    }

    void aRawPhotoIsSplitOnTheWay()
    {
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no sample photographs");
        SplitNavigateItem page;
        page.itemWidget()->show();
        page.openPhotos({TestSupport::samplesFolder() + "/nikon-d5000-bracket-2.dng"});
        QTRY_VERIFY(button(page, "Process")->isEnabled());
        const auto event = processed(page, [] {
            if (QMessageBox *question = openBox())
                question->button(QMessageBox::Yes)->click();
            return true;
        });
        QVERIFY(event);
        QCOMPARE(event->images.size(), 3);
        QVERIFY(event->images[0].shutterSpeedEx() < event->images[1].shutterSpeedEx());
        QVERIFY(event->options.getCCFFile().endsWith("Raw.CCF"));

        // Other settings than the exposures were made with: they are not passed over without a word
        page.itemWidget()->findChildren<QDoubleSpinBox *>()[0]->setValue(2);
        const auto again = processed(page, [] {
            if (QMessageBox *question = openBox())
                question->button(QMessageBox::Yes)->click();
            return true;
        });
        QVERIFY(again && again->images[0].shutterSpeedEx() < event->images[0].shutterSpeedEx());
    }
};

GLINTMARK_TEST(MergePageTest)
#include "MergePageTest.moc"
