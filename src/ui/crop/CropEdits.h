#pragma once

#include "options/list/OptionList.h"

#include <QPolygonF>

#include <functional>
#include <memory>

struct CropSettings;

/// The edits of the crop tools on the photo being edited. Each one can be undone.
namespace CropEdits {

/// The options of the photo's main layer. Null while no photo is being edited.
std::shared_ptr<const OptionList> options();
/// The size of the rotated picture before it is cropped.
QSize picture();
/// The corners of the photo in this picture. Empty if the photo fills it.
QPolygonF outline();
/// The crop in this picture. Empty if there is none.
QRectF rect();
/// True if a shape has the photo's own aspect ratio.
bool isPhotoShape(QSizeF shape);
/// The crop's width and height as stored, even if the crop is off. The photo's own if it never had a crop.
QSizeF shape(const OptionList &options);
/// The aspect ratio (width / height) that a dragged crop keeps. 0 if it isn't locked.
double ratio();

/// begin() notes the photo's crop when the tool is opened. takeBack() restores that crop as one step, and adapts it if
/// the photo has been rotated meanwhile.
void begin();
void takeBack();

/// Moves and resizes the crop to this rectangle.
void setRect(const QRectF &rect);
/// Makes the crop as large as its shape allows, in the middle of the photo. An unlocked crop gets the photo's shape.
void fit();
void choose(const CropSettings &preset);
/// Changes the crop's shape in place. Without a `dpi` (pixels per unit of a ratio), its longer side keeps its length.
void reshape(const CropSettings &shape, bool isLocked, const QString &text);
/// Changes other options of the crop.
bool post(const QString &text, const std::function<void(OptionList &)> &change);

}
