#include "settings/store/OwnChanges.h"

#include "catalog/connections/BSqlQuery.h"
#include "settings/store/SettingsTables.h"

#include <QDateTime>

OwnChanges &OwnChanges::instance()
{
    static OwnChanges changes;
    return changes;
}

void OwnChanges::add(const QList<DbID> &photos, const QList<NewSettingsItem> &rows)
{
    const qint64 now = QDateTime::currentMSecsSinceEpoch();
    EditTimes::Times times;
    for (const NewSettingsItem &row : rows)
        if (row.layer >= 0)
            times.insert(EditTimes::entryOf(row), now);
    const std::lock_guard lock(m_lock);
    for (const DbID &photo : times.isEmpty() ? QList<DbID>() : photos)
        m_changes[photo].insert(times);
}

EditTimes::Times OwnChanges::of(const DbID &photo) const
{
    const std::lock_guard lock(m_lock);
    return m_changes.value(photo);
}

void OwnChanges::joined(const DbID &photo, const EditTimes &times)
{
    const std::lock_guard lock(m_lock);
    m_joined.insert(photo, new EditTimes(times));
    m_changes.remove(photo);
}

EditTimes OwnChanges::lastJoined(const DbID &photo, const EditTimes &stored) const
{
    const std::lock_guard lock(m_lock);
    const EditTimes *const times = m_joined.object(photo);
    return times ? *times : stored;
}

void OwnChanges::stored(const DbID &photo, qint64 taken)
{
    const std::lock_guard lock(m_lock);
    m_joined.remove(photo);
    EditTimes::Times later = m_changes.take(photo);
    later.removeIf([taken](EditTimes::Times::iterator edit) { return edit.value() < taken; });
    if (!later.isEmpty())
        m_changes.insert(photo, later);
}

void OwnChanges::forgetAll(DbIndex catalog)
{
    const std::lock_guard lock(m_lock);
    m_joined.clear();
    m_changes.removeIf([catalog](QHash<DbID, EditTimes::Times>::iterator photo) { return photo.key().db == catalog; });
}

/// Of a date as catalogs have it; 0 if it is empty.
static qint64 timeOf(const QString &date)
{
    const QDateTime time = QDateTime::fromString(QString(date).replace(u' ', u'T') + u'Z', Qt::ISODateWithMs);
    return time.isValid() ? time.toMSecsSinceEpoch() : 0;
}

qint64 OwnChanges::lastEdit(const DbID &photo)
{
    BSqlQuery query(photo.db, false);
    query.exec(QStringLiteral("SELECT modifiedDate FROM Settings WHERE id = ?"), {photo.id});
    return query.next() ? timeOf(query.text(0)) : 0;
}

EditTimes OwnChanges::lastNoted(const DbID &photo, const Settings &present) const
{
    EditTimes times = lastJoined(photo, EditTimes(SettingsTables::instance().history.edits(photo)));
    if (!times.isEmpty())
        return times;
    // Nothing was written yet, or by an older version of the program: what nobody has edited since is as old as the sidecar
    EditTimes::Times changes = of(photo);
    const qint64 edited = lastEdit(photo);
    BSqlQuery query(photo.db, false);
    query.exec(QStringLiteral("SELECT layer, name, newValue, oldValue FROM History WHERE settingsID = ?1 AND layer >= 0 AND revision > "
                              "coalesce((SELECT CAST(newValue AS INTEGER) FROM History WHERE settingsID = ?1 AND revision = -1), -1)"), {photo.id});
    while (query.next()) {
        NewSettingsItem row;
        row.layer = int(query.number(0));
        row.name = query.text(1);
        row.value = query.text(2);
        row.oldValue = query.text(3);
        if (const QString entry = EditTimes::entryOf(row); !changes.contains(entry))
            changes.insert(entry, edited);
    }
    query.exec(QStringLiteral("SELECT F.xmpDate FROM Version V JOIN MasterFile F ON F.id = V.masterID WHERE V.settingID = ?"), {photo.id});
    EditTimes::Values before = EditTimes::valuesOf(present);
    for (const QString &entry : changes.keys())
        before[entry] = QStringLiteral("?"); // something else, perhaps also where it now is as in a new photo
    times.update(before, {}, query.next() ? timeOf(query.text(0)) : 0, false);
    times.update(EditTimes::valuesOf(present), changes, 0, false);
    return times;
}

EditTimes OwnChanges::timesOf(const DbID &photo, const Settings &present) const
{
    EditTimes times = lastNoted(photo, present);
    times.update(EditTimes::valuesOf(present), of(photo), lastEdit(photo), true);
    return times;
}
