#pragma once

#include <QDir>
#include <QFileInfo>

#include <system_error>

/// What the list of a folder lacks.
struct Unlisted
{
    QStringList files, folders; ///< whose names aren't valid UTF-8, as written by older systems
    QStringList links;          ///< that lead nowhere, and files that the disk fails to describe
    std::error_code error;      ///< if the list ends early, as on a removed card
};

/// Lists a folder by name, and returns in `unlisted` what QDir would leave out without a word. `kinds`: Dirs, Files, System
/// and Hidden, as for QDir.
QStringList namesIn(const QString &folder, QDir::Filters kinds, Unlisted *unlisted = nullptr);
QFileInfoList entriesOf(const QString &folder, QDir::Filters kinds, Unlisted *unlisted = nullptr);
