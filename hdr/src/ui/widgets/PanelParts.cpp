#include "ui/widgets/PanelParts.h"

#include "frame/WheelScrolls.h"

#include <QScrollArea>

QScrollArea *panelScroll(QWidget *controls)
{
    auto *scroll = new QScrollArea;
    scroll->setFrameShape(QFrame::NoFrame);
    scroll->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    scroll->setWidgetResizable(true);
    scroll->setWidget(controls);
    new WheelScrolls(controls);
    return scroll;
}
