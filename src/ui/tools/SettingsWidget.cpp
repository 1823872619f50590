#include "ui/tools/SettingsWidget.h"

#include "ui/tools/SettingsForm.h"

SettingsWidget::SettingsWidget(QWidget *parent)
    : QWidget(parent)
{
    setAttribute(Qt::WA_StyledBackground);
}

void SettingsWidget::setOption(const QString &value)
{
    for (QWidget *widget = parentWidget(); widget && sender(); widget = widget->parentWidget())
        if (auto *const form = qobject_cast<SettingsForm *>(widget))
            return form->setOption(sender()->objectName(), value);
}
