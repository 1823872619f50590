#pragma once

#include <QByteArray>

/// Photoshop's image resources, as stored in the TIFF tag 34377 and in the APP13 segments of a JPEG.
enum PhotoshopResource : quint16 { IptcResource = 1028, ThumbnailResource = 1036 };

/// Returns the data of a resource. Empty if the block doesn't contain it completely.
QByteArray photoshopResource(const QByteArray &block, quint16 id);
/// Returns the thumbnail as a JPEG file.
QByteArray photoshopThumbnail(const QByteArray &block);
