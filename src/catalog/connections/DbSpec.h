#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QUuid>

/// The description of a catalog.
struct DbSpec
{
    DbIndex index = ~DbIndex(0);
    quint64 id = 0; ///< the catalog's row in the table DB of the root database, or 0
    BString localName;
    BString name;
    QUuid guid;
    BString folder;

    const BString &url() const { return folder; }
    bool operator==(const DbSpec &) const = default;

    /// The result of lookups that find nothing.
    static const DbSpec Invalid;
};

/// A catalog that the user has left open, but that can't be opened now. It opens automatically as soon as possible.
struct WaitingCatalog
{
    DbSpec spec;
    BString brief;   ///< the reason, in a few words
    BString reason;  ///< the reason, in whole sentences
    QByteArray fingerprint = {}; ///< of its folder at the last try; see CatalogFolder
};
