#include "ui/HotPhoto.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Pipe/measure/HistogramAssetData.h"
#include "core/settings/Globals.h"
#include "options/Tables.h"
#include "support/ReferenceSheet.h"
#include "ui/Made.h"
#include "ui/curves/CurvesWidget.h"
#include "ui/curves/HistogramWidget.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"

#include <QClipboard>
#include <QFrame>
#include <QPainter>
#include <QPushButton>
#include <QSpinBox>

/// Tone curves: what happens to points, and how the user moves them.
class CurvesTest : public QObject
{
    Q_OBJECT

private slots:
    void pointsKeepTheirOrder();
    void levelsCutWhatIsRare();
    void theMouseShapesTheCurve();
    void theLineFollowsThePointer();
    void theGraphIsDrawn_data() { m_graphs.addRows(); }
    void theGraphIsDrawn()
    {
        const QString difference = m_graphs.difference();
        QVERIFY2(difference.isEmpty(), qPrintable(difference));
    }

private:
    struct Graph
    {
        int channel = 0;
        QString histogram = "Before";
        bool isEdited = true;
        std::optional<CurvesWidget::CurvesType> type{};
    };
    static QImage drawn(const Graph &graph);

    ReferenceSheet m_graphs{"ui/Curves.png", {160, 130}, {
        {"all colors", [] { return drawn({}); }},
        {"after the curve", [] { return drawn({0, "After"}); }},
        {"red", [] { return drawn({1}); }},
        {"green", [] { return drawn({2}); }},
        {"blue", [] { return drawn({3}); }},
        {"histogram alone", [] { return drawn({0, "Before", false}); }},
        {"finer grid", [] { return drawn({0, "Before", true, CurvesWidget::linear}); }},
    }};
};

void CurvesTest::pointsKeepTheirOrder()
{
    buildOptionTables();
    ToneCurves curves{OptionList(true)};
    QCOMPARE(curves.insert(0, {0, 100}), std::nullopt); // above the first one
    QCOMPARE(curves.insert(0, {65535, 100}), std::nullopt);
    QCOMPARE(curves.insert(0, {30000, 20000}), 1);
    QCOMPARE(curves.insert(0, {50000, 60000}), 2);
    QCOMPARE(curves.pointAt(0, {31000, 21000}), 1);
    QCOMPARE(curves.pointAt(0, {31000, 60000}), std::nullopt);
    QCOMPARE(curves.pointAt(0, {60000, 21000}), std::nullopt);
    QCOMPARE(curves.move(0, 1, {55000, 10000}), 2); // past its neighbour
    QCOMPARE(curves.move(0, 2, {50000, 10000}), std::nullopt);
    QCOMPARE(curves.move(0, 2, {20000, 5000}), 1); // and back
    QVERIFY(curves.points(0) == (std::vector<QPair<double, double>>{{0, 0}, {20000, 5000}, {50000, 60000}, {65535, 65535}}));
    QCOMPARE(curves.move(0, 1, {55000, 10000}), 2);
    const std::vector<QPair<double, double>> points{{0, 0}, {50000, 60000}, {55000, 10000}, {65535, 65535}};
    QVERIFY(curves.points(0) == points);
    QCOMPARE(curves.text(), "x = { 0, 35580, 44072, 65535 }; \ny = { 0, 53642, 1324, 65535 }; \n");
    curves.x.set(2, 0, 50000); // as older programs could store it
    QCOMPARE(curves.points(0).size(), size_t(3));
    QVERIFY(curves.remove(0, 3) && curves.remove(0, 2) && !curves.remove(0, 1));
    for (const QPair<int, int> &place : {qMakePair(30000, 20000), {10000, 5000}, {20000, 40000}})
        QVERIFY(curves.insert(2, place));
    QVERIFY(curves.points(2) == (std::vector<QPair<double, double>>{{0, 0}, {10000, 5000}, {20000, 40000}, {30000, 20000}, {65535, 65535}}));
    QVERIFY(curves.remove(2, 1));
    QVERIFY(curves.points(2) == (std::vector<QPair<double, double>>{{0, 0}, {20000, 40000}, {30000, 20000}, {65535, 65535}}));
    OptionList foreign(true); // from a damaged catalog, say
    int2Array counts = foreign.get(Options::curves_m_cn);
    counts.set(0, 0, 500);
    foreign.set(Options::curves_m_cn, counts);
    QCOMPARE(ToneCurves(foreign).pointCount(0), ToneCurves::mostPoints);
    for (int x = 1; curves.pointCount(1) < ToneCurves::mostPoints; ++x)
        QVERIFY(curves.insert(1, {1000 * x, 0}));
    QCOMPARE(curves.insert(1, {500, 0}), std::nullopt);

    QCOMPARE(ToneCurves::toCurve(100, 200, 300), 0);
    QCOMPARE(ToneCurves::toCurve(400, 200, 300), 65535);
    QCOMPARE(ToneCurves::toCurve(250, 200, 300), 32768);
    QCOMPARE(ToneCurves::toCurve(200, 200, 200), 0);
    QCOMPARE(ToneCurves::gammaAt(32768), 1.0);
    QCOMPARE(ToneCurves::gammaAt(0), 16.0);
}

void CurvesTest::levelsCutWhatIsRare()
{
    HistogramAssetData histogram;
    histogram.total = 1000;
    histogram.bins[HistogramAssetData::Luminance][64] = 10;
    histogram.bins[HistogramAssetData::Luminance][128] = 980;
    histogram.bins[HistogramAssetData::Luminance][255] = 10;
    QCOMPARE(ToneCurves::levelsOf(histogram, 0.2, 0.2), qMakePair(quint16(16385), quint16(65535)));
    QCOMPARE(ToneCurves::levelsOf(histogram, 2, 0.2), qMakePair(quint16(32770), quint16(65535))); // the dark ones by themselves
    histogram.bits = 16;
    QCOMPARE(ToneCurves::levelsOf(histogram, 0.2, 0.2), qMakePair(quint16(16384), quint16(65535)));
}

void CurvesTest::theMouseShapesTheCurve()
{
    DeskCatalog catalog;
    QImage grey(200, 100, QImage::Format_RGB32);
    grey.fill(qRgb(128, 128, 128));
    QVERIFY(grey.save(catalog.file("a.jpg")));
    const AssetPtr<ImageMasterAsset> master = catalog.master("a.jpg");
    PhotoCatalog::load(master->cameraReaderAsset());
    QVERIFY(master->updateProperties());
    const AssetPtr<VersionAsset> photo = PhotoCatalog::addVersion(master);
    SelectionList &selection = Commander::the()->selection();
    selection.beginChange();
    selection.setList({{{1, 1}, {}, photo->dbId(), SelectionRecord::Hot | SelectionRecord::Visible}});
    selection.endChange();
    QTRY_VERIFY(Desk::instance().photo.version());
    {
        QWidget form;
        auto *const curves = new CurvesWidget(&form);
        curves->setProperty("m_edit", true);
        curves->resize(276, 276);
        auto *const in = new QSpinBox(&form);
        auto *const out = new QSpinBox(&form);
        auto *const remove = new QPushButton(&form);
        in->setObjectName("in_edit");
        out->setObjectName("out_edit");
        remove->setObjectName("delete_button");
        for (QSpinBox *const field : {in, out})
            field->setRange(0, 255);
        form.show();
        const auto stored = [&] { return ToneCurves(*photo->settingsAsset()->settings()->mainLayer()->options); };
        const auto send = [&](QEvent::Type type, const QPoint &at) {
            QMouseEvent event(type, at, curves->mapToGlobal(at), Qt::LeftButton, Qt::LeftButton, Qt::NoModifier);
            QApplication::sendEvent(curves, &event);
        };

        // A single grey: one bar in the middle
        const auto brightest = [&](int from, int to) {
            const QImage seen = curves->grab().toImage();
            int found = 0;
            for (int x = from; x < to; ++x)
                found = std::max(found, seen.pixelColor(x, 50).green());
            return found;
        };
        QTRY_VERIFY(brightest(130, 150) > 80);
        QVERIFY(brightest(20, 120) < 60);
        curves->resize(536, 276);
        QVERIFY(brightest(255, 285) > 80 && brightest(130, 150) < 60);
        curves->resize(276, 276);

        send(QEvent::MouseButtonPress, {138, 138});
        for (int move = 1; move <= 20; ++move) {
            send(QEvent::MouseMove, {138 + 64 * move / 20, 138 - 64 * move / 20});
            if (move == 10)
                photo->settingsAsset()->closeCurrentHistory(); // as a long rest does
        }
        send(QEvent::MouseButtonRelease, {202, 74});
        QCOMPARE(Commander::the()->count(), 2);
        QCOMPARE(Commander::the()->undoText(), "Curve Point");
        const std::vector<QPair<double, double>> points{{0, 0}, {49152, 49152}, {65535, 65535}};
        QVERIFY(stored().points(0) == points);
        QVERIFY(photo->settingsAsset()->settings()->mainLayer()->options->get(Options::curveson));
        QCOMPARE(in->value(), 192);
        QVERIFY(remove->isEnabled());
        send(QEvent::MouseButtonPress, {230, 30});
        send(QEvent::MouseButtonRelease, {230, 30});
        QVERIFY(areStepsDone());
        QCOMPARE(stored().pointCount(0), 4);
        for (const int left : {3, 3, 2}) {
            Commander::the()->undo();
            QVERIFY(areStepsDone());
            QCOMPARE(stored().pointCount(0), left);
        }
        QVERIFY(!in->isEnabled()); // the point has gone
        for (int i = 0; i < 2; ++i)
            Commander::the()->redo();
        QVERIFY(areStepsDone());
        send(QEvent::MouseButtonPress, {202, 74});
        send(QEvent::MouseButtonRelease, {202, 74});
        QCOMPARE(in->value(), 192);

        // The mark of the middle grey, as far as it goes
        send(QEvent::MouseButtonPress, {138, 270});
        send(QEvent::MouseMove, {-20, 270});
        send(QEvent::MouseButtonRelease, {-20, 270});
        QCOMPARE(stored().gamma.get(0, 0), 16.0);
        curves->buttonDeletePoint();
        QCOMPARE(stored().pointCount(0), 2);
        Commander::the()->undo();
        QCOMPARE(stored().pointCount(0), 3);
        curves->modeChanged(1);
        QVERIFY(!in->isEnabled() && !remove->isEnabled());
        curves->buttonResetAll();
        QCOMPARE(stored().gamma.get(0, 0), 1.0);

        // Who moves a point wants to see it
        made([&] { Edits::layer("Off", [](OptionList &options) { options.set(Options::curveson, false); }); });
        made([&] {
            send(QEvent::MouseButtonPress, {74, 202});
            send(QEvent::MouseButtonRelease, {74, 202});
        });
        made([&] { Edits::layer("Off", [](OptionList &options) { options.set(Options::curveson, false); }); });
        QVERIFY(made([&] {
            send(QEvent::MouseButtonPress, {74, 202});
            send(QEvent::MouseMove, {74, 150});
            send(QEvent::MouseButtonRelease, {74, 150});
        }).contains("curveson=1"));
        curves->buttonResetAll();

        // One colour leaves the others alone
        const auto drag = [&](QPoint from, QPoint to) {
            return [=] {
                send(QEvent::MouseButtonPress, from);
                send(QEvent::MouseMove, to);
                send(QEvent::MouseButtonRelease, to);
            };
        };
        const ToneCurves untouched = stored();
        curves->modeChanged(2);
        made(drag({74, 138}, {74, 202}));
        QVERIFY(stored().points(2) == (std::vector<QPair<double, double>>{{0, 0}, {16384, 16384}, {65535, 65535}}));
        in->setValue(100);
        QCOMPARE(made([&] { curves->inValChanged(); }).size(), 2);
        out->setValue(30);
        QCOMPARE(made([&] { curves->outValChanged(); }).size(), 2);
        QVERIFY(stored().points(2) == (std::vector<QPair<double, double>>{{0, 0}, {25600, 7680}, {65535, 65535}}));
        QCOMPARE(made(drag({10, 270}, {42, 270})), (QStringList{"Curve Point", "curves_m_ilo=4,1,0,0,8192,0"}));
        QCOMPARE(made(drag({266, 270}, {202, 270})), (QStringList{"Curve Point", "curves_m_ihi=4,1,65535,65535,49152,65535"}));
        QCOMPARE(made(drag({5, 266}, {5, 234})), (QStringList{"Curve Point", "curves_m_olo=4,1,0,0,8192,0"}));
        QCOMPARE(made(drag({5, 10}, {5, 74})), (QStringList{"Curve Point", "curves_m_ohi=4,1,65535,65535,49152,65535"}));
        for (const int channel : {0, 1, 3})
            QVERIFY(stored().points(channel) == untouched.points(channel));
        made([&] { curves->buttonReset(); });
        QVERIFY(stored().points(2) == untouched.points(2) && stored().inputLow.get(0, 2) == 0 && stored().outputHigh.get(0, 2) == 65535);

        for (int channel = 0; channel < ToneCurves::channels; ++channel) {
            curves->modeChanged(channel);
            made(drag({74, 138}, {74, 202}));
        }
        QCOMPARE(made([&] { curves->buttonResetAll(); }).first(), "Reset Curve");
        for (int channel = 0; channel < ToneCurves::channels; ++channel)
            QVERIFY(stored().points(channel) == untouched.points(channel));

        // The layer that heals has no curves
        CRegionManager::instance().addHealCloneLayer();
        QTRY_COMPARE(Desk::instance().photo.layer()->id, SettingsLayer::healID);
        const int steps = Commander::the()->count();
        send(QEvent::MouseButtonPress, {138, 138});
        send(QEvent::MouseButtonRelease, {138, 138});
        QCOMPARE(Commander::the()->count(), steps);
        Commander::the()->undo();
        QTRY_COMPARE(Desk::instance().photo.layer()->id, SettingsLayer::mainID);
        curves->copyCurvesToClipboard();
        QCOMPARE(QGuiApplication::clipboard()->text(), "x = { 0, 65535 }; \ny = { 0, 65535 }; \n");

        QCOMPARE(made([&] { curves->autoContrast(); }), QStringList("Auto Contrast"));
    }
    selection.beginChange();
    selection.setList({});
    selection.endChange();
}

void CurvesTest::theLineFollowsThePointer()
{
    HistogramWidget histogram;
    histogram.resize(512, 90);
    QFrame line(&histogram);
    line.setObjectName("line");
    histogram.show();
    histogram.rgbHover(0, 0, 0, 32768);
    QCOMPARE(line.pos(), QPoint(256, 0));
    Commander::the()->sendMouseHoverLeave();
    QTRY_VERIFY(!line.isVisible());
    histogram.rgbHover(0, 0, 0, 65535);
    QCOMPARE(line.pos(), QPoint(510, 0));
    QVERIFY(line.isVisible());
    emit Commander::the()->hotnessChanged({});
    QVERIFY(!line.isVisible());
    Commander::destroy();
}

/// The graph of a photo that has more dark than bright places, and isn't grey.
QImage CurvesTest::drawn(const Graph &graph)
{
    constexpr int side = 32, columns = 25, rows = 16;
    QImage patches(columns * side, rows * side, QImage::Format_RGB32);
    QPainter painter(&patches);
    for (int i = 0; i < columns * rows; ++i) {
        const int level = 30 + 5 * (i * i / 4000);
        painter.fillRect(i % columns * side, i / columns * side, side, side, QColor(level, 20 + level * 3 / 4, 230 - level));
    }
    painter.end();
    HotPhoto photo(patches);
    photo.version->imageMaster()->updateProperties();

    ToneCurves curves{OptionList(true)};
    const int levels[] = {3000, 9000, 14000, 0}; // of each channel
    for (int channel = 0; channel < ToneCurves::channels; ++channel) {
        curves.insert(channel, {20000 + levels[channel], 30000 - levels[channel]});
        curves.inputLow.set(0, channel, quint16(levels[channel]));
        curves.inputHigh.set(0, channel, quint16(60000 - levels[channel]));
        curves.outputLow.set(0, channel, quint16(2 * levels[channel]));
        curves.outputHigh.set(0, channel, quint16(64000 - levels[channel] / 2));
        curves.gamma.set(0, channel, 0.7 + levels[channel] / 10000.0);
    }
    curves.insert(0, {50000, 40000});
    Edits::layer("Curves", [&](OptionList &options) {
        curves.write(options);
        options.set(Options::curveson, true);
    });
    [&] { QTRY_VERIFY(photo.options().get(Options::curveson)); }();

    globals->settings.setValue("/LastRun/Tools/Color/Curves/HistogramType", graph.histogram);
    CurvesWidget widget;
    widget.setProperty("m_edit", graph.isEdited);
    widget.setPalette(QColor(70, 70, 70));
    widget.resize(160, 130);
    widget.show();
    widget.modeChanged(graph.channel);
    if (graph.type)
        widget.setType(*graph.type);
    const QPoint point(10 + 140 * 23000 / 65536, 10 + 110 * 38000 / 65536);
    QTest::mouseClick(&widget, Qt::LeftButton, {}, point);
    QImage seen;
    TestSupport::waitFor([&] { // the histogram has come
        seen = widget.grab().toImage();
        int bright = 0;
        for (int x = 40; x < 120; ++x)
            bright += seen.pixelColor(x, 117).value() > 70;
        return bright > 10;
    });
    return seen;
}

GLINTMARK_TEST(CurvesTest)
#include "CurvesTest.moc"
