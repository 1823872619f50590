#include "ui/HotPhoto.h"
#include "ui/Made.h"

#include "Commands/settings/Edits.h"
#include "settings/edits/Rotation.h"
#include "support/Shown.h"
#include "ui/crop/CropEdits.h"
#include "ui/crop/CropFrame.h"
#include "ui/dialogs/crop/CropSettings.h"
#include "ui/crop/CropToolWidget.h"
#include "ui/crop/StraightenTool.h"
#include "ui/style/Icons.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDoubleSpinBox>
#include <QInputDialog>
#include <QLineF>
#include <QPushButton>
#include <QToolButton>
#include <QtMath>

/// Cropping and straightening.
class CropTest : public QObject
{
    Q_OBJECT

private slots:
    void eachPartOfTheFrameIsTakenHoldOf();
    void theFrameFollowsThePointer_data();
    void theFrameFollowsThePointer();
    void theFrameGrows();
    void theFrameStaysInATurnedPhoto();
    void aLineBecomesLevelOrUpright();
    void presetsAreReadBack();
    void theToolsEditThePhoto();
    void aCropOfTheWholePhotoHasTheUsualName_data();
    void aCropOfTheWholePhotoHasTheUsualName();
    void thePanelShowsAndEditsTheCrop();
};

/// Checks every ten pixels in and around the frame what a click would grab.
void CropTest::eachPartOfTheFrameIsTakenHoldOf()
{
    const CropFrame frame{{20, 20, 60, 40}, {110, 90}};
    QStringList map;
    for (int y = 0; y < 90; y += 10) {
        map += QString();
        for (int x = 0; x < 110; x += 10)
            map.last() += QStringLiteral("↖↑↗←o→↙↓↘.")[frame.gripAt(QPointF(x, y), 12)];
    }
    QCOMPARE(map, TestSupport::lines(R"(
        ...........
        ..↖.....↗..
        .↖↖↖↑↑↑↗↗↗.
        ..↖ooooo↗..
        ..←ooooo→..
        ..↙ooooo↘..
        .↙↙↙↓↓↓↘↘↘.
        ..↙.....↘..
        ...........)"));
}

void CropTest::theFrameFollowsThePointer_data()
{
    QTest::addColumn<int>("grip");
    QTest::addColumn<QPointF>("from");
    QTest::addColumn<QPointF>("to");
    QTest::addColumn<double>("ratio");
    QTest::addColumn<QRectF>("result");
    const auto row = [](const char *name, int grip, QPointF from, QPointF to, double ratio, QRectF result) { QTest::newRow(name) << grip << from << to << ratio << result; };
    row("corner, ratio", CropFrame::BottomRight, {400, 300}, {460, 305}, 1.5, {100, 100, 360, 240});
    row("corner, upright ratio", CropFrame::BottomRight, {400, 300}, {460, 420}, 0.5, {100, 100, 160, 320});
    row("corner, free", CropFrame::TopLeft, {103, 102}, {53, 112}, 0, {50, 110, 350, 190});
    row("corner past the other", CropFrame::TopLeft, {100, 100}, {500, 400}, 0, {400, 300, 100, 100});
    row("corner, no more room", CropFrame::BottomRight, {400, 300}, {2000, 300}, 1.5, {100, 100, 900, 600});
    row("corner, no more room below", CropFrame::BottomRight, {400, 300}, {400, 2000}, 0, {100, 100, 300, 700});
    row("side, upright ratio, no more room", CropFrame::Right, {400, 200}, {1000, 200}, 0.5, {100, 0, 400, 800});
    row("side, ratio", CropFrame::Bottom, {200, 300}, {200, 400}, 1.5, {25, 100, 450, 300});
    row("side past the edge", CropFrame::Left, {100, 200}, {-50, 200}, 0, {0, 100, 400, 200});
    row("moved past the edge", CropFrame::Inside, {200, 200}, {2000, 0}, 0, {700, 0, 300, 200});
    row("moved past the lower edge", CropFrame::Inside, {200, 200}, {0, 2000}, 0, {0, 600, 300, 200});
    row("drawn anew", CropFrame::Nothing, {600, 700}, {500, 650}, 0, {500, 650, 100, 50});
}

void CropTest::theFrameFollowsThePointer()
{
    QFETCH(int, grip);
    QFETCH(QPointF, from);
    QFETCH(QPointF, to);
    QFETCH(double, ratio);
    QFETCH(QRectF, result);
    const CropFrame frame{{100, 100, 300, 200}, {1000, 800}};
    QCOMPARE(frame.dragged(CropFrame::Grip(grip), from, to, ratio).rect, result);
}

void CropTest::theFrameGrows()
{
    const struct { QRectF before; double by, ratio; QRectF result; } cases[] = {
        {{100, 100, 300, 200}, 50, 0, {75, 75, 350, 250}},
        {{100, 100, 300, 200}, 60, 1.5, {70, 80, 360, 240}},
        {{100, 100, 100, 200}, 60, 0.5, {85, 70, 130, 260}},
        {{600, 100, 300, 200}, 400, 0, {300, 0, 700, 600}}, // moved to where there is enough space
        {{100, 100, 300, 200}, 2000, 1.5, {0, 0, 1000, 667}},
        {{100, 100, 30, 20}, -50, 0, {100, 100, 30, 20}},
        {{}, -50, 0, {25, 25, 950, 750}}, // without a frame, starts from the whole photo
    };
    for (const auto &[before, by, ratio, result] : cases)
        QCOMPARE((CropFrame{before, {1000, 800}}.enlarged(by, ratio).rect.toRect()), result.toRect());
}

void CropTest::theFrameStaysInATurnedPhoto()
{
    const CropFrame frame{{400, 400, 200, 200}, {1000, 1000}, QPolygonF({{500, 0}, {1000, 500}, {500, 1000}, {0, 500}})};
    const struct { CropFrame::Grip grip; QPointF from, to; double ratio; QRectF result; } drags[] = {
        {CropFrame::Right, {600, 500}, {1000, 500}, 0, {400, 400, 500, 200}},
        {CropFrame::Top, {500, 400}, {500, 0}, 1, {300, 200, 400, 400}},
        {CropFrame::BottomRight, {600, 600}, {1000, 900}, 1, {400, 400, 350, 350}},
        {CropFrame::BottomRight, {600, 600}, {1000, 700}, 0, {400, 400, 400, 300}},
        {CropFrame::TopLeft, {400, 400}, {300, 0}, 0, {300, 200, 300, 400}},
        {CropFrame::Inside, {500, 500}, {1000, 500}, 0, {700, 400, 200, 200}},
        {CropFrame::Inside, {500, 500}, {800, 700}, 0, {600, 500, 200, 200}}, // moves along the edge
        {CropFrame::Nothing, {0, 0}, {500, 400}, 0, {250, 250, 250, 150}},
    };
    for (const auto &[grip, from, to, ratio, result] : drags)
        QCOMPARE(frame.dragged(grip, from, to, ratio).rect.toRect(), result.toRect());
    const CropFrame touching{{600, 200, 100, 100}, frame.picture, frame.outline};
    QCOMPARE(touching.dragged(CropFrame::Bottom, {650, 300}, {650, 900}, 1).rect, touching.rect);
    QCOMPARE(frame.enlarged(1000, 0).rect.toRect(), QRect(250, 250, 500, 500));
    QCOMPARE(frame.placed({600, 600}, {900, 500}).rect.toRect(), QRect(250, 250, 500, 500));

    // If a crop already extends beyond the corners, its other sides stay unchanged
    const CropFrame stored{{200, 200, 600, 600}, frame.picture, frame.outline};
    QCOMPARE(stored.dragged(CropFrame::Right, {800, 500}, {700, 500}, 0).rect, QRectF(200, 200, 500, 600));
    QCOMPARE(stored.dragged(CropFrame::Right, {800, 500}, {900, 500}, 0).rect, stored.rect);
}

void CropTest::aLineBecomesLevelOrUpright()
{
    const auto line = [](double degrees) { return QLineF(0, 0, 100 * std::cos(qDegreesToRadians(degrees)), 100 * std::sin(qDegreesToRadians(degrees))); };
    const struct { double line, now, result; bool isMirrored = false; } cases[] = {{10, 0, -10}, {190, 0, -10}, {3, 5, 2}, {80, 0, 10}, {-100, 0, 10}, {-30, 30, -30},
                                                                                   {10, 0, 10, true}, {3, 5, 8, true}};
    for (const auto &test : cases)
        QVERIFY(std::abs(StraightenTool::newAngle(line(test.line), test.now, test.isMirrored) - test.result) < 1e-9);
}

void CropTest::presetsAreReadBack()
{
    CropSettings preset{"%1 wide", 16, 9, 187.5, true}, read;
    QCOMPARE(preset.toString(), "%1 wide;16;9;187.5;Aspect");
    QVERIFY(read.fromString(preset.toString()) && read.toString() == preset.toString());
    for (const char *text : {"A;;3;1;Size", "a;b;16;9;1;Size", ""})
        QVERIFY(!read.fromString(text));
    QVERIFY(!CropSettings::isName("a;b") && !CropSettings::isName("  "));
    const auto alike = [](const CropSettings &a, const CropSettings &b) { return CropSettings::settingsCompatible(a, b); };
    QVERIFY(alike({"", 3, 2, 1, true}, {"", 2000, 3000, 1, false}));
    for (const auto &[width, height] : {std::pair(3, 4), {4, 2}, {8, 3}}) // sizes in pixels must match exactly
        QVERIFY(!alike({"", 4, 3, 1, false}, {"", double(width), double(height), 1, false}));
    QVERIFY(!alike({}, {}));
}

void CropTest::theToolsEditThePhoto()
{
    HotPhoto photo({1000, 800});
    CropToolWidget panel;
    // For example, changed in the preferences.
    for (const QList<CropSettings> &presets : {QList<CropSettings>{{"Banner", 3, 1, 300, true}}, {}}) {
        QVERIFY(CropPresets::save(presets));
        QCOMPARE(std::ranges::count_if(panel.findChildren<QComboBox *>(), [](const QComboBox *choice) { return choice->findText("Banner") > 0; }), presets.size());
    }
    const auto value = [&](const Option<double> &option) { return photo.options().get(option); };
    QVERIFY(CropEdits::rect().isEmpty());
    QCOMPARE(CropEdits::ratio(), 1.25); // the aspect ratio of the photo
    CropEdits::setRect({100, 100, 300, 240});
    QTRY_COMPARE(CropEdits::rect(), QRectF(100, 100, 300, 240));
    CropEdits::choose({"", 3, 2, 300, true});
    CropEdits::setRect({100, 100, 360, 240});
    QTRY_COMPARE(value(Options::croppercent), 0.36);
    QCOMPARE(value(Options::cropleft), 0.1);
    QCOMPARE(value(Options::croptop), 0.125);
    QCOMPARE(value(Options::cropdpi), 120.0);

    CropEdits::reshape({"", 2, 3, 0, true}, true, "Upright");
    QTRY_COMPARE(CropEdits::rect(), QRectF(160, 40, 240, 360));
    CropEdits::fit();
    QTRY_COMPARE(CropEdits::rect(), QRectF(233, 0, 533, 800));
    CropEdits::choose({"", 800, 800, 1, false});
    QTRY_COMPARE(CropEdits::rect(), QRectF(100, 0, 800, 800));

    // Switching from pixels back to a ratio restores the previous one. If there was none, one unit is 300 pixels.
    auto *const units = panel.findChildren<QComboBox *>().last();
    const auto choose = [units](int place) {
        units->setCurrentIndex(place);
        emit units->activated(place);
    };
    QTRY_COMPARE(units->currentIndex(), 1);
    choose(0);
    QTRY_COMPARE(value(Options::cropwidth), 800 / 300.0);
    CropEdits::choose({"", 4, 3, 300, true});
    QTRY_COMPARE(CropEdits::rect(), QRectF(0, 25, 1000, 750));
    QTRY_COMPARE(value(Options::cropwidth), 4.0); // so that the panel shows it, too
    choose(1);
    QTRY_COMPARE(value(Options::cropwidth), 1000.0);
    choose(0);
    QTRY_COMPARE(value(Options::cropwidth), 4.0);
    QCOMPARE(CropEdits::rect(), QRectF(0, 25, 1000, 750));
    choose(1);
    QTRY_COMPARE(value(Options::cropwidth), 1000.0);
    for (auto *const button : panel.findChildren<QToolButton *>())
        if (button->toolTip() == "Switch height and width")
            button->click();
    QTRY_COMPARE(value(Options::cropwidth), 750.0);
    choose(0);
    QTRY_COMPARE(value(Options::cropwidth), 3.0);
    CropEdits::choose({"", 800, 800, 1, false});
    QTRY_COMPARE(CropEdits::rect(), QRectF(100, 0, 800, 800));
    QTRY_COMPARE(value(Options::cropwidth), 800.0);
    emit Desk::instance().photo.aboutToChange(); // the new photo has no previous ratio
    choose(0);
    QTRY_COMPARE(value(Options::cropwidth), 3.2);
    CropEdits::choose({"", 800, 800, 1, false});
    QTRY_COMPARE(CropEdits::rect(), QRectF(100, 0, 800, 800));

    // The frame keeps its position in the photo when this is rotated
    const auto turn = [](double angle) { Edits::mainLayer("Rotate", [angle](OptionList &options) { options.set(Options::rotateangle, angle); }); };
    turn(90);
    CropEdits::setRect({500, 700, 100, 100});
    QTRY_COMPARE(CropEdits::rect(), QRectF(500, 700, 100, 100));
    turn(180);
    QTRY_VERIFY((CropEdits::rect().center() - QPointF(250, 550)).manhattanLength() < 3);
    const QString last = photo.lastStep();
    CropEdits::setRect({0, 0, qQNaN(), 100});
    QCOMPARE(photo.lastStep(), last);

    // Cancelling restores the previous crop, adapted to the current angle of the photo
    turn(0);
    CropEdits::setRect({300, 300, 300, 200});
    QTRY_COMPARE(CropEdits::rect(), QRectF(300, 300, 300, 200));
    CropEdits::begin();
    const int steps = Commander::the()->index();
    CropEdits::takeBack(); // does nothing
    const AssetPtr<LoadedPhoto> edited = Commander::the()->hotPhoto(), other(new LoadedPhoto(PhotoCatalog::addVersion(photo.catalog.master("photo.jpg"))->dbId()));
    QCOMPARE(PhotoCatalog::load(other), 0);
    Commander::the()->setHotness(other);
    CropEdits::takeBack(); // does nothing in another photo, either
    Commander::the()->setHotness(edited);
    QCOMPARE(Commander::the()->index(), steps);
    CropEdits::choose({"", 1, 1, 1, true});
    turn(10);
    CropEdits::takeBack();
    QTRY_COMPARE(photo.lastStep(), "Cancel Crop");
    QTRY_COMPARE(CropEdits::rect().size(), QSizeF(300, 200));
    const QSize whole(1000, 800);
    const QPointF middle = rotationTransform(qDegreesToRadians(10.0), whole).map(QPointF(450, 400));
    QVERIFY((CropEdits::rect().center() - middle).manhattanLength() < 3);
    Edits::beginStep();
    CropEdits::fit(); // as large as possible in the rotated photo
    QTRY_COMPARE(photo.lastStep(), "Fit Crop");
    const QRectF fitted = rotationTransform(qDegreesToRadians(10.0), whole).inverted().mapRect(CropEdits::rect());
    QVERIFY2(QRectF({}, whole).adjusted(-2, -2, 2, 2).contains(fitted) && fitted.width() > 995, qPrintable(QString::number(fitted.width())));
    Commander::the()->undo();
    turn(0);
    CropEdits::begin();
    CropEdits::choose({"", 1, 1, 1, true});
    Edits::mainLayer("Mirror", [](OptionList &options) { options.set(Options::bMirrorOn, true); });
    CropEdits::takeBack();
    QTRY_COMPARE(CropEdits::rect().size(), QSizeF(300, 200));
    QVERIFY((CropEdits::rect().center() - QPointF(550, 400)).manhattanLength() < 3);

    while (Commander::the()->canUndo())
        Commander::the()->undo();
    QTRY_VERIFY(CropEdits::rect().isEmpty());
}

void CropTest::aCropOfTheWholePhotoHasTheUsualName_data()
{
    QTest::addColumn<bool>("isUpright");
    QTest::newRow("wide") << false;
    QTest::newRow("upright") << true;
}

void CropTest::aCropOfTheWholePhotoHasTheUsualName()
{
    QFETCH(const bool, isUpright);
    HotPhoto photo(isUpright ? QSize(267, 402) : QSize(402, 267));
    QVERIFY(CropPresets::save({{"3 : 2", 3, 2, 300, true}}));
    CropToolWidget panel;
    const auto shown = [&panel] {
        const QList<QDoubleSpinBox *> fields = panel.findChildren<QDoubleSpinBox *>();
        return fields[0]->cleanText() + u':' + fields[1]->cleanText();
    };
    Edits::mainLayer("Rotate", [](OptionList &options) { options.set(Options::rotateangle, 2); });
    QTRY_COMPARE(photo.options().get(Options::cropwidth), isUpright ? 89.0 : 134.0);
    QTRY_COMPARE(shown(), isUpright ? "2.00:3.00" : "3.00:2.00");
    CropEdits::reshape({"", 1.506, 1, 0, true}, true, "Shape"); // a ratio entered by the user
    QTRY_COMPARE(shown(), "1.51:1.00");
}

void CropTest::thePanelShowsAndEditsTheCrop()
{
    HotPhoto photo({1000, 800});
    QVERIFY(CropPresets::save({{"Print", 3, 2, 300, true}, {"Screen", 640, 400, 1, false}, {"Large Print", 6, 4, 300, true}}));
    CropToolWidget panel;
    const QList<QDoubleSpinBox *> fields = panel.findChildren<QDoubleSpinBox *>();
    const QList<QComboBox *> lists = panel.findChildren<QComboBox *>();
    const auto button = [&](const char *tip) {
        const QList<QAbstractButton *> all = panel.findChildren<QAbstractButton *>();
        return *std::ranges::find(all, QString(tip), &QAbstractButton::toolTip);
    };
    auto *const box = panel.findChild<QCheckBox *>();
    auto *const lock = button("Lock height and width aspect ratio");
    const auto shown = [&] {
        return QStringList{box->isChecked() ? "on" : "off", lists[0]->currentText(), fields[0]->cleanText(), fields[1]->cleanText(), lists[1]->currentText(),
                           lock->isChecked() ? "locked" : "free"}.join(u' ');
    };
    const auto choose = [&](int preset) {
        return [=] {
            lists[0]->setCurrentIndex(preset);
            emit lists[0]->activated(preset);
        };
    };
    const auto turnTo = [&](int units) {
        return [=] {
            lists[1]->setCurrentIndex(units);
            emit lists[1]->activated(units);
        };
    };
    const auto enter = [&](int field, double value) {
        return [=] {
            Edits::beginStep();
            fields[field]->setValue(value);
        };
    };
    const struct
    {
        std::function<void()> gesture;
        const char *step, *shown;
        QRect rect;
    } steps[] = {
        // The aspect ratio of the photo.
        {[&] { box->click(); }, "Enable/Disable Crop", "on Custom 5.00 4.00 Aspect locked", {0, 0, 1000, 800}},
        {enter(0, 2), "Set crop width", "on Custom 2.00 4.00 Aspect locked", {300, 0, 400, 800}},
        // Although the first preset has the same aspect ratio.
        {choose(3), "Select crop size", "on Large Print 6.00 4.00 Aspect locked", {0, 67, 1000, 667}},
        {[] {
             Edits::beginStep();
             CropEdits::setRect({60, 40, 600, 400});
         }, "Adjust crop", "on Large Print 6.00 4.00 Aspect locked", {60, 40, 600, 400}},
        {choose(1), "Select crop size", "on Print 3.00 2.00 Aspect locked", {0, 67, 1000, 667}},
        {turnTo(1), "Adjust Crop Units", "on Custom 1000 667 Pixels locked", {0, 67, 1000, 667}},
        {enter(0, 500), "Set crop width", "on Custom 500 334 Pixels locked", {250, 234, 500, 334}},
        {turnTo(0), "Adjust Crop Units", "on Print 3.00 2.00 Aspect locked", {250, 234, 500, 333}}, // as before
        {choose(1), "Select crop size", "on Print 3.00 2.00 Aspect locked", {0, 67, 1000, 667}},
        {[&] { lock->click(); }, "Lock/Unlock Aspect", "on Custom 1000 667 Pixels free", {0, 67, 1000, 667}},
        {turnTo(0), "Adjust Crop Units", "on Print 3.00 2.00 Aspect locked", {0, 67, 1000, 667}},
        {enter(1, 1), "Set crop height", "on Custom 3.00 1.00 Aspect locked", {0, 234, 1000, 333}},
        {[&] { button("Switch height and width")->click(); }, "Swap Crop Dimensions", "on Custom 1.00 3.00 Aspect locked", {367, 0, 267, 800}},
        {[&] { lock->click(); }, "Lock/Unlock Aspect", "on Custom 267 800 Pixels free", {367, 0, 267, 800}},
        {enter(0, 300), "Set crop width", "on Custom 300 800 Pixels free", {351, 0, 300, 800}},
        {[&] { lock->click(); }, "Lock/Unlock Aspect", "on Custom 300 800 Pixels locked", {351, 0, 300, 800}},
        // The width is adapted.
        {enter(1, 500), "Set crop height", "on Custom 188 500 Pixels locked", {407, 150, 188, 500}},
        // The height is adapted.
        {enter(0, 300), "Set crop width", "on Custom 300 800 Pixels locked", {351, 0, 300, 800}},
        {choose(2), "Select crop size", "on Screen 640 400 Pixels locked", {180, 200, 640, 400}},
        {turnTo(0), "Adjust Crop Units", "on Screen 2.13 1.33 Aspect locked", {180, 200, 640, 400}},
        {turnTo(1), "Adjust Crop Units", "on Screen 640 400 Pixels locked", {180, 200, 640, 400}},
        {[&] { button("Fit the crop to the maximum size")->click(); }, "Fit Crop", "on Custom 1000 625 Pixels locked", {0, 88, 1000, 625}},
        {choose(0), "Lock/Unlock Aspect", "on Custom 1000 625 Pixels free", {0, 88, 1000, 625}},
        {[&] { button("Fit the crop to the maximum size")->click(); }, "Fit Crop", "on Custom 1000 800 Pixels free", {0, 0, 1000, 800}},
        {[&] { box->click(); }, "Enable/Disable Crop", "off Custom 1000 800 Pixels free", {}},
    };
    const QMap<QString, QString> before = storedValues();
    for (const auto &[gesture, step, panelThen, rect] : steps) {
        QCOMPARE(made(gesture, shown).first(), step);
        QCOMPARE(shown(), panelThen);
        QCOMPARE(lock->icon().pixmap(16).toImage(), drawnIcon(lock->isChecked() ? "lock" : "unlock").pixmap(16).toImage());
        QCOMPARE(CropEdits::rect().toRect(), rect);
    }
    QVERIFY(changes(before, storedValues()).contains("hasSettings=1")); // the photo counts as edited
    QCOMPARE(made([&] { box->click(), box->click(); }), QStringList(2, "Enable/Disable Crop"));

    // The user's own formats are stored under unique names
    const auto save = [&](const QString &name) {
        QInputDialog *question = panel.findChild<QInputDialog *>();
        if (!question) {
            button("Add the current crop as a preset")->click();
            question = panel.findChild<QInputDialog *>();
        }
        const QString proposal = question->textValue();
        question->setTextValue(name);
        question->accept();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        return proposal;
    };
    QStringList &said = photo.catalog.user().messages;
    said.clear();
    QCOMPARE(save("print"), "1000x800");
    QCOMPARE(save("a;b"), "1000x800"); // the name is invalid, so the question is repeated
    QCOMPARE(save(" "), "1000x800");
    QVERIFY(!panel.findChild<QInputDialog *>());
    QCOMPARE(said, (QStringList{"Crop Preset Name: That name is already in the list. Please enter a different name.",
                                "Crop Preset Name: A name can't contain a semicolon."}));
    save(" Wide ");
    QCOMPARE(shown(), "off Wide 1000 800 Pixels free");
    made(choose(1));
    Edits::beginStep();
    fields[0]->selectAll();
    QTest::keyClicks(fields[0], "2.5");
    QCOMPARE(storedValues()["cropwidth"], "3"); // nothing is stored until the input is complete
    QTest::keyClick(fields[0], Qt::Key_Escape);
    QCOMPARE(fields[0]->text(), "3.00");
    fields[0]->selectAll();
    QTest::keyClicks(fields[0], "2.5");
    made([&] { QTest::keyClick(fields[0], Qt::Key_Return); });
    QCOMPARE(save("Flat"), "2.50 : 2.00");
    QStringList kept;
    for (const CropSettings &preset : CropPresets::load())
        kept += preset.toString();
    QCOMPARE(kept, (QStringList{"Print;3;2;300;Aspect", "Screen;640;400;1;Size", "Large Print;6;4;300;Aspect", "Wide;1000;800;1;Size", "Flat;2.5;2;300;Aspect"}));
    said.clear();
    const QString file = globals->userHome + "/locale/en/cropsize.txt";
    QVERIFY(QFile::remove(file) && QDir().mkpath(file + "/no file"));
    save("Lost");
    QCOMPARE(said, QStringList("Crop Preset Name: The preset can't be saved. Please check that your disk is not full."));
    Desk::instance().cursor.setCursorMode(CursorModes::CropMode);
    panel.findChildren<QPushButton *>().last()->click();
    QCOMPARE(Desk::instance().cursor.cursorMode(), CursorModes::PanMode);
}

GLINTMARK_TEST(CropTest)
#include "CropTest.moc"
