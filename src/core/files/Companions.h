#pragma once

#include <QList>
#include <QMultiHash>
#include <QSet>
#include <QString>

#include <vector>

class QFileInfo;

/// A sidecar, thumbnail or sound note of a photo. Its name begins with the photo's full name (IMG_1.CR2.xmp), or with
/// the name without the extension (IMG_1.xmp), which a raw file and its JPEG may share. Files in which other programs
/// store their edits count as well (IMG_1.CR2.pp3).
struct Companion
{
    QString path;
    QString ending;
    bool followsWholeName;

    QString nameBeside(const QString &photo) const;
};

/// Finds the files that belong to photos. Lists each folder only once, as a selection may alternate between folders.
class Companions
{
public:
    /// Returns the photo's companions, with their names as the folder spells them.
    QList<Companion> of(const QFileInfo &photo);
    /// True if the folder has another photo whose name differs only in the extension. Ignores the photos in `leaving`,
    /// which are moved or deleted together with this one.
    bool areSharedBy(const QFileInfo &photo, const QSet<QString> &leaving = {});
    /// Returns the absolute paths, sorted by name, of all files that have the same name before the extension, or the
    /// photo's full name before another extension. This includes the JPEG of a raw file, and the photo itself if it
    /// exists.
    QStringList namesakes(const QFileInfo &photo);

    /// Returns the sidecars, thumbnails and sound notes of photos that are removed. Leaves out those in `leaving` and
    /// those that a remaining photo shares. Files that other programs have made for a photo aren't deleted with it.
    static QSet<QString> ofAll(const QStringList &leaving);

    /// True if the file name has the extension of a sidecar, thumbnail or sound note.
    static bool isCompanion(const QString &fileName);

private:
    struct Folder
    {
        QMultiHash<QString, QString> companions, photos; ///< by the name before the last dot
        std::vector<std::pair<QString, QString>> names;  ///< all files: name in lower case and path, sorted by name
    };
    const Folder &list(const QString &path);

    QHash<QString, Folder> m_folders;
};
