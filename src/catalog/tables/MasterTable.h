#pragma once

#include "catalog/tables/AssetDB.h"

/// What a catalog knows of an image file beside its place.
struct MasterTableItem
{
    DbID id; ///< also that of the file's row in MasterFileTable
    DbID exifID;
    DbID thumbID;
    DbID iptcID;
    DbID previewID;
    unsigned fileWidth = 0;
    unsigned fileHeight = 0;
    HID masterVersionHID; ///< the entry that shows the master's own version
    bool isNew = false;   ///< only from getItemOrAdd(), when it made the rows; never stored
    BString camera;       ///< the reader that decodes the file
    bool reference = false;
    bool dirty = false;
    BString date;

    /// A finished picture, no raw file.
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
    /// Empty when there is no live row.
    MasterTableItem getItem(const DbID &id) const;
    bool updateItem(MasterTableItem &item);
    /// The master of a file, made when it is missing. `folder` is in the form that the catalog stores. Empty when the rows
    /// can't be made, or when the file is known but its master was removed.
    MasterTableItem getItemOrAdd(const BString &filename, const BString &folder, const BString &uuid, const DbID &pathID,
                                 const HID &masterVersionHID);
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    /// Whether the entry is the own version of any master in that catalog, removed ones too.
    bool isMasterHID(const DbID &id, const HID &hid) const;
};
