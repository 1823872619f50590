#include "settings/store/EditTimes.h"

#include "Regions/CircularSettingsRegion.h"
#include "options/Tables.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsHistoryRecord.h"
#include "support/TestMain.h"

#include <QRandomGenerator>

/// Which change is kept if a photo was edited in several places.
class EditTimesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { buildOptionTables(); }
    void theLaterChangeWins_data();
    void theLaterChangeWins();
    void allComeToTheSame();
    void anUndoIsNoNewEdit();
    void absentPluginsChangeNothing();
};

namespace {

/// The state of a catalog or a sidecar.
struct State
{
    Settings settings = Settings::withMainLayer();
    EditTimes times;
    QList<Settings> before; ///< the settings before each edit since the last join

    void edit(const Settings &change, qint64 time)
    {
        QMultiMap<int, NewSettingsItem> rows;
        // Includes values that haven't changed, as after undo and redo.
        change.toSettingsItems(rows, {}, false, nullptr);
        before += settings;
        settings.update(&change, true);
        times.update(EditTimes::valuesOf(settings), EditTimes(rows.values(), time), time, true);
    }
    void undo(qint64 time)
    {
        if (before.isEmpty())
            return;
        const QMultiMap<int, NewSettingsItem> rows = changedRows(settings, before.last());
        settings = before.takeLast();
        times.update(EditTimes::valuesOf(settings), EditTimes(rows.values(), -time), time, true);
    }
    void join(const State &theirs)
    {
        times.join(settings, theirs.settings, EditTimes(theirs.times.text(true)));
        before.clear();
    }
    QString text() const
    {
        auto standard = Settings::withMainLayer();
        standard.mergeWithDefaults();
        QMultiMap<int, NewSettingsItem> rows;
        settings.toSettingsItems(rows, {}, false, &standard);
        QStringList texts;
        for (const NewSettingsItem &row : rows.values(0))
            texts += row.multi ? row.value : row.name + '=' + row.value;
        for (const auto &[id, layer] : settings.layersByID)
            for (const auto &[number, region] : layer.regionsByID)
                texts += QString("%1:%2").arg(number).arg(region->name());
        texts.sort();
        return texts.join(' ');
    }
};

}

/// Returns a change from its text. "rating=3 -Sea 0:Mole -1:" sets the rating, removes a keyword, adds the heal spot 0
/// and removes the heal spot 1. "0:*Face" is a spot in a local layer, which "-*" removes.
static Settings changeOf(const QString &text)
{
    auto change = Settings::withMainLayer();
    QStringList keywords;
    for (const QString &part : text.split(' ', Qt::SkipEmptyParts)) {
        if (part == "-*") {
            change.delLayers << 1;
        } else if (part.contains(':')) {
            SettingsLayer heal(OptionList(), part.contains('*') ? 1 : SettingsLayer::healID, 1);
            auto spot = std::make_unique<CircularSettingsRegion>();
            spot->id = spot->position = std::abs(part.section(':', 0, 0).toInt());
            spot->setName(part.section(':', 1));
            if (part.startsWith('-'))
                heal.delRegions << spot->id;
            else
                heal.addRegion(std::move(spot));
            change.addLayer(heal);
        } else if (part.contains('='))
            change.mainLayer()->options->setOption(part.section('=', 0, 0), part.section('=', 1));
        else
            keywords += part;
    }
    if (!keywords.isEmpty())
        change.mainLayer()->options->set(Options::keywordlist, keywords.join(','));
    return change;
}

void EditTimesTest::theLaterChangeWins_data()
{
    QTest::addColumn<QString>("both"); // edits on both sides, at time 10
    QTest::addColumn<QString>("here"); // edits here, at time 20
    QTest::addColumn<QString>("there"); // edits there, at time 30
    QTest::addColumn<QString>("joined");
    QTest::newRow("different values") << "" << "rating=3" << "exposureval=1" << "exposureval=1 rating=3";
    QTest::newRow("the same value") << "rating=1" << "rating=3" << "rating=4" << "rating=4";
    QTest::newRow("stars go") << "rating=3" << "rating=4" << "rating=0" << "";
    QTest::newRow("stars went before") << "rating=3" << "rating=0" << "rating=4" << "rating=4";
    QTest::newRow("stars went only here") << "rating=3" << "rating=0" << "City=Rome" << "City=Rome";
    QTest::newRow("stars that were tried and taken back") << "rating=3" << "rating=4" << "rating=1|rating=5|undo|undo" << "rating=4";
    QTest::newRow("stars that were tried twice") << "rating=3"
                                                 << "rating=4"
                                                 << "rating=5|rating=5|undo|undo"
                                                 << "rating=4";
    QTest::newRow("keywords") << "Ant Sea" << "Bee -Ant" << "Cat -Sea" << "Bee Cat";
    QTest::newRow("two spots") << "" << "0:Mole" << "0:Dust" << "0:Mole 1:Dust";
    QTest::newRow("a spot goes, and another gets its number") << "0:Dust" << "-0:|0:Mole" << "City=Rome" << "0:Mole City=Rome";
    QTest::newRow("a spot goes and comes back") << "0:Dust" << "-0:|0:Dust" << "0:Dirt" << "0:Dirt";
    QTest::newRow("a layer goes and comes back") << "0:*Face"
                                                 << "-*|0:*Face"
                                                 << "0:*Hand"
                                                 << "0:*Hand";
    QTest::newRow("a crop comes as a whole") << "cropleft=5 croptop=5" << "cropleft=10" << "croptop=20" << "cropleft=5 croptop=20";
    QTest::newRow("a crop comes with the angle that it was made for") << "" << "rotateangle=8 cropleft=10" << "croptop=20" << "croptop=20";
}

void EditTimesTest::theLaterChangeWins()
{
    QFETCH(QString, both);
    QFETCH(QString, here);
    QFETCH(QString, there);
    State first;
    first.edit(changeOf(both), 10);
    State second = first;
    std::vector<State> backups{first};
    for (const QString &step : here.split('|'))
        first.edit(changeOf(step), 20);
    qint64 time = 30;
    for (const QString &step : there.split('|')) {
        step == "undo" ? second.undo(time) : second.edit(changeOf(step), time);
        ++time;
        backups.push_back(second);
    }
    QCOMPARE(EditTimes(first.times.text()).text(), first.times.text());
    const State before = first;
    first.join(second);
    second.join(before);
    for (State *const state : {&first, &second}) {
        QTEST(state->text(), "joined");
        for (const State &backup : backups) {
            state->join(backup); // reverts nothing
            QTEST(state->text(), "joined");
        }
    }
}

/// In whatever order the sides exchange their changes.
void EditTimesTest::allComeToTheSame()
{
    QRandomGenerator random(1);
    const QStringList edits{"rating=0", "rating=1", "rating=2", "exposureval=0", "exposureval=1", "cropleft=0", "cropleft=5", "croptop=7", "Sea", "-Sea", "Ant", "-Ant", "City=Rome"};
    for (int trial = 0; trial < 300; ++trial) {
        std::array<State, 3> states;
        for (int step = 0; step < 30; ++step) {
            State &state = states[random.bounded(3)];
            // Clocks may show any time.
            if (random.bounded(2))
                state.edit(changeOf(edits[random.bounded(edits.size())]), random.bounded(1000));
            else if (random.bounded(3) == 0)
                state.undo(random.bounded(1000));
            else
                state.join(states[random.bounded(3)]);
        }
        for (int round = 0; round < 2; ++round)
            for (State &state : states)
                for (const State &other : states)
                    state.join(other);
        QCOMPARE(states[1].text(), states[0].text());
        QCOMPARE(states[2].text(), states[0].text());
    }
}

/// Also not for a side that gets the undo from another one, which never had the edit.
void EditTimesTest::anUndoIsNoNewEdit()
{
    State first, second, third;
    first.edit(changeOf("City=Rome"), 10);
    third.join(first);
    first.undo(20);
    second.join(first);
    first.edit(changeOf("City=Oslo"), 30);
    third.edit(changeOf("rating=1"), 40);
    third.join(second);
    first.join(third);
    QCOMPARE(first.text(), "City=Oslo rating=1");
    // Of two steps that changed many photos, only the second one is taken back.
    QCOMPARE(EditTimes("a:0.City= b:0.City= -c:0.City=").text(), "a:0.City= b:0.City!b=");
}

/// A computer without a plug-in keeps the plug-in's values, and so their times, too.
void EditTimesTest::absentPluginsChangeNothing()
{
    State first, second;
    first.times = EditTimes("a:0.Noise.strength=abcde");
    first.edit(changeOf("rating=3"), 20);
    second.edit(changeOf("City=Rome"), 30);
    second.join(first);
    for (const State &state : {first, second})
        QVERIFY2(state.times.text().contains(" a:0.Noise.strength=abcde "), qPrintable(state.times.text()));
}

GLINTMARK_TEST(EditTimesTest)
#include "EditTimesTest.moc"
