#include "support/TestMain.h"
#include "ui/widgets/PointerCompanion.h"

class PointerCompanionTest : public QObject
{
    Q_OBJECT

private slots:
    void staysBesideThePointer();
};

void PointerCompanionTest::staysBesideThePointer()
{
    const QRect screen(0, 0, 1920, 1080);
    const QSize size(300, 300);
    PointerCompanion magnifier(300, 60);
    QCOMPARE(magnifier.place({960, 0}, size, screen, false), QPoint(810, 60));
    const QPoint offset = magnifier.place({960, 500}, size, screen, false) - QPoint(960, 500);
    QCOMPARE(magnifier.place({900, 560}, size, screen, true) - QPoint(900, 560), offset);

    // It stays on the screen along all edges, and changes sides on the shorter way
    QPoint before = magnifier.place({5, 5}, size, screen, false);
    for (int i = 0; i < 1900; ++i) {
        const QPoint pointer(5 + i, 5), place = magnifier.place(pointer, size, screen, true);
        QVERIFY(!QRect(place, size).adjusted(40, 40, -40, -40).contains(pointer));
        QVERIFY(QLineF(place, before).length() < 16);
        QVERIFY(screen.contains(QRect(place, size)));
        before = place;
    }
    // Also if the pointer moves fast
    for (const QPoint pointer : {QPoint(960, 540), QPoint(960, 1079), QPoint(960, 540), QPoint(960, 0), QPoint(0, 1079), QPoint(1919, 1079), QPoint(0, 0), QPoint(1919, 540)}) {
        const QRect place(magnifier.place(pointer, size, screen, true), size);
        QVERIFY(screen.contains(place) && !place.adjusted(40, 40, -40, -40).contains(pointer));
    }
}

GLINTMARK_TEST(PointerCompanionTest)
#include "PointerCompanionTest.moc"
