#pragma once

#include "catalog/connections/BSqlQuery.h"

/// A query with its transaction, for work that commits in batches.
class BSqlTransaction
{
public:
    BSqlTransaction(DbIndex catalog, bool write) : m_catalog(catalog), m_write(write) {}
    virtual ~BSqlTransaction();
    BSqlTransaction(const BSqlTransaction &) = delete;
    BSqlTransaction &operator=(const BSqlTransaction &) = delete;

    void transaction();
    /// Return false if there is no transaction.
    bool commit();
    bool rollback();

private:
    std::unique_ptr<BSqlQuery> m_query;
    DbIndex m_catalog;
    bool m_write;
};
