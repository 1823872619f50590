#include "batch/BatchProcess.h"
#include "batch/BatchProcessControlPanel.h"
#include "batch/BatchProcessResultDialog.h"
#include "batch/BatchProcessWindow.h"
#include "batch/HiddenFolder.h"
#include "batch/ThumbnailGroupView.h"
#include "hdr/OpenDialog.h"
#include "support/Shown.h"
#include "support/TestMain.h"
#include "ui/Answers.h"
#include "ui/adjust/PresetsAccordion.h"
#include "ui/widgets/HDRSlider.h"

#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/HDRImageWriter.h"
#include "base/ProgressDelegate.h"
#include "presets/PresetFiles.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDesktopServices>
#include <QDir>
#include <QFileDialog>
#include <QGraphicsItem>
#include <QLabel>
#include <QListWidget>
#include <QMessageBox>
#include <QPainter>
#include <QProgressBar>
#include <QPushButton>
#include <QRandomGenerator>
#include <QRegularExpression>
#include <QSettings>
#include <QShortcut>
#include <QSignalSpy>
#include <QSpinBox>
#include <QTemporaryDir>
#include <QTextBrowser>
#include <QTranslator>

namespace {

GroupEngine::Photo photoAt(int milliseconds, const QString &path = {})
{
    auto photo = std::make_shared<HDRThumbnailImage>();
    photo->ownAttributes().filePath = path;
    photo->ownAttributes().exif.exifMake = "Cam";
    photo->thumbnail = QImage(1, 1, QImage::Format_RGB32);
    if (milliseconds >= 0)
        photo->ownAttributes().exif.dateTimeValue = QDateTime::fromMSecsSinceEpoch(1'000'000 + milliseconds);
    return photo;
}

/// Records the URLs that the program opens.
struct Desktop : QObject
{
    Q_OBJECT
public:
    Desktop() { QDesktopServices::setUrlHandler("file", this, "open"); }
    ~Desktop() override { QDesktopServices::unsetUrlHandler("file"); }
    Q_INVOKABLE void open(const QUrl &url) { opened << url.path() + ' ' + qEnvironmentVariable("LD_LIBRARY_PATH"); }

    QStringList opened;
};

QList<qsizetype> sizesOf(const GroupEngine &brackets)
{
    QList<qsizetype> sizes;
    for (const GroupEngine::Group &group : brackets.groupThumbnails())
        sizes += group.size();
    return sizes;
}

}

class BatchTest : public QObject
{
    Q_OBJECT
private slots:
    void photosFallIntoBrackets()
    {
        GroupEngine brackets;
        for (int i = 0; i < 7; ++i)
            brackets.importImage(photoAt(-1));
        QCOMPARE(sizesOf(brackets), (QList<qsizetype>{3, 3, 1}));
        QVERIFY(!brackets.setGroupBy(GroupEngine::GroupByDateTime, 1000));
        brackets.setGroupBy(GroupEngine::GroupBySets, 2);
        QCOMPARE(sizesOf(brackets), (QList<qsizetype>{2, 2, 2, 1}));
        const QList<GroupEngine::Group> before = brackets.groupThumbnails();
        brackets.removeThumbnails({before[1][0], before[2][1]});
        QCOMPARE(brackets.groupThumbnails(), (QList<GroupEngine::Group>{before[0], {before[1][1], before[2][0]}, before[3]}));

        GroupEngine timed;
        timed.setGroupBy(GroupEngine::GroupByDateTime, 1000);
        for (const int time : {0, 500, 1000, 1400, 5000})
            QVERIFY(timed.importImage(photoAt(time)));
        QVERIFY(!timed.importImage(photoAt(-1)));
        QCOMPARE(sizesOf(timed), (QList<qsizetype>{3, 1, 1}));
        timed.regroup();
        QCOMPARE(sizesOf(timed), (QList<qsizetype>{2, 2, 1}));
        timed.setGroupBy(GroupEngine::GroupByDateTime, 2000);
        timed.setGroupBy(GroupEngine::GroupByDateTime, 1000);
        QCOMPARE(sizesOf(timed), (QList<qsizetype>{2, 2, 1}));

        GroupEngine cameras; // photos of two cameras, alternating
        cameras.setGroupBy(GroupEngine::GroupByDateTime, 1000);
        for (const auto &[name, time] : {std::pair("a1", 0), {"a2", 9000}, {"b1", 300}, {"b2", 9300}})
            QVERIFY(cameras.importImage(photoAt(time, name)));
        cameras.regroup();
        QStringList names;
        for (const GroupEngine::Group &group : cameras.groupThumbnails()) {
            for (const GroupEngine::Photo &photo : group)
                names << photo->getFilePath();
            names << "|";
        }
        QCOMPARE(names.join(' '), "a1 b1 | a2 b2 |");
    }

    void anUnreadablePhotoStaysBehindTheOneBeforeIt()
    {
        GroupEngine brackets;
        brackets.setGroupBy(GroupEngine::GroupByDateTime, 1000);
        auto broken = std::make_shared<HDRThumbnailImage>();
        broken->ownAttributes().filePath = "2";
        for (const auto &photo : {photoAt(0, "1"), GroupEngine::Photo(broken), photoAt(400, "3"), photoAt(5000, "4"), photoAt(5400, "5")})
            QVERIFY(brackets.importImage(photo));
        brackets.regroup();
        QCOMPARE(sizesOf(brackets), (QList<qsizetype>{3, 2}));
        QCOMPARE(brackets.groupThumbnails()[0][1], broken);
    }

    void looksLastInTheirFiles()
    {
        const QTemporaryDir folder;
        const QString path = folder.filePath("Test.hdrParams");
        ExternalOptimizationParams look;
        int value = -9;
        for (const auto &contract : ExternalOptimizationParams::contracts)
            contract.setText(look, QString::number(value++));
        look.save(path);
        QCOMPARE(ExternalOptimizationParams::load(path), look);
        QFile file(path);
        QVERIFY(file.open(QIODevice::ReadOnly));
        QCOMPARE(file.readAll().count('\n'), 24);
        QVERIFY_EXCEPTION_THROWN(look.save(folder.filePath("missing/Test.hdrParams")), IOException);
        for (const char *const text : {"no preset", "<html/>"}) {
            QFile other(folder.filePath("Other.hdrParams"));
            QVERIFY(other.open(QIODevice::WriteOnly) && other.write(text) && other.flush());
            QVERIFY_EXCEPTION_THROWN(ExternalOptimizationParams::load(other.fileName()), IOException);
        }

        QVERIFY(PresetFile::all().size() >= 10);
        for (const PresetFile &preset : PresetFile::all()) {
            const auto provided = ExternalOptimizationParams::load(preset.path);
            // "Natural" is the default look.
            QCOMPARE(provided == ExternalOptimizationParams(), preset.name() == "Natural");
            QCOMPARE(ExternalOptimizationParams(provided.toneOptions(), provided.whiteBalance(), provided.vibrance), provided);
        }
    }

    void choicesAreStoredAlikeInEveryLanguage()
    {
        struct Foreign : QTranslator
        {
            bool isEmpty() const override { return false; }
            QString translate(const char *, const char *text, const char *, int) const override { return QLatin1String("~") + QLatin1String(text); }
        } foreign;
        const QTemporaryDir folder;
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, folder.path());
        QCoreApplication::installTranslator(&foreign);
        BatchProcessWindow window;
        QPushButton *process = nullptr;
        for (auto *button : window.findChildren<QPushButton *>()) {
            if (button->text() == "~Process")
                process = button;
        }
        QVERIFY(process);
        // Made from a sample picture while there are no photos.
        auto *const presets = window.findChild<PresetsAccordion *>();
        QTRY_VERIFY(presets->isVisibleTo(&window));
        QStringList shown = TestSupport::shown(window).replaceInStrings(QRegularExpression("^  "), "").replaceInStrings(QRegularExpression("/.*/"), "/");
        shown.removeAll("= "); // unnamed groups
        QCOMPARE(shown, TestSupport::lines(R"(
            ~Batch Process
            ~You can group photos by number or by shooting time and batch process the groups with the selected HDR preset.
            [~Presets: on]
            - ~Black and White Dramatic
            - ~Black and White
            - ~Crisp Detail
            - ~Deep Sky
            - ~Dramatic
            - ~Natural
            - ~Open Shadows
            - ~Soft Light
            - ~Vivid
            - ~Warm Evening
            ~Save processed files in:
            /Pictures
            [~Browse for Folder]
            ~Save as:
            {*~JPEG | ~8 bit TIFF | ~16 bit TIFF}
            ~JPEG quality:
            80, 1…99
            80, 1…99
            [ ] ~Save .hdr file
            ~Group photos by:
            {*~Sets | ~Time}
            {2 | *3 | 4 | 5 | 6 | 7 | 8 | 9}
            ~Photos per set
            [ ] ~Auto-align
            ~Method:
            {*~Edge-based | ~Feature-based} off
            [ ] ~Auto crop off
            [~Cancel]
            [~Process]
            [~Add Photos]
            [~Refresh]
            ~Number of photos: 0
)"));
        QSignalSpy cancelled(&window, &BatchProcessWindow::cancelled);
        QVERIFY(Answers::press(window, "~Cancel"));
        QCOMPARE(cancelled.size(), 1);
        process->click(); // without photos, it does nothing
        QVERIFY(process->isEnabled());
        QSettings stored("Tamex", "Glintmark HDR");
        stored.beginGroup("BatchOpt");
        const std::pair<const char *, const char *> values[] = {{"SaveStyle", "JPEG"}, {"JPEGQuality", "80"}, {"PhotoCount", "3"}, {"IsSaveFile", "0"},
                                                                {"IsAutoAlign", "0"}, {"IsGroupBySets", "1"}, {"IsEdgeBased", "1"}, {"IsAutoCrop", "0"}};
        for (const auto &[key, value] : values)
            QCOMPARE(stored.value(key).toString(), value);
    }

    void photosBecomeFilesThroughTheWindow()
    {
        const QTemporaryDir folder, settings;
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, settings.path());
        QStringList paths;
        for (const auto &[name, second] : {std::pair("a1", 0), {"a2", 0}, {"b1", 10}, {"b2", 10}, {"b3", 10}}) {
            HDRImage image(64, 48, HDRFormatRGB888);
            for (std::size_t i = 0; i < image.pixels().size(); ++i)
                image.bits()[i] = uchar((i * 7 % 60 + 10 + i % 3 * 20) * (name[1] - '0'));
            image.ownAttributes().exif.dateTimeValue = QDateTime({2020, 3, 4}, {5, 6, 7 + second});
            paths << folder.filePath(QString(name) + ".jpg");
            HDRImageWriter().write(image, paths.last());
        }
        paths << folder.filePath("c.jpg");
        QVERIFY(QFile::copy(paths[0], paths[5]) && QFile::resize(paths[5], 10));

        BatchProcessWindow window;
        window.resize(2000, 900); // wide enough for rows of four photos
        window.show();
        auto *const panel = window.findChild<BatchProcessControlPanel *>();
        auto *const photos = window.findChild<ThumbnailGroupView *>();
        const auto told = [&window](const QString &start) {
            for (auto *box : window.findChildren<QMessageBox *>()) {
                if (box->isVisible() && box->text().startsWith(start)) {
                    const QString text = box->text();
                    box->close();
                    return text;
                }
            }
            return QString();
        };
        const auto click = [&window](const QString &text) {
            for (auto *button : window.findChildren<QAbstractButton *>()) {
                if (button->text() == text && button->isVisible())
                    button->click();
            }
        };
        const auto countShown = [&window] {
            for (auto *label : window.findChildren<QLabel *>()) {
                if (label->text().startsWith("Number of photos: "))
                    return label->text().mid(18).toInt();
            }
            return -1;
        };
        const auto rows = [photos] {
            QMap<double, QMap<double, QString>> places;
            for (const QGraphicsItem *item : photos->scene()->items())
                places[item->y()][item->x()] = QFileInfo(item->toolTip()).baseName();
            QStringList rows;
            for (const auto &row : places)
                rows << QStringList(row.values()).join(' ');
            return rows.join(", ");
        };
        window.loadImagesByList(paths);
        QString text;
        const auto comes = [&text](auto read) { return TestSupport::waitFor([&] { return !(text = read()).isEmpty(); }); };
        QVERIFY(comes([&] { return told("These photos"); }));
        QCOMPARE(text, "These photos can't be read:\nc.jpg");
        QCOMPARE(sizesOf(photos->brackets()), (QList<qsizetype>{3, 3}));
        QCOMPARE(countShown(), 6);
        QTRY_COMPARE(rows(), "a1 a2 b1, b2 b3 c");
        for (const QGraphicsItem *const item : photos->scene()->items()) // photos don't overlap
            QCOMPARE(item->collidingItems(Qt::ContainsItemBoundingRect).size() + photos->scene()->items(item->sceneBoundingRect().center()).size(), 1);

        const auto choices = panel->findChildren<QComboBox *>();
        const auto choose = [&](const QString &text) {
            for (auto *box : choices) {
                if (box->findText(text) >= 0)
                    box->setCurrentText(text);
            }
        };
        choose("Time");
        QCOMPARE(sizesOf(photos->brackets()), (QList<qsizetype>{2, 4}));
        QTRY_COMPARE(rows(), "a1 a2, b1 b2 b3 c");
        window.resize(1000, 900);
        QTRY_COMPARE(rows(), "a1 a2, b1 b2, b3 c");
        QCOMPARE(photos->sceneRect().height(), 2 * 30 + 3 * 300.0); // no empty rows
        window.resize(2000, 900);
        QStringList gaps;
        auto *const gap = panel->findChild<HDRSlider *>();
        for (const int position : {87, 38, 37, 36, 12, 11, 1}) {
            gap->setValue(position);
            const QStringList told = TestSupport::shown(*panel);
            gaps << told[told.indexOf("Seconds per group") - 1] + " " + QString::number(panel->groupValue());
            QCOMPARE(sizesOf(photos->brackets()), position > 37 ? QList<qsizetype>{6} : (QList<qsizetype>{2, 4}));
        }
        QCOMPARE(gaps, QStringList({"60.0 60000", "11.0 11000", "10.0 10000", "9.7 9700", "1.7 1700", "1.3 1300", "0.1 100"}));
        // All photos can be selected with a key
        panel->findChild<QCheckBox *>()->setFocus();
        for (auto *const shortcut : photos->findChildren<QShortcut *>())
            emit shortcut->activated();
        QCOMPARE(window.focusWidget(), photos); // so that it receives the Delete key
        QCOMPARE(photos->scene()->selectedItems().size(), 6);
        // Removes the unreadable photo
        for (QGraphicsItem *item : photos->scene()->items())
            item->setSelected(item->toolTip() == paths[5]);
        QTest::keyClick(photos, Qt::Key_Delete);
        QCOMPARE(sizesOf(photos->brackets()), (QList<qsizetype>{2, 3}));
        QCOMPARE(countShown(), 5);
        QCOMPARE(rows(), "a1 a2, b1 b2 b3");
        for (auto *const shortcut : photos->findChildren<QShortcut *>())
            emit shortcut->activated();
        QCOMPARE(photos->scene()->selectedItems().size(), 5);

        // Uses a monochrome look, another folder, and also saves the merge
        const QString target = folder.filePath("made");
        QVERIFY(Answers::press(*panel, "Browse for Folder"));
        QCOMPARE(openDialog<QFileDialog>(panel)->fileMode(), QFileDialog::Directory);
        emit openDialog<QFileDialog>(panel)->fileSelected(target);
        openDialog<QFileDialog>(panel)->reject();
        choose("16 bit TIFF");
        panel->findChild<QCheckBox *>()->setChecked(true);
        auto *const presets = panel->findChild<QListWidget *>();
        QTRY_VERIFY(presets->isVisible());
        QListWidgetItem *const grey = presets->findItems("Black and White", Qt::MatchExactly).value(0);
        QTRY_VERIFY(grey && grey->icon().availableSizes().contains(QSize(93, 70))); // made from these photos
        grey->setSelected(true);
        click("Process");
        const auto *const progress = window.findChild<QProgressBar *>();
        QVERIFY(progress && progress->isVisible());
        Desktop desktop;
        const auto restore = qScopeGuard([before = qgetenv("LD_LIBRARY_PATH")] { qputenv("LD_LIBRARY_PATH", before); });
        qputenv("LD_LIBRARY_PATH", "ours");
        const auto result = [&window] {
            auto *const dialog = openDialog<BatchProcessResultDialog>(&window);
            const QString text = dialog ? dialog->findChild<QTextBrowser *>()->toPlainText() : QString();
            for (auto *button : dialog ? dialog->findChildren<QPushButton *>() : QList<QPushButton *>())
                button->click(); // opens the folder of the files, and closes the dialog
            return text;
        };
        QVERIFY(comes(result));
        QVERIFY(!progress->isVisible() && !openDialog<BatchProcessResultDialog>(&window));
        // The last progress message.
        QCOMPARE(TestSupport::shown(*progress->parentWidget()).sliced(1), QStringList({"b1.jpg", "1/2"}));
        QCOMPARE(text, "Results:\nFiles processed:2\nFiles not processed:0\n\na1.jpg: saved as a1-HDR.tiff\nb1.jpg: saved as b1-HDR.tiff");
        QCOMPARE(QDir(target).entryList(QDir::Files), QStringList({"a1-HDR.hdr", "a1-HDR.tiff", "b1-HDR.hdr", "b1-HDR.tiff"}));
        QCOMPARE(desktop.opened, QStringList{target + ' '});
        QCOMPARE(qgetenv("LD_LIBRARY_PATH"), "ours"); // the variable isn't passed to the other program
        const QImage made(target + "/b1-HDR.tiff");
        QCOMPARE(made.size(), QSize(64, 48));
        QCOMPARE(made.depth(), 64);
        QCOMPARE(made.pixelColor(30, 20).saturation(), 0);
        QCOMPARE(HDRImageReader().read(target + "/b1-HDR.tiff").dateTimeValue(), QDateTime({2020, 3, 4}, {5, 6, 17}));

        // If it is stopped immediately, no files remain
        for (int time = 1; time <= 2; ++time) {
            const qsizetype before = QDir(target).entryList(QDir::Files).size();
            click("Process");
            QCOMPARE(TestSupport::shown(window).filter("[Add Photos] off").size(), 1);
            click("Stop");
            QCOMPARE(TestSupport::shown(window).filter("[Stop] off").size(), 1);
            QVERIFY(comes(result));
            QVERIFY2(text.endsWith("b1.jpg: not processed"), qPrintable(text));
            QCOMPARE(QDir(target).entryList(QDir::Files).size() - before, text.contains("a1.jpg: saved") ? 2 : 0);
        }

        // The photos are read in another order than they were taken
        QStringList unordered;
        for (const int second : {40, 30}) {
            HDRImage image(64, 48, HDRFormatRGB888);
            image.ownAttributes().exif.dateTimeValue = QDateTime({2020, 3, 4}, {5, 7, second});
            unordered << folder.filePath(QString("e%1.jpg").arg(second));
            HDRImageWriter().write(image, unordered.last());
        }
        window.loadImagesByList(unordered);
        QTRY_COMPARE(rows(), "a1 a2, b1 b2 b3, e30, e40");

        // A photo without a time can't be grouped by time
        const QString timeless = folder.filePath("d.png");
        QImage upright(48, 64, QImage::Format_RGB888);
        upright.fill(Qt::gray);
        QVERIFY(upright.save(timeless));
        click("Add Photos");
        emit openDialog<QFileDialog>(&window)->filesSelected({timeless});
        QVERIFY(comes([&] { return told("Some photos do not have time information"); }));
        QCOMPARE(panel->groupBy(), GroupEngine::GroupBySets);
        QTRY_COMPARE(sizesOf(photos->brackets()), (QList<qsizetype>{3, 3, 2}));
        choose("4");
        QCOMPARE(sizesOf(photos->brackets()), (QList<qsizetype>{4, 4}));
        choose("3");
        // The heading, which shows the number of photos.
        const auto heading = [photos](int bracket) { return photos->viewport()->grab({0, 330 * bracket, 60, 30}).toImage(); };
        QTRY_VERIFY(heading(0) == heading(1) && heading(0) != heading(2));
        choose("Time");
        QVERIFY(!told("Some photos do not have time information").isEmpty());
        QCOMPARE(panel->groupBy(), GroupEngine::GroupBySets);

        QVERIFY(Answers::press(*panel, "Browse for Folder"));
        QCOMPARE(openDialog<QFileDialog>(panel)->directory().path(), target);
        emit openDialog<QFileDialog>(panel)->fileSelected(timeless + "/in");
        click("Process");
        QCOMPARE(told("The folder"), "The folder \"" + timeless + "/in\" can't be created.");

        // The presets show the first bracket, even after this has changed
        for (QGraphicsItem *const item : photos->scene()->items())
            item->setSelected(item->toolTip() != timeless);
        QTest::keyClick(photos, Qt::Key_Delete);
        QTRY_VERIFY(grey->icon().availableSizes().value(0).width() < 70);

        // The choices are restored at the next start
        for (auto *box : panel->findChildren<QCheckBox *>())
            box->setChecked(!box->isChecked());
        choose("Feature-based");
        choose("4");
        for (auto *const slider : panel->findChildren<QSlider *>())
            slider->setValue(slider->maximum() == 99 ? 55 : 12); // quality, or the time between groups
        const BatchOptions options = panel->takeOptions();
        BatchProcessControlPanel later;
        const QStringList shown = TestSupport::shown(later);
        QCOMPARE(shown.sliced(shown.indexOf("Save as:")), TestSupport::lines(R"(
            Save as:
            {JPEG | 8 bit TIFF | *16 bit TIFF}
            [ ] Save .hdr file
            Group photos by:
            {*Sets | Time}
            {2 | 3 | *4 | 5 | 6 | 7 | 8 | 9}
            Photos per set
            [x] Auto-align
            Method:
            {Edge-based | *Feature-based}
            [x] Auto crop
)"));
        const BatchOptions again = later.takeOptions();
        QCOMPARE(again.align, std::optional(ImageAlignEngine::FeatureBased));
        QCOMPARE(std::tuple(again.type, again.quality, again.autoCrop, again.saveHdr, later.groupValue()), std::tuple(options.type, 55, true, false, 4u));
        QCOMPARE(options.type, BatchOptions::Tiff16);
        for (auto *const box : later.findChildren<QComboBox *>()) {
            if (box->findText("Time") >= 0)
                box->setCurrentText("Time");
        }
        later.findChild<QCheckBox *>()->setChecked(true);
        (void)later.takeOptions();
        const BatchProcessControlPanel timed;
        QCOMPARE(std::pair(timed.groupBy(), timed.groupValue()), std::pair(GroupEngine::GroupByDateTime, 1700u));
        const QStringList now = TestSupport::shown(timed);
        QVERIFY(now.contains("Seconds per group") && !now.contains("Photos per set") && now.contains("[x] Save .hdr file"));
    }

    void whatIsCroppedKeepsItsShape()
    {
        QImage whole(460, 300, QImage::Format_RGB888);
        whole.fill(Qt::darkGray);
        QPainter painter(&whole);
        QRandomGenerator random(3);
        for (int i = 0; i < 300; ++i)
            painter.fillRect(random.bounded(450), random.bounded(290), random.bounded(5, 50), random.bounded(5, 50), QColor::fromRgb(random.generate()));
        painter.end();
        const QTemporaryDir folder;
        GroupEngine::Group group;
        for (const int x : {0, 20}) { // the camera has moved between the photos
            group += photoAt(0, folder.filePath(QString("%1.png").arg(x)));
            QVERIFY(whole.copy(x, 0, 400, 300).save(group.last()->getFilePath()));
        }
        BatchOptions options;
        options.directory = folder.path();
        options.align = ImageAlignEngine::FeatureBased;
        options.autoCrop = true;
        options.type = BatchOptions::Tiff16;
        DefaultProgressDelegate delegate;
        const BatchProcessResult result = BatchProcess::run({group}, options, delegate, [](int, const QString &) {});
        QCOMPARE(result.saved.size(), 1);
        const QImage saved(folder.filePath("0-HDR.tiff"));
        QCOMPARE(saved.depth(), 64);
        const QSize size = saved.size();
        QVERIFY2(qAbs(size.width() - 380) < 5 && qAbs(size.height() - 300) < 5, qPrintable(QString("%1 x %2").arg(size.width()).arg(size.height())));
    }

    void mergesSuitTheirPhotos()
    {
        const QTemporaryDir folder;
        const auto photo = [&folder](const char *maker, int brightness) {
            HDRImage image(64, 48, HDRFormatRGB888);
            for (std::size_t i = 0; i < image.pixels().size(); ++i)
                image.bits()[i] = uchar((i / 3 % 64 + 20) * brightness / 2);
            image.ownAttributes().exif.exifMake = maker;
            const QString path = folder.filePath(QString("%1%2.jpg").arg(maker).arg(brightness));
            HDRImageWriter().write(image, path);
            return photoAt(0, path);
        };
        DefaultProgressDelegate delegate;
        QList<double> highest; // each camera has its own response curve
        for (const char *const maker : {"Canon", "Sony"})
            highest << BatchProcess::merge({photo(maker, 4)}, {}, delegate).limits.samples.max;
        QVERIFY2(qAbs(highest[0] / highest[1] - 1) > 0.01, qPrintable(QString("%1 %2").arg(highest[0]).arg(highest[1])));

        // Without a preset, the brightness of a merge is determined by its brightest photo, whatever its position
        const GroupEngine::Photo dark = photo("Cam", 1), bright = photo("Cam", 4);
        const HDRImage brightest = HDRImageReader().read(bright->getFilePath());
        for (const GroupEngine::Group &group : {GroupEngine::Group{dark, bright}, {bright, dark}}) {
            QList<QImage> made;
            for (const bool chosen : {false, true}) {
                const QTemporaryDir target;
                BatchOptions options;
                options.directory = target.path();
                if (chosen)
                    options.look = firstLook(BatchProcess::merge(group, {}, delegate), brightest, nullptr);
                QCOMPARE(BatchProcess::run({group}, options, delegate, [](int, const QString &) {}).saved.size(), 1);
                made << QImage(target.filePath(QFileInfo(group[0]->getFilePath()).baseName() + "-HDR.jpg"));
            }
            QVERIFY(!made[0].isNull() && made[0] == made[1]);
        }
    }

    void aRunPassesDamagedFilesAndWritesOverNone()
    {
        constexpr int bracketCount = 20;
        const QTemporaryDir folder;
        QList<GroupEngine::Group> groups;
        QStringList paths;
        for (int bracket = 0; bracket < bracketCount; ++bracket) {
            GroupEngine::Group group;
            for (int exposure = 0; exposure < 2; ++exposure) {
                HDRImage image(64, 48, HDRFormatRGB888);
                for (std::size_t i = 0; i < image.pixels().size(); ++i)
                    image.bits()[i] = uchar(qMin<std::size_t>(255, (i * 7 % 100 + 20) << exposure));
                group += photoAt(0, folder.filePath(QString("day.%1%2.jpg").arg(bracket, 2, 10, QChar('0')).arg(exposure)));
                paths << group.last()->getFilePath();
                HDRImageWriter().write(image, paths.last());
            }
            groups += group;
        }
        {
            QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, folder.path());
            BatchProcessWindow window;
            window.loadImagesByList(paths);
            QStringList taken;
            const auto *const photos = window.findChild<ThumbnailGroupView *>();
            QTRY_COMPARE(photos->brackets().itemCount(), int(paths.size()));
            for (const GroupEngine::Group &group : photos->brackets().groupThumbnails()) {
                for (const GroupEngine::Photo &photo : group)
                    taken << photo->getFilePath();
            }
            QCOMPARE(taken, paths);
        }
        QFile damaged(groups[7][1]->getFilePath());
        QVERIFY(damaged.resize(damaged.size() / 2));
        QFile first(folder.filePath("day.000-HDR.jpg")); // from an earlier run
        QVERIFY(QFile::copy(paths[0], first.fileName()) && first.open(QIODevice::ReadOnly));
        const QByteArray before = first.readAll();

        BatchOptions options;
        options.directory = folder.path();
        struct Progress : DefaultProgressDelegate
        {
            int last = 0, backwards = 0;
            void reportProgressAsync(int value, const ProgressRange &range, const QString &text) override
            {
                const int now = range.convert(value, ProgressRange::Default);
                backwards += now < std::exchange(last, now);
                DefaultProgressDelegate::reportProgressAsync(value, range, text);
            }
        } delegate;
        QList<int> begun;
        const auto run = [&] {
            return BatchProcess::run(groups, options, delegate, [&](int index, const QString &) { begun += index; });
        };
        const BatchProcessResult result = run();
        QCOMPARE(result.saved.size(), bracketCount - 1);
        QCOMPARE(result.problems.size(), 1);
        QVERIFY2(result.problems[0].contains("day.071.jpg"), qPrintable(result.problems[0]));
        QVERIFY(result.toString().startsWith("Results:\nFiles processed:19\nFiles not processed:1\n"));
        QCOMPARE(begun.size(), bracketCount);
        QCOMPARE(delegate.value(), 100);
        QCOMPARE(delegate.backwards, 0);
        QStringList made = QDir(folder.path()).entryList({"day.??0-HDR*.jpg"});
        QVERIFY(made.removeOne("day.000-HDR.jpg"));
        QCOMPARE(made.size(), bracketCount - 1);
        for (const QString &name : std::as_const(made)) {
            const HDRImage merged = HDRImageReader().read(folder.filePath(name));
            QCOMPARE(merged.imageSize(), QSize(64, 48));
            QCOMPARE(merged.exifMake(), "Cam");
        }
        first.seek(0);
        QCOMPARE(first.readAll(), before);

        // If it is stopped at any moment, a bracket has either all its files or none
        struct Stops : DefaultProgressDelegate
        {
            mutable std::atomic<int> questions = 0;
            bool testCancelled() const override { return questions-- <= 0; }
        };
        groups.resize(1);
        const QTemporaryDir target;
        options.directory = target.path();
        options.saveHdr = true;
        for (int questions = 1, saved = 0; saved == 0; questions += 1 + questions / 8) {
            Stops stops;
            stops.questions = questions;
            saved = int(BatchProcess::run(groups, options, stops, [](int, const QString &) {}).saved.size());
            const QStringList files = QDir(target.path()).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot);
            QCOMPARE(files.filter(".jpg").size(), saved);
            QCOMPARE(files.filter(".hdr").size(), saved);
            QCOMPARE(files.size(), 2 * saved);
            QVERIFY(questions < 1000'000);
        }

        // If the program is killed, the next start deletes its hidden folder, and waits for its disk to do so
        const HiddenFolder left(target.path());
        HDRImageWriter().write(HDRImage(4, 4, HDRFormatRGB888), left.filePath("half.jpg"));
        const QString away = target.path() + " away";
        for (const bool isAway : {true, false}) {
            QVERIFY(QFile::rename(isAway ? target.path() : away, isAway ? away : target.path()));
            HiddenFolder::leftovers()();
            QCOMPARE(QFile::exists((isAway ? away : target.path()) + left.filePath({}).mid(target.path().size())), isAway);
        }

        QList<qint64> sizes;
        for (const int quality : {10, 95}) {
            options.quality = quality;
            sizes << QFileInfo(target.filePath(run().saved.value(0).section(' ', -1))).size();
        }
        QVERIFY(sizes[0] > 0 && sizes[0] < sizes[1]);

        HDRImageWriter().write(HDRImage(48, 64, HDRFormatRGB888), groups[0][1]->getFilePath());
        const QString unlike = run().problems.value(0);
        QVERIFY2(unlike.contains("The photos differ in size or kind."), qPrintable(unlike));

        delegate.cancel();
        const BatchProcessResult cancelled = run();
        QCOMPARE(cancelled.saved.size(), 0);
        QCOMPARE(cancelled.problems.size(), 1);
    }
};
GLINTMARK_TEST(BatchTest)
#include "BatchTest.moc"
