#pragma once

#include "Asset/query/RefinementStrings.h"

// Creates conditions from what the user searches for or selects. They are valid for any catalog.

/// Finds versions whose name or metadata contain at least one of the words. Without words, the condition is empty.
Refinement createSearchQuery(const QString &text);

/// A node such as ";EXIF;Lens", and one of its values.
using MetadataValue = std::pair<QString, QString>;

/// Finds versions that have one of the given values in each node. If the node is empty, the value is a group such as
/// "EXIF", and versions match that have any value in it.
Refinement createMetadataQuery(const QList<MetadataValue> &values);

/// Returns the condition for all mounted catalogs.
RefinementStrings inAllCatalogs(const Refinement &condition);
