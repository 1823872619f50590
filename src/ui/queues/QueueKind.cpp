#include "ui/queues/QueueKind.h"

#include "Commands/Commander.h"
#include "batch/queues/QueueCommands.h"
#include "batch/queues/QueueHub.h"
#include "core/application/UserPrompt.h"
#include "print/PrintControllerAsset.h"
#include "print/PrintQueue.h"
#include "ui/dialogs/CWarningDialog.h"
#include "ui/queues/FolderSending.h"
#include "ui/queues/NewBatchSettingsDialog.h"
#include "ui/widgets/WindowInFront.h"

QList<HID> selectedEntries() { return SelectionList::entriesOf(Commander::the()->selection().visibleList()); }

QList<Queue *> QueueKind::queues() const
{
    QList<Queue *> listed;
    const QueueHub &hub = *QueueHub::instance();
    for (BatchQueue *const queue : hub.batchQueues())
        if (isListed(queue))
            listed += queue;
    for (Queue *const queue : hub.otherQueues())
        if (isListed(queue))
            listed += queue;
    return listed;
}

void QueueKind::duplicate(const Queue *queue) const
{
    Commander::the()->push(new DuplicateQueueCommand(queue->filePath(), tr("Duplicate batch '%1'").arg(queue->name())));
}

void QueueKind::rename(Queue *queue, const QString &name) const
{
    Commander::the()->push(new RenameQueueCommand(queue, name, tr("Rename batch '%1'").arg(queue->name())));
}

void QueueKind::remove(Queue *queue) const
{
    if (queue->isInUse()) {
        UserPrompt::instance().warn(tr("Delete"), inUse());
        return;
    }
    if (UserPrompt::instance().choose(tr("Confirm delete"), reallyDelete(), {tr("OK"), tr("Cancel")}) == 0)
        Commander::the()->push(new DeleteQueueCommand({queue->filePath()}, tr("Delete batch '%1'").arg(queue->name())));
}

static void saySent(int count, const QString &text)
{
    if (count > 0)
        Commander::the()->showMessage(text, 2, false);
}

// --- Batches

namespace {

class BatchKind : public QueueKind
{
    Q_DECLARE_TR_FUNCTIONS(BatchKind)

public:
    QString title() const override { return tr("Batch Output"); }
    QString selectedKey() const override { return QStringLiteral("/LastRun/Queues/BatchQueue/Selected"); }
    bool isListed(const Queue *queue) const override
    {
        const auto *const batch = qobject_cast<const BatchQueue *>(queue);
        return batch && !BatchQueue::isExcluded(batch) && !batch->isTempQueue;
    }
    void openDialog(Queue *queue) const override { static_cast<BatchQueue *>(queue)->runDialog(); }
    void activate(Queue *queue) const override
    {
        CWarningDialog question(tr("Export selected files with this batch export preset?"), QStringLiteral("AskBatchOrNot"), windowInFront(),
                                {}, tr("Export"), tr("Cancel"));
        if (question.runWarning())
            send(queue, selectedEntries());
    }
    void send(Queue *queue, const QList<HID> &entries) const override
    {
        auto *const batch = static_cast<BatchQueue *>(queue);
        BatchQueue::Answers answers;
        if (entries.isEmpty())
            Commander::the()->showMessage(tr("No photos are selected."), 2, false);
        else if (batch->prompt(answers))
            batch->send(entries, answers, [name = queue->name()](int sent) { saySent(sent, QueueKind::tr("%n versions sent to %1 batch", nullptr, sent).arg(name)); });
    }
    void sendFolder(Queue *queue, const QString &folder, bool recurse) const override
    {
        sendFolderToBatchQueue(folder, static_cast<BatchQueue *>(queue), recurse);
    }
    void create() const override
    {
        NewBatchSettingsDialog::makeQueue([](BatchQueue *) {});
    }

protected:
    QString inUse() const override { return tr("The batch could not be deleted because it contains items."); }
    QString reallyDelete() const override { return tr("Are you sure you want to delete this batch?"); }
};

// --- Prints

class PrintKind : public QueueKind
{
    Q_DECLARE_TR_FUNCTIONS(PrintKind)

public:
    QString title() const override { return tr("Printing"); }
    QString selectedKey() const override { return QStringLiteral("/LastRun/Queues/PrintQueue/Selected"); }
    bool isListed(const Queue *queue) const override
    {
        const auto *const print = qobject_cast<const PrintQueue *>(queue);
        return print && !print->isBuiltIn();
    }
    void openDialog(Queue *queue) const override { static_cast<PrintQueue *>(queue)->runDialog(); }
    void activate(Queue *queue) const override { openDialog(queue); }
    void send(Queue *queue, const QList<HID> &entries) const override
    {
        auto *const print = static_cast<PrintQueue *>(queue);
        print->send(entries, [name = print->name(), isBuiltIn = print->isBuiltIn()](int sent) {
            saySent(sent, (isBuiltIn ? QueueKind::tr("%n versions sent to %1 batch", nullptr, sent)
                                     : QueueKind::tr("%n versions sent to %1 print batch", nullptr, sent)).arg(name));
        });
    }
    void sendFolder(Queue *queue, const QString &folder, bool recurse) const override
    {
        sendFolderToPrintQueue(folder, static_cast<PrintQueue *>(queue), recurse);
    }
    void create() const override
    {
        auto *const queue = new PrintQueue(tr("new batch"));
        queue->setName(QueueHub::instance()->freeName(queue->name(), queue));
        queue->fileOutput = PrintControllerAsset::instance()->printers().isEmpty();
        const QPointer<PrintQueue> made = queue;
        if (Commander::the()->push(new NewQueueCommand(queue, tr("New batch '%1'").arg(queue->name()))) && made)
            made->runDialog();
    }

protected:
    QString inUse() const override { return tr("The print batch could not be deleted because it contains items."); }
    QString reallyDelete() const override { return tr("Are you sure you want to delete this print batch?"); }
};

}

const QueueKind &QueueKind::batch()
{
    static const BatchKind kind;
    return kind;
}

const QueueKind &QueueKind::print()
{
    static const PrintKind kind;
    return kind;
}
