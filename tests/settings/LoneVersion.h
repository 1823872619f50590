#pragma once

#include "catalog/tables/CatalogTables.h"
#include "settings/store/EditedVersion.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/requestors/AssetRequestor.h"
#include "tasks/requestors/VersionWriting.h"

inline constexpr DbIndex catalog = 2;

/// A version with only those functions that its settings need.
class LoneVersion : public Asset, public EditedVersion, public WrittenVersion
{
public:
    explicit LoneVersion(DbID id) : Asset({}, s_allocator) { setDbId(id); }
    bool valid() override { return true; }
    TMReturnStatus run() override { return {TMReturnStatus::Done}; }
    bool settingsChanged(const Settings &change) override
    {
        drawnAnew.clear();
        for (const auto &[id, layer] : change.layersByID)
            drawnAnew += id;
        return true;
    }
    void tellFollower(AssetRequestor &follower, const AssetPtr<SettingsAsset> &settings, Settings *change, bool before) override
    {
        follower.settingsChanged(settings, {}, change, before);
    }
    void tellSnoopers(const AssetPtr<SettingsAsset> &, Settings *) override { ++news; }
    QTransform rotationUndone(const Settings &) override { return QTransform::fromTranslate(-10, 0); }
    BaseAssetPtr settingsWriter() override { return {}; }
    BaseAssetPtr previewWriter() override { return {}; }

    QSet<int> drawnAnew; ///< layers whose look the last change has affected
    int news = 0;        ///< number of notifications to listeners of all versions
};

/// The settings of a version, with functions like the commands of the windows.
class EditedSettings
{
public:
    explicit EditedSettings(DbID settings) : m_photo(new LoneVersion({settings.db, 999})), asset(new SettingsAsset(m_photo, settings))
    {
        asset->waitBlock(m_user);
    }

    void edit(const Settings &change, const QString &name = "Edit")
    {
        if (!asset->merge(change, name))
            asset->addHistory(asset->makeNewSettingsHistoryRecord(change, name));
        asset->changeSettings(&change);
    }
    void setExposure(double value)
    {
        Settings change(true);
        change.mainLayer()->options->setDouble("exposureval", 0, value);
        edit(change, "Exposure");
    }
    const LoneVersion &photo() const { return *m_photo.get(); }
    double exposure() const { return asset->settings()->mainLayer()->options->getDouble("exposureval"); }
    bool write()
    {
        const std::unique_lock rows(NewSettingsTable::s_rwLock);
        return asset->write();
    }

private:
    AssetPtr<LoneVersion> m_photo;
    AutoUser m_user;

public:
    const AssetPtr<SettingsAsset> asset;
};

/// Adds a new set of settings to the catalog.
inline DbID newSettings(DbIndex catalog)
{
    SettingsTableItem item;
    item.currentHistory = -1;
    const DbID id = CatalogTables::instance().settingsTable.addSettings(item, catalog);
    QMultiMap<int, NewSettingsItem> rows;
    Settings(true).toSettingsItems(rows, id, true, nullptr);
    SettingsTables::instance().newSettings.addOrUpdate(rows, catalog);
    return id;
}
