#pragma once

class Database;
class DbConnection;

/// A database that the calling thread has acquired, and how many of its queries use it.
struct HeldDatabase
{
    const DbConnection *connection;
    Database *database;
    int queries;

    /// Null if the calling thread doesn't hold that database. Valid until the thread acquires or releases another one.
    static HeldDatabase *find(const DbConnection *connection);
    static HeldDatabase *add(const DbConnection *connection, Database *database);
    static void remove(const DbConnection *connection);
};
