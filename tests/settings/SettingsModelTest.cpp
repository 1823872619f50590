#include "Regions/CBlurAssets.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "catalog/tables/MetaDataTable.h"
#include "core/image/BImage.h"
#include "core/xmp/XmpPacket.h"
#include "options/Tables.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/model/MetadataChange.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/model/PluginImageSettingsImpl.h"
#include "settings/model/Settings.h"
#include "support/TestMain.h"
#include "tasks/assets/AutoUser.h"

#include <QLineF>
#include <QRegularExpression>
#include <QTransform>

#include <cmath>

using Rows = QMultiMap<int, NewSettingsItem>;

/// Settings in memory, changes of them, and both stored forms.
class SettingsModelTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        buildOptionTables();
        registerXMP();
    }
    void anAddedLayerMovesOthersUp();
    void layersAreMovedAndTaken();
    void copiesAreIndependent();
    void everyChangeCanBeUndone_data();
    void everyChangeCanBeUndone();
    void undoTakesBackTheSelection();
    void regionsFitOtherPictures();
    void differenceTurnsOneIntoTheOther();
    void aChangeNeedsNoReference();
    void onlyLikeChangesAreOneStep();
    void badRowsAreHarmless();
    void keywordRows();
    void packetsComeBack();
    void optionsOfAbsentPluginsStayInTheirLayers();
    void strangePackets_data();
    void strangePackets();
    void metadataNodes();
    void pluginsSeeLayersByTheirPlace();
    void regionsAsTexts();
    void everyEditOfAShapeShows();
    void masksOfShapes();
    void masksOfStrokes();
    void masksJoin();

private:
    /// Returns a main layer with options, a layer 3 above it with two regions, and a disabled layer 5.
    static Settings edited();
    static QString text(const Settings &settings);
};

static SettingsLayer layerAt(int id, int position, const QString &name = QString())
{
    SettingsLayer layer(OptionList(true), id, position);
    layer.name = name;
    return layer;
}

Settings SettingsModelTest::edited()
{
    Settings settings(true);
    OptionList &options = *settings.mainLayer()->options;
    options.setDouble("exposureval", 0, 0.25);
    options.setString("keywordlist", 0, "b,c");
    options.setString("City", 0, "Nice, France");
    SettingsLayer *sky = settings.addLayer(layerAt(3, 1, "Sky; 100%"));
    sky->options->setDouble("exposureval", 0, -1);
    sky->options->setBool("invertRegions", 0, true);
    auto circle = std::make_unique<CircularSettingsRegion>();
    circle->id = 0;
    circle->setInvertsAlpha(true);
    circle->center = {100, -20};
    auto curve = std::make_unique<CBezierRegion>();
    curve->id = 1;
    curve->setInvertsAlpha(true);
    curve->setName("a=b;c%3B");
    curve->setPos({400, 300});
    curve->setFeatherRadius(50);
    for (const QPoint point : {QPoint(0, 0), QPoint(90, 0), QPoint(40, 70)})
        curve->addPoint(point, -1);
    sky->addRegion(std::move(circle));
    sky->addRegion(std::move(curve));
    sky->curRegion = 1;
    settings.addLayer(layerAt(5, 2, "Off"))->setEnabled(false);
    return settings;
}

/// Returns all stored values as one text. Rows don't contain the selected region, and a missing option
/// of the main layer is the same as its default.
QString SettingsModelTest::text(const Settings &settings)
{
    Rows rows;
    settings.toSettingsItems(rows, {1, 7}, true, nullptr);
    Settings defaults(true);
    *defaults.mainLayer()->options = OptionList(false);
    Rows defaultRows;
    defaults.toSettingsItems(defaultRows, {1, 7}, true, nullptr);
    QHash<QString, QString> defaultTexts;
    for (const NewSettingsItem &row : defaultRows)
        defaultTexts[row.name] = row.value;
    QStringList texts;
    for (const NewSettingsItem &row : rows) {
        if (row.layer > 0 || row.name.startsWith('-') || row.value != defaultTexts[row.name])
            texts << QString("%1 %2=%3").arg(row.layer).arg(row.name, row.value);
    }
    texts.sort();
    return texts.join('\n');
}

void SettingsModelTest::anAddedLayerMovesOthersUp()
{
    Settings settings(true);
    settings.addLayer(layerAt(1, 1));
    settings.addLayer(layerAt(2, 2));
    Settings change(false);
    change.addLayer(layerAt(8, 1));
    settings.update(&change, true);
    QCOMPARE(settings.layerByPos(1)->id, 8);
    QCOMPARE(settings.layerByID(1)->position, 2);
    QCOMPARE(settings.layerByID(2)->position, 3);
}

void SettingsModelTest::layersAreMovedAndTaken()
{
    Settings settings(true);
    settings.addLayer(layerAt(4, -1));
    settings.addLayer(layerAt(2, -1));
    settings.moveLayer(0, 99);
    QCOMPARE(settings.mainLayer()->position, 2);
    QCOMPARE(settings.layerByPos(0)->id, 4);
    QCOMPARE(settings.takeLayerByID(4)->id, 4);
    QCOMPARE(settings.curLayer, 2);
    QCOMPARE(settings.layerByID(2)->position, 0);
    QVERIFY(!settings.takeLayerByID(4));
    settings.addLayer(layerAt(7, 0));
    settings.addLayer(layerAt(2, 1));
    settings.addLayer(layerAt(9, 3));
    settings.mainLayer()->position = 2;
    settings.takeLayerByID(2);
    QCOMPARE(settings.curLayer, SettingsLayer::mainID); // the layer above
    settings.mainLayer()->setEnabled(false);
    QVERIFY(settings.mainLayer()->enabled());
    Settings fewer = edited();
    fewer.curLayer = 3;
    for (const auto &[removed, next] : {std::pair(3, 5), {5, 0}}) {
        fewer.removeLayer(removed);
        QCOMPARE(fewer.curLayer, next);
    }
}

void SettingsModelTest::copiesAreIndependent()
{
    Settings settings = edited();
    const Settings snapshot(settings);
    const QString before = text(snapshot);
    settings.mainLayer()->options->setDouble("exposureval", 0, 3);
    settings.layerByID(3)->moveRegion(0, 1);
    settings.layerByID(3)->removeRegionWithID(1);
    QCOMPARE(text(snapshot), before);
    QVERIFY(text(settings) != before);
    // Copies contain everything that describes a change, but only a moved
    // object keeps the version that it was read from
    const auto told = [](const Settings &change) {
        return std::tuple(change.delLayers, change.resetsAll, change.replacesLists, change.adjustsCrop, change.source.picture, change.curLayer, change.settingsVersion);
    };
    Settings change(false), assigned(false);
    change.delLayers = {4};
    change.resetsAll = change.replacesLists = change.adjustsCrop = true;
    change.source.picture = {600, 400};
    change.curLayer = 3;
    change.settingsVersion = 67;
    const Settings copy(change);
    assigned = change;
    QVERIFY(told(copy) == std::tuple(QList<int>{4}, true, true, true, QSize(600, 400), 3, 66));
    QVERIFY(told(assigned) == std::tuple(QList<int>{4}, true, true, false, QSize(600, 400), 3, 66));
    QVERIFY(told(Settings(std::move(change))) == std::tuple(QList<int>{4}, true, true, true, QSize(600, 400), 3, 67));
}

using MakeChange = void (*)(Settings &change, const Settings &current);
Q_DECLARE_METATYPE(MakeChange)

void SettingsModelTest::everyChangeCanBeUndone_data()
{
    QTest::addColumn<MakeChange>("make");
    QTest::addColumn<QString>("brings");
    auto row = [](const char *name, const char *brings, MakeChange make) { QTest::newRow(name) << make << QString(brings); };
    row("a value, and one that was absent", "0 exposureval=2, 0 sat=25", [](Settings &change, const Settings &) {
        change.addLayer(layerAt(0, 0))->options->setDouble("exposureval", 0, 2);
        change.mainLayer()->options->setInt("sat", 0, 25);
    });
    row("the factory's value, in a layer that had the main one's", "3 kelvin=5000", [](Settings &change, const Settings &) {
        change.addLayer(layerAt(3, 1))->options->set(Options::kelvin, 5000);
    });
    row("a value taken out", "", [](Settings &change, const Settings &) { change.addLayer(layerAt(0, 0))->removedOptions.emplace(true).set(Options::exposureval, 0); });
    row("keywords are merged", "0 keywordlist=a", [](Settings &change, const Settings &) {
        change.addLayer(layerAt(0, 0))->options->setString("keywordlist", 0, "a,-c");
    });
    row("other texts aren't", "0 City=-Rome, Italy", [](Settings &change, const Settings &) {
        change.addLayer(layerAt(0, 0))->options->setString("City", 0, "-Rome, Italy");
    });
    row("a new layer", "-1 -curLayer=9, 3 -layerPos=2, 5 -layerPos=3, 9 -enabled=true, 9 -layerID=9, 9 -layerPos=1, 9 -name=New", [](Settings &change, const Settings &) {
        change.addLayer(layerAt(9, 1, "New"));
        change.curLayer = 9;
    });
    row("a deleted layer", "-1 -curLayer=0, 5 -layerPos=1", [](Settings &change, const Settings &) { change.delLayers = {3}; });
    row("a deleted layer that was off", "", [](Settings &change, const Settings &) { change.delLayers = {5}; });
    row("switched on and renamed", "5 -enabled=true, 5 -name=On", [](Settings &change, const Settings &current) {
        change.addLayer(*current.layerByID(5))->setEnabled(true);
        change.layerByID(5)->name = "On";
    });
    row("moved", "3 -layerPos=2, 5 -layerPos=1", [](Settings &change, const Settings &) {
        change.addLayer(layerAt(5, 1))->setEnabled(false);
        change.addLayer(layerAt(3, 2));
    });
    row("a deleted region", "3 Bezier 1 at 0", [](Settings &change, const Settings &) {
        change.addLayer(layerAt(3, 1))->delRegions = {0};
    });
    row("a region below the others", "3 Circular 0 at 1, 3 Bezier 1 at 2, 3 Circular 7 at 0", [](Settings &change, const Settings &current) {
        std::unique_ptr<SettingsRegion> lowest = current.layerByID(3)->regionsByID.byID(0)->duplicate();
        lowest->id = 7;
        change.addLayer(layerAt(3, 1))->addRegion(std::move(lowest));
    });
    row("a new region, a changed one and one of another kind", "3 Brush 0 at 0, 3 Bezier 1 at 1, 3 BezierClone 2 at 2", [](Settings &change, const Settings &current) {
        SettingsLayer *layer = change.addLayer(layerAt(3, 1));
        layer->options->setBool("invertRegions", 0, true);
        auto brush = std::make_unique<CBrushRegion>();
        brush->id = 0;
        brush->position = 0;
        brush->addStroke({{5, 5}, {50, 60}});
        layer->addRegion(std::move(brush));
        std::unique_ptr<SettingsRegion> moved = current.layerByID(3)->regionsByID.byID(1)->duplicate();
        moved->applyTransform(QTransform::fromTranslate(5, 5));
        layer->addRegion(std::move(moved));
        auto clone = std::make_unique<BezierCloneRegion>();
        clone->id = 2;
        clone->setOffset({-3, 4});
        layer->addRegion(std::move(clone));
    });
}

/// Returns what a change has added: new stored values, and the positions of regions.
static QString brought(const QString &before, const QString &after)
{
    static const QRegularExpression region(" -region-(\\d+)-(\\w+)=.*;regionpos=(\\d+);.*");
    const QStringList old = before.split('\n');
    QStringList lines = after.split('\n');
    lines.removeIf([&](const QString &line) { return old.contains(line); });
    return lines.replaceInStrings(region, " \\2 \\1 at \\3").join(", ");
}

/// By the inverse change made in advance, and by the rows of the step after loading it from the catalog.
void SettingsModelTest::everyChangeCanBeUndone()
{
    QFETCH(MakeChange, make);
    Settings before = edited();
    before.curLayer = 3;
    Settings change(false);
    make(change, before);
    if (SettingsLayer *const sky = change.layersByID.contains(3) ? change.layerByID(3) : nullptr)
        sky->curRegion = 0;
    Settings inverse(false);
    inverse.inverse(&before, &change);
    Rows rows;
    change.toSettingsItems(rows, {1, 7}, true, &before);

    Settings after = before;
    after.update(&change, true);
    QVERIFY(text(after) != text(before));
    QTEST(brought(text(before), text(after)), "brings");
    if (const SettingsLayer *const sky = after.layerByID(3))
        QCOMPARE(sky->curRegion, change.layersByID.contains(3) ? 0 : 1);
    for (int position = 0; position < int(after.layersByID.size()); ++position) { // each position has only one layer
        const SettingsLayer *const layer = after.layerByPos(position);
        QVERIFY(layer);
        for (int place = 0; place < int(layer->regionsByID.size()); ++place)
            QCOMPARE(layer->regionsByPos()[size_t(place)]->position, place);
    }
    Settings undone = after;
    undone.update(&inverse, true);
    QCOMPARE(text(undone), text(before));
    QCOMPARE(undone.curLayer, 3);
    QCOMPARE(undone.layerByID(3)->curRegion, 1);

    Settings storedUndo(false);
    storedUndo.fromSettingsItems(rows, {}, false, false);
    undone = after;
    undone.update(&storedUndo, true);
    QCOMPARE(text(undone), text(before));

    Settings storedRedo(false);
    storedRedo.fromSettingsItems(rows, {}, false, true);
    undone.update(&storedRedo, true);
    QCOMPARE(text(undone), text(after));
}

void SettingsModelTest::undoTakesBackTheSelection()
{
    Settings settings = edited(), change(false), inverse(false);
    settings.layerByID(3)->curRegion = -1;
    change.addLayer(layerAt(3, 1))->curRegion = 1;
    inverse.inverse(&settings, &change);
    settings.update(&change, true);
    QCOMPARE(settings.layerByID(3)->curRegion, 1);
    settings.update(&inverse, true);
    QCOMPARE(settings.layerByID(3)->curRegion, -1);
}

void SettingsModelTest::regionsFitOtherPictures()
{
    Settings copied = edited();
    const auto centre = [&] { return static_cast<const CircularSettingsRegion *>(copied.layerByID(3)->regionsByID.byID(0))->center; };
    const OptionList asShot(true);
    copied.fitRegions({{1000, 800}, asShot}); // from a picture of unknown size
    QCOMPARE(centre(), QPoint(100, -20));
    copied.fitRegions({{500, 1600}, asShot});
    QCOMPARE(centre(), QPoint(50, -40));
    QCOMPARE(copied.source.picture, QSize(500, 1600));
}

void SettingsModelTest::differenceTurnsOneIntoTheOther()
{
    const Settings from = edited();
    Settings to = from;
    to.removeLayer(5);
    to.layerByID(3)->removeRegionWithID(0);
    to.mainLayer()->options->clear(to.mainLayer()->options->idFromName("exposureval", 0), 0);
    to.mainLayer()->options->setString("keywordlist", 0, "x");
    Settings change(false), result = from;
    change.diff(&from, &to);
    result.update(&change, true);
    QCOMPARE(text(result), text(to));
}

static std::unique_ptr<SettingsRegion> circle(int id)
{
    auto region = std::make_unique<CircularSettingsRegion>();
    region->id = id;
    return region;
}

void SettingsModelTest::onlyLikeChangesAreOneStep()
{
    using Fill = void (*)(Settings &change, SettingsLayer &layer);
    const Fill edits[] = {
        [](Settings &, SettingsLayer &) {},
        [](Settings &, SettingsLayer &layer) { layer.options->set(Options::exposureval, 1); },
        [](Settings &, SettingsLayer &layer) { layer.options->set(Options::sat, 1); },
        [](Settings &, SettingsLayer &layer) { layer.removedOptions.emplace(true).set(Options::sat, 1); },
        [](Settings &, SettingsLayer &layer) { layer.addRegion(circle(0)); },
        [](Settings &, SettingsLayer &layer) { layer.addRegion(circle(1)); },
        [](Settings &, SettingsLayer &layer) { layer.delRegions = {0}; },
        [](Settings &, SettingsLayer &layer) { layer.setEnabled(false); },
        [](Settings &change, SettingsLayer &) { change.addLayer(layerAt(4, 2)); },
        [](Settings &change, SettingsLayer &) { change.delLayers = {5}; },
    };
    const auto change = [](Fill fill) {
        Settings made(false);
        fill(made, *made.addLayer(layerAt(3, 1)));
        return made;
    };
    for (const Fill one : edits) {
        for (const Fill other : edits) {
            const Settings first = change(one), second = change(other);
            QCOMPARE(first.similar(&second), one == other);
        }
    }
    Settings brighter = change(edits[1]), darker = brighter;
    darker.layerByID(3)->options->set(Options::exposureval, -1);
    QVERIFY(darker.similar(&brighter)); // although the values differ
}

/// All settings are restored from their rows. Compared with themselves, only rows remain that are always written.
void SettingsModelTest::aChangeNeedsNoReference()
{
    Settings settings = edited();
    settings.mainLayer()->options->set(Options::cropleft, 0.123456);
    Rows rows, same;
    settings.toSettingsItems(rows, {1, 7}, true, nullptr);
    Settings read(false);
    read.fromSettingsItems(rows, {}, true, true);
    QCOMPARE(text(read), text(settings));
    QCOMPARE(read.mainLayer()->options->get(Options::cropleft), 0.123456);
    QCOMPARE(read.mainLayer()->options->getInt("sat"), OptionList(false).getInt("sat"));

    settings.toSettingsItems(same, {1, 7}, true, &settings);
    QCOMPARE(same.size(), 2);
}

void SettingsModelTest::badRowsAreHarmless()
{
    Rows rows;
    auto add = [&](int layer, const QString &name, const QString &value) {
        NewSettingsItem row;
        row.layer = layer;
        row.name = name;
        row.value = value;
        rows.insert(layer, row);
    };
    add(1, "-layerID", "2147483647");
    add(2, "-layerID", "2147483647");
    add(2, "-layerPos", "0");
    add(3, "-region-x-Circular", "");
    add(3, "-region-4-Global", "regionid=4");
    add(3, "nonsense", "1");
    add(-1, "-curLayer", "77");
    add(-1, "-settingsVersion", "65");
    Settings settings(false);
    settings.fromSettingsItems(rows, {}, true, true);
    QCOMPARE(settings.layersByID.size(), 4u); // includes a main layer, which the rows don't contain
    QVERIFY(settings.layersByID.contains(settings.curLayer));
    QCOMPARE(settings.settingsVersion, 65);
    QVERIFY(!settings.respectsTransform);
    QCOMPARE(settings.layerByID(3)->regionsByID.size(), 0u);
    QCOMPARE(settings.layerByID(3)->name, QString("Layer 2"));
}

void SettingsModelTest::keywordRows()
{
    Settings settings(true), change(true);
    settings.mainLayer()->options->setString("keywordlist", 0, "b,c");
    change.mainLayer()->options->setString("keywordlist", 0, "a,b,-d"); // not in the list
    Rows rows;
    change.toSettingsItems(rows, {1, 7}, false, &settings);
    QStringList texts;
    for (const NewSettingsItem &row : rows.values(0))
        texts << row.value + "<" + row.oldValue + (row.multi && row.meta ? " " : "?") + row.metaName;
    QCOMPARE(texts, (QStringList{"b<b Root of All Meta;Keywords", "a< Root of All Meta;Keywords"}));
}

void SettingsModelTest::packetsComeBack()
{
    Settings settings = edited();
    settings.curLayer = 5;
    auto brush = std::make_unique<CBrushRegion>();
    CBrushRegion::setIntensity(0.3);
    brush->addStroke({{5, 5}, {50, 60}});
    CBrushRegion::setPaintMode(CBrushRegion::Eraser);
    brush->addStroke({{7, 7}});
    CBrushRegion::setPaintMode(CBrushRegion::Normal);
    CBrushRegion::setIntensity(1);
    brush->setBlendMode(SettingsRegion::Subtractive);
    brush->setInvertsAlpha(true);
    brush->id = 7;
    settings.layerByID(3)->addRegion(std::move(brush));

    QString packet;
    QVERIFY(settings.writeToString(packet));
    Settings read(false);
    QVERIFY(read.readFromString(packet));
    QCOMPARE(text(read), text(settings));
    for (const bool isOld : {true, false}) { // the regions refer to the photo before its rotation
        settings.respectsTransform = !isOld;
        QVERIFY(settings.writeToString(packet) && read.readFromString(packet));
        QCOMPARE(read.respectsTransform, !isOld);
    }
    QVERIFY(!Settings(false).writeToString(packet));
    // Options for the whole photo are only read into the main layer, whatever a file contains
    settings.layerByID(3)->options->setString("City", 0, "Nice");
    Settings again(false);
    QVERIFY(settings.writeToString(packet) && again.readFromString(packet));
    QVERIFY(again.mainLayer()->options->contains("City", 0) && !again.layerByID(3)->options->contains("City", 0));
}

void SettingsModelTest::optionsOfAbsentPluginsStayInTheirLayers()
{
    const QByteArray ns = XmpNamespaces::topLevel.uri, path = "zol:settings/";
    const auto strength = [&path](int item) {
        return path + "zset:layers[" + QByteArray::number(item) + "]/zlay:options/zopt:Noise.strength";
    };
    XmpPacket before, after;
    edited().exportXMP(before, path, ns);
    before.set(ns, strength(1), "one");
    before.set(ns, strength(2), "two");

    Settings settings(false);
    CarriedByLayer carried;
    QVERIFY(settings.importXMP(before, path, ns, &carried));
    settings.removeLayer(SettingsLayer::mainID); // the remaining layers move up
    settings.exportXMP(after, path, ns, carried);
    QCOMPARE(after.get(ns, strength(1)).value_or(QString()), "two");
    QVERIFY(!after.has(ns, strength(2)));
}

void SettingsModelTest::strangePackets_data()
{
    QTest::addColumn<QString>("from");
    QTest::addColumn<QString>("to");
    QTest::addColumn<bool>("readable");
    QTest::addColumn<int>("layers");
    QTest::newRow("a later version") << R"(settingsVersion="66")" << R"(settingsVersion="68")" << true << 1;
    QTest::newRow("no packet") << "<" << "(" << false << 0;
    QTest::newRow("a packet of something else") << "zol:settings" << "zol:others" << false << 0;
    QTest::newRow("two layers at one position") << R"(layerPos="2")" << R"(layerPos="1")" << true << 3;
    QTest::newRow("a layer far away") << R"(layerPos="2")" << R"(layerPos="1000000000")" << true << 3;
    QTest::newRow("no adjustments") << "zlay:options" << "zlay:others" << true << 3;
    QTest::newRow("a region far away") << R"(center=")" << R"(center="2147483647,-2147483648" zreg:was=")" << true << 3;
    QTest::newRow("no current layer") << R"(curLayer="0")" << R"(curLayer="9")" << true << 3;
    QTest::newRow("unknown region") << R"(type="Circular")" << R"(type="Global")" << true << 3;
}

void SettingsModelTest::strangePackets()
{
    QFETCH(QString, from);
    QString packet;
    edited().writeToString(packet);
    QVERIFY(packet.contains(from));
    Settings settings(false);
    QFETCH(QString, to);
    QTEST(settings.readFromString(packet.replace(from, to)), "readable");
    QTEST(int(settings.layersByID.size()), "layers");
    if (settings.layersByID.empty())
        return;
    QCOMPARE(settings.curLayer, 0);
    for (int position = 0; position < int(settings.layersByID.size()); ++position)
        QVERIFY(settings.layerByPos(position));
    QVERIFY(settings.mainLayer()->options);
    for (const auto &[id, layer] : settings.layersByID)
        for (const SettingsRegion *const region : layer.regionsByPos())
            QVERIFY(region->maskBounds().isValid());
}

void SettingsModelTest::metadataNodes()
{
    Settings settings(true);
    settings.mainLayer()->options->setString("keywordlist", 0, "tree,animals;dog");
    settings.mainLayer()->options->setInt("rating", 0, 3);
    settings.mainLayer()->options->setString("Date", 0, "2024-05-01 10:30:00");
    QMap<QString, MetaChildItem> nodes;
    settings.metaPaths(nodes, false);
    QStringList found;
    for (const auto &[path, node] : nodes.asKeyValueRange())
        found << path.mid(17) + (node.implied ? "*" : "");
    QCOMPARE(found, (QStringList{"*", "EXIF*", "EXIF;Date/Time*", "EXIF;Date/Time;2024*", "EXIF;Date/Time;2024;05*",
                                 "EXIF;Date/Time;2024;05;01*", "Keywords*", "Keywords;animals*", "Rating"}));
    QCOMPARE(settings.multiMetaTypes(), QString("'KW'"));
    // These changes update lists of photos
    QVERIFY(changesMetadata(nullptr) && changesMetadata(&settings));
    Settings look(true);
    look.mainLayer()->options->set(Options::exposureval, 1);
    QVERIFY(!changesMetadata(&look));
    look.mainLayer()->removedOptions.emplace(true).set(Options::rating, 0);
    QVERIFY(changesMetadata(&look));
}

void SettingsModelTest::pluginsSeeLayersByTheirPlace()
{
    Settings settings = edited();
    settings.curLayer = 5;
    const PluginImageSettings_0 &view = *settings.proxy();
    QCOMPARE(std::pair(view.count(), view.currentLayer()), std::pair(3, 2));
    bool isHeld = false;
    const auto exposure = [&](int layer) { return view.options(layer)->getDouble(Options::exposureval.id, 0, isHeld); };
    QCOMPARE(std::pair(exposure(0), exposure(1)), std::pair(0.25, -1.0));
    QVERIFY(isHeld && !view.options(3));
}

/// All types of regions, as stored in sidecars and catalogs.
void SettingsModelTest::regionsAsTexts()
{
    const QString shape = "pos=100,50;feather=12;points=0,0 30,5 10,40;", turned = "pos=100,200;feather=24;points=0,0 -10,60 -80,20;", heals = "cloneOffset=-20,9;compositionMode=1;",
                  turnedSource = "cloneOffset=-18,-40;compositionMode=1;";
    const struct { const char *kind, *shown; QString fields, turned; } kinds[] = {
        {"Circular", "Circle 1", "center=70,40;rad1=30;rad2=45;", "center=120,140;rad1=60;rad2=90;"},
        {"Polygon", "Polygon 1", shape, turned},
        {"Bezier", "Curve 1", shape, turned},
        {"Brush", "Brush 1", shape + "strokes=0 400 1 5,5 50,5 50,60|;", turned + "strokes=0 800 1 -10,10 -10,100 -120,100|;"},
        {"PolygonClone", "Polygon Heal 1", shape + heals, turned + turnedSource},
        {"BezierClone", "Curve Heal 1", shape + heals, turned + turnedSource},
        // The maximum size of a heal region.
        {"CircleClone", "Circle Heal 1", "center=70,40;rad1=30;rad2=45;" + heals, "center=120,140;rad1=50;rad2=90;" + turnedSource}};
    for (const auto &[kind, shown, fields, afterTurn] : kinds) {
        const std::unique_ptr<SettingsRegion> region = SettingsRegion::create(kind);
        region->id = 3;
        region->position = 2;
        region->setName(region->genericName() + " 1");
        region->setBlendMode(region->clones() ? SettingsRegion::Additive : SettingsRegion::Subtractive);
        region->setEnabled(false);
        if (auto *const circle = dynamic_cast<CircularSettingsRegion *>(region.get())) {
            circle->center = {70, 40};
            circle->setRadii(30, 45);
        }
        if (auto *const drawn = dynamic_cast<CShapeRegion *>(region.get())) {
            drawn->setPos({100, 50});
            drawn->setFeatherRadius(12);
            // A double click ends the shape.
            for (const QPoint point : {QPoint(0, 0), QPoint(30, 5), QPoint(10, 40), QPoint(10, 40)})
                drawn->addPoint(point, -1);
        }
        if (auto *const brush = dynamic_cast<CBrushRegion *>(region.get())) {
            CBrushRegion::setBrushSize(400);
            brush->addStroke({{5, 5}, {6, 5}, {50, 5}, {50, 60}}); // the second point is redundant
        }
        if (auto *const clone = dynamic_cast<ICloneRegion *>(region.get())) {
            clone->setOffset({-20, 9});
            clone->setCompositionMode(ICloneRegion::Heal);
        }
        const QString common = QString("regionVersion=1;type=%1;regionid=3;regionpos=2;name=%2 1;enabled=False;blendMode=%3;")
                                   .arg(kind, region->genericName()).arg(int(!region->clones()));
        QCOMPARE(region->toString(), common + fields);
        QCOMPARE(region->shownName(), shown);
        region->setName("Left eye");
        QCOMPARE(region->shownName(), "Left eye");
        region->setName(region->genericName() + " 1");
        const std::unique_ptr<SettingsRegion> read = SettingsRegion::create(kind);
        read->fromString("strokes=0 9 1 1,1|;");
        read->fromString(region->toString());
        QCOMPARE(read->toString(), region->toString());
        const std::unique_ptr<SettingsRegion> old = SettingsRegion::create(kind);
        old->fromString("regionid=3;regionpos=2;"); // without a name
        QCOMPARE(old->name(), region->genericName() + " 2");
        read->applyTransform(QTransform(0, 2, -2, 0, 200, 0)); // as if the picture were rotated and twice as large
        read->fromString(read->toString());
        QCOMPARE(read->toString(), common + afterTurn);
    }
}

void SettingsModelTest::everyEditOfAShapeShows()
{
    CPolygonRegion shape;
    const struct
    {
        std::function<void()> edit;
        const char *points;
    } edits[] = {
        {[&] { shape.addPoint({10, 20}, -1); }, "10,20"},
        {[&] { shape.addPoint({90, 20}, -1); }, "10,20 90,20"},
        {[&] { shape.addPoint({50, 0}, 1); }, "10,20 50,0 90,20"},
        {[&] { shape.addPoint({50, 80}, 9); }, "10,20 50,0 90,20 50,80"},
        {[&] { shape.setPoint(1, {50, 5}); }, "10,20 50,5 90,20 50,80"},
        {[&] { shape.removePoint(0); }, "50,5 90,20 50,80"},
        {[&] { shape.setFeatherRadius(33); }, "50,5 90,20 50,80"},
        {[&] { shape.setPos({7, 8}); }, "50,5 90,20 50,80"},
        {[&] { shape.fromString("points=1,2 3 x,4 5,y 6,7;"); }, "1,2 6,7"}, // invalid points are ignored
    };
    for (const auto &[edit, points] : edits) {
        const QString before = shape.getCacheID(); // identifies the cached mask
        edit();
        QVERIFY(shape.getCacheID() != before);
        QVERIFY2(shape.toString().contains(QString(";points=%1;").arg(points)), qPrintable(shape.toString()));
    }
    shape.setFeatherRadius(1); // the minimum is higher
    QCOMPARE(shape.getFeatherRadius(), 33);
}

/// Returns a mask as tiles at this mip level would use it.
static SettingsRegion::MaskReader drawn(const CShapeRegion &shape, int mip = 0, QSize picture = {1000, 800})
{
    const DrawnMask drawing = shape.drawing();
    return [mask = drawing.draw(drawing.levelFor(mip), picture)](QPointF first, QPointF step, int count, quint16 *values) {
        mask->row(first, step, count, values);
    };
}
static int valueAt(const SettingsRegion::MaskReader &mask, QPointF place)
{
    quint16 value = 1; // every mask must replace this value
    mask(place, {}, 1, &value);
    return value;
}

void SettingsModelTest::masksOfShapes()
{
    MaskPiece piece(12);
    for (int i = 0; i < 144; ++i)
        piece.values[size_t(i)] = i % 12 >= 4 && i % 12 < 8 ? 255 : 0;
    CBlurRowAsset::run(piece, 6);
    const int softened[] = {26, 38, 56, 82, 120, 138, 139, 123, 87, 63, 50, 43};
    for (int i = 0; i < 12; ++i)
        QVERIFY(std::abs(piece.values[size_t(24 + i)] - float(softened[i])) < 1.5f);

    CPolygonRegion square;
    square.setPos({300, 300});
    for (const QPoint corner : {QPoint(0, 0), QPoint(50, 0), QPoint(50, 50), QPoint(0, 50)})
        square.addPoint(corner, -1);
    QCOMPARE(square.boundingRect(), QRectF(300, 300, 50, 50));
    for (const int feather : {2, 40, 400}) {
        square.setFeatherRadius(feather);
        for (const int mip : {0, 2}) {
            const auto mask = drawn(square, mip);
            QVERIFY(valueAt(mask, {325, 325}) > 62000); // also if the feather is wider than the shape
            QVERIFY(valueAt(mask, {325 + 3.0 * feather + 30, 325}) < 2000);
        }
    }
    square.setFeatherRadius(10);
    const QString id = square.getCacheID();
    const std::unique_ptr<SettingsRegion> copy = square.duplicate();
    QCOMPARE(static_cast<CShapeRegion &>(*copy).getCacheID(), id);
    square.setPos({0, 0});
    QVERIFY(square.getCacheID() != id);

    // A star is filled, even where its lines cross. A curve bends outwards beyond the straight lines.
    CPolygonRegion star;
    CBezierRegion curve;
    for (int i = 0; i < 5; ++i)
        star.addPoint({int(300 + 100 * std::sin(i * 0.8 * M_PI)), int(300 - 100 * std::cos(i * 0.8 * M_PI))}, -1);
    for (const QPoint corner : {QPoint(200, 200), QPoint(400, 200), QPoint(400, 400), QPoint(200, 400)})
        curve.addPoint(corner, -1);
    star.setFeatherRadius(2);
    curve.setFeatherRadius(2);
    QCOMPARE(valueAt(drawn(star), {300, 300}), 65535);
    for (const QPoint side : {QPoint(0, -1), QPoint(1, 0), QPoint(0, 1), QPoint(-1, 0)}) {
        QCOMPARE(valueAt(drawn(curve), QPoint(300, 300) + 115 * side), 65535);
        QCOMPARE(valueAt(drawn(curve), QPoint(300, 300) + 140 * side), 0);
    }

    // From a damaged sidecar: the shape extends far to the right
    square.addPoint({2000000000, 25}, 2);
    QCOMPARE(valueAt(drawn(square), {900, 25}), 65535);
    QCOMPARE(valueAt(drawn(square), {900, 100}), 0);
}

void SettingsModelTest::masksOfStrokes()
{
    CBrushRegion brush;
    brush.setPos({10, 0});
    brush.setFeatherRadius(2);
    CBrushRegion::setBrushSize(20);
    QList<QPoint> line;
    for (int x = 50; x <= 450; x += 2)
        line.append({x, 50});
    brush.addStroke(line);
    QCOMPARE(brush.strokes()[0].points.size(), 2);
    CBrushRegion::setIntensity(0.5);
    brush.addStroke({{100, 200}});
    CBrushRegion::setPaintMode(CBrushRegion::Eraser);
    brush.addStroke({{100, 50}, {150, 50}});
    CBrushRegion::setPaintMode(CBrushRegion::Normal);
    CBrushRegion::setIntensity(1);
    const QList<QPoint> wedges[] = {{{800, 330}, {820, 60}, {840, 330}}, {{30, 440}, {50, 740}, {70, 440}}};
    for (const QList<QPoint> &wedge : wedges)
        brush.addStroke(wedge);

    const auto mask = drawn(brush);
    const struct { QPointF place; int value; } expected[] = {
        {{70, 50}, 65535}, {{400, 50}, 65535}, {{70, 64}, 0}, {{110, 200}, 32768}, {{110, 215}, 0}, {{130, 50}, 32768}, {{900, 700}, 0}};
    for (const auto &[place, value] : expected)
        QVERIFY(std::abs(valueAt(mask, place) - value) < 2);
    for (const QList<QPoint> &wedge : wedges)
        for (int i = 0; i < 100; ++i) // along both sides
            QVERIFY(valueAt(mask, QLineF(wedge[i / 50], wedge[i / 50 + 1]).pointAt(i % 50 / 50.0) + QPointF(10, 0)) > 65000);

    CBrushRegion::setPaintMode(CBrushRegion::Eraser);
    brush.addStroke({{2000, 50}}); // doesn't extend the region
    CBrushRegion::setPaintMode(CBrushRegion::Normal);
    QCOMPARE(brush.boundingRect(), QRectF(30, 40, 830, 710));

    CBrushRegion softAndFine; // because of the fine stroke, the mask is drawn without a margin
    softAndFine.setFeatherRadius(40);
    for (const int size : {80, 2}) {
        CBrushRegion::setBrushSize(size);
        softAndFine.addStroke({{200, 200}});
    }
    QVERIFY(valueAt(drawn(softAndFine), {150, 200}) > 8000);
}

/// On a picture at half size, moved by 10 pixels.
void SettingsModelTest::masksJoin()
{
    BImage alpha(1, 100, 80, 1, 2, true, 8);
    const QTransform toAlpha = QTransform::fromTranslate(10, 0).scale(0.5, 0.5);
    const auto at = [&](int x, int y) { return alpha.origin16[y * (alpha.rowBytes / 2) + x]; };

    CircularSettingsRegion circle;
    circle.center = {0, 40}; // at (10, 20) in the image
    circle.setRadii(20, 40);
    alpha.clear(0, 0, 0);
    AutoUser user;
    circle.joinMask(alpha, toAlpha, circle.maskReader(user, 1, {1000, 800}), 0.5, false);
    QCOMPARE(at(10, 20), 32768);
    QCOMPARE(at(-8, 20), at(27, 20)); // the mask extends into the padding
    QVERIFY(at(-4, 20) > 0 && at(-4, 20) < 32768);
    QCOMPARE(at(31, 20), 0);

    CPolygonRegion square; // (40, 20) to (80, 60) in the image
    square.setFeatherRadius(8);
    square.setPos({60, 40});
    for (const QPoint corner : {QPoint(0, 0), QPoint(80, 0), QPoint(80, 80), QPoint(0, 80)})
        square.addPoint(corner, -1);
    square.joinMask(alpha, toAlpha, drawn(square, 1), 1, false);
    QCOMPARE(at(60, 40), 65535);
    QVERIFY(std::abs(at(39, 40) + at(40, 40) - 65535) < 6000); // the edge is in the middle of the feather
    QVERIFY(at(32, 40) < 600);
    QCOMPARE(at(10, 20), 32768);

    const std::unique_ptr<SettingsRegion> hole = square.duplicate();
    hole->setBlendMode(SettingsRegion::Subtractive);
    hole->joinMask(alpha, toAlpha, drawn(square, 1), 1, false);
    QCOMPARE(at(60, 40), 0);
    alpha.clear(65535, 0, 0);
    square.joinMask(alpha, toAlpha, drawn(square, 1), 1, true);
    QCOMPARE(at(60, 40), 0);
    QCOMPARE(at(5, 5), 65535);
}

GLINTMARK_TEST(SettingsModelTest)
#include "SettingsModelTest.moc"
