// libtiff over Qt's devices, for pixels. Directories with exact fractions are read by Tiffer and written by TiffWriter.
#pragma once

#include <tiffio.h>

class QFile;
class QIODevice;

/// Opens a TIFF stream that begins where the open device stands; files of any size will do. Null when libtiff refuses.
/// The device stays the caller's and must outlive the handle.
TIFF *openTiffOver(QIODevice &device, const char *name, const char *mode);

// --- Neither program uses what follows

/// Like openTiffOver(), but closing the handle closes and deletes the file. When libtiff refuses, the file stays the caller's.
TIFF *TIFFFdOpen(QFile *file, const char *name, const char *mode);
