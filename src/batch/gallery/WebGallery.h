#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QString>

class GalleryOutputFormat;
class VersionAsset;

/// Adds a picture that was just written to the web gallery in its folder: with a thumbnail, a preview, a page with
/// links to the neighbouring pages, and an entry in the index, which is created with the first picture. A picture that
/// is already in the gallery keeps its place. New ones are added at the end, sorted by `order` among those of this run.
///
/// The pages work with and without a server. Their design comes from "Gallery" in the user's folder.
///
/// Thread-safe. The version's settings and the photo's metadata have to be valid. False if a file can't be written.
bool createGallery(const GalleryOutputFormat &output, const QString &picture, const AssetPtr<VersionAsset> &version, quint64 order);
