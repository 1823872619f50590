#include "rawdecoder/develop/ToneCurve.h"
#include "support/TestMain.h"

using rawdecoder::ToneCurve;

class ToneCurveTest : public QObject
{
    Q_OBJECT
private slots:
    void joinsToeAndPower()
    {
        const ToneCurve curve(0.45, 4.5);
        const double wanted[] = {0.45, 4.5, 0.0812429, 0.0180540, 0.0992968, 0.517181};
        for (int i = 0; i < 6; ++i)
            QVERIFY2(qAbs(curve.parameters()[i] - wanted[i]) < 1e-6, qPrintable(QString::number(i)));
    }

    void encodesAndLinearises()
    {
        const ToneCurve curve(0.45, 4.5);
        const auto full = curve.encoding(65536);
        const std::pair<int, int> known[] = {{0, 0}, {1, 4}, {100, 450}, {1000, 4500}, {16384, 32099}, {32767, 46230}};
        for (const auto &[linear, encoded] : known)
            QCOMPARE(int(full[linear]), encoded);

        const auto half = curve.encoding(32768);
        QCOMPARE(int(half[16384]), 46231);
        QCOMPARE(int(half[32768]), 65535);
        QCOMPARE(int(half[65535]), 65535);

        const auto back = curve.linearisation(65536);
        for (int i = 500; i < 65000; i += 500)
            QVERIFY(qAbs(back[full[i]] - i) <= 8);

        // Some cameras store logarithmic values.
        const auto logarithm = ToneCurve(0, 12.25).linearisation(1023);
        QCOMPARE(int(logarithm[0]), 0);
        QCOMPARE(int(logarithm[1023]), 65535);
        QVERIFY(std::is_sorted(logarithm.begin(), logarithm.end()));
    }
};
GLINTMARK_TEST(ToneCurveTest)
#include "ToneCurveTest.moc"
