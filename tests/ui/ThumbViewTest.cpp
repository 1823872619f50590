#include "Asset/PhotoCatalog.h"
#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "ui/browser/view/ThumbView.h"
#include "ui/desk/Desk.h"
#include "ui/open/LooseFilesAsset.h"

#include <QSignalSpy>

/// Photos as thumbnails: where they stand, how they look, and what clicks and keys do.
class ThumbViewTest : public QObject
{
    Q_OBJECT

private slots:
    void placesPhotos();
    void asksForWhatIsSeenFirst();
    void showsPhotosAndTakesClicks();

private:
    /// Photos 1, 2, ...; those from `first` on lie in a stack.
    static std::shared_ptr<const ThumbList> list(int photos, int first = 0, int count = 0, bool isOpen = true)
    {
        const auto list = std::make_shared<ThumbList>();
        for (int i = 1; i <= photos; ++i) {
            const bool isInStack = i >= first && i < first + count;
            list->places.insert({1, quint64(i)}, i - 1);
            list->entries.push_back({{1, quint64(i)}, {1, quint64(i)}, {1, isInStack ? 99u : 1u}});
        }
        if (count)
            list->stacks.insert({1, 99}, {isOpen, count});
        return list;
    }
};

void ThumbViewTest::placesPhotos()
{
    constexpr int side = 100;
    const QSize view(4 * 104, 300);
    const auto places = [](const ThumbLayout &layout) {
        QString text;
        for (int i = 0; i < layout.count(); ++i)
            text += layout.entry(i) ? QString::number(layout.entry(i)->id.id) : QString("-");
        return text;
    };
    QCOMPARE(places({list(6, 2, 5), ThumbLayout::Grid, side, view}), "1---23456"); // a stack that doesn't fit begins a row
    QCOMPARE(places({list(4, 2, 2), ThumbLayout::Grid, side, view}), "1234");
    QCOMPARE(places({list(6, 2, 4, false), ThumbLayout::Grid, side, view}), "126");
    QCOMPARE(places({list(6, 2, 5), ThumbLayout::HorizontalStrip, side, view}), "123456");

    for (const auto mode : {ThumbLayout::Grid, ThumbLayout::HorizontalStrip, ThumbLayout::VerticalStrip}) {
        const ThumbLayout layout(list(30, 2, 5), mode, side, {4 * 104, 104});
        for (int i = 0; i < layout.count(); ++i) {
            QCOMPARE(layout.positionAt(layout.rect(i).center()), layout.entry(i) ? i : -1);
            QVERIFY(QRect(QPoint(), layout.extent()).contains(layout.rect(i)));
        }
        QCOMPARE(layout.positionAt({5000, 5000}), -1);
    }
    QCOMPARE(ThumbLayout(list(0), ThumbLayout::HorizontalStrip, side, view).positionAt({1, 1}), -1);
    QCOMPARE(ThumbLayout::fitted({3000, 2000}, 173, ThumbLayout::Grid), QSize(173, 115));
    QCOMPARE(ThumbLayout::fitted({3000, 2000}, 173, ThumbLayout::HorizontalStrip), QSize(259, 173));
}

void ThumbViewTest::asksForWhatIsSeenFirst()
{
    const ThumbLayout layout(list(1000), ThumbLayout::Grid, 100, {520, 312});
    std::vector<int> expected(25);
    std::iota(expected.begin(), expected.end(), 0);
    QCOMPARE(layout.wantedFor({0, 0, 520, 312}), expected);
    const std::vector<int> below = layout.wantedFor({0, 1040, 520, 312});
    QCOMPARE(below.front(), 50);
    QCOMPARE(below[15], 40); // half a screen above
}

void ThumbViewTest::showsPhotosAndTakesClicks()
{
    PhotoCatalog catalog;
    QStringList files;
    for (int i = 0; i < 8; ++i)
        files << catalog.addPhoto(QStringLiteral("%1.jpg").arg(i), i ? QSize(300, 200) : QSize(200, 300));
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset(files));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    {
        ThumbView view;
        view.setThumbSize(150);
        view.resize(4 * 154 + 20, 500);
        view.show();
        const AssetPtr<NContainerAsset> container(new NContainerAsset);
        container->initialize(opened->photos()[0].entry);
        container->reinitialized();
        Desk::the().browser.setContainer(container);
        QTRY_COMPARE(view.positions().count(), 8);
        const auto hid = [&](int photo) { return opened->photos()[size_t(photo)].entry; };
        const auto colour = [&](QPoint place) { return view.viewport()->grab().toImage().pixelColor(place); };
        QTRY_VERIFY(colour(view.cellOf(hid(7)).center()).green() > 100);
        QTRY_VERIFY(colour(view.cellOf(hid(0)).center()).green() > 100);
        const QPoint beside(10, 75); // black beside an upright picture
        QCOMPARE(colour(view.cellOf(hid(0)).topLeft() + beside), QColor(Qt::black));
        QVERIFY(colour(view.cellOf(hid(1)).topLeft() + beside).green() > 100);

        SelectionList &selection = Commander::the()->selection();
        const auto click = [&](int photo, Qt::KeyboardModifiers modifiers = {}) {
            QTest::mouseClick(view.viewport(), Qt::LeftButton, modifiers, view.cellOf(hid(photo)).center());
        };
        const auto selected = [&] {
            QString text;
            for (const SelectionRecord &record : view.screenOrder(selection.selectedList()))
                text += QString::number(view.positions().position(record.hid));
            return text + u'!' + QString::number(view.positions().position(selection.hotness().hid));
        };
        click(1);
        QCOMPARE(selected(), "1!1");
        click(4, Qt::ShiftModifier);
        QCOMPARE(selected(), "1234!4");
        click(2, Qt::ControlModifier);
        QCOMPARE(selected(), "134!4");
        click(3);
        QCOMPARE(selected(), "134!3");
        click(6);
        QCOMPARE(selected(), "6!6");
        QTest::keyClick(&view, Qt::Key_Up);
        QCOMPARE(selected(), "2!2");
        QTest::keyClick(&view, Qt::Key_Right, Qt::ShiftModifier);
        QCOMPARE(selected(), "23!3");
        view.selectAll();
        QCOMPARE(selected(), "01234567!3");
        Commander::the()->undo();
        QCOMPARE(selected(), "23!3");

        // Marks: a click doesn't select, and a second one takes the stars back
        const ImageLayout marks(QRect(view.cellOf(hid(5)).topLeft() + QPoint(0, 25), QSize(150, 100)), 150);
        const auto rating = [&] { return int(view.positions().entry(5)->rating); };
        for (const int expected : {4, 0}) {
            QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, marks.star(4).center());
            QTRY_COMPARE(rating(), expected);
        }
        QTest::mouseMove(view.viewport(), marks.image.center());
        QTest::mouseClick(view.viewport(), Qt::LeftButton, Qt::AltModifier, marks.flag(1).center());
        QTRY_COMPARE(int(view.positions().entry(5)->tag), 2);
        QCOMPARE(selected(), "23!3");
        QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, {300, 450});
        QCOMPARE(selected(), "!-1");
        Desk::the().browser.setContainer(nullptr);
        QTRY_COMPARE(view.positions().count(), 0);
    }
    Desk::destroy();
    Commander::destroy();
}

GLINTMARK_TEST(ThumbViewTest)
#include "ThumbViewTest.moc"
