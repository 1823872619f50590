#pragma once

#include <QList>
#include <QRectF>

/// Where pictures lie on a printed page: nothing but arithmetic. Lengths are in millimetres, from the corner of the paper.

struct PageCell
{
    QRectF box;
    QRectF caption; ///< below the box; empty if there is none
    int image = 0;  ///< which of the page's photos; several boxes may show the same
};

/// Equal boxes. A strip of the height `caption` comes off the bottom of each. Spacing takes at most half of the area.
QList<PageCell> grid(QRectF area, int rows, int columns, double spacing, double caption = 0);
/// Boxes of exactly that size, lying or standing, as many as fit, in the middle. None if it is too large.
QList<PageCell> fixedSize(QRectF area, QSizeF print, double spacing);

/// How a photo fills a box.
struct Placement
{
    QRectF target;       ///< on the paper
    QRectF part;         ///< of the upright photo that is seen there, from 0 to 1
    bool turned = false; ///< it lies on its side, a quarter turned to the left
};
/// The whole photo in the middle of the box, or its middle part that fills the box. With `mayTurn` it is laid on its side where it
/// and the box differ.
Placement place(QSizeF photo, QRectF box, bool crop, bool mayTurn);
