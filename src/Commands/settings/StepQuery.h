#pragma once

#include "catalog/connections/BSqlQuery.h"

#include <QStringList>

#include <atomic>

/// A query by which a step writes a catalog: the first statement that fails ends the step, and so does the user. What the
/// step has written by then is undone as the query goes.
class StepQuery : public BSqlQuery
{
public:
    struct Cancelled
    {
    };

    StepQuery(DbIndex catalog, const std::atomic<bool> &isCancelled) : BSqlQuery(catalog, true), m_isCancelled(isCancelled) {}

    void run(const QString &sql, const QVariantList &values = {});
    /// Throws once the user has cancelled the step.
    void goOn() const
    {
        if (m_isCancelled)
            throw Cancelled();
    }
    static void require(bool done);

    /// Any number of ids as one value, which json_each() takes apart.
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
