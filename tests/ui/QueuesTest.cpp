#include "Asset/PhotoCatalog.h"

#include "Commands/Commander.h"
#include "Asset/naming/Rename.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BuiltInQueues.h"
#include "batch/queues/QueueHub.h"
#include "batch/work/BatchItem.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "print/PrintControllerAsset.h"
#include "print/PrintQueue.h"
#include "support/PaintedTexts.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/DialogControls.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/CatalogChoice.h"
#include "ui/dialogs/prompts/JobNamePrompt.h"
#include "ui/metaedit/fields/CIptcDataManager.h"
#include "ui/open/LooseFilesAsset.h"
#include "ui/queues/ExportTabWidget.h"
#include "ui/queues/NewBatchSettingsDialog.h"
#include "ui/queues/PagePreview.h"
#include "ui/queues/PrintQueueDialog.h"
#include "ui/queues/QueueKind.h"
#include "ui/queues/QueueModel.h"
#include "ui/queues/QueueTableView.h"
#include "ui/shortcuts/HotkeyDialog.h"

#include <QComboBox>
#include <QDialogButtonBox>
#include <QFileDialog>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QScreen>
#include <QScrollArea>
#include <QSignalSpy>
#include <QStringListModel>
#include <QToolButton>
#include <QTreeWidget>

using namespace TestSupport;

/// Lists of queues, and the dialog with their settings.
class QueuesTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<PhotoCatalog> m_catalog;
    QList<DbIndex> m_answers; ///< the catalogs that the user selects

private slots:
    void init() { m_catalog = std::make_unique<PhotoCatalog>(); }
    void cleanup()
    {
        Desk::destroy();
        BatchControllerAsset::destroy();
        PrintControllerAsset::destroy();
        QueueHub::destroy();
        Commander::destroy();
        m_catalog.reset();
    }

    void listsFollowTheirQueues()
    {
        struct Busy : BatchQueue
        {
            using BatchQueue::BatchQueue;
            int totalCount() const override { return 2; }
            int activeCount() const override { return 1; }
            int completedCount() const override { return 4; }
        };
        QueueHub &hub = *QueueHub::instance();
        hub.add(new FileExportBatch(FileExportBatch::Export));
        BatchQueue *const web = new BatchQueue("Web"), *const busy = new Busy("Prints"), *const temporary = new BatchQueue("Web ^^^copy");
        temporary->isTempQueue = true;
        hub.add(web);
        hub.add(temporary);
        globals->settings.setValue(QueueKind::batch().selectedKey(), "Web");
        QueueTableView list(QueueKind::batch());
        QCOMPARE(list.model()->rowCount(), 1); // without built-in and temporary queues
        QCOMPARE(list.selectedItem(), web);
        hub.isLoading = true;
        auto *const stored = new BatchQueue("Stored");
        hub.add(stored);
        hub.isLoading = false;
        QCOMPARE(list.selectedItem(), web); // the last selection of the user
        hub.remove(stored);

        hub.add(busy);
        QCOMPARE(list.model()->index(1, QueueModel::NameColumn).data().toString(), "Prints (4 of 7)");
        QCOMPARE(list.model()->index(1, QueueModel::NameColumn).data(Qt::EditRole).toString(), "Prints");
        QCOMPARE(globals->settings.value(QueueKind::batch().selectedKey()).toString(), "Prints");

        QSignalSpy renamed(static_cast<QueueModel *>(list.model()), &QueueModel::renameItem);
        for (const char *const unchanged : {" ", "Web"})
            QVERIFY(list.model()->setData(list.model()->index(0, QueueModel::NameColumn), unchanged));
        QCOMPARE(renamed.size(), 0);
        QVERIFY(list.model()->setData(list.model()->index(0, QueueModel::NameColumn), "Net"));
        QCOMPARE(renamed.size(), 1);

        // Progress updates don't interrupt typing
        list.edit(list.model()->index(1, QueueModel::NameColumn));
        auto *const line = list.findChild<QLineEdit *>();
        QVERIFY(line && line->text() == "Prints");
        line->selectAll();
        line->insert("Pr");
        const QSignalSpy updated(list.model(), &QAbstractItemModel::dataChanged);
        busy->report();
        QCOMPARE(updated.size(), 1);
        QCOMPARE(line->text(), "Pr");

        const QModelIndex shortcut = list.model()->index(1, QueueModel::HotkeyColumn);
        QVERIFY(!(shortcut.flags() & Qt::ItemIsEditable)); // the input would become the queue's name

        hub.remove(web);
        QCOMPARE(list.model()->rowCount(), 1);
        const auto *const hint = list.findChild<QLabel *>(); // explains how to add queues
        QVERIFY(hint->isHidden());
        hub.remove(busy);
        QVERIFY(!hint->isHidden());
        hub.add(new BatchQueue("Net"));
        QVERIFY(hint->isHidden());
    }

    void namesAreThoseThatFilesCanHave()
    {
        const QStringListModel queues({"Web"});
        QWidget parent;
        auto *const line = qobject_cast<QLineEdit *>(QueueTableViewDelegate().createEditor(&parent, {}, queues.index(0)));
        QVERIFY(line);
        const std::pair<const char *, bool> names[] = {{"Müller 8x10", true}, {"Web (small) & co", true}, {"写真", true}, {" Web", false}, {"a/b", false}, {"", false}};
        for (const auto &[name, isGood] : names) {
            line->setText(QString::fromUtf8(name));
            QVERIFY2(line->hasAcceptableInput() == isGood, name);
        }
    }

    void theAddTabStaysLast()
    {
        ExportTabWidget tabs;
        QVERIFY(tabs.createAddTab());
        QVERIFY(!tabs.createAddTab());
        for (const char *name : {"a", "b", "c"}) {
            tabs.addTab(new QWidget, name);
            QCOMPARE(tabs.tabText(tabs.currentIndex()), name);
        }
        tabs.insertTab(0, new QWidget, "first");
        QCOMPARE(tabs.currentIndex(), 0);
        QCOMPARE(tabs.tabText(3), "c");
        QVERIFY(!tabs.isTabEnabled(4));
        tabs.setCurrentIndex(3);
        tabs.removeTab(3);
        QCOMPARE(tabs.tabText(tabs.currentIndex()), "b");
        tabs.setAddTabEnable(false);
        QCOMPARE(tabs.count(), 3);
        QCOMPARE(tabs.pageCount(), 3);
        tabs.addTabMenu()->addAction("One more"); // can't be added at the moment
        tabs.show();
        QTest::mouseClick(tabs.tabBar(), Qt::LeftButton, {}, tabs.tabBar()->tabRect(2).center());
        QVERIFY(!tabs.addTabMenu()->isVisible());
    }

    void theDialogKeepsWhatItShows()
    {
        BatchQueue queue("Web");
        queue.dstDirMode = BatchQueue::AskOnce;
        queue.dstDir = "/out/[year]";
        auto gallery = std::make_unique<GalleryOutputFormat>();
        gallery->quality = 70;
        gallery->outputProfileName = "Paper";
        gallery->embed.profilePath = "/profiles/paper.icc";
        queue.outputs.push_back(std::move(gallery));
        auto copy = std::make_unique<CopyOutputFormat>();
        copy->importInto(QUuid::createUuid(), "On a disk that is away");
        queue.outputs.push_back(std::move(copy));
        queue.outputs.push_back(std::make_unique<CopyOutputFormat>());
        NewBatchSettingsDialog dialog;
        dialog.setConfig(queue);
        QCOMPARE(dialog.findChild<ExportTabWidget *>()->currentIndex(), 0);
        // The mouse wheel only scrolls
        for (const QScrollArea *const page : dialog.findChildren<QScrollArea *>())
            for (QComboBox *const box : page->findChildren<QComboBox *>())
                turnWheel(box, {5, 5}, {0, -120});
        BatchQueue read;
        dialog.saveConfig(read);
        QCOMPARE(read.name(), "Web");
        QCOMPARE(read.dstDirMode, BatchQueue::AskOnce);
        QCOMPARE(read.dstDir, queue.dstDir);
        QCOMPARE(read.outputs.size(), 3u);
        const auto *const found = dynamic_cast<const GalleryOutputFormat *>(read.outputs[0].get());
        QVERIFY(found && found->quality == 70 && found->embed.profilePath == "/profiles/paper.icc" && found->width1 == -1 && found->scaleMode == FileOutputFormat::DoNotResize);
        const auto *const away = dynamic_cast<const CopyOutputFormat *>(read.outputs[1].get()), *const fresh = dynamic_cast<const CopyOutputFormat *>(read.outputs[2].get());
        QVERIFY(away && fresh);
        QCOMPARE(away->importSettings.libraryLoc, "On a disk that is away");
        // The catalog that the dialog shows.
        QCOMPARE(QUuid(fresh->importSettings.libraryUuid), DbManager::instance()->guid(PhotoCatalog::catalog));

        QStringList hints; // the placeholder of the empty folder field, for each type of destination
        QComboBox *const destination = dialog.findChildren<QComboBox *>()[0];
        for (const QWidget *const control : DialogControls::of(dialog))
            for (int mode = 0; DialogControls::label(control) == "Folder" && mode < destination->count(); ++mode) {
                destination->setCurrentIndex(mode);
                hints += static_cast<const QLineEdit *>(control)->placeholderText();
            }
        QCOMPARE(hints, (QStringList{"the photo's own folder", "", "proposed when asked", "proposed when asked"}));
    }

    void theDestinationFitsTheFolder()
    {
        NewBatchSettingsDialog dialog;
        auto *const destination = dialog.findChild<QComboBox *>();
        QLineEdit *const folder = dialog.findChildren<QLineEdit *>()[1];
        for (const auto &[typed, mode] : {std::pair("Web", BatchQueue::Relative), {"/Web", BatchQueue::Relative}, {"/tmp/Web", BatchQueue::Fixed}}) {
            folder->clear();
            QTest::keyClicks(folder, typed);
            QCOMPARE(destination->currentIndex(), mode);
        }
        destination->setCurrentIndex(BatchQueue::Relative);
        QCOMPARE(folder->text(), "");
    }

    void eachControlHasItsValue_data()
    {
        QTest::addColumn<int>("type");
        QTest::addColumn<QStringList>("effects");
        const QStringList all{"Name: name=Webx", "Destination: dstdirmode=fixed", "Folder: dstdir=x", "Make this output: enabled=false", "File name: rename=x",
                              "Subfolder: subdir=x", "Ask for the job name every time: askForJob=false", "Replace existing files: allowoverwrite=true"};
        const QStringList pictures{"Size: newscalemode=2", "Size: width1=801", "×: height1=601", "Do not enlarge: dontenlarge=false", "Rendering: mipQuality=1",
                                   "Resolution: dpi=151", "Profile: outputProfileName=Pro Photo RGB, outputProfilePath=ProPhotoRGB.icm",
                                   "Profile: m_embedProfile=false", "EXIF: m_embedExif=false", "XMP: m_embedXMP=false", "IPTC: m_embedIPTC=false",
                                   "Copyright: m_embedCopyright=false"};
        QTest::newRow("picture") << int(OutputFormat::File) << all + QStringList{"Format: fileformat=tif8", "Quality is off"} + pictures;
        QTest::newRow("gallery") << int(OutputFormat::Gallery) << all + QStringList{"Quality: quality=86"} + pictures
                + QStringList{"Thumbnails: thumbWidth=65", "×: thumbHeight=65", "Previews: previewWidth=321", "×: previewHeight=241", "Style: gallerystyle=row",
                              "Title: galleryTitle=x", "Heading: galleryHeading=x", "Show metadata: galleryOutputMetaData=true", "Metadata set: galleryMetaDataSet=Default",
                              "Names under thumbnails: showThumbNames=true"};
        QTest::newRow("copy") << int(OutputFormat::Copy) << all
                + QStringList{"Move instead of copying: removeoriginal=true", "Import into a catalog: importaftercopy=true", "Ask every time: promptforlibrary=true", "Catalog: "};
    }
    void eachControlHasItsValue()
    {
        QFETCH(const int, type);
        BatchQueue queue("Web");
        queue.setFilePath(BatchQueue::buildFilename("Web"));
        queue.outputs.push_back(OutputFormat::make(OutputFormat::Type(type)));
        if (auto *const picture = dynamic_cast<FileOutputFormat *>(queue.outputs.front().get())) {
            picture->scaleMode = FileOutputFormat::ResizeWidthHeight;
            picture->width1 = 800;
            picture->height1 = 600;
        }
        if (auto *const gallery = dynamic_cast<GalleryOutputFormat *>(queue.outputs.front().get())) {
            CIptcDataManager::instance().sets().setList({{0, "Default", {}, false, {";title"}}, {0, "Small", {}, false, {";Date"}}});
            CIptcDataManager::instance().sets().saveSets();
            gallery->galleryOutputMetaData = false;
        }
        NewBatchSettingsDialog dialog;
        dialog.setConfig(queue);
        const auto stored = [&] {
            dialog.saveConfig(queue);
            queue.saveQueue();
            return DialogControls::valuesIn(queue.filePath());
        };
        QTEST(DialogControls::effects(dialog, stored).replaceInStrings(QRegularExpression("(batch|output1)/"), ""), "effects");
        const std::unique_ptr<BatchQueue> read(BatchQueue::loadQueue(queue.filePath()));
        NewBatchSettingsDialog next;
        next.setConfig(*read);
        QCOMPARE(DialogControls::values(next), DialogControls::values(dialog));
        QCOMPARE(shown(next), shown(dialog)); // including disabled controls
    }

    void outputsComeAndGo()
    {
        for (const char *const preset : {"Presets/Looks/Soft", "Presets/Looks/Warm", "Presets/Grey"})
            QVERIFY(PhotoCatalog::savePreset(preset, OptionList(true)));
        const QString profile = m_catalog->user().file("Paper.icm"), folder = m_catalog->user().file("out");
        QVERIFY(QFile::copy(globals->systemHome + "/Profiles/Adobe.icm", profile) && QDir().mkpath(folder));
        BatchQueue queue("Web");
        queue.outputs.push_back(OutputFormat::make(OutputFormat::Copy));
        NewBatchSettingsDialog dialog;
        dialog.setConfig(queue);
        dialog.show();
        auto *const tabs = dialog.findChild<ExportTabWidget *>();
        QTest::mouseClick(tabs->tabBar(), Qt::LeftButton, {}, tabs->tabBar()->tabRect(1).center());
        const QPointer<QMenu> menu = tabs->addTabMenu();
        QVERIFY(menu->isVisible());
        QCOMPARE(shown(*menu), lines(R"(
            Image File
            Web Gallery
            Copy of the Original)"));
        menu->actions()[0]->trigger();
        menu->close();
        Answers::path(folder);
        QVERIFY(Answers::press(dialog, "..."));
        QApplication::processEvents();
        QString start; // the folder in which the next file dialog starts
        Answers::next([&](QWidget *question) {
            start = static_cast<QFileDialog *>(question)->directory().path();
            static_cast<QDialog *>(question)->reject();
        });
        QVERIFY(Answers::press(dialog, "..."));
        QTRY_COMPARE(start, folder);

        // Presets are applied in the order in which they were checked. The second
        // time, the dialog starts with the previous selection.
        for (const QStringList &clicked : {QStringList{"Warm", "Grey", "Soft"}, QStringList{"Warm", "Warm"}}) {
            QVERIFY(Answers::press(dialog, clicked.size() == 3 ? "Presets..." : "Warm, Grey, Soft"));
            auto *const presets = qobject_cast<QDialog *>(QApplication::activeModalWidget());
            QVERIFY(presets);
            auto *const list = presets->findChild<QTreeWidget *>();
            for (const QString &name : clicked) {
                QTreeWidgetItem *const row = list->findItems(name, Qt::MatchExactly | Qt::MatchRecursive).value(0);
                row->setCheckState(0, row->checkState(0) == Qt::Checked ? Qt::Unchecked : Qt::Checked);
            }
            QCOMPARE(shown(*presets), lines(R"(
                - Looks
                  - [x] Soft
                  - [x] Warm
                - [x] Grey
                [OK]
                [Cancel])"));
            presets->accept();
        }
        for (const QString &path : {m_catalog->addPhoto("no profile.icm"), profile}) {
            for (QComboBox *const choice : dialog.findChildren<QComboBox *>())
                if (const int other = choice->findText("Other..."); other >= 0) {
                    choice->setCurrentIndex(other);
                    emit choice->activated(other);
                }
            Answers::path(path);
            QTRY_VERIFY(!QApplication::activeModalWidget());
            QVERIFY(shown(dialog).filter("*Other...").isEmpty()); // unchanged if nothing is selected
        }
        QCOMPARE(m_catalog->user().messages, (QStringList{"Select a Profile: Pictures can't be converted to the colors of " + m_catalog->file("no profile.icm") + '.'}));
        QCOMPARE(shown(dialog).replaceInStrings(folder, "/out"), lines(R"(
            Name
            "Web"
            Destination
            {Beside each photo | *In one folder | Ask every time | Ask once}
            Folder
            "/out"
            [...]
            [x] Make this output
            File name
            {} ""
            Subfolder
            "" none
            [x] Ask for the job name every time
            [ ] Replace existing files
            Presets
            [Grey, Soft, Warm]
            Format
            {*JPEG | TIFF, 8 bits | TIFF, 16 bits | PNG, 8 bits | PNG, 16 bits}
            Quality
            85, 1…100
            Size
            {*Do not Resize | Resize Width/Height | Resize Long/Short}
            any, 0…30000 off
            ×
            any, 0…30000 off
            [x] Do not enlarge off
            Rendering
            {*Normal | Proof (half size)}
            Resolution
            150 dpi, 1…20000
            Profile
            {Adobe RGB (1998) | sRGB | Pro Photo RGB | L-Star RGB | Apple RGB | CIERGB | ColorMatch RGB | NTSC (1953) | PAL/SECAM | SMPTE-C | WideGamut RGB | Bruce RGB | Ekta Space PS 5 | RIMM | *Paper | Other...}
            Embed
            [x] Profile
            [x] EXIF
            [x] XMP
            [x] IPTC
            [x] Copyright
            Afterwards
            [Sharpening...]
            [Open in...]
            {Copy of the Original | *Image File | }
            [OK]
            [Cancel])"));
        tabs->setCurrentIndex(0);
        QCOMPARE(shown(*tabs).replaceInStrings(DbManager::instance()->spec(PhotoCatalog::catalog).name, "My Catalog"), lines(R"(
            [x] Make this output
            File name
            {} ""
            Subfolder
            "" none
            [x] Ask for the job name every time
            [ ] Replace existing files
            Presets
            [Presets...] off
            [ ] Move instead of copying
            [ ] Import into a catalog
            [ ] Ask every time off
            Catalog
            {*My Catalog} off
            {*Copy of the Original | Image File | })"));
        tabs->addTabMenu()->actions()[1]->trigger();
        QCOMPARE(tabs->tabText(tabs->currentIndex()), "Web Gallery");
        tabs->setCurrentIndex(0);
        for (const int place : {2, 0}) // also closes a tab that isn't selected
            static_cast<QAbstractButton *>(tabs->tabBar()->tabButton(place, QTabBar::RightSide))->click();
        dialog.saveConfig(queue);
        QCOMPARE(queue.outputs.size(), 1u);
        QCOMPARE(queue.outputs[0]->presets, (QStringList{"Presets/Grey", "Presets/Looks/Soft", "Presets/Looks/Warm"}));
        NewBatchSettingsDialog again;
        again.setConfig(queue);
        QCOMPARE(shown(again), shown(dialog));
    }

    void asksWhatItDoesntKnow()
    {
        // The user selects folder "a" first, then "b"
        const struct
        {
            BatchQueue::DstDirMode mode;
            QString folders;
        } modes[] = {{BatchQueue::Relative, " "}, {BatchQueue::Fixed, "a a"}, {BatchQueue::Ask, "a b"}, {BatchQueue::AskOnce, "a a"}};
        for (const auto &[mode, folders] : modes) {
            BatchQueue queue("Web");
            queue.setFilePath(BatchQueue::buildFilename("Web"));
            queue.dstDirMode = mode;
            QStringList answers;
            for (const char *const folder : {"a", "b"}) {
                m_catalog->user().folder = folder;
                BatchQueue::Answers said;
                QVERIFY(queue.prompt(said));
                answers += said.dstDir;
            }
            QCOMPARE(answers.join(u' '), folders);
            if (mode == BatchQueue::Fixed)
                QCOMPARE(std::unique_ptr<BatchQueue>(BatchQueue::loadQueue(queue.filePath()))->dstDir, "a");
            queue.lastDestDir = "c"; // selected in the queue's menu
            BatchQueue::Answers next, last;
            QVERIFY(queue.prompt(next) && queue.prompt(last));
            QCOMPARE(next.dstDir + ' ' + last.dstDir, mode == BatchQueue::Ask ? "c b" : mode == BatchQueue::AskOnce ? "c c" : mode == BatchQueue::Fixed ? "a a" : " ");
            if (mode != BatchQueue::AskOnce)
                continue;
            NewBatchSettingsDialog dialog; // shows the answer
            dialog.setConfig(queue);
            dialog.saveConfig(queue);
            QCOMPARE(queue.lastDestDir + '|' + queue.dstDir, "c|"); // later answers are proposed, too
        }
        BatchQueue albums("Albums"); // starts with the queue's own folder, or otherwise with the last one
        albums.dstDirMode = BatchQueue::Ask;
        m_catalog->user().folder = m_catalog->photos();
        BatchQueue::Answers first;
        QVERIFY(albums.prompt(first));
        for (const char *const folder : {"", "/albums"}) {
            albums.dstDir = folder;
            BatchQueue::Answers said;
            QVERIFY(albums.prompt(said));
            QCOMPARE(m_catalog->user().startFolder, *folder ? "/albums" : m_catalog->photos());
        }

        BatchQueue queue("Jobs");
        queue.outputs.push_back(OutputFormat::make(OutputFormat::Copy));
        auto &copy = static_cast<CopyOutputFormat &>(*queue.outputs.front());
        copy.rename = "[jobname]";
        QStringList notices; // messages after the user has cancelled
        const auto readNotice = [&] {
            Answers::next([&](QWidget *notice) {
                notices += shown(*notice).join(' ');
                notice->close();
            });
        };
        const auto jobName = [&](const char *name) { // types the name; null: cancels
            Answers::next([name, readNotice](QWidget *question) {
                question->findChild<QComboBox *>()->setEditText(name);
                auto *const dialog = static_cast<QDialog *>(question);
                if (!name)
                    readNotice();
                name ? dialog->accept() : dialog->reject();
            });
            BatchQueue::Answers said;
            return queue.prompt(said) ? said.jobName : "none";
        };
        globals->settings.setValue("WarningDialog/batchNoLibrary/ShowWarning", false);
        BatchQueue somewhere("Web");
        somewhere.dstDirMode = BatchQueue::AskOnce;
        for (const char *const folder : {"", "a"}) { // the first time, the user cancels
            m_catalog->user().folder = folder;
            BatchQueue::Answers said;
            readNotice();
            QCOMPARE(somewhere.prompt(said), *folder != 0);
        }
        QApplication::processEvents();
        QCOMPARE(jobName(nullptr), "none");
        QCOMPARE(notices, lines(R"(
            (picture) The batch was not processed. Please choose a destination. [ ] Do not show me this message again. [OK]
            (picture) The batch was not processed. Please enter a job name. [ ] Do not show me this message again. [OK])"));
        QCOMPARE(jobName("Sea"), "Sea");
        globals->renamer->setCounters({{"job:Sea", 5}, {"job:Wood", 7}, {"seq", 3}});
        JobNamePrompt prompt(nullptr);
        QCOMPARE(shown(prompt), lines(R"(
            Job Name
            {*Sea | Wood} "Sea"
            [ ] Reset job sequence
            [OK]
            [Cancel])"));
        QVERIFY(Answers::press(prompt, "Reset job sequence") && Answers::press(prompt, "OK"));
        QCOMPARE(globals->renamer->counters(), (QMap<QString, int>{{"job:Sea", 1}, {"job:Wood", 7}, {"seq", 3}}));
        QVERIFY(shown(JobNamePrompt(nullptr)).contains("[x] Reset job sequence")); // also selected the next time
        globals->settings.remove("Dialogs/JobNamePrompt/ResetJobSeq");
        QCOMPARE(jobName("Wood"), "Wood");
        JobNamePrompt proposed(nullptr);
        QTest::keyClick(proposed.findChild<QLineEdit *>(), Qt::Key_Return);
        QCOMPARE(proposed.jobName(), "Wood");
        copy.askForJob = false;
        QCOMPARE(jobName("Sea"), "Sea");
        QCOMPARE(jobName("Wood"), "Sea");
        QApplication::processEvents(); // without a question

        // The catalog to which copies are added
        const auto before = std::exchange(chooseCatalog, [asked = 0, this](const QString &, DbIndex) mutable { return m_answers.value(asked++); });
        copy.importAfterCopy = copy.promptForLibrary = true;
        m_answers = {0, PhotoCatalog::catalog, PhotoCatalog::catalog, PhotoCatalog::catalog};
        QCOMPARE(jobName(nullptr), "none");
        QVERIFY(queue.promptForLibrary(true));
        QCOMPARE(QUuid(copy.importSettings.libraryUuid), DbManager::instance()->guid(PhotoCatalog::catalog));
        QVERIFY(queue.promptForLibrary(true)); // the catalog is already known
        for (const bool isAway : {false, true}) { // asks each time, or if the catalog isn't open
            copy.promptForLibrary = !isAway;
            if (isAway)
                copy.importSettings.libraryUuid = QUuid::createUuid().toString();
            QVERIFY(queue.promptForLibrary(false));
            QCOMPARE(QUuid(copy.importSettings.libraryUuid), DbManager::instance()->guid(PhotoCatalog::catalog));
            QCOMPARE(copy.promptForLibrary, !isAway);
        }
        copy.enabled = false;
        copy.promptForLibrary = true;
        QVERIFY(queue.promptForLibrary(false)); // a disabled output needs no catalog
        chooseCatalog = before;

        copy.presets = {"Presets/gone"};
        copy.enabled = true;
        copy.importAfterCopy = false;
        for (const bool isAgreed : {false, true}) {
            m_catalog->user().answer = isAgreed;
            QCOMPARE(jobName("Sea"), isAgreed ? "Sea" : "none");
        }
        copy.enabled = m_catalog->user().answer = false;
        BatchQueue::Answers said;
        QVERIFY(queue.prompt(said)); // a disabled output doesn't need its presets
    }

    void queuesHaveTheirMenu()
    {
        QueueHub &hub = *QueueHub::instance();
        auto *const web = new BatchQueue("Web");
        web->setFilePath(BatchQueue::buildFilename("Web"));
        web->dstDirMode = BatchQueue::AskOnce;
        web->lastDestDir = "/out";
        QVERIFY(web->saveQueue());
        hub.add(web);
        QueueTableView list(QueueKind::batch());
        list.resize(300, 300);
        list.show();
        const auto names = [&] {
            QStringList names;
            for (int row = 0; row < list.model()->rowCount(); ++row)
                names += list.model()->index(row, QueueModel::NameColumn).data().toString();
            return names.join(u' ');
        };
        const auto menu = [&](int row, const QString &entry = {}) { return Answers::menu(list.viewport(), list.visualRect(list.model()->index(row, QueueModel::NameColumn)).center(), entry); };
        QCOMPARE(Answers::menu(list.viewport(), {50, 280}), "New...");
        QCOMPARE(menu(0, "Duplicate"), "Settings..., Process a folder (include subfolders)..., (Run), (Job Name), Set..., Clear, Destination Folder, Set..., Clear, New..., "
                                       "Duplicate, Delete, Rename, Set shortcut...");
        QCOMPARE(names(), "Web Web copy");
        QCOMPARE(Commander::the()->undoText(), "Duplicate batch 'Web'");
        list.setCurrentIndex(list.model()->index(0, QueueModel::NameColumn));
        Answers::hold(Qt::ShiftModifier);
        // Independent of the pointer's position.
        QContextMenuEvent byKey(QContextMenuEvent::Keyboard, {50, 280}, list.viewport()->mapToGlobal(QPoint(50, 280)));
        QApplication::sendEvent(list.viewport(), &byKey);
        Answers::hold({});
        auto *const opened = qobject_cast<QMenu *>(QApplication::activePopupWidget());
        QVERIFY(opened && shown(*opened).contains("Process a folder (no subfolders)..."));
        opened->close();
        menu(0, "Settings...");
        auto *const settings = qobject_cast<QDialog *>(QApplication::activeModalWidget());
        QVERIFY(settings);
        QCOMPARE(settings->windowTitle(), "Batch Settings");
        settings->reject();
        menu(0, "Clear");
        QVERIFY(web->lastDestDir.isNull());
        const QString folder = m_catalog->user().file("out");
        QVERIFY(QDir().mkpath(folder));
        menu(0, "Set...");
        Answers::path(folder);
        QTRY_COMPARE(web->lastDestDir, folder);
        web->dstDirMode = BatchQueue::Relative; // only the job name is unknown
        web->lastJobName = "Old";
        web->outputs.push_back(OutputFormat::make(OutputFormat::File));
        web->outputs[0]->rename = "[jobname]";
        menu(0, "Set...");
        auto *const job = list.findChild<JobNamePrompt *>();
        QVERIFY(job && job->isVisible());
        job->findChild<QComboBox *>()->setEditText("Sea");
        job->accept();
        QVERIFY(web->lastJobName.isNull()); // the next run asks again, and suggests this name
        QCOMPARE(JobNamePrompt(nullptr).jobName(), "Sea");
        menu(0, "Set shortcut...");
        auto *const keys = list.findChild<HotkeyDialog *>();
        QVERIFY(keys && keys->isVisible());
        QTest::keyClick(keys, Qt::Key_J, Qt::ControlModifier);
        const QSignalSpy updated(list.model(), &QAbstractItemModel::dataChanged);
        keys->accept();
        QVERIFY(!updated.isEmpty());
        QCOMPARE(list.model()->index(0, QueueModel::HotkeyColumn).data().toString(), "Ctrl+J");
        QCOMPARE(std::unique_ptr<BatchQueue>(BatchQueue::loadQueue(web->filePath()))->hotkey, QKeySequence("Ctrl+J"));
        menu(1, "Rename");
        auto *const line = list.findChild<QLineEdit *>();
        QVERIFY(line);
        line->setText("Print");
        QTest::keyClick(line, Qt::Key_Return);
        QTRY_COMPARE(names(), "Web Print");
        QCOMPARE(Commander::the()->undoText(), "Rename batch 'Web copy'");
        auto *const print = static_cast<BatchQueue *>(QueueKind::batch().queues()[1]);
        print->setPaused(true);
        print->queueItem(new BatchItem);
        menu(1, "Delete");
        QCOMPARE(m_catalog->user().messages, QStringList("Delete: The batch could not be deleted because it contains items."));
        print->cancel();
        for (const bool isAgreed : {false, true}) {
            m_catalog->user().answer = isAgreed;
            menu(1, "Delete");
            QCOMPARE(names(), isAgreed ? "Web" : "Web Print");
        }
        QCOMPARE(Commander::the()->undoText(), "Delete batch 'Print'");
        for (const char *const before : {"Web Print", "Web Web copy", "Web"}) {
            Commander::the()->undo();
            QTRY_COMPARE(names(), before);
        }

        QueueTableView prints(QueueKind::print());
        prints.resize(300, 300);
        prints.show();
        const auto closeDialogs = [] {
            QStringList closed;
            for (QWidget *const window : QApplication::topLevelWidgets())
                if (auto *const dialog = qobject_cast<PrintQueueDialog *>(window); dialog && dialog->isVisible()) {
                    closed += dialog->windowTitle();
                    dialog->reject();
                }
            return closed.join(u'|');
        };
        QCOMPARE(Answers::menu(prints.viewport(), {50, 280}, "New..."), "New...");
        QCOMPARE(closeDialogs(), "Print Settings - new batch");
        for (int time = 0; time < 2; ++time) // two dialogs would overwrite each other's changes
            emit prints.activated(prints.model()->index(0, QueueModel::NameColumn));
        QCOMPARE(closeDialogs(), "Print Settings - new batch");
        QCOMPARE(Answers::menu(prints.viewport(), prints.visualRect(prints.model()->index(0, QueueModel::NameColumn)).center(), "Duplicate"),
                 "Settings..., Process a folder (include subfolders)..., (Print), New..., Duplicate, Delete, Rename, Set shortcut...");
        hub.add(new BatchQueue("No print"));
        QCOMPARE(shown(prints), (QStringList{"-  | new batch", "-*  | new batch copy"}));
        auto *const first = static_cast<PrintQueue *>(QueueKind::print().queues()[0]);
        first->queueItems({{{2, 1}, {2, 1}, "a.jpg"}});
        for (const bool isPaused : {true, false}) { // otherwise it would already be printing
            first->setPaused(isPaused);
            QCOMPARE(Answers::menu(prints.viewport(), prints.visualRect(prints.model()->index(0, QueueModel::NameColumn)).center()).contains("(Print)"), !isPaused);
        }
        first->forgetBatched();
        Answers::menu(prints.viewport(), {50, 280}, "New...");
        QCOMPARE(closeDialogs(), "Print Settings - new batch_1");
        auto gone = std::make_unique<PrintQueue>("Gone");
        gone->runDialog();
        gone.reset();
        QCOMPARE(closeDialogs(), ""); // closed together with its queue
        // Each list stores its own selection.
        QCOMPARE(QueueTableView(QueueKind::print()).selectedItem()->name(), "new batch_1");
        QCOMPARE(QueueTableView(QueueKind::batch()).selectedItem()->name(), "No print");
    }

    void aPrinterThatIsAwayStaysChosen()
    {
        PrintQueue queue("Album");
        queue.setFilePath(PrintQueue::buildFilename("Album"));
        queue.fileOutput = false;
        queue.printer = "Far away";
        PrintQueueDialog dialog(&queue, nullptr, false);
        QComboBox *printers = nullptr;
        for (QComboBox *const choice : dialog.findChildren<QComboBox *>())
            if (choice->findText("PDF File") == 0)
                printers = choice;
        QVERIFY(printers);
        const auto now = [&] { // and the contents of the file
            const std::unique_ptr<PrintQueue> read(PrintQueue::loadQueue(queue.filePath()));
            return printers->currentText() + (shown(dialog).contains("[Album.pdf]") ? " file" : "") + (shown(dialog).contains("[Properties...]") ? " properties" : "")
                + (!read ? QString() : read->fileOutput ? " to a file" : " to " + read->printer);
        };
        QCOMPARE(now(), "Far away properties");
        printers->setCurrentIndex(0);
        QCOMPARE(now(), "PDF File file to a file");
        queue.printer = "Near";
        printers->setCurrentText("Far away");
        QCOMPARE(now(), "Far away properties to Far away");
        queue.runDialog(); // opened again
        QCOMPARE(now(), "Far away properties to Far away");
        QVERIFY(!queue.fileOutput);
    }

    void photosArePrintedByTheirEntries()
    {
        QStringList files;
        for (const char *const name : {"a.jpg", "b.jpg", "c.jpg"})
            files += m_catalog->addPhoto(name);
        const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset(files));
        QCOMPARE(PhotoCatalog::load(opened), 0);
        auto *const queue = new PrintQueue("Album");
        queue->setFilePath(PrintQueue::buildFilename("Album"));
        QueueHub::instance()->add(queue);
        PrintQueueDialog dialog(queue, nullptr, false);
        int sent = 0;
        queue->send({opened->photos()[2].entry, opened->photos()[0].entry, {1, 999999}}, [&](int count) { sent = count; });
        QTRY_COMPARE(sent, 2);
        queue->send({opened->photos()[1].entry});
        QTRY_COMPARE(queue->items().size(), 3);
        auto *const list = dialog.findChild<QTreeWidget *>();
        const auto shown = [&] {
            QStringList rows;
            for (int row = 0; row < list->topLevelItemCount(); ++row)
                rows += list->topLevelItem(row)->text(0) + ' ' + list->topLevelItem(row)->text(1);
            return rows.join(", ");
        };
        const auto press = [&](const QString &text) { Answers::press(dialog, text); };
        QCOMPARE(shown(), "c.jpg Batched, a.jpg Batched, b.jpg Batched");
        press("Remove"); // nothing is selected
        list->topLevelItem(1)->setSelected(true);
        for (int click = 0; click < 2; ++click) { // after the removal, nothing is selected
            press("Remove");
            QCOMPARE(shown(), "c.jpg Batched, b.jpg Batched");
        }
        queue->fileName = m_catalog->user().file("album.pdf");
        dialog.show();
        for (QWidget *const field : DialogControls::of(dialog)) {
            if (!field->isVisible() || !DialogControls::isAny<QSpinBox, QLineEdit>(field))
                continue;
            field->setFocus();
            QTest::keyClick(field, Qt::Key_Return); // ends the typing
        }
        QCOMPARE(shown(), "c.jpg Batched, b.jpg Batched");
        press("Print");
        QTRY_COMPARE(queue->completedCount(), 2);
        QTRY_COMPARE(shown(), "");
        QTRY_VERIFY(QFile::exists(queue->fileName));
        QTRY_VERIFY(TestSupport::shown(dialog).contains("Printed: album.pdf"));
        emit PrintControllerAsset::instance()->printed("Another", "/another.pdf");
        emit PrintControllerAsset::instance()->printed("Album", {}); // printed on paper
        QVERIFY(TestSupport::shown(dialog).contains("Printed: album.pdf"));
        const QList<QLabel *> labels = dialog.findChildren<QLabel *>();
        QVERIFY(std::ranges::any_of(labels, [&](const QLabel *label) { return label->text().contains("href=\"" + QUrl::fromLocalFile(queue->fileName).toString(QUrl::FullyEncoded)); }));

        // Photos of an import are printed when it is complete
        PrintQueue::loadAllQueues();
        const QUuid import = QUuid::createUuid();
        queue->awaitImport(import);
        emit QueueHub::instance()->photosToPrint(import, "Album", {opened->photos()[0].entry});
        QTRY_COMPARE(shown(), "a.jpg Batched");
        emit QueueHub::instance()->photosToPrint(import, "Album", {});
        QTRY_COMPARE(queue->completedCount(), 1);
    }

    void thePreviewIsThePage()
    {
        QImage wide(60, 40, QImage::Format_RGB32), tall(40, 60, QImage::Format_RGB32);
        wide.fill(Qt::red);
        tall.fill(Qt::green);
        for (int y = 0; y < 40; ++y)
            for (int x = 30; x < 60; ++x)
                wide.setPixel(x, y, 0xFF0000FF);
        for (int x = 0; x < 40; ++x)
            for (const int y : {0, 1, 2, 3, 4, 5, 6, 7, 52, 53, 54, 55, 56, 57, 58, 59}) // cropped in the print
                tall.setPixel(x, y, 0xFFFF0000);
        QVERIFY(wide.save(m_catalog->file("a.jpg"), "JPG", 95) && tall.save(m_catalog->file("b.jpg"), "JPG", 95));
        const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({m_catalog->file("a.jpg"), m_catalog->file("b.jpg")}));
        QCOMPARE(PhotoCatalog::load(opened), 0);
        PrintQueue queue("Album");
        queue.setFilePath(PrintQueue::buildFilename("Album"));
        queue.format.layout = PageFormat::NxM;
        queue.format.margins = {10, 7, 20, 50}; // two cells of 180 x 120 mm, minus the spacing
        queue.format.nxm = {};
        queue.format.nxm.columns = 1;
        queue.format.nxm.rows = 2;
        queue.format.nxm.spacing = 0;
        queue.format.nxm.bestFit = false;
        queue.format.nxm.crop = true;
        queue.regenLayout();
        PagePreview preview(&queue);
        preview.resize(210 + 32, 297 + 32); // one pixel per millimetre, plus the border
        preview.show();
        queue.send({opened->photos()[0].entry, opened->photos()[1].entry});
        const auto colors = [&](const QList<QPoint> &places) {
            const QImage page = preview.screen()->grabWindow(preview.winId()).toImage(); // without painting it again
            QString letters;
            for (const QPoint &place : places) {
                const QColor color = page.pixelColor(place + QPoint(16, 16));
                letters += color.red() > 200 && color.green() > 200 ? 'w' : color.red() > 150 ? 'r' : color.green() > 150 ? 'g' : color.blue() > 150 ? 'b' : '-';
            }
            return letters;
        };
        // The corners of the wide photo, the paper around them, and the tall photo, whose middle fills its cell
        const QList<QPoint> places{{12, 9}, {98, 125}, {102, 9}, {188, 125}, {5, 60}, {195, 60}, {100, 130}, {100, 244}, {55, 190}, {145, 190}, {100, 250}};
        QTRY_COMPARE(colors(places), "rrbbwwggggw");
        const AssetPtr<UprightThumbAsset> captioned(new UprightThumbAsset(opened->photos()[1].version, "[oname] by me"));
        QCOMPARE(PhotoCatalog::load(captioned), 0);
        QCOMPARE(captioned->text(), "b by me");
        queue.format.layout = PageFormat::Fixed;
        queue.format.fixed.width = 500;
        queue.regenLayout();
        QCOMPARE(paintedTexts(preview).join(' ').simplified(), "This size doesn't fit on the paper.");
    }

    void aPrintIsSetUp()
    {
        QVERIFY(PhotoCatalog::savePreset("Presets/Grey", OptionList(true)));
        const QString profile = m_catalog->user().file("Paper.icm"), file = m_catalog->user().file("photos/album");
        QVERIFY(QFile::copy(globals->systemHome + "/Profiles/Adobe.icm", profile));
        PrintQueue queue("Album");
        queue.setFilePath(PrintQueue::buildFilename("Album"));
        queue.format.layout = PageFormat::NxM;
        queue.format.margins = {11, 12, 13, 14};
        queue.format.paper = "B5";
        queue.format.nxm.columns = 2;
        queue.format.nxm.rows = 1;
        queue.regenLayout();
        queue.queueItems({{{2, 1}, {2, 1}, "a.jpg"}, {{2, 2}, {2, 2}, "b.jpg"}, {{2, 3}, {2, 3}, "c.jpg"}});
        PrintQueueDialog dialog(&queue, nullptr, false);
        static const QRegularExpression printers("\\{\\*PDF File.*\\}"); // there may be printers on this machine
        const auto now = [&] { return shown(dialog).replaceInStrings(printers, "{*PDF File}"); };
        QCOMPARE(now(), lines(R"(
            [] off
            Page 1 of 2
            []
            Pages
            {Contact Sheet | *Rows by Columns | Fixed Size}
            Columns
            2, 1…16
            Rows
            1, 1…16
            Spacing
            10, 0…99
            [x] Best fit
            ( ) Scale crop
            (o) Scale reduce
            Paper
            {A3 | A4 | A5 | A6 | Letter / ANSI A | Legal | Tabloid / ANSI B | 100 × 150 mm | 130 × 180 mm | 200 × 300 mm | *JIS B5}
            [ ] Landscape
            Margins (mm)
            11.0, 0…200
            12.0, 0…200
            13.0, 0…200
            14.0, 0…200
            Printer
            {*PDF File}
            [Album.pdf]
            Resolution
            300 dpi, 72…720
            Presets
            [Presets...]
            [ ] Print each page as soon as it is full
            - a.jpg | Batched
            - b.jpg | Batched
            - c.jpg | Batched
            [Remove] off
            [Resume] off
            [Print])"));
        Answers::next([](QWidget *files) { static_cast<QDialog *>(files)->reject(); }); // the user cancels
        QVERIFY(Answers::press(dialog, "Album.pdf"));
        QCOMPARE(queue.fileName, "");
        Answers::next([file](QWidget *files) {
            files->findChild<QLineEdit *>("fileNameEdit")->setText(file);
            static_cast<QDialog *>(files)->accept();
        });
        QVERIFY(Answers::press(dialog, "Album.pdf"));
        QCOMPARE(queue.fileName, file + ".pdf");
        QVERIFY(Answers::press(dialog, "Presets..."));
        Answers::next([](QWidget *presets) {
            presets->findChild<QTreeWidget *>()->topLevelItem(0)->setCheckState(0, Qt::Checked);
            static_cast<QDialog *>(presets)->accept();
        });
        QTRY_COMPARE(queue.format.presets, QStringList("Presets/Grey"));
        for (QComboBox *const choice : dialog.findChildren<QComboBox *>())
            if (const int other = choice->findText("Other..."); other >= 0) {
                choice->setCurrentIndex(other);
                emit choice->activated(other);
            }
        Answers::path(profile);
        QTRY_COMPARE(queue.format.profile, profile);
        const QList<QToolButton *> arrows = dialog.findChildren<QToolButton *>();
        arrows[1]->click();
        QCOMPARE(now(), lines(R"(
            []
            Page 2 of 2
            [] off
            Pages
            {Contact Sheet | *Rows by Columns | Fixed Size}
            Columns
            2, 1…16
            Rows
            1, 1…16
            Spacing
            10, 0…99
            [x] Best fit
            ( ) Scale crop
            (o) Scale reduce
            Paper
            {A3 | A4 | A5 | A6 | Letter / ANSI A | Legal | Tabloid / ANSI B | 100 × 150 mm | 130 × 180 mm | 200 × 300 mm | *JIS B5}
            [ ] Landscape
            Margins (mm)
            11.0, 0…200
            12.0, 0…200
            13.0, 0…200
            14.0, 0…200
            Printer
            {*PDF File}
            [album.pdf]
            Resolution
            300 dpi, 72…720
            Presets
            [Grey]
            [ ] Print each page as soon as it is full
            - a.jpg | Batched
            - b.jpg | Batched
            - c.jpg | Batched
            [Remove] off
            [Resume] off
            [Print])"));
        arrows[0]->click();
        QCOMPARE(now().filter("Page "), QStringList("Page 1 of 2"));
        const std::unique_ptr<PrintQueue> read(PrintQueue::loadQueue(queue.filePath()));
        PrintQueueDialog again(read.get(), nullptr, false);
        QCOMPARE(DialogControls::values(again), DialogControls::values(dialog));
        QCOMPARE(read->fileName + read->format.presets.join(' '), file + ".pdfPresets/Grey");
        dialog.reject();
        QCOMPARE(queue.items().size(), 3); // the photos wait for others
        QVERIFY(Answers::press(dialog, "Print"));
        for (const char *const button : {"Pause", "Resume", "Pause"}) {
            QCOMPARE(now().last(6).join(' '), QString("- a.jpg | Ready to print - b.jpg | Ready to print - c.jpg | Ready to print [Remove] off [%1] [Print]").arg(button));
            QVERIFY(Answers::press(dialog, button));
        }
    }

    void restsArentCountedAsWork()
    {
        BatchQueue queue("Web");
        queue.setPaused(true);
        QList<BatchItem *> items;
        for (int i = 0; i < 1000; ++i) {
            items += new BatchItem;
            queue.queueItem(items.last());
        }
        QCOMPARE(queue.description(), "Paused");
        queue.removeItem(items.first());
        QTest::qWait(100); // if it counted, the estimate would increase by 100 s
        queue.setPaused(false);
        QVERIFY2(queue.description().endsWith(" s left"), qPrintable(queue.description()));
        queue.cancel();
    }

    void picturesAreSharpenedAsTheDialogSays()
    {
        BatchQueue queue("Web");
        queue.outputs.push_back(OutputFormat::make(OutputFormat::File));
        NewBatchSettingsDialog dialog;
        dialog.setConfig(queue);
        for (const bool isAccepted : {false, true}) {
            Answers::next([&](QWidget *question) {
                for (QWidget *const control : DialogControls::of(*question))
                    DialogControls::change(control);
                static_cast<QDialog *>(question)->done(isAccepted);
            });
            QVERIFY(Answers::press(dialog, "Sharpening..."));
            dialog.saveConfig(queue);
            QVERIFY(shown(dialog).contains(isAccepted ? "[102 / 1.9 / 2]" : "[Sharpening...]"));
            const auto &output = static_cast<const FileOutputFormat &>(*queue.outputs.front());
            QCOMPARE(std::tuple(output.outputSharpOn, output.outputSharpenAmt, qRound(10 * output.outputSharpRad), output.outputSharpThresh),
                     // Each value has a slider and a field.
                     isAccepted ? std::tuple(true, 102, 19, 2) : std::tuple(false, 100, 8, 0));
        }
    }

    void picturesOpenInTheChosenProgram()
    {
        BatchQueue queue("Web");
        queue.outputs.push_back(OutputFormat::make(OutputFormat::File));
        NewBatchSettingsDialog dialog;
        dialog.setConfig(queue);
        for (const bool isChosen : {true, false}) {
            Answers::next([&](QWidget *question) {
                Answers::next([](QWidget *files) {
                    files->findChild<QLineEdit *>()->setText("/bin/sh");
                    static_cast<QDialog *>(files)->accept();
                });
                if (isChosen) {
                    question->findChild<QLineEdit *>()->setText("-y");
                    QVERIFY(Answers::press(*question, "Default"));
                    QCOMPARE(question->findChild<QLineEdit *>()->text(), "%1");
                    question->findChild<QLineEdit *>()->setText("-x %1");
                }
                QVERIFY(Answers::press(*question, isChosen ? "Select..." : "Reset"));
                if (isChosen) {
                    Answers::next([](QWidget *files) { static_cast<QDialog *>(files)->reject(); }); // the user cancels
                    QVERIFY(Answers::press(*question, "Select..."));
                }
                static_cast<QDialog *>(question)->accept();
            });
            QVERIFY(Answers::press(dialog, isChosen ? "Open in..." : "sh"));
            dialog.saveConfig(queue);
            const auto &output = static_cast<const FileOutputFormat &>(*queue.outputs.front());
            QCOMPARE(QString(output.openExternal ? "opens " : "") + output.externalViewer + ' ' + output.externalViewerArgs, isChosen ? "opens /bin/sh -x %1" : " %1");
        }
    }

    void downloadsKnowTheirSource()
    {
        FileDownloadBatch queue;
        NewBatchSettingsDialog dialog;
        dialog.setConfig(queue);
        const auto stored = [&] {
            dialog.saveConfig(queue);
            return QMap<QString, QString>{{"asks", queue.asksForSrcDir ? "yes" : "no"}, {"source", queue.srcDir}, {"target", queue.dstDir}};
        };
        stored();
        QCOMPARE(shown(dialog).replaceInStrings(DbManager::instance()->spec(PhotoCatalog::catalog).name, "My Catalog"), lines(R"(
            Destination
            {Beside each photo | In one folder | *Ask every time | Ask once}
            Folder
            "" proposed when asked
            [...]
            Photos from
            {Always the same folder | *Ask every time}
            File name
            {} ""
            Subfolder
            "" none
            [x] Ask for the job name every time
            [ ] Replace existing files
            Presets
            [Presets...]
            [ ] Move instead of copying
            [x] Import into a catalog
            [ ] Ask every time
            Catalog
            {*My Catalog}
            {*Copy of the Original}
            [Download]
            [Cancel])"));
        const QStringList effects = DialogControls::effects(dialog, stored);
        QVERIFY(effects.contains("Photos from: asks=no"));
        QCOMPARE(effects.filter("Folder: "), (QStringList{"Folder: target=x", "Folder: source=x"}));
    }

    void aNewQueueIsKnownOnceItIsAccepted()
    {
        QStringList made;
        QWidget window;
        window.show();
        QVERIFY(QTest::qWaitForWindowActive(&window));
        for (const bool isAccepted : {false, true}) {
            NewBatchSettingsDialog::makeQueue([&](const BatchQueue *queue) { made += queue->name(); });
            auto *const dialog = window.findChild<NewBatchSettingsDialog *>();
            QVERIFY(dialog && dialog->isVisible());
            const QPushButton *const ok = dialog->findChild<QDialogButtonBox *>()->button(QDialogButtonBox::Ok);
            for (const char *const name : {" ", "Net "}) {
                dialog->findChild<QLineEdit *>()->setText(name);
                QCOMPARE(ok->isEnabled(), *name != ' ');
            }
            dialog->done(isAccepted);
            delete dialog;
            QCOMPARE(made, isAccepted ? QStringList("Net") : QStringList());
            QCOMPARE(QueueKind::batch().queues().size(), isAccepted ? 1 : 0);
        }
        QCOMPARE(static_cast<BatchQueue *>(QueueKind::batch().queues()[0])->outputs.size(), 1u);
        Commander::the()->undo();
        QCOMPARE(QueueKind::batch().queues().size(), 0);

        QueueHub::instance()->add(new BatchQueue("new queue"));
        NewBatchSettingsDialog::makeQueue([](const BatchQueue *) {});
        QCOMPARE(window.findChild<NewBatchSettingsDialog *>()->findChild<QLineEdit *>()->text(), "new queue_1");
    }

    void aLayoutOfTheUserPlacesPhotos()
    {
        const QString folder = CustomPrintFormat::folder();
        QVERIFY(QDir().mkpath(folder));
        QVERIFY(SafeFile::write(folder + "a.layout", "[layout]\nname=Strip\n[cell1]\nx=5\ny=6\nwidth=90\nheight=60\nimage=1\n[cell2]\nx=5\ny=70\nwidth=30\nheight=20\nimage=0\n"));
        QVERIFY(SafeFile::write(folder + "b.layout", "[layout]\nname=Single\n[cell1]\nx=1\ny=2\nwidth=3\nheight=4\nimage=0\n"));
        PrintQueue queue("Album");
        queue.setFilePath(PrintQueue::buildFilename("Album"));
        queue.format.layout = PageFormat::Custom;
        queue.format.custom.layout = "b.layout";
        queue.format.custom.load();
        PrintQueueDialog dialog(&queue, nullptr, false);
        for (QWidget *const control : DialogControls::of(dialog))
            if (DialogControls::label(control) == "Layout")
                DialogControls::change(control); // selects the first layout
        const std::unique_ptr<PrintQueue> read(PrintQueue::loadQueue(queue.filePath()));
        for (const PrintQueue *const each : std::initializer_list<const PrintQueue *>{&queue, read.get()}) {
            QCOMPARE(each->cells().size(), 2);
            QCOMPARE(each->numImages(), 2);
            QCOMPARE(each->cells()[0].box, QRectF(15, 16, 90, 60)); // relative to the margins
            QCOMPARE(each->cells()[1].box, QRectF(15, 80, 30, 20));
            QCOMPARE(each->cells()[0].image, 1);
        }
    }

    void photoPaperHasNoMargins()
    {
        PrintQueue queue;
        PrintQueueDialog dialog(&queue, nullptr, false);
        const QList<QWidget *> controls = DialogControls::of(dialog);
        auto *const paper = qobject_cast<QComboBox *>(*std::ranges::find(controls, QString("Paper"), DialogControls::label));
        for (const auto &[size, before, margin] : {std::tuple("100x150", 10, 0), {"130x180", 0, 0}, {"A3", 0, 10}, {"A4", 0, 0}, {"100x150", 12, 12}, {"A4", 12, 12}}) {
            queue.format.margins = QMarginsF(before, before, before, before); // other margins were set by the user
            paper->setCurrentIndex(paper->findData(size));
            QCOMPARE(queue.format.margins, QMarginsF(margin, margin, margin, margin));
        }
    }

    void eachControlOfAPrintHasItsValue()
    {
        const QString sizes = globals->userHome + "/locale/en/printFixedSizes.txt";
        QVERIFY(QDir().mkpath(QFileInfo(sizes).path()) && SafeFile::write(sizes, "Card;105;148\n"));
        PrintQueue queue("Album");
        queue.setFilePath(PrintQueue::buildFilename("Album"));
        queue.format.layout = PageFormat::Contact;
        queue.fileOutput = false; // files are always in sRGB
        QVERIFY(queue.saveQueue());
        const auto leavePrinters = [](const PrintQueueDialog &dialog) { // there may be printers on this machine
            for (QWidget *const control : DialogControls::of(dialog))
                if (DialogControls::label(control) == "Printer")
                    control->setEnabled(false);
        };
        PrintQueueDialog dialog(&queue, nullptr, false);
        leavePrinters(dialog);
        const QStringList effects{"Pages: queue/format=nxm", "Size: fixed/height=148, fixed/width=105", "Width: fixed/width=106",
                                  "Height: fixed/height=149", "Spacing: fixed/insets=6", "Scale crop: ", "Scale reduce: fixed/scalemode=reduce",
                                  "Columns: nxm/cols=3", "Rows: nxm/rows=5", "Spacing: nxm/insets=11", "Best fit: nxm/bestfit=false",
                                  "Scale crop: nxm/scalemode=crop", "Scale reduce: nxm/scalemode=reduce", "Columns: contact/cols=6",
                                  "Rows: contact/rows=9", "Spacing: contact/insets=5", "Caption: contact/caption=[vname]x",
                                  "Text size: contact/textsize=8", "Paper: queue/paper=A5", "Landscape: queue/landscape=true",
                                  "Margins (mm): queue/margins=11,10,10,10", "Margins (mm): queue/margins=11,11,10,10",
                                  "Margins (mm): queue/margins=11,11,11,10", "Margins (mm): queue/margins=11,11,11,11", "Printer is off",
                                  "Profile: queue/profile=ProPhotoRGB.icm", "Resolution: queue/dpi=301",
                                  "Print each page as soon as it is full: queue/continuous=true"};
        QCOMPARE(DialogControls::effects(dialog, [&] { return DialogControls::valuesIn(queue.filePath()); }), effects);
        const std::unique_ptr<PrintQueue> read(PrintQueue::loadQueue(queue.filePath()));
        const auto boxes = [](const PrintQueue &queue) {
            QList<QRectF> boxes;
            for (const PageCell &cell : queue.cells())
                boxes += cell.box;
            return boxes;
        };
        QCOMPARE(boxes(queue), boxes(*read)); // the page is updated
        QVERIFY(shown(dialog).contains("[Pause]")); // because it prints continuously
        PrintQueueDialog next(read.get(), nullptr, false);
        leavePrinters(next);
        QCOMPARE(DialogControls::values(next), DialogControls::values(dialog));
        QCOMPARE(shown(next), shown(dialog));

        const QComboBox *size = nullptr; // adapted to each change of width or height
        for (QWidget *const control : DialogControls::of(next)) {
            if (DialogControls::label(control) == "Size" && DialogControls::change(control))
                size = static_cast<const QComboBox *>(control);
            if (DialogControls::label(control) == "Height") {
                QCOMPARE(size->currentText(), "Card");
                QVERIFY(DialogControls::values(PrintQueueDialog(read.get(), nullptr, false)).contains("Size=Card"));
                DialogControls::change(control);
                QCOMPARE(size->currentText(), "Other");
            }
        }
    }
};

GLINTMARK_TEST(QueuesTest)
#include "QueuesTest.moc"
