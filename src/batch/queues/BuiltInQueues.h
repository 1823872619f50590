#pragma once

#include "batch/queues/BatchQueue.h"

/// A queue that stands in menus instead of lists: it runs at once, with the settings of its last run. Its file lies in the user's folder
/// itself.
class BuiltInQueue : public BatchQueue
{
public:
    bool isBuiltIn() const override { return true; }
    Loader loader() const override { return nullptr; }

protected:
    BuiltInQueue(const QString &name, const char *file, std::unique_ptr<OutputFormat> output);
};

/// "Export", "Make a Copy" and "Create Web Gallery".
class FileExportBatch : public BuiltInQueue
{
public:
    enum Kind { Export = 0, MakeCopy = 1, WebGallery = 2 };

    explicit FileExportBatch(Kind kind);

    const Kind kind;
    /// The program's one queue of that kind.
    static FileExportBatch *of(Kind kind);
};

/// Brings photos from a camera's card or any other folder.
class FileDownloadBatch : public BuiltInQueue
{
    Q_OBJECT

public:
    FileDownloadBatch();

    bool needsSrcDir() const { return asksForSrcDir; }

    bool asksForSrcDir = true;
    QString srcDir;

protected:
    void storeMore(QueueEntries &entries) override;
};
