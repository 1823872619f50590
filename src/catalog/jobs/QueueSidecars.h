#pragma once

#include "core/values/DbID.h"

#include <QList>

/// Queues the sidecars of these masters for writing, even if nothing has changed. `ownFormat`: the program's own
/// sidecars, else standard ones. Call it on a worker. False if some couldn't be queued.
bool queueSidecars(const QList<DbID> &masters, bool ownFormat);
