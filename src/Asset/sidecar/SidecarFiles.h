#pragma once

#include <QDateTime>
#include <QString>

#include <functional>
#include <mutex>
#include <shared_mutex>

class QFile;

/// The XMP files beside a photo: the program's own "IMG_1.CR2.xmp" has all versions, "IMG_1.xmp" is for other programs.
namespace SidecarFiles {

QString own(const QString &master);
QString standard(const QString &master);
/// Returns the path of the existing file, which may end in ".XMP". Empty if there is none.
QString existing(const QString &sidecar);

/// True if the sidecar can't be written until its name or its permissions are changed.
bool isClosed(const QString &sidecar);

/// Returns the mutex to hold while a catalog writes a sidecar. Catalogs that share a photo write one after the other,
/// as each has to see what the last one has written and stored. Don't wait for assets while you hold it. The mutex is
/// recursive, because functions that are called after a sidecar was saved may read it at once.
std::recursive_mutex &turnAt(const QString &sidecar);
/// Replaces a sidecar by what `make` returns for its present content, which is empty if there is no file. Writes
/// nothing if the content stays the same. If another program changes it meanwhile, starts again. Returns the date of
/// the written file. Throws a std::runtime_error with the reason if it fails; the old file stays.
QDateTime change(const QString &sidecar, const std::function<QByteArray(const QByteArray &old, const QDateTime &date)> &make);
/// Does the same if the present content doesn't matter. Returns false after a failure, with the reason in `problem`.
bool save(const QString &sidecar, const QByteArray &content, QString *problem);
/// True if `date` is that of the last sidecar that this run of the program has written here, or of the one before.
bool isOwn(const QString &sidecar, const QDateTime &date);
/// Gives the sidecar a later date if it has the same date as the one that it has replaced, which happens on disks that
/// round dates. Catalogs recognise a changed sidecar by its date, so call this before you compare it.
void makeDateUnique(const QString &sidecar);
/// Sets both times of an open file, unlike QFile: drivers of some portable disks silently ignore a change of only one.
void setDate(const QFile &file, const QDateTime &date);
/// Saves a sidecar before it is replaced, as "IMG_1.CR2.xmp.old", and returns that path. Throws like change().
QString keepOld(const QString &sidecar, const QByteArray &content);

/// Lock it shared before you check that a photo exists, and until you have written beside it. It is locked exclusively
/// while photos are moved.
extern std::shared_mutex s_writing;

/// Called before and after the program writes a sidecar. The second one is also called when a catalog has taken over
/// changes by others. Set by the FileWatcher.
extern std::function<void(const QString &sidecar)> s_beforeSave, s_afterSave;

}
