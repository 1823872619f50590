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
    QFile file(path);
    if (file.open(QIODevice::WriteOnly | QIODevice::NewOnly)) {
        reservedNames().insert(QFileInfo(path).absoluteFilePath());
        return Reservation::Made;
    }
    const QFileInfo there(path);
    return there.exists() || there.isSymLink() ? Reservation::Taken : Reservation::Impossible;
}

}

QString uniqueName(QString path)
{
    if (reserveName(path) != Reservation::Taken)
        return path;

    const QFileInfo info(path);
    QString base = info.completeBaseName();
    QString extension = info.suffix();
    if (extension.compare(QLatin1String("xmp"), Qt::CaseInsensitive) == 0 && base.contains(QLatin1Char('.'))
        && isImageFileName(base)) {
        const qsizetype dot = base.lastIndexOf(QLatin1Char('.'));
        extension = base.mid(dot + 1) + QLatin1Char('.') + extension;
        base.truncate(dot);
    }
    QString folder = info.absolutePath();
    if (!folder.endsWith(QLatin1Char('/')))
        folder += QLatin1Char('/');
    for (int n = 1;; ++n) {
        const QString candidate = folder + base + QLatin1Char('_') + QString::number(n) + QLatin1Char('.') + extension;
        if (reserveName(candidate) != Reservation::Taken)
            return candidate;
    }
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
