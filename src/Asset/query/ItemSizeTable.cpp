#include "Asset/query/ItemSizeTable.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"

#include <QMap>

ItemSizeTable &ItemSizeTable::instance()
{
    static ItemSizeTable table;
    return table;
}

std::vector<ItemSizeTable::ItemSize> ItemSizeTable::sizes(const std::vector<HID> &entries) const
{
    std::vector<ItemSize> sizes;
    sizes.reserve(entries.size());
    std::lock_guard lock(m_lock);
    for (const HID &entry : entries)
        sizes.push_back(m_sizes.value(entry));
    return sizes;
}

void ItemSizeTable::setSize(const HID &entry, const ItemSize &size)
{
    std::lock_guard lock(m_lock);
    m_sizes[entry] = size;
}

void ItemSizeTable::load(const QList<QPair<HID, DbID>> &entries)
{
    QMap<DbIndex, QStringList> unknown;
    {
        std::lock_guard lock(m_lock);
        for (const auto &[entry, child] : entries)
            if (!m_sizes.contains(entry))
                unknown[entry.db] += QString::number(entry.hid);
    }
    for (const auto &[catalog, hids] : unknown.asKeyValueRange())
        if (!ifAvailable([&, catalog = catalog, &hids = hids] { return loadCatalog(catalog, hids); }))
            qWarning() << "The sizes of new photos can't be read from catalog" << catalog;
}

bool ItemSizeTable::loadCatalog(DbIndex catalog, const QStringList &entries)
{
    struct Picture
    {
        int width = 0, height = 0, rotation = 0, cropStyle = 0;
        double cropWidth = 0, cropHeight = 0, cropDpi = -1;
    };
    QHash<quint64, Picture> pictures;
    BSqlQuery query(catalog, false);
    const QString list = entries.join(u',');
    if (!query.exec(QStringLiteral("SELECT C.hid, M.fileWidth, M.fileHeight FROM Container C LEFT JOIN Version V ON V.id = C.childID AND C.type = 2 "
                                   "JOIN Master M ON M.id = coalesce(V.masterID, C.master) WHERE C.hid IN (%1)").arg(list)))
        return false;
    while (query.next()) {
        Picture &picture = pictures[query.number(0)];
        picture.width = query.value(1).toInt();
        picture.height = query.value(2).toInt();
    }
    if (!query.exec(QStringLiteral("SELECT C.hid, N.name, N.value FROM Container C JOIN Version V ON V.id = C.childID JOIN NewSettings N ON "
                                   "N.settingsID = V.settingID WHERE N.layer = 0 AND N.name IN ('autorotate', 'cropwidth', 'cropheight', "
                                   "'cropdpi', 'cropstyle') AND C.hid IN (%1)").arg(list)))
        return false;
    while (query.next()) {
        Picture &picture = pictures[query.number(0)];
        const QString name = query.text(1);
        const double value = query.value(2).toDouble();
        if (name == QLatin1String("autorotate"))
            picture.rotation = int(value);
        else if (name == QLatin1String("cropstyle"))
            picture.cropStyle = int(value);
        else
            (name == QLatin1String("cropwidth") ? picture.cropWidth : name == QLatin1String("cropheight") ? picture.cropHeight : picture.cropDpi) = value;
    }
    std::lock_guard lock(m_lock);
    for (const auto &[hid, picture] : pictures.asKeyValueRange()) {
        const bool isCropped = picture.cropDpi >= 0 && picture.cropStyle == 0;
        const ItemSize size{isCropped ? int(picture.cropWidth * picture.cropDpi) : picture.width,
                            isCropped ? int(picture.cropHeight * picture.cropDpi) : picture.height, picture.rotation % 2 == 0};
        if (size.width > 0 && size.height > 0)
            if (const HID entry{catalog, hid}; !m_sizes.contains(entry)) // a view may have set it meanwhile
                m_sizes.insert(entry, size);
    }
    return true;
}
