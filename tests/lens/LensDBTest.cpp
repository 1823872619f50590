/*
 * Checks how a photo's camera and lens data lead to a lens profile and its three correction
 * coefficients. The first step writes a small set of profile files into a temporary folder and
 * loads it into one database, then loads the program's own profiles into a second one; the other
 * slots rely on that. The tests go from the parts to the whole: parsing, listing lenses,
 * interpolating coefficients, looking up ids and guessing a lens, up to getSettingsFromEXIF(),
 * which stores its result in an OptionList. A slot with a matching _data function runs once for
 * each row of its table.
 */
#include "core/settings/Globals.h"
#include "lens/CameraNames.h"
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "metadata/Tables.h"
#include "options/list/OptionList.h"
#include "support/TestMain.h"

#include <QTemporaryDir>

/// Uses a small folder of profiles, and those supplied with the program.
class LensDBTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void readsProfiles();
    void refusesBlocksAndNumbers();
    void offersTheLensesOfACamera();
    void findsCoefficients_data();
    void findsCoefficients();
    void looksUpLensIds();
    void guesses_data();
    void guesses();
    void namesCameras();
    void keepsWhatTheOptionsHold();
    void findsProfiles_data();
    void findsProfiles();
    void recognisesPhotos_data();
    void recognisesPhotos();

private:
    void write(const char *name, const QByteArray &text) const;

    QTemporaryDir m_folder;
    // The expected values for m_small can be worked out from the texts in initTestCase(). Those
    // for m_shipped depend on the profiles installed under systemHome, and recognisesPhotos() is
    // the slot that uses it.
    LensDB m_small, m_shipped;
};

// The file is opened without the Text flag, so the mixed line endings reach the parser exactly as
// given. A failed QVERIFY leaves only this helper: the caller goes on, but QtTest records the
// failure.
void LensDBTest::write(const char *name, const QByteArray &text) const
{
    QFile file(m_folder.filePath(name));
    QVERIFY(file.open(QIODevice::WriteOnly) && file.write(text) == text.size());
}

void LensDBTest::initTestCase()
{
    buildTables();
    // A colon and a tab both separate the key from the file name. Neither ignored.txt nor
    // missing.txt is written, and loading must still succeed.
    write("profile.txt", "file: cameras.txt\r\nfile\tlenses.txt\nfile ignored.txt\nfile: missing.txt\n");
    // The byte E9 is é in Latin-1, and this model name contains a colon itself, so a line must be
    // split at its first colon. No group, Skipped and the block without an end line must not turn
    // up among the models. A camera without a multiplier counts as 1, the full frame.
    write("cameras.txt", "begin camera\r\nmenu_make: Acme\r\nmenu_model: One: \xe9\r\nmultiplier: 1.5\r\ngroup: canonA\r\n"
                         "group: genericSLR\r\nend\r\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Full\ngroup: CANONA\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Full\ngroup: other\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Half\nmultiplier: 1.5\ngroup: CANONA\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: No group\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Two\nmultiplier: 1.5\ngroup: nikonB\ngroup: nikonA\nend\n"
                         "begin camera\nmenu_make: Bolt\nmenu_model: Two\ngroup: bolt\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Compact\ngroup: pentaxA\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Skipped\ngroup: canonA\nskip: true\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Cut off\ngroup: canonA\n");
    // A cal_abc line gives a focal length and the coefficients a, b and c measured there. Both has
    // a block for multiplier 1 and one for 1.5, whose different coefficients tell which was used.
    // A block without a multiplier counts as measured on the full frame.
    write("lenses.txt", "# begin lens\n"
                        "BEGIN LENS\nmenu_lens: Zoom 18-55\ngroup: canonA\nmultiplier: 1.5\naperture: 3.5\n"
                        "cal_abc: 18 0.1 0.2 0.4\ncal_abc: 35 0.3 0.4 0.8\ncal_abc: 55 0 0 0.1\nend\n"
                        "begin lens\nmenu_lens: Both\ngroup: canonA\nmultiplier: 1\ncal_abc: 50 0.1 0.1 0.1\nend\n"
                        "begin lens\nmenu_lens: Both\ngroup: canonA\nmultiplier: 1.5\ncal_abc: 50 0.2 0.2 0.2\nend\n"
                        "begin lens\nmenu_lens: Small sensors only\ngroup: canonA\nmultiplier: 1.6\ncal_abc: 50 0 0 0\nend\n"
                        "begin lens\nmenu_lens: Any\ngroup: genericSLR\nmultiplier: inf\nnote: old\ncal_abc: 20 nan 0 0\ncal_abc: 20 0.1\nend\n"
                        "begin lens\nmenu_lens: Doubled\ngroup: canonA\nconverter_factor: 1.4\ncalibrated: false\ncal_abc: 100 1 0.5 0.25\nend\n"
                        "begin lens\nmenu_lens: Fast 24-70 II\ngroup: nikonA\naperture: 1.4\ncal_abc: 24 0 0 0\ncal_abc: 70 0 0 0\nend\n"
                        "begin lens\nmenu_lens: Bright 24-70\ngroup: nikonA\naperture: 2\ncal_abc: 24 0 0 0\ncal_abc: 70 0 0 0\nend\n"
                        "begin lens\nmenu_lens: Reduced\ngroup: nikonA\nconverter_factor: 0.7\ncal_abc: 100 0.675 0 0\nend\n"
                        "begin lens\nmenu_lens: Only\ngroup: bolt\ncal_abc: 7 0.7 0 0\nend\n"
                        "begin lens\nmenu_lens: Fast 24-70\ngroup: nikonA\naperture: 2.8\ncal_abc: 24 0 0.1 0\ncal_abc: 70 0 0.2 0\nend\n"
                        "begin lens\nmenu_lens: Slow 24-70\ngroup: nikonB\naperture: 4\ncal_abc: 24 0 0.3 0\ncal_abc: 70 0 0.4 0\nend\n"
                        "begin lens\nmenu_lens: Long 70-300\ngroup: nikonB\naperture: 4\ncal_abc: 70 0 0 0.15\ncal_abc: 300 0 0 0.3\nend\n"
                        "begin lens\nmenu_lens: Standard\ngroup: pentaxA\ncal_abc: 7 0.5 0 0\nend\n"
                        "begin lens\nmenu_lens: Closeup\ngroup: pentaxA\ncal_abc: 7 0.6 0 0\nend\n"
                        "begin lens\nmenu_lens: Skipped\ngroup: canonA\nskip: true\nend\n");
    // Ids with a decimal part continue the entry of the whole number, so 7, 7.1 and 7.2 are three
    // candidates for id 7. The line without a bar is skipped, and of the two lines for 8 the first
    // is kept.
    write("profile_canonlenstable.txt", "7|Zoom 18-55 or B\n7.1|Both\n7.2|D or E\n4|Both or Z\n4.1|Zoom 18-55\n5|Unknown here\n5.1|Zoom 18-55\n5.2|Both\n8|Unknown here\nno bar\n8|Second\n");
    for (const char *maker : {"nikon", "pentax", "minolta", "olympus", "panasonic", "sonyemount"})
        write(QByteArray("profile_") + maker + "lenstable.txt", QByteArray("1|") + maker + " or B\n1.1|B\n");
    QVERIFY(m_small.LoadLensProfiles(m_folder.path() + u'/'));
    QVERIFY(m_shipped.LoadLensProfiles(Globals().systemHome + "/Profiles/LensProfiles/"));
}

void LensDBTest::readsProfiles()
{
    QCOMPARE(m_small.getMakers(), QStringList({"Acme", "Bolt"}));
    // The make is matched without regard to case and surrounding spaces, and the models come back
    // sorted instead of in file order.
    QCOMPARE(m_small.getModels(" ACME"), QStringList({"Compact", "Full", "Half", "One: é", "Two"}));
    QVERIFY(!LensDB().LoadLensProfiles(m_folder.path() + "/nowhere/"));
}

void LensDBTest::refusesBlocksAndNumbers()
{
    QCOMPARE(m_small.getCamera("Acme", "Full")->groups, QStringList{"CANONA"}); // the first one is kept
    // This block holds an infinite multiplier, a nan and a line with too few coefficients. The
    // lens survives with the default multiplier and no measurements, so a bad number costs a value
    // and not the whole lens.
    const LensNode_tag *any = LensDB::getLens(m_small.getCamera("Acme", "One: é"), "Any");
    QVERIFY(any);
    QCOMPARE(any->multiplier, 1.0F);
    QVERIFY(any->coefficients.isEmpty());
}

// A lens is offered if it shares a group with the camera and its multiplier isn't above the
// camera's, which means it was measured on a sensor at least as large. Small sensors only, at 1.6,
// is therefore missing for the 1.5 of One: é, and Zoom 18-55, at 1.5, for Full.
void LensDBTest::offersTheLensesOfACamera()
{
    // Any would come first by name, but lenses of genericSLR follow those of the camera's other
    // group. Both is listed once despite its two blocks.
    QCOMPARE(m_small.getLensesForCamera("Acme", "One: é"), QStringList({"Both", "Doubled", "Zoom 18-55", "Any"}));
    QCOMPARE(m_small.getLensesForCamera("Acme", "Full"), QStringList({"Both", "Doubled"}));
    QCOMPARE(m_small.getLensesForCamera("Acme", "Half"), QStringList({"Both", "Doubled", "Zoom 18-55"}));
    QCOMPARE(m_small.getLensesForCamera("Acme", "Two"), QStringList({"Bright 24-70", "Fast 24-70", "Fast 24-70 II", "Long 70-300", "Reduced", "Slow 24-70"}));
    QVERIFY(m_small.getLensesForCamera("Acme", "").isEmpty());
}

void LensDBTest::findsCoefficients_data()
{
    QTest::addColumn<QString>("model");
    QTest::addColumn<QString>("lens");
    QTest::addColumn<float>("focal");
    QTest::addColumn<QList<float>>("expected");
    const QList<float> none;
    QTest::newRow("measured") << "One: é" << "zoom 18-55 " << 35.0F << QList<float>{0.3F, 0.4F, 0.8F};
    // 26.5 lies halfway between the measurements at 18 and 35, so the results are means: (0.1 +
    // 0.3) / 2 = 0.2, (0.2 + 0.4) / 2 = 0.3 and (0.4 + 0.8) / 2 = 0.6.
    QTest::newRow("between") << "One: é" << "Zoom 18-55" << 26.5F << QList<float>{0.2F, 0.3F, 0.6F};
    // Slightly outside the measured range, the values of the nearest end are used unchanged. 59 is
    // about 7% beyond 55 and accepted, 61 is about 11% beyond and refused.
    QTest::newRow("a little longer") << "One: é" << "Zoom 18-55" << 59.0F << QList<float>{0, 0, 0.1F};
    QTest::newRow("too long") << "One: é" << "Zoom 18-55" << 61.0F << none;
    QTest::newRow("a little shorter") << "One: é" << "Zoom 18-55" << 16.5F << QList<float>{0.1F, 0.2F, 0.4F};
    QTest::newRow("too short") << "One: é" << "Zoom 18-55" << 16.0F << none;
    QTest::newRow("measured on this size") << "One: é" << "Both" << 50.0F << QList<float>{0.2F, 0.2F, 0.2F};
    QTest::newRow("measured on the full frame") << "Full" << "Both" << 50.0F << QList<float>{0.1F, 0.1F, 0.1F};
    // 140 divided by the converter factor 1.4 is the measured 100. From full frame to the camera's
    // 1.5, a, b and c are divided by the cube, the square and the first power: 3.375, 2.25 and
    // 1.5. In the next row, 70 / 0.7 = 100 and 0.675 / 3.375 = 0.2.
    QTest::newRow("full frame on a small one") << "One: é" << "Doubled" << 140.0F << QList<float>{1 / 3.375F, 0.5F / 2.25F, 0.25F / 1.5F};
    QTest::newRow("through a converter") << "Two" << "Reduced" << 70.0F << QList<float>{0.2F, 0, 0};
    QTest::newRow("no lens of the camera") << "Full" << "Zoom 18-55" << 35.0F << none;
    QTest::newRow("unknown camera") << "Model" << "Both" << 50.0F << none;
}

void LensDBTest::findsCoefficients()
{
    QFETCH(const QString, model);
    QFETCH(const QString, lens);
    QFETCH(const float, focal);
    QFETCH(const QList<float>, expected);
    bool calibrated = true;
    const auto found = m_small.getCoefficients("Acme", model, lens, focal, &calibrated);
    QCOMPARE(found.has_value(), !expected.isEmpty());
    if (found) {
        QVERIFY(qAbs(found->a - expected[0]) < 1e-6F && qAbs(found->b - expected[1]) < 1e-6F && qAbs(found->c - expected[2]) < 1e-6F);
        // Doubled is the one lens marked as not calibrated. The flag starts as true, so this shows
        // that getCoefficients() clears it.
        QCOMPARE(calibrated, lens != "Doubled");
    }
}

void LensDBTest::looksUpLensIds()
{
    const CameraNode_tag &camera = *m_small.getCamera("Acme", "One: é");
    // With several candidates, Zoom 18-55 or B is cut at the "or", since the decimal ids name the
    // alternatives. D or E stays whole.
    QCOMPARE(m_small.LensLookUp(" 7 ", camera), QStringList({"Zoom 18-55", "Both", "D or E"}));
    QCOMPARE(m_small.LensLookUp("8", camera), QStringList{"Unknown here"});
    QVERIFY(m_small.LensLookUp("9", camera).isEmpty());

    // Looks up id 1 for a camera made by hand, whose first group selects the table. The table for
    // canonA has no id 1, so a name in the result must come from the first group.
    const auto lookedUp = [this](const char *make, const char *group) {
        CameraNode_tag other;
        other.menuMake = make;
        other.groups = {group, "canonA"};
        return m_small.LensLookUp("1", other).join('|');
    };
    QCOMPARE(lookedUp("", "nikonSLR"), "nikon or B");
    QCOMPARE(lookedUp("", "pentaxSLR"), "pentax or B");
    QCOMPARE(lookedUp("", "minoltaSLR"), "minolta|B");
    QCOMPARE(lookedUp("", "olympus43"), "olympus or B");
    // Two makes share micro43, so the camera's make decides which table is searched. Without a
    // make, nothing is found.
    QCOMPARE(lookedUp("Olympus PEN", "micro43"), "olympus or B");
    QCOMPARE(lookedUp("Panasonic", "micro43"), "panasonic or B");
    QCOMPARE(lookedUp("", "micro43"), "");
    QCOMPARE(lookedUp("", "sonyemount"), "sonyemount or B");
}

void LensDBTest::guesses_data()
{
    // A Shot lists the focal length, the shortest and longest length of the lens, the aperture
    // used, the widest aperture, the lens id and optionally a lens name. Zero or an empty text
    // means unknown.
    QTest::addColumn<QString>("model");
    QTest::addColumn<LensDB::Shot>("shot");
    QTest::addColumn<QString>("lens");
    // Apertures are APEX values, 2 * log2(f-number): f/4 gives 4 and f/8 gives 6, so a smaller
    // value is a wider opening.
    const float f28 = 2 * std::log2(2.8F), f32 = 2 * std::log2(3.2F), f35 = 2 * std::log2(3.5F), f56 = 2 * std::log2(5.6F), f8 = 6, f4 = 4;
    QTest::newRow("one name for the id") << "One: é" << LensDB::Shot{50, 0, 0, f8, 0, "8"} << "Unknown here";
    // With nothing but id 7 and 50 mm, the answer is Both. Further down, a range of 18 to 55 or a
    // widest aperture of f/3.5 turns the same id and length into Zoom 18-55.
    QTest::newRow("of several, the one that reaches") << "One: é" << LensDB::Shot{50, 0, 0, f8, 0, "7"} << "Both";
    QTest::newRow("of several, none reaches") << "One: é" << LensDB::Shot{300, 0, 0, f8, 0, "7"} << "Zoom 18-55";
    // The first name for id 5 has no profile in lenses.txt, so the next one that has a profile is
    // preferred.
    QTest::newRow("of several, none reaches, the first unknown") << "One: é" << LensDB::Shot{300, 0, 0, f8, 0, "5"} << "Zoom 18-55";
    QTest::newRow("by the range, not quite exact") << "One: é" << LensDB::Shot{35, 18.3F, 54.5F, f8, f35, ""} << "Zoom 18-55";
    QTest::newRow("no range, no guess") << "One: é" << LensDB::Shot{35, 0, 0, f8, f35, ""} << "";
    QTest::newRow("another range") << "One: é" << LensDB::Shot{35, 18, 70, f8, f35, ""} << "";
    QTest::newRow("of several, by the range") << "One: é" << LensDB::Shot{50, 18, 55, f8, 0, "7"} << "Zoom 18-55";
    QTest::newRow("of several, by the aperture") << "One: é" << LensDB::Shot{50, 0, 0, f8, f35, "7"} << "Zoom 18-55";
    QTest::newRow("of several, one that opens wider") << "One: é" << LensDB::Shot{35, 0, 0, f8, f56, "7"} << "Zoom 18-55";
    QTest::newRow("of several, the second reaches") << "One: é" << LensDB::Shot{35, 0, 0, f8, 0, "4"} << "Zoom 18-55";
    QTest::newRow("widest aperture") << "Two" << LensDB::Shot{50, 24, 70, f8, f28, ""} << "Fast 24-70";
    QTest::newRow("widest aperture of another") << "Two" << LensDB::Shot{50, 24, 70, f8, f4, ""} << "Slow 24-70";
    // No 24-70 lens has f/3.2 as its widest aperture, so the camera's first group, nikonB, wins.
    // In the next row the photo was taken at f/3.5, which the f/4 of Slow 24-70 can't reach, so a
    // lens of nikonA is chosen.
    QTest::newRow("aperture of none, first group") << "Two" << LensDB::Shot{50, 24, 70, f8, f32, ""} << "Slow 24-70";
    QTest::newRow("aperture of none, too wide for one") << "Two" << LensDB::Shot{50, 24, 70, f35, f32, ""} << "Bright 24-70";
    QTest::newRow("aperture of none, the name tells") << "Two" << LensDB::Shot{50, 24, 70, f8, f32, "", "Acme bright 24 to 70"} << "Bright 24-70";
    QTest::newRow("another length than it has") << "Two" << LensDB::Shot{90, 24, 70, f8, f28, ""} << "";
    QTest::newRow("no change of lenses") << "Compact" << LensDB::Shot{7, 0, 0, f8, f28, ""} << "Standard";
}

void LensDBTest::guesses()
{
    QFETCH(const QString, model);
    QFETCH(const LensDB::Shot, shot);
    QTEST(m_small.guessBestLens("Acme", model, shot), "lens");
    // An unknown camera has no groups to search, so the lens id comes back unchanged.
    QCOMPARE(m_small.guessBestLens("Acme", "Unknown", shot), shot.lensId);
}

void LensDBTest::namesCameras()
{
    const auto name = [](const char *make, const char *model) {
        QString menuMake = "?", menuModel = "?";
        const bool known = LensDB::getMenuMakeModel(make, model, menuMake, menuModel);
        return QStringList{known ? "known" : "", menuMake, menuModel};
    };
    QCOMPARE(name("Canon", "Canon EOS REBEL T4i"), QStringList({"known", "Canon SLR", "EOS 650D"}));
    QCOMPARE(name("SEIKO EPSON CORP.", "R-D1s"), QStringList({"known", "", "R-D1s"}));
    // A known make with a new model is reported as known and leaves the model untouched. The
    // lower-case make below isn't found, so case matters here.
    QCOMPARE(name("NIKON CORPORATION", "New"), QStringList({"known", "Nikon 1", "?"}));
    QCOMPARE(name("canon", "Canon EOS 5D"), QStringList({"", "?", "?"}));

    // Only cameras that are sold under several names have other numbers in the menus
    QStringList renamed;
    const auto numbers = [](const QString &name) { return name.section(" (", 0, 0).split(QRegularExpression("\\D+"), Qt::SkipEmptyParts); };
    // The pointer steps through the camera table from one entry to another, both included. The two
    // names must therefore stay in the same array and in this order.
    for (const CameraName *camera = cameraNamed("Asahi Optical Co.,LtdPENTAX Optio 430"); camera <= cameraNamed("SONYSLT-A99V"); ++camera) {
        const QString exifName = QString::fromUtf8(camera->exifName), menuModel = QString::fromUtf8(camera->menuModel);
        // A camera is listed if its menu name has a number that the EXIF name lacks: T4i gives 4,
        // but EOS 650D gives 650.
        if (const QStringList known = numbers(exifName); !std::ranges::all_of(numbers(menuModel), [&](const QString &number) { return known.contains(number); }))
            renamed += exifName.section(u' ', -1) + " is " + menuModel;
    }
    QCOMPARE(renamed.join(", "), "X6i is EOS 650D, X7i is EOS 700D, SL1 is EOS 100D, T4i is EOS 650D, T5i is EOS 700D, SONYCYBERSHOT is DSC-S85");
}

/// Returns all values of the options that describe the camera and the lens.
static QString told(const OptionList &options)
{
    const auto number = [](double value) { return QString::number(value, 'g', 4); };
    return QStringList{options.get(Options::profilemake), options.get(Options::profilemodel), options.get(Options::lens), options.get(Options::profilelens),
                       number(options.get(Options::warpfocal)) + " mm", number(options.get(Options::warpa)), number(options.get(Options::warpb)),
                       number(options.get(Options::warpc))}.join(" | ");
}

void LensDBTest::keepsWhatTheOptionsHold()
{
    ExifList exif;
    exif.setString("TIFFTAG_MAKE", 0, "ACME");
    exif.setString("TIFFTAG_MODEL", 0, "one: é");
    exif.setString("TIFFTAG_LENS", 0, "18-55");
    exif.setDouble("TIFFTAG_FOCALLENGTH", 0, 35);
    OptionList options(true);
    options.set(Options::profilelens, QStringLiteral("Both"));
    options.set(Options::warpa, 0.5);
    // With false as the last argument, options that hold a value are kept, here the profile Both
    // and 0.5, and those still at their defaults are filled. With true, further down, they are
    // replaced.
    m_small.getSettingsFromEXIF(exif, options, false);
    QCOMPARE(told(options), "Acme | One: é | 18-55 | Both | 35 mm | 0.5 | 0 | 0");
    for (const auto &[option, value] : {std::pair(Options::profilemake, "Mine"), {Options::profilemodel, "My own"}, {Options::lens, "Any lens"}})
        options.set(option, value);
    options.set(Options::warpfocal, 50.0); // set by the user
    m_small.getSettingsFromEXIF(exif, options, false);
    QCOMPARE(told(options), "Mine | My own | Any lens | Both | 50 mm | 0.5 | 0 | 0");

    m_small.getSettingsFromEXIF(exif, options, true);
    QCOMPARE(told(options), "Acme | One: é | 18-55 | Zoom 18-55 | 35 mm | 0.3 | 0.4 | 0.8");
    m_small.getSettingsFromEXIF(ExifList(), options, true); // the coefficients of another lens are removed
    QCOMPARE(told(options), "Manufacturer | Model | 18-55 | Lens | 0 mm | 0 | 0 | 0");

    OptionList own(true); // the user's own coefficients, without a lens
    own.set(Options::warpa, 0.5);
    // No profile lens was set before this call, so the coefficient can't belong to one and is
    // kept, unlike those removed above.
    m_small.getSettingsFromEXIF(ExifList(), own, true);
    QCOMPARE(told(own), "Manufacturer | Model | Lens | Lens | 0 mm | 0.5 | 0 | 0");
}

void LensDBTest::findsProfiles_data()
{
    QTest::addColumn<QStringList>("said"); // make, model, lens, lens id
    QTest::addColumn<QList<double>>("numbers"); // focal length, its range, aperture
    QTest::addColumn<QString>("options");
    const QList<double> f28{50, 24, 70, 2 * std::log2(2.8)};
    // At 50 mm, b lies between 0.1 at 24 and 0.2 at 70: 0.1 + 0.1 * 26 / 46 = 0.15652. Divided by
    // the square of the camera's 1.5, that is 0.06957.
    QTest::newRow("whole name") << QStringList{"Acme", "Two", "FAST 24-70", ""} << f28 << "Acme | Two | FAST 24-70 | Fast 24-70 | 50 mm | 0 | 0.06957 | 0";
    QTest::newRow("without the maker") << QStringList{"Acme", "Two", "70/300", ""} << QList<double>{70, 70, 300, 0} << "Acme | Two | 70/300 | Long 70-300 | 70 mm | 0 | 0 | 0.1";
    // Several names match once their first word is dropped. Bright 24-70, the first of them in
    // sorted order, is expected, although f/2.8 would suit Fast 24-70.
    QTest::newRow("without the maker, and a part of others") << QStringList{"Acme", "Two", "24-70", ""} << f28
        << "Acme | Two | 24-70 | Bright 24-70 | 50 mm | 0 | 0 | 0";
    QTest::newRow("a part of the name") << QStringList{"Acme", "Two", "duce", ""} << QList<double>{70, 0, 0, 0} << "Acme | Two | duce | Reduced | 70 mm | 0.2 | 0 | 0";
    // More than one name contains this text, so no profile is chosen: the text is kept as it is
    // and the coefficients stay 0.
    QTest::newRow("a part of several names") << QStringList{"Acme", "Two", "Fast", ""} << f28 << "Acme | Two | Fast | Fast | 50 mm | 0 | 0 | 0";
    QTest::newRow("another make") << QStringList{"Bolt", "Two", "", ""} << QList<double>{7, 0, 0, 0} << "Bolt | Two | Only | Only | 7 mm | 0.7 | 0 | 0";
    QTest::newRow("by range and aperture") << QStringList{"Acme", "Two", "", ""} << f28 << "Acme | Two | Fast 24-70 | Fast 24-70 | 50 mm | 0 | 0.06957 | 0";
    QTest::newRow("by id") << QStringList{"Acme", "One: é", " ", "7.1"} << QList<double>{50, 0, 0, 0} << "Acme | One: é | Both | Both | 50 mm | 0.2 | 0.2 | 0.2";
    QTest::newRow("built in") << QStringList{"Acme", "Compact", "7 mm", ""} << QList<double>{7, 7, 7, 0} << "Acme | Compact | 7 mm | Standard | 7 mm | 0.5 | 0 | 0";
    // guessBestLens() returns the bare id for an unknown camera, but the id must not show up as a
    // lens name in the options.
    QTest::newRow("unknown model") << QStringList{"NIKON CORPORATION", "New", "", "1"} << f28 << "Nikon 1 | Model | Lens | Lens | 50 mm | 0 | 0 | 0";
    QTest::newRow("no model") << QStringList{"NIKON CORPORATION", "", "", "1"} << f28 << "Manufacturer | Model | Lens | Lens | 50 mm | 0 | 0 | 0";
}

void LensDBTest::findsProfiles()
{
    QFETCH(const QStringList, said);
    QFETCH(const QList<double>, numbers);
    ExifList exif;
    // Pairs fields and values by position, with a counter that starts at 0 in each call. The index
    // isn't checked, so a row needs a value for each field.
    const auto fill = [](const auto &fields, const auto &values, auto set) { std::ranges::for_each(fields, [&, n = 0](const auto &field) mutable { set(field, values[n++]); }); };
    fill(std::array{ExifFields::make, ExifFields::model, ExifFields::lens, ExifFields::lensId}, said, [&](const auto &field, const QString &text) { exif.set(field, text); });
    fill(std::array<ExifField<double>, 4>{ExifFields::focalLength, ExifFields::focalMin, ExifFields::focalMax, ExifFields::aperture}, numbers,
         [&](const auto &field, double number) { exif.set(field, number); });
    OptionList options(true);
    m_small.getSettingsFromEXIF(exif, options, true);
    QTEST(told(options), "options");
}

void LensDBTest::recognisesPhotos_data()
{
    // Make, model, lens, focal length; then the lens in the XMP packet, and its range.
    QTest::addColumn<QStringList>("said");
    QTest::addColumn<QStringList>("found"); // make and model in the menus, lens, profile
    QTest::newRow("compact") << QStringList{"Canon", "Canon PowerShot G2", "", "7"} << QStringList{"Canon", "G2", "Standard", "Standard"};
    QTest::newRow("without the maker") << QStringList{"Canon", "Canon EOS 5D Mark II", "EF100mm f/2.8L Macro IS USM", "100"}
                                       << QStringList{"Canon SLR", "EOS 5D Mark II", "EF100mm f/2.8L Macro IS USM",
                                                      "Canon EF 100mm f/2.8L Macro IS USM"};
    QTest::newRow("camera of its own name") << QStringList{"NIKON CORPORATION", "NIKON D850", "", "50"}
                                            << QStringList{"Nikon Corporation", "Nikon D850", "Lens", "Lens"};
    // The lens field is empty, so the name in the packet is used. VR stands elsewhere in the
    // profile's name, so the order of words must not matter.
    QTest::newRow("named in the packet") << QStringList{"NIKON CORPORATION", "NIKON D5000", "", "24", "Nikon AF-S DX VR Zoom-Nikkor 18-55mm f/3.5-5.6G", "18", "55"}
                                         << QStringList{"Nikon Corporation", "Nikon D5000", "Nikon AF-S DX VR Zoom-Nikkor 18-55mm f/3.5-5.6G",
                                                        "Nikon AF-S DX Zoom-Nikkor 18-55mm f/3.5-5.6G VR"};
}

void LensDBTest::recognisesPhotos()
{
    QFETCH(const QStringList, said);
    ExifList exif;
    exif.setString("TIFFTAG_MAKE", 0, said[0]);
    exif.setString("TIFFTAG_MODEL", 0, said[1]);
    exif.setString("TIFFTAG_LENS", 0, said[2]);
    exif.setDouble("TIFFTAG_FOCALLENGTH", 0, said[3].toDouble());
    exif.set(ExifFields::lensOfPacket, said.value(4));
    exif.set(ExifFields::focalMin, said.value(5).toDouble());
    exif.set(ExifFields::focalMax, said.value(6).toDouble());
    exif.set(ExifFields::aperture, 5.3);
    OptionList options(true);
    m_shipped.getSettingsFromEXIF(exif, options, true);
    const QStringList found{options.get(Options::profilemake), options.get(Options::profilemodel), options.get(Options::lens),
                            options.get(Options::profilelens)};
    QTEST(found, "found");
    QCOMPARE(options.get(Options::warpb) != 0, found[3] != "Lens");
}

GLINTMARK_TEST(LensDBTest)
#include "LensDBTest.moc"
