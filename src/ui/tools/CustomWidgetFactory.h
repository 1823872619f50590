#pragma once

#include <QUiLoader>

/// Loads forms that also contain widgets of the program.
class CustomWidgetFactory : public QUiLoader
{
    Q_OBJECT
public:
    CustomWidgetFactory() = default;
    QWidget *createWidget(const QString &className, QWidget *parent, const QString &name) override;
};
