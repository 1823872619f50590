#include "core/image/retouch/CMask08.h"
#include "core/math/CExtent3D.h"
#include "core/math/CRandomMinStd.h"
#include "support/TestMain.h"

#include <QRect>

#include <cmath>

/// The algorithms of the tools for eyes and skin.
class RetouchTest : public QObject
{
    Q_OBJECT

private slots:
    void fillsHoles_data();
    void fillsHoles();
    void aSpotEndsAtTheEdge();
    void masksFillWhatHangsTogether();
    void measuresBodies();
    void randomNumbersAreTheSameEverywhere();
};

void RetouchTest::fillsHoles_data()
{
    QTest::addColumn<QString>("before");
    QTest::addColumn<QString>("after");
    QTest::addRow("ring") << "...... .####. .#..#. .####. ......" << "...... .####. .####. .####. ......";
    QTest::addRow("open to the outside") << "...... .####. .#.... .####. ......" << "...... .####. .#.... .####. ......";
    QTest::addRow("nothing there") << "... ... ..." << "... ... ...";
}

void RetouchTest::fillsHoles()
{
    QFETCH(QString, before);
    QFETCH(QString, after);
    const QStringList rows = before.split(u' ');
    CMask08 mask(int(rows[0].size()), int(rows.size()), 0, 0, 0);
    const auto forAll = [&](auto visit) {
        for (int y = 0; y < mask.getYSize(); ++y)
            for (int x = 0; x < mask.getXSize(); ++x)
                visit(x, y);
    };
    forAll([&](int x, int y) { mask(x, y) = rows[y][x] == u'#' ? 255 : 0; });
    mask.removeHoles(255);
    QString filled;
    forAll([&](int x, int y) { filled += (x == 0 && y > 0 ? " " : "") + QString(mask(x, y) ? "#" : "."); });
    QCOMPARE(filled, after);
}

void RetouchTest::aSpotEndsAtTheEdge()
{
    CMask08 mask(3, 2, 0, 0, 0);
    mask(1, 0) = mask(2, 0) = mask(0, 1) = 9; // the last one is the next sample in memory, but not a neighbour
    QCOMPARE(mask.seed(1, 0, 255, 1), 2);
    QVERIFY(mask(1, 0) == 255 && mask(2, 0) == 255 && mask(0, 1) == 1);
}

/// Otherwise a corrected eye would look different after each start.
void RetouchTest::randomNumbersAreTheSameEverywhere()
{
    CRandomMinStd random(0);
    long number = 0;
    for (int i = 0; i < 10000; ++i)
        number = random.Get();
    QCOMPARE(number, 1043618065L);
}

void RetouchTest::masksFillWhatHangsTogether()
{
    // A fine grid, in which the fill has to branch everywhere
    CMask08 grid(401, 401, 0, 0, 0);
    for (int y = 0; y < 401; ++y) {
        for (int x = 0; x < 401; ++x)
            grid(x, y) = x % 2 == 0 || y % 2 == 0;
    }
    QCOMPARE(grid.seed(0, 0, 255, 0), 120801);

    CMask08 ring(9, 9, 0, 0, 0);
    ring.Circle(4, 4, 3, 255);
    ring(4, 4) = ring(3, 4) = 7;
    ring.removeHoles(255);
    QCOMPARE(int(ring(4, 4)), 255);
    QCOMPARE(int(ring(0, 0)), 0);

    int sum = 0;
    const auto extent = [&] {
        QPoint first, last;
        sum = ring.getExtent(first.rx(), first.ry(), last.rx(), last.ry());
        return QRect(first, last);
    };
    QCOMPARE(extent(), QRect(1, 1, 7, 7));
    const int before = sum;
    ring.erode();
    QVERIFY(extent().width() == 5 && sum < before);
    ring.ScrollUp();
    ring.ScrollUp();
    QCOMPARE(extent(), QRect(2, 0, 5, 5));
}

void RetouchTest::measuresBodies()
{
    CExtent3D box;
    QCOMPARE(box.EstimateVolume(10), 0.0);
    for (int corner = 0; corner < 8; ++corner)
        box.AddNewPoint(corner & 1 ? 4 : 1, corner & 2 ? 2 : 0, corner & 4 ? 1 : 0);
    QVERIFY(std::abs(box.EstimateVolume(20) - 6) < 1e-9);
    CExtent3D ball;
    ball.AddNewPoint(5, 5, 5);
    ball.Expand(1); // a body of 74 planes around a sphere
    const double sphere = 4 / 3.0 * M_PI;
    QVERIFY(ball.EstimateVolume(50) > sphere && ball.EstimateVolume(50) < 1.1 * sphere);
}

GLINTMARK_TEST(RetouchTest)
#include "RetouchTest.moc"
