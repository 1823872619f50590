#pragma once

#include "core/values/DbID.h"

#include <QString>

/// A photo's version on its way through a print queue.
struct PrintItem
{
    enum State {
        Batched,      ///< waits for more, or for the user
        ReadyToPrint,
        Printing,
    };

    HID hid;
    DbID versionId;
    QString name; ///< of the version
    State state = Batched;
};
