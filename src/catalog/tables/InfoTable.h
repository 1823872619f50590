#pragma once

#include "catalog/tables/AssetDB.h"

#include <QList>
#include <QPair>

/// Keys and values of a catalog or of the root database: GUID, schema version, movable folders. Values are texts.
class InfoTable : public AssetDB
{
public:
    using Properties = QList<QPair<QString, QVariant>>;

    InfoTable() : AssetDB("Info") {}

    bool initialize(DbIndex db) override;
    bool initialize(DbConnection &connection);
    bool initialize(BSqlQuery &query);

    /// Returns an invalid value if there is no such key.
    QVariant property(DbIndex db, const QString &key) const;
    QVariant property(DbConnection &connection, const QString &key) const;
    /// Returns all properties whose key matches a pattern with "%" and "_". Ignores the case of ASCII letters.
    Properties properties(DbIndex db, const QString &pattern) const;
    Properties properties(DbConnection &connection, const QString &pattern) const;
    bool setProperty(DbIndex db, const QString &key, const QVariant &value);
    bool setProperty(DbConnection &connection, const QString &key, const QVariant &value);
    bool removeProperty(DbIndex db, const QString &key);
    bool removeProperty(DbConnection &connection, const QString &key);

private:
    static QVariant read(BSqlQuery &query, const QString &key);
    static Properties readAll(BSqlQuery &query, const QString &pattern);
    static bool write(BSqlQuery &query, const QString &key, const QVariant &value);
    static bool remove(BSqlQuery &query, const QString &key);
};
