#include "support/Shown.h"
#include "support/TestMain.h"

#include "core/files/SafeFile.h"
#include "support/UserGlobals.h"
#include "ui/DeskCatalog.h"
#include "ui/RawPhoto.h"
#include "ui/Answers.h"
#include "ui/SelectedPhotos.h"
#include "ui/status/CRGBStatusWidget.h"
#include "ui/status/ColorStatusWidget.h"
#include "ui/status/FileStatusWidget.h"
#include "ui/status/WorkProgressWidget.h"
#include "ui/style/Icons.h"
#include "ui/widgets/colour/CColorWell.h"

#include <QElapsedTimer>
#include <QLabel>
#include <QAbstractButton>
#include <QMenu>
#include <QProgressBar>
#include <QSignalSpy>

using namespace TestSupport;

/// Jobs and colours in the status bar.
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
        QElapsedTimer ended;
        ended.start();
        list.updateJob(job(1, 10, 10));
        list.updateJob(job(2, 10, 10));
        QTRY_COMPARE(list.lines().size(), 2);
        const WorkLineItemWidget *const line = list.lines().first();
        QCOMPARE(line->findChild<QLabel *>()->text(), QStringLiteral("Web"));
        QCOMPARE(line->findChild<QProgressBar *>()->format(), QStringLiteral("Complete"));
        QTest::qWait(3000);
        list.updateJob(job(1, 10, 10)); // a repeated report doesn't extend the time
        list.updateJob(job(2, 3, 10));  // running again
        QTest::qWait(100);
        WorkStatus idle = job(1, 10, 10); // has no work left
        idle.isComplete = false;
        list.updateJob(idle);
        QTRY_COMPARE(list.lines().size(), 1);
        QVERIFY2(ended.elapsed() >= 5000 && ended.elapsed() < 8000, qPrintable(QString::number(ended.elapsed())));
        QCOMPARE(list.lines().first()->status().id, 2);
        QCOMPARE(list.lines().first()->findChild<QProgressBar *>()->format(), QStringLiteral("%v of %m"));
        QTest::qWait(30);
        QCOMPARE(list.lines().size(), 1);
    }

    void jobsArePausedAndCancelled()
    {
        MinimizableWorkProgressWidget panel;
        WorkProgressWidget &list = *panel.findChild<WorkProgressWidget *>();
        WorkStatus waiting = job(1, 0, 0), pausable = job(2, 3, 10), cancelled = job(3, 4, 5);
        waiting.isIdle = waiting.isComplete = false;
        pausable.isPausable = pausable.isPaused = cancelled.isPausable = true;
        pausable.description = "To /out";
        cancelled.isCancelled = true;
        for (const WorkStatus &status : {waiting, pausable, cancelled, job(4, 6, 6)})
            list.updateJob(status);
        QTRY_COMPARE(list.lines().size(), 4);
        QCOMPARE(shown(panel), lines(R"(
            Web
            0 of 1
            [Cancel after current items are finished]
            Web
            3 of 10
            [Pause after current items are finished: on]
            [Cancel after current items are finished]
            Web
            4 of 5
            Web
            6 of 6)"));
        QCOMPARE(list.lines()[1]->toolTip(), "<qt>To /out");
        QSignalSpy pauses(WorkieHub::instance(), &WorkieHub::doPauseJob), ends(WorkieHub::instance(), &WorkieHub::doCancelJob);
        for (auto *const button : list.lines()[1]->findChildren<QAbstractButton *>())
            button->click();
        QCOMPARE(pauses, (QList<QList<QVariant>>{{2, false}}));
        QCOMPARE(ends, (QList<QList<QVariant>>{{2}}));
        panel.minimize();
        QCOMPARE(shown(panel), lines(R"(
            13 of 21)"));
        QCOMPARE(panel.findChildren<QProgressBar *>().last()->toolTip(), "<qt>Web<br>Web To /out<br>Web<br>Web");
        waiting.isIdle = waiting.isComplete = true; // a job without work is removed immediately
        list.updateJob(waiting);
        QTRY_COMPARE(panel.findChildren<QProgressBar *>().last()->toolTip(), "<qt>Web To /out<br>Web<br>Web");
    }

    void importsOfOneFolderAreOneLine()
    {
        WorkProgressWidget list;
        for (int id = 1; id <= 150; ++id) {
            WorkStatus copy = job(id, id % 2, 1);
            copy.group = id > 100 ? "Import June" : "Import May";
            list.updateJob(copy);
        }
        QTRY_COMPARE(list.lines().size(), 2);
        const QStringList both = shown(list);
        QCOMPARE(both.filter(" of "), (QStringList{"50 of 100", "25 of 50"}));
        QSignalSpy ends(WorkieHub::instance(), &WorkieHub::doCancelJob);
        list.lines()[1]->findChildren<QAbstractButton *>().last()->click();
        QCOMPARE(ends.size(), 50);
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

    void thePhotoIsReadWhereThePointerIs()
    {
        m_user.stop();
        DeskCatalog catalog;
        QImage picture(60, 40, QImage::Format_RGB32);
        picture.fill(Qt::darkRed);
        for (int y = 0; y < 40; ++y)
            for (int x = 40; x < 60; ++x)
                picture.setPixelColor(x, y, y < 8 ? QColor(30, 200, 90) : QColor(80, 250, 140));
        picture.save(catalog.file("a.jpg"), "JPG", 100);
        const AssetPtr<VersionAsset> photo = catalog.readPhoto("a.jpg");
        select({photo});
        CRGBStatusWidget readout(nullptr);
        QSignalSpy told(&readout, &CRGBStatusWidget::rgbHover);
        const auto values = [&] {
            QStringList values = shown(readout);
            values.removeIf([](const QString &text) { return text.size() == 1 || text.startsWith('['); });
            return values.join(u' ');
        };
        const auto at = [&](QPointF place) {
            const qsizetype before = told.size();
            Commander::the()->sendMouseHover(photo->dbId(), place);
            waitFor([&] { return told.size() > before; });
            return values();
        };
        QCOMPARE(at({50.4, 3.6}), "X 0050 Y 0004 127 188 110 161");
        auto *const swatch = readout.findChild<CColorWell *>();
        QCOMPARE(swatch->color(), QColor(30, 200, 90));
        QCOMPARE(at({5, 30}), "X 0005 Y 0030 94 39 11 53");
        QCOMPARE(swatch->color().name(), "#800000");
        auto *const menu = readout.findChild<QMenu *>();
        const auto choose = [&](const char *entry) {
            for (QAction *const action : menu->actions())
                if (action->text() == entry)
                    action->trigger();
        };
        Commander::the()->sendMouseHover(DbID(photo->dbId().db, 99), {50, 3}); // ignored, because this is another photo
        choose("16-bit"); // has an immediate effect
        QCOMPARE(values(), "X 0005 Y 0030 24299 10235 3038 13620");
        choose("Linear (1.0)");
        QCOMPARE(values(), "X 0005 Y 0030 7425 1380 237 3057");
        // On the edge of the photo, so the last colour is kept.
        Commander::the()->sendMouseHover(photo->dbId(), {60, 30});
        choose("Linear (1.0)");
        QCOMPARE(values(), "X 0005 Y 0030 7425 1380 237 3057");
        choose("Percent");
        choose("5 x 5");
        QCOMPARE(at({50, 7}), "X 0050 Y 0007 28.3% 64.0% 23.1% 48.7%");
        emit readout.findChild<QWidget *>()->customContextMenuRequested({});
        QCOMPARE(shown(*menu), lines(R"(
            ---
            Display Format off
            [ ] 8-bit
            [ ] 16-bit
            [x] Percent
            ---
            Sample Size off
            [ ] 1 x 1
            [ ] 3 x 3
            [x] 5 x 5
            ---
            Gamma off
            [x] Linear (1.0)
            [ ] sRGB (~2.2)
            ---
            Source off
            [ ] Camera Space
            [x] Working Space)"));
        emit swatch->clicked(); // a left click shows the menu without the sources
        QCOMPARE(shown(*menu).last(3), (QStringList{"Gamma off", "[x] Linear (1.0)", "[ ] sRGB (~2.2)"}));
        choose("Camera Space");
        emit swatch->clicked(); // unless another source is selected
        QCOMPARE(shown(*menu).last(2), (QStringList{"[x] Camera Space", "[ ] Working Space"}));
        choose("Working Space");
        const QStringList before = shown(readout);
        PhotoCatalog::setExposure(photo, 1); // while the pointer rests there
        QTRY_VERIFY(shown(readout) != before);
        QCOMPARE(shown(readout)[0], before[0]);
        CRGBStatusWidget next(nullptr); // with the stored settings
        for (const CRGBStatusWidget *const each : {&readout, &next})
            emit each->findChild<CColorWell *>()->customContextMenuRequested({});
        QCOMPARE(shown(*next.findChild<QMenu *>()), shown(*menu));
        catalog.addPhoto("b.jpg");
        // The pointer's position must be reported again for the next photo.
        select({PhotoCatalog::addVersion(catalog.master("b.jpg"))});
        QTRY_COMPARE(shown(readout)[0], "X ---- Y ----");
        select({photo});
        at({5, 30});
        Commander::the()->sendMouseHoverLeave();
        QTRY_VERIFY(shown(readout).join(u' ').contains("---"));
        QCOMPARE(swatch->color(), QColor(Qt::black));
        // The readout also shows a raw photo's sensor values, here a quarter of white
        QVERIFY(SafeFile::write(catalog.file("c.dng"), rawFile(60, 40, 50)));
        const AssetPtr<VersionAsset> raw = catalog.readPhoto("c.dng");
        select({raw});
        for (const auto &[source, expected] : {std::pair("Working Space", "X 0030 Y 0020 46.6% 46.6% 46.6% 46.6%"), {"Camera Space", "X 0030 Y 0020 25.1% 25.1% 25.1% 25.1%"}}) {
            choose(source);
            const qsizetype before = told.size();
            Commander::the()->sendMouseHover(raw->dbId(), {30, 20});
            QTRY_VERIFY(told.size() > before);
            QTRY_COMPARE(values(), expected);
        }
        choose("Working Space");
        globals->settings.setValue("rgbStatus/gamma", 7); // stored by another version of the program
        const CRGBStatusWidget other(nullptr);
        QCOMPARE(shown(*other.findChild<QMenu *>()).filter("sRGB"), QStringList("[x] sRGB (~2.2)"));
        QCOMPARE(shown(CRGBStatusWidget(nullptr)), lines(R"(
            X ---- Y ----
            [Color under the pointer. Click to choose how it is shown.]
            R
            ---
            G
            ---
            B
            ---
            L
            ---)"));
    }

    void thePhotoIsNamedAndSwitchesFollow()
    {
        m_user.stop();
        DeskCatalog catalog;
        QWidget window;
        Desk::instance().actions.create(&window);
        FileStatusWidget bar(nullptr);
        QCOMPARE(shown(bar), QStringList("0 image(s)"));
        QDir().mkpath(catalog.file("Rome & <b>Bonn"));
        for (const char *const name : {"a.jpg", "Rome & <b>Bonn/b.jpg"}) {
            catalog.addPhoto(name);
            select({PhotoCatalog::addVersion(catalog.master(name), "My <i>")});
            QStringList texts;
            for (const QLabel *const label : {bar.findChild<QLabel *>("lblFolder"), bar.findChild<QLabel *>("lblName")})
                texts += label->text() + " (" + label->toolTip().remove(catalog.photos()) + ')';
            QCOMPARE(texts, (*name == 'a' ? QStringList{"photos (<qt>)", "My <i> (<qt>/a.jpg)"}
                                          : QStringList{"Rome & <b>Bonn (<qt>/Rome &amp; &lt;b&gt;Bonn)", "My <i> (<qt>/Rome &amp; &lt;b&gt;Bonn/b.jpg)"}));
        }
        select({});
        QTRY_COMPARE(shown(bar), QStringList("0 image(s)"));

        const ColorStatusWidget colours(nullptr);
        using enum ActionTable::Actions;
        ActionTable &actions = Desk::instance().actions;
        for (const ActionTable::Actions id : {ToggleSoftProofing, ToggleMultiView, LockZoom, ToggleClippingWarning})
            actions.connect(id, &window, [] {});
        const auto switches = [&] { return shown(colours).last(4).join(' '); };
        QCOMPARE(switches(), "[Soft Proofing] [Toggle Multi-Image View] [Lock Position and Zoom: on] [Toggle Clipping Warning]");
        const auto looks = [&](const char *icon) {
            return colours.findChild<QAbstractButton *>("btnLock")->icon().pixmap(14).toImage() == drawnIcon(icon).pixmap(14).toImage();
        };
        QVERIFY(looks("lock"));
        QVERIFY(Answers::press(colours, "Lock Position and Zoom"));
        QVERIFY(!actions[LockZoom]->isChecked() && looks("unlock"));
        actions[ToggleClippingWarning]->trigger();
        actions[ToggleMultiView]->setEnabled(false);
        QCOMPARE(switches(), "[Soft Proofing] [Toggle Multi-Image View] off [Lock Position and Zoom] [Toggle Clipping Warning: on]");
    }
};

GLINTMARK_TEST(StatusTest)
#include "StatusTest.moc"
