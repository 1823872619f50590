#pragma once

#include <QObject>

/// Makes a typed point or comma the decimal sign of the number being typed: many keypads have only one of them, and "0,3" would
/// become 3 where the language has a point. Installed on the application.
class DecimalSigns : public QObject
{
protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
};
