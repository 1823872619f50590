#pragma once

#include "ui/metaedit/cells/IPropertyCell.h"

class DateTimeField;

/// A date and time as the clock showed it. The time zone is ignored, but kept. If only the day or the year is known,
/// the cell shows just that until the user edits it.
class CDateTimePropertyCell : public IPropertyCell
{
    Q_OBJECT
public:
    CDateTimePropertyCell(const QString &property, QWidget *parent);
    void setReadOnly(bool isReadOnly) override;

private:
    void showValue() override;
    bool isBeingTyped() const override;
    bool eventFilter(QObject *watched, QEvent *event) override;
    void finish();

    DateTimeField *const m_edit;
    bool m_isChanged = false;
};
