#include "ui/DeskCatalog.h"
#include "Asset/query/ItemSizeTable.h"
#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "Commands/catalog/StackCommands.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "core/settings/Preferences.h"
#include "support/PaintedTexts.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/SelectedPhotos.h"
#include "ui/desk/Desk.h"
#include "ui/desk/SortFields.h"
#include "ui/open/LooseFilesAsset.h"
#include "ui/thumbnails/ThumbOrderCommand.h"
#include "ui/thumbnails/view/Marks.h"
#include "ui/thumbnails/view/ThumbView.h"
#include "ui/toolbars/RatingControls.h"

#include <QAbstractButton>
#include <QDrag>
#include <QScrollBar>
#include <QSemaphore>
#include <QSignalSpy>
#include <QSplitter>

namespace {

class SlowStep : public BCommand, public WorkerStep
{
public:
    explicit SlowStep(QSemaphore &mayEnd) : m_mayEnd(mayEnd) {}
    bool write(bool) override { return m_mayEnd.acquire(), true; }

private:
    QSemaphore &m_mayEnd;
};

/// Opened photos in the browser, four per row.
class Browser
{
public:
    Browser(int count, int height, const std::function<void(PhotoCatalog &)> &changeFiles = [](PhotoCatalog &) {})
    {
        QStringList files;
        for (int i = 0; i < count; ++i)
            files << catalog.addPhoto(QStringLiteral("%1.jpg").arg(i), {300, 200});
        changeFiles(catalog);
        const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset(files));
        QCOMPARE(PhotoCatalog::load(opened), 0);
        for (const LooseFilesAsset::Photo &photo : opened->photos()) {
            QCOMPARE(photo.problem, QString());
            m_entries += photo.entry;
        }
        view.setThumbSize(150);
        view.resize(4 * 154 + 20, height);
        view.show();
        browse(m_entries[0]);
        QTRY_COMPARE(view.positions().count(), count);
    }
    ~Browser()
    {
        Desk::instance().browser.setContainer(nullptr);
        TestSupport::waitFor([this] { return view.positions().count() == 0 && !Commander::the()->isBusy(); });
    }

    /// Returns the entry of a photo by the number in its name, because positions change.
    const HID &hid(int photo) const { return m_entries[photo]; }
    QRect cell(int photo) const { return view.cellOf(hid(photo)); }
    bool isInSight(int photo) const { return view.viewport()->rect().contains(cell(photo).center()); }
    /// The marks on a picture in landscape format.
    ImageLayout marks(int photo) const { return ImageLayout(QRect(cell(photo).topLeft() + QPoint(0, 25), QSize(150, 100)), 150); }
    QPoint place(int position) const { return view.cellOf(view.positions().entry(position)->hid).center(); }
    QColor colour(QPoint place) const { return view.viewport()->grab().toImage().pixelColor(place); }
    /// Returns the photos in the order of their positions.
    QString order() const
    {
        QString text;
        for (int position = 0; position < view.positions().count(); ++position)
            if (const FilterEntry *const photo = view.positions().entry(position))
                text += QString::number(m_entries.indexOf(photo->hid));
        return text;
    }
    /// Returns the positions of the selected photos and of the hot one: "2 3!3".
    QString selected() const
    {
        const SelectionList &selection = Commander::the()->selection();
        QStringList positions;
        for (const SelectionRecord &record : selection.selectedList())
            positions += QString::number(view.positions().position(record.hid));
        return positions.join(' ') + '!' + QString::number(view.positions().position(selection.hotness().hid));
    }

    /// Waits for the pictures, on which the marks are shown.
    void letPicturesCome() const
    {
        for (int position = 0; position < view.positions().count(); ++position)
            QTRY_VERIFY(colour(place(position)).green() > 100);
    }
    void click(int position, Qt::KeyboardModifiers keys = {}) const { QTest::mouseClick(view.viewport(), Qt::LeftButton, keys, place(position)); }
    void press(Qt::Key key, Qt::KeyboardModifiers keys = {}) { QTest::keyClick(&view, key, keys); }
    /// Makes a stack of the photos between two positions, and selects them.
    DbID stack(int first, int last) const
    {
        click(first);
        click(last, Qt::ShiftModifier);
        Commander::the()->push(new StackCommand(Commander::the()->selection()));
        const auto stack = [&] { return view.positions().stackOf(*view.positions().entry(first)); };
        TestSupport::waitFor([&] { return stack().isValid() && view.positions().photosIn(stack()) == last - first + 1; });
        return stack();
    }
    /// True if the selected photos can be dropped there.
    bool isTaken(QPoint place = {50, 50}) const { return TestSupport::dragOver(view.viewport(), place, SelectionMime(Commander::the()->selection()), Qt::MoveAction); }
    void drop(int photo, QPoint place) const
    {
        SelectionList dragged;
        dragged.beginChange();
        dragged.addItem(ThumbView::recordOf(*view.positions().entry(view.positions().position(hid(photo)))));
        dragged.endChange();
        QVERIFY(TestSupport::drop(view.viewport(), place, SelectionMime(dragged), Qt::MoveAction));
    }

    DeskCatalog catalog;

private:
    struct Window : QWidget
    {
        Window() { Desk::instance().actions.create(this); }
    };

    QList<HID> m_entries;
    Window m_window;

public:
    ThumbView view;
};

}

/// Thumbnails of photos: their positions and look, and the effects of clicks and keys.
class ThumbViewTest : public QObject
{
    Q_OBJECT

private slots:
    void placesPhotos();
    void keepsTheirShape();
    void asksForWhatIsSeenFirst();
    void findsWhereToDrop();
    void cellsShowTheirPhotos();
    void clicksSelect();
    void marksDontSelect();
    void stacksOpenAndClose();
    void stacksHaveTheirMenu();
    void photosAreDraggedIntoOrder();
    void theOrderMayRunFromTheEnd();
    void hiddenPhotosAreLeftAlone();
    void picturesFollowEdits();
    void aStripIsAsThickAsItsPhotos();
    void keysLeadFromPhotoToPhoto();
    void whatIsChosenElsewhereComesIntoSight();
    void theWheelScrollsAndZooms();
    void aDoubleClickShowsThePhotoAlone();
    void namesStandOnThePicturesIfWanted();
    void theMenuIsForThePhotoThere();
    void selectedPhotosAreDraggedTogether();
    void anEdgeLeadsDraggedPhotosOn();
    void theLabelIsChosenFromAList();
    void actionsAreForTheSelected();

private:
    /// Returns photos 1, 2, ... `count` photos from `first` on are in a stack.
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
    // A stack that doesn't fit starts a new row.
    QCOMPARE(places({list(6, 2, 5), ThumbLayout::Grid, side, view}), "1---23456");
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
        // A click between two thumbnails selects one of them.
        const QPoint between = (layout.rect(7).bottomRight() + layout.rect(8).topLeft()) / 2;
        if (mode != ThumbLayout::Grid)
            QVERIFY(layout.positionAt(between) == 7 || layout.positionAt(between) == 8);
    }
    QCOMPARE(ThumbLayout(list(0), ThumbLayout::HorizontalStrip, side, view).positionAt({1, 1}), -1);
    // Not enough space for a fifth column.
    const ThumbLayout spread(list(8), ThumbLayout::Grid, side, {4 * 104 + 80, 300});
    for (int i = 0; i < 8; ++i)
        QCOMPARE(spread.rect(i).topLeft(), QPoint(i % 4 * 124 + 12, i / 4 * 116 + 8));
    QCOMPARE(ThumbLayout::fitted({3000, 2000}, 173, ThumbLayout::Grid), QSize(173, 115));
    QCOMPARE(ThumbLayout::fitted({3000, 2000}, 173, ThumbLayout::HorizontalStrip), QSize(259, 173));

    // In a strip, the space of each photo depends on its aspect ratio. The second one is rotated.
    ItemSizeTable::instance().setSize({1, 1}, {300, 240, true});
    ItemSizeTable::instance().setSize({1, 2}, {300, 240, false});
    ItemSizeTable::instance().setSize({1, 3}, {3000, 100, true}); // a panorama still has space for its marks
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
    // For the cell, for a smaller one, and for a screen with twice the pixel density.
    for (const QSize made : {QSize(150, 100), QSize(60, 40), QSize(300, 200)}) {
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
        int place; ///< position among the surrounding photos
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
    // Before a stack that starts a new row.
    const ThumbLayout holes(list(6, 2, 5), ThumbLayout::Grid, 100, {4 * 104, 300});
    QCOMPARE(std::pair(holes.gapAt({290, 50}).position, holes.gapAt({290, 50}).stack.isValid()), std::pair(1, false));
}

void ThumbViewTest::cellsShowTheirPhotos()
{
    Browser photos(8, 500, [](PhotoCatalog &catalog) { catalog.addPhoto("0.jpg", {200, 300}); });
    photos.letPicturesCome();
    photos.view.setThumbSize(170); // until there are pictures of this size, the old ones are scaled
    for (int photo = 0; photo < 8; ++photo)
        QVERIFY(photos.colour(photos.cell(photo).center()).green() > 100);
    photos.view.setThumbSize(150);
    const QPoint beside(10, 75); // the black area beside a picture in portrait format
    QCOMPARE(photos.colour(photos.cell(0).topLeft() + beside), QColor(Qt::black));
    QVERIFY(photos.colour(photos.cell(1).topLeft() + beside).green() > 100);
}

void ThumbViewTest::clicksSelect()
{
    Browser photos(8, 500);
    QTRY_COMPARE(photos.selected(), "0!0"); // selected automatically when the folder was opened
    photos.click(2, Qt::ShiftModifier);
    QCOMPARE(photos.selected(), "0 1 2!2");
    photos.click(4);
    QCOMPARE(photos.selected(), "4!4");
    photos.press(Qt::Key_Left, Qt::ShiftModifier); // in two steps
    photos.click(1, Qt::ShiftModifier);
    QCOMPARE(photos.selected(), "1 2 3 4!1");
    photos.click(2, Qt::ControlModifier);
    QCOMPARE(photos.selected(), "1 3 4!1");
    photos.click(3);
    QCOMPARE(photos.selected(), "1 3 4!3");
    photos.click(6);
    QCOMPARE(photos.selected(), "6!6");
    photos.view.clearFocus();
    Desk::instance().cursor.setCursorMode(CursorModes::CropMode);
    photos.press(Qt::Key_Up);
    QCOMPARE(photos.selected(), "2!2");
    QCOMPARE(photos.view.window()->focusWidget(), &photos.view); // Delete is for this photo, not for the crop
    Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
    photos.press(Qt::Key_Right, Qt::ShiftModifier);
    QCOMPARE(photos.selected(), "2 3!3");
    photos.view.selectAll();
    QCOMPARE(photos.selected(), "0 1 2 3 4 5 6 7!3");
    const SelectionRecord elsewhere{{1, 999}, {}, {1, 999}, SelectionRecord::Hot};
    Commander::the()->push(new SelectionCommand("Moved", [&](SelectionList &list) { list.setList({elsewhere}); }));
    photos.view.selectAll();
    QCOMPARE(photos.selected(), "-1 0 1 2 3 4 5 6 7!0"); // keys apply to the visible photos
    Commander::the()->undo();
    Commander::the()->undo();
    const auto frame = [&](int photo) { return photos.colour(photos.cell(photo).topLeft() + QPoint(75, 24)); };
    QTRY_COMPARE(frame(3), QColor(Qt::white)); // a click on one keeps all selected, so the selection must be visible
    QTRY_COMPARE(frame(4), QColor(0x1B, 0xB4, 0xF0));
    const auto showSeveral = [](bool areShown) { Preferences::change([areShown](Preferences &preferences) { preferences.multiView = areShown; }); };
    showSeveral(true); // then keys only apply to the photo with the frame
    QCOMPARE(frame(4), QColor(0x80, 0x80, 0x80));
    Desk::instance().views.showPane(ViewModes::ImagePane, false);
    QCOMPARE(frame(4), QColor(0x1B, 0xB4, 0xF0));
    Desk::instance().views.showPane(ViewModes::ImagePane, true);
    showSeveral(false);
    Commander::the()->undo();
    QCOMPARE(photos.selected(), "2 3!3");
    // Slightly beside a photo.
    QTest::mouseClick(photos.view.viewport(), Qt::LeftButton, Qt::ControlModifier, {300, 450});
    QCOMPARE(photos.selected(), "2 3!3");
    QTest::mouseClick(photos.view.viewport(), Qt::LeftButton, {}, {300, 450}); // not on a photo
    QCOMPARE(photos.selected(), "!-1");

    photos.click(1);
    photos.click(5, Qt::ShiftModifier);
    QCOMPARE(photos.selected(), "1 2 3 4 5!5");
    photos.click(3, Qt::ControlModifier | Qt::ShiftModifier); // removes the photos up to this one from the selection
    QCOMPARE(photos.selected(), "1 2!-1");

    photos.letPicturesCome();
    const auto clickBesidePicture = [&](Qt::KeyboardModifiers keys) { QTest::mouseClick(photos.view.viewport(), Qt::LeftButton, keys, photos.cell(4).topLeft() + QPoint(75, 10)); };
    clickBesidePicture(Qt::ControlModifier);
    QCOMPARE(photos.selected(), "1 2 4!4");
    clickBesidePicture({});
    QCOMPARE(photos.selected(), "!-1");
    clickBesidePicture({});
    QCOMPARE(photos.selected(), "4!4");
}

void ThumbViewTest::marksDontSelect()
{
    Browser photos(8, 500);
    photos.letPicturesCome();
    photos.click(2);
    const ImageLayout marks = photos.marks(5);
    QWidget *const cells = photos.view.viewport();
    const auto rating = [&] { return int(photos.view.positions().entry(5)->rating); };
    for (const int expected : {4, 0}) { // a second click removes the stars
        QTest::mouseClick(cells, Qt::LeftButton, {}, marks.star(4).center());
        QTRY_COMPARE(rating(), expected);
        QTRY_COMPARE(Commander::the()->undoText(), QString("%1 Star(s)").arg(expected));
    }
    QTest::mouseClick(cells, Qt::RightButton, {}, marks.star(4).center()); // opens the menu
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(Commander::the()->undoText(), "0 Star(s)");
    QTest::mouseMove(cells, marks.image.center());
    for (const auto &[modifier, tag, step] : {std::tuple(Qt::AltModifier, 2, "Reject"), {Qt::NoModifier, 0, "Untag"}, {Qt::NoModifier, 1, "Tag"}, {Qt::AltModifier, 2, "Reject"}}) {
        QTest::mouseClick(cells, Qt::LeftButton, modifier, marks.flag(1).center());
        QTRY_COMPARE(int(photos.view.positions().entry(5)->tag), tag);
        QTRY_COMPARE(Commander::the()->undoText(), step);
    }
    QCOMPARE(photos.selected(), "2!2");
}

void ThumbViewTest::stacksOpenAndClose()
{
    Browser photos(8, 500);
    const ThumbView &view = photos.view;
    const DbID stack = photos.stack(2, 3);
    QCOMPARE(view.positions().count(), 8); // a new stack is open
    QTRY_VERIFY(TestSupport::paintedTexts(photos.view).contains("2")); // shows the number of its photos
    const auto frame = [&] { return photos.colour(photos.cell(2).topLeft() + QPoint(-2, 10)).red(); };
    const QPoint between = (photos.cell(2).center() + photos.cell(3).center()) / 2;
    // Highlighted under the pointer.
    for (const auto &[pointer, red] : {std::pair(photos.cell(3).center(), 92), {photos.cell(5).center(), 58}, {between, 92}}) {
        QTest::mouseMove(view.viewport(), pointer);
        QTRY_VERIFY2(std::abs(frame() - red) < 10, qPrintable(QString::number(frame())));
    }

    photos.letPicturesCome();
    for (const int count : {7, 8}) {
        QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, photos.marks(2).stackBadge().center());
        QTRY_COMPARE(view.positions().count(), count);
    }
    QVERIFY(view.positions().isOpen(stack));
    const QString before = photos.selected();
    for (const int photo : {5, 3}) { // other photos don't have this mark, so the click selects them
        QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, photos.marks(photo).stackBadge().center());
        QCOMPARE(photos.selected(), QString("%1!%1").arg(photo));
    }
    QVERIFY(view.positions().isOpen(stack));
    for (int step = 0; step < 2; ++step)
        Commander::the()->undo();
    QCOMPARE(photos.selected(), before);
}

void ThumbViewTest::stacksHaveTheirMenu()
{
    Browser photos(8, 500);
    const auto isOpen = [&](const DbID &stack) { return photos.view.positions().isOpen(stack); };
    const DbID stack = photos.stack(4, 5);
    const auto between = [&] { return (photos.place(4) + photos.place(5)) / 2; };
    QCOMPARE(Answers::menu(photos.view.viewport(), between(), "Close"), "Close");
    QTRY_VERIFY(!isOpen(stack));
    QCOMPARE(Answers::menu(photos.view.viewport(), photos.place(4) - QPoint(76, 0), "Expand"), "Expand");
    QTRY_VERIFY(isOpen(stack));
    const DbID chosen = photos.stack(6, 7);
    // Closes the stack under the pointer, whichever is selected.
    QTest::mouseClick(photos.view.viewport(), Qt::LeftButton, {}, between());
    QTRY_VERIFY(!isOpen(stack));
    QVERIFY(isOpen(chosen));
    QCOMPARE(photos.selected(), "5 6!6");
}

void ThumbViewTest::photosAreDraggedIntoOrder()
{
    Browser photos(8, 500);
    const DbID stack = photos.stack(2, 3);
    QCOMPARE(photos.order(), "01234567");
    const auto before = [&](int photo) { return photos.cell(photo).topLeft() + QPoint(10, 50); };
    const auto isMarked = [&] { return photos.colour((photos.cell(5).center() + photos.cell(6).center()) / 2) == Qt::white; };
    QTRY_VERIFY(photos.isTaken(before(6)) && isMarked());
    QDragLeaveEvent leave;
    QCoreApplication::sendEvent(photos.view.viewport(), &leave);
    QVERIFY(!isMarked());
    Commander::the()->push(new ToggleStackCommand(SelectionList({ThumbView::recordOf(*photos.view.positions().entry(2))})));
    QTRY_VERIFY(photos.order() == "0124567" && !Commander::the()->isBusy());
    photos.drop(5, before(6)); // where it is
    photos.drop(2, before(4)); // a closed stack
    QVERIFY(!Commander::the()->isBusy());
    Commander::the()->undo();
    QTRY_COMPARE(photos.order(), "01234567");
    photos.drop(0, before(6));
    QTRY_COMPARE(photos.order(), "12345067");
    Commander::the()->undo();
    QTRY_COMPARE(photos.order(), "01234567");
    photos.drop(7, before(0));
    QVERIFY(!isMarked());
    QTRY_COMPARE(photos.order(), "70123456");
    photos.drop(0, photos.cell(3).center() - QPoint(30, 0)); // into the stack
    QTRY_COMPARE(photos.view.positions().photosIn(stack), 3);
    // The stack starts a new row. Keys skip the gap before it.
    QTRY_COMPARE(photos.order(), "71203456");
    photos.view.activateThumb(photos.hid(1), {});
    for (const auto &[key, expected] : {std::pair(Qt::Key_Right, "4!4"), {Qt::Key_Left, "1!1"}}) {
        photos.press(key);
        QCOMPARE(photos.selected(), expected);
    }
    QTRY_VERIFY(!Commander::the()->isBusy());
    photos.press(Qt::Key_Right, Qt::AltModifier);
    QTRY_COMPARE(photos.order(), "72031456");
    for (int step = 0; step < 4; ++step)
        Commander::the()->undo();
    QTRY_COMPARE(photos.order(), "71203456");
    photos.drop(3, before(6)); // out of the stack
    QTRY_COMPARE(photos.order(), "71204536");
    Commander::the()->undo();
    QTRY_COMPARE(photos.order(), "71203456");
    photos.view.activateThumb(photos.hid(6), {});
    photos.press(Qt::Key_Left, Qt::AltModifier);
    QTRY_VERIFY(photos.order().endsWith("65"));
    for (int step = 0; step < 5; ++step) // also undoes the stack
        Commander::the()->undo();
    QTRY_COMPARE(photos.order(), "01234567");
    QTRY_VERIFY(!photos.view.positions().stackOf(*photos.view.positions().entry(2)).isValid());
}

void ThumbViewTest::theOrderMayRunFromTheEnd()
{
    Browser photos(8, 500);
    Desk::instance().browser.setOrders(SortOrder::Descending);
    QTRY_COMPARE(photos.order(), "76543210");
    photos.drop(0, photos.cell(7).topLeft() + QPoint(10, 50));
    QTRY_COMPARE(photos.order(), "07654321");
    Commander::the()->undo();
    QTRY_COMPARE(photos.order(), "76543210");
    photos.view.activateThumb(photos.hid(4), {});
    photos.view.activateThumb(photos.hid(5), Qt::ControlModifier);
    for (const auto &[key, expected] : {std::pair(Qt::Key_Left, "75463210"), {Qt::Key_Right, "76543210"}, {Qt::Key_Right, "76354210"}}) {
        QTRY_VERIFY(!Commander::the()->isBusy());
        photos.press(key, Qt::AltModifier);
        QTRY_COMPARE(photos.order(), expected);
    }
    for (int step = 0; step < 3; ++step)
        Commander::the()->undo();
    QTRY_COMPARE(photos.order(), "76543210");
    photos.view.selectAll();
    Desk::instance().browser.setOrders(SortOrder::Ascending);
    QTRY_COMPARE(photos.selected(), "0 1 2 3 4 5 6 7!5"); // the selection is sorted, too
}

void ThumbViewTest::hiddenPhotosAreLeftAlone()
{
    Browser photos(8, 500);
    ThumbFilter &browser = Desk::instance().browser;
    const SelectionList &selection = Commander::the()->selection();
    photos.view.activateThumb(photos.hid(7), {});
    QVERIFY(photos.isTaken());
    browser.setFilterSpec({1 << 6, false, true});
    const QSignalSpy said(Commander::the(), &Commander::messageSent);
    photos.drop(0, {50, 50}); // its position among the hidden photos would be unclear
    QCOMPARE(said.value(0).value(0), "Turn off the filter to arrange photos.");
    browser.setFilterSpec({});
    photos.view.resize(photos.view.width(), 160);
    QVERIFY(!photos.isTaken()); // photos can't be dropped in a strip
    browser.setFilterSpec({1 << 6, false, false});
    QTRY_COMPARE(selection.visibleList().size(), 0);
    browser.setFilterSpec({1 << 6, false, true});
    QTRY_COMPARE(selection.visibleList().size(), 1);
    browser.setFilterSpec({1 << 1, false, false});
    QTRY_COMPARE(photos.view.positions().count(), 8);
    for (const int photo : {2, 4}) { // both stay among the thumbnails, as the pointer is there
        photos.click(photo);
        Marks::setRating(photos.view.positions().entry(photo)->id, 5);
        QTRY_COMPARE(int(photos.view.positions().entry(photo)->rating), 5);
    }
    photos.view.selectAll();
    QCOMPARE(selection.selectedList().size(), 7);
    QTRY_COMPARE(photos.order(), "0134567"); // the hot photo stays
    browser.setFilterSpec({});
    photos.view.activateThumb(photos.hid(7), {});
    for (const int place : {7, 0, 7}) { // the hot photo is scrolled into view
        browser.setOrders(place ? SortOrder::Ascending : SortOrder::Descending);
        QTRY_COMPARE(photos.view.positions().position(photos.hid(7)), place);
        QTRY_VERIFY(photos.isInSight(7));
    }
}

void ThumbViewTest::picturesFollowEdits()
{
    Browser photos(1, 500, [](PhotoCatalog &catalog) {
        QImage corners(300, 200, QImage::Format_RGB32);
        for (int y = 0; y < 200; ++y)
            for (int x = 0; x < 300; ++x)
                corners.setPixelColor(x, y, y < 100 ? x < 150 ? Qt::green : Qt::red : x < 150 ? Qt::blue : Qt::yellow);
        corners.save(catalog.file("0.jpg"), "JPG", 95);
    });
    const QPoint middle = photos.cell(0).center(), corner(-25, -25);
    const auto corners = [&] { // from the top left to the right
        QString text;
        for (const QPoint by : {corner, QPoint(25, -25), QPoint(25, 25), QPoint(-25, 25)}) {
            const QColor seen = photos.colour(middle + by);
            text += seen.red() > 150 && seen.green() > 150 ? 'y' : seen.red() > 150 ? 'r' : seen.green() > 100 ? 'g' : seen.blue() > 150 ? 'b' : '-';
        }
        return text + (photos.colour(photos.cell(0).topLeft() + QPoint(10, 75)) == Qt::black ? " upright" : " lying");
    };
    const auto pointedAt = [&] { // returns the position in the file that this corner shows
        QSignalSpy places(Commander::the(), &Commander::versionHover);
        for (const QPoint by : {QPoint(0, 0), corner})
            QTest::mouseMove(photos.view.viewport(), middle + by);
        TestSupport::waitFor([&] { return !places.isEmpty(); });
        return places.value(places.size() - 1).value(1).toPointF();
    };
    const auto turn = [&](int turns) { // rotates to the left
        Settings turned(true);
        turned.mainLayer()->options->set(Options::autorotate, turns);
        Commander::the()->push(new BulkSettingsChangedCmd({photos.view.positions().entry(0)->id}, &turned, "Rotate"));
    };
    QTRY_COMPARE(corners(), "gryb lying");
    const QPointF pointed = pointedAt();
    QVERIFY2((pointed - QPointF(100, 50)).manhattanLength() < 8, qPrintable(QString("%1, %2").arg(pointed.x()).arg(pointed.y())));
    for (const auto &[turns, expected] : {std::pair(1, "rybg upright"), {2, "ybgr lying"}, {3, "bgry upright"}}) {
        turn(turns);
        QTRY_COMPARE(corners(), expected);
        const QPointF place = pointedAt();
        QCOMPARE(QString(place.y() < 100 ? place.x() < 150 ? 'g' : 'r' : place.x() < 150 ? 'b' : 'y'), QString(expected[0]));
    }
    for (const int turns : {1, 3, 1, 3, 1, 2}) // faster than thumbnails are made
        turn(turns);
    QTRY_COMPARE(corners(), "ybgr lying");
    while (Commander::the()->undoText() == "Rotate")
        Commander::the()->undo();
    QTRY_COMPARE(corners(), "gryb lying");
}

void ThumbViewTest::aStripIsAsThickAsItsPhotos()
{
    Browser photos(8, 500, [](PhotoCatalog &catalog) { catalog.addPhoto("0.jpg", {200, 300}); });
    photos.view.activateThumb(photos.hid(7), {});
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
        const auto isSeen = [&](int photo) { return strip->viewport()->rect().contains(strip->cellOf(photos.hid(photo)).center()); };
        QTRY_VERIFY(isSeen(7) && !isSeen(0));
        TestSupport::turnWheel(strip->viewport(), {50, 50}, {0, 2400});
        QVERIFY(isSeen(0) && !isSeen(7));
        const auto shapes = [&] { // for the first two photos
            QString text;
            for (const int photo : {0, 1})
                text += strip->cellOf(photos.hid(photo)).width() > strip->cellOf(photos.hid(photo)).height() ? '-' : '|';
            return text;
        };
        QTRY_COMPARE(shapes(), "|-");
        Settings turned(true);
        turned.mainLayer()->options->set(Options::autorotate, 1);
        Commander::the()->push(new BulkSettingsChangedCmd({photos.view.positions().entry(1)->id}, &turned, "Rotate"));
        QTRY_COMPARE(shapes(), "||");
        Commander::the()->undo();
        QTRY_COMPARE(shapes(), "|-");
    }
}

void ThumbViewTest::keysLeadFromPhotoToPhoto()
{
    Browser photos(12, 320); // in three rows
    ThumbView &view = photos.view;
    photos.click(6);
    photos.press(Qt::Key_A, Qt::ControlModifier);
    QCOMPARE(photos.selected(), "0 1 2 3 4 5 6 7 8 9 10 11!6");
    view.selectNone();
    QCOMPARE(photos.selected(), "!-1");
    photos.press(Qt::Key_A, Qt::ControlModifier);
    QCOMPARE(photos.selected(), "0 1 2 3 4 5 6 7 8 9 10 11!0");
    view.selectNone();
    photos.press(Qt::Key_Right); // returns to the previous photo
    QCOMPARE(photos.selected(), "0!0");
    view.activateThumb(photos.hid(11), {});
    view.selectPrevious();
    QCOMPARE(photos.selected(), "10!10");
    view.selectNext();
    photos.press(Qt::Key_Right); // there is no next photo
    QCOMPARE(photos.selected(), "11!11");

    // These keys only scroll
    for (const auto &[key, top] : {std::pair(Qt::Key_Home, 0), {Qt::Key_End, 465 - 320}, {Qt::Key_PageUp, 0}, {Qt::Key_PageDown, 465 - 320}}) {
        photos.press(key);
        QCOMPARE(view.verticalScrollBar()->value(), top);
    }
    QCOMPARE(photos.selected(), "11!11");

    // When only a large picture is shown, there is nothing to scroll, so all keys change the photo
    photos.press(Qt::Key_Home);
    photos.click(2);
    Desk::instance().views.setViewMode(ViewModes::ThumbnailView);
    Desk::instance().views.setImageOnlyMode();
    view.hide();
    photos.press(Qt::Key_PageDown); // by ten photos, unless the user has set another number
    QCOMPARE(photos.selected(), "11!11");
    Commander::the()->undo();
    globals->settings.setValue("Preferences/General/ScrollLines", 5);
    for (const auto &[key, expected] : {std::pair(Qt::Key_Down, "3!3"), {Qt::Key_PageDown, "8!8"}, {Qt::Key_Up, "7!7"}, {Qt::Key_PageUp, "2!2"}, {Qt::Key_End, "11!11"},
                                        {Qt::Key_PageDown, "11!11"}, {Qt::Key_Home, "0!0"}, {Qt::Key_PageUp, "0!0"}, {Qt::Key_Right, "1!1"}}) {
        photos.press(key, Qt::ShiftModifier); // doesn't select additional photos that aren't visible
        QCOMPARE(photos.selected(), expected);
    }
    photos.press(Qt::Key_Enter);
    QVERIFY(Desk::instance().views.shows(ViewModes::ThumbnailPane));
}

void ThumbViewTest::whatIsChosenElsewhereComesIntoSight()
{
    Browser photos(12, 320);
    QTRY_VERIFY(photos.colour(photos.place(0)).green() > 100 && PhotoCatalog::load(Desk::instance().browser.container()) == 0);
    photos.view.activateThumb(photos.hid(10), {});
    photos.view.activateThumb(photos.hid(11), {});
    photos.press(Qt::Key_Home);
    Commander::the()->undo();
    QCOMPARE(photos.selected(), "10!10");
    QVERIFY(photos.isInSight(10));
    for (const int columns : {2, 4}) { // and stays in view
        photos.view.resize(columns * 154 + 20, 320);
        QVERIFY(photos.isInSight(10));
    }

    // The view doesn't scroll when a photo outside of it changes
    photos.view.selectNone();
    photos.press(Qt::Key_End);
    const int lowest = photos.view.verticalScrollBar()->value();
    QVERIFY(lowest > 0);
    Marks::setRating(photos.view.positions().entry(0)->id, 2);
    QTRY_COMPARE(int(photos.view.positions().entry(0)->rating), 2);
    QCOMPARE(photos.view.verticalScrollBar()->value(), lowest);

    // A photo that is opened and selected is scrolled into view as soon as it is added
    photos.press(Qt::Key_Home);
    const AssetPtr<LooseFilesAsset> late(new LooseFilesAsset({photos.catalog.addPhoto("late.jpg")}));
    QCOMPARE(PhotoCatalog::load(late), 0);
    const SelectionRecord chosen{late->photos()[0].entry, {}, late->photos()[0].version, SelectionRecord::Visible | SelectionRecord::Active | SelectionRecord::Hot};
    Commander::the()->push(new SelectionCommand("Selection", [=](SelectionList &list) { list.setList({chosen}); }));
    QTRY_COMPARE(photos.view.positions().count(), 13);
    QTRY_VERIFY(photos.view.viewport()->rect().contains(photos.view.cellOf(chosen.hid).center()));
}

void ThumbViewTest::theWheelScrollsAndZooms()
{
    Browser photos(12, 320);
    ThumbView &view = photos.view;
    const auto turnWheel = [&](QPoint by, Qt::KeyboardModifiers keys = {}) { TestSupport::turnWheel(view.viewport(), {50, 50}, by, keys); };
    photos.press(Qt::Key_End);
    turnWheel({0, 1200});
    QCOMPARE(view.verticalScrollBar()->value(), 0);
    QTest::mouseMove(view.viewport(), photos.place(1));
    const QSignalSpy pointed(Commander::the(), &Commander::versionHover);
    const auto isTold = [&] { // checks that the photo which scrolling moves under the resting pointer is reported
        turnWheel({0, -1200});
        const bool isSo = !pointed.isEmpty() && pointed.last()[0].value<DbID>() == view.positions().entry(5)->id;
        turnWheel({0, 1200});
        return isSo;
    };
    QTRY_VERIFY(isTold());

    QSignalSpy sizes(&view, &ThumbView::thumbSizeChanged);
    photos.press(Qt::Key_Plus);
    photos.press(Qt::Key_Minus);
    photos.press(Qt::Key_Minus);
    turnWheel({0, 60}, Qt::ControlModifier);
    turnWheel({0, 60}, Qt::ControlModifier);
    turnWheel({120, 0}, Qt::AltModifier); // with Alt, the wheel is reported as horizontal
    turnWheel({-120, 0}, Qt::AltModifier);
    QList<int> told;
    for (const QList<QVariant> &size : sizes)
        told += size[0].toInt();
    QCOMPARE(told, (QList{165, 150, 135, 142, 150, 165, 150}));
    for (const auto &[key, side] : {std::pair(Qt::Key_Plus, ThumbView::largest), {Qt::Key_Minus, ThumbView::smallest}}) {
        for (int i = 0; i < 40; ++i)
            photos.press(key);
        QCOMPARE(view.thumbSize(), side);
    }
    view.setThumbSize(150);
    QTRY_COMPARE(ThumbView().thumbSize(), 150); // stored for the next start
    for (const int stored : {9999, 1, 150}) // stored by a version with other limits
        QCOMPARE((globals->settings.setValue("Browser/thumbIndex", stored), ThumbView().thumbSize()), std::clamp(stored, ThumbView::smallest, ThumbView::largest));

    globals->settings.setValue("Preferences/wheelUpZoomsIn", false);
    turnWheel({0, -1200}, Qt::ControlModifier);
    QCOMPARE(view.thumbSize(), 300);
    // The photo that was in the middle stays there.
    QVERIFY((photos.place(6) - view.viewport()->rect().center()).manhattanLength() <= 4);
    turnWheel({0, 1200}, Qt::ControlModifier);
    QCOMPARE(view.thumbSize(), 150);
}

void ThumbViewTest::aDoubleClickShowsThePhotoAlone()
{
    Browser photos(4, 320);
    ViewModes &views = Desk::instance().views;
    views.setViewMode(ViewModes::ThumbnailView);
    photos.letPicturesCome();
    // Only rates the photo.
    QTest::mouseDClick(photos.view.viewport(), Qt::LeftButton, {}, photos.marks(1).star(3).center());
    QVERIFY(views.shows(ViewModes::ThumbnailPane));
    QTest::mouseDClick(photos.view.viewport(), Qt::LeftButton, {}, photos.place(1));
    QVERIFY(!views.shows(ViewModes::ThumbnailPane));
    views.clearImageOnlyMode();
    photos.view.selectAll();
    const QPoint black = photos.cell(1).topLeft() + QPoint(75, 10);
    // Deselects the photo, so there is none to show.
    QTest::mouseClick(photos.view.viewport(), Qt::LeftButton, {}, black);
    QMouseEvent again(QEvent::MouseButtonDblClick, black, photos.view.viewport()->mapToGlobal(black), Qt::LeftButton, Qt::LeftButton, Qt::NoModifier);
    QCoreApplication::sendEvent(photos.view.viewport(), &again);
    QVERIFY(views.shows(ViewModes::ThumbnailPane));
    photos.click(2);
    photos.press(Qt::Key_Return);
    QVERIFY(!views.shows(ViewModes::ThumbnailPane));
    views.clearImageOnlyMode();
    QVERIFY(views.shows(ViewModes::ThumbnailPane));
}

void ThumbViewTest::namesStandOnThePicturesIfWanted()
{
    Browser photos(12, 320);
    const auto names = [&] { return TestSupport::paintedTexts(photos.view).join(' '); };
    const QSignalSpy left(Commander::the(), &Commander::hoverLeave);
    for (const QPoint by : {QPoint(5, 5), QPoint()})
        QTest::mouseMove(photos.view.viewport(), photos.place(1) + by);
    QTRY_COMPARE(names(), "1.jpg"); // otherwise only for the photo under the pointer
    QEvent leave(QEvent::Leave);
    QApplication::sendEvent(photos.view.viewport(), &leave);
    QCOMPARE(left.size(), 1);
    for (const bool isOn : {false, true, false}) {
        Preferences::change([isOn](Preferences &preferences) { preferences.alwaysDisplayFilename = isOn; });
        QTRY_COMPARE(names(), isOn ? "0.jpg 1.jpg 2.jpg 3.jpg 4.jpg 5.jpg 6.jpg 7.jpg 8.jpg 9.jpg 10.jpg 11.jpg" : "");
        ThumbView next; // like the next start
        next.setThumbSize(photos.view.thumbSize());
        next.resize(photos.view.size());
        next.show();
        QTRY_VERIFY(!isOn || TestSupport::paintedTexts(next).size() == 12);
    }
}

void ThumbViewTest::theMenuIsForThePhotoThere()
{
    Browser photos(12, 320);
    ThumbView &view = photos.view;
    QSignalSpy menus(&view, &ThumbView::menuAboutToShow);
    Answers::menu(view.viewport(), photos.place(4));
    QCOMPARE(photos.selected(), "4!4");
    QCOMPARE(menus.size(), 1);
    photos.click(5, Qt::ShiftModifier);
    Answers::menu(view.viewport(), photos.place(4)); // applies to all selected photos
    QCOMPARE(photos.selected(), "4 5!4");

    // The menu opens at the pointer, or with its key on the current photo, which is scrolled into view
    const auto opensAt = [&](QContextMenuEvent::Reason reason, QPoint pointer) {
        QContextMenuEvent event(reason, pointer, view.viewport()->mapToGlobal(pointer));
        QApplication::sendEvent(view.viewport(), &event);
        QWidget *const menu = QApplication::activePopupWidget();
        return menu && menu->close() ? view.viewport()->mapFromGlobal(menu->pos()) : QPoint();
    };
    photos.press(Qt::Key_End);
    QCOMPARE(opensAt(QContextMenuEvent::Mouse, photos.place(9)), photos.place(9));
    QCOMPARE(photos.selected(), "9!9");
    photos.click(10, Qt::ShiftModifier);
    photos.press(Qt::Key_Home);
    const QPoint byKey = opensAt(QContextMenuEvent::Keyboard, {});
    QCOMPARE(byKey, photos.place(10));
    QVERIFY(photos.isInSight(10));
    QCOMPARE(menus.size(), 4);
    QCOMPARE(photos.selected(), "9 10!10");
}

void ThumbViewTest::selectedPhotosAreDraggedTogether()
{
    Browser photos(12, 320);
    ThumbView &view = photos.view;
    QTest::mousePress(view.viewport(), Qt::LeftButton, {}, photos.place(3)); // a slight movement doesn't start a drag
    TestSupport::movePointer(view.viewport(), photos.place(3) + QPoint(2, 1), Qt::LeftButton);
    QTest::mouseRelease(view.viewport(), Qt::LeftButton, {}, photos.place(3) + QPoint(2, 1));
    QCOMPARE(photos.selected(), "3!3");
    QTest::mousePress(view.viewport(), Qt::LeftButton, {}, photos.place(6)); // a drag that ends on its photo is a click
    QVERIFY(TestSupport::drop(view.viewport(), photos.place(6) + QPoint(20, 10), SelectionMime(Commander::the()->selection()), Qt::MoveAction));
    QCOMPARE(photos.selected(), "6!6");
    QCOMPARE(Desk::instance().browser.order().sort1, SortFields::Name);
    QTest::mouseRelease(view.viewport(), Qt::LeftButton, {}, photos.place(6));
    photos.click(5);
    photos.click(4, Qt::ShiftModifier);
    const auto drag = [&](int position) {
        QTest::mousePress(view.viewport(), Qt::LeftButton, {}, photos.place(position));
        const QPoint to = photos.place(position) + QPoint(0, 30);
        TestSupport::movePointer(view.viewport(), to, Qt::LeftButton);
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
    QTRY_COMPARE(drag(5), "4 5 150x100 counted"); // including its picture
    QTRY_COMPARE(drag(7), "7 150x100"); // this photo isn't selected
    QCOMPARE(photos.selected(), "4 5!4");

    // Dragged photos have a picture of the current size, also after sorting
    view.setThumbSize(165);
    QTRY_COMPARE(drag(6), "6 165x110");
    view.setThumbSize(300); // in a single row
    photos.press(Qt::Key_Home);
    QTRY_COMPARE(drag(0), "0 450x300");
    for (const int expected : {0, 11}) {
        Desk::instance().browser.setOrders(expected ? SortOrder::Ascending : SortOrder::Descending);
        QTRY_COMPARE(view.positions().position(photos.hid(11)), expected);
        QTRY_COMPARE(drag(0), "0 450x300");
    }
    const QSignalSpy said(Commander::the(), &Commander::messageSent);
    // The folder doesn't exist any more.
    Commander::the()->push(new ThumbOrderCommand({PhotoCatalog::catalog, 99999}, {}, 0, Commander::the()->selection(), false));
    QTRY_COMPARE(said.value(1).value(0), "Unable to drag and drop thumbnails.");
}

void ThumbViewTest::anEdgeLeadsDraggedPhotosOn()
{
    Browser photos(12, 320);
    QScrollBar *const bar = photos.view.verticalScrollBar();
    photos.click(0);
    photos.press(Qt::Key_End);
    const SelectionMime dragged(Commander::the()->selection());
    for (const auto &[y, top] : {std::pair(5, 0), {photos.view.viewport()->height() - 5, bar->maximum()}}) {
        QTest::mouseMove(photos.view.viewport(), {50, y});
        TestSupport::dragOver(photos.view.viewport(), {50, y}, dragged, Qt::MoveAction);
        QTRY_COMPARE(bar->value(), top);
        QDragLeaveEvent leave;
        QCoreApplication::sendEvent(photos.view.viewport(), &leave);
    }
}

void ThumbViewTest::theLabelIsChosenFromAList()
{
    Browser photos(4, 500);
    ThumbView &view = photos.view;
    photos.letPicturesCome();
    QTest::mouseMove(view.viewport(), photos.place(1));
    const QPoint mark = photos.marks(1).flag(2).center();
    QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, mark);
    const QWidget *const labels = QApplication::activePopupWidget();
    QVERIFY(labels);
    const QPoint corner = view.viewport()->mapToGlobal(mark) - QPoint(labels->width(), labels->height());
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
    // The hue in units of 60 degrees.
    QCOMPARE(colours.join(", "), "None -1, Red 0, Yellow 1, Green 2, Blue 4, Purple 5");
    const auto label = [&](int position) { return int(view.positions().entry(position)->label); };
    labels->findChildren<QAbstractButton *>()[3]->click();
    QVERIFY(!labels->isVisible());
    QTRY_COMPARE(label(1), 3);
    QTRY_COMPARE(Commander::the()->undoText(), "Set Label: Green");

    QTest::mouseMove(view.viewport(), photos.place(2)); // the list also works for the next photo
    QTest::mouseClick(view.viewport(), Qt::LeftButton, {}, photos.marks(2).flag(2).center());
    labels->findChildren<QAbstractButton *>()[5]->click();
    QTRY_COMPARE(label(2), 5);
    QCOMPARE(label(1), 3);

    // The key applies to the photo that the user has just selected, which may not be loaded yet
    const RatingControls ratings(nullptr);
    view.activateThumb(photos.hid(1), {});
    QTRY_VERIFY(Desk::instance().photo.version() && Desk::instance().photo.version()->dbId() == view.positions().entry(1)->id);
    QTRY_VERIFY(Desk::instance().actions[ActionTable::GreenLabel]->isEnabled());
    view.activateThumb(photos.hid(2), {});
    Desk::instance().actions[ActionTable::GreenLabel]->trigger();
    QTRY_COMPARE(label(2), 3);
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
        browse(entry(0));
        QTRY_COMPARE(view.positions().count(), 4);
        const auto hot = [] { return Commander::the()->selection().hotness().hid; };

        view.activateThumb(entry(1), {});
        act(ActionTable::NewVersionFromCurrent);
        act(ActionTable::NewVersionFromCurrent); // based on the new version
        QTRY_COMPARE(view.positions().count(), 6);
        Commander::the()->undo();
        QTRY_COMPARE(view.positions().count(), 5);
        // Only the version is removed, and its photo is shown again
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
        // The photos aren't in a catalog yet.
        QCOMPARE(Answers::menu(view.viewport(), view.cellOf(entry(1)).center()).section("XMP, ", -1).remove(u'(').remove(u')'),
                 "Write standard XMP files, Write Glintmark XMP files, Quick Import of Selected Files, Import Selected Files...");

        // For browsed photos, the files and all versions are removed, too, and the next photo is shown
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

        // While a step is running, the user can still select another photo, and repeated removal only removes one photo
        QSignalSpy failed(Commander::the(), &Commander::stepFailed);
        QSemaphore mayEnd;
        Commander::the()->push(new SlowStep(mayEnd));
        Desk::instance().actions[ActionTable::RemoveVersion]->trigger();
        view.activateThumb(entry(2), {}); // so the second removal applies to neither of them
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
