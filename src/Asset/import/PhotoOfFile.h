#pragma once

#include "Asset/sidecar/Shot.h"
#include "core/values/DbID.h"

#include <QStringList>

struct MasterFileTableItem;

/// Returns the photo of the catalog that a file belongs to. Invalid for a new photo.
///
/// Cameras reuse their file names, and cards are mounted at the same path. So if the photo with this path in the
/// catalog is from another camera or time, and has other pixels, it is set aside. If the catalog has hidden the file's
/// own photo, that is shown again. Reads the file, unless nothing has changed, so it is for workers. Throws the errors
/// of the catalog.
///
/// For all files of a card, pass `replaced`: it receives the photos that new ones replace. Set them aside all at once,
/// as this takes several commits each time, however many they are.
DbID photoOfFile(DbIndex catalog, const QString &file, QList<DbID> *replaced = nullptr);

/// True if the file's sidecar belongs to another shot than the photo. The file may be that shot, as in a burst.
bool hasSidecarOfAnother(const DbID &photo, const QString &file);

struct ShotTimes
{
    QString taken, digitized, changed;
};
/// Returns the times in the photo's file when the catalog last read it. `taken` is empty if the file lacks it.
ShotTimes timesOfShot(const DbID &photo);

/// Returns nameOf() the photo's shot, from the metadata in the catalog.
QString nameOfShot(const DbID &photo);

/// Compares the shots of two files with the same name, such as a raw file and its JPEG, whose times may differ by two
/// seconds, and which may name the camera differently. Reads only files that none of the catalogs has.
ShotMatch compareShots(const QString &photo, const QString &other, const QList<DbIndex> &catalogs = {});

/// True if `edited` is the photo with other metadata. Compares all pixels.
bool haveSamePixels(const QString &photo, const QString &edited);

/// Called after the program has moved files away. Removes photos with missing files from browsed folders at once, so
/// that the user doesn't edit them there.
void leaveBrowser(const QStringList &files);

/// True if the file exists and belongs to the photo. False if another photo has this path now, as after another disk
/// was mounted there: its own file is missing then. Reads files that have changed since the catalog last read them.
bool hasItsFile(const MasterFileTableItem &photo, const QString &file);
/// True if another photo has this path now.
bool isReplaced(const MasterFileTableItem &photo, const QString &file);
