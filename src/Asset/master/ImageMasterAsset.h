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

/// One image file of a catalog. It knows the file's folder and name, its row, and its versions, and makes what is derived
/// from the file itself: reader, metadata, raw data, embedded pictures. Versions reach their pixels through it.
///
///     AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(fileName, "Master", folder);
///     master->need(user);
///     master->exifAsset()->need(user);
///     show(master->exifAsset()->exifList());
///
/// All answers are copies, and any thread may ask.
class ImageMasterAsset : public IoAsset
{
public:
    /// Made by its allocator. The folder is a row of table Paths.
    ImageMasterAsset(const BString &fileName, const DbID &folder);
    ~ImageMasterAsset() override;

    /// Whether the master's row is loaded.
    bool valid() override;
    TMReturnStatus run() override;
    /// The run's work on this thread: loads the master's row and its versions, or makes the row of a new file. False when
    /// there is no such folder, or the row can't be made. Imports call it in their transaction.
    bool runInline();
    QString caption() override;

    // --- The file

    /// Where it is on this machine.
    BString filePathName() const;
    /// Whether it was there when the master last looked. A change is news for the asset's followers.
    bool fileExists() const { return m_fileExists; }
    /// Tells what a reader of the file has seen: the master looks again if that is news to it.
    void fileExistsHint(bool exists);
    /// Whether the file has changed since it was catalogued, or its sidecar has.
    bool isStale(bool ignoreSidecar) const;
    /// The master follows its file to another folder or name. Only in memory.
    void rekey(const BString &fileName, const DbID &folder);

    // --- Its row

    MasterTableItem item() const;
    /// The name of the reader, such as "GenericJpeg" or "CanonCR2".
    BString getCamera() const { return item().camera; }
    /// The picture's size divided by 2^mip, rounded.
    QSize mipSize(int mip) const;
    /// The entry that shows the master's own version.
    HID masterVersionHID() const { return item().masterVersionHID; }
    /// Changes the row in memory; write() stores it.
    template <class Change> void changeItem(Change change)
    {
        std::lock_guard lock(*dataLock());
        change(m_item);
        setDirty(true);
    }
    /// Stores the row now.
    bool update();
    /// Stores size and name of the reader. False when that isn't valid.
    bool updateProperties();
    /// The file turned out to have another size than its row says.
    void correctSize(QSize size);

    // --- What is derived from the file, made when first asked for; never null

    AssetPtr<CameraReaderAsset> cameraReaderAsset();
    AssetPtr<ExifAsset> exifAsset();
    AssetPtr<RawDataAsset> rawDataAsset();
    AssetPtr<UnCompressedRawDataAsset> unCompressedRawDataAsset();
    AssetPtr<OriginalPreviewAsset> originalPreviewAsset();
    AssetPtr<OriginalThumbAsset> originalThumbAsset();
    /// For what later rooms derive, such as noise profiles.
    ChildAssets &children() { return m_children; }
    /// The file has changed: reads its metadata and thumbnail again, and stores them with the file's new date. The rest is made
    /// anew when it is next asked for. False, with everything as it was, when the file can't be read.
    bool refresh();
    /// Whoever next asks for the file's pixels has them read anew.
    void forgetPicture();
    /// Has the versions that are in memory start over with the camera reader as it is now.
    void photoChanged();

    // --- Its versions

    QList<DbID> versions() const;
    /// Takes the list from the catalog again.
    void reloadVersions();
    static BString newVersionName(const BString &file, const QList<DbID> &others);
    // Add a version, and return its id; invalid after a failure.
    /// Without a name the version is called by its uuid. Rating, label and tag come from the values' main layer.
    DbID addVersion(const DbID &settings, const DbID &importSettings, const QString &name, const Settings &values, const QString &sortDate);
    /// Stores the values as well: as the version's settings, and as those of its import. Call it in a transaction.
    DbID addVersion(const QString &name, const Settings &values, const QString &sortDate);
    // In memory. Versions keep the order of the catalog, also when one comes back: the sidecar knows them by their places.
    void appendVersion(const DbID &version);
    void removeVersion(const DbID &version);
    /// The master has left the catalog. Whoever looks for the file from now on gets a new master.
    void dissociate();

    // --- Sidecars

    /// A version's settings have changed: the next write() also writes the sidecar.
    void settingsChanged();
    /// The last change has come from the sidecar. It isn't written back: other computers would take a new order of keywords for an edit.
    void settingsTakenOver();
    /// Stores what has changed: the row, and where the catalog has sidecars, the program's own sidecar. False after a
    /// failure; all then still waits to be written. Waits for the versions' settings: hold no lock.
    bool write(const BaseAssetPtr & = {}) override;
    /// Brings the program's own sidecar up to date. If others have written there, the catalog first takes that over, and the sidecar follows soon. The
    /// user is told of a failure.
    bool updateSidecar();
    /// Writes edits from memory to the sidecar, as a damaged catalog can't store them. A restored backup gets them from there.
    bool writeUnstored();
    /// Brings the sidecar up to date, as the photo is about to be copied with it. False, without a message, in a write-protected folder: then
    /// the copy needs writeSidecarOf().
    bool writeBeforeCopy();
    bool writeSidecarOf(const QString &copy);
    /// What writeSidecarOf() writes where there is none. Empty after a failure.
    QByteArray newSidecar();
    /// Whether the catalog's changes go to the sidecar.
    bool sidecarsWanted() const { return sidecarsWanted(path().db); }
    static bool sidecarsWanted(DbIndex catalog);
    /// Whether the sidecar is to have edits that haven't been written to it.
    bool hasUnwrittenEdits() const;
    /// The catalog has stored what others had written into the sidecar of this date. Notes the date, and adds the catalog's own edits to the sidecar.
    /// False if the date can't be stored, or the one before isn't `known` any more.
    bool sidecarTakenOver(const BString &known, const QDateTime &date, const QList<JoinedVersion> &versions);
    /// Has the sidecar written soon if it lacks edits, as after a crash, or if it names the shot as it was before the photo's file changed.
    void queueOutdatedSidecar(bool namesFormerShot = false);
    /// What a folder import adds to the versions that read() makes: keywords, and presets for the first. `unwritten` is read in place of a sidecar
    /// that can't be written.
    void setImport(const BString &keywords, const QStringList &presets, const QByteArray &unwritten = {});
    /// Makes the versions that stand in the program's own sidecar of the file, and shows them in the container. One version
    /// returns its own id, more the id of the new stack that holds them; invalid when none was added. The name is that of the
    /// versions; without one they keep theirs. A master that has versions gets no others. Call it in a transaction, with
    /// exifAsset() valid.
    DbID read(const QFileInfo &file, const DbID &container, const QString &name);
    using Asset::read;

    // --- Metadata

    /// Gives the settings a new main layer with the metadata of the file, which is read anew: from the sidecars of other programs, its XMP
    /// packet, its EXIF, in this order. False when the file can't be read, or is another photo's by now. For workers.
    bool loadMetaData(Settings *settings);

    void purge() override { m_children.release(); }
    void effectiveZeroRefs() override { m_children.release(); }
    void singleRefChild(Asset *child) override { m_children.release(child); }

    static Allocator *s_allocator;

private:
    ImageMasterAllocator *masterAllocator() const;
    /// The file has moved, or `isBack` after it was away: reader and previews go on with it.
    void followFile(bool isBack);
    DbID storeVersion(struct VersionTableItem &version);
    /// `own` gets the date of the sidecar that was written if the photo was renamed meanwhile: the next try doesn't take that one for news.
    Attempt tryUpdateSidecar(QDateTime &own);

    // Under the data lock
    MasterTableItem m_item;
    QList<DbID> m_versions;
    BString m_importKeywords;
    QStringList m_importPresets;
    QByteArray m_unwrittenSidecar;

    std::atomic<bool> m_fileExists{false}, m_looksAgain{false};
    /// How many edits there were, how many of them write() has tried to put into the sidecar, and how many are there.
    std::atomic<quint64> m_edits{0}, m_triedEdits{0}, m_writtenEdits{0};
    std::atomic<bool> m_dissociated{false};
    ChildAssets m_children{this};

public:
    // --- Neither program uses what follows

    /// The stored path of the folder in which a master lies; empty when there is no such master.
    static BString pathFromID(const DbID &master);
    /// Adds a row of table Version for a new version of a known photo, and returns its id; invalid after a failure. Names the
    /// version IMG_1_v2 and so on, but leaves versions() alone.
    DbID createVersion(const DbID &settings, const DbID &importSettings);
    /// Like the other addVersion(), named after the file: IMG_1.CR2, then IMG_1_v2.CR2.
    DbID addVersion(const DbID &settings, const DbID &importSettings, const QFileInfo &file, const Settings &values, const QString &sortDate);
    /// The settings of the first version in the program's own sidecar of a file. False when there are none.
    static bool readLayerZeroSettings(const QFileInfo &file, Settings *settings);
};
