#include "print/PageFormat.h"
#include "support/TestMain.h"

/// The positions of pictures on paper.
class PageLayoutTest : public QObject
{
    Q_OBJECT

private slots:
    void gridsFillTheArea();
    void printsOfOneSizeLieAsManyAsFit();
    void photosAreFittedOrCut();
    void papersGoByNameOrSize();
};

void PageLayoutTest::gridsFillTheArea()
{
    const QRectF area(10, 10, 190, 277);
    const QList<PageCell> cells = grid(area, 4, 2, 10, 5);
    QCOMPARE(cells.size(), 8);
    QCOMPARE(cells[0].box, QRectF(10, 10, 90, 56.75));
    QCOMPARE(cells[0].caption, QRectF(10, 66.75, 90, 5));
    QCOMPARE(cells[1].box.left(), 110);
    QCOMPARE(cells[7].caption.bottomRight(), area.bottomRight());
    QCOMPARE(cells[7].image, 7);

    // However large the spacing is, half of the area is left for the photos
    const QList<PageCell> crowded = grid(area, 1, 16, 99);
    QCOMPARE(crowded.size(), 16);
    QCOMPARE(crowded[0].box.width(), 190.0 / 2 / 16);
    QCOMPARE(crowded[15].box.right(), area.right());

    PageFormat ofUser; // positions count from the margins
    ofUser.layout = PageFormat::Custom;
    ofUser.margins = {10, 20, 0, 0};
    ofUser.custom.cells = {{{5, 5, 90, 60}, {}, 0}};
    QCOMPARE(ofUser.cells()[0].box, QRectF(15, 25, 90, 60));
}

void PageLayoutTest::printsOfOneSizeLieAsManyAsFit()
{
    const QRectF a4(10, 10, 190, 277);
    const QList<PageCell> cells = fixedSize(a4, {100, 150}, 5); // two prints fit only in landscape format
    QCOMPARE(cells.size(), 2);
    QCOMPARE(cells[0].box.size(), QSizeF(150, 100));
    QCOMPARE(cells[0].box.united(cells[1].box).center(), a4.center());
    QCOMPARE(fixedSize({0, 0, 100, 150}, {100, 150}, 5).size(), 1);
    QVERIFY(fixedSize(a4, {280, 100}, 5).isEmpty());
}

void PageLayoutTest::photosAreFittedOrCut()
{
    const QRectF box(10, 20, 100, 100), standing(0, 0, 100, 200);
    const QSizeF photo(6000, 4000);
    Placement placement = place(photo, box, false, true);
    QCOMPARE(placement.target, QRectF(10, 20 + 100.0 / 6, 100, 200.0 / 3));
    QCOMPARE(placement.part, QRectF(0, 0, 1, 1));
    QVERIFY(!placement.turned);
    placement = place(photo, box, true, true);
    QCOMPARE(placement.target, box);
    QCOMPARE(placement.part, QRectF(1 / 6.0, 0, 2 / 3.0, 1));
    placement = place(photo, standing, true, false);
    QCOMPARE(placement.part, QRectF(1 / 3.0, 0, 1 / 3.0, 1));
    placement = place(photo, standing, true, true);
    QVERIFY(placement.turned);
    QCOMPARE(placement.part, QRectF(0, 1 / 8.0, 1, 3 / 4.0));
    placement = place({4000, 4000}, standing, true, true);
    QVERIFY(!placement.turned);
    QVERIFY(place({}, box, true, true).target.isEmpty());
    PageFormat contacts; // each photo is directly above its caption
    contacts.layout = PageFormat::Contact;
    QCOMPARE(contacts.place(photo, {box, {}, 0}).target, QRectF(10, 20 + 100 / 3.0, 100, 200.0 / 3));
}

void PageLayoutTest::papersGoByNameOrSize()
{
    PageFormat format;
    const auto size = [&format](const char *paper, bool landscape = false) {
        format.paper = paper;
        format.landscape = landscape;
        return format.paperSize();
    };
    const QSizeF usual = PageFormat().paperSize();
    QCOMPARE(size("A5"), QSizeF(148, 210));
    QCOMPARE(size("A5", true), QSizeF(210, 148));
    QCOMPARE(size("100x150.5"), QSizeF(100, 150.5));
    QCOMPARE(size("300x200"), QSizeF(300, 200));
    QCOMPARE(size("10x2000"), QSizeF(10, 2000));
    for (const char *const none : {"9x100", "100x2001", "100", "x", "Napkin", ""})
        QCOMPARE(size(none), usual);
    format.margins = {usual.width(), 0, 0, 0};
    QVERIFY(format.cells().isEmpty());
}

GLINTMARK_TEST(PageLayoutTest)
#include "PageLayoutTest.moc"
