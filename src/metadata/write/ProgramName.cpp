#include "metadata/write/ProgramName.h"

#include "core/files/FileHash.h"
#include "core/files/FileUtils.h"
#include "core/tiff/Tiffer.h"

#include <QCoreApplication>

static constexpr char s_name[] = "Glintmark Pro ", s_of[] = " of ";

static QByteArray softwareOf(const QString &path)
{
    constexpr quint16 software = 305;
    QFile file(path);
    if (!openRegularFile(file))
        return {};
    const QByteArray start = file.peek(128), asQtWritesIt = "Software: ";
    if (const qsizetype at = start.indexOf(asQtWritesIt + s_name); at >= 0)
        return start.sliced(at + asQtWritesIt.size());
    qint64 exif = 0; // a TIFF file is a block itself; in others it stands first
    for (const QByteArray &mark : {QByteArray("Exif\0\0", 6), QByteArray("eXIf")})
        if (const qsizetype at = start.indexOf(mark); at >= 0)
            exif = at + mark.size();
    const Tiffer block(&file, exif);
    const std::optional<TiffDirectory> directory = block.isValid() ? block.directory(block.firstOffset()) : std::nullopt;
    return directory ? directory->text(software) : QByteArray();
}

QString programName(const QString &photo)
{
    const QString name = QLatin1String(s_name) + QCoreApplication::applicationVersion();
    return namesProgram(photo) ? name + QLatin1String(s_of) + HashMDF(photo) : name;
}

bool namesProgram(const QString &file) { return softwareOf(file).startsWith(s_name); }

bool isMadeOf(const QString &file, const QString &finished)
{
    const QByteArray software = softwareOf(file);
    return software.startsWith(s_name) && software.contains(s_of) && software.contains(s_of + HashMDF(finished).toUtf8());
}
