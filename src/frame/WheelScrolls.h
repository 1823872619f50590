#pragma once

#include <QAbstractSpinBox>
#include <QComboBox>
#include <QEvent>
#include <QSlider>

/// Makes the mouse wheel scroll a panel instead of changing the values of its fields, or giving them the focus. Create
/// it after all fields.
class WheelScrolls : public QObject
{
public:
    explicit WheelScrolls(QWidget *panel) : QObject(panel)
    {
        for (QWidget *const field : panel->findChildren<QWidget *>()) {
            if (!qobject_cast<QAbstractSpinBox *>(field) && !qobject_cast<QComboBox *>(field) && !qobject_cast<QSlider *>(field))
                continue;
            field->installEventFilter(this);
            if (field->focusPolicy() == Qt::WheelFocus)
                field->setFocusPolicy(Qt::StrongFocus);
        }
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
