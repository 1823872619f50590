#include "Commands/versions/VersionCopies.h"

#include "Asset/metadata/FiledMetadata.h"
#include "Asset/version/VersionRows.h"
#include "settings/store/SettingsTables.h"

StoredSettings StoredSettings::read(const DbID &id)
{
    StoredSettings stored;
    SettingsTables::instance().newSettings.getItems(stored.rows, id);
    stored.settings.fromSettingsItems(stored.rows, id, true, true);
    return stored;
}

StoredSettings StoredSettings::make(const Settings &settings)
{
    StoredSettings stored{{}, settings};
    settings.toSettingsItems(stored.rows, {}, true, nullptr);
    return stored;
}

const OptionList *StoredSettings::options() const
{
    const SettingsLayer *const main = settings.mainLayer();
    return main && main->options ? &*main->options : nullptr;
}

static bool fileLike(BUndoData &change, const DbID &from, const OptionList &before, const DbID &to, const OptionList &after)
{
    CatalogTables &tables = CatalogTables::instance();
    FiledMetadata::Nodes old, now;
    FiledMetadata::ofVersion(before, from, old);
    FiledMetadata::ofVersion(after, to, now);
    QSet<std::pair<DbID, QString>> gone;
    for (const MetaVersionList &node : std::as_const(old))
        for (const BrowseTableItem &row : node.versions)
            gone.insert({tables.metaDataTable.getIDForPath(node.item.path, from.db), row.value});
    bool isDone = false;
    QMap<DbID, QList<BrowseTableItem>> rows;
    for (const BrowseTableItem &row : tables.browseTable.rowsForNewVersion(from, to, &isDone))
        if (!gone.contains({row.id, row.value}))
            rows[row.id] += row;
    for (MetaVersionList &node : now) {
        isDone = isDone && tables.metaDataTable.addPath(node.item, to.db);
        rows[node.item.id] += node.versions;
    }
    for (auto filed = rows.begin(); filed != rows.end(); ++filed) {
        isDone = isDone && tables.browseTable.addVersions(filed.key(), *filed, true);
        for (BrowseTableItem &row : *filed) {
            row.id = filed.key();
            change.change<BrowseTableItem>({}, row);
        }
    }
    return isDone;
}

bool addVersionLike(BUndoData &change, const VersionTableItem &source, StoredSettings settings, bool hasSameLook, VersionTableItem &made)
{
    ThumbTable &thumbs = CatalogTables::instance().thumbTable;
    const StoredSettings before = StoredSettings::read(source.settingID);
    const OptionList *const options = settings.options();
    if (!options || !before.options())
        return false;
    made.rating = options->get(Options::rating);
    made.label = options->get(Options::label);
    made.tag = options->get(Options::tag);
    if (const QByteArray thumb = hasSameLook ? thumbs.getThumb(source.thumbID) : QByteArray(); !thumb.isEmpty())
        made.thumbID = thumbs.addThumb(thumb, change.catalog);
    if (!addVersionRows(made, settings.rows, change.catalog))
        return false;
    change.change<VersionTableItem>({}, made);
    return fileLike(change, source.id, *before.options(), made.id, *options);
}
