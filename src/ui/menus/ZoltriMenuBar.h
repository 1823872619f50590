#pragma once

#include "ui/desk/ActionTable.h"

#include <QMenuBar>

/// The main window's menus. They only arrange actions. An action is visible once a handler is connected to it, and a
/// submenu once it has a visible action.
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
