#pragma once

#include "batch/queues/Queue.h"
#include "catalog/jobs/CatalogChores.h"
#include "print/PageFormat.h"
#include "print/PrintItem.h"

#include <QPointer>
#include <QSet>
#include <QUuid>

/// Prints the photos that are sent to it, page by page, on paper or into a PDF file.
///
/// Photos wait until the user has them printed. A queue that prints continuously has each page printed as soon as its photos are
/// there. PrintControllerAsset takes the pages.
class PrintQueue : public Queue
{
    Q_OBJECT

public:
    explicit PrintQueue(const QString &name = {}, const PageFormat &format = {});
    ~PrintQueue() override;

    // --- Its file

    /// Null for a file that isn't a queue's, or is newer than the program. The user is told so.
    static PrintQueue *loadQueue(const QString &file) { return load<PrintQueue>(file); }
    /// Makes the queue of the menu, and those whose files lie in the user's folder.
    static void loadAllQueues();
    static QString buildFilename(const QString &name) { return Queue::buildFilename(QStringLiteral("layouts"), name, QStringLiteral(".queue")); }
    QString fileFor(const QString &name) const override { return buildFilename(name); }
    bool saveQueue() override;
    Loader loader() const override { return [](const QString &file) -> Queue * { return loadQueue(file); }; }
    bool read(const QString &file);

    PageFormat format;
    bool fileOutput = true; ///< into a PDF file
    QString fileName;       ///< of it; empty: one of the queue's name among the user's documents
    QString printer;
    QString outputFile() const;
    /// After the format has changed: works out where the pictures lie, and says so.
    void regenLayout();
    const QList<PageCell> &cells() const { return m_cells; }
    /// How many photos a page takes.
    int numImages() const { return PageFormat::imageCount(m_cells); }
    bool continuousPrinting() const { return m_isContinuous; }
    void setContinuousPrinting(bool on);

    /// Whether it is the queue of the command "Print...", which stands in no list of queues.
    virtual bool isBuiltIn() const { return false; }
    /// The queues that lists show, in their order.
    static QList<PrintQueue *> all();

    // --- Photos

    /// Reads the entries on a worker, then queues the photos and calls `then` with their number.
    void send(const QList<HID> &entries, std::function<void(int sent)> then = {});
    /// An import will bring photos, which are printed when it has ended.
    void awaitImport(const QUuid &importJob) { m_imports += importJob; }
    void queueItems(const QList<PrintItem> &items);
    /// By their places. What is printing stays.
    void removeItems(const QSet<int> &places);
    /// Drops the photos that aren't to be printed yet.
    void forgetBatched();
    const QList<PrintItem> &items() const { return m_items; }
    /// All that wait are printed, and the queue isn't paused any more.
    void hitPrintButton();
    void setPaused(bool paused);
    bool isPaused() const { return m_isPaused; }
    /// There are photos, a place for them on the page, and a printer if they need one.
    bool isRunnable() const;
    /// A page could be printed now.
    bool hasWorkToDo() const;
    bool hasCleared() const { return count(PrintItem::ReadyToPrint) > 0; }

    int totalCount() const override { return int(m_items.size()) - activeCount(); }
    int activeCount() const override { return count(PrintItem::Printing); }
    int completedCount() const override { return m_completed; }

    // --- For the controller

    /// The photos of the next page, which are printing from now on.
    QList<PrintItem> takePage();
    void pageComplete();
    /// The photos wait again; the queue pauses.
    void giveBack(const QList<PrintItem> &items);

    // --- Dialogs, which are implemented in ui/queues

    /// Shows the queue's pages, and what can be set of them.
    void runDialog();
    /// Shows the dialog. If it is modal, true says that the user wants to print; printing itself is begun by the caller.
    bool showPrintDialog(bool modal);

signals:
    /// Its pages look different, or it has other photos.
    void pagesChanged();

private:
    int count(PrintItem::State state) const;
    void clearFullPages();
    void report();
    static void followImports();

    QList<PageCell> m_cells;
    QList<PrintItem> m_items;
    int m_completed = 0;
    bool m_isPaused = true;
    bool m_isContinuous = false;
    CatalogChores m_chores;
    int m_sending = 0;
    int m_forgotten = 0; ///< how often photos were given up
    QSet<QUuid> m_imports;
    bool m_printsWhenSent = false;
    QPointer<QObject> m_dialog;
};

/// The queue behind "Print...", with the settings of its last run. What the user doesn't print by then, it forgets when its dialog
/// is closed.
class FilePrintBatch : public PrintQueue
{
    Q_OBJECT

public:
    FilePrintBatch();
    static FilePrintBatch *instance();
    bool isBuiltIn() const override { return true; }
    Loader loader() const override { return nullptr; }
};
