#pragma once

#include "core/files/Companions.h"
#include "core/values/DbID.h"

#include <QHash>
#include <QSet>
#include <QString>

#include <memory>
#include <mutex>

/// One shot, one name: a raw file and its JPEG, which differ only in their endings, do so wherever they go. No other shot comes beside them by that
/// name, as it would share their sidecars, and go along with them. Whoever names photos asks here, with one of these for all photos of a step.
///
/// Camera and time tell whether two photos are one shot. Where they don't, the names do: those who were called alike stay so, and nobody else joins
/// them. Reads files: for workers.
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
    /// The photo didn't get it.
    void takeBack(const QString &newPhoto);
    /// These photos lie where they belong: from now on the folders tell.
    void lookAgain(const QSet<QString> &newPhotos);

    /// What lies beside a photo by its name, and yet belongs to another shot, such as a phone's JPEG beside a camera's raw file, with the sidecars of
    /// that one. Photos in `leaving` go with this one in any case.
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
    QHash<QString, std::pair<QString, QString>> m_given; ///< by the new names: a photo of the shot, and where it goes
    QSet<QString> m_named;                               ///< the folders that these shots go to, with their old names
    QHash<QString, QStringList> m_others;                ///< by shotKey(): ofOthers(), as it was before anything moved
};
