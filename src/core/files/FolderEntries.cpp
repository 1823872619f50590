#include "core/files/FolderEntries.h"

#include <QStringDecoder>

#include <filesystem>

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
        const bool isFolder = entry->is_directory(unknown);
        const QDir::Filter kind = isFolder ? QDir::Dirs : entry->is_regular_file(unknown) ? QDir::Files : QDir::System;
        QStringDecoder decoder(QStringDecoder::Utf8, QStringDecoder::Flag::Stateless); // also an "é" at the end, in Latin-1
        const QString name = decoder(QByteArrayView(bytes));
        if (decoder.hasError())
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
