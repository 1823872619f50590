#include "Asset/import/PhotoRefresh.h"

#include "Asset/container/ContainerAsset.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/import/ImportWork.h"
#include "Asset/import/NewVersions.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Asset/version/VersionRows.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "settings/store/OwnChanges.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QScopeGuard>

#include <algorithm>
#include <set>

using RowTexts = std::set<std::tuple<int, QString, QString>>;

/// Settings as the catalog would hold them: what looks the same there is the same.
static RowTexts rowTexts(const Settings &settings)
{
    QMultiMap<int, NewSettingsItem> rows;
    settings.toSettingsItems(rows, {}, false, nullptr);
    RowTexts texts;
    for (const NewSettingsItem &row : std::as_const(rows))
        if (row.layer != -1)
            texts.emplace(row.layer, row.name, row.value);
    return texts;
}

namespace {

/// A version as the sidecar has it.
struct SidecarVersion
{
    AssetPtr<SettingsAsset> asset;
    Settings settings;
    QString step; ///< what its changes are called in the history
    OwnChanges::Values old; ///< values that another program has only put back
};

/// What was read of a photo's sidecar.
struct Reading
{
    AssetPtr<ImageMasterAsset> master;
    quint64 number; ///< of ImageMasterAsset::beginReading()
    BString known; ///< the date of the sidecar that the catalog has seen before
    bool isFirst; ///< there was none, or whoever wrote this one has seen none from here
    QDateTime date; ///< of this one
    bool isOld; ///< another program has put back what it had read before
    QString steps; ///< see OwnChanges
    std::vector<SidecarVersion> versions;
};

}

/// Says how the settings and their layers are kept, and changes no picture by itself.
static bool isForm(const NewSettingsItem &row) { return row.layer < 0 || (row.layer == 0 && row.name.startsWith(u'-') && !row.name.startsWith(regionRow)); }

static QMultiMap<int, NewSettingsItem> differences(const SidecarVersion &found)
{
    const std::shared_ptr<const Settings> present = found.asset->settings();
    QMultiMap<int, NewSettingsItem> rows;
    if (rowTexts(*present) == rowTexts(found.settings))
        return rows;
    Settings difference;
    difference.diff(&*present, &found.settings);
    difference.toSettingsItems(rows, {}, false, &*present);
    return rows;
}

/// Which of the differences were made elsewhere. What was changed here, and isn't in the sidecar yet, stays.
static QMultiMap<int, NewSettingsItem> changesFromElsewhere(QMultiMap<int, NewSettingsItem> rows, const SidecarVersion &found, const ImageMasterAsset &master)
{
    OwnChanges::instance().takeFrom(rows, found.asset->dbId(), master.sidecarsWanted() ? OwnChanges::Written : OwnChanges::ReadOnly, found.old);
    if (std::ranges::all_of(rows, isForm))
        rows.clear();
    return rows;
}

bool wereHere(const AssetPtr<SettingsAsset> &photo, const Settings &settings)
{
    QMultiMap<int, NewSettingsItem> rows = differences({photo, settings, {}, {}});
    OwnChanges::instance().takeFrom(rows, photo->dbId(), OwnChanges::ReadOnly, OwnChanges::everHad(photo->dbId()));
    return std::ranges::all_of(rows, isForm);
}

bool goesOn(const AssetPtr<SettingsAsset> &photo, const Settings &settings)
{
    OwnChanges &own = OwnChanges::instance();
    own.recall(photo->dbId());
    QMultiMap<int, NewSettingsItem> rows = differences({photo, settings, {}, {}});
    own.takeFrom(rows, photo->dbId(), OwnChanges::Written);
    const qsizetype theirs = rows.size();
    own.takeFrom(rows, photo->dbId(), OwnChanges::ReadOnly, OwnChanges::everHad(photo->dbId()));
    return rows.size() == theirs && !std::ranges::all_of(rows, isForm);
}

std::optional<qint64> recallUnread(const DbID &master, const MasterSidecar &sidecar)
{
    const VersionTable &table = CatalogTables::instance().versionTable;
    const QString steps = sidecar.steps();
    std::optional<qint64> read;
    for (const DbID &version : steps.isEmpty() ? QList<DbID>() : table.versionsForMaster(master))
        if (const std::optional<qint64> last = OwnChanges::instance().recallUnread(table.getSettingID(version), steps))
            read = last;
    return read;
}

static Settings changeOf(const QMultiMap<int, NewSettingsItem> &rows)
{
    Settings change;
    change.fromSettingsItems(rows, {}, false, true);
    change.curLayer = -1; // who works here goes on with his own
    return change;
}

/// As histories have them, without what every step has.
static QList<NewSettingsItem> editsOf(const QMultiMap<int, NewSettingsItem> &rows)
{
    QMultiMap<int, NewSettingsItem> change;
    changeOf(rows).toSettingsItems(change, {}, false, nullptr);
    QList<NewSettingsItem> edits = change.values();
    std::ranges::copy_if(rows, std::back_inserter(edits), [](const NewSettingsItem &row) { return row.value.isEmpty(); }); // what goes
    edits.removeIf(isForm);
    return edits;
}

/// Files all versions anew.
static void fileAgain(const AssetPtr<ImageMasterAsset> &master)
{
    AutoUser user;
    const QList<DbID> versions = master->versions();
    for (const DbID &id : versions) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        if (version && version->waitBlock(user) == 0)
            fileVersion(*version);
    }
    // Views heard of the edits before the new places were stored, and of a changed file not at all
    onGuiThread(AssetHub::instance(), [versions] { SnooperHub::postSettingsChanged(versions, nullptr); });
}

/// Adds a version from the sidecar, and shows it beside the photo's first one.
static bool addVersion(const AssetPtr<ImageMasterAsset> &master, const MasterSidecar::Version &found)
{
    const QList<ContainerChildItem> entries = CatalogTables::instance().containerTable.getCCIsByID(master->versions());
    const AssetPtr<ContainerAsset> container = entries.isEmpty() ? AssetRef() : AssetManager::instance()->getAsset(entries.first().id);
    AutoUser user;
    if (!container || container->waitBlock(user) != 0)
        return false;
    QList<ContainerChildItem> added(1);
    QScopeGuard neverWas([&] { // also if the disk is full, which throws
        master->removeVersion(added.first().childID);
        container->removeChildrenRefs(added, false);
    });
    const bool isStored = BSqlQuery(master->dbId().db, true).inTransaction([&] {
        ContainerChildItem &entry = added.first();
        entry.childID = master->addVersion(found.name, found.settings, NewVersions::sortDate(found.settings));
        entry.type = ContainerChildItem::Version;
        entry.master = master->dbId();
        entry.name = found.name;
        return entry.childID.isValid() && container->addChildren(added, true, true);
    });
    if (isStored)
        neverWas.dismiss();
    return isStored;
}

/// Whether the photo's versions are as they were last written here: other programs have only added to the sidecar.
static bool isOwnContent(const MasterSidecar &sidecar, const QByteArray &written)
{
    if (written.isEmpty())
        return false;
    const auto versions = [](const MasterSidecar &sidecar) {
        std::vector<RowTexts> versions;
        for (int item = 0; item < sidecar.count(); ++item)
            versions.push_back(rowTexts(sidecar.version(item).value_or(MasterSidecar::Version()).settings));
        return versions;
    };
    return versions(sidecar) == versions(MasterSidecar(written));
}

/// Whether other programs have probably read the sidecar before it was last written here, and now put it back with their changes.
static bool isOverwritten(const ImageMasterAsset &master, const MasterSidecar &sidecar, const BString &written, const QDateTime &date, bool hasOldDate)
{
    constexpr qint64 longestEdit = 3000;
    const QString path = SidecarFiles::own(master.filePathName());
    const QDateTime then = QDateTime::fromString(QString(written).replace(u' ', u'T') + u'Z', Qt::ISODateWithMs);
    const QDateTime putBack = hasOldDate ? QFileInfo(path).metadataChangeTime() : date;
    if (!then.isValid() || std::abs(then.msecsTo(putBack)) >= longestEdit) // earlier ones: theirs was ready before, and took its name after
        return false;
    return (hasOldDate || !SidecarFiles::isOfThisProgram(path)) && !isOwnContent(sidecar, SidecarFiles::writtenLately(path));
}

/// Notes what the import has given a photo here, such as keywords: a sidecar that only lacks it doesn't take it away.
static void noteImported(const DbID &settings, const QMultiMap<int, NewSettingsItem> &changes)
{
    auto standard = Settings::withMainLayer();
    standard.mergeWithDefaults();
    const RowTexts untouched = rowTexts(standard);
    QList<NewSettingsItem> imported;
    for (const NewSettingsItem &row : changes)
        if (row.layer == 0 && (row.value.isEmpty() || (row.multi && row.value.startsWith(u'-')) || untouched.contains({0, row.name, row.value})))
            imported += row;
    OwnChanges::instance().add({settings}, imported);
}

/// Also those that the catalog hasn't stored yet.
static OwnChanges::Values valuesBefore(SettingsAsset &settings)
{
    const std::unique_lock rows(NewSettingsTable::s_rwLock); // nothing comes in meanwhile
    settings.write();
    return OwnChanges::everHad(settings.dbId());
}

/// Other catalogs may have written sidecars that were replaced before this one looked.
static OwnChanges::Values valuesElsewhere(const QList<MasterFileTableItem> &photos, int version)
{
    const VersionTable &versions = CatalogTables::instance().versionTable;
    OwnChanges::Values values;
    for (const MasterFileTableItem &photo : photos)
        if (const DbID id = versions.versionsForMaster(photo.id).value(version); id.isValid())
            values.insert(OwnChanges::everHad(versions.getSettingID(id)));
    return values;
}

static bool readVersions(Reading &reading, const std::optional<MasterSidecar> &sidecar)
{
    const AssetPtr<ImageMasterAsset> &master = reading.master;
    const DbIndex catalog = master->dbId().db;
    const BString path = master->filePathName();
    const QList<DbID> versions = master->versions();
    const QList<MasterFileTableItem> elsewhere = reading.isOld ? SharedPhotos::rowsElsewhere(catalog, path) : QList<MasterFileTableItem>();
    // Browsed photos lose their history when the program starts
    const bool isBrowsed = catalog == DbManager::s_tmpDb
        || std::ranges::any_of(elsewhere, [](const MasterFileTableItem &row) { return row.id.db == DbManager::s_tmpDb; });
    const bool hasForgotten = isBrowsed && SidecarFiles::writtenLately(SidecarFiles::own(path)).isEmpty();
    for (int item = 0; sidecar && item < sidecar->count(); ++item) {
        std::optional<MasterSidecar::Version> found = sidecar->version(item);
        if (!found || !found->settings.mainLayer())
            continue;
        if (item >= versions.size()) {
            if (!addVersion(master, *found))
                return false;
            fileAgain(master);
            continue;
        }
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(versions[item]);
        AutoUser user;
        if (!version || version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0)
            return false;
        if (reading.isOld && hasForgotten) // nobody knows which of these values are old
            continue;
        version->turnOldRegions(found->settings);
        SidecarVersion &known = reading.versions.emplace_back(SidecarVersion{version->settingsAsset(), found->settings, {}, {}});
        const DbID settings = known.asset->dbId();
        OwnChanges::instance().recall(settings);
        if (reading.isOld) {
            known.old = valuesBefore(*known.asset);
            known.old.insert(valuesElsewhere(elsewhere, item));
        }
        const QMultiMap<int, NewSettingsItem> different = differences(known);
        if (reading.isFirst)
            noteImported(settings, changesFromElsewhere(different, known, *master));
        if (const QMultiMap<int, NewSettingsItem> rows = changesFromElsewhere(different, known, *master); !rows.isEmpty())
            known.step = SharedPhotos::stepsElsewhere(catalog, path, reading.date, editsOf(rows));
    }
    return true;
}

/// Somebody else may have given a layer the number of one that was added here, and isn't in the sidecar yet: then this one takes the next.
static void keepLayersApart(const SidecarVersion &found, const QString &step)
{
    const std::shared_ptr<const Settings> present = found.asset->settings();
    const DbID photo = found.asset->dbId();
    const QMultiMap<int, NewSettingsItem> different = differences(found);
    Ordered<SettingsLayer> all = present->layersByID;
    all.insert(found.settings.layersByID.begin(), found.settings.layersByID.end());
    Settings change;
    QMap<int, int> numbers; // new ones, by the old ones
    for (const auto &[id, layer] : present->layersByID) {
        if (id == SettingsLayer::mainID || id == SettingsLayer::healID || !found.settings.layersByID.contains(id) || !different.contains(id)
            || !OwnChanges::instance().hasNewLayer(photo, id))
            continue;
        SettingsLayer own = layer;
        numbers[id] = own.id = all.nextID();
        all.insert({own.id, own});
        change.addLayer(own);
        change.delLayers += id;
        if (present->curLayer == id)
            change.curLayer = own.id;
    }
    if (numbers.isEmpty())
        return;
    const HistoryRecordPtr made = found.asset->edit(change, step);
    const QMultiMap<int, NewSettingsItem> theirs = differences(found);
    for (const auto &[old, number] : numbers.asKeyValueRange()) {
        made->note(SettingsHistoryRecord::renumbered, QString::number(old), QString::number(number));
        OwnChanges::instance().takenOver(photo, theirs.values(old));
    }
}

/// As the user makes edits, on his thread. False if all is as it was.
static bool change(const Reading &reading)
{
    bool isChanged = false;
    for (const SidecarVersion &found : reading.versions) {
        const QString name = found.step.isEmpty() ? QCoreApplication::translate("FolderImportAsset", "Changed by another program") : found.step;
        if (!reading.isOld && reading.master->sidecarsWanted()) // else the sidecar never gets this layer
            keepLayersApart(found, name);
        const QMultiMap<int, NewSettingsItem> different = differences(found);
        if (found.old.isEmpty()) // else what is the same was so before these changes
            OwnChanges::instance().compared(found.asset->dbId(), different);
        const QMultiMap<int, NewSettingsItem> changes = changesFromElsewhere(different, found, *reading.master);
        if (changes.isEmpty())
            continue;
        found.asset->edit(changeOf(changes), name)->note(SettingsHistoryRecord::fromSidecar);
        if (qsizetype(reading.versions.size()) == reading.master->versions().size()) // else the sidecar still lacks some
            reading.master->settingsTakenOver();
        OwnChanges::instance().takenOver(found.asset->dbId(), changes.values());
        isChanged = true;
    }
    return isChanged;
}

/// The sidecar counts as read only once the catalog has stored what it says: if the program ends before, it is read again.
static void store(const Reading &reading, bool isChanged)
{
    const AssetPtr<ImageMasterAsset> &master = reading.master;
    std::unique_lock rows(NewSettingsTable::s_rwLock);
    const bool isStored = std::ranges::all_of(reading.versions, [](const SidecarVersion &found) { return found.asset->write(); });
    rows.unlock();
    if (isChanged || isStored) // a kill may have come between the two
        fileAgain(master);
    if (!isStored || CatalogTables::instance().masterFileTable.getItem(master->dbId()).xmpDate != reading.known)
        return; // it was written since, or read once more
    QList<DbID> settings;
    for (const SidecarVersion &version : reading.versions)
        settings += version.asset->dbId();
    if (!master->sidecarTakenOver(reading.date, settings, reading.isOld, reading.steps))
        return;
    const QString path = SidecarFiles::own(master->filePathName());
    if (!SidecarFiles::isOwn(path, reading.date) && SidecarFiles::s_afterSave)
        SidecarFiles::s_afterSave(path); // other catalogs may have waited for this one
}

static void onWorker(const std::function<void()> &work) { AssetPtr<ImportWork>(new ImportWork(work))->waitRedispatch()->unlock(); }

/// For work that finds another thread writing to the rows: it starts over after that.
static void afterWriters(const std::function<void()> &work)
{
    onWorker([work] {
        std::shared_lock(NewSettingsTable::s_rwLock).unlock();
        work();
    });
}

static void takeOver(const Reading &reading)
{
    AssetHub::instance()->send(new OnGuiThread([reading] {
        const std::shared_lock rows(NewSettingsTable::s_rwLock, std::try_to_lock);
        if (!rows || !std::ranges::all_of(reading.versions, [](const SidecarVersion &found) { return found.asset->valid(); })) {
            afterWriters([master = reading.master] { refreshPhoto(master->dbId()); });
        } else if (reading.master->takeReading(reading.number)) {
            const bool isChanged = change(reading);
            onWorker([reading, isChanged] { store(reading, isChanged); });
        }
    }));
}

/// Somebody has set the time right in the file: versions take it over, unless the user has given them another one.
static void correctTime(const AssetPtr<ImageMasterAsset> &master, const QString &before, const QString &now)
{
    if (before.isEmpty() || now.isEmpty() || before == now)
        return;
    AutoUser user;
    for (const DbID &id : master->versions()) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        if (!version || version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0)
            continue;
        AssetHub::instance()->send(new OnGuiThread([=, settings = version->settingsAsset()] {
            const std::shared_lock rows(NewSettingsTable::s_rwLock, std::try_to_lock);
            if (!rows || !settings->valid()) {
                afterWriters([=] { correctTime(master, before, now); });
                return;
            }
            constexpr qsizetype wholeSeconds = 19; // what follows stands in another field of the file
            const QString time = settings->settings()->mainLayer()->options->get(Options::Date);
            if (time.left(wholeSeconds) != before.left(wholeSeconds))
                return;
            Settings change(true);
            change.mainLayer()->options->set(Options::Date, now.left(wholeSeconds) + time.mid(wholeSeconds));
            settings->edit(change, QCoreApplication::translate("FolderImportAsset", "Changed by another program"));
        }));
    }
}

QString refreshPhoto(const DbID &id)
{
    const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(id);
    AutoUser user;
    if (!master || master->waitBlock(user) != 0)
        return QCoreApplication::translate("FolderImportAsset", "The catalog can't read it.");
    const BString path = master->filePathName();
    const QString ownSidecar = SidecarFiles::own(path);
    SidecarFiles::tellApart(ownSidecar);
    const QDateTime sidecarDate = MasterFileTable::readXmpDate(path);
    std::unique_lock(SidecarFiles::turnAt(ownSidecar)).unlock(); // whoever has written the one before has stored its date then
    const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(id);
    Reading reading{master, master->beginReading(), file.xmpDate, file.xmpDate.isEmpty(), sidecarDate, false, {}, {}};
    const bool isChanged = !MasterFileTable::isSameDate(file.fileDate, MasterFileTable::readFileDate(path));
    if (isChanged) {
        const QString time = timeOfShot(id);
        if (!master->refresh())
            return QCoreApplication::translate("FolderImportAsset", "It has changed and can no longer be read.");
        correctTime(master, time, timeOfShot(id));
    }
    const bool hasNewSidecar = !MasterFileTable::isSameDate(file.xmpDate, sidecarDate) && !master->hasWrittenSidecar(sidecarDate);
    if (isChanged || !hasNewSidecar)
        fileAgain(master);
    if (!hasNewSidecar)
        return {};
    MasterFileTableItem present;
    present.setXmpDate(sidecarDate);
    const bool hasOldDate = sidecarDate.isValid() && present.xmpDate < file.xmpDate; // another program has put it back with its date, which catalogs may still know
    if (hasOldDate) {
        reading.isOld = true;
    } else if (!SidecarFiles::isOfThisProgram(ownSidecar)) {
        // Only the catalog that knows the latest sidecar can tell whether another program has put back one before it
        const QList<MasterFileTableItem> elsewhere = SharedPhotos::rowsElsewhere(id.db, path);
        reading.isOld = std::ranges::none_of(elsewhere, [&](const MasterFileTableItem &row) { return MasterFileTable::isSameDate(row.xmpDate, sidecarDate); });
        for (const MasterFileTableItem &row : elsewhere)
            if (reading.isOld && row.xmpDate > file.xmpDate && ImageMasterAsset::sidecarsWanted(row.id.db) && refreshPhoto(row.id).isEmpty())
                return {}; // it tells the other catalogs when it's done
    }
    const std::optional<MasterSidecar> content = MasterSidecar::of(path);
    const std::optional<qint64> read = content && !SidecarFiles::isOwn(ownSidecar, sidecarDate) ? recallUnread(id, *content) : std::nullopt;
    reading.isFirst |= read == -1;
    reading.steps = content ? content->steps() : QString();
    reading.isOld = reading.isOld && content && !read && isOverwritten(*master, *content, file.xmpDate, sidecarDate, hasOldDate);
    if (MasterFileTable::readXmpDate(path) != sidecarDate)
        return refreshPhoto(id); // written meanwhile: what was read belongs to another date, and perhaps to another program
    if (!readVersions(reading, content))
        return QCoreApplication::translate("FolderImportAsset", "Its sidecar file can't be read.");
    master->exifAsset()->waitBlock(user); // here, as each store() that waits for it takes another thread, and thousands may be due
    takeOver(reading);
    return {};
}
