#include "core/settings/Globals.h"
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "support/TestMain.h"

#include <QTemporaryDir>

/// On a small folder of profiles, and on those that come with the program.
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
    void recognisesPhotos_data();
    void recognisesPhotos();

private:
    void write(const char *name, const QByteArray &text) const;

    QTemporaryDir m_folder;
    LensDB m_small, m_shipped;
};

void LensDBTest::write(const char *name, const QByteArray &text) const
{
    QFile file(m_folder.filePath(name));
    QVERIFY(file.open(QIODevice::WriteOnly) && file.write(text) == text.size());
}

void LensDBTest::initTestCase()
{
    OptionList::buildFactoryDefaults();
    ExifList::buildFactoryDefaults();
    write("profile.txt", "file: cameras.txt\r\nfile\tlenses.txt\nfile ignored.txt\nfile: missing.txt\n");
    write("cameras.txt", "begin camera\r\nmenu_make: Acme\r\nmenu_model: One: \xe9\r\nmultiplier: 1.5\r\ngroup: canonA\r\n"
                         "group: genericSLR\r\nend\r\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Full\ngroup: CANONA\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Full\ngroup: other\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: No group\nend\n"
                         "begin camera\nmenu_make: Acme\nmenu_model: Cut off\ngroup: canonA\n");
    write("lenses.txt", "# begin lens\n"
                        "BEGIN LENS\nmenu_lens: Zoom 18-55\ngroup: canonA\nmultiplier: 1.5\naperture: 3.5\n"
                        "cal_abc: 18 0.1 0.2 0.4\ncal_abc: 35 0.3 0.4 0.8\ncal_abc: 55 0 0 0.1\nend\n"
                        "begin lens\nmenu_lens: Both\ngroup: canonA\nmultiplier: 1\ncal_abc: 50 0.1 0.1 0.1\nend\n"
                        "begin lens\nmenu_lens: Both\ngroup: canonA\nmultiplier: 1.5\ncal_abc: 50 0.2 0.2 0.2\nend\n"
                        "begin lens\nmenu_lens: Small sensors only\ngroup: canonA\nmultiplier: 1.6\ncal_abc: 50 0 0 0\nend\n"
                        "begin lens\nmenu_lens: Any\ngroup: genericSLR\nmultiplier: inf\ncal_abc: 20 nan 0 0\nend\n"
                        "begin lens\nmenu_lens: Doubled\ngroup: canonA\nconverter_factor: 1.4\ncalibrated: false\ncal_abc: 100 1 0 0\nend\n"
                        "begin lens\nmenu_lens: Skipped\ngroup: canonA\nskip: true\nend\n");
    write("profile_canonlenstable.txt", "7|Zoom 18-55 or B\n7.1|Both\n7.2|D or E\n8|Unknown here\nno bar\n8|Second\n");
    QVERIFY(m_small.LoadLensProfiles(m_folder.path() + u'/'));
    QVERIFY(m_shipped.LoadLensProfiles(Globals().systemHome + "/Profiles/LensProfiles/"));
}

void LensDBTest::readsProfiles()
{
    QCOMPARE(m_small.getMakers(), QStringList{"Acme"});
    QCOMPARE(m_small.getModels(" ACME"), QStringList({"Full", "One: é"}));
    QVERIFY(!LensDB().LoadLensProfiles(m_folder.path() + "/nowhere/"));
}

void LensDBTest::refusesBlocksAndNumbers()
{
    QCOMPARE(m_small.getCamera("Acme", "Full")->groups, QStringList{"CANONA"}); // the first one stays
    const LensNode_tag *any = LensDB::getLens(m_small.getCamera("Acme", "One: é"), "Any");
    QVERIFY(any);
    QCOMPARE(any->multiplier, 1.0F);
    QVERIFY(any->coefficients.isEmpty());
}

void LensDBTest::offersTheLensesOfACamera()
{
    QCOMPARE(m_small.getLensesForCamera("Acme", "One: é"), QStringList({"Both", "Doubled", "Zoom 18-55", "Any"}));
    QCOMPARE(m_small.getLensesForCamera("Acme", "Full"), QStringList({"Both", "Doubled"}));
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
    QTest::newRow("between") << "One: é" << "Zoom 18-55" << 26.5F << QList<float>{0.2F, 0.3F, 0.6F};
    QTest::newRow("a little longer") << "One: é" << "Zoom 18-55" << 59.0F << QList<float>{0, 0, 0.1F};
    QTest::newRow("too long") << "One: é" << "Zoom 18-55" << 61.0F << none;
    QTest::newRow("a little shorter") << "One: é" << "Zoom 18-55" << 16.5F << QList<float>{0.1F, 0.2F, 0.4F};
    QTest::newRow("too short") << "One: é" << "Zoom 18-55" << 16.0F << none;
    QTest::newRow("measured on this size") << "One: é" << "Both" << 50.0F << QList<float>{0.2F, 0.2F, 0.2F};
    QTest::newRow("measured on the full frame") << "Full" << "Both" << 50.0F << QList<float>{0.1F, 0.1F, 0.1F};
    QTest::newRow("full frame on a small one") << "One: é" << "Doubled" << 140.0F << QList<float>{1 / 3.375F, 0, 0};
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
        QCOMPARE(calibrated, lens != "Doubled");
    }
}

void LensDBTest::looksUpLensIds()
{
    const CameraNode_tag &camera = *m_small.getCamera("Acme", "One: é");
    QCOMPARE(m_small.LensLookUp(" 7 ", camera), QStringList({"Zoom 18-55", "Both", "D or E"}));
    QCOMPARE(m_small.LensLookUp("8", camera), QStringList{"Unknown here"});
    QVERIFY(m_small.LensLookUp("9", camera).isEmpty());
}

void LensDBTest::guesses_data()
{
    QTest::addColumn<LensDB::Shot>("shot");
    QTest::addColumn<QString>("lens");
    const float f35 = 2 * std::log2(3.5F), f8 = 6;
    QTest::newRow("one name for the id") << LensDB::Shot{50, 0, 0, f8, 0, "8"} << "Unknown here";
    QTest::newRow("of several, the one that reaches") << LensDB::Shot{50, 0, 0, f8, 0, "7"} << "Both";
    QTest::newRow("of several, none reaches") << LensDB::Shot{300, 0, 0, f8, 0, "7"} << "Zoom 18-55";
    QTest::newRow("by the range, not quite exact") << LensDB::Shot{35, 18.3F, 54.5F, f8, f35, ""} << "Zoom 18-55";
    QTest::newRow("no range, no guess") << LensDB::Shot{35, 0, 0, f8, f35, ""} << "";
    QTest::newRow("another range") << LensDB::Shot{35, 18, 70, f8, f35, ""} << "";
}

void LensDBTest::guesses()
{
    QFETCH(const LensDB::Shot, shot);
    QTEST(m_small.guessBestLens("Acme", "One: é", shot), "lens");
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
    QCOMPARE(name("NIKON CORPORATION", "New"), QStringList({"known", "Nikon 1", "?"}));
    QCOMPARE(name("canon", "Canon EOS 5D"), QStringList({"", "?", "?"}));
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
    m_small.getSettingsFromEXIF(exif, options, false);
    QCOMPARE(options.get(Options::profilelens), "Both");
    QCOMPARE(options.get(Options::warpa), 0.5);
    QCOMPARE(options.get(Options::lens), "18-55");
    QCOMPARE(options.get(Options::profilemake), "Acme");
    QCOMPARE(options.get(Options::warpfocal), 35.0);
    options.set(Options::warpfocal, 50.0); // by hand
    m_small.getSettingsFromEXIF(exif, options, false);
    QCOMPARE(options.get(Options::warpfocal), 50.0);

    m_small.getSettingsFromEXIF(exif, options, true);
    QCOMPARE(options.get(Options::profilelens), "Zoom 18-55");
    QCOMPARE(float(options.get(Options::warpa)), 0.3F);
    QCOMPARE(options.get(Options::warpfocal), 35.0);

    m_small.getSettingsFromEXIF(ExifList(), options, true); // another lens's coefficients don't stay
    QCOMPARE(options.get(Options::profilelens), "Lens");
    QCOMPARE(options.get(Options::warpa), 0.0);
}

void LensDBTest::recognisesPhotos_data()
{
    QTest::addColumn<QStringList>("said"); // make, model, lens, focal length
    QTest::addColumn<QStringList>("found"); // menu make and model, lens, profile
    QTest::newRow("compact") << QStringList{"Canon", "Canon PowerShot G2", "", "7"} << QStringList{"Canon", "G2", "Standard", "Standard"};
    QTest::newRow("without the maker") << QStringList{"Canon", "Canon EOS 5D Mark II", "EF100mm f/2.8L Macro IS USM", "100"}
                                       << QStringList{"Canon SLR", "EOS 5D Mark II", "EF100mm f/2.8L Macro IS USM",
                                                      "Canon EF 100mm f/2.8L Macro IS USM"};
    QTest::newRow("camera of its own name") << QStringList{"NIKON CORPORATION", "NIKON D850", "", "50"}
                                            << QStringList{"Nikon Corporation", "Nikon D850", "Lens", "Lens"};
}

void LensDBTest::recognisesPhotos()
{
    QFETCH(const QStringList, said);
    ExifList exif;
    exif.setString("TIFFTAG_MAKE", 0, said[0]);
    exif.setString("TIFFTAG_MODEL", 0, said[1]);
    exif.setString("TIFFTAG_LENS", 0, said[2]);
    exif.setDouble("TIFFTAG_FOCALLENGTH", 0, said[3].toDouble());
    OptionList options(true);
    m_shipped.getSettingsFromEXIF(exif, options, true);
    const QStringList found{options.get(Options::profilemake), options.get(Options::profilemodel), options.get(Options::lens),
                            options.get(Options::profilelens)};
    QTEST(found, "found");
    QCOMPARE(options.get(Options::warpb) != 0, found[3] != "Lens");
}

GLINTMARK_TEST(LensDBTest)
#include "LensDBTest.moc"
