#include "catalog/tables/MasterTable.h"
#include "options/Tables.h"
#include "settings/edits/CropFit.h"
#include "settings/edits/PhotoEdits.h"
#include "settings/edits/Rotation.h"
#include "support/TestMain.h"

/// What photos store of an edit.
class PhotoEditsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { buildOptionTables(); }
    void cropsFollowTheAngle_data();
    void cropsFollowTheAngle();
    void mirroredPhotosStayUpright();
    void lightsAreStoredForTheirKindOfPhoto();
};

/// "name=value name=value"
static OptionList optionsOf(const QString &text)
{
    OptionList options(true);
    for (const QString &option : text.split(' ', Qt::SkipEmptyParts))
        options.setOption(option.section('=', 0, 0), option.section('=', 1));
    return options;
}

void PhotoEditsTest::cropsFollowTheAngle_data()
{
    const QString wide = "cropon=1 cropwidth=2 cropheight=1 cropdpi=1900 cropleft=0.025 croptop=0.2",
                  any = " cropon=1 cropwidth=1 cropheight=1 cropleft=-1 croptop=-1 croppercent=0.5 cropstyle=0 cropdpi=-1";
    QTest::addColumn<QSize>("picture");
    QTest::addColumn<QStringList>("edits");
    QTest::addColumn<QString>("crop");
    const QSize photo(4000, 3000);
    QTest::newRow("in the photo's own shape") << photo << QStringList{"rotateangle=1"} << "3910x2932";
    QTest::newRow("tried and taken back") << photo << QStringList{"rotateangle=10", "rotateangle=0"} << "none";
    QTest::newRow("no pixel is lost") << QSize(2999, 4001) << QStringList{"rotateangle=10", "rotateangle=-3", "rotateangle=0"} << "none";
    QTest::newRow("the user's own comes back") << photo << QStringList{wide, "rotateangle=20", "rotateangle=0"} << "3800x1900+100+600";
    QTest::newRow("in a mirrored photo") << photo << QStringList{"bMirrorOn=1 " + wide + " cropdpi=1000", "rotateangle=20", "rotateangle=0"} << "2000x1000+100+600";
    QTest::newRow("goes along with the mirror") << photo << QStringList{"rotateangle=90", wide + " cropdpi=500", "bMirrorOn=1"} << "1000x500+1925+800";
    QTest::newRow("pixels come back") << photo << QStringList{"cropon=1 cropstyle=1 cropwidth=2700 cropheight=1800 cropdpi=1", "rotateangle=30", "rotateangle=0"}
                                      << "2700x1800+650+600";
    QTest::newRow("one that is off stays away") << photo << QStringList{wide, "cropon=0", "rotateangle=5"} << "3596x2697";
    QTest::newRow("of a size in percent") << photo << QStringList{"cropon=1 croppercent=0.5", "rotateangle=2"} << "2000x1333";
    QTest::newRow("from another photo") << photo << QStringList{wide + " cropstickydpi=1900 cropstickyx=2100", "rotateangle=2" + any} << "1569x1569";
    QTest::newRow("into a turned photo") << photo << QStringList{"rotateangle=2", any + " cropwidth=4 cropheight=3 croppercent=1"} << "3824x2868";
    QTest::newRow("upright") << photo << QStringList{"cropon=1 cropwidth=1 cropheight=2 cropdpi=1000 cropleft=0.1 croptop=0.1", "rotateangle=2"} << "1000x2000";
    QTest::newRow("off in another photo") << photo << QStringList{wide, "rotateangle=2 cropon=0"} << "none";
}

void PhotoEditsTest::cropsFollowTheAngle()
{
    QFETCH(QSize, picture);
    QFETCH(QStringList, edits);
    QFETCH(QString, crop);
    MasterTableItem file;
    file.fileWidth = unsigned(picture.width());
    file.fileHeight = unsigned(picture.height());
    PhotoFacts photo(OptionList(true), file);
    for (const QString &text : std::as_const(edits)) {
        OptionList edit = optionsOf(text);
        PhotoEdits::adapt(edit, photo);
        photo.options.update(&edit, false);
    }
    const OptionList &options = photo.options;
    const QSizeF turned = rotationTransform(rotationAngle(options), picture).mapRect(QRectF(QPointF(), picture)).size();
    const QSize size = CropFit::pixelSize(options, turned).toSize();
    QString shown = options.get(Options::cropon) ? QString("%1x%2").arg(size.width()).arg(size.height()) : QStringLiteral("none");
    if (crop.contains('+'))
        shown += QString("+%1+%2").arg(qRound(options.get(Options::cropleft) * turned.width())).arg(qRound(options.get(Options::croptop) * turned.height()));
    QCOMPARE(shown, crop);
    if (rotationAngle(options) != 0 && edits.last().startsWith("rotateangle") && options.get(Options::cropon)) { // by which other photos take it over
        const double part = size.width() > size.height() ? size.width() / turned.width() : size.height() / turned.height();
        QVERIFY(std::abs(options.get(Options::croppercent) - part) < 1e-3);
    }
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
    }
}

void PhotoEditsTest::lightsAreStoredForTheirKindOfPhoto()
{
    MasterTableItem raw, jpeg;
    raw.camera = "NefReader";
    jpeg.camera = "GenericJpeg";
    const auto tint = [](const MasterTableItem &photo, const char *edit) {
        OptionList options = optionsOf(edit);
        PhotoEdits::adapt(options, PhotoFacts(optionsOf("kelvin=6000 tint=30 okelvin=5000 otint=7"), photo));
        return options.get(Options::tint);
    };
    QCOMPARE(tint(raw, "whitetype=8"), 7); // as it was shot
    QCOMPARE(tint(raw, "kelvin=5500 tint=20"), 20);
    QVERIFY(tint(jpeg, "kelvin=5500 tint=20") < tint(jpeg, "kelvin=5500 tint=-20")); // the light that the picture lacks
}

GLINTMARK_TEST(PhotoEditsTest)
#include "PhotoEditsTest.moc"
