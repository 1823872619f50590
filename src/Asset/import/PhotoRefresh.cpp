#include "Asset/import/PhotoRefresh.h"

#include "Asset/container/ContainerAsset.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/import/ImportWork.h"
#include "Asset/import/NewVersions.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/version/VersionAsset.h"
#include "Asset/version/VersionRows.h"
#include "cameras/readers/CameraReader.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "options/list/OptionNames.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"

#include <QCoreApplication>

#include <algorithm>
#include <set>

/// Settings as the catalog would hold them: what looks the same there is the same.
static std::set<std::tuple<int, QString, QString>> rowTexts(const Settings &settings)
{
    QMultiMap<int, NewSettingsItem> rows;
    settings.toSettingsItems(rows, {}, false, nullptr);
    std::set<std::tuple<int, QString, QString>> texts;
    for (const NewSettingsItem &row : std::as_const(rows))
        if (row.layer != -1)
            texts.emplace(row.layer, row.name, row.value);
    return texts;
}

namespace {

struct Edit
{
    AssetPtr<SettingsAsset> asset;
    std::optional<Settings> change;
    Settings after; ///< with what the user has changed here meanwhile
    QString name;   ///< in the history
};

}

using Edits = std::vector<Edit>;

/// The settings without what the user has just changed, and hasn't been stored yet: that stays when others' changes come in.
static Settings storedSettings(SettingsAsset &asset)
{
    {
        const std::lock_guard lock(*asset.dataLock());
        if (!asset.isDirty())
            return *asset.settings();
    }
    const std::shared_lock lock(NewSettingsTable::s_rwLock);
    QMultiMap<int, NewSettingsItem> rows;
    SettingsTables::instance().newSettings.getItems(rows, asset.dbId());
    Settings stored(false);
    stored.fromSettingsItems(rows, asset.dbId(), true, true);
    return stored;
}

namespace {

/// What was changed here, and isn't in the sidecar yet: that stays when others' changes come in.
class OwnChanges
{
public:
    /// Without a first step nobody knows which are missing there. Then, an option counts as changed here if others have a value that it
    /// had here before.
    OwnChanges(const DbID &settings, qint64 firstUnwrittenStep)
    {
        BSqlQuery query(settings.db, false);
        query.exec(QStringLiteral("SELECT layer, name, newValue, oldValue FROM History WHERE settingsID = ? AND revision >= ? AND remove = 0"),
                   {settings.id, firstUnwrittenStep});
        while (query.next()) {
            NewSettingsItem row;
            row.layer = int(query.number(0));
            row.name = query.text(1);
            row.value = query.text(2);
            row.oldValue = query.text(3);
            add(row, firstUnwrittenStep >= 0);
        }
    }
    void addUnstored(const Settings &stored, const Settings &current)
    {
        Settings change(false);
        change.diff(&stored, &current);
        QMultiMap<int, NewSettingsItem> rows;
        change.toSettingsItems(rows, {}, false, &stored);
        for (const NewSettingsItem &row : std::as_const(rows))
            add(row, true);
    }
    /// Leaves only others' changes.
    void takeFrom(QMultiMap<int, NewSettingsItem> &others) const
    {
        QSet<int> layers; // that came or went here
        for (const NewSettingsItem &row : std::as_const(others))
            if (row.layer > 0 && row.name == s_layer && m_changes.contains(thing(row)))
                layers += row.layer;
        others.removeIf([&](QMultiMap<int, NewSettingsItem>::iterator row) {
            return layers.contains(row->layer) || (!isForm(*row) && (m_changes.contains(thing(*row)) || m_changes.contains(thing(*row, row->value))));
        });
    }
    /// Says how the settings and their layers are kept, and changes no picture by itself.
    static bool isForm(const NewSettingsItem &row) { return row.layer < 0 || (row.name.startsWith(u'-') && !row.name.startsWith(QLatin1String("-region-"))); }

private:
    static constexpr QLatin1String s_layer{"-layerID"}; ///< stands in changes that make a layer or remove it
    static QString thing(const NewSettingsItem &row, const QString &value = {}) { return QString::number(row.layer) + row.name + u'\n' + value; }

    void add(const NewSettingsItem &row, bool isUnwritten)
    {
        const OptionKey option = OptionKey::fromName(*OptionList::s_table, row.name);
        const OptionDefinition *const definition = option.id < 0 ? nullptr : OptionList::s_table->definition(option.id, option.owner);
        if (definition && definition->flags & OptionIsList) // others, who didn't know an added element, seem to have taken it out
            m_changes += thing(row, row.value.startsWith(u'-') ? row.value.mid(1) : u'-' + row.value);
        else
            m_changes += thing(row, isUnwritten || row.name == s_layer ? QString() : row.oldValue);
    }

    QSet<QString> m_changes;
};

}

/// The edit that brings in what others have changed. What was changed here, and isn't in the sidecar yet, stays.
static Edit editTo(const AssetPtr<SettingsAsset> &asset, const Settings &wanted, qint64 firstUnwrittenStep)
{
    const Settings before = storedSettings(*asset);
    Edit edit{asset, {}, *asset->settings(), {}};
    if (rowTexts(before) == rowTexts(wanted))
        return edit;
    Settings difference(false);
    difference.diff(&before, &wanted);
    QMultiMap<int, NewSettingsItem> rows;
    difference.toSettingsItems(rows, {}, false, &before);
    OwnChanges own(asset->dbId(), firstUnwrittenStep);
    own.addUnstored(before, *asset->settings());
    own.takeFrom(rows);
    if (std::ranges::all_of(rows, [](const NewSettingsItem &row) { return row.layer <= 0 && OwnChanges::isForm(row); }))
        return edit;
    edit.change.emplace(false).fromSettingsItems(rows, {}, false, true);
    edit.after.update(&*edit.change, true);
    return edit;
}

static QString stepName(DbIndex catalog, const QString &photo, const QDateTime &sidecar, const Settings &change)
{
    const QString steps = SharedPhotos::stepsElsewhere(catalog, photo, sidecar, change);
    return steps.isEmpty() ? QCoreApplication::translate("FolderImportAsset", "Changed by another program") : steps;
}

/// The sidecar counts as read only once the catalog has stored what it says: if the program ends before, it is read again.
static void takeOver(const AssetPtr<ImageMasterAsset> &master, const Edits &edits, const QDateTime &sidecar)
{
    const auto store = [master, edits, sidecar] {
        std::unique_lock rows(NewSettingsTable::s_rwLock);
        const bool isStored = std::ranges::all_of(edits, [](const Edit &edit) { return edit.asset->write(); });
        rows.unlock();
        if (isStored)
            master->sidecarTakenOver(sidecar);
    };
    AssetHub::instance()->send(new NotifyFollowers(master, [](AssetRequestor &) {}, [edits, store] {
        for (const Edit &edit : edits) // as the user makes them, on his thread
            if (edit.change)
                edit.asset->edit(*edit.change, edit.name);
        AssetPtr<ImportWork>(new ImportWork(store))->waitRedispatch()->unlock();
    }));
}

/// Adds a version from the sidecar, and shows it beside the photo's first one.
static bool addVersion(const AssetPtr<ImageMasterAsset> &master, const MasterSidecar::Version &found)
{
    const QList<ContainerChildItem> entries = CatalogTables::instance().containerTable.getCCIsByID(master->versions());
    const AssetPtr<ContainerAsset> container = entries.isEmpty() ? AssetRef() : AssetManager::instance()->getAsset(entries.first().id);
    AutoUser user;
    if (!container || container->waitBlock(user) != 0)
        return false;
    BSqlQuery query(master->dbId().db, true);
    query.connection->transaction(true);
    ContainerChildItem entry;
    entry.childID = master->addVersion(found.name, found.settings, NewVersions::sortDate(found.settings));
    entry.type = ContainerChildItem::Version;
    entry.master = master->dbId();
    entry.name = found.name;
    QList<ContainerChildItem> added{entry};
    if (!entry.childID.isValid() || !container->addChildren(added, true, true)) {
        query.rollback();
        master->removeVersion(entry.childID);
        return false;
    }
    return query.commit();
}

static bool readSidecar(const AssetPtr<ImageMasterAsset> &master, Edits &edits)
{
    const std::optional<MasterSidecar> sidecar = MasterSidecar::of(master->filePathName());
    const QList<DbID> versions = master->versions();
    for (int item = 0; sidecar && item < sidecar->count(); ++item) {
        const std::optional<MasterSidecar::Version> found = sidecar->version(item);
        if (!found || !found->settings.mainLayer())
            continue;
        if (item >= versions.size()) {
            if (!addVersion(master, *found))
                return false;
            continue;
        }
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(versions[item]);
        AutoUser user;
        if (!version || version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0)
            return false;
        edits.push_back(editTo(version->settingsAsset(), found->settings, master->firstUnwrittenStep()));
    }
    return true;
}

/// Files all versions anew. `edits` may still be on their way to them.
static void fileAgain(const AssetPtr<ImageMasterAsset> &master, const Edits &edits)
{
    AutoUser user;
    for (const DbID &id : master->versions()) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        if (!version || version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0)
            continue;
        const SettingsAsset *const own = version->settingsAsset().get();
        const auto edit = std::ranges::find_if(edits, [own](const Edit &any) { return any.asset.get() == own; });
        const Settings settings = edit != edits.end() ? edit->after : *version->settingsAsset()->settings();
        fileVersion(*version, *settings.mainLayer()->options);
    }
}

QString refreshPhoto(const DbID &id)
{
    MasterFileTable &files = CatalogTables::instance().masterFileTable;
    const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(id);
    AutoUser user;
    if (!master || master->waitBlock(user) != 0)
        return QCoreApplication::translate("FolderImportAsset", "The catalog can't read it.");
    const BString path = master->filePathName();
    const MasterFileTableItem file = files.getItem(id);
    const QDateTime sidecarDate = MasterFileTable::readXmpDate(path);
    const bool isChanged = !MasterFileTable::isSameDate(file.fileDate, MasterFileTable::readFileDate(path));
    if (isChanged && !master->refresh())
        return QCoreApplication::translate("FolderImportAsset", "It has changed and can no longer be read.");
    Edits edits;
    const bool hasNewSidecar = !MasterFileTable::isSameDate(file.xmpDate, sidecarDate) && !master->hasWrittenSidecar(sidecarDate);
    if (hasNewSidecar) {
        if (!readSidecar(master, edits))
            return QCoreApplication::translate("FolderImportAsset", "Its sidecar file can't be read.");
        for (Edit &edit : edits)
            if (edit.change)
                edit.name = stepName(id.db, path, sidecarDate, *edit.change);
        takeOver(master, edits, sidecarDate);
    }
    fileAgain(master, edits);
    // Views heard of the edits before the new places were stored, and of a changed file not at all
    onGuiThread(AssetHub::instance(), [versions = master->versions()] { SnooperHub::postSettingsChanged(versions, nullptr); });
    return {};
}
