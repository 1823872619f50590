/*
 * Exercises files that live in memory: growing ones, read-only ones over a buffer of the caller,
 * ones over a TBufferedPointer, and a TIFF written and read through them. Handles are small
 * numbers from a fixed set, so the tests give back what they open. A file is first closed, which
 * keeps its size and data, and then destroyed, which frees the handle.
 */
#include "spare/files/mfs_file.h"
#include "support/TestMain.h"
#include "tasks/TaskRoom.h"
#include "tasks/allocators/StackTileAllocator.h"

#include <cstring>
#include <numeric>

class MemoryFilesTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<TaskRoom> m_room;

private slots:
    void initTestCase() { m_room = std::make_unique<TaskRoom>(); }
    void cleanupTestCase() { m_room.reset(); }

    void memoryFiles()
    {
        qint64 last = 0;
        for (int i = 0; i < 60; ++i)
            last = mfs_open(nullptr, 0, 0, "w");
        // There are 60 handles, 0 to 59, and the next attempt to open a file fails.
        QCOMPARE(last, 59);
        QCOMPARE(mfs_open(nullptr, 0, 0, "w"), -1);
        // A file that is still open can't be destroyed.
        QCOMPARE(mfs_destroy(7, true), -1);
        for (int i = 0; i < 60; ++i)
            QVERIFY(mfs_close(i) == 0 && mfs_close(i) == -1 && mfs_destroy(i, true) == 0);

        const long file = long(mfs_open(nullptr, 0, 0, "w"));
        const QByteArray text(40000, 'x');
        QCOMPARE(mfs_write(file, text.constData(), 40000), 40000);
        // Moving past the end makes a writable file longer: 40000 + 10 bytes, with zeros in the
        // gap.
        QCOMPARE(mfs_lseek(file, 10, SEEK_CUR), 40010);
        char *block = nullptr;
        unsigned long length = 0;
        QVERIFY(mfs_map(file, &block, &length) == 0 && length == 40010 && block[39999] == 'x' && block[40005] == 0);
        mfs_close(file);
        QCOMPARE(mfs_size(file), 40010);
        mfs_destroy(file, true);
        QCOMPARE(mfs_size(file), -1);

        // If a buffer of the caller is too small, the data moves to a new one, and the buffer isn't changed.
        char own[4] = {};
        const long small = long(mfs_open(own, 4, 4, "a"));
        QCOMPARE(mfs_write(small, "abcdefgh", 8), 8);
        mfs_map(small, &block, &length);
        QVERIFY(block != own && length == 8 && !memcmp(block, "abcdefgh", 8));
        mfs_close(small);
        // With false, the memory outlives the file and has to be deleted here.
        mfs_destroy(small, false);
        delete[] block;
    }

    void readOnlyFilesNeverGrow()
    {
        char bytes[] = {0x12, 0x34, 0x56};
        const long file = long(mfs_open(bytes, 3, 3, "r"));
        unsigned short word = 0;
        // The high byte comes first, whatever the order of the machine.
        QVERIFY(mfs_readWordB(file, word) && word == 0x1234);
        // One byte is left, and a read that can't be filled completely returns 0 and doesn't move
        // the position.
        QCOMPARE(mfs_read(file, &word, 2), 0);
        QCOMPARE(mfs_tell(file), 2);
        QCOMPARE(mfs_write(file, bytes, 1), -1);
        QCOMPARE(mfs_lseek(file, 1 << 30, SEEK_SET), -1);
        QCOMPARE(mfs_lseek(file, -1, SEEK_SET), -1);
        QCOMPARE(mfs_lseek(file, 0, SEEK_END), 3);
        QCOMPARE(mfs_size(file), 3);
        mfs_close(file);
        mfs_destroy(file, false);
        QCOMPARE(mfs_open(nullptr, 0, 0, "r"), -1);
        QCOMPARE(mfs_open(bytes, 3, 3, "x"), -1);
    }

    void tileFilesMoveTheirBuffer()
    {
        const quint64 strip = BImagePool::instance()->blockSize();
        TBufferedPointer<unsigned char> empty, buffer;
        // A little more than one block, so that the long read below has to cross from one strip to
        // the next.
        buffer.allocate(strip + 50, -1);
        std::iota(buffer.current(), buffer.current() + 200, 0);
        QCOMPARE(mfstile_open(empty, "r"), -1);
        // The place where the buffer stands at opening becomes position 0 of the file.
        buffer.seek(100);
        const long file = long(mfstile_open(buffer, "r"));
        QCOMPARE(mfstile_tell(file), 0);
        unsigned char bytes[10];
        QCOMPARE(mfstile_read(file, bytes, 10), 10);
        // The file has no position of its own but moves the caller's buffer: index 100 + 10 = 110,
        // told as 10.
        QVERIFY(bytes[0] == 100 && buffer.index() == 110 && mfstile_tell(file) == 10);
        const qint64 rest = qint64(strip) + 50 - 110;
        // Without a target, reading just skips. One byte too many is refused as a whole, so the
        // next call still finds the full rest.
        QCOMPARE(mfstile_read(file, nullptr, rest + 1), 0);
        QCOMPARE(mfstile_read(file, nullptr, rest), rest);
        QCOMPARE(mfstile_read(file, bytes, 1), 0);
        QCOMPARE(mfstile_lseek(file, 5, SEEK_SET), 5);
        // 5 in the file is index 105, where iota has put 105.
        QCOMPARE(int(*buffer.current()), 105);
        mfstile_close(file);
        mfstile_destroy(file, false);
    }

    void tiffInMemory()
    {
        const long file = long(mfs_open(nullptr, 0, 0, "w"));
        TIFF *tiff = TIFFMemOpen(int(file), "memory", "w");
        QVERIFY(tiff);
        TIFFSetField(tiff, TIFFTAG_IMAGEWIDTH, 30);
        TIFFSetField(tiff, TIFFTAG_IMAGELENGTH, 1);
        TIFFSetField(tiff, TIFFTAG_BITSPERSAMPLE, 8);
        TIFFSetField(tiff, TIFFTAG_MAKE, "somebody");
        char row[30] = "pixels";
        QCOMPARE(TIFFWriteScanline(tiff, row, 0, 0), 1);
        // Writes the directory too, without which the mapped bytes couldn't be opened as a TIFF.
        QVERIFY(TIFFFlush(tiff));
        char *block = nullptr;
        unsigned long length = 0;
        mfs_map(file, &block, &length);
        // This second file shares the memory of the first, which therefore must neither grow nor
        // be destroyed while the copy is read.
        const long copy = long(mfs_open(block, qint64(length), qint64(length), "r"));
        TIFF *again = TIFFMemOpen(int(copy), "memory", "r");
        char *make = nullptr;
        QVERIFY(again && TIFFGetField(again, TIFFTAG_MAKE, &make) && !strcmp(make, "somebody"));
        memset(row, 0, sizeof row);
        QVERIFY(TIFFReadScanline(again, row, 0, 0) == 1 && !strcmp(row, "pixels"));
        TIFFClose(again);
        TIFFClose(tiff); // also closes the files
        // Succeeds just because TIFFClose has closed the file. False leaves the shared bytes to
        // the first file, which frees them below.
        QCOMPARE(mfs_destroy(copy, false), 0);
        QCOMPARE(mfs_destroy(file, true), 0);
    }
};
GLINTMARK_TEST(MemoryFilesTest)
#include "MemoryFilesTest.moc"
