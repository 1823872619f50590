#pragma once

#include "tasks/assets/AssetPtr.h"

/// The interface of VersionAsset for classes that write changed versions in the background.
class WrittenVersion
{
public:
    virtual ~WrittenVersion() = default;
    /// Return the assets that write the version's settings and its preview. Both implement VersionWriting.
    virtual BaseAssetPtr settingsWriter() = 0;
    virtual BaseAssetPtr previewWriter() = 0;
};

/// An asset that writes a version's settings or preview. Its run begins with setWriteAgain(false).
class VersionWriting
{
public:
    virtual ~VersionWriting() = default;
    virtual BaseAssetPtr writtenVersion() = 0;
    /// `again`: the version has changed since the last run began. The asset is invalid until the change is written.
    virtual void setWriteAgain(bool again) = 0;
    virtual bool writeAgain() = 0;
};
