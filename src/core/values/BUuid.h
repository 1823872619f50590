#pragma once

#include <QUuid>

/// Creates the identifiers of new catalog records.
struct BUuid
{
    static QUuid createUuid() { return QUuid::createUuid(); }
};
