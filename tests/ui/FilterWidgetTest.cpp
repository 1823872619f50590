#include "support/TestMain.h"

#include "support/UserGlobals.h"
#include "ui/toolbars/FilterControls.h"
#include "ui/widgets/filter/FilterWidget.h"

#include <QCheckBox>
#include <QComboBox>
#include <QSignalSpy>
#include <QToolButton>

/// The filter that the browser receives when the user clicks the buttons.
class FilterWidgetTest : public QObject
{
    Q_OBJECT

    UserGlobals m_user;

private slots:
    void init() { m_user.start(); }
    void cleanup() { m_user.stop(); }

    void clicksMakeTheFilter_data()
    {
        QTest::addColumn<QString>("combo");
        QTest::addColumn<int>("comparison");
        QTest::addColumn<QStringList>("buttons");
        QTest::addColumn<quint32>("mask");
        QTest::addColumn<QString>("summary");
        QTest::addColumn<QString>("lit");
        QTest::newRow("3 stars") << "ratingCombo" << 0 << QStringList{"stars3"} << 0xFF90u << "Filtering by Rating" << "stars1 stars2 stars3";
        QTest::newRow("up to 2 stars") << "ratingCombo" << 1 << QStringList{"stars4", "stars2"} << 0xFF8Eu << "Filtering by Rating" << "stars1 stars2";
        QTest::newRow("4 stars and more") << "ratingCombo" << 2 << QStringList{"stars4"} << 0xFFE0u << "Filtering by Rating" << "stars1 stars2 stars3 stars4";
        QTest::newRow("red") << "labelCombo" << 0 << QStringList{"label1"} << 0xE17Fu << "Filtering by Label" << "label1";
        QTest::newRow("not red") << "labelCombo" << 1 << QStringList{"label1"} << 0xFEFFu << "Filtering by Label" << "label1";
        QTest::newRow("red, and no longer") << "labelCombo" << 0 << QStringList{"label1", "label1"} << 0xE07Fu << "" << "";
        QTest::newRow("picks") << "pickCombo" << 0 << QStringList{"tag1"} << 0x5FFFu << "Filtering by Flag" << "tag1";
        QTest::newRow("no rejects") << "pickCombo" << 1 << QStringList{"tag2"} << 0x7FFFu << "Filtering by Flag" << "tag2";
    }
    void clicksMakeTheFilter()
    {
        QFETCH(const QString, combo);
        QFETCH(const int, comparison);
        QFETCH(const QStringList, buttons);
        QFETCH(const quint32, mask);
        QFETCH(const QString, summary);
        FilterWidget widget;
        QCOMPARE(widget.filter(), (FilterSpec{0xFFFF, false, false}));
        widget.findChild<QComboBox *>(combo)->setCurrentIndex(comparison);
        QSignalSpy told(&widget, &FilterWidget::customFilterChanged);
        for (const QString &button : buttons)
            widget.findChild<QToolButton *>(button)->click();
        QCOMPARE(told.size(), buttons.size()); // the browser updates its list each time
        QCOMPARE(told.last().first().value<FilterSpec>().mask, mask);
        QCOMPARE(FilterControls::summary(widget.filter()), summary);
        QStringList lit;
        const FilterWidget fresh;
        const auto picture = [](const QToolButton *button) { return button->icon().pixmap(20).toImage(); };
        for (const QToolButton *const button : widget.findChildren<QToolButton *>())
            if (picture(button) != picture(fresh.findChild<QToolButton *>(button->objectName())))
                lit += button->objectName();
        QTEST(lit.join(' '), "lit");

        // Another comparison has an immediate effect, and the reset removes everything
        auto *const comparisons = widget.findChild<QComboBox *>(combo);
        comparisons->setCurrentIndex((comparison + 1) % 2);
        emit comparisons->activated(comparisons->currentIndex());
        QCOMPARE(told.size(), buttons.size() + 1);
        widget.clear();
        QCOMPARE(told.size(), buttons.size() + 2);
        QCOMPARE(widget.filter(), (FilterSpec{0xFFFF, false, false}));
        widget.findChild<QToolButton *>(buttons.last())->click(); // selects this value, whatever was selected before
        QVERIFY(!FilterControls::summary(widget.filter()).isEmpty());
    }

    void showingSelectedPhotosIsRemembered()
    {
        FilterWidget().findChild<QCheckBox *>(QStringLiteral("selectionOn"))->click();
        FilterWidget widget;
        // Clicking a star also includes better photos.
        QCOMPARE(widget.findChild<QComboBox *>("ratingCombo")->currentText(), "More than or equals");
        const QSignalSpy told(&widget, &FilterWidget::customFilterChanged);
        widget.findChild<QCheckBox *>(QStringLiteral("allOn"))->click();
        for (int click = 0; click < 2; ++click)
            widget.findChild<QCheckBox *>("selectionOn")->click();
        QCOMPARE(told.size(), 3);
        QCOMPARE(widget.filter(), (FilterSpec{0xFFFF, true, true}));
    }
};

GLINTMARK_TEST(FilterWidgetTest)
#include "FilterWidgetTest.moc"
