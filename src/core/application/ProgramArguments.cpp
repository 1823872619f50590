#include "core/application/ProgramArguments.h"

#include "core/files/FileUtils.h"

#include <QDebug>
#include <QDir>
#include <QFileInfo>

#include <list>
#include <string>

#include <sys/stat.h>

void tellFilesFromSwitches(int argc, char **argv)
{
    static std::list<std::string> names;
    struct stat file;
    for (int i = 1; i < argc; ++i)
        if (argv[i][0] == '-' && ::lstat(argv[i], &file) == 0)
            argv[i] = names.emplace_back(std::string("./") + argv[i]).data();
}

static bool isAccepted(const QFileInfo &file)
{
    const QString suffix = file.suffix().toLower();
    return suffix == QLatin1String("work") || suffix == QLatin1String("gmzplug") || supportedImageExtension(file);
}

ProgramArguments::ProgramArguments(const QStringList &arguments) : m_arguments(arguments)
{
    qDebug() << "Zoltri program arguments" << arguments;
    QStringList names = arguments.mid(1);
    m_nuke = names.removeAll(QStringLiteral("-nuke")) > 0;
    m_restart = names.removeAll(QStringLiteral("-restart")) > 0;
    for (const QString &name : names) {
        const QFileInfo file(name);
        m_named += QDir::cleanPath(file.absoluteFilePath());
        if (!isAccepted(file)) {
            if (file.isDir()) // supported: the browser shows its photos
                continue;
            qDebug() << "Unsupported file " << file.absoluteFilePath();
            m_unsupportedFile = true;
        } else if (file.exists()) {
            m_files += file.absoluteFilePath();
        } else {
            qDebug() << "Commandline processing - File doesn't exist: " << name;
        }
    }
}
