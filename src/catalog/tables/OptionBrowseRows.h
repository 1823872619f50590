// Converts the values of an option list to rows of the metadata tree.
#pragma once

#include "catalog/tables/MetaVersionList.h"

class BaseOptionList;

/// Returns an option's node and type. Empty for options that the tree doesn't show.
MetaChildItem getMetaItem(const BaseOptionList &list, int id, int owner);

// These functions add the value of a built-in option to a path below `prefix`; see BrowseEntry.
void appendMetaDate(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                    const QString &prefix);
void appendMetaInteger(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                       const QString &prefix);
void appendMetaRational(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                        const QString &prefix);
void appendMetaString(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                      const QString &prefix, const QString &valueLabel);
