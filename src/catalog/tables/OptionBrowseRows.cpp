#include "catalog/tables/OptionBrowseRows.h"

#include "options/list/BaseOptionList.h"
#include "options/transfer/BrowseEntry.h"

MetaChildItem getMetaItem(const BaseOptionList &list, int id, int owner)
{
    MetaChildItem item;
    if (const OptionDefinition *option = list.table()->definition(id, owner)) {
        item.name = option->browsePath;
        item.type = option->browseType;
    }
    return item;
}

static void fileEntry(const std::optional<BrowseEntry> &entry, QHash<QString, MetaVersionList> &nodes,
                      QList<BrowseTableItem> &rows)
{
    if (entry)
        MetaVersionList::recursiveMetaInsert(entry->path, QString::fromLatin1(entry->type), nodes, rows);
}

void appendMetaDate(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                    const QString &prefix)
{
    fileEntry(BrowseEntry::ofDate(list, id, prefix), nodes, rows);
}

void appendMetaInteger(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                       const QString &prefix)
{
    fileEntry(BrowseEntry::ofInteger(list, id, prefix), nodes, rows);
}

void appendMetaRational(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                        const QString &prefix)
{
    fileEntry(BrowseEntry::ofRational(list, id, prefix), nodes, rows);
}

void appendMetaString(const BaseOptionList &list, int id, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> rows,
                      const QString &prefix, const QString &valueLabel)
{
    fileEntry(BrowseEntry::ofString(list, id, prefix, valueLabel), nodes, rows);
}
