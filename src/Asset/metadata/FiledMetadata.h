#pragma once

#include "catalog/tables/MetaVersionList.h"

class ExifList;
class OptionList;

/// The nodes of the metadata tree under which photos are filed, found without a catalog. Each call adds to `nodes`, which one
/// caller fills for many versions.
namespace FiledMetadata {

using Nodes = QHash<QString, MetaVersionList>;

/// What the photo's file says: camera, lens, exposure. The same for all versions of a master.
void ofFile(const ExifList &exif, const QList<DbID> &versions, Nodes &nodes);
/// What a version's main layer says: date, place, keywords, rating, label, tag.
void ofVersion(const OptionList &options, const DbID &version, Nodes &nodes);

}
