#include "Asset/PhotoCatalog.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/settings/CHistoryCommand.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "Pipe/Pictures.h"
#include "Pipe/Pipe.h"
#include "catalog/connections/BSqlQuery.h"
#include "options/keys/WhiteType.h"
#include "support/Shown.h"
#include "tasks/requestors/SettingsRequestor.h"

#include <QImage>

using TestSupport::lines;

/// Edits of photos: the undo stack and each photo's own history must agree.
class SettingsEditTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        m_catalog = std::make_unique<PhotoCatalog>();
        SettingsRequestor::instance()->setPause(1000000); // the test itself requests when settings are written
        m_catalog->addPhoto("one.jpg");
        m_catalog->addPhoto("two.jpg");
        m_one = PhotoCatalog::addVersion(m_catalog->master("one.jpg"));
        m_two = PhotoCatalog::addVersion(m_catalog->master("two.jpg"));
    }
    void cleanupTestCase()
    {
        m_one = m_two = nullptr;
        Commander::destroy();
        m_catalog.reset();
    }
    void cleanup()
    {
        while (stack().canUndo())
            stack().undo();
        stack().clear();
        for (const auto &version : {m_one, m_two}) {
            version->settingsAsset()->pruneHistory();
            PhotoCatalog::writeSettings(version);
        }
    }
    void aDragIsOneStep();
    void eachKeywordIsAStep();
    void foldsOnlyOntoItsOwnKind_data();
    void foldsOnlyOntoItsOwnKind();
    void restsDontCutADrag();
    void photosAreLoadedFirst();
    void aLocalLayerKeepsItsEdits();
    void branchesGiveWayToEachOther();
    void whatOthersHaveChangedStays();
    void whatOthersHaveChangedThereStays_data();
    void whatOthersHaveChangedThereStays();
    void undoBringsBackEveryPixel();

private:
    static Commander &stack() { return *Commander::the(); }
    static void set(const QList<AssetPtr<VersionAsset>> &versions, const char *option, double value)
    {
        QList<DbID> ids;
        for (const AssetPtr<VersionAsset> &version : versions)
            ids << version->dbId();
        Settings change(true);
        change.mainLayer()->options->setDouble(option, 0, value);
        QVERIFY(stack().push(new SettingsChangedCmd(ids, change, QStringLiteral("%1 %2").arg(option).arg(value))));
    }
    static double value(const AssetPtr<VersionAsset> &version, const char *option = "exposureval")
    {
        return version->settingsAsset()->settings()->mainLayer()->options->getDouble(option);
    }
    /// Returns for each step that changed the option whether it is removed, oldest first.
    static QString removed(const AssetPtr<VersionAsset> &version, const char *option)
    {
        PhotoCatalog::writeSettings(version);
        QStringList marks;
        BSqlQuery query(PhotoCatalog::catalog, false);
        query.exec(QStringLiteral("SELECT History.remove, Revision.remove FROM History JOIN Revision USING (revision) "
                                  "WHERE settingsID = ? AND name = ? ORDER BY revision"),
                   {version->item().settingID.id, QString(option)});
        while (query.next())
            marks << (query.value(0) == query.value(1) ? query.value(0).toString() : "?");
        return marks.join(u' ');
    }

    std::unique_ptr<PhotoCatalog> m_catalog;
    AssetPtr<VersionAsset> m_one, m_two;
};

void SettingsEditTest::aDragIsOneStep()
{
    for (int i = 1; i <= 10; ++i)
        set({m_one, m_two}, "exposureval", i * 0.1);
    QCOMPARE(stack().count(), 1);
    QCOMPARE(stack().undoText(), "exposureval 1: 2 photos");
    QCOMPARE(m_one->settingsAsset()->history().size(), 1);
    stack().undo();
    QCOMPARE(value(m_one), 0.0);
    QCOMPARE(value(m_two), 0.0);
    stack().redo();
    QCOMPARE(value(m_one), 1.0);
    QCOMPARE(value(m_two), 1.0);
}

/// Keywords add up, so redoing only the last edit wouldn't restore them.
void SettingsEditTest::eachKeywordIsAStep()
{
    QStringList told;
    const auto tell = [&] { told += (stack().undoText() + ": " + m_one->settingsAsset()->settings()->mainLayer()->options->getString("keywordlist")).trimmed(); };
    for (const char *keywords : {"Sea", "Places;Beach,Sun", "-Sea"}) {
        Settings change(true);
        change.mainLayer()->options->setOption("keywordlist", keywords);
        stack().push(new SettingsChangedCmd({m_one->dbId()}, change, keywords));
        tell();
    }
    while (stack().canUndo()) {
        stack().undo();
        tell();
    }
    while (stack().canRedo()) {
        stack().redo();
        tell();
    }
    QCOMPARE(told, lines(R"(
        Sea: Sea
        Places;Beach,Sun: Places;Beach,Sea,Sun
        -Sea: Places;Beach,Sun
        Places;Beach,Sun: Places;Beach,Sea,Sun
        Sea: Sea
        :
        Sea: Sea
        Places;Beach,Sun: Places;Beach,Sea,Sun
        -Sea: Places;Beach,Sun
    )"));
}

void SettingsEditTest::foldsOnlyOntoItsOwnKind_data()
{
    QTest::addColumn<std::function<void()>>("between");
    const auto row = [](const char *name, std::function<void()> between) { QTest::newRow(name) << between; };
    row("another step", [] { stack().push(new BCommand("Select")); });
    row("an edit of one of them", [this] { set({m_two}, "exposureval", 0.7); });
    row("an undone step", [this] {
        set({m_one}, "blackPoint", 20);
        stack().undo();
    });
    row("the history of one was written", [this] { m_one->settingsAsset()->closeCurrentHistory(); });
}

void SettingsEditTest::foldsOnlyOntoItsOwnKind()
{
    QFETCH(std::function<void()>, between);
    set({m_one, m_two}, "exposureval", 0.5);
    between();
    const QPair before(value(m_one), value(m_two));
    const int steps = stack().index();
    set({m_one, m_two}, "exposureval", 0.9);
    QCOMPARE(stack().index(), steps + 1);
    stack().undo();
    QCOMPARE(QPair(value(m_one), value(m_two)), before);
    while (stack().canUndo())
        stack().undo();
    QCOMPARE(value(m_one), 0.0);
    QCOMPARE(value(m_two), 0.0);
}

void SettingsEditTest::restsDontCutADrag()
{
    set({m_one}, "exposureval", 0.7);
    const quint64 last = BUndoCommand::latest();
    m_one->settingsAsset()->closeCurrentHistory();
    for (int i = 1; i <= 4; ++i) {
        set({m_one}, "exposureval", i);
        if (i % 2)
            PhotoCatalog::writeSettings(m_one);
    }
    set({m_two}, "exposureval", 4);
    QVERIFY(stack().count() > 2);
    stack().join(last);
    QCOMPARE(stack().count(), 2);
    QCOMPARE(stack().undoText(), "exposureval 4: 2 photos");
    stack().undo();
    QCOMPARE(QPair(value(m_one), value(m_two)), QPair(0.7, 0.0));
    stack().redo();
    QCOMPARE(QPair(value(m_one), value(m_two)), QPair(4.0, 4.0));
}

void SettingsEditTest::photosAreLoadedFirst()
{
    const auto unload = [this] {
        PhotoCatalog::writeSettings(m_one);
        m_one->settingsAsset()->invalidate();
        m_one->setValid(false);
    };
    unload();
    set({m_one}, "exposureval", 1);
    QVERIFY(stack().canUndo() && stack().isBusy());
    QTRY_VERIFY(!stack().isBusy());
    QCOMPARE(value(m_one), 1.0);
    unload();
    stack().undo();
    set({m_two}, "exposureval", 2); // waits in the queue
    QTRY_VERIFY(!stack().isBusy());
    QCOMPARE(QPair(value(m_one), value(m_two)), QPair(0.0, 2.0));
}

void SettingsEditTest::aLocalLayerKeepsItsEdits()
{
    Settings change(false);
    SettingsLayer layer(OptionList(true), 1);
    change.addLayer(layer);
    change.curLayer = 1;
    stack().push(new SettingsChangedCmd({m_one->dbId()}, change, "Add Layer"));
    const AssetPtr<LoadedPhoto> photo(new LoadedPhoto(m_one->dbId()));
    QCOMPARE(PhotoCatalog::load(photo), 0);
    stack().setHotness(photo);
    QVERIFY(Edits::layer("Exposure", [](OptionList &options) {
        options.setDouble("exposureval", 0, 1.5);
        options.setInt("rating", 0, 3); // applies to the whole photo
        options.set(Options::cropleft, 0.2);
    }));
    const std::shared_ptr<const Settings> settings = m_one->settingsAsset()->settings();
    QCOMPARE(settings->curLayer, 1);
    QCOMPARE(settings->layerByID(1)->options->getDouble("exposureval"), 1.5);
    QVERIFY(!settings->layerByID(1)->options->contains("rating", 0) && !settings->layerByID(1)->options->contains(Options::cropleft));
    QCOMPARE(settings->mainLayer()->options->getInt("rating"), 3);
    QCOMPARE(settings->mainLayer()->options->get(Options::cropleft), 0.2);
    QCOMPARE(value(m_one), 0.0);
    stack().undo();
    QVERIFY(!m_one->settingsAsset()->settings()->layerByID(1)->options->contains("exposureval", 0));
    stack().setHotness(nullptr);
}

void SettingsEditTest::branchesGiveWayToEachOther()
{
    set({m_one}, "exposureval", 0.5);
    QCOMPARE(removed(m_one, "exposureval").right(1), "0");
    stack().undo();
    set({m_one}, "blackPoint", 20);
    const qint64 step = m_one->settingsAsset()->historyRevision();
    QCOMPARE(removed(m_one, "exposureval").right(1), "1");
    QCOMPARE(removed(m_one, "blackPoint").right(1), "0");
    stack().undo();
    QCOMPARE(removed(m_one, "exposureval").right(1), "0");
    QCOMPARE(removed(m_one, "blackPoint").right(1), "1");
    stack().redo();
    QCOMPARE(removed(m_one, "exposureval").right(1), "1");
    QCOMPARE(removed(m_one, "blackPoint").right(1), "0");
    QCOMPARE(value(m_one, "blackPoint"), 20.0);
    QCOMPARE(value(m_one), 0.0);
    QCOMPARE(m_one->settingsAsset()->historyRevision(), step); // no new step
}

/// Another program writes a sidecar while steps of the photo can be undone and redone.
void SettingsEditTest::whatOthersHaveChangedStays()
{
    const auto setElsewhere = [this](const char *option, int value) {
        Settings change(true);
        change.mainLayer()->options->setOption(option, QString::number(value));
        m_one->settingsAsset()->edit(change, "Changed by another program");
        PhotoCatalog::writeSettings(m_one);
    };
    const auto state = [this] { return QString("%1 %2 %3").arg(value(m_one)).arg(value(m_one, "blackPoint")).arg(m_one->settingsAsset()->settings()->mainLayer()->options->get(Options::rating)); };
    set({m_one}, "exposureval", 1);
    set({m_one}, "blackPoint", 20);
    setElsewhere("rating", 3);
    for (const char *expected : {"1 0 3", "0 0 3"}) {
        stack().undo();
        QCOMPARE(state(), expected);
    }
    QStringList steps; // as shown in the photo's history
    for (const HistoryRecordPtr &step : m_one->settingsAsset()->history())
        steps += step->name;
    QCOMPARE(steps.join(", "), "exposureval 1, blackPoint 20, Changed by another program, Undo: blackPoint 20, Undo: exposureval 1");
    setElsewhere("rating", 4);
    for (const char *expected : {"1 0 4", "1 20 4"}) {
        stack().redo();
        QCOMPARE(state(), expected);
    }
    stack().push(new CHistoryCommand(m_one->dbId(), m_one->settingsAsset()->historyIndex(), "Revert History"));
    QCOMPARE(state(), "1 0 4");
    setElsewhere("rating", 5);
    stack().undo();
    QCOMPARE(state(), "1 20 5");
    QCOMPARE(m_one->settingsAsset()->history().last()->name, "Undo: Revert History");
    stack().redo();
    QCOMPARE(state(), "1 0 5");
    setElsewhere("blackPoint", 7);
    stack().undo();
    QCOMPARE(state(), "1 7 5");
    while (stack().canUndo())
        stack().undo();
    QCOMPARE(state(), "0 7 5");

    Settings rating(true);
    rating.mainLayer()->options->set(Options::rating, 1);
    BulkSettingsChangedCmd step({m_one->dbId()}, &rating, "Rate");
    QVERIFY(step.write(true));
    QCOMPARE(PhotoCatalog::load(m_one->settingsAsset()), 0); // loaded before the end of the step is reported
    setElsewhere("rating", 2);
    step.tell(true);
    QCOMPARE(state(), "0 7 2");

    Settings change;
    SettingsLayer layer(OptionList(true), 1);
    change.addLayer(layer);
    stack().push(new SettingsChangedCmd({m_one->dbId()}, change, "Add Layer"));
    layer.options->setInt("cont", 0, 20);
    change.addLayer(layer);
    m_one->settingsAsset()->edit(change, "Changed by another program");
    stack().undo();
    QVERIFY(m_one->settingsAsset()->settings()->layersByID.contains(1));
}

void SettingsEditTest::whatOthersHaveChangedThereStays_data()
{
    QTest::addColumn<bool>("areMany");
    QTest::newRow("photos that are loaded") << false;
    QTest::newRow("many photos") << true;
}

/// Two users give the same photos stars, keywords and a white balance.
void SettingsEditTest::whatOthersHaveChangedThereStays()
{
    QFETCH(const bool, areMany);
    const QList<AssetPtr<VersionAsset>> photos{m_one, m_two};
    const auto changeTo = [](int rating, const char *keyword) {
        Settings change(true);
        change.mainLayer()->options->set(Options::rating, rating);
        change.mainLayer()->options->setString("keywordlist", 0, keyword);
        change.mainLayer()->options->set(Options::whitetype, rating ? int(Options::CustomKelvin) : int(Options::AsShot));
        change.mainLayer()->options->set(Options::kelvin, 5000 + 100 * rating);
        return change;
    };
    const auto state = [&photos] {
        QStringList states;
        for (const AssetPtr<VersionAsset> &photo : photos) {
            AutoUser user;
            if (photo->waitBlock(user) != 0 || photo->settingsAsset()->waitBlock(user) != 0)
                continue;
            const OptionList &options = *photo->settingsAsset()->settings()->mainLayer()->options;
            QStringList keywords = options.getString("keywordlist").split(',', Qt::SkipEmptyParts);
            keywords.sort();
            const QString light = options.get(Options::whitetype) == Options::AsShot ? "as shot" : QString("%1K").arg(options.get(Options::kelvin));
            states += QString("%1 %2 %3 %4").arg(options.get(Options::exposureval)).arg(options.get(Options::rating)).arg(keywords.join('+'), light);
        }
        return states.join(", ");
    };
    const auto go = [&](const auto &work) {
        work();
        QTRY_VERIFY(!stack().isBusy());
    };
    const Settings own = changeTo(3, "dog");
    go([&] {
        const QList<DbID> ids{m_one->dbId(), m_two->dbId()};
        stack().push(areMany ? static_cast<BUndoCommand *>(new BulkSettingsChangedCmd(ids, &own, "Rate")) : new SettingsChangedCmd(ids, own, "Rate"));
    });
    QCOMPARE(state(), "0 3 dog 5300K, 0 3 dog 5300K");
    m_one->settingsAsset()->edit(changeTo(4, "dog,cat"), "Changed by another program")->note(SettingsHistoryRecord::fromSidecar);
    PhotoCatalog::writeSettings(m_one);
    set(photos, "exposureval", 1);
    QCOMPARE(state(), "1 4 cat+dog 5400K, 1 3 dog 5300K");
    for (const char *expected : {"0 4 cat+dog 5400K, 0 3 dog 5300K", "0 4 cat 5400K, 0 0  as shot"}) {
        go([] { stack().undo(); });
        QCOMPARE(state(), expected);
    }
    for (const char *expected : {"0 4 cat+dog 5400K, 0 3 dog 5300K", "1 4 cat+dog 5400K, 1 3 dog 5300K"}) {
        go([] { stack().redo(); });
        QCOMPARE(state(), expected);
    }
    for (int i = 0; i < 2; ++i)
        go([] { stack().undo(); });
    state(); // loads the photos again
    SettingsAsset &settings = *m_one->settingsAsset(); // its history contains this state, too
    const int last = settings.historyIndex();
    while (settings.undo()) { }
    while (settings.historyIndex() < last && settings.redo()) { }
    QCOMPARE(state(), "0 4 cat 5400K, 0 0  as shot");

    // If nothing of a step is left to undo, the later steps stay in the history
    const auto step = [&](auto option, int value) {
        Settings change(true);
        change.mainLayer()->options->set(option, value);
        go([&] { stack().push(new BulkSettingsChangedCmd({m_one->dbId()}, &change, "Step")); });
        state(); // loads the photo again
    };
    step(Options::rating, 3);
    m_one->settingsAsset()->edit(changeTo(5, "cat"), "Changed by another program");
    step(Options::exposureval, 1);
    for (const bool forward : {false, false, true, true})
        go([=] { forward ? stack().redo() : stack().undo(); });
    QCOMPARE(state(), "1 5 cat 5500K, 0 0  as shot");
    QCOMPARE(settings.historyIndex(), settings.history().size() - 1);
    for (int i = 0; i < 2; ++i)
        go([] { stack().undo(); });
    QCOMPARE(state(), "0 5 cat 5500K, 0 0  as shot");
    m_one->settingsAsset()->edit(changeTo(0, "-cat"), "Changed by another program")->note(SettingsHistoryRecord::fromSidecar);
}

void SettingsEditTest::undoBringsBackEveryPixel()
{
    QImage drawn(300, 280, QImage::Format_RGB32);
    for (int y = 0; y < drawn.height(); ++y)
        for (int x = 0; x < drawn.width(); ++x)
            drawn.setPixel(x, y, qRgb(30 + x / 2, 40 + y / 2, 60 + (x + y) % 90));
    QVERIFY(drawn.save(m_catalog->file("drawn.jpg")));
    const AssetPtr<VersionAsset> version = m_catalog->readPhoto("drawn.jpg");
    const AssetPtr<TileStack> tiles = version->tileStack(0);

    const std::pair<const char *, std::function<void(OptionList &)>> edits[] = {
        {"Exposure", [](OptionList &options) { options.setDouble("exposureval", 0, 1); }},
        {"AutoLevel", [](OptionList &options) {
             options.setBool("autolevel", 0, true);
             options.setDouble("shadowval", 0, 5);
         }},
        {"WhiteBalance", [](OptionList &options) {
             options.setInt("whitetype", 0, 6);
             options.setBool("whiteauto", 0, true);
             options.setInt("kelvin", 0, 4000);
         }},
        {"Exposure", [](OptionList &options) { options.setInt("cont", 0, 40); }},
    };
    std::vector<Picture> pictures{Picture(*tiles)};
    for (const auto &[filter, edit] : edits) {
        const int step = Pipe::instance()->stepOf(filter), revisionBefore = tiles->stepRevision(step - 1);
        Settings change(true);
        edit(*change.mainLayer()->options);
        version->settingsAsset()->closeCurrentHistory();
        QVERIFY(stack().push(new SettingsChangedCmd({version->dbId()}, change, filter)));
        QTRY_VERIFY(tiles->processingSettings() == version->processingSettings());
        QCOMPARE(tiles->stepRevision(step - 1), revisionBefore); // earlier steps aren't computed again
        const Picture edited(*tiles);
        QCOMPARE(edited.error, 0);
        QVERIFY2(edited.samples != pictures.back().samples, filter);
        pictures.push_back(edited);
    }
    for (pictures.pop_back(); !pictures.empty(); pictures.pop_back()) {
        stack().undo();
        QTRY_VERIFY(tiles->processingSettings() == version->processingSettings());
        QVERIFY(Picture(*tiles).samples == pictures.back().samples);
    }
}

GLINTMARK_TEST(SettingsEditTest)
#include "SettingsEditTest.moc"
