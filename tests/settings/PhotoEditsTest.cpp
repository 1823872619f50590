#include "catalog/tables/MasterTable.h"
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "metadata/Tables.h"
#include "options/Tables.h"
#include "options/keys/WhiteType.h"
#include "settings/edits/CropFit.h"
#include "settings/edits/Light.h"
#include "settings/edits/PhotoEdits.h"
#include "settings/edits/Rotation.h"
#include "settings/model/ChosenSettings.h"
#include "support/TestMain.h"

#include <QTemporaryDir>

#include <numbers>

/// The values that photos store for an edit.
class PhotoEditsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { buildOptionTables(); }
    void cropsFollowTheAngle_data();
    void cropsFollowTheAngle();
    void cropsGoFromPhotoToPhoto_data();
    void cropsGoFromPhotoToPhoto();
    void photosTurnAboutTheirMiddle();
    void mirroredPhotosStayUpright();
    void lightsAreStoredForTheirKindOfPhoto();
    void whatDecidesIsKnown();
    void lightsGoFromPhotoToPhoto();
    void lensesGoFromPhotoToPhoto();
};

/// Reads options from "name=value name=value".
static OptionList optionsOf(const QString &text)
{
    OptionList options(true);
    for (const QString &option : text.split(' ', Qt::SkipEmptyParts))
        options.setOption(option.section('=', 0, 0), option.section('=', 1));
    return options;
}

/// Returns all options of the list in this form.
static QString textOf(const OptionList &options)
{
    QStringList texts;
    for (int slot = 0; slot < options.table()->count(); ++slot) {
        const OptionDefinition &option = *options.table()->definition(slot);
        bool found = false;
        if (options.contains(slot))
            texts << option.name + u'=' + options.getValue(option.id, option.owner, found).toString();
    }
    texts.sort();
    return texts.join(' ');
}

static PhotoFacts photoOf(QSize picture, const QString &edits = {})
{
    MasterTableItem file;
    file.fileWidth = unsigned(picture.width());
    file.fileHeight = unsigned(picture.height());
    PhotoFacts photo(OptionList(true), file);
    for (const QString &text : edits.split(u'|')) {
        OptionList edit = optionsOf(text);
        PhotoEdits::adapt(edit, photo);
        photo.options.update(&edit, false);
    }
    return photo;
}

static QString cropOf(const PhotoFacts &photo)
{
    const QSizeF turned = rotationTransform(rotationAngle(photo.options), photo.picture).mapRect(QRectF(QPointF(), photo.picture)).size();
    const QSize size = CropFit::pixelSize(photo.options, turned).toSize();
    const double left = photo.options.get(Options::cropleft), top = photo.options.get(Options::croptop);
    if (!photo.options.get(Options::cropon))
        return "none";
    return QString("%1x%2").arg(size.width()).arg(size.height())
        + (left == -1 && top == -1 ? "+centred" : QString("+%1+%2").arg(qRound(left * turned.width())).arg(qRound(top * turned.height())));
}

void PhotoEditsTest::cropsFollowTheAngle_data()
{
    const QString wide = "cropon=1 cropwidth=2 cropheight=1 cropdpi=1900 cropleft=0.025 croptop=0.2",
                  any = " cropon=1 cropwidth=1 cropheight=1 cropleft=-1 croptop=-1 croppercent=0.5 cropstyle=0 cropdpi=-1";
    QTest::addColumn<QSize>("picture");
    QTest::addColumn<QStringList>("edits");
    QTest::addColumn<QString>("crop");
    const QSize photo(4000, 3000);
    QTest::newRow("in the photo's own shape") << photo << QStringList{"rotateangle=1"} << "3910x2932+71+69";
    QTest::newRow("tried and taken back") << photo << QStringList{"rotateangle=10", "rotateangle=0"} << "none";
    QTest::newRow("no pixel is lost") << QSize(2999, 4001) << QStringList{"rotateangle=10", "rotateangle=-3", "rotateangle=0"} << "none";
    QTest::newRow("the user's own comes back") << photo << QStringList{wide, "rotateangle=20", "rotateangle=0"} << "3800x1900+100+600";
    QTest::newRow("as wide as the photo") << photo << QStringList{"cropon=1 cropwidth=8 cropheight=3 cropdpi=500 cropleft=0 croptop=0.25", "rotateangle=20", "rotateangle=0"} << "4000x1500+0+750";
    QTest::newRow("as high as the photo") << photo << QStringList{"cropon=1 cropwidth=1 cropheight=3 cropdpi=1000 cropleft=0.25 croptop=0", "rotateangle=20", "rotateangle=0"} << "1000x3000+1000+0";
    QTest::newRow("larger than the photo") << photo << QStringList{"cropon=1 cropwidth=3 cropheight=1 cropdpi=3000 cropleft=0 croptop=0", "rotateangle=20", "rotateangle=0"} << "4000x1333+0+0";
    QTest::newRow("higher than the photo") << photo << QStringList{"cropon=1 cropwidth=1 cropheight=3 cropdpi=3000 cropleft=0 croptop=0", "rotateangle=20", "rotateangle=0"} << "1000x3000+0+0";
    QTest::newRow("in a mirrored photo") << photo << QStringList{"bMirrorOn=1 " + wide + " cropdpi=1000 croptop=0.3", "rotateangle=20", "rotateangle=0"} << "2000x1000+100+900";
    QTest::newRow("goes along with the mirror") << photo << QStringList{"rotateangle=90", wide + " cropdpi=500", "bMirrorOn=1"} << "1000x500+1925+800";
    QTest::newRow("at the edge, mirrored") << photo << QStringList{"cropon=1 cropwidth=1 cropheight=1 cropdpi=400 cropleft=0.9 croptop=0", "bMirrorOn=1"} << "400x400+0+0";
    QTest::newRow("mirrored twice is mirrored once") << photo << QStringList{wide + " cropdpi=1000", "bMirrorOn=1", "bMirrorOn=1"} << "2000x1000+1900+600";
    QTest::newRow("turned and mirrored at once") << photo << QStringList{wide + " cropdpi=1000", "rotateangle=20 bMirrorOn=1", "rotateangle=0"} << "2000x1000+1900+600";
    QTest::newRow("a crop and its mirror") << photo << QStringList{wide + " cropdpi=1000 bMirrorOn=1"} << "2000x1000+100+600";
    QTest::newRow("a mirrored middle") << photo << QStringList{wide + " cropdpi=1000 cropleft=-1 croptop=-1", "bMirrorOn=1"} << "2000x1000+centred";
    QTest::newRow("pixels come back") << photo << QStringList{"cropon=1 cropstyle=1 cropwidth=2700 cropheight=1800 cropdpi=1", "rotateangle=30", "rotateangle=0"}
                                      << "2700x1800+650+600";
    QTest::newRow("pixels that don't fit") << photo << QStringList{"cropon=1 cropstyle=1 cropwidth=2700 cropheight=1800 cropdpi=300", "rotateangle=45"} << "2546x1697+1202+1626";
    QTest::newRow("pixels that had to go come back") << photo << QStringList{"cropon=1 cropstyle=1 cropwidth=3900 cropheight=2600 cropdpi=1 cropleft=0 croptop=0.1", "rotateangle=45", "rotateangle=0"}
                                                     << "3900x2600+0+300";
    QTest::newRow("remembered outside of the photo") << photo << QStringList{wide + " cropdpi=1000 cropstickydpi=1000 cropstickyx=5000 cropstickyy=100", "rotateangle=90"} << "2000x1000+500+1500";
    QTest::newRow("one that is off stays away") << photo << QStringList{wide, "cropon=0", "rotateangle=5"} << "3596x2697+325+320";
    QTest::newRow("the first has the photo's shape") << QSize(1200, 1600) << QStringList{"cropon=1"} << "1200x1600+0+0";
    QTest::newRow("one that was off comes back") << photo << QStringList{"cropon=1 cropwidth=3 cropheight=2", "cropon=0", "cropon=1"} << "4000x2667+centred";
    QTest::newRow("of a size in percent") << photo << QStringList{"cropon=1 croppercent=0.5", "rotateangle=2"} << "2000x1333+1051+902";
    QTest::newRow("upright, of a size in percent") << QSize(3000, 4000) << QStringList{"cropon=1 cropwidth=1 cropheight=2 croppercent=0.5", "rotateangle=2"} << "1000x2000+1069+1051";
    QTest::newRow("of a size in percent, turned over") << photo << QStringList{"rotateangle=90 cropon=1 cropwidth=1 cropheight=2 croppercent=0.5"} << "1000x2000+1000+1000";
    QTest::newRow("from another photo") << photo << QStringList{wide + " cropstickydpi=1900 cropstickyx=2100", "rotateangle=2" + any} << "1569x1569+1267+784";
    QTest::newRow("into a turned photo") << photo << QStringList{"rotateangle=2", any + " cropwidth=4 cropheight=3 croppercent=1"} << "3824x2868+139+135";
    QTest::newRow("upright") << photo << QStringList{"cropon=1 cropwidth=1 cropheight=2 cropdpi=1000 cropleft=0.1 croptop=0.1", "rotateangle=2"} << "1000x2000+459+331";
    QTest::newRow("typed over a corner") << photo << QStringList{"rotateangle=20", wide + " cropleft=0 croptop=0.3"} << "2837x1419+481+1497";
    QTest::newRow("typed a hair's breadth over an edge") << photo << QStringList{"rotateangle=90", "cropon=1 cropwidth=3001 cropheight=2000 cropstyle=1 cropdpi=1"} << "3001x2000+0+875";
    QTest::newRow("off in another photo") << photo << QStringList{wide, "rotateangle=2 cropon=0"} << "none";
}

void PhotoEditsTest::cropsFollowTheAngle()
{
    QFETCH(QSize, picture);
    QFETCH(QStringList, edits);
    QFETCH(QString, crop);
    const PhotoFacts photo = photoOf(picture, edits.join(u'|'));
    QCOMPARE(cropOf(photo), crop);
    const OptionList &options = photo.options;
    QVERIFY(options.get(Options::cropleft) >= 0 || options.get(Options::cropleft) == -1);
    const QSizeF turned = rotationTransform(rotationAngle(options), picture).mapRect(QRectF(QPointF(), picture)).size(), size = CropFit::pixelSize(options, turned);
    // The value from which other photos calculate their crop.
    if (rotationAngle(options) != 0 && edits.last().startsWith("rotateangle") && options.get(Options::cropon) && options.get(Options::cropstyle) == 0) {
        const double part = size.width() > size.height() ? size.width() / turned.width() : size.height() / turned.height();
        QVERIFY(std::abs(options.get(Options::croppercent) - part) < 1e-3);
    }
}

void PhotoEditsTest::cropsGoFromPhotoToPhoto_data()
{
    const QSize wide(3000, 2000), narrow(4000, 3000);
    const QString corner = "cropon=1 cropwidth=1 cropheight=1 cropleft=0.05 croptop=0.1 cropdpi=1000 croppercent=0.5 cropmenuitem=x", pixels = "cropon=1 cropstyle=1 cropwidth=1500 cropheight=1000 cropdpi=1 ";
    QTest::addColumn<QSize>("from");
    QTest::addColumn<QString>("edits");
    QTest::addColumn<QSize>("to");
    QTest::addColumn<QString>("held");
    QTest::addColumn<QString>("crop");
    QTest::newRow("of any size") << wide << pixels + "croplocked=0" << narrow << "" << "2000x1333+centred";
    QTest::newRow("of any size, turned") << wide << "rotateangle=5|" + pixels + "croplocked=0" << wide << "" << cropOf(photoOf(wide, "rotateangle=5|" + pixels));
    QTest::newRow("just this size") << wide << pixels + "croplocked=1" << narrow << "" << "1500x1000+centred";
    QTest::newRow("larger by a rounding") << wide << "cropon=1 cropwidth=3 cropheight=2 cropdpi=1000 croppercent=1.0000001" << wide << "" << "3000x2000+centred";
    QTest::newRow("only an angle") << wide << "rotateangle=5" << narrow << "" << cropOf(photoOf(narrow, "rotateangle=5"));
    QTest::newRow("an angle and a shape") << wide << "rotateangle=5|cropmenuitem=x" << narrow << "" << "3574x2383+336+477";
    QTest::newRow("in the same corner") << wide << corner << wide << "" << "1000x1000+150+200";
    QTest::newRow("of an upright photo") << wide << corner << wide << "autorotate=1" << "1000x1000+1450+0";
    QTest::newRow("of one that was held otherwise") << wide << "autorotate=3|" + corner << wide << "autorotate=1" << "1000x1000+1850+800";
    QTest::newRow("of a mirrored one") << wide << corner + " bMirrorOn=1" << wide << "autorotate=1" << "1000x1000+550+1000";
}

/// The part of the picture that remains visible in the other photo.
void PhotoEditsTest::cropsGoFromPhotoToPhoto()
{
    QFETCH(QSize, from);
    QFETCH(QString, edits);
    QFETCH(QSize, to);
    QFETCH(QString, held);
    QFETCH(QString, crop);
    const PhotoFacts source = photoOf(from, edits);
    PhotoFacts target = photoOf(to, held);
    Settings edited(true);
    edited.mainLayer()->options = source.options;
    Settings copied = copyChosen(edited, [](const OptionDefinition &option) { return option.name != "autorotate"; });
    PhotoEdits::generalize(copied, source, nullptr);
    OptionList &options = *copied.mainLayer()->options;
    PhotoEdits::placeCrop(options, copied.source, target);
    PhotoEdits::adapt(options, target);
    target.options.update(&options, false);
    QCOMPARE(cropOf(target), crop);
    QVERIFY(options.get(Options::croppercent) <= 1); // otherwise the crop would be lost in the clipboard
}

void PhotoEditsTest::photosTurnAboutTheirMiddle()
{
    const QTransform upright = rotationTransform(std::numbers::pi / 2, {4000, 3000});
    QCOMPARE(upright.mapRect(QRectF(0, 0, 4000, 3000)).toRect(), QRect(0, 0, 3000, 4000));
    QCOMPARE(upright.map(QPointF(1000, 500)).toPoint(), QPoint(2500, 1000));
    // A crop without a size has no effect.
    const CropFit whole = CropFit::shown(optionsOf("cropon=1 cropwidth=0 cropheight=0"), {4000, 3000});
    QCOMPARE(QSize(qRound(whole.width * whole.scale), qRound(whole.height * whole.scale)), QSize(4000, 3000));
    // A rotated photo has space for a crop with an aspect ratio of 4:1
    for (const auto &[degrees, pixels] : {std::pair(0, 1000), {90, 750}, {45, 849}})
        QCOMPARE(qRound(CropFit::largestScale({4, 1}, {4000, 3000}, degrees * std::numbers::pi / 180)), pixels);
}

void PhotoEditsTest::mirroredPhotosStayUpright()
{
    for (const auto &[before, mirrored] : {std::pair(0, 0), {1, 3}, {2, 2}, {3, 1}}) {
        PhotoFacts photo(optionsOf(QString("autorotate=%1").arg(before)), MasterTableItem());
        for (const auto &[edit, turns] : {std::pair("bMirrorOn=1", mirrored), {"bMirrorOn=1", mirrored}, {"bMirrorOn=0", before}}) {
            OptionList options = optionsOf(edit);
            PhotoEdits::adapt(options, photo);
            photo.options.update(&options, false);
            QCOMPARE(photo.options.get(Options::autorotate), turns);
        }
        OptionList both = optionsOf("bMirrorOn=1 autorotate=1"); // the values that the user wants
        PhotoEdits::adapt(both, photo);
        QCOMPARE(both.get(Options::autorotate), 1);
    }
}

void PhotoEditsTest::lightsAreStoredForTheirKindOfPhoto()
{
    MasterTableItem raw, jpeg;
    raw.camera = "NefReader";
    jpeg.camera = "GenericJpeg";
    const auto stored = [](const MasterTableItem &photo, const char *edit) {
        OptionList options = optionsOf(edit);
        PhotoEdits::adapt(options, PhotoFacts(optionsOf("kelvin=6000 tint=30 okelvin=5000 otint=7 ckelvin=4000 ctint=-5"), photo));
        return textOf(options);
    };
    // A finished picture stores the white balance relative to its own.
    const struct { const char *edit, *inRaw, *inJpeg; } cases[] = {
        {"whitetype=8", "kelvin=5000 tint=7 whitetype=8", "kelvin=5000 tint=7 whitetype=8"}, // as shot
        // The last click on a grey area.
        {"whitetype=6", "kelvin=4000 tint=-5 whiteauto=true whitetype=6", "kelvin=4000 tint=-5 whiteauto=true whitetype=6"},
        {"kelvin=5500", "kelvin=5500 tint=30 whiteauto=true whitetype=7", "kelvin=4583 tint=9 whiteauto=true whitetype=6"},
        {"tint=20", "kelvin=6000 tint=20 whiteauto=true whitetype=7", "kelvin=5000 tint=-2 whiteauto=true whitetype=6"},
        // The bluest value.
        {"kelvin=2000", "kelvin=2000 tint=30 whiteauto=true whitetype=7", "kelvin=50000 tint=9 whiteauto=true whitetype=6"},
        {"sat=10", "sat=10", "sat=10"},
    };
    for (const auto &[edit, inRaw, inJpeg] : cases) {
        QCOMPARE(stored(raw, edit), inRaw);
        QCOMPARE(stored(jpeg, edit), inJpeg);
    }
    for (int type = 0; type <= Options::AsShot; ++type)
        QCOMPARE(Light::isOffered(type, false), type >= Options::ClickedWhite); // no presets of cameras
    OptionList click(true);
    Light{4000, -5}.click(click);
    QCOMPARE(textOf(click), "ckelvin=4000 ctint=-5 kelvin=4000 lkelvin=4000 ltint=-5 tint=-5 whitetype=6");
    QCOMPARE(textOf(Light::optionsOf(optionsOf("kelvin=6000 tint=30 ckelvin=4000 sat=5"))), "kelvin=6000 tint=30 whitetype=8");
}

/// Photos with the same values of the deciding options store the same result, whatever their other options are.
void PhotoEditsTest::whatDecidesIsKnown()
{
    OptionList edit = optionsOf("exposureval=1 tint=3 rotateangle=2 warpfocal=50 sat=5 cropon=0");
    QStringList groups;
    for (const OptionList &group : PhotoEdits::takePhotoDependent(edit))
        groups << textOf(group);
    QCOMPARE(groups, (QStringList{"tint=3", "warpfocal=50", "cropon=false rotateangle=2"}));
    QCOMPARE(textOf(edit), "exposureval=1 sat=5");

    const char *const photos[] = {
        "kelvin=6000 tint=30 okelvin=5000 otint=7 ckelvin=4000 ctint=-5 whitetype=6 autorotate=1 rotateangle=3 cropon=1 cropwidth=2 cropheight=1 cropdpi=900 "
        "cropleft=0.2 croptop=0.3 croppercent=0.4",
        "kelvin=3000 tint=3 okelvin=5500 otint=9 ckelvin=4400 ctint=9 whitetype=7 autorotate=3 bMirrorOn=1 cropon=1 cropstyle=1 cropwidth=1200 cropheight=900 "
        "cropleft=0.1 croptop=0.2 cropdpi=1",
        "cropon=1 cropwidth=3 cropheight=2 cropdpi=700 cropleft=0.2 croptop=0.3 cropstickydpi=900 cropstickyx=1500 cropstickyy=1400 rotateangle=20"};
    const char *const edits[] = {"kelvin=5000", "tint=10", "whitetype=8", "whitetype=6", "whitetype=7 kelvin=4000 tint=1", "rotateangle=5", "rotateangle=0", "bMirrorOn=1",
                                 "bMirrorOn=0", "cropon=1", "cropon=0", "cropwidth=3", "cropstyle=0 cropdpi=-1 cropwidth=1 cropheight=1 cropleft=-1 croptop=-1 croppercent=0.5"};
    for (const char *const reader : {"NefReader", "GenericJpeg"}) {
        MasterTableItem file;
        file.camera = reader;
        file.fileWidth = 4000;
        file.fileHeight = 3000;
        for (const char *const photo : photos) {
            for (const char *const text : edits) {
                const OptionList all = optionsOf(photo);
                OptionList deciding(true), whole = optionsOf(text), known = optionsOf(text);
                for (const QString &name : PhotoEdits::deciding(whole))
                    deciding.copyOption(&all, all.idFromName(name, 0), 0);
                PhotoEdits::adapt(whole, PhotoFacts(all, file));
                PhotoEdits::adapt(known, PhotoFacts(deciding, file));
                QVERIFY2(textOf(known) == textOf(whole), qPrintable(QString("%1 to %2:\n%3\n%4").arg(text, photo, textOf(known), textOf(whole))));
            }
        }
    }
}

/// In the main layer and in local ones.
void PhotoEditsTest::lightsGoFromPhotoToPhoto()
{
    MasterTableItem raw, jpeg;
    raw.camera = "NefReader";
    jpeg.camera = "GenericJpeg";
    Settings wanted(true);
    *wanted.mainLayer()->options = optionsOf("kelvin=5500 tint=20 whitetype=7");
    wanted.addLayer(SettingsLayer(optionsOf("kelvin=4500 tint=-10 whitetype=7 whiteauto=1"), 1, 1));
    Settings withoutLocal = wanted;
    withoutLocal.layerByID(1)->options->set(Options::whitetype, Options::AsShot);
    QVERIFY(PhotoEdits::hasLocalLight(wanted) && !PhotoEdits::hasLocalLight(withoutLocal));
    for (const MasterTableItem &from : {raw, jpeg}) {
        Settings copied = wanted;
        PhotoEdits::adapt(copied, PhotoFacts(OptionList(true), from));
        QCOMPARE(copied.layerByID(1)->options->get(Options::kelvin), from.isRendered() ? 5625 : 4500);
        for (const int layer : {0, 1})
            copied.layerByID(layer)->options->set(Options::ckelvin, 4000); // the photo's own last click on a grey area
        PhotoEdits::showLight(copied, !from.isRendered());
        PhotoEdits::generalize(copied, PhotoFacts(OptionList(true), from), nullptr);
        QCOMPARE(textOf(*copied.mainLayer()->options), "kelvin=5500 tint=20 whiteauto=true whitetype=7");
        QCOMPARE(textOf(*copied.layerByID(1)->options), "kelvin=4500 tint=-10 whiteauto=true whitetype=7");
    }
    // A camera's preset has no meaning for finished pictures.
    for (const auto &[isRaw, type] : {std::pair(true, 3), {false, int(Options::AsShot)}}) {
        Settings shown(true);
        shown.mainLayer()->options->set(Options::whitetype, 3);
        PhotoEdits::showLight(shown, isRaw);
        QCOMPARE(shown.mainLayer()->options->get(Options::whitetype), type);
    }
}

/// Other photos have their own lenses, and only get the values that the user has selected.
void PhotoEditsTest::lensesGoFromPhotoToPhoto()
{
    buildTables();
    const QTemporaryDir folder;
    const auto write = [&folder](const char *name, const QByteArray &text) {
        QFile file(folder.filePath(name));
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write(text) == text.size());
    };
    write("profile.txt", "file: all.txt\n");
    write("all.txt", "begin camera\nmenu_make: Acme\nmenu_model: One\ngroup: acme\nend\n"
                     "begin lens\nmenu_lens: Zoom\ngroup: acme\ncal_abc: 20 0.5 0 0\ncal_abc: 50 0.25 0 0\nend\n"
                     "begin lens\nmenu_lens: Prime\ngroup: acme\ncal_abc: 20 0.125 0 0\nend\n");
    LensDB lenses;
    QVERIFY(lenses.LoadLensProfiles(folder.path() + '/'));
    lensDB = &lenses;
    const QScopeGuard none([] { lensDB = nullptr; });
    ExifList exif;
    exif.set(ExifFields::make, "Acme");
    exif.set(ExifFields::model, "One");
    exif.set(ExifFields::lens, "Zoom");
    exif.set(ExifFields::focalLength, 20);
    const std::pair<const char *, const char *> edits[] = {
        {"", "lens=Zoom"},
        {"warpfocal=50 warpa=0.25", "lens=Zoom warpfocal=50"},
        {"profilelens=Prime warpa=0.125", "lens=Zoom profilelens=Prime profilemake=Acme profilemodel=One"},
        {"warpa=0.9", "lens=Zoom warpa=0.9 warpb=0 warpc=0"},
        {"lens=Lens", ""}, // means that there is no lens
    };
    for (const auto &[edit, common] : edits) {
        Settings copied(true);
        OptionList &options = *copied.mainLayer()->options;
        lenses.getSettingsFromEXIF(exif, options, true);
        const OptionList edited = optionsOf(edit);
        options.update(&edited, false);
        PhotoEdits::generalize(copied, PhotoFacts(options, MasterTableItem()), &exif);
        QCOMPARE(textOf(options), common);
    }
    // They also get the distortion coefficients of this lens, unless the user has set other values
    for (const auto &[edit, stored] : {std::pair("warpfocal=50", "warpa=0.25 warpb=0 warpc=0 warpfocal=50"), {"profilelens=Prime warpb=0.5", "profilelens=Prime warpa=0.125 warpb=0.5 warpc=0"}}) {
        OptionList options = optionsOf(edit), photo(true);
        lenses.getSettingsFromEXIF(exif, photo, true);
        PhotoEdits::adapt(options, PhotoFacts(photo, MasterTableItem()));
        QCOMPARE(textOf(options), stored);
    }
}

GLINTMARK_TEST(PhotoEditsTest)
#include "PhotoEditsTest.moc"
