#include "support/TestMain.h"

#include "CLManager/CLManager.h"
#include "CLManager/CLSettings.h"
#include "app/OpenCLStart.h"
#include "app/StoredPreferences.h"
#include "color/profiles/ICCManager.h"
#include "core/settings/Preferences.h"
#include "frame/PlainTexts.h"
#include "frame/SpokenNames.h"
#include "support/PaintedTexts.h"
#include "support/Shown.h"
#include "support/UserGlobals.h"
#include "tasks/scheduler/ResourceManager.h"
#include "ui/Answers.h"
#include "ui/dialogs/CWarningDialog.h"
#include "ui/dialogs/WaitForShutDownDialog.h"
#include "ui/start/BSplashScreen.h"
#include "ui/start/NewSettingsLocationDialog.h"
#include "ui/style/DialogLook.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/window/UserDialogs.h"

#include <QAbstractButton>
#include <QAbstractItemView>
#include <QApplication>
#include <QComboBox>
#include <QDialogButtonBox>
#include <QDir>
#include <QFileDialog>
#include <QGroupBox>
#include <QLabel>
#include <QLineEdit>
#include <QMessageBox>
#include <QPushButton>
#include <QScopedValueRollback>
#include <QScreen>
#include <QTimer>
#include <QTreeView>

#include <atomic>
#include <thread>

using namespace TestSupport;

/// The dialogs at start and the questions that all parts of the program ask.
class DialogsTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_user = std::make_unique<UserGlobals>();
        m_user->start();
    }
    void cleanup() { m_user.reset(); }

    void aWarningIsHiddenOnlyWhenAccepted()
    {
        struct { bool tick; bool accept; bool shown; } const uses[] = {{true, false, true}, {false, true, true}, {true, true, true}, {false, false, false}};
        for (const auto &use : uses) {
            CWarningDialog dialog("Title", "use", nullptr, "Text", QString(), QString());
            bool shown = false;
            answer([&](QWidget *window) {
                shown = true;
                window->findChild<QCheckBox *>("chkDontAsk")->setChecked(use.tick);
                window->findChild<QAbstractButton *>(use.accept ? "btnAccept" : "btnCancel")->click();
            });
            const bool result = dialog.runWarning();
            QCoreApplication::processEvents(); // drops the prepared answer if there was no dialog
            QCOMPARE(result, use.accept || !use.shown);
            QCOMPARE(shown, use.shown);
        }
        answer([](QWidget *window) { window->close(); });
        // Other callers don't show this question again, either.
        QVERIFY(UserDialogs().confirm("Title", "use", "Text", {}));
        // A question that the user hasn't hidden.
        CWarningDialog other("Title", "other", nullptr, "Text", QString(), QString());
        answer([](QWidget *window) { window->close(); });
        QVERIFY(!other.runWarning());
        CWarningDialog always("Title", "use", nullptr, "Text", QString(), QString());
        always.setIgnoreWarning(false);
        answer([](QWidget *window) { window->close(); });
        QVERIFY(!always.runWarning());
    }

    void aChoiceThatDoesHarmIsMadeEachTime()
    {
        const auto ask = [](bool tick, bool accept) {
            CDualWarningDialog dialog("Title", "dual", "Delete files too\nThey go to the trash.", nullptr, "Text", "Remove");
            answer([&](QWidget *window) {
                QCOMPARE(shown(*window), lines(R"(
                    (picture)
                    Title
                    Text
                    [ ] Delete files too
                    They go to the trash.
                    [ ] Do not show me this message again.
                    [Remove]
                    [Cancel])"));
                auto *const hides = window->findChild<QCheckBox *>("chkDontAsk");
                hides->click();
                for (QCheckBox *box : window->findChildren<QCheckBox *>())
                    if (box->text() == "Delete files too")
                        box->setChecked(tick);
                QCOMPARE(hides->isEnabled() && hides->isChecked(), !tick);
                window->findChild<QAbstractButton *>(accept ? "btnAccept" : "btnCancel")->click();
            });
            bool choice = true;
            const bool accepted = dialog.runWarning(choice);
            QCoreApplication::processEvents(); // drops the prepared answer if there was no dialog
            return std::pair(accepted, choice);
        };
        QCOMPARE(ask(true, false), std::pair(false, false));
        QCOMPARE(ask(true, true), std::pair(true, true));
        QCOMPARE(ask(false, true), std::pair(true, false));
        QCOMPARE(ask(true, true), std::pair(true, false)); // hidden now
    }

    void longQuestionsAreShownWhole()
    {
        const QString text = QString("A question that needs some lines. ").repeated(12);
        CDualWarningDialog dialog(text, "long", text + '\n' + text, nullptr, "<p>2 are selected.</p>" + text, "Remove");
        answer([](QWidget *window) {
            for (const QLabel *const label : window->findChildren<QLabel *>())
                QVERIFY2(label->height() >= label->heightForWidth(label->width()), qPrintable(label->text()));
            window->close();
        });
        dialog.runWarning();
    }

    void foldersThatCannotBeMadeAreRefused()
    {
        const QString good = m_user->file("a/b"), file = m_user->file("file");
        QVERIFY(QFile(file).open(QIODevice::WriteOnly));
        for (const QString &typed : {file, file + "/below", QString("relative"), QString()}) {
            NewSettingsLocationDialog dialog;
            dialog.setFolders(typed, good);
            QString said;
            answer([&](QWidget *window) {
                said = qobject_cast<QMessageBox *>(window)->text();
                window->close();
            });
            dialog.accept();
            QVERIFY2(said.contains('"' + typed + '"'), qPrintable(said));
            QCOMPARE(dialog.result(), int(QDialog::Rejected));
            dialog.setFolders(good, typed);
            said.clear();
            answer([&](QWidget *window) {
                said = qobject_cast<QMessageBox *>(window)->text();
                window->close();
            });
            dialog.accept();
            QVERIFY2(said.contains('"' + typed + '"'), qPrintable(said));
            QCOMPARE(dialog.result(), int(QDialog::Rejected));
        }
        NewSettingsLocationDialog dialog;
        dialog.setFolders(good + '/', good + " 2");
        dialog.accept();
        QCOMPARE(dialog.result(), int(QDialog::Accepted));
        QCOMPARE(dialog.userFolder(), good);
        QVERIFY(QDir(good).exists() && QDir(good + " 2").exists());
        // Other users can't read it, because it will contain previews.
        QVERIFY(!(QFile::permissions(good) & (QFile::ReadGroup | QFile::ReadOther | QFile::ExeOther)));
    }

    void theFirstStartAsksForFolders()
    {
        const QString user = m_user->file("mine"), catalogs = m_user->file("catalogs 2"), old = m_user->file("old");
        QVERIFY(QDir().mkpath(old));
        globals->settings.setValue("Preferences/homedir", old); // as stored by an earlier version of the program
        answer([](QWidget *window) { static_cast<QDialog *>(window)->reject(); });
        QVERIFY(globals->setupPaths());
        QCOMPARE(globals->userHome, old);
        QApplication::processEvents(); // without a question
        globals->settings.remove("Preferences/General/UserFolder");
        globals->userHome = m_user->file("proposed");
        globals->settings.setValue("Preferences/homedir", m_user->file("gone"));
        answer([](QWidget *window) { static_cast<QDialog *>(window)->reject(); });
        QVERIFY(!globals->setupPaths());
        answer([&](QWidget *window) {
            QCOMPARE(shown(*window).replaceInStrings(m_user->file({}), "").filter(QRegularExpression("^.{0,80}$")), lines(R"(
                = Glintmark 2 Settings Folder:
                  "/proposed"
                  [...]
                = Glintmark 2 Catalog Location:
                  "/catalogs"
                  [...]
                [OK]
                [Cancel])"));
            QVERIFY(QDir().mkpath(user) && QDir().mkpath(catalogs));
            answer([](QWidget *files) { static_cast<QDialog *>(files)->reject(); });
            window->findChild<QAbstractButton *>("m_settingsBrowse")->click();
            QCOMPARE(window->findChild<QLineEdit *>("m_settingsEdit")->text(), m_user->file("proposed"));
            for (const auto &[button, folder] : {std::pair("m_settingsBrowse", user), {"m_catalogBrowse", catalogs}}) {
                Answers::path(folder);
                window->findChild<QAbstractButton *>(button)->click();
            }
            static_cast<QDialog *>(window)->accept();
        });
        QVERIFY(globals->setupPaths());
        globals->userHome = "elsewhere";
        QVERIFY(globals->setupPaths()); // stored for the next start
        QCOMPARE(globals->userHome + ' ' + globals->defaultsFolder + ' ' + globals->catalogFolder, user + ' ' + user + "/defaults/ " + catalogs);
        QCOMPARE(globals->settings.value("Preferences/General/CatalogFolder"), catalogs);
        QVERIFY(!globals->settings.contains("Preferences/homedir"));
    }

    void textsAreInTheUsersLanguage()
    {
        const auto now = [] {
            return QCoreApplication::translate("ActionTable", "Exit") + ' ' + QLocale().monthName(5) + ' ' + globals->settings.value("Preferences/General/Language").toString()
                + ' ' + QString::number(Preferences::current()->language);
        };
        const QString own = globals->userHome + "/locale";
        QVERIFY(QDir().mkpath(own) && QFile::copy(globals->systemHome + "/locale/glintmark_fr.qm", own + "/mine_de.qm"));
        globals->setLanguage(1, true);
        QCOMPARE(now(), "Beenden Mai 1 1");
        globals->setLanguage(1, false); // the user's own texts take precedence over those of the program
        QCOMPARE(now(), "Quitter Mai 1 1");
        globals->setLanguage(0, false);
        QCOMPARE(now(), "Exit May 0 0");
    }

    void aProfileThatIsAwayIsReplaced()
    {
        const QString mine = m_user->file("mine.icm"), shipped = QFileInfo(globals->systemHome + "/Profiles/srgb.icm").canonicalFilePath();
        QVERIFY(QFile::copy(shipped, mine));
        Preferences first; // the preferences of a new user, whose monitor has changed
        first.monitorProfile = mine;
        readStoredPreferences(globals->settings, globals->systemHome, first);
        QCOMPARE(first.batchFlight, ResourceManager::defaultBatchItems());
        QCOMPARE(first.softProofingProfile, shipped);
        QCOMPARE(first.monitorProfile, ICCManager::getDefaultMonitorProfileName());
        QVERIFY(first.highlightRecovery && !first.useSoftProofing);
        Preferences::change([&](Preferences &preferences) {
            preferences.batchFlight = 9999;
            preferences.softProofingProfile = mine;
            preferences.useSoftProofing = preferences.profilerMode = true;
            preferences.clickToolSize = 7;
        });
        for (const bool isThere : {true, false}) {
            if (!isThere)
                QVERIFY(QFile::remove(mine));
            Preferences read;
            readStoredPreferences(globals->settings, globals->systemHome, read);
            QCOMPARE(read.softProofingProfile, isThere ? mine : shipped);
            QCOMPARE(read.useSoftProofing, isThere);
            QCOMPARE(read.clickToolSize, 2);
            QCOMPARE(read.batchFlight, ResourceManager::maxBatchItems());
            QVERIFY(!read.profilerMode);
        }
    }

    /// Otherwise the program would crash at each start.
    void aGraphicsCardThatEndsTheProgramIsLeftAlone()
    {
        const QString starting = "Preferences/OpenCL/Starting";
        globals->settings.setValue(CLSettings::enabled, true);
        globals->settings.setValue(starting, true);
        globals->lastRunCrashed = true;
        startOpenCL();
        QCOMPARE(globals->settings.value(CLSettings::enabled), false);
        QVERIFY(!globals->settings.contains(starting));
        startOpenCL(); // switched off now
        QVERIFY(!globals->settings.contains(starting));

        // If there is no device, or it fails later, the user is told
        struct Prompt : UserPrompt
        {
            Prompt() { set(this); }
            ~Prompt() override { set(nullptr); }
            void warn(const QString &title, const QString &) override { told += title; }
            QStringList told;
        } prompt;
        qputenv("OCL_ICD_VENDORS", "/none");
        globals->lastRunCrashed = false;
        globals->settings.setValue(CLSettings::enabled, true);
        startOpenCL();
        QVERIFY(globals->settings.contains(starting));
        QTRY_COMPARE(prompt.told, QStringList("OpenCL Initialization Failed"));
        QVERIFY(!globals->settings.contains(starting));
        QCOMPARE(globals->settings.value(CLSettings::enabled), true);
        CLManager::tellOfFailure();
        QTRY_COMPARE(prompt.told.last(), "OpenCL Failure");
        QCOMPARE(globals->settings.value(CLSettings::enabled), false);
        QVERIFY(globals->restartWanted);
    }

    void thePictureOfTheStartComesBackAsAbout()
    {
        QCoreApplication::setApplicationVersion("2.1");
        BSplashScreen splash(BSplashScreen::pictureForScreen());
        QCOMPARE(splash.geometry().center(), QGuiApplication::primaryScreen()->geometry().center());
        bool isSeen = false;
        splash.appear([&] { isSeen = splash.isVisible(); });
        QTRY_VERIFY(isSeen);
        const QScopedValueRollback shownBy(globals->splash, &splash);
        UserDialogs().showStatus("Creating main window");
        QCOMPARE(paintedTexts(splash), (QStringList{"Version: 2.1 x64", "Creating main window"}));
        UserDialogs dialogs;
        answer([&](QWidget *) {
            isSeen = splash.isVisible();
            dialogs.takeBack("Text");
        });
        dialogs.warn("Title", "Text"); // the splash screen is hidden
        QVERIFY(!isSeen);
        splash.showAbout();
        QVERIFY(splash.isVisible());
        QCOMPARE(paintedTexts(splash), QStringList("Version: 2.1 x64"));
        QTest::mouseClick(&splash, Qt::LeftButton);
        QVERIFY(!splash.isVisible());
    }

    void dialogsHaveTheProgramsLook()
    {
        const std::unique_ptr<GlintmarkStyle::Style> style(GlintmarkStyle::Style::makePlatformStyle());
        GlintmarkStyle::DialogLook look(*style);
        qApp->installEventFilter(&look);
        QMessageBox box(QMessageBox::Warning, "Title", "Text", QMessageBox::Ok);
        box.button(QMessageBox::Ok)->setIcon(QPixmap(16, 16)); // like some desktops
        box.show();
        QCOMPARE(box.styleSheet(), style->styleSheet());
        QVERIFY(box.button(QMessageBox::Ok)->icon().isNull());

        QFileDialog files;
        files.setOption(QFileDialog::DontUseNativeDialog);
        files.show();
        QVERIFY(files.width() >= 780); // wide enough for its columns
        files.hide();
        files.resize(500, 400);
        files.show();
        QCOMPARE(files.size(), QSize(500, 400)); // the size chosen by the user

        QDialog large;
        large.resize(4000, 4000);
        large.show();
        QVERIFY(large.height() < large.screen()->availableSize().height()); // its buttons are on the screen

        QGroupBox group;
        group.setCheckable(true);
        QTest::keyClick(new QWidget(&group), Qt::Key_Space);
        QVERIFY(group.isChecked()); // only its own keys uncheck it

        const QString lens = QString("A lens with a long name ").repeated(4);
        QComboBox lenses;
        lenses.addItems({lens, "B"});
        lenses.setFixedWidth(90);
        style->applyTo(&lenses);
        lenses.show();
        lenses.showPopup();
        const QRect list = lenses.view()->window()->geometry();
        QVERIFY(list.width() > lenses.fontMetrics().horizontalAdvance(lens) && lenses.screen()->availableGeometry().contains(list));
        lenses.hidePopup();

        for (const bool isStriped : {true, false}) { // and with small controls
            Preferences::change([isStriped](Preferences &preferences) { preferences.altRowColor = preferences.smallUI = isStriped; });
            QTreeView tree;
            style->applyTo(&tree);
            tree.show();
            QCOMPARE(tree.alternatingRowColors(), isStriped);
            QCOMPARE(tree.font().pixelSize(), isStriped ? 9 : 11);
        }
    }

    void screenReadersNameWhatHasNoText()
    {
        SpokenNames names;
        qApp->installEventFilter(&names);
        QPushButton pin, ok("OK"), own;
        for (QPushButton *const button : {&pin, &ok, &own})
            button->setToolTip("<b>Keep</b> open");
        own.setAccessibleName("Own name");
        for (QPushButton *const button : {&pin, &ok, &own})
            button->show();
        QCOMPARE((QStringList{pin.accessibleName(), ok.accessibleName(), own.accessibleName()}), (QStringList{"Keep open", "", "Own name"}));
        pin.setToolTip("Close");
        QCOMPARE(pin.accessibleName(), "Close");
    }

    void theEndIsWaitedFor()
    {
        bool isWorking = true;
        WaitForShutDownDialog dialog(nullptr, [&] { return isWorking; });
        dialog.show();
        dialog.close();
        QTest::keyClick(&dialog, Qt::Key_Escape);
        QVERIFY(dialog.isVisible());
        QCOMPARE(shown(dialog), QStringList("Glintmark 2 is busy shutting down properly. Please wait until the shutdown is complete."));
        isWorking = false;
        QTRY_VERIFY(!dialog.isVisible());
    }

    void aNewFolderIsNamedInItsDialog()
    {
        answer([](QWidget *dialog) {
            dialog->findChild<QLineEdit *>("fileNameEdit")->setText("Holidays");
            dialog->findChild<QDialogButtonBox *>()->button(QDialogButtonBox::Save)->click();
        });
        QCOMPARE(UserDialogs().chooseFolder("Title", m_user->file("user"), true), m_user->file("user/Holidays"));
        QVERIFY(QDir().mkpath(m_user->file("user/Full/Empty")));
        answer([](QWidget *dialog) { // moves a folder that isn't empty, then an empty one
            for (const char *const name : {"Full", "Empty"}) {
                dialog->findChild<QLineEdit *>("fileNameEdit")->setText(name);
                dialog->findChild<QDialogButtonBox *>()->button(QDialogButtonBox::Save)->click();
            }
        });
        QCOMPARE(UserDialogs().chooseFolder("Title", m_user->file("user"), true), m_user->file("user/Full/Empty"));
    }

    void aFolderThatHasGoneLeadsToTheNearest()
    {
        const auto chosen = [&] { return UserDialogs().chooseFolder("Title", m_user->file("user/gone/away"), false); };
        answer([](QWidget *dialog) { dialog->close(); });
        QCOMPARE(chosen(), "");
        answer([](QWidget *dialog) { dialog->findChild<QDialogButtonBox *>()->button(QDialogButtonBox::Open)->click(); });
        QCOMPARE(chosen(), m_user->file("user"));
    }

    void workIsDroppedOnlyWhenTheUserSaysSo()
    {
        for (const auto &[button, goesOn] : {std::pair("btnAccept", true), {"btnCancel", false}, {"", true}}) {
            answer([button = button](QWidget *dialog) { *button ? dialog->findChild<QAbstractButton *>(button)->click() : void(dialog->close()); });
            QCOMPARE(UserDialogs().resumeAfterCrash(), goesOn);
        }
    }

    void typingDoesNotCloseMessages()
    {
        QLineEdit field;
        field.show();
        QTRY_VERIFY((field.activateWindow(), field.setFocus(), field.hasFocus()));
        QList<bool> isOpen;
        answer([&](QWidget *box) {
            QTest::keyClick(box->windowHandle(), Qt::Key_Tab);
            for (const int pause : {0, 500, 600}) {
                QTest::qWait(pause);
                QTest::keyClick(box->windowHandle(), Qt::Key_Return);
                isOpen += box->isVisible();
            }
            box->close();
        });
        UserDialogs().warn("Title", "Text");
        QCOMPARE(isOpen, QList<bool>({true, true, false}));
    }

    void theChosenAnswerCounts()
    {
        const QStringList answers{"Replace", "Keep Both", "Cancel"};
        for (int i = 0; i < answers.size(); ++i) {
            answer([&](QWidget *box) {
                for (QAbstractButton *button : box->findChildren<QAbstractButton *>())
                    if (button->text() == answers[i])
                        button->click();
            });
            QCOMPARE(UserDialogs().choose("Title", "Text", answers, "Detail"), i);
        }
        // Names given by others can't add formatted text to a question
        PlainTexts plainTexts(PlainTexts::Boxes);
        qApp->installEventFilter(&plainTexts);
        answer([](QWidget *box) {
            for (const char *name : {"qt_msgbox_label", "qt_msgbox_informativelabel"})
                QCOMPARE(box->findChild<QLabel *>(name)->textFormat(), Qt::PlainText);
            box->close();
        });
        QCOMPARE(UserDialogs().choose("Title", "<h1>Text", answers, "<h1>Detail"), 2);

        // Another thread waits for the answer.
        const auto user = Answers::whenAsked([](QWidget *box) { Answers::press(*box, "Keep Both"); });
        std::atomic chosen = -1;
        std::thread worker([&] { chosen = UserDialogs().choose("Title", "Text", answers, {}); });
        QTRY_VERIFY(chosen >= 0);
        worker.join();
        QCOMPARE(chosen, 1);
    }

    void longListsFitTheScreen()
    {
        QStringList files;
        for (int i = 1; i <= 500; ++i)
            files << QStringLiteral("%1.jpg: The file can't be read.").arg(i);
        int height = 0;
        QString said;
        answer([&](QWidget *box) {
            height = box->height();
            said = qobject_cast<QMessageBox *>(box)->text();
            box->close();
        });
        UserDialogs().warn("Import", "Left out:\n\n" + files.join('\n') + "\n\nAll others are there.");
        QVERIFY2(height > 0 && height < QGuiApplication::primaryScreen()->size().height(), qPrintable(QString::number(height)));
        QVERIFY(said.contains("\n10.jpg") && said.endsWith("\n\nAll others are there."));
    }

private:
    /// Answers the next dialog when it appears. Gives up if there is none.
    static void answer(const std::function<void(QWidget *)> &answer)
    {
        QTimer::singleShot(0, qApp, [answer] {
            if (QWidget *const window = QApplication::activeModalWidget())
                answer(window);
        });
    }

    std::unique_ptr<UserGlobals> m_user;
};

GLINTMARK_TEST(DialogsTest)
#include "DialogsTest.moc"
