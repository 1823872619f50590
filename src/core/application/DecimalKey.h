#pragma once

#include <QObject>

/// Filters the application's events. Both "." and "," begin the decimals in a field of small numbers, whichever the country writes: the other
/// one would be lost, and 0.5 become 5.
class DecimalKey : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;
    bool eventFilter(QObject *watched, QEvent *event) override;
};
