#pragma once

#include "Commands/selection/SelectionList.h"

#include <QRect>

#include <vector>

/// Which photos the viewer shows side by side, and where. Nothing but arithmetic.
namespace ViewerLayout {

/// Of records in the browser's order the last ones, at most so many. The hot photo is always there: where it would be left out it
/// stands first.
QList<DbID> photos(const SelectionList::Records &records, const DbID &hot, int atMost);

/// Equal cells for photos of these ratios of width to height, in rows. There are as many rows as make the photos largest.
std::vector<QRect> cells(QSize view, const std::vector<double> &ratios);

}
