#include "ui/folders/DirectoryView.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Commands/Commander.h"
#include "Commands/catalog/FolderCommands.h"
#include "Commands/versions/CopyMoveVersionCommand.h"
#include "catalog/manager/DbManager.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/ImportDialog.h"
#include "ui/folders/DirectoryCommands.h"
#include "ui/folders/DirectoryModel.h"
#include "ui/open/FolderQueue.h"
#include "ui/shortcuts/HotkeyDialog.h"

#include <QContextMenuEvent>
#include <QDir>
#include <QInputDialog>
#include <QMimeData>
#include <QStandardPaths>

static constexpr char s_lastFolderKey[] = "/Browser/dir", s_lastPathKey[] = "/Browser/lastselectedpath";

DirectoryView::DirectoryView(QWidget *parent)
    : ContainerTree(parent)
    , m_model(new DirectoryModel(this))
{
    setObjectName(tr("Directory View"));
    setAccessibleName(tr("File System"));
    setSelectionMode(SingleSelection);
    setDragEnabled(true);
    setDefaultDropAction(Qt::MoveAction);
    setAcceptDrops(true);
    setAutoExpandDelay(750);
    setChoice(choice);
    setModel(m_model);
    connect(m_model, &DirectoryModel::listed, this, &DirectoryView::expandToWaiting);
    connect(selectionModel(), &QItemSelectionModel::selectionChanged, this, [this](const QItemSelection &selected) {
        if (!selected.isEmpty())
            m_waiting.clear(); // the user has selected another folder
    });
    connect(&choice, &ContainerChoice::changed, this, [this] {
        const QString chosen = cleanDir();
        globals->settings.setValue(s_lastFolderKey, chosen);
        globals->settings.setValue(s_lastPathKey, chosen);
        if (const QModelIndex row = currentIndex(); row.isValid() && m_model->item(row)->isBookmark)
            setDir(chosen); // selects the bookmark's folder in the tree instead
    });
    connect(&FolderShortcuts::instance(), &FolderShortcuts::changed, this, &DirectoryView::followBookmarks);
    connect(&FolderShortcuts::instance(), &FolderShortcuts::chosen, this, &DirectoryView::choose);
    connect(&FolderShortcuts::instance(), &FolderShortcuts::folderMoved, this, &DirectoryView::followFolder);
    followBookmarks();
    expand(m_model->index(m_model->rowCount() - 1, 0));
}

// --- Selection

QString DirectoryView::cleanDir() const
{
    if (!m_waiting.isEmpty() && m_selectsWaiting)
        return m_waiting;
    const QModelIndexList selected = selectionModel()->selectedIndexes();
    return selected.isEmpty() ? QString() : m_model->item(selected.first())->path;
}

QString DirectoryView::getLastDir() const
{
    return globals->settings.value(s_lastFolderKey, QStandardPaths::writableLocation(QStandardPaths::PicturesLocation)).toString();
}

void DirectoryView::show(const QString &path, bool isSelected)
{
    if (isSelected)
        selectSilently(QItemSelection());
    m_waiting = path;
    m_selectsWaiting = isSelected;
    m_isRowRemoved = false;
    const QModelIndex nearest = m_model->nearest(path);
    if (nearest.isValid() && m_model->item(nearest)->isListed && m_model->item(nearest)->path != path)
        m_model->fetchMore(nearest); // lists it again, as the wanted folder may be new, for example on a memory card
    else
        expandToWaiting();
}

void DirectoryView::choose(const QString &path)
{
    emit choice.aboutToChange();
    setDir(path);
    emit choice.changed(false);
}

/// Expands the next folder on the way to `m_waiting`. Called again when the model has listed it.
void DirectoryView::expandToWaiting()
{
    if (m_waiting.isEmpty())
        return;
    const QModelIndex nearest = m_model->nearest(m_waiting);
    if (!nearest.isValid())
        return;
    const Directory &folder = *m_model->item(nearest);
    if (folder.path != m_waiting && ((m_isRowRemoved && folder.isListed) || m_model->isBeingListed(nearest)))
        return;
    expandAbove(nearest);
    const bool isOpened = folder.path != m_waiting || !m_selectsWaiting;
    if (isOpened && !folder.isListed && folder.isReadable) {
        expand(nearest);
        if (m_model->canFetchMore(nearest)) // a hidden tree doesn't fetch rows when it is expanded
            m_model->fetchMore(nearest);
        return;
    }
    const QString wanted = std::exchange(m_waiting, {});
    if (m_selectsWaiting && folder.path == wanted)
        selectSilently(QModelIndexList{nearest});
    else if (m_selectsWaiting)
        Commander::the()->showMessage(tr("The folder %1 doesn't exist.").arg(wanted), 2, true);
    else if (isOpened)
        expand(nearest);
    if (!m_isRowRemoved) // don't scroll if the row has reappeared, as the user may be elsewhere in the tree
        showRow(nearest);
}

/// Remembers the selected folder if its row is removed, for example with its disk, to select it when it reappears.
void DirectoryView::rowsAboutToBeRemoved(const QModelIndex &parent, int start, int end)
{
    QModelIndex row = selectionModel()->selectedIndexes().value(0);
    while (row.isValid() && row.parent() != parent)
        row = row.parent();
    if (row.isValid() && row.row() >= start && row.row() <= end) {
        m_waiting = cleanDir();
        m_selectsWaiting = m_isRowRemoved = true;
    }
    ContainerTree::rowsAboutToBeRemoved(parent, start, end);
}

void DirectoryView::followBookmarks()
{
    QList<DirectoryModel::Bookmark> bookmarks;
    for (const FolderQueue &folder : FolderShortcuts::instance().folders()) {
        const QString name = folder.name.size() > 1 && folder.name.endsWith(u'/') ? folder.name.chopped(1) : folder.name;
        bookmarks.append({folder.path, folder.key.isEmpty() ? name : u'<' + folder.key.toString(QKeySequence::NativeText) + QLatin1String(">  ") + name});
    }
    m_model->setBookmarks(bookmarks);
}

/// Keeps the selected folder selected when it is renamed or moved. Its new row appears when its parent has been listed.
void DirectoryView::followFolder(const QString &from, const QString &to)
{
    if (const QString place = QFileInfo(to).path(); place != QFileInfo(from).path())
        Commander::the()->showMessage(tr("The folder \"%1\" is in %2 now.").arg(QFileInfo(to).fileName(), place), 4, true);
    globals->settings.setValue(s_lastFolderKey, FolderShortcuts::followed(getLastDir(), from, to));
    const QString shown = cleanDir(), now = FolderShortcuts::followed(shown, from, to);
    if (now == shown)
        return;
    m_waiting = now;
    m_selectsWaiting = true;
    m_model->fetchMore(m_model->nearest(QFileInfo(to).path()));
}

// --- Context menu

void DirectoryView::refresh() { m_model->refresh(); }

const Directory *DirectoryView::target() const
{
    const QModelIndex row = currentIndex();
    return row.isValid() && !m_model->item(row)->isBookmark ? m_model->item(row) : nullptr;
}

static const FolderQueue *shortcutOf(const QString &path)
{
    const QList<FolderQueue> &folders = FolderShortcuts::instance().folders();
    const auto found = std::ranges::find(folders, path, &FolderQueue::path);
    return found == folders.end() ? nullptr : &*found;
}

void DirectoryView::toggleBookmark()
{
    const QModelIndex row = currentIndex();
    if (!row.isValid())
        return;
    const QString path = m_model->item(row)->path;
    if (const FolderQueue *const known = shortcutOf(path))
        Commander::the()->push(new DirViewRemoveFavoriteCommand(*known));
    else
        Commander::the()->push(new DirViewAddFavoriteCommand(path));
}

void DirectoryView::contextMenuEvent(QContextMenuEvent *event)
{
    const bool isByKey = event->reason() == QContextMenuEvent::Keyboard;
    const QModelIndex row = isByKey ? currentIndex() : indexAt(event->pos());
    QMenu menu(this);
    menu.addAction(tr("Refresh"), this, &DirectoryView::refresh);
    if (row.isValid()) {
        // Marks the row that the menu belongs to, without changing what the browser shows
        selectionModel()->setCurrentIndex(row, QItemSelectionModel::NoUpdate);
        const Directory &folder = *m_model->item(row);
        const QString path = folder.path;
        menu.addAction(tr("Import Folder..."), this, [this, path] { ImportDialog::importFolder(window(), path); });
        menu.addSeparator();
        menu.addAction(tr("New folder..."), this, &DirectoryView::newFolder)->setEnabled(!folder.isBookmark);
        menu.addAction(tr("Rename folder..."), this, &DirectoryView::renameFolder)->setEnabled(folder.isMovable());
        menu.addAction(tr("Remove empty folder"), this, &DirectoryView::removeFolder)
            ->setEnabled(folder.isMovable() && folder.children.empty());
        menu.addSeparator();
        menu.addAction(shortcutOf(path) ? tr("Remove Bookmark") : tr("Bookmark this folder"), this, &DirectoryView::toggleBookmark);
        if (const FolderQueue *const bookmark = shortcutOf(path))
            menu.addAction(tr("Create shortcut..."), this, [this, name = bookmark->name] { askForKey(name); });
        emit menuAboutToShow(&menu, path);
    }
    menu.exec(isByKey ? viewport()->mapToGlobal(visualRect(row).bottomLeft()) : event->globalPos());
}

/// Asks for a shortcut that shows the folder.
void DirectoryView::askForKey(const QString &bookmark)
{
    auto *const dialog = new HotkeyDialog(window());
    connect(dialog, &QDialog::accepted, this, [=] { FolderShortcuts::instance().setKey(bookmark, dialog->sequence()); });
    dialog->open();
}

static bool checkName(const QString &name)
{
    const bool isAllowed = isFolderName(name);
    if (!isAllowed && !name.isEmpty())
        Commander::the()->showMessage(DirectoryView::tr("\"%1\" can't be used as a folder name.").arg(name), 2, true);
    return isAllowed;
}

void DirectoryView::newFolder()
{
    const Directory *const folder = target();
    if (!folder)
        return;
    const QString path = folder->path;
    const QString name = QInputDialog::getText(window(), tr("Create new folder"), tr("Please enter a name for the new folder.")).trimmed();
    if (!checkName(name))
        return;
    Commander::the()->push(new DirViewNewFolderCommand(QDir(path).filePath(name)));
    expand(m_model->nearest(path));
}

void DirectoryView::renameFolder()
{
    const Directory *const folder = target();
    if (!folder || !folder->isMovable())
        return;
    const QString path = folder->path, before = folder->label;
    const QString name = QInputDialog::getText(window(), tr("Rename folder"), tr("Please enter a new name for the folder."), QLineEdit::Normal, before).trimmed();
    if (name != before && checkName(name))
        Commander::the()->push(new DirViewRenameFolderCommand(path, QFileInfo(path).path() + u'/' + name));
}

void DirectoryView::removeFolder()
{
    const Directory *const folder = target();
    if (!folder)
        return;
    const auto isEmpty = std::make_shared<bool>();
    m_chores.run([isEmpty, path = folder->path] { *isEmpty = QDir(path).isEmpty(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot); },
                 [isEmpty, path = folder->path] {
                     if (!*isEmpty)
                         Commander::the()->showMessage(tr("The folder isn't empty."), 2, true);
                     else if (UserPrompt::instance().choose(tr("Confirm delete"), tr("Are you sure you want to delete this folder?"), {tr("OK"), tr("Cancel")}) == 0)
                         Commander::the()->push(new DirViewRemoveEmptyFolderCommand(path));
                 }, true);
}

// --- Drops

/// True if the dragged items can be dropped here: photos that aren't in the user's catalogs, and folders of this tree.
bool DirectoryView::takes(const QDropEvent *event) const
{
    const QModelIndex row = indexAt(event->position().toPoint());
    if (!row.isValid() || m_model->item(row)->isBookmark)
        return false;
    if (const auto *const versions = qobject_cast<const SelectionMime *>(event->mimeData()))
        return std::ranges::all_of(versions->selection().selectedList(), [](const SelectionRecord &record) { return record.id.db == DbManager::s_tmpDb; });
    const QString target = m_model->item(row)->path;
    return event->source() == this && std::ranges::none_of(event->mimeData()->urls(), [&target](const QUrl &url) {
        const QString path = url.toLocalFile();
        return target == path || target.startsWith(path + u'/') || QFileInfo(path).path() == target;
    });
}

void DirectoryView::dragEnterEvent(QDragEnterEvent *event)
{
    ContainerTree::dragEnterEvent(event);
    event->setAccepted(event->source() == this || qobject_cast<const SelectionMime *>(event->mimeData()));
}

void DirectoryView::dragMoveEvent(QDragMoveEvent *event)
{
    ContainerTree::dragMoveEvent(event); // scrolls, and expands folders
    const bool isTaken = takes(event), isMove = event->proposedAction() == Qt::MoveAction;
    const QString name = isTaken ? m_model->item(indexAt(event->position().toPoint()))->label : QString();
    if (isTaken && qobject_cast<const SelectionMime *>(event->mimeData()))
        showDropHint(filesDropped(isMove, name));
    else
        showDropHint(isTaken && isMove ? folderDropped(name) : QString());
    isTaken ? event->acceptProposedAction() : event->ignore();
}

static void moveFolder(const QString &folder, const QString &target)
{
    const QString name = QFileInfo(folder).fileName();
    if (UserPrompt::instance().confirm(DirectoryView::tr("Move the folder \"%1\" on the disk?").arg(name), QStringLiteral("MoveFolderOnDisk"),
                                       DirectoryView::tr("It goes to %1, with all files and folders in it.").arg(target), DirectoryView::tr("Move")))
        Commander::the()->push(new DirViewRenameFolderCommand(folder, QDir(target).filePath(name)));
}

void DirectoryView::dropEvent(QDropEvent *event)
{
    QAbstractItemView::setState(NoState);
    viewport()->update();
    showDropHint({});
    if (!takes(event) || !isAsHinted(event)) {
        event->ignore();
        return;
    }
    const QString target = m_model->item(indexAt(event->position().toPoint()))->path;
    event->acceptProposedAction();
    if (const auto *const versions = qobject_cast<const SelectionMime *>(event->mimeData())) {
        drop(versions->selection(), target, event->proposedAction() == Qt::MoveAction);
        return;
    }
    const bool isCopy = event->proposedAction() == Qt::CopyAction;
    event->setDropAction(Qt::IgnoreAction); // the model follows the disk, so Qt must not remove the rows
    if (isCopy) {
        Commander::the()->showMessage(tr("Please use a copy queue output for copying folders."), 3, true);
        return;
    }
    // Asks the user after the drag has ended
    QMetaObject::invokeMethod(this, [folder = event->mimeData()->urls().value(0).toLocalFile(), target] { moveFolder(folder, target); }, Qt::QueuedConnection);
}

void DirectoryView::drop(const SelectionList &versions, const QString &path, bool move)
{
    const auto dropped = std::make_shared<SelectionMime>(Desk::instance().browser.withClosedStacks(versions));
    const auto folder = std::make_shared<DbID>();
    m_chores.run([folder, path] {
        const AssetPtr<ContainerAsset> container = CatalogFolders::ofDisk(path);
        *folder = container ? container->dbId() : DbID();
    }, [dropped, folder, move] {
        const auto liesThere = [&](const SelectionRecord &record) { return record.parentId == *folder; };
        if (!folder->isValid() || (move && std::ranges::all_of(dropped->selection().selectedList(), liesThere))) {
            Commander::the()->showMessage(tr("No copy or move action required for some versions."), 2, true);
            return;
        }
        auto *const command = new CopyMoveVersionCommand(dropped->selection(), *folder, move);
        command->setText(move ? tr("Move Versions") : tr("Copy Versions"));
        if (Commander::the()->push(command))
            Commander::the()->showMessage(move ? tr("Moving versions") : tr("Copying versions"), 1, false);
    }, true);
}
