#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/desk/ContainerPanel.h"
#include "ui/widgets/ContainerTree.h"

#include <QMenu>

class DirectoryModel;
class SelectionList;
struct Directory;

/// The folders of the disk. The browser shows the photos in the one that is selected, also if no catalog has them.
class DirectoryView : public ContainerTree, public ContainerPanel
{
    Q_OBJECT

public:
    explicit DirectoryView(QWidget *parent = nullptr);

    DirectoryModel *directories() const { return m_model; }

    /// The selected folder, also while its row is yet to come; empty if there is none.
    QString cleanDir() const;
    /// Selects it silently, and opens the tree there.
    void setDir(const QString &path) { show(path, true); }
    /// Only opens the tree there, and the folder. Without a path that is the one chosen last, or that of the user's pictures.
    void setVisibleDir(const QString &path = {}) { show(path.isEmpty() ? getLastDir() : path, false); }
    /// Chosen last, perhaps in another run.
    QString getLastDir() const;
    void clearSelection() { show({}, true); }

    QVariant state() const override { return cleanDir(); }
    void setState(const QVariant &state) override { setDir(state.toString()); }

public slots:
    /// As if the user had clicked it here.
    void choose(const QString &path);
    void refresh();
    void newFolder();
    void renameFolder();
    void removeFolder();
    /// Keeps the folder at the top of the tree, or no longer.
    void toggleBookmark();

signals:
    /// For whoever has more to offer for a folder, such as queues.
    void menuAboutToShow(QMenu *menu, const QString &folder);

protected:
    void contextMenuEvent(QContextMenuEvent *event) override;
    void dragEnterEvent(QDragEnterEvent *event) override;
    void dragMoveEvent(QDragMoveEvent *event) override;
    void dropEvent(QDropEvent *event) override;
    void rowsAboutToBeRemoved(const QModelIndex &parent, int start, int end) override;

private:
    void show(const QString &path, bool isSelected);
    void goOn();
    const Directory *target() const;
    void followBookmarks();
    void followFolder(const QString &from, const QString &to);
    void askForKey(const QString &bookmark);
    bool takes(const QDropEvent *event) const;
    void drop(const SelectionList &versions, const QString &path, bool move);

    DirectoryModel *const m_model;
    QString m_waiting; ///< to be shown when its row has come
    bool m_selectsWaiting = false;
    bool m_isAway = false; ///< the row that is waited for was there, and has gone
    CatalogChores m_chores;
};
