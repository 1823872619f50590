#include "Asset/PhotoCatalog.h"
#include "Asset/source/CameraReaderAsset.h"
#include "core/settings/Preferences.h"
#include "images/view/ViewImage.h"

#include <QImage>
#include <QSignalSpy>

/// Shows photos in a view, from the file to the screen.
class ViewImageTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        m_catalog = std::make_unique<PhotoCatalog>();
        QImage picture(2400, 1600, QImage::Format_RGB32);
        picture.fill(QColor(200, 60, 40));
        for (int y = 0; y < picture.height(); ++y)
            std::fill_n(reinterpret_cast<QRgb *>(picture.scanLine(y)), 1200, qRgb(60, 120, 180));
        picture.save(m_catalog->file("photo.jpg"), "JPG", 95);
        for (const char *const copy : {"gone.jpg", "enlarged.jpg"})
            QVERIFY(QFile::copy(m_catalog->file("photo.jpg"), m_catalog->file(copy)));
    }
    void cleanupTestCase() { m_catalog.reset(); }
    void sharpensLevelByLevel();
    void followsZoomAndTurn();
    void followsTheSettings();
    void beginsWithThePreview();
    void asksAgainForWhatWasGivenUp();
    void saysThatThereIsNoPicture();

private:
    AssetPtr<VersionAsset> open(ViewImage &view, const QString &name)
    {
        const AssetPtr<VersionAsset> version = m_catalog->readPhoto(name);
        view.setVersion(version);
        return version;
    }
    static constexpr double zoom = 0.5;
    static constexpr QRect all{0, 0, 1200, 800};
    static int quality(ViewImage &view) { return view.blockOnFrame(all, zoom)->list->spec.quality; }
    static QRgb colorAt(ViewImage &view, QPoint place)
    {
        for (const AssetPtr<ViewTile> &tile : view.blockOnFrame(all, zoom)->tiles())
            if (QRect(tile->position(), tile->image().size()).contains(place))
                return tile->image().pixel(place - tile->position());
        return 0;
    }

    std::unique_ptr<PhotoCatalog> m_catalog;
};

void ViewImageTest::sharpensLevelByLevel()
{
    ViewImage view;
    view.budget = 4;
    QSignalSpy better(&view, &ViewImage::betterFrameAvailable);
    open(view, "photo.jpg");
    QVERIFY(!view.prepareFrame(all, zoom));
    QVERIFY(better.wait());
    QVERIFY(view.prepareFrame(all, zoom));
    QCOMPARE(quality(view), 1);
    QTRY_VERIFY(better.size() >= 2);
    QCOMPARE(quality(view), 0);
    const QRgb left = colorAt(view, {300, 300}), right = colorAt(view, {900, 300});
    QVERIFY2(qBlue(left) > qRed(left) + 80 && qRed(right) > qBlue(right) + 80, qPrintable(QStringLiteral("%1 %2").arg(left, 0, 16).arg(right, 0, 16)));
}

void ViewImageTest::followsZoomAndTurn()
{
    ViewImage view;
    open(view, "photo.jpg");
    const auto shown = [&](double zoom, int turns) {
        view.orientation = turns;
        const AssetPtr<ViewFrame> frame = view.blockOnFrame({0, 0, 100, 100}, zoom);
        return frame->valid() ? frame->list->outputSize() : QSize();
    };
    QCOMPARE((QList<QSize>{shown(0.5, 0), shown(1, 0), shown(0.5, 1), shown(0.5, 0)}), (QList<QSize>{{1200, 800}, {2400, 1600}, {800, 1200}, {1200, 800}}));

    ViewImage large; // an enlarged photo is always shown at full size
    large.budget = 1;
    open(large, "enlarged.jpg");
    QCOMPARE(large.blockOnFrame({0, 0, 100, 100}, 2)->list->spec.mip, 0);

    // Uses the smallest level with enough pixels, but none below the selected quality
    view.wantsFullQuality = true;
    const auto levels = [&] {
        QList<int> levels;
        for (const double zoom : {2.0, 0.6, 0.5, 0.2, 0.1, 0.05})
            levels += view.blockOnFrame({0, 0, 100, 100}, zoom)->list->spec.mip;
        return levels;
    };
    QCOMPARE(levels(), (QList{0, 0, 1, 2, 3, 3}));
    Preferences::change([](Preferences &preferences) { preferences.doOnlyShowHighQualityPreviews = true; });
    QCOMPARE(levels(), (QList{0, 0, 1, 2, 2, 2}));
    Preferences::change([](Preferences &preferences) { preferences.doOnlyShowHighQualityPreviews = false; });
}

void ViewImageTest::followsTheSettings()
{
    ViewImage view;
    const AssetPtr<VersionAsset> version = open(view, "photo.jpg");
    const int before = qGreen(colorAt(view, {300, 300}));
    const int revision = version->tileStack(1)->revision();
    PhotoCatalog::setExposure(version, -2);
    QTRY_VERIFY(version->tileStack(1)->revision() > revision);
    view.updateLastFrame();
    QVERIFY(qGreen(colorAt(view, {300, 300})) < before - 30);
    const int darker = version->tileStack(1)->revision();
    PhotoCatalog::setExposure(version, 0);
    QTRY_VERIFY(version->tileStack(1)->revision() > darker);
    QCOMPARE(qGreen(colorAt(view, {300, 300})), before); // also before the view is notified
}

void ViewImageTest::beginsWithThePreview()
{
    ViewImage view;
    const AssetPtr<VersionAsset> version = open(view, "photo.jpg");
    Settings crop(true);
    OptionList &options = *crop.mainLayer()->options;
    options.set(Options::cropon, true);
    options.set(Options::cropstyle, 1);
    options.set(Options::cropwidth, 1200);
    options.set(Options::cropheight, 1600);
    options.set(Options::cropleft, 0);
    version->settingsAsset()->changeSettings(&crop);
    QTRY_COMPARE(version->tileStack(0)->size(), QSize(1200, 1600));
    view.hold = true; // no better picture follows
    for (const bool isUncropped : {false, true}) {
        view.settingsUpdated();
        view.uncropped = isUncropped;
        view.setAltImage(version->tileStack(ViewFrameSpec::previewMip));
        const QRgb right = colorAt(view, {isUncropped ? 900 : 450, 300});
        QCOMPARE(view.blockOnFrame(all, zoom)->list->spec.mip, ViewFrameSpec::previewMip);
        QCOMPARE(qRed(right) > qBlue(right), isUncropped); // the preview only contains the blue half
    }

    // After the preview, only the best picture follows, however long it takes,
    // because a coarse one wouldn't be an improvement
    QList<int> levels;
    connect(&view, &ViewImage::betterFrameAvailable, &view, [&] {
        const AssetPtr<ViewFrame> frame = view.readyFrame(all, zoom);
        if (frame && !levels.endsWith(frame->list->spec.mip))
            levels += frame->list->spec.mip;
    });
    view.hold = view.uncropped = false;
    view.budget = 1;
    view.settingsUpdated();
    view.setAltImage(version->tileStack(ViewFrameSpec::previewMip));
    view.prepareFrame(all, zoom);
    QTRY_COMPARE(levels.value(levels.size() - 1), 1);
    QCOMPARE(levels, (QList{ViewFrameSpec::previewMip, 1}));
}

void ViewImageTest::asksAgainForWhatWasGivenUp()
{
    ViewImage view;
    open(view, "photo.jpg");
    for (const int reason : {TaskError::Outdated, TaskError::Unwanted}) {
        const AssetPtr<ViewFrame> frame = view.blockOnFrame(all, zoom);
        QVERIFY(frame->valid());
        QSignalSpy better(&view, &ViewImage::betterFrameAvailable);
        view.assetComplete(BaseAssetPtr(frame), reason);
        QTRY_VERIFY(!better.isEmpty());
        QCOMPARE(view.error(), 0);
        AssetPtr<ViewFrame> next;
        QTRY_VERIFY((next = view.readyFrame(all, zoom))); // a better picture may be available by now
        QVERIFY(!(next == frame));
    }
}

void ViewImageTest::saysThatThereIsNoPicture()
{
    ViewImage view;
    QSignalSpy news(&view, &ViewImage::betterFrameAvailable);
    const AssetPtr<VersionAsset> gone = open(view, "gone.jpg");
    QVERIFY(QFile::remove(m_catalog->file("gone.jpg")));
    view.prepareFrame(all, zoom);
    QTRY_VERIFY(view.error());
    const qsizetype told = news.size();
    QVERIFY(!view.blockOnFrame(all, zoom)->valid());
    QTest::qWait(100);
    QCOMPARE(news.size(), told); // otherwise the view would be repainted forever

    open(view, "photo.jpg"); // the file of the next photo exists
    QCOMPARE(view.error(), 0);
    QVERIFY(view.blockOnFrame(all, zoom)->valid());
    gone->imageMaster()->fileExistsHint(false);
    QTRY_VERIFY(!gone->imageMaster()->fileExists());
    view.setVersion(gone);
    QVERIFY(view.error() != 0); // immediately
}

GLINTMARK_TEST(ViewImageTest)
#include "ViewImageTest.moc"
