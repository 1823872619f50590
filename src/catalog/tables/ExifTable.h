#pragma once

#include "catalog/tables/AssetDB.h"

/// The EXIF data of masters, as XMP packets.
class ExifTable : public AssetDB
{
public:
    ExifTable() : AssetDB("Exif") {}

    bool initialize(DbIndex db) override;
    /// Returns 0:0 if the text is empty or can't be stored.
    DbID addExif(const QString &text, DbIndex db);
    bool isExifValid(const DbID &id) const { return isIDValid(id); }
    QString getExif(const DbID &id) const;
    /// Returns false if the row is removed or doesn't exist.
    bool updateExif(const DbID &id, const QString &text);
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    /// Deletes a row permanently.
    bool removeExif(const DbID &id);
};
