/*
 * Builds the queues that menus run at once. A constructor passes a name, a file in the user's
 * folder and one default output to BuiltInQueue, which then lets an existing file replace those
 * defaults. FileDownloadBatch opens the same file again for the values of its own, and
 * FileExportBatch::of() finds a registered queue by its kind.
 */
#include "batch/queues/BuiltInQueues.h"

#include "batch/outputs/QueueEntries.h"
#include "batch/queues/QueueHub.h"
#include "core/settings/Globals.h"

#include <QFileInfo>

BuiltInQueue::BuiltInQueue(const QString &name, const char *file, std::unique_ptr<OutputFormat> output) : BatchQueue(name)
{
    setFilePath(globals->userHome + u'/' + QLatin1String(file));
    // Noted before the move, which leaves `output` null.
    const OutputFormat::Type type = output->getType();
    outputs.push_back(std::move(output));
    dstDirMode = Ask;
    if (!QFileInfo::exists(filePath()))
        return;
    // read() may replace the outputs, so a copy of the default is kept. A file with two outputs,
    // or with one of another type, is overruled by that copy.
    OutputFormats factory = OutputFormat::copyOf(outputs);
    if (read(filePath()) && (outputs.size() != 1 || outputs.front()->getType() != type))
        outputs = std::move(factory);
    setName(name); // the name in the menus, whatever the file contains
}

// Indexed by FileExportBatch::Kind, so the order must match the enum: MakeCopy is 1 and gives
// "Copy.batch".
static constexpr const char *exportFiles[]{"SaveAs.batch", "Copy.batch", "Gallery.batch"};

static QString exportName(FileExportBatch::Kind kind)
{
    return kind == FileExportBatch::Export     ? BatchQueue::tr("Export")
         : kind == FileExportBatch::MakeCopy   ? BatchQueue::tr("Make a Copy")
                                               : BatchQueue::tr("Create Web Gallery");
}

static std::unique_ptr<OutputFormat> exportOutput(FileExportBatch::Kind kind)
{
    return OutputFormat::make(kind == FileExportBatch::Export     ? OutputFormat::File
                              : kind == FileExportBatch::MakeCopy ? OutputFormat::Copy
                                                                  : OutputFormat::Gallery);
}

FileExportBatch::FileExportBatch(Kind kind) : BuiltInQueue(exportName(kind), exportFiles[kind], exportOutput(kind)), kind(kind) {}

FileExportBatch *FileExportBatch::of(Kind kind)
{
    // The class has no Q_OBJECT macro, so qobject_cast can't be used here.
    for (BatchQueue *queue : QueueHub::instance()->batchQueues())
        if (auto *found = dynamic_cast<FileExportBatch *>(queue); found && found->kind == kind)
            return found;
    return nullptr;
}

/// By default, photos from a card are also added to a catalog. The first open one is proposed.
static std::unique_ptr<OutputFormat> downloadOutput()
{
    auto copy = std::make_unique<CopyOutputFormat>();
    copy->importAfterCopy = true;
    return copy;
}

FileDownloadBatch::FileDownloadBatch() : BuiltInQueue(tr("Download"), "Download.batch", downloadOutput())
{
    // The base class has only read the values that all queues have
    if (QFileInfo::exists(filePath())) {
        // While the base constructor runs, a virtual call doesn't reach this class's storeMore(),
        // hence the second pass here.
        BSettings file;
        file.setFilename(filePath());
        QueueEntries entries(file, QStringLiteral("batch"), QueueEntries::Read);
        storeMore(entries);
    }
}

void FileDownloadBatch::storeMore(QueueEntries &entries)
{
    // The flag travels as a number, 0 for "fixed" and 1 for "ask", and is turned back afterwards.
    int mode = asksForSrcDir;
    entries.choice("srcdirmode", mode, {"fixed", "ask"});
    asksForSrcDir = mode != 0;
    entries.text("srcdir", srcDir);
}
