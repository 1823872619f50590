#pragma once

#include "core/values/DbID.h"

#include <QList>
#include <QVariant>

#include <memory>
#include <vector>

struct WaitingCatalog;

/// A row of the catalogs' tree: a catalog, or a folder in it.
struct DBItem
{
    using Items = std::vector<std::unique_ptr<DBItem>>;

    DBItem() = default;
    explicit DBItem(const WaitingCatalog &catalog);

    /// All folders of a catalog below the catalog's own item; null if it can't be read. For workers.
    static std::unique_ptr<DBItem> read(DbIndex catalog, const QString &name);

    const DbID &key() const { return id; }
    bool isCatalog() const { return id.id == 1 || isWaiting(); }
    /// A catalog whose disk is away, or that can't be opened now for another reason. If it hasn't been open in this run, its `id` is {0,
    /// its row in the root database}.
    bool isWaiting() const { return !waitsBecause.isEmpty(); }
    /// Its photos lie in a folder outside the catalog.
    bool isManaged() const { return reference.id != 0; }
    bool isEmpty() const { return !hasContent && children.empty() && chain.isEmpty(); }
    /// What the row shows in a column; invalid for any but the first.
    QVariant data(int column) const { return column == 0 ? QVariant(label) : QVariant(); }
    /// Takes over what a newer one says of this row, but for its children. False if that is the same.
    bool takeNews(const DBItem &newer);

    DbID id;           ///< the container
    QString name;      ///< of the folder
    QString label;     ///< the same, with "..." before it if folders above it are left out
    DbID reference;    ///< the folder outside the catalog, or 0
    bool hasContent = false; ///< photos lie right in it
    QString waitsBecause;
    QList<DbID> chain; ///< folders left out between this row and its children, as each holds just the next

    DBItem *parent = nullptr;
    int row = 0;
    Items children;

private:
    void closeRanks(bool mayCollapse);
};
