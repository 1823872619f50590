#pragma once

#include "core/values/DbID.h"

#include <QList>

/// Has the sidecars of these masters written, whether anything has changed or not: the program's own, or standard ones. On a
/// worker. False if some can't be queued.
bool queueSidecars(const QList<DbID> &masters, bool ownFormat);
