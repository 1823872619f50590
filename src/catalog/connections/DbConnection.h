#pragma once

#include <QString>

class BSqlQuery;
class Database;

/// A database that threads can share. Gives each thread that acquires it a Database.
class DbConnection
{
public:
    virtual ~DbConnection() = default;

    /// Acquires the database for the calling thread. Can be nested. With `write`, blocks until no other thread writes.
    virtual bool aquire(bool write) = 0;
    virtual void release() = 0;
    /// Returns the calling thread's connection, between aquire() and release().
    virtual Database &database() = 0;
    /// Called every ten seconds. Closes unused connections.
    virtual void idle() = 0;
    /// Blocks until the thread has the turn to write, whatever `write` is.
    virtual bool transaction(bool write = false) = 0;
    virtual bool commit() = 0;
    virtual bool rollback() = 0;
    /// Runs a statement, or the prepared one if `sql` is empty.
    virtual bool exec(BSqlQuery &query, const QString &sql) = 0;
    virtual bool exec(BSqlQuery &query) = 0;
    /// Returns how many threads are waiting to write. Long batches commit as soon as it isn't 0.
    virtual int blockedReaderCount() const = 0;

    // --- Neither program uses what follows

    /// For connections that need exclusive access to their files. The program's own don't: the turn to write keeps
    /// other writers out, and readers don't disturb.
    virtual void lockExclusive() {}
    virtual void unlockExclusive() {}
};
