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
    /// Returns 0:0 if `thumb` is empty or can't be stored.
    DbID addThumb(const ThumbTableData &thumb, DbIndex db);
    bool isThumbValid(const DbID &id) const { return isIDValid(id); }
    ThumbTableData getThumb(const DbID &id) const;
    /// Returns false if the row is removed or doesn't exist.
    bool updateThumb(const DbID &id, const ThumbTableData &thumb);
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    /// Deletes a row permanently.
    bool removeThumb(const DbID &id);
};
