#pragma once

#include <QString>

class QDir;
class QFileInfo;
class QuaZip;

/// Packs a folder into a zip archive beside it and unpacks archives, such as plug-in packages. Entries are streamed, and
/// none gets outside the folder it is unpacked into.
struct QuaZipUtil
{
    /// Goes on after an entry that fails and then returns false. Without a destination: into the archive's folder.
    static bool unzip(const QFileInfo &archive, QString destination = QString());

    // --- Neither program uses what follows

    /// The extension is ".zip" unless given; the archive's path goes to `archivePath`.
    static bool zip(const QDir &folder, const QString *extension = nullptr, QString *archivePath = nullptr);
    /// Adds the files below a folder, named by their path from `base`.
    static bool zipFolder(const QDir &folder, QuaZip &archive, const QDir &base);
};
