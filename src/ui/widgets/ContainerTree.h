#pragma once

#include <QTreeView>

class ContainerChoice;

/// A tree of the tool box in which the user chooses what the browser shows: a click or a key that selects something else is a choice,
/// what the program selects by selectSilently() isn't. It is as tall as what is open in it, and never wider than its panel.
class ContainerTree : public QTreeView
{
    Q_OBJECT

public:
    explicit ContainerTree(QWidget *parent = nullptr);
    /// The choice of the panel to which the tree belongs. To be set before the model.
    void setChoice(ContainerChoice &choice) { m_choice = &choice; }

    void setModel(QAbstractItemModel *model) override;
    void selectSilently(const QItemSelection &selection);
    void selectSilently(const QModelIndexList &rows);

    QSize sizeHint() const override;
    /// Also scrolls the panel, which may be lower than the tree: as soon as the tree can be seen and has its full height.
    void showRow(const QModelIndex &index) { showRow(index, true); }
    /// With the focus in the tree, the panel scrolls too: the user moves about there. Else the panel stays where it is.
    void scrollTo(const QModelIndex &index, ScrollHint hint = EnsureVisible) override;

protected:
    /// So that the row can be seen.
    void expandAbove(const QModelIndex &row);
    /// What a drop would do, beside the pointer. Nothing: it would do nothing.
    void tellDrop(const QString &what);
    static QString filesDropped(bool isMove, const QString &target);
    static QString folderDropped(const QString &target);
    bool viewportEvent(QEvent *event) override;
    void dragLeaveEvent(QDragLeaveEvent *event) override;
    void showEvent(QShowEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;
    void rowsInserted(const QModelIndex &parent, int start, int end) override;
    void rowsAboutToBeRemoved(const QModelIndex &parent, int start, int end) override;

private:
    void showRow(const QModelIndex &index, bool withOthers);
    void showWaitingRow();

    ContainerChoice *m_choice = nullptr;
    QPersistentModelIndex m_rowToShow;
    bool m_showsOthers = false; ///< also some rows around it
};
