#pragma once

#include "Asset/import/ShotNames.h"
#include "core/files/Companions.h"

#include <QSet>
#include <QString>

#include <functional>

/// Copies or moves photos into a folder of the catalog, with their sidecars, thumbnails and sound notes. Never
/// overwrites a file. Originals of moved photos stay until the catalog has stored them. Then call removeOriginals().
///
/// If one of the new names is taken, by a file, a photo of the catalog or another shot, all files of the photo get the
/// same number. Existing files with the same content, as from an interrupted import, are used as they are.
class PhotoTransfer
{
public:
    enum Answer { Retry = 1, Ignore = 2, Abort = 3 };
    struct Result
    {
        QString photo; ///< the new path; empty if it wasn't copied
        QString problem;
        bool isAborted = false;
    };

    /// Called on the calling thread if a file can't be copied. `fullFolder`: the target folder if its disk is full.
    using Ask = std::function<Answer(const QString &file, const QString &fullFolder)>;
    /// `isCatalogued`: called for each new name, to find out if the catalog has a photo there.
    PhotoTransfer(bool move, Ask ask, std::function<bool(const QString &path)> isCatalogued);
    ~PhotoTransfer();
    Q_DISABLE_COPY_MOVE(PhotoTransfer)

    Result transfer(const QString &photo, const QString &folder, const QString &name);

    /// Deletes the original of a photo and its companions, each only if it also exists beside `moved`. `justBrought`:
    /// this run of the program has copied them, so that the content of photos with the same time needn't be compared.
    /// Companions that a raw file shares with its JPEG are deleted with the last of the two. May run during transfer().
    void removeOriginals(const QString &photo, const QString &moved, bool justBrought);

private:
    enum Outcome { Brought, LeftOut, NameTaken, Aborted };
    Outcome bring(const QString &from, const QString &to) const;

    const bool m_move;
    const Ask m_ask;
    const std::function<bool(const QString &)> m_isCatalogued;
    Companions m_companions;
    Companions m_originals;
    std::shared_ptr<ShotNames> m_shots; ///< created for the first photo
    QSet<QString> m_targets;
    QSet<QString> m_given; ///< new paths of photos, which the catalog may not have stored yet
};
