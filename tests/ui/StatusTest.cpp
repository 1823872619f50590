#include "support/TestMain.h"

#include "support/UserGlobals.h"
#include "ui/status/CRGBStatusWidget.h"
#include "ui/status/WorkProgressWidget.h"

#include <QLabel>
#include <QProgressBar>
#include <QSignalSpy>

/// What the status bar says of jobs and colours.
class StatusTest : public QObject
{
    Q_OBJECT

    UserGlobals m_user;

    static WorkStatus job(int id, int completed, int total)
    {
        WorkStatus status;
        status.id = id;
        status.name = QStringLiteral("Web ^^^copy_2");
        status.completed = completed;
        status.totalJobs = total;
        status.isIdle = status.isComplete = completed == total;
        status.isCancelable = true;
        return status;
    }

private slots:
    void init() { m_user.start(); }
    void cleanup() { m_user.stop(); }

    void linesOfEndedJobsStayForAWhile()
    {
        WorkProgressWidget list;
        list.updateJob(job(1, 10, 10));
        list.updateJob(job(2, 10, 10));
        QTRY_COMPARE(list.lines().size(), 2);
        const WorkLineItemWidget *const line = list.lines().first();
        QCOMPARE(line->findChild<QLabel *>()->text(), QStringLiteral("Web"));
        QCOMPARE(line->findChild<QProgressBar *>()->format(), QStringLiteral("Complete"));
        QTest::qWait(3000);
        list.updateJob(job(1, 10, 10)); // once more, which doesn't prolong it
        list.updateJob(job(2, 3, 10));  // at work again
        QTest::qWait(1500);
        QCOMPARE(list.lines().size(), 2);
        QTRY_COMPARE_WITH_TIMEOUT(list.lines().size(), 1, 1500);
        QCOMPARE(list.lines().first()->status().id, 2);
        QCOMPARE(list.lines().first()->findChild<QProgressBar *>()->format(), QStringLiteral("%v of %m"));
    }

    void fastReportsAreShownRarelyButTheLastAlways()
    {
        WorkProgressWidget list;
        QSignalSpy shown(&list, &WorkProgressWidget::changed);
        for (int i = 1; i <= 1000; ++i)
            list.updateJob(job(1, i, 2000));
        QTRY_COMPARE(list.lines().first()->status().completed, 1000);
        QVERIFY(shown.size() <= 5);
    }

    void coloursReadAsOnTheScreen()
    {
        using Readout = CRGBStatusWidget;
        const Readout::Reading grey = Readout::reading({13107, 13107, 13107}, Readout::SRgb);
        QCOMPARE(Readout::text(grey.rgb[0], Readout::Bits8), QStringLiteral("124"));
        QCOMPARE(Readout::text(grey.luminance, Readout::Percent), QStringLiteral("48.5%"));
        const Readout::Reading white = Readout::reading({65535, 65535, 65535}, Readout::SRgb);
        QCOMPARE(Readout::text(white.luminance, Readout::Bits8), QStringLiteral("255"));
        QCOMPARE(Readout::text(Readout::reading({32001, 0, 0}, Readout::Linear).rgb[0], Readout::Bits16), QStringLiteral("32001"));
    }
};

GLINTMARK_TEST(StatusTest)
#include "StatusTest.moc"
