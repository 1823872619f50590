#pragma once

#include <QToolBar>

/// A tool bar for the view modes and full screen.
class ViewToolBar : public QToolBar
{
    Q_OBJECT

public:
    explicit ViewToolBar(QWidget *parent = nullptr);
};
