// A catalog with photos, and queues that make files of them.
#pragma once

#include "Asset/PhotoCatalog.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/FolderImportAsset.h"
#include "Commands/Commander.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "catalog/connections/BSqlQuery.h"
#include "support/Files.h"

#include <QCoreApplication>
#include <QDir>

class BatchQueues : public PhotoCatalog
{
public:
    explicit BatchQueues(bool started = true) : PhotoCatalog(started) {}
    ~BatchQueues() { stop(); }

    void stop()
    {
        endWork();
        BatchControllerAsset::destroy();
        QueueHub::destroy();
        Commander::destroy();
        PhotoCatalog::stop();
    }

    QString out(const QString &name = {}) { return user().file("out") + u'/' + name; }

    /// All photos of the folder, where they lie; into the cache as a user browses them.
    void importPhotos(DbIndex into = catalog)
    {
        ImportSettings wish;
        wish.moveCopy = ImportSettings::AddInPlace;
        wish.queueType = ImportSettings::NoQueue;
        wish.importPath = photos();
        wish.libraryID = into == catalog ? 1 : CatalogFolders::ofDisk(photos())->dbId().id;
        wish.keywordList = "Sea";
        wish.libraryUuid = DbManager::instance()->guid(into).toString();
        const QUuid uid = QUuid::createUuid();
        CatalogTables::instance().importJobTable.createJob({uid, 0, DbManager::instance()->guid(into), false, wish.toString()}, uid);
        QCOMPARE(load(BaseAssetPtr(new FolderImportAsset(uid))), 0);
    }
    /// The versions' entries, by the names of their files.
    static QList<HID> entries(DbIndex index = catalog)
    {
        QList<HID> found;
        BSqlQuery query(index, false);
        if (query.exec("SELECT c.hid FROM Container c JOIN Version v ON c.childID = v.id JOIN MasterFile f ON v.masterID = f.id "
                       "WHERE c.id != 0 AND c.remove = 0 ORDER BY f.filename, v.id"))
            while (query.next())
                found += HID{index, query.value(0).toULongLong()};
        return found;
    }
    /// The files that are to be imported where they lie, each with its catalog, the container there, and what else is wished.
    static QStringList waitingImports()
    {
        QStringList waiting;
        for (const ImportJobTable::ImportJob &job : CatalogTables::instance().importJobTable.jobs(0)) {
            ImportSettings wish;
            wish.fromString(job.data);
            const QStringList parts{wish.importPath + u'/' + wish.folderFilter.join(u','), QString::number(DbManager::indexOf(QUuid(wish.libraryUuid))),
                                    QString::number(wish.libraryID), wish.jobName, wish.presetList.join(u',')};
            waiting += (wish.moveCopy == ImportSettings::AddInPlace ? QString() : QStringLiteral("copied: ")) + parts.join(u' ').trimmed();
        }
        waiting.sort();
        return waiting;
    }

    /// What web galleries take from the user's folder.
    static bool installGallery()
    {
        const QString from = globals->systemHome + "/defaults/Gallery/", to = globals->userHome + "/Gallery/";
        return QDir().mkpath(to) && std::ranges::all_of(std::array{"style.css", "glintmark-gallery.js", "glintmark-image.js"}, [&](const char *name) { return QFile::copy(from + name, to + name); });
    }

    /// A program that notes what it is started with, a line for each time.
    QString writesDown(const QString &notes, const QString &name)
    {
        QFile script(user().file(name));
        if (QDir().mkpath(QFileInfo(script).path()) && script.open(QIODevice::WriteOnly))
            script.write("#!/bin/sh\nIFS='|'; echo \"$*\" >> '" + notes.toUtf8() + "'\n");
        script.setPermissions(QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
        return script.fileName();
    }

    /// Into out().
    BatchQueue *addQueue(const QList<OutputFormat *> &outputs)
    {
        auto *queue = new BatchQueue("Test");
        queue->setFilePath(BatchQueue::buildFilename("Test"));
        queue->dstDirMode = BatchQueue::Fixed;
        queue->dstDir = out();
        for (OutputFormat *output : outputs)
            queue->outputs.emplace_back(output);
        queue->saveQueue();
        QueueHub::instance()->add(queue);
        return queue;
    }
    static bool finish(BatchQueue *queue)
    {
        return TestSupport::waitFor([queue] { return queue->remaining() == 0; });
    }
    static bool run(BatchQueue *queue, const QList<HID> &photos, const QString &job = {})
    {
        bool isSent = false;
        queue->send(photos, {job, queue->dstDir}, [&](int) { isSent = true; });
        return TestSupport::waitFor([&] { return isSent; }) && finish(queue);
    }

    /// Those that are about to be written have their names already, and are empty.
    static QString filesIn(const QString &folder)
    {
        QStringList files;
        for (const QFileInfo &file : QDir(folder).entryInfoList(QDir::Files | QDir::Hidden, QDir::Name))
            files += file.fileName() + (file.size() > 0 ? "" : " (empty)");
        return files.join(u' ');
    }
};
