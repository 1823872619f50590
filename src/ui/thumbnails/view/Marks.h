#pragma once

#include "core/values/DbID.h"

#include <QString>

/// Changes of the marks that the user clicks on a thumbnail. Each is an undo step for one photo. Keys change all
/// selected photos, see RatingControls.
namespace Marks {

void setRating(const DbID &version, int stars);
/// `tag`: 0 for none, 1 for picked, 2 for rejected.
void setTag(const DbID &version, int tag);
void setLabel(const DbID &version, int label);
QString labelName(int label);

}
