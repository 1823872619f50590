#pragma once

#include <QDir>

/// Returns the folder of the program and its files, such as presets. Independent of the working directory.
QDir programFolder();
