#include "ui/catalogs/DBModel.h"

#include "Commands/Commander.h"
#include "Commands/catalog/FolderCommands.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "core/values/TextOrder.h"
#include "ui/style/Icons.h"
#include "ui/style/PlainToolTip.h"

DBModel::DBModel(QObject *parent) : ItemTreeModel(parent, std::make_unique<DBItem>())
{
    m_outdated.setSingleShot(true);
    m_outdated.setInterval(200); // an import commits continuously
    connect(&m_outdated, &QTimer::timeout, this, &DBModel::read);
    connect(DbManager::instance(), &DbManager::databaseMounted, this, &DBModel::read);
    connect(DbManager::instance(), &DbManager::databaseUnmounted, this, &DBModel::read);
    connect(DbManager::instance(), &DbManager::databaseBack, this, &DBModel::read);
    connect(DbManager::instance(), &DbManager::waitingCatalogsChanged, this, &DBModel::read);
    connect(Commander::the(), &Commander::indexChanged, this, &DBModel::readSoon); // commands may have renamed folders
    read();
}

void DBModel::setFonts(const QFont &normal, const QFont &withContent)
{
    m_normalFont = normal;
    m_contentFont = withContent;
}

// --- Reading

void DBModel::readSoon()
{
    if (!m_outdated.isActive())
        m_outdated.start();
}

namespace {
struct ReadCatalogs
{
    /// Reads the folders and stacks of a catalog. If it can't be read, adds the catalog alone, with the reason.
    void read(const DbSpec &catalog);

    DBItem::Items catalogs;
    QHash<DbID, DbID> stacks;
};

void ReadCatalogs::read(const DbSpec &catalog)
{
    const bool isRead = ifAvailable([&] {
        auto top = DBItem::read(catalog.index, catalog.name);
        BSqlQuery query(catalog.index, false);
        if (top && DbManager::isDamaged(catalog.index))
            top->label = DBItem(DbManager::away(catalog)).label;
        if (!top || !query.exec(QStringLiteral("SELECT id, parentID FROM ContainerInfo WHERE pathID = 0 AND remove = 0")))
            return false;
        catalogs.push_back(std::move(top));
        while (query.next())
            stacks.insert({catalog.index, query.number(0)}, {catalog.index, query.number(1)});
        return true;
    });
    if (!isRead)
        catalogs.push_back(std::make_unique<DBItem>(DbManager::away(catalog)));
}
}

void DBModel::read()
{
    if (m_isReading) {
        readSoon();
        return;
    }
    m_isReading = true;
    const auto found = std::make_shared<ReadCatalogs>();
    QList<DbSpec> catalogs;
    for (const DbIndex catalog : DbManager::instance()->mountedCatalogs())
        catalogs.append(DbManager::instance()->spec(catalog));
    const QList<WaitingCatalog> waiting = DbManager::instance()->waitingCatalogs();
    m_chores.run([found, catalogs, waiting] {
        *found = {};
        for (const WaitingCatalog &catalog : waiting)
            found->catalogs.push_back(std::make_unique<DBItem>(catalog));
        for (const DbSpec &catalog : catalogs)
            found->read(catalog);
        std::ranges::stable_sort(found->catalogs, [order = nameOrder()](const auto &a, const auto &b) { return order.compare(a->name, b->name) < 0; });
    }, [this, found] {
        m_isReading = false;
        m_stacks = found->stacks;
        followAll(*root(), std::move(found->catalogs));
        emit hasRead();
    });
}

void DBModel::followAll(DBItem &parent, DBItem::Items &&wanted)
{
    follow(parent, std::move(wanted), [this](DBItem &old, DBItem &newer) {
        const bool isOther = old.copyValuesFrom(newer);
        if (!newer.isWaiting()) // its folders are unknown, so the old rows stay
            followAll(old, std::move(newer.children));
        return isOther;
    });
}

// --- Rows

QModelIndex DBModel::findID(const DbID &container) const
{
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

QHash<DbID, QModelIndex> DBModel::findIDs(const QSet<DbID> &containers) const
{
    QHash<DbID, QModelIndex> found;
    const auto look = [&](const auto &self, const DBItem &item) -> void {
        if (containers.contains(item.id))
            found.insert(item.id, indexOf(&item));
        for (const auto &child : item.children)
            self(self, *child);
    };
    if (!containers.isEmpty())
        look(look, *root());
    return found;
}

const DBItem *DBModel::folderOf(const DbID &container) const
{
    const QModelIndex folder = findID(m_stacks.value(container, container));
    return folder.isValid() ? item(folder) : nullptr;
}

QVariant DBModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    const DBItem &item = *this->item(index);
    if (item.isWaiting() && role == Qt::ToolTipRole)
        return plainToolTip(item.waitsBecause);
    switch (role) {
    case Qt::DisplayRole: return item.data(index.column());
    case Qt::EditRole: return item.name;
    case Qt::DecorationRole: return quietIcon(item.isCatalog() ? QStringLiteral("database") : item.isManaged() ? QStringLiteral("folder-managed") : QStringLiteral("folder"));
    case Qt::ToolTipRole:
        if (!item.isCatalog())
            return plainToolTip(item.name); // the row may cut off a long name
        return plainToolTip(DbManager::isDamaged(item.id.db) ? DbManager::away(DbManager::instance()->spec(item.id.db)).reason : DbManager::instance()->spec(item.id.db).url());
    case Qt::FontRole: return item.hasContent ? m_contentFont : m_normalFont;
    }
    return {};
}

bool DBModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    if (role != Qt::EditRole)
        return true;
    const DBItem &folder = *item(index);
    return value.toString() != folder.name && Commander::the()->push(new DBRenameFolderCommand(folder.id, value.toString()));
}

Qt::ItemFlags DBModel::flags(const QModelIndex &index) const
{
    if (!index.isValid())
        return Qt::ItemIsEnabled;
    if (item(index)->isWaiting())
        return Qt::NoItemFlags;
    const Qt::ItemFlags all = Qt::ItemIsSelectable | Qt::ItemIsDragEnabled | Qt::ItemIsDropEnabled | Qt::ItemIsEnabled;
    return item(index)->isCatalog() || item(index)->isManaged() ? all : all | Qt::ItemIsEditable;
}

// --- Drags

QStringList DBModel::mimeTypes() const { return {QStringLiteral("application/x-qabstractitemmodeldatalist")}; }

QMimeData *DBModel::mimeData(const QModelIndexList &indexes) const
{
    auto *const data = new ContainerDbIDMime;
    for (const QModelIndex &index : indexes)
        data->containerIds += item(index)->id;
    data->setData(mimeTypes().first(), {}); // a drag needs at least one format
    return data;
}
