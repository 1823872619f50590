/*
 * Checks the page where a merged bracket gets its look, from the arriving photos to the toned
 * picture that is passed on, along with its control panel and its presets. A ComposeEvent brings
 * the photos and a small merge, which is shown at once while the page computes the full-size merge
 * in the background. Going on and saving have to wait for that merge. The panel turns sliders,
 * buttons and presets into ExternalOptimizationParams, and applyLook colours the merge with them.
 * Since merging, previews and icons come later through the event loop, most checks wait with the
 * QTRY macros.
 */
#include "EngineAdapt/ImageComposeEngine.h"
#include "EngineAdapt/ImageConversion.h"
#include "base/ProcessingDialog.h"
#include "presets/PresetFiles.h"
#include "hdr/OpenDialog.h"
#include "hdr/UserHome.h"
#include "support/Shown.h"
#include "support/TestMain.h"
#include "ui/Answers.h"
#include "ui/adjust/AdjustmentsControlPanel.h"
#include "ui/adjust/AdjustmentsNavigateItem.h"
#include "ui/adjust/PresetsAccordion.h"
#include "ui/view/HDRImageViewer.h"

#include <QAction>
#include <QApplication>
#include <QCheckBox>
#include <QComboBox>
#include <QDir>
#include <QFileDialog>
#include <QInputDialog>
#include <QLabel>
#include <QListWidget>
#include <QMenu>
#include <QMessageBox>
#include <QPushButton>
#include <QScrollArea>
#include <QScrollBar>
#include <QSignalSpy>
#include <QSlider>
#include <QSpinBox>
#include <QToolButton>
#include <QWheelEvent>

#include <cmath>

namespace {

// Makes two photos of the same scene, exposed for 0.01 and 0.04 seconds, together with the small
// merge that the page shows first.
ComposeEvent bracket(const QSize &size, bool isBlue = false)
{
    ComposeEvent event;
    for (const double seconds : {0.01, 0.04}) {
        HDRImage image(size.width(), size.height(), HDRFormatRGB888);
        for (int y = 0; y < size.height(); ++y) {
            for (int x = 0; x < size.width(); ++x) {
                // The scene gets brighter to the right, and four times the exposure doubles the
                // value. For x = 80 and 0.04 seconds, the root is 2 and the channels are 180, 156
                // and 132. For a blue scene, the order of the channels is reversed.
                for (int c = 0; c < 3; ++c) // in the light of a warm lamp, or at dusk
                    image.scanLine(y)[3 * x + c] = uchar(std::min(std::sqrt(seconds * (x + 20)) * (90 - 12 * (isBlue ? 2 - c : c)), 255.0));
            }
        }
        image.ownAttributes().exif.shutterSpeedEx = seconds;
        image.ownAttributes().exif.brightnessMean = 105;
        // The list is still empty for the first photo. The extra dot in the names shows whether
        // just the last ending is removed when a file name is derived.
        image.ownAttributes().filePath = event.images.isEmpty() ? "/photos/day 1.first.jpg" : "/photos/day 1.second.jpg";
        event.images << image;
    }
    // A copy, so that the options in the event still ask for the full size.
    ComposeOptions small = event.options;
    small.setComposeRect({0, 0, 60, 40});
    event.preview = ImageComposeEngine().compose(event.images, small, nullptr);
    return event;
}

}

class AdjustmentsPageTest : public QObject
{
    Q_OBJECT
private slots:
    void onlyTheWholeMergeGoesOn()
    {
        AdjustmentsNavigateItem page;
        page.itemWidget()->resize(800, 500);
        page.itemWidget()->show();
        auto *const process = static_cast<PageFrame *>(page.itemWidget())->processButton();
        std::optional<Toned> toned;
        // The page passes its result as std::any, and the cast throws if it contains another type
        // than Toned.
        const auto go = [&](const std::any &made) { toned = std::any_cast<Toned>(made); };
        // Looks for the button in the text form of the page, where a disabled widget ends with
        // "off". The two spaces are its indentation there and have to match exactly.
        const auto canBeSaved = [&page] { return !TestSupport::shown(*page.itemWidget()).filter("[Create HDR file]").contains("  [Create HDR file] off"); };

        page.afterForwardNavigateIn(bracket({1500, 1000}));
        QVERIFY(!canBeSaved());
        page.forwardTransfer(go); // the small merge isn't passed on
        // The scene takes the size of the full merge as soon as that is ready; until then it can't
        // have this size.
        QTRY_COMPARE(page.pivot()->getHDRScene()->imageRect().size(), QSizeF(1500, 1000));
        QTRY_VERIFY(process->isEnabled());
        // The earlier request mustn't be caught up on when the merge is ready, so nothing may have
        // been passed on yet.
        QVERIFY(!toned && canBeSaved());
        // Sharp again when the slider stops moving.
        QTRY_COMPARE(page.pivot()->current().imageSize(), QSize(1500, 1000));
        page.forwardTransfer(go);
        QTRY_VERIFY(toned);
        QVERIFY(toned->image.isHDRImage() && !toned->grey);
        QCOMPARE(toned->image.imageSize(), QSize(1500, 1000));
        // The result carries the path of the first photo, from which the name of the file to save
        // is derived later.
        QCOMPARE(toned->image.getFilePath(), QString("/photos/day 1.first.jpg"));

        // For another bracket, nothing of the previous one may be passed on, and the whole picture is shown
        auto *const viewer = static_cast<PageFrame *>(page.itemWidget())->viewer();
        // Zooms in, so that the check of the zoom factor below shows that the next bracket starts
        // with a new view.
        viewer->zoomView(300);
        page.backwardTransfer([](const std::any &) {});
        QVERIFY(!page.pivot()->getHDRScene()->previewItem());
        page.afterForwardNavigateIn(bracket({900, 600}));
        // The full merge of the previous bracket was ready, but it mustn't release the buttons for
        // this one.
        QVERIFY(!process->isEnabled() && !canBeSaved());
        toned.reset();
        QTRY_VERIFY(process->isEnabled());
        page.forwardTransfer(go);
        QTRY_VERIFY(toned);
        QCOMPARE(toned->image.imageSize(), QSize(900, 600));
        // A picture of 900 x 600 doesn't fit into a page of 800 x 500, so showing it whole needs
        // less than 100 percent.
        QVERIFY(viewer->zoomFactor() < 100);

        // With the user's settings
        QVERIFY(Answers::press(*page.itemWidget(), "B&&W"));
        toned.reset();
        page.forwardTransfer(go);
        QTRY_VERIFY(toned);
        QVERIFY(toned->grey);
        // The result has 16 bits per channel, three channels per pixel. Row 300 and column 450 are
        // the middle of the picture.
        const auto *const pixel = reinterpret_cast<const ushort *>(toned->image.constScanLine(300)) + 3 * 450;
        QVERIFY(pixel[0] == pixel[1] && pixel[1] == pixel[2]);
    }

    void mergesAsTheFirstPageSays()
    {
        // In the brighter photo, a person was painted out
        ComposeEvent event = bracket({90, 60});
        // Being const doesn't protect the values, since row() gives writable memory.
        const HDREngine::BaseData<unsigned char> paintedOut(90, 60, 1);
        for (int y = 10; y < 50; ++y) {
            // Darkens the columns 50 to 69 in the rows 10 to 49. The mask in the next line is two
            // columns wider on both sides, from 48 to 71.
            std::fill_n(event.images[1].scanLine(y) + 3 * 50, 3 * 20, uchar(5));
            std::fill_n(paintedOut.row(y) + 48, 24, uchar(255));
        }
        // One entry per photo in the order of the images: none for the first, and a mask in the
        // second place for the other.
        event.masks = {{}, {{}, paintedOut}};
        event.options.setCCFFile("Nikon");
        AdjustmentsNavigateItem page;
        page.itemWidget()->show();
        page.afterForwardNavigateIn(event);
        QTRY_VERIFY(static_cast<PageFrame *>(page.itemWidget())->processButton()->isEnabled());
        std::optional<Toned> toned;
        page.forwardTransfer([&](const std::any &made) { toned = std::any_cast<Toned>(made); });
        QTRY_VERIFY(toned);
        // The expected picture is made directly from the same photos, masks and options, without
        // the page.
        const ComposedDataSet merge = ImageComposeEngine().compose(event.images, event.masks, event.options, nullptr);
        // The preview was made by bracket() before the painting and without the masks, and the
        // page determines the first look from it.
        ComposedDataSet small = event.preview;
        // Without the limits of the full merge, the first look would be computed for another range
        // of brightness and the bytes below would differ.
        small.limits = merge.limits; // as bright as required for the whole scene
        const HDRImage expected = applyLook(merge, merge.size(), firstLook(small, event.images.last(), nullptr), true, nullptr);
        QCOMPARE(toned->image.imageSize(), QSize(90, 60));
        // Compares every byte, so the page has to use the same masks, options and look as the
        // direct way.
        QVERIFY(std::equal(expected.constBits(), expected.constBits() + expected.pixels().size(), toned->image.constBits()));
    }

    void aFormerMergeStaysAway()
    {
        AdjustmentsNavigateItem page;
        page.itemWidget()->resize(800, 500);
        page.itemWidget()->show();
        // Large enough for the full-size merge to take longer than showing the small one.
        page.afterForwardNavigateIn(bracket({3000, 2000}));
        QTRY_VERIFY(page.pivot()->getHDRScene()->previewItem()); // the full-size merge is still running
        page.backwardTransfer([](const std::any &) {});
        // The second scene is blue, which makes a late result of the first, reddish one
        // recognisable.
        page.afterForwardNavigateIn(bracket({90, 60}, true));
        QTRY_VERIFY(static_cast<PageFrame *>(page.itemWidget())->processButton()->isEnabled());
        std::optional<Toned> toned;
        page.forwardTransfer([&](const std::any &made) { toned = std::any_cast<Toned>(made); });
        QTRY_VERIFY(toned);
        const auto *const pixel = reinterpret_cast<const ushort *>(toned->image.constScanLine(30)) + 3 * 45;
        // Red would prevail if the abandoned merge had replaced the current one.
        QVERIFY(pixel[2] > pixel[0]);
    }

    void looksColourTheMerge()
    {
        const ComposedDataSet merge = bracket({90, 60}).preview;
        // Applies a look to the small merge and returns the colour of one fixed pixel, so that
        // differences come from the look alone.
        const auto colour = [&merge](const ExternalOptimizationParams &look) {
            const HDRImage image = applyLook(merge, merge.size(), look, false, nullptr);
            const uchar *const pixel = image.constScanLine(20) + 3 * 30;
            return QColor(pixel[0], pixel[1], pixel[2]);
        };
        ExternalOptimizationParams look;
        const QColor plain = colour(look);
        // The lamp is warm, so the merge without any adjustment has a visible saturation that can
        // grow and shrink below.
        QVERIFY(plain.red() > plain.blue());
        look.vibrance = 90;
        QVERIFY(colour(look).saturation() > plain.saturation());
        look.vibrance = -90;
        QVERIFY(colour(look).saturation() < plain.saturation());
        // Back to neutral, so that the next difference is caused by the white balance alone.
        look.vibrance = 0;
        look.enableWhiteBalance = 1;
        look.temperature = 3000;
        QVERIFY(colour(look) != plain);
        look.blackAndWhite = 1;
        // Black and white must win even though the white balance is still switched on and changes
        // the colours.
        QCOMPARE(colour(look).saturation(), 0);
    }

    void theFirstLookIsAsBrightAsAUsualPhoto()
    {
        // A room with a lamp
        const HDREngine::BaseData<float> light(90, 60, 3), base(90, 60, 1);
        for (int i = 0; i < 90 * 60; ++i) {
            // The base is the decimal logarithm of the light. The first 500 of 5400 pixels are the
            // lamp with 2; the others lie between 0.45 and about 0.67.
            base.data()[i] = i < 500 ? 2 : 0.45f + float(i % 90) / 400;
            // All three channels get the same light, 10 to the power of the base: 100 for the lamp
            // and about 3 to 5 for the room. So the scene is grey and one channel tells its
            // brightness.
            std::fill_n(light.data() + 3 * i, 3, std::pow(10.0f, base.data()[i]));
        }
        // The limits have to match the data: 0 to 2 as logarithms, and 1 to 100 as light.
        const ComposedDataSet room{light, base, {{0, 2}, {0, 2}, {1, 100}}};
        // Returns the grey value in the middle of the picture, which lies in the room and not in
        // the lamp.
        const auto middle = [](const ComposedDataSet &scene, const ExternalOptimizationParams &look) {
            const HDRImage picture = applyLook(scene, scene.size(), look, false, nullptr);
            return int(picture.constScanLine(30)[3 * 45]);
        };
        HDRBaseImage photo;
        // The first value is the brightness without a first look; the following ones belong to
        // photos with the mean brightness 190, 85 and 30.
        QList<int> greys{middle(room, {})};
        for (const int brightness : {190, 85, 30}) {
            photo.ownAttributes().exif.brightnessMean = brightness;
            greys << middle(room, firstLook(room, photo, nullptr));
        }
        const QString text = QString("%1 %2 %3 %4").arg(greys[0]).arg(greys[1]).arg(greys[2]).arg(greys[3]);
        // The lamp pushes the room below 80. The first look has to lift it, but not up to the 190
        // of the bright photo: it ends at about 105.
        QVERIFY2(greys[0] < 80 && std::abs(greys[1] - 105) <= 2, qPrintable(text));
        // A photo with a mean of 85 is matched as it is, and for one with 30 the result is even
        // darker than without a look.
        QVERIFY2(std::abs(greys[2] - 85) <= 2 && greys[3] < greys[0], qPrintable(text)); // a night scene stays dark
        photo.ownAttributes().format = HDRFormatRGB161616;
        // The mean of a photo with 16 bits is on a larger scale: 255 * 257 = 65535. The same photo
        // must lead to exactly the same look.
        photo.ownAttributes().exif.brightnessMean = 85 * 257;
        QCOMPARE(middle(room, firstLook(room, photo, nullptr)), greys[2]);
        photo.ownAttributes().exif.brightnessMean = 190 * 257;
        // Without the lamp, the scene is bright in the same light.
        const ComposedDataSet unlit{light, base, {{0, 1}, {0, 1}, {1, 10}}};
        // Without a look this scene is too bright, above 130, so the first look has to work
        // downwards as well.
        QVERIFY(middle(unlit, {}) > 130 && std::abs(middle(unlit, firstLook(unlit, photo, nullptr)) - 105) <= 2);

        // A shadow in the middle of the bright scene stays open
        const HDREngine::BaseData<float> shadedLight(90, 60, 3), shadedBase(90, 60, 1);
        for (int i = 0; i < 90 * 60; ++i) {
            // Only the rows 20 to 39 are in the shadow, and the measured pixel in row 30 is among
            // them. The rest of the scene is about three times as bright.
            shadedBase.data()[i] = i / 90 >= 20 && i / 90 < 40 ? 0.4f : 0.9f;
            std::fill_n(shadedLight.data() + 3 * i, 3, std::pow(10.0f, shadedBase.data()[i]));
        }
        const ComposedDataSet shaded{shadedLight, shadedBase, {{0, 1}, {0, 1}, {1, 10}}};
        // Lowering the bright scene to its usual level mustn't drag the shadow down with it.
        QVERIFY(middle(shaded, firstLook(shaded, photo, nullptr)) >= 78);

        // The effect of creative detail is immediately visible
        ExternalOptimizationParams creative = firstLook(room, photo, nullptr);
        creative.mode = OptimizationOptions::CreativeDetail;
        const QImage picture = toPreview(applyLook(room, room.size(), creative, false, nullptr)).toQImage();
        // With the strength that the first look provides, the picture must differ from one with
        // strength 0, otherwise switching to this mode would seem to do nothing.
        creative.localToneStrength = 0;
        QVERIFY(picture != toPreview(applyLook(room, room.size(), creative, false, nullptr)).toQImage());

        // White clouds in half of the picture
        std::fill_n(base.data(), 90 * 30, 2.0f);
        // The light has to agree with the logarithms just written: 10 to the power of 2 is 100.
        std::fill_n(light.data(), 3 * 90 * 30, 100.0f);
        // Half of the picture at the upper limit mustn't change the target for the other half.
        QVERIFY(std::abs(middle(room, firstLook(room, photo, nullptr)) - 105) <= 2);
    }

    void comingBackShowsTheLastChange()
    {
        AdjustmentsNavigateItem page;
        page.itemWidget()->resize(800, 500);
        page.itemWidget()->show();
        const QSize whole(900, 600); // larger than the view, so it is shown last
        page.afterForwardNavigateIn(bracket(whole));
        // Returns a null image until the sharp picture in full size is shown, so the reduced
        // pictures that come before it aren't compared.
        const auto shown = [&] { return page.pivot()->current().imageSize() == whole ? page.pivot()->getHDRScene()->previewItem()->preview().toQImage() : QImage(); };
        QTRY_VERIFY(!shown().isNull());
        const QImage before = shown();
        // The fourth slider sets the highlights, after temperature, tint and contrast.
        page.itemWidget()->findChild<AdjustmentsControlPanel *>()->findChildren<QSlider *>()[3]->setValue(80);
        bool went = false;
        // Leaves the page immediately after the change, before the preview can have caught up with
        // it.
        page.forwardTransfer([&went](const std::any &) { went = true; });
        QTRY_VERIFY(went);
        page.afterBackwardNavigateIn({});
        // The change was made just before leaving, so its preview still has to be made after
        // coming back.
        QTRY_VERIFY(!shown().isNull() && shown() != before);

        // The same if the user stays on the page because the next step is cancelled
        page.itemWidget()->findChild<AdjustmentsControlPanel *>()->findChildren<QSlider *>()[3]->setValue(0);
        page.forwardTransfer([](const std::any &) {});
        // Presses the button of the dialog that blocks the page during the computation, which
        // cancels the step.
        openDialog<ProcessingDialog>(page.itemWidget())->findChild<QPushButton *>()->click();
        // With the slider back at 0, the picture must equal the first one, even though the
        // transfer interrupted its update.
        QTRY_COMPARE(shown(), before);
    }

    void theMergeIsNeverSavedUnderAnotherKindsName()
    {
        const QTemporaryDir folder;
        const QString photo = folder.filePath("photo.jpg");
        QFile file(photo);
        // Seven bytes, flushed at once so that the size on disk can be compared later.
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write("a photo") && file.flush());
        AdjustmentsNavigateItem page;
        page.itemWidget()->show();
        page.afterForwardNavigateIn(bracket({90, 60}));
        const auto buttons = page.itemWidget()->findChildren<QPushButton *>();
        // The button is found by its text, as the page contains several push buttons.
        auto *const save = *std::find_if(buttons.begin(), buttons.end(), [](auto *button) { return button->text() == "Create HDR file"; });
        QTRY_VERIFY(save->isEnabled());
        save->click();
        // The suggestion is made from the first photo: the last ending is removed, the inner dot
        // stays, and "-HDR.hdr" is appended.
        QVERIFY(openDialog<QFileDialog>(page.itemWidget())->selectedFiles().value(0).endsWith("/day 1.first-HDR.hdr"));
        QCOMPARE(openDialog<QFileDialog>(page.itemWidget())->acceptMode(), QFileDialog::AcceptSave);
        // Emitting the signal replaces the user's choice in the dialog. The chosen name is that of
        // an existing photo.
        emit openDialog<QFileDialog>(page.itemWidget())->fileSelected(photo);
        // The ending is appended and doesn't replace the other one, so the photo and the merge
        // can't have the same name.
        QTRY_VERIFY(QFile::exists(photo + ".hdr"));
        QFile written(photo + ".hdr");
        // The full-size merge.
        QVERIFY(written.open(QIODevice::ReadOnly) && written.read(200).contains("\n-Y 60 +X 90\n"));
        // The photo still has the seven bytes from the beginning.
        QCOMPARE(file.size(), 7);

        // The dialog has only asked about the name without the ending
        QFile merge(photo + ".hdr");
        // Cut to five bytes, so the size tells afterwards whether the file was written again.
        QVERIFY(merge.resize(5));
        // Chooses the same name once more. A question that is still closing has to disappear
        // first, or the next lookup could find the old one.
        const auto again = [&] {
            QTRY_VERIFY(!openDialog<QMessageBox>(page.itemWidget()));
            save->click();
            emit openDialog<QFileDialog>(page.itemWidget())->fileSelected(photo);
        };
        again();
        QVERIFY(openDialog<QMessageBox>(page.itemWidget())->text().contains("photo.jpg.hdr already exists"));
        openDialog<QMessageBox>(page.itemWidget())->reject();
        // Rejecting the question leaves the shortened file as it was.
        QCOMPARE(merge.size(), 5);
        again();
        openDialog<QMessageBox>(page.itemWidget())->accept();
        QTRY_VERIFY(merge.size() > 5);
        save->click();
        // The ending is recognised in capitals too, so no second one is appended.
        emit openDialog<QFileDialog>(page.itemWidget())->fileSelected(folder.filePath("MERGE.HDR"));
        QTRY_COMPARE(QDir(folder.path()).entryList({"MERGE*"}), QStringList{"MERGE.HDR"});
    }

    void whiteIsFoundOrPicked()
    {
        AdjustmentsNavigateItem page;
        page.itemWidget()->resize(800, 500);
        page.itemWidget()->show();
        page.afterForwardNavigateIn(bracket({90, 60}));
        auto *const panel = page.itemWidget()->findChild<AdjustmentsControlPanel *>();
        QTRY_VERIFY(static_cast<PageFrame *>(page.itemWidget())->processButton()->isEnabled());
        // Measures red minus blue at one point of the shown preview; the value gets close to 0 as
        // the white balance succeeds.
        const auto cast = [&page] { // the colour cast of the warm lamp
            const auto *const preview = page.pivot()->getHDRScene()->previewItem();
            // Without a preview the result is 255, which is outside the limits expected below, so
            // the test goes on waiting.
            const QColor colour = preview ? preview->preview().toQImage().pixelColor(60, 30) : QColor(Qt::red);
            return colour.red() - colour.blue();
        };
        QTRY_VERIFY(cast() > 10 && cast() < 100);
        const int before = cast();
        auto *const viewer = static_cast<PageFrame *>(page.itemWidget())->viewer();
        // The colour shown under the measured point, written like the style sheet of the label
        // that displays the sampled colour.
        const auto below = [&page] { return "background: " + page.pivot()->getHDRScene()->previewItem()->preview().toQImage().pixelColor(60, 30).name(); };
        // Moves the mouse first to another place and then to the point, so that it really moves
        // there even if it was there before. Then one of the panel's labels has to have the
        // expected background.
        const auto isSampled = [&](const QString &colour) {
            for (const int x : {20, 60})
                QTest::mouseMove(viewer->viewport(), viewer->mapFromScene(QPointF(x, 30)));
            const auto labels = panel->findChildren<QLabel *>();
            return std::any_of(labels.begin(), labels.end(), [&colour](const QLabel *label) { return label->styleSheet() == colour; });
        };
        QVERIFY(Answers::press(*panel, "Auto"));
        QTRY_VERIFY(panel->getExternalOptimizationParams().enableWhiteBalance);
        // The automatic correction needn't remove the cast entirely, but at least half of it.
        QTRY_VERIFY(cast() < before / 2);
        QVERIFY(Answers::press(*panel, "Reset"));
        QVERIFY(!panel->getExternalOptimizationParams().enableWhiteBalance);
        // On a busy machine, the first preview may appear before the first look is final.
        QTRY_VERIFY(qAbs(cast() - before) < 5);

        QVERIFY(Answers::press(*panel, "Dropper tool"));
        const auto click = [viewer] { QTest::mouseClick(viewer->viewport(), Qt::LeftButton, {}, viewer->mapFromScene(QPointF(60, 30))); };
        // Remembered before the click, because the click corrects the preview and the original
        // colour can't be read from it afterwards.
        const QString inLampLight = below();
        QVERIFY(isSampled(inLampLight));
        click();
        QTRY_VERIFY(std::abs(cast()) < before / 3);
        QVERIFY(isSampled(inLampLight)); // the colour without the correction
        // After switching it off and on, the dropper again measures the original light.
        for (int time = 0; time < 2; ++time)
            QVERIFY(Answers::press(*panel, "Dropper tool"));
        // The preview has changed, but the dropper still has to find the colour from before the
        // correction. Otherwise each further click would correct an already corrected colour.
        QVERIFY(below() != inLampLight && isSampled(inLampLight));
        const auto pointer = [&page] { return page.pivot()->getHDRScene()->previewItem()->cursor().shape(); };
        // The dropper has its own pointer; the open hand for moving the picture returns when it is
        // switched off.
        QVERIFY(pointer() != Qt::OpenHandCursor);
        QVERIFY(Answers::press(*panel, "Dropper tool"));
        QCOMPARE(pointer(), Qt::OpenHandCursor);
        QVERIFY(Answers::press(*panel, "Reset"));
        click(); // while the dropper is switched off
        // A click without the dropper belongs to the viewer and mustn't pick a white point.
        QVERIFY(!panel->getExternalOptimizationParams().enableWhiteBalance);

        // The merge alone, with the colours of the photos
        const auto shown = [&page] { return page.pivot()->getHDRScene()->previewItem()->preview().toQImage(); };
        QTRY_VERIFY(qAbs(cast() - before) < 5);
        const QImage toned = shown();
        auto *const results = panel->findChild<QCheckBox *>();
        results->click();
        QTRY_VERIFY(shown() != toned);
        // Adjustments have no visible effect while the results are hidden, so the presets and the
        // sliders are locked meanwhile.
        QVERIFY(!panel->presets()->isEnabled() && !panel->findChildren<QScrollArea *>().last()->isEnabled());
        results->click();
        // Switching the results on again brings back the same picture, so nothing of the look was
        // lost.
        QTRY_COMPARE(shown(), toned);
        QVERIFY(panel->presets()->isEnabled());
        QVERIFY(Answers::press(*panel, "Dropper tool")); // the page can be left while the dropper is active
    }

    void showingALookTellsNothing()
    {
        AdjustmentsControlPanel panel;
        QSignalSpy changed(&panel, &AdjustmentsControlPanel::changed);
        ExternalOptimizationParams look;
        look.enableWhiteBalance = 1;
        look.temperature = 0; // as for a white that no lamp has; below the minimum of the slider
        look.tint = 5;
        // The values differ from one another, so two sliders that are mixed up would be noticed.
        look.coarseContrast = -30;
        look.coarseHighlight = 21;
        look.coarseMidtone = 22;
        look.coarseShadow = 23;
        look.vibrance = -24;
        look.detailHighlight = 31;
        look.detailMidtone = 32;
        look.detailShadow = 33;
        look.localToneStrength = 41;
        look.localToneBlock = 42;
        look.mode = OptimizationOptions::CreativeDetail;
        panel.setOptions(look);
        // Setting a look from the program isn't a change by the user and mustn't be reported,
        // although it moves many widgets.
        QCOMPARE(changed.size(), 0);
        // The temperature 0 is given back unchanged, although the slider can't show less than
        // 2000: the panel mustn't read the value from the slider before the user moves it.
        QVERIFY(panel.getExternalOptimizationParams() == look);
        // A scroll bar would appear in the text form of the panel, depending on the height of the
        // window.
        panel.findChildren<QScrollArea *>().last()->setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
        panel.show();
        // Each value appears twice, once for the slider and once for the number beside it. With
        // creative detail, the three local sliders are hidden; strength and blocks take their
        // place.
        QCOMPARE(TestSupport::shown(panel), TestSupport::lines(R"(
            Step 2: HDR Adjustments
            Use the tools below to adjust the color and tone of your HDR image.
            [x] Preview results
            [Presets: on]
            [Save]
            [Preset Options]
            [Color: on]
            [B&&W]
            [x] White Balance
            [Dropper tool]
            [Auto]
            Temperature:
            2000, 2000…13000
            2000, 2000…13000
            Tint:
            5, -100…100
            5, -100…100
            Contrast:
            -30, -100…100
            -30, -100…100
            Highlights:
            21, -100…100
            21, -100…100
            Midtones:
            22, -100…100
            22, -100…100
            Shadows:
            23, -100…100
            23, -100…100
            Vibrancy:
            -24, -100…100
            -24, -100…100
            {Natural detail | *Creative detail}
            Strength:
            41, 0…100
            41, 0…100
            Blocks (x by x):
            42, 8…50
            42, 8…50
            [Reset]
)"));

        // Only the user's own changes are reported
        const auto sliders = panel.findChildren<QSlider *>();
        // Sliders and numbers are matched by their position, so both have to be created in the
        // same order.
        const auto numbers = panel.findChildren<QSpinBox *>();
        for (int i = 0; i < sliders.size(); ++i) { // by slider, or by typing
            if (i % 2)
                numbers[i]->setValue(sliders[i]->value() + 1);
            else
                sliders[i]->setValue(sliders[i]->value() + 1);
        }
        // One report for each value, although a slider and its number update each other.
        QCOMPARE(changed.size(), sliders.size());
        // Moving the slider replaces the temperature 0 by the visible 2000, and the loop below
        // adds the step to 2001.
        look.temperature = 2000;
        // All twelve values have been moved by one, including those of the mode that is hidden at
        // the moment.
        for (int ExternalOptimizationParams::*const value : {
                 &ExternalOptimizationParams::temperature, &ExternalOptimizationParams::tint, &ExternalOptimizationParams::coarseContrast,
                 &ExternalOptimizationParams::coarseHighlight, &ExternalOptimizationParams::coarseMidtone, &ExternalOptimizationParams::coarseShadow,
                 &ExternalOptimizationParams::vibrance, &ExternalOptimizationParams::detailHighlight, &ExternalOptimizationParams::detailMidtone,
                 &ExternalOptimizationParams::detailShadow, &ExternalOptimizationParams::localToneStrength, &ExternalOptimizationParams::localToneBlock})
            ++(look.*value);
        QVERIFY(panel.getExternalOptimizationParams() == look);
        // Goes from creative detail up to natural detail in the list.
        QTest::keyClick(panel.findChild<QComboBox *>(), Qt::Key_Up);
        look.mode = OptimizationOptions::NaturalDetail;
        QVERIFY(panel.getExternalOptimizationParams() == look);
        QVERIFY(Answers::press(panel, "B&&W"));
        look.blackAndWhite = 1;
        QVERIFY(panel.getExternalOptimizationParams() == look);
        const QStringList grey = TestSupport::shown(panel);
        // Compares from the colour buttons on. In black and white, the white balance, tint and
        // vibrancy are switched off but keep their values.
        QCOMPARE(grey.sliced(grey.indexOf("[Color]")), TestSupport::lines(R"(
            [Color]
            [B&&W: on]
            [x] White Balance off
            [Dropper tool] off
            [Auto] off
            Temperature: off
            2001, 2000…13000 off
            2001, 2000…13000 off
            Tint: off
            6, -100…100 off
            6, -100…100 off
            Contrast:
            -29, -100…100
            -29, -100…100
            Highlights:
            22, -100…100
            22, -100…100
            Midtones:
            23, -100…100
            23, -100…100
            Shadows:
            24, -100…100
            24, -100…100
            Vibrancy: off
            -23, -100…100 off
            -23, -100…100 off
            {*Natural detail | Creative detail}
            Local highlights:
            32, -100…100
            32, -100…100
            Local midtones:
            33, -100…100
            33, -100…100
            Local shadows:
            34, -100…100
            34, -100…100
            [Reset]
)"));
        QVERIFY(Answers::press(panel, "Color"));
        QVERIFY(Answers::press(panel, "White Balance"));
        // White balance can be pressed again only after returning to colour. Switching it off
        // keeps the temperature and tint in the look.
        look.blackAndWhite = look.enableWhiteBalance = 0;
        QVERIFY(panel.getExternalOptimizationParams() == look);

        ExternalOptimizationParams first;
        first.coarseMidtone = 17;
        first.mode = OptimizationOptions::CreativeDetail;
        // The dropper is switched on to see that a reset for a new merge switches it off.
        QVERIFY(Answers::press(panel, "Dropper tool"));
        QVERIFY(TestSupport::shown(panel).contains("[Dropper tool: on]"));
        changed.clear();
        panel.reset(first);
        QVERIFY(TestSupport::shown(panel).contains("[Dropper tool]"));
        QVERIFY(panel.getExternalOptimizationParams() == first);
        // Showing the first look of a merge isn't reported either, just like setOptions.
        QCOMPARE(changed.size(), 0);
        panel.findChildren<QSlider *>()[1]->setValue(12); // tint
        QCOMPARE(changed.size(), 1);
        // The white balance was off. Moving its slider has to switch it on, or the change would
        // have no effect.
        QVERIFY(panel.getExternalOptimizationParams().enableWhiteBalance && panel.getExternalOptimizationParams().tint == 12);
        QTest::keyClick(panel.findChild<QComboBox *>(), Qt::Key_Up);
        QVERIFY(Answers::press(panel, "Reset")); // except for the type of detail
        // The reset returns to the first look but keeps the mode that the user chose just before.
        first.mode = OptimizationOptions::NaturalDetail;
        QVERIFY(panel.getExternalOptimizationParams() == first);

        // Computes the expected temperature and tint separately, with the same white point as the
        // panel receives.
        WhiteBalanceOptions white;
        white.setRGBWhitePoint(200, 220, 255);
        panel.setWhitePoint(QColor(200, 220, 255));
        first.enableWhiteBalance = 1;
        // Read back instead of using 200, 220 and 255, because the comparison needs the white
        // point as WhiteBalanceOptions holds it.
        white.getRGBWhitePoint(first.whitePointRed, first.whitePointGreen, first.whitePointBlue);
        first.temperature = white.temperature();
        first.tint = white.tint();
        // The tint is tested first, since a result of 0 couldn't be told apart from an untouched
        // slider.
        QVERIFY(first.tint != 0 && panel.getExternalOptimizationParams() == first);
    }

    void theWheelScrollsAndTurnsNothing()
    {
        AdjustmentsControlPanel panel;
        panel.resize(300, 500);
        panel.show();
        auto *const slider = panel.findChildren<QSlider *>()[3];
        QScrollBar *const bar = panel.findChildren<QScrollArea *>().last()->verticalScrollBar();
        const QPointF place(20, 5);
        // One notch of the wheel downwards, with the pointer over a slider.
        QWheelEvent turn(place, slider->mapToGlobal(place), {}, {0, -120}, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
        QSpontaneKeyEvent::setSpontaneous(&turn); // only events of the user are passed on to parent widgets
        qApp->notify(slider, &turn);
        // The slider must ignore the event so that it reaches the scroll area, which moves while
        // the value stays.
        QVERIFY(bar->value() > 0);
        QCOMPARE(slider->value(), 0);
    }

    void aPresetGivesItsLook()
    {
        AdjustmentsControlPanel panel;
        QSignalSpy changed(&panel, &AdjustmentsControlPanel::changed);
        panel.presets()->setMerge(bracket({90, 60}).preview);
        auto *const list = panel.findChild<QListWidget *>();
        // Searches again on each call and gives null if the preset isn't in the list.
        const auto preset = [list] { return list->findItems("Black and White", Qt::MatchExactly).value(0); };
        QVERIFY(preset());
        // The icons are computed from the merge in the background, so they appear some time after
        // the names.
        QTRY_VERIFY(!preset()->icon().isNull());
        ExternalOptimizationParams look, first;
        for (const PresetFile &file : PresetFile::all()) {
            if (file.name() == "Black and White")
                look = ExternalOptimizationParams::load(file.path);
        }
        QVERIFY(look.blackAndWhite && !look.mode);
        for (int time = 1; time <= 2; ++time) {
            preset()->setSelected(true);
            // Selecting the preset is reported once, and the reset at the end of the previous pass
            // not at all.
            QCOMPARE(changed.size(), time);
            look.localToneStrength = first.localToneStrength; // the preset contains none for the other mode
            look.localToneBlock = first.localToneBlock;
            QVERIFY(panel.getExternalOptimizationParams() == look);
            first.localToneStrength = 44;
            first.localToneBlock = 7;
            // From the second pass on, the first look has its own midtones, -30, which have to be
            // added to those of the preset.
            first.coarseMidtone = -30;
            // The program's own presets are relative to the brightness of the merge.
            look.coarseMidtone += first.coarseMidtone;
            panel.reset(first); // for another merge, so the same preset can be selected again
            QVERIFY(panel.getExternalOptimizationParams() == first);
        }
        // A preset with creative detail also contains its strength
        const auto item = [list](const QString &name) { return list->findItems(name, Qt::MatchExactly)[0]; };
        QTRY_VERIFY(!item("Dramatic")->icon().isNull() && !item("Vivid")->icon().isNull());
        item("Dramatic")->setSelected(true);
        // The item keeps the path of its file in the user role, so the expected look is read from
        // the same file.
        look = ExternalOptimizationParams::load(item("Dramatic")->data(Qt::UserRole).toString());
        // And depends on the brightness of the current merge.
        for (const int midtone : {first.coarseMidtone, first.coarseMidtone + 12}) {
            // The list of the loop is evaluated before this assignment, so the two values are -30
            // and -18.
            first.coarseMidtone = midtone;
            // The selected preset has to be applied again on the new first look. Its own midtones
            // are added once, not on top of the previous sum.
            panel.setFirstLook(first);
            ExternalOptimizationParams expected = look;
            expected.coarseMidtone += midtone;
            QVERIFY(panel.getExternalOptimizationParams() == expected);
        }
        QVERIFY(Answers::press(panel, "Reset"));
        QVERIFY(list->selectedItems().isEmpty());
        // The pictures of the presets show their effect on this merge, and on the next one
        const auto colour = [&item](const QString &name) { return item(name)->icon().pixmap(100, 70).toImage().pixelColor(50, 35); };
        // Taken from the middle of an icon of 100 x 70.
        QCOMPARE(colour("Black and White").hsvSaturation(), 0);
        // The lamp is warm, so the icon must be reddish. An icon made from another picture
        // wouldn't follow the merge.
        QVERIFY(colour("Vivid").red() > colour("Vivid").blue() + 10);
        panel.presets()->setMerge(bracket({90, 60}, true).preview);
        // With the blue scene the relation is reversed, once the icons have been made again.
        QTRY_VERIFY(colour("Vivid").blue() > colour("Vivid").red() + 10);
    }

    void aDeletedPresetPicksNoOther()
    {
        const UserHome home;
        const QString path = PresetFile::userPath("Mine");
        ExternalOptimizationParams look;
        look.coarseContrast = 33;
        look.save(path);
        AdjustmentsControlPanel panel;
        panel.presets()->setMerge(bracket({90, 60}).preview);
        auto *const list = panel.findChild<QListWidget *>();
        // Gives null if the saved file isn't listed, which the next check reports before the item
        // is used.
        QListWidgetItem *const mine = list->findItems("Mine", Qt::MatchExactly).value(0);
        QVERIFY(mine);
        QTRY_VERIFY(!mine->icon().isNull());
        list->setCurrentItem(mine);
        QCOMPARE(panel.getExternalOptimizationParams().coarseContrast, 33);
        // Triggers the menu entry through its action, without opening the menu.
        for (auto *const action : panel.findChildren<QAction *>()) {
            if (action->text() == "Delete")
                action->trigger();
        }
        QVERIFY(!QFile::exists(path));
        // Searched by name again, because the pointer to the item may no longer be used after the
        // deletion.
        QVERIFY(list->findItems("Mine", Qt::MatchExactly).isEmpty());
        // Removing the selected row can move the selection to a neighbour, which would apply that
        // preset. The contrast of 33 shows that the look has stayed.
        QCOMPARE(panel.getExternalOptimizationParams().coarseContrast, 33);
    }

    void presetsAreSavedOpenedAndCleared()
    {
        const UserHome home;
        AdjustmentsControlPanel panel;
        panel.show();
        PresetsAccordion *const presets = panel.presets();
        presets->setMerge(bracket({90, 60}).preview);
        auto *const list = panel.findChild<QListWidget *>();
        const auto names = [list] {
            QStringList names;
            for (int row = 0; row < list->count(); ++row)
                names << list->item(row)->text();
            return names;
        };
        // The presets that exist before the user saves any; the later lists are compared with
        // these plus the user's own.
        const QStringList provided = names();
        auto *const menu = panel.findChild<QMenu *>();
        // The signal is what a menu sends before it opens, and it lets the entries adapt to the
        // selected preset.
        const auto offered = [&] {
            emit menu->aboutToShow();
            return TestSupport::shown(*menu).join(", ");
        };
        list->setCurrentRow(0);
        // The first row is one of the provided presets, which can't be deleted.
        QCOMPARE(offered(), "Save, Load, Delete off, Reset");
        auto *const title = panel.findChild<QToolButton *>();
        // The list is open at first, so the first click closes it and the second opens it again.
        for (const bool opens : {false, true}) {
            title->click();
            QCOMPARE(list->isVisible(), opens);
        }
        const auto choose = [&panel](const QString &text) {
            for (auto *const action : panel.findChildren<QAction *>()) {
                if (action->text() == text)
                    action->trigger();
            }
        };
        ExternalOptimizationParams look;
        look.coarseContrast = 33;
        look.vibrance = -12;
        look.mode = OptimizationOptions::CreativeDetail;
        look.localToneStrength = 31;
        look.localToneBlock = 17;
        look.enableWhiteBalance = 1;
        look.temperature = 4200;
        look.tint = 9;
        panel.setOptions(look);
        choose("Save");
        auto *const dialog = openDialog<QInputDialog>(presets);
        // A blank name and one with a slash can't become a file name. The dialog has to remain
        // open with a message, so the user can correct it.
        for (const char *const name : {" ", "a/b"}) {
            dialog->setTextValue(QString(name));
            dialog->accept();
            QVERIFY(dialog->isVisible());
            openDialog<QMessageBox>(dialog)->close();
            // The message has to be gone before the next name is tried, or the old one would be
            // found again.
            QTRY_VERIFY(!openDialog<QMessageBox>(dialog));
        }
        dialog->setTextValue("Mine");
        dialog->accept();
        QTRY_COMPARE(names(), provided + QStringList{"Mine"});
        // The whole look has to survive being written and read, not just the values that differ
        // from the defaults.
        QCOMPARE(ExternalOptimizationParams::load(PresetFile::userPath("Mine")), look);
        QTRY_VERIFY(!list->findItems("Mine", Qt::MatchExactly)[0]->icon().isNull());
        look.coarseContrast = 44; // saved under the same name, which replaces the old preset
        panel.setOptions(look);
        choose("Save");
        openDialog<QInputDialog>(presets)->setTextValue("Mine");
        openDialog<QInputDialog>(presets)->accept();
        // The list of names stays the same this time, so the test waits for the contents of the
        // file.
        QTRY_COMPARE(ExternalOptimizationParams::load(PresetFile::userPath("Mine")), look);
        // Takes the contrast away from the panel, so that the 44 expected below can come from the
        // preset alone.
        panel.setOptions({});
        // The selection is cleared first, because selecting a preset that is already selected
        // changes nothing and wouldn't load the file again.
        const auto contrastOfMine = [&] {
            list->clearSelection();
            list->findItems("Mine", Qt::MatchExactly)[0]->setSelected(true);
            return panel.getExternalOptimizationParams().coarseContrast;
        };
        QTRY_COMPARE(contrastOfMine(), 44);

        const QString other = home.filePath("Other.hdrParams");
        choose("Load");
        // Choosing a missing file leads to a message and no entry in the list. After that, the
        // same choice succeeds once the file exists.
        emit openDialog<QFileDialog>(presets)->fileSelected(other); // the file doesn't exist yet
        QTRY_VERIFY(openDialog<QMessageBox>(presets));
        openDialog<QMessageBox>(presets)->close();
        look.save(other);
        emit openDialog<QFileDialog>(presets)->fileSelected(other);
        QTRY_COMPARE(names(), provided + QStringList({"Mine", "Other"}));
        // Visits "Mine" and then "Other", so "Other" is the selected one when the deletion
        // follows.
        for (const int own : {2, 1}) {
            list->setCurrentRow(list->count() - own);
            QCOMPARE(offered(), "Save, Load, Delete, Reset");
        }
        choose("Delete"); // only from the list, because the file belongs to the user
        QCOMPARE(names(), provided + QStringList{"Mine"});
        // A preset that was opened from elsewhere is removed from the list, but its file stays,
        // unlike the deleted preset in the user's folder.
        QVERIFY(QFile::exists(other));
        // Starts at the top, so the list has to scroll to the new preset by itself if it lies
        // further down.
        list->scrollToTop();
        QVERIFY(Answers::press(panel, "Save"));
        // The dots belong to the name and mustn't be taken for the beginning of an ending.
        openDialog<QInputDialog>(presets)->setTextValue(".5 to 2.5");
        openDialog<QInputDialog>(presets)->accept();
        const QStringList all = provided + QStringList({".5 to 2.5", "Mine"}); // sorted by name
        QTRY_COMPARE(names(), all);
        QVERIFY(list->viewport()->rect().intersects(list->visualItemRect(list->findItems(".5 to 2.5", Qt::MatchExactly)[0])));

        // Resetting deletes the user's files, so it asks first. With "No", the list and the file
        // remain; with "Yes", only the provided presets are left.
        for (const bool sure : {false, true}) {
            QTRY_VERIFY(!openDialog<QMessageBox>(presets));
            choose("Reset");
            openDialog<QMessageBox>(presets)->button(sure ? QMessageBox::Yes : QMessageBox::No)->click();
            QCOMPARE(names(), sure ? provided : all);
            QCOMPARE(QFile::exists(PresetFile::userPath("Mine")), !sure);
        }
    }
};

GLINTMARK_TEST(AdjustmentsPageTest)
#include "AdjustmentsPageTest.moc"
