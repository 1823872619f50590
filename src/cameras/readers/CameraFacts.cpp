#include "cameras/readers/CameraFacts.h"

#include <QStringList>

int levelForIso(const char *levels, int iso)
{
    int level = 0;
    for (const QString &item : QString::fromLatin1(levels).split(u' ', Qt::SkipEmptyParts)) {
        level = item.section(u',', 1, 1).toInt();
        if (item.section(u',', 0, 0).toInt() >= iso)
            break;
    }
    return level;
}
