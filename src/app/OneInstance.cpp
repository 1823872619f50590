#include "app/OneInstance.h"

#include "core/application/ProgramArguments.h"
#include "core/application/ZoltriApplication.h"

#include <QDebug>
#include <QMessageBox>
#include <QThread>

void waitForOldInstance(ZoltriApplication &application)
{
    qDebug("Glintmark beginning restart...");
    for (int second = 0; second < 31; ++second) {
        QThread::sleep(1);
        qDebug("sleep...");
        if (!application.isRunning()) {
            QThread::sleep(2);
            qDebug("Glintmark restarting.");
            return;
        }
    }
}

bool handOver(ZoltriApplication &application, const ProgramArguments &arguments)
{
    // Also files that can't be opened: the running program tells the user so
    const QString files = arguments.namedFiles().join(QLatin1String("||"));
    if (files.isEmpty())
        return false;
    qDebug("Glintmark has filenames from the commandline");
    // It takes the files as soon as it has started, which may last with large catalogs
    if (!application.sendMessage(files, 30'000))
        return false;
    qDebug() << "send command line to the other process" << files;
    return true;
}

void sayThatItRuns(const ProgramArguments &arguments)
{
    if (arguments.isRestart()) {
        qDebug("Glintmark was trying to restart. Other instance never quit so aborted restart.");
        return;
    }
    qDebug("Glintmark 2 is already running. Only one instance allowed at a time");
    QMessageBox::information(nullptr, QObject::tr("Glintmark 2 is already running"),
                             QObject::tr("Only one instance of Glintmark can run at a time."));
}
