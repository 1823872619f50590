#pragma once

#include "Commands/selection/SelectionList.h"

#include <QRect>

#include <vector>

/// Calculates which photos the viewer shows side by side, and where.
namespace ViewerLayout {

/// Returns the last photos of `records`, which have the order of the browser, but not more than `atMost`. The hot photo
/// is always included: if necessary, it comes first and replaces the last one.
QList<DbID> photos(const SelectionList::Records &records, const DbID &hot, int atMost);

/// Returns equal cells in rows for photos with these ratios of width to height. There are as many rows as are needed to
/// show the photos as large as possible.
std::vector<QRect> cells(QSize view, const std::vector<double> &ratios);

}
