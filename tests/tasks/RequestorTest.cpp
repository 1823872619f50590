/*
 * Checks how edits of a version lead to written settings and previews, how assets are found by row
 * or name, and how the program ends when a write hangs or memory or disk fail. A Version creates
 * its two Writers on demand and hands them to the requestors through settingsWriter() and
 * previewWriter(). The tests replace the m_work of a Writer to make it block or fail, and then
 * compare m_runs and m_ends with the number of writes that the requests should cause.
 */
#include "TaskRoom.h"
#include "WorkAsset.h"
#include "support/TestMain.h"

#include "core/application/UserPrompt.h"
#include "tasks/io/IoDataAsset.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/requestors/PreviewRequestor.h"
#include "tasks/requestors/SettingsRequestor.h"
#include "tasks/requestors/VersionWriting.h"
#include "tasks/scheduler/ProgramEnd.h"

#include <QApplication>
#include <QDeadlineTimer>
#include <QSemaphore>
#include <QTimer>
#include <QWidget>

class RequestorTest : public QObject
{
    Q_OBJECT

private slots:
    void writesOnceAPause();
    void triesFailingWritesUntilTheySucceed();
    void writesAtTheEnd();
    void endsWithoutThoseThatHang_data();
    void endsWithoutThoseThatHang();
    void writesThreePreviewsAtOnce();
    void findsAssetsOfRows();
    void ioAssets();
    void theProgramEndsWithoutMemoryOrDisk();
};

// A writer is up to date only if its own data are valid and no further write has been requested.
// Its parent is the version that it writes.
class Writer : public WorkAsset, public VersionWriting
{
public:
    explicit Writer(const BaseAssetPtr &version) : WorkAsset({}, nullptr, Asset::s_allocator, version) {}
    BaseAssetPtr writtenVersion() override { return parentAsset(); }
    // The data become invalid in either case, also when the request is withdrawn: run() does that
    // right before the work, which then has to make them valid again.
    void setWriteAgain(bool again) override
    {
        std::lock_guard lock(*waitList());
        m_valid = false;
        m_again = again;
    }
    bool writeAgain() override { return m_again; }
    // With m_endsMeanwhile set, the first check says "not valid" and makes the asset valid at the
    // same time. The caller decides on a run that the next check finds unnecessary. std::exchange
    // limits this to a single call.
    bool valid() override
    {
        if (std::exchange(m_endsMeanwhile, false)) {
            m_valid = true;
            return false;
        }
        return WorkAsset::valid() && !m_again;
    }
    TMReturnStatus run() override
    {
        // The request is cleared before the work and not after it. One that arrives during the
        // work thus stays set, and leads to another write.
        setWriteAgain(false);
        return WorkAsset::run();
    }

    bool m_endsMeanwhile = false; // simulates a run for another requestor that ends right after the first check

private:
    std::atomic<bool> m_again{false};
};

class Version : public WorkAsset, public WrittenVersion
{
public:
    explicit Version(quint64 id) : m_settings(this), m_preview(this) { setDbId({1, id}); }
    // Created on first use and then kept by the version, so a test can set m_work through one
    // temporary handle and read the counters through another.
    AssetPtr<Writer> settings() { return m_settings.getOrMake([this] { return new Writer(BaseAssetPtr(this)); }); }
    AssetPtr<Writer> preview() { return m_preview.getOrMake([this] { return new Writer(BaseAssetPtr(this)); }); }
    BaseAssetPtr settingsWriter() override { return settings(); }
    BaseAssetPtr previewWriter() override { return preview(); }
    // The writers refer to the version as their parent, and the version holds them. Clearing both
    // ends this circle, so that all three can be freed.
    void effectiveZeroRefs() override
    {
        std::lock_guard lock(*dataLock());
        m_settings.clear();
        m_preview.clear();
    }

private:
    ChildAssetPtr<Writer> m_settings, m_preview;
};

void RequestorTest::writesOnceAPause()
{
    TaskRoom room;
    SettingsRequestor::instance()->setPause(200);
    const AssetPtr<Version> version(new Version(1));
    QSemaphore started, go;
    // Holds a write open until the test permits it to end, so that further requests arrive in the
    // middle of it.
    version->settings()->m_work = [&] { started.release(); go.acquire(); };
    for (int i = 0; i < 10; ++i) {
        // Ten requests from ten threads, 10 ms apart. The pause of 200 ms has not passed after any
        // of them, so nothing may have been written yet.
        std::thread([&] { SettingsRequestor::instance()->addVersion(version); }).join();
        QTest::qWait(10);
    }
    QCOMPARE(version->settings()->m_runs.load(), 0);
    QTRY_COMPARE(started.available(), 1);
    // These ten requests come while the first write is blocked. Together they justify only one
    // more, which makes two in all.
    for (int i = 0; i < 10; ++i)
        SettingsRequestor::instance()->addVersion(version);
    version->setDirty(true);
    // One permit for each of the two expected writes of the settings.
    go.release(2);
    QTRY_COMPARE(version->preview()->m_ends.load(), 1);
    // Twice the pause, so that a surplus write would have had time to start.
    QTest::qWait(400);
    QCOMPARE(version->settings()->m_runs.load(), 2);
    QCOMPARE(version->preview()->m_runs.load(), 1);

    const AssetPtr<Version> next(new Version(2)); // edits of this photo don't delay the other one
    // Both permits are used up, so the third write would hang if it still had the old work.
    version->settings()->m_work = {};
    SettingsRequestor::instance()->addVersion(version);
    // `next` is requested about every 10 ms, so its own pause keeps starting over. `version` was
    // requested just once and has to be written nevertheless. The limit of 200 rounds ends the
    // loop if that doesn't happen.
    for (int i = 0; i < 200 && version->settings()->m_runs < 3; ++i) {
        SettingsRequestor::instance()->addVersion(next);
        QTest::qWait(10);
    }
    QCOMPARE(version->settings()->m_runs.load(), 3);
}

void RequestorTest::triesFailingWritesUntilTheySucceed()
{
    TaskRoom room;
    SettingsRequestor::instance()->setPause(30);
    const AssetPtr<Version> version(new Version(1));
    version->settings()->m_work = [] { WorkAsset::end(1044); };
    SettingsRequestor::instance()->addVersion(version);
    // There was only one request, so more than five attempts show that a failed write is repeated
    // without being asked for again.
    QTRY_VERIFY(version->settings()->m_ends > 5);
    // flush() returns the number of versions that it could not write: 1 while the work fails, and
    // 0 once it succeeds.
    QVERIFY(SettingsRequestor::instance()->flush() == 1);
    version->settings()->m_work = {};
    QVERIFY(SettingsRequestor::instance()->flush() == 0);
    QVERIFY(version->settings()->valid());
}

void RequestorTest::writesAtTheEnd()
{
    TaskRoom room;
    const AssetPtr<Version> one(new Version(1)), two(new Version(2)), fails(new Version(3));
    for (const auto &version : {one, two, fails})
        SettingsRequestor::instance()->addVersion(version);
    fails->settings()->m_work = [] { WorkAsset::end(1); };
    // Halting is refused while a task is at work, hence the retry. From then on the resources
    // start nothing by themselves, and flush() has to see to the remaining writes.
    QTRY_VERIFY(ResourceManager::haltAll());
    SettingsRequestor::instance()->flush();
    // One write for each of the two good versions. The one that fails must neither keep them from
    // being written nor cause them to be written twice.
    QCOMPARE(one->settings()->m_runs + two->settings()->m_runs, 2);
    QVERIFY(fails->settings()->m_runs >= 3); // no more attempts afterwards
}

// The two rows differ in what has been stored when the disk stops responding: nothing at all, or
// the settings but not the sidecar.
void RequestorTest::endsWithoutThoseThatHang_data()
{
    QTest::addColumn<bool>("isStored");
    QTest::newRow("the settings") << false;
    QTest::newRow("only the sidecar") << true;
}

/// One of them waits for a disk that doesn't respond.
void RequestorTest::endsWithoutThoseThatHang()
{
    QFETCH(bool, isStored);
    TaskRoom room;
    const AssetPtr<Version> hangs(new Version(1)), other(new Version(2));
    QSemaphore answer;
    // In the second case the write reports its settings as stored before it hangs. flush() then
    // doesn't count the version as lost and returns 0 instead of 1.
    hangs->settings()->m_work = [&] {
        if (isStored) {
            hangs->settings()->setWriteAgain(false);
            SettingsRequestor::instance()->noteStored(hangs->dbId());
        }
        answer.acquire();
    };
    SettingsRequestor::instance()->addVersion(hangs);
    SettingsRequestor::instance()->addVersion(other);
    // Lies below the 20 seconds that the second case grants. A flush that used up the whole time,
    // although only the sidecar is missing, would therefore be noticed. In the first case the
    // limit is 300 ms.
    const QDeadlineTimer patience(15'000);
    ProgramEnd::begin(isStored ? 20'000 : 300);
    QCOMPARE(SettingsRequestor::instance()->flush(), isStored ? 0 : 1);
    QVERIFY(other->settings()->valid());
    // One worker is still blocked, so they can't all be joined. After the answer they can, and the
    // test waits for that because the work refers to `answer`, which ends with this function.
    QVERIFY(!ProgramEnd::joinWorkers());
    QVERIFY(!patience.hasExpired());
    answer.release();
    QTRY_VERIFY(ProgramEnd::joinWorkers());
}

void RequestorTest::writesThreePreviewsAtOnce()
{
    // With eight slots, it is not the room that limits the previews to three.
    TaskRoom room(8);
    std::vector<AssetPtr<Version>> versions;
    QSemaphore go;
    std::atomic<int> atWork{0}, most{0};
    for (quint64 id = 1; id <= 10; ++id) {
        versions.emplace_back(new Version(id));
        versions.back()->preview()->m_work = [&] {
            most = std::max<int>(most, ++atWork);
            go.acquire();
            --atWork;
        };
    }
    // Already valid, so it must be passed over: the last number in the list below is 0.
    versions[9]->preview()->m_valid = true; // doesn't need a preview any more
    // Fails at once without waiting for a permit. It ends once and is not repeated, and its place
    // goes to the next version.
    versions[4]->preview()->m_work = [] { WorkAsset::end(5); };
    for (const auto &version : versions)
        PreviewRequestor::instance()->addVersion(BaseAssetPtr(version));
    QTRY_COMPARE(atWork.load(), 3);
    // Its first preview is still blocked, so this request calls for a second one. That is the 2 at
    // the start of the list.
    PreviewRequestor::instance()->addVersion(BaseAssetPtr(versions[0])); // requested again
    // Far more permits than there are previews, so none of them blocks from here on.
    go.release(100);
    const auto runs = [&] {
        QList<int> all;
        for (const auto &version : versions)
            all << version->preview()->m_ends;
        return all;
    };
    QTRY_COMPARE(runs(), (QList<int>{2, 1, 1, 1, 1, 1, 1, 1, 1, 0}));
    QCOMPARE(most.load(), 3);

    // Previews that others have just written are skipped in favour of the next ones
    for (const auto &version : versions) {
        // All but the last version turn out to be valid at the second check. The last one is
        // written only if those that are skipped give up their places.
        version->preview()->m_valid = false;
        version->preview()->m_endsMeanwhile = version != versions[9];
        PreviewRequestor::instance()->addVersion(BaseAssetPtr(version));
    }
    QTRY_COMPARE(versions[9]->preview()->m_ends.load(), 1);
}

/// One row of each type. Its id is the number of its type.
class Rows : public AssetCatalog
{
public:
    // Counts the questions, so that a test can tell whether the manager asked the catalog or knew
    // the asset already.
    int kindOf(const DbID &id) override { ++m_asked; return int(id.id); }
    // Only containers of database 2 have a folder, number 70. The path is set in either case.
    DbID folderOfContainer(const DbID &container, BString *path) override
    {
        *path = "/pictures";
        return container.db == 2 ? DbID{2, 70} : DbID();
    }
    BString metaDataPath(const DbID &node) override { return node.db == 1 ? "Keywords/Sea" : ""; }
    Asset *newContainer(const DbID &id) override { return named(id); }
    Asset *newFolder(const DbID &id) override { return named(id); }
    // Throws for the name "bad" before looking at the type. Types are compared with regard to
    // case, so "path" gives an asset and "Path" gives none.
    Asset *newNamed(const BString &name, const char *type, const DbID &id) override
    {
        if (name == "bad")
            throw std::runtime_error("on purpose");
        return QByteArray("container path metadata").contains(type) ? named(id) : nullptr;
    }
    BaseAssetPtr master(const BString &, const DbID &folder) override { return BaseAssetPtr(named(folder)); }
    BaseAssetPtr liveContainer(const HID &) override { return {}; }

    static Asset *named(const DbID &id)
    {
        auto *asset = new WorkAsset;
        asset->setDbId(id);
        return asset;
    }
    int m_asked = 0;
};

void RequestorTest::findsAssetsOfRows()
{
    TaskRoom room;
    AssetManager *manager = AssetManager::instance();
    QVERIFY(!manager->getAsset(DbID{1, 4}));
    // The manager takes ownership below. The plain pointer is kept only to read the counter.
    auto *rows = new Rows;
    manager->setCatalog(std::unique_ptr<AssetCatalog>(rows));

    const AssetRef container = manager->getAsset(DbID{1, 4}), node = manager->getAsset(DbID{1, 8}),
                   folder = manager->getAsset(DbID{1, 7});
    QVERIFY(container && node && folder);
    rows->m_asked = 0;
    QVERIFY(manager->getAsset(DbID{1, 4}) == container);
    QVERIFY(manager->getAsset(DbID{1, 8}) == node);
    QCOMPARE(rows->m_asked, 0); // found in the list of assets
    // Naming a type doesn't create a second asset for a row that is already in the list.
    QVERIFY(manager->getAsset(DbID{1, 4}, "any") == container);
    // Folders are different: asking again gives another asset, even though the first one still
    // exists.
    QVERIFY(!(manager->getAsset(DbID{1, 7}) == folder));
    // This container has a folder, so the row leads to the same asset as the request for type
    // "container" with the id of that folder.
    QVERIFY(manager->getAsset(DbID{2, 4}) == manager->ioManager()->getAsset(BString(), "container", DbID{2, 70}));
    // None of these rows gives an asset: number 0, the kinds 3 and 99, and kind 8 in database 2,
    // for which the catalog has no metadata path.
    for (const DbID &none : {DbID{1, 0}, DbID{1, 3}, DbID{1, 99}, DbID{2, 8}})
        QVERIFY(!manager->getAsset(none));

    const AssetRef sea = manager->getAsset("Sea", "metadata", DbID{1, 0});
    QVERIFY(manager->getAsset("Sea", "metadata", DbID{1, 0}) == sea);
    QVERIFY(!manager->getAsset("Sea", "path", DbID{1, 0}));
    QVERIFY(!manager->ioManager()->getAsset("x", "Path", DbID{1, 0}));
    // The exception from the catalog must not leave getAsset(); the caller gets an empty result.
    QVERIFY(!manager->ioManager()->getAsset("bad", "path", DbID{1, 0}));
    // The asset moves to its new name. The old name no longer leads to it.
    manager->rekey("Sea", {1, 0}, sea.get(), "Lake", {1, 0});
    QVERIFY(manager->getAsset("Lake", "metadata", DbID{1, 0}) == sea);
    QVERIFY(!(manager->getAsset("Sea", "metadata", DbID{1, 0}) == sea));
}

void RequestorTest::ioAssets()
{
    TaskRoom room;
    const AssetPtr<IoAsset> plain(new IoAsset({}, Asset::s_allocator));
    QCOMPARE(plain->resource(), ResourceManager::io());
    // An IoAsset without any work of its own ends with error 1, and an IoDataAsset isn't valid
    // before it has data.
    QCOMPARE(waitFor(plain), 1);
    const AssetPtr<IoDataAsset> data(new IoDataAsset({}, Asset::s_allocator));
    QVERIFY(!data->valid());
}

/// The message is shown only once, whatever else fails meanwhile.
void RequestorTest::theProgramEndsWithoutMemoryOrDisk()
{
    // Registers itself for as long as it exists and collects the messages instead of showing them.
    // It is declared before the room, so it is still there while the room shuts down.
    struct Prompt : UserPrompt
    {
        Prompt() { set(this); }
        ~Prompt() override { set(nullptr); }
        void warn(const QString &title, const QString &text) override { said += title + ": " + text; }
        QStringList said;
    } user;
    TaskRoom room;
    QApplication::setQuitOnLastWindowClosed(false); // otherwise the next event loop would end, too
    // Each trouble is caused twice: first to end the program, and again afterwards to see that no
    // second message follows.
    const std::pair<std::function<void()>, const char *> troubles[] = {
        {[] {
            const AssetPtr<WorkAsset> asset(new WorkAsset);
            asset->m_work = [] { throw std::bad_alloc(); };
            QCOMPARE(waitFor(asset), int(TaskError::NoMemory));
        }, "Out of memory: Glintmark is unable to allocate additional memory, and will now close."},
        {[] { AssetHub::instance()->diskError(); }, "Disk error: Glintmark encountered an error writing to the disk and will now close"},
    };
    for (const auto &[happens, text] : troubles) {
        QWidget window;
        window.show();
        user.said.clear();
        // Holds in both rounds, because running out of memory doesn't count as a disk error. Only
        // the second round sets it.
        QVERIFY(!NotifyDiskError::wasSaid());
        happens();
        QTimer patience;
        // Ends the loop with 2 if the program doesn't end by itself. The expected exit code is 1.
        patience.callOnTimeout([] { QApplication::exit(2); });
        patience.start(TestSupport::patience);
        QCOMPARE(QApplication::exec(), 1);
        QVERIFY(!window.isVisible());
        happens();
        // Delivers what is still queued, since a second message might otherwise come only after
        // the comparison.
        AssetHub::instance()->runAll();
        QCOMPARE(user.said, QStringList(text));
    }
    QVERIFY(NotifyDiskError::wasSaid());
}

GLINTMARK_TEST(RequestorTest)
#include "RequestorTest.moc"
