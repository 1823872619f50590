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

/// Finds the pictures that earlier deliveries have created in the folders of this delivery, and reads which photos they
/// show. Reads each folder and file only once, because this delivery replaces some of the files, and because hundreds
/// of photos may want the same name. Thread-safe.
class EarlierPictures
{
public:
    /// Returns the sorted names of the files in the folder.
    QStringList files(const QString &folder);
    /// Returns the paths of existing files with the name `wanted`, or with numberedName() of it for any number.
    QStringList called(const QString &wanted);
    HiddenName hiddenName(const QString &picture);
    /// Returns the photos with these pixels (Shot::pixels) that are or were in an open catalog.
    QList<DbID> photosWith(const QString &pixels);

private:
    std::mutex m_lock;
    QHash<QString, QStringList> m_files; ///< by folder
    QHash<QString, HiddenName> m_hiddenNames;
    std::shared_ptr<const QMultiHash<QString, DbID>> m_photos;
};

/// A version of a photo. Distinguishes its own earlier pictures from those of other photos and versions.
class PictureOwner
{
public:
    /// The version, its settings and its photo's metadata have to be loaded. `format`: the template for the pictures'
    /// names.
    PictureOwner(const AssetPtr<VersionAsset> &version, const QString &format);

    /// Identifies the photo and version in its pictures.
    const HiddenName &hiddenName() const { return m_hiddenName; }
    /// Returns the version's own pictures with the name `wanted` or a number behind it, the best match first, then by
    /// number.
    QStringList pictures(EarlierPictures &earlier, const QString &wanted) const;
    /// True if the picture belongs to another photo or version, and must not be replaced. `wanted`: the picture's name
    /// without the number that was added to get a free name.
    bool isOfAnother(EarlierPictures &earlier, const QString &picture, const QString &wanted) const;

private:
    enum Naming {
        Counted,   ///< by a counter, or all pictures have the same name
        ByFile,    ///< by the photo's file name
        ByVersion, ///< by the version's name
        Otherwise  ///< for example by date
    };
    static Naming namingOf(const QString &format);
    ShotMatch compare(EarlierPictures &earlier, const HiddenName &name) const;
    bool wasRenamed(EarlierPictures &earlier, const QString &wanted) const;

    const AssetPtr<VersionAsset> m_version;
    const HiddenName m_hiddenName;
    const Naming m_naming;
    const QString m_name; ///< of the version or the photo's file, without extension
};
