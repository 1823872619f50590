#pragma once

#include <QString>

class QDir;
class QFileInfo;
class QuaZip;

/// Unpacks zip archives, such as plug-in packages, and packs a folder into an archive beside it. The content is
/// streamed. An archive can't write files outside the destination folder.
struct QuaZipUtil
{
    /// Unpacks an archive, by default into its own folder. Continues after an entry that fails, but then returns false.
    static bool unzip(const QFileInfo &archive, QString destination = QString());

    // --- Neither program uses what follows

    /// Packs a folder into an archive. `extension` is ".zip" by default. `archivePath` receives the archive's path.
    static bool zip(const QDir &folder, const QString *extension = nullptr, QString *archivePath = nullptr);
    /// Adds the files below a folder, named by their paths relative to `base`.
    static bool zipFolder(const QDir &folder, QuaZip &archive, const QDir &base);
};
