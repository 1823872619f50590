#pragma once

#include "tasks/assets/AssetPtr.h"

/// A version asset as seen by those who write its changes behind the user's back. Its class implements this.
class WrittenVersion
{
public:
    virtual ~WrittenVersion() = default;
    /// The assets that write its settings and its preview; they implement VersionWriting.
    virtual BaseAssetPtr settingsWriter() = 0;
    virtual BaseAssetPtr previewWriter() = 0;
};

/// An asset that writes something of a version. A run begins by setWriteAgain(false), and then writes what is there.
class VersionWriting
{
public:
    virtual ~VersionWriting() = default;
    virtual BaseAssetPtr writtenVersion() = 0;
    /// Something has changed since the last run began. Until it is written the asset isn't valid.
    virtual void setWriteAgain(bool again) = 0;
    virtual bool writeAgain() = 0;
};
