#include "Commands/settings/BulkSettingsChangedCmd.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "core/application/UserPrompt.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"

#include <algorithm>

static SettingsChange changeOf(const Settings *settings, const QString &clearNames, const QString &text, const std::vector<SettingsChange::Own> &own)
{
    SettingsChange change;
    if (settings)
        change.settings.emplace(*settings);
    for (const QString &name : clearNames.split(u',', Qt::SkipEmptyParts))
        change.clearNames << name.trimmed().remove(u'"');
    change.text = text;
    change.own = own;
    return change;
}

BulkSettingsChangedCmd::BulkSettingsChangedCmd(const QList<DbID> &versions, const Settings *change, const QString &text, const QString &clearNames,
                                               const std::vector<SettingsChange::Own> &own)
    : BCommand(text), m_versions(versions), m_change(changeOf(change, clearNames, text, own))
{
    QMap<DbIndex, QList<quint64>> byCatalog;
    for (const DbID &version : versions)
        if (version.isValid())
            byCatalog[version.db] << version.id;
    for (const auto &[catalog, ids] : byCatalog.asKeyValueRange())
        m_catalogs.push_back(std::make_unique<CatalogSettingsStep>(catalog, ids, m_change));
}

BulkSettingsChangedCmd::~BulkSettingsChangedCmd() = default;

bool BulkSettingsChangedCmd::write(bool forward)
{
    if (m_inMemory)
        return true;
    const DiskErrorCatcher diskErrors;
    const bool isWritten = write(forward, isCancelled);
    diskErrors.tellUser();
    return isWritten || (forward && !isCancelled && findInMemory(diskErrors.any()));
}

/// Prepares a change of the photos in memory, if their catalogs can't be written. The edits wait there until the disk
/// can be written. Photos of a damaged catalog are loaded for this, and their edits are only stored in sidecars.
/// Returns false if the change isn't possible.
bool BulkSettingsChangedCmd::findInMemory(bool isRefused)
{
    // Regions have to be fitted to each photo, which a change in memory doesn't do.
    const auto hasRegions = [](const auto &layer) { return !layer.second.regionsByID.empty(); };
    if (!m_change.settings || !m_change.clearNames.isEmpty() || !m_change.own.empty() || std::ranges::any_of(m_change.settings->layersByID, hasRegions))
        return false;
    QSet<DbIndex> catalogs;
    for (const DbID &id : m_versions)
        catalogs += id.db;
    for (const DbIndex catalog : std::as_const(catalogs))
        DbManager::instance()->findDamage(catalog);
    constexpr qsizetype mostLoaded = 5000; // because all are in memory at once, and edited on the GUI thread
    QList<BaseAssetPtr> found;
    AutoUser user;
    for (const DbID &id : m_versions) {
        const bool isDamaged = DbManager::isDamaged(id.db) && m_versions.size() <= mostLoaded;
        if (isDamaged) {
            const AssetPtr<VersionAsset> version{VersionAllocator::instance()->findAsset(id)};
            if (!version || version->waitBlock(user) || version->settingsAsset()->waitBlock(user) || version->imageMaster()->waitBlock(user))
                continue; // the catalog can't read it; perhaps its sidecar still has the settings
            found << version << version->imageMaster();
        }
        const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(id);
        if (!settings || !settings->valid())
            return false;
        found += settings;
        isRefused |= isDamaged || settings->isDirty();
    }
    if (!isRefused || found.isEmpty())
        return false;
    m_found = found;
    m_inMemory = std::make_unique<SettingsChangedCmd>(m_versions, *m_change.settings, text());
    return true;
}

bool BulkSettingsChangedCmd::write(bool forward, const std::atomic<bool> &isCancelled)
{
    const std::unique_lock rows(NewSettingsTable::s_rwLock);
    size_t written = 0;
    for (size_t i = 0; i < m_catalogs.size() && !isCancelled; ++i) {
        written += m_catalogs[i]->write(forward, isCancelled);
        progress = int(100 * (i + 1) / m_catalogs.size());
    }
    if (isCancelled) {
        const std::atomic<bool> goesOn{false};
        m_hasFailed = false;
        // Catalogs that couldn't be reverted are still changed.
        return std::ranges::count_if(m_catalogs, [&](const auto &catalog) { return !catalog->write(!forward, goesOn); }) > 0;
    }
    m_hasFailed = written < m_catalogs.size();
    return written > 0;
}

QString BulkSettingsChangedCmd::failure() const
{
    const auto damaged = std::ranges::find_if(m_versions, [](const DbID &version) { return DbManager::isDamaged(version.db); });
    return damaged == m_versions.end() ? QString() : DbManager::away(DbManager::instance()->spec(damaged->db)).reason;
}

void BulkSettingsChangedCmd::tell(bool forward)
{
    if (m_inMemory) {
        forward ? m_inMemory->redo() : m_inMemory->undo();
        m_found.clear();
        return;
    }
    for (const auto &catalog : m_catalogs)
        catalog->tell();
    if (m_hasFailed)
        tellOfUnchanged(text());
}

void BulkSettingsChangedCmd::tellOfUnchanged(const QString &step)
{
    UserPrompt::instance().warn(step, tr("One of the catalogs can't be written to. Its photos are unchanged."));
}
