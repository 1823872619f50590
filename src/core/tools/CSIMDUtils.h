#pragma once

#include <QString>

/// What vector instructions the processor has.
class CSIMDUtils
{
public:
    /// 2 for SSE2, 1 for SSE only, -1 when the system doesn't say.
    static int getSIMDVersion(const QString &processorInfo = QStringLiteral("/proc/cpuinfo"));

    // --- Neither program uses what follows

    static int checkSIMD() { return 1; }
};
