/*
 * Checks how allocators limit the number of assets that hold data, which ones they purge first,
 * and how assets are found by id. Most tests create a TaskRoom, then an allocator with a small
 * budget, then assets, and compare which assets still have their data or references. Purging and
 * deletion go on beside the test, so it flushes the Sweeper before it reads a state. The memory
 * size comes from the environment and affects every budget, so tests that change it must restore
 * it.
 */
#include "TaskRoom.h"
#include "WorkAsset.h"
#include "support/TestMain.h"

#include "tasks/allocators/DbidNamedAllocator.h"
#include "tasks/allocators/StackTileAllocator.h"

#include <unistd.h>

using Ptr = AssetPtr<WorkAsset>;

class AllocatorTest : public QObject
{
    Q_OBJECT

private slots:
    // With this size the budgets in the other tests apply as written: an allocator for 3 assets
    // keeps 3.
    void initTestCase() { qputenv("MEMORY", "1024"); }
    void cleanupTestCase() { qunsetenv("MEMORY"); }
    void scalesTheBudget();
    void purgesWhatWasUsedLeastRecently();
    void keepsTheLatestAlive();
    void findsById_data();
    void findsById();
    void lendsPlacesOfTiles();
    void staysWithinTheBudget();
};

void AllocatorTest::scalesTheBudget()
{
    // The two variables, then the expected size, limit and cache. Memory of 2048 doubles the limit
    // of 200 to 400, while 16384 stops at a size of 3. An unreadable "much" counts like 256. A
    // size of 0 still leaves 50.
    const struct { const char *memory, *factor; double size; int limit, cache; } cases[] = {
        {"2048", nullptr, 2, 400, 200}, {"16384", nullptr, 3, 600, 300}, {"256", nullptr, 0.5, 100, 50},
        {"1024", "2", 2, 800, 200}, {"much", nullptr, 0.5, 100, 50}, {"1024", "0", 0, 50, 50},
    };
    for (const auto &[memory, factor, size, limit, cache] : cases) {
        qputenv("MEMORY", memory);
        if (factor)
            qputenv("OXRMEMORY", factor);
        {
            // Created after the variables are set and destroyed before they are cleared, so each
            // case has its own room.
            TaskRoom room;
            CachingAllocator versions(nullptr, 200, 200, 50, false, "Like versions");
            QCOMPARE(MemoryManager::s_size, size);
            QCOMPARE(versions.limit(), limit);
            QCOMPARE(versions.cacheSize(), cache);
            QCOMPARE(MemoryManager::instance()->getAllocatorByName("Asset"), Asset::s_allocator);
            QVERIFY(!MemoryManager::instance()->getAllocatorByName("asset"));
        }
        qunsetenv("OXRMEMORY");
        // This is static and would carry over into the next case.
        MemoryManager::s_sizePreference = 1;
    }
    qunsetenv("MEMORY");
    const double megabytes = double(sysconf(_SC_PHYS_PAGES)) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
    // Without the variable, the detected size may differ from the physical memory by less than
    // half: for 8192 MB, between 4096 and 12288.
    QVERIFY2(qAbs(MemoryManager::detectMemorySize() / megabytes - 1) < 0.5, qPrintable(QString::number(MemoryManager::detectMemorySize())));
    qputenv("MEMORY", "1024");
}

/// Returns which of the assets have their data, as a text of 1 and 0.
static QByteArray held(const std::vector<Ptr> &assets)
{
    // A worker releases its asset only after it has notified those who wait for it
    TestSupport::waitFor([&] { return std::ranges::all_of(assets, [](const Ptr &asset) { return asset->m_ends == asset->m_runs; }); });
    // Completes pending purges, so that the result doesn't depend on timing.
    Sweeper::instance()->flush();
    QByteArray text;
    for (const Ptr &asset : assets)
        text += asset->valid() ? '1' : '0';
    return text;
}

void AllocatorTest::purgesWhatWasUsedLeastRecently()
{
    TaskRoom room;
    AnonAllocator three(nullptr, 3, false, "Three");
    std::vector<Ptr> assets;
    for (int i = 0; i < 5; ++i)
        assets.emplace_back(new WorkAsset({}, nullptr, &three));
    for (const Ptr &asset : assets)
        waitFor(asset);
    // All five ran in order, but the budget is three, so the first two lost their data.
    QCOMPARE(held(assets), QByteArray("00111"));
    // Makes asset 3 the oldest instead of 2, so the run of asset 0 purges 3.
    assets[2]->touch();
    waitFor(assets[0]);
    QCOMPARE(held(assets), QByteArray("10101"));
    {
        // While `user` exists, asset 2 can't be purged, although it is the oldest. Four assets
        // then hold data, one above the budget. The excess goes when the block ends.
        AutoUser user;
        assets[2]->waitBlock(user);
        for (int i : {0, 1, 3, 4})
            waitFor(assets[size_t(i)]);
        QCOMPARE(held(assets), QByteArray("01111")); // the first one is in use
    }
    QCOMPARE(held(assets), QByteArray("01011"));
    {
        BaseAssetPtr other = assets[4];
        assets[4]->tryRelease(other); // has no effect, because there are other references
    }
    QCOMPARE(held(assets), QByteArray("01011"));
    // Puts the asset first in line for purging, so it makes room for asset 0 although it was used
    // recently.
    three.untouchAsset(assets[4].get());
    waitFor(assets[0]);
    QCOMPARE(held(assets), QByteArray("11010"));
    QVERIFY(three.inOrder());
    assets.erase(assets.begin(), assets.begin() + 2);
    // count() includes assets without data: of the three that are left, just one holds any.
    QTRY_COMPARE(three.count(), 3); // a worker releases its asset only after it has notified those who wait for it
    QVERIFY(three.inOrder());
    assets.clear();
    room.endAllWork();
    Sweeper::instance()->flush();
}

void AllocatorTest::keepsTheLatestAlive()
{
    TaskRoom room;
    CachingAllocator allocator(nullptr, 5, 6, 3, false, "Three of five");
    QCOMPARE(allocator.cacheSize(), 3);
    std::vector<Ptr> assets;
    for (int i = 0; i < 5; ++i)
        assets.emplace_back(new WorkAsset({}, nullptr, &allocator));
    for (const Ptr &asset : assets)
        asset->touch();
    // The cache holds one reference to each of the latest three, here 2, 3 and 4. Asset 1 has only
    // that of the vector.
    QCOMPARE(assets[1]->refs(), 1);
    QCOMPARE(assets[2]->refs(), 2);
    // A plain pointer, because an AssetPtr would add to the references counted below. It is valid
    // only until dropCache().
    WorkAsset *const second = assets[1].get();
    // Asset 1 enters the cache and pushes out 2, the oldest of the three.
    second->touch();
    QCOMPARE(assets[2]->refs(), 1);
    assets.clear();
    Sweeper::instance()->flush();
    QCOMPARE(allocator.count(), 3);
    QCOMPARE(second->refs(), 1);
    QVERIFY(allocator.inOrder());
    allocator.dropCache();
    Sweeper::instance()->flush();
    QCOMPARE(allocator.count(), 0);
}

// Adds the same create() to the cached and the uncached allocator. The pauses widen the moments in
// which threads can collide.
template <class Base>
class ById : public Base
{
public:
    using Base::Base;
    Asset *create(DbID id) override
    {
        if (id.id == 404)
            return nullptr;
        auto *asset = new WorkAsset({}, nullptr, this);
        asset->setDbId(id);
        std::this_thread::yield();
        // The id must be set by now. The result is returned instead of `asset`, because another
        // thread may have registered the same id meanwhile.
        Asset *const registered = this->registerAssetNamed(asset);
        std::this_thread::yield(); // lets other threads find the asset now, and release it
        return registered;
    }
};

void AllocatorTest::findsById_data()
{
    QTest::addColumn<bool>("cached");
    QTest::newRow("cached") << true;
    QTest::newRow("uncached") << false;
}

void AllocatorTest::findsById()
{
    QFETCH(bool, cached);
    TaskRoom room;
    ById<DbidNamedAllocator> caching(nullptr, 10, 0, 0, false, "Cached by id");
    ById<UncachedDbidNamedAllocator> plain(nullptr, 10, false, "By id");
    // Both allocators exist, but only one is tested. It takes two references, one for the lookup
    // and one for the count.
    AnonAllocator &allocator = cached ? static_cast<AnonAllocator &>(caching) : plain;
    AssetFinder &finder = cached ? static_cast<AssetFinder &>(caching) : plain;

    QVERIFY(!finder.findAsset({1, 404}));
    BaseAssetPtr found = finder.findAsset({1, 2});
    // The only reference is `found`; the cache size of 0 adds none.
    QCOMPARE(found->refs(), 1);
    QVERIFY(finder.findAsset({1, 2}) == found);
    QVERIFY(!(finder.findAsset({2, 2}) == found));
    found.clear();

    // Threads that look for the same id at the same time get the same asset, even while it is being deleted
    std::atomic<int> different{0};
    // Four threads look ten times each, and every thread writes only its own pointer. These go out
    // of scope after each round, so the next one meets an asset that is being deleted or must be
    // created again.
    for (int round = 0; round < 200; ++round) {
        std::vector<std::thread> threads;
        std::array<BaseAssetPtr, 4> seen;
        for (BaseAssetPtr &mine : seen)
            threads.emplace_back([&] {
                for (int i = 0; i < 10; ++i)
                    mine = finder.findAsset({1, 7});
            });
        for (std::thread &thread : threads)
            thread.join();
        for (const BaseAssetPtr &mine : seen)
            different += !(mine == seen[0]);
    }
    QCOMPARE(different.load(), 0);
    Sweeper::instance()->flush();
    QCOMPARE(allocator.count(), 0);
}

void AllocatorTest::lendsPlacesOfTiles()
{
    TaskRoom room;
    StackTileAllocator tiles(nullptr, 1000, false, "Tiles", 700);
    // Pinning 500 takes only 400 from the limit. After 100 are unpinned, the other 400 still
    // account for all of that, so the limit rises only with the last step.
    tiles.pin(500);
    QCOMPARE(tiles.limit(), 600);
    tiles.unpin(100);
    QCOMPARE(tiles.limit(), 600);
    tiles.unpin(400);
    QCOMPARE(tiles.limit(), 1000);
    StackTileAllocator few(nullptr, 1000, false, "Few", 200);
    // With 200 as the last argument the limit starts at 400, and pinning 50 doesn't lower it.
    QCOMPARE(few.limit(), 400);
    few.pin(50);
    QCOMPARE(few.limit(), 400);
}

void AllocatorTest::staysWithinTheBudget()
{
    // Static, because a local class can't use ordinary variables of the function around it.
    static std::atomic<int> holding{0}, most{0};
    struct Picture : WorkAsset
    {
        explicit Picture(Allocator *allocator) : WorkAsset({}, nullptr, allocator) {}
        // Takes a picture that still has data out of the count when it is deleted.
        ~Picture() override { purge(); }
        TMReturnStatus run() override
        {
            m_pixels.resize(10000);
            most = std::max<int>(most, ++holding);
            return WorkAsset::run();
        }
        void purge() override
        {
            // Must come before the pixels are cleared. A purge without data subtracts 0, so
            // repeated purges don't count twice.
            holding -= !m_pixels.empty();
            m_pixels = {};
            WorkAsset::purge();
        }
        std::vector<int> m_pixels;
    };
    TaskRoom room(8);
    AnonAllocator hundred(nullptr, 100, false, "Hundred");
    std::vector<AssetPtr<Picture>> pictures;
    for (int i = 0; i < 1000; ++i)
        pictures.emplace_back(new Picture(&hundred));
    std::vector<Ptr> readers;
    // Reader 3 waits for pictures 3, 53, 103 and so on up to 953, so the 50 readers share the 1000
    // pictures without overlap. They aren't given the allocator `hundred`, so they take nothing
    // from its budget.
    for (int i = 0; i < 50; ++i)
        readers.emplace_back(new WorkAsset([&, i] {
            for (size_t k = size_t(i); k < pictures.size(); k += 50)
                waitFor(pictures[k]);
        }))->validate();
    for (const Ptr &reader : readers)
        waitFor(reader);
    qInfo("Ten times the budget: at most %d of 100 held data", most.load());
    // Leaves a margin of ten above the budget, as pictures that are being made can exceed it for a
    // moment.
    QVERIFY(most <= 110);
    // Comes before the pictures are cleared, because readers access that vector by reference.
    room.endAllWork();
    pictures.clear();
    Sweeper::instance()->flush();
    QCOMPARE(holding.load(), 0);
}

GLINTMARK_TEST(AllocatorTest)
#include "AllocatorTest.moc"
