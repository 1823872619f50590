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
    // Also pass files that can't be opened: the running program tells the user.
    const QString files = arguments.namedFiles().join(QLatin1String("||"));
    if (!files.isEmpty())
        qDebug("Glintmark has filenames from the commandline");
    // The running program answers when it has started, which may take long with large catalogs.
    if (!application.sendMessage(files, 30'000))
        return false;
    qDebug() << "send command line to the other process" << files;
    return true;
}

void showAlreadyRunning(const ProgramArguments &arguments)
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
    // A lock that is left after a crash is replaced: at once if it comes from this computer, otherwise after half a
    // minute. This is safe, as the system also locks the file while its owner is running.
    if (lock.tryLock(0) || lock.error() != QLockFile::LockFailedError)
        return true; // if the folder can't be written, the user is told later
    if (isDiskFull(QFileInfo(lock.fileName()).path()) && lock.removeStaleLockFile())
        return true; // a lock left after a crash, which can't be replaced on a full disk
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
