#pragma once

#include <QAbstractSpinBox>
#include <QComboBox>
#include <QEvent>
#include <QSlider>

/// In a panel that scrolls, the wheel changes no value on its way. Made once the panel has all its fields.
class WheelScrolls : public QObject
{
public:
    explicit WheelScrolls(QWidget *panel) : QObject(panel)
    {
        for (QWidget *const field : panel->findChildren<QWidget *>())
            if (qobject_cast<QAbstractSpinBox *>(field) || qobject_cast<QComboBox *>(field) || qobject_cast<QSlider *>(field))
                field->installEventFilter(this);
    }

protected:
    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() != QEvent::Wheel)
            return false;
        event->ignore();
        return true;
    }
};
