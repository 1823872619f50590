#include "ui/widgets/fields/FieldKeys.h"

#include <QDoubleSpinBox>
#include <QKeyEvent>

FieldKeys::FieldKeys(QAbstractSpinBox *field) : QObject(field), m_field(field)
{
    field->installEventFilter(this);
}

bool FieldKeys::eventFilter(QObject *, QEvent *event)
{
    if (event->type() != QEvent::ShortcutOverride && event->type() != QEvent::KeyPress)
        return false;
    const auto *const key = static_cast<QKeyEvent *>(event);
    if (event->type() == QEvent::ShortcutOverride) {
        if (!key->matches(QKeySequence::Undo) && !key->matches(QKeySequence::Redo))
            return false;
        event->ignore(); // they are the program's, not the field's
        return true;
    }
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
