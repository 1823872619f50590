#pragma once

#include "core/values/BString.h"

#include <QFile>

#include <algorithm>
#include <cstdio>
#include <memory>

/// True if the directory at `start` is completely inside the buffer and has only known field types.
bool validateTIFFDirectory(const uchar *buffer, qsizetype length, qsizetype start, bool bigEndian);

/// Reverses the byte order of each value.
template <typename T>
void swapEndianArray(T *values, qsizetype count)
{
    for (qsizetype i = 0; values && i < count; ++i) {
        uchar *bytes = reinterpret_cast<uchar *>(values + i);
        std::reverse(bytes, bytes + sizeof(T));
    }
}

// --- Neither program uses what follows

/// True if validateTIFFDirectory() returns true for all directories of a TIFF image in memory.
bool validateTIFF(const uchar *buffer, qsizetype length);
/// Returns the file at its TIFF data: the start of a TIFF file, or the EXIF block of a JPEG. Null if there is none.
std::unique_ptr<QFile> openHandleTiff(const BString &path);
std::FILE *unifopen(const BString &path);
inline void swapEndianArray16(quint16 *values, qsizetype count) { swapEndianArray(values, count); }
inline void swapEndianArray32(quint32 *values, qsizetype count) { swapEndianArray(values, count); }
inline void swapEndianArray64(quint64 *values, qsizetype count) { swapEndianArray(values, count); }
