#pragma once

#include <QUuid>

/// Makes the identifiers of new catalog records.
struct BUuid
{
    static QUuid createUuid() { return QUuid::createUuid(); }
};
