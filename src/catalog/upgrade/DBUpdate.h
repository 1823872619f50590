#pragma once

#include "core/values/DbID.h"

#include <functional>

class BSqlQuery;
class DbConnection;
struct DbSpec;

/// Reads which schema a database was written with, and brings an older one up to the present, all steps in one
/// transaction.
class DBUpdate
{
public:
    enum State { UpToDate = 0, Newer = 2, Incompatible = 3 };
    using Progress = std::function<void(int value, int maximum)>;

    static DBUpdate *instance();

    /// Whether this program can use the catalog whose main file the query reads. If not, the user is told.
    bool accepts(const DbSpec &catalog, BSqlQuery &query);
    bool Update(DbIndex db, bool rootTables, const Progress &progress = {});
    bool Update(DbConnection &connection, bool rootTables);
    bool Update(DbIndex db, bool rootTables, BSqlQuery &query, const Progress &progress);

    // --- Neither program uses what follows

    /// Catalogs of older programs are refused, not upgraded.
    State NeedsToUpdate(DbIndex db);
};
