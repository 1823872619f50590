/*
 * Checks that a merge rewrites the labels of the absorbed region, takes over its samples and
 * leaves it empty and marked as merged.
 */
#include "spare/raw/BRegion.h"

#include "support/TestMain.h"

class BRegionTest : public QObject
{
    Q_OBJECT

private slots:
    void aMergedRegionIsLabelledAnew()
    {
        quint16 labels[] = {1, 1, 0x8001};
        BRegion region, other;
        region.label = 7;
        other.addPtr(&labels[0]);
        other.addPtr(&labels[1]);
        other.addBPtr(&labels[2]);
        const quint16 cells[] = {30, 20, 22, 10}; // two rows with two cells each
        other.addData(cells, 2);
        region.merge(other);
        // The top bit of the third label survives the change: 0x8001 becomes 0x8007, not 7.
        QCOMPARE(QList<int>(std::begin(labels), std::end(labels)), QList<int>({7, 7, 0x8007}));
        // 10 and 30 are the extremes of the four cells; 21 is the mean of the two between them,
        // (20 + 22) / 2.
        QCOMPARE(region.samples(), std::vector<BRegion::Sample>({{10, 21, 30}}));
        QVERIFY(other.isMerged() && other.samples().empty() && !other.recalcRB(1));

        region.upper = 100;
        QVERIFY(!region.recalcRB(1));
        QVERIFY(region.recalcRB(0.333f));
        QCOMPARE(region.result.lastToMiddle, 30.0f / 21);
    }
};

GLINTMARK_TEST(BRegionTest)
#include "BRegionTest.moc"
