#pragma once

#include <QString>
#include <QStringList>

#include <functional>

class CopyOutputFormat;

/// Copies or moves a photo with its companions, such as sidecars and sound notes. Deletes nothing before all is copied.
namespace PhotoCopy {

/// True if the photo's companions would replace no files beside the copy. Those that it shares with its raw file or
/// JPEG may exist, if their content is the same.
bool isFree(const QString &photo, const QString &copy);
/// True if the copy equals the photo byte for byte. `withCompanions`: also compares its companions, and those of its
/// raw file or JPEG.
bool isMade(const QString &photo, const QString &copy, bool withCompanions);
enum Outcome { Failed, OriginalStays, Complete };
/// Copies or moves a photo. The copy's path has to be reserved. Errors are logged. Originals are only deleted if
/// `isInPlace` returns true, which means that the copy is on the right disk. Before that, `addEdits` adds edits to the
/// copy that the photo's sidecar lacks.
Outcome make(const QString &photo, const QString &copy, bool removeOriginal, bool &diskWasFull, const std::function<bool()> &isInPlace = {},
             const std::function<bool()> &addEdits = {});
/// Names the versions in the copy's own sidecar after the copy.
void CopyBatchRenameVersionsInXMP(const QString &copy);
/// Imports a copy in place, with the settings of the output.
void import(const CopyOutputFormat &output, const QString &jobName, const QString &copy);

}
