#pragma once

#include <QDir>

/// Where the program stands with its own files: response curves, presets, brushes. The working directory says nothing.
QDir programFolder();
