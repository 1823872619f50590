/*
 * Builds the folder tree of a catalog from a single query and readies it for display. read()
 * groups the rows by parent, hangs and sorts them from the top folder down, and lets
 * collapseChains() shorten long chains. copyValuesFrom() brings an existing item up to date
 * without replacing it.
 */
#include "ui/catalogs/DBItem.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbSpec.h"
#include "core/values/TextOrder.h"

#include <unordered_map>

// A catalog that has an index gets the ID of its top folder, row 1. One without gets the database
// 0 and the ID of its spec.
DBItem::DBItem(const WaitingCatalog &catalog)
    : id(catalog.spec.index ? DbID{catalog.spec.index, 1} : DbID{0, catalog.spec.id})
    , name(catalog.spec.name)
    , label(QStringLiteral("%1 (%2)").arg(name, catalog.brief))
    , waitsBecause(catalog.reason)
{
}

std::unique_ptr<DBItem> DBItem::read(DbIndex catalog, const QString &name)
{
    BSqlQuery query(catalog, false);
    // The parent comes from the Container row of type 4 that names this folder as its child. The
    // left joins keep folders without such a row, among them the top one.
    if (!query.exec(QStringLiteral("SELECT I.id, C.id, P.nodeName, I.reference, EXISTS (SELECT 1 FROM Container E WHERE E.id = I.id AND E.remove = 0 AND "
                                   "(E.type = 2 OR E.isStack = 1)) FROM ContainerInfo I LEFT JOIN Container C ON C.childID = I.id AND C.type = 4 AND C.remove = 0 "
                                   "LEFT JOIN Paths P ON P.id = I.pathID WHERE I.pathID > 0 AND I.remove = 0")))
        return nullptr;
    std::unique_ptr<DBItem> top;
    // Rows come in no set order, so a child may be read before its parent. Folders whose parent is
    // never reached are dropped along with this map.
    std::unordered_map<quint64, Items> byParent;
    while (query.next()) {
        auto item = std::make_unique<DBItem>();
        item->id = {catalog, query.number(0)};
        item->name = item->isCatalog() ? name : query.text(2);
        item->label = item->name;
        item->reference = {catalog, query.number(3)};
        item->hasContent = query.number(4) != 0;
        if (item->isCatalog())
            top = std::move(item);
        else
            byParent[query.number(1)].push_back(std::move(item));
    }
    if (!top)
        return nullptr;
    const QCollator order = nameOrder();
    const auto fill = [&](const auto &self, DBItem &parent) -> void {
        const auto found = byParent.find(parent.id.id);
        if (found == byParent.end())
            return;
        // Taking the group out of the map means that its children are hung in only once. Should
        // parents form a circle, the second visit finds no group and the recursion ends.
        parent.children = std::move(found->second);
        byParent.erase(found);
        std::ranges::sort(parent.children, [&order](const auto &a, const auto &b) { return order.compare(a->name, b->name) < 0; });
        for (const std::unique_ptr<DBItem> &child : parent.children) {
            child->parent = &parent;
            self(self, *child);
        }
    };
    fill(fill, *top);
    top->collapseChains(true);
    return top;
}

/// Shortens chains of folders outside the catalog in which each folder holds only the next one: leaves out those
/// between the first and the last. The last one stays even if it is empty.
void DBItem::collapseChains(bool mayCollapse)
{
    // If A, B and C each hold only the next folder and D has photos, A loses B and then C. Its
    // chain is B, C, its only child is D, and D is labelled "...D".
    const auto holdsJustOne = [](const DBItem &folder) { return !folder.hasContent && folder.children.size() == 1; };
    const bool isSingle = holdsJustOne(*this);
    while (isManaged() && mayCollapse && holdsJustOne(*this) && holdsJustOne(*children.front())) {
        // Keeps the folder alive until its children have been moved out of it.
        const std::unique_ptr<DBItem> leftOut = std::move(children.front());
        chain += leftOut->id;
        children = std::move(leftOut->children);
    }
    for (const std::unique_ptr<DBItem> &child : children) {
        // Children taken over from a folder left out still point to that one, which no longer
        // exists.
        child->parent = this;
        if (!chain.isEmpty())
            child->label = QLatin1String("...") + child->name;
        // A managed folder with content or several subfolders ends the collapsing, as does one
        // that has just been shortened. Once false, this stays false for everything below.
        child->collapseChains(mayCollapse && chain.isEmpty() && (!isManaged() || isSingle));
    }
}

bool DBItem::copyValuesFrom(const DBItem &newer)
{
    // Parent, children and ID are left as they are. A value added to this list must also be copied
    // below, or the items would differ at each comparison.
    const auto look = [](const DBItem &item) { return std::tie(item.name, item.label, item.reference, item.hasContent, item.chain, item.waitsBecause); };
    if (look(*this) == look(newer))
        return false;
    name = newer.name;
    label = newer.label;
    reference = newer.reference;
    hasContent = newer.hasContent;
    chain = newer.chain;
    waitsBecause = newer.waitsBecause;
    return true;
}
