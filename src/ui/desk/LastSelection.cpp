#include "ui/desk/LastSelection.h"

#include "catalog/manager/DbManager.h"
#include "core/settings/Globals.h"

#include <QUuid>

static const QString lastPhotoKey = QStringLiteral("UberWindow/thumbViewHotness"), metadataKey = QStringLiteral("LastSelection/metadata");

/// Stores the GUID of the catalog, because its index differs from run to run.
void LastSelection::store(const HID &photo)
{
    const QString catalog = DbManager::instance()->guid(photo.db).toString(QUuid::WithoutBraces);
    globals->settings.setValue(lastPhotoKey, QString(catalog + u',' + QString::number(photo.hid)));
}

HID LastSelection::read()
{
    const QStringList parts = globals->settings.value(lastPhotoKey).toString().split(u',', Qt::SkipEmptyParts);
    return parts.size() == 2 ? HID{DbManager::indexOf(QUuid(parts[0])), parts[1].toULongLong()} : HID();
}

void LastSelection::storeMetadata(const QVariant &state) { globals->settings.setValue(metadataKey, state); }

QVariant LastSelection::readMetadata() { return globals->settings.value(metadataKey); }
