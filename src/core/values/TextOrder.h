#pragma once

#include <QCollator>

/// Compares texts as people of the user's language sort them. The bare locale "C" knows no order but that of codes: there it is English.
inline QCollator textOrder()
{
    const QLocale users;
    return QCollator(users.language() == QLocale::C ? QLocale(QLocale::English, QLocale::UnitedStates) : users);
}

/// The same for names: "day 2" comes before "Day 10".
inline QCollator nameOrder()
{
    QCollator order = textOrder();
    order.setNumericMode(true);
    order.setCaseSensitivity(Qt::CaseInsensitive);
    return order;
}
