#pragma once

#include "core/values/DbID.h"

#include <QVariant>

/// Stores for the next run which photo was shown. Doesn't store other selected photos: after the start, the user's
/// first rating would be applied to all of them.
namespace LastSelection {

void store(const HID &photo);
HID read();

/// The state of the metadata browser.
void storeMetadata(const QVariant &state);
QVariant readMetadata();

}
