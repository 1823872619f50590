#include "core/files/FreeName.h"

#include "core/files/ImageFormats.h"

#include <QFile>
#include <QFileInfo>
#include <QSet>

#include <mutex>

namespace {

std::mutex reservedNamesMutex;

QSet<QString> &reservedNames()
{
    static QSet<QString> names;
    return names;
}

enum class Reservation { Made, Taken, Impossible };

Reservation reserveName(const QString &path)
{
    const std::lock_guard guard(reservedNamesMutex);
    if (existsInOtherCase(path))
        return Reservation::Taken;
    QFile file(path);
    if (file.open(QIODevice::WriteOnly | QIODevice::NewOnly)) {
        reservedNames().insert(QFileInfo(path).absoluteFilePath());
        return Reservation::Made;
    }
    return isThere(QFileInfo(path)) ? Reservation::Taken : Reservation::Impossible;
}

}

bool isThere(const QFileInfo &file) { return file.exists() || file.isSymLink(); }

QString numberedName(const QString &path, int number)
{
    const QString name = QFileInfo(path).fileName();
    qsizetype dot = name.lastIndexOf(u'.');
    if (name.endsWith(QLatin1String(".xmp"), Qt::CaseInsensitive) && isImageFileName(name.left(dot)))
        dot = name.lastIndexOf(u'.', dot - 1);
    const QString end = dot < 0 ? QString() : name.mid(dot);
    return path.chopped(end.size()) + u'_' + QString::number(number) + end;
}

QStringList otherCaseVariants(const QString &path)
{
    const qsizetype letters = QFileInfo(path).suffix().size();
    QStringList names{path.chopped(letters) + path.last(letters).toUpper(), path.chopped(letters) + path.last(letters).toLower()};
    names.removeAll(path);
    return names;
}

bool existsInOtherCase(const QString &path)
{
    return std::ranges::any_of(otherCaseVariants(path), [](const QString &name) { return QFileInfo::exists(name); });
}

QString uniqueName(QString path)
{
    const QString wanted = path;
    for (int n = 1; reserveName(path) == Reservation::Taken; ++n)
        path = numberedName(QFileInfo(wanted).absoluteFilePath(), n);
    return path;
}

static bool isReservedAndEmpty(const QString &absolutePath)
{
    const QFileInfo info(absolutePath);
    return reservedNames().contains(absolutePath) && info.isFile() && !info.isSymLink() && info.size() == 0;
}

bool isNameReserved(const QString &path)
{
    const std::lock_guard guard(reservedNamesMutex);
    return isReservedAndEmpty(QFileInfo(path).absoluteFilePath());
}

void nameWasFilled(const QString &path)
{
    const std::lock_guard guard(reservedNamesMutex);
    reservedNames().remove(QFileInfo(path).absoluteFilePath());
}

void releaseName(const QString &path)
{
    const std::lock_guard guard(reservedNamesMutex);
    const QString absolutePath = QFileInfo(path).absoluteFilePath();
    if (isReservedAndEmpty(absolutePath))
        QFile::remove(absolutePath);
    reservedNames().remove(absolutePath);
}
