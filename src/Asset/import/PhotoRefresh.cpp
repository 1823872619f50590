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
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QScopeGuard>

#include <algorithm>
#include <ranges>

namespace {

/// A version from the sidecar.
struct SidecarVersion
{
    AssetPtr<SettingsAsset> asset;
    Settings settings;
    EditTimes times; ///< when the values were changed
    QString step;    ///< the name of its changes in the history
};

/// The result of reading a photo's sidecar.
struct Reading
{
    AssetPtr<ImageMasterAsset> master;
    BString known; ///< the date of the last sidecar that the catalog has read
    QDateTime date; ///< of this sidecar
    std::vector<SidecarVersion> versions;
    QList<JoinedVersion> dropped; ///< versions that the sidecar no longer has
    qsizetype count = 0; ///< number of the photo's versions, including those added from the sidecar
};

}

/// Updates the metadata tree for all versions.
static void fileAgain(const AssetPtr<ImageMasterAsset> &master)
{
    AutoUser user;
    const QList<DbID> versions = master->versions();
    for (const DbID &id : versions) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        if (version && version->waitBlock(user) == 0)
            fileVersion(*version);
    }
    // Views were notified of the edits before the metadata tree was updated, and of a changed file not at all
    onGuiThread(AssetHub::instance(), [versions] { SnooperHub::postSettingsChanged(versions, nullptr); });
}

/// Returns the creation times of a photo's versions, or 0 if unknown. `removed`: those of removed versions instead.
static QMap<DbID, qint64> birthsOf(const DbID &master, bool removed = false)
{
    BSqlQuery query(master.db, false);
    query.exec(QStringLiteral("SELECT V.id, S.times FROM Version V JOIN Settings S ON S.id = V.settingID WHERE V.masterID = ? AND V.remove = ?"), {master.id, removed});
    QMap<DbID, qint64> births;
    while (query.next())
        births.insert({master.db, query.number(0)}, EditTimes(query.text(1)).birth());
    return births;
}

QList<std::pair<DbID, qint64>> versionsByBirth(const ImageMasterAsset &master)
{
    std::multimap<qint64, std::pair<DbID, qint64>> sorted;
    qint64 last = 0;
    const QList<DbID> all = master.versions();
    const QMap<DbID, qint64> births = birthsOf(master.dbId());
    for (const DbID &version : all) {
        const qint64 birth = births.value(version);
        last = birth ? birth : last; // a version of unknown age stays behind the previous one
        sorted.emplace(last, std::pair(version, birth));
    }
    const auto versions = std::views::values(sorted);
    return {versions.begin(), versions.end()};
}

/// Two computers may have given new versions the same name. On both, the later version gets the next name.
static void keepNamesApart(const ImageMasterAsset &master, MasterSidecar::Version &found)
{
    const BString next = ImageMasterAsset::newVersionName(master.fileName(), master.versions());
    ContainerTable &entries = CatalogTables::instance().containerTable;
    for (const DbID &id : master.versions()) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        AutoUser user;
        if (!version || version->waitBlock(user) != 0 || version->name() != found.name)
            continue;
        if (birthsOf(master.dbId()).value(id) <= EditTimes(found.edits).birth()) {
            found.name = next;
            return;
        }
        version->rename(next, true);
        version->sendAssetChanged();
        for (ContainerChildItem entry : entries.getCCIsByID({id})) {
            entry.name = next;
            entries.updateChildItem(entry);
            if (const AssetPtr<ContainerAsset> container = AssetManager::instance()->getAsset(entry.id))
                container->addChildrenRefs({entry}, false);
        }
        onGuiThread(AssetHub::instance(), [id] { SnooperHub::postVersionsMastersDirty({id}); });
    }
}

/// Adds a version from the sidecar, and shows it beside the photo's first one.
static bool addVersion(Reading &reading, MasterSidecar::Version &found)
{
    const AssetPtr<ImageMasterAsset> &master = reading.master;
    keepNamesApart(*master, found);
    const QList<ContainerChildItem> entries = CatalogTables::instance().containerTable.getCCIsByID(master->versions());
    const AssetPtr<ContainerAsset> container = entries.isEmpty() ? AssetRef() : AssetManager::instance()->getAsset(entries.first().id);
    AutoUser user;
    if (!container || container->waitBlock(user) != 0)
        return false;
    QList<ContainerChildItem> added(1);
    QScopeGuard neverWas([&] { // also runs if the disk is full, which throws
        master->removeVersion(added.first().childID);
        container->removeChildrenRefs(added, false);
    });
    CatalogTables &tables = CatalogTables::instance();
    const bool isStored = BSqlQuery(master->dbId().db, true).inTransaction([&] {
        if (master->versions().size() != reading.count)
            return false; // another thread has added versions meanwhile, perhaps this one
        ContainerChildItem &entry = added.first();
        entry.childID = master->addVersion(found.name, found.settings, NewVersions::sortDate(found.settings));
        entry.type = ContainerChildItem::Version;
        entry.master = master->dbId();
        entry.name = found.name;
        entry.userOrder = entries.first().userOrder; // to show it right behind that one
        return entry.childID.isValid() && tables.settingsTable.setTimes(tables.versionTable.getSettingID(entry.childID), found.times(reading.date).text())
            && container->addChildren(added, true, true);
    });
    if (isStored) {
        neverWas.dismiss();
        ++reading.count;
    }
    return isStored;
}

/// Reads a version that the catalog has, too.
static bool readVersion(Reading &reading, const DbID &id, MasterSidecar::Version &found)
{
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
    AutoUser user;
    if (!version || version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0)
        return false;
    const AssetPtr<SettingsAsset> asset = version->settingsAsset();
    version->convertOldRegions(found.settings);
    const EditTimes there = found.times(reading.date);
    Settings joined = *asset->settings();
    const QMultiMap<int, NewSettingsItem> changes = asset->times().join(joined, found.settings, there).changes;
    const QString step = changes.isEmpty() ? QString() : SharedPhotos::stepsElsewhere(id.db, reading.master->filePathName(), reading.date, changes.values());
    reading.versions.push_back({asset, found.settings, there, step});
    return true;
}

static bool readVersions(Reading &reading, const MasterSidecar &sidecar)
{
    const AssetPtr<ImageMasterAsset> &master = reading.master;
    const QList<std::pair<DbID, qint64>> versions = versionsByBirth(*master);
    reading.count = versions.size();
    std::map<int, MasterSidecar::Version> inSidecar;
    EditTimes::Births here, there;
    for (const auto &[version, birth] : versions)
        here.insert(int(here.size()), birth);
    for (int item = 0; item < sidecar.count(); ++item)
        if (std::optional<MasterSidecar::Version> found = sidecar.version(item)) {
            there[item] = EditTimes(found->edits).birth();
            inSidecar.emplace(item, std::move(*found));
        }
    const auto [own, theirs] = EditTimes::commonNumbers(here, there);
    const QList<qint64> removed = birthsOf(master->dbId(), true).values();
    for (auto &[item, found] : inSidecar) {
        if (const int place = own.key(theirs[item], -1); place >= 0) {
            if (!readVersion(reading, versions[place].first, found))
                return false;
        } else if (!there[item] || !removed.contains(there[item])) { // false if the user has removed it here
            if (!addVersion(reading, found))
                return false;
            fileAgain(master);
        }
    }
    if (sidecar.wouldLoseVersions(int(versions.size())))
        return true;
    for (const auto &[place, number] : own.asKeyValueRange()) {
        const auto &[version, birth] = versions[place];
        if (theirs.values().contains(number) || (sidecar.count() > 0 && !birth))
            continue;
        // Not in the sidecar, as another computer hasn't read it yet, or a program has restored an older file
        SettingsTableItem row;
        row.id = CatalogTables::instance().versionTable.getSettingID(version);
        if (CatalogTables::instance().settingsTable.getItem(row) && !row.times.isEmpty())
            reading.dropped.append({row.id, JoinedVersion::isLacking});
    }
    return true;
}

/// Edits the versions as the user would, on the GUI thread. Returns false if nothing has changed.
static bool change(const Reading &reading)
{
    bool isChanged = false;
    for (const SidecarVersion &found : reading.versions) {
        const std::shared_ptr<const Settings> present = found.asset->settings();
        Settings joined = *present;
        EditTimes times = found.asset->times();
        const auto [changes, numbers] = times.join(joined, found.settings, found.times);
        if (!changes.isEmpty() || !numbers.isEmpty()) {
            const QString name = found.step.isEmpty() ? QCoreApplication::translate("FolderImportAsset", "Changed by another program") : found.step;
            Settings change;
            change.fromSettingsItems(changedRows(*present, joined), {}, false, true);
            const HistoryRecordPtr step = found.asset->edit(change, name);
            for (const auto &[before, now] : numbers.asKeyValueRange())
                step->note(SettingsHistoryRecord::renumbered, before, now);
            if (!changes.isEmpty())
                step->note(SettingsHistoryRecord::fromSidecar, {}, found.step);
            // Only if the sidecar has all versions
            if (qsizetype(reading.versions.size()) == reading.master->versions().size())
                reading.master->settingsTakenOver();
            isChanged = true;
        }
        found.asset->setTimes(times);
    }
    return isChanged;
}

/// Stores the changes, and only then the sidecar's date. If the program ends before, the sidecar is read again.
static void store(const Reading &reading, bool isChanged)
{
    const AssetPtr<ImageMasterAsset> &master = reading.master;
    QList<JoinedVersion> joined = reading.dropped;
    std::unique_lock rows(NewSettingsTable::s_rwLock);
    const bool isStored = std::ranges::all_of(reading.versions, [&](const SidecarVersion &found) {
        std::shared_ptr<const Settings> stored;
        SettingsTableItem row;
        row.id = found.asset->dbId();
        if (!found.asset->write(&stored) || !CatalogTables::instance().settingsTable.getItem(row))
            return false;
        const bool hasAll = EditTimes::valuesOf(*stored) == EditTimes::valuesOf(found.settings);
        joined.append({row.id, hasAll ? row.modifiedDate : BString(JoinedVersion::isLacking)});
        return true;
    });
    rows.unlock();
    if (isChanged || isStored) // the last run may have ended between storing and this call
        fileAgain(master);
    if (!isStored || !master->sidecarTakenOver(reading.known, reading.date, joined))
        return;
    const QString path = SidecarFiles::own(master->filePathName());
    if (!SidecarFiles::isOwn(path, reading.date) && SidecarFiles::s_afterSave)
        SidecarFiles::s_afterSave(path); // other catalogs may be waiting for this one
}

static void onWorker(const std::function<void()> &work) { AssetPtr<ImportWork>(new ImportWork(work))->waitRedispatch()->unlock(); }

/// Runs work again that has found another thread writing to the rows, as soon as that has finished.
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
        if (!std::ranges::all_of(reading.versions, [](const SidecarVersion &found) { return found.asset->valid(); })) {
            afterWriters([master = reading.master] { refreshPhoto(master->dbId()); });
        } else if (!rows) { // without reading the sidecar again, as thousands may be due, and each is stored in turn
            afterWriters([reading] { takeOver(reading); });
        } else {
            const bool isChanged = change(reading);
            onWorker([reading, isChanged] { store(reading, isChanged); });
        }
    }));
}

/// Copies a time that another program has corrected in the file to the versions, unless the user has changed theirs.
static void correctTime(const AssetPtr<ImageMasterAsset> &master, const ShotTimes &before, const ShotTimes &now)
{
    if (before.taken.isEmpty() || now.taken.isEmpty() || before.taken == now.taken)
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
            constexpr qsizetype wholeSeconds = 19; // the fraction is in another field of the file
            const auto said = [&](const Option<QString> &date) { return settings->settings()->mainLayer()->options->get(date); };
            if (said(Options::Date).left(wholeSeconds) != before.taken.left(wholeSeconds))
                return;
            // A file without a digitized date gives its last change instead. The date then follows the time of the shot
            const bool isLacking = now.digitized == now.changed && now.digitized != before.digitized
                && said(Options::DigitizedDateTime).left(wholeSeconds) == before.taken.left(wholeSeconds);
            const auto digitized = isLacking ? &ShotTimes::taken : &ShotTimes::digitized;
            Settings change(true);
            for (const auto &[date, old, next] : {std::tuple(Options::Date, before.taken, now.taken), {Options::DigitizedDateTime, before.*digitized, now.*digitized}})
                if (!next.isEmpty() && said(date).left(wholeSeconds) == old.left(wholeSeconds))
                    change.mainLayer()->options->set(date, next.left(wholeSeconds) + said(date).mid(wholeSeconds));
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
    SidecarFiles::makeDateUnique(ownSidecar);
    const QDateTime sidecarDate = MasterFileTable::readXmpDate(path);
    // Waits until the thread that wrote the last sidecar has stored its date
    std::unique_lock(SidecarFiles::turnAt(ownSidecar)).unlock();
    const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(id);
    Reading reading{master, file.xmpDate, sidecarDate, {}, {}};
    const bool isChanged = !MasterFileTable::isSameDate(file.fileDate, MasterFileTable::readFileDate(path));
    if (isChanged) {
        const ShotTimes times = timesOfShot(id);
        const QString shot = nameOfShot(id);
        if (!master->refresh())
            return QCoreApplication::translate("FolderImportAsset", "It has changed and can no longer be read.");
        if (const auto own = nameOfShot(id) != shot ? MasterSidecar::of(path, shot) : std::nullopt; own && own->count() > 0)
            master->queueOutdatedSidecar(true); // or after one more change, it would seem to be another photo's
        correctTime(master, times, timesOfShot(id));
    }
    const bool hasNewSidecar = !MasterFileTable::isSameDate(file.xmpDate, sidecarDate);
    if (isChanged || !hasNewSidecar)
        fileAgain(master);
    if (!hasNewSidecar)
        return {};
    const std::optional<MasterSidecar> content = MasterSidecar::of(path);
    if (MasterFileTable::readXmpDate(path) != sidecarDate)
        return refreshPhoto(id); // written meanwhile, perhaps by another program
    if (content && content->isOfAnother(nameOfShot(id)))
        return {}; // its own photo may still be missing, so only the user's next edit replaces it
    if (content && !readVersions(reading, *content))
        return master->versions().size() != reading.count ? refreshPhoto(id) : QCoreApplication::translate("FolderImportAsset", "Its sidecar file can't be read.");
    // Loaded here, as each store() that waits for it would take another thread, and thousands may be due
    master->exifAsset()->waitBlock(user);
    takeOver(reading);
    return {};
}
