#pragma once

#include <QString>
#include <QStringList>

#include <functional>

class CopyOutputFormat;

/// Copies a photo with its sidecars, sound notes and the like, or moves it: nothing is deleted before all of it is there.
namespace PhotoCopy {

/// Whether the photo's sidecars and the like would replace nothing beside the copy. Those that it shares with its raw file or JPEG may be there.
bool isFree(const QString &photo, const QString &copy);
/// Whether the copy equals the photo to the byte. `withCompanions`: and so do its sidecars and the like, and those of its raw file or JPEG.
bool isMade(const QString &photo, const QString &copy, bool withCompanions);
enum Outcome { Failed, OriginalStays, Complete };
/// The copy's path is its own already. What is missing afterwards is logged. Originals go only if `isInPlace` says that the copy lies where it
/// should. Before that, `addEdits` gives the copy what the photo's sidecar lacks.
Outcome make(const QString &photo, const QString &copy, bool removeOriginal, bool &diskWasFull, const std::function<bool()> &isInPlace = {},
             const std::function<bool()> &addEdits = {});
/// Calls the versions in the copy's own sidecar after the copy.
void CopyBatchRenameVersionsInXMP(const QString &copy);
/// Has files of one folder imported where they lie, as the output says.
void import(const CopyOutputFormat &output, const QString &jobName, const QString &copy);

}
