#pragma once

#include "settings/model/ProcessingSettings.h"
#include "tasks/io/IoAsset.h"
#include "tasks/strips/TBufferedPointer.h"

#include <QSize>

class CameraReader;
class IoDataAsset;
class TileStack;

/// The interface through which the pipeline reads the version that it renders. Implemented by VersionAsset.
///
/// Tile stacks are created when the version, its master, camera reader, metadata and settings are valid, so that these
/// functions never block. They are called on any thread, without a lock.
class PipeVersion : public RowAsset
{
public:
    using RowAsset::RowAsset;

    /// Returns the current settings. A change creates a new object, and notifies each tile stack by
    /// versionSettingsChanged(): the coarsest first, as filters take their statistics from it.
    virtual std::shared_ptr<const ProcessingSettings> processingSettings() = 0;

    /// Returns the tile stack of the editing pipe at a mip level from 0 to 4. Creates it at the first request.
    virtual AssetPtr<TileStack> tileStack(int mip, bool crop = true) = 0;

    // --- Functions of the master

    /// The reader's stored name, such as "GenericJpeg".
    virtual BString camera() const = 0;
    /// Set up, so that it doesn't change any more. Null if no reader supports the file.
    virtual std::shared_ptr<const CameraReader> cameraReader() const = 0;
    virtual BString filePathName() const = 0;
    /// The picture's size divided by 2^mip, rounded.
    virtual QSize mipSize(int mip) const = 0;
    /// Stores the file's actual size if the catalog has another one, so that the photo can be opened next time.
    virtual void correctSize(QSize size) = 0;
    /// Tells whether the file was found when it was opened. If that differs from the photo's own state, the photo
    /// checks again.
    virtual void fileExistsHint(bool exists) = 0;

    /// The file's bytes. Null if the reader extracts none.
    virtual AssetPtr<IoDataAsset> rawDataAsset() = 0;
    /// The asset that decodes a raw file, or null.
    virtual BaseAssetPtr unCompressedRawDataAsset() = 0;
    /// Returns the samples of such an asset, which has to be valid and in use meanwhile. The master may have another
    /// one by now, if its file has changed.
    virtual TBufferedPointer<unsigned short> rawSamples(const BaseAssetPtr &decoded) const = 0;
};
