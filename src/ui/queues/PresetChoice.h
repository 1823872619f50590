#pragma once

#include <QStringList>

#include <functional>

class QComboBox;
class QWidget;

/// Has the user choose presets, which apply in the order in which he ticks them.
void choosePresets(QWidget *window, const QStringList &chosen, std::function<void(const QStringList &)> then);
/// A list of profiles into which pictures can be converted, where he may also choose the file of another. It shows the one at `path`, whose
/// name may be known only to the caller. A choice changes `path`, and `then` gets the name.
QComboBox *profileBox(QString &path, const QString &name, std::function<void(const QString &name)> then);
