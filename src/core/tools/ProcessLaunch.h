#pragma once

#include <QString>
#include <QStringList>

namespace zoltri {

/// Starts a program that goes on by itself. File names belong into the list: each item arrives as one argument, whatever
/// it holds.
bool launchProcess(const QString &program, const QStringList &arguments, const QString &workingFolder);
/// The same with arguments as a user writes them: blanks separate, double quotes keep together, three make one.
bool launchProcess(const QString &program, const QString &arguments, const QString &workingFolder);

// --- Neither program uses what follows

bool printerExists(const QString &name);

}
