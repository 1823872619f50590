#pragma once

#include <QStringList>

#include <functional>

class QWidget;

/// Has the user choose presets, which apply in the order in which he ticks them.
void choosePresets(QWidget *window, const QStringList &chosen, std::function<void(const QStringList &)> then);
/// Has him choose the file of an ICC profile into which pictures can be converted.
void chooseProfile(QWidget *window, std::function<void(const QString &path)> then);
