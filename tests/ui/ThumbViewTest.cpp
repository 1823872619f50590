#include "ui/DeskCatalog.h"
#include "Asset/query/ItemSizeTable.h"
#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "Commands/catalog/StackCommands.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "core/settings/Preferences.h"
#include "support/PaintedTexts.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/desk/Desk.h"
#include "ui/open/LooseFilesAsset.h"
#include "ui/thumbnails/view/Marks.h"
#include "ui/thumbnails/view/ThumbView.h"
#include "ui/toolbars/RatingControls.h"

#include <QAbstractButton>
#include <QDrag>
#include <QDragEnterEvent>
#include <QScrollBar>
#include <QSemaphore>
#include <QSignalSpy>
#include <QSplitter>

namespace {

class SlowStep : public BCommand, public LongStep
{
public:
    explicit SlowStep(QSemaphore &mayEnd) : m_mayEnd(mayEnd) {}
    bool write(bool) override { return m_mayEnd.acquire(), true; }

private:
    QSemaphore &m_mayEnd;
};

}

/// Photos as thumbnails: where they stand, how they look, and what clicks and keys do.
class ThumbViewTest : public QObject
{
    Q_OBJECT

private slots:
    void placesPhotos();
    void keepsTheirShape();
    void asksForWhatIsSeenFirst();
    void findsWhereToDrop();
    void showsPhotosAndTakesClicks();
    void keysAndMenusDoIt();
    void actionsAreForTheSelected();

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
    const ThumbLayout spread(list(8), ThumbLayout::Grid, side, {4 * 104 + 80, 300}); // no fifth column has room
    for (int i = 0; i < 8; ++i)
        QCOMPARE(spread.rect(i).topLeft(), QPoint(i % 4 * 124 + 12, i / 4 * 104 + 2));
    QCOMPARE(ThumbLayout::fitted({3000, 2000}, 173, ThumbLayout::Grid), QSize(173, 115));
    QCOMPARE(ThumbLayout::fitted({3000, 2000}, 173, ThumbLayout::HorizontalStrip), QSize(259, 173));

    // In a strip each has the room that its shape takes; the second one lies on its side
    ItemSizeTable::instance().setSize({1, 1}, {300, 240, true});
    ItemSizeTable::instance().setSize({1, 2}, {300, 240, false});
    ItemSizeTable::instance().setSize({1, 3}, {3000, 100, true}); // a panorama still has room for its marks
    const ThumbLayout flat(list(4), ThumbLayout::HorizontalStrip, side, view), standing(list(4), ThumbLayout::VerticalStrip, side, view);
    const QRect flatPlaces[] = {{2, 2, 125, side}, {131, 2, 80, side}, {215, 2, 3000, side}, {3219, 2, side, side}};
    const QRect standingPlaces[] = {{2, 2, side, 80}, {2, 86, side, 125}, {2, 215, side, 36}, {2, 255, side, side}};
    for (int i = 0; i < 4; ++i) {
        QCOMPARE(flat.rect(i), flatPlaces[i]);
        QCOMPARE(standing.rect(i), standingPlaces[i]);
    }
}

void ThumbViewTest::keepsTheirShape()
{
    ThumbPicture picture;
    picture.size = {600, 400};
    for (const QSize made : {QSize(150, 100), QSize(60, 40), QSize(300, 200)}) { // for the cell, a smaller one, and a screen of twice the density
        picture.image = QImage(made, QImage::Format_RGB32);
        const ThumbItem item{{}, std::make_shared<const ThumbPicture>(picture), {10, 20, 150, 150}, 150};
        QCOMPARE(item.imageArea(), QRect(10, 45, 150, 100));
    }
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

void ThumbViewTest::findsWhereToDrop()
{
    // 1 [2 3
    // 4] 5 6   three columns, an open stack
    const ThumbLayout layout(list(6, 2, 2), ThumbLayout::Grid, 100, {3 * 104, 300}), column(list(3), ThumbLayout::Grid, 100, {104, 300});
    const struct
    {
        QPoint point;
        int position;
        bool isInStack;
        int place; ///< among those around
    } drops[] = {
        {{60, 50}, 1, false, 1},   // the far half of 1
        {{103, 50}, 1, false, 1},  // between 1 and the stack
        {{130, 50}, 1, true, 0},   // the near half of 2
        {{208, 50}, 2, true, 1},   // between 2 and 3
        {{220, 50}, 2, true, 1},
        {{290, 50}, 3, true, 2},   // the far half of 3, at the end of the row
        {{20, 150}, 3, false, 2},
        {{160, 150}, 5, false, 4},
        {{300, 900}, 6, false, 5},
    };
    for (const auto &drop : drops) {
        const ThumbLayout::Gap gap = layout.gapAt(drop.point);
        int place = -1;
        layout.photosAround(gap, &place);
        const auto found = std::tuple(gap.position, gap.stack.isValid(), place);
        QVERIFY2(found == std::tuple(drop.position, drop.isInStack, drop.place),
                 qPrintable(QString("%1,%2: %3 %4 %5").arg(drop.point.x()).arg(drop.point.y()).arg(gap.position).arg(gap.stack.isValid()).arg(place)));
    }
    const struct
    {
        int photo, direction, position, place;
    } moves[] = {{0, 1, 3, 2}, {3, -1, 1, 1}, {1, 1, 3, 2}, {1, -1, -1, -1}, {4, 1, 6, 5}, {5, 1, -1, -1}}; // past the stack, or within it
    for (const auto &move : moves) {
        const std::optional<ThumbLayout::Gap> gap = layout.gapBeside(move.photo, move.photo, move.direction);
        int place = -1;
        if (gap)
            layout.photosAround(*gap, &place);
        QCOMPARE(std::pair(gap ? gap->position : -1, place), std::pair(move.position, move.place));
    }
    QVERIFY(layout.gapAt({300, 900}).mark.y2() < 2 * 104); // beside the last photo, not below it
    QCOMPARE(column.gapAt({50, 60}).position, 1);
    QCOMPARE(column.gapAt({50, 40}).position, 0);

    QCOMPARE(layout.frame({1, 99}).boundingRect(), QRectF(104, 0, 208, 104));
    QVERIFY(layout.frameAt({208, 50}).isValid()); // between 2 and 3
    QVERIFY(!layout.frameAt({150, 50}).isValid());
    const ThumbLayout large(list(6, 1, 5), ThumbLayout::Grid, 100, {3 * 104, 300}); // ends within its second row
    QVERIFY(large.frame({1, 99}).contains(QPointF(150, 150)) && large.frame({1, 99}).contains(QPointF(250, 50)));
    QVERIFY(!large.frame({1, 99}).contains(QPointF(250, 150)));
    QVERIFY(ThumbLayout(list(6, 1, 6), ThumbLayout::Grid, 100, {3 * 104, 300}).frame({1, 99}).contains(QPointF(250, 150)));
    const ThumbLayout holes(list(6, 2, 5), ThumbLayout::Grid, 100, {4 * 104, 300}); // before a stack that begins a row
    QCOMPARE(std::pair(holes.gapAt({290, 50}).position, holes.gapAt({290, 50}).stack.isValid()), std::pair(1, false));
}

void ThumbViewTest::showsPhotosAndTakesClicks()
{
    DeskCatalog catalog;
    QStringList files;
    for (int i = 0; i < 8; ++i)
        files << catalog.addPhoto(QStringLiteral("%1.jpg").arg(i), i ? QSize(300, 200) : QSize(200, 300));
    QImage corners(300, 200, QImage::Format_RGB32);
    for (int y = 0; y < 200; ++y)
        for (int x = 0; x < 300; ++x)
            corners.setPixelColor(x, y, y < 100 ? x < 150 ? Qt::green : Qt::red : x < 150 ? Qt::blue : Qt::yellow);
    corners.save(files[4], "JPG", 95);
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset(files));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    for (const LooseFilesAsset::Photo &photo : opened->photos())
        QCOMPARE(photo.problem, QString());
    {
        ThumbView view;
        view.setThumbSize(150);
        view.resize(4 * 154 + 20, 500);
        view.show();
        const AssetPtr<NContainerAsset> container(new NContainerAsset);
        container->initialize(opened->photos()[0].entry);
        container->reinitialized();
        Desk::instance().browser.setContainer(container);
        QTRY_COMPARE(view.positions().count(), 8);
        const auto hid = [&](int photo) { return opened->photos()[size_t(photo)].entry; };
        const auto colour = [&](QPoint place) { return view.viewport()->grab().toImage().pixelColor(place); };
        for (int photo = 0; photo < 8; ++photo) // marks stand on the pictures
            QTRY_VERIFY(colour(view.cellOf(hid(photo)).center()).green() > 100);
        view.setThumbSize(170); // until there are pictures of that size, they stand in
        for (int photo = 0; photo < 8; ++photo)
            QVERIFY(colour(view.cellOf(hid(photo)).center()).green() > 100);
        view.setThumbSize(150);
        const QPoint beside(10, 75); // black beside an upright picture
        QCOMPARE(colour(view.cellOf(hid(0)).topLeft() + beside), QColor(Qt::black));
        QVERIFY(colour(view.cellOf(hid(1)).topLeft() + beside).green() > 100);

        SelectionList &selection = Commander::the()->selection();
        const auto click = [&](int photo, Qt::KeyboardModifiers modifiers = {}) {
            QTest::mouseClick(view.viewport(), Qt::LeftButton, modifiers, view.cellOf(hid(photo)).center());
        };
        const auto selected = [&] {
            QString text;
            for (const SelectionRecord &record : selection.selectedList())
                text += QString::number(view.positions().position(record.hid));
            return text + u'!' + QString::number(view.positions().position(selection.hotness().hid));
        };
        click(4);
        QCOMPARE(selected(), "4!4");
        click(1, Qt::ShiftModifier);
        QCOMPARE(selected(), "1234!1");
        click(2, Qt::ControlModifier);
        QCOMPARE(selected(), "134!1");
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
        const auto frame = [&](int photo) { return colour(view.cellOf(hid(photo)).topLeft() + QPoint(75, 24)); };
        QCOMPARE(frame(3), QColor(Qt::white)); // a click on one leaves all selected: who they are has to show
        QCOMPARE(frame(4), QColor(0x80, 0x80, 0x80));
        Commander::the()->undo();
        QCOMPARE(selected(), "23!3");

        // Marks: a click doesn't select, and a second one takes the stars back
        const ImageLayout marks(QRect(view.cellOf(hid(5)).topLeft() + QPoint(0, 25), QSize(150, 100)), 150);
        const auto rating = [&] { return int(view.positions().entry(5)->rating); };
        for (const int expected : {4, 0}) {
            QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, marks.star(4).center());
            QTRY_COMPARE(rating(), expected);
            QTRY_COMPARE(Commander::the()->undoText(), QString("%1 Star(s)").arg(expected));
        }
        QTest::mouseClick(view.viewport(), Qt::RightButton, {}, marks.star(4).center()); // for the menu
        QTRY_VERIFY(!Commander::the()->isBusy());
        QCOMPARE(Commander::the()->undoText(), "0 Star(s)");
        QTest::mouseMove(view.viewport(), marks.image.center());
        for (const auto &[modifier, tag, step] : {std::tuple(Qt::AltModifier, 2, "Reject"), {Qt::NoModifier, 0, "Untag"}, {Qt::NoModifier, 1, "Tag"}, {Qt::AltModifier, 2, "Reject"}}) {
            QTest::mouseClick(view.viewport(), Qt::LeftButton, modifier, marks.flag(1).center());
            QTRY_COMPARE(int(view.positions().entry(5)->tag), tag);
            QTRY_COMPARE(Commander::the()->undoText(), step);
        }
        QCOMPARE(selected(), "23!3");

        // A stack opens and closes, and can be put in order
        Commander::the()->push(new StackCommand(selection));
        QTRY_COMPARE(view.positions().photosIn(view.positions().stackOf(*view.positions().entry(2))), 2);
        const DbID stack = view.positions().stackOf(*view.positions().entry(2));
        QCOMPARE(view.positions().count(), 8); // a new one is open
        QTRY_VERIFY(TestSupport::paintedTexts(view).contains("2")); // and says how many it has
        const auto frameOfStack = [&] { return colour(view.cellOf(hid(2)).topLeft() + QPoint(-2, 10)).red(); };
        QTest::mouseMove(view.viewport(), view.cellOf(hid(5)).center());
        QTRY_VERIFY(frameOfStack() > 30);
        const int usual = frameOfStack();
        QTest::mouseMove(view.viewport(), view.cellOf(hid(3)).center());
        QTRY_VERIFY(frameOfStack() > usual + 15);
        QTest::mouseMove(view.viewport(), view.cellOf(hid(5)).center());
        QTRY_COMPARE(frameOfStack(), usual);
        QTest::mouseMove(view.viewport(), (view.cellOf(hid(2)).center() + view.cellOf(hid(3)).center()) / 2); // between its photos
        QTRY_VERIFY(frameOfStack() > usual + 15);
        const auto badge = [&] { return ImageLayout(QRect(view.cellOf(hid(2)).topLeft() + QPoint(0, 25), QSize(150, 100)), 150).stackBadge().center(); };
        QTRY_VERIFY(colour(view.cellOf(hid(2)).center()).green() > 100);
        QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, badge());
        QTRY_COMPARE(view.positions().count(), 7);
        QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, badge());
        QTRY_COMPARE(view.positions().count(), 8);
        QVERIFY(view.positions().isOpen(stack));
        const QString before = selected();
        for (const int photo : {5, 3}) { // where others have no such mark, a click chooses them
            QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, badge() + view.cellOf(hid(photo)).topLeft() - view.cellOf(hid(2)).topLeft());
            QCOMPARE(selected(), QString("%1!%1").arg(photo));
        }
        QVERIFY(view.positions().isOpen(stack));
        for (int step = 0; step < 2; ++step)
            Commander::the()->undo();
        QCOMPARE(selected(), before);
        const auto isTaken = [&](QPoint place = {50, 50}) {
            const SelectionMime mime(selection);
            QDragEnterEvent enter(place, Qt::MoveAction, &mime, Qt::LeftButton, {});
            QCoreApplication::sendEvent(view.viewport(), &enter);
            QDragMoveEvent move(place, Qt::MoveAction, &mime, Qt::LeftButton, {});
            if (enter.isAccepted())
                QCoreApplication::sendEvent(view.viewport(), &move);
            return enter.isAccepted();
        };
        const auto drop = [&](int photo, QPoint place) {
            SelectionList dragged;
            dragged.beginChange();
            dragged.addItem(ThumbView::recordOf(*view.positions().entry(view.positions().position(hid(photo)))));
            dragged.endChange();
            const SelectionMime mime(dragged);
            QDragEnterEvent enter(place, Qt::MoveAction, &mime, Qt::LeftButton, {});
            QDragMoveEvent move(place, Qt::MoveAction, &mime, Qt::LeftButton, {});
            QDropEvent drop(place, Qt::MoveAction, &mime, Qt::LeftButton, {});
            for (QEvent *const event : std::initializer_list<QEvent *>{&enter, &move, &drop})
                QCoreApplication::sendEvent(view.viewport(), event);
        };
        const auto order = [&] {
            QString text;
            for (int i = 0; i < view.positions().count(); ++i)
                for (int photo = 0; photo < 8; ++photo)
                    if (view.positions().entry(i) && view.positions().entry(i)->hid == hid(photo))
                        text += QString::number(photo);
            return text;
        };
        QCOMPARE(order(), "01234567");
        const QPoint before6 = view.cellOf(hid(6)).topLeft() + QPoint(10, 50);
        const auto isMarked = [&] { return colour((view.cellOf(hid(5)).center() + view.cellOf(hid(6)).center()) / 2) == Qt::white; };
        QTRY_VERIFY(isTaken(before6) && isMarked());
        QDragLeaveEvent leave;
        QCoreApplication::sendEvent(view.viewport(), &leave);
        QVERIFY(!isMarked());
        drop(0, before6);
        QTRY_COMPARE(order(), "12345067");
        Commander::the()->undo();
        QTRY_COMPARE(order(), "01234567");
        drop(7, view.cellOf(hid(0)).topLeft() + QPoint(10, 50));
        QVERIFY(!isMarked());
        QTRY_COMPARE(order(), "70123456");
        drop(0, view.cellOf(hid(3)).center() - QPoint(30, 0)); // into the stack
        QTRY_COMPARE(view.positions().photosIn(stack), 3);
        // It begins a row. Keys lead over the gap before it
        QTRY_COMPARE(order(), "71203456");
        view.activateThumb(hid(1), {});
        for (const auto &[key, expected] : {std::pair(Qt::Key_Right, "4!4"), {Qt::Key_Left, "1!1"}}) {
            QTest::keyClick(&view, key);
            QCOMPARE(selected(), expected);
        }
        QTRY_VERIFY(!Commander::the()->isBusy());
        QTest::keyClick(&view, Qt::Key_Right, Qt::AltModifier);
        QTRY_COMPARE(order(), "72031456");
        for (int step = 0; step < 4; ++step)
            Commander::the()->undo();
        QTRY_COMPARE(order(), "71203456");
        drop(3, view.cellOf(hid(6)).topLeft() + QPoint(10, 50)); // out of the stack
        QTRY_COMPARE(order(), "71204536");
        Commander::the()->undo();
        QTRY_COMPARE(order(), "71203456");
        view.activateThumb(hid(6), {});
        QTest::keyClick(&view, Qt::Key_Left, Qt::AltModifier);
        QTRY_VERIFY(order().endsWith("65"));
        for (int step = 0; step < 7; ++step)
            Commander::the()->undo();
        QTRY_COMPARE(order(), "01234567");
        QTRY_VERIFY(!view.positions().stackOf(*view.positions().entry(2)).isValid());
        ThumbFilter &browser = Desk::instance().browser;
        browser.setOrders(SortOrder::Descending); // then the user's order runs from the end
        QTRY_COMPARE(order(), "76543210");
        drop(0, view.cellOf(hid(7)).topLeft() + QPoint(10, 50));
        QTRY_COMPARE(order(), "07654321");
        Commander::the()->undo();
        QTRY_COMPARE(order(), "76543210");
        view.activateThumb(hid(4), {});
        view.activateThumb(hid(5), Qt::ControlModifier);
        for (const auto &[key, expected] : {std::pair(Qt::Key_Left, "75463210"), {Qt::Key_Right, "76543210"}, {Qt::Key_Right, "76354210"}}) {
            QTRY_VERIFY(!Commander::the()->isBusy());
            QTest::keyClick(&view, key, Qt::AltModifier);
            QTRY_COMPARE(order(), expected);
        }
        for (int step = 0; step < 3; ++step)
            Commander::the()->undo();
        QTRY_COMPARE(order(), "76543210");
        browser.setOrders(SortOrder::Ascending);
        QTRY_COMPARE(order(), "01234567");

        // Nothing is done to selected photos that a filter hides. When they come, the hot one is in sight
        QTRY_VERIFY(!Commander::the()->isBusy());
        view.activateThumb(hid(7), {});
        QVERIFY(isTaken());
        browser.setFilterSpec({1 << 6, false, true});
        QVERIFY(!isTaken()); // nobody could say where among the hidden ones they go
        browser.setFilterSpec({});
        view.resize(view.width(), 160);
        QVERIFY(!isTaken()); // it is a strip now
        browser.setFilterSpec({1 << 6, false, false});
        QTRY_COMPARE(selection.visibleList().size(), 0);
        browser.setFilterSpec({1 << 6, false, true});
        QTRY_COMPARE(selection.visibleList().size(), 1);
        browser.setFilterSpec({});
        QTRY_COMPARE(view.positions().count(), 8);
        for (const int place : {7, 0, 7}) {
            browser.setOrders(place ? SortOrder::Ascending : SortOrder::Descending);
            QTRY_COMPARE(view.positions().position(hid(7)), place);
            QTRY_VERIFY(view.viewport()->rect().contains(view.cellOf(hid(7)).center()));
        }
        view.resize(view.width(), 500);

        // Pictures follow edits
        const auto corners = [&] { // from the left above, to the right
            const QPoint middle = view.cellOf(hid(4)).center();
            QString text;
            for (const QPoint by : {QPoint(-25, -25), QPoint(25, -25), QPoint(25, 25), QPoint(-25, 25)}) {
                const QColor seen = colour(middle + by);
                text += seen.red() > 150 && seen.green() > 150 ? 'y' : seen.red() > 150 ? 'r' : seen.green() > 100 ? 'g' : seen.blue() > 150 ? 'b' : '-';
            }
            return text + (colour(view.cellOf(hid(4)).topLeft() + beside) == Qt::black ? " upright" : " lying");
        };
        QTRY_COMPARE(corners(), "gryb lying");
        QSignalSpy pointed(Commander::the(), &Commander::versionHover);
        for (const QPoint by : {QPoint(0, 0), QPoint(-25, -25)})
            QTest::mouseMove(view.viewport(), view.cellOf(hid(4)).center() + by);
        QTRY_VERIFY(!pointed.isEmpty());
        QVERIFY((pointed.last()[1].toPointF() - QPointF(100, 50)).manhattanLength() < 8);
        for (const auto &[turns, expected] : {std::pair(1, "rybg upright"), {2, "ybgr lying"}, {3, "bgry upright"}}) { // to the left
            Settings turned(true);
            turned.mainLayer()->options->set(Options::autorotate, turns);
            Commander::the()->push(new BulkSettingsChangedCmd({view.positions().entry(4)->id}, &turned, "Rotate"));
            QTRY_COMPARE(corners(), expected);
            QSignalSpy places(Commander::the(), &Commander::versionHover); // as its file has them
            for (const QPoint by : {QPoint(0, 0), QPoint(-25, -25)})
                QTest::mouseMove(view.viewport(), view.cellOf(hid(4)).center() + by);
            QTRY_VERIFY(!places.isEmpty());
            const QPointF place = places.last()[1].toPointF();
            QCOMPARE(QString(place.y() < 100 ? place.x() < 150 ? 'g' : 'r' : place.x() < 150 ? 'b' : 'y'), QString(expected[0]));
        }
        for (const int turns : {1, 3, 1, 3, 1, 2}) { // faster than thumbnails are made
            Settings turned(true);
            turned.mainLayer()->options->set(Options::autorotate, turns);
            Commander::the()->push(new BulkSettingsChangedCmd({view.positions().entry(4)->id}, &turned, "Rotate"));
        }
        QTRY_COMPARE(corners(), "ybgr lying");
        while (Commander::the()->undoText() == "Rotate")
            Commander::the()->undo();
        QTRY_COMPARE(corners(), "gryb lying");
        QTRY_VERIFY(!Commander::the()->isBusy());

        QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, {300, 450});
        QCOMPARE(selected(), "!-1");

        // As thin as one row or column, in a pane that follows their size
        view.activateThumb(hid(7), {});
        for (const auto &[way, side] : {std::pair(Qt::Vertical, 120), {Qt::Horizontal, 130}}) {
            QSplitter panes(way);
            auto *const strip = new ThumbView;
            panes.addWidget(new QWidget);
            panes.addWidget(strip);
            panes.resize(500, 500);
            panes.setSizes({320, 180});
            panes.show();
            const auto thickness = [strip, way = way] { return way == Qt::Vertical ? strip->viewport()->height() : strip->viewport()->width(); };
            QTRY_COMPARE(thickness(), strip->thumbSize() + 2 * ThumbLayout::margin);
            strip->setThumbSize(side);
            QTRY_COMPARE(thickness(), side + 2 * ThumbLayout::margin);
            const auto isSeen = [&](int photo) { return strip->viewport()->rect().contains(strip->cellOf(hid(photo)).center()); };
            QTRY_VERIFY(isSeen(7) && !isSeen(0));
            QWheelEvent turn({50, 50}, strip->viewport()->mapToGlobal(QPointF(50, 50)), {}, {0, 2400}, Qt::NoButton, {}, Qt::NoScrollPhase, false);
            QCoreApplication::sendEvent(strip->viewport(), &turn);
            QVERIFY(isSeen(0) && !isSeen(7));
            const auto shapes = [&] { // of the first two
                QString text;
                for (const int photo : {0, 1})
                    text += strip->cellOf(hid(photo)).width() > strip->cellOf(hid(photo)).height() ? '-' : '|';
                return text;
            };
            QCOMPARE(shapes(), "|-");
            Settings turned(true);
            turned.mainLayer()->options->set(Options::autorotate, 1);
            Commander::the()->push(new BulkSettingsChangedCmd({view.positions().entry(1)->id}, &turned, "Rotate"));
            QTRY_COMPARE(shapes(), "||");
            Commander::the()->undo();
            QTRY_COMPARE(shapes(), "|-");
        }
        Desk::instance().browser.setContainer(nullptr);
        QTRY_COMPARE(view.positions().count(), 0);
    }
}

void ThumbViewTest::keysAndMenusDoIt()
{
    DeskCatalog catalog;
    QStringList files;
    for (int i = 0; i < 12; ++i)
        files << catalog.addPhoto(QStringLiteral("%1.jpg").arg(i), {300, 200});
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset(files));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    {
        QWidget window;
        Desk::instance().actions.create(&window);
        ThumbView view;
        view.setThumbSize(150);
        view.resize(4 * 154 + 20, 320); // four in a row, of which there are three
        view.show();
        const AssetPtr<NContainerAsset> container(new NContainerAsset);
        container->initialize(opened->photos()[0].entry);
        container->reinitialized();
        Desk::instance().browser.setContainer(container);
        QTRY_COMPARE(view.positions().count(), 12);
        const SelectionList &selection = Commander::the()->selection();
        const auto place = [&](int position) { return view.cellOf(view.positions().entry(position)->hid).center(); };
        const auto selected = [&] {
            QStringList places;
            for (const SelectionRecord &record : selection.selectedList())
                places += QString::number(view.positions().position(record.hid));
            return places.join(' ') + '!' + QString::number(view.positions().position(selection.hotness().hid));
        };
        const auto click = [&](int position, Qt::KeyboardModifiers modifiers = {}) { QTest::mouseClick(view.viewport(), Qt::LeftButton, modifiers, place(position)); };
        const auto press = [&](Qt::Key key, Qt::KeyboardModifiers modifiers = {}) { QTest::keyClick(&view, key, modifiers); };
        click(1);
        click(5, Qt::ShiftModifier);
        QCOMPARE(selected(), "1 2 3 4 5!5");
        click(3, Qt::ControlModifier | Qt::ShiftModifier); // as far as there
        QCOMPARE(selected(), "1 2!-1");
        click(6, Qt::ControlModifier);
        press(Qt::Key_A, Qt::ControlModifier);
        QCOMPARE(selected(), "0 1 2 3 4 5 6 7 8 9 10 11!6");
        view.selectNone();
        QCOMPARE(selected(), "!-1");
        press(Qt::Key_A, Qt::ControlModifier);
        QCOMPARE(selected(), "0 1 2 3 4 5 6 7 8 9 10 11!0");
        view.selectNone();
        press(Qt::Key_Right); // from nowhere
        QCOMPARE(selected(), "11!11");
        view.selectPrevious();
        QCOMPARE(selected(), "10!10");
        view.selectNext();
        press(Qt::Key_Right); // there is none
        QCOMPARE(selected(), "11!11");

        // These only scroll
        for (const auto &[key, top] : {std::pair(Qt::Key_Home, 0), {Qt::Key_End, 462 - 320}, {Qt::Key_PageUp, 0}, {Qt::Key_PageDown, 462 - 320}}) {
            press(key);
            QCOMPARE(view.verticalScrollBar()->value(), top);
        }
        QCOMPARE(selected(), "11!11");
        // Whichever is chosen elsewhere comes into sight, and stays there
        press(Qt::Key_Home);
        Commander::the()->undo();
        QCOMPARE(selected(), "10!10");
        QVERIFY(view.viewport()->rect().contains(place(10)));
        for (const int columns : {2, 4}) {
            view.resize(columns * 154 + 20, 320);
            QVERIFY(view.viewport()->rect().contains(place(10)));
        }
        Commander::the()->redo();
        const auto turnWheel = [&](int by, Qt::KeyboardModifiers modifiers, bool isSideways = false) {
            const QPoint delta = isSideways ? QPoint(by, 0) : QPoint(0, by);
            QWheelEvent turn({50, 50}, view.viewport()->mapToGlobal(QPointF(50, 50)), {}, delta, Qt::NoButton, modifiers, Qt::NoScrollPhase, false);
            QCoreApplication::sendEvent(view.viewport(), &turn);
        };
        turnWheel(1200, {});
        QCOMPARE(view.verticalScrollBar()->value(), 0);
        QTest::mouseMove(view.viewport(), place(1));
        const QSignalSpy pointed(Commander::the(), &Commander::versionHover);
        const auto isTold = [&] { // who comes below a pointer that rests
            turnWheel(-1200, {});
            const bool isSo = !pointed.isEmpty() && pointed.last()[0].value<DbID>() == view.positions().entry(5)->id;
            turnWheel(1200, {});
            return isSo;
        };
        QTRY_VERIFY(isTold());
        QSignalSpy sizes(&view, &ThumbView::thumbSizeChanged);
        press(Qt::Key_Plus);
        press(Qt::Key_Minus);
        press(Qt::Key_Minus);
        turnWheel(60, Qt::ControlModifier);
        turnWheel(60, Qt::ControlModifier);
        turnWheel(120, Qt::AltModifier, true); // by which it counts as turned sideways
        turnWheel(-120, Qt::AltModifier, true);
        QList<int> told;
        for (const QList<QVariant> &size : sizes)
            told += size[0].toInt();
        QCOMPARE(told, (QList{165, 150, 135, 142, 150, 165, 150}));
        for (const auto &[key, side] : {std::pair(Qt::Key_Plus, ThumbView::largest), {Qt::Key_Minus, ThumbView::smallest}}) {
            for (int i = 0; i < 40; ++i)
                press(key);
            QCOMPARE(view.thumbSize(), side);
        }
        view.setThumbSize(150);
        QTRY_COMPARE(ThumbView().thumbSize(), 150); // at the next start
        for (const int stored : {9999, 1, 150}) // by a version with other limits
            QCOMPARE((globals->settings.setValue("Browser/thumbIndex", stored), ThumbView().thumbSize()), std::clamp(stored, ThumbView::smallest, ThumbView::largest));
        globals->settings.setValue("Preferences/wheelUpZoomsIn", false);
        turnWheel(-1200, Qt::ControlModifier);
        QCOMPARE(view.thumbSize(), 300);
        QVERIFY((place(6) - view.viewport()->rect().center()).manhattanLength() <= 4); // which was in the middle
        turnWheel(1200, Qt::ControlModifier);
        QCOMPARE(view.thumbSize(), 150);
        press(Qt::Key_Home);

        // Large, and back
        Desk::instance().views.setViewMode(ViewModes::ThumbnailView);
        const auto marksOf = [&](int position) {
            return ImageLayout(QRect(view.cellOf(view.positions().entry(position)->hid).topLeft() + QPoint(0, 25), QSize(150, 100)), 150);
        };
        QTRY_VERIFY(view.viewport()->grab().toImage().pixelColor(place(1)).green() > 100);
        QTest::mouseDClick(view.viewport(), Qt::LeftButton, {}, marksOf(1).star(3).center()); // rates quickly
        QVERIFY(Desk::instance().views.shows(ViewModes::ThumbnailPane));
        QTest::mouseDClick(view.viewport(), Qt::LeftButton, {}, place(1));
        QVERIFY(!Desk::instance().views.shows(ViewModes::ThumbnailPane));
        Desk::instance().views.clearImageOnlyMode();
        click(2);
        press(Qt::Key_Return);
        QVERIFY(!Desk::instance().views.shows(ViewModes::ThumbnailPane));
        Desk::instance().views.clearImageOnlyMode();
        QVERIFY(Desk::instance().views.shows(ViewModes::ThumbnailPane));

        // Behind a large picture there is nothing to scroll: all keys lead from photo to photo
        Desk::instance().views.setImageOnlyMode();
        view.hide();
        press(Qt::Key_PageDown); // by ten, unless the user wants otherwise
        QCOMPARE(selected(), "11!11");
        Commander::the()->undo();
        globals->settings.setValue("Preferences/General/ScrollLines", 5);
        for (const auto &[key, expected] : {std::pair(Qt::Key_Down, "3!3"), {Qt::Key_PageDown, "8!8"}, {Qt::Key_Up, "7!7"}, {Qt::Key_PageUp, "2!2"}, {Qt::Key_End, "11!11"},
                                            {Qt::Key_PageDown, "11!11"}, {Qt::Key_Home, "0!0"}, {Qt::Key_PageUp, "0!0"}, {Qt::Key_Right, "1!1"}}) {
            press(key, Qt::ShiftModifier); // which adds nothing that can't be seen
            QCOMPARE(selected(), expected);
        }
        press(Qt::Key_Enter);
        QVERIFY(Desk::instance().views.shows(ViewModes::ThumbnailPane));
        view.show();

        // Names stand on the pictures when the user wants them, else only where the pointer is
        const QSignalSpy left(Commander::the(), &Commander::hoverLeave);
        QEvent leave(QEvent::Leave);
        QApplication::sendEvent(view.viewport(), &leave);
        QCOMPARE(left.size(), 1);
        for (const bool isOn : {false, true, false}) {
            Preferences::change([isOn](Preferences &preferences) { preferences.alwaysDisplayFilename = isOn; });
            QTRY_COMPARE(TestSupport::paintedTexts(view).join(' '), isOn ? "0.jpg 1.jpg 2.jpg 3.jpg 4.jpg 5.jpg 6.jpg 7.jpg 8.jpg 9.jpg 10.jpg 11.jpg" : "");
            ThumbView next; // as at the next start
            next.resize(view.size());
            next.show();
            QTRY_VERIFY(!isOn || TestSupport::paintedTexts(next).size() == 12);
        }

        // A right click is for the photo there, or the stack
        QSignalSpy menus(&view, &ThumbView::menuAboutToShow);
        Answers::menu(view.viewport(), place(4));
        QCOMPARE(selected(), "4!4");
        QCOMPARE(menus.size(), 1);
        // A hand that shakes a little drags nothing
        QTest::mousePress(view.viewport(), Qt::LeftButton, {}, place(3));
        QMouseEvent shake(QEvent::MouseMove, place(3) + QPoint(2, 1), view.viewport()->mapToGlobal(place(3) + QPoint(2, 1)), Qt::NoButton, Qt::LeftButton, {});
        QApplication::sendEvent(view.viewport(), &shake);
        QTest::mouseRelease(view.viewport(), Qt::LeftButton, {}, place(3) + QPoint(2, 1));
        QCOMPARE(selected(), "3!3");
        click(4);
        click(5, Qt::ShiftModifier);
        Answers::menu(view.viewport(), place(4));
        QCOMPARE(selected(), "4 5!4");
        // It opens at the pointer, or by its key on the current photo, which comes into sight
        const auto opensAt = [&](QContextMenuEvent::Reason reason, QPoint pointer) {
            QContextMenuEvent event(reason, pointer, view.viewport()->mapToGlobal(pointer));
            QApplication::sendEvent(view.viewport(), &event);
            QWidget *const menu = QApplication::activePopupWidget();
            return menu && menu->close() ? view.viewport()->mapFromGlobal(menu->pos()) : QPoint();
        };
        press(Qt::Key_End);
        QCOMPARE(opensAt(QContextMenuEvent::Mouse, place(9)), place(9));
        QCOMPARE(selected(), "9!9");
        click(10, Qt::ShiftModifier);
        press(Qt::Key_Home);
        const QPoint byKey = opensAt(QContextMenuEvent::Keyboard, {});
        QCOMPARE(byKey, place(10));
        QVERIFY(view.viewport()->rect().contains(place(10)));
        QCOMPARE(menus.size(), 4);
        QCOMPARE(selected(), "9 10!10");
        press(Qt::Key_Home);
        click(4);
        click(5, Qt::ShiftModifier);
        Answers::menu(view.viewport(), place(4));
        QCOMPARE(selected(), "4 5!4");

        // Dragging takes the selected ones along, or one that isn't
        const auto drag = [&](int position) {
            QTest::mousePress(view.viewport(), Qt::LeftButton, {}, place(position));
            const QPoint to = place(position) + QPoint(0, 30);
            QMouseEvent move(QEvent::MouseMove, to, view.viewport()->mapToGlobal(to), Qt::NoButton, Qt::LeftButton, {});
            QApplication::sendEvent(view.viewport(), &move);
            QStringList places;
            if (const auto *const dragged = view.findChild<QDrag *>()) {
                for (const SelectionRecord &record : static_cast<const SelectionMime *>(dragged->mimeData())->selection().selectedList())
                    places += QString::number(view.positions().position(record.hid));
                const QImage picture = dragged->pixmap().toImage();
                const bool isCounted = picture.pixelColor(picture.width() - 5, picture.height() - 5) == QColor(0x27, 0x27, 0x27);
                places += QString("%1x%2%3").arg(picture.width()).arg(picture.height()).arg(isCounted ? " counted" : "");
            }
            QTest::mouseRelease(view.viewport(), Qt::LeftButton, {}, to);
            QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
            return places.join(u' ');
        };
        QTRY_COMPARE(drag(5), "4 5 150x100 counted"); // with its picture
        QTRY_COMPARE(drag(7), "7 150x100");
        QCOMPARE(selected(), "4 5!4");
        // Each has a picture of the size that there is now, also in another order
        view.setThumbSize(165);
        QTRY_COMPARE(drag(6), "6 165x110");
        view.setThumbSize(300); // in a single row
        press(Qt::Key_Home);
        QTRY_COMPARE(drag(0), "0 450x300");
        const HID last = view.positions().entry(11)->hid;
        for (const int expected : {0, 11}) {
            Desk::instance().browser.setOrders(expected ? SortOrder::Ascending : SortOrder::Descending);
            QTRY_COMPARE(view.positions().position(last), expected);
            QTRY_COMPARE(drag(0), "0 450x300");
        }
        view.setThumbSize(150);
        press(Qt::Key_Home);
        const QSignalSpy said(Commander::the(), &Commander::messageSent);
        emit Commander::the()->stepFailed("Thumbnail Order");
        QCOMPARE(said.value(0).value(0), "Unable to drag and drop thumbnails.");
        Commander::the()->push(new StackCommand(selection));
        const auto stackThere = [&] { return view.positions().stackOf(*view.positions().entry(4)); };
        QTRY_VERIFY(stackThere().isValid());
        const DbID stack = stackThere();
        const auto between = [&] { return (place(4) + place(5)) / 2; };
        QCOMPARE(Answers::menu(view.viewport(), between(), "Close"), "Close");
        QTRY_VERIFY(!view.positions().isOpen(stack));
        QCOMPARE(Answers::menu(view.viewport(), view.cellOf(view.positions().entry(4)->hid).topLeft() + QPoint(-1, 75), "Expand"), "Expand");
        QTRY_VERIFY(view.positions().isOpen(stack));
        click(6);
        click(7, Qt::ShiftModifier);
        Commander::the()->push(new StackCommand(selection));
        QTRY_VERIFY(view.positions().stackOf(*view.positions().entry(6)).isValid());
        const DbID chosen = view.positions().stackOf(*view.positions().entry(6));
        QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, between()); // closes the one there, whichever is chosen
        QTRY_VERIFY(!view.positions().isOpen(stack));
        QVERIFY(view.positions().isOpen(chosen));
        QCOMPARE(selected(), "5 6!6");

        // The label is chosen from a list
        QTest::mouseMove(view.viewport(), place(1));
        const ImageLayout marks = marksOf(1);
        QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, marks.flag(2).center());
        const QWidget *const labels = QApplication::activePopupWidget();
        QVERIFY(labels);
        const QPoint corner = view.viewport()->mapToGlobal(marks.flag(2).center()) - QPoint(labels->width(), labels->height());
        QVERIFY((labels->pos() - QPoint(std::max(corner.x(), 0), std::max(corner.y(), 0))).manhattanLength() < 8);
        QStringList colours;
        for (const auto *const label : labels->findChildren<QAbstractButton *>()) {
            const QImage icon = label->icon().pixmap(24).toImage();
            QColor purest;
            for (int i = 0; i < 24 * 24; ++i)
                if (const QColor colour = icon.pixelColor(i % 24, i / 24); colour.alpha() == 255 && colour.saturation() > purest.saturation())
                    purest = colour;
            colours += label->toolTip().remove("Label: ") + ' ' + QString::number(purest.saturation() < 60 ? -1 : (purest.hue() + 30) / 60);
        }
        QCOMPARE(colours.join(", "), "None -1, Red 0, Yellow 1, Green 2, Blue 4, Purple 5"); // in sixths of the circle of colours
        labels->findChildren<QAbstractButton *>()[3]->click();
        QVERIFY(!labels->isVisible());
        QTRY_COMPARE(int(view.positions().entry(1)->label), 3);
        QTRY_COMPARE(Commander::the()->undoText(), "Set Label: Green");

        QTest::mouseMove(view.viewport(), place(2)); // and for the next one again
        QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, marksOf(2).flag(2).center());
        labels->findChildren<QAbstractButton *>()[5]->click();
        QTRY_COMPARE(int(view.positions().entry(2)->label), 5);
        QCOMPARE(int(view.positions().entry(1)->label), 3);

        // Its key is for the photo that the user has just turned to, which may not be there yet
        const RatingControls ratings(nullptr);
        view.activateThumb(view.positions().entry(1)->hid, {});
        QTRY_VERIFY(Desk::instance().photo.version() && Desk::instance().photo.version()->dbId() == view.positions().entry(1)->id);
        QTRY_VERIFY(Desk::instance().actions[ActionTable::GreenLabel]->isEnabled());
        view.activateThumb(view.positions().entry(2)->hid, {});
        Desk::instance().actions[ActionTable::GreenLabel]->trigger();
        QTRY_COMPARE(int(view.positions().entry(2)->label), 3);

        // What the user looks at stays there when a photo changes elsewhere
        view.selectNone();
        press(Qt::Key_End);
        const int lowest = view.verticalScrollBar()->value();
        QVERIFY(lowest > 0);
        Marks::setRating(view.positions().entry(0)->id, 2);
        QTRY_COMPARE(int(view.positions().entry(0)->rating), 2);
        QCOMPARE(view.verticalScrollBar()->value(), lowest);
        QTRY_VERIFY(!Commander::the()->isBusy());

        // Photos that are dragged to an edge lead on to what lies beyond
        const SelectionMime dragged(selection);
        for (const auto &[y, top] : {std::pair(5, 0), {view.viewport()->height() - 5, lowest}}) {
            QTest::mouseMove(view.viewport(), {50, y});
            QDragEnterEvent enter({50, y}, Qt::MoveAction, &dragged, Qt::LeftButton, {});
            QDragMoveEvent move({50, y}, Qt::MoveAction, &dragged, Qt::LeftButton, {});
            QDragLeaveEvent leave;
            QCoreApplication::sendEvent(view.viewport(), &enter);
            QCoreApplication::sendEvent(view.viewport(), &move);
            QTRY_COMPARE(view.verticalScrollBar()->value(), top);
            QCoreApplication::sendEvent(view.viewport(), &leave);
        }

        // One that is opened and chosen comes into sight as soon as it is there
        press(Qt::Key_Home);
        const qsizetype before = view.positions().count();
        const AssetPtr<LooseFilesAsset> late(new LooseFilesAsset({catalog.addPhoto("late.jpg")}));
        QCOMPARE(PhotoCatalog::load(late), 0);
        const SelectionRecord chosenLate{late->photos()[0].entry, {}, late->photos()[0].version, SelectionRecord::Visible | SelectionRecord::Active | SelectionRecord::Hot};
        Commander::the()->push(new SelectionCommand("Selection", [=](SelectionList &list) { list.setList({chosenLate}); }));
        QTRY_COMPARE(view.positions().count(), before + 1);
        QTRY_VERIFY(view.viewport()->rect().contains(view.cellOf(chosenLate.hid).center()));
        Desk::instance().browser.setContainer(nullptr);
        QTRY_COMPARE(view.positions().count(), 0);
    }
}

void ThumbViewTest::actionsAreForTheSelected()
{
    DeskCatalog catalog;
    QStringList files;
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg", "d.jpg"})
        files << catalog.addPhoto(name);
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset(files));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    // As in their folder on the disk, not in "Opened Files"
    const auto entry = [&](int photo) {
        const CatalogTables &tables = CatalogTables::instance();
        return tables.masterTable.getItem(tables.versionTable.getMasterID(opened->photos()[photo].version)).masterVersionHID;
    };
    {
        QWidget window;
        Desk::instance().actions.create(&window);
        ThumbView view(&window);
        const AssetPtr<NContainerAsset> container(new NContainerAsset);
        container->initialize(entry(0));
        container->reinitialized();
        Desk::instance().browser.setContainer(container);
        QTRY_COMPARE(view.positions().count(), 4);
        const auto hot = [] { return Commander::the()->selection().hotness().hid; };
        const auto act = [](int id) {
            QTRY_VERIFY(!Commander::the()->isBusy() && Desk::instance().actions[id]->isEnabled()); // once the photo is loaded
            Desk::instance().actions[id]->trigger();
        };

        view.activateThumb(entry(1), {});
        act(ActionTable::NewVersionFromCurrent);
        act(ActionTable::NewVersionFromCurrent); // of the new one
        QTRY_COMPARE(view.positions().count(), 6);
        Commander::the()->undo();
        QTRY_COMPARE(view.positions().count(), 5);
        // A version goes alone, and its photo is shown again
        HID made;
        for (const FilterEntry &photo : Desk::instance().browser.list()->entries)
            if (photo.hid != entry(0) && photo.hid != entry(1) && photo.hid != entry(2) && photo.hid != entry(3))
                made = photo.hid;
        view.activateThumb(made, {});
        act(ActionTable::RemoveVersion);
        QTRY_COMPARE(view.positions().count(), 4);
        QTRY_COMPARE(hot(), entry(1));
        QVERIFY(QFile::exists(files[1]));
        Commander::the()->undo();
        QTRY_COMPARE(view.positions().count(), 5);
        QTRY_COMPARE(hot(), made);
        view.activateThumb(entry(1), {});
        QCOMPARE(Answers::menu(view.viewport(), view.cellOf(entry(1)).center()).section("XMP, ", -1).remove(u'(').remove(u')'), // they lie in no catalog yet
                 "Write standard XMP files, Write Glintmark XMP files, Quick Import of Selected Files, Import Selected Files...");

        // The files of photos that were merely browsed go, too, and so does the other version: the next photo is shown
        QStringList asked;
        const auto user = Answers::whenAsked([&](QWidget *question) {
            asked = TestSupport::shown(*question);
            Answers::press(*question, "Cancel");
        });
        act(ActionTable::RemoveVersion);
        QTRY_VERIFY(!asked.isEmpty());
        QCOMPARE(asked, TestSupport::lines(R"(
            (picture)
            Confirm Removal of Master Versions
            1 Master Version(s) are selected. This will delete and move the selected Master Files to your computer's Recycle Bin, and will remove all of the versions derived from the selected master versions.
            [ ] Do not show me this message again.
            [Delete Master Files]
            [Cancel])"));
        QCOMPARE(view.positions().count(), 5);
        globals->settings.setValue("WarningDialog/removeFSMasters/ShowWarning", false);
        act(ActionTable::RemoveVersion);
        QTRY_COMPARE(view.positions().count(), 3);
        QTRY_COMPARE(hot(), entry(2));
        QVERIFY(!QFile::exists(files[1]));
        QVERIFY(QFile::exists(files[0]));
        Commander::the()->undo();
        QTRY_COMPARE(view.positions().count(), 5);
        QTRY_COMPARE(hot(), entry(1));
        QVERIFY(QFile::exists(files[1]));
        for (int step = 0; step < 3; ++step) // two selections, and the new version
            Commander::the()->undo();
        QTRY_COMPARE(view.positions().count(), 4);
        QTRY_COMPARE(hot(), entry(1));

        // Who is held up turns to another photo all the same, and who grows impatient removes only one
        QSignalSpy failed(Commander::the(), &Commander::stepFailed);
        QSemaphore mayEnd;
        Commander::the()->push(new SlowStep(mayEnd));
        Desk::instance().actions[ActionTable::RemoveVersion]->trigger();
        view.activateThumb(entry(2), {}); // then the other one isn't meant any more, and this one wasn't
        mayEnd.release();
        QTRY_VERIFY(!Commander::the()->isBusy());
        QTest::qWait(100);
        QCOMPARE(view.positions().count(), 4);
        Commander::the()->push(new SlowStep(mayEnd));
        view.activateThumb(entry(2), {});
        QCOMPARE(hot(), entry(2));
        for (int press = 0; press < 3; ++press)
            Desk::instance().actions[ActionTable::RemoveVersion]->trigger();
        mayEnd.release();
        QTRY_COMPARE(view.positions().count(), 3);
        QTRY_VERIFY(!Commander::the()->isBusy());
        QCOMPARE(hot(), entry(3));
        QTest::qWait(100);
        QCOMPARE(view.positions().count(), 3);
        QVERIFY(failed.isEmpty());
        Desk::instance().browser.setContainer(nullptr);
        QTRY_COMPARE(view.positions().count(), 0);
    }
}

GLINTMARK_TEST(ThumbViewTest)
#include "ThumbViewTest.moc"
