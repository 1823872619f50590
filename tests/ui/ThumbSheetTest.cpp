#include "support/Ink.h"
#include "support/ReferencePhoto.h"
#include "support/ReferenceSheet.h"
#include "support/TestMain.h"
#include "support/UserGlobals.h"
#include "ui/thumbnails/layout/ThumbLayout.h"
#include "ui/thumbnails/view/ThumbController.h"
#include "ui/thumbnails/view/ThumbItem.h"

#include <QPainter>

/// Thumbnails with their marks.
class ThumbSheetTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanupTestCase() { m_sheet.reset(); }
    void thumbnailsLookAsBefore_data() { m_sheet->addRows(); }
    void thumbnailsLookAsBefore();
    void textsStandOnTheMarksPlaces();

private:
    static constexpr int side = 100, margin = 4;

    /// Returns the thumbnail of a photo that fits its cell, unless `choose` changes this.
    QImage thumbnail(const std::function<void(ThumbItem &, ThumbPicture &)> &choose, int density = 1);

    UserGlobals m_globals;
    ThumbController m_badges;
    std::unique_ptr<ReferenceSheet> m_sheet;
};

void ThumbSheetTest::initTestCase()
{
    m_globals.start();
    const auto with = [this](const std::function<void(ThumbItem &, ThumbPicture &)> &choose) { return [=, this] { return thumbnail(choose); }; };
    m_sheet.reset(new ReferenceSheet("ui/thumbnails.png", QSize(side, side) + 2 * QSize(margin, margin), {
        {"plain", with([](ThumbItem &, ThumbPicture &) {})},
        {"standing, selected", with([](ThumbItem &item, ThumbPicture &picture) {
            picture.image = picture.image.transformed(QTransform().rotate(-90));
            picture.size.transpose();
            item.isSelected = item.isTarget = true;
        })},
        {"hot, edited, picked", with([](ThumbItem &item, ThumbPicture &picture) {
            item.isSelected = item.isHot = picture.isAdjusted = true;
            item.entry.tag = 1;
        })},
        {"cropped, rejected, labelled", with([](ThumbItem &item, ThumbPicture &picture) {
            picture.isCropped = true;
            item.entry.tag = 2;
            item.entry.label = 3;
        })},
        {"edited and cropped", with([](ThumbItem &item, ThumbPicture &picture) {
            picture.isAdjusted = picture.isCropped = true;
            item.entry.label = 1;
        })},
        {"hovered", with([](ThumbItem &item, ThumbPicture &) { item.isHovered = true; })},
        {"hovered, 2 stars", with([](ThumbItem &item, ThumbPicture &) {
            item.isHovered = true;
            item.entry.rating = 2;
            item.entry.tag = 1;
            item.hoveredFeature = ImageLayout::LabelBadge;
        })},
        {"star 4 pointed at", with([](ThumbItem &item, ThumbPicture &) {
            item.isHovered = true;
            item.hoveredFeature = ImageLayout::StarSlot1 + 3;
        })},
        {"flag pointed at", with([](ThumbItem &item, ThumbPicture &) {
            item.isHovered = true;
            item.hoveredFeature = ImageLayout::PickBadge;
        })},
        {"missing", with([](ThumbItem &, ThumbPicture &picture) { picture.isMissing = true; })},
        {"master", with([](ThumbItem &, ThumbPicture &picture) { picture.isMaster = true; })},
        {"of a catalog that refers", with([](ThumbItem &, ThumbPicture &picture) { picture.isMaster = picture.isReference = true; })},
        {"no picture", with([](ThumbItem &item, ThumbPicture &picture) {
            picture.image = {};
            item.entry.label = 5;
        })},
        {"no picture in a strip", with([](ThumbItem &item, ThumbPicture &picture) {
            picture.image = {};
            item.cell.setHeight(60);
        })},
        {"not there yet", with([](ThumbItem &item, ThumbPicture &) {
            item.picture = nullptr;
            item.showsName = true;
        })},
        {"named", with([](ThumbItem &item, ThumbPicture &) { item.showsName = true; })},
        {"made for a smaller cell", with([](ThumbItem &, ThumbPicture &picture) { picture.image = picture.image.scaled(51, 34); })},
        {"a pixel smaller than its place", with([](ThumbItem &, ThumbPicture &picture) { picture.image = picture.image.copy(0, 0, 99, 66); })},
        {"unknown", with([](ThumbItem &, ThumbPicture &picture) { picture.name.clear(); })},
        {"small, on a fine screen", [this] {
            return thumbnail([](ThumbItem &item, ThumbPicture &) {
                item.side = 50;
                item.cell = {2, 2, 50, 50};
                item.entry.label = 2;
            }, 2);
        }},
        {"panorama", with([](ThumbItem &item, ThumbPicture &picture) {
            picture.image = picture.image.scaled(100, 10);
            picture.size = {1000, 100};
            item.isSelected = item.isHovered = true;
        })},
    }));
}

QImage ThumbSheetTest::thumbnail(const std::function<void(ThumbItem &, ThumbPicture &)> &choose, int density)
{
    const auto picture = std::make_shared<ThumbPicture>();
    picture->size = {300, 200};
    picture->image = referencePhoto({side, side * 2 / 3});
    picture->name = " ";
    ThumbItem item{{}, picture, {margin, margin, side, side}, side};
    choose(item, *picture);
    QImage cell(QSize(side, side) + 2 * QSize(margin, margin), QImage::Format_RGB32);
    cell.setDevicePixelRatio(density);
    cell.fill(Qt::black);
    QPainter painter(&cell);
    item.paint(painter, m_badges);
    painter.end();
    cell.setDevicePixelRatio(1);
    return cell;
}

void ThumbSheetTest::thumbnailsLookAsBefore()
{
    m_sheet->compare();
}

/// Texts are white with a black edge.
void ThumbSheetTest::textsStandOnTheMarksPlaces()
{
    const struct
    {
        const char *name;
        std::function<void(ThumbItem &, ThumbPicture &, bool)> choose;
        QRect beside; ///< badges that are shown together with the text
        QRect place;
    } texts[] = {
        {"name", [](ThumbItem &item, ThumbPicture &picture, bool isThere) {
            item.showsName = true;
            picture.name = isThere ? "MMMMMMMMMMMMMMMMMMMMMMMMMM" : " "; // too long for the cell
        }, {}, {6, 74, 86, 10}},
        {"name, hovered", [](ThumbItem &item, ThumbPicture &picture, bool isThere) {
            item.isHovered = true;
            picture.name = isThere ? "MMMMMMMMMMMMMMMMMMMMMMMMMM" : " ";
        }, {}, {6, 74, 86, 10}},
        {"stars", [](ThumbItem &item, ThumbPicture &, bool isThere) { item.entry.rating = isThere ? 3 : 0; }, {13, 21, 9, 9}, {7, 21, 7, 9}},
        {"stack", [](ThumbItem &item, ThumbPicture &, bool isThere) { item.stackCount = isThere ? 27 : 0; }, {4, 60, 18, 18}, {22, 64, 15, 10}},
    };
    for (const auto &[name, choose, beside, place] : texts) {
        const auto drawn = [&](bool isThere) {
            QImage picture = thumbnail([&](ThumbItem &item, ThumbPicture &thumb) { choose(item, thumb, isThere); });
            QPainter(&picture).fillRect(beside, Qt::gray);
            return picture;
        };
        const Ink ink(drawn(true), drawn(false));
        QVERIFY2(ink.isIn(place, 3), qPrintable(name + (": " + ink.text())));
        QVERIFY2(ink.darkest < 50 && ink.brightest > 200, name);
    }
}

GLINTMARK_TEST(ThumbSheetTest)
#include "ThumbSheetTest.moc"
