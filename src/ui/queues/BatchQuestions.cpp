// The questions that a batch queue asks before photos are sent to it.
#include "batch/queues/BuiltInQueues.h"
#include "catalog/manager/DbManager.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "settings/presets/PresetFile.h"
#include "ui/dialogs/CWarningDialog.h"
#include "ui/dialogs/CatalogChoice.h"
#include "ui/dialogs/prompts/JobNamePrompt.h"
#include "ui/queues/FolderSending.h"
#include "ui/queues/NewBatchSettingsDialog.h"
#include "ui/queues/QueueKind.h"
#include "ui/widgets/WindowInFront.h"

#include <QFileInfo>
#include <QStandardPaths>

/// True if all presets exist, or if the user wants to continue without the missing ones.
static bool hasPresets(const BatchQueue &queue)
{
    QStringList missing;
    for (const auto &output : queue.outputs)
        for (const QString &preset : output->presets)
            if (output->enabled && !QFileInfo::exists(presetFile(preset)))
                missing += QFileInfo(preset).fileName();
    return missing.isEmpty()
        || UserPrompt::instance().ask(queue.name(), BatchQueue::tr("These presets no longer exist:\n\n%1\n\nDo you want to continue without them?")
                                                   .arg(missing.join(u'\n')));
}

static bool askForJobName(BatchQueue &queue, QString &name)
{
    if (!queue.lastJobName.isNull()) {
        name = queue.lastJobName;
        return true;
    }
    JobNamePrompt prompt(windowInFront());
    if (prompt.exec() != QDialog::Accepted)
        return false;
    name = prompt.jobName();
    if (!queue.asksForJob())
        queue.lastJobName = name;
    return true;
}

static bool askForFolder(BatchQueue &queue, QString &folder)
{
    if (!queue.lastDestDir.isNull()) {
        folder = queue.lastDestDir;
        if (queue.dstDirMode == BatchQueue::Ask) // the folder was set for one run only
            queue.lastDestDir = QString();
        return true;
    }
    // Stored for each queue, because downloads and exports have different destinations
    const QString key = QStringLiteral("LastPrompt/destDirName/") + QFileInfo(queue.filePath()).completeBaseName();
    const QString last = globals->settings.value(key).toString();
    const QString start = !queue.dstDir.isEmpty() ? queue.dstDir : QFileInfo(last).isDir() ? last : QStandardPaths::writableLocation(QStandardPaths::PicturesLocation);
    folder = UserPrompt::instance().chooseFolder(BatchQueue::tr("Select a destination"), start);
    if (folder.isEmpty())
        return false;
    globals->settings.setValue(key, folder);
    if (queue.dstDirMode == BatchQueue::AskOnce) {
        queue.lastDestDir = folder;
    } else if (queue.dstDirMode == BatchQueue::Fixed) {
        queue.dstDir = folder;
        queue.saveQueue();
    }
    return true;
}

/// Shows a message, which the user can switch off. Returns false.
static bool sayNotProcessed(const QString &text, const QString &settingName)
{
    CWarningDialog(BatchQueue::tr("The batch was not processed."), settingName, windowInFront(), text, {}, {}).runInform();
    return false;
}

bool BatchQueue::prompt(Answers &answers)
{
    answers.dstDir = dstDir;
    if (!hasPresets(*this))
        return false;
    if (needsJobName() && !askForJobName(*this, answers.jobName))
        return sayNotProcessed(tr("Please enter a job name."), QStringLiteral("batchNoJobName"));
    if (needsDstDir() && !askForFolder(*this, answers.dstDir))
        return sayNotProcessed(tr("Please choose a destination."), QStringLiteral("batchNoDestDir"));
    return promptForLibrary(false) || sayNotProcessed(tr("Please choose a library."), QStringLiteral("batchNoLibrary"));
}

static bool askForCatalog(CopyOutputFormat &copy)
{
    const DbIndex before = DbManager::indexOf(QUuid(copy.importSettings.libraryUuid));
    const DbIndex chosen = chooseCatalog(BatchQueue::tr("Which catalog should the copies be imported into?"), before);
    if (!chosen)
        return false;
    const DbSpec catalog = DbManager::instance()->spec(chosen);
    copy.importInto(catalog.guid, catalog.name);
    return true;
}

bool BatchQueue::promptForLibrary(bool keep)
{
    for (const auto &output : outputs) {
        auto *copy = dynamic_cast<CopyOutputFormat *>(output.get());
        if (!copy || !copy->enabled || !copy->importAfterCopy)
            continue;
        const bool isOpen = DbManager::indexOf(QUuid(copy->importSettings.libraryUuid)) != 0;
        if ((copy->promptForLibrary || !isOpen) && !askForCatalog(*copy))
            return false;
        copy->promptForLibrary = copy->promptForLibrary && !keep;
    }
    return true;
}

void BatchQueue::runDialog()
{
    auto *const dialog = new NewBatchSettingsDialog(windowInFront());
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setConfig(*this);
    connect(dialog, &QDialog::accepted, this, [this, dialog] {
        dialog->saveConfig(*this);
        saveQueue();
        if (!isBuiltIn())
            return;
        if (const auto *const download = dynamic_cast<FileDownloadBatch *>(this)) {
            const QString folder = download->needsSrcDir() ? askForSource(true) : download->srcDir;
            if (!folder.isEmpty())
                sendFolderToBatchQueue(folder, this, true);
        } else {
            QueueKind::batch().send(this, selectedEntries());
        }
    });
    dialog->open();
}
