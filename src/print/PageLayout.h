#pragma once

#include <QList>
#include <QRectF>

/// Where pictures are placed on a printed page. Pure geometry, in millimetres from the corner of the paper.

struct PageCell
{
    QRectF box;
    QRectF caption; ///< below the box; empty if there is none
    int image = 0;  ///< index of the photo on the page; several boxes may show the same
};

/// Returns boxes of equal size. `caption`: the height of a strip that is taken from the bottom of each box. `spacing`
/// is reduced if it would take more than half of the area.
QList<PageCell> grid(QRectF area, int rows, int columns, double spacing, double caption = 0);
/// Returns as many boxes of exactly this size as fit, in the better orientation and centred. Empty if none fits.
QList<PageCell> fixedSize(QRectF area, QSizeF print, double spacing);

/// How a photo is placed in a box.
struct Placement
{
    QRectF target;       ///< on the paper
    QRectF part;         ///< the part of the upright photo that is shown there, from 0 to 1
    bool turned = false; ///< a quarter turn anticlockwise
};
/// Places the whole photo in the middle of the box, or if `crop` is true, fills the box with the middle part of the
/// photo. `mayTurn`: rotates a portrait photo for a landscape box, and vice versa.
Placement place(QSizeF photo, QRectF box, bool crop, bool mayTurn);
