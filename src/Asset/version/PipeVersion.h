#pragma once

#include "settings/model/ProcessingSettings.h"
#include "tasks/io/IoAsset.h"
#include "tasks/strips/TBufferedPointer.h"

#include <QSize>

class CameraReader;
class IoDataAsset;
class TileStack;

/// What the pipeline asks of the version that it renders. VersionAsset is derived from it.
///
/// A tile stack is made when the version, its master, camera reader, metadata and settings are valid: then none of these
/// calls waits. They come from any thread, with no lock held.
class PipeVersion : public RowAsset
{
public:
    using RowAsset::RowAsset;

    /// The settings as they are now. A change makes new ones, and tells each tile stack by versionSettingsChanged(): the
    /// coarsest first, as filters take their statistics from it.
    virtual std::shared_ptr<const ProcessingSettings> processingSettings() = 0;

    /// The tile stack of the editing pipe at a mip level, 0 to 4, made when first asked for.
    virtual AssetPtr<TileStack> tileStack(int mip, bool crop = true) = 0;

    // --- Of the master

    /// The reader's stored name, such as "GenericJpeg".
    virtual BString camera() const = 0;
    /// Set up, so that it is only read from now on. Null when nobody reads the file.
    virtual std::shared_ptr<const CameraReader> cameraReader() const = 0;
    virtual BString filePathName() const = 0;
    /// The picture's size divided by 2^mip, rounded.
    virtual QSize mipSize(int mip) const = 0;
    /// The file turned out to have another size than the catalog says: store that, so that it opens next time.
    virtual void correctSize(QSize size) = 0;
    /// Whether the file was there when somebody opened it. The photo looks again, if that is news.
    virtual void fileExistsHint(bool exists) = 0;

    /// The file's bytes; null where the reader extracts none.
    virtual AssetPtr<IoDataAsset> rawDataAsset() = 0;
    /// The asset that decodes a raw file, or null.
    virtual BaseAssetPtr unCompressedRawDataAsset() = 0;
    /// The samples of such an asset, which has to be valid and in use meanwhile. By now the master may have another one, as its file has changed.
    virtual TBufferedPointer<unsigned short> rawSamples(const BaseAssetPtr &decoded) const = 0;
};
