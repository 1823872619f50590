#pragma once

#include "options/list/OptionList.h"

#include <QPolygonF>

#include <functional>
#include <memory>

struct CropSettings;

/// How the tools for crops change the photo that is being edited. Each is a step.
namespace CropEdits {

/// What the photo's main layer holds now; null while no photo is being edited.
std::shared_ptr<const OptionList> options();
/// The picture of which the crop is a part: turned, and whole.
QSize picture();
/// The corners of a straightened photo in it. Empty if the photo fills it.
QPolygonF outline();
/// The crop in it; empty if there is none.
QRectF rect();
/// Whether a shape is the one that the photo has by itself.
bool isPhotoShape(QSizeF shape);
/// Width and height of the crop, or of one that was switched off, as its options have them. The first one has the photo's own shape.
QSizeF shape(const OptionList &options);
/// The width for each unit of height that a dragged crop keeps; 0 for none.
double ratio();

/// Notes the crop with which the tool begins on this photo, and gives it back as one step, in the photo's present angle.
void begin();
void takeBack();

/// Puts the crop there, as large as it is.
void setRect(const QRectF &rect);
/// Makes it as large as its shape allows, in the middle of the photo. If the shape isn't locked, it is the photo's.
void fit();
void choose(const CropSettings &preset);
/// Gives the crop another shape where it is. Without pixels for each unit of a ratio, its longer side stays.
void reshape(const CropSettings &shape, bool isLocked, const QString &text);
/// Other options of the crop.
bool post(const QString &text, const std::function<void(OptionList &)> &change);

}
