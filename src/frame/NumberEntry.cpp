#include "frame/NumberEntry.h"

#include <QClipboard>
#include <QDoubleSpinBox>
#include <QGuiApplication>
#include <QKeyEvent>
#include <QLineEdit>
#include <QRegularExpression>

bool NumberEntry::eventFilter(QObject *watched, QEvent *event)
{
    switch (event->type()) {
    case QEvent::KeyPress: {
        const auto &key = *static_cast<QKeyEvent *>(event);
        return key.matches(QKeySequence::Paste) ? insertCopied(watched) : replaceSign(watched, key);
    }
    case QEvent::MouseButtonDblClick: return selectNumber(watched, event);
    default: return false;
    }
}

static constexpr int group = 3; // digits

static bool asksForThousands(const QDoubleSpinBox &field) { return field.decimals() == 0 && field.maximum() >= 1000; }

bool NumberEntry::replaceSign(QObject *field, const QKeyEvent &key)
{
    const auto *const number = qobject_cast<QDoubleSpinBox *>(field);
    if (!number || (key.text() != QLatin1String(".") && key.text() != QLatin1String(",")))
        return false;
    const auto *const line = number->findChild<QLineEdit *>();
    const int digits = line->hasSelectedText() ? line->selectionStart() : line->cursorPosition();
    if (asksForThousands(*number) && digits <= group) // after more digits, a decimal sign is meant, behind which the field takes none
        return true;
    const QString sign = number->locale().decimalPoint();
    if (key.text() == sign)
        return false;
    QKeyEvent meant(QEvent::KeyPress, key.key(), key.modifiers(), sign, key.isAutoRepeat());
    QCoreApplication::sendEvent(field, &meant);
    return true;
}

/// Qt leaves out what parts thousands in the user's language: "0.5" would become 5.
bool NumberEntry::insertCopied(QObject *field)
{
    static const QRegularExpression broken(QStringLiteral("^(-?\\d+)[.,](\\d+)$"));
    const auto *const number = qobject_cast<QDoubleSpinBox *>(field);
    const QRegularExpressionMatch copied = broken.match(QGuiApplication::clipboard()->text().trimmed());
    if (!number || !copied.hasMatch())
        return false;
    const bool isWhole = asksForThousands(*number) && copied.capturedLength(2) == group;
    const QString text = copied.captured(1) + (isWhole ? QString() : QStringLiteral(".")) + copied.captured(2);
    number->findChild<QLineEdit *>()->insert(number->textFromValue(text.toDouble()));
    return true;
}

/// The line still gets the click, as a third one selects all, too.
bool NumberEntry::selectNumber(QObject *line, QEvent *doubleClick)
{
    auto *const field = qobject_cast<QLineEdit *>(line) ? qobject_cast<QAbstractSpinBox *>(line->parent()) : nullptr;
    if (!qobject_cast<QSpinBox *>(field) && !qobject_cast<QDoubleSpinBox *>(field))
        return false;
    line->event(doubleClick);
    field->selectAll();
    return true;
}
