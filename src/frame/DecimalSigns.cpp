#include "frame/DecimalSigns.h"

#include <QCoreApplication>
#include <QDoubleSpinBox>
#include <QKeyEvent>

bool DecimalSigns::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() != QEvent::KeyPress)
        return false;
    const auto *const key = static_cast<QKeyEvent *>(event);
    const auto *const number = qobject_cast<QDoubleSpinBox *>(watched);
    if (!number || (key->text() != QLatin1String(".") && key->text() != QLatin1String(",")))
        return false;
    const QString sign = number->locale().decimalPoint();
    if (key->text() == sign)
        return false;
    QKeyEvent meant(QEvent::KeyPress, key->key(), key->modifiers(), sign, key->isAutoRepeat());
    QCoreApplication::sendEvent(watched, &meant);
    return true;
}
