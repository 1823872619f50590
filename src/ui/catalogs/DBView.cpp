#include "ui/catalogs/DBView.h"

#include "Commands/Commander.h"
#include "Commands/catalog/FolderCommands.h"
#include "Commands/versions/CopyMoveVersionCommand.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/jobs/QueueSidecars.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/settings/Globals.h"
#include "ui/catalogs/DBModel.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/CatalogPathRemapDialog.h"
#include "ui/style/Icons.h"

#include <QContextMenuEvent>
#include <QDesktopServices>
#include <QFileInfo>
#include <QInputDialog>
#include <QPainter>
#include <QToolButton>
#include <QUrl>

static constexpr char s_recursiveKey[] = "/DBView/isRecursive";

DBView::DBView(QWidget *parent, const char *name)
    : ContainerTree(parent)
    , m_recurseButton(new QToolButton(this))
{
    setObjectName(QLatin1String(name));
    setAccessibleName(tr("Catalogs"));
    setChoice(choice);
    setAcceptDrops(true);
    setDragEnabled(true);
    setDropIndicatorShown(false); // paintEvent() frames the whole row instead
    setAutoExpandDelay(500);
    setEditTriggers(SelectedClicked | EditKeyPressed);

    m_recurseButton->setObjectName(QStringLiteral("dbRecurse"));
    m_recurseButton->setIcon(quietIcon(QStringLiteral("folder-recurse")));
    m_recurseButton->setToolTip(tr("Show Subfolders"));
    m_recurseButton->setAutoRaise(true);
    m_recurseButton->setCheckable(true);
    m_recurseButton->setChecked(globals->settings.value(s_recursiveKey, false).toBool());
    m_recurseButton->hide(); // until a panel shows it; see titleWidget()
    connect(m_recurseButton, &QToolButton::clicked, this, &DBView::chooseRecursive);
}

DBView::~DBView() = default;

void DBView::setModel(DBModel *model)
{
    m_model = model;
    ContainerTree::setModel(model);
    QFont bold = font();
    bold.setBold(true);
    model->setFonts(font(), bold);
    connect(model, &DBModel::hasRead, this, &DBView::selectWaiting);
    connect(selectionModel(), &QItemSelectionModel::selectionChanged, this, [this](const QItemSelection &selected) {
        if (!selected.isEmpty())
            m_waiting.clear(); // the user has selected something else
    });
}

// --- Selection

QList<DbID> DBView::selectedContainerIds() const
{
    QList<DbID> ids = m_waiting;
    // Not selectedIndexes(), which leaves out catalogs that can't be opened now. They stay selected.
    const QItemSelection selection = selectionModel()->selection();
    for (const QItemSelectionRange &range : selection)
        for (int row = range.top(); row <= range.bottom(); ++row)
            if (const DbID id = m_model->item(m_model->index(row, 0, range.parent()))->id; !ids.contains(id))
                ids += id;
    return ids;
}

bool DBView::isRecursive() const
{
    return m_recurseButton->isChecked() || std::ranges::any_of(selectedContainerIds(), [](const DbID &container) { return container.id == 1; });
}

void DBView::setRecursive(bool recursive) { m_recurseButton->setChecked(recursive); }

void DBView::chooseRecursive(bool recursive)
{
    globals->settings.setValue(s_recursiveKey, recursive);
    if (selectedContainerIds().isEmpty()) { // the browser shows something else, such as a folder of the disk
        m_recurseButton->setChecked(recursive);
        return;
    }
    m_recurseButton->setChecked(!recursive);
    emit choice.aboutToChange();
    m_recurseButton->setChecked(recursive);
    emit choice.changed(true);
}

void DBView::forceSelection(const QList<DbID> &containers)
{
    m_waiting.clear();
    selectSilently(QItemSelection());
    m_waiting = containers;
    selectWaiting();
}

void DBView::openAbove(const QList<DbID> &containers)
{
    for (const DbID &container : containers)
        m_rowsToRestore += {container, false, false};
    if (m_model->rowCount() > 0)
        restoreRows();
}

/// Notes which rows are expanded or selected. An import may split a row that stood for several folders: then its
/// children are removed, and inserted again below the new rows.
void DBView::rowsAboutToBeRemoved(const QModelIndex &parent, int start, int end)
{
    const auto note = [this](const auto &self, const QModelIndex &row, bool isSeen) -> void {
        const RowState state{m_model->item(row)->id, isExpanded(row), selectionModel()->isSelected(row)};
        if (isSeen || state.isExpanded || state.isSelected)
            m_rowsToRestore += state;
        for (int child = 0; child < m_model->rowCount(row); ++child)
            self(self, m_model->index(child, 0, row), false);
    };
    for (int row = start; row <= end; ++row)
        note(note, m_model->index(row, 0, parent), isExpanded(parent));
    ContainerTree::rowsAboutToBeRemoved(parent, start, end);
}

/// Expands and selects removed rows again if they have been inserted again.
void DBView::restoreRows()
{
    const QList<RowState> states = std::exchange(m_rowsToRestore, {});
    QSet<DbID> ids;
    for (const RowState &state : states)
        ids += state.id;
    const QHash<DbID, QModelIndex> rows = m_model->findIDs(ids);
    QItemSelection selected = selectionModel()->selection();
    bool isAnyBack = false;
    for (const RowState &state : states) {
        const QModelIndex row = rows.value(state.id);
        expandAbove(row);
        if (row.isValid() && state.isExpanded)
            expand(row);
        if (row.isValid() && state.isSelected) {
            selected.select(row, row);
            isAnyBack = true;
        }
    }
    if (isAnyBack) {
        const QList<DbID> waiting = m_waiting;
        selectSilently(selected);
        m_waiting = waiting;
    }
}

void DBView::selectWaiting()
{
    restoreRows();
    if (!m_isOpened && m_model->rowCount() > 0) { // show the folders of each catalog at first
        m_isOpened = true;
        expandToDepth(0);
    }
    const QList<DbID> containers = std::exchange(m_waiting, {});
    QItemSelection selected = selectionModel()->selection(); // includes containers whose rows were read earlier
    QModelIndex first;
    QList<DbID> missing;
    for (const DbID &container : containers) {
        const QModelIndex row = m_model->findID(container);
        expandAbove(row);
        if (!row.isValid()) {
            missing += container;
            continue;
        }
        selected.select(row, row);
        first = first.isValid() ? first : row;
    }
    if (first.isValid()) {
        selectSilently(selected);
        showRow(first);
    }
    m_waiting = missing;
}

DbIndex DBView::catalog() const
{
    const QList<DbIndex> catalogs = DbManager::instance()->mountedCatalogs();
    const DbIndex chosen = selectedContainerIds().value(0).db;
    return catalogs.contains(chosen) ? chosen : catalogs.value(0);
}

QWidget *DBView::titleWidget() const { return m_recurseButton; }

QVariant DBView::state() const
{
    QVariantList ids{m_recurseButton->isChecked()};
    for (const DbID &container : selectedContainerIds())
        ids += QVariant::fromValue(container);
    return ids;
}

void DBView::setState(const QVariant &state)
{
    const QVariantList parts = state.toList();
    if (!parts.isEmpty())
        setRecursive(parts.first().toBool());
    QList<DbID> containers;
    for (const QVariant &container : parts.mid(1))
        containers += container.value<DbID>();
    forceSelection(containers);
}

// --- Context menu

const DBItem *DBView::target() const
{
    if (m_contextIndex.isValid())
        return m_model->item(m_contextIndex);
    const QModelIndexList selected = selectionModel()->selectedIndexes();
    return selected.size() == 1 ? m_model->item(selected.first()) : nullptr;
}

/// A click below the rows keeps the selection. Otherwise, all photos would disappear.
QItemSelectionModel::SelectionFlags DBView::selectionCommand(const QModelIndex &index, const QEvent *event) const
{
    return index.isValid() ? ContainerTree::selectionCommand(index, event) : QItemSelectionModel::NoUpdate;
}

/// Makes a catalog that can't be opened now the current row. It can't be selected, but the user can close it.
void DBView::mousePressEvent(QMouseEvent *event)
{
    ContainerTree::mousePressEvent(event);
    m_clickedIndex = indexAt(event->position().toPoint());
    if (m_clickedIndex.isValid() && m_model->item(m_clickedIndex)->isWaiting())
        selectionModel()->setCurrentIndex(m_clickedIndex, QItemSelectionModel::NoUpdate);
}

void DBView::contextMenuEvent(QContextMenuEvent *event)
{
    const bool isByKey = event->reason() == QContextMenuEvent::Keyboard;
    m_contextIndex = isByKey ? currentIndex() : indexAt(event->pos());
    const DBItem *const item = m_contextIndex.isValid() ? m_model->item(m_contextIndex) : nullptr;
    QMenu menu(this);
    if (item && !item->isWaiting()) {
        menu.addAction(tr("New Library Folder..."), this, &DBView::newFolder);
        if (!item->isCatalog() && !item->isManaged())
            menu.addAction(tr("Rename"), this, [this] { edit(m_contextIndex); });
        menu.addAction(tr("Remove Empty Folder"), this, &DBView::removeEmptyFolder)->setEnabled(!item->isCatalog() && item->isEmpty());
        if (item->reference.id != 1)
            menu.addAction(tr("Open in file manager"), this, &DBView::showLocation);
        if (item->isCatalog() || item->isManaged()) // their folders may have been moved
            menu.addAction(tr("Set Movable Paths..."), this, [this, catalog = item->id.db] { (new CatalogPathRemapDialog(catalog, window()))->open(); });
        if (!item->isCatalog())
            emit menuAboutToShow(&menu, item->id, isRecursive());
        menu.addSeparator();
    }
    const ActionTable &actions = Desk::instance().actions;
    QMenu *const catalog = menu.addMenu(tr("Catalog"));
    if (const QActionGroup *const group = actions.group(10))
        catalog->addActions(group->actions());
    catalog->menuAction()->setVisible(!catalog->isEmpty());
    const auto enableXmp = [&actions](bool isOn) {
        for (const auto id : {ActionTable::WriteStandardXmpOfCatalog, ActionTable::WriteGlintmarkXmpOfCatalog})
            if (QAction *const action = actions[id])
                action->setEnabled(isOn);
    };
    enableXmp(!item || !item->isWaiting());
    menu.exec(isByKey ? viewport()->mapToGlobal(visualRect(m_contextIndex).bottomLeft()) : event->globalPos());
    enableXmp(true); // their shortcuts apply to the selection
    m_contextIndex = QModelIndex();
}

void DBView::newFolder()
{
    const DBItem *const parent = target();
    if (!parent) {
        Commander::the()->showMessage(tr("Select the folder that should contain the new one."), 2, true);
        return;
    }
    const DbID id = parent->id;
    bool isAccepted = false;
    const QString name = QInputDialog::getText(window(), tr("New Library Folder"), tr("New Folder:"), QLineEdit::Normal, tr("New Folder"), &isAccepted).trimmed();
    if (!isAccepted || name.isEmpty())
        return;
    auto *const command = new DBNewFolderCommand(id, name);
    command->setText(tr("Create Folder (%1)").arg(name));
    Commander::the()->push(command);
    expand(m_model->findID(id));
}

void DBView::removeEmptyFolder()
{
    if (const DBItem *const folder = target())
        Commander::the()->push(new DBRemoveEmptyFolderCommand(folder->id));
}

void DBView::showLocation()
{
    const DBItem *const folder = target();
    if (!folder)
        return;
    const auto place = std::make_shared<QString>();
    m_chores.run([place, id = folder->id, reference = folder->reference] {
        ContainerItem row;
        row.id = id;
        const CatalogTables &tables = CatalogTables::instance();
        if (tables.containerInfoTable.getItem(row))
            *place = DbManager::instance()->expandFilesystemPath(id.db, tables.pathTable.getNameRecursive(reference.id > 1 ? reference : row.pathID));
        if (!QFileInfo(*place).isDir()) // openUrl() could run a file
            place->clear();
    }, [place] {
        if (place->isEmpty() || !QDesktopServices::openUrl(QUrl::fromLocalFile(*place)))
            Commander::the()->showMessage(tr("There was a problem with the path."), 2, true);
    });
}

void DBView::unmountDatabase()
{
    const bool isFramed = !m_contextIndex.isValid() && m_clickedIndex.isValid() && m_clickedIndex == currentIndex() && m_model->item(m_clickedIndex)->isWaiting();
    const DBItem *const item = isFramed ? m_model->item(m_clickedIndex) : target();
    if (item && !item->id.db)
        DbManager::instance()->closeWaiting(item->id.id);
    else if (item)
        DbManager::instance()->closeCatalog(item->id.db);
    else
        Commander::the()->showMessage(tr("Select the catalog to close."), 2, true);
}

void DBView::outputXMPs(bool isStandard)
{
    QSet<DbIndex> catalogs;
    if (m_contextIndex.isValid())
        catalogs += m_model->item(m_contextIndex)->id.db;
    else
        for (const DbID &container : selectedContainerIds())
            catalogs += container.db;
    if (catalogs.isEmpty()) {
        Commander::the()->showMessage(tr("Select the catalog first."), 2, true);
        return;
    }
    const auto areQueued = std::make_shared<bool>();
    m_chores.run([catalogs, isStandard, areQueued] {
        QList<DbID> masters;
        bool areAllRead = true;
        for (const DbIndex catalog : catalogs)
            areAllRead &= ifAvailable([&] {
                BSqlQuery query(catalog, false);
                const bool isRead = query.exec(QStringLiteral("SELECT id FROM Master WHERE remove = 0"));
                while (query.next())
                    masters += {catalog, query.number(0)};
                return isRead;
            });
        *areQueued = queueSidecars(masters, !isStandard) && areAllRead;
    }, [isStandard, areQueued] {
        const QString text = isStandard ? tr("Write Standard XMP Files") : tr("Write Glintmark XMP File");
        Commander::the()->showMessage(*areQueued ? text : text + StepLine::tr(" Failed"), 1, false);
    }, true);
}

// --- Drops

const DBItem *DBView::itemAt(QPoint place) const
{
    const QModelIndex index = indexAt(place);
    return index.isValid() ? m_model->item(index) : nullptr;
}

/// True if the photos can be dropped on the folder. Photos outside the catalog can be copied into any folder of it, but
/// moved only to folders that are outside, too.
bool DBView::takesVersions(const DBItem &folder, const SelectionList &versions, bool move) const
{
    return std::ranges::all_of(versions.selectedList(), [&](const SelectionRecord &record) {
        const DBItem *const from = m_model->folderOf(record.parentId);
        return record.id.db == folder.id.db && !(move && from && from->isManaged() && !folder.isManaged());
    });
}

void DBView::dragEnterEvent(QDragEnterEvent *event)
{
    const auto isOfSeveral = [](const QList<DbID> &ids) {
        return std::ranges::any_of(ids, [&ids](const DbID &id) { return id.db != ids.first().db; });
    };
    const auto *const versions = qobject_cast<const SelectionMime *>(event->mimeData());
    const auto *const folders = qobject_cast<const ContainerDbIDMime *>(event->mimeData());
    if (!versions && !folders) {
        event->accept(); // dragMoveEvent() refuses it. Otherwise, the main window would open the files
        return;
    }
    ContainerTree::dragEnterEvent(event);
    if (isOfSeveral(versions ? versions->selection().selectedDbIDs() : folders->containerIds)) {
        Commander::the()->showMessage(tr("Selections from more than one database can't be dragged and dropped"), 2, true);
        event->ignore();
    } else {
        event->acceptProposedAction();
    }
}

void DBView::dragMoveEvent(QDragMoveEvent *event)
{
    ContainerTree::dragMoveEvent(event); // scrolls, and expands folders
    const QPoint place = event->position().toPoint();
    const DBItem *const folder = itemAt(place);
    const bool isMove = event->proposedAction() == Qt::MoveAction;
    bool isTaken = folder && !folder->isCatalog() && (isMove || event->proposedAction() == Qt::CopyAction);
    QString effect;
    DbIndex catalog = 0; // the one that the dragged items belong to
    if (const auto *const versions = qobject_cast<const SelectionMime *>(event->mimeData())) {
        catalog = versions->selection().selectedList().value(0).id.db;
        const bool isFolder = isTaken;
        isTaken = isFolder && takesVersions(*folder, versions->selection(), isMove);
        if (isTaken)
            effect = filesDropped(isMove, folder->name);
        else if (isFolder && takesVersions(*folder, versions->selection(), false))
            effect = tr("These photos stay in their folder on the disk. Hold Ctrl to copy them here.");
    } else if (const auto *const folders = qobject_cast<const ContainerDbIDMime *>(event->mimeData())) {
        catalog = folders->containerIds.first().db;
        isTaken = isTaken && isMove && folder->id.db == catalog;
        for (const DBItem *above = folder; above && isTaken; above = above->parent)
            isTaken = !folders->containerIds.contains(above->id); // a folder can't be moved into itself
        if (isTaken)
            effect = areManaged(folders->containerIds) ? tr("Moves the folder to \"%1\" in the catalog only. On the disk it stays where it is.").arg(folder->name)
                                                       : folderDropped(folder->name);
    } else {
        isTaken = false;
    }
    if (catalog && folder && !folder->isWaiting() && folder->id.db != catalog)
        effect = tr("To have these photos in \"%1\", import their folder there: the edits in their XMP files come along.").arg(DbManager::instance()->spec(folder->id.db).name);
    showDropHint(effect);
    m_dropRect = isTaken ? visualRect(indexAt(place)) : QRect();
    isTaken ? event->acceptProposedAction() : event->ignore();
    viewport()->update();
}

void DBView::dragLeaveEvent(QDragLeaveEvent *event)
{
    ContainerTree::dragLeaveEvent(event);
    m_dropRect = {};
    viewport()->update();
}

void DBView::dropEvent(QDropEvent *event)
{
    const DBItem *const folder = itemAt(event->position().toPoint());
    if (folder && !m_dropRect.isNull() && isAsHinted(event)) {
        const bool isMove = event->proposedAction() == Qt::MoveAction;
        event->acceptProposedAction();
        if (const auto *const versions = qobject_cast<const SelectionMime *>(event->mimeData())) {
            drop(versions->selection(), *folder, isMove);
        } else if (const auto *const folders = qobject_cast<const ContainerDbIDMime *>(event->mimeData())) {
            event->setDropAction(Qt::IgnoreAction); // the model follows the catalog, so Qt must not remove the rows
            event->accept();
            // Asks the user after the drag has ended
            QMetaObject::invokeMethod(this, [this, ids = folders->containerIds, target = folder->id] { drop(ids, target); }, Qt::QueuedConnection);
        }
    }
    QDragLeaveEvent leave;
    dragLeaveEvent(&leave);
}

void DBView::drop(const SelectionList &versions, const DBItem &folder, bool move)
{
    const auto liesThere = [&](const SelectionRecord &record) { return record.parentId == folder.id; };
    if (move && std::ranges::all_of(versions.selectedList(), liesThere)) {
        Commander::the()->showMessage(tr("No copy or move action required."), 2, true);
        return;
    }
    auto *const command = new CopyMoveVersionCommand(Desk::instance().browser.withClosedStacks(versions), folder.id, move);
    command->setText(move ? tr("Move Versions") : tr("Copy Versions"));
    if (Commander::the()->push(command))
        Commander::the()->showMessage(move ? tr("Moving versions") : tr("Copying versions"), 1, false);
}

bool DBView::areManaged(const QList<DbID> &folders) const
{
    return std::ranges::all_of(folders, [this](const DbID &folder) {
        const QModelIndex row = m_model->findID(folder);
        return row.isValid() && m_model->item(row)->isManaged();
    });
}

void DBView::drop(const QList<DbID> &folders, const DbID &target)
{
    if (!MoveContainerCommand::confirm(areManaged(folders)))
        return;
    auto *const command = new MoveContainerCommand(target, folders);
    command->setText(tr("Move catalog folder"));
    if (Commander::the()->push(command))
        Commander::the()->showMessage(tr("Moving catalog folder"), 1, false);
}

void DBView::paintEvent(QPaintEvent *event)
{
    ContainerTree::paintEvent(event);
    if (m_dropRect.isNull())
        return;
    QPainter painter(viewport());
    painter.setPen(palette().color(QPalette::Text));
    painter.drawRect(m_dropRect.adjusted(0, 0, -1, -1));
}
