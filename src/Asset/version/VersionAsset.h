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

/// One edit of a photo: settings applied to a master's file. It holds the version's row, and all that is derived from it
/// hangs onto it: settings, tile stacks, thumbnail, preview, and what filters measure.
///
///     AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
///     version->settingsAsset()->need(user);
///     std::shared_ptr<const Settings> settings = version->settingsAsset()->settings();
class VersionAsset : public PipeVersion, public EditedVersion, public WrittenVersion
{
public:
    /// Made by the VersionAllocator, which gives it its row. Without an allocator it belongs to that one.
    explicit VersionAsset(const AssetPtr<ImageMasterAsset> &master, Allocator *allocator = nullptr);
    ~VersionAsset() override;

    /// Its row is loaded, and names a master and settings.
    bool valid() override;
    /// False has the row read again when the version is next used.
    virtual void setValid(bool valid);
    TMReturnStatus run() override;
    QString caption() override;

    VersionTableItem item() const;
    void setItem(const VersionTableItem &item);
    BString name() const { return item().name; }
    AssetPtr<ImageMasterAsset> imageMaster() const;

    // --- Settings

    virtual AssetPtr<SettingsAsset> settingsAsset();
    /// What the settings asset holds.
    std::shared_ptr<const ProcessingSettings> processingSettings() override;
    bool settingsChanged(const Settings &change) override;
    void tellFollower(AssetRequestor &follower, const AssetPtr<SettingsAsset> &settings, Settings *change, bool before) override;
    void tellSnoopers(const AssetPtr<SettingsAsset> &settings, Settings *change) override;
    QTransform rotationUndone(const Settings &settings) override;
    void requestorsReady(int level) override;
    /// The way pictures are shown has changed; or also how files without a colour profile are read.
    void doGuiSettingsChanged(bool fromInput = false);
    /// Makes of an edit what this photo stores of it: see PhotoEdits.
    void doDependencies(OptionList *changes);

    // --- Pictures

    AssetPtr<TileStack> tileStack(int mip, bool crop = true) override;
    /// The next one who asks gets new ones.
    void forgetStacks();
    /// The master's file has another picture now: all are made anew.
    void photoChanged();
    AssetPtr<HistogramAsset> autoLevelHistogram();
    /// For what later rooms derive from a version.
    ChildAssets &children() { return m_children; }

    enum ThumbChangeType { ThumbBecameHot = 0, ThumbNoLongerHot = 1, ThumbNewSettings = 2, ThumbStored = 3 };
    void invalidateThumb(ThumbChangeType change);
    /// The user is editing it: its thumbnail follows at once.
    bool isHot() const { return m_isHot; }
    AssetPtr<VersionThumbAsset> thumb();
    AssetPtr<VersionThumbJpegAsset> thumbJpeg();
    AssetPtr<VersionPreviewAsset> preview();
    AssetPtr<VersionPreviewJpegAsset> previewJpeg();
    /// Writes the small picture that the catalog keeps, within the caller's transaction. Returns its row, or an invalid one.
    DbID storeThumb(const QByteArray &jpeg);
    /// Only after the commit: the number of a row that was rolled back is given to somebody else's picture.
    void setThumbID(const DbID &thumb);
    /// The version's file in the folder's preview cache, which is made when it is missing. The folder is that of the container
    /// which lists the master.
    BString getPreviewFileName(const AssetPtr<PathAsset> &folder);
    /// The same for any version.
    static BString previewFile(const PathAsset &folder, const BString &uuid);
    /// The container that lists the master; invalid if none does.
    DbID getPreviewContainerID();
    /// The folder in which a container lies, perhaps within a stack; null if there is none.
    static AssetPtr<PathAsset> folderOf(const DbID &container);

    // --- Writing

    AssetPtr<VSettingsWriterAsset> vSettingsWriterAsset();
    AssetPtr<VersionWriterAsset> versionWriterAsset();
    BaseAssetPtr settingsWriter() override;
    BaseAssetPtr previewWriter() override;
    /// Keeps the root database told whether the stored pictures are out of date, so that the next start writes them if this run
    /// doesn't get to it. Waits for its turn to write; a failure is only logged.
    void notePicturesDue();

    // --- Of the master; see PipeVersion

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
    VersionTableItem m_item; // under the data lock
    ChildAssets m_children{this};
    ReadyWait m_readyWait{this};
    int m_firstChangedStep = s_noStep; ///< touched by changes that aren't shown yet; for the GUI thread
    static constexpr int s_noStep = 2147483647;

public:
    // --- Neither program uses what follows

    /// In memory, or also in the catalog. False when that can't be written.
    bool rename(const BString &name, bool store);
    bool hasSettingsAsset() const;
    /// Waits for what is needed where the change touches the crop.
    void validateOptions(const Settings *change);

    /// Files the version under its values in the metadata tree. Waits for the settings.
    bool appendMetadata(QHash<QString, MetaVersionList> &nodes);
};
