#pragma once

#include <QCollator>

/// Compares texts in the order of the user's language. The locale "C" only knows character codes, so English is used.
inline QCollator textOrder()
{
    const QLocale users;
    return QCollator(users.language() == QLocale::C ? QLocale(QLocale::English, QLocale::UnitedStates) : users);
}

/// Like textOrder(), but for names: "day 2" comes before "Day 10".
inline QCollator nameOrder()
{
    QCollator order = textOrder();
    order.setNumericMode(true);
    order.setCaseSensitivity(Qt::CaseInsensitive);
    return order;
}
