#include "ui/metaedit/cells/CDateTimePropertyCell.h"

#include "Asset/version/VersionAsset.h"
#include "core/settings/PreferenceNotices.h"
#include "core/settings/Preferences.h"
#include "options/texts/BModulator.h"

#include <QDateTimeEdit>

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
    m_edit->setVisible(bool(version()));
    m_edit->setDateTime(date.isValid() ? QDateTime(date.date(), date.time(), Qt::UTC) : m_edit->minimumDateTime());
    m_edit->setToolTip(date.isValid() ? plainToolTip(stored) : tr("Date and Time are not set"));
    m_isChanged = false;
}

void CDateTimePropertyCell::finish()
{
    if (!canEdit() || !std::exchange(m_isChanged, false))
        return;
    const QString stored = rawValue();
    const QDateTime before = BModulator().toQDateTime(stored);
    QDateTime date = m_edit->dateTime();
    if (!before.isValid() && date == m_edit->minimumDateTime())
        return;
    if (before.timeSpec() == Qt::OffsetFromUTC)
        date.setOffsetFromUtc(before.offsetFromUtc()); // the clock's reading stays
    if (const QString text = BModulator().toSQLDate(date); text.first(19) != stored.left(19))
        commit(text);
}
