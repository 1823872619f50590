#include "Asset/PhotoCatalog.h"
#include "Asset/metadata/FiledMetadata.h"
#include "Asset/metadata/MetadataTree.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/SharedEditCommand.h"
#include "Commands/settings/ToolPhoto.h"
#include "Pipe/core/TileStack.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "cameras/readers/CameraReader.h"
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "options/keys/WhiteType.h"
#include "settings/edits/Light.h"
#include "settings/files/DefaultSettings.h"
#include "settings/model/ChosenSettings.h"
#include "settings/presets/CPresetsController.h"
#include "support/JpegExif.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/RawPhoto.h"
#include "ui/SelectedPhotos.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/settings/CSettingsTreeDialog.h"
#include "ui/menus/QuickAdjustments.h"
#include "ui/menus/SettingsCommands.h"
#include "ui/tools/SettingsReceiver.h"

#include <QBuffer>
#include <QDir>
#include <QImage>
#include <QPointer>
#include <QSignalSpy>
#include <QTemporaryDir>

/// An edit has the same result, whatever control or command it comes from.
class SameEditTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanupTestCase();
    void init();
    void cleanup();
    void showsTheSame_data();
    void showsTheSame();
    void aLightMayHaveToWait();
    void mirroredPhotosStayOnTheirFeet();
    void localLightsGoAlong();
    void regionsKeepTheirPlaces();
    void profilesFitTheirCamera();
    void defaultsAreKeptForEachKind();

private:
    AssetPtr<VersionAsset> addPhoto(const QString &name, int kelvin, quint32 focal);
    static const OptionList &stored(const AssetPtr<VersionAsset> &photo) { return *photo->settingsAsset()->settings()->mainLayer()->options; }
    static QStringList look(const AssetPtr<VersionAsset> &photo);
    static void wait() { QTRY_VERIFY(!Commander::the()->isBusy()); }

    LensDB m_lenses;
    std::unique_ptr<PhotoCatalog> m_catalog;
    std::unique_ptr<QWidget> m_window;
    AssetPtr<VersionAsset> m_raw, m_otherRaw, m_jpeg, m_otherJpeg;
};

void SameEditTest::initTestCase()
{
    QTemporaryDir profiles;
    const auto write = [&](const char *name, const QByteArray &text) {
        QFile file(profiles.filePath(name));
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write(text) == text.size());
    };
    write("profile.txt", "file: all.txt\n");
    write("all.txt", "begin camera\nmenu_make: Acme\nmenu_model: One\ngroup: acme\nend\n"
                     "begin lens\nmenu_lens: Zoom\ngroup: acme\ncal_abc: 20 0.5 0 0\ncal_abc: 50 0.25 0 0\nend\n");
    QVERIFY(m_lenses.LoadLensProfiles(profiles.path() + '/'));
}

void SameEditTest::cleanupTestCase() { lensDB = nullptr; }

void SameEditTest::init()
{
    lensDB = &m_lenses;
    m_catalog = std::make_unique<PhotoCatalog>();
    m_window = std::make_unique<QWidget>();
    Desk::instance().actions.create(m_window.get());
    m_raw = addPhoto("a.dng", 5690, 20);
    m_otherRaw = addPhoto("b.dng", 4300, 50);
    m_jpeg = addPhoto("c.jpg", 5000, 20);
    m_otherJpeg = addPhoto("d.jpg", 5000, 50);
}

void SameEditTest::cleanup()
{
    select({});
    wait();
    for (AssetPtr<VersionAsset> *const photo : {&m_raw, &m_otherRaw, &m_jpeg, &m_otherJpeg})
        photo->clear();
    m_window.reset();
    Desk::destroy();
    Commander::destroy();
    m_catalog.reset();
}

/// Returns a grey JPEG.
static QByteArray jpegFile(int width, int height, quint32 focal)
{
    QImage picture(width, height, QImage::Format_RGB32);
    picture.fill(Qt::darkGray);
    QByteArray jpeg;
    QBuffer buffer(&jpeg);
    picture.save(&buffer, "JPG");
    return withExif(jpeg, shotAt(focal).toBlock());
}

AssetPtr<VersionAsset> SameEditTest::addPhoto(const QString &name, int kelvin, quint32 focal)
{
    constexpr int width = 400, height = 300;
    QFile file(m_catalog->file(name));
    const QByteArray content = name.endsWith("jpg") ? jpegFile(width, height, focal) : rawFile(width, height, focal);
    if (!file.open(QIODevice::WriteOnly) || file.write(content) != content.size())
        return nullptr;
    file.close();
    const AssetPtr<VersionAsset> photo = m_catalog->readPhoto(name);
    Settings shot(true);
    OptionList &options = *shot.mainLayer()->options;
    for (const Option<int> &option : {Options::kelvin, Options::okelvin, Options::ckelvin})
        options.set(option, kelvin);
    lensDB->getSettingsFromEXIF(*photo->imageMaster()->cameraReaderAsset()->exifList(), options, true);
    photo->settingsAsset()->changeSettings(&shot);
    return photo;
}

/// Returns the white balance, lens and crop, as shown to the user.
QStringList SameEditTest::look(const AssetPtr<VersionAsset> &photo)
{
    const OptionList &options = stored(photo);
    const Light light = Light::shown(options, photo->cameraReader()->isRAW());
    const QSize size = photo->tileStack(0)->size();
    return {QString("%1 K %2").arg(10 * qRound(light.kelvin / 10.0)).arg(light.tint),
            QString("%1 %2").arg(options.get(Options::profilelens)).arg(options.get(Options::warpa)),
            QString("%1 %2x%3").arg(options.get(Options::rotateangle)).arg(size.width()).arg(size.height())};
}

void SameEditTest::showsTheSame_data()
{
    QTest::addColumn<QVariantMap>("edit");
    QTest::addColumn<int>("part"); // index in the result of look()
    QTest::addColumn<int>("key");
    const int none = -1;
    QTest::newRow("temperature") << QVariantMap{{"kelvin", 50}} << 0 << int(ActionTable::Warmer);
    QTest::newRow("tint") << QVariantMap{{"tint", 1}} << 0 << int(ActionTable::MoreTint);
    QTest::newRow("preset light") << QVariantMap{{"whitetype", 2}} << 0 << none;
    QTest::newRow("clicked white") << QVariantMap{{"whitetype", 6}} << 0 << none;
    QTest::newRow("lens") << QVariantMap{{"profilemake", "Acme"}, {"profilemodel", "One"}, {"profilelens", "Zoom"}, {"warpon", true}} << 1 << none;
    QTest::newRow("angle") << QVariantMap{{"rotateangle", 10}} << 2 << none;
    QTest::newRow("crop") << QVariantMap{{"cropon", true}, {"cropwidth", 1}, {"cropheight", 1}, {"croppercent", 0.5}} << 2 << none;
}

void SameEditTest::showsTheSame()
{
    QFETCH(const QVariantMap, edit);
    QFETCH(const int, part);
    QFETCH(const int, key);
    QObject owner;
    QuickAdjustments::connectActions(&owner);
    SettingsReceiver receiver;
    const std::shared_ptr<CPresetsController> presets = CPresetsController::instance();
    const QList others{m_otherRaw, m_otherJpeg};
    const QList before{look(others[0]), look(others[1])};
    for (const AssetPtr<VersionAsset> &source : {m_raw, m_jpeg}) {
        select({source});
        Edits::layer("Click", [](OptionList &options) { Light{5500, -4}.click(options); });
        Edits::layer("As Shot", [](OptionList &options) { options.set(Options::whitetype, Options::AsShot); });
        QTRY_COMPARE(receiver.value("whitetype"), int(Options::AsShot));
        if (edit.contains("whitetype") && !receiver.offers("whitetype", edit["whitetype"]))
            continue; // presets of cameras are only available for raw files
        const QStringList untouched = look(source);
        QVariantMap values = edit;
        for (const char *const step : {"kelvin", "tint"})
            if (edit.contains(step))
                values[step] = edit[step].toInt() + receiver.value(step).toInt();
        const auto compare = [&](const char *way) {
            const QStringList wanted = look(source);
            QVERIFY2(wanted != untouched, way);
            for (int i = 0; i < 2; ++i) {
                QStringList expected = before[i];
                // The correction of the lens depends on the photo's focal length.
                expected[part] = edit.contains("profilelens") ? "Zoom 0.25" : wanted[part];
                // The other photos keep their tints.
                if (const bool isSlider = way[0] != 'p'; isSlider && edit.contains("kelvin"))
                    expected[part] = wanted[part].section(' ', 0, 1) + ' ' + before[i][part].section(' ', 2);
                else if (isSlider && edit.contains("tint"))
                    expected[part] = before[i][part].section(' ', 0, 1) + ' ' + wanted[part].section(' ', 2);
                QVERIFY2(look(others[i]) == expected, qPrintable(QString("%1: %2 instead of %3").arg(way, look(others[i]).join(", "), expected.join(", "))));
            }
        };
        const auto undo = [&] {
            Commander::the()->undo();
            wait();
            QCOMPARE((QList{look(others[0]), look(others[1])}), before);
        };

        select(QList{source} + others);
        receiver.edit(values, "Edit");
        for (const auto &[option, value] : values.asKeyValueRange())
            QCOMPARE(receiver.value(option), value); // the next key press continues from this value
        wait();
        compare("slider");
        undo();
        QCOMPARE(look(source), untouched);
        Commander::the()->redo();
        wait();
        compare("made again");
        undo();

        select({source});
        receiver.edit(values, "Edit");
        const QStringList edited = look(source);
        if (key >= 0) {
            Commander::the()->undo();
            Desk::instance().actions[ActionTable::Actions(key)]->trigger();
            wait();
            QCOMPARE(look(source), edited);
        }
        Commander::the()->copySettings();
        Settings copied = copyChosen(*source->settingsAsset()->settings(), [](const OptionDefinition &option) { return !(option.flags & OptionIsMetadata); });
        ToolPhoto(source).generalize(copied);
        QVERIFY(PhotoCatalog::savePreset("Presets/Same", *copied.mainLayer()->options));
        presets->reloadPresets();

        select(others);
        Commander::the()->pasteSettings();
        wait();
        compare("paste");
        undo();
        presets->postSettingsChange(presets->findItem("Presets/Same"), {others[0]->dbId(), others[1]->dbId()});
        wait();
        compare("preset");
        undo();
    }
}

/// Edits made while another step is running have the same result as without it.
void SameEditTest::aLightMayHaveToWait()
{
    struct OtherStep : BCommand, WorkerStep
    {
        bool write(bool) override { return true; }
    };
    SettingsReceiver receiver;
    const QList photos{m_raw, m_jpeg, m_otherRaw, m_otherJpeg};
    const QVariantMap kelvin{{"kelvin", 8000}}, tint{{"tint", 20}}, sunny{{"whitetype", 2}}, asShot{{"whitetype", int(Options::AsShot)}};
    const auto made = [&](const QList<QVariantMap> &edits, int edited, bool wait) {
        select(photos, edited);
        const int before = Commander::the()->index();
        if (wait)
            Commander::the()->push(new OtherStep);
        for (const QVariantMap &edit : edits) {
            receiver.edit(edit, "Edit");
            if (!wait)
                SameEditTest::wait();
        }
        QStringList all;
        for (const char *const option : {"kelvin", "tint", "whitetype"})
            all += receiver.value(option).toString();
        SameEditTest::wait();
        for (const AssetPtr<VersionAsset> &photo : photos)
            all += look(photo)[0];
        while (Commander::the()->index() > before) {
            Commander::the()->undo();
            SameEditTest::wait();
        }
        return all.join(", ");
    };
    for (const int edited : {0, 1})
        for (const QList<QVariantMap> &edits : {QList{kelvin, tint}, {tint, kelvin}, {kelvin, asShot, tint}, {tint, sunny, kelvin}, {kelvin, sunny, tint}})
            if (edited == 0 || !edits.contains(sunny)) // presets of cameras are only available for raw files
                QCOMPARE(made(edits, edited, true), made(edits, edited, false));
}

/// Photos in portrait format aren't turned upside down by mirroring, even if only the mirroring is reset.
void SameEditTest::mirroredPhotosStayOnTheirFeet()
{
    const QList photos{m_jpeg, m_otherRaw, m_otherJpeg};
    Settings upright(true);
    upright.mainLayer()->options->set(Options::autorotate, 3);
    for (const AssetPtr<VersionAsset> &photo : {m_jpeg, m_otherJpeg})
        photo->settingsAsset()->changeSettings(&upright);
    const auto turns = [&] {
        QStringList all;
        for (const AssetPtr<VersionAsset> &photo : photos)
            all += QString::number(stored(photo).get(Options::autorotate)) + (stored(photo).get(Options::bMirrorOn) ? " mirrored" : "");
        return all.join(", ");
    };
    SettingsReceiver receiver;
    select(photos);
    receiver.edit({{Options::bMirrorOn.name, true}}, "Mirror");
    wait();
    QCOMPARE(turns(), "1 mirrored, 0 mirrored, 1 mirrored");
    receiver.reset({Options::bMirrorOn.name}, "Reset");
    wait();
    QCOMPARE(turns(), "3, 0, 3");
}

void SameEditTest::localLightsGoAlong()
{
    Settings change(false);
    OptionList options(true);
    options.set(Options::whitetype, Options::CustomKelvin);
    options.set(Options::kelvin, 7000);
    options.set(Options::tint, 0);
    change.addLayer(SettingsLayer(options, 1, 1))->addRegion(SettingsRegion::create("Circular"));
    m_raw->settingsAsset()->changeSettings(&change);
    Settings copied(true);
    copied.mainLayer()->options->set(Options::tint, 9); // only this value was selected
    Commander::the()->push(new SharedEditCommand("Paste", {m_raw->dbId()}, copied));
    wait();
    QCOMPARE(look(m_raw)[0], "5690 K 9"); // not the local layer's temperature
    Settings sunny(true); // each camera has its own values for this preset
    sunny.mainLayer()->options->set(Options::whitetype, 2);
    m_otherRaw->settingsAsset()->changeSettings(&sunny);
    const QString before = look(m_otherRaw)[0].section(' ', 0, 1);
    QVERIFY(before != "4300 K");
    Commander::the()->push(new SharedEditCommand("Paste", {m_otherRaw->dbId()}, copied));
    wait();
    QCOMPARE(look(m_otherRaw)[0], before + " 9");

    const auto light = [](const AssetPtr<VersionAsset> &photo) {
        const SettingsLayer *const layer = photo->settingsAsset()->settings()->layerByID(1);
        return layer ? 100 * qRound(Light::shown(*layer->options, photo->cameraReader()->isRAW()).kelvin / 100.0) : 0;
    };
    for (const auto &[source, targets] : {std::pair(m_raw, QList{m_otherRaw, m_jpeg}), std::pair(m_jpeg, QList{m_otherRaw, m_otherJpeg})}) {
        select({source});
        Commander::the()->copySettings();
        select(targets);
        Commander::the()->pasteSettings();
        wait();
        for (const AssetPtr<VersionAsset> &photo : targets)
            QCOMPARE(light(photo), 7000);
    }

    // "As Shot" means each photo's own white balance
    change.layerByID(1)->options->set(Options::whitetype, Options::AsShot);
    change.layerByID(1)->options->set(Options::kelvin, 5000);
    m_jpeg->settingsAsset()->changeSettings(&change);
    select({m_jpeg});
    Commander::the()->copySettings();
    select({m_raw});
    Commander::the()->pasteSettings();
    wait();
    Settings pasted(*m_raw->settingsAsset()->settings());
    pasted.curLayer = 1;
    QCOMPARE(Light::shown(optionsOfEditedLayer(pasted), true).kelvin, 5690);

    // A preset and a reset for the current layer
    QTRY_VERIFY(m_raw->settingsAsset()->valid());
    pasted = Settings(false);
    pasted.curLayer = 1;
    m_raw->settingsAsset()->changeSettings(&pasted);
    const auto now = [&] { return PhotoCatalog::values(*m_raw->settingsAsset()->settings())[1]; };
    OptionList warm;
    warm.set(Options::whitetype, Options::CustomKelvin);
    warm.set(Options::kelvin, 9000);
    warm.set(Options::tint, 3);
    QVERIFY(PhotoCatalog::savePreset("Presets/Warm", warm));
    const std::shared_ptr<CPresetsController> presets = CPresetsController::instance();
    presets->reloadPresets();
    presets->postSettingsChange(presets->findItem("Presets/Warm"), {m_raw->dbId()});
    wait();
    // These values are visible in the picture.
    QVERIFY2(now().contains("kelvin=9000, tint=3, whiteauto=1, whitetype=7"), qPrintable(now()));
    QObject owner;
    QuickAdjustments::connectActions(&owner);
    Desk::instance().actions[ActionTable::ResetWhiteBalance]->trigger();
    wait();
    QVERIFY2(!now().contains("white") && !now().contains("kelvin"), qPrintable(now()));
    QCOMPARE(look(m_raw)[0], "5690 K 9");
}

/// Also in photos of other sizes.
void SameEditTest::regionsKeepTheirPlaces()
{
    auto circle = std::make_unique<CircularSettingsRegion>();
    circle->center = {100, 60};
    circle->setRadii(10, 20);
    auto brush = std::make_unique<CBrushRegion>();
    brush->setPos({200, 30});
    brush->addStroke({{0, 0}, {50, 20}});
    Settings change(false);
    SettingsLayer *const layer = change.addLayer(SettingsLayer(OptionList(true), 1, 1));
    layer->addRegion(std::move(circle));
    layer->addRegion(std::move(brush));
    m_jpeg->settingsAsset()->changeSettings(&change);
    m_otherJpeg->imageMaster()->correctSize(2 * m_otherJpeg->imageMaster()->mipSize(0));

    select({m_jpeg});
    Commander::the()->copySettings();
    select({m_otherRaw, m_otherJpeg});
    Commander::the()->pasteSettings();
    wait();
    const auto places = [](const AssetPtr<VersionAsset> &photo) {
        QStringList texts;
        for (const SettingsRegion *const region : photo->settingsAsset()->settings()->layerByID(1)->regionsByPos())
            texts += region->toString().section(QLatin1String("blendMode"), 1);
        return texts;
    };
    QCOMPARE(places(m_otherRaw), places(m_jpeg));
    const QStringList twice = places(m_otherJpeg);
    QVERIFY2(twice[0].contains("center=200,120;rad1=20;rad2=40"), qPrintable(twice[0]));
    QVERIFY2(twice[1].contains("pos=400,60") && twice[1].contains("100,40|"), qPrintable(twice[1]));

    // Rotation is pasted as seen, however the camera was held. Mirroring is included,
    // which rotates photos in portrait format again.
    for (const bool isMirrored : {false, true}) {
        QTRY_VERIFY(m_otherJpeg->settingsAsset()->valid()); // the rows are read again after a step
        Settings held(true);
        held.mainLayer()->options->set(Options::autorotate, 3);
        m_otherJpeg->settingsAsset()->changeSettings(&held);
        held.mainLayer()->options->set(Options::autorotate, 0);
        held.mainLayer()->options->set(Options::bMirrorOn, isMirrored);
        m_jpeg->settingsAsset()->changeSettings(&held);
        select({m_jpeg});
        Commander::the()->copySettings();
        select({m_otherJpeg});
        Commander::the()->pasteSettings();
        wait();
        QVERIFY2(places(m_otherJpeg)[0].contains("center=160,450;"), qPrintable(places(m_otherJpeg)[0]));
        Commander::the()->undo();
        wait();
    }
}

/// Raw files need other profiles than the camera's own JPEGs.
void SameEditTest::profilesFitTheirCamera()
{
    Settings profiled(true);
    profiled.mainLayer()->options->set(Options::inputProfile, "Acme.icc");
    profiled.mainLayer()->options->set(Options::exposureval, 1);
    for (const auto &[option, name] : {std::pair(Options::profilemake, "Acme"), {Options::profilemodel, "One"}, {Options::profilelens, "Zoom"}})
        profiled.mainLayer()->options->set(option, name);
    m_raw->settingsAsset()->changeSettings(&profiled);
    for (const AssetPtr<VersionAsset> &photo : {m_otherRaw, m_jpeg}) {
        FiledMetadata::Nodes nodes;
        FiledMetadata::ofFile(*photo->imageMaster()->cameraReaderAsset()->exifList(), {photo->dbId()}, nodes);
        QVERIFY(MetadataTree::refile(photo->dbId(), nodes));
    }
    select({m_raw});
    for (const bool isPreset : {false, true}) { // the initial selection in the dialog
        const Settings chosen = CSettingsTreeDialog(m_window.get(), isPreset).copyEnabledSettings();
        QCOMPARE(chosen.mainLayer()->options->contains(Options::inputProfile), !isPreset);
        QCOMPARE(chosen.mainLayer()->options->held(Options::profilelens), "Zoom");
    }
    Commander::the()->copySettings();
    select({m_otherRaw, m_jpeg});
    Commander::the()->pasteSettings();
    wait();
    for (const auto &[photo, profile] : {std::pair(m_otherRaw, "Acme.icc"), {m_jpeg, ""}}) {
        QCOMPARE(stored(photo).get(Options::inputProfile), profile);
        QCOMPARE(stored(photo).get(Options::exposureval), 1.0);
    }
}

void SameEditTest::defaultsAreKeptForEachKind()
{
    const SettingsCommands commands(m_window.get());
    globals->defaultsFolder = globals->userHome + "/defaults/";
    const QDir folder(globals->defaultsFolder);
    QSignalSpy told(Commander::the(), &Commander::messageSent);
    QStringList kept;
    for (const auto &[photo, id] : {std::pair(m_raw, ActionTable::SaveRawDefault), {m_raw, ActionTable::SaveCameraDefault}, {m_jpeg, ActionTable::SaveRenderedDefault}}) {
        select({photo});
        QStringList on;
        for (const ActionTable::Actions kind : {ActionTable::SaveRawDefault, ActionTable::SaveCameraDefault, ActionTable::SaveRenderedDefault})
            if (Desk::instance().actions[kind]->isEnabled())
                on += Desk::instance().actions[kind]->text();
        Desk::instance().actions[id]->trigger();
        wait();
        const QPointer<CSettingsTreeDialog> dialog = m_window->findChild<CSettingsTreeDialog *>();
        QVERIFY(dialog && dialog->isVisible());
        const QString title = dialog->windowTitle();
        const qsizetype before = folder.entryList(QDir::Files).size();
        QVERIFY(Answers::press(*dialog, "All"));
        dialog->accept();
        QTRY_COMPARE(folder.entryList(QDir::Files).size(), before + 1);
        QTRY_VERIFY(!dialog);
        kept += on.join(' ') + ": " + title + ": " + folder.entryList(QDir::Files, QDir::Name).join(' ');
        QTRY_COMPARE(told.size(), 1);
        kept += "  " + told.takeFirst()[0].toString();
    }
    QCOMPARE(kept, TestSupport::lines(R"(
        Save as RAW default... Save as camera default...: Default Settings for Raw Files: DefaultRaw.xmp
          Saved default settings DefaultRaw.xmp
        Save as RAW default... Save as camera default...: Default Settings for Raw Files of This Camera: DefaultRaw.xmp DefaultRawAcme_Two.xmp
          Saved camera default settings DefaultRawAcme_Two.xmp
        Save as rendered default...: Default Settings for JPEG and TIFF Files: DefaultRaw.xmp DefaultRawAcme_Two.xmp DefaultRendered.xmp
          Saved default settings DefaultRendered.xmp)"));
    for (const QString &file : folder.entryList(QDir::Files)) { // other photos have other lenses
        Settings read(false);
        QCOMPARE(loadDefaults(&read, file), 0);
        const OptionList &options = *read.mainLayer()->options;
        QVERIFY(!options.contains(Options::profilelens) && !options.contains(Options::warpfocal));
    }
    globals->defaultsFolder = folder.filePath("DefaultRaw.xmp/"); // the folder doesn't exist
    Desk::instance().actions[ActionTable::SaveRenderedDefault]->trigger();
    wait();
    m_window->findChild<CSettingsTreeDialog *>()->accept();
    QTRY_COMPARE(told.size(), 1);
    QCOMPARE(told[0][0], "Save default settings was unsuccessful for DefaultRendered.xmp");
}

GLINTMARK_TEST(SameEditTest)
#include "SameEditTest.moc"
