#include "LoneVersion.h"
#include "Regions/CircularSettingsRegion.h"
#include "catalog/UserFolder.h"
#include "catalog/connections/BSqlQuery.h"
#include "options/Tables.h"
#include "support/Shown.h"
#include "support/TestMain.h"
#include "tasks/TaskRoom.h"

#include <QElapsedTimer>

#include <csignal>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using TestSupport::lines;

/// Settings and their history in the catalog, even if a write fails or the program is killed.
class SettingsStoreTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void init();
    void cleanupTestCase();
    void whatWasWrittenSurvivesAKill(); // first, because it forks before threads are started
    void listsHaveATableOfTheirOwn();
    void absentPluginsKeepTheirRows();
    void oneStepForARunOfEdits();
    void editsOfOtherLayersAreOtherSteps();
    void aFoldedStepIsWholeAfterARestart();
    void replacedSettingsComeBackAfterARestart();
    void replacedStepsAreHidden();
    void aWriteThatFailsIsNotForgotten();
    void followersHearBeforeAndAfter();
    void onlyWhatShowsIsDrawnAnew();
    void oldRegionsAreTurned();
    void rowsWrittenWhileLoadingAreReadAgain();
    void readersSeeWholeSettings();

private:
    void startProgram();
    static QStringList select(const QString &sql, const QVariantList &values = {});

    std::unique_ptr<TaskRoom> m_tasks;
    std::unique_ptr<UserFolder> m_user;
};

void SettingsStoreTest::initTestCase()
{
    buildOptionTables();
    m_user = std::make_unique<UserFolder>();
}

void SettingsStoreTest::startProgram()
{
    m_tasks = std::make_unique<TaskRoom>();
    m_user->start();
}

void SettingsStoreTest::init()
{
    if (!m_tasks && qstrcmp(QTest::currentTestFunction(), "whatWasWrittenSurvivesAKill") != 0)
        startProgram();
}

void SettingsStoreTest::cleanupTestCase()
{
    if (m_tasks)
        m_tasks->endAllWork();
    m_user.reset();
    m_tasks.reset();
}

QStringList SettingsStoreTest::select(const QString &sql, const QVariantList &values)
{
    BSqlQuery query(catalog, false);
    query.exec(sql, values);
    QStringList rows;
    while (query.next()) {
        QStringList row;
        for (int column = 0; column < query.columns().size(); ++column)
            row << query.value(column).toString();
        rows << row.join('|');
    }
    return rows;
}

void SettingsStoreTest::whatWasWrittenSurvivesAKill()
{
    struct Reported
    {
        std::atomic<quint64> settings{0};
        std::atomic<int> exposure{0};
    };
    void *const shared = mmap(nullptr, sizeof(Reported), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto *const reported = new (shared) Reported;
    for (int kill = 0; kill < 5; ++kill) {
        const int before = reported->exposure;
        const pid_t editor = fork();
        if (editor == 0) {
            TaskRoom tasks;
            m_user->start();
            if (!reported->settings)
                reported->settings = newSettings(catalog).id;
            EditedSettings photo({catalog, reported->settings});
            for (int exposure = int(photo.exposure()) + 1;; ++exposure) {
                photo.setExposure(exposure);
                if (!photo.write())
                    _exit(1);
                reported->exposure = exposure;
            }
        }
        QElapsedTimer clock;
        clock.start();
        while (reported->exposure < before + 3 && clock.elapsed() < TestSupport::patience)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        std::this_thread::sleep_for(std::chrono::milliseconds(kill * 3));
        ::kill(editor, SIGKILL);
        waitpid(editor, nullptr, 0);
        QVERIFY(reported->exposure >= before + 3);
    }

    startProgram();
    EditedSettings photo({catalog, reported->settings});
    const int stored = int(photo.exposure());
    QVERIFY2(stored == reported->exposure || stored == reported->exposure + 1,
             qPrintable(QString("%1 of %2").arg(stored).arg(int(reported->exposure))));
    // The time of the change was stored together with it
    SettingsTableItem row;
    row.id = photo.asset->dbId();
    QVERIFY(CatalogTables::instance().settingsTable.getItem(row));
    EditTimes changed(row.times);
    changed.update(EditTimes::valuesOf(*photo.asset->settings()), {}, QDateTime::currentMSecsSinceEpoch(), true);
    QCOMPARE(changed.text(), row.times);
    // The history matches it, step by step.
    QCOMPARE(photo.asset->historyIndex(), stored - 1);
    QVERIFY(photo.asset->undo());
    QCOMPARE(photo.exposure(), stored - 1.0);
    munmap(shared, sizeof(Reported));
}

void SettingsStoreTest::listsHaveATableOfTheirOwn()
{
    NewSettingsTable &table = SettingsTables::instance().newSettings;
    const DbID id = newSettings(catalog);
    const QString lists = "SELECT value FROM NewSettingsMulti WHERE settingsID = ? ORDER BY value";
    Settings settings(true);
    auto store = [&](NewSettingsTable::Lists mode) {
        QMultiMap<int, NewSettingsItem> rows;
        settings.toSettingsItems(rows, id, true, nullptr);
        return table.addOrUpdate(rows, catalog, mode);
    };
    settings.mainLayer()->options->setString("keywordlist", 0, "b,a");
    QVERIFY(store(NewSettingsTable::ReplaceWritten));
    QCOMPARE(select(lists, {id.id}), (QStringList{"a", "b"}));
    QCOMPARE(select("SELECT name FROM NewSettings WHERE settingsID = ? AND name = 'keywordlist'", {id.id}), QStringList());
    QMultiMap<int, NewSettingsItem> rows;
    QVERIFY(table.getItems(rows, id));
    Settings read(false);
    read.fromSettingsItems(rows, id, true, true);
    QCOMPARE(read.mainLayer()->options->getString("keywordlist"), BString("b,a"));

    settings = Settings(true);
    QVERIFY(store(NewSettingsTable::ReplaceWritten));
    QCOMPARE(select(lists, {id.id}).size(), 2);
    settings.mainLayer()->options->setString("keywordlist", 0, "c");
    QVERIFY(store(NewSettingsTable::Append));
    QCOMPARE(select(lists, {id.id}).size(), 3);
    const DbID copy = table.duplicateSettings(id, {});
    QVERIFY(copy.isValid() && copy != id);
    QVERIFY(store(NewSettingsTable::ReplaceAll));
    QCOMPARE(select(lists, {id.id}), QStringList("c"));
    QCOMPARE(select(lists, {copy.id}).size(), 3);

    QVERIFY(table.deleteSettings(copy));
    QCOMPARE(select(lists, {copy.id}), QStringList());
    QVERIFY(!table.removeID({catalog, 0}));
}

void SettingsStoreTest::absentPluginsKeepTheirRows()
{
    const DbID id = newSettings(catalog);
    EditedSettings photo(id);
    Settings change(true);
    change.addLayer(SettingsLayer(OptionList(true), 1, 1));
    photo.edit(change);
    QVERIFY(photo.write());
    for (const int layer : {0, 1, 5}) // the last layer doesn't exist
        for (const char *table : {"NewSettings", "NewSettingsMulti"})
            QVERIFY(BSqlQuery(catalog, true).exec(QString("INSERT INTO %1 (settingsID, layer, name, value) VALUES (?, ?, ?, '7')").arg(table), {id.id, layer, QString("Grain 2.0.") + table}));
    photo.setExposure(0.5);
    QVERIFY(photo.write());
    for (const char *table : {"NewSettings", "NewSettingsMulti"})
        QCOMPARE(select(QString("SELECT layer, name, value FROM %1 WHERE settingsID = ? AND name LIKE 'Grain%' ORDER BY layer").arg(table), {id.id}),
                 (QStringList{QString("0|Grain 2.0.%1|7").arg(table), QString("1|Grain 2.0.%1|7").arg(table)}));
}

void SettingsStoreTest::oneStepForARunOfEdits()
{
    const DbID id = newSettings(catalog);
    const QString steps = "SELECT DISTINCT revision FROM History WHERE settingsID = ?";
    {
        EditedSettings photo(id);
        Settings change(true);
        change.mainLayer()->options->setDouble("exposureval", 0, 0.3);
        photo.edit(change, "Exposure 0.3");
        QCOMPARE(photo.asset->history().last()->name, "Exposure 0.3");
        photo.setExposure(0.5);
        QCOMPARE(photo.asset->history().last()->name, "Exposure"); // the name of the last edit
        QVERIFY(photo.write());
        QCOMPARE(select(steps, {id.id}).size(), 1);
        QCOMPARE(select("SELECT newValue, oldValue FROM History WHERE settingsID = ? AND name = 'exposureval'", {id.id}), QStringList("0.5|0"));
        photo.setExposure(0.7);
        QVERIFY(photo.write());
        QVERIFY(photo.write()); // nothing has changed
        QCOMPARE(select(steps, {id.id}).size(), 2);
    }
    {
        EditedSettings photo(id);
        QCOMPARE(photo.exposure(), 0.7);
        QCOMPARE(photo.asset->history().size(), 2);
        QCOMPARE(photo.asset->currentHistoryRecord()->name, QString("Exposure"));
        QVERIFY(photo.asset->undo() && photo.asset->undo() && !photo.asset->undo());
        QCOMPARE(photo.exposure(), 0.0);
        QVERIFY(photo.write());
    }
    EditedSettings photo(id);
    QCOMPARE(photo.asset->historyIndex(), -1);
    QVERIFY(photo.asset->redo());
    QCOMPARE(photo.exposure(), 0.5);
}

void SettingsStoreTest::editsOfOtherLayersAreOtherSteps()
{
    EditedSettings photo(newSettings(catalog));
    const auto exposureOf = [&](int layer) { return photo.asset->settings()->layerByID(layer)->options->getDouble("exposureval"); };
    for (const double value : {1, 2}) {
        for (const int layer : {1, 2}) {
            Settings change(false);
            OptionList options(true);
            options.setDouble("exposureval", 0, value * layer);
            change.addLayer(SettingsLayer(options, layer, layer));
            photo.edit(change);
        }
    }
    QCOMPARE(photo.asset->history().size(), 4);
    QVERIFY(photo.asset->undo() && photo.asset->undo());
    QCOMPARE(exposureOf(1), 1.0);
    QCOMPARE(exposureOf(2), 2.0);
    for (const char *keyword : {"sea", "wind"}) { // keywords add up
        Settings change(true);
        change.mainLayer()->options->set(Options::keywordlist, keyword);
        photo.edit(change);
    }
    QCOMPARE(photo.asset->history().size(), 4);
    QVERIFY(photo.asset->undo());
    QCOMPARE(photo.asset->settings()->mainLayer()->options->get(Options::keywordlist), "sea");
    photo.asset->closeCurrentHistory(); // changes from a sidecar are a separate step
    for (const double value : {1, 2, 3})
        photo.setExposure(value);
    QCOMPARE(photo.asset->history().size(), 4);
    photo.asset->closeCurrentHistory();
    photo.setExposure(4);
    QCOMPARE(photo.asset->history().size(), 5);
}

void SettingsStoreTest::aFoldedStepIsWholeAfterARestart()
{
    const DbID id = newSettings(catalog);
    auto crop = [](double left, double top) {
        Settings change(true);
        change.mainLayer()->options->setDouble("cropleft", 0, left);
        change.mainLayer()->options->setDouble("croptop", 0, top);
        change.adjustsCrop = true;
        return change;
    };
    {
        EditedSettings photo(id);
        photo.edit(crop(0.1, 0.1));
        photo.asset->closeCurrentHistory();
        photo.edit(crop(0.2, 0.1)); // `croptop` is added to the step later
        photo.edit(crop(0.3, 0.4));
        QCOMPARE(photo.asset->history().size(), 2);
        // The view fits the picture again only when a crop is undone.
        for (const HistoryRecordPtr &step : photo.asset->history())
            QVERIFY(step->undo()->adjustsCrop && !step->redo()->adjustsCrop);
        QVERIFY(photo.write());
    }
    EditedSettings photo(id);
    QVERIFY(photo.asset->undo());
    const OptionList &options = *photo.asset->settings()->mainLayer()->options;
    QCOMPARE(options.getDouble("cropleft"), 0.1);
    QCOMPARE(options.getDouble("croptop"), 0.1);
}

void SettingsStoreTest::replacedSettingsComeBackAfterARestart()
{
    const DbID id = newSettings(catalog);
    const auto keywords = [](const EditedSettings &photo) { return photo.asset->settings()->mainLayer()->options->getString("keywordlist"); };
    {
        EditedSettings photo(id);
        Settings change(true);
        change.mainLayer()->options->setString("keywordlist", 0, "a,b");
        change.mainLayer()->options->setDouble("exposureval", 0, 1);
        photo.edit(change);
        Settings wanted(*photo.asset->settings()), jump(false);
        wanted.mainLayer()->options->setString("keywordlist", 0, "b,c");
        wanted.mainLayer()->options->clear(wanted.mainLayer()->options->idFromName("exposureval", 0), 0);
        jump.diff(photo.asset->settings().get(), &wanted);
        photo.edit(jump);
        QCOMPARE(keywords(photo), "b,c");
        QVERIFY(photo.write());
    }
    EditedSettings photo(id);
    QVERIFY(photo.asset->undo());
    QCOMPARE(keywords(photo), "a,b");
    QCOMPARE(photo.exposure(), 1.0);
    QVERIFY(photo.asset->redo());
    QCOMPARE(keywords(photo), "b,c");
    QCOMPARE(photo.exposure(), 0.0);
}

void SettingsStoreTest::replacedStepsAreHidden()
{
    const DbID id = newSettings(catalog);
    QList<HistoryRecordPtr> pruned;
    EditedSettings photo(id);
    for (const double exposure : {1, 2, 3}) {
        photo.setExposure(exposure);
        photo.asset->closeCurrentHistory();
    }
    QVERIFY(photo.write());
    QVERIFY(photo.asset->undo() && photo.asset->undo());
    pruned = photo.asset->pruneHistory();
    QCOMPARE(pruned.size(), 2);
    photo.setExposure(9);
    QVERIFY(photo.write());
    QCOMPARE(EditedSettings(id).asset->history().size(), 2);
    // Also after removing the version and undoing this
    NewSettingsTable &table = SettingsTables::instance().newSettings;
    QVERIFY(table.removeID(id) && table.unRemoveID(id));
    QCOMPARE(EditedSettings(id).asset->history().size(), 2);

    QVERIFY(photo.asset->undo());
    photo.asset->pruneHistory();
    photo.asset->restoreHistory(pruned);
    QVERIFY(photo.write());
    EditedSettings again(id);
    QCOMPARE(again.asset->history().size(), 3);
    QVERIFY(again.asset->redo());
    QCOMPARE(again.exposure(), 2.0);
}

void SettingsStoreTest::aWriteThatFailsIsNotForgotten()
{
    const DbID id = newSettings(catalog);
    EditedSettings photo(id);
    photo.setExposure(1);
    QVERIFY(photo.write());
    photo.setExposure(2);
    const auto rename = [](const QString &from, const QString &to) {
        BSqlQuery query(catalog, true);
        return query.exec(QString("ALTER TABLE settingsDb.%1 RENAME TO %2").arg(from, to));
    };
    QVERIFY(rename("History", "Elsewhere"));
    m_user->messages.clear();
    QVERIFY(!photo.write() && !photo.write());
    AssetHub::instance()->runAll();
    QCOMPARE(m_user->messages.size(), 1);
    QVERIFY(rename("Elsewhere", "History"));
    QCOMPARE(select("SELECT value FROM NewSettings WHERE settingsID = ? AND name = 'exposureval'", {id.id}), QStringList("1"));
    QVERIFY(!photo.asset->invalidate());
    QVERIFY(photo.write());
    EditedSettings again(id);
    QCOMPARE(again.exposure(), 2.0);
    QCOMPARE(again.asset->history().size(), 2);
}

void SettingsStoreTest::followersHearBeforeAndAfter()
{
    class Follower : public AssetRequestor
    {
    public:
        void settingsChanged(const AssetPtr<SettingsAsset> &settings, const AssetPtr<VersionAsset> &, Settings *change, bool before) override
        {
            heard << QString("%1 %2 to %3").arg(before ? "before" : "after")
                         .arg(settings->settings()->mainLayer()->options->getDouble("exposureval"))
                         .arg(change->mainLayer()->options->getDouble("exposureval"));
        }
        QStringList heard;
    };
    EditedSettings photo(newSettings(catalog));
    Follower follower;
    follower.addAsset(photo.asset, 0);
    photo.setExposure(1);
    QCOMPARE(follower.heard, QStringList("before 0 to 1"));
    photo.setExposure(2);
    AssetHub::instance()->runAll();
    QCOMPARE(follower.heard, (QStringList{"before 0 to 1", "after 1 to 1", "before 1 to 2", "after 2 to 2"}));
    QCOMPARE(photo.photo().news, 2);
    follower.removeAsset(photo.asset);
}

/// Changing a name or the selected region needs no new picture.
void SettingsStoreTest::onlyWhatShowsIsDrawnAnew()
{
    EditedSettings photo(newSettings(catalog));
    Settings layers(true);
    for (const int id : {1, 2})
        layers.addLayer(SettingsLayer(OptionList(true), id, id));
    photo.edit(layers);
    void (*const edits[])(SettingsLayer &) = {
        [](SettingsLayer &layer) { layer.name = "Sky"; },
        [](SettingsLayer &layer) { layer.curRegion = 0; },
        [](SettingsLayer &layer) { layer.options.emplace(true).set(Options::exposureval, 1); },
        [](SettingsLayer &layer) { layer.removedOptions.emplace(true).set(Options::exposureval, 1); },
        [](SettingsLayer &layer) { layer.addRegion(std::make_unique<CircularSettingsRegion>()); },
        [](SettingsLayer &layer) { layer.delRegions = {0}; },
        [](SettingsLayer &layer) { layer.keepsEnabled = false, layer.setEnabled(false); },
        [](SettingsLayer &layer) { layer.position = 2; },
    };
    QList<QSet<int>> drawn;
    for (const auto fill : edits) {
        SettingsLayer layer;
        layer.id = 1;
        layer.keepsEnabled = true;
        fill(layer);
        Settings change(false);
        change.layersByID.insert_or_assign(1, layer);
        photo.edit(change);
        drawn += photo.photo().drawnAnew;
    }
    QCOMPARE(drawn, (QList<QSet<int>>{{}, {}, {1}, {1}, {1}, {1}, {1}, {1}}));
}

void SettingsStoreTest::oldRegionsAreTurned()
{
    const DbID id = newSettings(catalog);
    Settings old(true);
    old.respectsTransform = false;
    old.mainLayer()->options->setDouble("rotateangle", 0, 5);
    auto circle = std::make_unique<CircularSettingsRegion>();
    circle->center = {30, 40};
    circle->id = 0;
    old.addLayer(SettingsLayer(OptionList(true), SettingsLayer::healID, 2))->addRegion(circle->duplicate());
    old.addLayer(SettingsLayer(OptionList(true), 1, 1))->addRegion(std::move(circle));
    QMultiMap<int, NewSettingsItem> rows;
    old.toSettingsItems(rows, id, true, nullptr);
    QVERIFY(SettingsTables::instance().newSettings.addOrUpdate(rows, catalog));

    const std::shared_ptr<const Settings> settings = EditedSettings(id).asset->settings();
    const SettingsRegion *turned = settings->layerByID(1)->regionsByID.byID(0);
    QCOMPARE(static_cast<const CircularSettingsRegion *>(turned)->center, QPoint(20, 40));
    const SettingsRegion *healed = settings->layerByID(SettingsLayer::healID)->regionsByID.byID(0);
    // These regions always referred to the photo without rotation.
    QCOMPARE(static_cast<const CircularSettingsRegion *>(healed)->center, QPoint(30, 40));
    QVERIFY(settings->respectsTransform);
}

void SettingsStoreTest::rowsWrittenWhileLoadingAreReadAgain()
{
    /// Its regions have the old format, so this function is called while the settings are being loaded.
    class SlowPhoto : public LoneVersion
    {
    public:
        using LoneVersion::LoneVersion;
        QTransform rotationUndone(const Settings &) override
        {
            if (write) {
                writer = std::thread(std::exchange(write, nullptr));
                std::this_thread::sleep_for(std::chrono::milliseconds(100));
            }
            return {};
        }
        std::function<void()> write;
        std::thread writer;
    };
    const DbID id = newSettings(catalog);
    const auto store = [id](double exposure) {
        Settings old(true);
        old.respectsTransform = false;
        old.mainLayer()->options->setDouble("rotateangle", 0, 5);
        old.mainLayer()->options->setDouble("exposureval", 0, exposure);
        old.addLayer(SettingsLayer(OptionList(true), 1, 1));
        QMultiMap<int, NewSettingsItem> rows;
        old.toSettingsItems(rows, id, true, nullptr);
        SettingsTables::instance().newSettings.addOrUpdate(rows, catalog);
    };
    store(1);
    const AssetPtr<SlowPhoto> photo(new SlowPhoto({catalog, 999}));
    const AssetPtr<SettingsAsset> asset(new SettingsAsset(photo, id));
    photo->write = [&] {
        const std::unique_lock rows(NewSettingsTable::s_rwLock);
        store(2);
        asset->invalidate();
    };
    AutoUser user;
    asset->waitBlock(user);
    photo->writer.join();
    asset->waitBlock(user);
    QCOMPARE(asset->settings()->mainLayer()->options->getDouble("exposureval"), 2.0);
}

void SettingsStoreTest::readersSeeWholeSettings()
{
    EditedSettings photo(newSettings(catalog));
    photo.setExposure(0);
    std::atomic<bool> stop = false;
    std::atomic<int> torn = 0, reads = 0, failed = 0;
    std::vector<std::thread> threads;
    for (int i = 0; i < 3; ++i)
        threads.emplace_back([&] {
            while (!stop) {
                const Settings copy(*photo.asset->settings());
                const OptionList &options = *copy.mainLayer()->options;
                torn += int(options.getDouble("exposureval")) != options.getInt("sat");
                ++reads;
            }
        });
    threads.emplace_back([&] {
        while (!stop)
            failed += !photo.write();
    });
    for (int value = 0; value < 300 || reads < 1000; ++value) {
        Settings change(true);
        change.mainLayer()->options->setDouble("exposureval", 0, value);
        change.mainLayer()->options->setInt("sat", 0, value);
        photo.edit(change);
    }
    stop = true;
    for (std::thread &thread : threads)
        thread.join();
    QCOMPARE(torn.load() + failed.load(), 0);
}

GLINTMARK_TEST(SettingsStoreTest)
#include "SettingsStoreTest.moc"
