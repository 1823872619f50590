// Files in memory, by number, as camera readers and writers of TIFF structures use them: 60 memory files, and 60 tile files
// that read a strip-buffered buffer through its own place.
//
// Open, use, close (TIFFClose does it too), then destroy: only that frees the number. Each file belongs to the thread
// that opened it. -1 is a failure.
#pragma once

#include "tasks/strips/TBufferedPointer.h"

#include <tiffio.h>

/// Mode "r" reads `length` bytes of a block; "w" writes over them, "a" begins an empty file in the block. Without a block
/// the last two make one that grows.
qint64 mfs_open(void *block, qint64 size, qint64 length, const char *mode);
/// All n bytes, or 0 when they are not all there.
qint64 mfs_read(long file, void *to, qint64 n);
qint64 mfs_write(long file, const void *from, qint64 n);
/// The new position. Files opened for reading cannot be left.
qint64 mfs_lseek(long file, qint64 offset, int whence);
int mfs_close(long file);
int mfs_destroy(long file, bool freeBuffer);
qint64 mfs_size(long file);
qint64 mfs_tell(long file);
/// The current block, which a write may replace, and its length.
int mfs_map(long file, char **block, unsigned long *length);
int mfs_unmap(long file);
/// A big-endian word.
bool mfs_readWordB(long file, unsigned short &word);
TIFF *TIFFMemOpen(int file, const char *name, const char *mode);

/// "r" needs a buffer with content. The file begins at the buffer's place.
qint64 mfstile_open(TBufferedPointer<unsigned char> &buffer, const char *mode);
qint64 mfstile_read(long file, void *to, qint64 n);
/// Overwrites what is there; a tile file never grows.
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
