#pragma once

#include "core/values/DbID.h"

#include <functional>

class BSqlQuery;
class DbConnection;

/// Reads which schema a database was written with, and brings an older one up to the present, all steps in one
/// transaction.
class DBUpdate
{
public:
    enum State { UpToDate = 0, Newer = 2, Incompatible = 3 };
    using Progress = std::function<void(int value, int maximum)>;

    static DBUpdate *instance();

    /// Catalogs of older programs are refused, not upgraded.
    State NeedsToUpdate(DbIndex db);
    bool Update(DbIndex db, bool rootTables, const Progress &progress = {});
    bool Update(DbConnection &connection, bool rootTables);
    bool Update(DbIndex db, bool rootTables, BSqlQuery &query, const Progress &progress);
};
