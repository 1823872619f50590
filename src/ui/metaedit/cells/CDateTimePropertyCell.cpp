#include "ui/metaedit/cells/CDateTimePropertyCell.h"

#include "Asset/version/VersionAsset.h"
#include "core/settings/PreferenceNotices.h"
#include "core/settings/Preferences.h"
#include "options/texts/BModulator.h"

#include <QDateTimeEdit>
#include <QEvent>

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
    m_isChanged = false;
}

bool CDateTimePropertyCell::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::FocusIn && !m_isChanged)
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
        date.setOffsetFromUtc(before.offsetFromUtc()); // the clock's reading stays
    if (const QString text = BModulator().toSQLDate(date); text.first(19) != stored.left(19))
        commit(text);
}
