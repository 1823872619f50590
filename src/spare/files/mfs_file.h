// Numbered files in memory, as camera readers and writers of TIFF structures use them: 60 memory files, and 60 tile
// files, which use a strip-buffered buffer and its position.
//
// Open a file, use it, close it (TIFFClose does that, too), and then destroy it: only that frees the number. Use each
// file only on the thread that has opened it. -1 means a failure.
#pragma once

#include "tasks/strips/TBufferedPointer.h"

#include <tiffio.h>

/// Mode "r" reads `length` bytes of a block, "w" overwrites them, and "a" begins an empty file in the block. Without a
/// block, the last two create one that grows.
qint64 mfs_open(void *block, qint64 size, qint64 length, const char *mode);
/// Returns n, or 0 if there are fewer bytes left.
qint64 mfs_read(long file, void *to, qint64 n);
qint64 mfs_write(long file, const void *from, qint64 n);
/// Returns the new position. Files opened for reading have no position beyond their end.
qint64 mfs_lseek(long file, qint64 offset, int whence);
int mfs_close(long file);
int mfs_destroy(long file, bool freeBuffer);
qint64 mfs_size(long file);
qint64 mfs_tell(long file);
/// Returns the current block, which a write may replace, and its length.
int mfs_map(long file, char **block, unsigned long *length);
int mfs_unmap(long file);
/// Reads a big-endian word of 16 bits.
bool mfs_readWordB(long file, unsigned short &word);
TIFF *TIFFMemOpen(int file, const char *name, const char *mode);

/// Mode "r" needs a buffer with content. The file begins at the buffer's position.
qint64 mfstile_open(TBufferedPointer<unsigned char> &buffer, const char *mode);
qint64 mfstile_read(long file, void *to, qint64 n);
/// Overwrites existing data, as a tile file never grows.
qint64 mfstile_write(long file, const void *from, qint64 n);
qint64 mfstile_lseek(long file, qint64 offset, int whence);
int mfstile_close(long file);
int mfstile_destroy(long file, bool freeBuffer);
qint64 mfstile_size(long file);
qint64 mfstile_tell(long file);
int mfstile_map(long file, TBufferedPointer<unsigned char> **buffer);
int mfstile_unmap(long file);
bool mfstile_readWordB(long file, unsigned short &word);
TIFF *TIFFTileMemOpen(int file, const char *name, const char *mode);
