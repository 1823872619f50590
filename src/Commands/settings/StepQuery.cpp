#include "Commands/settings/StepQuery.h"

#include "core/values/BError.h"

void StepQuery::run(const QString &sql, const QVariantList &values)
{
    throwIfCancelled();
    if (!exec(sql, values))
        throw BError(lastError().text() + u'\n' + lastQuery(), BError::ProcessingFailed);
}

void StepQuery::require(bool done)
{
    if (!done)
        throw BError(QStringLiteral("A step can't be written to the catalog"), BError::ProcessingFailed);
}
