#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QString>

class ImageMasterAsset;

/// Updates a photo of the catalog after another program has changed its file or its sidecar. Its versions keep their
/// ids and their history: what is different in the sidecar becomes a step that can be undone.
///
/// Blocks until assets are loaded: for workers that hold no lock. Returns why the file can't be read, or an empty text.
QString refreshPhoto(const DbID &master);

/// Returns a photo's versions in the sidecar's order, with their creation times or 0. All catalogs use this order.
/// If the photo has only one version, the time is always 0.
QList<std::pair<DbID, qint64>> versionsByBirth(const ImageMasterAsset &master);

/// A version as stored in the catalog after refreshPhoto().
struct JoinedVersion
{
    /// Used instead of a date. An empty date stands for versions that were never edited.
    static constexpr QLatin1String isLacking{"-"};
    DbID settings;
    BString edited; ///< when it was last changed, or `isLacking` if the sidecar lacks any of it
};
