#include "ui/queues/ExportActions.h"

#include "batch/queues/BuiltInQueues.h"
#include "batch/queues/QueueHub.h"
#include "print/PrintQueue.h"
#include "ui/desk/Desk.h"
#include "ui/queues/FolderSending.h"
#include "ui/queues/NewBatchSettingsDialog.h"
#include "ui/queues/QueueKind.h"
#include "ui/shortcuts/Hotkeys.h"

#include <QApplication>
#include <QMenu>

static constexpr int presetGroup = 28;

ExportActions::ExportActions(QObject *parent) : QObject(parent)
{
    ActionTable &actions = Desk::the().actions;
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
    connect(hub, &QueueHub::added, this, [](Queue *queue) { // one that comes back may find its key taken
        const QKeySequence key = std::exchange(queue->hotkey, {});
        if (!Hotkeys::hotkeyInUse(key))
            queue->hotkey = key;
    });
    for (const auto signal : {&QueueHub::added, &QueueHub::removed})
        connect(hub, signal, this, &ExportActions::updateExportPresetMenu, Qt::QueuedConnection);
    connect(hub, &QueueHub::changed, this, [this](const Queue *queue) { // also at each photo that is done
        const auto entry = std::ranges::find(m_entries, queue, [](const Entry &known) { return known.queue.data(); });
        if (entry != m_entries.end() && (entry->action->iconText() != queue->name() || entry->action->shortcut() != queue->hotkey))
            updateExportPresetMenu();
    });
    updateExportPresetMenu();
}

void ExportActions::updateExportPresetMenu()
{
    for (const Entry &entry : std::exchange(m_entries, {}))
        delete entry.action;
    ActionTable &actions = Desk::the().actions;
    for (const QueueKind *const kind : {&QueueKind::batch(), &QueueKind::print()}) {
        for (Queue *const queue : kind->queues()) {
            auto *const action = new QAction(this);
            action->setText(QString(queue->name()).replace(u'&', QLatin1String("&&")));
            action->setIconText(queue->name());
            action->setShortcut(queue->hotkey);
            connect(action, &QAction::triggered, queue, [kind, queue] { kind->send(queue, selectedEntries()); });
            actions.add(action, ActionTable::OfTheWindowOnly);
            if (kind == &QueueKind::batch() && actions.group(presetGroup))
                actions.group(presetGroup)->addAction(action);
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

/// Both menus, as far as there are queues.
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
    menu->addMenu(tr("Export"))->addActions(Desk::the().actions.group(27)->actions());
    addQueues(menu, tr("Send selected files to batch"), tr("Send selected files to print"),
              [](const QueueKind &kind, Queue *queue) { kind.send(queue, selectedEntries()); });
}

void ExportActions::addForFolder(QMenu *menu, const QString &folder)
{
    menu->addSeparator();
    const bool recurse = !(QApplication::keyboardModifiers() & Qt::ShiftModifier);
    addQueues(menu, tr("Send to Batch"), tr("Send to Print Batch"), [=](const QueueKind &kind, Queue *queue) { kind.sendFolder(queue, folder, recurse); });
}

void ExportActions::addForContainer(QMenu *menu, const DbID &container)
{
    addQueues(menu, tr("Send to Batch"), tr("Send to Print Batch"), [container](const QueueKind &kind, Queue *queue) { sendContainer(container, kind, queue); });
}
