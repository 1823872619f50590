#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QHash>
#include <QStringList>

#include <mutex>

class VersionAsset;

/// Identifies a version of a photo in its finished pictures, see hiddenNameIn(). There, it is encrypted twice, so that
/// only a computer with the version's catalog or with the photo's file can read it.
struct HiddenName
{
    QString pixels;  ///< as in Shot, or the start of it
    QString version; ///< the start of its UUID, and its row in the catalog
    QString name;    ///< a checksum of the name that the picture was created with
    QString birth;   ///< distinguishes the photo's versions in other catalogs
    QString format;  ///< a checksum of the template for the name
    QString sealed;  ///< if the version's catalog isn't open: all of this, encrypted with the photo's pixels

    bool isEmpty() const { return version.isEmpty() && sealed.isEmpty(); }
};

/// Finds the pictures that earlier deliveries have created in the folders of this delivery, and reads which photos they
/// show. Reads each folder and file only once, because this delivery replaces some of the files, and because hundreds
/// of photos may want the same name. Thread-safe.
class EarlierPictures
{
public:
    /// Returns the names of the files in the folder.
    QStringList files(const QString &folder);
    /// Returns the paths of existing files with the name `wanted`, or with numberedName() of it for any number.
    QStringList called(const QString &wanted);
    HiddenName hiddenName(const QString &picture);
    /// Renames a picture. If `to` exists, it gets the picture's name.
    bool rename(const QString &picture, const QString &to);

private:
    std::mutex m_lock;
    QHash<QString, QStringList> m_files; ///< by folder
    QHash<QString, HiddenName> m_hiddenNames;
};

/// A version of a photo whose picture is to be delivered.
///
/// It replaces only its own earlier picture. If photos were renumbered since, the pictures of others make room for it:
/// they get another number, so that none is lost.
class PictureOwner
{
public:
    /// The version, its settings and its photo's metadata have to be loaded. `format`: the template for the pictures'
    /// names.
    PictureOwner(const AssetPtr<VersionAsset> &version, const QString &format);

    /// Returns the text that identifies the version in its picture.
    QString hiddenName(const QString &picture) const;
    /// Returns the version's own pictures with the name `wanted` or a number behind it, the best match first, then by
    /// number.
    QStringList pictures(EarlierPictures &earlier, const QString &wanted) const;
    /// True if the picture belongs to another photo or version. Always false for names with a counter, or if all
    /// pictures have the same name.
    bool isOfAnother(EarlierPictures &earlier, const QString &picture) const;
    /// Returns the names that the picture of another photo can get to make room. None if it has to keep its own, such as
    /// a picture from a catalog that isn't open, as its photo may still exist.
    QStringList otherNames(EarlierPictures &earlier, const QString &picture) const;

private:
    enum Naming {
        Counted,  ///< by a counter, or all pictures have the same name
        ByName,   ///< by the name of the version or of the photo's file
        Otherwise ///< for example by date
    };
    static Naming namingOf(const QString &format);
    HiddenName nameIn(EarlierPictures &earlier, const QString &picture) const;
    bool owns(const HiddenName &picture) const;

    const AssetPtr<VersionAsset> m_version;
    const HiddenName m_own;
    const Naming m_naming;
};
