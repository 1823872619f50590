#include "TaskRoom.h"
#include "support/TestMain.h"

#include "core/tiff/tif_qt.h"
#include "tasks/allocators/StackTileAllocator.h"
#include "tasks/strips/TBufferedPointer.h"
#include "tasks/strips/mfs_file.h"

#include <QBuffer>

#include <cstring>

static const AllocatorRegistration stackTilesOfTheTest{
    [] { return static_cast<Allocator *>(new StackTileAllocator(nullptr, 1000, false, QStringLiteral("StackTile"), 1000)); }};

class StripsTest : public QObject
{
    Q_OBJECT

    using Bytes = TBufferedPointer<unsigned char>;
    std::unique_ptr<TaskRoom> m_room;

    static quint64 strip() { return BImagePool::instance()->blockSize(); }
    static Bytes counted(quint64 count)
    {
        Bytes buffer;
        buffer.allocate(count, -1);
        for (quint64 i = 0; i < count; buffer.seek(i))
            for (int k = 0, n = buffer.remaining; k < n; ++k, ++i)
                buffer.current()[k] = uchar(i % 251);
        buffer.seek(0);
        return buffer;
    }

private slots:
    void initTestCase() { m_room = std::make_unique<TaskRoom>(); }
    void cleanupTestCase() { m_room.reset(); }

    void pinsWhatItFills()
    {
        auto *tiles = dynamic_cast<StackTileAllocator *>(MemoryManager::instance()->getAllocatorByName(QStringLiteral("StackTile")));
        const int limit = tiles->limit();
        const size_t blocks = BImagePool::instance()->blocksInUse();
        for (const auto &[size, places] : {std::pair(1.5, 2), std::pair(1.4, 1), std::pair(0.4, 0)}) {
            Bytes buffer;
            buffer.allocate(quint64(size * double(strip())), -1);
            QCOMPARE(limit - tiles->limit(), places);
            Bytes copy(buffer);
            buffer.dealloc();
            QCOMPARE(limit - tiles->limit(), places);
        }
        QCOMPARE(tiles->limit(), limit);
        QCOMPARE(BImagePool::instance()->blocksInUse(), blocks);

        TBufferedPointer<quint16> rows;
        rows.allocate(strip() * 2, 1000);
        QVERIFY(rows.stripLength % 1000 == 0 && rows.stripLength * 2 <= strip());
        QVERIFY_THROWS_EXCEPTION(std::bad_alloc, rows.allocate(~quint64(0) / 4, -1));
        QCOMPARE(rows.count, quint64(0));
    }

    void moves()
    {
        const quint64 L = strip(), count = 2 * L + 100;
        Bytes buffer = counted(count);
        QVERIFY(buffer.index() == 0 && buffer.remaining == int(L));
        buffer.seek(L - 1);
        ++buffer;
        QVERIFY(buffer.index() == L && buffer.remaining == int(L) && *buffer.current() == L % 251);
        buffer.increment(-1);
        QVERIFY(buffer.index() == L - 1 && buffer.remaining == 1);
        buffer.seek(count + 5);
        QVERIFY(buffer.index() == count - 1 && buffer.remaining == 0);
        buffer.seek(count - 1);
        QCOMPARE(buffer.remaining, 1);
        ++buffer;
        QCOMPARE(buffer.remaining, 0);

        buffer.seek(L - 10);
        unsigned char bytes[20] = {};
        buffer.copyTo(bytes, 20);
        QVERIFY(bytes[0] == (L - 10) % 251 && bytes[19] == (L + 9) % 251);
        Bytes copy(buffer);
        QVERIFY(copy.index() == 0 && copy.current() == buffer.stripAt(0)->data);
        copy.allocate(5, -1); // shared: stays as it is
        QCOMPARE(copy.count, count);
        buffer.dealloc();
        copy.allocate(5, -1);
        QCOMPARE(copy.count, quint64(5));
    }

    void readsThroughLibtiff()
    {
        QByteArray content("II*\0\x08\0\0\0\0\0\0\0\0\0", 14);
        content.resize(qsizetype(strip() + 1000));
        for (qsizetype i = 14; i < content.size(); ++i)
            content[i] = char(i % 251);
        QBuffer device(&content);
        QVERIFY(device.open(QIODevice::ReadWrite));
        TIFF *tiff = openTiffOver(device, "memory", "rh");
        QVERIFY(tiff);
        device.seek(0);
        Bytes buffer;
        buffer.allocate(strip() + 2000, -1);
        QCOMPARE(buffer.read(tiff, buffer.count), quint64(content.size())); // ends early, without an error in the sum
        buffer.seek(strip() + 5);
        QCOMPARE(int(*buffer.current()), int((strip() + 5) % 251));
        TIFFClose(tiff);
    }

    void memoryFiles()
    {
        qint64 last = 0;
        for (int i = 0; i < 60; ++i)
            last = mfs_open(nullptr, 0, 0, "w");
        QCOMPARE(last, 59);
        QCOMPARE(mfs_open(nullptr, 0, 0, "w"), -1);
        QCOMPARE(mfs_destroy(7, true), -1);
        for (int i = 0; i < 60; ++i)
            QVERIFY(mfs_close(i) == 0 && mfs_close(i) == -1 && mfs_destroy(i, true) == 0);

        const long file = long(mfs_open(nullptr, 0, 0, "w"));
        const QByteArray text(40000, 'x');
        QCOMPARE(mfs_write(file, text.constData(), 40000), 40000);
        QCOMPARE(mfs_lseek(file, 10, SEEK_CUR), 40010);
        char *block = nullptr;
        unsigned long length = 0;
        QVERIFY(mfs_map(file, &block, &length) == 0 && length == 40010 && block[39999] == 'x' && block[40005] == 0);
        mfs_close(file);
        QCOMPARE(mfs_size(file), 40010);
        mfs_destroy(file, true);
        QCOMPARE(mfs_size(file), -1);

        // A block of the caller's grows into another one, and stays.
        char own[4] = {};
        const long small = long(mfs_open(own, 4, 4, "a"));
        QCOMPARE(mfs_write(small, "abcdefgh", 8), 8);
        mfs_map(small, &block, &length);
        QVERIFY(block != own && length == 8 && !memcmp(block, "abcdefgh", 8));
        mfs_close(small);
        mfs_destroy(small, false);
        delete[] block;
    }

    void readOnlyFilesNeverGrow()
    {
        char bytes[] = {0x12, 0x34, 0x56};
        const long file = long(mfs_open(bytes, 3, 3, "r"));
        unsigned short word = 0;
        QVERIFY(mfs_readWordB(file, word) && word == 0x1234);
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
        Bytes empty, buffer = counted(strip() + 50);
        QCOMPARE(mfstile_open(empty, "r"), -1);
        buffer.seek(100);
        const long file = long(mfstile_open(buffer, "r"));
        QCOMPARE(mfstile_tell(file), 0);
        unsigned char bytes[10];
        QCOMPARE(mfstile_read(file, bytes, 10), 10);
        QVERIFY(bytes[0] == 100 && buffer.index() == 110 && mfstile_tell(file) == 10);
        const qint64 rest = qint64(strip()) + 50 - 110;
        QCOMPARE(mfstile_read(file, nullptr, rest + 1), 0);
        QCOMPARE(mfstile_read(file, nullptr, rest), rest);
        QCOMPARE(mfstile_read(file, bytes, 1), 0);
        QCOMPARE(mfstile_lseek(file, 5, SEEK_SET), 5);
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
        QVERIFY(TIFFFlush(tiff));
        char *block = nullptr;
        unsigned long length = 0;
        mfs_map(file, &block, &length);
        const long copy = long(mfs_open(block, qint64(length), qint64(length), "r"));
        TIFF *again = TIFFMemOpen(int(copy), "memory", "r");
        char *make = nullptr;
        QVERIFY(again && TIFFGetField(again, TIFFTAG_MAKE, &make) && !strcmp(make, "somebody"));
        memset(row, 0, sizeof row);
        QVERIFY(TIFFReadScanline(again, row, 0, 0) == 1 && !strcmp(row, "pixels"));
        TIFFClose(again);
        TIFFClose(tiff); // closes the files too
        QCOMPARE(mfs_destroy(copy, false), 0);
        QCOMPARE(mfs_destroy(file, true), 0);
    }
};
GLINTMARK_TEST(StripsTest)
#include "StripsTest.moc"
