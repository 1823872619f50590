/*
 * Finds the SSE level in the "flags" lines of a processor description.
 */
#include "core/tools/CSIMDUtils.h"

#include <QFile>

int CSIMDUtils::getSIMDVersion(const QString &processorInfo)
{
    QFile file(processorInfo);
    if (!file.open(QIODevice::ReadOnly))
        return -1;
    // Blank lines still contain a newline, so only the end or a read error stops the loop.
    for (QByteArray line; !(line = file.readLine()).isEmpty();) {
        if (!line.startsWith("flags"))
            continue;
        if (line.contains(" sse2"))
            return 2;
        if (line.contains(" sse "))
            return 1;
    }
    return -1;
}
