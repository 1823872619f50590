#pragma once

#include <QTreeView>

class ContainerChoice;

/// A tree of the tool box in which the user chooses what the browser shows. When the user selects something else by
/// mouse or keyboard, the tree reports a choice; selectSilently() changes the selection without one. The tree is as
/// high as its visible rows, and never wider than its panel.
class ContainerTree : public QTreeView
{
    Q_OBJECT

public:
    explicit ContainerTree(QWidget *parent = nullptr);
    /// Sets the choice of the panel that contains the tree. Call it before setModel().
    void setChoice(ContainerChoice &choice) { m_choice = &choice; }

    void setModel(QAbstractItemModel *model) override;
    void selectSilently(const QItemSelection &selection);
    void selectSilently(const QModelIndexList &rows);

    QSize sizeHint() const override;
    /// Scrolls the panel to a row and some rows around it, once the tree is visible and has its full height.
    void showRow(const QModelIndex &index) { showRow(index, true); }
    /// If the tree has the focus, also scrolls the panel, because the user is moving through the rows.
    void scrollTo(const QModelIndex &index, ScrollHint hint = EnsureVisible) override;

protected:
    /// Expands all rows above `row` in the hierarchy, so that it is visible.
    void expandAbove(const QModelIndex &row);
    /// Shows beside the pointer what a drop would do. An empty text hides the hint.
    void showDropHint(const QString &what);
    static QString filesDropped(bool isMove, const QString &target);
    static QString folderDropped(const QString &target);
    bool isAsHinted(const QDropEvent *event) const;
    bool viewportEvent(QEvent *event) override;
    void dragMoveEvent(QDragMoveEvent *event) override;
    void dragLeaveEvent(QDragLeaveEvent *event) override;
    void showEvent(QShowEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;
    void rowsInserted(const QModelIndex &parent, int start, int end) override;
    void rowsAboutToBeRemoved(const QModelIndex &parent, int start, int end) override;

private:
    void showRow(const QModelIndex &index, bool withOthers);
    void showWaitingRow();

    ContainerChoice *m_choice = nullptr;
    QPersistentModelIndex m_rowOfHint, m_rowToShow;
    bool m_showsOthers = false; ///< also scroll to some rows around it
};
