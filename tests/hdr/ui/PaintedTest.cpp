/*
 * Brings the program's own widgets, tools and scene items into a fixed state, draws them into
 * small pictures and hands these to a ReferenceSheet, together with the path of a PNG. Each case
 * is a name and a function that builds its own objects and returns a QImage. The cases for tools
 * share Desk, which joins a pivot, a viewer and a photo. The photo is computed, so the cases load
 * no image file. Order of declaration matters, because a tool has to outlive the Desk to which it
 * is attached.
 */
#include "HDREngine/merge/PaintBrushCommand.h"
#include "batch/ThumbnailGroupView.h"
#include "support/ReferenceSheet.h"
#include "support/TestMain.h"
#include "ui/finetune/AreaChartView.h"
#include "ui/merge/GhostMasks.h"
#include "ui/merge/GhostOverlay.h"
#include "ui/merge/SourcePhotos.h"
#include "ui/merge/ThumbnailSlideBar.h"
#include "ui/tools/CloneBrushTool.h"
#include "ui/tools/CropBottomToolBar.h"
#include "ui/tools/CropTool.h"
#include "ui/tools/RegionInteractivePressedTool.h"
#include "ui/tools/StraightenTool.h"
#include "ui/view/HDRImageScenePivot.h"
#include "ui/view/HDRImageViewer.h"
#include "ui/widgets/PanAction.h"
#include "ui/widgets/ToolWidgets.h"

#include <QAction>
#include <QListView>

/// Everything that the program paints itself.
namespace Painted {

constexpr QSize photoSize(300, 200);

/// Red increases to the right, green downwards, and blue slightly in both directions.
HDRImage photo(const QSize &size = photoSize, int blue = 60)
{
    HDRImage image(size.width(), size.height(), HDRFormatRGB888);
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < size.width(); ++x) {
            uchar *const pixel = image.scanLine(y) + 3 * x;
            // Multiplies before dividing, as x / width alone would be 0 in integers. In a photo of
            // 300 x 200 the last column gets 40 + 150 * 299 / 300 = 189.
            pixel[0] = uchar(40 + 150 * x / size.width());
            pixel[1] = uchar(60 + 90 * y / size.height());
            // Adds at most 49 at 300 x 200, so the blue of 200 that tray() asks for ends at 249
            // and doesn't wrap around.
            pixel[2] = uchar(blue + 50 * x * y / size.width() / size.height());
        }
    }
    return image;
}

/// A photo in a view, with an active tool.
struct Desk
{
    // Declared before the viewer, which is given its address, and so destroyed after it.
    PhaseHDRImageScenePivot pivot;
    HDRImageViewer viewer;

    explicit Desk(HDRTool *tool = nullptr, const HDRImage &image = photo(), const QSize &fullSize = {})
    {
        // A frame would take its width from the viewport, and picture() grabs only the viewport.
        viewer.setFrameShape(QFrame::NoFrame);
        viewer.setBackgroundBrush(Qt::darkGray);
        viewer.resize(200, 150);
        viewer.show();
        viewer.setHDRImageScenePivot(&pivot);
        pivot.setImage(std::make_shared<PhaseImage>(image, 0, fullSize));
        // Has to follow setImage(), because a pivot without a picture doesn't attach a tool.
        if (tool)
            pivot.attachTool(tool);
    }
    // The scene and the tool must both still exist here. Callers therefore declare the tool before
    // the Desk, so that the Desk is destroyed first.
    ~Desk() { pivot.getHDRScene()->detachTool(); }

    QPoint at(double x, double y) const { return viewer.mapFromScene(QPointF(x, y)); }
    void hover(double x, double y)
    {
        // Starts 10 scene units to the left, so the second move changes the position even if the
        // pointer already rested at the goal.
        QTest::mouseMove(viewer.viewport(), at(x - 10, y));
        QTest::mouseMove(viewer.viewport(), at(x, y));
    }
    QImage picture() { return viewer.viewport()->grab().toImage(); }
};

QImage cropped(const CropFrame &frame, bool hasThirds)
{
    CropTool crop;
    Desk desk(&crop);
    crop.setFrame(frame);
    if (!hasThirds)
        crop.toolBar()->gridAction()->trigger();
    crop.toolBar()->setOpacity(0); // contains text, which differs between machines
    return desk.picture();
}

QImage levels(bool isMarked)
{
    AreaChartView chart;
    chart.resize(200, 120);
    // Kept for comparison: the chart is filled some time after asyncUpdateChartView() has
    // returned, and a grab that differs from this one shows that it has happened.
    const QImage empty = chart.grab().toImage();
    chart.asyncUpdateChartView(photo());
    (void)TestSupport::waitFor([&] { return chart.grab().toImage() != empty; });
    if (isMarked) {
        // The button isn't released, so the picture shows the chart during a drag from right to
        // left.
        QTest::mousePress(&chart, Qt::LeftButton, {}, {130, 30});
        QTest::mouseMove(&chart, {60, 40});
    }
    return chart.grab().toImage();
}

QImage tray()
{
    SourcePhotos photos;
    // Blue also selects the shape: 200 gives a photo of 300 x 200, and 20 an upright one of 200 x
    // 300.
    for (const int blue : {200, 20})
        photos.insertSource(LoadedPhoto(photo(blue > 100 ? photoSize : photoSize.transposed(), blue)));
    ThumbnailSlideBar bar(photos);
    bar.resize(240, 100);
    bar.activate(1);
    // A fixed part of the list's viewport, so the size of the picture doesn't depend on the layout
    // of the bar.
    return bar.findChild<QListView *>()->viewport()->grab({0, 0, 200, 98}).toImage();
}

QImage tiles()
{
    ThumbnailGroupView view;
    for (const int width : {200, 100}) {
        const auto photo = std::make_shared<HDRThumbnailImage>();
        photo->thumbnail = QImage(width, 150, QImage::Format_RGB888);
        photo->thumbnail.fill(Qt::darkCyan);
        view.add(photo);
    }
    view.resize(700, 400);
    view.refresh();
    // The scene lists the topmost item first, so this selects what is uppermost at that point. The
    // point is in scene coordinates and has to be adapted if the layout of the tiles changes.
    view.scene()->items(QPointF(350, 100)).value(0)->setSelected(true);
    QImage picture(200, 100, QImage::Format_RGB32);
    // A new QImage has undefined pixels, and the scene needn't paint all of them.
    picture.fill(Qt::black);
    QPainter painter(&picture);
    // Shows 600 x 300 of the scene at a third of its size; both rectangles are 2:1, so nothing is
    // distorted or left over.
    view.scene()->render(&painter, picture.rect(), {0, 30, 600, 300});
    return picture;
}

QImage map()
{
    Desk desk;
    // At 150 percent the photo takes 450 x 300 pixels, more than the view of 200 x 150, so the map
    // has a visible part to mark.
    desk.viewer.zoomView(150);
    desk.viewer.centerOn(200, 60);
    PanThumbnailView map;
    map.popUp(desk.viewer, {400, 400});
    return map.grab().toImage().scaled(200, 150, Qt::KeepAspectRatio);
}

QList<ReferenceSheet::Case> cases()
{
    return {
        {"crop frame", [] { return cropped(CropFrame::of({50, 60, 170, 90}), true); }},
        {"aslant, without thirds", [] { return cropped(CropFrame::of({90, 60, 140, 80}, 20), false); }},
        {"line to straighten by", [] {
            StraightenTool line;
            Desk desk(&line);
            line.setAngle(20);
            return desk.picture();
        }},
        {"line in hand", [] {
            StraightenTool line;
            Desk desk(&line);
            desk.hover(150, 100);
            return desk.picture();
        }},
        {"round brush", [] {
            BrushTool brush;
            Desk desk(&brush);
            brush.setBrushWidth(70);
            desk.hover(200, 80);
            return desk.picture();
        }},
        {"brush and its source", [] {
            CloneBrushTool brush;
            Desk desk(&brush);
            brush.setOutline(InteractiveOutline::ring(60));
            desk.hover(80, 60);
            // Clicked before the last hover, so that the source at (80, 60) and the brush at (210,
            // 130) are seen apart.
            QTest::mouseClick(desk.viewer.viewport(), Qt::RightButton, {}, desk.at(80, 60));
            desk.hover(210, 130);
            return desk.picture();
        }},
        {"painted in and out", [] {
            GhostMasks masks;
            masks.reset(1, photoSize);
            masks.beginStroke(0, GhostMasks::PaintMode::BrushIn, 50);
            masks.strokeTo({60, 60});
            masks.strokeTo({160, 60});
            masks.beginStroke(0, GhostMasks::PaintMode::BrushOut, 70);
            masks.strokeTo({220, 140});
            GhostOverlay overlay;
            overlay.brushInColor = Qt::green;
            overlay.brushOutColor = Qt::red;
            overlay.setMasks(masks.maskOf(0));
            Desk desk;
            desk.pivot.getHDRScene()->addItem(&overlay);
            const QImage picture = desk.picture();
            // A scene deletes the items that it still holds when it is destroyed, but this one is
            // a local variable.
            desk.pivot.getHDRScene()->removeItem(&overlay);
            return picture;
        }},
        {"levels", [] { return levels(false); }},
        {"marked levels", [] { return levels(true); }},
        {"black and white", [] {
            SamplingSlideWidget strip;
            strip.resize(200, 30);
            strip.setBlackValue(15);
            strip.setWhiteValue(80);
            return strip.grab().toImage();
        }},
        {"tray", tray},
        {"tiles", tiles},
        {"map", map},
        {"enlarged pixels", [] {
            Desk desk(nullptr, photo({6, 4}));
            return desk.picture();
        }},
        {"small picture of a large photo", [] {
            // The same 24 pixels as above, but standing for 600 x 400, so each of them covers 100
            // x 100 of the photo.
            Desk desk(nullptr, photo({6, 4}), {600, 400});
            return desk.picture();
        }},
    };
}

}

class PaintedTest : public QObject
{
    Q_OBJECT
private slots:
    // Qt Test calls this first and then runs looksAsBefore() once for each row.
    void looksAsBefore_data() { m_sheet.addRows(); }
    void looksAsBefore() { m_sheet.compare(); }

private:
    // Calling cases() only lists the functions; nothing is painted until one of them is run.
    ReferenceSheet m_sheet{"hdr/ui/Painted.png", {200, 150}, Painted::cases()};
};

GLINTMARK_TEST(PaintedTest)
#include "PaintedTest.moc"
