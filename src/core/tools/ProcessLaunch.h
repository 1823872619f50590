#pragma once

#include <QString>
#include <QStringList>

namespace zoltri {

/// Starts an independent program. Pass file names in the list: each item becomes one argument, whatever it contains.
bool launchProcess(const QString &program, const QStringList &arguments, const QString &workingFolder);
/// Takes the arguments as a user types them: separated by spaces, and grouped by double quotes. Three double quotes
/// mean a quote itself.
bool launchProcess(const QString &program, const QString &arguments, const QString &workingFolder);

// --- Neither program uses what follows

bool printerExists(const QString &name);

}
