/*
 * Checks that CFillRanges joins touching runs of a row and extends the bounding rectangle with
 * them.
 */
#include "spare/CFillRanges.h"
#include "support/TestMain.h"

class CFillRangesTest : public QObject
{
    Q_OBJECT

private slots:
    void joinsRunsOfARow()
    {
        HDREngine::CFillRanges area;
        // The rectangle starts inside out, so the first run determines all its sides.
        HDREngine::HDRRect<int> bounds{100, 100, 0, 0};
        // 5 to 7 and 8 to 9 touch and become 5 to 9. The run from 9 to 8 is empty and adds
        // nothing.
        for (const HDREngine::CFillRange &run : {HDREngine::CFillRange{5, 7, 3}, {8, 9, 3}, {9, 8, 3}, {2, 4, 4}})
            area.AddRange(run, bounds);
        QCOMPARE(area.ranges(), (std::vector<HDREngine::CFillRange>{{5, 9, 3}, {2, 4, 4}}));
        // Right and bottom are exclusive: 9 + 1 and 4 + 1.
        QCOMPARE(bounds, (HDREngine::HDRRect<int>{2, 3, 10, 5}));
    }
};
GLINTMARK_TEST(CFillRangesTest)
#include "CFillRangesTest.moc"
