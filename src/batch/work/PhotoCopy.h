#pragma once

#include <QString>
#include <QStringList>

class CopyOutputFormat;

/// Copies a photo with its sidecars, sound notes and the like, or moves it: nothing is deleted before all of it is there.
namespace PhotoCopy {

/// The wanted path, or with the next number, so that what goes with the photo is free there as well. Reserved.
QString freeName(const QString &photo, const QString &wanted);
enum Outcome { Failed, OriginalStays, Complete };
/// The copy's path is its own already. What is missing afterwards is logged.
Outcome make(const QString &photo, const QString &copy, bool removeOriginal, bool &diskWasFull);
/// The versions in the copy's own sidecar are called after it.
bool CopyBatchRenameVersionsInXMP(const QString &copy);
/// Has files of one folder imported where they lie, as the output says.
void import(const CopyOutputFormat &output, const QString &jobName, const QString &copy);

}
