#pragma once

#include "catalog/tables/PathTable.h"

#include <QDateTime>

/// An image file as a catalog knows it.
struct MasterFileTableItem
{
    MasterFileTableItem() = default;
    /// Keeps the last name of folder/filename.
    MasterFileTableItem(const BString &filename, const DbID &pathID, const BString &folder);

    /// `load` also reads the folder's row.
    void setPathID(const DbID &pathID, bool load);
    void setFilename(const QString &name) { filename = name; }
    void setFileDate(const QDateTime &date);
    void setXmpDate(const QDateTime &date);
    /// On this machine, whether or not the file is there. Empty for an empty item.
    QString filePath() const;

    DbID id;
    PathTableItem path; ///< the folder; mostly only its id is set
    BString filename;
    BString uuid;
    BString fileDate; ///< UTC, "yyyy-MM-dd HH:mm:ss.zzz", empty without a file
    BString xmpDate;  ///< the same for the sidecar
};

/// The files of the masters. A file's row and its row in MasterTable have the same id.
class MasterFileTable : public AssetDB
{
public:
    enum Existence { Missing = 0, Live = 1, Removed = 2 };

    MasterFileTable() : AssetDB("MasterFile") {}

    bool initialize(DbIndex db) override;
    bool addItem(MasterFileTableItem &item, DbIndex db);
    /// Also brings a removed row back.
    bool updateItem(MasterFileTableItem &item);
    /// The sidecar's date alone: a file that the user has just removed stays removed.
    bool updateXmpDate(const MasterFileTableItem &item);
    bool setRemoveItem(MasterFileTableItem &item, int remove);
    /// By name and folder. A live row comes before a removed one.
    bool getItem(MasterFileTableItem &item) const;
    /// Empty when the file or its folder is removed.
    MasterFileTableItem getItem(const DbID &id) const;
    /// Looks by name and folder; fills id and uuid.
    int getFileExist(MasterFileTableItem &item) const;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    /// Whether a stored date is that of the file. Older catalogs hold whole seconds.
    static bool isSameDate(const BString &stored, const QDateTime &date);
    /// When the file was last changed, in UTC; invalid when it is missing.
    static QDateTime readFileDate(const BString &path);
    /// The same for its sidecar: photo.CR2.xmp, or else photo.xmp.
    static QDateTime readXmpDate(const BString &path);
};
