#pragma once

#include "io/HDRPreviewImage.h"
#include "ui/view/PressedTool.h"

#include <QColor>

#include <memory>

class ColorIdentityWidget;

/// Reports the colour of the image under the pointer, while it is attached to a pivot.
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
    /// Invalid if there is no image.
    QColor colorAt(const QPointF &point) const;

    HDRPreviewImage m_image;
};

/// Shows the values of this colour beside the pointer.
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
