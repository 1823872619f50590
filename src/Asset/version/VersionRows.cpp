#include "Asset/version/VersionRows.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/metadata/MetadataTree.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "core/values/BUuid.h"
#include "settings/store/SettingsTables.h"

bool addVersionRows(VersionTableItem &version, QMultiMap<int, NewSettingsItem> &settings, DbIndex catalog)
{
    CatalogTables &tables = CatalogTables::instance();
    NewSettingsTable &values = SettingsTables::instance().newSettings;
    SettingsTableItem set;
    set.currentHistory = -1;
    version.settingID = tables.settingsTable.addSettings(set, catalog);
    version.importSettingID = tables.settingsTable.addSettings(set, catalog);
    if (!version.settingID.isValid() || !version.importSettingID.isValid())
        return false;
    for (NewSettingsItem &row : settings)
        row.settingsID = version.settingID.id;
    version.uuid = BUuid::createUuid().toString();
    if (version.name.isEmpty())
        version.name = version.uuid;
    return values.addOrUpdate(settings, catalog) && values.duplicateSettings(version.settingID, version.importSettingID).isValid()
        && tables.versionTable.addItem(version, catalog);
}

static bool file(VersionAsset &version, const OptionList &options)
{
    AutoUser user;
    const AssetPtr<ExifAsset> exif = version.imageMaster()->exifAsset();
    if (exif->waitBlock(user) != 0)
        return false;
    FiledMetadata::Nodes nodes;
    FiledMetadata::ofFile(*exif->exifList(), {version.dbId()}, nodes);
    FiledMetadata::ofVersion(options, version.dbId(), nodes);
    bool isNews = false;
    MetadataTree::refile(version.dbId(), nodes, &isNews);

    VersionTableItem row = version.item();
    const auto read = [&row] { return std::tie(row.rating, row.label, row.tag, row.sortdate); };
    const QString date = options.get(Options::Date);
    const std::tuple<int, int, int, BString> wanted{options.get(Options::rating), options.get(Options::label), options.get(Options::tag),
                                                    date.isEmpty() ? row.sortdate : date};
    if (read() == wanted)
        return isNews;
    BSqlQuery query(version.dbId().db, true); // only these columns, as the whole row might restore an old thumbnail
    if (query.exec(QStringLiteral("UPDATE Version SET rating = ?, label = ?, tag = ?, sortdate = ? WHERE id = ?"),
                   {std::get<0>(wanted), std::get<1>(wanted), std::get<2>(wanted), std::get<3>(wanted), version.dbId().id})) {
        row = version.item();
        read() = wanted;
        version.setItem(row);
    }
    return true;
}

bool fileVersion(VersionAsset &version)
{
    AutoUser user;
    bool isNews = false;
    for (std::shared_ptr<const Settings> filed; version.settingsAsset()->waitBlock(user) == 0 && filed != version.settingsAsset()->settings();) {
        filed = version.settingsAsset()->settings(); // the settings may change again meanwhile
        isNews = file(version, *filed->mainLayer()->options) || isNews;
    }
    return isNews;
}
