#include "ui/queues/QueuePopupMenu.h"

#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "frame/FileDialog.h"
#include "print/PrintQueue.h"
#include "ui/dialogs/prompts/JobNamePrompt.h"
#include "ui/queues/FolderSending.h"
#include "ui/queues/QueueKind.h"
#include "ui/queues/QueueModel.h"
#include "ui/queues/QueueTableView.h"
#include "ui/shortcuts/HotkeyDialog.h"

#include <QApplication>

QueuePopupMenu::QueuePopupMenu(const QueueKind &kind, QueueTableView *view) : QMenu(view), m_kind(kind), m_view(view) {}

void QueuePopupMenu::popupFor(Queue *queue, const QPoint &position)
{
    clear();
    m_queue = queue;
    // The actions do nothing if their queue has been deleted meanwhile
    const auto add = [this](QMenu *menu, const QString &text, auto work) {
        return menu->addAction(text, this, [this, work] {
            if (m_queue)
                work(m_queue.data());
        });
    };
    if (queue) {
        add(this, tr("Settings..."), [this](Queue *chosen) { m_kind.openDialog(chosen); })->setStatusTip(tr("Change the batch settings"));
        const bool recurse = !(QApplication::keyboardModifiers() & Qt::ShiftModifier);
        QAction *const sendFolder = add(this, recurse ? tr("Process a folder (include subfolders)...") : tr("Process a folder (no subfolders)..."),
            [this, recurse](Queue *chosen) {
                const QPointer<Queue> queue = chosen;
                if (const QString folder = askForSource(); !folder.isEmpty() && queue)
                    m_kind.sendFolder(queue, folder, recurse);
            });
        if (recurse)
            sendFolder->setStatusTip(tr("Send every item in a folder and all its subfolders to this batch."));
        if (auto *const batch = qobject_cast<BatchQueue *>(queue))
            addBatchEntries(batch);
        else
            addPrintEntries();
        addSeparator();
    }
    addAction(tr("New..."), this, [this] { m_kind.create(); });
    if (queue) {
        add(this, tr("Duplicate"), [this](Queue *chosen) { m_kind.duplicate(chosen); });
        add(this, tr("Delete"), [this](Queue *chosen) { m_kind.remove(chosen); });
        add(this, tr("Rename"), [this](Queue *chosen) {
            auto *const model = static_cast<QueueModel *>(m_view->model());
            m_view->edit(model->index(model->rowOf(chosen), QueueModel::NameColumn));
        });
        add(this, tr("Set shortcut..."), [this](Queue *) { doHotKey(); });
    }
    popup(position);
}

void QueuePopupMenu::addBatchEntries(BatchQueue *queue)
{
    addAction(tr("Run"), this, [this] {
        if (m_queue)
            m_kind.send(m_queue, selectedEntries());
    })->setEnabled(!selectedEntries().isEmpty());
    const auto forget = [this](QString BatchQueue::*answer) {
        return [this, answer] {
            if (auto *const batch = qobject_cast<BatchQueue *>(m_queue))
                batch->*answer = QString();
        };
    };
    QMenu *const job = addMenu(tr("Job Name"));
    job->setEnabled(queue->needsJobName());
    job->addAction(tr("Set..."), this, &QueuePopupMenu::doSetJob)->setStatusTip(tr("Set the job name for this queue"));
    job->addAction(tr("Clear"), this, forget(&BatchQueue::lastJobName))->setStatusTip(tr("Clear the job name so that you will be prompted for it again."));
    QMenu *const destination = addMenu(tr("Destination Folder"));
    destination->setEnabled(queue->needsDstDir());
    destination->addAction(tr("Set..."), this, &QueuePopupMenu::doSetDir)->setStatusTip(tr("Set the destination folder for this queue."));
    destination->addAction(tr("Clear"), this, forget(&BatchQueue::lastDestDir))
        ->setStatusTip(tr("Clear the destination so that you will be prompted for it again."));
}

void QueuePopupMenu::addPrintEntries()
{
    const auto *const queue = qobject_cast<PrintQueue *>(m_queue);
    addAction(tr("Print"), this, [this] {
        auto *const print = qobject_cast<PrintQueue *>(m_queue);
        if (print && print->showPrintDialog(true))
            print->hitPrintButton();
    })->setEnabled(queue && queue->isPaused() && queue->isRunnable());
}

/// The next run asks again, and proposes this name.
void QueuePopupMenu::doSetJob()
{
    auto *const queue = qobject_cast<BatchQueue *>(m_queue);
    if (!queue)
        return;
    auto *const prompt = new JobNamePrompt(m_view->window());
    prompt->setAttribute(Qt::WA_DeleteOnClose);
    connect(prompt, &QDialog::accepted, queue, [queue] { queue->lastJobName = QString(); });
    prompt->open();
}

void QueuePopupMenu::doSetDir()
{
    auto *const queue = qobject_cast<BatchQueue *>(m_queue);
    if (!queue)
        return;
    auto *const dialog = new FileDialog(m_view->window(), tr("Select a destination"), FileDialog::Directory, queue->lastDestDir.isNull() ? queue->dstDir : queue->lastDestDir);
    connect(dialog, &QFileDialog::fileSelected, queue, [queue](const QString &folder) { queue->lastDestDir = folder; });
    dialog->open();
}

void QueuePopupMenu::doHotKey()
{
    auto *const dialog = new HotkeyDialog(m_view->window());
    connect(dialog, &QDialog::accepted, m_queue, [queue = m_queue, dialog] {
        queue->hotkey = dialog->sequence();
        queue->saveQueue();
        emit QueueHub::instance()->changed(queue);
    });
    dialog->open();
}
