#pragma once

#include "Asset/sidecar/Shot.h"
#include "core/values/DbID.h"

#include <QStringList>

struct MasterFileTableItem;

/// The photo of the catalog that a file is, or an invalid id for a new one.
///
/// Cameras use their names again, and other cards take the place of one. So if the photo that the catalog shows by this name was
/// taken with another camera or at another time, and has other pixels, it is set aside, and the file's own comes back if the catalog
/// has it. Reads the file, unless nothing has changed: for workers. Throws what the catalog throws.
/// Who asks about all files of a card sets aside at once what new photos have `replaced`: each time takes several commits.
DbID photoOfFile(DbIndex catalog, const QString &file, QList<DbID> *replaced = nullptr);

/// Whether the file's sidecar names another shot than the photo's. Then the file may be that one: those of a burst may all have one date.
bool hasSidecarOfAnother(const DbID &photo, const QString &file);

struct ShotTimes
{
    QString taken, digitized;
};
/// As the photo's file said when the catalog last read it. When it was taken is empty where the file only knew when it was changed.
ShotTimes timesOfShot(const DbID &photo);

/// nameOf() the photo's shot, as its file said when the catalog last read it.
QString nameOfShot(const DbID &photo);
/// What pictures of the photo call it.
QString hiddenNameOf(const DbID &photo);

/// Whether two files with one name are of one shot, as a raw file and its JPEG: these may be two seconds apart, and name their camera differently.
/// Reads only files that none of the catalogs knows.
ShotMatch compareShots(const QString &photo, const QString &other, const QList<DbIndex> &catalogs = {});

/// Whether two files differ in nothing but their metadata.
bool haveSamePixels(const QString &photo, const QString &other);

/// The program has moved these files away: photos whose files aren't there any more leave browsed folders at once, so that nobody edits them there.
void leaveBrowser(const QStringList &files);

/// Whether a file is there and is the photo's own. Another photo may have its name, as when another disk has come to the same place:
/// then the photo's file is away. Reads a file that has changed since the catalog has seen it.
bool hasItsFile(const MasterFileTableItem &photo, const QString &file);
/// Whether another photo has that name now.
bool isReplaced(const MasterFileTableItem &photo, const QString &file);
