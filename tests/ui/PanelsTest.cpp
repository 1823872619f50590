#include "support/TestMain.h"

#include "support/UserGlobals.h"
#include "ui/widgets/colour/CColorWell.h"
#include "ui/widgets/colour/CSelectiveColorWidget.h"
#include "ui/widgets/fields/NumberSlider.h"
#include "ui/widgets/panels/CFloatingTool.h"

#include <QLabel>
#include <QSignalSpy>
#include <QSlider>

/// Floating panels, and the panel of selective colours.
class PanelsTest : public QObject
{
    Q_OBJECT

    UserGlobals m_user;

    static QAbstractButton *swatch(const CSelectiveColorWidget &panel, const char *name)
    {
        return panel.findChild<CColorWell *>(QLatin1String(name));
    }

private slots:
    void init() { m_user.start(); }
    void cleanup() { m_user.stop(); }

    void toolsOpenBesideTheirButtonOnTheScreen()
    {
        const QRect screen(0, 0, 1920, 1080);
        const QSize tool(200, 150);
        QCOMPARE(CFloatingTool::positionBeside({1850, 20, 24, 24}, tool, screen, CFloatingTool::Below), QPoint(1716, 46));
        QCOMPARE(CFloatingTool::positionBeside({1850, 540, 24, 24}, tool, screen, CFloatingTool::Below), QPoint(1716, 387));
        QCOMPARE(CFloatingTool::positionBeside({100, 500, 24, 24}, tool, screen, CFloatingTool::Left), QPoint(3, 500));
    }

    void aDraggedToolStaysWhereItWasPut()
    {
        QPoint usual, place;
        {
            CFloatingTool tool(QStringLiteral("Filter"), QStringLiteral("Filter"), nullptr);
            tool.setWidget(new QLabel(QStringLiteral("wide enough to be dragged")));
            tool.show();
            QVERIFY(QTest::qWaitForWindowExposed(&tool));
            usual = tool.pos();
            place = usual + QPoint(40, 30);
            QTest::mousePress(&tool, Qt::LeftButton, {}, QPoint(10, 10));
            QTest::mouseMove(&tool, QPoint(50, 40));
            QTest::mouseRelease(&tool, Qt::LeftButton, {}, QPoint(10, 10));
            QCOMPARE(tool.pos(), place);
        }
        CFloatingTool tool(QStringLiteral("Filter"), QStringLiteral("Filter"), nullptr);
        tool.setWidget(new QLabel(QStringLiteral("wide enough to be dragged")));
        tool.show();
        QCOMPARE(tool.pos(), place);
        for (auto *const button : tool.findChildren<QAbstractButton *>())
            if (button->toolTip() == QStringLiteral("Revert to default position"))
                button->click();
        QCOMPARE(tool.pos(), usual);

        // Escape lets it fade, and whoever waits for it hears; closing the whole program doesn't wait.
        QSignalSpy closed(&tool, &CHudWidget::closed);
        QTest::keyClick(&tool, Qt::Key_Escape);
        QVERIFY(tool.isVisible());
        QTRY_COMPARE(closed.size(), 1);
        tool.show();
        QVERIFY(tool.close() && !tool.isVisible());
    }

    void colourRangesBecomeOneText()
    {
        CSelectiveColorWidget panel;
        QSignalSpy changed(&panel, &CSelectiveColorWidget::dataChanged);
        swatch(panel, "btnGrn")->click();
        auto *const saturation = panel.findChild<NumberSlider *>(QStringLiteral("sc_sat"));
        saturation->slider()->setValue(40);
        QCOMPARE(changed.size(), 1);
        const CSelectiveColorData data(changed.last().first().toString());
        QCOMPARE(data.entries[2].saturation, 40.);
        QVERIFY(swatch(panel, "btnGrn")->isWindowModified() && !swatch(panel, "btnRed")->isWindowModified());
        swatch(panel, "btnRed")->click(); // each has its own numbers
        QCOMPARE(saturation->value(), 0);
        swatch(panel, "btnGrn")->click();
        QCOMPARE(saturation->value(), 40);
        QTest::mouseDClick(saturation->findChild<QLabel *>(), Qt::LeftButton);
        QCOMPARE(saturation->value(), 0);
        QVERIFY(!swatch(panel, "btnGrn")->isWindowModified());
        saturation->slider()->setValue(40);

        // A colour of one's own goes to the first place that is free. It can be changed only then.
        swatch(panel, "btnCstm5")->click();
        QVERIFY(!saturation->isEnabled());
        const auto wells = panel.findChildren<CColorWell *>(QString(), Qt::FindDirectChildrenOnly);
        (*std::find_if(wells.begin(), wells.end(), [](const CColorWell *well) { return !well->isCheckable(); }))->setColor(QColor(200, 100, 50));
        QVERIFY(swatch(panel, "btnCstm1")->isChecked() && saturation->isEnabled());
        QVERIFY(CSelectiveColorData(changed.last().first().toString()).entries[6].degrees > 0);

        changed.clear();
        panel.setDataText(QString());
        QVERIFY(changed.isEmpty() && !swatch(panel, "btnGrn")->isWindowModified());
    }
};

GLINTMARK_TEST(PanelsTest)
#include "PanelsTest.moc"
