#include "core/tools/ProcessLaunch.h"

#include <QPrinterInfo>
#include <QProcess>

bool zoltri::launchProcess(const QString &program, const QStringList &arguments, const QString &workingFolder)
{
    return QProcess::startDetached(program, arguments, workingFolder);
}

bool zoltri::launchProcess(const QString &program, const QString &arguments, const QString &workingFolder)
{
    return launchProcess(program, QProcess::splitCommand(arguments), workingFolder);
}

bool zoltri::printerExists(const QString &name)
{
    return !name.isEmpty() && QPrinterInfo::availablePrinterNames().contains(name);
}
