#pragma once

#include <QDialog>

class NamedSetModel;
class NamedSets;
class QAbstractItemModel;
class QBoxLayout;
class QSplitter;
class QTreeView;

/// A window in which the user puts together sets by dragging: panes side by side, the last of them with the sets. It keeps its size.
class SetManagerWindow : public QDialog
{
    Q_OBJECT

protected:
    SetManagerWindow(const QString &settingsGroup, QSize size, QWidget *parent);

    static QTreeView *makeTree(QAbstractItemModel *model);
    /// Below the tree is a row for buttons.
    QBoxLayout *addPane(QTreeView *tree);
    void addButton(QBoxLayout *row, const QString &icon, const QString &toolTip, const std::function<void()> &work);
    /// Of what is selected in the tree. The key does it, too.
    void addRemoval(QBoxLayout *row, QTreeView *tree, const QString &toolTip, const std::function<void()> &work);
    QTreeView *addSets(NamedSets &sets, NamedSetModel &model, const QString &addTip, const QString &removeTip);
    /// Has the user name what has just been added.
    static void beginEdit(QTreeView *tree, const QModelIndex &added);

    void hideEvent(QHideEvent *event) override;

private:
    const QString m_sizeKey;
    QSplitter *const m_panes;
};
