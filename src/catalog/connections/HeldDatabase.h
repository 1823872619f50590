#pragma once

class Database;
class DbConnection;

/// A database that the calling thread has taken, and how many of its queries hold it.
struct HeldDatabase
{
    const DbConnection *connection;
    Database *database;
    int queries;

    /// Null when the calling thread doesn't hold that database. Valid until the thread takes or drops another.
    static HeldDatabase *find(const DbConnection *connection);
    static HeldDatabase *add(const DbConnection *connection, Database *database);
    static void remove(const DbConnection *connection);
};
