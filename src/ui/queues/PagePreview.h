#pragma once

#include "print/PrintQueue.h"
#include "tasks/assets/Asset.h"

#include <QHash>
#include <QImage>
#include <QWidget>

/// A version's stored thumbnail, rotated upright, and the caption that is printed below it.
class UprightThumbAsset : public Asset
{
public:
    UprightThumbAsset(const DbID &version, const QString &captionFormat) : Asset({}, s_allocator), version(version), captionFormat(captionFormat) {}

    const DbID version;
    const QString captionFormat;
    /// Only call this when the asset is valid. Null if there is no picture.
    QImage image() const { return m_image; }
    QString text() const { return m_text; }

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("UprightThumb"); }

private:
    BaseAssetPtr m_thumb;
    QImage m_image;
    QString m_text;
    std::atomic<bool> m_valid{false};
};

/// Shows a page of a print queue as it will be printed, with stored thumbnails.
class PagePreview : public QWidget, private AssetRequestor
{
    Q_OBJECT

public:
    explicit PagePreview(PrintQueue *queue, QWidget *parent = nullptr);

    int pageCount() const;
    int page() const { return m_page; }
    void setPage(int page);

    QSize sizeHint() const override { return {380, 480}; }

signals:
    void pageChanged();

protected:
    void paintEvent(QPaintEvent *event) override;
    void assetComplete(const BaseAssetPtr &asset, int status) override;

private:
    void follow();
    QList<PrintItem> photos() const;
    void drawPhoto(QPainter &painter, const PageCell &cell, const PrintItem &photo, double scale);

    PrintQueue *const m_queue;
    int m_page = 0;
    QHash<DbID, AssetPtr<UprightThumbAsset>> m_thumbs; ///< of the photos on the page
};
