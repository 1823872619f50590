#pragma once

#include <QStringList>

#include <functional>

class QComboBox;
class QPushButton;
class QWidget;

/// Lets the user choose presets. They apply in the order in which the user ticks them.
void choosePresets(QWidget *window, const QStringList &chosen, std::function<void(const QStringList &)> then);
/// Shows the names of the chosen presets on a button. Without any, it shows `otherwise`.
void showPresets(QPushButton *button, const QStringList &chosen, const QString &otherwise);
/// Creates a list of profiles for output files, with an entry for choosing another file. Selects the profile at `path`,
/// whose `name` may be known only to the caller. A choice changes `path` and calls `then` with the new name.
QComboBox *profileBox(QString &path, const QString &name, std::function<void(const QString &name)> then);
