#pragma once

#include "catalog/tables/AssetDB.h"

#include <QList>

/// One edit of a master. The ids are those of the version's own catalog.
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
    /// True also when there is no live row, with the item unchanged: look at its masterID.
    bool getItem(VersionTableItem &item) const;
    /// Under a new id.
    bool addItem(VersionTableItem &item, DbIndex db);
    bool updateItem(VersionTableItem &item);
    QList<DbID> versionsForMaster(const DbID &master) const;

    DbID getMasterID(const DbID &version) const { return reference(version, "masterID"); }
    DbID getThumbID(const DbID &version) const { return reference(version, "thumbID"); }
    DbID getSettingID(const DbID &version) const { return reference(version, "settingID"); }
    bool setThumbID(const DbID &version, const DbID &thumb) { return thumb.isValid() && setReference(version, "thumbID", thumb); }

    /// With the thumbnail and both sets of settings.
    bool removeID(DbID id) override;
    bool unRemoveID(DbID id) override;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    DbID reference(const DbID &version, const char *column) const;
    bool setReference(const DbID &version, const char *column, const DbID &other);
    bool setAllRemoved(const DbID &id, bool removed);

public:
    // --- Neither program uses what follows

    /// An empty row under an id that the caller has taken.
    bool addID(const DbID &id, const BString &uuid);
    bool setMasterID(const DbID &version, const DbID &master) { return setReference(version, "masterID", master); }
    bool setSettingID(const DbID &version, const DbID &set) { return set.isValid() && setReference(version, "settingID", set); }

    /// Only a row that isn't removed.
    bool deleteID(const DbID &id) const;
};
