#include "Commands/settings/CatalogSettingsStep.h"

#include "Asset/container/SnooperHub.h"
#include "Asset/metadata/MetaDataAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/settings/MetadataBranch.h"
#include "Commands/settings/StepQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/settings/Preferences.h"
#include "core/values/BError.h"
#include "options/texts/BModulator.h"
#include "settings/edits/PhotoEdits.h"
#include "settings/store/EditTimes.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QScopeGuard>
#include <QTimer>

bool SettingsChange::changesPictures() const
{
    const auto changes = [](const std::optional<OptionList> &options) {
        unsigned any = 0, all = 0;
        if (options)
            options->flagsPresent(any, all);
        return (any & (OptionNeedsPreview | OptionNeedsPreviewToo)) != 0;
    };
    const auto changesLayer = [&](const auto &layer) { return changes(layer.second.options) || changes(layer.second.removedOptions); };
    return (settings && std::ranges::any_of(settings->layersByID, changesLayer)) || std::ranges::any_of(own, [&](const Own &own) { return changes(own.options); });
}

CatalogSettingsStep::CatalogSettingsStep(DbIndex catalog, const QList<quint64> &versions, const SettingsChange &change)
    : m_catalog(catalog), m_versions(versions), m_change(change)
{
}

bool CatalogSettingsStep::write(bool forward, const std::atomic<bool> &isCancelled)
{
    if (m_isDone == forward)
        return true;
    QList<DbID> photos;
    for (const quint64 version : m_versions)
        photos << DbID{m_catalog, version};
    // Edits that are still in memory were made before this step.
    if (!VersionAllocator::instance()->writeSettings(false, photos))
        return false;
    const bool isFirst = m_revision < 0;
    QScopeGuard neverWas([&] {
        if (isFirst)
            m_revision = -1;
        m_nodes.clear();
    });
    try {
        StepQuery query(m_catalog, isCancelled);
        query.connection->transaction();
        query.run(QStringLiteral("DROP TABLE IF EXISTS temp.Edited")); // a step that failed may have left it
        query.run(QStringLiteral("CREATE TEMPORARY TABLE Edited (version INTEGER PRIMARY KEY, settings INTEGER, master INTEGER, stepBefore INTEGER, "
                                 "revision INTEGER, forward INTEGER)"));
        if (isFirst)
            record(query);
        else
            selectPhotos(query, forward);
        readChanges(query);
        replay(query, forward);
        query.run(QStringLiteral("DROP TABLE temp.Edited"));
        query.throwIfCancelled();
        query.commit();
    } catch (const StepQuery::Cancelled &) { // the destructor of `query` rolls the transaction back
        return false;
    } catch (const BError &error) {
        error.printMessage();
        return false;
    }
    neverWas.dismiss();
    m_isDone = forward;
    makeNews();
    for (const Photo &photo : m_photos) { // after the commit: a catalog that can't be written can't be read either
        const DbID id{m_catalog, photo.version};
        if (const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(id))
            settings->invalidate();
        if (const AssetPtr<VersionAsset> version = VersionAllocator::instance()->livingAsset(id))
            version->setValid(false);
    }
    for (const Photo &photo : m_same)
        if (const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings({m_catalog, photo.version}))
            settings->invalidate();
    if (!m_photos.empty() || !m_same.empty())
        queueFiles();
    return true;
}

/// Records the difference between two states of a photo's settings in its history.
static void recordDifference(const DbID &settings, qint64 revision, const Settings &before, const Settings &after)
{
    QMultiMap<int, NewSettingsItem> rows = changedRows(before, after);
    // If no option and no layer differs, the rows contain nothing but the format.
    if (std::ranges::all_of(rows, [](const NewSettingsItem &row) { return row.layer < 0; }))
        return;
    for (NewSettingsItem &row : rows)
        row.revision = revision;
    StepQuery::require(SettingsTables::instance().history.addHistory(rows, settings));
}

/// Fills the table Edited with the photos that the step has changed.
void CatalogSettingsStep::selectPhotos(StepQuery &query, bool forward) const
{
    QStringList rows;
    rows.reserve(qsizetype(m_photos.size()));
    for (const Photo &photo : m_photos)
        rows << u'[' + QString::number(photo.version) + u',' + QString::number(photo.settings) + u',' + QString::number(photo.master) + u','
                + QString::number(photo.stepBefore) + u']';
    query.run(QStringLiteral("INSERT INTO Edited SELECT value ->> 0, value ->> 1, value ->> 2, value ->> 3, ?, ? FROM json_each(?)"),
              {m_revision, forward, QVariant(u'[' + rows.join(u',') + u']')});
    query.run(QStringLiteral("SELECT settings FROM Edited JOIN Settings ON id = settings WHERE currentHistory != iif(forward, stepBefore, revision)"));
    QList<quint64> changedSince;
    while (query.next())
        changedSince += query.number(0);
    if (!changedSince.isEmpty())
        recordAnew(query, forward, changedSince);
}

/// Records a new step for photos that were changed since by something else, so that this change is kept.
void CatalogSettingsStep::recordAnew(StepQuery &query, bool forward, const QList<quint64> &photos) const
{
    SettingsTables &tables = SettingsTables::instance();
    const qint64 revision = tables.revisions.newRevision(m_catalog, forward ? m_change.text : BUndoStack::tr("Undo: ") + m_change.text);
    StepQuery::require(revision >= 0);
    query.run(QStringLiteral("SELECT EXISTS (SELECT 1 FROM History WHERE revision = ? AND layer > 0)"), {m_revision});
    const bool hasLayers = query.next() && query.number(0);
    for (const quint64 settings : photos) {
        const DbID id{m_catalog, settings};
        const auto read = [&](const QString &sql) {
            QMultiMap<int, NewSettingsItem> rows; // reverses the order of its rows, hence "DESC"
            // The "+" has the same reason as in readChanges().
            query.run(sql + QLatin1String(" ORDER BY +rowid DESC"), {settings, m_revision});
            while (query.next()) {
                NewSettingsItem row;
                row.layer = query.value(0).toInt();
                row.name = query.text(1);
                row.value = query.text(2);
                row.oldValue = query.text(3);
                rows.insert(row.layer, row);
            }
            return rows;
        };
        QMultiMap<int, NewSettingsItem> rows;
        if (hasLayers)
            StepQuery::require(tables.newSettings.getItems(rows, id));
        else // only options that the step has changed, to save time
            for (const QLatin1String table : {QLatin1String("NewSettings"), QLatin1String("NewSettingsMulti")})
                rows += read(QStringLiteral("SELECT layer, name, value, '' FROM %1 WHERE settingsID = ?1 AND layer <= 0 AND name IN (SELECT name FROM History "
                                            "WHERE settingsID = ?1 AND revision = ?2 UNION ALL SELECT '%2')").arg(table, transformRow));
        Settings before;
        before.fromSettingsItems(rows, id, true, true);
        const auto steps = [&read](const char *which) {
            return read(QLatin1String("SELECT layer, name, newValue, oldValue FROM History WHERE settingsID = ? AND ") + QLatin1String(which));
        };
        const char *const since = "revision > ? AND revision <= (SELECT currentHistory FROM Settings WHERE id = settingsID) AND layer < 0 AND remove = 0";
        const Settings change = replayed(steps("revision = ?"), forward, before, {steps(since)});
        Settings after(before);
        after.update(&change, true);
        recordDifference(id, revision, before, after);
    }
    query.run(QStringLiteral("UPDATE Edited SET revision = ?, forward = 1 WHERE settings IN (SELECT value FROM json_each(?))"),
              {revision, StepQuery::listOf(photos)});
    query.run(QStringLiteral("DELETE FROM Edited WHERE NOT EXISTS (SELECT 1 FROM History H WHERE settingsID = settings AND H.revision = Edited.revision)"));
    query.run(QStringLiteral("DELETE FROM Revision WHERE revision = ?1 AND NOT EXISTS (SELECT 1 FROM History WHERE revision = ?1)"), {revision});
    QMap<quint64, QList<qint64>> replaced;
    query.run(QStringLiteral("SELECT DISTINCT settings, H.revision FROM Edited E CROSS JOIN Settings S ON S.id = settings CROSS JOIN History H ON "
                             "H.settingsID = settings AND H.revision > S.currentHistory AND H.revision != ?1 AND H.remove = 0 WHERE E.revision = ?1"), {revision});
    while (query.next())
        replaced[query.number(0)] += query.value(1).toLongLong();
    for (const auto &[settings, steps] : replaced.asKeyValueRange())
        StepQuery::require(tables.history.setStepsRemoved({m_catalog, settings}, steps, true));
}

// --- Recording the step

void CatalogSettingsStep::record(StepQuery &query)
{
    m_revision = SettingsTables::instance().revisions.newRevision(m_catalog, m_change.text);
    StepQuery::require(m_revision >= 0);
    query.run(QStringLiteral("INSERT OR IGNORE INTO Edited SELECT V.id, V.settingID, V.masterID, coalesce(S.currentHistory, -1), ?, 1 FROM json_each(?) J CROSS "
                             "JOIN Version V ON V.id = J.value AND V.remove = 0 JOIN Settings S ON S.id = V.settingID"),
              {m_revision, StepQuery::listOf(m_versions)});
    const Settings *const settings = m_change.settings ? &*m_change.settings : nullptr;
    const SettingsLayer *const main = settings ? settings->mainLayer() : nullptr;
    const bool isPlain = !settings
        || (!settings->resetsAll && settings->layersByID.size() == size_t(main != nullptr) && settings->delLayers.isEmpty() && !(main && main->removedOptions));
    if (isPlain)
        recordOptions(query);
    else
        recordLayers(query);
    storeTimesOfUnchanged(query);
    query.run(QStringLiteral("DELETE FROM Edited WHERE NOT EXISTS (SELECT 1 FROM History WHERE settingsID = Edited.settings AND revision = ?)"),
        {m_revision});
    readPhotos(query);
    if (m_photos.empty()) // no photo has this revision
        query.run(QStringLiteral("DELETE FROM Revision WHERE revision = ?"), {m_revision});
}

/// Returns the photos that are in this step's catalog.
QList<quint64> CatalogSettingsStep::photosOf(const SettingsChange::Own &own) const
{
    QList<quint64> photos;
    for (const DbID &photo : own.photos)
        if (photo.db == m_catalog)
            photos << photo.id;
    return photos;
}

/// Returns a row for each option in the list. Options that are lists have one for each element.
static QList<NewSettingsItem> rowsOf(const OptionList &options)
{
    auto settings = Settings::withMainLayer();
    settings.mainLayer()->options = options;
    QMultiMap<int, NewSettingsItem> rows;
    settings.toSettingsItems(rows, {}, false, nullptr);
    QList<NewSettingsItem> found = rows.values(SettingsLayer::mainID);
    found.removeIf([](const NewSettingsItem &row) { return row.name.startsWith(u'-'); });
    return found;
}

/// Returns the default values of these options, which apply to photos without a row for them.
static OptionList standardOf(const OptionList &options)
{
    const OptionList factory;
    OptionList standard;
    for (int slot = 0; slot < OptionList::s_table->count(); ++slot)
        if (const OptionDefinition &option = *OptionList::s_table->definition(slot); options.contains(slot))
            standard.copyOption(&factory, option.id, option.owner);
    return standard;
}

/// Records changes of options in the main layer, for all photos at once.
void CatalogSettingsStep::recordOptions(StepQuery &query)
{
    OptionList changed;
    const OptionTable &table = *OptionList::s_table;
    for (const QString &name : m_change.clearNames) {
        const OptionDefinition *const option = table.definition(table.idFromName(name, 0), 0);
        if (option && !(option->flags & OptionIsList))
            changed.add(option->id, option->owner);
    }
    changed = standardOf(changed);
    const SettingsLayer *const main = m_change.settings ? m_change.settings->mainLayer() : nullptr;
    if (main && main->options)
        changed.update(&*main->options, false);

    recordValues(query, changed, "SELECT settings FROM Edited");
    for (const SettingsChange::Own &own : m_change.own)
        recordValues(query, own.options, "SELECT settings FROM Edited WHERE version IN (SELECT value FROM json_each(?3))", {StepQuery::listOf(photosOf(own))});
    recordElements(query, changed);

    QSet<QString> standard;
    const auto textOf = [](const NewSettingsItem &row) { return row.name + u'=' + row.value; };
    for (const NewSettingsItem &row : rowsOf(standardOf(changed)))
        standard += textOf(row);
    m_given = rowsOf(changed);
    m_given.removeIf([&](const NewSettingsItem &row) { return standard.contains(textOf(row)); });
}

/// The start of the column "changed", to which new times are appended.
static const QString s_changedBefore = QStringLiteral("iif(coalesce(changed, '') = '', modifiedDate || '|', changed || ' ')");

/// Stores the time of the edit for photos that already had all of its values. Another computer may have changed them
/// earlier, which isn't known here yet: then this edit, as the later one, has to win.
void CatalogSettingsStep::storeTimesOfUnchanged(StepQuery &query)
{
    if (m_given.isEmpty())
        return;
    const QString times = EditTimes(m_given, QDateTime::currentMSecsSinceEpoch()).text();
    const QString same = QStringLiteral("FROM Edited WHERE NOT EXISTS (SELECT 1 FROM History WHERE settingsID = settings AND revision = ?1)");
    query.run(QStringLiteral("UPDATE Settings SET changed = %1 || ?2 WHERE id IN (SELECT settings %2)").arg(s_changedBefore, same), {m_revision, times});
    query.run(QStringLiteral("SELECT version, settings, master, stepBefore ") + same, {m_revision});
    m_same.clear();
    while (query.next())
        m_same.push_back({query.number(0), query.number(1), query.number(2), query.value(3).toLongLong()});
}

static const QString s_record = QStringLiteral("INSERT INTO History (settingsID, revision, name, newValue, oldValue, layer, remove) ");

/// Records the options for those photos that have other values. `photos`: a statement that selects settings.
void CatalogSettingsStep::recordValues(StepQuery &query, const OptionList &options, const char *photos, const QVariantList &photoValues) const
{
    QHash<QString, QString> standard;
    for (const NewSettingsItem &row : rowsOf(standardOf(options)))
        standard.insert(row.name, row.value);
    QJsonArray values; // all options of a photo at once, as their rows are adjacent in the catalog
    for (const NewSettingsItem &row : rowsOf(options))
        if (!row.multi)
            values.append(QJsonArray{row.name, row.value, standard.value(row.name)});
    if (values.isEmpty())
        return;
    query.run(QLatin1String("WITH Photo AS (") + QLatin1String(photos) + QLatin1String(") ") + s_record
                  + QLatin1String("SELECT settings, ?1, O.value ->> 0, O.value ->> 1, coalesce(N.value, O.value ->> 2), 0, 0 FROM Photo CROSS JOIN json_each(?2) O "
                                  "LEFT JOIN NewSettings N ON N.settingsID = settings AND N.name = O.value ->> 0 AND N.layer = 0 "
                                  "WHERE O.value ->> 1 IS NOT coalesce(N.value, O.value ->> 2)"),
              QVariantList{m_revision, QString::fromUtf8(QJsonDocument(values).toJson(QJsonDocument::Compact))} + photoValues);
}

/// Records changes of options that are lists: elements that a photo doesn't have yet, or that it loses.
void CatalogSettingsStep::recordElements(StepQuery &query, const OptionList &options) const
{
    QHash<QString, QStringList> stay;
    for (const NewSettingsItem &row : rowsOf(options)) {
        if (!row.multi || row.value.isEmpty())
            continue;
        const bool goes = row.value.startsWith(u'-');
        query.run(s_record + QLatin1String("SELECT settings, ?1, ?2, ?3, '', 0, 0 FROM Edited WHERE ?5 = EXISTS (SELECT 1 FROM NewSettingsMulti WHERE "
                                           "settingsID = settings AND name = ?2 AND layer = 0 AND value = ?4)"),
            {m_revision, row.name, row.value, goes ? row.value.mid(1) : row.value, goes});
        if (!goes)
            stay[row.name] << row.value;
    }
    for (const QString &name : m_change.clearNames)
        query.run(s_record + QLatin1String("SELECT settings, ?1, name, '-' || value, '', 0, 0 FROM Edited JOIN NewSettingsMulti ON settingsID = settings AND "
                                           "name = ?2 AND layer = 0 AND value NOT IN (SELECT value FROM json_each(?3))"),
            {m_revision, name, QString::fromUtf8(QJsonDocument(QJsonArray::fromStringList(stay.value(name))).toJson(QJsonDocument::Compact))});
}

/// Restores what belongs to the photo itself, and so has to survive a reset, such as its rotation and white balance.
static void keepShot(const OptionList &before, OptionList &after, QSize picture)
{
    MasterTableItem file;
    file.fileWidth = unsigned(picture.width());
    file.fileHeight = unsigned(picture.height());
    after.copyImageSpecificData(&before);
    PhotoEdits::adaptDefaults(after, PhotoFacts(before, file));
    for (const auto &option : {Options::okelvin, Options::ckelvin, Options::lkelvin})
        after.set(option, before.get(Options::okelvin));
    for (const auto &option : {Options::otint, Options::ctint, Options::ltint})
        after.set(option, before.get(Options::otint));
}

/// Records changes of layers and regions, photo by photo. New local layers replace those that a photo has.
void CatalogSettingsStep::recordLayers(StepQuery &query)
{
    const Settings &change = *m_change.settings;
    const auto hasRegions = [&](bool heal) {
        return std::ranges::any_of(change.layersByID, [heal](const auto &entry) {
            return entry.first != SettingsLayer::mainID && (entry.first == SettingsLayer::healID) == heal && !entry.second.regionsByID.empty();
        });
    };
    const bool replacesLocal = change.resetsAll || hasRegions(false), replacesHeal = change.resetsAll || hasRegions(true);
    QMultiHash<quint64, const OptionList *> own;
    for (const SettingsChange::Own &some : m_change.own)
        for (const quint64 version : photosOf(some))
            own.insert(version, &some.options);
    query.run(QStringLiteral("SELECT settings, version, fileWidth, fileHeight FROM Edited LEFT JOIN Master M ON M.id = master"));
    std::vector<std::tuple<DbID, quint64, QSize>> all;
    while (query.next())
        all.push_back({DbID{m_catalog, query.number(0)}, query.number(1), QSize(int(query.number(2)), int(query.number(3)))});
    for (const auto &[id, version, picture] : all) {
        query.throwIfCancelled();
        QMultiMap<int, NewSettingsItem> rows;
        StepQuery::require(SettingsTables::instance().newSettings.getItems(rows, id));
        Settings before;
        before.fromSettingsItems(rows, id, true, true);
        Settings after(before);
        for (const auto &[layer, held] : before.layersByID)
            if (layer != SettingsLayer::mainID && (layer == SettingsLayer::healID ? replacesHeal : replacesLocal))
                after.removeLayer(layer);
        for (const QString &name : m_change.clearNames)
            if (const int option = OptionList::s_table->idFromName(name, 0); option >= 0)
                after.mainLayer()->options->clear(option, 0);
        OptionList held = *before.mainLayer()->options; // the main layer's options after the step
        if (const SettingsLayer *const main = change.mainLayer(); main && main->options)
            held.update(&*main->options, false);
        for (const OptionList *const options : own.values(version))
            held.update(options, false);
        Settings fitted(change);
        fitted.fitRegions({picture, held});
        after.update(&fitted, true);
        if (change.resetsAll)
            keepShot(*before.mainLayer()->options, *after.mainLayer()->options, picture);
        for (const OptionList *const options : own.values(version))
            after.mainLayer()->options->update(options, false);
        after.reorderLayers();
        after.moveLayer(after.mainLayer()->position, 0);
        if (const SettingsLayer *const heal = after.layerByID(SettingsLayer::healID))
            after.moveLayer(heal->position, 1); // below all other local layers
        recordDifference(id, m_revision, before, after);
    }
}

void CatalogSettingsStep::readPhotos(StepQuery &query)
{
    m_photos.clear();
    query.run(QStringLiteral("SELECT version, settings, master, stepBefore FROM Edited"));
    while (query.next())
        m_photos.push_back({query.number(0), query.number(1), query.number(2), query.value(3).toLongLong()});
    m_replaced.clear();
    query.run(QStringLiteral("SELECT DISTINCT E.settings, H.revision FROM Edited E CROSS JOIN History H ON H.settingsID = E.settings AND H.revision > "
                             "E.stepBefore AND H.revision != ? AND H.remove = 0"), {m_revision});
    while (query.next())
        m_replaced[query.value(1).toLongLong()] << query.number(0);
}

// --- Replaying the step

/// Returns the names of all options that are lists, separated by "','".
static QString listNames()
{
    QStringList names;
    for (const NewSettingsItem &row : rowsOf(OptionList::factoryDefaults()))
        if (row.multi)
            names << BModulator().quoteForSQL(row.name);
    return names.join(QLatin1String("','"));
}

/// SQL for the changes of a step in the photos of the temporary table Edited, from the rows of its history. All
/// statements that replay the step begin with it. An option that is a list has one row for each element that is added,
/// or removed if "-" stands before it. In local layers, an empty value removes the option. This doesn't apply to the
/// layer's name, or if the whole layer is added.
static const QString &stepRows()
{
    static const QString sql = QStringLiteral(R"(
    WITH Change AS (
        SELECT E.version, E.forward, H.settingsID, H.layer, H.name, H.oldValue, H.newValue, iif(E.forward, H.newValue, H.oldValue) AS value,
            H.name IN ('%1') AS isElement, H.rowid AS place,
            H.layer > 0 AND EXISTS (SELECT 1 FROM History L WHERE L.settingsID = E.settings AND L.revision = E.revision AND L.layer = H.layer AND
                iif(E.forward, L.name = '%2', L.name = '%3' AND L.newValue = '')) AS isOfNewLayer
        FROM Edited E CROSS JOIN History H ON H.settingsID = E.settings AND H.revision = E.revision
    ), Option AS (
        SELECT version, forward, settingsID, layer, name, value, name = '%2' AS isNewLayer, name = '%3' AS isLayerID,
            value = '' AND ((layer > 0 AND name != '%4' AND NOT isOfNewLayer) OR name LIKE '%5%') AS goes
        FROM Change WHERE NOT isElement
    ), Element AS (
        SELECT settingsID, layer, name, iif(newValue LIKE '-%', substr(newValue, 2), newValue) AS value,
            iif(forward, newValue LIKE '-%', newValue NOT LIKE '-%' AND oldValue = '') AS goes
        FROM Change WHERE isElement
    )
)").arg(listNames(), newLayerRow, layerIDRow, layerNameRow, regionRow);
    return sql;
}

/// Reads the step's changes from the history. Photos with the same changes share one entry.
void CatalogSettingsStep::readChanges(StepQuery &query)
{
    m_changes.clear();
    m_names.clear();
    // Without the "+", SQLite would use the index of revisions for this order, and scan it once per photo.
    query.run(stepRows() + QLatin1String("SELECT version, forward, name, newValue, oldValue, layer, isElement FROM Change ORDER BY version, +place"));
    QHash<QString, size_t> known; // indexes in m_changes, by the text of the rows
    QList<NewSettingsItem> rows;
    QString text;
    quint64 version = 0;
    bool forward = true;
    const auto add = [&] {
        if (!version)
            return;
        text += QString::number(forward);
        const auto place = known.constFind(text);
        if (place == known.cend()) {
            known.insert(text, m_changes.size());
            m_changes.push_back({rows, forward, {version}});
            for (const NewSettingsItem &row : std::as_const(rows))
                if (row.layer == 0)
                    m_names += row.name;
        } else {
            m_changes[*place].versions << version;
        }
        rows.clear();
        text.clear();
    };
    while (query.next()) {
        if (const quint64 next = query.number(0); next != version) {
            add();
            version = next;
            forward = query.number(1);
        }
        NewSettingsItem &row = rows.emplace_back();
        row.name = query.text(2);
        row.value = query.text(3);
        row.oldValue = query.text(4);
        row.layer = int(query.number(5));
        row.multi = query.number(6);
        text += QString::number(row.layer) + u'\n' + row.name + u'\n' + (forward ? row.value : row.oldValue + u'\n' + row.value) + u'\n';
    }
    add();
}

void CatalogSettingsStep::replay(StepQuery &query, bool forward)
{
    writeOptions(query);
    writeColumns(query, forward);
    const QDateTime now = QDateTime::currentDateTimeUtc();
    QHash<QString, QList<quint64>> photos; // by the edit times of their options
    const QList<NewSettingsItem> given = std::exchange(m_given, {});
    for (const Change &change : m_changes)
        photos[EditTimes(given + change.rows, (forward ? 1 : -1) * now.toMSecsSinceEpoch()).text()] += change.versions;
    for (const auto &[times, versions] : photos.asKeyValueRange())
        query.run(QStringLiteral("UPDATE Settings SET currentHistory = iif(forward, revision, stepBefore), modifiedDate = %1, changed = %2 || ?2 FROM Edited WHERE "
                                 "Settings.id = settings AND version IN (SELECT value FROM json_each(?3))")
                      .arg(SettingsTable::editDate(QLatin1String("?1")), s_changedBefore),
                  {BModulator().toSQLDate(now), times, StepQuery::listOf(versions)});
    query.run(QStringLiteral("UPDATE Master SET dirty = 1 WHERE id IN (SELECT master FROM Edited) AND dirty IS NOT 1"));
    switchBranches(query, forward);
    // Options of the same branch are filed together, as they share the nodes above.
    QMap<QString, QStringList> branches;
    for (const char *name : {"Date", "City", "State", "Country", "IntellectualGenre", "Scene", "Location", "TransmissionReference", "Source", "rights",
                             "keywordlist", "rating", "label", "tag"})
        branches[MetadataBranch::pathOf(QLatin1String(name))] << QLatin1String(name);
    for (const auto &[path, names] : branches.asKeyValueRange())
        if (std::ranges::any_of(names, [this](const QString &name) { return m_names.contains(name); }))
            fileMetadata(query, path, names);
}

void CatalogSettingsStep::writeOptions(StepQuery &query) const
{
    const auto run = [&](const char *statement) { query.run(stepRows() + QLatin1String(statement)); };
    const auto changesAny = [this](const auto &fits) {
        return std::ranges::any_of(m_changes, [&](const Change &change) { return std::ranges::any_of(change.rows, fits); });
    };
    run("INSERT INTO NewSettings (settingsID, layer, name, value) SELECT settingsID, layer, name, value FROM Option WHERE NOT goes AND NOT isNewLayer "
        "ON CONFLICT (settingsID, name, layer) DO UPDATE SET value = excluded.value");
    if (changesAny([](const NewSettingsItem &row) { return row.layer > 0 || row.name.startsWith(regionRow); })) {
        run("DELETE FROM NewSettings WHERE rowid IN (SELECT N.rowid FROM Option JOIN NewSettings N USING (settingsID, name, layer) WHERE goes)");
        run("DELETE FROM NewSettings WHERE rowid IN (SELECT N.rowid FROM Option JOIN NewSettings N USING (settingsID, layer) WHERE "
            "(isNewLayer AND NOT forward) OR (isLayerID AND goes))"); // whole layers
    }
    if (changesAny(&NewSettingsItem::multi)) {
        run("DELETE FROM NewSettingsMulti WHERE rowid IN (SELECT M.rowid FROM Element JOIN NewSettingsMulti M USING (settingsID, name, layer, value) "
            "WHERE goes)");
        run("INSERT OR IGNORE INTO NewSettingsMulti (settingsID, layer, name, value) SELECT settingsID, layer, name, value FROM Element WHERE NOT goes "
            "AND value != ''");
    }
}

/// Updates the columns of Version that the browser reads.
void CatalogSettingsStep::writeColumns(StepQuery &query, bool forward)
{
    if (forward && m_names.contains(QLatin1String("Date"))) {
        m_datesBefore.clear();
        query.run(stepRows() + QLatin1String("SELECT V.id, V.sortdate FROM Change JOIN Version V ON V.id = version WHERE layer = 0 AND Change.name = 'Date' "
                                             "AND oldValue = ''"));
        while (query.next())
            m_datesBefore.insert(query.number(0), query.text(1));
    }
    // Without the "+", SQLite would scan the whole catalog.
    for (const auto &[name, column] : {std::pair("rating", "rating"), std::pair("label", "label"), std::pair("tag", "tag"), std::pair("Date", "sortdate")})
        if (m_names.contains(QLatin1String(name)))
            query.run(stepRows() + QStringLiteral("UPDATE Version SET %1 = value FROM Option WHERE Version.id = +version AND layer = 0 AND Option.name = ? "
                                                  "AND value != ''").arg(QLatin1String(column)), {QLatin1String(name)});
    // Photos that have got a capture date since the step keep it.
    if (!forward)
        for (const auto &[version, date] : m_datesBefore.asKeyValueRange())
            query.run(QStringLiteral("UPDATE Version SET sortdate = ? WHERE id = ? AND NOT EXISTS (SELECT 1 FROM NewSettings WHERE settingsID = settingID AND "
                                     "layer = 0 AND name = 'Date' AND value != '')"), {date, version});
}

/// Shows this step in the photos' histories, with those that were undone after it, or else the steps that it has
/// replaced.
void CatalogSettingsStep::switchBranches(StepQuery &query, bool forward)
{
    const auto show = [&](const QMap<qint64, QSet<quint64>> &steps, bool on) {
        for (const auto &[revision, settings] : steps.asKeyValueRange()) {
            query.run(QStringLiteral("UPDATE History SET remove = ? WHERE revision = ? AND settingsID IN (SELECT value FROM json_each(?)) AND settingsID IN "
                                     "(SELECT settings FROM Edited WHERE revision = ?)"),
                      {!on, revision, StepQuery::listOf(settings), m_revision});
            query.run(QStringLiteral("UPDATE Revision SET remove = NOT EXISTS (SELECT 1 FROM History WHERE revision = ?1 AND remove = 0) WHERE revision = ?1"),
                      {revision});
        }
    };
    if (!forward) {
        QSet<quint64> concerned;
        for (const QSet<quint64> &settings : std::as_const(m_replaced))
            concerned += settings;
        m_branch.clear();
        query.run(QStringLiteral("SELECT DISTINCT settingsID, revision FROM json_each(?) CROSS JOIN History ON settingsID = value AND revision >= ? AND remove = 0"),
                  {StepQuery::listOf(concerned), m_revision});
        while (query.next())
            m_branch[query.value(1).toLongLong()] << query.number(0);
    }
    show(m_replaced, !forward);
    show(m_branch, forward);
}

/// Files the photos in a branch of the metadata tree by the present values of its options.
void CatalogSettingsStep::fileMetadata(StepQuery &query, const QString &path, const QStringList &names)
{
    MetadataBranch::Photos photos;
    const bool isList = names.first() == QLatin1String("keywordlist");
    if (names.size() == 1 && !isList) { // the step's own rows have all values
        for (const Change &change : m_changes)
            for (const NewSettingsItem &row : change.rows)
                if (row.layer == 0 && row.name == names.first())
                    photos[{row.name, change.forward ? row.value : row.oldValue}] += change.versions;
    } else {
        query.run(QStringLiteral("SELECT E.version, N.name, N.value FROM Edited E LEFT JOIN %1 N ON N.settingsID = E.settings AND N.layer = 0 AND N.name IN ('%2') "
                                 "ORDER BY E.version").arg(isList ? QLatin1String("NewSettingsMulti") : QLatin1String("NewSettings"), names.join(QLatin1String("','"))));
        QStringList values;
        quint64 version = 0;
        const auto add = [&] {
            if (version)
                photos[std::exchange(values, {})] << version;
        };
        while (query.next()) {
            if (const quint64 next = query.number(0); next != version) {
                add();
                version = next;
            }
            if (const QString name = query.text(1); !name.isEmpty())
                values << name << query.text(2);
        }
        add();
    }
    m_nodes += MetadataBranch(query, m_catalog, path).file(photos);
}

// --- After the commit

/// Prepares the notifications for tell().
void CatalogSettingsStep::makeNews()
{
    m_news.clear();
    for (const Change &change : std::exchange(m_changes, {})) {
        QMultiMap<int, NewSettingsItem> rows;
        for (const NewSettingsItem &row : change.rows)
            rows.insert(row.layer, row);
        News &news = m_news.emplace_back();
        news.change.fromSettingsItems(rows, {}, false, change.forward);
        news.change.resetsAll = m_change.settings && m_change.settings->resetsAll;
        for (const quint64 version : change.versions)
            news.versions << DbID{m_catalog, version};
    }
}

/// Queues sidecars and previews for writing. Call it after the catalog's commit, as the queues are in the root
/// database.
void CatalogSettingsStep::queueFiles() const
{
    CatalogTables &tables = CatalogTables::instance();
    const bool isCache = m_catalog == DbManager::s_tmpDb;
    QList<DbID> masters, versions;
    for (const Photo &photo : m_photos) {
        masters << DbID{m_catalog, photo.master};
        versions << DbID{m_catalog, photo.version};
    }
    for (const Photo &photo : m_same)
        masters << DbID{m_catalog, photo.master};
    try {
        if (isCache || Preferences::current()->allowCatalogXmpCreation)
            tables.bXmpExportTable.addMasters(masters, isCache);
        if (m_change.changesPictures())
            tables.importPreviewTable.addVersions(versions, true);
    } catch (const BError &error) { // the step is stored, and the next start finds outdated files
        error.printMessage();
    }
}

void CatalogSettingsStep::tell()
{
    for (News &news : std::exchange(m_news, {})) {
        SnooperHub::postSettingsChanged(news.versions, &news.change);
        VersionAllocator::instance()->fakeSettingsChange(news.versions, &news.change);
        // Photos in memory read their rows again now, so that the next edit needn't wait.
        for (const DbID &id : std::as_const(news.versions)) {
            if (const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(id)) {
                settings->version()->waitRedispatch()->unlock();
                settings->waitRedispatch()->unlock();
            }
        }
    }
    for (const Photo &photo : std::exchange(m_same, {}))
        if (const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings({m_catalog, photo.version}))
            settings->waitRedispatch()->unlock();
    for (const QString &path : std::exchange(m_nodes, {}))
        if (const AssetPtr<MetaDataAsset> node = AssetManager::instance()->known(path, "metadata", {m_catalog, 0}))
            node->reload();
    if (m_change.changesPictures())
        PreviewManager::instance()->doPreviewAdded();
    constexpr int sidecarPause = 2000; // in milliseconds; more edits may follow
    QTimer::singleShot(sidecarPause, XmpManager::instanceZoltri(), &XmpManager::itemAdded);
}
