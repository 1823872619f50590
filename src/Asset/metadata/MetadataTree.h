#pragma once

#include "Asset/metadata/FiledMetadata.h"
#include "Asset/metadata/MetaDataAsset.h"

class QTextStream;

/// What is done to the metadata tree as a whole.
namespace MetadataTree {

/// Has nodes in memory follow when the catalog gets a new one. Any thread.
void nodeAdded(const BString &path, DbIndex db);

/// Files a version under these nodes and no others. Where it is filed already, nothing changes: `isNews` tells. Waits for nodes: hold no lock.
bool refile(const DbID &version, const FiledMetadata::Nodes &nodes, bool *isNews = nullptr);

/// Adds a list of keywords, one a line, with tabs before those that belong under the one above. They go below a node, or
/// without one below the catalog's keywords. False when there is no such node, or a keyword can't be stored.
bool importKeywords(QTextStream &list, const DbID &parent);

}
