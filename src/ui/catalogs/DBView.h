#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"
#include "ui/desk/ContainerPanel.h"
#include "ui/widgets/ContainerTree.h"

#include <QMenu>

class DBModel;
struct DBItem;
class QToolButton;
class SelectionList;

/// Shows the folders of all catalogs. The browser shows the photos of the selected folders, and of their subfolders if
/// "Show Subfolders" is on. Photos and folders can be dropped here.
class DBView : public ContainerTree, public ContainerPanel
{
    Q_OBJECT

public:
    explicit DBView(QWidget *parent = nullptr, const char *name = "Catalogs");
    ~DBView() override;

    using ContainerTree::setModel;
    /// Several views can share a model.
    void setModel(DBModel *model);
    DBModel *dbModel() const { return m_model; }

    /// Includes containers whose rows haven't been read yet.
    QList<DbID> selectedContainerIds() const;
    /// Also true if a catalog itself is selected: the browser then shows all its folders.
    bool isRecursive() const;
    void setRecursive(bool recursive);
    /// Selects containers without emitting signals, and expands the tree above them.
    void forceSelection(const QList<DbID> &containers);
    /// Expands the tree above containers as soon as their rows have been read. Doesn't change the selection.
    void openAbove(const QList<DbID> &containers);
    /// Adds a container to the selection.
    void openToID(const DbID &container) { forceSelection(selectedContainerIds() + QList<DbID>{container}); }
    void clearSelection() { forceSelection({}); }
    /// The catalog of the first selected container, else the first open catalog. 0 if none is open.
    DbIndex catalog() const;
    /// The button "Show Subfolders", to be placed in the title of the panel around the tree.
    QWidget *titleWidget() const;

    QVariant state() const override;
    void setState(const QVariant &state) override;

public slots:
    /// Same as clicking "Show Subfolders".
    void chooseRecursive(bool recursive);
    void newFolder();
    void removeEmptyFolder();
    void showLocation();
    void unmountDatabase();
    /// Writes sidecars for all photos of the selected catalogs: standard ones, or the program's own.
    void outputXMPs(bool isStandard);

signals:
    /// Lets other classes add actions for a folder, such as those of queues.
    void menuAboutToShow(QMenu *menu, const DbID &container, bool isRecursive);

protected:
    QItemSelectionModel::SelectionFlags selectionCommand(const QModelIndex &index, const QEvent *event) const override;
    void mousePressEvent(QMouseEvent *event) override;
    void contextMenuEvent(QContextMenuEvent *event) override;
    void dragEnterEvent(QDragEnterEvent *event) override;
    void dragMoveEvent(QDragMoveEvent *event) override;
    void dragLeaveEvent(QDragLeaveEvent *event) override;
    void dropEvent(QDropEvent *event) override;
    void paintEvent(QPaintEvent *event) override;
    void rowsAboutToBeRemoved(const QModelIndex &parent, int start, int end) override;

private:
    void selectWaiting();
    void restoreRows();
    /// Returns the row whose context menu is open, else the selected row. Null if none or several are selected.
    const DBItem *target() const;
    const DBItem *itemAt(QPoint place) const;
    bool takesVersions(const DBItem &folder, const SelectionList &versions, bool move) const;
    /// True if the photos of all these folders are outside the catalog, so that they stay where they are on the disk.
    bool areManaged(const QList<DbID> &folders) const;
    void drop(const SelectionList &versions, const DBItem &folder, bool move);
    void drop(const QList<DbID> &folders, const DbID &target);

    struct RowState ///< the state of a removed row
    {
        DbID id;
        bool isExpanded, isSelected;
    };

    DBModel *m_model = nullptr;
    QList<RowState> m_rowsToRestore; ///< see restoreRows()
    QToolButton *const m_recurseButton;
    QList<DbID> m_waiting; ///< to be selected when their rows have been read
    QPersistentModelIndex m_contextIndex; ///< set while its context menu is open
    QPersistentModelIndex m_clickedIndex;
    bool m_isOpened = false; ///< the catalogs have been expanded for the first time
    QRect m_dropRect;
    CatalogChores m_chores;
};
