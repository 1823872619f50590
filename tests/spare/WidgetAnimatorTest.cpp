/*
 * Checks that a widget animator reports its end once, even if a new animation starts from its own
 * signal and a moving widget is deleted.
 */
#include "spare/animation/QWidgetAnimator.h"
#include "support/TestMain.h"

class WidgetAnimatorTest : public QObject
{
    Q_OBJECT

private slots:
    void movesOnFromWhereOthersEnd();
};

void WidgetAnimatorTest::movesOnFromWhereOthersEnd()
{
    QWidget window;
    const QRect here(0, 0, 50, 40), there(200, 100, 80, 60);
    auto *first = new QWidget(&window), *second = new QWidget(&window);
    first->setGeometry(here);
    second->setGeometry(here);
    QWidgetAnimator animator(nullptr, false);
    int ends = 0;
    connect(&animator, &QWidgetAnimator::finishedAll, this, [&] { ++ends; });
    // One widget moves back when it has arrived. The other one is deleted while it moves.
    connect(&animator, &QWidgetAnimator::finished, this, [&](QWidget *widget) {
        // Without this condition, the arrival at `here` would start another animation, and the end
        // would never come.
        if (widget->geometry() == there)
            animator.animate(widget, here, true);
    });
    animator.animate(first, there, true);
    animator.animate(second, there, true);
    delete second;
    QTRY_COMPARE(ends, 1);
    QVERIFY(!animator.animating());
    QCOMPARE(first->geometry(), here);

    animator.animate(first, {}, false);
    // An invalid target puts the widget out of sight and keeps its size: -500 - 50 and -500 - 40.
    QCOMPARE(first->geometry(), QRect(-550, -540, 50, 40));
}

GLINTMARK_TEST(WidgetAnimatorTest)
#include "WidgetAnimatorTest.moc"
