#pragma once

#include "print/PageFormat.h"
#include "print/PrintItem.h"
#include "tasks/assets/Asset.h"

#include <QImage>

class ImageOutputAsset;
class ProxyVersionAsset;
class VersionAsset;

/// A page as it is drawn. Lengths are in millimetres, from the corner of the paper.
struct PrintedPage
{
    struct Picture
    {
        QRectF target;
        QImage image; ///< in the colours of the printer
    };
    struct Caption
    {
        QRectF box;
        QString text;
    };
    QList<Picture> pictures;
    QList<Caption> captions;
    int textSize = 0; ///< points
};

/// What a template says about a version. In a run, which it may park.
QString printCaption(VersionAsset &version, const QString &format, AutoUser &user);

/// Makes the pictures of a page, each from its version's tiles in the size in which it is printed. It has copies of all it
/// needs, so the queue may change meanwhile.
class PrintPageAsset : public Asset
{
public:
    PrintPageAsset(const PageFormat &format, const QList<PageCell> &cells, const QList<PrintItem> &photos);
    ~PrintPageAsset() override;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("PrintPage"); }

    /// Ask once the asset is valid.
    const PrintedPage &page() const { return m_page; }
    const QList<PrintItem> &photos() const { return m_photos; }
    /// Files of which only a part is on the page, and that they are damaged.
    const QStringList &damaged() const { return m_damaged; }
    /// The photo that can't be read, once the run has failed. Null: the color profile can't.
    const PrintItem *unreadable() const;

private:
    struct Cell
    {
        PageCell cell;
        AssetPtr<ProxyVersionAsset> version;
        BaseAssetPtr decoder; ///< of the file, which it holds open
        QRectF target;
        AssetPtr<ImageOutputAsset> output;
    };
    void prepare(Cell &cell, AutoUser &user);

    const PageFormat m_format;
    const QList<PrintItem> m_photos;
    std::vector<Cell> m_cells;
    size_t m_done = 0;    ///< cells whose pictures are there
    std::atomic<const PrintItem *> m_atWork{nullptr};
    PrintedPage m_page;
    QStringList m_damaged;
    std::atomic<bool> m_valid{false};
};
