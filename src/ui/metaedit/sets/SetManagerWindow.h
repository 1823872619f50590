#pragma once

#include <QDialog>

class NamedSetModel;
class NamedSets;
class QAbstractItemModel;
class QBoxLayout;
class QSplitter;
class QTreeView;

/// A window in which the user creates sets by dragging. The last of its panes shows the sets. It stores its size.
class SetManagerWindow : public QDialog
{
    Q_OBJECT

protected:
    SetManagerWindow(const QString &settingsGroup, QSize size, QWidget *parent);

    static QTreeView *makeTree(QAbstractItemModel *model);
    /// Returns the row for buttons below the tree.
    QBoxLayout *addPane(QTreeView *tree);
    void addButton(QBoxLayout *row, const QString &icon, const QString &toolTip, const std::function<void()> &work);
    /// Adds a button that removes the selected rows of the tree. The Delete key does the same.
    void addRemoval(QBoxLayout *row, QTreeView *tree, const QString &toolTip, const std::function<void()> &work);
    QTreeView *addSets(NamedSets &sets, NamedSetModel &model, const QString &addTip, const QString &removeTip);
    /// Lets the user name a new row.
    static void beginEdit(QTreeView *tree, const QModelIndex &added);

    void hideEvent(QHideEvent *event) override;

private:
    const QString m_sizeKey;
    QSplitter *const m_panes;
};
