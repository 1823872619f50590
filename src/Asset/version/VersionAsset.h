#pragma once

#include "Asset/master/ChildAssets.h"
#include "Asset/version/PipeVersion.h"
#include "catalog/tables/VersionTable.h"
#include "settings/store/EditedVersion.h"
#include "tasks/requestors/ReadyWait.h"
#include "tasks/requestors/VersionWriting.h"

#include <QHash>

class HistogramAsset;
class ImageMasterAsset;
class OptionList;
class PathAsset;
class VersionPreviewAsset;
class VersionPreviewJpegAsset;
class VersionThumbAsset;
class VersionThumbJpegAsset;
class VersionWriterAsset;
class VSettingsWriterAsset;
struct MetaVersionList;

/// One edit of a photo: settings applied to a master's file. Contains the version's row, and owns all assets that are
/// derived from it: settings, tile stacks, thumbnail, preview, and what filters measure.
///
///     AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
///     version->settingsAsset()->need(user);
///     std::shared_ptr<const Settings> settings = version->settingsAsset()->settings();
class VersionAsset : public PipeVersion, public EditedVersion, public WrittenVersion
{
public:
    /// Called by the VersionAllocator, which then sets the row. It is also the default for `allocator`.
    explicit VersionAsset(const AssetPtr<ImageMasterAsset> &master, Allocator *allocator = nullptr);
    ~VersionAsset() override;

    /// True if the row is loaded, and has a master and settings.
    bool valid() override;
    /// If `valid` is false, the row is read again when the version is next used.
    virtual void setValid(bool valid);
    TMReturnStatus run() override;
    QString caption() override;

    VersionTableItem item() const;
    void setItem(const VersionTableItem &item);
    BString name() const { return item().name; }
    AssetPtr<ImageMasterAsset> imageMaster() const;

    // --- Settings

    virtual AssetPtr<SettingsAsset> settingsAsset();
    /// The settings of settingsAsset().
    std::shared_ptr<const ProcessingSettings> processingSettings() override;
    bool settingsChanged(const Settings &change) override;
    void tellFollower(AssetRequestor &follower, const AssetPtr<SettingsAsset> &settings, Settings *change, bool before) override;
    void tellSnoopers(const AssetPtr<SettingsAsset> &settings, Settings *change) override;
    QTransform rotationUndone(const Settings &settings) override;
    void requestorsReady(int level) override;
    /// Called when the display settings change. `fromInput`: also how files without a colour profile are read.
    void doGuiSettingsChanged(bool fromInput = false);
    /// Converts an edit to the values that this photo stores; see PhotoEdits.
    void doDependencies(OptionList *changes);

    // --- Pictures

    AssetPtr<TileStack> tileStack(int mip, bool crop = true) override;
    /// Releases the tile stacks. The next request creates new ones.
    void forgetStacks();
    /// Called when the picture in the master's file has changed: creates all pictures again.
    void photoChanged();
    AssetPtr<HistogramAsset> autoLevelHistogram();
    /// For assets that later rooms derive from a version.
    ChildAssets &children() { return m_children; }

    enum ThumbChangeType { ThumbBecameHot = 0, ThumbNoLongerHot = 1, ThumbNewSettings = 2, ThumbStored = 3 };
    void invalidateThumb(ThumbChangeType change);
    /// True while the user edits the version. Its thumbnail is then updated at once.
    bool isHot() const { return m_isHot; }
    AssetPtr<VersionThumbAsset> thumb();
    AssetPtr<VersionThumbJpegAsset> thumbJpeg();
    AssetPtr<VersionPreviewAsset> preview();
    AssetPtr<VersionPreviewJpegAsset> previewJpeg();
    /// Stores the small picture in the catalog, in the caller's transaction. Returns its row, invalid after a failure.
    DbID storeThumb(const QByteArray &jpeg);
    /// Call it only after the commit. If the transaction is rolled back, the row's id is reused for another picture.
    void setThumbID(const DbID &thumb);
    /// Returns the version's file in the folder's preview cache, and creates that cache if it is missing. `folder`:
    /// that of the container which lists the master.
    BString getPreviewFileName(const AssetPtr<PathAsset> &folder);
    /// Does the same for any version, without creating the cache.
    static BString previewFile(const PathAsset &folder, const BString &uuid);
    /// Returns the container that lists the master. Invalid if there is none.
    DbID getPreviewContainerID();
    /// Returns the folder of a container, or for a stack the folder that it is in. Null if there is none.
    static AssetPtr<PathAsset> folderOf(const DbID &container);

    // --- Writing

    AssetPtr<VSettingsWriterAsset> vSettingsWriterAsset();
    AssetPtr<VersionWriterAsset> versionWriterAsset();
    BaseAssetPtr settingsWriter() override;
    BaseAssetPtr previewWriter() override;
    /// Stores in the root database whether the stored pictures are outdated, so that the next start writes them if this
    /// run doesn't. Blocks while another thread writes. A failure is only logged.
    void notePicturesDue();

    // --- Functions of the master; see PipeVersion

    BString camera() const override;
    std::shared_ptr<const CameraReader> cameraReader() const override;
    BString filePathName() const override;
    QSize mipSize(int mip) const override;
    void correctSize(QSize size) override;
    void fileExistsHint(bool exists) override;
    AssetPtr<IoDataAsset> rawDataAsset() override;
    BaseAssetPtr unCompressedRawDataAsset() override;
    TBufferedPointer<unsigned short> rawSamples(const BaseAssetPtr &decoded) const override;

    void purge() override { m_children.release(); }
    void effectiveZeroRefs() override { m_children.release(); }
    void singleRefChild(Asset *child) override { m_children.release(child); }

    static Allocator *s_allocator;

private:
    void renderFrom(int step);

    const AssetPtr<ImageMasterAsset> m_master;
    std::atomic<bool> m_valid{false};
    std::atomic<bool> m_isHot{false};
    std::atomic<bool> m_isNotedAsDue{false};
    VersionTableItem m_item; // guarded by the data lock
    ChildAssets m_children{this};
    ReadyWait m_readyWait{this};
    int m_firstChangedStep = s_noStep; ///< with changes that aren't shown yet; GUI thread only
    static constexpr int s_noStep = 2147483647;

public:
    // --- Neither program uses what follows

    /// Changes the name in memory, and if `store` is true also in the catalog. False if that can't be written.
    bool rename(const BString &name, bool store);
    bool hasSettingsAsset() const;
    /// Blocks until the needed assets are loaded if the change affects the crop.
    void validateOptions(const Settings *change);

    /// Adds the version to `nodes`, under its values in the metadata tree. Blocks until the settings are loaded.
    bool appendMetadata(QHash<QString, MetaVersionList> &nodes);
};
