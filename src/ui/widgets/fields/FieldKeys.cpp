#include "ui/widgets/fields/FieldKeys.h"

#include <QDoubleSpinBox>
#include <QKeyEvent>

FieldKeys::FieldKeys(QAbstractSpinBox *field) : QObject(field), m_field(field)
{
    field->installEventFilter(this);
}

bool FieldKeys::leave(QKeySequence::StandardKey key, QEvent *event)
{
    if (event->type() != QEvent::ShortcutOverride || !static_cast<QKeyEvent *>(event)->matches(key))
        return false;
    event->ignore();
    return true;
}

bool FieldKeys::eventFilter(QObject *, QEvent *event)
{
    if (event->type() != QEvent::KeyPress)
        return false;
    const auto *const key = static_cast<QKeyEvent *>(event);
    if (key->key() == Qt::Key_Return || key->key() == Qt::Key_Enter) {
        m_field->interpretText();
    } else if (key->key() == Qt::Key_Escape) {
        if (auto *const number = qobject_cast<QDoubleSpinBox *>(m_field))
            number->setValue(number->value());
        emit typingDropped();
    } else {
        return false;
    }
    m_field->clearFocus();
    return true;
}
