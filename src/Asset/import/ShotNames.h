#pragma once

#include "core/files/Companions.h"
#include "core/values/DbID.h"

#include <QHash>
#include <QSet>
#include <QString>

#include <memory>
#include <mutex>

/// Keeps the files of a shot together: a raw file and its JPEG differ only in their extensions, also after they were
/// renamed, copied or imported. No other shot gets the same name in that folder, as it would share their sidecars. Use
/// one object for all photos that one step names.
///
/// Photos belong to the same shot if their camera and time match. If that is unclear, photos with the same old name
/// belong together. Only for worker threads.
class ShotNames
{
public:
    /// Photos in one of these catalogs don't have to be read.
    explicit ShotNames(const QList<DbIndex> &catalogs = {}) : m_catalogs(catalogs) {}
    /// Returns the object that all running imports share, as two cards may contain photos with the same name.
    static std::shared_ptr<ShotNames> ofImports();

    /// True if no other shot has that name with any extension, or a sidecar there. `leaving`: photos about to move.
    bool isFree(const QString &photo, const QString &newPhoto, const QSet<QString> &leaving = {});
    // Thread-safe:
    /// Reserves the name for the photo's shot if it is free.
    bool claim(const QString &photo, const QString &newPhoto);
    /// Reserves the name for the photo's shot.
    void reserve(const QString &photo, const QString &newPhoto);
    bool isReserved(const QString &newPhoto) const;
    /// Releases the name, as the photo didn't get it.
    void release(const QString &newPhoto);
    /// Called when these photos have been copied. From now on, the files in the folders show which names are taken.
    void lookAgain(const QSet<QString> &newPhotos);

    /// Returns the files beside a photo that have its name, but belong to another shot. For example, a phone's JPEG
    /// with its sidecars beside a camera's raw file. Photos in `leaving` count as the photo's own.
    QStringList filesOfOthers(const QString &photo, const QSet<QString> &leaving);
    /// Returns a key for `Rename::Shots`, which a raw file shares only with its JPEG. Thread-safe.
    QString shotKey(const QString &photo);

    /// In lower case, as some disks ignore the letter case.
    static QString withoutEnding(const QString &photo);

private:
    bool isOneShot(const QString &photo, const QString &other, bool areCalledAlike) const;

    const QList<DbIndex> m_catalogs;
    mutable std::recursive_mutex m_lock;
    Companions m_beside;
    QHash<QString, std::pair<QString, QString>> m_given; ///< by new name: the first photo that got it, and its new path
    QSet<QString> m_named;                               ///< placeOf() these photos
    QHash<QString, QStringList> m_others;                ///< filesOfOthers() by shotKey(), from before any file was moved
};
