#pragma once

#include <QString>

/// With the version. Every picture that the program develops has it in its Software tag, whatever else it may say.
QString programName();
/// Whether the program has made this file. Whoever saves it afterwards names another program there.
bool namesProgram(const QString &file);
