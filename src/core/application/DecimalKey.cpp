#include "core/application/DecimalKey.h"

#include <QCoreApplication>
#include <QDoubleSpinBox>
#include <QKeyEvent>

bool DecimalKey::eventFilter(QObject *watched, QEvent *event)
{
    const auto *const field = event->type() == QEvent::KeyPress ? qobject_cast<QDoubleSpinBox *>(watched) : nullptr;
    if (!field || field->maximum() >= 1000)
        return false;
    const auto *const key = static_cast<QKeyEvent *>(event);
    const QString point = field->locale().decimalPoint();
    if (key->text() == point || (key->text() != QLatin1String(".") && key->text() != QLatin1String(",")))
        return false;
    QKeyEvent typed(QEvent::KeyPress, key->key(), key->modifiers(), point);
    QCoreApplication::sendEvent(watched, &typed);
    return true;
}
