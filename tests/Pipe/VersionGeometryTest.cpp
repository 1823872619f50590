#include "Asset/PhotoCatalog.h"

#include "Asset/source/CameraReaderAsset.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "tasks/requestors/AssetRequestor.h"

namespace {
/// Returns settings that change only the main layer.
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

/// A window that is still drawing the last picture when the next change arrives.
struct SlowWindow : AssetRequestor
{
    void assetWantsToChange(const BaseAssetPtr &, ReadyWait *wait) override { asking = wait; }
    void finishPicture() { std::exchange(asking, nullptr)->submitState(this, ReadyWait::Ready); }

    ReadyWait *asking = nullptr;
};
}

/// Which pictures of a version are updated after a change, and what the version reports about them.
class VersionGeometryTest : public QObject
{
    Q_OBJECT

private slots:
    void onlyWhatAChangeTouchesIsComputed();
    void otherProgramsFindRedEyesInTheCrop();
};

void VersionGeometryTest::onlyWhatAChangeTouchesIsComputed()
{
    PhotoCatalog photos;
    photos.addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = photos.readPhoto("a.jpg");
    const AssetPtr<TileStack> stack = version->tileStack(0);
    QVERIFY(stack->childAsset("JpegRenderer"));
    QVERIFY(version->tileStack(0) == stack.get() && !(version->tileStack(0, false) == stack.get()));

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

    // Changes that arrive meanwhile are shown together, in any order. The next one is shown separately again.
    SlowWindow window;
    window.addAsset(version, 0);
    const std::pair<QStringList, QString> rounds[] = {
        {{"exposureval", "sat"}, "Exposure"}, {{"sat", "rating", "exposureval"}, "Exposure"}, {{"sat"}, "Color"}};
    for (const auto &[options, first] : rounds) {
        const int before = stack->revision();
        version->setDirty(false);
        for (const QString &option : options)
            QCOMPARE(version->settingsChanged(optionChange(option.toLatin1())), option == options.first());
        QCOMPARE(stack->revision(), before);
        QVERIFY(version->isDirty());
        version->setDirty(false); // as if the old picture had been stored again
        window.finishPicture();
        QVERIFY(version->isDirty());
        QCOMPARE(stack->revision(), before + 1);
        const int step = Pipe::instance()->stepOf(first);
        QVERIFY2(stack->stepRevision(step) > before && stack->stepRevision(step - 1) <= before, qPrintable(options.join(' ')));
    }
}

void VersionGeometryTest::otherProgramsFindRedEyesInTheCrop()
{
    PhotoCatalog photos;
    photos.addPhoto("a.jpg", {64, 48});
    const AssetPtr<VersionAsset> version = photos.readPhoto("a.jpg");
    using namespace Options;
    const Settings marked = mainChange([](SettingsLayer &layer) {
        layer.options.emplace(true);
        layer.options->set(redeyeTrack, "0.125,0.5,0.75;");
    });
    version->settingsAsset()->changeSettings(&marked);

    OptionList crop(true);
    crop.set(cropon, true);
    crop.set(cropstyle, 1);
    crop.set(cropwidth, 32);
    crop.set(cropheight, 24);
    crop.set(cropleft, 0.25);
    crop.set(croptop, 0.5);
    version->doDependencies(&crop);
    QCOMPARE(crop.get(redeyeTrackStra), "0.125,0.5,0.75;");
    QCOMPARE(crop.get(redeyeTrackCrop), "0.25,0.5,0.5;");

    crop.set(cropon, false); // its position is kept for the next time
    version->doDependencies(&crop);
    QCOMPARE(crop.get(redeyeTrackCrop), "0.125,0.5,0.75;");

    OptionList turn(true);
    turn.set(rotateangle, 90);
    version->doDependencies(&turn);
    QCOMPARE(turn.get(redeyeTrackStra), "0.166667,0.25,0.5;");
    QCOMPARE(turn.get(redeyeTrackCrop), turn.get(redeyeTrackStra));
}

GLINTMARK_TEST(VersionGeometryTest)
#include "VersionGeometryTest.moc"
