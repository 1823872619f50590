#pragma once

#include <QDialog>

class CKeywordManager;
class QAbstractItemModel;
class QBoxLayout;
class QTreeView;

/// The window in which the user arranges his keywords, and puts together sets of them by dragging.
class CKeywordManagerWidget : public QDialog
{
    Q_OBJECT
public:
    CKeywordManagerWidget(CKeywordManager &manager, QWidget *parent);

    void exportKeywords();

protected:
    void hideEvent(QHideEvent *event) override;

private:
    static QTreeView *makeTree(QAbstractItemModel *model, const QString &name);
    void addButton(QBoxLayout *row, const QString &icon, const QString &toolTip, const std::function<void()> &work);
    void restoreExpanded();

    CKeywordManager &m_manager;
    QTreeView *m_keywords;
    QTreeView *m_sets;
};
