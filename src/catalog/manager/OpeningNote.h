#pragma once

#include "core/settings/Globals.h"

#include <QCryptographicHash>
#include <QFile>

/// A file that exists in the user's folder while a catalog is being opened, and remains if the program ends meanwhile.
/// A catalog from another person may take forever to open. The next start leaves it to a worker, so that the user can
/// use all others.
class OpeningNote
{
public:
    explicit OpeningNote(const QString &catalog) : m_file(pathFor(catalog)) { (void)m_file.open(QIODevice::WriteOnly); }
    ~OpeningNote() { m_file.remove(); }
    Q_DISABLE_COPY_MOVE(OpeningNote)

    static void leave(const QString &catalog) { (void)QFile(pathFor(catalog)).open(QIODevice::WriteOnly); }
    static bool isLeft(const QString &catalog) { return QFile::exists(pathFor(catalog)); }

private:
    static QString pathFor(const QString &catalog)
    {
        const QByteArray name = QCryptographicHash::hash(catalog.toUtf8(), QCryptographicHash::Md5).toHex();
        return globals->userHome + QLatin1String("/opening-") + QString::fromLatin1(name);
    }

    QFile m_file;
};
