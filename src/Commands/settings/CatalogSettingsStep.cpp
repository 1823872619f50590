#include "Commands/settings/CatalogSettingsStep.h"

#include "Asset/container/SnooperHub.h"
#include "Asset/metadata/FiledMetadata.h"
#include "Asset/metadata/MetaDataAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/connections/DbManager.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/settings/Preferences.h"
#include "core/values/BError.h"
#include "options/texts/BModulator.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"

#include <QScopeGuard>
#include <QTimer>

// In these statements "Edited" is the temporary table of the photos concerned, and H a row of the step's history. Options that are
// lists have a row for each element that comes, or that goes with a "-" before it.
static const QString s_rows = QStringLiteral("FROM Edited E CROSS JOIN History H ON H.settingsID = E.settings AND H.revision = ?1 ");
static const QString s_isList = QStringLiteral("H.name IN ('keywordlist', 'SupplementalCategory', 'Category') ");

/// What a row's option or element becomes.
static QString becomes(bool forward)
{
    return forward ? QStringLiteral("H.newValue")
                   : QStringLiteral("CASE WHEN NOT %1 OR coalesce(H.oldValue, '') != '' THEN H.oldValue WHEN H.newValue LIKE '-%' THEN "
                                    "substr(H.newValue, 2) ELSE '-' || H.newValue END").replace(QLatin1String("%1"), s_isList);
}

/// A statement that fails ends the step: what it has done in the catalog is undone.
static void run(BSqlQuery &query, const QString &sql, const QVariantList &values = {})
{
    if (!query.exec(sql, values))
        throw BError(query.lastError().text() + u'\n' + query.lastQuery(), BError::ProcessingFailed);
}

static void require(bool done)
{
    if (!done)
        throw BError(QStringLiteral("A step can't be written to the catalog"), BError::ProcessingFailed);
}

bool SettingsChange::changesPictures() const
{
    const auto changes = [](const std::optional<OptionList> &options) {
        unsigned any = 0, all = 0;
        if (options)
            options->flagsPresent(any, all);
        return (any & (OptionNeedsPreview | OptionNeedsPreviewToo)) != 0;
    };
    return settings && std::ranges::any_of(settings->layersByID, [&](const auto &layer) {
        return changes(layer.second.options) || changes(layer.second.removedOptions);
    });
}

CatalogSettingsStep::CatalogSettingsStep(DbIndex catalog, const QList<quint64> &versions, const SettingsChange &change)
    : m_catalog(catalog), m_versions(versions), m_change(change)
{
}

bool CatalogSettingsStep::write(bool forward, const std::atomic<bool> &isCancelled)
{
    if (m_isDone == forward)
        return true;
    const bool isFirst = m_revision < 0;
    QScopeGuard neverWas([&] {
        if (isFirst)
            m_revision = -1;
    });
    try {
        BSqlQuery query(m_catalog, true);
        query.connection->transaction(true);
        run(query, QStringLiteral("DROP TABLE IF EXISTS temp.Edited")); // a step that failed may have left it
        run(query, QStringLiteral("CREATE TEMPORARY TABLE Edited (version INTEGER PRIMARY KEY, settings INTEGER, master INTEGER, stepBefore INTEGER)"));
        if (isFirst)
            record(query, isCancelled);
        else
            selectPhotos(query);
        replay(query, forward);
        readNews(query, forward);
        run(query, QStringLiteral("DROP TABLE temp.Edited"));
        if (isCancelled) {
            query.rollback();
            return false;
        }
        query.commit();
    } catch (const BError &error) { // the query's end undoes what is done
        error.printMessage();
        return false;
    }
    neverWas.dismiss();
    m_isDone = forward;
    if (!m_photos.empty())
        queueFiles();
    return true;
}

/// A statement's text has a limit.
template <class Items, class Text>
static void inPortions(const Items &items, const Text &text, const std::function<void(const QString &list)> &work)
{
    constexpr qsizetype largest = 5000;
    QStringList texts;
    for (const auto &item : items) {
        texts << text(item);
        if (texts.size() == largest)
            work(std::exchange(texts, {}).join(u','));
    }
    if (!texts.isEmpty())
        work(texts.join(u','));
}

static QString numberText(quint64 number) { return QString::number(number); }

/// Those that the step has changed.
void CatalogSettingsStep::selectPhotos(BSqlQuery &query) const
{
    const auto row = [](const Photo &photo) {
        return QStringLiteral("(%1,%2,%3,%4)").arg(photo.version).arg(photo.settings).arg(photo.master).arg(photo.stepBefore);
    };
    inPortions(m_photos, row, [&](const QString &rows) { run(query, QLatin1String("INSERT INTO Edited VALUES ") + rows); });
}

// The first time

void CatalogSettingsStep::record(BSqlQuery &query, const std::atomic<bool> &isCancelled)
{
    inPortions(m_versions, numberText, [&](const QString &versions) {
        run(query, QStringLiteral("INSERT OR IGNORE INTO Edited SELECT V.id, V.settingID, V.masterID, coalesce(S.currentHistory, -1) FROM Version V JOIN "
                                  "Settings S ON S.id = V.settingID WHERE V.id IN (%1)").arg(versions));
    });
    m_revision = SettingsTables::instance().revisions.newRevision(m_catalog, m_change.text);
    require(m_revision >= 0);
    const Settings *const settings = m_change.settings ? &*m_change.settings : nullptr;
    const SettingsLayer *const main = settings ? settings->mainLayer() : nullptr;
    const bool isPlain = !settings
        || (!settings->resetsAll && settings->layersByID.size() == size_t(main != nullptr) && settings->delLayers.isEmpty() && !(main && main->removedOptions));
    if (isPlain)
        recordOptions(query);
    else
        recordLayers(query, isCancelled);
    run(query, QStringLiteral("DELETE FROM Edited WHERE NOT EXISTS (SELECT 1 FROM History WHERE settingsID = Edited.settings AND revision = ?)"),
        {m_revision});
    readPhotos(query);
    if (m_photos.empty()) // nobody has it
        run(query, QStringLiteral("DELETE FROM Revision WHERE revision = ?"), {m_revision});
}

/// Options of the main layer, in all photos at once.
void CatalogSettingsStep::recordOptions(BSqlQuery &query)
{
    // What is set, and the default that counts where a photo has no such row
    Settings change(true), defaults(true);
    const auto add = [&](const OptionDefinition &option, const OptionList *value) {
        bool found = false;
        const QVariant standard = OptionList(true).getValue(option.id, option.owner, found);
        change.mainLayer()->options->setValue(option.id, option.owner, value ? value->getValue(option.id, option.owner, found) : standard);
        defaults.mainLayer()->options->setValue(option.id, option.owner, standard);
    };
    const OptionTable &table = *OptionList::s_table;
    for (const QString &name : m_change.clearNames) {
        const OptionDefinition *const option = table.definition(table.idFromName(name, 0), 0);
        if (option && !(option->flags & OptionIsList))
            add(*option, nullptr);
    }
    const SettingsLayer *const main = m_change.settings ? m_change.settings->mainLayer() : nullptr;
    if (main && main->options) {
        for (int slot = 0; slot < table.count(); ++slot)
            if (main->options->contains(slot))
                add(*table.definition(slot), &*main->options);
        OptionList &changed = *change.mainLayer()->options;
        if (changed.contains(Options::whitetype) && changed.held(Options::kelvin).value_or(5000) != 5000)
            changed.set(Options::whitetype, 7);
    }
    const auto rowsOf = [](const Settings &settings) {
        QMultiMap<int, NewSettingsItem> rows;
        settings.toSettingsItems(rows, {}, false, nullptr);
        return rows.values(SettingsLayer::mainID);
    };
    QHash<QString, QString> standard;
    for (const NewSettingsItem &row : rowsOf(defaults))
        standard.insert(row.name, row.value);

    const QString insert = QStringLiteral("INSERT INTO History (settingsID, revision, name, newValue, oldValue, layer, remove) SELECT E.settings, "
                                          "?1, ?2, ?3, %1, 0, 0 FROM Edited E ");
    const QString scalar = insert.arg(QLatin1String("coalesce(N.value, ?4)"))
        + QLatin1String("LEFT JOIN NewSettings N ON N.settingsID = E.settings AND N.name = ?2 AND N.layer = 0 WHERE ?3 IS NOT coalesce(N.value, ?4)");
    const QString element = insert.arg(QLatin1String("''"))
        + QLatin1String("WHERE %1 EXISTS (SELECT 1 FROM NewSettingsMulti M WHERE M.settingsID = E.settings AND M.name = ?2 AND M.layer = 0 AND "
                        "M.value = ?4)");
    QSet<std::pair<QString, QString>> added;
    for (const NewSettingsItem &row : rowsOf(change)) {
        if (row.name.startsWith(u'-') || (row.multi && row.value.isEmpty()))
            continue;
        if (!row.multi) {
            run(query, scalar, {m_revision, row.name, row.value, standard.value(row.name)});
            continue;
        }
        const bool goes = row.value.startsWith(u'-');
        run(query, element.arg(goes ? QString() : QStringLiteral("NOT")), {m_revision, row.name, row.value, goes ? row.value.mid(1) : row.value});
        if (!goes)
            added.insert({row.name, row.value});
    }
    for (const QString &name : m_change.clearNames) {
        QStringList stays;
        for (const auto &[list, value] : std::as_const(added))
            if (list == name)
                stays << value;
        QVariantList values{m_revision, name};
        for (const QString &value : std::as_const(stays))
            values << value;
        run(query, QStringLiteral("INSERT INTO History (settingsID, revision, name, newValue, oldValue, layer, remove) SELECT E.settings, ?, M.name, "
                                  "'-' || M.value, '', 0, 0 FROM Edited E JOIN NewSettingsMulti M ON M.settingsID = E.settings AND M.name = ? AND "
                                  "M.layer = 0 AND M.value NOT IN (%1)").arg(QStringList(stays.size(), QStringLiteral("?")).join(u',')),
            values);
    }
}

/// What belongs to the picture stays as it was, with the white balance of the shot.
static void keepShot(const OptionList &before, OptionList &after)
{
    after.copyImageSpecificData(&before);
    for (const auto &option : {Options::kelvin, Options::ckelvin, Options::lkelvin})
        after.set(option, before.get(Options::okelvin));
    after.set(Options::tint, before.get(Options::otint));
}

/// Layers and regions, photo by photo. New local ones take the place of those that a photo has.
void CatalogSettingsStep::recordLayers(BSqlQuery &query, const std::atomic<bool> &isCancelled)
{
    const Settings &change = *m_change.settings;
    const auto hasRegions = [&](bool heal) {
        return std::ranges::any_of(change.layersByID, [heal](const auto &entry) {
            return entry.first != SettingsLayer::mainID && (entry.first == SettingsLayer::healID) == heal && !entry.second.regionsByID.empty();
        });
    };
    const bool replacesLocal = change.resetsAll || hasRegions(false), replacesHeal = change.resetsAll || hasRegions(true);
    run(query, QStringLiteral("SELECT settings FROM Edited"));
    QList<DbID> all;
    while (query.next())
        all << DbID{m_catalog, query.number(0)};
    for (const DbID &id : std::as_const(all)) {
        if (isCancelled)
            return;
        QMultiMap<int, NewSettingsItem> rows;
        require(SettingsTables::instance().newSettings.getItems(rows, id));
        Settings before(false);
        before.fromSettingsItems(rows, id, true, true);
        Settings after(before);
        for (const auto &[layer, held] : before.layersByID)
            if (layer != SettingsLayer::mainID && (layer == SettingsLayer::healID ? replacesHeal : replacesLocal))
                after.removeLayer(layer);
        for (const QString &name : m_change.clearNames)
            if (const int option = OptionList::s_table->idFromName(name, 0); option >= 0)
                after.mainLayer()->options->clear(option, 0);
        after.update(&change, true);
        if (change.resetsAll)
            keepShot(*before.mainLayer()->options, *after.mainLayer()->options);
        after.reorderLayers();
        after.moveLayer(after.mainLayer()->position, 0);
        if (const SettingsLayer *const heal = after.layerByID(SettingsLayer::healID))
            after.moveLayer(heal->position, 1); // below all other local ones
        Settings difference(false);
        difference.diff(&before, &after);
        rows.clear();
        difference.toSettingsItems(rows, id, false, &before);
        // Without an option or a layer there are only the rows that say in which form they are
        if (std::ranges::all_of(rows, [](const NewSettingsItem &row) { return row.layer < 0; }))
            continue;
        for (NewSettingsItem &row : rows)
            row.revision = m_revision;
        require(SettingsTables::instance().history.addHistory(rows, id));
    }
}

void CatalogSettingsStep::readPhotos(BSqlQuery &query)
{
    m_photos.clear();
    run(query, QStringLiteral("SELECT version, settings, master, stepBefore FROM Edited"));
    while (query.next())
        m_photos.push_back({query.number(0), query.number(1), query.number(2), query.value(3).toLongLong()});
    m_names.clear();
    run(query, QStringLiteral("SELECT DISTINCT H.name ") + s_rows + QLatin1String("WHERE H.layer = 0"), {m_revision});
    while (query.next())
        m_names << query.text(0);
    m_datesBefore.clear();
    run(query, QStringLiteral("SELECT V.id, V.sortdate ") + s_rows
            + QLatin1String("JOIN Version V ON V.id = E.version WHERE H.layer = 0 AND H.name = 'Date' AND coalesce(H.oldValue, '') = ''"), {m_revision});
    while (query.next())
        m_datesBefore.insert(query.number(0), query.text(1));
    m_replaced.clear();
    run(query, QStringLiteral("SELECT DISTINCT E.settings, H.revision FROM Edited E CROSS JOIN History H ON H.settingsID = E.settings AND H.revision > "
                              "E.stepBefore AND H.revision != ? AND H.remove = 0"), {m_revision});
    while (query.next())
        m_replaced[query.value(1).toLongLong()] << query.number(0);
}

// Every time

void CatalogSettingsStep::replay(BSqlQuery &query, bool forward)
{
    const QString value = becomes(forward);
    const QVariantList step{m_revision};
    // A layer that came with the step has nothing before it
    const QString isNew = QStringLiteral("H.layer > 0 AND EXISTS (SELECT 1 FROM History L WHERE L.settingsID = H.settingsID AND L.revision = "
                                         "H.revision AND L.layer = H.layer AND L.name = '-newLayer') ");
    const QString goes = QStringLiteral("((H.layer > 0 OR H.name LIKE '-region-%') AND coalesce(%1, '') = '') ").replace(QLatin1String("%1"), value)
        + (forward ? QString() : QStringLiteral("OR (%1)").replace(QLatin1String("%1"), isNew));
    run(query, QStringLiteral("DELETE FROM NewSettings WHERE rowid IN (SELECT N.rowid ") + s_rows
            + QLatin1String("JOIN NewSettings N ON N.settingsID = H.settingsID AND N.name = H.name AND N.layer = H.layer WHERE ") + goes + u')', step);
    run(query, QStringLiteral("INSERT OR REPLACE INTO NewSettings (settingsID, layer, name, value) SELECT H.settingsID, H.layer, H.name, ") + value
            + u' ' + s_rows + QLatin1String("WHERE H.name != '-newLayer' AND NOT ") + s_isList + QLatin1String("AND NOT (") + goes + u')', step);
    if (m_names.contains(QLatin1String("keywordlist")) || m_names.contains(QLatin1String("SupplementalCategory")) || m_names.contains(QLatin1String("Category"))) {
        run(query, QStringLiteral("DELETE FROM NewSettingsMulti WHERE rowid IN (SELECT M.rowid ") + s_rows
                + QLatin1String("JOIN NewSettingsMulti M ON M.settingsID = H.settingsID AND M.name = H.name AND M.layer = H.layer AND M.value = substr(")
                + value + QLatin1String(", 2) WHERE ") + s_isList + QLatin1String("AND ") + value + QLatin1String(" LIKE '-%')"), step);
        run(query, QStringLiteral("INSERT OR IGNORE INTO NewSettingsMulti (settingsID, layer, name, value) SELECT H.settingsID, H.layer, H.name, ") + value
                + u' ' + s_rows + QLatin1String("WHERE ") + s_isList + QLatin1String("AND coalesce(") + value + QLatin1String(", '') != '' AND ") + value
                + QLatin1String(" NOT LIKE '-%'"), step);
    }

    // What the browser reads from the photo's own row
    for (const auto &[name, column] : {std::pair("rating", "rating"), std::pair("label", "label"), std::pair("tag", "tag"), std::pair("Date", "sortdate")})
        if (m_names.contains(QLatin1String(name)))
            run(query, QStringLiteral("UPDATE Version SET %1 = R.value FROM (SELECT E.version, %2 AS value ").replace(QLatin1String("%1"), QLatin1String(column))
                               .replace(QLatin1String("%2"), value)
                    + s_rows + QLatin1String("WHERE H.layer = 0 AND H.name = ?2) R WHERE Version.id = R.version AND coalesce(R.value, '') != ''"), {m_revision, QLatin1String(name)});
    if (!forward)
        for (const auto &[version, date] : m_datesBefore.asKeyValueRange())
            run(query, QStringLiteral("UPDATE Version SET sortdate = ? WHERE id = ?"), {date, version});

    run(query, QStringLiteral("UPDATE Settings SET currentHistory = %1, modifiedDate = ? FROM Edited E WHERE Settings.id = E.settings")
                   .arg(forward ? QString::number(m_revision) : QStringLiteral("E.stepBefore")),
        {BModulator().toSQLDate(QDateTime::currentDateTimeUtc())});
    run(query, QStringLiteral("UPDATE Master SET dirty = 1 WHERE id IN (SELECT master FROM Edited)"));
    switchBranches(query, forward);
    fileMetadata(query);
}

/// Either this step shows in a photo's history, or those that it has replaced.
void CatalogSettingsStep::switchBranches(BSqlQuery &query, bool forward) const
{
    const auto show = [&](qint64 revision, const QSet<quint64> &settings, bool on) {
        inPortions(settings, numberText, [&](const QString &list) {
            run(query, QStringLiteral("UPDATE History SET remove = ? WHERE revision = ? AND settingsID IN (%1)").arg(list), {!on, revision});
        });
        run(query, QStringLiteral("UPDATE Revision SET remove = NOT EXISTS (SELECT 1 FROM History WHERE revision = ?1 AND remove = 0) WHERE revision = ?1"),
            {revision});
    };
    QSet<quint64> concerned;
    for (const auto &[revision, settings] : m_replaced.asKeyValueRange()) {
        show(revision, settings, !forward);
        concerned += settings;
    }
    if (!concerned.isEmpty())
        show(m_revision, concerned, forward);
}

/// Files the photos anew in the branches of the metadata tree that the step touches, by the values that they have now.
void CatalogSettingsStep::fileMetadata(BSqlQuery &query)
{
    static const QStringList filed{"Date", "City", "State", "Country", "IntellectualGenre", "Scene", "Location", "TransmissionReference", "Source",
                                   "rights", "keywordlist", "rating", "label", "tag"};
    static const QString texts = QStringLiteral("Root of All Meta;IPTC"); // several of them share the nodes above them: all are filed anew
    const OptionList none(true);
    const auto branchOf = [&none](const QString &name) {
        const int id = none.idFromName(name, 0);
        const QString node = name == QLatin1String("Date") ? QString(QLatin1String("Root of All Meta;EXIF;") + BModulator().getName(id)) : QString(none.getMetaName(id, 0));
        return node.startsWith(texts) ? texts : node;
    };
    QStringList names, branches;
    for (const QString &name : filed)
        if (m_names.contains(name))
            branches << branchOf(name);
    branches.removeDuplicates();
    for (const QString &name : filed)
        if (branches.contains(branchOf(name)))
            names << u'\'' + name + u'\'';
    if (names.isEmpty())
        return;

    FiledMetadata::Nodes nodes;
    run(query, QStringLiteral("SELECT E.version, N.name, N.value FROM Edited E LEFT JOIN NewSettings N ON N.settingsID = E.settings AND N.layer = 0 AND "
                              "N.name IN (%1) UNION ALL SELECT E.version, M.name, M.value FROM Edited E JOIN NewSettingsMulti M ON M.settingsID = E.settings "
                              "AND M.layer = 0 AND M.name IN (%1) ORDER BY 1").arg(names.join(u',')));
    OptionList values(true);
    quint64 version = 0;
    const auto file = [&] {
        if (version)
            FiledMetadata::ofVersion(std::exchange(values, OptionList(true)), {m_catalog, version}, nodes);
    };
    while (query.next()) {
        if (const quint64 next = query.number(0); next != version) {
            file();
            version = next;
        }
        if (const QString name = query.text(1); !name.isEmpty())
            values.addOptionRow(name, query.text(2));
    }
    file();

    MetaDataTable &tree = CatalogTables::instance().metaDataTable;
    for (const QString &branch : std::as_const(branches)) {
        const QString above = branch.section(u';', 0, -2), top = branch.section(u';', -1);
        run(query, QStringLiteral("DELETE FROM Browse WHERE hid IN (SELECT B.hid FROM Edited E CROSS JOIN Browse B ON B.childID = E.version JOIN MetaData M ON "
                                  "M.id = B.id WHERE M.path = ?1 OR substr(M.path, 1, length(?1) + 1) = ?1 || ';' OR (M.path = ?2 AND B.value = ?3))"),
            {branch, above, top});
        for (MetaVersionList &node : nodes) {
            const QString &path = node.item.path;
            QList<BrowseTableItem> rows;
            for (const BrowseTableItem &row : std::as_const(node.versions))
                if (path == branch || path.startsWith(branch + u';') || (path == above && row.value == top))
                    rows << row;
            if (rows.isEmpty())
                continue;
            require(tree.addPath(node.item, m_catalog) && CatalogTables::instance().browseTable.addVersions(node.item.id, rows, true));
            m_nodes += path;
        }
    }
}

// Afterwards

void CatalogSettingsStep::readNews(BSqlQuery &query, bool forward)
{
    m_news.clear();
    run(query, QStringLiteral("SELECT E.version, H.name, H.newValue, H.oldValue, H.layer ") + s_rows + QLatin1String("ORDER BY E.version, H.rowid"), {m_revision});
    QHash<QString, size_t> known; // by their rows
    QMultiMap<int, NewSettingsItem> rows;
    QString text;
    quint64 version = 0;
    const auto add = [&] {
        if (!version)
            return;
        const auto place = known.constFind(text);
        if (place == known.cend()) {
            known.insert(text, m_news.size());
            News &news = m_news.emplace_back();
            news.change.fromSettingsItems(rows, {}, false, forward);
            news.change.resetsAll = m_change.settings && m_change.settings->resetsAll;
            news.versions << DbID{m_catalog, version};
        } else {
            m_news[*place].versions << DbID{m_catalog, version};
        }
        rows.clear();
        text.clear();
    };
    while (query.next()) {
        if (const quint64 next = query.number(0); next != version) {
            add();
            version = next;
        }
        NewSettingsItem row;
        row.name = query.text(1);
        row.value = query.text(2);
        row.oldValue = query.text(3);
        row.layer = query.value(4).toInt();
        rows.insert(row.layer, row);
        text += QString::number(row.layer) + u'\n' + row.name + u'\n' + (forward ? row.value : row.oldValue + u'\n' + row.value) + u'\n';
    }
    add();
}

/// Sidecars and previews follow. The root database comes after the catalog's commit.
void CatalogSettingsStep::queueFiles() const
{
    CatalogTables &tables = CatalogTables::instance();
    const bool isCache = m_catalog == DbManager::s_tmpDb;
    QList<DbID> masters, versions;
    for (const Photo &photo : m_photos) {
        masters << DbID{m_catalog, photo.master};
        versions << DbID{m_catalog, photo.version};
    }
    try {
        if (isCache || Preferences::current()->allowCatalogXmpCreation)
            tables.bXmpExportTable.addMasters(masters, isCache);
        if (m_change.changesPictures())
            tables.importPreviewTable.addVersions(versions, true);
    } catch (const BError &error) { // the step stands; the next start finds what is out of date
        error.printMessage();
    }
}

void CatalogSettingsStep::tell()
{
    for (News &news : std::exchange(m_news, {})) {
        SnooperHub::postSettingsChanged(news.versions, &news.change);
        VersionAllocator::instance()->fakeSettingsChange(news.versions, &news.change);
        for (const DbID &id : std::as_const(news.versions)) { // those in memory read their rows again, so that the next edit needn't wait
            if (const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(id)) {
                settings->version()->waitRedispatch()->unlock();
                settings->waitRedispatch()->unlock();
            }
        }
    }
    for (const QString &path : std::exchange(m_nodes, {}))
        if (const AssetPtr<MetaDataAsset> node = AssetManager::instance()->known(path, "metadata", {m_catalog, 0}))
            node->reload();
    if (m_change.changesPictures())
        PreviewManager::instance()->doPreviewAdded();
    constexpr int sidecarPause = 2000; // the user may go on
    QTimer::singleShot(sidecarPause, XmpManager::instanceZoltri(), &XmpManager::itemAdded);
}
