// An option list's values as rows of the metadata tree.
#include "catalog/tables/MetaVersionList.h"
#include "options/list/BaseOptionList.h"
#include "options/transfer/BrowseEntry.h"

MetaChildItem BaseOptionList::getMetaItem(int id, int owner) const
{
    MetaChildItem item;
    if (const OptionDefinition *option = m_table->definition(id, owner)) {
        item.name = option->browsePath;
        item.type = option->browseType;
    }
    return item;
}

static bool fileEntry(const std::optional<BrowseEntry> &entry, QHash<QString, MetaVersionList> &nodes,
                      QList<BrowseTableItem> &rows)
{
    return !entry || MetaVersionList::recursiveMetaInsert(entry->path, QString::fromLatin1(entry->type), nodes, rows);
}

bool BaseOptionList::appendMetaDate(int id, int, QHash<QString, MetaVersionList> &nodes,
                                    QList<BrowseTableItem> browseRows, const BString &prefix) const
{
    return fileEntry(BrowseEntry::ofDate(*this, id, prefix), nodes, browseRows);
}

bool BaseOptionList::appendMetaInteger(int id, int, QHash<QString, MetaVersionList> &nodes,
                                       QList<BrowseTableItem> browseRows, const BString &prefix) const
{
    return fileEntry(BrowseEntry::ofInteger(*this, id, prefix), nodes, browseRows);
}

bool BaseOptionList::appendMetaRational(int id, int, QHash<QString, MetaVersionList> &nodes,
                                        QList<BrowseTableItem> browseRows, const BString &prefix) const
{
    return fileEntry(BrowseEntry::ofRational(*this, id, prefix), nodes, browseRows);
}

bool BaseOptionList::appendMetaString(int id, int, QHash<QString, MetaVersionList> &nodes,
                                      QList<BrowseTableItem> browseRows, const BString &prefix,
                                      const BString &valueLabel) const
{
    return fileEntry(BrowseEntry::ofString(*this, id, prefix, valueLabel), nodes, browseRows);
}
