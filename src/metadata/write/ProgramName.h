#pragma once

#include <QString>

class QFile;

/// Encrypts a text of up to 55 characters that identifies a photo. Without the key, nobody can read it, or find out that
/// two pictures are of the same photo. The default key is this computer's ID, which no picture contains.
QString sealed(const QString &text, const QString &key = {});
/// Returns the text. Empty if it is damaged, or if it has another key.
QString opened(const QString &sealed, const QString &key = {});
/// Returns the program's name and version. All pictures that the program develops have it in their Software tag,
/// whatever other metadata they contain. `photo`, `file`: the photo, and the picture that is made of it. The text also
/// identifies the photo if nothing else would: if the photo is such a picture itself, or if `file` is in the photo's
/// folder or below, under an unrelated name.
QString programName(const QString &photo = {}, const QString &file = {});
/// True if a picture with this text in its name must be of the photo with that name. Numbers may also count pictures.
bool identifiesPhoto(const QString &part);
/// Returns the size of the whole file as text, or zeros if it isn't known yet. This note is stored behind the tag's
/// value, where no other program looks.
QByteArray sizeNote(qint64 size = 0);
/// Writes the size into a complete JPEG or TIFF file.
void noteSize(QFile &file);
/// True if the program has made this file, and no other program has changed it. Otherwise it is the user's own file,
/// even if the tag still contains the program's name.
bool isMadeByProgram(const QString &file);
/// Returns the text behind the size, which identifies the picture's photo: see HiddenName.
QString hiddenNameIn(const QString &file);
/// Returns what the tag says about the photo. For a finished picture, that is a checksum of its pixels; for others, a
/// checksum of the file name without extension. Empty if the tag says nothing, or if another computer has written it.
QString photoNamedBy(const QString &file);
/// Returns a checksum of the pixels in a finished picture. Metadata isn't included, as its dates change when the
/// picture is delivered again.
QString pixelChecksum(const QString &path);
/// True if `file` was made of the picture `finished`, which is read completely.
bool isMadeOf(const QString &file, const QString &finished);
