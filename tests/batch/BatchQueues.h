// A catalog with photos, and queues that make files from them.
#pragma once

#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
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

    /// Copies the files that web galleries need to the user's folder.
    static bool installGallery()
    {
        const QString from = globals->systemHome + "/defaults/Gallery/", to = globals->userHome + "/Gallery/";
        return QDir().mkpath(to) && std::ranges::all_of(std::array{"style.css", "glintmark-gallery.js", "glintmark-image.js"}, [&](const char *name) { return QFile::copy(from + name, to + name); });
    }

    /// Creates a program that appends its arguments to `notes`, with a line for each start.
    QString writesDown(const QString &notes, const QString &name)
    {
        QFile script(user().file(name));
        if (QDir().mkpath(QFileInfo(script).path()) && script.open(QIODevice::WriteOnly))
            script.write("#!/bin/sh\nIFS='|'; echo \"$*\" >> '" + notes.toUtf8() + "'\n");
        script.setPermissions(QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
        return script.fileName();
    }

    /// Adds a queue whose files go to out().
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
};
