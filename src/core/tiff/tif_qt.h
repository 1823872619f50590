// Lets libtiff read and write pixels through Qt's devices. Tiffer and TiffWriter handle directories with fractions.
#pragma once

#include <tiffio.h>

class QFile;
class QIODevice;

/// Opens a TIFF stream that begins at the current position of the open device. Supports files of any size. Returns null
/// if libtiff fails. The caller keeps ownership of the device, which must outlive the handle.
TIFF *openTiffOver(QIODevice &device, const char *name, const char *mode);

// --- Neither program uses what follows

/// Like openTiffOver(), but closing the handle closes and deletes the file. If this returns null, the caller keeps it.
TIFF *TIFFFdOpen(QFile *file, const char *name, const char *mode);
