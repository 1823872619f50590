#include "Pipe/FilterBench.h"

#include "Pipe/redeye/RedeyeFilter.h"

#include <cmath>

/// Correction of red eyes that the user has marked.
class RedeyeTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<FilterRoom> m_room;

private slots:
    void initTestCase() { m_room = std::make_unique<FilterRoom>(); }
    void cleanupTestCase() { m_room.reset(); }
    void curesThePupilAlone_data();
    void curesThePupilAlone();
    void leavesTheSparkleInGrainyEyes();
    void leavesABrownIrisAroundAllThatIsRed();
};

void RedeyeTest::curesThePupilAlone_data()
{
    QTest::addColumn<int>("tileSide");
    QTest::addColumn<QString>("spots");
    QTest::addColumn<bool>("isCured");
    QTest::addRow("one tile") << 256 << "0.1,0.5,0.5;" << true;
    QTest::addRow("four tiles") << 100 << "0.1,0.5,0.5;" << true;
    QTest::addRow("among spots that can't be") << 256 << "nan,0.5,0.5;0.1,1e30,0.5;-0.1,0.5,0.5;1e30,0.5,0.5;0.001,0.5,0.5;0.1,0.5;0.1,0.5,0.5;" << true;
    QTest::addRow("elsewhere") << 256 << "0.1,0.2,0.2;" << false;
}

void RedeyeTest::curesThePupilAlone()
{
    QFETCH(int, tileSide);
    QFETCH(QString, spots);
    QFETCH(bool, isCured);
    const auto isPupil = [](int x, int y) { return std::hypot(x - 100, y - 100) <= 8; };
    const int side = std::exchange(TileSize::s_width, tileSide), height = std::exchange(TileSize::s_height, tileSide);
    Bench bench(new RedeyeFilter, jpeg, [&](int x, int y) { return isPupil(x, y) ? Color{200 * 257, 40 * 257, 40 * 257} : Color{150 * 257, 150 * 257, 150 * 257}; },
                {200, 200});
    bench.options.set(Options::redeyeTrack, spots);
    const Color centre = bench.colorAt(100, 100);
    for (const int channel : centre)
        QCOMPARE(channel, isCured ? 7730 : channel == centre[0] ? 200 * 257 : 40 * 257);
    for (int y = 70; y < 130; ++y) {
        for (int x = 70; x < 130; ++x) {
            for (const int channel : bench.colorAt(x, y))
                QVERIFY(isPupil(x, y) || std::abs(channel - 150 * 257) <= 1);
        }
    }
    bench.options.set(Options::redeyeEnable, false);
    bench.showSettings();
    QVERIFY(isNear(bench.colorAt(100, 100), {200 * 257, 40 * 257, 40 * 257}, 1));
    TileSize::s_width = side;
    TileSize::s_height = height;
}

void RedeyeTest::leavesTheSparkleInGrainyEyes()
{
    const auto isPupil = [](int x, int y) { return std::hypot(x - 100, y - 100) <= 12; };
    const auto isSparkle = [](int x, int y) { return std::hypot(x - 95, y - 95) <= 2.5; };
    const auto grain = [](int x, int y) { return (x * 7919 + y * 104729 + x * y * 613) % 24 * 257; };
    Bench bench(new RedeyeFilter, jpeg, [&](int x, int y) {
        return isSparkle(x, y) ? Color{65000, 65000, 65000} : isPupil(x, y) ? Color{180 * 257 + grain(x, y), 30 * 257 + grain(y, x), 40 * 257} : Color{150 * 257, 120 * 257, 100 * 257};
    }, {200, 200});
    bench.options.set(Options::redeyeTrack, "0.1,0.5,0.5;");
    for (int y = 80; y < 120; ++y) {
        for (int x = 80; x < 120; ++x) {
            const Color seen = bench.colorAt(x, y);
            const QString place = QString("%1 %2: %3 %4 %5").arg(x).arg(y).arg(seen[0]).arg(seen[1]).arg(seen[2]);
            if (isSparkle(x, y))
                QVERIFY2(isNear(seen, {65000, 65000, 65000}, 1), qPrintable(place));
            else if (std::hypot(x - 100, y - 100) >= 15)
                QVERIFY2(isNear(seen, {150 * 257, 120 * 257, 100 * 257}, 1), qPrintable(place));
            else if (std::hypot(x - 100, y - 100) <= 8 && std::hypot(x - 95, y - 95) >= 5)
                QVERIFY2(seen[0] < 10000 && seen[0] == seen[1] && seen[1] == seen[2], qPrintable(place));
        }
    }
}

void RedeyeTest::leavesABrownIrisAroundAllThatIsRed()
{
    const auto away = [](int x, int y) { return std::hypot(x - 100, y - 100) / 40; };
    const Color iris{105 * 257, 70 * 257, 45 * 257};
    Bench bench(new RedeyeFilter, jpeg, [&](int x, int y) {
        const double light = 257 * (1 - away(x, y) / 4); // darker towards the edge
        return away(x, y) <= 1 ? Color{int(235 * light), int(95 * light), int(70 * light)} : iris;
    }, {200, 200});
    bench.options.set(Options::redeyeTrack, "0.25,0.5,0.5;");
    for (int y = 50; y < 150; ++y) {
        for (int x = 50; x < 150; ++x) {
            const Color seen = bench.colorAt(x, y);
            const QString place = QString("%1 %2: %3 %4 %5").arg(x).arg(y).arg(seen[0]).arg(seen[1]).arg(seen[2]);
            if (away(x, y) < 0.95)
                QVERIFY2(seen[0] - seen[1] < 1000, qPrintable(place));
            else if (away(x, y) > 1.1)
                QVERIFY2(isNear(seen, iris, 1), qPrintable(place));
        }
    }
}

GLINTMARK_TEST(RedeyeTest)
#include "RedeyeTest.moc"
