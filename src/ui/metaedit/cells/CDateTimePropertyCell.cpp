#include "ui/metaedit/cells/CDateTimePropertyCell.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "core/settings/PreferenceNotices.h"
#include "core/settings/Preferences.h"
#include "options/texts/BModulator.h"

#include <QApplication>
#include <QDateTimeEdit>
#include <QKeyEvent>
#include <QLineEdit>
#include <QRegularExpression>

#include <array>
#include <cmath>

/// A date field in which the user types freely. The text is read as a whole afterwards. QDateTimeEdit reads part by
/// part: it drops characters that a part can't take, and changes a 31st to a 30th if the month is typed later.
class DateTimeField : public QDateTimeEdit
{
public:
    explicit DateTimeField(QWidget *parent)
        : QDateTimeEdit(parent)
    {
        lineEdit()->setValidator(nullptr);
        lineEdit()->blockSignals(true); // otherwise, Qt would read the text after each letter
    }

    bool isBeingTyped() const { return lineEdit()->isModified(); }

    void stepBy(int steps) override
    {
        const int place = lineEdit()->cursorPosition();
        read();
        lineEdit()->blockSignals(false);
        emit lineEdit()->cursorPositionChanged(place, place); // tells Qt which part to change
        QDateTimeEdit::stepBy(steps);
        lineEdit()->blockSignals(true);
    }

protected:
    void keyPressEvent(QKeyEvent *key) override
    {
        switch (key->key()) {
        case Qt::Key_Return:
        case Qt::Key_Enter: clearFocus(); break;
        case Qt::Key_Up:
        case Qt::Key_Down:
        case Qt::Key_PageUp:
        case Qt::Key_PageDown: QDateTimeEdit::keyPressEvent(key); break;
        default:
            if (!selectNextPart(key->text()))
                lineEdit()->event(key);
        }
    }

    void focusOutEvent(QFocusEvent *event) override
    {
        // The context menu of the field may paste text.
        if (const QWidget *const menu = QApplication::activePopupWidget(); menu && menu->parentWidget() == lineEdit())
            return;
        read();
        QDateTimeEdit::focusOutEvent(event);
    }

    bool focusNextPrevChild(bool next) override { return QWidget::focusNextPrevChild(next); }

private:
    /// If the typed character is the separator at the cursor, selects the next part instead of inserting the character.
    bool selectNextPart(const QString &typed)
    {
        const QString text = lineEdit()->text();
        const int place = lineEdit()->hasSelectedText() ? lineEdit()->selectionEnd() : lineEdit()->cursorPosition();
        if (typed.size() != 1 || typed[0].isLetterOrNumber() || place >= text.size() || text[place] != typed[0])
            return false;
        const auto end = std::find_if_not(text.begin() + place + 1, text.end(), [](QChar sign) { return sign.isLetterOrNumber(); });
        lineEdit()->setSelection(place + 1, int(end - text.begin()) - place - 1);
        return true;
    }

    void read()
    {
        if (!isBeingTyped())
            return;
        static const QRegularExpression clock(QStringLiteral(" [Hh].*"));
        const QString typed = lineEdit()->text().trimmed(), time = locale().toString(dateTime(), clock.match(displayFormat()).captured());
        QString understood;
        // A date without a time keeps the current time.
        const bool isDate = std::ranges::any_of(std::array{typed, typed + time}, [&](const QString &text) {
            understood = text;
            int place = int(text.size());
            return validate(understood, place) == QValidator::Acceptable && understood.compare(text, Qt::CaseInsensitive) == 0;
        });
        lineEdit()->setModified(false);
        if (!isDate && !typed.isEmpty()) {
            const QString example = textFromDateTime(dateTime());
            Commander::the()->showMessage(CDateTimePropertyCell::tr("\"%1\" can't be read as a date. Please enter it like this: %2").arg(typed, example), 5, true);
        }
        setDateTime(isDate ? inPastCentury(dateTimeFromText(understood)) : dateTime());
    }

    /// If the format has years with two digits, Qt keeps the century: "98" typed over 2021 would become 2098. Returns
    /// the latest such year that isn't in the future.
    QDateTime inPastCentury(const QDateTime &typed) const
    {
        const int year = typed.date().year(), now = QDate::currentDate().year();
        if (displayFormat().contains(QLatin1String("yyyy")) || year % 100 == date().year() % 100)
            return typed;
        return typed.addYears(int(std::floor((now - year) / 100.)) * 100);
    }
};

CDateTimePropertyCell::CDateTimePropertyCell(const QString &property, QWidget *parent)
    : IPropertyCell(property, new DateTimeField(parent))
    , m_edit(static_cast<DateTimeField *>(valueWidget()))
{
    m_edit->setTimeSpec(Qt::UTC); // UTC has no missing hour in spring
    m_edit->setDisplayFormat(Preferences::current()->dateFormat);
    m_edit->setMinimumDateTime(QDateTime(QDate(1000, 1, 1), QTime(0, 0), Qt::UTC));
    m_edit->setFixedHeight(20);
    m_edit->setFocusPolicy(Qt::StrongFocus);
    connect(m_edit, &QDateTimeEdit::dateTimeChanged, this, [this] { m_isChanged = true; });
    connect(m_edit, &QDateTimeEdit::editingFinished, this, &CDateTimePropertyCell::finish);
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, m_edit, [this](const Preferences &, const Preferences &now) {
        const QSignalBlocker quiet(m_edit);
        if (m_edit->displayFormat() != now.dateFormat)
            m_edit->setDisplayFormat(now.dateFormat);
    });
}

void CDateTimePropertyCell::setReadOnly(bool isReadOnly)
{
    IPropertyCell::setReadOnly(isReadOnly);
    m_edit->setReadOnly(isReadOnly);
}

bool CDateTimePropertyCell::isBeingTyped() const { return m_edit->hasFocus() && (m_isChanged || m_edit->isBeingTyped()); }

void CDateTimePropertyCell::showValue()
{
    const QString stored = rawValue();
    const QDateTime date = BModulator().toQDateTime(stored);
    const QDate day = date.isValid() ? date.date() : QDate::fromString(stored, Qt::ISODate);
    // A field with the focus needs digits that the user can overwrite.
    const bool isComplete = date.isValid() || (m_edit->hasFocus() && canEdit());
    m_edit->setVisible(bool(version()));
    m_edit->setDateTime(isComplete && day.isValid() ? QDateTime(day, date.isValid() ? date.time() : QTime(0, 0), Qt::UTC) : m_edit->minimumDateTime());
    // The special text is shown instead of the minimum.
    m_edit->setSpecialValueText(isComplete ? QString() : stored.isEmpty() ? QStringLiteral("–") : stored);
    m_edit->setToolTip(stored.isEmpty() ? tr("Date and Time are not set") : plainToolTip(stored));
    m_isChanged = false;
}

bool CDateTimePropertyCell::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::FocusIn && !m_isChanged && !m_edit->isBeingTyped())
        showValue();
    return IPropertyCell::eventFilter(watched, event);
}

void CDateTimePropertyCell::finish()
{
    if (!canEdit())
        return;
    const QString stored = rawValue();
    const QDateTime before = BModulator().toQDateTime(stored);
    QDateTime date = m_edit->dateTime();
    if (!std::exchange(m_isChanged, false) || (!before.isValid() && date == m_edit->minimumDateTime())) {
        showValue();
        return;
    }
    if (before.timeSpec() == Qt::OffsetFromUTC)
        date.setOffsetFromUtc(before.offsetFromUtc()); // keeps the displayed time
    if (const QString text = BModulator().toSQLDate(date); text.first(19) != stored.left(19))
        commit(text);
}
