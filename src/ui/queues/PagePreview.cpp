#include "ui/queues/PagePreview.h"

#include "Asset/version/VersionAsset.h"
#include "images/previews/ThumbQImageAsset.h"
#include "options/keys/Options.h"
#include "print/PrintPageAsset.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"

#include <QPainter>

TMReturnStatus UprightThumbAsset::run()
{
    AutoUser user;
    const AssetPtr<VersionAsset> photo(AssetManager::instance()->getAsset(version));
    if (!photo)
        return endRun(this, 1);
    photo->need(user);
    photo->settingsAsset()->need(user);
    if (!m_thumb)
        m_thumb = new ThumbQImageAsset(photo);
    m_thumb->need(user);
    const int turns = photo->settingsAsset()->settings()->mainLayer()->options->get(Options::autorotate) & 3;
    m_image = AssetPtr<ThumbQImageAsset>(m_thumb)->image().transformed(QTransform().rotate(-90 * turns));
    if (!captionFormat.isEmpty())
        m_text = printCaption(*photo, captionFormat, user);
    m_valid = true;
    return endRun(this);
}

PagePreview::PagePreview(PrintQueue *queue, QWidget *parent) : QWidget(parent), m_queue(queue)
{
    setBasePriority(Priority::OtherViews);
    setMinimumSize(240, 300);
    connect(queue, &PrintQueue::pagesChanged, this, &PagePreview::follow);
    follow();
}

int PagePreview::pageCount() const
{
    const int images = m_queue->numImages();
    return images > 0 ? std::max(1, int((m_queue->items().size() + images - 1) / images)) : 1;
}

void PagePreview::setPage(int page)
{
    m_page = page;
    follow();
}

QList<PrintItem> PagePreview::photos() const
{
    const int images = m_queue->numImages();
    return m_queue->items().mid(qsizetype(m_page) * images, images);
}

/// Requests the thumbnails of the current page, and releases the others.
void PagePreview::follow()
{
    m_page = std::clamp(m_page, 0, pageCount() - 1);
    auto before = std::exchange(m_thumbs, {});
    const QString caption = m_queue->format.layout == PageFormat::Contact ? m_queue->format.contact.caption : QString();
    for (const PrintItem &photo : photos()) {
        if (m_thumbs.contains(photo.versionId))
            continue;
        AssetPtr<UprightThumbAsset> thumb = before.value(photo.versionId);
        if (thumb && thumb->captionFormat == caption) {
            before.remove(photo.versionId);
        } else {
            thumb = new UprightThumbAsset(photo.versionId, caption);
            requestAsset(thumb);
        }
        m_thumbs.insert(photo.versionId, thumb);
    }
    for (const AssetPtr<UprightThumbAsset> &thumb : std::as_const(before))
        removeAsset(thumb);
    update();
    emit pageChanged();
}

void PagePreview::assetComplete(const BaseAssetPtr &, int) { update(); }

void PagePreview::paintEvent(QPaintEvent *)
{
    constexpr int margin = 16;
    QPainter painter(this);
    painter.fillRect(rect(), Qt::black);
    painter.setRenderHints(QPainter::SmoothPixmapTransform | QPainter::TextAntialiasing);
    const QSizeF paper = m_queue->format.paperSize();
    const QSizeF shown = paper.scaled(size() - QSize(2 * margin, 2 * margin), Qt::KeepAspectRatio);
    const double scale = shown.width() / paper.width();
    painter.translate((width() - shown.width()) / 2, (height() - shown.height()) / 2);
    painter.fillRect(QRectF({}, shown), QColor(0xE6, 0xE6, 0xE6));
    const QList<PrintItem> photos = this->photos();
    for (const PageCell &cell : m_queue->cells()) {
        painter.setPen(QPen(QColor(0xB8, 0xB8, 0xB8), 0, Qt::DotLine));
        if (cell.image < photos.size())
            drawPhoto(painter, cell, photos[cell.image], scale);
        else
            painter.drawRect(QRectF(cell.box.topLeft() * scale, cell.box.size() * scale));
    }
    if (m_queue->cells().isEmpty()) {
        painter.setPen(QColor(0x20, 0x20, 0x20));
        painter.drawText(QRectF({}, shown), Qt::AlignCenter | Qt::TextWordWrap, tr("This size doesn't fit on the paper."));
    }
}

void PagePreview::drawPhoto(QPainter &painter, const PageCell &cell, const PrintItem &photo, double scale)
{
    const AssetPtr<UprightThumbAsset> thumb = m_thumbs.value(photo.versionId);
    const QImage image = thumb && thumb->valid() ? thumb->image() : QImage();
    if (!image.isNull()) {
        const Placement placement = m_queue->format.place(image.size(), cell);
        const QRectF part(placement.part.left() * image.width(), placement.part.top() * image.height(), placement.part.width() * image.width(),
                          placement.part.height() * image.height());
        const QImage seen = image.copy(part.toRect());
        painter.drawImage(QRectF(placement.target.topLeft() * scale, placement.target.size() * scale),
                          placement.turned ? seen.transformed(QTransform().rotate(-90)) : seen);
    }
    if (cell.caption.isEmpty())
        return;
    QFont font = painter.font();
    font.setPixelSize(std::max(1, qRound(m_queue->format.contact.textSize * 25.4 / 72 * scale)));
    painter.setFont(font);
    painter.setPen(QColor(0x20, 0x20, 0x20));
    const QRectF box(cell.caption.topLeft() * scale, cell.caption.size() * scale);
    painter.drawText(box, Qt::AlignCenter | Qt::TextSingleLine, painter.fontMetrics().elidedText(thumb && thumb->valid() ? thumb->text() : photo.name, Qt::ElideMiddle, int(box.width())));
}
