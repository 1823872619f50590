#pragma once

#include <QString>

#include <functional>

/// The XMP files beside a photo: the program's own one, "IMG_1.CR2.xmp", holds all versions; the standard one, "IMG_1.xmp",
/// is for other programs.
namespace SidecarFiles {

QString own(const QString &master);
QString standard(const QString &master);
/// The file as it lies on the disk: some programs write ".XMP". Empty when there is none.
QString existing(const QString &sidecar);

/// Replaces a sidecar as a whole. Without a change nothing is written. After a failure, which the text names, the old file is
/// as it was.
bool save(const QString &sidecar, const QByteArray &content, QString *problem);
/// Copies a sidecar to a file beside it that nobody takes for one. Returns its path, or an empty text after a failure.
QString keepOld(const QString &sidecar);

/// Told before and after the program writes a sidecar: whoever watches the files for changes sets both.
extern std::function<void(const QString &sidecar)> s_beforeSave, s_afterSave;

}
