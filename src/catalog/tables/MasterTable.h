#pragma once

#include "catalog/tables/AssetDB.h"

/// The data that a catalog stores about an image file, except its path.
struct MasterTableItem
{
    DbID id; ///< the same as in MasterFileTable
    DbID exifID;
    DbID thumbID;
    DbID iptcID;
    DbID previewID;
    unsigned fileWidth = 0;
    unsigned fileHeight = 0;
    HID masterVersionHID; ///< the entry that shows the master's own version
    bool isNew = false;   ///< set by getItemOrAdd() if it has created the rows; not stored
    BString camera;       ///< the reader that decodes the file
    bool reference = false;
    bool dirty = false;
    BString date;

    /// True for a finished picture, false for a raw file.
    bool isRendered() const
    {
        return camera.compare(QLatin1String("GenericJpeg"), Qt::CaseInsensitive) == 0 || camera.compare(QLatin1String("GenericTiff"), Qt::CaseInsensitive) == 0;
    }
};

class MasterTable : public AssetDB
{
public:
    MasterTable() : AssetDB("Master") {}

    bool initialize(DbIndex db) override;
    bool addItem(MasterTableItem &item);
    /// Returns an empty item if the row is removed or doesn't exist.
    MasterTableItem getItem(const DbID &id) const;
    bool updateItem(MasterTableItem &item);
    /// Returns the master of a file, and creates it if it is missing. `folder`: as the catalog stores it. Returns an
    /// empty item if the rows can't be created, or if the catalog has the file but its master was removed.
    MasterTableItem getItemOrAdd(const BString &filename, const BString &folder, const BString &uuid, const DbID &pathID,
                                 const HID &masterVersionHID);
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    /// True if the entry shows any master's own version in that catalog, even a removed master's.
    bool isMasterHID(const DbID &id, const HID &hid) const;
};
