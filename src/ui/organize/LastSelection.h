#pragma once

#include "core/values/DbID.h"

#include <QList>

class SelectionList;

/// Which photos were selected, from one run to the next.
namespace LastSelection {

void store(const SelectionList &selection);
void read(QList<HID> &selected, HID &hot);

}
