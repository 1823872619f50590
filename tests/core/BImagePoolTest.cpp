#include "support/TestMain.h"

#include "core/image/BImage.h"
#include "core/image/BImagePool.h"
#include "core/image/CImage.h"

#include <cstring>
#include <random>
#include <thread>

#include <sys/mman.h>

class BImagePoolTest : public QObject
{
    Q_OBJECT
private slots:
    void size()
    {
        const size_t small = BImagePool::tileBytes(256, 256, 4);
        QCOMPARE(small, size_t(857472));
        QCOMPARE(BImagePool::blocksFor(small, 3, 1), size_t(626));
        QCOMPARE(BImagePool::blocksFor(BImagePool::tileBytes(512, 512, 4), 3, 1), size_t(163));
    }

    void splitsAndMerges()
    {
        BImagePool pool(857472, 2);
        char *half = pool.allocate_p(300000);
        char *quarter = pool.allocate_p(110000);
        char *eighth = pool.allocate_p(40000);
        QCOMPARE(pool.blocksInUse(), size_t(1));
        QCOMPARE(pool.freePieces(0), size_t(1));
        QCOMPARE(pool.freePieces(3), size_t(1));
        pool.free_p(quarter);
        QCOMPARE(pool.freePieces(2), size_t(1));
        pool.free_p(eighth);
        QCOMPARE(pool.freePieces(1), size_t(1));
        pool.free_p(half);
        QCOMPARE(pool.freePieces(0), size_t(2));
        QCOMPARE(pool.freePieces(1) + pool.freePieces(2) + pool.freePieces(3), size_t(0));
    }

    void aBlockHoldsFourTilesOfBytes()
    {
        const size_t before = BImagePool::instance()->blocksInUse();
        std::vector<std::unique_ptr<BImage>> tiles;
        for (int i = 0; i < 8; ++i)
            tiles.push_back(std::make_unique<BImage>(1, 256, 256, 3, 1, true, 4));
        QVERIFY(BImagePool::instance()->blocksInUse() - before <= 2);
    }

    void growsWhileItIsFull()
    {
        BImagePool pool(857472, 1);
        char *last = pool.allocate_p(857472);
        char *beyond = pool.allocate_p(857472);
        QVERIFY(last && beyond);
        memset(beyond, 1, 857472);
        QCOMPARE(pool.blocksInUse(), size_t(2));
        pool.free_p(beyond);
        QVERIFY(msync(beyond, 1, MS_ASYNC) != 0 && errno == ENOMEM); // returned to the system
        QCOMPARE(pool.freePieces(0), size_t(0));
        pool.free_p(last);
        QCOMPARE(pool.freePieces(0), size_t(1));
        QVERIFY(!pool.allocate_p(~size_t(0) - 5));
    }

    void nobodySharesMemory()
    {
        BImagePool pool(857472, 20);
        std::atomic<int> faults = 0;
        std::vector<std::thread> threads;
        for (int id = 1; id <= 4; ++id) {
            threads.emplace_back([&, id] {
                std::mt19937 random(id);
                std::vector<std::pair<char *, size_t>> held;
                for (int i = 0; i < 3000; ++i) {
                    if (held.size() > 12 || (held.size() > 4 && random() % 2)) {
                        std::swap(held[random() % held.size()], held.back());
                        const auto [memory, size] = held.back();
                        held.pop_back();
                        faults += memory[0] != char(id) || memory[size - 1] != char(id) || memory[size / 2] != char(id);
                        pool.free_p(memory);
                    } else {
                        const size_t size = 1 + random() % 900000;
                        char *memory = pool.allocate_p(size);
                        memory[0] = memory[size - 1] = memory[size / 2] = char(id);
                        held.emplace_back(memory, size);
                    }
                }
                for (const auto &[memory, size] : held)
                    pool.free_p(memory);
            });
        }
        for (std::thread &thread : threads)
            thread.join();
        QCOMPARE(faults.load(), 0);
        QCOMPARE(pool.blocksInUse(), size_t(0));
        QCOMPARE(pool.freePieces(0), size_t(20));
    }

    void usesOpenClMemory()
    {
        struct Buffers : CLBufferPool
        {
            CLBuffer *getBuffer(CLBufferLocation, unsigned int size) override { ++lent; return reinterpret_cast<CLBuffer *>(new char[size]); }
            void freeBuffer(CLBuffer *buffer) override { --lent; delete[] reinterpret_cast<char *>(buffer); }
            CLBufferLocation location(const CLBuffer *) const override { return CLBufferLocation::Host; }
            char *hostPointer(const CLBuffer *buffer) const override { return const_cast<char *>(reinterpret_cast<const char *>(buffer)); }
            int lent = 0;
        } buffers;
        BImagePool pool(857472, 10, &buffers);
        CLBuffer *first = nullptr, *second = nullptr;
        char *whole = pool.allocate_p(800000, &first);
        char *part = pool.allocate_p(100000, &second);
        QVERIFY(first && second && first != second);
        QCOMPARE(buffers.lent, 2);
        pool.free_p(whole);
        pool.free_p(part);
        QCOMPARE(buffers.lent, 0);

        CLBufferPool::instance = &buffers;
        {
            const CImage planar(256, 256, 3, 2, true, CLBufferLocation::Host);
            QVERIFY(planar.rowBytes == 512 && planar.planeBytes == 131072 && planar.totalBytes == 393216);
            const std::unique_ptr<CImage> floats(CImage::create(&planar, CLBufferLocation::Host, 4));
            QVERIFY(floats->isFormat(256, 256, 3, 4, true, CLBufferLocation::Host));
            const CImage interleaved(256, 256, 3, 2, false, CLBufferLocation::Host);
            QVERIFY(interleaved.rowBytes == 1536 && interleaved.planeBytes == 2);
        }
        CLBufferPool::instance = nullptr;
        QCOMPARE(buffers.lent, 0);
    }
};
GLINTMARK_TEST(BImagePoolTest)
#include "BImagePoolTest.moc"
