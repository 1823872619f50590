#include "EngineAdapt/ComposeOptions.h"

#include "base/HDRException.h"

#include <QCoreApplication>
#include <QDebug>
#include <QDir>

namespace {

QDir programFolder()
{
    return QCoreApplication::applicationDirPath();
}

}

QString ComposeOptions::defaultCurve()
{
    return programFolder().absoluteFilePath(QStringLiteral("CameraCurve/Canon.CCF"));
}

void ComposeOptions::setCCFFile(const QString &name)
{
    if (name.size() > 259)
        throw LogicException(QStringLiteral("CCF too long"));
    QString path = name;
    if (!name.contains(QLatin1Char('/')) && !name.contains(QLatin1Char('\\')))
        path.prepend(QStringLiteral("CameraCurve/"));
    if (!name.endsWith(QStringLiteral(".CCF"), Qt::CaseInsensitive))
        path += QStringLiteral(".CCF");
    path = programFolder().absoluteFilePath(path);
    qDebug() << "[HDR]CCF file for composing:" << path;
    m_curve = QFile::exists(path) ? path : defaultCurve();
}
