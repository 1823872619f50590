#include "frame/NumberEntry.h"

#include <QClipboard>
#include <QDoubleSpinBox>
#include <QGuiApplication>
#include <QKeyEvent>
#include <QLineEdit>
#include <QRegularExpression>

static constexpr int group = 3; // digits between separators of thousands

/// Empty if the field isn't for numbers.
static std::optional<int> decimalsOf(const QObject *field)
{
    if (const auto *const broken = qobject_cast<const QDoubleSpinBox *>(field))
        return broken->decimals();
    return qobject_cast<const QSpinBox *>(field) ? std::optional(0) : std::nullopt;
}

bool NumberEntry::eventFilter(QObject *watched, QEvent *event)
{
    switch (event->type()) {
    case QEvent::ShortcutOverride: return leaveUndo(watched, *static_cast<QKeyEvent *>(event));
    case QEvent::KeyPress: {
        const auto &key = *static_cast<QKeyEvent *>(event);
        const std::optional<int> decimals = decimalsOf(watched);
        if (!decimals || key.key() == Qt::Key_Shift)
            return false;
        if (key.matches(QKeySequence::Paste)) {
            m_behindSign.reset();
            return insertCopied(watched, *decimals);
        }
        return *decimals > 0 ? replaceSign(watched, key) : holdDecimals(watched, key);
    }
    case QEvent::FocusIn: m_isEntered = static_cast<QFocusEvent *>(event)->reason() == Qt::MouseFocusReason; return false;
    case QEvent::FocusOut:
    case QEvent::MouseButtonPress: m_behindSign.reset(); return false;
    case QEvent::MouseButtonRelease: {
        const auto *const line = qobject_cast<QLineEdit *>(watched);
        return line && std::exchange(m_isEntered, false) && !line->hasSelectedText() && selectNumber(watched, event);
    }
    case QEvent::MouseButtonDblClick: return selectNumber(watched, event);
    default: return false;
    }
}

bool NumberEntry::leaveUndo(QObject *field, QKeyEvent &key)
{
    const bool isUndo = key.matches(QKeySequence::Undo) || key.matches(QKeySequence::Redo);
    if (!isUndo || !decimalsOf(field) || field->property("keyboardTracking").toBool())
        return false;
    bool isNumber = false;
    const double shown = static_cast<const QWidget *>(field)->locale().toDouble(field->property("cleanText").toString(), &isNumber);
    if (!isNumber || shown != field->property("value").toDouble())
        return false;
    key.ignore();
    return true;
}

static bool isSign(const QKeyEvent &key) { return key.text() == QLatin1String(".") || key.text() == QLatin1String(","); }

bool NumberEntry::replaceSign(QObject *field, const QKeyEvent &key)
{
    const QString sign = static_cast<const QDoubleSpinBox *>(field)->locale().decimalPoint();
    if (!isSign(key) || key.text() == sign)
        return false;
    QKeyEvent meant(QEvent::KeyPress, key.key(), key.modifiers(), sign, key.isAutoRepeat());
    QCoreApplication::sendEvent(field, &meant);
    return true;
}

/// In a field for whole numbers, digits after a separator are only inserted when they turn out to be thousands.
bool NumberEntry::holdDecimals(QObject *field, const QKeyEvent &key)
{
    auto *const line = field->findChild<QLineEdit *>();
    if (isSign(key)) {
        m_behindSign = QString();
        return true;
    }
    if (!m_behindSign || key.text().size() != 1 || !key.text().front().isDigit()) {
        m_behindSign.reset();
        return false;
    }
    *m_behindSign += key.text();
    if (m_behindSign->size() == group && line->cursorPosition() <= group)
        line->insert(*m_behindSign);
    return true;
}

/// Qt ignores the user's separator of thousands, so that a pasted "0.5" would become 5.
bool NumberEntry::insertCopied(QObject *field, int decimals)
{
    static const QRegularExpression broken(QStringLiteral("^(-?\\d+)[.,](\\d+)$"));
    const QRegularExpressionMatch copied = broken.match(QGuiApplication::clipboard()->text().trimmed());
    if (!copied.hasMatch())
        return false;
    const double whole = (copied.captured(1) + copied.captured(2)).toDouble();
    const bool isWhole = decimals == 0 && copied.capturedLength(2) == group && whole <= field->property("maximum").toDouble();
    QLocale language = static_cast<const QWidget *>(field)->locale();
    language.setNumberOptions(QLocale::OmitGroupSeparator);
    const double number = isWhole ? whole : (copied.captured(1) + u'.' + copied.captured(2)).toDouble();
    field->findChild<QLineEdit *>()->insert(language.toString(number, 'f', decimals));
    return true;
}

/// Also passes the click on: after a double click, a third one then selects all, too.
bool NumberEntry::selectNumber(QObject *line, QEvent *click)
{
    auto *const field = qobject_cast<QLineEdit *>(line) ? qobject_cast<QAbstractSpinBox *>(line->parent()) : nullptr;
    if (!qobject_cast<QSpinBox *>(field) && !qobject_cast<QDoubleSpinBox *>(field))
        return false;
    line->event(click);
    field->selectAll();
    return true;
}
