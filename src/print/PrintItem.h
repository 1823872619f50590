#pragma once

#include "core/values/DbID.h"

#include <QString>

/// A photo in a print queue.
struct PrintItem
{
    enum State {
        Batched,      ///< waits for more photos, or for the user
        ReadyToPrint,
        Printing,
    };

    HID hid;
    DbID versionId;
    QString name; ///< the version's name
    State state = Batched;
};
