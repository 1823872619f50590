#include "core/files/FileHash.h"

#include <QCryptographicHash>
#include <QFile>

BString HashMDF(const BString &path)
{
    QCryptographicHash hash(QCryptographicHash::Md5);
    QFile file(path);
    if (file.open(QIODevice::ReadOnly))
        hash.addData(&file);
    QString text;
    for (const char byte : hash.result())
        text += QString::number(quint8(byte), 32);
    return text;
}

BString HashMem(const QByteArray &data)
{
    return QLatin1Char('B') + QString::fromLatin1(QCryptographicHash::hash(data, QCryptographicHash::Md5).toHex());
}
