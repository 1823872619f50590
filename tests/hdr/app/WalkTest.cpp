#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/HDRImageWriter.h"
#include "EngineAdapt/ImageConversion.h"
#include "app/HDRApplication.h"
#include "app/WelcomeDialog.h"
#include "base/QueueableTask.h"
#include "batch/BatchProcess.h"
#include "hdr/OpenDialog.h"
#include "hdr/UserHome.h"
#include "support/Shown.h"
#include "support/TestMain.h"
#include "ui/Answers.h"
#include "ui/adjust/AdjustmentsControlPanel.h"
#include "ui/frame/HDRFrame.h"
#include "ui/merge/ThumbnailSlideBar.h"
#include "ui/page/Navigator.h"
#include "ui/view/HDRImageScenePivot.h"

#include <QAction>
#include <QApplication>
#include <QCheckBox>
#include <QElapsedTimer>
#include <QFileDialog>
#include <QImageReader>
#include <QListView>
#include <QMessageBox>
#include <QPushButton>
#include <QSettings>
#include <QSignalSpy>
#include <QSlider>
#include <QTemporaryDir>
#include <QTextBrowser>
#include <QTimer>

#include <cmath>
#include <random>

namespace {

constexpr QSize size(480, 320);

/// Writes six exposures of one scene, with a difference of one stop each.
QStringList writeBracket(const QTemporaryDir &folder)
{
    QStringList paths;
    for (int exposure = 0; exposure < 6; ++exposure) {
        HDRImage image(size.width(), size.height(), HDRFormatRGB888);
        for (int y = 0; y < size.height(); ++y) {
            for (int x = 0; x < size.width(); ++x) {
                const double light = std::exp2(exposure - 5 + 6.0 * x / size.width()) * (0.6 + 0.3 * std::sin(y / 9.0));
                for (int c = 0; c < 3; ++c)
                    image.scanLine(y)[3 * x + c] = uchar(std::min(255.0, 255 * std::pow(light * (1 - 0.1 * c), 1 / 2.2)));
            }
        }
        paths << folder.filePath(QString("exposure%1.jpg").arg(exposure));
        HDRImageWriter writer;
        writer.setQuality(95);
        writer.write(image, paths.last());
    }
    return paths;
}

QByteArray pixelsOf(const NavigateItem *page)
{
    const HDRImage image = page->pivot()->current();
    return image.isNull() ? QByteArray() : QByteArray(reinterpret_cast<const char *>(image.constBits()), qsizetype(image.pixels().size()));
}

/// The program's main window and its contents.
struct Program
{
    Navigator *const navigator = new Navigator(makePages(StartArguments::MergeMode));
    HDRFrame frame{navigator};

    Program() { frame.show(); }
    ~Program() { QueueableTask::endAll(); }

    QWidget *page() const { return navigator->currentPage()->itemWidget(); }
    /// The highlighted button of the page, which leads to the next one.
    QPushButton *wayOn() const
    {
        for (auto *button : page()->findChildren<QPushButton *>()) {
            if (button->property("name") == "process")
                return button;
        }
        return nullptr;
    }
    QAction *action(const QString &toolTip) const
    {
        for (auto *action : page()->findChildren<QAction *>()) {
            if (action->toolTip().startsWith(toolTip))
                return action;
        }
        return nullptr;
    }
};

}

class WalkTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase() { m_photos = writeBracket(m_folder); }

    void fromPhotosToAFile()
    {
        Program program;
        const NavigateItem *const first = program.navigator->currentPage();
        program.navigator->currentPage()->openPhotos(m_photos);
        QTRY_VERIFY(program.wayOn()->isEnabled());
        program.wayOn()->click();
        QTRY_VERIFY(program.navigator->currentPage() != first);
        const NavigateItem *const second = program.navigator->currentPage();
        const auto back = [&program] {
            QVERIFY(Answers::press(*program.page(), "Back"));
        };
        QTRY_VERIFY(program.wayOn()->isEnabled());
        auto *const panel = program.page()->findChild<AdjustmentsControlPanel *>();
        panel->findChildren<QSlider *>()[3]->setValue(33);
        const ExternalOptimizationParams look = panel->getExternalOptimizationParams();
        back();
        QTRY_COMPARE(program.navigator->currentPage(), first);
        QVERIFY(second->pivot()->current().isNull());
        const auto staysWhenAsked = [&program] {
            QTRY_VERIFY(openDialog<QMessageBox>(&program.frame));
            auto *const question = openDialog<QMessageBox>(&program.frame);
            QVERIFY(question->defaultButton() == question->button(QMessageBox::No));
            question->defaultButton()->click();
            QTRY_VERIFY(!openDialog<QMessageBox>(&program.frame));
            QVERIFY(program.frame.isVisible());
        };
        program.frame.closeWnd(); // on this page, the look would be lost, too
        staysWhenAsked();
        program.wayOn()->click();
        QTRY_COMPARE(program.navigator->currentPage(), second);
        QVERIFY(panel->isChanged() && panel->getExternalOptimizationParams() == look);
        program.frame.closeWnd();
        staysWhenAsked();
        QVERIFY(Answers::press(*panel, "Reset"));
        QVERIFY(!panel->isChanged());
        QTRY_VERIFY(program.wayOn()->isEnabled());
        program.wayOn()->click();
        QTRY_VERIFY(program.navigator->currentPage() != second);
        QCOMPARE(program.navigator->currentPage()->pivot()->current().imageSize(), size);
        back();
        QTRY_COMPARE(program.navigator->currentPage(), second);
        program.wayOn()->click();
        QTRY_VERIFY(program.navigator->currentPage() != second);

        const NavigateItem *const last = program.navigator->currentPage();
        QAction *const undo = program.action("Undo");
        QAction *const redo = program.action("Redo");
        QList<QByteArray> states{pixelsOf(last)};

        // A batch produces the same result as the pages
        BatchOptions options;
        options.directory = m_folder.filePath("batch");
        QVERIFY(QDir().mkpath(options.directory));
        options.type = BatchOptions::Tiff8;
        GroupEngine::Group group;
        for (const QString &path : m_photos) {
            const auto photo = std::make_shared<HDRThumbnailImage>();
            photo->ownAttributes().filePath = path;
            group << photo;
        }
        DefaultProgressDelegate delegate;
        QCOMPARE(BatchProcess::run({group}, options, delegate, [](int, const QString &) {}).saved.size(), 1);
        const QImage alone = QImage(options.directory + "/exposure0-HDR.tiff"), byHand = toPreview(last->pivot()->current()).toQImage();
        for (const QPoint place : {QPoint(40, 50), QPoint(240, 160), QPoint(450, 280)}) {
            const QColor one = alone.pixelColor(place), other = byHand.pixelColor(place);
            const int difference = std::max({std::abs(one.red() - other.red()), std::abs(one.green() - other.green()), std::abs(one.blue() - other.blue())});
            QVERIFY2(difference <= 4, qPrintable(one.name() + ' ' + other.name()));
        }

        for (int step = 0; step < 3; ++step) {
            program.action(step == 1 ? "Rotate Left" : "Rotate Right")->trigger();
            QTRY_VERIFY(undo->isEnabled() && pixelsOf(last) != states.last());
            states << pixelsOf(last);
        }
        back();
        staysWhenAsked();
        QCOMPARE(program.navigator->currentPage(), last);
        for (int step = 2; step >= 0; --step) {
            undo->trigger();
            QTRY_VERIFY(pixelsOf(last) == states[step]);
        }
        QTRY_VERIFY(!undo->isEnabled() && redo->isEnabled());
        redo->trigger();
        QTRY_VERIFY(pixelsOf(last) == states[1]);

        // Closing with unsaved work asks the user, again if the question is closed without an answer.
        // After saving, the window closes automatically.
        program.frame.closeWnd();
        QTRY_VERIFY(program.frame.findChild<QDialog *>());
        QSignalSpy help(&program.frame, &HDRFrame::helpWanted);
        QVERIFY(Answers::press(*program.frame.findChild<QDialog *>(), "Help"));
        QCOMPARE(help.size(), 1);
        program.frame.findChild<QDialog *>()->reject();
        QTRY_VERIFY(openDialog<QMessageBox>(&program.frame));
        openDialog<QMessageBox>(&program.frame)->reject();
        QTRY_VERIFY(!program.frame.findChild<QDialog *>());
        program.frame.closeWnd();
        QVERIFY(program.frame.isVisible());
        const QString path = m_folder.filePath("result.tiff");
        QTRY_VERIFY(program.frame.findChild<QDialog *>());
        QVERIFY(Answers::press(*program.frame.findChild<QDialog *>(), "Save Selected"));
        QTRY_VERIFY(openDialog<QFileDialog>(&program.frame));
        auto *dialog = openDialog<QFileDialog>(&program.frame);
        const QFileInfo suggested(dialog->selectedFiles().value(0));
        QCOMPARE(suggested.path(), m_folder.path());
        QVERIFY2(suggested.fileName().endsWith("-HDR.jpg"), qPrintable(suggested.fileName()));
        dialog->selectFile(path);
        QMetaObject::invokeMethod(dialog, "accept");
        QTRY_VERIFY(!program.frame.isVisible());
        QCOMPARE(HDRImageReader().read(path).imageSize(), size.transposed());
        QCOMPARE(QImage(path).depth(), 64); // 16 bits per sample
    }

    void eachModeBeginsWithItsPage()
    {
        for (const auto &[mode, title] : {std::pair(StartArguments::MergeMode, "Step 1: Merge"), {StartArguments::SingleRawMode, "Step 1: Split Photo"}}) {
            QStringList titles;
            for (const auto &page : makePages(mode))
                titles += TestSupport::shown(*page->itemWidget()).filter("Step ")[0].trimmed();
            QCOMPARE(titles, QStringList({title, "Step 2: HDR Adjustments", "Step 3: Fine-Tune"}));
        }
    }

    void theWelcomeComesUntilItIsEnough()
    {
        const QTemporaryDir settings;
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, settings.path());
        for (const bool isEnough : {false, true}) {
            QWidget window;
            QStringList titles; // English for languages without a translation
            for (const char *const language : {"xx", "de"}) {
                for (const char *const page : {"HDR.html", "SingleRAWPhoto.html"})
                    titles << WelcomeDialog(page, language, &window).findChild<QTextBrowser *>()->toPlainText().section('\n', 0, 0);
            }
            QCOMPARE(titles, QStringList({"Merge bracketed photos", "Work on a single raw photo", "Belichtungsreihen zusammenf\u00fchren", "Ein einzelnes RAW-Foto bearbeiten"}));
            auto *const dialog = new WelcomeDialog("HDR.html", "xx", &window);
            dialog->show();
            QVERIFY(dialog->findChild<QTextBrowser *>()->toPlainText().size() > 100);
            dialog->findChild<QCheckBox *>()->setChecked(isEnough);
            dialog->findChild<QPushButton *>()->click();
            QVERIFY(!dialog->isVisible());
            QCOMPARE(WelcomeDialog::isWanted(), !isEnough);
            QCOMPARE(TestSupport::shown(WelcomeDialog("HDR.html", "xx", &window)).contains("[ ] Don't show this window again"), !isEnough);
        }
    }

    void endsAtAnyMoment()
    {
        std::mt19937 random(1);
        for (int round = 0; round < 12; ++round) {
            QElapsedTimer timer;
            {
                Program program;
                program.navigator->currentPage()->openPhotos(m_photos);
                for (int presses = int(random() % 4); presses > 0; --presses) {
                    QTest::qWait(int(random() % 400));
                    if (program.wayOn()->isEnabled())
                        program.wayOn()->click();
                }
                QTest::qWait(int(random() % 200));
                program.frame.close();
                timer.start();
            }
            QVERIFY2(timer.elapsed() < 3000, qPrintable(QString("round %1 took %2 ms").arg(round).arg(timer.elapsed())));
            // Delivers events that were posted in the meantime. Their receivers are gone.
            QCoreApplication::processEvents();
        }
    }

    void opensWhatItIsGiven()
    {
        const UserHome home; // a new user, for whom no other process is running
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, home.path());
        const QStringList large{home.filePath("0.png"), home.filePath("1.png")};
        QImage photo(800, 600, QImage::Format_RGB32);
        for (const QString &path : large) {
            photo.fill(path == large[0] ? Qt::darkGray : Qt::lightGray);
            QVERIFY(photo.save(path));
        }
        QImageReader::setAllocationLimit(1); // in megabytes
        const auto welcome = [](const HDRFrame &frame) {
            auto *const dialog = openDialog<WelcomeDialog>(&frame);
            const QString text = dialog ? dialog->findChild<QTextBrowser *>()->toPlainText().section('\n', 0, 0) : QString();
            delete dialog;
            return text;
        };
        const auto title = [](const HDRFrame &frame) { return TestSupport::shown(*frame.findChild<Navigator *>()->currentPage()->itemWidget()).value(1).trimmed(); };

        int result = run(large + QStringList{"-lang", "de"}, [&](HDRFrame &frame) {
            const auto *const page = frame.findChild<Navigator *>()->currentPage();
            QTRY_COMPARE(page->pivot()->current().getFilePath(), large[0]);
            QCOMPARE(page->itemWidget()->findChild<ThumbnailSlideBar *>()->findChild<QListView *>()->model()->rowCount(), 2);
            QCOMPARE(title(frame), "Schritt 1: Zusammenf\u00fchren");
            QCOMPARE(welcome(frame), "Belichtungsreihen zusammenf\u00fchren");
            QTimer::singleShot(0, &frame, [] { qobject_cast<QDialog *>(QApplication::activeModalWidget())->accept(); });
            QCOMPARE(runGlintmarkHDR({"Glintmark HDR"}), -2); // only one process at a time
        });
        QCOMPARE(result, 0);
        QSettings("Tamex", "Glintmark HDR").setValue("welcome", "disabled");
        result = run({"-a", "-lang", "ja"}, [&](HDRFrame &frame) {
            QCOMPARE(title(frame), "ステップ1: 写真を分割");
            QCOMPARE(welcome(frame), "");
            emit frame.helpWanted();
            QCOMPARE(welcome(frame), "1枚のRAW写真を編集する");
        });
        QCOMPARE(result, 0);
        result = run(QStringList("-b") + large + QStringList{"-lang", "en"}, [&](HDRFrame &frame) {
            QTRY_VERIFY(TestSupport::shown(frame).filter("Number of photos: 2").size() == 1);
            QVERIFY(Answers::press(frame, "Cancel"));
            QVERIFY(!frame.isVisible());
        });
        QCOMPARE(result, 0);
    }

private:
    /// Runs the whole program until `look` was called with its window.
    static int run(const QStringList &arguments, const std::function<void(HDRFrame &)> &look)
    {
        QTimer::singleShot(0, qApp, [&look] {
            for (QWidget *const window : QApplication::topLevelWidgets()) {
                if (auto *const frame = qobject_cast<HDRFrame *>(window)) {
                    look(*frame);
                    frame->closeWnd();
                    return; // other windows may be closed now
                }
            }
        });
        return runGlintmarkHDR(QStringList("Glintmark HDR") + arguments);
    }

    const QTemporaryDir m_folder;
    QStringList m_photos;
};
GLINTMARK_TEST(WalkTest)
#include "WalkTest.moc"
