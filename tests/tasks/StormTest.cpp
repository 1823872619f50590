/*
 * Runs rounds of random requests on a graph of assets whose right values are known beforehand, so
 * that a reader can tell a wrong value at once. Each round builds its own allocators and publishes
 * them through the global pointers, which find() and the constructors use, so these must be set
 * before a thread starts. Four threads call meddle() while the GUI thread handles events and reads
 * too. Node::run() looks up its inputs with find(), waits for them in obtain() and combines their
 * values. After the threads have joined, the round lets go of everything and checks the counters.
 */
#include "TaskRoom.h"
#include "support/TestMain.h"

#include "core/parallel/ParallelLoop.h"
#include "tasks/allocators/DbidNamedAllocator.h"
#include "tasks/assets/Asset.h"
#include "tasks/requestors/AssetRequestor.h"
#include "tasks/scheduler/TMMangler.h"

#include <QApplication>
#include <QDialog>
#include <QElapsedTimer>
#include <QTimer>

#include <array>
#include <random>

// Assets in families, which are computed from each other by a formula on all three resources. Many
// threads request them, with too little memory, failures, circular dependencies and shut-downs. Readers
// check each value, and at the end no asset may be left.
namespace Storm {

constexpr int s_members = 8;   // in each family; the first one is the parent
constexpr int s_families = 60;
constexpr int s_nodes = s_families * s_members;
constexpr int s_tiles = 16;

// The bound must be positive, because it is a divisor. Each thread has its own generator, so no
// lock is needed that would bring the threads into step.
int random(int below)
{
    static thread_local std::mt19937 generator(std::random_device{}());
    return int(generator() % unsigned(below));
}

// Yields in a quarter of the calls and sleeps for less than 400 microseconds in about one of 80,
// to vary the order in which threads meet.
void pause()
{
    if (random(4) == 0)
        std::this_thread::yield();
    else if (random(60) == 0)
        std::this_thread::sleep_for(std::chrono::microseconds(random(400)));
}

// Inputs have smaller numbers than the node itself, so nodes can't form a circle: 10 needs 5, 6
// and 2. Duplicates occur and count twice: 4 needs 2, 2 and 0.
std::vector<int> inputsOf(int id)
{
    return id < 3 ? std::vector<int>() : std::vector<int>{id / 2, id * 2 / 3, id / 5};
}

// Filled in ascending order, which works because inputs have smaller numbers. The arithmetic is
// unsigned and wraps around. Node::run() repeats this formula, so change both together.
quint32 expected(int id)
{
    static const std::vector<quint32> values = [] {
        std::vector<quint32> all(s_nodes);
        for (int i = 0; i < s_nodes; ++i) {
            all[size_t(i)] = quint32(i) * 2654435761u + 1;
            for (int input : inputsOf(i))
                all[size_t(i)] = all[size_t(i)] * 31 + all[size_t(input)];
        }
        return all;
    }();
    return values[size_t(id)];
}

std::atomic<int> s_alive{0};
std::atomic<long> s_runs{0}, s_reads{0}, s_wrong{0}, s_questions{0};
Allocator *s_members_allocator = nullptr;
class Family;

// Counts every error but prints only the first ten. It doesn't fail the test itself, since it is
// called from many threads; passes() compares the counter at the end of a round.
void wrong(const char *what, int id)
{
    if (s_wrong++ < 10)
        qWarning("Storm: %s (%d)", what, id);
}

class Node : public Asset
{
public:
    Node(int id, const BaseAssetPtr &parent, Allocator *allocator) : Asset(parent, allocator), m_id(id) { ++s_alive; }
    ~Node() override { --s_alive; }

    bool valid() override { return m_valid; }
    // The value is overwritten as well, so that someone who still reads it after a purge gets a
    // mismatch instead of the old, right number.
    void purge() override { m_valid = false; m_value = 0xdead; }
    TMResource *resource() const override
    {
        // The order matters for common multiples: 77 goes to io, 11 to gui and 1 to cpu. As some
        // nodes belong to the GUI, its thread has to handle events while others wait.
        return m_id % 7 == 0 ? ResourceManager::io() : m_id % 11 == 0 ? ResourceManager::gui() : ResourceManager::cpu();
    }
    void queued() override
    {
        if (m_id % 13 == 0)
            pause();
        Asset::queued();
    }
    TMReturnStatus run() override;

    /// Call this only while using the asset, after checking that it is valid.
    quint32 value() const { return m_value; }
    int id() const { return m_id; }

private:
    // Ends the run with an error. The wait list is locked here and stays locked when it leaves
    // with the status, so callers must not hold its lock.
    [[noreturn]] void end(int error)
    {
        waitList()->lock();
        waitList()->setError(error);
        throw TMReturnStatus(1, waitList());
    }
    void obtain(AutoUser &user, const AssetPtr<Node> &input);

    const int m_id;
    bool m_valid = false;
    quint32 m_value = 0xdead;
};

/// The parent of a family. Creates its members on request, and releases them when there are no other references.
class Family : public Node
{
public:
    Family(int id, Allocator *allocator) : Node(id, BaseAssetPtr(), allocator)
    {
        for (auto &member : m_members)
            member.setParent(this);
    }

    // The family itself is member 0, so the first slot of the array stays empty. The others are
    // made on demand with the number of the family plus the index, and they hold a pointer to
    // their parent.
    AssetPtr<Node> member(int index)
    {
        if (index == 0)
            return AssetPtr<Node>(this);
        return m_members[size_t(index)].getOrMake(
            [=, this] { return new Node(id() + index, BaseAssetPtr(this), s_members_allocator); });
    }

    void effectiveZeroRefs() override
    {
        // Clearing members can drop the last other references to this family. Declared before the
        // lock, this pointer is destroyed after it, so the family outlives the use of its own
        // lock.
        BaseAssetPtr keep(this);
        pause(); // lets other threads release theirs
        std::lock_guard lock(*dataLock());
        // One reference means that only this slot still holds the member. It is counted after the
        // pause and under the lock, as another thread may have fetched the member meanwhile.
        for (auto &member : m_members)
            if (member && member->refs() == 1)
                member.clear();
    }
    void singleRefChild(Asset *child) override
    {
        BaseAssetPtr keep(this);
        pause(); // lets other threads release theirs
        if (effectiveRefs() > 1 && random(2))
            return; // keeps it for another request
        std::lock_guard lock(*dataLock());
        for (auto &member : m_members)
            if (member == child && member->effectiveRefs() == 1)
                member.clear();
    }

private:
    std::array<ChildAssetPtr<Node>, s_members> m_members;
};

template <class Base>
class FamilyAllocator : public Base
{
public:
    using Base::Base;
    Asset *create(DbID id) override
    {
        pause();
        // Keys start at 1, and node numbers at 0: key 7 makes the family whose first node is 48.
        auto *family = new Family(int(id.id - 1) * s_members, this);
        family->setDbId(id);
        Asset *const registered = this->registerAssetNamed(family);
        pause(); // lets other threads find the family now, and release it
        return registered;
    }
};
FamilyAllocator<DbidNamedAllocator> *s_cached = nullptr;
FamilyAllocator<UncachedDbidNamedAllocator> *s_uncached = nullptr;

// For example, node 50 is member 2 of family 6. Its key is 7, and as 6 is divisible by 3, it comes
// from the uncached allocator. The local pointer keeps the family while the member is fetched.
AssetPtr<Node> find(int id)
{
    const int family = id / s_members;
    const DbID key{1, quint64(family) + 1};
    const AssetPtr<Family> parent(family % 3 ? s_cached->findAsset(key) : s_uncached->findAsset(key));
    return parent->member(id % s_members);
}

/// Waits for an input in one of all possible ways.
void Node::obtain(AutoUser &user, const AssetPtr<Node> &input)
{
    int error = 0;
    switch (random(6)) {
    case 0:
    case 1:
        input->need(user);
        return;
    case 2: {
        user.use(input);
        TMWaitList *list = input->waitRedispatch();
        // The list came back locked. It is passed on locked with status 0, so that the input can't
        // finish unnoticed between this check and the wait; only the valid case unlocks it here.
        if (!input->valid())
            throw TMReturnStatus(0, list);
        list->unlock();
        return;
    }
    case 3:
        error = input->waitBlock(user);
        break;
    case 4: {
        BMutexLocker locker;
        error = input->waitBlock(user, &locker);
        break;
    }
    case 5: {
        user.use(input);
        TMWaitList *list = input->waitRedispatch();
        // The list is locked again after block(), whether it could wait or not, so both paths have
        // to unlock it.
        if (!input->valid() && !TMMangler::instance()->block(list)) {
            list->unlock();
            throw TMReturnStatus(2);
        }
        error = input->valid() ? 0 : list->error();
        list->unlock();
        break;
    }
    }
    // A real failure of an input becomes the failure of this node. 4242 is the mark that meddle()
    // sets to cancel a wait; it says nothing about the input, so validity decides below.
    if (error && error != 4242)
        end(error);
    std::lock_guard lock(*input->waitList());
    if (!input->valid())
        throw TMReturnStatus(2); // cancelled, or a GUI task, which can't sleep
}

TMReturnStatus Node::run()
{
    ++s_runs;
    if (const int error = wakeError(); error && error != 4242)
        end(error);
    {
        // Another run may have finished the value already. release() gives up the lock without
        // unlocking, since the list must be locked when it is returned.
        std::unique_lock lock(*waitList());
        if (m_valid)
            return {1, lock.release()};
    }
    // Eleven of 1500 runs do something unusual: six fail or give up in different ways, and five
    // ask a question or start nested parallel work. The first cases need no break, because they
    // throw.
    switch (random(1500)) {
    case 0: end(7);
    case 1: throw std::bad_alloc();
    case 2: throw std::runtime_error("on purpose");
    case 3: case 4: case 5: throw TMReturnStatus(2);
    case 6: case 7: AssetHub::instance()->ask([] { ++s_questions; }); break;
    case 8: case 9: case 10: parallelItems(8, [](int) { pause(); }); break;
    default: break;
    }
    // One user for all inputs keeps the earlier ones in use while the later ones are awaited.
    AutoUser user;
    quint32 value = quint32(m_id) * 2654435761u + 1;
    for (int id : inputsOf(m_id)) {
        const AssetPtr<Node> input = find(id);
        obtain(user, input);
        pause();
        if (input->value() != expected(id))
            wrong("an input changed under a use", id);
        value = value * 31 + input->value();
    }
    pause();
    std::unique_lock lock(*waitList());
    // Value, validity and error change under one lock, so whoever sees a valid node there also
    // sees its value, and no error of an earlier run remains.
    m_value = value;
    m_valid = true;
    waitList()->setError(0);
    return {1, lock.release()};
}

/// Two assets that wait for each other.
class Ring : public Asset
{
public:
    Ring() : Asset(BaseAssetPtr(), s_members_allocator) { ++s_alive; }
    ~Ring() override { --s_alive; }
    bool valid() override { return false; }
    TMReturnStatus run() override
    {
        waitList()->lock();
        // Copied under the lock, because meddle() clears this pointer under the same lock while
        // the task may be running.
        const AssetPtr<Ring> other = m_other;
        waitList()->unlock();
        AutoUser user;
        int error = 0;
        if (other && random(2))
            other->need(user);
        else if (other)
            error = other->waitBlock(user);
        waitList()->lock();
        // A ring is never valid, so it must end with an error even if waiting reported none.
        waitList()->setError(error ? error : 1);
        return {1, waitList()};
    }
    AssetPtr<Ring> m_other;
};

/// Fills tiles, which are parked on their own wait lists until then.
class Tile;
class Renderer : public Asset
{
public:
    Renderer() : Asset(BaseAssetPtr(), s_members_allocator) { ++s_alive; }
    ~Renderer() override { --s_alive; }
    bool valid() override { return false; }
    TMReturnStatus run() override;

    std::mutex m_lock;
    std::vector<AssetPtr<Tile>> m_wanted;
};

class Tile : public Asset
{
public:
    explicit Tile(Renderer *renderer) : Asset(BaseAssetPtr(), s_members_allocator), m_renderer(renderer) { ++s_alive; }
    ~Tile() override { --s_alive; }
    bool valid() override { return m_valid; }
    void purge() override { m_valid = m_filled = false; }
    TMReturnStatus run() override
    {
        // The list stays locked from this check until the tile is parked with status 0. The
        // renderer needs the same lock to wake the tile, so it can't do so too early.
        std::unique_lock lock(*waitList());
        if (m_filled) {
            m_valid = true;
            waitList()->setError(0);
            return {1, lock.release()};
        }
        {
            std::lock_guard wanted(m_renderer->m_lock);
            // Entered before the renderer is dispatched, so that the run which this starts finds
            // the tile.
            m_renderer->m_wanted.emplace_back(this);
        }
        m_renderer->redispatchIfNotActive()->unlock();
        return {0, lock.release()};
    }

    const AssetPtr<Renderer> m_renderer;
    // Set by the renderer under the wait list's lock. The tile's next run turns it into validity,
    // so a tile needs two runs to become valid.
    bool m_filled = false;
    bool m_valid = false;
};

TMReturnStatus Renderer::run()
{
    ++s_runs;
    std::vector<AssetPtr<Tile>> wanted;
    {
        std::lock_guard lock(m_lock);
        // Taken out at once, so that m_lock is free while the tiles' lists are locked below.
        // Tile::run() locks its list first and m_lock second; the reverse order here could
        // deadlock.
        wanted.swap(m_wanted);
    }
    for (const AssetPtr<Tile> &tile : wanted) {
        pause();
        tile->waitList()->lock();
        tile->m_filled = true;
        // There is no unlock afterwards, because wake() takes over the locked list.
        TMMangler::instance()->wake(tile->waitList());
    }
    // The own list is locked while looking for new tiles. A tile that arrives later has to lock
    // this list to dispatch the renderer, and so can't slip in between the check and the end of
    // the run.
    waitList()->lock();
    {
        std::lock_guard lock(m_lock);
        if (m_wanted.empty())
            return {1, waitList()};
    }
    waitList()->unlock();
    return {2};
}

/// A requestor that is also an asset.
class Follower : public Asset, public AssetRequestor
{
public:
    Follower() : Asset(BaseAssetPtr(), s_members_allocator) { ++s_alive; setBasePriority(random(2000)); }
    ~Follower() override { --s_alive; }
    bool valid() override { return true; }
    TMReturnStatus run() override { waitList()->lock(); return {1, waitList()}; }
    void assetComplete(const BaseAssetPtr &asset, int) override
    {
        if (random(4) == 0)
            startAsset(asset);
        if (random(3) == 0)
            removeAsset(asset);
    }
};

void read(int id)
{
    const AssetPtr<Node> node = find(id);
    AutoUser user;
    const int error = node->waitBlock(user);
    // Validity is read under the lock, but the value after it, because the user keeps the node in
    // use. A valid node with an error is accepted; an invalid one without an error is not.
    std::unique_lock lock(*node->waitList());
    const bool valid = node->valid();
    lock.unlock();
    if (valid && node->value() != expected(id))
        wrong("a reader found another value", id);
    if (!valid && !error)
        wrong("neither a value nor an error", id);
    ++s_reads;
}

void meddle(const std::vector<AssetPtr<Tile>> &tiles)
{
    switch (random(12)) {
    case 0: find(random(s_nodes))->doPurge(); break;
    case 1: find(random(s_nodes))->touch(); break;
    case 2: {
        // Cancels a wait, if there is one
        const AssetPtr<Node> node = find(random(s_nodes));
        node->waitList()->lock();
        const int error = node->waitList()->error();
        node->waitList()->setError(4242);
        TMMangler::instance()->unblock(node->waitList());
        // The former error is put back before unlocking, so the mark for cancelling doesn't stay
        // behind as the node's own error.
        node->waitList()->setError(error);
        node->waitList()->unlock();
        break;
    }
    case 3: {
        const AssetPtr<Node> node = find(random(s_nodes)), dependent = find(random(s_nodes));
        node->addDependent(dependent.get(), random(100));
        pause();
        if (random(2))
            node->removeDependent(dependent.get());
        break;
    }
    case 4: {
        const AssetPtr<Follower> follower(new Follower);
        for (int i = random(5); i >= 0; --i) {
            const AssetPtr<Node> node = find(random(s_nodes));
            follower->addAsset(node, random(50) - 25);
            follower->startAsset(node);
        }
        pause();
        follower->setBasePriority(random(3000) - 100);
        break;
    }
    case 5: {
        const AssetPtr<Ring> one(new Ring), two(new Ring);
        one->m_other = two;
        two->m_other = one;
        two->validate();
        AutoUser user;
        if (one->waitBlock(user) == 0)
            wrong("a circle went unseen", 0);
        std::lock_guard lock(*two->waitList());
        // The two rings hold each other. Without breaking the circle they would never be deleted,
        // and s_alive wouldn't return to 0.
        two->m_other.clear();
        break;
    }
    case 6:
    case 7: {
        const AssetPtr<Tile> &tile = tiles[size_t(random(s_tiles))];
        AutoUser user;
        const int error = tile->waitBlock(user);
        std::lock_guard lock(*tile->waitList());
        if (!error && !tile->valid())
            wrong("a tile wasn't filled", 0);
        break;
    }
    default: read(random(s_nodes)); break;
    }
}

} // namespace Storm

class StormTest : public QObject
{
    Q_OBJECT

private slots:
    void passes();
};

void StormTest::passes()
{
    using namespace Storm;
    // Without the variable this is 0, which means ten seconds. The time is checked only between
    // rounds, and each takes at least 700 ms, so at most 15 rounds start by default.
    const int seconds = qEnvironmentVariableIntValue("GLINTMARK_STORM_SECONDS");
    QElapsedTimer whole;
    whole.start();

    // Closes the only message about a lack of memory
    QTimer user;
    connect(&user, &QTimer::timeout, this, [] {
        if (auto *box = qobject_cast<QDialog *>(QApplication::activeModalWidget()))
            box->accept();
    });
    user.start(50);

    std::atomic<bool> over{false};
    std::thread watchdog([&] {
        long last = -1;
        for (int still = 0; !over; ) {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            const long now = s_runs + s_reads;
            // Any run or read resets the count. About 600 equal samples, 100 ms apart, end the
            // program after a minute of standstill.
            still = now == last ? still + 1 : 0;
            last = now;
            if (still > 600)
                qFatal("Storm: nothing moves any more");
        }
    });

    for (int round = 0; whole.elapsed() < (seconds ? seconds : 10) * 1000LL; ++round) {
        auto room = std::make_unique<TaskRoom>(1 + random(8));
        const unsigned room_for = unsigned(5 + random(60));
        FamilyAllocator<DbidNamedAllocator> cached(nullptr, room_for, room_for / 2, 1, false, "Storm cached");
        FamilyAllocator<UncachedDbidNamedAllocator> uncached(nullptr, room_for, false, "Storm uncached");
        AnonAllocator members(nullptr, room_for, false, "Storm members");
        s_cached = &cached;
        s_uncached = &uncached;
        s_members_allocator = &members;

        std::vector<AssetPtr<Tile>> tiles;
        {
            // After this block only the tiles hold the renderer.
            const AssetPtr<Renderer> renderer(new Renderer);
            for (int i = 0; i < s_tiles; ++i)
                tiles.emplace_back(new Tile(renderer.get()));
        }
        std::atomic<bool> stop{false};
        std::vector<std::thread> readers;
        for (int i = 0; i < 4; ++i)
            readers.emplace_back([&] {
                while (!stop)
                    meddle(tiles);
            });
        QElapsedTimer timer;
        timer.start();
        while (timer.elapsed() < 700) {
            QCoreApplication::processEvents();
            if (random(3) == 0)
                read(random(s_nodes));
        }
        if (round % 2)
            room->endAllWork(); // while tasks are running
        stop = true;
        // The remaining readers need the GUI thread for their GUI inputs
        std::atomic<bool> joined{false};
        std::thread joiner([&] {
            for (std::thread &reader : readers)
                reader.join();
            joined = true;
        });
        while (!joined)
            QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
        joiner.join();
        room->endAllWork();
        // Tiles that were never filled are still in this list, which holds them while they hold
        // the renderer. Clearing it breaks that circle; no lock is needed, as the threads have
        // joined and the work has ended.
        tiles.front()->m_renderer->m_wanted.clear();
        tiles.clear();
        QVERIFY(cached.inOrder());
        QVERIFY(uncached.inOrder());
        QVERIFY(members.inOrder());
        // Whatever still holds assets has to let go before the counters are compared with 0.
        AssetHub::instance()->clear();
        cached.dropCache();
        Sweeper::instance()->flush();
        QCOMPARE(s_alive.load(), 0);
        QCOMPARE(cached.count() + uncached.count() + members.count(), 0);
        QCOMPARE(s_wrong.load(), 0L);
        // Done explicitly while the allocators still exist; as local variables declared later,
        // they would otherwise be destroyed before the room.
        room.reset();
    }
    over = true;
    watchdog.join();
    qInfo("%ld runs, %ld reads, %ld questions", s_runs.load(), s_reads.load(), s_questions.load());
}

GLINTMARK_TEST(StormTest)
#include "StormTest.moc"
