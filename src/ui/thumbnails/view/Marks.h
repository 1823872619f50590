#pragma once

#include "core/values/DbID.h"

#include <QString>

/// What a click on a thumbnail's marks changes: one photo, as a step that can be taken back. Keys change all selected ones, see RatingControls.
namespace Marks {

void setRating(const DbID &version, int stars);
/// 1 is picked, 2 rejected.
void setTag(const DbID &version, int tag);
void setLabel(const DbID &version, int label);
QString labelName(int label);

}
