#pragma once

#include "batch/queues/BatchQueue.h"

/// A queue in menus instead of lists. Runs at once, with its last settings. Its file is in the user's folder itself.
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
    /// Returns the program's queue of that kind.
    static FileExportBatch *of(Kind kind);
};

/// Imports photos from a camera's card, or from any other folder.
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
