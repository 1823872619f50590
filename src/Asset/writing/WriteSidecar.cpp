// How a master keeps its row and its own sidecar up to date.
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
#include "settings/store/OwnChanges.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"

#include <QFileInfo>

namespace {

/// A version with all that its item in the sidecar needs, as the catalog has stored it.
struct WrittenItem
{
    int place;
    AssetPtr<VersionAsset> version;
    std::shared_ptr<const Settings> settings;
    SettingsTableItem row;
};

/// What a sidecar says of the edits that it has.
struct Steps
{
    qint64 last; ///< from here
    QString all; ///< as OwnChanges has them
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
        quint64 before = m_edits - 1; // else earlier edits are still to be written
        done->compare_exchange_strong(before, before + 1);
    }
}

bool ImageMasterAsset::write(const BaseAssetPtr &)
{
    if (!isDirty())
        return true;
    // Cleared first: a change meanwhile counts as one of its own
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
        // If the sidecar can't be written, the next edit tries again, and so does the next start of the program
        const bool isWritten = !sidecar || justWrite();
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

/// The packet for the file; what is in the file already stays. Keeps a copy of what others have written and would be lost.
static QByteArray nextSidecar(const QString &path, const QByteArray &old, bool changedByOthers, const std::vector<WrittenItem> &items, int count,
                              Steps *steps = nullptr)
{
    bool damaged = false;
    std::optional<MasterSidecar> sidecar;
    try {
        sidecar.emplace(old);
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
    QByteArray content = sidecar->serialize();
    if (steps && content != old && !items.empty()) {
        sidecar->setSteps(OwnChanges::nextSteps(items.front().row.id, steps->last, sidecar->steps()));
        content = sidecar->serialize();
    }
    if (steps)
        steps->all = sidecar->steps();
    const auto isAnyLost = [&] {
        const MasterSidecar theirs(old);
        return std::ranges::any_of(items, [&theirs](const WrittenItem &item) {
            const std::optional<MasterSidecar::Version> version = theirs.version(item.place);
            return version && version->settings.mainLayer() && !wereHere(item.version->settingsAsset(), version->settings);
        });
    };
    if (!old.isEmpty() && content != old && (damaged || unread || (changedByOthers && isAnyLost()))) {
        const QString copy = SidecarFiles::keepOld(path, old);
        showSidecarStatus(QObject::tr("%1 was changed by another program. It is kept as %2.").arg(QFileInfo(path).fileName(), QFileInfo(copy).fileName()));
    }
    return content;
}

/// Takes the settings as the catalog has stored them: if the program ended right after a newer edit went to the sidecar, the catalog
/// wouldn't know that edit. False while the settings can't be stored.
static bool takeStored(WrittenItem &item)
{
    SettingsAsset &settings = *item.version->settingsAsset();
    item.row.id = settings.dbId();
    return settings.write(&item.settings) && CatalogTables::instance().settingsTable.getItem(item.row);
}

static bool load(const QList<DbID> &versions, std::vector<WrittenItem> &items, AutoUser &user)
{
    for (int place = 0; place < versions.size(); ++place) {
        const AssetPtr<VersionAsset> version(AssetManager::instance()->getAsset(versions[place]));
        if (!version)
            continue; // removed: its item stays as it is
        if (version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0)
            return false;
        items.push_back({place, version, {}, {}});
    }
    return true;
}

/// All versions as they are now.
static bool loadStored(const ImageMasterAsset &master, std::vector<WrittenItem> &items, AutoUser &user)
{
    if (!load(master.versions(), items, user))
        return false;
    std::unique_lock rows(NewSettingsTable::s_rwLock);
    if (std::ranges::all_of(items, [](const WrittenItem &item) { return item.version->settingsAsset()->valid(); }))
        return std::ranges::all_of(items, takeStored);
    rows.unlock(); // others have written to the rows since
    items.clear();
    return loadStored(master, items, user);
}

/// When the photo was last edited, in seconds since 1970. Zero if its sidecar has all.
static quint64 unwrittenEdit(const DbID &master)
{
    BSqlQuery query(master.db, false);
    query.exec(QStringLiteral("SELECT strftime('%s', max(S.modifiedDate)) FROM Version V JOIN Settings S ON S.id = V.settingID JOIN MasterFile F ON F.id = "
                              "V.masterID WHERE V.masterID = ? AND V.remove = 0 AND S.modifiedDate > F.xmpDate"),
               {master.id});
    return query.next() ? query.number(0) : 0;
}

/// What other catalogs couldn't write, as before a crash or on a protected disk, would later replace what is written now: so it goes first.
static void writeOlderEdits(const DbID &own, const QString &photo)
{
    constexpr quint64 usualWait = 3; // until then they are about to write it
    const quint64 edited = unwrittenEdit(own);
    if (!edited)
        return;
    for (const MasterFileTableItem &row : SharedPhotos::rowsElsewhere(own.db, photo)) {
        const quint64 theirs = unwrittenEdit(row.id);
        if (!theirs || theirs + usualWait > edited || !ImageMasterAsset::sidecarsWanted(row.id.db))
            continue;
        const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(row.id);
        AutoUser user;
        if (master && master->waitBlock(user) == 0)
            master->justWrite();
    }
}

/// Notes the sidecar's date, and that it has what stands in these rows.
static bool storeWritten(MasterFileTableItem &file, const QDateTime &written, const std::vector<WrittenItem> &items, const Steps &steps)
{
    SettingsTables &tables = SettingsTables::instance();
    BSqlQuery query(file.id.db, true);
    file.setXmpDate(written);
    return query.inTransaction([&] {
        return CatalogTables::instance().masterFileTable.updateXmpDate(file) && tables.revisions.writeRevision(file.id.db, {}, steps.last) >= 0
            && std::ranges::all_of(items, [&](const WrittenItem &item) {
                   return CatalogTables::instance().settingsTable.setSidecarDate(item.row.id, written, item.row.modifiedDate)
                       && tables.history.setWritten(item.row.id, item.row.currentHistory, steps.all);
               });
    });
}

/// Whether the sidecar has versions that are to come into the catalog before it is replaced. One that is earlier than the one that the catalog knows
/// may be from a backup, and would take back all edits since, or from a program whose clock is behind, which has gone on from the latest.
static bool isNews(const DbID &master, const QString &photo, const BString &known, const QDateTime &date, const std::vector<WrittenItem> &items)
{
    constexpr int longestEdit = 3; // another program's may have been ready before the one that it has replaced
    if (!date.isValid() || MasterFileTable::isSameDate(known, date))
        return false;
    MasterFileTableItem latest;
    latest.setXmpDate(date.addSecs(longestEdit));
    const std::optional<MasterSidecar> sidecar = MasterSidecar::of(photo);
    const bool isUnread = sidecar && recallUnread(master, *sidecar).has_value();
    const auto isToComeIn = [&, isEarlier = latest.xmpDate <= known](const WrittenItem &item) {
        const std::optional<MasterSidecar::Version> version = sidecar->version(item.place);
        return version && (!isEarlier || isUnread || goesOn(item.version->settingsAsset(), version->settings));
    };
    return sidecar && std::ranges::any_of(items, isToComeIn);
}

bool ImageMasterAsset::justWrite(const QDateTime &joined)
{
    QDateTime known = joined;
    for (;;)
        if (const std::optional<bool> isWritten = writeOnce(known))
            return *isWritten;
}

std::optional<bool> ImageMasterAsset::writeOnce(QDateTime &joined)
{
    AutoUser user;
    const QList<DbID> versions = this->versions();
    std::vector<WrittenItem> items;
    if (!load(versions, items, user))
        return false;

    const BString photo = filePathName();
    const QString path = SidecarFiles::own(photo);
    writeOlderEdits(dbId(), photo);
    std::unique_lock fileTurn(SidecarFiles::turnAt(path));
    MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(dbId());
    if (!file.id.isValid() || !hasItsFile(file, photo)) // another photo there would get these edits, and this one lose them
        return false;
    if (joined.isValid())
        file.setXmpDate(joined);
    SidecarFiles::tellApart(path);
    const QDateTime present = MasterFileTable::readXmpDate(photo);
    if (!hasWrittenSidecar(present) && isNews(dbId(), photo, file.xmpDate, present, items)) {
        fileTurn.unlock(); // photos are waited for
        if (refreshPhoto(dbId()).isEmpty())
            return true; // what was changed there comes in first, and then all is written
        fileTurn.lock();
    }
    // Only now: these include what has come from the sidecar that is replaced
    std::unique_lock rows(NewSettingsTable::s_rwLock);
    if (!std::ranges::all_of(items, [](const WrittenItem &item) { return item.version->settingsAsset()->valid(); }))
        return std::nullopt; // others have written to the rows since
    const quint64 until = OwnChanges::instance().now();
    Steps steps{SettingsTables::instance().revisions.drawRevision(dbId().db), {}}; // later than all that goes there, and before what doesn't
    if (!std::ranges::all_of(items, takeStored))
        return false;
    rows.unlock();
    QDateTime written;
    bool hasNews = false;
    try {
        const std::shared_lock writing(SidecarFiles::s_writing);
        if (!QFile::exists(photo) || !CatalogTables::instance().masterFileTable.getItem(dbId()).id.isValid()) // it has just left
            return false;
        std::lock_guard turn(m_sidecarLock);
        written = SidecarFiles::change(path, [&](const QByteArray &old, const QDateTime &date) {
            const bool changedByOthers = date.isValid() && date != m_sidecarWritten && !MasterFileTable::isSameDate(file.xmpDate, date);
            hasNews = changedByOthers && date != present;
            return hasNews ? old : nextSidecar(path, old, changedByOthers, items, int(versions.size()), &steps);
        });
        if (!hasNews) {
            m_sidecarWritten = written;
            takeReading(beginReading());
        }
    } catch (const std::runtime_error &error) {
        showSidecarStatus(QObject::tr("Unable to write XMP %1: %2").arg(QFileInfo(path).fileName(), QString::fromUtf8(error.what())));
        return false;
    }
    const bool isRenamed = !hasNews && filePathName() != photo; // meanwhile
    if (isRenamed && !QFile::exists(photo))
        QFile::remove(path); // or the next photo with the old name would get these edits
    if (hasNews || isRenamed) {
        joined = {};
        return std::nullopt;
    }
    if (!storeWritten(file, written, items, steps))
        return false;
    for (const WrittenItem &item : items)
        OwnChanges::instance().written(item.row.id, until);
    return true;
}

bool ImageMasterAsset::writeBeforeCopy() { return QFileInfo(QFileInfo(filePathName()).path()).isWritable() && justWrite(); }

bool ImageMasterAsset::writeSidecarOf(const QString &copy)
{
    AutoUser user;
    std::vector<WrittenItem> items;
    if (!loadStored(*this, items, user))
        return false;
    const QString path = SidecarFiles::own(copy);
    if (QFile sidecar(path); sidecar.exists()) // it has its protection from the original, as on a CD
        sidecar.setPermissions(sidecar.permissions() | QFile::WriteOwner);
    try {
        SidecarFiles::change(path, [&](const QByteArray &old, const QDateTime &) { return nextSidecar(path, old, false, items, int(versions().size())); });
        return true;
    } catch (const std::runtime_error &error) {
        showSidecarStatus(QObject::tr("Unable to write XMP %1: %2").arg(QFileInfo(path).fileName(), QString::fromUtf8(error.what())));
        return false;
    }
}

QByteArray ImageMasterAsset::newSidecar()
{
    AutoUser user;
    std::vector<WrittenItem> items;
    return loadStored(*this, items, user) ? nextSidecar({}, {}, false, items, int(versions().size())) : QByteArray();
}

bool ImageMasterAsset::takeReading(quint64 reading)
{
    for (quint64 last = m_lastTaken; last < reading;)
        if (m_lastTaken.compare_exchange_weak(last, reading))
            return true;
    return false;
}

/// Settings that hold more than the sidecar get a later date than it.
static bool storeTakeOver(const DbID &master, const QDateTime &date, const QList<DbID> &settings, bool isOld, const QString &steps)
{
    CatalogTables &tables = CatalogTables::instance();
    MasterFileTableItem file;
    file.id = master;
    file.setXmpDate(date);
    BSqlQuery query(master.db, true);
    return query.inTransaction([&] {
        return tables.masterFileTable.updateXmpDate(file) && std::ranges::all_of(settings, [&](const DbID &id) {
            SettingsTableItem row;
            row.id = id;
            return tables.settingsTable.getItem(row)
                && tables.settingsTable.setSidecarDate(id, date, isOld || OwnChanges::instance().knows(id) ? BString() : row.modifiedDate)
                && (isOld || OwnChanges::instance().noteSteps(id, steps));
        });
    });
}

bool ImageMasterAsset::sidecarTakenOver(const QDateTime &date, const QList<DbID> &settings, bool isOld, const QString &steps)
{
    if (isOld && sidecarsWanted() && justWrite(date))
        return true;
    if (!storeTakeOver(dbId(), date, settings, isOld, steps))
        return false;
    if (!isOld && sidecarsWanted() && !MasterRows::withSettingsOnlyHere(dbId().db, dbId().id).isEmpty())
        justWrite();
    return true;
}

bool ImageMasterAsset::hasWrittenSidecar(const QDateTime &date)
{
    std::lock_guard turn(m_sidecarLock);
    return date.isValid() && date == m_sidecarWritten;
}

void ImageMasterAsset::queueOutdatedSidecar()
{
    if (!sidecarsWanted() || !fileExists() || MasterRows::withSettingsOnlyHere(dbId().db, dbId().id).isEmpty())
        return;
    // Else each start would tell the user again
    if (!QFileInfo(QFileInfo(filePathName()).path()).isWritable() || !SidecarFiles::refusal(SidecarFiles::own(filePathName())).isEmpty())
        return;
    // The writer of the sidecar loads the photo first, and so comes here, too: then the photo is in the queue already
    XmpExportTable &queue = CatalogTables::instance().bXmpExportTable;
    const auto isQueued = [&] {
        BSqlQuery query(DbManager::instance()->rootConnection(), false);
        query.exec(QStringLiteral("SELECT 1 FROM %1 WHERE db = ? AND id = ?").arg(queue.tableName()), {DbManager::instance()->guid(dbId().db).toString(), dbId().id});
        return query.next();
    };
    if (!isQueued() && queue.addMaster(dbId(), dbId().db == DbManager::s_tmpDb))
        AssetHub::instance()->send(new OnGuiThread([] { XmpManager::instanceZoltri()->itemAdded(); }));
}
