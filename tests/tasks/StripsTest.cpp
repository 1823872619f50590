/*
 * Checks a buffer that spreads its elements over strips from the block pool: how many places it
 * takes from the tile allocator, how its position moves across strips, how copies share the data
 * and how libtiff fills it. The tests share one TaskRoom, and most compare against a pattern in
 * which each element follows from its index.
 */
#include "TaskRoom.h"
#include "support/TestMain.h"

#include "core/tiff/tif_qt.h"
#include "tasks/allocators/StackTileAllocator.h"
#include "tasks/strips/TBufferedPointer.h"

#include <QBuffer>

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
        // The inner loop fills the rest of the current strip and advances i; seek() then moves to
        // the next strip. Element 300 becomes 49.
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
        // A last strip that is half full still takes a place, but one filled to 0.4 doesn't: 1.5
        // strips take two places, 1.4 take one.
        for (const auto &[size, places] : {std::pair(1.5, 2), std::pair(1.4, 1), std::pair(0.4, 0)}) {
            Bytes buffer;
            buffer.allocate(quint64(size * double(strip())), -1);
            QCOMPARE(limit - tiles->limit(), places);
            Bytes copy(buffer);
            buffer.dealloc();
            // The copy shares the strips, so the places are returned only when it goes too, at the
            // end of each pass.
            QCOMPARE(limit - tiles->limit(), places);
        }
        QCOMPARE(tiles->limit(), limit);
        QCOMPARE(BImagePool::instance()->blocksInUse(), blocks);

        TBufferedPointer<quint16> rows;
        rows.allocate(strip() * 2, 1000);
        QVERIFY(rows.stripLength % 1000 == 0 && rows.stripLength * 2 <= strip());
        // About 2^63 bytes: the size still fits into 64 bits, but the memory can't be had. The
        // buffer must be empty afterwards.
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
        // Beyond the end, the index stays on the last element and only remaining, now 0, tells the
        // difference from standing on it, where it is 1.
        buffer.seek(count + 5);
        QVERIFY(buffer.index() == count - 1 && buffer.remaining == 0);
        buffer.seek(count - 1);
        QCOMPARE(buffer.remaining, 1);
        ++buffer;
        QCOMPARE(buffer.remaining, 0);

        buffer.seek(L - 10);
        unsigned char bytes[20] = {};
        // Ten bytes come from the first strip and ten from the second.
        buffer.copyTo(bytes, 20);
        QVERIFY(bytes[0] == (L - 10) % 251 && bytes[19] == (L + 9) % 251);
        Bytes copy(buffer);
        QVERIFY(copy.index() == 0 && copy.current() == buffer.stripAt(0)->data);
        copy.allocate(5, -1); // unchanged, because it is shared
        QCOMPARE(copy.count, count);
        buffer.dealloc();
        copy.allocate(5, -1);
        QCOMPARE(copy.count, quint64(5));
    }

    void readsThroughLibtiff()
    {
        // The length is given because the literal contains null bytes. The pattern starts after
        // these 14 bytes of header.
        QByteArray content("II*\0\x08\0\0\0\0\0\0\0\0\0", 14);
        content.resize(qsizetype(strip() + 1000));
        for (qsizetype i = 14; i < content.size(); ++i)
            content[i] = char(i % 251);
        QBuffer device(&content);
        QVERIFY(device.open(QIODevice::ReadWrite));
        TIFF *tiff = openTiffOver(device, "memory", "rh");
        QVERIFY(tiff);
        // Opening has moved the device; the count below includes the header, so reading must start
        // at 0.
        device.seek(0);
        Bytes buffer;
        buffer.allocate(strip() + 2000, -1);
        // The file ends early, but the number of bytes is correct.
        QCOMPARE(buffer.read(tiff, buffer.count), quint64(content.size()));
        // Lies in the second strip, so this shows that reading went on across the boundary.
        buffer.seek(strip() + 5);
        QCOMPARE(int(*buffer.current()), int((strip() + 5) % 251));
        TIFFClose(tiff);
    }
};
GLINTMARK_TEST(StripsTest)
#include "StripsTest.moc"
