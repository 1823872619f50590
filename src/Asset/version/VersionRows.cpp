#include "Asset/version/VersionRows.h"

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
