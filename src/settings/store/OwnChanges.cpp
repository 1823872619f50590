#include "settings/store/OwnChanges.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/manager/DbManager.h"
#include "options/list/OptionNames.h"
#include "settings/store/SettingsHistoryRecord.h"
#include "settings/store/SettingsTables.h"

// An option is noted by its name, whatever value the sidecar has, and also with each value that the sidecar may still have

static QString optionKey(const NewSettingsItem &row) { return QString::number(row.layer) + row.name; }
static QString valueKey(const NewSettingsItem &row, const QString &value) { return optionKey(row) + u'\n' + value; }

static QStringList keysOf(const NewSettingsItem &row)
{
    if (isListOption(row.name)) { // another program, which didn't know an added element, seems to have taken it out
        const QString element = row.value.startsWith(u'-') ? row.value.mid(1) : row.value;
        return {valueKey(row, element), valueKey(row, u'-' + element)};
    }
    return {optionKey(row), valueKey(row, row.value), valueKey(row, row.oldValue)};
}

OwnChanges &OwnChanges::instance()
{
    static OwnChanges changes;
    return changes;
}

void OwnChanges::add(const QList<DbID> &photos, const QList<NewSettingsItem> &rows)
{
    QStringList keys;
    for (const NewSettingsItem &row : rows)
        if (row.layer >= 0)
            keys += keysOf(row);
    if (keys.isEmpty())
        return;
    const std::lock_guard lock(m_lock);
    ++m_now;
    for (const DbID &photo : photos) {
        Values &changes = m_changes[photo];
        for (const QString &key : std::as_const(keys))
            changes[key] = m_now;
    }
}

/// What the sidecar says of this option is what stands here.
static void forget(OwnChanges::Values &changes, const NewSettingsItem &row)
{
    for (const QString &key : keysOf(row))
        changes.remove(key);
    if (!isListOption(row.name))
        changes.removeIf([start = valueKey(row, {})](OwnChanges::Values::iterator entry) { return entry.key().startsWith(start); });
}

/// From the photo's history: all, or what was changed here after the step that was last written, also by an import.
static OwnChanges::Values valuesOf(const DbID &photo, qint64 written, bool all = false)
{
    OwnChanges::Values changes;
    BSqlQuery query(photo.db, false);
    // Also steps that were taken back: the sidecar may still have their values
    query.exec(QStringLiteral("SELECT layer, name, newValue, oldValue, EXISTS (SELECT 1 FROM History S WHERE S.settingsID = H.settingsID AND S.revision = "
                              "H.revision AND S.name = ?) FROM History H WHERE settingsID = ? AND (revision > ? OR revision = -2) AND layer >= 0 ORDER BY "
                              "revision, rowid"),
               {SettingsHistoryRecord::fromSidecar, photo.id, written});
    while (query.next()) {
        NewSettingsItem row;
        row.layer = int(query.number(0));
        row.name = query.text(1);
        row.value = query.text(2);
        row.oldValue = query.text(3);
        if (query.number(4) && !all) {
            forget(changes, row);
            continue;
        }
        const bool isCertain = row.name == layerIDRow || isListOption(row.name);
        for (const QString &key : keysOf(row))
            if (isCertain || key != optionKey(row))
                changes.insert(key, 0);
    }
    return changes;
}

OwnChanges::Values OwnChanges::everHad(const DbID &photo) { return valuesOf(photo, -1, true); }

void OwnChanges::readHistory(const DbID &photo) { readHistory(photo, SettingsTables::instance().history.written(photo).first); }

void OwnChanges::readHistory(const DbID &photo, qint64 written)
{
    Values changes = valuesOf(photo, SettingsTables::instance().history.lastInUse(photo, written));
    const std::lock_guard lock(m_lock);
    changes.insert(m_changes.value(photo));
    if (!changes.isEmpty())
        m_changes[photo] = changes;
}

using Steps = QMap<QString, qint64>; // by catalog

static Steps stepsFrom(const QString &text)
{
    Steps steps;
    for (const QString &step : text.split(u' ', Qt::SkipEmptyParts))
        steps[step.section(u':', 0, 0)] = step.section(u':', 1).toLongLong();
    return steps;
}

static QString textOf(const Steps &steps)
{
    QStringList texts;
    for (const auto &[catalog, step] : steps.asKeyValueRange())
        texts += QStringLiteral("%1:%2").arg(catalog).arg(step);
    return texts.join(u' ');
}

static Steps knownSteps(const DbID &photo) { return stepsFrom(SettingsTables::instance().history.written(photo).second); }

/// Of the catalog on this computer: another one may have a copy of it.
static QString nameInSteps(DbIndex catalog)
{
    DbManager *const manager = DbManager::instance();
    return QUuid::createUuidV5(manager->stationId(), manager->guid(catalog).toString()).toString(QUuid::Id128).left(8);
}

std::optional<qint64> OwnChanges::recallUnread(const DbID &photo, const QString &steps)
{
    const QString own = nameInSteps(photo.db);
    const Steps known = knownSteps(photo), theirs = stepsFrom(steps);
    const auto isNew = [&known](const auto &step) { return step.second > known.value(step.first, -1); };
    if (theirs.value(own, -1) >= known.value(own, -1) || std::ranges::none_of(theirs.asKeyValueRange(), isNew))
        return std::nullopt;
    const qint64 read = theirs.contains(own) ? theirs[own] : SettingsTables::instance().history.writtenBeforeSteps(photo);
    readHistory(photo, read);
    return read;
}

bool OwnChanges::noteSteps(const DbID &photo, const QString &steps) const
{
    if (steps.isEmpty())
        return true;
    Steps present = stepsFrom(steps);
    if (const QString own = nameInSteps(photo.db); knows(photo)) // which is still to be written: until then others may go on without it
        present[own] = std::max(present.value(own, -1), knownSteps(photo).value(own, -1));
    return SettingsTables::instance().history.setSteps(photo, textOf(present));
}

QString OwnChanges::nextSteps(const DbID &photo, qint64 step, const QString &present)
{
    const Steps known = knownSteps(photo);
    Steps steps = known.isEmpty() ? stepsFrom(present) : known; // what it replaces may be from a backup
    steps[nameInSteps(photo.db)] = step;
    return textOf(steps);
}

void OwnChanges::recall(const DbID &photo)
{
    const std::lock_guard turn(m_recallLock);
    if (!m_earlier.contains(photo.db)) {
        BSqlQuery query(photo.db, false);
        if (!query.exec(QStringLiteral("SELECT S.id FROM Version V JOIN Settings S ON S.id = V.settingID JOIN MasterFile F ON F.id = V.masterID "
                                       "WHERE S.modifiedDate > F.xmpDate")))
            return; // the next one asks again
        QSet<DbID> &photos = m_earlier[photo.db];
        while (query.next())
            photos += {photo.db, query.number(0)};
    }
    if (!m_earlier[photo.db].contains(photo))
        return;
    readHistory(photo);
    m_earlier[photo.db].remove(photo);
}

void OwnChanges::forgetAll(DbIndex catalog)
{
    const std::lock_guard turn(m_recallLock);
    m_earlier.remove(catalog);
    const std::lock_guard lock(m_lock);
    m_changes.removeIf([catalog](QHash<DbID, Values>::iterator photo) { return photo.key().db == catalog; });
}

bool OwnChanges::knows(const DbID &photo) const
{
    const std::lock_guard lock(m_lock);
    return m_changes.contains(photo);
}

bool OwnChanges::hasNewLayer(const DbID &photo, int layer) const
{
    NewSettingsItem row;
    row.layer = layer;
    row.name = layerIDRow;
    const std::lock_guard lock(m_lock);
    return m_changes.value(photo).contains(optionKey(row));
}

quint64 OwnChanges::now() const
{
    const std::lock_guard lock(m_lock);
    return m_now;
}

void OwnChanges::written(const DbID &photo, quint64 until)
{
    const std::lock_guard lock(m_lock);
    Values &changes = m_changes[photo];
    changes.removeIf([until](Values::iterator entry) { return entry.value() <= until; });
    if (changes.isEmpty())
        m_changes.remove(photo);
}

void OwnChanges::compared(const DbID &photo, const QMultiMap<int, NewSettingsItem> &differences)
{
    QSet<QString> different;
    for (const NewSettingsItem &row : differences)
        different += optionKey(row);
    const std::lock_guard lock(m_lock);
    Values &changes = m_changes[photo];
    changes.removeIf([&](Values::iterator entry) { return entry.value() == 0 && !different.contains(entry.key().section(u'\n', 0, 0)); });
    if (changes.isEmpty())
        m_changes.remove(photo);
}

void OwnChanges::takenOver(const DbID &photo, const QList<NewSettingsItem> &rows)
{
    const std::lock_guard lock(m_lock);
    Values &changes = m_changes[photo];
    for (const NewSettingsItem &row : rows)
        forget(changes, row);
    if (changes.isEmpty())
        m_changes.remove(photo);
}

void OwnChanges::takeFrom(QMultiMap<int, NewSettingsItem> &changes, const DbID &photo, Sidecars sidecars, const Values &old) const
{
    const std::lock_guard lock(m_lock);
    Values own = m_changes.value(photo);
    own.insert(old);
    QSet<int> layers; // that came or went here
    for (const NewSettingsItem &row : std::as_const(changes))
        if (row.layer > 0 && row.name == layerIDRow && own.contains(optionKey(row)))
            layers += row.layer;
    changes.removeIf([&](QMultiMap<int, NewSettingsItem>::iterator row) {
        return row->layer >= 0 && (layers.contains(row->layer) || own.contains(valueKey(*row, row->value)) || (sidecars == Written && own.contains(optionKey(*row))));
    });
}
