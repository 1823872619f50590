#include "catalog/connections/CatalogFailure.h"

#include "core/values/BError.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QDebug>

void throwNoConnection()
{
    throw BError(QStringLiteral("No connection in BSqlQuery constructor"), BError::NoDatabaseConnection,
                 QStringLiteral("../src/DbManager"), __LINE__);
}

void throwStartAgain()
{
    throw TMReturnStatus(TMReturnStatus::Requeue);
}

void reportDiskError()
{
    qWarning() << "Writing to the disk failed";
    AssetHub::instance()->diskError();
}
