#pragma once

#include "core/values/DbID.h"

#include <QStringList>

class Companions;
struct MasterFileTableItem;

/// The photo of the catalog that a file is, or an invalid id for a new one.
///
/// Cameras use their names again, and other cards take the place of one. So if the photo that the catalog shows by this name was
/// taken with another camera or at another time, and has other pixels, it is set aside, and the file's own comes back if the catalog
/// has it. Reads the file, unless nothing has changed: for workers. Throws what the catalog throws.
DbID photoOfFile(DbIndex catalog, const QString &file);

/// When the photo was taken, as its file said when the catalog last read it; empty where it only knew when it was changed.
QString timeOfShot(const DbID &photo);

/// Whether two photos of one name are different shots, as far as that is known: not a raw file and its JPEG, but what two cameras, or one that has
/// counted from the start again, have called alike. As a catalog has them, or else as their files say.
bool areStrangers(const QString &photo, const QString &other, DbIndex catalog = 0);
/// Whether such a stranger lies where the photo is to get that name, or has left its sidecar there: the two would pass for a pair.
bool isBesideStranger(const QString &photo, const QString &newPhoto, Companions &there);

/// The program has moved these files away: photos whose files aren't there any more leave browsed folders at once, so that nobody edits them there.
void leaveBrowser(const QStringList &files);

/// Whether a file is there and is the photo's own. Another photo may have its name, as when another disk has come to the same place:
/// then the photo's file is away. Reads a file that has changed since the catalog has seen it.
bool hasItsFile(const MasterFileTableItem &photo, const QString &file);
/// Whether another photo has that name now.
bool isReplaced(const MasterFileTableItem &photo, const QString &file);
