#pragma once

#include <QStringList>

/// Returns the wanted name, or the first of NAME_1, NAME_2 and so on that isn't taken.
inline QString freeText(const QString &wanted, const QStringList &others)
{
    QString name = wanted;
    for (int number = 1; others.contains(name); ++number)
        name = wanted + u'_' + QString::number(number);
    return name;
}
