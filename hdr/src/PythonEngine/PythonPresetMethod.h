#pragma once

#include <QJsonObject>

class ProgressDelegate;

/// Runs the script of a preset in a process of its own and gives the dictionary that one of its functions returns: texts are
/// strings, numbers arrays with their text. Takes a moment: call it in a task. Throws an IOException when the script fails,
/// writes too much or doesn't come to an end.
QJsonObject runPresetMethod(const QString &path, const QString &method, const ProgressDelegate *delegate = nullptr);
