#pragma once

#include "print/PageFormat.h"
#include "print/PrintItem.h"
#include "tasks/assets/Asset.h"

#include <QImage>

class ImageOutputAsset;
class ProxyVersionAsset;
class VersionAsset;

/// A page to be drawn. Lengths are in millimetres, from the corner of the paper.
struct PrintedPage
{
    struct Picture
    {
        QRectF target;
        QImage image; ///< in the printer's colours
    };
    struct Caption
    {
        QRectF box;
        QString text;
    };
    QList<Picture> pictures;
    QList<Caption> captions;
    int textSize = 0; ///< in points
};

/// Fills in a caption's template for a version. Only for the runs of assets, because it may park the run.
QString printCaption(VersionAsset &version, const QString &format, AutoUser &user);

/// Computes the pictures of a page from the versions' tiles, in the size in which they are printed. Has copies of all
/// values that it needs, so the queue may change meanwhile.
class PrintPageAsset : public Asset
{
public:
    PrintPageAsset(const PageFormat &format, const QList<PageCell> &cells, const QList<PrintItem> &photos);
    ~PrintPageAsset() override;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("PrintPage"); }

    /// Only call this when the asset is valid.
    const PrintedPage &page() const { return m_page; }
    const QList<PrintItem> &photos() const { return m_photos; }
    /// Messages about damaged files, of which only a part is on the page.
    const QStringList &damaged() const { return m_damaged; }
    /// The photo that can't be read, if the run has failed. Null if it was the colour profile.
    const PrintItem *unreadable() const;

private:
    struct Cell
    {
        PageCell cell;
        AssetPtr<ProxyVersionAsset> version;
        BaseAssetPtr decoder; ///< keeps the file open while it decodes it
        QRectF target;
        AssetPtr<ImageOutputAsset> output;
    };
    void prepare(Cell &cell, AutoUser &user);

    const PageFormat m_format;
    const QList<PrintItem> m_photos;
    std::vector<Cell> m_cells;
    size_t m_done = 0;    ///< number of cells whose pictures are complete
    std::atomic<const PrintItem *> m_currentPhoto{nullptr};
    PrintedPage m_page;
    QStringList m_damaged;
    std::atomic<bool> m_valid{false};
};
