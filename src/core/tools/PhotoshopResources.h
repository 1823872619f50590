#pragma once

#include <QByteArray>

/// Photoshop's image resources, as TIFF tag 34377 and the APP13 segments of a JPEG hold them.
enum PhotoshopResource : quint16 { IptcResource = 1028, ThumbnailResource = 1036 };

/// The data of a resource; empty when the block doesn't hold it whole.
QByteArray photoshopResource(const QByteArray &block, quint16 id);
/// The thumbnail as a JPEG file.
QByteArray photoshopThumbnail(const QByteArray &block);
