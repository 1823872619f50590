#pragma once

#include <QWidget>

/// The area of a form. Widgets of the program that are inside pass the user's edits to it.
class SettingsWidget : public QWidget
{
    Q_OBJECT
public:
    explicit SettingsWidget(QWidget *parent = nullptr);

public slots:
    /// The sender's object name has to begin with the option's name and "_".
    void setOption(const QString &value);
};
