#include "Asset/PhotoCatalog.h"
#include "core/image/BImage.h"
#include "core/settings/Preferences.h"
#include "core/values/BError.h"
#include "images/profiling/ArgyllCameraProfiler.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsAsset.h"
#include "support/TestMain.h"

#include <QDir>
#include <QImage>
#include <QSignalSpy>

/// Replaces the external programs by scripts that only record their arguments.
class CameraProfilingSamplesTest : public QObject
{
    Q_OBJECT

    static void write(const QString &path, const QByteArray &text)
    {
        QFile file(path);
        QVERIFY(file.open(QFile::WriteOnly) && file.write(text) == text.size());
        file.setPermissions(QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
    }
    static QString told(const QString &path)
    {
        QFile file(path);
        return file.open(QFile::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
    }

private slots:
    void chartsHaveTheirFiles()
    {
        QStringList files;
        for (const int chart : {ArgyllCameraProfiler::ColorChecker, ArgyllCameraProfiler::ColorCheckerSG, ArgyllCameraProfiler::MiniColorChecker,
                                ArgyllCameraProfiler::RotatedColorCheckerSG, ArgyllCameraProfiler::RotatedMiniColorChecker})
            files += ArgyllCameraProfiler::charts()[chart].recognition + ' ' + ArgyllCameraProfiler::charts()[chart].reference;
        QCOMPARE(files.join(", "), "ColorChecker.cht ColorChecker.cie, ColorCheckerSG.cht ColorCheckerSG.cie, MiniCC2.cht ColorChecker.cie, "
                                   "Rotated_ColorCheckerSG.cht ColorCheckerSG.cie, Rotated_MiniCC2.cht ColorChecker.cie");
    }

    void aChartBecomesAProfile()
    {
        // Before the pipeline is built.
        Preferences::change([](Preferences &preferences) { preferences.profilerMode = true; });
        PhotoCatalog photos;
        const QString chart = photos.file("chart.dng");
        if (TestSupport::samplesFolder().isEmpty() || QProcess::execute("/usr/bin/python3", {TestSupport::samplesFolder() + "/make-dng.py", chart}) != 0)
            QSKIP("the chart can't be made here");
        const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(photos.master("chart.dng"), "V1");
        Settings change(true);
        change.mainLayer()->options->set(Options::enableRawExposure, true);
        change.mainLayer()->options->set(Options::rawExposure, 0.5);
        version->settingsAsset()->changeSettings(&change);

        const QString programs = photos.user().file("bin"), references = photos.user().file("ref");
        QVERIFY(QDir().mkpath(programs) && QDir().mkpath(references));
        const auto missing = [&](const QString &charts) {
            try {
                ArgyllCameraProfiler(programs, charts);
                return QString();
            } catch (const BError &error) {
                return QString::fromUtf8(error.what());
            }
        };
        // The argument after -O is the file to create
        const QByteArray program = "#!/bin/sh\nprintf '%s|' \"$@\" > \"$0.told\"\nwhile [ \"$1\" != -O ]; do shift; done\necho made > \"$2\"\n";
        write(programs + "/scanin", program);
        QVERIFY(missing(references).contains("'colprof' not found or not executable"));
        write(programs + "/colprof", program);

        QCOMPARE(missing(references + "/none"), "Invalid Argyll ref folder: " + references + "/none");
        QCOMPARE(missing(references), QString());
        ArgyllCameraProfiler profiler(programs, references);
        QSignalSpy finished(&profiler, &ArgyllCameraProfiler::finished);
        const auto measure = [&] {
            finished.clear();
            profiler.createProfile(version, ArgyllCameraProfiler::ColorChecker);
            if (finished.isEmpty() && !finished.wait(60000))
                return QStringList{"never", "ended"};
            return QStringList{finished.last()[0].toString(), finished.last()[1].toString()};
        };
        QVERIFY(measure()[1].contains("ColorChecker.cht"));
        write(references + "/ColorChecker.cht", "");
        write(references + "/ColorChecker.cie", "");

        const QStringList made = measure();
        QCOMPARE(made[1], QString());
        QVERIFY(made[0].startsWith(globals->generatedProfilesFolder()) && QFileInfo::exists(made[0]));
        const QString picture = ProfileImageAsset::folder() + u'/' + QFileInfo(made[0]).completeBaseName() + ".tiff";
        const auto toldTo = [&](const QString &program) {
            return told(programs + u'/' + program + ".told").replace(QFileInfo(picture).completeBaseName(), "SHOT").replace(ProfileImageAsset::folder(), "IMAGES")
                .replace(references, "REF").replace(globals->generatedProfilesFolder(), "PROFILES");
        };
        QCOMPARE(toldTo("scanin"), "-p|-dipn|-G|1.0|-O|IMAGES/SHOT.ti3|IMAGES/SHOT.tiff|REF/ColorChecker.cht|REF/ColorChecker.cie|");
        QCOMPARE(toldTo("colprof"), "-v|-A|Synthetic|-M|Synthetic Test Camera|-D|Synthetic Test Camera Linear (V1, +0.5, ColorChecker)|-C|Made with Glintmark Pro|"
                                     "-U|1.3|-q|h|-a|m|-O|PROFILES/SHOT.icc|SHOT|");

        // The chart as seen by the camera: each patch has 64 pixels
        profiler.saveProfileImage(version);
        QVERIFY(profiler.isBusy());
        QTRY_VERIFY(!profiler.isBusy());
        QCOMPARE(finished.last()[1].toString(), QString());
        const QImage shot(finished.last()[0].toString());
        QCOMPARE(shot.size(), QSize(384, 256));
        QStringList patches;
        for (const QPoint patch : {QPoint(0, 0), QPoint(5, 0), QPoint(2, 2), QPoint(1, 3), QPoint(5, 3)}) {
            const QRgba64 pixel = shot.pixelColor(64 * patch + QPoint(32, 32)).rgba64();
            patches += QString("%1 %2 %3").arg(pixel.red() >> 8).arg(pixel.green() >> 8).arg(pixel.blue() >> 8);
        }
        QCOMPARE(patches.join(", "), "52 33 24, 87 163 151, 112 30 19, 209 209 209, 12 12 12");

        // Programs that can't be started, fail, create no file, or never end
        write(programs + "/colprof", "#!/no/such/shell\n");
        QCOMPARE(measure(), QStringList({QString(), programs + "/colprof can't be started."}));
        write(programs + "/colprof", "#!/bin/sh\nexit 3\n");
        QCOMPARE(measure(), QStringList({QString(), "Error running colprof: 3"}));
        write(programs + "/colprof", "#!/bin/sh\n");
        QCOMPARE(measure(), QStringList({QString(), "colprof didn't create a file."}));
        write(programs + "/scanin", "#!/bin/sh\ntouch \"$0.runs\"\nexec sleep 1000\n");
        finished.clear();
        profiler.createProfile(version, ArgyllCameraProfiler::ColorChecker);
        QTRY_VERIFY(QFileInfo::exists(programs + "/scanin.runs"));
        profiler.cancel();
        QCOMPARE(finished.size(), 1);
        QVERIFY(!profiler.isBusy());
    }
};

GLINTMARK_TEST(CameraProfilingSamplesTest)
#include "CameraProfilingSamplesTest.moc"
