/*
 * Holds at most one query with an open transaction, and rolls it back on destruction unless it was
 * ended before.
 */
#include "spare/catalog/BSqlTransaction.h"

#include "catalog/connections/DbConnection.h"

BSqlTransaction::~BSqlTransaction()
{
    rollback();
}

void BSqlTransaction::transaction()
{
    auto query = std::make_unique<BSqlQuery>(m_catalog, m_write);
    query->connection->transaction();
    m_query = std::move(query);
}

bool BSqlTransaction::commit()
{
    // Empties the member first, so a second call returns false.
    const auto query = std::move(m_query);
    return query && query->commit();
}

bool BSqlTransaction::rollback()
{
    const auto query = std::move(m_query);
    return query && query->rollback();
}
