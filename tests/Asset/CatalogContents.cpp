// Describes the contents of a catalog as text.
#include "PhotoCatalog.h"

#include "Asset/sidecar/MasterSidecar.h"
#include "catalog/connections/BSqlQuery.h"
#include "settings/store/SettingsTables.h"

#include <QDirIterator>

namespace {

/// False for values that all settings or all layers have.
bool isTold(const QString &name, const QString &value, int layer)
{
    return !name.startsWith('-') || (layer > 0 && name != "-layerID" && name != "-newLayer" && name + value != "-enabledtrue" && name + value != QString("-layerPos%1").arg(layer));
}

/// Returns the values as text, by layer.
QMap<int, QStringList> textsOf(const QMultiMap<int, NewSettingsItem> &rows)
{
    QMap<int, QStringList> texts;
    for (const NewSettingsItem &row : rows)
        if (!row.value.isEmpty() && isTold(row.name, row.value, row.layer))
            texts[row.layer] += row.name + '=' + row.value;
    for (QStringList &layer : texts)
        layer.sort();
    return texts;
}

QMap<int, QString> valuesOf(const QMultiMap<int, NewSettingsItem> &rows)
{
    static const QStringList defaults = [] {
        Settings photo(true);
        photo.mergeWithDefaults();
        for (const char *fromFile : {"autorotate", "profilelens", "profilemake", "profilemodel", "warpa", "warpb", "warpc", "warpfocal"})
            photo.mainLayer()->options->setOption(fromFile, OptionList(false).getString(fromFile));
        QMultiMap<int, NewSettingsItem> rows;
        photo.toSettingsItems(rows, {}, true, nullptr);
        return textsOf(rows)[SettingsLayer::mainID];
    }();
    QMap<int, QString> values;
    for (const auto &[layer, texts] : textsOf(rows).asKeyValueRange()) {
        QStringList others;
        std::ranges::set_difference(texts, layer == SettingsLayer::mainID ? defaults : QStringList(), std::back_inserter(others));
        if (!others.isEmpty())
            values[layer] = others.join(", ");
    }
    return values;
}

/// Lists the contents of a catalog.
class Contents
{
    using Said = std::pair<QString, QMap<int, QString>>; ///< a version's name and values

public:
    Contents(DbIndex db, const QString &home) : m_db(db), m_home(home), m_catalog(DbManager::instance()->spec(db).folder), m_assets(m_catalog + "/assets/") {}

    QStringList lines()
    {
        for (const Row &folder : rows("SELECT id, pathID, description, reference FROM ContainerInfo I WHERE remove = 0 AND NOT EXISTS (SELECT 1 FROM Container WHERE childID = I.id "
                                      "AND isStack AND remove = 0)"))
            if (const QString name = place(folder["pathID"]) + folder["description"]; !name.isEmpty() && !m_home.startsWith('/' + name))
                m_lines += (name + (name.startsWith("in place: ~/") && "in place: " + place(folder["reference"]) != name ? ", without its folder: " : ": ") + entriesOf(folder["id"])).trimmed();
        for (const Row &photo : rows("SELECT f.id, pathId, filename, fileWidth, fileHeight, camera, reference, masterVersionHID, fileDate, xmpDate, thumb, exif FROM MasterFile f "
                                     "LEFT JOIN Master m ON m.id = f.id AND m.remove = 0 LEFT JOIN Thumb t ON t.id = thumbID LEFT JOIN Exif e ON e.id = exifID WHERE f.remove = 0"))
            addPhoto(photo);
        for (const char *table : {"Version", "MasterFile"}) // the uuids identify their previews and companion files
            for (const Row &row : rows(QString("SELECT uuid, group_concat(id) AS ids FROM %1 WHERE remove = 0 GROUP BY uuid HAVING count(*) > 1 OR uuid = ''").arg(table)))
                m_lines += QString("%1 %2 share the uuid \"%3\"").arg(table, row["ids"], row["uuid"]);
        for (const QString &folder : {m_assets, m_home + "photos"})
            for (QDirIterator file(folder, QDir::Files | QDir::Hidden, QDirIterator::Subdirectories); file.hasNext();)
                addFile(file.next());
        m_lines.sort();
        return m_lines;
    }

private:
    using Row = QMap<QString, QString>; ///< value by column name
    QList<Row> rows(const QString &sql, const QVariantList &values = {}) const
    {
        QList<Row> rows;
        BSqlQuery query(m_db, false);
        if (!query.exec(sql, values))
            qWarning().noquote() << sql << query.lastError().text();
        while (query.next()) {
            Row &row = rows.emplace_back();
            for (int column = 0; column < query.columns().size(); ++column)
                row[query.columns()[column]] = query.text(column);
        }
        return rows;
    }
    /// Returns a path relative to the catalog's own folder, or to the user's folder as "~/". "in place: ~/" stands for
    /// a folder of the catalog that represents one of the user's folder.
    QString shortened(QString path) const { return path.replace(m_assets, "").replace(m_catalog, "~/catalog").replace(m_home, "~/").replace(m_home.mid(1), "in place: ~/"); }
    QString place(const QString &path) const
    {
        const QString stored = CatalogTables::instance().pathTable.getNameRecursive({m_db, path.toULongLong()});
        QString folder = shortened(DbManager::instance()->expandFilesystemPath(m_db, stored) + '/');
        folder.chop(1); // the catalog's own folder becomes an empty text
        return folder;
    }
    static QString plain(const QString &version) { return QString(version).remove(".jpg"); }
    QMap<int, QString> valuesOf(const QString &settings) const { return PhotoCatalog::values(DbID{m_db, settings.toULongLong()}); }

    QString entriesOf(const QString &container) const
    {
        QStringList names;
        for (const Row &entry : rows("SELECT C.type, C.childID, C.name, C.isStack, V.name AS version, V.masterID = C.master AS isOfMaster, I.open, I.parentID = C.id AS isHere, "
                                     "(SELECT topItemID FROM ContainerInfo WHERE id = C.id) = C.childID AS isTop FROM Container C LEFT JOIN Version V ON V.id = C.childID AND "
                                     "V.remove = 0 LEFT JOIN ContainerInfo I ON I.id = C.childID AND I.remove = 0 WHERE C.id = ? AND C.remove = 0", {container})) {
            if (entry["type"].toInt() == ContainerChildItem::Version)
                names += (entry["version"] == entry["name"] && entry["isOfMaster"] == "1" ? plain(entry["name"]) : entry["name"] + " instead of " + entry["version"])
                    + (entry["isTop"] == "1" ? "^" : "");
            else if (entry["isStack"] != "0")
                names += QString(entry["open"] != "0" ? "[%1]" : "(%1)").arg(entriesOf(entry["childID"])) + (entry["isHere"] == "1" ? "" : " elsewhere");
        }
        names.sort();
        return names.join(' ');
    }

    void addPhoto(const Row &photo)
    {
        const QString file = place(photo["pathId"]) + '/' + photo["filename"];
        QStringList names;
        qsizetype own = 0;
        std::vector<Said> &said = m_versions[file];
        for (const Row &version : rows("SELECT id, name, settingID, importSettingID, rating || '/' || label || '/' || tag AS marks, sortdate, EXISTS (SELECT 1 FROM Container WHERE "
                                       "childID = Version.id AND remove = 0 AND hid = ?) AS isOwn FROM Version WHERE masterID = ? AND remove = 0 ORDER BY id",
                                       {photo["masterVersionHID"], photo["id"]})) {
            names += plain(version["name"]);
            if (version["isOwn"] == "1")
                own = names.size();
            addVersion(plain(version["name"]), version);
            said.emplace_back(version["name"], valuesOf(version["settingID"]));
        }
        QString line = file + QString(" %1x%2: ").arg(photo["fileWidth"], photo["fileHeight"]) + names.join(' ');
        if (own != 1)
            line += ", stands for " + names.value(own - 1, "none");
        if (photo["camera"] != "GenericJpeg")
            line += ", " + photo["camera"];
        if (photo["reference"] == "1")
            line += ", in place";
        if (photo["exif"].isEmpty())
            line += ", metadata not read yet";
        if (!photo["thumb"].isEmpty())
            line += ", with a thumbnail";
        const QString path = DbManager::instance()->expandFilesystemPath(m_db, CatalogTables::instance().pathTable.getNameRecursive({m_db, photo["pathId"].toULongLong()})) + '/' + photo["filename"];
        if (!QFileInfo::exists(path))
            line += ", away";
        else if (!MasterFileTable::isSameDate(photo["fileDate"], MasterFileTable::readFileDate(path)))
            line += ", of another date";
        if (!MasterFileTable::isSameDate(photo["xmpDate"], MasterFileTable::readXmpDate(path)))
            line += ", with a sidecar of another date";
        m_lines += line;
    }
    void addVersion(const QString &name, const Row &version)
    {
        QMap<int, QString> values = valuesOf(version["settingID"]);
        QString now = values.take(SettingsLayer::mainID);
        if (version["marks"] != "0/0/0")
            now = "marks " + version["marks"] + ' ' + now;
        if (qAbs(QDateTime::fromString(version["sortdate"], Qt::ISODateWithMs).secsTo(QDateTime::currentDateTimeUtc())) > 86400)
            now += " of " + version["sortdate"];
        if (!now.isEmpty())
            m_lines += name + ": " + now;
        for (const auto &[layer, text] : values.asKeyValueRange())
            m_lines += name + " layer " + QString::number(layer) + ": " + text;
        if (const QMap<int, QString> first = valuesOf(version["importSettingID"]); !first.isEmpty() && version["importSettingID"] != version["settingID"])
            m_lines += name + " at first: " + first.values().join(" | ");
        addSteps(name, version["settingID"]);
        QStringList filed;
        for (const Row &entry : rows("SELECT path, Browse.value FROM Browse JOIN MetaData USING (id) WHERE Browse.remove = 0 AND NOT implied AND childID = ?", {version["id"]}))
            if (entry["value"] != "0")
                filed += entry["path"].section(';', 1) + ' ' + entry["value"];
        filed.sort();
        if (!filed.removeOne("EXIF;File Type JPEG") || !filed.isEmpty())
            m_lines += (name + " filed: " + filed.join(", ")).trimmed();
    }
    void addSteps(const QString &name, const QString &settings)
    {
        QString revision;
        int number = 0;
        for (const Row &row : rows("SELECT revision, Revision.newValue AS step, name, History.newValue AS value, oldValue, layer FROM History JOIN Revision USING (revision) JOIN "
                                   "Settings ON id = settingsID WHERE settingsID = ? AND revision <= currentHistory AND History.remove = 0 ORDER BY revision, layer, name, value", {settings})) {
            if (std::exchange(revision, row["revision"]) != row["revision"])
                m_lines += QString("%1 step %2, %3:").arg(name).arg(++number).arg(row["step"]);
            const int layer = row["layer"].toInt();
            if (isTold(row["name"], row["value"], layer))
                m_lines.last() += (layer ? QString(" layer %1 ").arg(layer) : QString(" ")) + row["name"] + '=' + row["value"]
                    + (row["oldValue"].isEmpty() || row["oldValue"] == row["value"] ? QString() : ", was " + row["oldValue"]);
        }
    }
    void addFile(const QString &path)
    {
        const QString name = shortened(path);
        if (m_versions.contains(name) || name.contains("/.cache")) // previews may be written at any time
            return;
        QString line = name;
        if (const auto photo = m_versions.find(QString(name).remove(".xmp")); photo != m_versions.end()) {
            std::vector<Said> said;
            const std::optional<MasterSidecar> sidecar = MasterSidecar::of(path.chopped(4));
            for (int item = 0; sidecar && item < sidecar->count(); ++item)
                if (const auto version = sidecar->version(item))
                    said.emplace_back(version->name, PhotoCatalog::values(version->settings));
            if (said != photo->second)
                for (const auto &[version, values] : said)
                    line += " | " + plain(version) + ": " + values.values().join(" | ");
        } else if (QFile file(path); file.size() < 40 && file.open(QIODevice::ReadOnly)) {
            line += " \"" + file.readAll() + '"';
        }
        m_lines += line;
    }

    DbIndex m_db;
    QString m_home, m_catalog, m_assets;
    std::map<QString, std::vector<Said>> m_versions; ///< versions of each photo, with their values
    QStringList m_lines;
};

}

QMap<int, QString> PhotoCatalog::values(const DbID &settings)
{
    QMultiMap<int, NewSettingsItem> rows;
    SettingsTables::instance().newSettings.getItems(rows, settings);
    return valuesOf(rows);
}

QMap<int, QString> PhotoCatalog::values(const Settings &settings)
{
    QMultiMap<int, NewSettingsItem> rows;
    settings.toSettingsItems(rows, {}, true, nullptr);
    return valuesOf(rows);
}

QStringList PhotoCatalog::contents(DbIndex db) const { return Contents(db, m_user.file({}) + u'/').lines(); }

QStringList PhotoCatalog::changes(QStringList &before) const
{
    QStringList changes, gone, come;
    const QStringList now = contents(); // both are sorted
    std::ranges::set_difference(before, now, std::back_inserter(gone));
    std::ranges::set_difference(now, before, std::back_inserter(come));
    before = now;
    for (const QString &line : std::as_const(gone))
        changes += "- " + line;
    for (const QString &line : std::as_const(come))
        changes += "+ " + line;
    return changes;
}
