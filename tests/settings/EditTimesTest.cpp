#include "settings/store/EditTimes.h"

#include "Regions/CircularSettingsRegion.h"
#include "options/Tables.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsHistoryRecord.h"
#include "support/TestMain.h"

#include <QRandomGenerator>

/// Who wins where a photo was edited in several places.
class EditTimesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { buildOptionTables(); }
    void theLaterChangeWins_data();
    void theLaterChangeWins();
    void allComeToTheSame();
    void anUndoIsNoNewEdit();
};

namespace {

/// A catalog, or a sidecar.
struct State
{
    Settings settings = Settings::withMainLayer();
    EditTimes times;
    QList<Settings> before; ///< each edit since the last join

    void edit(const Settings &change, qint64 time)
    {
        QMultiMap<int, NewSettingsItem> rows;
        change.toSettingsItems(rows, {}, false, nullptr); // also what stands there already, as after an undo and a redo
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

/// "rating=3 -Sea 0:Mole -1:" heals a spot that gets the number 0, and no longer the one with 1. "0:*Face" is in a local layer, which goes with "-*".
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
    QTest::addColumn<QString>("both"); // at 10
    QTest::addColumn<QString>("here"); // at 20
    QTest::addColumn<QString>("there"); // at 30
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
            state->join(backup); // takes nothing back
            QTEST(state->text(), "joined");
        }
    }
}

/// In whatever order they hear of each other.
void EditTimesTest::allComeToTheSame()
{
    QRandomGenerator random(1);
    const QStringList edits{"rating=0", "rating=1", "rating=2", "exposureval=0", "exposureval=1", "cropleft=0", "cropleft=5", "croptop=7", "Sea", "-Sea", "Ant", "-Ant", "City=Rome"};
    for (int trial = 0; trial < 300; ++trial) {
        std::array<State, 3> states;
        for (int step = 0; step < 30; ++step) {
            State &state = states[random.bounded(3)];
            if (random.bounded(2))
                state.edit(changeOf(edits[random.bounded(edits.size())]), random.bounded(1000)); // clocks are anything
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

/// Nor for who hears of it from somebody that never had the edit.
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
    QCOMPARE(EditTimes("a:0.City= b:0.City= -c:0.City=").text(), "a:0.City= b:0.City!b="); // of two steps with many photos the second
}

GLINTMARK_TEST(EditTimesTest)
#include "EditTimesTest.moc"
