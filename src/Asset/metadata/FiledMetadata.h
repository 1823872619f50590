#pragma once

#include "catalog/tables/MetaVersionList.h"

class ExifList;
class OptionList;

/// Finds the nodes of the metadata tree that versions belong to, without reading a catalog. Each function adds to
/// `nodes`, so that a caller can fill it for many versions.
namespace FiledMetadata {

using Nodes = QHash<QString, MetaVersionList>;

/// Adds the values of the photo's file: camera, lens, exposure. They are the same for all versions of a master.
void ofFile(const ExifList &exif, const QList<DbID> &versions, Nodes &nodes);
/// Adds the values of a version's main layer: date, place, keywords, rating, label, tag.
void ofVersion(const OptionList &options, const DbID &version, Nodes &nodes);

}
