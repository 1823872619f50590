#pragma once

#include "Asset/query/RefinementStrings.h"

// Conditions made of what the user searches for or chooses. Each holds in any catalog.

/// Versions with at least one of the words in their name or in a value of their metadata. Without a word there is no condition.
Refinement createSearchQuery(const QString &text);

/// A value of the metadata tree, and the node below which it stands, as ";EXIF;Lens".
using MetadataValue = std::pair<QString, QString>;

/// Versions with one of the values of each node. Below none stand the groups, such as "EXIF": versions that have any value there.
Refinement createMetadataQuery(const QList<MetadataValue> &values);

/// The condition for all catalogs that are mounted.
RefinementStrings inAllCatalogs(const Refinement &condition);
