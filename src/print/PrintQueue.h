#pragma once

#include "batch/queues/Queue.h"
#include "catalog/jobs/CatalogChores.h"
#include "print/PageFormat.h"
#include "print/PrintItem.h"

#include <QPointer>
#include <QSet>
#include <QUuid>

class QPrintDialog;

/// Prints the photos that are sent to it, page by page, on paper or into a PDF file.
///
/// Photos wait until the user starts printing. A queue that prints continuously prints each page as soon as it has
/// enough photos. PrintControllerAsset takes the pages from the queue.
class PrintQueue : public Queue
{
    Q_OBJECT

public:
    explicit PrintQueue(const QString &name = {}, const PageFormat &format = {});
    ~PrintQueue() override;

    // --- File

    /// Returns null and tells the user if the file isn't a print queue, or is newer than the program.
    static PrintQueue *loadQueue(const QString &file) { return load<PrintQueue>(file); }
    /// Creates the built-in queue, and the queues whose files are in the user's folder.
    static void loadAllQueues();
    static QString buildFilename(const QString &name) { return Queue::buildFilename(QStringLiteral("layouts"), name, QStringLiteral(".queue")); }
    QString fileFor(const QString &name) const override { return buildFilename(name); }
    bool saveQueue() override;
    Loader loader() const override { return [](const QString &file) -> Queue * { return loadQueue(file); }; }
    bool read(const QString &file);

    PageFormat format;
    bool fileOutput = true; ///< prints into a PDF file
    QString fileName;       ///< its path; if empty, it has the queue's name, in the user's documents folder
    QString printer;
    /// The printer's own dialog, once the user has opened it. Only this dialog stores the kind of paper, so it is kept.
    QPointer<QPrintDialog> printerDialog;
    QString outputFile() const;
    /// Call this after `format` has changed. Computes the cells, and emits pagesChanged().
    void regenLayout();
    const QList<PageCell> &cells() const { return m_cells; }
    /// The number of photos on a page.
    int numImages() const { return PageFormat::imageCount(m_cells); }
    bool continuousPrinting() const { return m_isContinuous; }
    void setContinuousPrinting(bool on);

    /// True for the queue of the command "Print...", which isn't in any list of queues.
    virtual bool isBuiltIn() const { return false; }
    /// All queues except the built-in one, in the order of the lists.
    static QList<PrintQueue *> all();

    // --- Photos

    /// Reads the entries on a worker thread, and adds their photos to the queue. Then calls `then` with their number.
    void send(const QList<HID> &entries, std::function<void(int sent)> then = {});
    /// Prints the photos that an import will deliver, as soon as it has ended.
    void awaitImport(const QUuid &importJob) { m_imports += importJob; }
    void queueItems(const QList<PrintItem> &items);
    /// `places`: indexes of items(). Photos that are being printed stay.
    void removeItems(const QSet<int> &places);
    /// Removes the photos that haven't been released for printing.
    void forgetBatched();
    const QList<PrintItem> &items() const { return m_items; }
    /// Releases all waiting photos for printing, and resumes the queue.
    void hitPrintButton();
    void setPaused(bool paused);
    bool isPaused() const { return m_isPaused; }
    /// True if the queue has photos, the page has cells for them, and there is a printer if one is needed.
    bool isRunnable() const;
    /// True if a page can be printed now.
    bool hasWorkToDo() const;
    bool hasReadyPhotos() const { return count(PrintItem::ReadyToPrint) > 0; }

    int totalCount() const override { return int(m_items.size()) - activeCount(); }
    int activeCount() const override { return count(PrintItem::Printing); }
    int completedCount() const override { return m_completed; }

    // --- For the controller

    /// Returns the photos of the next page, and marks them as being printed.
    QList<PrintItem> takePage();
    void pageComplete();
    /// Puts back photos that couldn't be printed, and pauses the queue.
    void giveBack(const QList<PrintItem> &items);

    // --- Dialogs, which are implemented in ui/queues

    /// Opens a dialog with the queue's pages and settings.
    void runDialog();
    /// Shows the dialog. If it is modal, returns true if the user wants to print. The caller then has to start that.
    bool showPrintDialog(bool modal);

signals:
    /// Emitted when the pages look different, or the photos have changed.
    void pagesChanged();

private:
    int count(PrintItem::State state) const;
    void releaseFullPages();
    void report();
    static void followImports();

    QList<PageCell> m_cells;
    QList<PrintItem> m_items;
    int m_completed = 0;
    bool m_isPaused = true;
    bool m_isContinuous = false;
    CatalogChores m_chores;
    int m_sending = 0;
    int m_forgotten = 0; ///< number of calls of forgetBatched(), so that send() notices them
    QSet<QUuid> m_imports;
    bool m_printsWhenSent = false;
    QPointer<QObject> m_dialog;
};

/// The built-in queue of the command "Print...", with its last settings. Photos that the user hasn't printed are
/// removed when its dialog is closed.
class FilePrintBatch : public PrintQueue
{
    Q_OBJECT

public:
    FilePrintBatch();
    static FilePrintBatch *instance();
    bool isBuiltIn() const override { return true; }
    Loader loader() const override { return nullptr; }
};
