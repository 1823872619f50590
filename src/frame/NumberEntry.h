#pragma once

#include <QObject>

#include <optional>

class QKeyEvent;

/// What Qt's number fields lack. A typed point or comma is the decimal sign of the number being typed: many keypads have only one of
/// them, and "0,3" would become 3 where the language has a point. In a field for whole numbers it only parts thousands: "5,500" and
/// "5.500" are 5500, as is "5500.0". So it is with numbers that are pasted by a key. A double click selects the whole number: Qt alone
/// leaves its minus, or what is before the point, and what is typed then goes in between. Installed on the application.
class NumberEntry : public QObject
{
protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    static bool replaceSign(QObject *field, const QKeyEvent &key);
    bool holdDecimals(QObject *field, const QKeyEvent &key);
    static bool insertCopied(QObject *field, int decimals);
    static bool selectNumber(QObject *line, QEvent *doubleClick);

    std::optional<QString> m_behindSign; ///< typed, but not in the field
};
