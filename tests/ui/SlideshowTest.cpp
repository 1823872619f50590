/*
 * Tests the slide show from its settings file up to the finished window. Some tests use the
 * controller, the layout functions or the data of a single slide alone, others operate
 * SlideshowWindow through its buttons and fields. Three photos in plain red, green and blue are
 * made once for all of them, so that shown() can tell from one pixel which of them is visible.
 * Controllers read the settings file when they are made and store changes by themselves, so init()
 * removes it before each test.
 */
#include "Asset/PhotoCatalog.h"
#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "core/files/SafeFile.h"
#include "images/view/CBasicImageView.h"
#include "settings/model/Settings.h"
#include "slideshow/CSlideshowController.h"
#include "support/Files.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/DialogControls.h"
#include "ui/SelectedPhotos.h"
#include "ui/desk/Desk.h"
#include "ui/open/LooseFilesAsset.h"
#include "ui/slideshow/CPositionGrid.h"
#include "ui/slideshow/SlideshowWindow.h"

#include <QAction>
#include <QDoubleSpinBox>
#include <QFontDialog>
#include <QFontInfo>
#include <QGridLayout>
#include <QImage>
#include <QListWidget>
#include <QMouseEvent>
#include <QMetaProperty>
#include <QPushButton>
#include <QSignalSpy>
#include <QSlider>

class SlideshowTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        m_catalog = std::make_unique<PhotoCatalog>();
        // In this order the photos get the indexes 0, 1 and 2, which are also the results of
        // shown().
        for (const QColor color : {Qt::red, Qt::green, Qt::blue}) {
            QImage picture(1500, 1000, QImage::Format_RGB32);
            picture.fill(color);
            // The name of a color is like "#ff0000"; without its first sign it gives "ff0000.jpg".
            // Later tests open the files by these names.
            const QString name = color.name().mid(1) + ".jpg";
            picture.save(m_catalog->file(name), "JPG", 95);
            m_photos << m_catalog->readPhoto(name)->dbId();
        }
    }
    void cleanupTestCase() { m_catalog.reset(); }
    // Otherwise a test would begin with the settings that the one before has stored.
    void init() { QFile::remove(file()); }
    void storesItsSettings();
    void keepsWhatAFileSpoils();
    void placesPhotoAndCaptions();
    void neverShowsAnEmptySlide();
    void aSlidesTimeBeginsWhenItIsSeen();
    void followsEditsAndLeavesOutWhatIsGone();
    void slidesHaveAllPixelsOfAFineScreen();
    void aPhotoThatIsAwayShowsItsPreview();
    void setsUpTheShow();
    void eachControlHasItsValue();
    void showsWhatIsSelected();

private:
    static QString file() { return globals->userHome + "/slideshow.xmp"; }
    /// Returns the index of the photo in the middle of the slide, 0 to 2, or -1.
    static int shown(QWidget *view)
    {
        // Looks for one color that clearly leads at the middle of the view. With (250, 5, 3) only
        // red is above 250 - 60 = 190, so the result is 0. The gray background (95, 95, 95) has
        // three parts above 35 and gives -1, as does a photo whose strongest part is 80 or less.
        const QColor color = view->grab().toImage().pixelColor(view->rect().center());
        const int parts[] = {color.red(), color.green(), color.blue()};
        const auto most = std::ranges::max_element(parts);
        return *most > 80 && std::ranges::count_if(parts, [&](int part) { return part > *most - 60; }) == 1 ? int(most - parts) : -1;
    }

    std::unique_ptr<PhotoCatalog> m_catalog;
    QList<DbID> m_photos;
};

// Checks the text of the file first, then whether a second controller reads the changed settings
// back. The comparison goes through the meta object, so a property added later is included without
// a change here.
void SlideshowTest::storesItsSettings()
{
    CSlideshowController show;
    QVERIFY(show.saveSettings(file()));
    const QByteArray stored = contentOf(file());
    QVERIFY(stored.startsWith("<x:xmpmeta"));
    QVERIFY(stored.endsWith('\0'));
    QVERIFY(stored.contains("titleFont=\"Optima,20,-1,5,50,0,0,0,0,0\""));
    QVERIFY(stored.contains("backgroundColor=\"#5f5f5f\""));
    // The order of the fields has to be kept, not just their presence.
    QVERIFY(stored.indexOf("TIFFTAG_ISO") < stored.indexOf("TIFFTAG_EXPOSEURETIME"));

    CSlideshowSettings &settings = *show.settings();
    // Quotation marks, angle brackets and letters outside ASCII must survive the way through the
    // XML.
    settings.setTitle(QString::fromUtf8("Müllers \"Reise\" <日本>"));
    QFont font("DejaVu Serif", 31);
    font.setBold(true);
    font.setItalic(true);
    font.setUnderline(true);
    settings.setExifFont(font);
    settings.setExifPosition(CSlideshowSettings::kMidCenter);
    settings.setFrameColor(QColor(1, 2, 250));
    settings.setSlideTime(12.34);
    settings.setExifProperties({"TIFFTAG_ISO"});
    settings.setDoAutoAdvance(false);
    QTRY_VERIFY(contentOf(file()).contains("12.34")); // stored automatically
    // Made only after the new values are in the file, because it reads them at its start.
    CSlideshowController next;
    // Describes a font by the features set above. Two QFont objects can differ in other details
    // after one of them was stored as text.
    const auto look = [](const QVariant &value) {
        const auto font = value.value<QFont>();
        return QString("%1 %2 %3 %4 %5").arg(font.family()).arg(font.pointSize()).arg(font.weight()).arg(font.italic()).arg(font.underline());
    };
    const auto *const meta = &CSlideshowSettings::staticMetaObject;
    // propertyOffset() skips inherited properties such as objectName.
    for (int i = meta->propertyOffset(); i < meta->propertyCount(); ++i) {
        const QVariant before = meta->property(i).read(&settings), after = meta->property(i).read(next.settings());
        if (before.typeId() == QMetaType::QFont)
            QCOMPARE(look(after), look(before));
        else
            QVERIFY2(before == after, meta->property(i).name());
    }
    {
        // Destroyed right after the change, with no return to the event loop, so the value must be
        // in the file by the end of the destructor.
        CSlideshowController closedAtOnce;
        closedAtOnce.settings()->setSlideTime(2.5);
    }
    QVERIFY(contentOf(file()).contains("slideTime=\"2.5\""));
}

// Four damaged files: an empty one, a single zero byte, an incomplete tag, and a whole file with
// an unknown position. From the last one the valid slide time of 7 has to be used while the
// position falls back to kTopLeft. With the others all values are the defaults.
void SlideshowTest::keepsWhatAFileSpoils()
{
    CSlideshowController show;
    QVERIFY(show.saveSettings(file()));
    const QByteArray stored = contentOf(file());
    const QStringList fields = show.settings()->exifProperties();
    for (const QByteArray &content : {QByteArray(), QByteArray(1, '\0'), QByteArray("<x:xmpmeta"),
                                      QByteArray(stored).replace("kTopLeft", "kSomewhere").replace("slideTime=\"1\"", "slideTime=\"7\"")}) {
        QVERIFY(SafeFile::write(file(), content));
        CSlideshowController next;
        QCOMPARE(next.settings()->titlePosition(), CSlideshowSettings::kTopLeft);
        QCOMPARE(next.settings()->exifProperties(), fields);
        QCOMPARE(next.settings()->slideTime(), content.contains("kSomewhere") ? 7.0 : 1.0);
        // After reading a damaged file the controller must still be able to write one.
        QVERIFY(next.saveSettings(file()));
    }
}

// First the place of the photo is compared with fixed numbers, then the captions: both together in
// each of the nine positions, and afterwards each one alone.
void SlideshowTest::placesPhotoAndCaptions()
{
    CSlideshowSettings settings;
    const SlideLayout wide(settings, {720, 600}, {3000, 2000});
    // The margins are 50 and the frame is 10 on each side. That leaves 720 - 120 = 600 by 480; a
    // photo of 3:2 fills 600 by 400 of it and is centered at y = 60 + 40 = 100.
    QCOMPARE(wide.image, QRect(60, 100, 600, 400));
    QCOMPARE(wide.frame, QRect(50, 90, 620, 420));
    QCOMPARE(SlideLayout(settings, {720, 620}, {1000, 2000}).image, QRect(235, 60, 250, 500));
    settings.setFrameVisible(false);
    // The space of the frame goes to the photo: 620 wide and 413 high. Half of the remaining 500 -
    // 413 is added to the margin of 50, which gives 93.
    QCOMPARE(SlideLayout(settings, {720, 600}, {3000, 2000}).image, QRect(50, 93, 620, 413));
    settings.setLeftPad(300);
    settings.setRightPad(300);
    // The two margins use up the whole width of 600.
    QVERIFY(SlideLayout(settings, {600, 600}, {3000, 2000}).image.isEmpty());
    // Here 300 of the width are left, but a photo without a size gets no place either.
    QVERIFY(SlideLayout(settings, {900, 600}, {}).image.isEmpty());

    // The title above the metadata in every corner, both on the photo
    const QList<QPair<QString, QString>> metadata{{"ISO", "100"}, {"Exposure", "1/250"}};
    settings.setTitleInset(true);
    for (const auto position : CSlideshowSettings::positions) {
        settings.setTitlePosition(position);
        settings.setExifPosition(position);
        // `wide` was computed before the margins were changed, so the captions still refer to the
        // photo at (60, 100).
        const QList<CTextLayout> lines = slideCaptions(settings, {0, 0, 720, 600}, wide.image, metadata);
        // The title and one line for each of the two metadata fields.
        QCOMPARE(lines.size(), 3);
        int last = wide.image.top();
        for (const CTextLayout &line : lines) {
            const QRect place = QFontMetrics(line.font).boundingRect(line.text).translated(line.origin);
            QVERIFY(wide.image.contains(place));
            // An origin lies on the baseline, so a growing y means that the lines follow each
            // other from top to bottom.
            QVERIFY(line.origin.y() > last);
            last = line.origin.y();
        }
        const auto values = [&](int line) { return lines[line].origin.x() + QFontMetrics(lines[line].font).horizontalAdvance(metadata[line - 1].first + ":  "); };
        QCOMPARE(values(1), values(2));

        settings.setExifInset(false); // then their positions are independent
        // With the metadata outside the photo, the title must be just where it is without any
        // metadata.
        QCOMPARE(slideCaptions(settings, {0, 0, 720, 600}, wide.image, metadata)[0].origin, slideCaptions(settings, {0, 0, 720, 600}, wide.image, {})[0].origin);
        settings.setExifInset(true);
    }

    // Each of them alone is near the edges that its position is named after, in the photo or in the slide
    const QRect slide(0, 0, 720, 600);
    const QString places = "top left, top center, top right, middle left, middle center, middle right, bottom left, bottom center, bottom right";
    // Positions and insets are always set for both captions, since only the visible one matters.
    for (const bool isTitle : {true, false}) {
        settings.setTitleVisible(isTitle);
        settings.setExifVisible(!isTitle);
        for (const bool isInset : {true, false}) {
            settings.setTitleInset(isInset);
            settings.setExifInset(isInset);
            const QRect room = isInset ? wide.image : slide;
            QStringList found;
            for (const auto position : CSlideshowSettings::positions) {
                settings.setTitlePosition(position);
                settings.setExifPosition(position);
                // Encloses all lines of the caption, each measured from its ascent above the
                // baseline.
                QRect all;
                for (const CTextLayout &line : slideCaptions(settings, slide, wide.image, metadata)) {
                    const QFontMetrics font(line.font);
                    all |= QRect(line.origin - QPoint(0, font.ascent()), QSize(font.horizontalAdvance(line.text), font.lineSpacing()));
                }
                // Lines may be a little narrower than their parts together
                const auto nearer = [](int before, int after, const char *first, const char *middle, const char *last) {
                    // An edge is near if its distance is 5, give or take 2, and the middle allows
                    // a difference of 4. So 6 above and 300 below is "top", while 150 and 152 is
                    // "middle". All other distances give "elsewhere", which matches no expected
                    // name.
                    return std::abs(before - 5) <= 2 ? first : std::abs(after - 5) <= 2 ? last : std::abs(before - after) <= 4 ? middle : "elsewhere";
                };
                found += QString("%1 %2").arg(nearer(all.top() - room.top(), room.bottom() - all.bottom(), "top", "middle", "bottom"),
                                              nearer(all.left() - room.left(), room.right() - all.right(), "left", "center", "right"));
            }
            QCOMPARE(found.join(", "), places);
        }
    }
}

// Watches the middle of the view while keys, clicks and time change the slide. One photo has to
// replace the other directly, with no background in between. Then it checks what ends playing and
// full screen.
void SlideshowTest::neverShowsAnEmptySlide()
{
    CSlideshowController show;
    show.settings()->setSlideTime(0.2);
    const std::unique_ptr<CBasicImageView> view(show.createImageView(nullptr));
    view->resize(800, 600);
    view->show();
    show.setVersionList(m_photos);
    QTRY_COMPARE(shown(view.get()), 0);

    // Looks once per millisecond while the picture is still the one from the start. The first
    // other picture decides: true for `next`, false for another photo or the background. If
    // nothing changes, the loop goes on, so only the time limit of the test ends it.
    const auto goesTo = [&](int next) {
        for (int before = shown(view.get()), now = before; now != next; now = shown(view.get())) {
            if (now != before)
                return false;
            QTest::qWait(1);
        }
        return true;
    };
    QTest::keyClick(view.get(), Qt::Key_Right);
    QVERIFY(goesTo(1));
    QTest::keyClick(view.get(), Qt::Key_Left);
    QVERIFY(goesTo(0));
    // Back from the first photo leads to the last one, as the list is a ring.
    QTest::keyClick(view.get(), Qt::Key_Left);
    QVERIFY(goesTo(2));

    QTest::mouseClick(view.get(), Qt::LeftButton);
    QVERIFY(show.isPlaying());
    for (const int next : {0, 1, 2, 0})
        QVERIFY(goesTo(next));
    show.settings()->setDoAutoAdvance(false);
    // Twice the slide time, so a timer that was still running would have moved on.
    QTest::qWait(400);
    QCOMPARE(shown(view.get()), 0);
    // Playing first, then full screen; both are compared together, so that neither changes
    // unnoticed.
    const auto state = [&] { return std::pair(show.isPlaying(), show.isFullScreen()); };
    QTest::mouseClick(view.get(), Qt::LeftButton);
    QCOMPARE(state(), std::pair(false, false));
    // Only the double click itself is sent. QTest::mouseDClick() would add presses, which count as
    // clicks and start or stop playing.
    QMouseEvent doubleClick(QEvent::MouseButtonDblClick, QPointF(9, 9), view->mapToGlobal(QPointF(9, 9)), Qt::LeftButton, Qt::LeftButton, {});
    QApplication::sendEvent(view.get(), &doubleClick);
    QCOMPARE(state(), std::pair(false, true));
    show.startShow();
    // Escape ends the whole show in both views, here in the one on full screen and below in the
    // normal one.
    QTest::keyClick(show.fullScreenView(), Qt::Key_Escape);
    QCOMPARE(state(), std::pair(false, false));
    show.startShow();
    QTest::keyClick(view.get(), Qt::Key_Escape);
    QCOMPARE(state(), std::pair(false, false));
    show.startShow();
    view->hide(); // like switching to another part of the program
    QCOMPARE(state(), std::pair(false, false));
    view->show();
    show.startShow();
    show.setFullScreen(true);
    QTRY_VERIFY(shown(show.fullScreenView()) >= 0);
    // Only the event is sent, and the view isn't really hidden. The show must go on, unlike after
    // the hide() above.
    QHideEvent moment;
    QApplication::sendEvent(show.fullScreenView(), &moment); // like GNOME while it opens the view
    // Leaves time for a delayed reaction, since a show that ends a little later would be just as
    // wrong.
    QTest::qWait(600);
    QVERIFY(show.isFullScreen() && show.isPlaying());
    show.fullScreenView()->close(); // like a window manager
    QVERIFY(!show.isFullScreen() && !show.isPlaying());
}

// Notes the photos when they are painted. The slide time is far shorter than the rendering, so a
// clock that starts before a slide is seen would skip photos.
void SlideshowTest::aSlidesTimeBeginsWhenItIsSeen()
{
    // Event filter of the view that notes the current photo at each paint event. Repeated
    // paintings of the same photo count once. It keeps a reference to the controller, which
    // therefore has to live longer.
    struct Painted : QObject
    {
        explicit Painted(const CSlideshowController &show) : show(show) {}
        bool eventFilter(QObject *, QEvent *event) override
        {
            const AssetPtr<VersionAsset> photo = event->type() == QEvent::Paint ? show.versionAsset() : nullptr;
            if (photo && (photos.isEmpty() || photos.last() != photo->dbId()))
                photos += photo->dbId();
            // False lets the view go on and paint as usual.
            return false;
        }
        const CSlideshowController &show;
        QList<DbID> photos;
    };
    CSlideshowController show;
    show.settings()->setSlideTime(0.001); // much shorter than rendering a picture
    const std::unique_ptr<CBasicImageView> view(show.createImageView(nullptr));
    Painted painted(show);
    view->installEventFilter(&painted);
    view->resize(800, 600);
    view->show();
    show.setVersionList({m_photos[0], m_photos[1]});
    show.startShow();
    // With more than 3 entries the list of two photos has gone round at least once.
    QTRY_VERIFY(painted.photos.size() > 3);
    QCOMPARE(painted.photos.first(3), (QList{m_photos[0], m_photos[1], m_photos[0]}));
    show.stopShow();
    // Waits until the current photo is also the last one painted, so that no late slide of the old
    // list is mistaken for one of the new.
    QTRY_COMPARE(show.versionAsset()->dbId(), painted.photos.last());
    // The old photo stays as the first entry. Another painting of it then adds nothing, and index
    // 1 is the first photo of the new list.
    painted.photos = {painted.photos.last()};
    show.setVersionList({m_photos[2], m_photos[1]});
    show.startShow();
    QTRY_VERIFY(painted.photos.size() > 1);
    // The new list must begin with its first photo, although the time of a slide is over almost at
    // once.
    QCOMPARE(painted.photos[1], m_photos[2]);
}

// The large numbers belong to no photo in the catalog. Such entries have to disappear from the
// list while the show keeps to the right photo, whose index may change by that. Then the visible
// photo is edited.
void SlideshowTest::followsEditsAndLeavesOutWhatIsGone()
{
    CSlideshowController show;
    const std::unique_ptr<CBasicImageView> view(show.createImageView(nullptr));
    view->resize(800, 600);
    view->show();
    show.setVersionList({DbID{2, 99999}, m_photos[1], DbID{2, 99998}});
    QTRY_COMPARE(shown(view.get()), 1);
    QTRY_COMPARE(show.versionList(), m_photos.mid(1, 1));
    show.setVersionList({m_photos[0], m_photos[1], DbID{2, 99997}, m_photos[2]});
    show.prevImage(); // shows the last photo, which becomes the third one
    QTRY_COMPARE(show.versionList(), m_photos);
    // QTRY_COMPARE is content with the first match. The short wait makes sure that the slide
    // doesn't change again after the list was cleaned.
    QTest::qWait(50);
    QTRY_COMPARE(shown(view.get()), 2);
    show.setVersionList({m_photos[0], DbID{2, 99996}, m_photos[1], m_photos[2]});
    show.nextImage();
    show.nextImage(); // skips a missing photo
    QTRY_COMPARE(show.versionList(), m_photos);
    QTest::qWait(50);
    QTRY_COMPARE(shown(view.get()), 1);
    show.setVersionList({m_photos[1], DbID{2, 99993}});
    show.nextImage(); // the last photo is missing
    QTRY_COMPARE(show.versionList(), m_photos.mid(1, 1));
    QTRY_COMPARE(shown(view.get()), 1);

    QCOMPARE(show.imageSize(), QSize(1500, 1000));
    Settings change(true);
    // A value of 1 is a quarter turn, which swaps width and height from 1500 × 1000 to 1000 ×
    // 1500.
    change.mainLayer()->options->set(Options::autorotate, 1);
    show.versionAsset()->settingsAsset()->changeSettings(&change);
    QTRY_COMPARE(show.imageSize(), QSize(1000, 1500));
    QCOMPARE(shown(view.get()), 1);
    // shown() needs a part above 80. At -4 the middle is too dark for that, so the result changes
    // to -1 although the photo is still there.
    PhotoCatalog::setExposure(show.versionAsset(), -4);
    QTRY_COMPARE(shown(view.get()), -1); // the photo is dark now
    show.startShow();
    // Without a single existing photo the show has to stop by itself and not search on in an empty
    // list.
    show.setVersionList({DbID{2, 99995}, DbID{2, 99994}});
    QTRY_VERIFY(!show.isPlaying());
    QVERIFY(show.versionList().isEmpty());
}

// The layout counts in units of the screen, the picture in pixels. 600 × 400 less 60 on each side
// leaves 480 × 280, so a photo of 3:2 gets 420 × 280. At a ratio of 2 the picture must have 840 ×
// 560 pixels.
void SlideshowTest::slidesHaveAllPixelsOfAFineScreen()
{
    const CSlideshowSettings settings;
    for (const int ratio : {1, 2}) {
        CSlideshowImgData slide(m_photos[0], settings);
        slide.fit({600, 400}, ratio);
        QTRY_VERIFY(slide.isReady());
        QCOMPARE(slide.picture().size(), SlideLayout(settings, {600, 400}, {1500, 1000}).image.size() * ratio);
    }
}

// Removes the file of a photo after its version was written. The slide has to use the preview as
// long as the file is missing, and the photo itself once it is back.
void SlideshowTest::aPhotoThatIsAwayShowsItsPreview()
{
    const QString name = m_catalog->file("away.jpg");
    // A copy of its own, because the other tests still need the green photo.
    QVERIFY(QFile::copy(m_catalog->file("00ff00.jpg"), name));
    const AssetPtr<VersionAsset> version = m_catalog->readPhoto("away.jpg");
    m_catalog->listInFolder(version);
    // Written while the file is still there, as a preview can't be made from a missing photo.
    version->setDirty(true);
    QCOMPARE(PhotoCatalog::load(version->versionWriterAsset()), 0);
    QVERIFY(QFile::remove(name));
    version->imageMaster()->fileExistsHint(false);
    // The slide is created only after the photo counts as missing, so it can't begin with the
    // photo itself.
    QTRY_VERIFY(!version->imageMaster()->fileExists());
    const CSlideshowSettings settings;
    CSlideshowImgData slide(version->dbId(), settings);
    slide.fit({600, 400}, 1);
    QTRY_VERIFY(slide.isReady());
    QVERIFY(!slide.picture().isNull());
    // Strong green shows that this is the picture and not just a gray area.
    QVERIFY(slide.picture().pixelColor(slide.picture().rect().center()).green() > 200);

    // Until its disk is back
    QVERIFY(slide.viewImage()->error());
    QVERIFY(QFile::copy(m_catalog->file("00ff00.jpg"), name));
    // No new slide is made: the existing one has to notice the change, load the photo and clear
    // its error.
    version->imageMaster()->fileExistsHint(true);
    QTRY_VERIFY(slide.isReady() && !slide.viewImage()->error());
}

// Operates the window like a user and compares the controls with the settings and the state of the
// show after each step.
void SlideshowTest::setsUpTheShow()
{
    // The function returns the fields that a user would choose for btnAdd. ISO is already in the
    // list, so only the other one may be added.
    SlideshowWindow window(nullptr, [](QWidget *) { return QStringList{"TIFFTAG_ISO", "TIFFTAG_MAKE"}; });
    CSlideshowSettings &settings = *window.controller()->settings();
    auto *const slider = window.findChild<QSlider *>("sldrSlideDuration");
    auto *const field = window.findChild<QDoubleSpinBox *>("txtSlideDuration");
    // The slider counts hundredths of a second. All 3000 values are tried, since an error in
    // rounding shows only for some: 1.15 * 100 is slightly less than 115 as a double, and without
    // rounding it would become 114.
    for (int hundredths = 1; hundredths <= 3000; ++hundredths) {
        slider->setValue(hundredths);
        if (qRound(100 * settings.slideTime()) != hundredths || qRound(100 * field->value()) != hundredths)
            QFAIL(qPrintable(QString::number(hundredths)));
    }
    // The other direction: the field moves the slider as well as the setting.
    field->setValue(2.5);
    QCOMPARE(slider->value(), 250);
    QCOMPARE(settings.slideTime(), 2.5);

    auto *const play = window.findChild<QPushButton *>("btnPlay");
    play->click(); // there are no photos yet
    QVERIFY(!window.controller()->isPlaying() && !window.controller()->isFullScreen());
    window.controller()->setVersionList(m_photos);
    play->click();
    QVERIFY(window.controller()->isPlaying() && window.controller()->isFullScreen());
    QCOMPARE(play->text(), "Stop");
    play->click();
    QVERIFY(!window.controller()->isPlaying() && !window.controller()->isFullScreen());
    QCOMPARE(play->text(), "Play");
    // Plays in the window instead of full screen.
    static_cast<QAbstractButton *>(DialogControls::of(window).last())->click();
    // The click above has switched off "Full Screen", the last control of the window.
    play->click();
    QVERIFY(window.controller()->isPlaying() && !window.controller()->isFullScreen());
    play->click();
    // Return completes the input in a field.
    QVERIFY(std::ranges::none_of(window.findChildren<QPushButton *>(), &QPushButton::autoDefault));

    auto *const fields = window.findChild<QListWidget *>();
    const QStringList before = settings.exifProperties();
    // Selected from back to front. The rows 1 and 3 have to go together, and the removal of one
    // must not shift the other, so the fields 0 and 2 remain.
    fields->item(3)->setSelected(true);
    fields->item(1)->setSelected(true);
    window.findChild<QPushButton *>("btnRemove")->click();
    QCOMPARE(settings.exifProperties(), QStringList({before[0], before[2]}));
    QCOMPARE(fields->count(), 2);
    window.findChild<QPushButton *>("btnAdd")->click();
    QCOMPARE(settings.exifProperties(), QStringList({before[0], before[2], "TIFFTAG_MAKE"}));
    QCOMPARE(fields->count(), 3);

    // Title and metadata have separate fonts
    QStringList openedWith, sizes;
    // Each "Font" button is used twice: the first dialog is cancelled, the second accepted.
    for (QPushButton *const button : window.findChildren<QPushButton *>()) {
        for (const bool isAccepted : {false, true}) {
            if (button->text() != "Font")
                continue;
            // Prepared before the click, as click() returns only after the dialog has been closed.
            Answers::next([&](QWidget *question) {
                auto *const dialog = static_cast<QFontDialog *>(question);
                QFont font = dialog->currentFont();
                openedWith += QStringLiteral("%1 %2").arg(font.family()).arg(font.pointSize());
                // `sizes` grows with each dialog, so 31, 32, 33 and 34 are chosen in turn. Each
                // result can thus be traced to its dialog.
                font.setPointSize(31 + int(sizes.size()));
                dialog->setCurrentFont(font);
                isAccepted ? dialog->accept() : dialog->reject();
            });
            button->click();
            sizes += QStringLiteral("%1 %2").arg(settings.titleFont().pointSize()).arg(settings.exifFont().pointSize());
        }
    }
    // Size of the title, then of the metadata. The cancelled 31 and 33 leave no trace, 32 changes
    // only the title and 34 only the metadata.
    QCOMPARE(sizes.join(", "), "20 14, 32 14, 32 14, 32 34");
    // A dialog shows the family that the system really uses, which QFontInfo tells, and this can
    // differ from the one in the settings.
    QCOMPARE(openedWith.join(", "), QString("%1 20, %1 20, %1 14, %1 14").arg(QFontInfo(settings.titleFont()).family()));

    // The window has two grids; findChild() returns the one of the title, as the last check shows.
    auto *const grid = window.findChild<CPositionGrid *>();
    QStringList names;
    // Row and column come from the number: place 5 is row 1, column 2, which is "Right".
    for (int place = 0; place < 9; ++place)
        names += static_cast<QGridLayout *>(grid->layout())->itemAtPosition(place / 3, place % 3)->widget()->accessibleName();
    QCOMPARE(names.join(", "), "Top left, Top, Top right, Left, Center, Right, Bottom left, Bottom, Bottom right");
    QSignalSpy moved(grid, &CPositionGrid::positionChanged);
    // The second call repeats the position, and kTop is none of the nine places. Both are ignored,
    // so three calls give one signal.
    for (const int position : {CSlideshowSettings::kBottomRight, CSlideshowSettings::kBottomRight, CSlideshowSettings::kTop})
        grid->setPosition(position);
    QCOMPARE(moved.size(), 1);
    QCOMPARE(settings.titlePosition(), CSlideshowSettings::kBottomRight);
}

// Opens the window with stored settings, compares the list of its controls, then operates each
// control and notes which setting changes. A second window must then show the same values.
void SlideshowTest::eachControlHasItsValue()
{
    {
        // The controller is destroyed at the end of this block and has stored its settings by
        // then, so the window below starts with them.
        CSlideshowController show;
        for (const auto hide : {&CSlideshowSettings::setDoAutoAdvance, &CSlideshowSettings::setFrameVisible, &CSlideshowSettings::setTitleVisible, &CSlideshowSettings::setExifVisible})
            (show.settings()->*hide)(false); // each switch enables the controls that belong to it
        // With the defaults, 10 for the width and 50 for the top, all sizes are different. A
        // control that is connected to the wrong setting would show a wrong number.
        show.settings()->setFrameHeight(20);
        show.settings()->setLeftPad(30);
        show.settings()->setRightPad(40);
        show.settings()->setBottomPad(60);
        show.settings()->setExifColor(QColor(0x10, 0x20, 0x30));
    }
    const auto fields = [](QWidget *) { return QStringList(); };
    SlideshowWindow window(nullptr, fields);
    DialogControls::of(window).last()->setEnabled(false); // "Full Screen" isn't stored
    // All settings as texts under their names. Comparing two of these maps tells what a control
    // has changed.
    const auto stored = [&] {
        QMap<QString, QString> values;
        const QMetaObject &all = CSlideshowSettings::staticMetaObject;
        for (int i = all.propertyOffset(); i < all.propertyCount(); ++i)
            values.insert(all.property(i).name(), all.property(i).read(window.controller()->settings()).toString());
        return values;
    };
    // Each entry has the last label before the control and then the setting it changed. Sizes
    // appear twice, because slider and field both act on them: 10 becomes 11, then 12. The first
    // "Position" is empty, since the title is already at the top left and its button changes
    // nothing.
    const QStringList effects{"Auto Advance: autoAdvance=true", "Duration: slideTime=1.01", "Duration: slideTime=2.01", "Frame: frameVisible=true",
                              ": frameColor=#f1f2f3", "Width: frameWidth=11", "Width: frameWidth=12", "Height: frameHeight=21",
                              "Height: frameHeight=22", "Background: backgroundColor=#5e5d5c", "Left: leftPad=31", "Left: leftPad=32",
                              "Right: rightPad=41", "Right: rightPad=42", "Top: topPad=51", "Top: topPad=52", "Bottom: bottomPad=61",
                              "Bottom: bottomPad=62", "Show Guides: guidesVisible=false", "Title: titleVisible=true", "Position: ",
                              "Position: titlePosition=kTopCenter", "Position: titlePosition=kTopRight", "Position: titlePosition=kMidLeft",
                              "Position: titlePosition=kMidCenter", "Position: titlePosition=kMidRight", "Position: titlePosition=kBottomLeft",
                              "Position: titlePosition=kBottomCenter", "Position: titlePosition=kBottomRight", "Inset: titleInset=true",
                              "Position: titleColor=#fefdfc", "Position: title=Slideshowx", "EXIF: exifVisible=true",
                              "Position: exifPosition=kTopLeft", "Position: exifPosition=kTopCenter", "Position: exifPosition=kTopRight",
                              "Position: exifPosition=kMidLeft", "Position: exifPosition=kMidCenter", "Position: exifPosition=kMidRight",
                              "Position: exifPosition=kBottomLeft", "Position: exifPosition=kBottomCenter", "Position: exifPosition=kBottomRight",
                              "Inset: exifInset=false", "Position: exifColor=#112233", "Full Screen is off"};
    // Compared before effects() runs, which changes the settings and enables the controls that are
    // off here.
    QCOMPARE(TestSupport::shown(window), TestSupport::lines(R"(
        [Open or close: on]
        Playback
        [ ] Auto Advance
        Duration off
        100, 0…3000 off
        1.00, 0…30 off
        [Open or close: on]
        Layout
        [ ] Frame
        [Color Well. Select an adjustment color.]
        Width off
        10, 0…99 off
        10, 0…99 off
        Height off
        20, 0…99 off
        20, 0…99 off
        Background
        [Color Well. Select an adjustment color.]
        Left
        30, 0…300
        30, 0…300
        Right
        40, 0…300
        40, 0…300
        Top
        50, 0…300
        50, 0…300
        Bottom
        60, 0…300
        60, 0…300
        [x] Show Guides
        [Open or close: on]
        Title
        [ ] Title
        Position off
        (o)  off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        [ ] Inset off
        [Font] off
        [Color Well. Select an adjustment color.]
        "Slideshow" off
        [Open or close: on]
        EXIF
        [ ] EXIF
        Position off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        ( )  off
        (o)  off
        [x] Inset off
        [Font] off
        [Color Well. Select an adjustment color.]
        - ISO Rating
        - Shutter Speed
        - Aperture
        - Focal Length
        [+] off
        [-] off
        [x] Full Screen off
        [Play])"));
    QCOMPARE(DialogControls::effects(window, stored), effects);
    // Saved directly, so the next window doesn't depend on the automatic storing.
    QVERIFY(window.controller()->saveSettings(file()));
    SlideshowWindow next(nullptr, fields);
    QCOMPARE(DialogControls::values(next), DialogControls::values(window));
    auto *const title = next.findChild<QLineEdit *>("txtTitle");
    title->clear();
    // clear() doesn't send this signal, which normally comes when the user leaves the field. An
    // empty title is a valid one and must not turn into the default again.
    emit title->editingFinished();
    QCOMPARE(next.controller()->settings()->title(), "");
}

// Starts the show through its action with different selections and compares the photos it gets.
void SlideshowTest::showsWhatIsSelected()
{
    auto *const action = new QAction(this);
    // Added before connectActions() is called, so that there is an action to connect.
    Desk::instance().actions.add(action, ActionTable::Slideshow);
    // Only two of the three photos, so the folder can be told from a selection of one.
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({m_catalog->file("0000ff.jpg"), m_catalog->file("ff0000.jpg")}));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    browse(opened->photos()[0].entry);
    const auto browsed = [] {
        QList<DbID> photos;
        for (const FilterEntry &entry : Desk::instance().browser.list()->entries)
            photos += entry.id;
        return photos;
    };
    // The browser fills its list later, so the test waits until both photos are there.
    QTRY_COMPARE(browsed().size(), 2);
    {
        // The slide show windows are children of this widget. They are gone at the end of the
        // block, before Desk and Commander are destroyed.
        QWidget program;
        SlideshowWindow::connectActions(&program, [](QWidget *) { return QStringList(); });
        // Replaces the selection, triggers the action and returns the photos of the show. The
        // result is empty if there is more than one window, if it is hidden or if its view doesn't
        // have the focus. As it is called several times, each start has to use the same window
        // again.
        const auto start = [&](const QList<DbID> &selected) {
            SelectionList::Records records;
            // The ids of the records count from 1. Only the first record is hot, because the list
            // is still empty when its flags are computed.
            for (const DbID &photo : selected)
                records += {HID{2, quint64(records.size() + 1)}, {}, photo, SelectionRecord::Visible | (records.isEmpty() ? SelectionRecord::Hot : 0u)};
            SelectionList &selection = Commander::the()->selection();
            selection.beginChange();
            selection.setList(records);
            selection.endChange();
            action->trigger();
            const QList<SlideshowWindow *> windows = program.findChildren<SlideshowWindow *>();
            // So that keys show the next slide.
            const bool hasKeys = windows[0]->focusWidget() == windows[0]->controller()->imageView();
            return windows.size() == 1 && windows[0]->isVisible() && hasKeys ? windows[0]->controller()->versionList() : QList<DbID>();
        };
        QCOMPARE(start({m_photos[2], m_photos[0]}), (QList{m_photos[2], m_photos[0]}));
        QCOMPARE(start({m_photos[1]}), browsed()); // a single selected photo shows the whole folder
        start({});
    }
    // Both are global and would keep the selection and the folder of this test. They are destroyed
    // here, while the catalog still exists.
    Desk::destroy();
    Commander::destroy();
}

GLINTMARK_TEST(SlideshowTest)
#include "SlideshowTest.moc"
