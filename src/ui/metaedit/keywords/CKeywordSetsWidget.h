#pragma once

#include <QPointer>
#include <QWidget>

class QComboBox;
class QTreeView;

/// Shows the keywords of a set. A click adds one to the photos in Desk::targets(), a click with Ctrl removes it.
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
    QPointer<QComboBox> m_sets; ///< in the header of the section, if there is one
    bool m_isPlaced = false;
};
