#include "Commands/settings/MetadataBranch.h"

#include "Asset/metadata/FiledMetadata.h"
#include "Commands/settings/StepQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/transfer/BrowseEntry.h"

#include <algorithm>

MetadataBranch::MetadataBranch(StepQuery &query, DbIndex catalog, const QString &path)
    : m_query(query), m_catalog(catalog), m_path(path), m_above(path.section(u';', 0, -2)), m_top(path.section(u';', -1))
{
}

QString MetadataBranch::pathOf(const QString &option)
{
    const OptionList none;
    const int id = none.idFromName(option, 0);
    if (id == Options::Date.id)
        return QLatin1String("Root of All Meta;EXIF;") + BModulator().getName(id);
    const QString path = getMetaName(none, id, 0), texts = QStringLiteral("Root of All Meta;IPTC");
    return path.startsWith(texts) ? texts : path;
}

QSet<QString> MetadataBranch::file(const Photos &photos)
{
    const std::vector<Row> rows = rowsOf(photos);
    for (const auto &[values, versions] : photos.asKeyValueRange()) {
        const std::vector<Places::iterator> places = placesFor(values);
        for (const quint64 version : versions)
            compare(version, places, rows);
    }
    write();
    return {m_nodes.keyBegin(), m_nodes.keyEnd()};
}

/// Returns the places in which photos with these values are filed.
std::vector<MetadataBranch::Places::iterator> MetadataBranch::placesFor(const QStringList &values)
{
    OptionList options;
    for (qsizetype i = 0; i + 1 < values.size(); i += 2)
        options.addOptionRow(values[i], values[i + 1]);
    FiledMetadata::Nodes nodes;
    FiledMetadata::ofVersion(options, {}, nodes);
    std::vector<Places::iterator> places;
    for (MetaVersionList &node : nodes) {
        const QString path = node.item.path;
        for (const BrowseTableItem &row : std::as_const(node.versions)) {
            if (path != m_path && !path.startsWith(m_path + u';') && (path != m_above || row.value != m_top))
                continue;
            quint64 &id = m_nodes[path];
            if (!id) {
                StepQuery::require(CatalogTables::instance().metaDataTable.addPath(node.item, m_catalog));
                id = node.item.id.id;
            }
            places.push_back(m_places.try_emplace({id, row.value, row.implied}).first);
        }
    }
    return places;
}

/// Returns the rows by which the photos are filed in this branch, ordered by photo.
std::vector<MetadataBranch::Row> MetadataBranch::rowsOf(const Photos &photos) const
{
    // "<" is the next character after ";", so the last condition finds all paths below m_path.
    m_query.run(QStringLiteral("SELECT id, path = ?2 FROM MetaData WHERE path IN (?1, ?2) OR (path > ?1 || ';' AND path < ?1 || '<')"),
                {m_path, m_above});
    QList<quint64> nodes;
    quint64 nodeAbove = 0;
    while (m_query.next()) {
        nodes << m_query.number(0);
        if (m_query.number(1))
            nodeAbove = nodes.last();
    }
    QList<quint64> versions;
    for (const QList<quint64> &alike : photos)
        versions += alike;
    std::ranges::sort(versions);
    // For each photo, SQLite would look up each node of the branch. In a large branch it is faster to read all rows of
    // a photo: the "+" keeps SQLite from using the index of nodes.
    constexpr qsizetype few = 4;
    m_query.run(QStringLiteral("SELECT J.value, B.hid, B.id, B.value, B.implied, B.remove FROM json_each(?) J CROSS JOIN Browse B ON B.childID = J.value WHERE %1B.id "
                               "IN (SELECT value FROM json_each(?))").arg(nodes.size() > few ? QLatin1String("+") : QLatin1String()),
                {StepQuery::listOf(versions), StepQuery::listOf(nodes)});
    std::vector<Row> rows;
    while (m_query.next()) {
        Row row{m_query.number(0), m_query.number(1), m_query.number(2), m_query.text(3), m_query.number(4) != 0, m_query.number(5) != 0};
        if (row.node != nodeAbove || row.value == m_top)
            rows.push_back(std::move(row));
    }
    std::ranges::sort(rows, {}, &Row::version);
    return rows;
}

void MetadataBranch::compare(quint64 version, const std::vector<Places::iterator> &places, const std::vector<Row> &rows)
{
    std::vector<const Row *> left;
    for (const Row &row : std::ranges::equal_range(rows, version, {}, &Row::version))
        left.push_back(&row);
    const auto take = [&](const auto &fits) {
        const auto found = std::ranges::find_if(left, [&](const Row *row) { return !row->isRemoved && fits(*row); });
        const Row *const row = found == left.end() ? nullptr : *found;
        if (row)
            left.erase(found);
        return row;
    };
    std::vector<Places::iterator> missing;
    for (const Places::iterator place : places)
        if (!take([&](const Row &row) { return row.node == place->first.node && row.value == place->first.value && row.isImplied == place->first.isImplied; }))
            missing.push_back(place);
    for (const Places::iterator place : missing) {
        if (const Row *const row = take([&](const Row &row) { return row.node == place->first.node; }))
            place->second.rows << row->id;
        else
            place->second.versions << version;
    }
    for (const Row *row : left)
        m_obsolete << row->id;
}

void MetadataBranch::write()
{
    if (!m_obsolete.isEmpty())
        m_query.run(QStringLiteral("DELETE FROM Browse WHERE hid IN (SELECT value FROM json_each(?))"), {StepQuery::listOf(m_obsolete)});
    for (const auto &[place, changes] : m_places) {
        if (!changes.rows.isEmpty())
            m_query.run(QStringLiteral("UPDATE Browse SET value = ?, implied = ? WHERE hid IN (SELECT value FROM json_each(?))"),
                        {place.value, place.isImplied, StepQuery::listOf(changes.rows)});
        if (!changes.versions.isEmpty())
            m_query.run(QStringLiteral("INSERT INTO Browse (id, childID, value, master, private, implied, remove) SELECT ?, value, ?, 0, 0, ?, 0 FROM json_each(?)"),
                        {place.node, place.value, place.isImplied, StepQuery::listOf(changes.versions)});
    }
}
