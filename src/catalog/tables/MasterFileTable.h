#pragma once

#include "catalog/tables/PathTable.h"

#include <QDateTime>

/// An image file in a catalog.
struct MasterFileTableItem
{
    MasterFileTableItem() = default;
    /// Only uses the last name of folder/filename.
    MasterFileTableItem(const BString &filename, const DbID &pathID, const BString &folder);

    /// `load`: also reads the folder's row.
    void setPathID(const DbID &pathID, bool load);
    void setFilename(const QString &name) { filename = name; }
    void setFileDate(const QDateTime &date);
    void setXmpDate(const QDateTime &date);
    /// The path on this computer, even if the file doesn't exist. Empty for an empty item.
    QString filePath() const;

    DbID id;
    PathTableItem path; ///< the folder; usually only its id is set
    BString filename;
    BString uuid;
    BString fileDate; ///< UTC, "yyyy-MM-dd HH:mm:ss.zzz", empty if there is no file
    BString xmpDate;  ///< the same for the sidecar
};

/// The files of the masters. A master has the same id here and in MasterTable.
class MasterFileTable : public AssetDB
{
public:
    enum Existence { Missing = 0, Live = 1, Removed = 2 };

    MasterFileTable() : AssetDB("MasterFile") {}

    bool initialize(DbIndex db) override;
    bool addItem(MasterFileTableItem &item, DbIndex db);
    /// Also restores a removed row.
    bool updateItem(MasterFileTableItem &item);
    /// Only updates the date of the sidecar, so that a file that was just removed stays removed.
    bool updateXmpDate(const MasterFileTableItem &item);
    bool setRemoveItem(MasterFileTableItem &item, int remove);
    /// Finds a file by its name and folder. Prefers existing rows to removed ones.
    bool getItem(MasterFileTableItem &item) const;
    /// Returns an empty item if the file or its folder is removed.
    MasterFileTableItem getItem(const DbID &id) const;
    /// Finds a file by its name and folder, and sets its id and UUID. Returns an Existence.
    int getFileExist(MasterFileTableItem &item) const;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    /// True if a stored date is that of the file. Older catalogs have whole seconds.
    static bool isSameDate(const BString &stored, const QDateTime &date);
    /// Returns when the file was last changed, in UTC. Invalid if it doesn't exist.
    static QDateTime readFileDate(const BString &path);
    /// Like readFileDate(), for the photo's sidecar: photo.CR2.xmp, or else photo.xmp.
    static QDateTime readXmpDate(const BString &path);
};
