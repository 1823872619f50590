/*
 * Checks that the display order of the "newTone" option can be turned back into its values, and
 * that a new list of changes has no entries.
 */
#include "options/Tables.h"
#include "spare/tools/OptionChangeList.h"
#include "spare/tools/OptionTransformer.h"
#include "support/TestMain.h"

class OptionTransformerTest : public QObject
{
    Q_OBJECT

private slots:
    void ordersTheLooks()
    {
        const OptionTransformer looks = OptionBot::instance().transformer("newTone");
        // The round trip must return each value from 0 to 8. An unknown one, such as 9, falls back
        // to 0.
        for (int value = 0; value < 9; ++value)
            QCOMPARE(looks.xformFromDisplay(looks.xformFromOption(value)), value);
        QCOMPARE(looks.xformFromOption(9), 0);
    }

    void changesBeginEmpty()
    {
        buildOptionTables();
        OptionChangeList change(true);
        QVERIFY(!change.firstHash() && !change.containsHash(nullptr));
    }
};
GLINTMARK_TEST(OptionTransformerTest)
#include "OptionTransformerTest.moc"
