#include "print/PrintControllerAsset.h"

#include "Commands/Commander.h"
#include "batch/queues/QueueHub.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "core/application/Sole.h"
#include "core/application/UserPrompt.h"
#include "print/PrintDocument.h"
#include "print/PrintPageAsset.h"
#include "print/PrintQueue.h"
#include "tasks/scheduler/Priorities.h"

#include <QFileInfo>
#include <QPrintDialog>
#include <QPrinterInfo>

static Sole<PrintControllerAsset> s_printController;

PrintControllerAsset *PrintControllerAsset::instance() { return s_printController.get(); }

void PrintControllerAsset::destroy() { s_printController.destroy(); }

PrintControllerAsset::PrintControllerAsset()
{
    setBasePriority(Priority::Previews);
    m_thread.setMaxThreadCount(1);
    m_thread.setExpiryTimeout(-1);
    connect(QueueHub::instance(), &QueueHub::removed, this, [this](Queue *queue) {
        const auto open = m_open.find(qobject_cast<PrintQueue *>(queue));
        if (open == m_open.end())
            return;
        m_thread.start([document = open->second.document] { document->end(); });
        m_open.erase(open);
    });
}

PrintControllerAsset::~PrintControllerAsset()
{
    for (const auto &[queue, open] : m_open)
        m_thread.start([document = open.document] { document->end(); });
    m_thread.waitForDone();
}

void PrintControllerAsset::findPrinters()
{
    m_thread.start([this] {
        QStringList found = QPrinterInfo::availablePrinterNames();
        if (const qsizetype own = found.indexOf(QPrinterInfo::defaultPrinterName()); own > 0)
            found.move(own, 0);
        onGuiThread(this, [this, found] {
            if (std::exchange(m_printers, found) != found)
                emit printersFound();
        });
    });
}

void PrintControllerAsset::queueChanged()
{
    if (std::exchange(m_isLookingAgain, true))
        return;
    onGuiThread(this, [this] {
        m_isLookingAgain = false;
        startNext();
    });
}

void PrintControllerAsset::startNext()
{
    if (m_busy)
        return;
    // Finishes a file when its queue has no more photos to print
    for (const auto &[queue, open] : m_open) {
        if (!queue->hasReadyPhotos()) {
            finish(queue);
            return;
        }
    }
    QList<PrintQueue *> queues = PrintQueue::all();
    if (PrintQueue *const builtIn = FilePrintBatch::instance())
        queues.prepend(builtIn);
    if (const qsizetype last = queues.indexOf(m_last); last > 0)
        std::rotate(queues.begin(), queues.begin() + last, queues.end());
    const auto next = std::ranges::find_if(queues, &PrintQueue::hasWorkToDo);
    if (next != queues.end())
        startPage(*next);
}

void PrintControllerAsset::startPage(PrintQueue *queue)
{
    m_busy = m_last = queue;
    PageFormat format = queue->format;
    if (queue->fileOutput)
        format.profile = PageFormat().profile; // PDF files contain no profile, so viewers assume sRGB
    m_page = new PrintPageAsset(format, queue->cells(), queue->takePage());
    requestAsset(m_page);
}

void PrintControllerAsset::assetComplete(const BaseAssetPtr &asset, int status)
{
    if (asset != m_page)
        return;
    const AssetPtr<PrintPageAsset> page = std::exchange(m_page, nullptr);
    removeAsset(page);
    PrintQueue *const queue = m_busy;
    if (status != 0) {
        m_busy = nullptr;
        if (const PrintItem *const photo = page->unreadable())
            failToRead(queue, page->photos(), *photo);
        else
            fail(queue, page->photos(), QObject::tr("The color profile %1 can't be read.").arg(queue->format.profile));
        return;
    }
    Open &open = m_open[queue];
    if (!open.document) {
        PrintDocument::Target target{queue->name(), queue->fileOutput ? queue->outputFile() : QString(), queue->printer,
                                     queue->format.pageLayout(), queue->format.dpi};
        if (const QPrintDialog *const dialog = queue->printerDialog) {
            target.copies = dialog->printer()->copyCount();
            target.options = dialog->printer()->printEngine()->property(printerOptions);
        }
        open.document = std::make_shared<PrintDocument>(target);
    }
    open.photos += page->photos();
    open.damaged += page->damaged();
    open.damaged.removeDuplicates(); // a photo may be printed several times
    m_thread.start([this, queue, page, document = open.document] {
        const bool isDrawn = document->print(page->page());
        onGuiThread(this, [this, queue, isDrawn] { pageDrawn(queue, isDrawn); });
    });
}

void PrintControllerAsset::pageDrawn(PrintQueue *queue, bool isDrawn)
{
    m_busy = nullptr;
    const auto open = m_open.find(queue);
    if (open != m_open.end() && !isDrawn) {
        const Open failed = std::exchange(open->second, {});
        m_open.erase(open);
        fail(queue, failed.photos, failed.document->problem());
        return;
    }
    if (open != m_open.end())
        queue->pageComplete();
    startNext();
}

void PrintControllerAsset::finish(PrintQueue *queue)
{
    m_busy = queue;
    m_thread.start([this, queue, document = m_open[queue].document] {
        const bool isWritten = document->end();
        onGuiThread(this, [this, queue, isWritten] {
            m_busy = nullptr;
            if (const auto open = m_open.find(queue); open != m_open.end()) {
                const Open ended = std::exchange(open->second, {});
                m_open.erase(open);
                if (!isWritten) {
                    fail(queue, ended.photos, ended.document->problem());
                    return;
                }
                if (queue->printerDialog)
                    queue->printerDialog->printer()->setCopyCount(1); // the other choices stay for the next photos
                const QString file = ended.document->file(), message = tr("Print batch \"%1\" complete.").arg(queue->name());
                Commander::the()->showMessage(file.isEmpty() ? message : message + QLatin1String("  ") + file, file.isEmpty() ? 2 : 10, false);
                emit printed(queue->name(), file);
                if (!ended.damaged.isEmpty())
                    onGuiThread(this, [name = queue->name(), text = message + QLatin1String("\n\n") + ended.damaged.join(u'\n')] { UserPrompt::instance().warn(name, text); });
            }
            startNext();
        });
    });
}

static void sayNotPrinted(const QString &queue, const QString &problem)
{
    qWarning().noquote() << "Print queue" << queue << "pauses:" << problem;
    UserPrompt::instance().warn(PrintControllerAsset::tr("%1 was not printed").arg(queue), problem);
}

/// Returns the photos to the queue, which pauses, and tells the user. Other queues continue.
void PrintControllerAsset::fail(PrintQueue *queue, const QList<PrintItem> &photos, const QString &problem)
{
    queue->giveBack(photos);
    queueChanged();
    sayNotPrinted(queue->name(), problem);
}

/// Same if a photo can't be read. The message also lists the other photos in the queue whose files are missing, so that
/// the user can solve all problems at once.
void PrintControllerAsset::failToRead(PrintQueue *queue, const QList<PrintItem> &photos, const PrintItem &unreadable)
{
    queue->giveBack(photos);
    queueChanged();
    const auto files = std::make_shared<QStringList>();
    const auto find = [files, items = queue->items(), first = unreadable.versionId] {
        files->clear();
        for (const PrintItem &item : items) {
            const DbID master = CatalogTables::instance().versionTable.getMasterID(item.versionId);
            const QString file = master.isValid() ? CatalogTables::instance().masterFileTable.getItem(master).filePath() : item.name;
            if ((item.versionId == first || !QFileInfo::exists(file)) && !files->contains(file))
                *files += file;
        }
    };
    m_chores.run(find, [files, name = queue->name()] {
        sayNotPrinted(name, files->size() == 1 ? QObject::tr("%1 can't be read.").arg(files->first())
                                               : tr("These photos can't be read:") + QLatin1String("\n\n") + files->join(u'\n'));
    }, true);
}
