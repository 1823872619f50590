#pragma once

#include "io/HDRPreviewImage.h"
#include "ui/view/PressedTool.h"

#include <QColor>

#include <memory>

class ColorIdentityWidget;

/// Tells the colour of the picture below the pointer. Attach it to a pivot while it is wanted.
class ColorPickerTool : public PressedTool
{
    Q_OBJECT
public:
    ColorPickerTool();

    void onPreviewImageChanged(const HDRPreviewImage &image) override { m_image = image; }

signals:
    void colorHovered(const QColor &color);
    void colorPressed(const QColor &color);

protected:
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    /// Invalid without a picture.
    QColor colorAt(const QPointF &point) const;

    HDRPreviewImage m_image;
};

/// Shows the numbers of that colour beside the pointer.
class ColorIdentityTool : public ColorPickerTool
{
    Q_OBJECT
public:
    ColorIdentityTool();
    ~ColorIdentityTool() override;

    void onDetached() override;

protected:
    void hoverEnterEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverLeaveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    const std::unique_ptr<ColorIdentityWidget> m_window;
};
