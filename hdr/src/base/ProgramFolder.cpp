#include "base/ProgramFolder.h"

#include <QCoreApplication>

QDir programFolder()
{
    QDir folder(QCoreApplication::applicationDirPath());
    folder.cd(QStringLiteral("Glintmark HDR")); // for the tests, which stand beside it
    return folder;
}
