#pragma once

#include "catalog/tables/AssetDB.h"

#include <QList>

/// A version of a master. All ids are in the version's own catalog.
struct VersionTableItem
{
    DbID id;
    DbID masterID;
    DbID thumbID;
    DbID settingID;
    DbID importSettingID; ///< the settings it was imported with
    DbID previewID;       ///< not stored
    int rating = 0;
    int label = 0;
    int tag = 0;
    BString name;
    BString sortdate;
    BString uuid;
};

class VersionTable : public AssetDB
{
public:
    VersionTable() : AssetDB("Version") {}

    bool initialize(DbIndex db) override;
    /// Also true, with the item unchanged, if the row is removed or doesn't exist: check its masterID.
    bool getItem(VersionTableItem &item) const;
    /// Adds a version with a new id.
    bool addItem(VersionTableItem &item, DbIndex db);
    bool updateItem(VersionTableItem &item);
    QList<DbID> versionsForMaster(const DbID &master) const;

    DbID getMasterID(const DbID &version) const { return reference(version, "masterID"); }
    DbID getThumbID(const DbID &version) const { return reference(version, "thumbID"); }
    DbID getSettingID(const DbID &version) const { return reference(version, "settingID"); }
    bool setThumbID(const DbID &version, const DbID &thumb) { return thumb.isValid() && setReference(version, "thumbID", thumb); }

    /// Also removes the thumbnail and both sets of settings.
    bool removeID(DbID id) override;
    bool unRemoveID(DbID id) override;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    DbID reference(const DbID &version, const char *column) const;
    bool setReference(const DbID &version, const char *column, const DbID &other);
    bool setAllRemoved(const DbID &id, bool removed);

public:
    // --- Neither program uses what follows

    /// Adds an empty row with an id that the caller has already created.
    bool addID(const DbID &id, const BString &uuid);
    bool setMasterID(const DbID &version, const DbID &master) { return setReference(version, "masterID", master); }
    bool setSettingID(const DbID &version, const DbID &set) { return set.isValid() && setReference(version, "settingID", set); }

    /// Returns false if the row is removed.
    bool deleteID(const DbID &id) const;
};
