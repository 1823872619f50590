#pragma once

#include "Asset/metadata/FiledMetadata.h"
#include "Asset/metadata/MetaDataAsset.h"

class QTextStream;

/// Functions that change the metadata tree of a catalog.
namespace MetadataTree {

/// Updates the nodes in memory after the catalog has stored a new one. Thread-safe.
void nodeAdded(const BString &path, DbIndex db);

/// Adds a version to these nodes, and removes it from all others. `isNews` becomes true if that changes anything.
/// Blocks until the nodes are loaded, so hold no lock.
bool refile(const DbID &version, const FiledMetadata::Nodes &nodes, bool *isNews = nullptr);

/// Adds a list of keywords, one per line. A line with more tabs at its beginning than the one above is a child of that
/// keyword. `parent` is the node for the first level, or the root of the catalog's keywords if it is invalid. Returns
/// false if there is no such node, or if a keyword can't be stored.
bool importKeywords(QTextStream &list, const DbID &parent);

}
