// How a master updates its row and the program's own sidecar.
#include "Asset/import/PhotoOfFile.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Preferences.h"
#include "core/values/BError.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/scheduler/ProgramEnd.h"

#include <QFileInfo>

enum class Attempt {
    Succeeded,
    Failed,
    Overtaken, ///< the sidecar, the settings or the file name have changed meanwhile: start again
};

namespace {

/// A version with all that the sidecar contains of it, as stored in the catalog.
struct WrittenItem
{
    int place;
    AssetPtr<VersionAsset> version;
    std::shared_ptr<const Settings> settings;
    SettingsTableItem row;
    EditTimes times;
};

}

static void showSidecarStatus(const QString &text)
{
    qWarning().noquote() << text;
    AssetHub::instance()->send(new OnGuiThread([text] { UserPrompt::instance().showStatus(text); }));
}

void ImageMasterAsset::correctSize(QSize size)
{
    if (size.isEmpty() || size == mipSize(0) || !hasItsFile(CatalogTables::instance().masterFileTable.getItem(dbId()), filePathName()))
        return;
    changeItem([size](MasterTableItem &row) {
        row.fileWidth = unsigned(size.width());
        row.fileHeight = unsigned(size.height());
    });
    update();
}

bool ImageMasterAsset::sidecarsWanted(DbIndex catalog)
{
    return catalog == DbManager::s_tmpDb || Preferences::current()->allowCatalogXmpCreation;
}

bool ImageMasterAsset::hasUnwrittenEdits() const
{
    return sidecarsWanted() && (m_edits != m_writtenEdits || !MasterRows::withSettingsOnlyHere(dbId().db, dbId().id).isEmpty());
}

void ImageMasterAsset::settingsChanged()
{
    ++m_edits;
    setDirty(true);
}

void ImageMasterAsset::settingsTakenOver()
{
    for (std::atomic<quint64> *const done : {&m_triedEdits, &m_writtenEdits}) {
        quint64 before = m_edits - 1; // otherwise, earlier edits are still to be written
        done->compare_exchange_strong(before, before + 1);
    }
}

bool ImageMasterAsset::write(const BaseAssetPtr &)
{
    if (!isDirty())
        return true;
    // Cleared first, so that a change meanwhile sets it again
    setDirty(false);
    const quint64 edits = m_edits;
    const bool sidecar = sidecarsWanted() && m_triedEdits.exchange(edits) != edits;
    const auto keepWaiting = [&] {
        setDirty(true);
        if (sidecar)
            m_triedEdits = edits - 1;
    };
    try {
        if (item().id.isValid() && !update()) {
            keepWaiting();
            return false;
        }
        // A failed sidecar is tried again after the next edit, at the next start, or when its missing photo is back
        const bool isWritten = !sidecar || updateSidecar();
        if (!isWritten)
            setDirty(true);
        else if (sidecar)
            m_writtenEdits = edits;
        return isWritten;
    } catch (const BError &error) {
        error.printMessage();
        keepWaiting();
        return false;
    } catch (...) {
        keepWaiting();
        throw;
    }
}

/// Returns the new content of the sidecar, including what other programs have added to it. If this program can't read
/// the old versions, or if they belong to another shot, it keeps a copy of the old file.
static QByteArray nextSidecar(const QString &path, const QByteArray &old, const std::vector<WrittenItem> &items, int count, const QString &shot)
{
    bool damaged = false;
    std::optional<MasterSidecar> sidecar;
    try {
        sidecar.emplace(old, shot);
    } catch (const XmpError &error) {
        qWarning().noquote() << "The sidecar is damaged, and written anew:" << path << error.what();
        damaged = true;
        sidecar.emplace(QByteArray());
    }
    bool unread = sidecar->wouldLoseVersions(count);
    const auto fill = [&] {
        sidecar->setCount(count);
        for (const WrittenItem &item : items)
            sidecar->setVersion(item.place, item.version->name(), *item.settings);
    };
    try {
        fill();
    } catch (const XmpError &) {
        unread = true;
        sidecar->clear();
        fill();
    }
    sidecar->setShot(shot);
    // If only the edit times differ, nothing is written. Otherwise, two computers would answer each other forever. But
    // if the user has set a value again, others need its new time
    const bool isSetAgain = std::ranges::any_of(items, [](const WrittenItem &item) { return !item.row.changed.isEmpty(); });
    if (!isSetAgain && sidecar->serialize() == old)
        return old;
    for (const WrittenItem &item : items)
        sidecar->setEdits(item.place, item.times.text(true));
    if (!old.isEmpty() && (damaged || unread)) {
        const QString copy = SidecarFiles::keepOld(path, old);
        showSidecarStatus(QObject::tr("%1 was changed by another program. It is kept as %2.").arg(QFileInfo(path).fileName(), QFileInfo(copy).fileName()));
    }
    return sidecar->serialize();
}

/// Returns the date of the new file. Empty after a failure, of which the user is told.
static std::optional<QDateTime> changeSidecar(const QString &path, const std::function<QByteArray(const QByteArray &old, const QDateTime &date)> &make)
try {
    return SidecarFiles::change(path, make);
} catch (const std::runtime_error &error) {
    showSidecarStatus(QObject::tr("Unable to write XMP %1: %2").arg(QFileInfo(path).fileName(), QString::fromUtf8(error.what())));
    return std::nullopt;
}

static bool load(const QList<std::pair<DbID, qint64>> &versions, std::vector<WrittenItem> &items, AutoUser &user)
{
    for (int place = 0; place < versions.size(); ++place) {
        const AssetPtr<VersionAsset> version(AssetManager::instance()->getAsset(versions[place].first));
        if (!version)
            continue; // removed: the sidecar keeps its item
        if (version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0)
            return false;
        items.push_back({place, version, {}, {}, {}});
    }
    return true;
}

/// Gets the settings as stored in the catalog, and stores pending edits first. Otherwise, the sidecar could get an edit
/// that the catalog doesn't have if the program ends right afterwards.
static Attempt takeStored(std::vector<WrittenItem> &items)
{
    const std::unique_lock rows(NewSettingsTable::s_rwLock);
    if (!std::ranges::all_of(items, [](const WrittenItem &item) { return item.version->settingsAsset()->valid(); }))
        return Attempt::Overtaken;
    const bool areStored = std::ranges::all_of(items, [](WrittenItem &item) {
        SettingsAsset &settings = *item.version->settingsAsset();
        item.row.id = settings.dbId();
        return settings.write(&item.settings, &item.times) && CatalogTables::instance().settingsTable.getItem(item.row);
    });
    return areStored ? Attempt::Succeeded : Attempt::Failed;
}

/// Loads the stored settings of all versions.
static bool loadStored(const ImageMasterAsset &master, std::vector<WrittenItem> &items, AutoUser &user)
{
    for (;;) {
        items.clear();
        if (!load(versionsByBirth(master), items, user))
            return false;
        if (const Attempt taken = takeStored(items); taken != Attempt::Overtaken)
            return taken == Attempt::Succeeded;
    }
}

/// Stores the sidecar's date, and in the same transaction what `storeVersions` writes.
static bool storeDate(const DbID &master, const QDateTime &date, const std::function<bool(SettingsTable &)> &storeVersions)
{
    CatalogTables &tables = CatalogTables::instance();
    MasterFileTableItem file;
    file.id = master;
    file.setXmpDate(date);
    return BSqlQuery(master.db, true).inTransaction([&] { return tables.masterFileTable.updateXmpDate(file) && storeVersions(tables.settingsTable); });
}

/// True if others have written versions into the sidecar, which the catalog has to take over before replacing it.
static bool hasNews(const QString &photo, const BString &known, const QDateTime &date, const std::vector<WrittenItem> &items, const QString &shot)
{
    if (!date.isValid() || MasterFileTable::isSameDate(known, date))
        return false;
    const std::optional<MasterSidecar> sidecar = MasterSidecar::of(photo, shot);
    return sidecar && std::ranges::any_of(items, [&](const WrittenItem &item) { return sidecar->version(item.place).has_value(); });
}

bool ImageMasterAsset::updateSidecar()
{
    const bool wasThere = QFile::exists(filePathName());
    QDateTime own;
    Attempt result;
    do
        result = tryUpdateSidecar(own);
    while (result == Attempt::Overtaken);
    // If the photo was missing, the master checks the file again, and queues the sidecar when the photo is back
    if (result == Attempt::Failed)
        fileExistsHint(wasThere && QFile::exists(filePathName()));
    return result == Attempt::Succeeded;
}

Attempt ImageMasterAsset::tryUpdateSidecar(QDateTime &own)
{
    AutoUser user;
    const QList<std::pair<DbID, qint64>> versions = versionsByBirth(*this);
    std::vector<WrittenItem> items;
    if (!load(versions, items, user))
        return Attempt::Failed;

    const BString photo = filePathName();
    const QString path = SidecarFiles::own(photo);
    std::unique_lock fileTurn(SidecarFiles::turnAt(path));
    MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(dbId());
    // Otherwise, another photo that has this name now would get these edits, and this photo would lose them
    if (!file.id.isValid() || !hasItsFile(file, photo))
        return Attempt::Failed;
    SidecarFiles::makeDateUnique(path);
    const QDateTime present = MasterFileTable::readXmpDate(photo);
    if (std::ranges::any_of(items, [](const WrittenItem &item) { return item.version->settingsAsset()->hasLost(); })) {
        file.setXmpDate({}); // so that the sidecar counts as changed by others
        if (!CatalogTables::instance().masterFileTable.updateXmpDate(file))
            return Attempt::Failed;
        for (const WrittenItem &item : items)
            item.version->settingsAsset()->lossIsNoted();
    }
    const QString shot = nameOfShot(dbId());
    if (present != own && hasNews(photo, file.xmpDate, present, items, shot)) {
        fileTurn.unlock(); // refreshPhoto() blocks until assets are loaded
        if (ProgramEnd::hasBegun()) // there is no time to take over the changes
            return writeUnstored() ? Attempt::Succeeded : Attempt::Failed;
        if (refreshPhoto(dbId()).isEmpty())
            return Attempt::Succeeded; // see sidecarTakenOver(), which also writes the sidecar
        fileTurn.lock();
    }
    // Only now, so that the settings include what was taken over from the old sidecar
    if (const Attempt taken = takeStored(items); taken != Attempt::Succeeded)
        return taken;
    std::shared_lock writing(SidecarFiles::s_writing);
    // The photo may just have been removed
    if (!QFile::exists(photo) || !CatalogTables::instance().masterFileTable.getItem(dbId()).id.isValid())
        return Attempt::Failed;
    bool isOvertaken = false;
    const std::optional<QDateTime> written = changeSidecar(path, [&](const QByteArray &old, const QDateTime &date) {
        isOvertaken = date.isValid() && date != present && !MasterFileTable::isSameDate(file.xmpDate, date);
        return isOvertaken ? old : nextSidecar(path, old, items, int(versions.size()), shot);
    });
    writing.unlock();
    if (!written)
        return Attempt::Failed;
    const bool isRenamed = !isOvertaken && filePathName() != photo;
    if (isRenamed && !QFile::exists(photo))
        QFile::remove(path); // otherwise, the next photo with the old name would get these edits
    if (isRenamed)
        own = *written;
    if (isOvertaken || isRenamed)
        return Attempt::Overtaken;
    const bool isNoted = storeDate(dbId(), *written, [&](SettingsTable &table) {
        return std::ranges::all_of(items, [&](const WrittenItem &item) {
            return table.setTimes(item.row.id, item.times.text(), item.row.modifiedDate) && table.setSidecarDate(item.row.id, *written, item.row.modifiedDate);
        });
    });
    return isNoted ? Attempt::Succeeded : Attempt::Failed;
}

/// Returns the next sidecar, merged with others' changes in the old one, for a catalog that can't take them over first.
static QByteArray joinedSidecar(const QString &path, const QByteArray &old, const QDateTime &date, std::vector<WrittenItem> items, int count, const QString &shot)
{
    try {
        const MasterSidecar sidecar(old, shot);
        EditTimes::Births here, there;
        for (const WrittenItem &item : items)
            here[item.place] = item.times.birth();
        for (int place = 0; place < sidecar.count(); ++place)
            if (const std::optional<MasterSidecar::Version> found = sidecar.version(place))
                there[place] = EditTimes(found->edits).birth();
        const auto [own, theirs] = EditTimes::commonNumbers(here, there);
        count = sidecar.count();
        for (WrittenItem &item : items) {
            item.place = theirs.key(own[item.place], count); // new versions are added at the end
            count = std::max(count, item.place + 1);
            if (std::optional<MasterSidecar::Version> found = sidecar.version(item.place)) {
                item.version->convertOldRegions(found->settings);
                Settings both = *item.settings;
                item.times.join(both, found->settings, found->times(date));
                item.settings = std::make_shared<const Settings>(both);
            }
        }
    } catch (const XmpError &) { // nextSidecar() keeps a copy of the old file
    }
    return nextSidecar(path, old, items, count, shot);
}

bool ImageMasterAsset::writeUnstored()
{
    AutoUser user;
    const QList<std::pair<DbID, qint64>> versions = versionsByBirth(*this);
    std::vector<WrittenItem> items;
    const BString photo = filePathName();
    // Empty if this row is damaged
    MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(dbId());
    file.id = dbId();
    if (!hasItsFile(file, photo) || !load(versions, items, user))
        return false;
    const QString path = SidecarFiles::own(photo);
    const std::lock_guard fileTurn(SidecarFiles::turnAt(path));
    for (WrittenItem &item : items) {
        const AssetPtr<SettingsAsset> settings = item.version->settingsAsset();
        const std::lock_guard lock(*settings->dataLock());
        item.settings = settings->settings();
        item.times = settings->times();
    }
    const QString shot = nameOfShot(dbId());
    const std::shared_lock writing(SidecarFiles::s_writing);
    return changeSidecar(path, [&](const QByteArray &old, const QDateTime &date) { return joinedSidecar(path, old, date, items, int(versions.size()), shot); }).has_value();
}

bool ImageMasterAsset::writeBeforeCopy() { return QFileInfo(QFileInfo(filePathName()).path()).isWritable() && updateSidecar(); }

bool ImageMasterAsset::writeSidecarOf(const QString &copy)
{
    AutoUser user;
    std::vector<WrittenItem> items;
    if (!loadStored(*this, items, user))
        return false;
    const QString path = SidecarFiles::own(copy);
    // The copy of a write-protected sidecar is write-protected, too, for example from a CD
    if (QFile sidecar(path); sidecar.exists())
        sidecar.setPermissions(sidecar.permissions() | QFile::WriteOwner);
    const QString shot = nameOfShot(dbId());
    return changeSidecar(path, [&](const QByteArray &old, const QDateTime &) { return nextSidecar(path, old, items, int(versions().size()), shot); }).has_value();
}

QByteArray ImageMasterAsset::newSidecar()
{
    AutoUser user;
    std::vector<WrittenItem> items;
    return loadStored(*this, items, user) ? nextSidecar({}, {}, items, int(versions().size()), nameOfShot(dbId())) : QByteArray();
}

bool ImageMasterAsset::sidecarTakenOver(const BString &known, const QDateTime &date, const QList<JoinedVersion> &versions)
{
    // A thread that writes the sidecar stores later times
    std::unique_lock turn(SidecarFiles::turnAt(SidecarFiles::own(filePathName())));
    const auto storeVersions = [&](SettingsTable &table) {
        return std::ranges::all_of(versions, [&](const JoinedVersion &version) { return table.setSidecarDate(version.settings, date, version.edited); });
    };
    if (CatalogTables::instance().masterFileTable.getItem(dbId()).xmpDate != known || !storeDate(dbId(), date, storeVersions))
        return false;
    turn.unlock();
    if (sidecarsWanted() && !MasterRows::withSettingsOnlyHere(dbId().db, dbId().id).isEmpty())
        updateSidecar();
    return true;
}

void ImageMasterAsset::queueOutdatedSidecar(bool namesFormerShot)
{
    if (!sidecarsWanted() || !fileExists() || (!namesFormerShot && MasterRows::withSettingsOnlyHere(dbId().db, dbId().id).isEmpty()))
        return;
    if (SidecarFiles::isClosed(SidecarFiles::own(filePathName())))
        return; // otherwise, the user would get the same error at each start
    // The writer of the sidecar loads the photo first, and so gets here, too. The photo is in the queue already then
    XmpExportTable &queue = CatalogTables::instance().bXmpExportTable;
    const auto isQueued = [&] {
        BSqlQuery query(DbManager::instance()->rootConnection(), false);
        query.exec(QStringLiteral("SELECT 1 FROM %1 WHERE db = ? AND id = ?").arg(queue.tableName()), {DbManager::instance()->guid(dbId().db).toString(), dbId().id});
        return query.next();
    };
    if (!isQueued() && queue.addMaster(dbId(), dbId().db == DbManager::s_tmpDb))
        AssetHub::instance()->send(new OnGuiThread([] { XmpManager::instanceZoltri()->itemAdded(); }));
}
