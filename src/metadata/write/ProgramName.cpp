#include "metadata/write/ProgramName.h"

#include "core/files/FileHash.h"
#include "core/files/FileUtils.h"
#include "core/tiff/Tiffer.h"

#include <QCoreApplication>
#include <QFileInfo>

static constexpr char s_name[] = "Glintmark Pro ", s_of[] = " of ";

static QByteArray softwareOf(const QString &path)
{
    constexpr quint16 software = 305;
    QFile file(path);
    if (!openRegularFile(file))
        return {};
    const QByteArray start = file.peek(128), asQtWritesIt = "Software: ";
    if (const qsizetype at = start.indexOf(asQtWritesIt + s_name); at >= 0) {
        const auto text = start.cbegin() + at + asQtWritesIt.size();
        return QByteArray(text, std::find(text, start.cend(), '\xFF') - text); // up to the next segment
    }
    qint64 exif = 0; // a TIFF file is a block itself; in others it stands first
    for (const QByteArray &mark : {QByteArray("Exif\0\0", 6), QByteArray("eXIf")})
        if (const qsizetype at = start.indexOf(mark); at >= 0)
            exif = at + mark.size();
    const Tiffer block(&file, exif);
    const std::optional<TiffDirectory> directory = block.isValid() ? block.directory(block.firstOffset()) : std::nullopt;
    return directory ? directory->text(software) : QByteArray();
}

QString programName(const QString &photo, const QString &file)
{
    const QString name = QLatin1String(s_name) + QCoreApplication::applicationVersion(), ownName = QFileInfo(photo).completeBaseName();
    if (namesProgram(photo))
        return name + QLatin1String(s_of) + HashMDF(photo);
    const bool isBelow = file.startsWith(QFileInfo(photo).absolutePath() + u'/');
    return isBelow && !QFileInfo(file).fileName().contains(ownName) ? name + QLatin1String(s_of) + HashMem(ownName.toUtf8()) : name;
}

bool namesProgram(const QString &file) { return softwareOf(file).startsWith(s_name); }

QString photoNamedBy(const QString &file)
{
    const QByteArray software = softwareOf(file);
    const qsizetype at = software.startsWith(s_name) ? software.indexOf(s_of) : -1;
    return at < 0 ? QString() : QString::fromLatin1(software.sliced(at + qsizetype(strlen(s_of))));
}

bool isMadeOf(const QString &file, const QString &finished)
{
    const QString photo = photoNamedBy(file);
    return !photo.isEmpty() && photo == HashMDF(finished);
}
