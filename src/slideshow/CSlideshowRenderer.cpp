/*
 * Paints a slide from back to front: background and guides, frame colour, picture, then captions.
 * paint() takes the photo and the settings from the controller on each call and computes the
 * layout for the device it paints on. The other methods are its layers, and rely on its check that
 * a photo is shown. framePainted() tells the controller when the last layer is done.
 */
#include "slideshow/CSlideshowRenderer.h"

#include "metadata/fields/IptcDataDisplay.h"
#include "slideshow/CSlideshowController.h"

#include <QPainter>

IImageController *CSlideshowRenderer::controller() const { return m_controller; }

void CSlideshowRenderer::paint(QPainter &painter, const QRect &)
{
    const QRect slide(0, 0, painter.device()->width(), painter.device()->height());
    drawBackground(painter, slide);
    const CSlideshowImgData *const shown = m_controller->shown();
    // Without a photo, just the background is painted and framePainted() isn't called.
    if (!shown)
        return;
    const CSlideshowSettings &settings = *m_controller->settings();
    // Two views may be visible, but the picture only has the size for one of them. The other one scales it.
    const SlideLayout layout(settings, slide.size(), shown->size());
    if (!layout.image.isEmpty() && !shown->picture().isNull()) {
        // Fills the whole frame rectangle, so it must come before the picture, which covers the
        // middle.
        if (settings.isFrameVisible())
            painter.fillRect(layout.frame, settings.frameColor());
        drawImage(painter, layout.image);
    }
    // With no room for the picture, inset captions are placed within the slide, as an empty
    // rectangle gives them no usable edges.
    drawText(painter, slide, layout.image.isEmpty() ? slide : layout.image);
    m_controller->framePainted();
}

void CSlideshowRenderer::drawBackground(QPainter &painter, const QRect &slide) const
{
    const CSlideshowSettings &settings = *m_controller->settings();
    painter.fillRect(slide, settings.backgroundColor());
    if (!settings.isGuidesVisible() || m_controller->isFullScreen())
        return;
    painter.setPen(settings.backgroundColor().lighter(150));
    for (const int x : {settings.leftPad(), slide.width() - settings.rightPad()})
        painter.drawLine(x, 0, x, slide.height());
    for (const int y : {settings.topPad(), slide.height() - settings.bottomPad()})
        painter.drawLine(0, y, slide.width(), y);
}

void CSlideshowRenderer::drawImage(QPainter &painter, const QRect &image) const
{
    const QImage &picture = m_controller->shown()->picture();
    // The layout is in logical pixels, the picture in device pixels: 600 x 400 at a ratio of 2
    // matches a picture of 1200 x 800. Smoothing is then off, as nothing is scaled.
    const bool isExact = (QSizeF(image.size()) * painter.device()->devicePixelRatioF()).toSize() == picture.size();
    painter.setRenderHint(QPainter::SmoothPixmapTransform, !isExact);
    painter.drawImage(image, picture);
}

void CSlideshowRenderer::drawText(QPainter &painter, const QRect &slide, const QRect &image) const
{
    const CSlideshowSettings &settings = *m_controller->settings();
    QList<QPair<QString, QString>> metadata;
    for (const QString &field : settings.exifProperties())
        metadata.append({IptcDataDisplay::getDisplayName(field), IptcDataDisplay::getDisplayValue(field, m_controller->versionAsset())});
    for (const CTextLayout &line : slideCaptions(settings, slide, image, metadata)) {
        painter.setFont(line.font);
        // A shadow keeps the text readable on light and dark photos
        painter.setPen(line.color.lightness() < 128 ? Qt::white : Qt::black);
        // The shadow is drawn first, one pixel to the right and below, so that the text lies on
        // top of it.
        painter.drawText(line.origin + QPoint(1, 1), line.text);
        painter.setPen(line.color);
        painter.drawText(line.origin, line.text);
    }
}
