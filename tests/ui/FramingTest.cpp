#include "support/TestMain.h"
#include "ui/viewer/Framing.h"
#include "ui/viewer/ViewerLayout.h"

/// The part of a photo that the viewer shows, and its position.
class FramingTest : public QObject
{
    Q_OBJECT

private slots:
    void zooms();
    void keepsWhatIsShown();
    void goesBack();
    void laysPhotosOut();
    void choosesPhotos();

private:
    static Framing of(QSize photo, QSizeF view, int turns = 0, double ratio = 1)
    {
        Framing framing;
        framing.setPhoto(photo, turns);
        framing.setViewport(view, ratio);
        framing.start();
        return framing;
    }
};

void FramingTest::zooms()
{
    Framing large = of({4000, 3000}, {1000, 1000});
    QVERIFY(large.isFitted());
    QCOMPARE(large.zoom(), 0.25);
    QCOMPARE(large.level(), -4);
    QCOMPARE(large.lowestLevel(), -5);
    QCOMPARE(large.transform().mapRect(QRectF(0, 0, 4000, 3000)), QRectF(0, 125, 1000, 750));
    large.setLevel(large.level() - 1);
    QVERIFY(qAbs(large.zoom() - 0.1768) < 1e-4);
    large.setViewport({1000, 900}, 1);
    QCOMPARE(large.zoom(), 0.25);
    for (const auto &[wanted, level] : {std::pair(9, ZoomLevels::highest), {-20, -5}}) {
        Framing other = large;
        other.setLevel(wanted);
        QCOMPARE(other.level(), level);
    }

    Framing small = of({400, 300}, {1000, 1000});
    QVERIFY(!small.isFitted());
    QCOMPARE(small.transform().mapRect(QRectF(0, 0, 400, 300)), QRectF(300, 350, 400, 300));
    QCOMPARE(small.lowestLevel(), 0);
    // The whole photo is visible in a small window, and isn't enlarged beyond its size when the window grows again
    for (Framing *const framing : {&small, &large}) {
        const double before = framing->zoom();
        framing->setViewport({200, 200}, 1);
        QVERIFY(!framing->canMove());
        framing->setViewport({1000, 1000}, 1);
        QCOMPARE(framing->zoom(), before);
        framing->setViewport({9000, 9000}, 1);
        QCOMPARE(framing->zoom(), 1);
    }
    small.fit(); // unless the user requests it
    QCOMPARE(small.zoom(), 22.5);

    Framing begun = of({4000, 3000}, {1000, 1000});
    begun.setViewport({9000, 9000}, 1); // not enlarged beyond its size, either
    QCOMPARE(begun.zoom(), 1);
    begun.setViewport({1000, 1000}, 1);
    begun.setState({false, false, -9}); // as stored for a larger photo
    QCOMPARE(begun.level(), -5);
    begun.setPhoto({1500, 1000}, 0); // the same for the next photo
    QCOMPARE(begun.level(), -2);

    Framing tall = of({1000, 3000}, {1000, 1000});
    tall.setLevel(-2); // there is space on both sides
    QVERIFY(tall.canMove());

    // At 1:1, a pixel of the photo is one pixel of the screen, whatever the scale of the screen
    Framing scaled = of({4000, 3000}, {1000, 1000}, 0, 2);
    QCOMPARE(scaled.zoom(), 0.5);
    scaled.setLevel(0);
    QCOMPARE(scaled.transform().m11(), 0.5);
    QCOMPARE(of({4000, 3000}, {600, 1000}, 1).transform().mapRect(QRectF(0, 0, 4000, 3000)), QRectF(0, 100, 600, 800));
    QCOMPARE(of({}, {1500, 1500}).turnedSize(), QSizeF(1500, 1000));
}

void FramingTest::keepsWhatIsShown()
{
    for (int turns = 0; turns < 4; ++turns) {
        Framing framing = of({4000, 3000}, {1000, 800}, turns);
        const QPointF pointer(450, 330);
        const QPointF below = framing.transform().inverted().map(pointer);
        framing.setLevel(0, pointer);
        QVERIFY(QLineF(framing.transform().map(below), pointer).length() < 1e-6);
        framing.move({1e6, -1e6}); // never beyond the edges
        const QRectF photo = framing.transform().mapRect(QRectF(0, 0, 4000, 3000));
        QVERIFY(qAbs(photo.right() - 1000) < 1e-6 && qAbs(photo.top()) < 1e-6);
        QVERIFY(framing.canMove());
        framing.setPhoto({1200, 1000}, turns); // the same if the photo becomes smaller, for example after a crop
        const QRectF cropped = framing.transform().mapRect(QRectF(0, 0, 1200, 1000));
        QVERIFY(qAbs(cropped.right() - 1000) < 1e-6 && qAbs(cropped.top()) < 1e-6);
    }
}

void FramingTest::goesBack()
{
    Framing framing = of({4000, 3000}, {1000, 1000});
    const QPointF clicked(600, 400), below = framing.transform().inverted().map(clicked);
    framing.goBack(clicked); // initially switches to 1:1, with the clicked pixel in the middle
    QCOMPARE(framing.zoom(), 1);
    QVERIFY(QLineF(framing.transform().map(below), {500, 500}).length() < 1e-6);
    framing.fit();
    QVERIFY(framing.isFitted());
    framing.goBack();
    QVERIFY(QLineF(framing.transform().map(below), {500, 500}).length() < 1e-6);
    Framing begun = of({4000, 3000}, {1000, 1000});
    begun.setLevel(0); // the level that is used anyway
    begun.goBack();
    QVERIFY(begun.isFitted());
    framing.setLevel(2);
    framing.showOneToOne();
    framing.goBack();
    QCOMPARE(framing.level(), 2);
    for (int i = 0; i < 2; ++i)
        framing.fit();
    framing.goBack();
    QCOMPARE(framing.level(), 2);
}

void FramingTest::laysPhotosOut()
{
    using Cells = std::vector<QRect>;
    QCOMPARE(ViewerLayout::cells({800, 600}, {1.5}), (Cells{{2, 2, 796, 596}}));
    QCOMPARE(ViewerLayout::cells({1200, 800}, {1.5, 1.5, 1.5}), (Cells{{2, 2, 597, 397}, {601, 2, 597, 397}, {301, 401, 597, 397}}));
    const Cells five = ViewerLayout::cells({1600, 900}, std::vector<double>(5, 1.5));
    QCOMPARE(five, (Cells{{3, 2, 530, 447}, {535, 2, 530, 447}, {1067, 2, 530, 447}, {269, 451, 530, 447}, {801, 451, 530, 447}}));
    QVERIFY(ViewerLayout::cells({800, 600}, {}).empty());
}

void FramingTest::choosesPhotos()
{
    SelectionList::Records records;
    for (quint64 i = 1; i <= 8; ++i)
        records.append({{}, {}, DbID(2, i), SelectionRecord::Visible});
    const auto ids = [](std::initializer_list<quint64> rows) {
        QList<DbID> ids;
        for (const quint64 row : rows)
            ids << DbID(2, row);
        return ids;
    };
    QCOMPARE(ViewerLayout::photos(records, DbID(2, 1), 4), ids({1, 5, 6, 7}));
    QCOMPARE(ViewerLayout::photos(records, DbID(2, 6), 4), ids({5, 6, 7, 8}));
    QCOMPARE(ViewerLayout::photos(records, {}, 3), ids({6, 7, 8}));
}

GLINTMARK_TEST(FramingTest)
#include "FramingTest.moc"
