#include "app/OneInstance.h"

#include "core/application/ProgramArguments.h"
#include "core/application/ZoltriApplication.h"
#include "core/files/DiskRoom.h"

#include <QDebug>
#include <QFileInfo>
#include <QLockFile>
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
    if (!files.isEmpty())
        qDebug("Glintmark has filenames from the commandline");
    // It takes them as soon as it has started, which may last with large catalogs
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

bool takeUserFolder(QLockFile &lock)
{
    // One that a crash has left gives way: at once on the same computer, else after half a minute, as the system holds it, too, for as
    // long as its owner lives
    if (lock.tryLock(0) || lock.error() != QLockFile::LockFailedError)
        return true; // whoever can't write there will hear it soon
    if (isDiskFull(QFileInfo(lock.fileName()).path()) && lock.removeStaleLockFile())
        return true; // the same: such a one can't be replaced without room
    qint64 process = 0;
    QString computer, program;
    lock.getLockInfo(&process, &computer, &program);
    qDebug() << "The user's folder is in use on" << computer << "by process" << process;
    QMessageBox::information(nullptr, QObject::tr("Glintmark 2 is already running"),
                             QObject::tr("Glintmark is running on the computer \"%1\" with the same user folder. Close it there first. If it no longer runs there, "
                                         "delete this file:\n%2")
                                 .arg(computer, lock.fileName()));
    return false;
}
