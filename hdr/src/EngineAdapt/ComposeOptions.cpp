/*
 * Chooses the camera curve file for a merge, either by name or from the photo, and falls back to
 * the default curve when nothing fits.
 */
#include "EngineAdapt/ComposeOptions.h"

#include "base/HDRException.h"
#include "base/ProgramFolder.h"
#include "io/HDRBaseImage.h"

#include <QDebug>
#include <QRegularExpression>

QString ComposeOptions::defaultCurve()
{
    return programFolder().absoluteFilePath(QStringLiteral("CameraCurve/Canon.CCF"));
}

// A bare name is looked up in CameraCurve, so "Raw" becomes CameraCurve/Raw.CCF. A name with a
// slash is taken relative to the program folder, or as it is if absolute.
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

void ComposeOptions::setCCFFileFor(const HDRBaseImage &photo)
{
    setDefaultCCFFile();
    const QDir curves = programFolder().filePath(QStringLiteral("CameraCurve"));
    // Sorted by name, so the first match wins predictably.
    for (const QFileInfo &curve : curves.entryInfoList({QStringLiteral("*.CCF")}, QDir::Files, QDir::Name)) {
        // Matches whole words of the camera make, so a curve named "Ace" fits "ACE Imaging" but
        // not "Acetone".
        const QRegularExpression word(QStringLiteral("\\b%1\\b").arg(QRegularExpression::escape(curve.completeBaseName())),
                                      QRegularExpression::CaseInsensitiveOption);
        const bool isRaw = curve.completeBaseName() == QLatin1String("Raw");
        if (photo.isHDRImage() ? isRaw : !isRaw && photo.exifMake().contains(word)) {
            m_curve = curve.absoluteFilePath();
            return;
        }
    }
}
