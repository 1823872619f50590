#include "EngineAdapt/BracketEngines.h"
#include "EngineAdapt/ImageComposeEngine.h"
#include "base/ProcessingDialog.h"
#include "batch/BatchProcess.h"
#include "hdr/OpenDialog.h"
#include "rawdecoder/RawWriter.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "support/TestMain.h"
#include "ui/merge/EvIntervalControl.h"
#include "ui/merge/MergeControlPanel.h"
#include "ui/merge/MergeNavigateItem.h"
#include "ui/merge/SplitControlPanel.h"
#include "ui/merge/SplitNavigateItem.h"
#include "ui/page/PageFrame.h"
#include "ui/view/HDRImageViewer.h"
#include "ui/widgets/ColorPickerButton.h"
#include "ui/widgets/HDRSlider.h"

#include <QApplication>
#include <QComboBox>
#include <QDoubleSpinBox>
#include <QFileDialog>
#include <QFileInfo>
#include <QGraphicsEllipseItem>
#include <QListView>
#include <QMessageBox>
#include <QPainter>
#include <QPushButton>
#include <QRandomGenerator>
#include <QSettings>
#include <QShortcut>
#include <QSignalSpy>
#include <QSpinBox>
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

/// Returns the data that the page passes on.
std::optional<ComposeEvent> processed(NavigateItem &page, bool (*answer)() = [] { return true; })
{
    std::optional<ComposeEvent> event;
    page.forwardTransfer([&](const std::any &made) { event = std::any_cast<ComposeEvent>(made); });
    (void)TestSupport::waitFor([&] { return answer() && event; });
    return event;
}

/// Returns photos of one scene, each a stop brighter than the previous one.
/// One of them contains a dark figure on the left.
QList<HDRImage> bracketWithFigure(int count, int figure)
{
    QList<HDRImage> images;
    for (int i = 0; i < count; ++i) {
        HDRImage image(256, 64, HDRFormatRGB888);
        for (int y = 0; y < 64; ++y) {
            for (int x = 0; x < 256; ++x) {
                // As bright as the background behind it.
                const bool isBadge = std::abs(x - 105) < 3 && std::abs(y - 50) < 3;
                const double light = i == figure && x >= 100 && x < 110 && !isBadge ? 12 : 20 + x / 2.0;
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
    const QTemporaryDir m_settings;

private slots:
    void initTestCase() { QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, m_settings.path()); }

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
        QCOMPARE(TestSupport::shown(*page.itemWidget()->findChild<MergeControlPanel *>()).mid(0, 24), TestSupport::lines(R"(
            Step 1: Merge
            Combine two or more photos of the same scene to create a beautifully exposed high dynamic range (HDR) image. For best results, vary only the shutter speed and keep the camera steady between shots.
            Camera response curve profile:
            {*Auto Select | Canon | Casio | FujiFilm | Kodak | Konica Minolta | Leica | Nikon | Olympus | Panasonic | Sony} off
            Alignment: off
            Method: off
            {*Edge-based | Feature-based} off
            [ ] Auto crop off
            [Align] off
            Custom editing: off
            Click a thumbnail in the tray and brush in or brush out areas in the preview window. Use the Eraser to refine or remove a brushstroke. off
            [Auto brush] off
            If ghosts remain where someone moved, select one photo and brush that area in. off
            [Brush in] off
            [] off
            [Brush out] off
            [] off
            [Eraser] off
            [Clear] off
            Brush size: off
            200, 5…600 off
            200, 5…600 off
            [ ] Show brushstrokes off
            [ ] Preview Alignment off
)")); // without photos; the last line is the scroll bar
        page.openPhotos({bright, dark, small, broken, middle});
        QTRY_VERIFY(openBox());
        QCOMPARE(openBox()->text(), QString("small.png: The photos differ in size or kind.\nbroken.png: Unsupported Format"));
        openBox()->accept();
        QTRY_VERIFY(button(page, "Process")->isEnabled());
        auto *const interval = page.itemWidget()->findChild<QDoubleSpinBox *>();
        QVERIFY(interval->isVisible()); // no photo has an exposure time
        QTRY_VERIFY2(interval->value() > 1.5, qPrintable(interval->text()));
        QTRY_COMPARE(page.pivot()->current().getFilePath(), dark);
        const double measured = interval->value();
        interval->setValue(3.7); // the field accepts whole stops only
        QCOMPARE(interval->value(), 3.0);
        // And the slider moves there.
        QVERIFY(TestSupport::shown(*page.itemWidget()->findChild<MergeControlPanel *>()).contains("30, 0…100"));

        const auto event = processed(page);
        QVERIFY(event);
        QStringList paths;
        for (const HDRImage &image : event->images)
            paths << image.getFilePath();
        QCOMPARE(paths, QStringList({dark, middle, bright}));
        QVERIFY(event->preview.isValid() && event->masks.isEmpty());
        QCOMPARE(event->preview.size(), QSize(300, 200));
        QVERIFY(event->look == firstLook(event->preview, event->images[2], nullptr));
        QCOMPARE(event->options.fStop(), float(interval->value()));
        QCOMPARE(QFileInfo(event->options.getCCFFile()).fileName(), "Canon.CCF");
        QTRY_VERIFY(processed(page)); // also while the photos' pixels are in the scratch file

        GroupEngine::Group group; // a batch uses the same distance as the page initially does
        for (const QString &path : paths) {
            const auto photo = std::make_shared<HDRThumbnailImage>();
            photo->ownAttributes().filePath = path;
            group << photo;
        }
        DefaultProgressDelegate delegate;
        ComposeOptions options = event->options;
        options.setFStop(float(measured));
        const double ratio = BatchProcess::merge(group, {}, delegate).limits.samples.max / ImageComposeEngine().compose(event->images, options, nullptr).limits.samples.max;
        QVERIFY2(std::abs(ratio - 1) < 0.1, qPrintable(QString::number(ratio)));

        // When a photo is removed, the previous one is shown. When others are
        // added in between, the first of them is shown.
        auto *const tray = page.itemWidget()->findChild<ThumbnailSlideBar *>();
        auto *const list = tray->findChild<QListView *>();
        tray->activate(2);
        emit tray->removeClicked();
        QTRY_COMPARE(page.pivot()->current().getFilePath(), middle);
        QCOMPARE(list->model()->rowCount(), 2);
        page.openPhotos({bright});
        QTRY_COMPARE(page.pivot()->current().getFilePath(), dark);
        QCOMPARE(list->model()->rowCount(), 3);
        QVERIFY(!openBox()); // the problem with the first photos was already reported
        button(page, "Brush in")->click();
        for (const int photo : {1, 0})
            QTest::mouseClick(list->viewport(), Qt::LeftButton, photo ? Qt::NoModifier : Qt::ControlModifier, list->visualRect(list->model()->index(photo, 0)).center());
        QVERIFY(!openDialog<QFileDialog>(page.itemWidget())); // only an empty tray opens the file dialog
        emit tray->removeClicked();
        QTRY_COMPARE(page.pivot()->current().getFilePath(), bright);
        list->clearSelection();
        emit tray->removeClicked(); // no photo is selected
        QCOMPARE(list->model()->rowCount(), 1);
        tray->activate(0);
        QVERIFY(button(page, "Process")->isEnabled() && !button(page, "Align")->isEnabled() && !button(page, "Preview Alignment")->isEnabled());
        QVERIFY(!button(page, "Brush in")->isChecked());
        emit tray->removeClicked();
        QVERIFY(!button(page, "Process")->isEnabled());
        QVERIFY(page.pivot()->current().isNull() && !page.pivot()->getHDRScene()->previewItem());
        QCOMPARE(TestSupport::shown(*tray), QStringList({"[Add Photos]", "[Remove Photos] off"}));
        page.itemWidget()->findChild<MergeControlPanel *>()->setPhotos(3, true);
        QVERIFY(!interval->isVisible()); // the photos have exposure times
    }

    void photosAreAlignedAndPaintedOn()
    {
        QImage scene(460, 300, QImage::Format_RGB888);
        scene.fill(Qt::darkGray);
        QRandomGenerator random(3);
        {
            QPainter painter(&scene);
            for (int i = 0; i < 300; ++i) { // not as arguments, which compilers evaluate in different orders
                const QColor color = QColor::fromRgb(random.generate());
                const int height = random.bounded(5, 50), width = random.bounded(5, 50), y = random.bounded(290), x = random.bounded(450);
                painter.fillRect(x, y, width, height, color);
            }
        }
        const QTemporaryDir folder;
        QStringList paths;
        for (const int photo : {0, 1, 2}) { // the camera has moved, and there is a person in the second photo
            QImage image = scene.copy(20 * photo, 0, 400, 300);
            QPainter painter(&image);
            if (photo == 1)
                painter.fillRect(200, 100, 30, 120, Qt::black);
            painter.fillRect(image.rect(), QColor(0, 0, 0, 170 - 80 * photo));
            painter.end();
            paths << folder.filePath(QString("%1.png").arg(photo));
            image.save(paths.last());
        }
        MergeNavigateItem page;
        QWidget *const window = page.itemWidget();
        window->resize(1200, 800);
        window->show();
        auto *const tray = window->findChild<ThumbnailSlideBar *>();
        QVERIFY(!button(page, "Align")->isEnabled());
        emit tray->importClicked();
        const QStringList kinds = openDialog<QFileDialog>(window)->nameFilters();
        QCOMPARE(kinds.value(0), "All Files (*.*)");
        QCOMPARE(openDialog<QFileDialog>(window)->fileMode(), QFileDialog::ExistingFiles);
        QVERIFY(kinds.contains("PNG files ( *.png *.PNG )") && kinds.contains("Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)") && !kinds.contains(""));
        emit openDialog<QFileDialog>(window)->filesSelected(paths);
        QTRY_VERIFY(button(page, "Process")->isEnabled() && button(page, "Align")->isEnabled());
        openDialog<QFileDialog>(window)->reject();
        emit tray->importClicked(); // opens the folder of the last photos
        QTRY_COMPARE(openDialog<QFileDialog>(window)->directory().path(), folder.path());
        openDialog<QFileDialog>(window)->reject();
        button(page, "Auto crop")->setChecked(true);
        const auto size = [&page] { return page.pivot()->current().imageSize(); };
        const auto shown = [&page] {
            const auto *const preview = page.pivot()->getHDRScene()->previewItem();
            return preview ? preview->preview().toQImage() : QImage();
        };
        QTRY_COMPARE(size(), QSize(400, 300));
        QTRY_COMPARE(shown().size(), size());
        button(page, "Align")->click();
        QTRY_VERIFY(button(page, "Align")->isChecked());
        QTRY_COMPARE(shown().size(), size());
        QVERIFY2(std::abs(size().width() - 360) < 6, qPrintable(QString::number(size().width())));

        tray->activate(1);
        button(page, "Brush in")->click();
        auto *const viewer = static_cast<PageFrame *>(window)->viewer();
        QTRY_COMPARE(shown().size(), size());
        for (auto *const slider : window->findChildren<QSlider *>())
            slider->setValue(slider->maximum() == 600 ? 44 : slider->value()); // the slider of the brush size
        QCOMPARE(window->findChild<QSpinBox *>()->value(), 44);
        window->findChild<QSpinBox *>()->setValue(30);
        const auto ring = [&page] { // the outline of the brush
            double width = 0;
            for (const QGraphicsItem *const item : page.pivot()->getHDRScene()->items()) {
                if (const auto *const circle = qgraphicsitem_cast<const QGraphicsEllipseItem *>(item))
                    width = circle->rect().width();
            }
            return width;
        };
        QCOMPARE(ring(), 30.0); // the same size as its marks
        const auto stroke = [&] {
            TestSupport::drag(viewer->viewport(), viewer->mapFromScene(QPointF(60, 250)), viewer->mapFromScene(QPointF(100, 250)));
        };
        stroke();
        const auto painted = [&page] { // the marks of each photo, in that place and beside it
            QString text;
            const auto event = processed(page);
            for (const ImageMasks &masks : event ? event->masks : QList<ImageMasks>()) {
                for (const int x : {100, 150}) {
                    const auto has = [x](const GhostMasks::Mask &mask) { return !mask.isNull() && *mask.pixel(x, 250); };
                    text += ".+-?"[has(masks.addSection) + 2 * has(masks.removeSection)];
                }
            }
            return text;
        };
        QCOMPARE(painted(), "-.+.-.");
        const auto press = [window](const QKeySequence &keys) {
            for (auto *shortcut : window->findChildren<QShortcut *>()) {
                if (shortcut->key() == keys)
                    emit shortcut->activated();
            }
        };
        press(QKeySequence::Undo);
        QCOMPARE(painted(), "");
        press(QKeySequence::Redo);
        QCOMPARE(painted(), "-.+.-.");
        button(page, "Brush out")->click();
        stroke();
        QCOMPARE(painted(), "..-...");
        button(page, "Brush in")->click();
        stroke();
        QCOMPARE(painted(), "-.+.-.");
        press(QKeySequence::Undo);
        button(page, "Brush out")->click();
        const auto pointer = [&page] { return page.pivot()->getHDRScene()->previewItem()->cursor().pixmap().toImage(); };
        QCOMPARE(pointer(), QPixmap(":/resources/images/Brush_cur.png").toImage());
        QCOMPARE(ring(), 30.0);
        button(page, "Eraser")->click();
        QCOMPARE(pointer(), QPixmap(":/resources/images/Eraser_cur.png").toImage());
        stroke();
        QCOMPARE(painted(), "");
        press(QKeySequence::Undo);
        press(QKeySequence::Undo);
        QCOMPARE(painted(), "-.+.-.");

        // Marks are shown on the photo, in their colour
        const auto tint = [viewer] {
            const QImage picture = viewer->viewport()->grab().toImage();
            const QColor colour = picture.pixelColor(viewer->mapFromScene(QPointF(75, 250)));
            return colour.green() > 170 ? "green" : colour.red() > 170 ? "red" : colour.blue() > 170 ? "blue" : "none";
        };
        QCOMPARE(tint(), "green");
        button(page, "Show brushstrokes")->click();
        QCOMPARE(tint(), "none");
        button(page, "Brush in")->click();
        QCOMPARE(tint(), "green");
        window->findChild<ColorPickerButton *>()->setDefaultColor(Qt::blue);
        QCOMPARE(tint(), "blue");
        const QImage second = shown();
        tray->activate(0);
        QTRY_VERIFY(shown() != second);
        QCOMPARE(tint(), "red");
        for (const auto &[colour, name] : {std::pair(Qt::blue, "blue"), {Qt::red, "red"}}) {
            window->findChildren<ColorPickerButton *>()[1]->setDefaultColor(colour);
            QCOMPARE(tint(), name);
        }
        tray->activate(1);
        QTRY_COMPARE(shown(), second);
        QCOMPARE(tint(), "blue");

        // Shows all photos on top of each other
        const QImage alone = shown();
        button(page, "Preview Alignment")->click();
        QTRY_VERIFY(shown() != alone);
        QCOMPARE(tint(), "none");
        const auto brightness = [](const QImage &picture) { return qGray(picture.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixel(0, 0)); };
        QVERIFY2(std::abs(brightness(shown()) - brightness(alone)) < 25, qPrintable(QString("%1 %2").arg(brightness(shown())).arg(brightness(alone))));
        QCOMPARE(tray->selected(), (QList<int>{0, 1, 2}));
        QCOMPARE(TestSupport::shown(*tray), QStringList({"[Add Photos] off", "[Remove Photos] off", "-* ", "-* ", "-* "}));
        QVERIFY(!button(page, "Align")->isEnabled());
        const QImage all = shown();
        auto *const list = tray->findChild<QListView *>();
        // Not this photo.
        QTest::mouseClick(list->viewport(), Qt::LeftButton, {}, list->visualRect(list->model()->index(2, 0)).center());
        QTRY_VERIFY(shown() != all);
        for (const int photo : {2, 0}) // now this photo, but not the first one
            QTest::mouseClick(list->viewport(), Qt::LeftButton, {}, list->visualRect(list->model()->index(photo, 0)).center());
        QTRY_VERIFY(brightness(shown()) > brightness(alone));
        QCOMPARE(shown().pixelColor(75, 250), alone.pixelColor(75, 250)); // the last photo is painted out there
        stroke(); // is invisible and has no effect
        press(QKeySequence::Undo);
        QTest::keyClick(tray, Qt::Key_Delete);
        QVERIFY(!openBox());
        button(page, "Preview Alignment")->click();
        QCOMPARE(tray->active(), 1);
        QTRY_COMPARE(shown(), alone);
        button(page, "Preview Alignment")->click();
        QTRY_VERIFY(shown() != alone);
        button(page, "Preview Alignment")->click(); // the photo that was shown before is still active
        QTRY_COMPARE(shown(), alone);
        QCOMPARE(painted(), "-.+.-.");

        // The program asks before marks are lost
        const auto answer = [](QMessageBox::StandardButton button) {
            QTRY_VERIFY(openBox());
            QVERIFY(openBox()->defaultButton() == openBox()->button(QMessageBox::No));
            openBox()->button(button)->click();
            QTRY_VERIFY(!openBox());
        };
        button(page, "Align")->click();
        answer(QMessageBox::No);
        QVERIFY(button(page, "Align")->isChecked());
        QCOMPARE(painted(), "-.+.-.");
        QTest::keyClick(tray, Qt::Key_Delete);
        answer(QMessageBox::No);
        QCOMPARE(tray->findChild<QListView *>()->model()->rowCount(), 3);

        button(page, "Show brushstrokes")->click();
        button(page, "Auto brush")->click();
        answer(QMessageBox::Yes);
        std::optional<ComposeEvent> event;
        QVERIFY(TestSupport::waitFor([&] { return (event = processed(page)) && event->masks.size() == 3 && *event->masks[1].removeSection.pixel(195, 160); }));
        for (const int other : {0, 2})
            QVERIFY(!*event->masks[other].removeSection.pixel(195, 160));
        QVERIFY(button(page, "Show brushstrokes")->isChecked());
        stroke();
        QCOMPARE(tint(), "blue");
        button(page, "Clear")->click();
        answer(QMessageBox::Yes);
        QCOMPARE(tint(), "none");
        QCOMPARE(painted(), "");
        button(page, "Align")->click();
        QTRY_COMPARE(size(), QSize(400, 300));
        QTRY_COMPARE(shown().size(), size());
        QVERIFY(!button(page, "Align")->isChecked());
        QCOMPARE(TestSupport::shown(*window->findChild<MergeControlPanel *>()), TestSupport::lines(R"(
            Step 1: Merge
            Combine two or more photos of the same scene to create a beautifully exposed high dynamic range (HDR) image. For best results, vary only the shutter speed and keep the camera steady between shots.
            Camera response curve profile:
            {*Auto Select | Canon | Casio | FujiFilm | Kodak | Konica Minolta | Leica | Nikon | Olympus | Panasonic | Sony}
            EV interval:
            1.0, 0…10
            10, 0…100
            Alignment:
            Method:
            {*Edge-based | Feature-based}
            [x] Auto crop
            [Align]
            Custom editing:
            Click a thumbnail in the tray and brush in or brush out areas in the preview window. Use the Eraser to refine or remove a brushstroke.
            [Auto brush]
            If ghosts remain where someone moved, select one photo and brush that area in.
            [Brush in: on]
            []
            [Brush out]
            []
            [Eraser]
            [Clear]
            Brush size:
            30, 5…600
            30, 5…600
            [x] Show brushstrokes
            [ ] Preview Alignment
)"));

        // Marks are deleted if the photos are aligned again. If one photo is removed, those of the others stay.
        stroke();
        QVERIFY(!painted().isEmpty());
        button(page, "Align")->click();
        answer(QMessageBox::Yes);
        QTRY_VERIFY(button(page, "Align")->isChecked());
        QCOMPARE(painted(), "");
        emit tray->removeClicked();
        answer(QMessageBox::Yes);
        QTRY_COMPARE(size(), QSize(400, 300));
        QCOMPARE(list->model()->rowCount(), 2);
        QVERIFY(!button(page, "Align")->isChecked());
        stroke();
        QCOMPARE(painted().size(), 4);

        // The choices are restored at the next start
        for (auto *box : window->findChildren<QComboBox *>())
            box->setCurrentText(box->findText("Kodak") < 0 ? "Feature-based" : "Kodak");
        const auto chosen = processed(page);
        QVERIFY(chosen);
        QCOMPARE(QFileInfo(chosen->options.getCCFFile()).fileName(), "Kodak.CCF");
        const MergeNavigateItem later;
        const QStringList again = TestSupport::shown(*later.itemWidget());
        QCOMPARE(again.filter("*") + again.filter("crop"), QStringList({
            "  {Auto Select | Canon | Casio | FujiFilm | *Kodak | Konica Minolta | Leica | Nikon | Olympus | Panasonic | Sony} off",
            "  {Edge-based | *Feature-based} off", "  [x] Auto crop off"}));
        QList<QColor> colours;
        for (const auto *const colour : later.itemWidget()->findChildren<ColorPickerButton *>())
            colours << colour->pickedColor();
        QCOMPARE(colours, (QList<QColor>{Qt::blue, Qt::red}));
        QCOMPARE(later.itemWidget()->findChild<MergeControlPanel *>()->alignMethod(), ImageAlignEngine::FeatureBased);
    }

    void aFailedMergeIsToldAndCanBeTriedAgain()
    {
        struct Page : MergeNavigateItem
        {
            using SourcePage::merge;
        } page;
        const QTemporaryDir folder;
        QImage(60, 40, QImage::Format_RGB888).save(folder.filePath("photo.png"));
        page.itemWidget()->show();
        page.openPhotos({folder.filePath("photo.png")});
        QTRY_VERIFY(button(page, "Process")->isEnabled());
        bool went = false;
        page.forwardTransfer([&went](const std::any &) { went = true; });
        openDialog<ProcessingDialog>(page.itemWidget())->findChild<QPushButton *>()->click();
        QTRY_VERIFY(page.itemWidget()->findChildren<ProcessingDialog *>().isEmpty());
        QVERIFY(!went && !openBox()); // a cancelled merge needs no message
        for (int time = 0; time < 2; ++time) {
            // Fails because there are more masks than photos.
            page.merge({}, {{}, {}}, [&went](const std::any &) { went = true; });
            QTRY_VERIFY(openBox() && page.itemWidget()->findChildren<ProcessingDialog *>().isEmpty());
        }
        QCOMPARE(page.itemWidget()->findChildren<QMessageBox *>().size(), 1); // one message only
        QCOMPARE(openBox()->text(), "The images could not be merged.");
        openBox()->close();
        QVERIFY(!went && processed(page));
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
        masks.strokeTo({50, 50}); // the mouse button is still pressed
        QVERIFY(masks.isEmpty() && !masks.canUndo());
        QCOMPARE(QByteArray(reinterpret_cast<const char *>(handedOut[0].removeSection.data()), 300 * 200), before);
        for (int step = 1; step <= 12; ++step) {
            masks.redo();
            QCOMPARE(bytes(), states[step]);
        }
        masks.undo();
        masks.beginStroke(0, GhostMasks::PaintMode(1), 5);
        QVERIFY(!masks.canRedo()); // it was painted on photos that are gone
        masks.undo();
        masks.reset(2, {30, 20});
        QVERIFY(masks.isEmpty() && !masks.canRedo() && !masks.canUndo());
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
            for (const int outline : {99, 110})
                QCOMPARE(*masks[i].pixel(outline, 30) != 0, i == figure);
            QCOMPARE(*masks[i].pixel(105, 50) != 0, i == figure);
        }
        QVERIFY_EXCEPTION_THROWN(ImageAutoBrushEngine().apply(bracketWithFigure(1, 0), nullptr), InvalidArgumentException);
    }

    void whoIsBurntOutBeforeAStrongColourIsLeftOut()
    {
        QList<HDRImage> photos = bracketWithFigure(3, -1);
        for (HDRImage &photo : photos) {
            for (int y = 0; y < 64; ++y) {
                for (uchar *pixel = photo.scanLine(y); pixel < photo.scanLine(y) + 3 * 50; pixel += 3)
                    pixel[1] = pixel[2] = pixel[0] / 4;
            }
        }
        for (int y = 20; y < 50; ++y)
            std::fill_n(photos[2].scanLine(y) + 3 * 5, 3 * 20, uchar(255));
        const auto masks = ImageAutoBrushEngine().apply(photos, nullptr);
        for (int photo = 0; photo < 3; ++photo)
            QCOMPARE(*masks[photo].pixel(15, 35) != 0, photo == 2);
    }

    void whereAnAlignedPhotoEndsTheOthersStay()
    {
        for (const int count : {2, 3}) {
            QList<HDRImage> photos = bracketWithFigure(count, -1);
            photos.last().ownAttributes().hasGaps = true;
            for (int y = 0; y < 64; ++y)
                std::fill_n(photos.last().scanLine(y) + 3 * 210, 3 * 46, uchar(0));
            const auto masks = ImageAutoBrushEngine().apply(photos, nullptr);
            for (int photo = 0; photo < count; ++photo) {
                for (const int x : {20, 209, 210}) // dark, bright, and outside the photo
                    QCOMPARE(*masks[photo].pixel(x, 30) != 0, photo == count - 1 && x == 210);
            }
        }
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
        const auto sliders = panel.findChildren<TickSlider *>();
        for (const int thirds : {2, 3}) {
            sliders[0]->setValue(thirds);
            sliders[1]->setValue(thirds == 3 ? 6 : -3);
            QCOMPARE(panel.exposures(), thirds == 3 ? QList<double>({1, 2, 3}) : QList<double>({-1 - 0.7, -1, -1 + 0.7}));
        }
        const QImage scale = panel.findChild<EvIntervalControl *>()->grab().toImage();
        for (int ev = -3; ev <= 3; ++ev) // each value has a mark below it
            QCOMPARE(scale.pixelColor((12 + 3 * ev) * scale.width() / 24, scale.height() * 33 / 60).red() > 200, ev > 0);
        QCOMPARE(TestSupport::shown(panel), TestSupport::lines(R"(
            Step 1: Split Photo
            Split a single RAW photo into three exposures and combine the results to create an HDR-style effect.
            Camera response curve profile:
            {*Auto Select | Canon | Casio | FujiFilm | Kodak | Konica Minolta | Leica | Nikon | Olympus | Panasonic | Sony}
            EV Interval
            1.0, 0.3…1
            3, 1…3
            Center Exposure
            2.0, -2…2
            6, -6…6
            [Split Photo]
)"));
    }

    void aRawPhotoIsSplitOnTheWay()
    {
        const QTemporaryDir folder;
        const QString path = folder.filePath("photo.dng");
        QFile file(path);
        const RawWriter::Data bytes = RawWriter::dngFile(RawWriter::noisyMosaic(96, 64, 12), {});
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write(reinterpret_cast<const char *>(bytes.data()), qint64(bytes.size())) && file.flush());
        SplitNavigateItem page;
        page.itemWidget()->show();
        auto *const tray = page.itemWidget()->findChild<ThumbnailSlideBar *>();
        QVERIFY(!button(page, "Split Photo")->isEnabled());
        for (const bool goes : {true, false}) {
            emit tray->importClicked();
            auto *const dialog = openDialog<QFileDialog>(page.itemWidget());
            QVERIFY(dialog->fileMode() == QFileDialog::ExistingFile && dialog->nameFilters().contains("NEF Nikon RAW(*.nef *.nrw *.NEF *.NRW)"));
            emit dialog->filesSelected({path});
            dialog->reject();
            QTRY_VERIFY(button(page, "Process")->isEnabled());
            page.openPhotos({path}); // a single photo is sufficient
            QVERIFY(!openDialog<ProcessingDialog>(page.itemWidget()));
            QCOMPARE(TestSupport::shown(*tray), QStringList({"[Add Photos] off", "[Remove Photos]", "-* "}));
            if (!goes)
                break;
            emit tray->removeClicked(); // without a question, because nothing was made from it yet
            QCOMPARE(TestSupport::shown(*tray), QStringList({"[Add Photos]", "[Remove Photos] off"}));
            QVERIFY(!button(page, "Process")->isEnabled());
        }
        const auto answered = [&page, tray](QMessageBox::StandardButton answer) { // returns the exposures that are passed on
            QList<double> exposures;
            page.forwardTransfer([&](const std::any &made) {
                for (const HDRImage &image : std::any_cast<ComposeEvent>(made).images)
                    exposures << image.exposureValue();
            });
            if (QMessageBox *const question = openBox())
                question->button(answer)->click();
            if (answer == QMessageBox::Yes || tray->findChild<QListView *>()->model()->rowCount() > 1)
                (void)TestSupport::waitFor([&] { return !exposures.isEmpty(); });
            return exposures;
        };
        {
            QFile cut(folder.filePath("cut.dng")); // accepted, but with a message
            QByteArray content(reinterpret_cast<const char *>(bytes.data()), qsizetype(bytes.size()));
            // The samples end behind the end of the file.
            content.replace(QByteArray("\x11\1\4\0\1\0\0\0\x8\0", 10), QByteArray("\x11\1\4\0\1\0\0\0\x8\x20", 10));
            QVERIFY(cut.open(QIODevice::WriteOnly) && cut.write(content) == content.size() && cut.flush());
            MergeNavigateItem merge;
            merge.itemWidget()->show();
            merge.openPhotos({cut.fileName()});
            QTRY_VERIFY(openBox());
            QCOMPARE(openBox()->text(), "cut.dng: The file is damaged: a part of the picture is missing.");
            openBox()->close();
            QTRY_VERIFY(button(merge, "Process")->isEnabled());
        }
        QCOMPARE(answered(QMessageBox::No), QList<double>()); // there is nothing to merge yet
        QVERIFY(!openDialog<ProcessingDialog>(page.itemWidget()));
        QCOMPARE(answered(QMessageBox::Yes), QList<double>({-1, 0, 1}));
        QCOMPARE(tray->findChild<QListView *>()->model()->rowCount(), 3);

        // If the settings have changed since the exposures were made, the program asks
        page.itemWidget()->findChildren<QDoubleSpinBox *>()[0]->setValue(2);
        QCOMPARE(answered(QMessageBox::No), QList<double>({-1, 0, 1}));
        QCOMPARE(answered(QMessageBox::Yes), QList<double>({-2, 0, 2}));
        page.itemWidget()->findChildren<QDoubleSpinBox *>()[1]->setValue(1);
        button(page, "Split Photo")->click();
        QTRY_COMPARE(page.pivot()->current().exposureValue(), -1.0);
        const auto event = processed(page); // without a question
        QVERIFY(event && event->options.getCCFFile().endsWith("Raw.CCF"));

        for (const bool removes : {false, true}) {
            emit tray->removeClicked();
            QTRY_VERIFY(openBox());
            for (auto *choice : openBox()->buttons()) {
                if (openBox()->buttonRole(choice) == (removes ? QMessageBox::AcceptRole : QMessageBox::RejectRole)) {
                    choice->click();
                    break;
                }
            }
            QTRY_VERIFY(!openBox());
            QCOMPARE(tray->findChild<QListView *>()->model()->rowCount(), removes ? 0 : 3);
            QCOMPARE(button(page, "Process")->isEnabled(), !removes);
            QCOMPARE(button(page, "Split Photo")->isEnabled(), !removes);
        }
    }
};

GLINTMARK_TEST(MergePageTest)
#include "MergePageTest.moc"
