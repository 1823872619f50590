#pragma once

#include <QJsonObject>

class ProgressDelegate;

/// Runs the script of a preset in a separate process, and returns the dictionary that the function `method` returns.
/// Texts are strings, numbers are arrays that contain their text. Blocks, so call it in a task. Throws an IOException
/// if the script fails, writes too much or takes too long.
QJsonObject runPresetMethod(const QString &path, const QString &method, const ProgressDelegate *delegate = nullptr);
