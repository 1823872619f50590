#pragma once

#include "core/values/DbID.h"

#include <QList>
#include <QVariant>

#include <memory>
#include <vector>

struct WaitingCatalog;

/// A row in the tree of catalogs: a catalog, or a folder in it.
struct DBItem
{
    using Items = std::vector<std::unique_ptr<DBItem>>;

    DBItem() = default;
    explicit DBItem(const WaitingCatalog &catalog);

    /// Reads all folders of a catalog. Returns them below the catalog's own item, or null if it can't be read.
    static std::unique_ptr<DBItem> read(DbIndex catalog, const QString &name);

    const DbID &key() const { return id; }
    bool isCatalog() const { return id.id == 1 || isWaiting(); }
    /// True for a catalog that can't be opened now, for example because its disk is missing. If it hasn't been open in
    /// this run, its `id` is {0, its row in the root database}.
    bool isWaiting() const { return !waitsBecause.isEmpty(); }
    /// True if the photos are in a folder outside the catalog.
    bool isManaged() const { return reference.id != 0; }
    bool isEmpty() const { return !hasContent && children.empty() && chain.isEmpty(); }
    QVariant data(int column) const { return column == 0 ? QVariant(label) : QVariant(); }
    /// Copies all values of a newer item except its children. Returns false if nothing has changed.
    bool copyValuesFrom(const DBItem &newer);

    DbID id;
    QString name;
    QString label;     ///< the name as shown; begins with "..." if folders above are left out
    DbID reference;    ///< the path of the folder outside the catalog; its `id` is 0 if there is none
    bool hasContent = false; ///< has photos or stacks itself, not only in subfolders
    QString waitsBecause;
    QList<DbID> chain; ///< the folders left out between this row and its children; see collapseChains()

    DBItem *parent = nullptr;
    int row = 0;
    Items children;

private:
    void collapseChains(bool mayCollapse);
};
