#include "core/values/BError.h"

#include <QDebug>

/// Returns the same path wherever the sources were built.
static QString sourceFileFromBuildFolder(const char *path)
{
    const QString file = QString::fromUtf8(path);
    const qsizetype top = file.lastIndexOf(QLatin1String("/src/"));
    return top < 0 ? file : QLatin1String("..") + file.mid(top);
}

BError::BError(QString message, eType type, QString file, int line)
    : m_message(std::move(message)), m_what(m_message.toUtf8()), m_type(type), m_file(std::move(file)), m_line(line)
{
}

BError::BError(QString message, eType type, const std::source_location &thrown)
    : BError(std::move(message), type, sourceFileFromBuildFolder(thrown.file_name()), int(thrown.line()))
{
}

QString BError::errorMessage() const
{
    return QStringLiteral("BError: type = %1, \"%2\" in file %3:%4")
        .arg(QString::number(type()), message(), file(), QString::number(line()));
}

void BError::printMessage() const
{
    qDebug("%s", errorMessage().toLocal8Bit().constData());
}
