#include "ui/widgets/PanelParts.h"

#include <QAbstractSpinBox>
#include <QComboBox>
#include <QEvent>
#include <QScrollArea>
#include <QSlider>

namespace {

class PanelScroll : public QScrollArea
{
protected:
    void showEvent(QShowEvent *event) override
    {
        QScrollArea::showEvent(event);
        for (QWidget *control : widget()->findChildren<QWidget *>()) {
            if (!qobject_cast<QSlider *>(control) && !qobject_cast<QAbstractSpinBox *>(control) && !qobject_cast<QComboBox *>(control))
                continue;
            control->installEventFilter(this);
            if (control->focusPolicy() == Qt::WheelFocus)
                control->setFocusPolicy(Qt::StrongFocus);
        }
    }
    bool eventFilter(QObject *object, QEvent *event) override
    {
        if (event->type() != QEvent::Wheel || !widget()->isAncestorOf(static_cast<QWidget *>(object)))
            return QScrollArea::eventFilter(object, event);
        event->ignore(); // so that Qt passes the event on to this area, which scrolls
        return true;
    }
};

}

QScrollArea *panelScroll(QWidget *controls)
{
    auto *scroll = new PanelScroll;
    scroll->setFrameShape(QFrame::NoFrame);
    scroll->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    scroll->setWidgetResizable(true);
    scroll->setWidget(controls);
    return scroll;
}
