#include "ui/queues/ExportActions.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/naming/Rename.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Pipe/raw/DNGWriter.h"
#include "batch/queues/BuiltInQueues.h"
#include "batch/queues/QueueHub.h"
#include "core/application/UserPrompt.h"
#include "core/files/FreeName.h"
#include "core/settings/Globals.h"
#include "metadata/ExifList.h"
#include "print/PrintQueue.h"
#include "settings/model/Settings.h"
#include "ui/desk/Desk.h"
#include "ui/queues/BatchConvertDialog.h"
#include "ui/queues/FolderSending.h"
#include "ui/queues/NewBatchSettingsDialog.h"
#include "ui/queues/QueueKind.h"
#include "ui/shortcuts/Hotkeys.h"

#include <QApplication>
#include <QMenu>

static constexpr int exportGroup = 27, presetGroup = 28, noGroup = -1;

ExportActions::ExportActions(QObject *parent) : QObject(parent)
{
    ActionTable &actions = Desk::instance().actions;
    const std::pair<ActionTable::Actions, FileExportBatch::Kind> exports[] = {
        {ActionTable::ExportFiles, FileExportBatch::Export}, {ActionTable::MakeACopy, FileExportBatch::MakeCopy},
        {ActionTable::CreateWebGallery, FileExportBatch::WebGallery}};
    for (const auto &[action, kind] : exports)
        actions.connect(action, this, [kind = kind] { FileExportBatch::of(kind)->runDialog(); });
    actions.connect(ActionTable::NewBatchPreset, this, [] {
        NewBatchSettingsDialog::makeQueue([](BatchQueue *queue) { QueueKind::batch().send(queue, selectedEntries()); });
    });
    actions.connect(ActionTable::Download, this, [] {
        for (BatchQueue *const queue : QueueHub::instance()->batchQueues())
            if (dynamic_cast<FileDownloadBatch *>(queue))
                queue->runDialog();
    });
    actions.connect(ActionTable::Print, this, &ExportActions::print);
    QAction *const dng = addEntry(exportGroup, tr("DNG Export"));
    connect(dng, &QAction::triggered, this, &ExportActions::exportDNG);
    const auto followPhoto = [dng] { dng->setEnabled(Desk::instance().photo.version() && Desk::instance().photo.isRaw()); };
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, followPhoto);
    followPhoto();
    QAction *const convert = addEntry(presetGroup, tr("Batch Convert..."));
    convert->setProperty("AsksForPhotos", true);
    convert->setEnabled(true);
    connect(convert, &QAction::triggered, this, &BatchConvertDialog::staticDoConvert);

    for (const auto &[name, kind] : {std::pair(QStringLiteral("Batch"), &QueueKind::batch()), std::pair(QStringLiteral("Print"), &QueueKind::print())})
        Hotkeys::addKind({name,
                          [kind = kind](const QKeySequence &key) {
                              const QList<Queue *> queues = kind->queues();
                              const auto owner = std::ranges::find(queues, key, &Queue::hotkey);
                              return owner == queues.end() ? QString() : (*owner)->name();
                          },
                          [kind = kind](const QString &queue, const QKeySequence &key) {
                              for (Queue *const known : kind->queues())
                                  if (known->name() == queue) {
                                      known->hotkey = key;
                                      known->saveQueue();
                                  }
                          }});
    const QueueHub *const hub = QueueHub::instance();
    // The shortcut of a queue that is restored may be taken by now
    connect(hub, &QueueHub::added, this, [](Queue *queue) {
        const QKeySequence key = std::exchange(queue->hotkey, {});
        if (!Hotkeys::hotkeyInUse(key))
            queue->hotkey = key;
    });
    for (const auto signal : {&QueueHub::added, &QueueHub::removed})
        connect(hub, signal, this, &ExportActions::updateExportPresetMenu, Qt::QueuedConnection);
    // Also emitted for each finished photo, so updates the menu only if the name or shortcut has changed
    connect(hub, &QueueHub::changed, this, [this](const Queue *queue) {
        const auto entry = std::ranges::find(m_entries, queue, [](const Entry &known) { return known.queue.data(); });
        if (entry != m_entries.end() && (entry->action->iconText() != queue->name() || entry->action->shortcut() != queue->hotkey))
            updateExportPresetMenu();
    });
    updateExportPresetMenu();
}

/// Creates an action, and adds it to the submenu of the group, if any.
QAction *ExportActions::addEntry(int group, const QString &text)
{
    auto *const action = new QAction(text, this);
    Desk::instance().actions.add(action, ActionTable::OfTheWindowOnly);
    if (Desk::instance().actions.group(group))
        Desk::instance().actions.group(group)->addAction(action);
    return action;
}

void ExportActions::updateExportPresetMenu()
{
    for (const Entry &entry : std::exchange(m_entries, {}))
        delete entry.action;
    for (const QueueKind *const kind : {&QueueKind::batch(), &QueueKind::print()}) {
        for (Queue *const queue : kind->queues()) {
            QAction *const action = addEntry(kind == &QueueKind::batch() ? presetGroup : noGroup, QString(queue->name()).replace(u'&', QLatin1String("&&")));
            action->setIconText(queue->name());
            action->setEnabled(kind == &QueueKind::print() || Desk::instance().photo.version());
            action->setShortcut(queue->hotkey);
            connect(action, &QAction::triggered, queue, [kind, queue] { kind->send(queue, selectedEntries()); });
            m_entries.append({queue, action});
        }
    }
}

void ExportActions::print()
{
    PrintQueue *const queue = FilePrintBatch::instance();
    QueueKind::print().send(queue, selectedEntries());
    queue->runDialog();
}

/// Writes the raw data of the edited photo to a new file beside it. Never replaces a file, such as the photo itself.
void ExportActions::exportDNG()
{
    const AssetPtr<VersionAsset> version = Desk::instance().photo.version();
    if (!version)
        return;
    const std::shared_ptr<const Settings> settings = Desk::instance().photo.settings();
    const auto file = std::make_shared<QString>();
    const auto isWritten = std::make_shared<bool>(false);
    const auto work = [version, settings, file, isWritten] {
        AutoUser user;
        ExifList metadata;
        if (const AssetPtr<ExifAsset> exif = version->imageMaster()->exifAsset(); exif->waitBlock(user) == 0)
            metadata = *exif->exifList();
        if (const SettingsLayer *main = settings ? settings->mainLayer() : nullptr; main && main->options)
            metadata.copyMetaData(&*main->options);
        const QString name = Rename::Session(*globals->renamer, true)->generateFilename({version->filePathName(), metadata, OptionList(), version->name()}, QStringLiteral("[vname].dng"));
        *file = uniqueName(QFileInfo(version->filePathName()).absolutePath() + u'/' + name);
        const BaseAssetPtr samples = version->unCompressedRawDataAsset(); // also prepares the camera reader
        int error = TaskError::Outdated;
        // A view may have cancelled the decoding that this call waits for, so start it again
        while (error == TaskError::Outdated)
            error = samples->waitBlock(user);
        *isWritten = error == 0 && version->cameraReader()
            && DNGWriter::write(*version->cameraReader(), version->rawSamples(samples), *file, metadata);
        if (!*isWritten)
            releaseName(*file);
    };
    m_chores.run(work, [file, isWritten] {
        if (*isWritten)
            Commander::the()->showMessage(*file, 10, false);
        else
            UserPrompt::instance().warn(tr("DNG Export"), tr("%1 can't be written.").arg(*file));
    }, true);
}

/// Adds a menu of batch queues and one of print queues, each only if there are such queues.
static void addQueues(QMenu *menu, const QString &toBatch, const QString &toPrint, const std::function<void(const QueueKind &, Queue *)> &send)
{
    for (const auto &[title, kind] : {std::pair(toBatch, &QueueKind::batch()), std::pair(toPrint, &QueueKind::print())}) {
        const QList<Queue *> queues = kind->queues();
        if (queues.isEmpty())
            continue;
        QMenu *const submenu = menu->addMenu(title);
        for (Queue *const queue : queues)
            submenu->addAction(QString(queue->name()).replace(u'&', QLatin1String("&&")), queue, [kind = kind, queue, send] { send(*kind, queue); });
    }
}

void ExportActions::addForSelected(QMenu *menu)
{
    menu->addSeparator();
    menu->addMenu(tr("Export"))->addActions(Desk::instance().actions.group(exportGroup)->actions());
    addQueues(menu, tr("Send selected files to batch"), tr("Send selected files to print"),
              [](const QueueKind &kind, Queue *queue) { kind.send(queue, selectedEntries()); });
}

void ExportActions::addForFolder(QMenu *menu, const QString &folder)
{
    menu->addSeparator();
    const bool recurse = !(QApplication::keyboardModifiers() & Qt::ShiftModifier);
    const QString title = recurse ? tr("%1 (include subfolders)") : tr("%1 (no subfolders)");
    addQueues(menu, title.arg(tr("Send to Batch")), title.arg(tr("Send to Print Batch")),
              [=](const QueueKind &kind, Queue *queue) { kind.sendFolder(queue, folder, recurse); });
}

void ExportActions::addForContainer(QMenu *menu, const DbID &container, bool recurse)
{
    addQueues(menu, tr("Send to Batch"), tr("Send to Print Batch"), [=](const QueueKind &kind, Queue *queue) { sendContainer(container, recurse, kind, queue); });
}
