#include "catalog/tables/MasterTable.h"

#include "catalog/connections/CatalogRegister.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/SingleStatement.h"
#include "core/values/BUuid.h"

bool MasterTable::initialize(DbIndex db)
{
    return runOnce({db, true}, QStringLiteral("CREATE TABLE IF NOT EXISTS Master ( id INTEGER PRIMARY KEY, exifID INTEGER, thumbID "
                                              "INTEGER, iptcID INTEGER, previewID INTEGER, fileWidth INTEGER, fileHeight INTEGER, camera "
                                              "TEXT, masterVersionHID INTEGER, reference INT, dirty INTEGER, date TEXT, remove INTEGER)"));
}

bool MasterTable::addItem(MasterTableItem &item)
{
    if (!item.id.isValid())
        return false;
    return runOnce({item.id.db, true}, QStringLiteral("INSERT INTO Master (id, exifID, thumbID, iptcID, previewID, fileWidth, fileHeight, camera, "
                                                      "masterVersionHID, reference, dirty, date, remove) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, 0)"),
                   {item.id.id, item.exifID.id, item.thumbID.id, item.iptcID.id, item.previewID.id, item.fileWidth, item.fileHeight,
                    item.camera, item.masterVersionHID.hid, item.reference, item.dirty, item.date});
}

MasterTableItem MasterTable::getItem(const DbID &id) const
{
    if (!id.isValid())
        return {};
    BSqlQuery query(id.db, false);
    if (!run(query, QStringLiteral("SELECT exifID, thumbID, iptcID, previewID, fileWidth, fileHeight, camera, masterVersionHID, "
                                   "dirty, date, reference FROM Master WHERE id = ? AND remove = 0"),
             {id.id})
        || !query.next())
        return {};
    const auto reference = [&](int column) { return DbID{id.db, query.number(column)}; };
    // A catalog from another person may contain any number. An impossible size is ignored and read from the file.
    const auto side = [&](int column) { return query.number(column) <= 1'000'000 ? unsigned(query.number(column)) : 0; };
    MasterTableItem item;
    item.id = id;
    item.exifID = reference(0);
    item.thumbID = reference(1);
    item.iptcID = reference(2);
    item.previewID = reference(3);
    item.fileWidth = side(4);
    item.fileHeight = side(5);
    item.camera = query.text(6);
    item.masterVersionHID = {id.db, query.number(7)};
    item.dirty = query.number(8) != 0;
    item.date = query.text(9);
    item.reference = query.number(10) != 0;
    return item;
}

bool MasterTable::updateItem(MasterTableItem &item)
{
    if (!item.id.isValid())
        return false;
    return runOnce({item.id.db, true}, QStringLiteral("UPDATE Master SET exifID = ?, thumbID = ?, iptcID = ?, previewID = ?, fileWidth = ?, "
                                                      "fileHeight = ?, camera = ?, masterVersionHID = ?, dirty = ?, date = ?, reference = ? WHERE id = ?"),
                   {item.exifID.id, item.thumbID.id, item.iptcID.id, item.previewID.id, item.fileWidth, item.fileHeight, item.camera,
                    item.masterVersionHID.hid, item.dirty, item.date, item.reference, item.id.id});
}

bool MasterTable::isMasterHID(const DbID &id, const HID &hid) const
{
    return hid.isValid() && valueOf({id.db, hid.hid}, QStringLiteral("SELECT 1 FROM Master WHERE masterVersionHID = ? LIMIT 1")).isValid();
}

MasterTableItem MasterTable::getItemOrAdd(const BString &filename, const BString &folder, const BString &uuid, const DbID &pathID,
                                          const HID &masterVersionHID)
{
    if (!pathID.isValid() || filename.isEmpty())
        return {};
    MasterFileTable &files = CatalogTables::instance().masterFileTable;
    MasterFileTableItem file(filename, pathID, folder);
    if (files.getFileExist(file) == MasterFileTable::Live)
        return getItem(file.id);

    // Read the dates before the transaction, so that a slow disk doesn't block others that want to write.
    const BString path = CatalogRegister::instance()->expandFilesystemPath(pathID.db, folder + u'/' + file.filename);
    file.setFileDate(MasterFileTable::readFileDate(path));
    file.setXmpDate(MasterFileTable::readXmpDate(path));

    MasterTableItem master;
    const bool isThere = BSqlQuery(pathID.db, true).inTransaction([&] {
        if (files.getFileExist(file) == MasterFileTable::Live) // added by another thread meanwhile
            return true;
        file.uuid = uuid.isEmpty() ? BString(BUuid::createUuid().toString()) : uuid;
        master.masterVersionHID = masterVersionHID;
        master.isNew = files.addItem(file, pathID.db);
        master.id = file.id;
        return master.isNew && addItem(master);
    });
    if (!isThere)
        return {};
    return master.isNew ? master : getItem(file.id);
}
