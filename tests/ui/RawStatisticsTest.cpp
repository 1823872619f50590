/*
 * Checks the panels for developers around raw statistics, from the arithmetic on a small grid of
 * samples up to whole windows. Generated DNG files with one uniform sample value supply input
 * whose results can be worked out by hand. The panels are operated through their child widgets and
 * then compared as text from shown(), while made() reports the undo step and the settings that a
 * gesture changed. Preferences outlive the single test, so each test that depends on the profiler
 * mode sets it before it builds its widgets.
 */
#include "ui/HotPhoto.h"
#include "ui/Answers.h"
#include "ui/Made.h"
#include "ui/RawPhoto.h"
#include "ui/SelectedPhotos.h"

#include "Commands/settings/Edits.h"
#include "core/settings/Preferences.h"
#include "support/Shown.h"
#include "ui/developer/AutoCorrectionDialog.h"
#include "ui/developer/CameraProfilingWidget.h"
#include "ui/developer/DevelStats.h"
#include "ui/developer/DeveloperWidget.h"
#include "ui/developer/RawStatistics.h"
#include "ui/widgets/fields/NumberSlider.h"

#include <QCheckBox>
#include <QDialogButtonBox>
#include <QFile>
#include <QListView>
#include <QMainWindow>
#include <QMenuBar>
#include <QPushButton>
#include <QSlider>
#include <QTabWidget>
#include <QToolBar>

using namespace TestSupport;

/// Tools for the developers of the program's profiles.
class RawStatisticsTest : public QObject
{
    Q_OBJECT

private slots:
    // The sample in row r and column c is 100 r + c, so the expected numbers can be checked by
    // hand. Red lies on even rows and columns: 0, 2, 200 and 202 have the mean 101, and of the two
    // middle values the upper one, 200, is the median. The eight greens add up to 1212, and their
    // mean of 151.5 is cut to 151.
    void eachColourByItself()
    {
        using S = RawStatistics;
        TBufferedPointer<unsigned short> samples;
        samples.allocate(16, 4);
        for (int cell = 0; cell < 16; ++cell) {
            samples.seek(quint64(cell));
            *samples.current() = quint16(cell / 4 * 100 + cell % 4);
        }
        samples.seek(0);
        const S::Mosaic mosaic{{4, 4}, 0, 1, 14};
        const S all = S::of(samples, mosaic, false);
        QCOMPARE(all.values[S::R1], (std::array{0, 202, 200, 101}));
        QCOMPARE(all.values[S::AllGreen], (std::array{1, 302, 201, 151}));
        QCOMPARE(all.values[S::All], (std::array{0, 303, 200, 151}));
        // Going from 14 to 12 divides the results by four and cuts the fractions: 303 becomes 75,
        // and the mean of 151.5 becomes 37.
        QCOMPARE(S::of(samples, {{4, 4}, 0, 1, 12}, false).values[S::All], (std::array{0, 75, 50, 37}));
        // A QRect made from two points includes both, so this is 1004 x 752. Position and size are
        // multiples of four, so the area begins at the same place in the 2 x 2 colour pattern as
        // the whole picture.
        QCOMPARE(S::centre({4010, 3000}), QRect(QPoint(1000, 748), QPoint(2003, 1499)));
    }

    void panelsShowAndEditThePhoto()
    {
        // Otherwise some options don't exist.
        Preferences::load([](Preferences &preferences) { preferences.profilerMode = true; });
        HotPhoto photo({64, 48});
        QDir().mkpath(globals->generatedProfilesFolder());
        for (const char *const name : {"a.icc", "b.icm", "c.txt"})
            QVERIFY(QFile(globals->generatedProfilesFolder() + '/' + name).open(QFile::WriteOnly));
        CameraProfilingWidget profiling(nullptr);
        auto *const profiles = profiling.findChildren<QListView *>().last(); // the first may belong to the list of charts
        // The list may fill with a delay. c.txt must not appear in it, which leaves two rows.
        QTRY_COMPARE(profiles->model()->rowCount(profiles->rootIndex()), 2);
        const QList<QCheckBox *> boxes = profiling.findChildren<QCheckBox *>();
        QCOMPARE(made([&] { boxes[0]->click(); }), (QStringList{"Enable Equalizer", "enableRawExposure=1"}));
        // The slider counts in hundredths: position 150 is an exposure of 1.5.
        QCOMPARE(made([&] { profiling.findChild<NumberSlider *>()->slider()->setValue(150); }), (QStringList{"RAW Exposure", "rawExposure=1.5"}));
        // Row 1 is b.icm. Entries after the first two are left out of the comparison.
        QCOMPARE(made([&] { emit profiles->clicked(profiles->model()->index(1, 0, profiles->rootIndex())); }).mid(0, 2),
                 (QStringList{"Input Profile", "enableInputProfile=1"}));
        QCOMPARE(made([&] { boxes[1]->click(); }), (QStringList{"Disable Input Profile", "enableInputProfile=0"}));
        QCOMPARE(shown(profiling), lines(R"(
            [x] Enable Equalizer
            RAW Exp.
            1.50, -3…3
            150, -300…300
            [ ] Input Profile: b.icm
            = Color Chart
              {*ColorChecker | ColorChecker SG | Mini ColorChecker | Rotated ColorCheckerSG | Rotated Mini ColorChecker}
              [Create Profile] off
              [Save Profile Image] off
              [Cancel] off
            = Generated Profiles
              - a.icc
              - b.icm)"));

        DevelStats statistics(nullptr);
        // The second box is Input Scaling, and its click goes straight to the preferences, without
        // an undo step to look for.
        statistics.findChildren<QCheckBox *>()[1]->click();
        QVERIFY(!Preferences::current()->inputScaling);
        const QString blank = "-  |  |  | \n";
        QCOMPARE(shown(statistics).join(u'\n'), "Min | Max | Med | Avg\n" + blank.repeated(6) + lines(R"(
            = Raw Processing
              [x] Black Subtraction
              [ ] Input Scaling
              [x] Apply Gains
            = Series
              [Copy the Series text.]
            [x] Process Center
            Iso:
            [Calculate]
            [Calc Series])").join(u'\n'));
        // Changed from outside the panel, which has to follow without being built again.
        Preferences::change([](Preferences &preferences) { preferences.inputScaling = true; });
        QVERIFY(shown(statistics).contains("  [x] Input Scaling"));
        // The box starts out checked, so the first press clears it and the second one checks it
        // again. A panel built afterwards must come up with the stored choice.
        for (const bool isWhole : {true, false}) { // also after a restart
            QVERIFY(Answers::press(statistics, "Process Center"));
            QVERIFY(shown(DevelStats(nullptr)).contains(isWhole ? "[ ] Process Center" : "[x] Process Center"));
        }
        for (const char *const button : {"Calculate", "Calc Series"}) // without a photo
            QVERIFY(Answers::press(statistics, button));
        // Skips the header, six rows of values and four lines about raw processing: 1 + 6 + 4 =
        // 11.
        QCOMPARE(shown(statistics).mid(11), lines(R"(
            = Series
              ""
              [Copy the Series text.]
            [x] Process Center
            Iso:
            [Calculate]
            [Calc Series])"));

        // Notes the first two lines of a new dialog before the gesture, and returns them followed
        // by the step that accepting makes. The second call thereby also shows what the first one
        // has stored.
        const auto configure = [](const std::function<void(AutoCorrectionDialog &)> &gesture) {
            AutoCorrectionDialog dialog(nullptr);
            // The dialog lives on the stack, so Qt must not delete it when it closes.
            dialog.setAttribute(Qt::WA_DeleteOnClose, false);
            QStringList seen = shown(dialog).first(2);
            gesture(dialog);
            Edits::beginStep();
            return seen + made([&] { dialog.accept(); });
        };
        QCOMPARE(configure([](auto &dialog) { dialog.template findChild<QCheckBox *>()->click(); }),
                 (QStringList{"[ ] Tint", "{Tint Max | *Tint Min} off", "Configure Auto Correction", "pcenabled=1", "pctintmeta=1"}));
        QCOMPARE(configure([](auto &dialog) { dialog.template findChild<QDialogButtonBox *>()->button(QDialogButtonBox::RestoreDefaults)->click(); }),
                 (QStringList{"[x] Tint", "{Tint Max | *Tint Min}", "Configure Auto Correction", "pctintmeta=2"}));
    }

    /// Measures photos as shown in pictures, or in a series as measured by the sensor.
    void photosAreMeasured()
    {
        DeskCatalog catalog;
        QList<AssetPtr<VersionAsset>> photos;
        for (const char *const name : {"a.dng", "b.dng"}) {
            QFile raw(catalog.file(name));
            // Both bytes of a sample are 0x10, which makes 4112. With a white level of 10000 this
            // is stretched to 4112 * 16383 / 10000 = 6736.7 and cut to 6736, whereas the series
            // reports the plain 4112.
            QVERIFY(raw.open(QFile::WriteOnly) && raw.write(rawFile(400, 300, 50, 10000)) > 0);
            // Writes out buffered data, so that the catalog finds a complete file.
            raw.close();
            photos += PhotoCatalog::addVersion(catalog.master(name));
        }
        select(photos);
        DevelStats statistics(nullptr);
        const auto measured = [&](const char *button) {
            QVERIFY(Answers::press(statistics, button));
            // A disabled button would read "[Calculate] off", so this waits until the button can
            // be used again.
            QTRY_VERIFY(shown(statistics).contains("[Calculate]"));
        };
        measured("Calculate");
        QCOMPARE(shown(statistics).first(7), lines(R"(
            Min | Max | Med | Avg
            - 6736 | 6736 | 6736 | 6736
            - 6736 | 6736 | 6736 | 6736
            - 6736 | 6736 | 6736 | 6736
            - 6736 | 6736 | 6736 | 6736
            - 6736 | 6736 | 6736 | 6736
            - 6736 | 6736 | 6736 | 6736)"));
        QVERIFY(shown(statistics).contains("Iso: 400"));
        measured("Calc Series");
        QVERIFY2(shown(statistics).contains("  \"400,4112 \""), qPrintable(shown(statistics).join(u'\n')));
        catalog.user().messages.clear();
        CameraProfilingWidget profiling(nullptr);
        QVERIFY(Answers::press(profiling, "Create Profile")); // needs another program
        QCOMPARE(catalog.user().messages, QStringList("Camera Profiling: Invalid Argyll bin folder: "));
        select({});
    }

    void theyStandBesideTheOthersForWhoWantsThem()
    {
        const HotPhoto photo({64, 48});
        for (const bool isWanted : {false, true}) {
            // Has to be set before the tools are added, hence a new window for each value.
            Preferences::load([=](Preferences &preferences) { preferences.profilerMode = isWanted; });
            QMainWindow window;
            auto *const bar = window.addToolBar("Tools");
            DeveloperWidget::addTo(bar, window.menuBar());
            window.show();
            QCOMPARE(shown(*bar), isWanted ? QStringList("[Developer]") : QStringList());
            QCOMPARE(window.menuBar()->actions().size(), int(isWanted));
            if (!isWanted)
                continue;
            QVERIFY(Answers::press(*bar, "Developer"));
            const auto *const tabs = window.findChild<QTabWidget *>();
            QVERIFY(tabs && tabs->isVisible());
            QCOMPARE(tabs->tabText(0) + ", " + tabs->tabText(1), "RAW Stats, Camera Profiling");
            QMenu &menu = *window.menuBar()->actions()[0]->menu();
            // The menu isn't opened on the screen, so the signal that precedes its display is sent
            // by hand.
            emit menu.aboutToShow();
            QCOMPARE(shown(menu), QStringList("Auto Correction Advanced..."));
            menu.actions()[0]->trigger();
            const auto *const dialog = window.findChild<AutoCorrectionDialog *>();
            QVERIFY(dialog && dialog->isVisible());
        }
    }

    void aFileTellsItsSamples()
    {
        const PhotoCatalog catalog; // sets up the tables that readers need
        QFile raw(catalog.file("a.dng"));
        QVERIFY(raw.open(QFile::WriteOnly) && raw.write(rawFile(400, 300, 50)) > 0);
        raw.close();
        // Nothing here writes b.dng: an unreadable file yields ISO 0 and values of -1. The white
        // level of a.dng is the default 16383, so its samples stay at 4112.
        const RawStatistics found = RawStatistics::ofFile(raw.fileName(), true, {}), none = RawStatistics::ofFile(catalog.file("b.dng"), true, {});
        QCOMPARE((QList{found.iso, none.iso}), (QList{400, 0}));
        QCOMPARE(found.values[RawStatistics::All], (std::array{4112, 4112, 4112, 4112}));
        QCOMPARE(none.values[RawStatistics::All], (std::array{-1, -1, -1, -1}));
    }
};

GLINTMARK_TEST(RawStatisticsTest)
#include "RawStatisticsTest.moc"
