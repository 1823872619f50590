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

/// Prints the pages of all print queues, one after the other: has workers make a page's pictures, and a thread of its own draw
/// them. The queue that has printed last goes on as long as it has pages. Belongs to the GUI thread.
class PrintControllerAsset : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static PrintControllerAsset *instance();
    /// Finishes files that have pages.
    static void destroy();

    /// A queue has photos, goes on, or has lost some.
    void queueChanged();
    /// The page that is being made, or a file that isn't finished yet.
    bool isBusy() const { return m_busy || !m_open.empty(); }

    /// The printers there are, the user's own first, as far as they have been found. They may answer slowly: so nobody waits for them.
    const QStringList &printers() const { return m_printers; }
    /// Looks for them again.
    void findPrinters();

    void assetComplete(const BaseAssetPtr &asset, int status) override;

signals:
    void printersFound();
    /// A PDF file, or with an empty name all pages for a printer.
    void printed(const QString &queue, const QString &file);

private:
    template <class> friend class Sole;
    PrintControllerAsset();
    ~PrintControllerAsset() override;

    /// A document that has begun. Its photos are forgotten once it is finished.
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
    PrintQueue *m_busy = nullptr; ///< whose page is being made or drawn, or whose file is being finished
    PrintQueue *m_last = nullptr; ///< only compared
    AssetPtr<PrintPageAsset> m_page;
    bool m_isLookingAgain = false;
    QStringList m_printers;
    CatalogChores m_chores;
    QThreadPool m_thread;
};
