#pragma once

#include "core/values/DbID.h"

#include <QVariant>

/// Which photo was shown, from one run to the next. Others that were selected along with it aren't: the first star would go to all of them.
namespace LastSelection {

void store(const HID &photo);
HID read();

/// The state of the metadata browser.
void storeMetadata(const QVariant &state);
QVariant readMetadata();

}
