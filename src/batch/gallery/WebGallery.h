#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QString>

class GalleryOutputFormat;
class VersionAsset;

/// Adds a picture that was just written to the web gallery in its folder: with thumbnail, preview, a page of its own that knows its
/// neighbours, and an entry in the index, which is made with the first. One that is there already keeps its place; new ones come last,
/// and among those of this run by `order`.
///
/// The pages work from a disk as they do from a server. Their look comes from the user's folder "Gallery".
///
/// Any thread; the version's settings and the photo's metadata are valid. False, with a line in the log, if a file can't be written.
bool createGallery(const GalleryOutputFormat &output, const QString &picture, const AssetPtr<VersionAsset> &version, quint64 order);
