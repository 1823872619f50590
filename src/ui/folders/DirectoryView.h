#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/desk/ContainerPanel.h"
#include "ui/widgets/ContainerTree.h"

#include <QMenu>

class DirectoryModel;
class SelectionList;
struct Directory;

/// Shows the folders of the disk. The browser shows the photos of the selected folder, even if no catalog has them.
class DirectoryView : public ContainerTree, public ContainerPanel
{
    Q_OBJECT

public:
    explicit DirectoryView(QWidget *parent = nullptr);

    DirectoryModel *directories() const { return m_model; }

    /// Returns the selected folder, even if its row hasn't been listed yet. Empty if there is none.
    QString cleanDir() const;
    /// Selects a folder without emitting signals, and expands the tree above it.
    void setDir(const QString &path) { show(path, true); }
    /// Expands the tree at a folder without selecting it. Without a path, uses getLastDir().
    void setVisibleDir(const QString &path = {}) { show(path.isEmpty() ? getLastDir() : path, false); }
    /// Returns the folder that was selected last, even in an earlier run. By default, the user's picture folder.
    QString getLastDir() const;
    void clearSelection() { show({}, true); }

    QVariant state() const override { return cleanDir(); }
    void setState(const QVariant &state) override { setDir(state.toString()); }

public slots:
    /// Same as clicking the folder in the tree.
    void choose(const QString &path);
    void refresh();
    void newFolder();
    void renameFolder();
    void removeFolder();
    /// Adds the current folder to the bookmarks, or removes it from them.
    void toggleBookmark();

signals:
    /// Lets other classes add actions for a folder, such as those of queues.
    void menuAboutToShow(QMenu *menu, const QString &folder);

protected:
    void contextMenuEvent(QContextMenuEvent *event) override;
    void dragEnterEvent(QDragEnterEvent *event) override;
    void dragMoveEvent(QDragMoveEvent *event) override;
    void dropEvent(QDropEvent *event) override;
    void rowsAboutToBeRemoved(const QModelIndex &parent, int start, int end) override;

private:
    void show(const QString &path, bool isSelected);
    void expandToWaiting();
    const Directory *target() const;
    void followBookmarks();
    void followFolder(const QString &from, const QString &to);
    void askForKey(const QString &bookmark);
    bool takes(const QDropEvent *event) const;
    void drop(const SelectionList &versions, const QString &path, bool move);

    DirectoryModel *const m_model;
    QString m_waiting; ///< the folder to be shown when its row has been listed
    bool m_selectsWaiting = false;
    bool m_isRowRemoved = false; ///< the folder's row was removed, for example because its disk is missing
    CatalogChores m_chores;
};
