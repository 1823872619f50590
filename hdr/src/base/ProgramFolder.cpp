#include "base/ProgramFolder.h"

#include <QCoreApplication>

QDir programFolder()
{
    QDir folder(QCoreApplication::applicationDirPath());
    folder.cd(QStringLiteral("Glintmark HDR")); // for tests, whose programs are beside this folder
    return folder;
}
