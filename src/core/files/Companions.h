#pragma once

#include <QList>
#include <QMultiHash>
#include <QSet>
#include <QString>

#include <vector>

class QFileInfo;

/// A sidecar, thumbnail or sound note that goes with a photo. Its name begins like that of the photo: with all of it
/// (IMG_1.CR2.xmp), or without the extension (IMG_1.xmp); then a raw file and its JPEG may share it. Other programs have
/// kinds of their own for their edits (IMG_1.CR2.pp3).
struct Companion
{
    QString path;
    QString ending;
    bool followsWholeName;

    QString nameBeside(const QString &photo) const;
};

/// Finds what goes with photos. It lists each folder once for all of them, as a selection may go through several by turns.
class Companions
{
public:
    /// The photo's companions, as the folder writes their names.
    QList<Companion> of(const QFileInfo &photo);
    /// Whether another photo lies there whose name differs only in the extension. Those that leave with this one don't count.
    bool areSharedBy(const QFileInfo &photo, const QSet<QString> &leaving = {});
    /// Whatever has the same name before the extension, or the photo's full name before a further one: the JPEG of a raw file too, and
    /// the photo itself when it exists. Absolute paths by name.
    QStringList namesakes(const QFileInfo &photo);

    /// The sidecars, thumbnails and sound notes of photos that leave, without those that are in the list already or belong to a photo
    /// that stays, too. What other programs have made of a photo isn't thrown away with it.
    static QSet<QString> ofAll(const QStringList &leaving);

    /// Whether the ending is that of a sidecar, thumbnail or sound note.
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
