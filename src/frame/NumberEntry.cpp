#include "frame/NumberEntry.h"

#include <QCoreApplication>
#include <QDoubleSpinBox>
#include <QKeyEvent>
#include <QLineEdit>

bool NumberEntry::eventFilter(QObject *watched, QEvent *event)
{
    switch (event->type()) {
    case QEvent::KeyPress: return replaceSign(watched, *static_cast<QKeyEvent *>(event));
    case QEvent::MouseButtonDblClick: return selectNumber(watched, event);
    default: return false;
    }
}

bool NumberEntry::replaceSign(QObject *field, const QKeyEvent &key)
{
    const auto *const number = qobject_cast<QDoubleSpinBox *>(field);
    if (!number || (key.text() != QLatin1String(".") && key.text() != QLatin1String(",")))
        return false;
    constexpr int group = 3; // after more digits, a decimal sign is meant, behind which the field takes none
    if (number->decimals() == 0 && number->maximum() >= 1000 && number->findChild<QLineEdit *>()->cursorPosition() <= group)
        return true;
    const QString sign = number->locale().decimalPoint();
    if (key.text() == sign)
        return false;
    QKeyEvent meant(QEvent::KeyPress, key.key(), key.modifiers(), sign, key.isAutoRepeat());
    QCoreApplication::sendEvent(field, &meant);
    return true;
}

/// The line still gets the click, as a third one selects all, too.
bool NumberEntry::selectNumber(QObject *line, QEvent *doubleClick)
{
    auto *const field = qobject_cast<QLineEdit *>(line) ? qobject_cast<QAbstractSpinBox *>(line->parent()) : nullptr;
    if (!qobject_cast<QSpinBox *>(field) && !qobject_cast<QDoubleSpinBox *>(field))
        return false;
    line->event(doubleClick);
    field->selectAll();
    return true;
}
