#include "cameras/readers/RenderedReader.h"

#include "metadata/ExifList.h"

bool RenderedReader::takeSize(qint64 width, qint64 height, ExifList &facts)
{
    constexpr qint64 smallestSide = 8, largestSide = 20'000, mostPixels = 250'000'000;
    if (qMin(width, height) < smallestSide || qMax(width, height) > largestSide || width * height > mostPixels) {
        m_problem = QObject::tr("Pictures of %1 x %2 pixels aren't supported.").arg(width).arg(height);
        return false;
    }
    rawWidth = int(width);
    rawHeight = int(height);
    imageRect = QRect(0, 0, rawWidth, rawHeight);
    facts.set(ExifFields::imageWidth, rawWidth);
    facts.set(ExifFields::imageLength, rawHeight);
    return true;
}

void RenderedReader::takeProfile(const QByteArray &profile)
{
    if (profile.isEmpty())
        return;
    const EmbeddedProfile found = EmbeddedProfile::inspect(profile);
    if (found.isGray || found.name.isEmpty() || !EmbeddedProfile::isUsable(profile)) {
        qWarning().noquote() << m_fileName + QLatin1String(": the embedded profile can't be used, the default profile is");
        return;
    }
    m_profileName = found.name;
    m_profileData = profile;
}
