#pragma once

#include <QImage>
#include <QVector3D>

/// The picture of a raised panel: flat, with a border that curves down like a cushion, in the light of one lamp.
class BPanel
{
public:
    QSize size;
    float radius = 8; ///< width of the border
    QVector3D light;  ///< in pixels; z is above the panel
    float lightRange = 1000;
    QVector3D gain{1, 1, 1}, base; ///< of red, green and blue, from the light that a place gets

    /// `openBottom`: it runs on below.
    QImage image(bool openBottom) const;

private:
    QRgb pixel(QVector2D position, bool openBottom) const;
};
