#pragma once

#include <QObject>

#include <optional>

class QKeyEvent;

/// Improves Qt's fields for numbers. Install it on the application.
///
/// A typed point or comma always counts as the decimal separator, as many keypads only have one of them. Without this,
/// "0,3" would become 3 in languages with a decimal point. In fields for whole numbers, both only separate thousands:
/// "5,500" and "5.500" are 5500, and so is "5500.0". The same applies to numbers that are pasted by a key.
///
/// Undo and redo are left to the program, unless a number is being typed. Fields that apply each digit at once always use
/// these keys themselves.
///
/// The first click into a field selects the whole number, so that typed digits replace it. So does a double click, where
/// Qt would leave out the minus sign, or the part before the point.
class NumberEntry : public QObject
{
protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    static bool leaveUndo(QObject *field, QKeyEvent &key);
    static bool replaceSign(QObject *field, const QKeyEvent &key);
    bool holdDecimals(QObject *field, const QKeyEvent &key);
    static bool insertCopied(QObject *field, int decimals);
    static bool selectNumber(QObject *line, QEvent *click);

    bool m_isEntered = false;            ///< by the current click
    std::optional<QString> m_behindSign; ///< digits after a separator, which aren't in the field yet
};
