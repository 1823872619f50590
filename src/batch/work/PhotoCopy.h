#pragma once

#include <QString>
#include <QStringList>

#include <functional>

class CopyOutputFormat;

/// Copies a photo with its sidecars, sound notes and the like, or moves it: nothing is deleted before all of it is there.
namespace PhotoCopy {

/// Whether what goes with the photo would replace nothing beside that copy. What it shares with another format of the shot may be there.
bool isFree(const QString &photo, const QString &copy);
/// Whether that copy is the photo, to the byte, and if `withCompanions` has all that goes with it, too, as have copies of a raw file or JPEG beside it.
bool isMade(const QString &photo, const QString &copy, bool withCompanions);
enum Outcome { Failed, OriginalStays, Complete };
/// The copy's path is its own already. What is missing afterwards is logged. Originals go only if `isInPlace` says that the copy lies where it
/// should. Before that, `addEdits` gives the copy what the photo's sidecar lacks.
Outcome make(const QString &photo, const QString &copy, bool removeOriginal, bool &diskWasFull, const std::function<bool()> &isInPlace = {},
             const std::function<bool()> &addEdits = {});
/// The versions in the copy's own sidecar are called after it.
bool CopyBatchRenameVersionsInXMP(const QString &copy);
/// Has files of one folder imported where they lie, as the output says.
void import(const CopyOutputFormat &output, const QString &jobName, const QString &copy);

}
