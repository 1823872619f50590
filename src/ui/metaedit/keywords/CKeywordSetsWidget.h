#pragma once

#include <QPointer>
#include <QWidget>

class QComboBox;
class QTreeView;

/// The keywords of one set, each a click away: it gives them to the photos that the user means, with Ctrl it takes them away.
class CKeywordSetsWidget : public QWidget
{
    Q_OBJECT
public:
    explicit CKeywordSetsWidget(QWidget *parent = nullptr);

    void activateSet(int id);

protected:
    void showEvent(QShowEvent *event) override;

private:
    void updateMenu();
    void showSet();

    QTreeView *const m_tree;
    QPointer<QComboBox> m_sets; ///< in the header of its section, if there is one
    bool m_isPlaced = false;
};
