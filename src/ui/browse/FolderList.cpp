/*
 * Lists the mounted catalogs as a tree with their folders below them, and hands the chosen row to
 * the browser. read() notes the catalogs and gives the queries to m_chores; when these are done,
 * show() rebuilds the whole tree from the result. Mounting and unmounting lead to read() directly,
 * added or removed photos by way of the m_changed timer. m_chosen joins both directions: choose()
 * sets it, and show() uses it to find the row to mark again after a rebuild.
 */
#include "ui/browse/FolderList.h"

#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "ui/desk/Desk.h"

#include <QSignalBlocker>

FolderList::FolderList(QWidget *parent) : QTreeWidget(parent)
{
    setHeaderHidden(true);
    setFrameShape(NoFrame);
    setMinimumWidth(160);
    // Each change starts the timer anew, so the list is read once, when nothing has changed for
    // 500 ms.
    m_changed.setSingleShot(true);
    m_changed.setInterval(500);
    connect(&m_changed, &QTimer::timeout, this, &FolderList::read);
    connect(DbManager::instance(), &DbManager::databaseMounted, this, &FolderList::read);
    connect(DbManager::instance(), &DbManager::databaseUnmounted, this, &FolderList::read);
    connect(Commander::the(), &Commander::lastContainerRestored, this, &FolderList::choose);
    connect(this, &QTreeWidget::currentItemChanged, this, [this](QTreeWidgetItem *item) {
        if (item)
            choose(item->data(0, Qt::UserRole).value<DbID>());
    });
    read();
}

void FolderList::choose(const DbID &folder)
{
    // An ID without a catalog can't be shown, and repeating the current choice must not fill the
    // browser again.
    if (folder == m_chosen || !folder.db)
        return;
    m_chosen = folder;
    const AssetPtr<NContainerAsset> container(new NContainerAsset);
    // With a row of 0 there is no container to start from, so the query is limited by the
    // catalog's index instead.
    if (folder.isValid())
        container->initialize(folder);
    else
        container->initialize({}, QList<DbIndex>{folder.db});
    container->reinitialized();
    Desk::the().browser.setContainer(container);
    if (folder.isValid())
        Commander::the()->setLastDBSelection({folder});
}

DbIndex FolderList::catalog() const
{
    const QList<DbIndex> catalogs = DbManager::instance()->mountedCatalogs();
    // value(0) also covers an empty list: it then gives a default index of 0.
    return catalogs.contains(m_chosen.db) ? m_chosen.db : catalogs.value(0);
}

void FolderList::read()
{
    // Both functions below share this list, which keeps it alive until show() has used it.
    const auto catalogs = std::make_shared<QList<Catalog>>();
    for (const DbIndex index : DbManager::instance()->mountedCatalogs())
        catalogs->append({index, DbManager::instance()->spec(index).name, {}});
    m_chores.run([catalogs] {
        for (Catalog &catalog : *catalogs)
            catalog.folders = readFolders(catalog.index);
    }, [this, catalogs] { show(*catalogs); });
}

/// Those in which photos lie.
QList<FolderList::Folder> FolderList::readFolders(DbIndex catalog)
{
    QList<Folder> folders;
    // The join drops folders without a matching row, and count(*) counts the matches: three rows
    // of type 2 and one stack give 4. If the query fails, the catalog stands in the tree without
    // folders.
    BSqlQuery query(catalog, false);
    if (!query.exec(QStringLiteral("SELECT I.id, I.pathID, count(*) FROM ContainerInfo I JOIN Container C ON C.id = I.id WHERE I.pathID > 0 AND "
                                   "(C.type = 2 OR C.isStack = 1) AND coalesce(C.remove, 0) = 0 AND coalesce(I.remove, 0) = 0 GROUP BY I.id")))
        return folders;
    while (query.next()) {
        QString path = CatalogTables::instance().pathTable.getNameRecursive({catalog, query.number(1)});
        // Cuts off the first part only: "__CATALOG_ROOT__/2024/May" becomes "2024/May".
        if (path.startsWith(QLatin1String("__CATALOG_ROOT__/")))
            path = path.section(u'/', 1);
        folders.append({{catalog, query.number(0)}, path, query.number(2)});
    }
    std::ranges::sort(folders, [](const Folder &a, const Folder &b) { return a.path.localeAwareCompare(b.path) < 0; });
    return folders;
}

void FolderList::show(const QList<Catalog> &catalogs)
{
    // Rebuilding is no choice by the user. Without the blocker, clear() and setCurrentItem() would
    // emit currentItemChanged.
    const QSignalBlocker quiet(this);
    clear();
    const auto add = [this](auto *parent, const QString &text, const DbID &id) {
        auto *const item = new QTreeWidgetItem(parent, {text});
        item->setData(0, Qt::UserRole, QVariant::fromValue(id));
        item->setToolTip(0, text);
        // If the chosen folder is no longer listed, no row is marked here, but m_chosen keeps its
        // value.
        if (id == m_chosen)
            setCurrentItem(item);
        return item;
    };
    for (const Catalog &catalog : catalogs) {
        QTreeWidgetItem *const top = add(this, catalog.name, {catalog.index, 0});
        for (const Folder &folder : catalog.folders)
            add(top, QStringLiteral("%1   %2").arg(folder.path).arg(folder.photos), folder.id)->setToolTip(0, folder.path);
        top->setExpanded(true);
    }
}
