/*
 * Triggers menu actions by their number on a desk with a temporary window, answers the dialogs
 * that appear, and compares texts, stored settings and requested web pages with the expected ones.
 * A fresh catalog and window are made before each test and removed after it, while global settings
 * written along the way are not reset here. Most tests first construct the object that handles the
 * commands, then call act(), which waits until the commander is idle. Results that arrive later
 * are polled with the QTRY macros. Pages meant for the web browser end up in a list instead, which
 * several checks count, so their order matters.
 */
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/manager/DbManager.h"
#include "core/settings/Preferences.h"
#include "core/files/SafeFile.h"
#include "options/keys/WhiteType.h"
#include "plugins/PluginManager.h"
#include "settings/files/CopiedSettings.h"
#include "support/Shown.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/TMResource.h"
#include "ui/Answers.h"
#include "ui/DeskCatalog.h"
#include "ui/SelectedPhotos.h"
#include "ui/dialogs/help/CheckForUpdatesDialog.h"
#include "ui/dialogs/help/GetHelp.h"
#include "ui/dialogs/help/HelpCommands.h"
#include "ui/dialogs/help/SystemInfoDialog.h"
#include "ui/dialogs/help/WebRequest.h"
#include "ui/dialogs/settings/CSettingsTreeDialog.h"
#include "ui/menus/FileCommands.h"
#include "ui/menus/PluginCommands.h"
#include "ui/menus/SettingsCommands.h"
#include "ui/menus/ZoltriMenuBar.h"
#include "ui/shortcuts/CopySets.h"

#include <QDesktopServices>
#include <QFileDialog>
#include <QRegularExpression>
#include <QScopedValueRollback>
#include <QShortcut>
#include <QSignalSpy>
#include <QTabWidget>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTextBrowser>
#include <QTreeView>

using namespace TestSupport;

/// The dialogs of the menu commands, and the effects of the answers.
class MenuCommandsTest : public QObject
{
    Q_OBJECT

public slots:
    // Called by QDesktopServices through its name, so it must remain a slot. It is not among the
    // private slots because Qt Test would run it there as a test.
    void browse(const QUrl &page) { m_pages += page.toString(); }

private slots:
    // Qt Test calls this before each test function. The actions need the window, so the window is
    // made first.
    void init()
    {
        m_catalog = std::make_unique<DeskCatalog>();
        m_window = std::make_unique<QWidget>();
        Desk::instance().actions.create(m_window.get());
        m_pages.clear();
        // From here on, no page with one of these schemes reaches a browser: openUrl() calls
        // browse() instead, and the tests read the addresses from m_pages.
        for (const char *const scheme : {"file", "https", "http"})
            QDesktopServices::setUrlHandler(scheme, this, "browse");
    }
    // Runs after each test, also after a failed one. The handlers are removed first, as they point
    // to this object.
    void cleanup()
    {
        for (const char *const scheme : {"file", "https", "http"})
            QDesktopServices::unsetUrlHandler(scheme);
        // The desk gives up its photos while their catalog still exists. The window and the
        // catalog go afterwards, in the reverse order of init().
        select({});
        m_window.reset();
        m_catalog.reset();
    }

    void filesAreChosenWhereTheLastOnesWere()
    {
        FileCommands commands(m_window.get());
        const QSignalSpy chosen(&commands, &FileCommands::filesChosen);
        const QString photo = m_catalog->addPhoto("a.jpg");
        globals->settings.setValue("Browser/dir", m_catalog->photos());
        act(ActionTable::OpenFile);
        auto *const first = m_window->findChild<QFileDialog *>();
        QCOMPARE(first->directory().absolutePath(), m_catalog->photos()); // initially the folder shown in the browser
        QVERIFY(first && first->nameFilters().size() > 3 && first->fileMode() == QFileDialog::ExistingFiles);
        // Both this filter and the folder of the chosen photo are expected again in the second
        // dialog.
        first->selectNameFilter("All Files (*)");
        first->findChild<QLineEdit *>("fileNameEdit")->setText(photo);
        // accept() is protected in QFileDialog but public in QDialog. The cast makes the call
        // possible, and since the function is virtual, the file dialog's own version still runs.
        static_cast<QDialog *>(first)->accept();
        QCOMPARE(chosen.size(), 1);
        QCOMPARE(chosen[0][0], QStringList(photo));
        // Without this, findChild() could return the old dialog again, and the check of the
        // remembered folder would prove nothing.
        delete first;
        act(ActionTable::OpenFile);
        const auto *const again = m_window->findChild<QFileDialog *>();
        QCOMPARE(again->directory().absolutePath() + ' ' + again->selectedNameFilter(), m_catalog->photos() + " All Files (*)");
    }

    void keywordsComeFromAList()
    {
        FileCommands commands(m_window.get());
        const QString list = m_catalog->user().file("keywords.txt");
        // The tab makes "Dogs" a child of "Animals", which the query below looks for as a path
        // ending in ";Keywords;Animals;Dogs".
        QVERIFY(SafeFile::write(list, "Animals\n\tDogs\nSea\n"));
        commands.importKeywords(PhotoCatalog::catalog);
        // The import has already returned when the file is chosen, so its outcome must be waited
        // for.
        Answers::path(list);
        QTRY_COMPARE(m_catalog->user().status, "The keywords have been imported. They are suggested as you type.");
        BSqlQuery query(PhotoCatalog::catalog, false);
        QVERIFY(query.exec("SELECT count(*) FROM MetaData WHERE path LIKE '%;Keywords;Animals;Dogs'") && query.next());
        QCOMPARE(query.number(0), 1);
        QVERIFY(QFile::remove(list));
        // The answer is prepared before the dialog opens. Emitting the signal directly bypasses
        // the dialog's own check that the file exists, so the missing file gets as far as the
        // import.
        Answers::next([](QWidget *dialog) { emit static_cast<QFileDialog *>(dialog)->fileSelected("/gone.txt"), dialog->close(); });
        commands.importKeywords(PhotoCatalog::catalog);
        QTRY_COMPARE(m_catalog->user().messages, QStringList("Import Keywords: The keywords of \"/gone.txt\" could not be imported: No such file or directory"));
    }

    void catalogsAreMadeAndOpened()
    {
        const FileCommands commands(m_window.get());
        DbManager &manager = *DbManager::instance();
        m_catalog->user().folder = m_catalog->user().file("catalogs/Sea");
        act(ActionTable::NewCatalog);
        QTRY_COMPARE(manager.mountedCatalogs().size(), 2);
        // Closing the new catalog brings the number back from 2 to 1, so that the 2 expected below
        // can only come from opening it again.
        manager.closeCatalog(manager.mountedCatalogs().last());
        QCOMPARE(manager.mountedCatalogs().size(), 1);
        // Messages from making the catalog must not count in the check after opening.
        m_catalog->user().messages.clear();
        act(ActionTable::OpenCatalog);
        QTRY_COMPARE(manager.mountedCatalogs().size(), 2);
        QCOMPARE(m_catalog->user().messages, QStringList());
    }

    void packagesAreInstalledAtOnce()
    {
        const PluginCommands commands(m_window.get());
        const QString package = m_catalog->addPhoto("a.gmzplug"); // not a valid package
        // The result lists the files that are not packages, in their given order. The package is
        // recognised even with its ending in capitals, and as it can't be installed, it leads to
        // the one message awaited next.
        QCOMPARE(PluginCommands::installPackages({"/a.jpg", package.toUpper(), "/b.jpg"}), (QStringList{"/a.jpg", "/b.jpg"}));
        QTRY_COMPARE(m_catalog->user().messages.size(), 1);
        m_catalog->user().messages.clear();
        act(ActionTable::InstallPlugin);
        Answers::path(package);
        QTRY_COMPARE(m_catalog->user().messages.size(), 1);
        QVERIFY2(m_catalog->user().messages[0].contains("a.gmzplug"), qPrintable(m_catalog->user().messages[0]));
        act(ActionTable::InstallPlugin);
        // Earlier dialogs may still be children of the window, so the last one is taken. It starts
        // in the folder of the package chosen before.
        QCOMPARE(m_window->findChildren<QFileDialog *>().last()->directory().absolutePath(), m_catalog->photos());
    }

    void helpOpensInTheBrowser()
    {
        const HelpCommands commands(m_window.get());
        act(ActionTable::Help);
        QCOMPARE(m_pages.size(), 1);
        QVERIFY2(m_pages[0].startsWith("file:///") && m_pages[0].endsWith("webhelp/en/index.html"), qPrintable(m_pages[0]));

        GetHelp topic(m_window.get());
        topic.Check("index.html#tools");
        // takeLast() also removes the page, leaving one in the list. The counts further down
        // continue from there.
        QVERIFY2(m_pages.takeLast().endsWith("webhelp/en/index.html#tools"), qPrintable(m_pages[0]));

        QTcpServer server; // the version on the web
        // Listens on a free port of this machine, so the test needs no network. The port is put
        // into the address below.
        QVERIFY(server.listen(QHostAddress::LocalHost));
        connect(&server, &QTcpServer::newConnection, this, [&] {
            QTcpSocket *const caller = server.nextPendingConnection();
            // The pointer is captured by value, since the outer function has ended by the time
            // data arrives. With the socket as context, the connection ends together with it.
            connect(caller, &QTcpSocket::readyRead, caller, [=] {
                caller->readAll();
                caller->write("HTTP/1.0 200 OK\r\n\r\n");
                // The answer gives no length, so in HTTP/1.0 the end of the connection marks its
                // end.
                caller->disconnectFromHost();
            });
        });
        const QString address = QStringLiteral("http://127.0.0.1:%1/").arg(server.serverPort());
        globals->settings.setValue("Web/HelpService", address);
        // Language 5 gives "ja" in local paths and "jpn" in web addresses. The rollback restores
        // the former language at the end of the test, even if a check fails, so the learning
        // center below is also asked for in this language.
        const QScopedValueRollback japanese(globals->language, 5);
        QVERIFY(GetHelp::localPage("index.html#tools").toString().endsWith("webhelp/ja/index.html#tools"));
        act(ActionTable::Help);
        QCOMPARE(m_window->findChildren<QDialog *>().size(), 1);
        // Hiding the dialog lets the next check tell whether the second call shows the same one
        // again.
        m_window->findChild<QDialog *>()->hide();
        act(ActionTable::Help); // opens only one dialog
        QVERIFY(m_window->findChild<QDialog *>()->isVisible());
        QTRY_COMPARE(m_pages.size(), 2);
        QCOMPARE(m_pages[1], address + "?PROD=130&type=help&Lang=jpn&Build=20325");
        QTRY_VERIFY(m_window->findChildren<QDialog *>().isEmpty());
        // Handles events that are still pending, so that a second page from the repeated call
        // would be noticed by the next check.
        QTest::qWait(0);
        QCOMPARE(m_pages.size(), 2);

        // Checks inside the callback can't fail if it is never called. This flag proves that the
        // notice did appear.
        bool isTold = false;
        Answers::next([&](QWidget *notice) {
            isTold = true;
            QCOMPARE(shown(*notice), lines(R"(
                (picture)
                Glintmark 2 Learning Center
                No learning center is set up for this copy of Glintmark 2.
                [OK])"));
            notice->close();
        });
        act(ActionTable::LearningCenter);
        QVERIFY(isTold);
        globals->settings.setValue("Web/LearningService", "https://learn.example");
        act(ActionTable::LearningCenter);
        // value() returns an empty string if the page is missing, so the comparison fails instead
        // of the program stopping at an invalid index.
        QCOMPARE(m_pages.value(2), HelpCommands::learningCenter(globals->language).toString());

        // At the start, the program only checks for updates if the user
        // allows it, and only opens web pages from the answer
        globals->settings.setValue("Web/UpdateService", address);
        // The requests are counted over the whole window, so the forbidden case must come first: 0
        // requests, then 1. Processing events gives a request that starts from the event loop the
        // chance to appear.
        for (const bool isAllowed : {false, true}) {
            Preferences::change([=](Preferences &preferences) { preferences.checkForUpdatesOnStartup = isAllowed; });
            const HelpCommands next(m_window.get());
            QApplication::processEvents();
            QCOMPARE(m_window->findChildren<WebRequest *>().size(), isAllowed);
        }
        CheckForUpdatesDialog news(nullptr);
        // One link leads to the web and one to a local file. The words of both must remain, but
        // the file's address must be gone from the text.
        news.SetText("<p>Get <a class='x' href='https://new.example/3'>Version 3</a>, <a href='file:///etc/passwd'>not this</a>!");
        auto *const text = news.findChild<QTextBrowser *>();
        QCOMPARE(text->toPlainText(), "Get Version 3, not this!");
        QVERIFY(text->toHtml().contains("https://new.example/3") && !text->toHtml().contains("passwd"));
        m_pages.clear();
        // The signal is emitted directly, so the local file is refused here even though its link
        // was already removed from the text. One page is left of the two.
        for (const char *const page : {"file:///etc/passwd", "https://new.example/3"})
            emit text->anchorClicked(QUrl(page));
        QCOMPARE(m_pages, QStringList("https://new.example/3"));
        for (const Qt::Key key : {Qt::Key_Tab, Qt::Key_Return}) // selects the link and opens it
            QTest::keyClick(text, key);
        QCOMPARE(m_pages.size(), 2);
        // Shown as plain text.
        QCOMPARE(news.windowTitle() + ": " + shown(news).join(' '), "Check for Updates: \"Get Version 3, not this!\" [OK]");
    }

    void whoHelpsKnowsTheMachine()
    {
        const HelpCommands commands(m_window.get());
        act(ActionTable::SystemInfo);
        const auto *const dialog = m_window->findChild<SystemInfoDialog *>();
        QVERIFY(dialog && dialog->isVisible());
        QStringList names;
        // Each line has its label in the first 19 characters and its value after them. A missing
        // value adds "?" to the label, so the comparison of names also finds lines without a
        // value.
        for (const QString &line : SystemInfoDialog::report().split('\n', Qt::SkipEmptyParts))
            names += line.left(19).trimmed() + (line.mid(19).isEmpty() ? "?" : "");
        QCOMPARE(names.first(14).join(' '), "Built on: Platform: Language: App Path: System Home: User Home: Prefs Home: Processors: CPU Threads: I/O Threads: B. In-flight: RAM: "
                                            "SIMD Version: Build Mode:");
        // Takes the text after the first occurrence of the label, up to the end of that line.
        const auto value = [](const QString &name) { return SystemInfoDialog::report().section(name, 1).section('\n', 0, 0).trimmed(); };
        QCOMPARE(value("User Home:"), QString(globals->userHome));
        QCOMPARE(value("CPU Threads:") + ' ' + value("I/O Threads:"), QString("%1 %2").arg(ResourceManager::cpu()->maxConcurrent()).arg(ResourceManager::io()->maxConcurrent()));
        // Starts and ends with the same page, so that switching is tested in both directions.
        for (const char *const page : {"Legal Info", "System Info", "Legal Info"}) {
            QVERIFY(Answers::press(*dialog, page));
            QCOMPARE(shown(*dialog)[0].contains("System Home:"), page == QString("System Info"));
        }
        // Only for documents that exist.
        QCOMPARE(shown(*dialog).filter(QRegularExpression("^\\[")).join(' '), "[OK] [System Info] [Legal Info]");

        // The list of plug-ins
        PluginLibrary builtin(PluginLibrary::builtin), toner(globals->userHome + "/Plugins/Toner");
        QVERIFY(QDir().mkpath(toner.path));
        toner.manifest.setName("Toner");
        toner.manifest.setIdentifier("example.toner");
        toner.manifest.setMajorVersion(1);
        toner.manifest.setMinorVersion(2);
        toner.manifest.setBugfixVersion(3);
        // Declared after the two libraries, so it is destroyed before them and the manager gets
        // its former list back while they still exist.
        const QScopedValueRollback plugins(PluginManager::instance()->libraries, {&builtin, &toner});
        // Takes what follows the first separator line and reduces the column spacing to single
        // spaces. The built-in library is not listed, and the folder of the user is abbreviated in
        // the path.
        QCOMPARE(SystemInfoDialog::report().section("==\n", 1).simplified(), "Name: Toner Identifier: example.toner Version: 1.2.3 Path: <User Home>/Plugins/Toner " + QString(52, '='));
    }

    void someSettingsAreCopied()
    {
        SettingsCommands commands(m_window.get());
        QList<AssetPtr<VersionAsset>> photos;
        for (const char *const name : {"a.jpg", "b.jpg"}) {
            m_catalog->addPhoto(name);
            photos += PhotoCatalog::addVersion(m_catalog->master(name));
        }
        // The dialog is looked up further down as the first one in the window. This call must
        // therefore leave the following steps unaffected.
        act(ActionTable::CopySelectiveSettings); // without a photo
        Settings look(true);
        look.mainLayer()->options->set(Options::exposureval, 1.5);
        look.mainLayer()->options->set(Options::sat, 20);
        look.mainLayer()->options->set(Options::whitetype, int(Options::ClickedWhite));
        look.mainLayer()->options->set(Options::kelvin, 4000);
        look.mainLayer()->options->set(Options::tint, 12);
        // A click on grey, which has no meaning for other photos.
        look.mainLayer()->options->set(Options::lkelvin, 5000);
        // The "&" in the first name tests the escaping: a button would take a single one as the
        // mark of a shortcut key, so "Sky && sea" is expected in the dialog.
        for (const int id : {1, 2})
            look.addLayer(SettingsLayer(OptionList(true), id, id))->name = id == 1 ? "Sky & sea" : "Layer 2";
        photos[0]->settingsAsset()->changeSettings(&look);
        select({photos[0]});
        QTRY_COMPARE(Desk::instance().photo.options().get(Options::exposureval), 1.5);
        QLineEdit typing;
        // Imitates a field in which the user is still typing when the command is chosen. Its
        // change is stored when the editing ends, and the hue of 5 in the dialog and in the copy
        // shows that this happens before the settings are read.
        connect(&typing, &QLineEdit::editingFinished, &typing, [&] {
            auto change = Settings::withMainLayer();
            change.mainLayer()->options->set(Options::hue, 5);
            Commander::the()->push(new BulkSettingsChangedCmd({photos[0]->dbId()}, &change, "Typed"));
        });
        typing.show();
        // On the offscreen platform, messages take the focus.
        QTRY_VERIFY((typing.activateWindow(), typing.setFocus(), typing.hasFocus()));
        QTest::keyClicks(&typing, "5");
        act(ActionTable::CopySelectiveSettings);
        auto *dialog = m_window->findChild<CSettingsTreeDialog *>();
        QVERIFY(dialog && dialog->isVisible());
        QCOMPARE(shown(*dialog), lines(R"(
            [ ] Auto Correction
            [ ] IPTC
            [ ] RAW Noise
            [-] Color Balance
            [ ] Layers
            [ ] Redeye
            [ ] Color Management
            [ ] Lens Correction
            [ ] Rotation
            [ ] Crop
            [ ] Local Contrast
            [ ] Selective Color
            [ ] Curves
            [ ] Metadata
            [ ] Sharpening
            [-] Exposure
            [ ] Mirror
            [-] White Balance
            [ ] GPS
            [ ] Noise Removal
            {*Main Layer: Basic | Main Layer: Advanced}
            = Adjustment Layers
              [ ] Sky && sea
              [ ] Layer 2
            [All]
            [None]
            [Reset]
            [OK]
            [Cancel])"));
        // Kept to check later that the dialog can return to its initial state.
        const QStringList proposed = shown(*dialog);
        QVERIFY(Answers::press(*dialog, "All"));
        QCOMPARE(shown(*dialog).filter("[ ]"), QStringList());
        // Except for values that depend on the photo.
        QCOMPARE(shown(*dialog).filter("[-]"), (QStringList{"[-] IPTC", "[-] Rotation"}));
        QVERIFY(Answers::press(*dialog, "Reset"));
        QCOMPARE(shown(*dialog).filter("[-]"), (QStringList{"[-] Color Balance", "[-] Exposure", "[-] White Balance"}));
        // "All" has also selected the layers, and "Reset" leaves them selected. Pressing each once
        // switches it off, which gives the initial state again.
        QVERIFY(Answers::press(*dialog, "Sky && sea") && Answers::press(*dialog, "Layer 2"));
        QCOMPARE(shown(*dialog), proposed);
        // Of the two layers, the second alone is chosen, so a copy that ignored the choice would
        // be noticed.
        QVERIFY(Answers::press(*dialog, "None") && Answers::press(*dialog, "Exposure") && Answers::press(*dialog, "White Balance") && Answers::press(*dialog, "Layer 2"));
        // A single setting of a group
        dialog->findChild<QTabWidget *>()->setCurrentIndex(1);
        // The clicked white, stored as 4000 and 12, appears as a custom white with 6667 and 6.
        // These are also the numbers that are copied in the end.
        QCOMPARE(shown(*dialog).filter(QRegularExpression("^  .*(Hue|Exposure Adj|White Balance|Color Te|Color Ti)")).join('|').remove("  - "),
                 "[ ] Hue | 5|[x] Exposure Adjustment | 1.5|[ ] Enable Auto White Balance | Off|[x] White Balance Preset | Custom Kelvin|[ ] Color Temperature | 6667|[ ] Color Tint | 6");
        QAbstractItemModel &tree = *dialog->findChild<QTreeView *>()->model();
        // Searches all levels for the exact text, so "Exposure" doesn't find "Exposure
        // Adjustment". If nothing matches, the index is invalid.
        const auto row = [&](const char *name) { return tree.match(tree.index(0, 0), Qt::DisplayRole, name, 1, Qt::MatchExactly | Qt::MatchRecursive).value(0); };
        const auto *const view = dialog->findChild<QTreeView *>();
        QStringList clicked;
        const QSignalSpy painted(&tree, &QAbstractItemModel::dataChanged);
        for (int i = 0; i < 3; ++i) {
            // The offset of 9 and 8 pixels hits the check box of the row. Three clicks go through
            // all, none and partial, and the last one brings back the single setting chosen
            // before.
            QTest::mouseClick(view->viewport(), Qt::LeftButton, {}, view->visualRect(row("Exposure")).topLeft() + QPoint(9, 8));
            clicked += shown(*dialog).filter("] Exposure |");
        }
        QCOMPARE(clicked, (QStringList{"- [x] Exposure | ", "- [ ] Exposure | ", "- [-] Exposure | "}));
        // The rows below a group must be repainted too when its box changes.
        QVERIFY(std::ranges::any_of(painted, [&](const QVariantList &change) { return change[0].toModelIndex().parent() == row("Exposure"); }));
        // On its name.
        QTest::mouseClick(view->viewport(), Qt::LeftButton, {}, view->visualRect(row("Exposure")).topLeft() + QPoint(50, 8));
        QCOMPARE(shown(*dialog).filter("] Exposure |"), QStringList("-* [-] Exposure | "));
        // Exposure Adjustment was the one selected setting of its group, so the group becomes
        // unchecked. Hue is now one of several in Color Balance, which becomes partially checked.
        QVERIFY(tree.setData(row("Exposure Adjustment"), Qt::Unchecked, Qt::CheckStateRole) && tree.setData(row("Hue"), Qt::Checked, Qt::CheckStateRole));
        QCOMPARE(row("Exposure").data(Qt::CheckStateRole), int(Qt::Unchecked));
        QCOMPARE(row("Color Balance").data(Qt::CheckStateRole), int(Qt::PartiallyChecked));
        // A new spy, as the first one already holds signals for the group from the earlier clicks.
        const QSignalSpy repainted(&tree, &QAbstractItemModel::dataChanged);
        QVERIFY(tree.setData(row("Exposure Adjustment"), Qt::Checked, Qt::CheckStateRole));
        QVERIFY(std::ranges::any_of(repainted, [&](const QVariantList &change) { return change[0].toModelIndex() == row("Exposure"); }));
        // Column 1 shows the values and has no check boxes, so the model must refuse the change.
        QVERIFY(!tree.setData(row("Exposure").siblingAtColumn(1), Qt::Checked, Qt::CheckStateRole));
        dialog->findChild<QTabWidget *>()->setCurrentIndex(0);
        // The groups on the first tab must follow the changes made to single settings on the
        // second.
        QCOMPARE(shown(*dialog).filter("[-]"), (QStringList{"[-] Color Balance", "[-] Exposure", "[-] White Balance"}));
        dialog->findChild<QTabWidget *>()->setCurrentIndex(1);
        // The size and the open tab are expected again when the dialog for the default settings
        // opens below.
        dialog->resize(700, 600);
        QVERIFY(Answers::press(*dialog, "OK"));
        QVERIFY(!CopiedSettings::get()->mainLayer()->options->contains(Options::lkelvin));
        // The checked white balance preset takes the temperature and the tint along, although
        // their own rows are unchecked. The saturation of 20 was not chosen and is missing.
        QCOMPARE(PhotoCatalog::values(*CopiedSettings::get()), (QMap<int, QString>{{0, "exposureval=1.5, hasSettings=1, hue=5, kelvin=6667, tint=6, whitetype=7"}, {1, "-name=Layer 2"}}));
        // Otherwise the search for the next settings dialog could find this one.
        delete dialog;
        select({photos[1]});
        act(ActionTable::PasteSettings);
        const auto copied = [&] { return photos[1]->settingsAsset()->settings(); };
        QTRY_COMPARE(PhotoCatalog::exposure(*copied()), 1.5);
        QCOMPARE(copied()->mainLayer()->options->get(Options::sat), 0);
        QCOMPARE(copied()->mainLayer()->options->get(Options::hue), 5);
        // These are the main layer and "Layer 2".
        QCOMPARE(copied()->layersByID.size(), 2u);

        select(photos);
        act(ActionTable::RebuildPreviews);
        const ImportPreviewTable &waiting = CatalogTables::instance().importPreviewTable;
        // The previews are first just noted in the table. Both photos wait there until the manager
        // is started, and then the table becomes empty.
        QTRY_VERIFY(waiting.containVersion(photos[0]->dbId()) && waiting.containVersion(photos[1]->dbId()));
        PreviewManager::instance()->init();
        QTRY_COMPARE(waiting.count(), 0);
        // Created after the first round, so what it records can't come from that work. A status
        // with remaining work shows that the second round began, even if it is over before the
        // table is looked at.
        const QSignalSpy work(WorkieHub::instance(), &WorkieHub::statusChanged);
        act(ActionTable::RebuildPreviews); // starts immediately
        const auto hasBegun = [](const QVariantList &status) { return status[0].value<WorkStatus>().remaining > 0; };
        QTRY_VERIFY(std::ranges::any_of(work, hasBegun));
        QTRY_COMPARE(waiting.count(), 0);

        // The default settings for new photos
        globals->defaultsFolder = globals->userHome + "/defaults/";
        act(ActionTable::SaveRenderedDefault);
        dialog = m_window->findChild<CSettingsTreeDialog *>();
        QVERIFY(dialog && dialog->isVisible());
        QCOMPARE(dialog->windowTitle(), "Default Settings for JPEG and TIFF Files");
        QCOMPARE(dialog->findChild<QTabWidget *>()->currentIndex(), 1); // the tab that was used last
        QCOMPARE(dialog->size(), QSize(700, 600));
        QVERIFY(Answers::press(*dialog, "OK"));
        QTRY_VERIFY(QFile::exists(globals->defaultsFolder + "DefaultRendered.xmp"));
    }

    void aKeyCopiesItsSet()
    {
        const SettingsCommands commands(m_window.get());
        const CopySets copySets(m_window.get());
        auto *const copySet = new CopySetData;
        copySet->name = copySet->displayName = "Light";
        copySet->shortcut = QKeySequence("F9");
        copySet->settings = std::make_unique<Settings>(true);
        // The set determines which settings are copied, not their values: the zeros here don't
        // appear in the result, which has the photo's 1.5 and 4000.
        copySet->settings->mainLayer()->options->set(Options::exposureval, 0.0);
        copySet->settings->mainLayer()->options->set(Options::kelvin, 0);
        copySets.controller()->addList({copySet});
        QList<AssetPtr<VersionAsset>> photos;
        for (const char *const name : {"a.jpg", "b.jpg"}) {
            m_catalog->addPhoto(name);
            photos += PhotoCatalog::addVersion(m_catalog->master(name));
        }
        Settings look(true);
        look.mainLayer()->options->set(Options::exposureval, 1.5);
        look.mainLayer()->options->set(Options::sat, 20);
        look.mainLayer()->options->set(Options::whitetype, int(Options::ClickedWhite));
        look.mainLayer()->options->set(Options::kelvin, 4000);
        look.mainLayer()->options->set(Options::tint, 12);
        // A click on grey, which has no meaning for other photos.
        look.mainLayer()->options->set(Options::lkelvin, 5000);
        photos[0]->settingsAsset()->changeSettings(&look);
        select({photos[0]});
        QTRY_COMPARE(Desk::instance().photo.options().get(Options::sat), 20);
        // Emitting the signal stands for pressing the key and doesn't depend on which window has
        // the focus.
        emit copySet->registeredShortcut()->activated();
        // Choosing the temperature also brings the tint and the type of white, while the
        // saturation of 20 stays out. The value of lkelvin is dropped here as well.
        QCOMPARE(PhotoCatalog::values(*CopiedSettings::get()).value(0), "exposureval=1.5, hasSettings=1, kelvin=4000, tint=12, whitetype=7");
        select({photos[1]});
        act(ActionTable::PasteSettings);
        QTRY_COMPARE(PhotoCatalog::exposure(*photos[1]->settingsAsset()->settings()), 1.5);
        QCOMPARE(photos[1]->settingsAsset()->settings()->mainLayer()->options->get(Options::sat), 0);
        copySets.controller()->addList({});
    }

    void submenusFollowTheirActions()
    {
        QWidget window;
        ZoltriMenuBar bar(&window);
        Desk::instance().actions.connect(ActionTable::NewCatalog, this, [] {});
        QMenu &file = *bar.actions()[0]->menu();
        // The menu is prepared three times, with no entry, one and two in the group. Each entry
        // must appear once in the end, so filling the submenu again must not repeat the earlier
        // ones.
        for (const char *const entry : {"", "Web", "Mail"}) {
            if (*entry)
                Desk::instance().actions.group(28)->addAction(new QAction(entry, m_window.get()));
            emit file.aboutToShow();
        }
        QCOMPARE(shown(file), lines(R"(
            New Catalog..., Ctrl+N
            ---
            Export with Batch Preset
              Web
              Mail
            ---
            ---
            ---)"));

        window.show();
        QTest::mouseClick(&bar, Qt::LeftButton, {}, bar.actionGeometry(bar.actions()[0]).center());
        QTRY_VERIFY(file.isVisible());
        QTest::keyClick(&file, Qt::Key_Escape); // closes all menus
        QVERIFY(!file.isVisible() && !bar.activeAction() && !bar.hasFocus());
        // With the menus closed, the key goes to the window, which must stay open.
        QTest::keyClick(&window, Qt::Key_Escape);
        QVERIFY(window.isVisible());
    }

    /// Must be the last test: a catalog that can't be used ends the program, and then no question is answered any more.
    void keywordsNeedTheirCatalog()
    {
        FileCommands commands(m_window.get());
        const QString list = m_catalog->user().file("keywords.txt");
        QVERIFY(SafeFile::write(list, "Sky\n"));
        // Uses a catalog number other than that of the test catalog, so the list can be read but
        // its keywords can't be stored.
        commands.importKeywords(9);
        Answers::path(list);
        QTRY_VERIFY(m_catalog->user().messages.contains("Import Keywords: The keywords of \"" + list + "\" could not be imported: the catalog can't be written to"));
    }

private:
    // Triggers an action like a choice from the menu and waits until its steps are complete. A
    // failed check in here leaves just this function: the test is marked as failed, but the caller
    // continues.
    static void act(int id)
    {
        QVERIFY(Desk::instance().actions[id]->isVisible());
        // trigger() does nothing for a disabled action, so the action is enabled regardless of the
        // current selection.
        Desk::instance().actions[id]->setEnabled(true);
        Desk::instance().actions[id]->trigger();
        QTRY_VERIFY(!Commander::the()->isBusy());
    }

    // Declared before the window, so it is also destroyed after it if cleanup() hasn't already
    // removed both.
    std::unique_ptr<DeskCatalog> m_catalog;
    std::unique_ptr<QWidget> m_window;
    QStringList m_pages; ///< pages opened in the web browser
};

GLINTMARK_TEST(MenuCommandsTest)
#include "MenuCommandsTest.moc"
