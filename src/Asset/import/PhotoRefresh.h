#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QString>

class ImageMasterAsset;

/// Brings a photo of the catalog up to date after another program has changed its file or its sidecar. Its versions keep their
/// ids and their history: what the sidecar says differently becomes a step that can be undone.
///
/// Waits for assets: for workers, with no lock held. Returns why the file can't be taken up as it is now, or an empty text.
QString refreshPhoto(const DbID &master);

/// A photo's versions in the order of its sidecar, which is the same for all catalogs. With the times when they were made, or 0.
QList<std::pair<DbID, qint64>> versionsByBirth(const ImageMasterAsset &master);

/// A version as the catalog has it after refreshPhoto().
struct JoinedVersion
{
    static constexpr QLatin1String isLacking{"-"}; ///< in place of a date. An empty one stands for versions that nobody has edited yet
    DbID settings;
    BString edited; ///< when it was last changed; `isLacking` if the sidecar lacks any of it
};
