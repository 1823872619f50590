#pragma once

#include <QString>

/// With the version. Every picture that the program develops has it in its Software tag, whatever else it may say. One that is made of such a picture also
/// says of which: nothing else would tell the two apart.
QString programName(const QString &photo = {});
/// Whether the program has made this file. Whoever saves it afterwards names another program there.
bool namesProgram(const QString &file);
/// Whether it was made of that finished picture, which reads that as a whole.
bool isMadeOf(const QString &file, const QString &finished);
