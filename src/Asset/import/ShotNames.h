#pragma once

#include "core/files/Companions.h"
#include "core/values/DbID.h"

#include <QHash>
#include <QSet>
#include <QString>

#include <memory>
#include <mutex>

/// One shot, one name: a raw file and its JPEG still differ only in their endings after they were renamed, copied or imported. No other shot gets
/// their name beside them, as it would share their sidecars. Who names photos uses one object for all photos of a step.
///
/// Camera and time tell whether two photos are one shot, or else their old names. Reads files: for workers.
class ShotNames
{
public:
    /// Photos that one of the catalogs knows needn't be read.
    explicit ShotNames(const QList<DbIndex> &catalogs = {}) : m_catalogs(catalogs) {}
    /// All imports that are under way have the same one, as two cards may hold photos of one name.
    static std::shared_ptr<ShotNames> ofImports();

    /// Whether no other shot has that name, with whatever ending, nor has left its sidecar there. Photos in `leaving` are about to give theirs up.
    bool isFree(const QString &photo, const QString &newPhoto, const QSet<QString> &leaving = {});
    // Several threads may call these:
    /// Gives the photo the name if that is free.
    bool claim(const QString &photo, const QString &newPhoto);
    /// From now on the name is that of the photo's shot.
    void give(const QString &photo, const QString &newPhoto);
    bool isGiven(const QString &newPhoto) const;
    /// The photo didn't get the name after all.
    void takeBack(const QString &newPhoto);
    /// These photos have arrived: from now on the files in the folders tell which names are taken.
    void lookAgain(const QSet<QString> &newPhotos);

    /// The files beside a photo that have its name, but belong to another shot: a phone's JPEG beside a camera's raw file, with its sidecars. Photos in
    /// `leaving` count as the photo's own.
    QStringList ofOthers(const QString &photo, const QSet<QString> &leaving);
    /// A key for `Rename::Shots`: a raw file and its JPEG have the same, and no other shot has it. Several threads may ask.
    QString shotKey(const QString &photo);

    /// In small letters, as some disks take "IMG_1" and "img_1" for one name.
    static QString withoutEnding(const QString &photo);

private:
    bool isOneShot(const QString &photo, const QString &other, bool areCalledAlike) const;

    const QList<DbIndex> m_catalogs;
    mutable std::recursive_mutex m_lock;
    Companions m_beside;
    QHash<QString, std::pair<QString, QString>> m_given; ///< by the new name: the photo that got it first, and its new path
    QSet<QString> m_named;                               ///< placeOf() these photos
    QHash<QString, QStringList> m_others;                ///< ofOthers() by shotKey(), as it was before anything moved
};
