#include "ui/widgets/fields/CSimpleSearchWidget.h"

CSimpleSearchWidget::CSimpleSearchWidget(QWidget *parent)
    : QLineEdit(parent)
{
    setPlaceholderText(tr("Search"));
    connect(this, &QLineEdit::returnPressed, this, &CSimpleSearchWidget::search);
}

void CSimpleSearchWidget::search()
{
    if (text().isEmpty())
        return;
    emit choice.aboutToChange();
    emit choice.changed(false);
}

void CSimpleSearchWidget::clear()
{
    emit choice.aboutToChange();
    setText(QString());
    emit choice.changed(false);
}
