#pragma once

#include "catalog/tables/AssetDB.h"

#include <QByteArray>

/// JPEG thumbnails of masters and versions.
class ThumbTable : public AssetDB
{
public:
    using ThumbTableData = QByteArray;

    ThumbTable() : AssetDB("Thumb") {}

    bool initialize(DbIndex db) override;
    /// 0:0 without bytes, and after a failure.
    DbID addThumb(const ThumbTableData &thumb, DbIndex db);
    bool isThumbValid(const DbID &id) const { return isIDValid(id); }
    ThumbTableData getThumb(const DbID &id) const;
    /// Only of a live row.
    bool updateThumb(const DbID &id, const ThumbTableData &thumb);
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    /// For good.
    bool removeThumb(const DbID &id);
};
