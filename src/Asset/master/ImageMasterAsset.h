#pragma once

#include "Asset/master/ChildAssets.h"
#include "catalog/tables/MasterTable.h"
#include "tasks/io/IoAsset.h"

#include <QDateTime>
#include <QSize>
#include <QStringList>

class CameraReaderAsset;
class ExifAsset;
class ImageMasterAllocator;
class OriginalPreviewAsset;
class OriginalThumbAsset;
class QFileInfo;
class RawDataAsset;
class Settings;
class UnCompressedRawDataAsset;
struct JoinedVersion;
enum class Attempt;

/// An image file of a catalog: its folder and name, its row, and its versions. Creates what is derived from the file
/// itself: reader, metadata, raw data, embedded pictures. Versions read their pixels through it.
///
///     AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(fileName, "Master", folder);
///     master->need(user);
///     master->exifAsset()->need(user);
///     show(master->exifAsset()->exifList());
///
/// All functions return copies and are thread-safe.
class ImageMasterAsset : public IoAsset
{
public:
    /// Called by the allocator. `folder`: a row of table Paths.
    ImageMasterAsset(const BString &fileName, const DbID &folder);
    ~ImageMasterAsset() override;

    /// True if the master's row is loaded.
    bool valid() override;
    TMReturnStatus run() override;
    /// Does the work of run() on this thread: loads the master's row and its versions, or creates the row of a new
    /// file. Returns false if it can't get the folder or the row. Imports call it in their transaction.
    bool runInline();
    QString caption() override;

    // --- The file

    /// The path on this computer.
    BString filePathName() const;
    /// True if the file existed when the master last checked. Followers are notified of changes.
    bool fileExists() const { return m_fileExists; }
    /// Tells if a reader has found the file. If that differs from fileExists(), the master checks again.
    void fileExistsHint(bool exists);
    /// True if the file or its sidecar has changed since the catalog last read it.
    bool isStale(bool ignoreSidecar) const;
    /// Updates the file's folder and name in memory, after it was moved or renamed.
    void rekey(const BString &fileName, const DbID &folder);
    /// Called when the file is another photo's now. The next request for its name creates a new master.
    void releaseName();
    /// Takes the folder and name from the row, and reads the file there. Releases the name if the photo was removed.
    void followRow();

    // --- Its row

    MasterTableItem item() const;
    /// The name of the reader, such as "GenericJpeg" or "CanonCR2".
    BString getCamera() const { return item().camera; }
    /// The picture's size divided by 2^mip, rounded.
    QSize mipSize(int mip) const;
    /// The container entry that shows the master's own version.
    HID masterVersionHID() const { return item().masterVersionHID; }
    /// Changes the row in memory; write() stores it.
    template <class Change> void changeItem(Change change)
    {
        std::lock_guard lock(*dataLock());
        change(m_item);
        setDirty(true);
    }
    /// Stores the row.
    bool update();
    /// Stores the picture's size and the reader's name. False if there is no reader, or the row can't be written.
    bool updateProperties();
    /// Stores another size if the file has it, instead of the one in the row.
    void correctSize(QSize size);

    // --- Assets derived from the file, created at the first request; never null

    AssetPtr<CameraReaderAsset> cameraReaderAsset();
    AssetPtr<ExifAsset> exifAsset();
    AssetPtr<RawDataAsset> rawDataAsset();
    AssetPtr<UnCompressedRawDataAsset> unCompressedRawDataAsset();
    AssetPtr<OriginalPreviewAsset> originalPreviewAsset();
    AssetPtr<OriginalThumbAsset> originalThumbAsset();
    /// For assets that later rooms derive, such as noise profiles.
    ChildAssets &children() { return m_children; }
    /// Called when the file has changed. Reads its metadata and thumbnail again, and stores them with the file's new
    /// date. Other derived assets are created again on request. Returns false and changes nothing if it can't be read.
    bool refresh();
    /// Releases the pixels, so that the next request reads them from the file again.
    void forgetPicture();
    /// Restarts the versions in memory with the current camera reader.
    void photoChanged();

    // --- Its versions

    QList<DbID> versions() const;
    /// Reads the list from the catalog again.
    void reloadVersions();
    static BString newVersionName(const BString &file, const QList<DbID> &others);
    // Add a version, and return its id, which is invalid after a failure.
    /// A version without a name is named by its uuid. Rating, label and tag come from the main layer of the values.
    DbID addVersion(const DbID &settings, const DbID &importSettings, const QString &name, const Settings &values, const QString &sortDate);
    /// Also stores the values: as the version's settings, and as its import settings. Call it in a transaction.
    DbID addVersion(const QString &name, const Settings &values, const QString &sortDate);
    // Change the list in memory. It keeps the catalog's order, as the sidecar identifies versions by position.
    void appendVersion(const DbID &version);
    void removeVersion(const DbID &version);
    /// Called when the master was removed from the catalog. The next request for its file creates a new master.
    void dissociate();

    // --- Sidecars

    /// A version's settings have changed: the next write() also writes the sidecar.
    void settingsChanged();
    /// Called when the last change came from the sidecar. It isn't written back, because other computers would treat
    /// keywords in another order as an edit by the user.
    void settingsTakenOver();
    /// Stores all changes: the row, and if the catalog uses sidecars, the program's own sidecar. Returns false after a
    /// failure; everything then remains to be written. Blocks until the versions' settings are loaded, so hold no lock.
    bool write(const BaseAssetPtr & = {}) override;
    /// Updates the program's own sidecar. If others have changed it, the catalog takes over their changes first, and
    /// the sidecar is written soon afterwards. Tells the user of a failure.
    bool updateSidecar();
    /// Writes edits to the sidecar that a damaged catalog can't store. A restored backup reads them from there.
    bool writeUnstored();
    /// Updates the sidecar before the photo is copied with it. Returns false without a message if the folder is
    /// write-protected. Call writeSidecarOf() for the copy then.
    bool writeBeforeCopy();
    bool writeSidecarOf(const QString &copy);
    /// Returns what writeSidecarOf() would write if there is no sidecar. Empty after a failure.
    QByteArray newSidecar();
    /// True if the catalog writes its changes to sidecars.
    bool sidecarsWanted() const { return sidecarsWanted(path().db); }
    static bool sidecarsWanted(DbIndex catalog);
    /// True if there are edits that still have to be written to the sidecar.
    bool hasUnwrittenEdits() const;
    /// Called after the catalog has stored the changes from the sidecar of this date. Stores the date, and adds the
    /// catalog's own edits to the sidecar. Returns false if the date stored before isn't `known` any more, or if the
    /// new one can't be stored.
    bool sidecarTakenOver(const BString &known, const QDateTime &date, const QList<JoinedVersion> &versions);
    /// Schedules the sidecar for writing if it lacks edits, as after a crash. `namesFormerShot`: also if it still
    /// contains the shot's name from before the photo's file changed.
    void queueOutdatedSidecar(bool namesFormerShot = false);
    /// Sets what a folder import adds to the versions that read() creates: keywords for all, and presets for the first
    /// one. `unwritten`: the content to read instead of a sidecar that can't be written.
    void setImport(const BString &keywords, const QStringList &presets, const QByteArray &unwritten = {});
    /// Creates the versions from the program's own sidecar of the file, and adds them to the container. Returns the id
    /// of a single version, or that of the new stack for several. Invalid if there are none, or if the master has some
    /// already. `name`: the new name of the first version, from which those of the others are made. If it is empty, the
    /// first one gets the file's name, and the others keep theirs. Needs a transaction and a valid exifAsset().
    DbID read(const QFileInfo &file, const DbID &container, const QString &name);
    using Asset::read;

    // --- Metadata

    /// Replaces the main layer of the settings by one with the file's metadata, which is read again: from the sidecars
    /// of other programs, the XMP packet, and the EXIF data, in this order. Returns false if the file can't be read, or
    /// belongs to another photo now. For workers.
    bool loadMetaData(Settings *settings);

    void purge() override { m_children.release(); }
    void effectiveZeroRefs() override { m_children.release(); }
    void singleRefChild(Asset *child) override { m_children.release(child); }

    static Allocator *s_allocator;

private:
    ImageMasterAllocator *masterAllocator() const;
    /// Updates the reader after the file was moved. `isBack`: also writes previews that have waited for the file.
    void followFile(bool isBack);
    DbID storeVersion(struct VersionTableItem &version);
    /// If the photo is renamed meanwhile, `own` becomes the date of the sidecar that was written, so that the next try
    /// doesn't treat it as a change by others.
    Attempt tryUpdateSidecar(QDateTime &own);

    // Guarded by the data lock
    MasterTableItem m_item;
    QList<DbID> m_versions;
    BString m_importKeywords;
    QStringList m_importPresets;
    QByteArray m_unwrittenSidecar;

    std::atomic<bool> m_fileExists{false}, m_looksAgain{false};
    /// The number of edits, how many of them write() has tried to write to the sidecar, and how many are in it.
    std::atomic<quint64> m_edits{0}, m_triedEdits{0}, m_writtenEdits{0};
    std::atomic<bool> m_dissociated{false};
    ChildAssets m_children{this};

public:
    // --- Neither program uses what follows

    /// The stored path of a master's folder. Empty if there is no such master.
    static BString pathFromID(const DbID &master);
    /// Adds a row of table Version for a new version of a known photo, and returns its id, which is invalid after a
    /// failure. The name is IMG_1_v2 and so on. Doesn't change versions().
    DbID createVersion(const DbID &settings, const DbID &importSettings);
    /// Like the other addVersion(), named after the file: IMG_1.CR2, then IMG_1_v2.CR2.
    DbID addVersion(const DbID &settings, const DbID &importSettings, const QFileInfo &file, const Settings &values, const QString &sortDate);
    /// The settings of the first version in the program's own sidecar of a file. False when there are none.
    static bool readLayerZeroSettings(const QFileInfo &file, Settings *settings);
};
