#pragma once

#include "catalog/tables/AssetDB.h"

/// The EXIF data of masters, as XMP packets.
class ExifTable : public AssetDB
{
public:
    ExifTable() : AssetDB("Exif") {}

    bool initialize(DbIndex db) override;
    /// 0:0 without a text, and after a failure.
    DbID addExif(const QString &text, DbIndex db);
    bool isExifValid(const DbID &id) const { return isIDValid(id); }
    QString getExif(const DbID &id) const;
    /// Only of a live row.
    bool updateExif(const DbID &id, const QString &text);
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    /// For good.
    bool removeExif(const DbID &id);
};
