#pragma once

#include "catalog/connections/BSqlQuery.h"

#include <QStringList>

#include <atomic>

/// A query by which a step writes to a catalog. Throws if a statement fails, or if the user has cancelled the step. The
/// destructor then rolls back what the step has written.
class StepQuery : public BSqlQuery
{
public:
    struct Cancelled
    {
    };

    StepQuery(DbIndex catalog, const std::atomic<bool> &isCancelled) : BSqlQuery(catalog, true), m_isCancelled(isCancelled) {}

    void run(const QString &sql, const QVariantList &values = {});
    /// Throws Cancelled if the user has cancelled the step.
    void throwIfCancelled() const
    {
        if (m_isCancelled)
            throw Cancelled();
    }
    static void require(bool done);

    /// Packs any number of ids into one SQL value, which json_each() unpacks.
    template <class Numbers>
    static QString listOf(const Numbers &numbers)
    {
        QStringList texts;
        texts.reserve(qsizetype(std::size(numbers)));
        for (const quint64 number : numbers)
            texts << QString::number(number);
        return u'[' + texts.join(u',') + u']';
    }

private:
    const std::atomic<bool> &m_isCancelled;
};
