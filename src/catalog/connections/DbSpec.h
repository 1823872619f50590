#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QUuid>

/// The description of a catalog.
struct DbSpec
{
    DbIndex index = ~DbIndex(0);
    quint64 id = 0; ///< the catalog's row in the root database's table DB, 0 while it has none
    BString localName;
    BString name;
    QUuid guid;
    BString folder;

    const BString &url() const { return folder; }
    bool operator==(const DbSpec &) const = default;

    /// What look-ups answer that find nothing.
    static const DbSpec Invalid;
};

/// One that the user has opened once and not closed since, but that can't be opened now. It opens by itself as soon as it can.
struct WaitingCatalog
{
    DbSpec spec;
    BString brief;   ///< why, in a few words
    BString reason;  ///< why, in sentences
    QByteArray fingerprint = {}; ///< of its folder, when it was last tried; see CatalogFolder
};
