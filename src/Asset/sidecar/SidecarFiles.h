#pragma once

#include <QDateTime>
#include <QString>

#include <functional>
#include <mutex>
#include <shared_mutex>

class QFile;

/// The XMP files beside a photo: the program's own one, "IMG_1.CR2.xmp", holds all versions; the standard one, "IMG_1.xmp",
/// is for other programs.
namespace SidecarFiles {

QString own(const QString &master);
QString standard(const QString &master);
/// The file as it lies on the disk: some programs write ".XMP". Empty when there is none.
QString existing(const QString &sidecar);

/// Whether nothing can be written there until somebody changes names or rights.
bool isClosed(const QString &sidecar);

/// Catalogs that share a photo write its sidecar one after the other: each has to see what the one before has written, and stored. Whoever has
/// this turn waits for no asset. It may be taken again: who is told of a saved sidecar may look at once.
std::recursive_mutex &turnAt(const QString &sidecar);
/// Replaces a sidecar as a whole by what is made of the present content, which is empty where there is no file. Without a change
/// nothing is written. What other programs write there meanwhile isn't lost: then all starts over from theirs. Returns the date of
/// the written file. Throws a std::runtime_error that says what went wrong; the old file is as it was.
QDateTime change(const QString &sidecar, const std::function<QByteArray(const QByteArray &old, const QDateTime &date)> &make);
/// The same where it doesn't matter what was there. False after a failure, which the text names.
bool save(const QString &sidecar, const QByteArray &content, QString *problem);
/// Whether this run has written the sidecar that has, or lately had, this date.
bool isOwn(const QString &sidecar, const QDateTime &date);
/// Catalogs know a sidecar by its date, so call this before that is compared. Another program's sidecar may have the date of the one that it
/// replaced, above all on disks that round dates: then it gets a later one.
void makeDateUnique(const QString &sidecar);
/// Of an open file. Sets both of its times, unlike QFile: drivers of some portable disks ignore it if only one is to change, and report no error.
void setDate(const QFile &file, const QDateTime &date);
/// Keeps the content of a sidecar that is about to be replaced in a file beside it, "IMG_1.CR2.xmp.old", and returns that path. Throws like change().
QString keepOld(const QString &sidecar, const QByteArray &content);

/// Held shared by who writes beside a photo, and looks first whether that is there; held alone while photos are moved or renamed.
extern std::shared_mutex s_writing;

/// Told before and after the program writes a sidecar; the second also when a catalog has taken over what others have written. Whoever
/// watches the files for changes sets both.
extern std::function<void(const QString &sidecar)> s_beforeSave, s_afterSave;

}
