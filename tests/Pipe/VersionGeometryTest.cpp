#include "Asset/PhotoCatalog.h"

#include "Asset/source/CameraReaderAsset.h"
#include "Pipe/core/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/geometry/CropFit.h"

#include <QtMath>

namespace {
/// A change of the main layer.
Settings mainChange(const std::function<void(SettingsLayer &)> &fill)
{
    Settings change(false);
    SettingsLayer layer;
    layer.id = SettingsLayer::mainID;
    fill(layer);
    change.addLayer(layer);
    return change;
}
Settings optionChange(const char *option, double value = 1)
{
    return mainChange([&](SettingsLayer &layer) {
        layer.options.emplace(true);
        layer.options->setValue(layer.options->idFromName(option, 0), 0, value);
    });
}
}

/// How far a version's pictures follow a change, and what rotation and crop do to each other.
class VersionGeometryTest : public QObject
{
    Q_OBJECT

private slots:
    void cropStaysInTheTurnedPicture_data();
    void cropStaysInTheTurnedPicture();
    void cropGrowsBack();
    void onlyWhatAChangeTouchesIsComputed();
};

void VersionGeometryTest::cropStaysInTheTurnedPicture_data()
{
    QTest::addColumn<QSize>("picture");
    QTest::addColumn<QPointF>("centre");
    QTest::addColumn<double>("degrees");
    QTest::addColumn<double>("scale");
    QTest::addColumn<double>("left");
    QTest::addColumn<double>("top");
    QTest::newRow("whole picture") << QSize(3000, 2000) << QPointF(1500, 1000) << 0.0 << 1000.0 << 0.0 << 0.0;
    QTest::newRow("near a side, not turned") << QSize(3000, 2000) << QPointF(600, 1000) << 0.0 << 400.0 << 0.0 << 0.3;
    QTest::newRow("hardly turned") << QSize(3000, 2000) << QPointF(600, 1000) << 0.001 << 400.0 << 0.0 << 0.3;
    QTest::newRow("upright") << QSize(2000, 3000) << QPointF(1000, 1500) << 0.0 << 1000.0 << 0.0 << 0.0;
    QTest::newRow("a centre elsewhere") << QSize(3000, 2000) << QPointF(5000, 0) << 0.0 << 1000.0 << 0.0 << 0.0;
    QTest::newRow("on its side") << QSize(3000, 2000) << QPointF(1500, 1000) << 90.0 << 2000 / 3.0 << 0.0 << 5 / 18.0;
}

void VersionGeometryTest::cropStaysInTheTurnedPicture()
{
    QFETCH(QSize, picture);
    QFETCH(QPointF, centre);
    QFETCH(double, degrees);
    QFETCH(double, scale);
    QFETCH(double, left);
    QFETCH(double, top);
    CropFit crop;
    crop.centre = centre;
    const CropFit fit = crop.inTurnedPicture(picture, qDegreesToRadians(degrees));
    QVERIFY2(std::abs(fit.scale - scale) < 0.1, qPrintable(QString::number(fit.scale)));
    QVERIFY2(std::abs(fit.left - left) < 1e-3, qPrintable(QString::number(fit.left)));
    QVERIFY2(std::abs(fit.top - top) < 1e-3, qPrintable(QString::number(fit.top)));
}

void VersionGeometryTest::cropGrowsBack()
{
    const QSize picture(3000, 2000);
    CropFit ratio, exact;
    ratio.scale = 900;
    exact.isExactSize = true;
    exact.width = 2700;
    exact.height = 1800;
    exact.scale = 1;
    for (CropFit crop : {ratio, exact}) {
        crop.centre = {1500, 1000};
        const auto pixels = [](const CropFit &fit) { return fit.width * fit.scale; };
        const CropFit turned = crop.inTurnedPicture(picture, qDegreesToRadians(20.0));
        QVERIFY(pixels(turned) < 2400);
        const CropFit back = turned.inTurnedPicture(picture, 0);
        QCOMPARE(pixels(back), 2700.0);
        QCOMPARE(back.width / back.height, 1.5);
    }
}

void VersionGeometryTest::onlyWhatAChangeTouchesIsComputed()
{
    PhotoCatalog photos;
    photos.addPhoto("a.jpg");
    const AssetPtr<ImageMasterAsset> master = photos.master("a.jpg");
    PhotoCatalog::load(master->cameraReaderAsset());
    master->updateProperties();
    const AssetPtr<VersionAsset> version = photos.addVersion(master);
    const AssetPtr<TileStack> stack = version->tileStack(0);
    QVERIFY(stack->childAsset("JpegRenderer"));
    QVERIFY(version->tileStack(0) == stack.get() && !(version->tileStack(0, false) == stack.get()));
    QCOMPARE(version->cropRect(), QRect(0, 0, 64, 48));

    Settings region = mainChange([](SettingsLayer &layer) { layer.delRegions = {3}; });
    Settings removed = mainChange([](SettingsLayer &layer) {
        layer.removedOptions.emplace(true);
        layer.removedOptions->set(Options::exposureval, 1);
    });
    Settings switched(false), both = optionChange("colormode"), reset(false), healed(false);
    SettingsLayer spots;
    spots.id = SettingsLayer::healID;
    healed.addLayer(spots);
    SettingsLayer second;
    second.id = 2;
    switched.addLayer(second);
    both.addLayer(second);
    reset.resetsAll = true;
    const std::tuple<const char *, Settings, QString> changes[] = {
        {"one option", optionChange("exposureval"), "Exposure"}, {"an option taken out", removed, "Exposure"},
        {"a region", region, "CloneLayer"}, {"a layer switched off", switched, "WhiteBalance"}, {"a healed spot", healed, "CloneLayer"},
        {"an early option and a layer", both, "CameraRgbToWorkingspace_Rendered"}, {"everything", reset, "CloneLayer"},
        {"a rating", optionChange("rating"), {}}};
    for (const auto &[what, change, first] : changes) {
        const int before = stack->revision();
        QCOMPARE(version->settingsChanged(change), !first.isEmpty());
        QCOMPARE(stack->revision(), before + !first.isEmpty());
        const int step = Pipe::instance()->stepOf(first);
        if (!first.isEmpty())
            QVERIFY2(stack->stepRevision(step) > before && stack->stepRevision(step - 1) <= before, what);
    }
}

GLINTMARK_TEST(VersionGeometryTest)
#include "VersionGeometryTest.moc"
