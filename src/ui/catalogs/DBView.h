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

/// The folders of all catalogs. The browser shows the photos of those that are selected, and of the folders below if "Show Subfolders"
/// is on. Photos and folders can be dropped here.
class DBView : public ContainerTree, public ContainerPanel
{
    Q_OBJECT

public:
    explicit DBView(QWidget *parent = nullptr, const char *name = "Catalogs");
    ~DBView() override;

    using ContainerTree::setModel;
    /// The model may serve several views.
    void setModel(DBModel *model);
    DBModel *dbModel() const { return m_model; }

    /// What is selected, also while its row is yet to come.
    QList<DbID> selectedContainerIds() const;
    /// Of a catalog that is selected all folders are shown.
    bool isRecursive() const;
    void setRecursive(bool recursive);
    /// Selects them silently, and opens the tree there.
    void forceSelection(const QList<DbID> &containers);
    /// Opens the tree there as soon as their rows have come, and selects nothing.
    void openAbove(const QList<DbID> &containers);
    /// Selects one more.
    void openToID(const DbID &container) { forceSelection(selectedContainerIds() + QList<DbID>{container}); }
    void clearSelection() { forceSelection({}); }
    /// The catalog in which something was selected last, or else the first one; 0 if none is open.
    DbIndex catalog() const;
    /// The switch "Show Subfolders", for the title of the panel around the tree.
    QWidget *titleWidget() const;

    QVariant state() const override;
    void setState(const QVariant &state) override;

public slots:
    /// As the switch does.
    void chooseRecursive(bool recursive);
    void newFolder();
    void removeEmptyFolder();
    void showLocation();
    void unmountDatabase();
    /// For all photos of the selected catalogs.
    void outputXMPs(bool isStandard);

signals:
    /// For whoever has more to offer for a folder, such as queues.
    void menuAboutToShow(QMenu *menu, const DbID &container, bool isRecursive);

protected:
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
    void putBackRows();
    /// The row whose menu is open, or else the selected one. Null if there are several.
    const DBItem *target() const;
    const DBItem *itemAt(QPoint place) const;
    bool takesVersions(const DBItem &folder, const SelectionList &versions, bool move) const;
    /// Their photos stay in folders of the disk, whatever the catalog does.
    bool areManaged(const QList<DbID> &folders) const;
    void drop(const SelectionList &versions, const DBItem &folder, bool move);
    void drop(const QList<DbID> &folders, const DbID &target);

    struct Gone ///< a row, as it was
    {
        DbID id;
        bool isExpanded, isSelected;
    };

    DBModel *m_model = nullptr;
    QList<Gone> m_gone; ///< since the model began to follow a new list
    QToolButton *const m_recurseButton;
    QList<DbID> m_waiting; ///< to be selected when their rows have come
    QPersistentModelIndex m_contextIndex; ///< while its menu is open
    QPersistentModelIndex m_clickedIndex;
    bool m_isOpened = false; ///< its first rows have come
    QRect m_dropRect;
    CatalogChores m_chores;
};
