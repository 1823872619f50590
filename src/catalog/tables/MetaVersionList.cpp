#include "catalog/tables/MetaVersionList.h"

bool MetaVersionList::recursiveMetaInsert(const QString &path, const QString &type, QHash<QString, MetaVersionList> &nodes,
                                          QList<BrowseTableItem> &rows)
{
    QStringList names = path.split(u';');
    while (names.size() > 2) {
        // The value of an IPTC text may contain a ";" itself.
        const bool wholeText = type == QLatin1String("STRING") && names.size() > 4
            && names.first() == QLatin1String("Root of All Meta") && names.at(1).startsWith(QLatin1String("IPTC"));
        const qsizetype depth = wholeText ? 4 : names.size() - 1;
        const QString value = names.mid(depth).join(u';');
        names.resize(depth);
        for (BrowseTableItem &row : rows)
            row.value = value;
        MetaVersionList &node = nodes[names.join(u';')];
        if (node.item.path.isEmpty()) {
            node.item.path = names.join(u';');
            node.item.type = type;
        }
        node.versions += rows;
        for (BrowseTableItem &row : rows)
            row.implied = true;
    }
    for (BrowseTableItem &row : rows)
        row.implied = false;
    return true;
}
