#include "metadata/write/ProgramName.h"

#include "core/files/FileUtils.h"
#include "core/tiff/Tiffer.h"

#include <QCoreApplication>

static constexpr char s_name[] = "Glintmark Pro ";

QString programName() { return QLatin1String(s_name) + QCoreApplication::applicationVersion(); }

bool namesProgram(const QString &path)
{
    constexpr quint16 software = 305;
    QFile file(path);
    if (!openRegularFile(file))
        return false;
    const QByteArray start = file.peek(64);
    qint64 exif = 0; // a TIFF file is a block itself; in others it stands first
    for (const QByteArray &mark : {QByteArray("Exif\0\0", 6), QByteArray("eXIf")})
        if (const qsizetype at = start.indexOf(mark); at >= 0)
            exif = at + mark.size();
    const Tiffer block(&file, exif);
    const std::optional<TiffDirectory> directory = block.isValid() ? block.directory(block.firstOffset()) : std::nullopt;
    return (directory && directory->text(software).startsWith(s_name)) || start.contains(QByteArray("Software: ") + s_name); // as Qt writes it
}
