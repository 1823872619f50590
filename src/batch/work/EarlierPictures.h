#pragma once

#include "Asset/sidecar/Shot.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QHash>
#include <QMultiHash>
#include <QStringList>

#include <memory>
#include <mutex>

class VersionAsset;

/// Files that earlier deliveries have left in the folders of this one, and what they say of their photos. Reads each folder and file once: this delivery
/// replaces some of them, and hundreds of photos may want one name. Thread-safe.
class EarlierPictures
{
public:
    /// Returns the paths of files called `wanted` or, with any number, numberedName().
    QStringList called(const QString &wanted);
    HiddenName hiddenName(const QString &picture);
    /// Returns the photos with these pixels (Shot::pixels) that open catalogs have or had.
    QList<DbID> photosWith(const QString &pixels);

private:
    std::mutex m_lock;
    QHash<QString, QStringList> m_folders; ///< sorted names
    QHash<QString, HiddenName> m_hiddenNames;
    std::shared_ptr<const QMultiHash<QString, DbID>> m_photos;
};

/// A version of a photo. Tells its own earlier pictures from those of other photos and versions.
class PictureOwner
{
public:
    /// The version, its settings and its photo's metadata are valid. `format`: the template that names the pictures.
    PictureOwner(const AssetPtr<VersionAsset> &version, const QString &format);

    /// What its pictures say of it.
    const HiddenName &hiddenName() const { return m_hiddenName; }
    /// Returns the version's own pictures with the name `wanted`, the newest first. If `count` outputs want that name, the newest `count` pictures are in
    /// the order of their numbers, as the outputs have made them.
    QStringList pictures(EarlierPictures &earlier, const QString &wanted, qsizetype count) const;
    /// True if the picture belongs to another photo or version, and so must stay.
    bool isOfAnother(EarlierPictures &earlier, const QString &picture) const;

private:
    enum Naming {
        Counted,   ///< by a counter, or always the same
        ByFile,    ///< after the photo's file
        ByVersion, ///< after the version
        Otherwise  ///< such as by date
    };
    static Naming namingOf(const QString &format);

    const AssetPtr<VersionAsset> m_version;
    const HiddenName m_hiddenName;
    const Naming m_naming;
};
