#pragma once

#include "Asset/import/ShotNames.h"
#include "core/files/Companions.h"

#include <QSet>
#include <QString>

#include <functional>

/// Brings photos into a folder of the catalog, with the sidecars, thumbnails and sound notes that belong to them. Nothing is
/// ever replaced, and moved originals stay until the catalog has stored the photo: then removeOriginals() takes them away.
///
/// All files of a photo get the same number where one of their names is taken: by a file, by a photo of the catalog, or by another
/// shot. Files that stand there already with the same content, from an import that was cut off, are taken as they are.
class PhotoTransfer
{
public:
    enum Answer { Retry = 1, Ignore = 2, Abort = 3 };
    struct Result
    {
        QString photo; ///< its new path; empty when it stays out
        QString problem;
        bool isAborted = false;
    };

    /// Called on the calling thread when a file can't be brought over. `fullFolder` is where it found no room, if it was that.
    using Ask = std::function<Answer(const QString &file, const QString &fullFolder)>;
    /// `isCatalogued` is called for each name that is about to be given.
    PhotoTransfer(bool move, Ask ask, std::function<bool(const QString &path)> isCatalogued);
    ~PhotoTransfer();
    Q_DISABLE_COPY_MOVE(PhotoTransfer)

    Result transfer(const QString &photo, const QString &folder, const QString &name);

    /// Deletes the original of a photo and its companions, each if it stands beside `moved` too. `justBrought`: by this
    /// run of the program, so that the content of photos with the same time needn't be compared.
    /// Companions that a raw file shares with its JPEG go with the last of the two. May be called while another thread transfers photos.
    void removeOriginals(const QString &photo, const QString &moved, bool justBrought);

private:
    enum Outcome { Brought, LeftOut, NameTaken, Aborted };
    Outcome bring(const QString &from, const QString &to) const;

    const bool m_move;
    const Ask m_ask;
    const std::function<bool(const QString &)> m_isCatalogued;
    Companions m_companions;
    Companions m_originals;
    std::shared_ptr<ShotNames> m_shots; ///< from the first photo on
    QSet<QString> m_targets;
    QSet<QString> m_given; ///< new paths of photos, which the catalog may not have stored yet
};
