#include "frame/FrameWindow.h"

#include "frame/FrameBorder.h"

#include <QGridLayout>

FrameWindow::FrameWindow(const Measures &measures, QWidget *parent)
    : QWidget(parent)
    , m_measures(measures)
{
    setWindowFlags(Qt::Window | Qt::FramelessWindowHint | Qt::WindowSystemMenuHint | Qt::WindowMinimizeButtonHint
                   | Qt::WindowMaximizeButtonHint);
}

void FrameWindow::surround(QWidget *contents)
{
    auto *grid = new QGridLayout(this);
    grid->setContentsMargins(0, 0, 0, 0);
    grid->setSpacing(0);
    constexpr int cells[][2] = {{0, 1}, {2, 1}, {1, 0}, {1, 2}, {0, 0}, {0, 2}, {2, 0}, {2, 2}};
    for (int type = BorderTop; type <= BorderBottomRight; ++type)
        grid->addWidget(new FrameBorder(this, static_cast<BorderType>(type)), cells[type][0], cells[type][1]);
    grid->addWidget(contents, 1, 1);
}
