// An option list's values as rows of the metadata tree.
#pragma once

#include "catalog/tables/MetaVersionList.h"

class BaseOptionList;

/// An option's node and kind; empty for options that the tree doesn't show.
MetaChildItem getMetaItem(const BaseOptionList &list, int id, int owner);

// These file the value of a built-in option under a path below `prefix`; see BrowseEntry.
void appendMetaDate(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                    const QString &prefix);
void appendMetaInteger(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                       const QString &prefix);
void appendMetaRational(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                        const QString &prefix);
void appendMetaString(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                      const QString &prefix, const QString &valueLabel);
