#include "metadata/write/ProgramName.h"

#include "core/files/FileHash.h"
#include "core/files/FileUtils.h"
#include "core/tiff/Tiffer.h"

#include <QCoreApplication>
#include <QCryptographicHash>
#include <QFileInfo>
#include <QPasswordDigestor>
#include <QSysInfo>
#include <QUuid>
#include <QtEndian>

#include <algorithm>
#include <functional>

static constexpr char s_name[] = "Glintmark Pro ", s_of[] = " of ";

/// Encrypts the text, or decrypts it again. `salt`: random bytes, which are stored with it.
static QByteArray crypted(QByteArray text, const QByteArray &salt, const QString &key)
{
    const QByteArray secret = key.isEmpty() ? QSysInfo::machineUniqueId() : key.toLatin1();
    const QByteArray mask = QPasswordDigestor::deriveKeyPbkdf2(QCryptographicHash::Sha256, secret, salt, 1, quint64(text.size()));
    std::ranges::transform(text, mask, text.begin(), std::bit_xor<char>());
    return text;
}

/// Returns the text with a fixed length and a checksum, which shows whether it was decrypted with the right key.
static QByteArray checked(const QByteArray &text)
{
    const QByteArray whole = text.leftJustified(56, '\0', true);
    return whole + QCryptographicHash::hash(whole, QCryptographicHash::Md5).first(4);
}

static constexpr qsizetype s_saltSize = 12;

QString sealed(const QString &text, const QString &key)
{
    const QByteArray salt = QUuid::createUuid().toRfc4122().first(s_saltSize);
    return QString::fromLatin1((salt + crypted(checked(text.toLatin1()), salt, key)).toBase64());
}

QString opened(const QString &sealed, const QString &key)
{
    const QByteArray bytes = QByteArray::fromBase64(sealed.toLatin1()), text = crypted(bytes.mid(s_saltSize), bytes.left(s_saltSize), key);
    return text == checked(text) ? QString::fromLatin1(text.constData()) : QString();
}

static TiffEntry softwareIn(QFile &file)
{
    constexpr quint16 software = 305;
    const QByteArray start = file.peek(128);
    qint64 exif = 0; // the position of the TIFF block; in other files than TIFF, it comes first
    for (const QByteArray &mark : {QByteArray("Exif\0\0", 6), QByteArray("eXIf")})
        if (const qsizetype at = start.indexOf(mark); at >= 0)
            exif = at + mark.size();
    const Tiffer block(&file, exif);
    const std::optional<TiffDirectory> directory = block.isValid() ? block.directory(block.firstOffset()) : std::nullopt;
    return directory ? directory->entry(software) : TiffEntry();
}

/// False if another program has written the tag, as it doesn't write the note.
static bool hasNote(QFile &file, const TiffEntry &software, const QByteArray &note)
{
    return file.seek(software.position() + software.size()) && file.read(note.size()) == note;
}

static QByteArray softwareOf(const QString &path)
{
    QFile file(path);
    if (!openRegularFile(file))
        return {};
    const QByteArray start = file.peek(256), asQtWritesIt = "Software: ";
    if (const qsizetype at = start.indexOf(asQtWritesIt + s_name); at >= 0) {
        const auto text = start.cbegin() + at + asQtWritesIt.size();
        return QByteArray(text, std::find(text, start.cend(), '\xFF') - text); // up to the next segment
    }
    const TiffEntry entry = softwareIn(file);
    return hasNote(file, entry, sizeNote()) || hasNote(file, entry, sizeNote(file.size())) ? entry.text() : QByteArray();
}

QByteArray sizeNote(qint64 size) { return QByteArray::number(size).rightJustified(12, '0'); }

void noteSize(QFile &file)
{
    const qint64 size = file.size();
    file.seek(0);
    if (const TiffEntry entry = softwareIn(file); hasNote(file, entry, sizeNote()) && file.seek(entry.position() + entry.size()))
        file.write(sizeNote(size));
}

QString pixelChecksum(const QString &path)
{
    constexpr quint16 stripOffsets = 273, stripByteCounts = 279;
    QFile file(path);
    if (!openRegularFile(file))
        return {};
    QCryptographicHash hash(QCryptographicHash::Md5);
    if (const Tiffer tiff(&file); tiff.isValid()) {
        const TiffDirectory directory = tiff.directory(tiff.firstOffset()).value_or(TiffDirectory());
        const QList<qint64> strips = directory.entry(stripOffsets).integers(), sizes = directory.entry(stripByteCounts).integers();
        qint64 left = file.size(); // a manipulated file may list its whole content a million times
        for (qsizetype i = 0; i < std::min(strips.size(), sizes.size()) && left > 0; left -= sizes[i++])
            hash.addData(file.seek(strips[i]) ? file.read(std::min(sizes[i], left)) : QByteArray());
    } else { // the metadata of a JPEG file comes first
        qint64 pixels = 2;
        for (QByteArray segment; file.seek(pixels) && (segment = file.read(4)).size() == 4 && segment[0] == '\xFF' && (segment[1] & 0xF0) == 0xE0;)
            pixels += 2 + qFromBigEndian<quint16>(segment.constData() + 2);
        file.seek(pixels);
        hash.addData(&file);
    }
    return QString::fromLatin1(hash.result().toHex());
}

QString programName(const QString &photo, const QString &file)
{
    const QString name = QLatin1String(s_name) + QCoreApplication::applicationVersion(), ownName = QFileInfo(photo).completeBaseName();
    if (!photo.isEmpty() && isMadeByProgram(photo))
        return name + QLatin1String(s_of) + sealed(pixelChecksum(photo));
    const bool isBelow = file.startsWith(QFileInfo(photo).absolutePath() + u'/');
    return isBelow && !(identifiesPhoto(ownName) && QFileInfo(file).fileName().contains(ownName)) ? name + QLatin1String(s_of) + sealed(HashMem(ownName.toUtf8())) : name;
}

bool identifiesPhoto(const QString &part)
{
    return !std::ranges::all_of(part, [](QChar sign) { return sign.isDigit(); });
}

bool isMadeByProgram(const QString &file) { return softwareOf(file).startsWith(s_name); }

QString hiddenNameIn(const QString &path)
{
    QFile file(path);
    const TiffEntry software = openRegularFile(file) ? softwareIn(file) : TiffEntry();
    const QByteArray name = software.count > 0 && file.seek(software.position() + software.size() + sizeNote().size()) ? file.readLine(256).trimmed() : QByteArray();
    return name.startsWith('|') ? QString::fromLatin1(name) : QString(); // otherwise this is the next field
}

QString photoNamedBy(const QString &file)
{
    const QString software = QString::fromLatin1(softwareOf(file));
    return software.startsWith(QLatin1String(s_name)) ? opened(software.section(QLatin1String(s_of), 1)) : QString();
}

bool isMadeOf(const QString &file, const QString &finished)
{
    const QString photo = photoNamedBy(file);
    return !photo.isEmpty() && photo == pixelChecksum(finished);
}
