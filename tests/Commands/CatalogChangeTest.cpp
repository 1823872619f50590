/*
 * Drives catalogue changes that touch database rows and photo files together, and checks that both
 * still agree after a kill, an undo, a redo, a failure or interference from other tasks. Helpers
 * import small photos, build a BUndoData that pairs each old row with its new one, and snapshot
 * rows and file names as a list of strings. Building a change alters nothing; the tests call
 * write(), undo() or redo() and then compare snapshots or pictures. The tests share the global
 * s_diskHasLinks, so those that clear it set it again.
 */
#include "Asset/PhotoCatalog.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/FolderImportAsset.h"
#include "Asset/removal/FSCleanerAsset.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/writing/XmpWriterAsset.h"
#include "Commands/catalog/BUndoData.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/moves/CatalogFileMoves.h"
#include "catalog/moves/MoveNote.h"
#include "core/files/Companions.h"
#include "core/files/SafeFile.h"
#include "support/DiskWithoutLinks.h"
#include "support/Files.h"

#include <QImage>
#include <QRandomGenerator>
#include <QScopeGuard>

#include <cerrno>
#include <csignal>
#include <fcntl.h>
#include <future>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

/// Changes of rows and files: done, undone and redone.
class CatalogChangeTest : public QObject
{
    Q_OBJECT

private slots:
    void eachRowLeadsToItsFileAfterAKill(); // first, because it forks before threads are started
    void allIsTakenBackAndMadeAgain();
    void whatFailsChangesNothing();
    void othersLookWhileFilesAreRenamed();

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;

    // Fills the photo folder with count photos and imports them where they lie. Each photo gets a
    // .wav with the same base name and a .xmp.note file, so renames also meet neighbouring files.
    static void import(PhotoCatalog &photos, int count)
    {
        for (int number = 0; number < count; ++number) {
            const QString name = QString("%1.jpg").arg(number);
            photos.addPhoto(name, {40 + number, 30}); // the width identifies the photo
            SafeFile::write(photos.file(name + ".xmp.note"), "no companion");
            SafeFile::write(photos.file(QString("%1.wav").arg(number)), name.toLatin1());
        }
        ImportSettings settings;
        settings.moveCopy = ImportSettings::AddInPlace;
        settings.importPath = photos.photos();
        settings.libraryID = 1;
        settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
        const QUuid job = QUuid::createUuid();
        // The import asset receives nothing but the job's id, so the row with the settings has to
        // exist before the asset is loaded.
        CatalogTables::instance().importJobTable.createJob({job, 0, DbManager::instance()->guid(catalog), false, settings.toString()}, job);
        QCOMPARE(PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(job))), 0);
    }
    // Ids come in ascending order, so an index means the same version for as long as no version is
    // added or removed.
    static QList<DbID> versions()
    {
        QList<DbID> ids;
        BSqlQuery query(catalog, false);
        query.exec("SELECT id FROM Version WHERE remove = 0 ORDER BY id");
        while (query.next())
            ids += {catalog, query.number(0)};
        return ids;
    }
    /// Returns all rows that aren't removed, and all files.
    static QStringList state(const QString &folder)
    {
        QStringList lines;
        BSqlQuery query(catalog, false);
        for (const char *table : {"MasterFile", "Master", "Version", "Container", "ContainerInfo", "Browse", "Settings", "Thumb"}) {
            // The fixed order by first column lets two snapshots be compared line by line.
            if (!query.exec(QString("SELECT * FROM %1 WHERE remove = 0 ORDER BY 1").arg(table)))
                lines += query.lastError().text();
            while (query.next()) {
                QStringList row{table};
                for (int column = 0; column < query.columns().size(); ++column)
                    row += query.text(column);
                lines += row.join('|');
            }
        }
        // File names are listed without their contents, so a snapshot notices a missing, extra or
        // renamed file but not swapped pictures.
        return lines + QDir(folder).entryList(QDir::Files);
    }

    // Prepares a rename without carrying it out. The name is stored in the file row, the version
    // row and each container entry, so all of them go into the change next to the planned file
    // moves.
    static BUndoData rename(const DbID &version, const QString &name)
    {
        const CatalogTables &tables = CatalogTables::instance();
        VersionTableItem row;
        row.id = version;
        tables.versionTable.getItem(row);
        const MasterFileTableItem file = tables.masterFileTable.getItem(row.masterID);
        const QString folder = tables.pathTable.getNameRecursive(file.path.id) + '/';
        BUndoData change(catalog);
        Companions beside;
        change.files = FileMoves::planFor(beside, folder + file.filename, folder + name);
        MasterFileTableItem renamed = file;
        renamed.filename = name;
        change.change<MasterFileTableItem>(file, renamed);
        VersionTableItem after = row;
        after.name = name;
        change.change<VersionTableItem>(row, after);
        for (const ContainerChildItem &entry : tables.containerTable.getCCIsByID(version)) {
            ContainerChildItem shown = entry;
            shown.name = name;
            change.change<ContainerChildItem>(entry, shown);
        }
        return change;
    }
    // Prepares a removal without carrying it out. An empty item as the second argument stands for
    // a row that is gone afterwards; creating a row is the mirror image, with the empty item
    // first.
    static BUndoData remove(const DbID &version)
    {
        const CatalogTables &tables = CatalogTables::instance();
        VersionTableItem row;
        row.id = version;
        tables.versionTable.getItem(row);
        const MasterFileTableItem file = tables.masterFileTable.getItem(row.masterID);
        BUndoData change(catalog);
        change.removedFiles = {tables.pathTable.getNameRecursive(file.path.id) + '/' + file.filename};
        for (const ContainerChildItem &entry : tables.containerTable.getCCIsByID(version))
            change.change<ContainerChildItem>(entry, {});
        // The version may be filed in several places of the browse table, and each place needs its
        // own entry in the change for undo to bring it back.
        QList<HID> filed;
        tables.browseTable.getVersionData(version, filed);
        for (const HID &hid : filed) {
            BrowseTableItem place;
            place.hid = hid;
            tables.browseTable.getChildItem(place);
            change.change<BrowseTableItem>(place, {});
        }
        change.change<VersionTableItem>(row, {});
        change.change<MasterTableItem>(tables.masterTable.getItem(row.masterID), {});
        change.change<MasterFileTableItem>(file, {});
        return change;
    }
};

void CatalogChangeTest::eachRowLeadsToItsFileAfterAKill()
{
    constexpr int count = 5;
    // After fork() ordinary memory is separate in parent and child. The counter lives in a shared
    // mapping so that the parent can follow the child's progress.
    void *const shared = mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto *const steps = new (shared) std::atomic<int>(0);
    PhotoCatalog photos(false);
    for (int kill = 0; kill < 8; ++kill) {
        *steps = 0;
        // Set before the fork because the child inherits the value: rounds 0, 2, 4 and 6 run with
        // hard links, the odd ones without.
        s_diskHasLinks = kill % 2 == 0;
        const pid_t writer = fork();
        if (writer == 0) {
            photos.start();
            // Later rounds carry on with the catalogue that the previous kill left behind, so
            // damage would add up and show.
            if (kill == 0)
                import(photos, count);
            // Endless by design; the parent's SIGKILL ends it. The counter grows only after a
            // step's writes succeeded, and it picks the photos in turn: with 5 ids, step 7 takes
            // index 2.
            for (const QList<DbID> ids = versions();; ++*steps) {
                const DbID id = ids[*steps % ids.size()];
                // Round, step and id make each name unique, such as 2_7_3.jpg, so no rename fails
                // because of a name already in use.
                BUndoData change = rename(id, QString("%1_%2_%3.jpg").arg(kill).arg(steps->load()).arg(id.id));
                if (!change.write(true) || (*steps % 3 == 0 && !change.write(false)))
                    _exit(1);
            }
        }
        // Waits until at least six steps are done. A child that gave up earlier is reaped by this
        // waitpid(), which ends the wait, and the kill() below then fails and reports it.
        QTRY_VERIFY(*steps > 5 || waitpid(writer, nullptr, WNOHANG) != 0);
        // A delay of 0 to 21 ms, growing by 3 ms per round, lets the kill strike at different
        // points of a step.
        std::this_thread::sleep_for(std::chrono::milliseconds(kill * 3));
        QCOMPARE(::kill(writer, SIGKILL), 0);
        // Blocks until the child is really gone, so that nothing writes to the catalogue when the
        // parent opens it.
        waitpid(writer, nullptr, 0);

        photos.user().start();
        {
            // The block destroys the query before the catalogue is stopped.
            BSqlQuery query(catalog, false);
            QVERIFY(query.exec("SELECT f.filename, m.fileWidth FROM MasterFile f JOIN Master m ON m.id = f.id WHERE f.remove = 0"));
            QCOMPARE(query.size(), count);
            while (query.next())
                QCOMPARE(QImage(photos.file(query.text(0))).width(), int(query.number(1)));
        }
        photos.user().stop();
    }
    munmap(shared, sizeof(std::atomic<int>));
    s_diskHasLinks = true;
}

void CatalogChangeTest::allIsTakenBackAndMadeAgain()
{
    PhotoCatalog photos;
    const QByteArray home = qgetenv("HOME");
    qputenv("HOME", QFile::encodeName(photos.user().file("home"))); // contains the trash
    import(photos, 12);
    const QList<DbID> ids = versions();
    const AssetPtr<ContainerAsset> folder = AssetManager::instance()->getAsset(CatalogTables::instance().containerTable.getCCIsByID(ids).first().id);
    PhotoCatalog::load(folder);
    // Counts the children of the loaded folder asset, which shows whether objects in memory follow
    // the rows through undo and redo.
    const auto shown = [&folder] { return folder->item().childItemMap().size(); };

    // The fixed seed repeats the same choices in each run.
    QRandomGenerator random(7);
    std::vector<BUndoData> steps;
    // Holds one entry more than steps: states[n] is the situation before steps[n], and states[n +
    // 1] the one after it. The counts follow the same rule.
    std::vector<QStringList> states{state(photos.photos())};
    std::vector<qsizetype> counts{shown()};
    // Of the 30 steps, 6 remove a photo, 6 make a stack and 18 rename. With 12 photos at the
    // start, 6 are left at the end, so there is always one to choose.
    for (int step = 0; step < 30; ++step) {
        const QList<DbID> left = versions();
        const DbID id = left[random.bounded(int(left.size()))];
        if (step % 5 == 4) {
            steps.push_back(remove(id));
            QVERIFY(steps.back().write(true));
        } else if (step % 5 == 3) { // into a new stack
            ContainerChildItem entry = CatalogTables::instance().containerTable.getCCIsByID(id).first();
            BUndoData &change = steps.emplace_back(catalog);
            // The stack's id is known only once its row has been added, so the callback completes
            // the change while it is being written. Its result decides whether the write may
            // succeed.
            QVERIFY(change.write(true, [&] {
                ContainerItem stack;
                stack.parentID = folder->dbId();
                ContainerChildItem moved = entry;
                const bool made = CatalogTables::instance().containerInfoTable.addItem(stack, IDTable::Container, catalog);
                moved.id = stack.id;
                change.change<ContainerItem>({}, stack);
                change.change<ContainerChildItem>(entry, moved);
                return made;
            }));
        } else {
            steps.push_back(rename(id, QString("step%1.jpg").arg(step)));
            QVERIFY(steps.back().write(true));
        }
        states.push_back(state(photos.photos()));
        counts.push_back(shown());
    }
    // Goes from the last step back to the start and forward again, twice. The second walk proves
    // that changes which were undone and redone can be undone once more.
    for (int walk = 0, at = int(steps.size()); walk < 2; ++walk) {
        for (; at > 0; --at) {
            QVERIFY(steps[at - 1].undo());
            QCOMPARE(state(photos.photos()), states[at - 1]);
            QCOMPARE(shown(), counts[at - 1]);
        }
        for (; at < int(steps.size()); ++at) {
            QVERIFY(steps[at].redo());
            QCOMPARE(state(photos.photos()), states[at + 1]);
            QCOMPARE(shown(), counts[at + 1]);
        }
    }
    qputenv("HOME", home);
}

void CatalogChangeTest::whatFailsChangesNothing()
{
    PhotoCatalog photos;
    import(photos, 3);
    const QStringList before = state(photos.photos());
    BUndoData taken = rename(versions()[0], "1.jpg"); // a name that another photo has
    QVERIFY(!taken.write(true));
    QCOMPARE(state(photos.photos()), before);

    BUndoData refused = rename(versions()[0], "new.jpg");
    // Here the rename itself would be possible, but the callback returns false, and write() must
    // then leave rows and files as they were.
    QVERIFY(!refused.write(true, [] { return false; }));
    QCOMPARE(state(photos.photos()), before);
}

/// Without hard links, the old names are removed before the rows are stored.
void CatalogChangeTest::othersLookWhileFilesAreRenamed()
{
    PhotoCatalog photos;
    import(photos, 3);
    s_diskHasLinks = false;
    // A guard is used because a failing QVERIFY or QCOMPARE returns from the test at once.
    const QScopeGuard linksAgain([] { s_diskHasLinks = true; });
    const QList<DbID> ids = versions();
    const DbID folder = CatalogTables::instance().containerTable.getCCIsByID(ids[0]).first().id;
    BUndoData change = rename(ids[0], "new.jpg");
    const QString old = change.files.first().from, renamed = change.files.first().to;
    // Loaded before the rename, since the old path later holds something else.
    const QImage picture(old);
    const DbID master = CatalogTables::instance().versionTable.getMasterID(ids[0]);
    QByteArray note;
    QString notePath;
    std::future<int> sidecar;
    QVERIFY(change.write(true, {}, [&](qsizetype done, qsizetype) {
        // Acts in the middle of the change, after the first progress report and before write() has
        // returned.
        if (done == 1) {
            // Keeps a copy of the note about the running moves, to be put back at the end of the
            // test.
            notePath = MoveNote::folder() + u'/' + QDir(MoveNote::folder()).entryList({"*-file-moves*"}).value(0);
            note = contentOf(notePath);
            // The cleaner meets a folder whose files are partly moved; it must not drop the
            // versions, which the comparison of ids after the write checks.
            PhotoCatalog::load(BaseAssetPtr(new FSCleanerAsset(folder)));
            sidecar = std::async(std::launch::async, [&] { return PhotoCatalog::load(BaseAssetPtr(new XmpWriterAsset(master, true))); });
            // The wait is limited because the sidecar task may itself be waiting for this change;
            // get() here could then block forever. Its result is fetched after the write.
            sidecar.wait_for(std::chrono::milliseconds(100));
            SafeFile::write(old, "from a camera"); // cameras use their file names again
            QFile another(old);
            (void)another.open(QIODevice::ReadWrite);
            // A time three seconds ahead makes the newcomer differ from the moved photo in its
            // date too.
            another.setFileTime(QDateTime::currentDateTime().addSecs(3), QFile::FileModificationTime);
        }
        return true;
    }));
    QCOMPARE(versions(), ids);
    QCOMPARE(sidecar.get(), 0);
    // The task began while the rename was under way, yet the sidecar has to end up beside the new
    // name.
    QVERIFY(QFile::exists(SidecarFiles::own(renamed)));
    QCOMPARE(QImage(renamed), picture);
    // The 13 bytes are the text "from a camera": the new file under the old name was neither
    // overwritten nor removed.
    QCOMPARE(QFileInfo(old).size(), 13);
    // The program might have been killed just after the commit
    QVERIFY(!note.isEmpty() && QFile::remove(old) && SafeFile::write(notePath, note));
    // Working through the leftover note must keep the renamed photo, although its move has long
    // been completed.
    CatalogFileMoves::finish(catalog, true);
    QCOMPARE(QImage(renamed), picture);
}

GLINTMARK_TEST(CatalogChangeTest)
#include "CatalogChangeTest.moc"
