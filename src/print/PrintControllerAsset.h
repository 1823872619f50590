#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "print/PrintItem.h"

#include <QObject>
#include <QThreadPool>

#include <map>
#include <memory>

class PrintDocument;
class PrintPageAsset;
class PrintQueue;

/// Prints the pages of all print queues, one after the other. Workers compute the pictures of a page, and a thread for
/// printing draws them. The queue that has printed last continues as long as it has pages. Belongs to the GUI thread.
class PrintControllerAsset : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static PrintControllerAsset *instance();
    /// Finishes the files that have pages already.
    static void destroy();

    /// Called when photos were added to a queue or removed, or when the queue continues.
    void queueChanged();
    /// True while a page is being made, or a file isn't finished yet.
    bool isBusy() const { return m_busy || !m_open.empty(); }

    /// The printers found so far, with the user's default printer first. They are searched for in the background,
    /// because they may respond slowly.
    const QStringList &printers() const { return m_printers; }
    /// Searches for printers again.
    void findPrinters();

    void assetComplete(const BaseAssetPtr &asset, int status) override;

signals:
    void printersFound();
    /// Emitted when a PDF file is finished. With an empty `file`, all pages were sent to a printer.
    void printed(const QString &queue, const QString &file);

private:
    template <class> friend class Sole;
    PrintControllerAsset();
    ~PrintControllerAsset() override;

    /// A document that has been begun. Keeps its photos, as they return to the queue if it can't be finished.
    struct Open
    {
        std::shared_ptr<PrintDocument> document;
        QList<PrintItem> photos;
        QStringList damaged;
    };

    void startNext();
    void startPage(PrintQueue *queue);
    void pageDrawn(PrintQueue *queue, bool isDrawn);
    void finish(PrintQueue *queue);
    void fail(PrintQueue *queue, const QList<PrintItem> &photos, const QString &problem);
    void failToRead(PrintQueue *queue, const QList<PrintItem> &photos, const PrintItem &unreadable);

    std::map<PrintQueue *, Open> m_open;
    PrintQueue *m_busy = nullptr; ///< the queue whose page is being made or drawn, or whose file is being finished
    PrintQueue *m_last = nullptr; ///< may be deleted, so only compared
    AssetPtr<PrintPageAsset> m_page;
    bool m_isLookingAgain = false;
    QStringList m_printers;
    CatalogChores m_chores;
    QThreadPool m_thread;
};
