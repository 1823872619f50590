#pragma once

#include <QString>

class QFile;

/// With the version. Every picture that the program develops has it in its Software tag, whatever else it may say. `file` also says there of which photo it is
/// made if nothing else would: where the photo is such a picture itself, or lies beside or above it under quite another name.
QString programName(const QString &photo = {}, const QString &file = {});
/// Whether a picture with this in its name is surely of the photo that is called so: a number may also count pictures.
bool tellsOfPhoto(const QString &part);
/// Stands behind the tag's value, where nobody else looks: how long the whole file is. Zero until that is known.
QByteArray sizeNote(qint64 size = 0);
/// Writes it into a JPEG or TIFF file that is complete.
void noteSize(QFile &file);
/// Whether the program has made this file, and nobody has changed it: else it is the user's own, though some programs leave the name there.
bool namesProgram(const QString &file);
/// What the picture calls its photo, behind the note of its size: see hiddenNameOf().
QString hiddenNameIn(const QString &file);
/// What a file says there of its photo: the checksum of a finished picture's pixels, or of the name of another one without its ending. Empty where it says nothing.
QString photoNamedBy(const QString &file);
/// Of all pixels as they lie in a finished picture: who delivers it again gives it another date.
QString pixelChecksum(const QString &path);
/// Whether it was made of that finished picture, which is read to its end.
bool isMadeOf(const QString &file, const QString &finished);
