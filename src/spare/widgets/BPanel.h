#pragma once

#include <QImage>
#include <QVector3D>

/// Draws a raised panel: flat, with a border that curves down like a cushion, in the light of a single lamp.
class BPanel
{
public:
    QSize size;
    float radius = 8; ///< width of the border
    QVector3D light;  ///< position of the lamp in pixels; z is the height above the panel
    float lightRange = 1000;
    QVector3D gain{1, 1, 1}, base; ///< factor and offset from the light at a pixel to red, green and blue

    /// `openBottom`: the panel has no border at the bottom.
    QImage image(bool openBottom) const;

private:
    QRgb pixel(QVector2D position, bool openBottom) const;
};
