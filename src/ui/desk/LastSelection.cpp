#include "ui/desk/LastSelection.h"

#include "catalog/manager/DbManager.h"
#include "core/settings/Globals.h"

#include <QUuid>

static const QString lastPhotoKey = QStringLiteral("UberWindow/thumbViewHotness"), metadataKey = QStringLiteral("LastSelection/metadata");

/// Catalogs have other numbers in each run.
static QString textOf(const HID &entry)
{
    return DbManager::instance()->guid(entry.db).toString(QUuid::WithoutBraces) + u',' + QString::number(entry.hid);
}

static HID entryOf(const QString &text)
{
    const QStringList parts = text.split(u',', Qt::SkipEmptyParts);
    if (parts.size() != 2)
        return {};
    return {DbManager::indexOf(QUuid(parts[0])), parts[1].toULongLong()};
}

void LastSelection::store(const HID &photo) { globals->settings.setValue(lastPhotoKey, textOf(photo)); }

HID LastSelection::read() { return entryOf(globals->settings.value(lastPhotoKey).toString()); }

void LastSelection::storeMetadata(const QVariant &state) { globals->settings.setValue(metadataKey, state); }

QVariant LastSelection::readMetadata() { return globals->settings.value(metadataKey); }
