#pragma once

#include <QObject>

/// Filters the application's events. In fields of small numbers both "." and "," begin the decimals, whichever of them the country writes.
/// A field by itself ignores the other one, and 0.5 becomes 5.
class DecimalKey : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;
    bool eventFilter(QObject *watched, QEvent *event) override;
};
