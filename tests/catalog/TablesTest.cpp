#include "support/TestMain.h"

#include "RefusedRows.h"
#include "UserFolder.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"

#include <QFile>

#include <thread>

/// The values that the tables of a catalog return, and their state after a failure.
class TablesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        m_user = std::make_unique<UserFolder>();
        m_user->start();
    }
    void cleanupTestCase() { m_user.reset(); }

    void textsComeBackAsTheyWentIn()
    {
        const BString text = "it's 100% %1 %7 a_b\n\"Ж\" 📷";
        MasterFileTableItem file(text, {2, 1024}, "/f");
        file.uuid = text;
        QVERIFY(t.masterFileTable.addItem(file, 2));
        QCOMPARE(t.masterFileTable.getItem(file.id).filename, text);

        VersionTableItem version;
        version.name = version.sortdate = version.uuid = text;
        version.rating = -1;
        QVERIFY(t.versionTable.addItem(version, 2));
        VersionTableItem read;
        read.id = version.id;
        QVERIFY(t.versionTable.getItem(read));
        QCOMPARE(read.name + read.sortdate + read.uuid, text + text + text);
        QCOMPARE(read.rating, -1);

        ContainerItem container;
        container.description = text;
        QVERIFY(t.containerInfoTable.addItem(container, IDTable::Version, 2));
        QCOMPARE(t.idTable.getIDType(container.id), IDTable::Container);
        ContainerItem readContainer;
        readContainer.id = container.id;
        QVERIFY(t.containerInfoTable.getItem(readContainer));
        QCOMPARE(readContainer.description, text);
    }

    void everyFieldComesBack()
    {
        // The values differ from each other and from the defaults. They are written as a new row, and then all changed.
        quint64 number = 100'000; // not used by other rows
        const auto id = [&number] { return DbID{2, ++number}; };
        const auto text = [&number] { return BString(QString("text %1").arg(++number)); };
        const auto told = [](const auto &...fields) {
            QString line;
            QDebug stream(&line);
            (stream << ... << fields);
            return line;
        };
        const auto ofVersion = [&](const VersionTableItem &row) {
            return told(row.masterID, row.thumbID, row.settingID, row.importSettingID, row.rating, row.label, row.tag, row.name, row.sortdate, row.uuid);
        };
        const auto ofMaster = [&](const MasterTableItem &row) {
            return told(row.exifID, row.thumbID, row.iptcID, row.previewID, row.fileWidth, row.fileHeight, row.masterVersionHID.hid, row.camera, row.reference, row.dirty, row.date);
        };
        const auto ofFile = [&](const MasterFileTableItem &row) { return told(row.path.id, row.filename, row.uuid, row.fileDate, row.xmpDate); };
        const auto ofContainer = [&](const ContainerItem &row) { return told(row.pathID, row.open, row.topItemID, row.parentID, row.description, row.reference); };
        const auto ofEntry = [&](const ContainerChildItem &row) { return told(row.id, row.childID, row.type, row.master, row.userOrder, row.isStack, row.name); };

        VersionTableItem version;
        MasterTableItem master;
        MasterFileTableItem file;
        ContainerItem container;
        ContainerChildItem entry;
        for (const bool isNew : {true, false}) {
            version = {version.id, id(), id(), id(), id(), {}, int(++number), int(++number), int(++number), text(), text(), text()};
            QVERIFY(isNew ? t.versionTable.addItem(version, 2) : t.versionTable.updateItem(version));
            VersionTableItem readVersion;
            readVersion.id = version.id;
            QVERIFY(t.versionTable.getItem(readVersion));
            QCOMPARE(ofVersion(readVersion), ofVersion(version));
            QCOMPARE(told(t.versionTable.getMasterID(version.id), t.versionTable.getThumbID(version.id), t.versionTable.getSettingID(version.id)),
                     told(version.masterID, version.thumbID, version.settingID));

            PathTableItem folder;
            QVERIFY(t.pathTable.getItemOrAdd(folder, 2, "/" + text()));
            file.path.id = folder.id;
            file.filename = text();
            file.uuid = text();
            file.fileDate = text();
            file.xmpDate = text();
            QVERIFY(isNew ? t.masterFileTable.addItem(file, 2) : t.masterFileTable.updateItem(file));
            QCOMPARE(ofFile(t.masterFileTable.getItem(file.id)), ofFile(file));
            MasterFileTableItem byName(file.filename, folder.id, {});
            QVERIFY(t.masterFileTable.getItem(byName) && byName.id == file.id);
            QCOMPARE(ofFile(byName), ofFile(file));

            master = {file.id, id(), id(), id(), id(), unsigned(++number), unsigned(++number), {2, ++number}, false, text(), isNew, !isNew, text()};
            QVERIFY(isNew ? t.masterTable.addItem(master) : t.masterTable.updateItem(master));
            QCOMPARE(ofMaster(t.masterTable.getItem(master.id)), ofMaster(master));
            master.fileWidth = 2'000'000'000; // as in a manipulated catalog
            QVERIFY(t.masterTable.updateItem(master) && t.masterTable.getItem(master.id).fileWidth == 0);

            container.pathID = id();
            container.open = isNew;
            container.topItemID = id();
            container.parentID = id();
            container.description = text();
            container.reference = id();
            QVERIFY(isNew ? t.containerInfoTable.addItem(container, IDTable::Container, 2) : t.containerInfoTable.updateItem(container));
            ContainerItem readContainer;
            readContainer.id = container.id;
            QVERIFY(t.containerInfoTable.getItem(readContainer));
            QCOMPARE(ofContainer(readContainer), ofContainer(container));
            ContainerItem ofFolder;
            ofFolder.pathID = container.pathID;
            QVERIFY(t.containerInfoTable.getForLibPath(ofFolder, 2) && ofFolder.id == container.id);
            QCOMPARE(ofContainer(ofFolder), ofContainer(container));
            container.reference = id();
            container.open = !isNew;
            QVERIFY(t.containerInfoTable.updateRefereceID(container) && t.containerInfoTable.updateOpen(container) && t.containerInfoTable.getItem(readContainer));
            QCOMPARE(ofContainer(readContainer), ofContainer(container));

            entry.childID = id();
            entry.type = ContainerChildItem::Container;
            entry.master = id();
            entry.userOrder = unsigned(++number);
            entry.isStack = isNew;
            entry.name = text();
            QVERIFY(isNew ? t.containerTable.addChildItem(container, entry) : t.containerTable.updateChildItem(entry));
            if (isNew)
                QCOMPARE(ofEntry(container.childItemMap().value(entry.hid)), ofEntry(entry));
            entry.id = container.id;
            ContainerChildItem readEntry;
            readEntry.hid = entry.hid;
            QVERIFY(t.containerTable.getItemByHid(readEntry));
            QCOMPARE(ofEntry(readEntry), ofEntry(entry));
            ContainerItem holder;
            holder.id = container.id;
            QVERIFY(t.containerTable.getItem(holder));
            QCOMPARE(ofEntry(holder.childItemMap().value(entry.hid)), ofEntry(entry));
            ContainerChildItem any;
            any.childID = container.id;
            QVERIFY(t.containerTable.getItemById(any));
            QCOMPARE(told(any.hid.hid, any.master, any.id), told(entry.hid.hid, entry.master, container.id));

            SettingsTableItem settings, readSettings;
            settings.id = readSettings.id = t.settingsTable.addSettings(settings, 2);
            settings.currentHistory = qint64(++number);
            settings.modifiedDate = text();
            QVERIFY(t.settingsTable.updateSettings(settings) && t.settingsTable.getItem(readSettings));
            QCOMPARE(told(readSettings.currentHistory, readSettings.modifiedDate), told(settings.currentHistory, settings.modifiedDate));

            MetaTableItem node;
            node.path = "Root of All Meta;" + text();
            QVERIFY(t.metaDataTable.addPath(node, 2));
            node.value = node.getLastNameInPath();
            node.type = text();
            node.isPrivate = isNew;
            QVERIFY(t.metaDataTable.updateItem(node));
            MetaTableItem readNode;
            readNode.id = node.id;
            QVERIFY(t.metaDataTable.getItem(readNode, 2));
            const auto ofNode = [&](const MetaTableItem &row) { return told(row.parent, row.path, row.value, row.type, row.isPrivate); };
            QCOMPARE(ofNode(readNode), ofNode(node));

            BrowseTableItem filed;
            filed.childID = version.id;
            filed.master = isNew;
            filed.isPrivate = isNew;
            filed.implied = !isNew;
            filed.value = text();
            QVERIFY(t.browseTable.addChildItem(node, filed, 2));
            const auto ofFiled = [&](const BrowseTableItem &row) { return told(row.id, row.childID, row.master, row.isPrivate, row.implied, row.value); };
            filed.id = node.id;
            BrowseTableItem readFiled;
            readFiled.hid = filed.hid;
            readFiled.master = isNew; // isn't read
            QVERIFY(t.browseTable.getChildItem(readFiled));
            QCOMPARE(ofFiled(readFiled), ofFiled(filed));
            bool isRead = false;
            const QList<BrowseTableItem> copies = t.browseTable.rowsForNewVersion(version.id, master.id, &isRead);
            QCOMPARE(copies.size(), isNew ? 1 : 2);
            filed.childID = master.id;
            QCOMPARE(ofFiled(copies.last()), ofFiled(filed));
        }
    }

    /// Also if the clock was set back, because these dates show which sidecars are outdated.
    void laterEditsHaveLaterDates()
    {
        SettingsTableItem settings;
        settings.id = t.settingsTable.addSettings(settings, 2);
        for (const auto &[now, date] : {std::pair("2026-07-01 10:00:00.000", "2026-07-01 10:00:00.000"), {"2025-01-01 10:00:00.000", "2026-07-01 10:00:00.001"},
                                        {"2026-07-01 10:00:00.500", "2026-07-01 10:00:00.500"}}) {
            settings.modifiedDate = now;
            SettingsTableItem read;
            read.id = settings.id;
            QVERIFY(t.settingsTable.updateSettings(settings) && t.settingsTable.getItem(read));
            QCOMPARE(read.modifiedDate, date);
        }

        // Another computer, whose clock is ahead, has written the sidecar
        PathTableItem folder;
        QVERIFY(t.pathTable.getItemOrAdd(folder, 2, "/ahead"));
        MasterFileTableItem file("ahead", folder.id, {});
        file.xmpDate = "2027-01-01 10:00:00.000";
        VersionTableItem version;
        version.settingID = settings.id;
        QVERIFY(t.masterFileTable.addItem(file, 2));
        version.masterID = file.id;
        QVERIFY(t.versionTable.addItem(version, 2) && t.settingsTable.updateSettings(settings));
        QCOMPARE(MasterRows::withSettingsOnlyHere(2, file.id.id).size(), 1);
        QVERIFY(t.versionTable.removeID(version.id));
    }

    /// Folders that weren't viewed for a long time are removed from the cache.
    void foldersKnowWhenTheyWereLookedAt()
    {
        ContainerItem folder;
        QVERIFY(t.containerInfoTable.addItem(folder, IDTable::Container, 2));
        const auto viewed = [&] {
            BSqlQuery query(2, false);
            return query.exec("SELECT viewed FROM ContainerInfo WHERE id = ?", {folder.id.id}) && query.next() ? query.text(0) : QString();
        };
        const QString added = viewed();
        QVERIFY(folder.updateViewed());
        QCOMPARE(viewed(), added); // not stored each time, because every commit waits for the disk
        QVERIFY(BSqlQuery(2, true).exec("UPDATE ContainerInfo SET viewed = '2026-01-01 10:00:00.000' WHERE id = ?", {folder.id.id}));
        QVERIFY(folder.updateViewed() && viewed() >= added);
    }

    /// Photos with edits that aren't in a sidecar yet can't be removed from the cache.
    void editsThatOnlyTheCatalogHasAreKnown()
    {
        PathTableItem folder;
        QVERIFY(t.pathTable.getItemOrAdd(folder, 2, "/edited"));
        QList<DbID> masters;
        for (const char *edited : {"2026-07-01 10:00:00.000", "2026-07-01 10:00:00.001", "2026-07-02 10:00:00.000", "2026-07-02 10:00:00.000"}) {
            MasterFileTableItem file(QString::number(masters.size()), folder.id, {});
            file.xmpDate = "2026-07-01 10:00:00.000";
            SettingsTableItem settings;
            settings.id = t.settingsTable.addSettings(settings, 2);
            settings.modifiedDate = edited;
            VersionTableItem version;
            version.settingID = settings.id;
            QVERIFY(t.masterFileTable.addItem(file, 2) && t.settingsTable.updateSettings(settings));
            masters += version.masterID = file.id;
            QVERIFY(t.versionTable.addItem(version, 2));
            if (masters.size() == 4)
                QVERIFY(t.versionTable.removeID(version.id));
        }
        QString known;
        for (const DbID &master : masters)
            known += MasterRows::withSettingsOnlyHere(2, master.id) == QSet<DbID>{master} ? '1' : '0';
        QCOMPARE(known, "0110");
        QCOMPARE(MasterRows::withSettingsOnlyHere(2), (QSet<DbID>{masters[1], masters[2]}));
    }

    void aPathHasOneRowForEachName()
    {
        // Several threads add the same folders at the same time.
        std::vector<std::thread> threads;
        for (int i = 0; i < 8; ++i)
            threads.emplace_back([this] {
                PathTableItem item;
                t.pathTable.getItemOrAdd(item, 2, "/home//Ann's/a_b/50%");
            });
        for (std::thread &thread : threads)
            thread.join();
        BSqlQuery query(2, false);
        QVERIFY(query.exec("SELECT 1 FROM Paths WHERE nodeName IN ('/', 'home', 'Ann''s', 'a_b', '50%')"));
        QCOMPARE(query.size(), 5);

        PathTableItem item;
        QVERIFY(t.pathTable.doesPathExist(item, 2, "/home/Ann's/a_b/50%/"));
        QCOMPARE(t.pathTable.getNameRecursive(item.id), "/home/Ann's/a_b/50%");
        QVERIFY(!t.pathTable.doesPathExist(item, 2, "home/Ann's"));
        QVERIFY(!t.pathTable.doesPathExist(item, 2, "/home/Ann's/axb"));
        for (const char *nothing : {"", "/"})
            QVERIFY(!t.pathTable.getItemOrAdd(item, 2, nothing));

        PathTableItem moved;
        QVERIFY(t.pathTable.getItemOrAdd(moved, 2, "/home/Bob"));
        moved.parentID = item.id;
        QVERIFY(t.pathTable.updateItem(moved));
        QCOMPARE(t.pathTable.getNameRecursive(moved.id), "/home/Ann's/a_b/50%/Bob");
        // A damaged catalog, in which a folder is inside its own subfolder.
        PathTableItem home;
        QVERIFY(t.pathTable.doesPathExist(home, 2, "/home"));
        home.parentID = item.id;
        QVERIFY(t.pathTable.updateItem(home));
        QVERIFY(t.pathTable.getNameRecursive(item.id).endsWith("50%"));
    }

    void aFileHasOneMaster()
    {
        PathTableItem folder;
        QVERIFY(t.pathTable.getItemOrAdd(folder, 2, "/photos"));
        std::vector<std::thread> threads;
        std::atomic<int> added = 0;
        for (int i = 0; i < 8; ++i)
            threads.emplace_back([&] { added += t.masterTable.getItemOrAdd("a.CR2", "/photos", "", folder.id, {}).isNew; });
        for (std::thread &thread : threads)
            thread.join();
        QCOMPARE(added, 1);
        const MasterTableItem master = t.masterTable.getItemOrAdd("a.CR2", "/photos", "", folder.id, {});
        QVERIFY(master.id.isValid() && !master.isNew);

        // A removed file that returns becomes a new master. A late update of the
        // old master's sidecar date doesn't restore it.
        MasterFileTableItem file = t.masterFileTable.getItem(master.id);
        QVERIFY(t.masterFileTable.removeID(master.id) && t.masterTable.removeID(master.id));
        file.xmpDate = "2026";
        QVERIFY(t.masterFileTable.updateXmpDate(file));
        QCOMPARE(t.masterFileTable.getFileExist(file), 2);
        const MasterTableItem second = t.masterTable.getItemOrAdd("a.CR2", "/photos", "u", folder.id, {2, 77});
        QVERIFY(second.isNew && second.id != master.id);
        QVERIFY(t.masterTable.isMasterHID(master.id, {2, 77}));
        QCOMPARE(t.masterFileTable.getFileExist(file), 1);
        QCOMPARE(file.id, second.id);
    }

    void theSidecarOfTheFileItselfCounts()
    {
        const QString raw = m_user->file("photo.CR2");
        const auto write = [](const QString &path, const QDateTime &date) {
            QFile file(path);
            return file.open(QIODevice::WriteOnly) && file.setFileTime(date, QFileDevice::FileModificationTime);
        };
        const QDateTime eleven(QDate(2026, 7, 1), QTime(9, 0), Qt::UTC), twelve = eleven.addSecs(3600);
        QVERIFY(write(raw, twelve) && write(raw + ".xmp", eleven) && write(m_user->file("photo.xmp"), twelve));
        QCOMPARE(MasterFileTable::readXmpDate(raw), eleven);
        PathTableItem folder;
        const QString place = QFileInfo(raw).path();
        QVERIFY(t.pathTable.getItemOrAdd(folder, 2, place));
        const MasterFileTableItem added = t.masterFileTable.getItem(t.masterTable.getItemOrAdd("photo.CR2", place, "", folder.id, {}).id);
        QVERIFY(MasterFileTable::isSameDate(added.fileDate, twelve) && MasterFileTable::isSameDate(added.xmpDate, eleven));
        QVERIFY(MasterFileTable::isSameDate(added.fileDate, twelve.addMSecs(250))); // some disks keep whole seconds
        QVERIFY(!MasterFileTable::isSameDate(added.fileDate, twelve.addSecs(1)));
        const QDateTime second = QDateTime::fromSecsSinceEpoch(QDateTime::currentSecsSinceEpoch(), Qt::UTC);
        MasterFileTableItem changed;
        changed.setFileDate(second);
        QVERIFY(MasterFileTable::isSameDate(changed.fileDate, second));
        // Changed again within the same second.
        QVERIFY(!MasterFileTable::isSameDate(changed.fileDate, second.addMSecs(250)));
        changed.setFileDate(twelve.addMSecs(1737));                                    // then the file goes to a portable disk
        QVERIFY(MasterFileTable::isSameDate(changed.fileDate, twelve.addMSecs(1730)) && MasterFileTable::isSameDate(changed.fileDate, twelve));
        QVERIFY(!MasterFileTable::isSameDate(changed.fileDate, twelve.addMSecs(1738)));
        QFile::remove(raw + ".xmp");
        QCOMPARE(MasterFileTable::readXmpDate(raw), twelve);
        QVERIFY(QFile::rename(m_user->file("photo.xmp"), m_user->file("photo.XMP"))); // as some programs write it
        QCOMPARE(MasterFileTable::readXmpDate(raw), twelve);
        QVERIFY(!MasterFileTable::readXmpDate("/nowhere.CR2").isValid());
    }

    void versionsGoWithTheirThumbnails()
    {
        VersionTableItem version;
        version.masterID = {2, 770};
        version.thumbID = t.thumbTable.addThumb("jpeg\0bytes", 2);
        QVERIFY(version.thumbID.isValid());
        QVERIFY(t.thumbTable.updateThumb(version.thumbID, "another") && !t.thumbTable.updateThumb({2, version.thumbID.id + 1}, "none's"));
        QCOMPARE(t.thumbTable.getThumb(version.thumbID), "another");
        const DbID facts = t.exifTable.addExif("<before/>", 2);
        QVERIFY(t.exifTable.updateExif(facts, "<now/>"));
        QCOMPARE(t.exifTable.getExif(facts), "<now/>");
        QVERIFY(t.versionTable.addItem(version, 2));
        QVERIFY(t.versionTable.removeID(version.id));
        QVERIFY(!t.versionTable.isIDValid(version.id) && !t.thumbTable.isThumbValid(version.thumbID));
        QVERIFY(t.versionTable.versionsForMaster(version.masterID).isEmpty());
        QVERIFY(!t.versionTable.deleteID(version.id));
        QVERIFY(t.versionTable.unRemoveID(version.id));
        QVERIFY(t.versionTable.isIDValid(version.id) && t.thumbTable.isThumbValid(version.thumbID));
        QCOMPARE(t.versionTable.versionsForMaster(version.masterID), QList<DbID>{version.id});
        VersionTableItem read;
        read.id = version.id;
        QVERIFY(t.versionTable.getItem(read));
        QVERIFY(read.name.isEmpty());
    }

    void entriesGoInAllOrNone()
    {
        ContainerItem folder;
        QVERIFY(t.containerInfoTable.addItem(folder, IDTable::Container, 2));
        QList<ContainerChildItem> children(3);
        for (int i = 0; i < 3; ++i) {
            children[i].childID = {2, quint64(5000 + i)};
            children[i].type = ContainerChildItem::Version;
            children[i].userOrder = 2 - i;
        }
        QVERIFY(refuseRows({2, true}, "Container", "childID = 5002"));
        QVERIFY(!t.containerTable.addItem(folder, children, false));
        QVERIFY(acceptRows({2, true}));
        QVERIFY(folder.children().isEmpty());
        QCOMPARE(children[0].hid, HID());
        QVERIFY(t.containerTable.addItem(folder, children, false));

        ContainerItem read;
        read.id = folder.id;
        QVERIFY(t.containerTable.getItem(read) && t.containerTable.getItem(read));
        QCOMPARE(read.children(), folder.children());
        QCOMPARE(read.children().size(), 3);
        read.removeChild(children[1]);
        QCOMPARE(read.children(), QList<HID>({children[0].hid, children[2].hid}));

        // An entry that already has a key is moved, even if it was removed.
        ContainerItem stack;
        QVERIFY(t.containerInfoTable.addItem(stack, IDTable::Container, 2));
        QList<ContainerChildItem> moved{children[1]};
        QVERIFY(t.containerTable.removeHID(moved[0].hid));
        QCOMPARE(t.containerTable.countVersionRefs(moved[0].childID), 0);
        QVERIFY(t.containerTable.addItem(stack, moved, false));
        ContainerChildItem entry;
        entry.hid = moved[0].hid;
        QVERIFY(t.containerTable.getItemByHid(entry));
        QCOMPARE(entry.id, stack.id);
        QCOMPARE(t.containerTable.getCCIsByID({{2, 5000}, {2, 5001}}).size(), 2);
    }

    void removedKeywordsComeBack()
    {
        const BString keywords = "Root of All Meta;Keywords";
        MetaTableItem item;
        item.path = keywords + ";Places;New York";
        item.type = "KW";
        QList<DbID> added;
        QVERIFY(t.metaDataTable.addPath(item, 2, &added));
        QCOMPARE(added.size(), 2);
        QCOMPARE(added.last(), item.id);

        for (const DbID &node : added) {
            MetaTableItem stored;
            stored.id = node;
            QVERIFY(t.metaDataTable.getItem(stored, 2));
            QCOMPARE(stored.type, "KW");
        }
        for (const DbID &node : added)
            QVERIFY(t.metaDataTable.setRemoved(node, true));
        QVERIFY(!t.metaDataTable.getIDForPath(item.path, 2).isValid());
        MetaTableItem again;
        again.path = item.path;
        again.type = "KW";
        QList<DbID> revived;
        QVERIFY(t.metaDataTable.addPath(again, 2, &revived));
        QCOMPARE(revived, added);
        QList<BrowseTableItem> photos(1);
        photos[0].childID = {2, 6100};
        QVERIFY(t.browseTable.addVersions(added[0], photos, false));
        for (const bool isRemoved : {true, false}) { // together with its photos and the keywords below it
            QVERIFY(t.metaDataTable.setRemoved(added[0], isRemoved));
            QCOMPARE(t.browseTable.isIDValid(photos[0].hid), !isRemoved);
            QCOMPARE(t.metaDataTable.getIDForPath(item.path, 2).isValid(), !isRemoved);
        }
        QCOMPARE(t.metaDataTable.getIDForPath(item.path, 2), item.id);

        // A keyword with other upper or lower case letters is a new one, although paths are found regardless of case.
        QVERIFY(t.metaDataTable.setRemoved(item.id, true));
        MetaTableItem corrected;
        corrected.path = keywords + ";Places;new York";
        corrected.type = "KW";
        QVERIFY(t.metaDataTable.addPath(corrected, 2));
        QVERIFY(corrected.id != item.id);
        QCOMPARE(t.metaDataTable.getIDForPath(item.path, 2), corrected.id);

        // Wildcards of SQL are ordinary characters in names.
        MetaTableItem wild;
        wild.type = "KW";
        wild.path = keywords + ";a_b";
        QVERIFY(t.metaDataTable.addPath(wild, 2));
        QVERIFY(!t.metaDataTable.getIDForPath(keywords + ";axb", 2).isValid());
        QVERIFY(t.metaDataTable.getIDForPath("root of all meta;KEYWORDS", 2).isValid());
    }

    void keywordsOfVersionsAreReadFromTheirSettings()
    {
        QList<DbID> versions;
        for (const auto &[catalog, keyword] : {std::pair(DbIndex(2), "  New   York "), {2, "sea"}, {2, "sea"}, {DbManager::s_tmpDb, "sea"}}) {
            SettingsTableItem settings;
            VersionTableItem version;
            version.settingID = t.settingsTable.addSettings(settings, catalog);
            QVERIFY(t.versionTable.addItem(version, catalog));
            QVERIFY(BSqlQuery(catalog, true).exec("INSERT INTO NewSettingsMulti (settingsID, layer, name, value, remove) VALUES (?, 0, 'keywordlist', ?, 0)",
                                            {version.settingID.id, keyword}));
            versions += version.id;
        }
        BString keywords;
        QVERIFY(t.browseTable.getKeywordsForVersion(keywords, versions[0], "keywordlist"));
        QCOMPARE(keywords, "New York,");
        QMap<QString, int> counts;
        QVERIFY(t.browseTable.getKeywordsForVersions(counts, versions, "keywordlist"));
        QCOMPARE(counts, (QMap<QString, int>{{"  New   York ", 1}, {"sea", 3}}));
    }

    void valuesAreFiledUnderAllThatHoldsThem()
    {
        QHash<QString, MetaVersionList> nodes;
        QList<BrowseTableItem> rows(1);
        rows[0].childID = {2, 6000};
        const QString root = QStringLiteral("Root of All Meta;");
        QVERIFY(MetaVersionList::recursiveMetaInsert(root + "IPTC;Content;Title;one; two", "STRING", nodes, rows));
        QVERIFY(MetaVersionList::recursiveMetaInsert(root + "EXIF;ISO;400", "INTEGER", nodes, rows));
        QStringList filed;
        for (auto node = nodes.cbegin(); node != nodes.cend(); ++node)
            filed << node.key().mid(root.size()) + "=" + node->versions[0].value + (node->versions[0].implied ? "*" : "");
        filed.sort();
        QCOMPARE(filed.join('|'), "EXIF;ISO=400|EXIF=ISO*|IPTC;Content;Title=one; two|IPTC;Content=Title*|IPTC=Content*");

        MetaVersionList &iso = nodes[root + "EXIF;ISO"];
        QVERIFY(t.metaDataTable.addPath(iso.item, 2));
        QVERIFY(t.browseTable.addVersions(iso.item.id, iso.versions, false));
        QList<HID> stored;
        QVERIFY(t.browseTable.getVersionData({2, 6000}, stored));
        QCOMPARE(stored, QList<HID>{iso.versions[0].hid});
        BrowseTableItem found;
        found.id = iso.item.id;
        found.childID = {2, 6000};
        QVERIFY(t.browseTable.getChildItem(found));
        QCOMPARE(found.value, "400");
        QVERIFY(t.browseTable.moveItem(found, {2, 1031}, "it's", false));
        BrowseTableItem moved;
        moved.hid = found.hid;
        QVERIFY(t.browseTable.getChildItem(moved));
        QCOMPARE(moved.id, (DbID{2, 1031}));
        QCOMPARE(moved.value, "it's");
        QVERIFY(t.browseTable.setVersionsRemoved(iso, true, false));
        QVERIFY(!t.browseTable.isIDValid(found.hid));
    }

    /// A folder contains one version of each of two masters, and a stack with another version of each.
    void mastersGoWithAllThatIsTheirs()
    {
        PathTableItem path;
        const BString place = "/deleted";
        QVERIFY(t.pathTable.getItemOrAdd(path, 2, place));
        ContainerItem folder, stack;
        folder.pathID = path.id;
        QVERIFY(t.containerInfoTable.addItem(folder, IDTable::Container, 2));
        stack.parentID = folder.id;
        QVERIFY(t.containerInfoTable.addItem(stack, IDTable::Container, 2));
        QList<ContainerChildItem> shown(1);
        shown[0].childID = stack.id;
        shown[0].type = ContainerChildItem::Container;
        shown[0].isStack = true;
        QVERIFY(t.containerTable.addItem(folder, shown, false));
        MetaTableItem sea;
        sea.path = "Root of All Meta;Keywords;Deleted";
        QVERIFY(t.metaDataTable.addPath(sea, 2));
        const auto photosAtTheSea = [&] { return t.metaDataTable.getPopulatedChildren(sea) ? sea.versionCount : -1; };
        DbID masters[2], versions[2][2];
        DbID thumbnail;
        for (int m = 0; m < 2; ++m) {
            MasterTableItem master = t.masterTable.getItemOrAdd(QString::number(m), place, "", path.id, {});
            masters[m] = master.id;
            thumbnail = master.thumbID = t.thumbTable.addThumb("jpeg", 2);
            QVERIFY(t.masterTable.updateItem(master));
            for (int v = 0; v < 2; ++v) {
                VersionTableItem version;
                version.masterID = masters[m];
                QVERIFY(t.versionTable.addItem(version, 2));
                versions[m][v] = version.id;
                QList<ContainerChildItem> entry(1);
                entry[0].childID = version.id;
                entry[0].type = ContainerChildItem::Version;
                QVERIFY(t.containerTable.addItem(v ? stack : folder, entry, false));
                BrowseTableItem filed;
                filed.childID = version.id;
                QVERIFY(t.browseTable.addChildItem(sea, filed, 2));
            }
        }
        QCOMPARE(photosAtTheSea(), 4);

        // While a card is missing, a stack is shown as long as any of its photos is
        const auto setAside = [&](int master, bool isAside) {
            MasterRows::EntryChanges changes;
            if (!MasterRows::setAside({masters[master]}, isAside, &changes))
                return QString("failed");
            QStringList told;
            for (const auto &[sign, entries] : {std::pair('-', changes.removed), {'+', changes.moved}}) {
                for (const ContainerChildItem &entry : entries) {
                    const auto *const version = std::ranges::find(&versions[0][0], &versions[0][0] + 4, entry.childID);
                    told += sign + (entry.childID == stack.id ? QString("stack") : QString::number(version - &versions[0][0]));
                }
            }
            return told.join(' ');
        };
        QCOMPARE(setAside(0, true), "-0 -1");
        QCOMPARE(setAside(1, true), "-2 -3 -stack");
        QCOMPARE(photosAtTheSea(), 0);
        QCOMPARE(setAside(0, false), "+0 +1 +stack");
        QCOMPARE(setAside(1, false), "+2 +3");
        QCOMPARE(photosAtTheSea(), 4);

        QVERIFY(MasterRows::deleteForGood({masters[0]}));
        QVERIFY(!t.masterTable.isIDValid(masters[0]) && !t.masterFileTable.isIDValid(masters[0]));
        QVERIFY(t.versionTable.versionsForMaster(masters[0]).isEmpty());
        QCOMPARE(photosAtTheSea(), 2);
        QVERIFY(t.containerTable.getCCIsByID({versions[0][0], versions[0][1]}).isEmpty());
        QCOMPARE(t.versionTable.versionsForMaster(masters[1]).size(), 2);
        const QList<ContainerChildItem> other = t.containerTable.getCCIsByID(versions[1][1]);
        QCOMPARE(other.size(), 1);
        // The deleted photos were missing on the disk, so the user's stack isn't dissolved.
        QCOMPARE(other[0].id, stack.id);
        QCOMPARE(t.containerTable.countVersionRefs(stack.id), 1);

        QVERIFY(MasterRows::deleteForGood({masters[1]}));
        QCOMPARE(t.containerTable.countVersionRefs(stack.id), 0);
        QVERIFY(!t.thumbTable.isThumbValid(thumbnail));
        QVERIFY(t.masterTable.getItemOrAdd("0", place, "", path.id, {}).isNew);
    }

private:
    std::unique_ptr<UserFolder> m_user;
    CatalogTables &t = CatalogTables::instance();
};

GLINTMARK_TEST(TablesTest)
#include "TablesTest.moc"
