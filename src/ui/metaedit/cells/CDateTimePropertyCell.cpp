#include "ui/metaedit/cells/CDateTimePropertyCell.h"

#include "Asset/version/VersionAsset.h"
#include "core/settings/PreferenceNotices.h"
#include "core/settings/Preferences.h"
#include "options/texts/BModulator.h"

#include <QDateTimeEdit>
#include <QKeyEvent>
#include <QLineEdit>

CDateTimePropertyCell::CDateTimePropertyCell(const QString &property, QWidget *parent)
    : IPropertyCell(property, new QDateTimeEdit(parent))
    , m_edit(static_cast<QDateTimeEdit *>(valueWidget()))
{
    m_edit->setTimeSpec(Qt::UTC); // where no hour is missing in spring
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

bool CDateTimePropertyCell::isBeingTyped() const { return m_edit->hasFocus() && m_isChanged; }

void CDateTimePropertyCell::showValue()
{
    const QString stored = rawValue();
    const QDateTime date = BModulator().toQDateTime(stored);
    const QDate day = date.isValid() ? date.date() : QDate::fromString(stored, Qt::ISODate);
    const bool isComplete = date.isValid() || (m_edit->hasFocus() && canEdit()); // with digits to type over
    m_edit->setVisible(bool(version()));
    m_edit->setDateTime(isComplete && day.isValid() ? QDateTime(day, date.isValid() ? date.time() : QTime(0, 0), Qt::UTC) : m_edit->minimumDateTime());
    m_edit->setSpecialValueText(isComplete ? QString() : stored.isEmpty() ? QStringLiteral("–") : stored); // stands for the minimum
    m_edit->setToolTip(stored.isEmpty() ? tr("Date and Time are not set") : plainToolTip(stored));
    m_isChanged = m_isAnyDropped = false;
    m_typedSection = -1;
}

bool CDateTimePropertyCell::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::FocusIn && !m_isChanged)
        showValue();
    if (event->type() == QEvent::KeyPress && canEdit() && type(static_cast<QKeyEvent *>(event)))
        return true;
    return IPropertyCell::eventFilter(watched, event);
}

/// Qt goes on to the next part once one is full, and past that with the separator which the user types then; what a part can't take it drops.
bool CDateTimePropertyCell::type(QKeyEvent *key)
{
    const QChar typed = key->text().isEmpty() ? QChar() : key->text()[0];
    if (key->key() == Qt::Key_Backspace)
        m_isAnyDropped = false;
    if (!typed.isLetterOrNumber())
        return typed.isPrint() && m_typedSection >= 0 && m_typedSection != m_edit->currentSectionIndex();
    const auto *const line = m_edit->findChild<QLineEdit *>();
    if (line->selectedText() == line->text()) {
        m_edit->setSelectedSection(m_edit->sectionAt(0));
        m_isAnyDropped = false;
    }
    m_typedSection = m_edit->currentSectionIndex();
    const auto state = [line] { return std::pair(line->text(), line->cursorPosition()); };
    const auto before = state();
    m_edit->event(key);
    m_isAnyDropped |= state() == before;
    return true;
}

void CDateTimePropertyCell::finish()
{
    if (!canEdit())
        return;
    const QString stored = rawValue();
    const QDateTime before = BModulator().toQDateTime(stored);
    QDateTime date = m_edit->dateTime();
    if (!std::exchange(m_isChanged, false) || m_isAnyDropped || (!before.isValid() && date == m_edit->minimumDateTime())) {
        showValue();
        return;
    }
    if (before.timeSpec() == Qt::OffsetFromUTC)
        date.setOffsetFromUtc(before.offsetFromUtc()); // the clock's reading stays
    if (const QString text = BModulator().toSQLDate(date); text.first(19) != stored.left(19))
        commit(text);
}
