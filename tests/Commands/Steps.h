#pragma once

#include "Asset/PhotoCatalog.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Commands/Commander.h"
#include "cameras/readers/CameraReader.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/XmpManager.h"
#include "core/settings/Preferences.h"
#include "tasks/requestors/SettingsRequestor.h"

/// Uses memory for temporary files. Otherwise hundreds of steps would wait for the disk.
inline void keepFilesInMemory()
{
    if (QFileInfo("/dev/shm").isWritable())
        qputenv("TMPDIR", "/dev/shm");
}

/// Waits until everything is stored in the catalog and in the sidecars.
inline void waitForSteps()
{
    QVERIFY(TestSupport::waitFor([] { return !Commander::the()->isBusy(); }));
    SettingsRequestor::instance()->flush();
    if (Preferences::current()->allowCatalogXmpCreation) {
        XmpManager::instanceZoltri()->itemAdded(); // otherwise it would wait for the user's next edit
        QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    }
}

/// True if all loaded assets, which are what the user sees, agree with the stored data.
inline bool followsInMemory()
{
    const CatalogTables &tables = CatalogTables::instance();
    QStringList wrong;
    const auto compare = [&wrong](const QString &name, const auto &shown, const auto &stored) {
        if (shown != stored)
            wrong += name;
    };
    constexpr DbIndex catalog = PhotoCatalog::catalog;
    BSqlQuery query(catalog, false);
    for (query.exec("SELECT id, name, settingID, rating, label, tag, masterID FROM Version WHERE remove = 0"); query.next();) {
        const AssetPtr<VersionAsset> version = VersionAllocator::instance()->livingAsset({catalog, query.number(0)});
        if (!version || !version->valid())
            continue;
        const VersionTableItem row = version->item();
        compare("version " + query.text(1), QString("%1 %2 %3 %4").arg(row.name).arg(row.rating).arg(row.label).arg(row.tag),
                QStringList{query.text(1), query.text(3), query.text(4), query.text(5)}.join(' '));
        compare("photo of " + query.text(1), version->imageMaster()->dbId().id, query.number(6));
        if (version->settingsAsset()->valid())
            compare("look of " + query.text(1), PhotoCatalog::values(*version->settingsAsset()->settings()), PhotoCatalog::values(DbID{catalog, query.number(2)}));
    }
    for (query.exec("SELECT F.id, filename, pathId, fileWidth, fileHeight FROM MasterFile F JOIN Master M ON M.id = F.id WHERE F.remove = 0"); query.next();) {
        const AssetPtr<ImageMasterAsset> master = livingMaster({catalog, query.number(0)});
        if (!master || !master->valid())
            continue;
        compare("file " + query.text(1), QString(master->fileName()), query.text(1));
        compare("folder of " + query.text(1), master->path().id, query.number(2));
        compare("size of " + query.text(1), QSize(int(master->item().fileWidth), int(master->item().fileHeight)), QSize(int(query.number(3)), int(query.number(4))));
        compare("versions of " + query.text(1), master->versions(), tables.versionTable.versionsForMaster(master->dbId()));
        if (const AssetPtr<CameraReaderAsset> reader = master->children().existing<CameraReaderAsset>(); reader && reader->valid())
            compare("reader of " + query.text(1), reader->cameraReader()->fileName(), QString(master->filePathName()));
    }
    for (query.exec("SELECT id FROM ContainerInfo WHERE remove = 0"); query.next();) {
        const AssetPtr<ContainerAsset> container = AssetManager::instance()->getAsset(DbID{catalog, query.number(0)});
        if (!container || !container->valid())
            continue;
        const ContainerItem shown = container->item();
        ContainerItem stored;
        stored.id = container->dbId();
        tables.containerInfoTable.getItem(stored);
        tables.containerTable.getItem(stored);
        const QString name = QString("container %1").arg(stored.id.id);
        const auto state = [](const ContainerItem &item) { return QString("open %1, top %2, in %3").arg(item.open).arg(item.topItemID.id).arg(item.parentID.id); };
        compare(name + ": " + state(shown) + " instead of " + state(stored), state(shown), state(stored));
        compare("entries of " + name, shown.childItemMap().keys(), stored.childItemMap().keys());
    }
    if (!wrong.isEmpty())
        qWarning().noquote() << "In memory is another" << wrong.join(", ");
    return wrong.isEmpty();
}

/// Loads all photos, folders and stacks, as if they were visible.
inline QList<BaseAssetPtr> everything()
{
    QList<BaseAssetPtr> assets;
    BSqlQuery query(PhotoCatalog::catalog, false);
    for (query.exec("SELECT id FROM Version WHERE remove = 0 UNION SELECT id FROM ContainerInfo WHERE remove = 0"); query.next();) {
        assets += AssetManager::instance()->getAsset(DbID{PhotoCatalog::catalog, query.number(0)});
        PhotoCatalog::load(assets.last());
        if (const AssetPtr<VersionAsset> version{assets.last()}) {
            assets += version->settingsAsset();
            PhotoCatalog::load(assets.last());
        }
    }
    return assets;
}

/// Returns the names of the selected photos. * marks the one that is shown, ? those
/// that a filter hides, to which no action applies.
inline QString selectedPhotos()
{
    QString text = "selected:";
    const SelectionList &list = Commander::the()->selection();
    for (const SelectionRecord &record : list.selectedList()) {
        BSqlQuery entry(record.hid.db, false);
        entry.exec("SELECT name FROM Container WHERE hid = ? AND childID = ? AND remove = 0", {record.hid.hid, record.id.id});
        text += ' ' + (entry.next() ? entry.text(0).remove(".jpg") : "?") + (record.hid == list.hotness().hid ? "*" : "") + (record.flags & SelectionRecord::Visible ? "" : "?");
    }
    return text;
}

/// Runs a step and returns its name, all changes of the catalog and its files, and the selection afterwards:
///
///     QCOMPARE(made(*m_photos, new NewVersionCommand(…)), lines(R"(
///         New Version
///         - one: 0 1
///         + one: [0 0_v2] 1
///         …
///
/// Also undoes and redoes the step. Differences that remain are listed after "undone" and "redone".
inline QStringList made(PhotoCatalog &photos, BUndoCommand *step)
{
    Commander &stack = *Commander::the();
    const QString name = step->text(), selected = selectedPhotos();
    const QStringList before = photos.contents();
    const QList<BaseAssetPtr> shown = everything();
    const int index = stack.index();
    photos.user().messages.clear();
    stack.push(step);
    waitForSteps();
    QStringList after = before, told{stack.index() > index ? stack.text(stack.index() - 1) : "failed: " + name};
    told += photos.changes(after);
    const QString chosen = selectedPhotos();
    if (chosen != selected)
        told += chosen;
    if (!followsInMemory())
        told += "In memory is another state";
    if (stack.index() == index) {
        QCoreApplication::processEvents();
        return told + photos.user().messages.join('\n').split('\n', Qt::SkipEmptyParts);
    }
    const auto tell = [&](const char *what, QStringList expected, const QString &expectedChoice) {
        waitForSteps();
        for (const QString &line : photos.changes(expected))
            told += what + line;
        if (selectedPhotos() != expectedChoice)
            told += what + selectedPhotos();
        if (!followsInMemory())
            told += what + QString("in memory is another state");
    };
    stack.undo();
    tell("undone ", before, selected);
    stack.redo();
    tell("redone ", after, chosen);
    return told;
}
