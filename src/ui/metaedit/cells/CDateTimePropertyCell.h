#pragma once

#include "ui/metaedit/cells/IPropertyCell.h"

class DateTimeField;

/// A date and time as the clock showed it, whatever its zone, which stays. Where only a day or a year is known, it shows just that, until
/// the user turns to it.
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
