/*
 * Serialises a profile into memory and then hands it to SafeFile in one piece: first the mark,
 * then each level's number and data.
 */
#include "spare/raw/NoiseProfileFile.h"

#include "cameras/readers/CameraFacts.h"
#include "core/files/SafeFile.h"
#include "spare/files/FileCopies.h"

#include <QDataStream>
#include <QFileInfo>

static constexpr qint32 noiseFileMark = 20060209;

bool saveNoiseReductionProfiles(BString path, NNProfile_tag &profile)
{
    qDebug("Saving noise reduction profile %s", path.toUtf8().constData());
    CopyState answer = CopyState::Yes;
    if (!checkDestination(path, CopyAsk, answer, nullptr))
        return false;
    profile.name = QFileInfo(path).completeBaseName();

    QByteArray content;
    QDataStream stream(&content, QIODevice::WriteOnly);
    stream << noiseFileMark;
    qint8 level = 0;
    for (; size_t(level) < profile.data.size() && !profile.data[size_t(level)].isEmpty(); ++level)
        stream << level << profile.data[size_t(level)]; // preceded by its length
    // The write comes first, so an incomplete profile is still stored. If level 2 is empty, levels
    // 0 and 1 are written and the result is false.
    return SafeFile::write(path, content) && size_t(level) == profile.data.size();
}
