#pragma once

#include "catalog/connections/DbConnection.h"
#include "catalog/connections/WriterTurn.h"

#include <memory>

/// The root database, with one file and one connection. Each query takes the turn to write, even if it only reads, so
/// that only one thread uses the connection at a time.
class SimpleDbConnection : public DbConnection
{
public:
    SimpleDbConnection();
    ~SimpleDbConnection() override;

    /// Creates the file if it is missing.
    bool open(const QString &path);
    void close();

    bool aquire(bool write) override;
    void release() override;
    Database &database() override { return *m_database; }
    void idle() override {}
    bool transaction(bool write) override;
    bool commit() override;
    bool rollback() override;
    bool exec(BSqlQuery &query, const QString &sql) override;
    bool exec(BSqlQuery &query) override;
    int blockedReaderCount() const override { return 0; }

private:
    std::unique_ptr<Database> m_database;
    WriterTurn m_turn;
};
