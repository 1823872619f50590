#pragma once

#include "core/values/DbID.h"

#include <functional>

class BSqlQuery;
class DbConnection;
struct DbSpec;

/// Checks the schema version of databases. An older root database is upgraded in one transaction. Older catalogs are
/// refused.
class DBUpdate
{
public:
    enum State { UpToDate = 0, Newer = 2, Incompatible = 3 };
    using Progress = std::function<void(int value, int maximum)>;

    static DBUpdate *instance();

    /// True if this program can use the catalog whose main file `query` reads. If not, tells the user why.
    bool accepts(const DbSpec &catalog, BSqlQuery &query);
    bool Update(DbIndex db, bool rootTables, const Progress &progress = {});
    bool Update(DbConnection &connection, bool rootTables);
    bool Update(DbIndex db, bool rootTables, BSqlQuery &query, const Progress &progress);

    // --- Neither program uses what follows

    /// Returns Incompatible for catalogs of older programs, which are never upgraded.
    State NeedsToUpdate(DbIndex db);
};
