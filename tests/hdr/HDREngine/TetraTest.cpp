/*
 * Checks lookup tables that replace a colour function by its values at chosen nodes. CTetraSamples
 * holds the node positions for each input axis, and CTetra evaluates a function at the nodes and
 * then answers for pixels in between. The tests first look at where nodes are placed, then at
 * interpolation, at tables that are mere curves, at the error against the true function, and at
 * the settings that must be refused. A table has to be initialized successfully before transform
 * may be called.
 */
#include "HDREngine/colour/TetraGrids.h"
#include "support/TestMain.h"

#include <cmath>

using namespace HDREngine;

namespace {

template<typename T>
QList<int> levels(const TetraSamples<T> &samples, int axis = 0)
{
    QList<int> list;
    for (int i = 0; i < samples.getSampleCount(axis); ++i)
        list << samples.getSample(axis, i);
    return list;
}

// type_identity_t keeps the pixel out of template deduction, so T comes from the table alone and
// plain numbers in braces convert to it. The buffer has room for eight outputs; a table with nine
// is refused, as refusesWhatItCantHold() checks.
template<typename T>
QList<int> lookedUp(const Tetra<T> &tetra, std::initializer_list<std::type_identity_t<T>> pixel, bool interpolate = true)
{
    T out[8];
    tetra.transform(pixel.begin(), out, 1, 0, 0, interpolate);
    return QList<int>(out, out + tetra.getNumberOfOutputChannels());
}

}

class TetraTest : public QObject
{
    Q_OBJECT
private slots:
    void spreadsNodes();
    void nodesFollowLightness_data();
    void nodesFollowLightness();
    void interpolatesBetweenNodes();
    void curvesWithoutGrid();
    void staysCloseToItsFunction();
    void refusesWhatItCantHold();
};

void TetraTest::spreadsNodes()
{
    // Positions are rounded to nearest: 255 / 4 = 63.75 becomes 64 and 127.5 becomes 128.
    QCOMPARE(levels(CTetraSamples8(5, 2, 2, 2, 2)), (QList<int>{0, 64, 128, 191, 255}));
    QCOMPARE(levels(CTetraSamples16(3, 2, 2, 2, 2)), (QList<int>{0, 32768, 65535}));
    CTetraSamples8 samples(3, 2, 2, 2, 2);
    // A new node is sorted in, and the count grows by one. A position that already exists is
    // refused with false, so nodes stay distinct.
    QVERIFY(samples.addSample(0, 100) && !samples.addSample(0, 100));
    QCOMPARE(levels(samples), (QList<int>{0, 100, 128, 255}));
}

void TetraTest::nodesFollowLightness_data()
{
    QTest::addColumn<int>("count");
    QTest::addColumn<bool>("byLightness");
    QTest::addColumn<int>("low");
    QTest::addColumn<int>("high");
    QTest::addColumn<QList<int>>("expected");
    QTest::newRow("whole range") << 14 << true << 0 << 255
        << QList<int>{0, 22, 38, 55, 72, 90, 109, 129, 149, 169, 190, 211, 233, 255};
    // The limits may come in reverse order. Only five codes lie from 100 to 104, so the other
    // fifteen nodes go outside this range and the count of 20 is still met.
    QTest::newRow("levels too close for all") << 20 << true << 104 << 100
        << QList<int>{0, 12, 25, 37, 50, 62, 75, 100, 101, 102, 103, 104, 122, 141, 160, 179, 198, 217, 236, 255};
    // Two nodes are the ends 0 and 255. The other eight divide 50 to 100 into seven steps of about
    // 7.14 codes.
    QTest::newRow("by code") << 10 << false << 50 << 100 << QList<int>{0, 50, 57, 64, 71, 79, 86, 93, 100, 255};
    QTest::newRow("only the ends") << 2 << true << 50 << 100 << QList<int>{0, 255};
}

void TetraTest::nodesFollowLightness()
{
    QFETCH(int, count);
    QFETCH(bool, byLightness);
    QFETCH(int, low);
    QFETCH(int, high);
    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    CTetraSamples8 samples(2, count, 2, 2, 2);
    // Without a colour specification, the nodes are spaced evenly by code instead of by lightness.
    ColorUtils::BuildTetraSamples<unsigned char>(samples, 1, {uchar(low), uchar(high)}, byLightness ? &spec : nullptr);
    QTEST(levels(samples, 1), "expected");
}

void TetraTest::interpolatesBetweenNodes()
{
    // Two nodes per axis leave just the corners, where the function is 0 at (0, 0) and 255
    // elsewhere. For (100, 40) the path goes along the larger input first: 255 * 60 / 255 from the
    // corner (255, 0) plus 255 * 40 / 255 from (255, 255) is 100. Bilinear interpolation would
    // give 124.
    const CTetra8 tetra(2, 1, 2, [](const uchar *in, uchar *out) { out[0] = in[0] || in[1] ? 255 : 0; });
    QCOMPARE(lookedUp(tetra, {100, 40}), QList<int>{100});
    QCOMPARE(lookedUp(tetra, {100, 40}, false), QList<int>{0});
    QCOMPARE(lookedUp(tetra, {255, 255}), QList<int>{255});
    // Without interpolation the lower node is used, not the nearest: 128 is closer to 255 but
    // still gives 0.
    QCOMPARE(lookedUp(tetra, {128, 128}, false), QList<int>{0});
}

void TetraTest::curvesWithoutGrid()
{
    // With no node count given, each channel gets a curve of its own. This suits functions whose
    // output c depends on input c alone.
    const CTetra8 own(3, [](const uchar *in, uchar *out) {
        for (int c = 0; c < 3; ++c)
            out[c] = uchar(in[c] / (c + 1));
    });
    QCOMPARE(lookedUp(own, {100, 100, 90}), (QList<int>{100, 50, 30}));
    // One input and a node count of 1 make a curve for each of the three outputs, so 60000 is
    // returned exactly.
    const CTetra16 spread(1, 3, 1, [](const ushort *in, ushort *out) {
        for (int c = 0; c < 3; ++c)
            out[c] = ushort(in[0] / (c + 1));
    });
    QCOMPARE(lookedUp(spread, {60000}), (QList<int>{60000, 30000, 20000}));
}

void TetraTest::staysCloseToItsFunction()
{
    const auto function = [](const ushort *in, ushort *out) {
        out[0] = ushort(0.3 * in[0] + 0.6 * in[1] + 0.1 * in[2]);
        out[1] = ushort(std::sqrt(double(in[2]) / 65535) * 65535);
        out[2] = in[3];
    };
    const CTetra16 tetra(4, 3, 20, function);
    for (ushort code = 3000; code < 60000; code += 977) {
        // The third input never falls below 3600. Twenty even nodes would be 3449 apart, so this
        // avoids the first interval, where the square root bends most. The linear outputs allow an
        // error below 8, the root one below 1500.
        const ushort pixel[] = {code, ushort(65535 - code), ushort(code * 7 % 60000 + 3600), ushort(code / 2)};
        ushort expected[3], out[3];
        function(pixel, expected);
        tetra.transform(pixel, out, 1, 4, 3);
        QVERIFY(std::abs(out[0] - expected[0]) < 8 && std::abs(out[1] - expected[1]) < 1500 && std::abs(out[2] - expected[2]) < 8);
    }
}

void TetraTest::refusesWhatItCantHold()
{
    const auto none = [](const uchar *, uchar *) {};
    CTetra8 tetra;
    QVERIFY_EXCEPTION_THROWN(tetra.initialize(6, none), VTetra::BadChannelCount);
    QVERIFY_EXCEPTION_THROWN(tetra.initialize(3, 9, 17, none), VTetra::BadChannelCount);
    // An axis with 8 bits has 256 codes, so 257 distinct nodes can't exist.
    QVERIFY_EXCEPTION_THROWN(tetra.initialize(3, 1, 257, none), VTetra::BadSampleCount);
    QVERIFY_EXCEPTION_THROWN(CTetraSamples8(30, 30, 30, 2, 257), VTetra::BadSampleCount);
    CTetraSamples8 disordered(4, 2, 2, 2, 2);
    // The four nodes start at 0, 85, 170 and 255. Raising the second to 200 breaks their ascending
    // order, which is only noticed when the table is initialized.
    disordered.setSample(0, 1, 200);
    QVERIFY_EXCEPTION_THROWN(tetra.initialize(2, 1, disordered, none), VTetra::BadSampleCount);
    tetra.initialize(1, 3, 1, none);
    QVERIFY(tetra.isInitialized());
    // A node count of 1 works for one input but not for three. The failed call also discards the
    // table that was valid before, so transform must throw, and must do so before it reads the
    // null pointers.
    QVERIFY_EXCEPTION_THROWN(tetra.initialize(3, 1, 1, none), VTetra::BadSampleCount);
    QVERIFY_EXCEPTION_THROWN(tetra.transform(nullptr, nullptr, 1, 0, 0), VTetra::UninitializedTetra);
}

GLINTMARK_TEST(TetraTest)
#include "TetraTest.moc"
