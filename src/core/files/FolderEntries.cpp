#include "core/files/FolderEntries.h"

#include <QStringDecoder>

#include <dirent.h>
#include <dlfcn.h>

#include <filesystem>

/// Takes the place of the C library's function in the whole process, and leaves out names that aren't valid UTF-8. Qt 6.8
/// ends the list of a folder at such a name, also in its file dialogs. namesIn() still finds them, as the standard library
/// calls readdir().
extern "C" dirent64 *readdir64(DIR *folder)
{
    static const auto next = reinterpret_cast<dirent64 *(*)(DIR *)>(::dlsym(RTLD_NEXT, "readdir64"));
    dirent64 *entry = next(folder);
    while (entry && !QByteArrayView(entry->d_name, qstrlen(entry->d_name)).isValidUtf8()) // may be longer than its array
        entry = next(folder);
    return entry;
}

QStringList namesIn(const QString &folder, QDir::Filters kinds, Unlisted *unlisted)
{
    QStringList names;
    Unlisted others;
    std::error_code unknown;
    std::filesystem::directory_iterator entry(QFile::encodeName(folder).toStdString(), others.error);
    for (const std::filesystem::directory_iterator end; !others.error && entry != end; entry.increment(others.error)) {
        const std::string bytes = entry->path().filename().string();
        if (bytes.starts_with('.') && !kinds.testFlag(QDir::Hidden))
            continue;
        const bool isFile = entry->is_regular_file(unknown), isFolder = !isFile && entry->is_directory(unknown);
        const QDir::Filter kind = isFile ? QDir::Files : isFolder ? QDir::Dirs : QDir::System;
        QStringDecoder decoder(QStringDecoder::Utf8, QStringDecoder::Flag::Stateless); // also an "é" at the end, in Latin-1
        const QString name = decoder(QByteArrayView(bytes));
        if (decoder.hasError() || name.toStdString() != bytes) // or begins with a byte order mark
            (isFolder ? others.folders : others.files) += name;
        else if (kinds.testFlag(kind))
            names += name;
        else if (kind == QDir::System && !entry->exists(unknown))
            others.links += name;
    }
    names.sort();
    if (unlisted)
        *unlisted = others;
    return names;
}

QFileInfoList entriesOf(const QString &folder, QDir::Filters kinds, Unlisted *unlisted)
{
    const QDir place(folder);
    QFileInfoList entries;
    for (const QString &name : namesIn(folder, kinds, unlisted))
        entries += QFileInfo(place, name);
    return entries;
}
