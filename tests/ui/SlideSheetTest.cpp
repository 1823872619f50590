/*
 * Renders slides with different settings, photos and sizes and compares them with a reference
 * sheet. initTestCase() makes two photos and gives the sheet a list of named functions, each of
 * which calls slide() for a finished image. slide() builds a new controller and view every time,
 * so no slide depends on the one before. Titles are examined apart from the sheet, by comparing a
 * slide with and without its title.
 */
#include "Asset/PhotoCatalog.h"
#include "images/view/CBasicImageView.h"
#include "slideshow/CSlideshowController.h"
#include "support/Ink.h"
#include "support/ReferencePhoto.h"
#include "support/ReferenceSheet.h"

/// Compares slides with reference pictures.
class SlideSheetTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanupTestCase();
    void slidesLookAsBefore_data() { m_sheet->addRows(); }
    void slidesLookAsBefore();
    void titlesHaveAnEdge();

private:
    QImage slide(const std::function<void(CSlideshowSettings &)> &choose, int photo = 0, QSize size = {144, 96}) const;

    std::unique_ptr<PhotoCatalog> m_catalog;
    QList<DbID> m_photos;
    std::unique_ptr<ReferenceSheet> m_sheet;
};

void SlideSheetTest::initTestCase()
{
    m_catalog = std::make_unique<PhotoCatalog>();
    // The number is the name of the file and also the turn, so photo 1 is the standing one.
    for (const int turns : {0, 1}) {
        const QString name = QString::number(turns) + ".jpg";
        QVERIFY(referencePhoto({288, 192}).save(m_catalog->file(name), "JPG", 90));
        const AssetPtr<VersionAsset> version = m_catalog->readPhoto(name);
        Settings change(true);
        change.mainLayer()->options->set(Options::autorotate, turns);
        version->settingsAsset()->changeSettings(&change);
        m_photos << version->dbId();
    }
    // Wraps a change of settings in a function without arguments, to be called later by the sheet.
    // `choose` is copied, since the original is gone by then.
    const auto with = [this](auto choose) { return [=, this] { return slide(choose); }; };
    const auto asItIs = [](CSlideshowSettings &) {};
    m_sheet.reset(new ReferenceSheet("ui/slides.png", {144, 96}, {
        {"lying", with(asItIs)},
        {"standing", [=, this] { return slide(asItIs, 1); }},
        {"on a standing screen", [=, this] { return slide(asItIs, 0, {64, 96}); }},
        {"no frame", with([](CSlideshowSettings &settings) { settings.setFrameVisible(false); })},
        {"no guides", with([](CSlideshowSettings &settings) { settings.setGuidesVisible(false); })},
        {"colors", with([](CSlideshowSettings &settings) {
            settings.setBackgroundColor(QColor(10, 60, 110));
            settings.setFrameColor(QColor(200, 120, 30));
        })},
        {"no room", with([](CSlideshowSettings &settings) { settings.setLeftPad(130); })},
    }));
}

void SlideSheetTest::cleanupTestCase()
{
    // The functions of the sheet use this object and its photos, so the sheet goes first.
    m_sheet.reset();
    m_catalog.reset();
}

// Renders one photo with fixed margins and frame, changed by `choose`. An empty image means that
// the slide wasn't ready in time.
QImage SlideSheetTest::slide(const std::function<void(CSlideshowSettings &)> &choose, int photo, QSize size) const
{
    // Has to come before the controller, which reads its settings from this file.
    QFile::remove(globals->userHome + "/slideshow.xmp"); // written by the last slide show
    CSlideshowController show;
    CSlideshowSettings &settings = *show.settings();
    settings.setLeftPad(6);
    settings.setTopPad(4);
    settings.setRightPad(14);
    settings.setBottomPad(9);
    settings.setFrameWidth(5);
    settings.setFrameHeight(3);
    settings.setTitleVisible(false);
    settings.setExifVisible(false);
    const std::unique_ptr<CBasicImageView> view(show.createImageView(nullptr));
    view->setMinimumSize(1, 1);
    // Not the final size, so the slide has to follow both the new settings and the resizing.
    view->resize(100, 100);
    view->show();
    const auto isReady = [&show] { return show.shown() && show.shown()->isReady(); };
    show.setVersionList({m_photos[photo]});
    if (!TestSupport::waitFor(isReady))
        return {};
    choose(settings); // the slide is updated
    view->resize(size);
    return TestSupport::waitFor(isReady) ? view->grab().toImage() : QImage();
}

void SlideSheetTest::slidesLookAsBefore()
{
    m_sheet->compare();
}

void SlideSheetTest::titlesHaveAnEdge()
{
    // In white and in black, the title must bring both dark and bright pixels: one kind from the
    // letters, the other from their edge.
    for (const bool isBright : {true, false}) {
        const auto titled = [&](bool isVisible) {
            return slide([=](CSlideshowSettings &settings) {
                QFont font("DejaVu Sans");
                font.setPixelSize(12);
                settings.setTitleFont(font);
                settings.setTitle("MMM");
                settings.setTitleColor(isBright ? Qt::white : Qt::black);
                settings.setTitleVisible(isVisible);
            });
        };
        const Ink title(titled(true), titled(false));
        QVERIFY2(title.isIn({6, 8, 31, 10}, 4), qPrintable(title.text()));
        QVERIFY(title.darkest < 50 && title.brightest > 200);
        const auto onItsOwnColor = [&](bool isVisible) {
            return slide([=](CSlideshowSettings &settings) {
                // 130 on the left and 14 on the right use up the width of 144.
                settings.setLeftPad(130); // leaves no space for the photo
                settings.setGuidesVisible(false);
                settings.setBackgroundColor(isBright ? Qt::white : Qt::black);
                settings.setTitle("MMM");
                // Letters in the color of the background can't be seen, so only the edge is left
                // to differ: dark on white, bright on black.
                settings.setTitleColor(settings.backgroundColor());
                settings.setTitleVisible(isVisible);
            });
        };
        const Ink edge(onItsOwnColor(true), onItsOwnColor(false));
        QVERIFY(isBright ? edge.darkest < 50 : edge.brightest > 200);
    }
}

GLINTMARK_TEST(SlideSheetTest)
#include "SlideSheetTest.moc"
