#pragma once

#include <QWidget>

/// The area of a form. Widgets of the program that stand in it hand it what the user has edited.
class SettingsWidget : public QWidget
{
    Q_OBJECT
public:
    explicit SettingsWidget(QWidget *parent = nullptr);

public slots:
    /// The sender's name begins with the option's, and goes on with "_".
    void setOption(const QString &value);
};
