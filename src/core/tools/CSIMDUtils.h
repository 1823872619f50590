#pragma once

#include <QString>

/// Determines the vector instructions of the processor.
class CSIMDUtils
{
public:
    /// Returns 2 for SSE2, 1 for SSE only, and -1 if unknown.
    static int getSIMDVersion(const QString &processorInfo = QStringLiteral("/proc/cpuinfo"));

    // --- Neither program uses what follows

    static int checkSIMD() { return 1; }
};
