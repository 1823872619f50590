#include "support/TestMain.h"
#include "ui/developer/RawStatistics.h"

class RawStatisticsTest : public QObject
{
    Q_OBJECT

private slots:
    void eachColourByItself()
    {
        using S = RawStatistics;
        TBufferedPointer<unsigned short> samples;
        samples.allocate(16, 4);
        for (int cell = 0; cell < 16; ++cell) {
            samples.seek(quint64(cell));
            *samples.current() = quint16(cell / 4 * 100 + cell % 4);
        }
        samples.seek(0);
        const S::Mosaic mosaic{{4, 4}, 0, 1, 14};
        const S all = S::of(samples, mosaic, false);
        QCOMPARE(all.values[S::R1], (std::array{0, 202, 200, 101}));
        QCOMPARE(all.values[S::AllGreen], (std::array{1, 302, 201, 151}));
        QCOMPARE(all.values[S::All], (std::array{0, 303, 200, 151}));
        QCOMPARE(S::of(samples, {{4, 4}, 0, 1, 12}, false).values[S::All], (std::array{0, 75, 50, 37}));
        QCOMPARE(S::centre({4010, 3000}), QRect(QPoint(1000, 748), QPoint(2003, 1499)));
    }
};

GLINTMARK_TEST(RawStatisticsTest)
#include "RawStatisticsTest.moc"
