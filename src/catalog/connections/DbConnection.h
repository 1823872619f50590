#pragma once

#include <QString>

class BSqlQuery;
class Database;

/// A database as queries see it: lends each thread that takes it a Database.
class DbConnection
{
public:
    virtual ~DbConnection() = default;

    /// Takes the database for the calling thread, again and again if need be. Taking it for writing waits until no
    /// other thread writes.
    virtual bool aquire(bool write) = 0;
    virtual void release() = 0;
    /// The calling thread's connection, between aquire() and release().
    virtual Database &database() = 0;
    /// Called every ten seconds, to close what nobody uses.
    virtual void idle() = 0;
    /// Waits for the turn to write, whatever `write` says.
    virtual bool transaction(bool write = false) = 0;
    virtual bool commit() = 0;
    virtual bool rollback() = 0;
    /// An empty text runs what was prepared.
    virtual bool exec(BSqlQuery &query, const QString &sql) = 0;
    virtual bool exec(BSqlQuery &query) = 0;
    /// How many threads wait to write. A long batch commits as soon as it isn't 0.
    virtual int blockedReaderCount() const = 0;

    // --- Neither program uses what follows

    /// For connections that must keep others out of their files. The program's own need nothing of the kind: whoever
    /// has the turn keeps writers out, and readers disturb nobody.
    virtual void lockExclusive() {}
    virtual void unlockExclusive() {}
};
