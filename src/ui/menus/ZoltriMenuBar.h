#pragma once

#include "ui/desk/ActionTable.h"

#include <QMenuBar>

/// The main window's menus. They only arrange actions; an entry is seen as soon as somebody does its work, and a submenu as soon
/// as it has such an entry.
class ZoltriMenuBar : public QMenuBar
{
    Q_OBJECT

public:
    explicit ZoltriMenuBar(QWidget *parent = nullptr);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    using enum ActionTable::Actions;
    struct Line;
    static const std::initializer_list<Line> fileMenu, editMenu, viewMenu, helpMenu;

    QMenu *add(const QString &title, std::initializer_list<Line> lines);
};
