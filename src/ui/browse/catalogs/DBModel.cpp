/*
 * Keeps a tree of catalogs and folders in step with the databases and gives views its names,
 * icons, fonts, renaming and drags. read() lets m_chores build new DBItem trees, then followAll()
 * carries the differences over into the present rows and hasRead is emitted. Mounting and
 * unmounting call read() directly, while index changes go through readSoon(), which gathers them.
 * m_isReading keeps two reads from overlapping. Each read also renews m_stacks, which folderOf()
 * needs to get from a stack to a folder.
 */
#include "ui/browse/catalogs/DBModel.h"

#include "Commands/Commander.h"
#include "Commands/catalog/FolderCommands.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbManager.h"
#include "core/values/TextOrder.h"
#include "ui/style/Icons.h"
#include "ui/style/PlainToolTip.h"

DBModel::DBModel(QObject *parent) : ItemTreeModel(parent, std::make_unique<DBItem>())
{
    m_outdated.setSingleShot(true);
    m_outdated.setInterval(200); // an import commits all the time
    connect(&m_outdated, &QTimer::timeout, this, &DBModel::read);
    connect(DbManager::instance(), &DbManager::databaseMounted, this, &DBModel::read);
    connect(DbManager::instance(), &DbManager::databaseUnmounted, this, &DBModel::read);
    connect(Commander::the(), &Commander::indexChanged, this, &DBModel::readSoon); // a folder may have another name
    read();
}

void DBModel::setFonts(const QFont &normal, const QFont &withContent)
{
    m_normalFont = normal;
    m_contentFont = withContent;
}

// Reading

void DBModel::readSoon()
{
    // A running timer is left alone. If each call restarted it, steady commits could put off
    // reading for as long as they last; this way calls at 0, 50 and 150 ms lead to one read at 200
    // ms.
    if (!m_outdated.isActive())
        m_outdated.start();
}

void DBModel::read()
{
    // The running read may already be past the place that changed, so the request isn't dropped
    // but tried again after the delay.
    if (m_isReading) {
        readSoon();
        return;
    }
    m_isReading = true;
    struct Found
    {
        DBItem::Items catalogs;
        QHash<DbID, DbID> stacks;
    };
    const auto found = std::make_shared<Found>();
    QList<std::pair<DbIndex, QString>> catalogs;
    for (const DbIndex catalog : DbManager::instance()->mountedCatalogs())
        catalogs.append({catalog, DbManager::instance()->spec(catalog).name});
    // DBItem::read() sees one catalog at a time, so the order among catalogs has to be settled
    // here.
    std::ranges::sort(catalogs, [order = nameOrder()](const auto &a, const auto &b) { return order.compare(a.second, b.second) < 0; });
    // The work starts by emptying the result, so running it again would not leave anything in it
    // twice. It touches only found and its copy of the names; the model itself changes in the
    // second function.
    m_chores.run([found, catalogs] {
        *found = {};
        for (const auto &[catalog, name] : catalogs) {
            // A catalog whose tree can't be read gets no top row.
            if (auto top = DBItem::read(catalog, name))
                found->catalogs.push_back(std::move(top));
            BSqlQuery query(catalog, false);
            // Containers without a path of their own are mapped to the container that holds them.
            query.exec(QStringLiteral("SELECT id, parentID FROM ContainerInfo WHERE pathID = 0 AND remove = 0"));
            while (query.next())
                found->stacks.insert({catalog, query.number(0)}, {catalog, query.number(1)});
        }
    }, [this, found] {
        // Cleared before the rows change and hasRead goes out, so that a slot that calls read()
        // isn't put off.
        m_isReading = false;
        m_stacks = found->stacks;
        followAll(*root(), std::move(found->catalogs));
        emit hasRead();
    });
}

void DBModel::followAll(DBItem &parent, DBItem::Items &&wanted)
{
    // The function gets a present item and its newer counterpart. It goes down to the children
    // even if the item itself is unchanged, as a change may lie deeper; the result speaks for this
    // item alone.
    follow(parent, std::move(wanted), [this](DBItem &old, DBItem &newer) {
        const bool isOther = old.takeNews(newer);
        followAll(old, std::move(newer.children));
        return isOther;
    });
}

// Rows

QModelIndex DBModel::findID(const DbID &container) const
{
    // Searches depth first, in the worst case through the whole tree. The lambda gets itself as an
    // argument because it can't name itself.
    const auto find = [&container](const auto &self, const DBItem &item) -> const DBItem * {
        if (item.id == container)
            return &item;
        for (const auto &child : item.children)
            if (const DBItem *const found = self(self, *child))
                return found;
        return nullptr;
    };
    return container.isValid() ? indexOf(find(find, *root())) : QModelIndex();
}

const DBItem *DBModel::folderOf(const DbID &container) const
{
    // A stack is replaced by its parent, one step up; any other ID is looked up as it is. Null
    // means that there is no row for it.
    const QModelIndex folder = findID(m_stacks.value(container, container));
    return folder.isValid() ? item(folder) : nullptr;
}

QVariant DBModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    const DBItem &item = *this->item(index);
    switch (role) {
    case Qt::DisplayRole: return item.data(index.column());
    case Qt::EditRole: return item.name;
    case Qt::DecorationRole: return quietIcon(item.isCatalog() ? QStringLiteral("database") : item.isManaged() ? QStringLiteral("folder-managed") : QStringLiteral("folder"));
    case Qt::ToolTipRole: return item.isCatalog() ? plainToolTip(DbManager::instance()->spec(item.id.db).url()) : plainToolTip(item.name); // long ones don't fit
    case Qt::FontRole: return item.hasContent ? m_contentFont : m_normalFont;
    }
    return {};
}

bool DBModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    if (role != Qt::EditRole)
        return true;
    const DBItem &folder = *item(index);
    // An unchanged name pushes no command. The item isn't written here: the row gets its new name
    // when a later read() finds it in the catalog.
    return value.toString() != folder.name && Commander::the()->push(new DBRenameFolderCommand(folder.id, value.toString()));
}

Qt::ItemFlags DBModel::flags(const QModelIndex &index) const
{
    if (!index.isValid())
        return Qt::ItemIsEnabled;
    // Catalogs and managed folders can be selected and dragged like the others, but not renamed in
    // place.
    const Qt::ItemFlags all = Qt::ItemIsSelectable | Qt::ItemIsDragEnabled | Qt::ItemIsDropEnabled | Qt::ItemIsEnabled;
    return item(index)->isCatalog() || item(index)->isManaged() ? all : all | Qt::ItemIsEditable;
}

// Drags

QStringList DBModel::mimeTypes() const { return {QStringLiteral("application/x-qabstractitemmodeldatalist")}; }

QMimeData *DBModel::mimeData(const QModelIndexList &indexes) const
{
    // The IDs travel as a member of this object, not as bytes in the format set below, which stays
    // empty.
    auto *const data = new ContainerDbIDMime;
    for (const QModelIndex &index : indexes)
        data->containerIds += item(index)->id;
    data->setData(mimeTypes().first(), {}); // a drag without a format goes nowhere
    return data;
}
