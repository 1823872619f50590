/*
 * Tests how a pivot keeps a stack of images by phase, how a viewer fits and zooms them, and how a
 * Navigator passes values between pages. Tool and EmptyPage do no work of their own but record
 * what reaches them, so that the tests can compare the order and the sum of it. The pictures are
 * plain grey, as only their size, phase and place matter. A picture may be smaller than the photo
 * that it represents; scene coordinates and zoom then refer to the full size of the photo.
 */
#include "base/HDRException.h"
#include "support/TestMain.h"
#include "ui/page/Navigator.h"
#include "ui/view/HDRImageScenePivot.h"
#include "ui/view/HDRImageViewer.h"
#include "ui/view/HDRTool.h"

#include <QSignalSpy>

namespace {

HDRImage picture(int width = 20, int height = 10, uchar grey = 0)
{
    HDRImage image(width, height, HDRFormatRGB888);
    // Sets every byte, so the three channels are equal and a pixel is simply grey.
    std::fill_n(image.bits(), image.pixels().size(), grey);
    return image;
}

struct Tool : HDRTool
{
    // One entry per call, in the order of the calls. Of sizes only the width is noted.
    QStringList heard;

    QCursor toolCursor() const override { return Qt::CrossCursor; }
    void onAttached() override { heard << "attached"; }
    void onDetached() override { heard << "detached"; }
    void onTargetRectChanged(const QRectF &rect) override { heard << QString("size %1").arg(rect.width()); }
    void onPreviewImageChanged(const HDRPreviewImage &preview) override { heard << QString("preview %1").arg(preview.size().width()); }
    void onZoomFactorChanged(int zoom) override { heard << QString("zoom %1").arg(zoom); }
};

struct EmptyPage : NavigateItem
{
    QWidget *const widget = new QWidget;
    // The latest callback from the navigator, kept so that a test can answer late, twice or not at
    // all.
    std::function<void(std::any)> later;
    bool waits = false;
    // A sum rather than the last value, so that a value delivered twice is noticed: 5 and 5 would
    // give 10.
    int got = 0;
    int gotBack = 0;

    QWidget *itemWidget() const override { return widget; }
    HDRImageScenePivot *pivot() const override { return nullptr; }
    void forwardTransfer(std::function<void(std::any)> go) override
    {
        // Stored even if the page answers at once, which it does with 7 unless it waits.
        later = go;
        if (!waits)
            go(7);
    }
    void afterForwardNavigateIn(const std::any &made) override { got += std::any_cast<int>(made); }
    void backwardTransfer(std::function<void(std::any)> go) override { go(3); }
    void afterBackwardNavigateIn(const std::any &made) override { gotBack += std::any_cast<int>(made); }
};

}

class PicturePagesTest : public QObject
{
    Q_OBJECT
private slots:
    void phasesCanBeShownAgainAndDropped_data()
    {
        using Pivot = PhaseHDRImageScenePivot;
        // Phases are listed from the bottom to the top, and the last one is the picture shown.
        QTest::addColumn<QList<uint>>("before");
        QTest::addColumn<std::function<void(Pivot &)>>("change");
        QTest::addColumn<QList<uint>>("after");
        const auto add = [](const char *name, const QList<uint> &before, std::function<void(Pivot &)> change, const QList<uint> &after) {
            QTest::newRow(name) << before << change << after;
        };
        // Reverting to a phase keeps it and drops what lies above; reverting by a phase, as in the
        // next row, drops that phase too.
        add("revert to", {0, 1, 2, 3}, [](Pivot &pivot) { pivot.revertToPhase(1); }, {0, 1});
        add("revert by", {0, 1, 2, 3}, [](Pivot &pivot) { pivot.revertByPhase(1); }, {0});
        add("revert all", {0, 1, 2, 3}, [](Pivot &pivot) { pivot.revertByPhase(0); }, {});
        // An unknown phase is ignored here, whereas revertToPhase() throws, as the test checks at
        // its end.
        add("revert unknown", {0, 1}, [](Pivot &pivot) { pivot.revertByPhase(5); }, {0, 1});
        // Phase 1 moves to the top and the others keep their order; replacing, as in the next row,
        // also drops the former top.
        add("switch", {0, 1, 2}, [](Pivot &pivot) { pivot.switchToPhase(1); }, {0, 2, 1});
        add("replace", {0, 1, 2}, [](Pivot &pivot) { pivot.replaceByPhase(1); }, {0, 1});
        // The phase asked for is itself the top, so it is dropped and the one below appears.
        add("replace top", {0, 1}, [](Pivot &pivot) { pivot.replaceByPhase(1); }, {0});
        // A phase occurs only once: the old image of phase 2 is removed and the new one goes on
        // top.
        add("same again", {0, 2, 1, 3}, [](Pivot &pivot) { pivot.setImage(std::make_shared<PhaseImage>(picture(), 2)); }, {0, 1, 3, 2});
        // Phase 0 clears the whole stack. For this reason a row can have 0 only as the first of
        // its phases before the change.
        add("new start", {0, 2, 1, 3}, [](Pivot &pivot) { pivot.setImage(std::make_shared<PhaseImage>(picture(), 0)); }, {0});
    }
    void phasesCanBeShownAgainAndDropped()
    {
        QFETCH(QList<uint>, before);
        QFETCH(std::function<void(PhaseHDRImageScenePivot &)>, change);
        PhaseHDRImageScenePivot pivot;
        for (const uint phase : before)
            pivot.setImage(std::make_shared<PhaseImage>(picture(), phase));
        change(pivot);
        QList<uint> phases;
        for (const auto &lower : pivot.lowerPhases())
            phases << lower->phase;
        if (pivot.topPhase())
            phases << pivot.topPhase()->phase;
        QTEST(phases, "after");
        // An emptied pivot has neither a current image nor a preview item in its scene.
        QCOMPARE(pivot.current().isNull(), phases.isEmpty());
        QCOMPARE(pivot.getHDRScene()->previewItem() == nullptr, phases.isEmpty());
        QVERIFY_EXCEPTION_THROWN(pivot.revertToPhase(99), InvalidArgumentException);
    }

    void theToolHearsOfPictureAndZoom()
    {
        PhaseHDRImageScenePivot pivot;
        HDRImageViewer viewer;
        viewer.resize(800, 600);
        viewer.show();
        viewer.setHDRImageScenePivot(&pivot);
        Tool tool;
        pivot.attachTool(&tool);
        QVERIFY(!pivot.hasAttached(&tool)); // there is no picture to work on
        // A small picture represents the photo.
        pivot.setImage(std::make_shared<PhaseImage>(picture(200, 100), 0, QSize(2000, 1000)));
        // In percent of the full size, not of the small picture: 2000 * 0.38 = 760, which fits
        // into a width of 800.
        QCOMPARE(viewer.zoomFactor(), 38u);
        pivot.attachTool(&tool);
        // The tool is told the full width of 2000, but gets the preview with its own width of 200.
        QCOMPARE(tool.heard, QStringList({"attached", "size 2000", "preview 200", "zoom 38"}));
        tool.heard.clear();
        viewer.zoomView(200);
        QVERIFY(tool.heard.contains("zoom 200"));
        // At 200 percent the photo measures 4000 x 2000 and has to be dragged to be seen.
        QCOMPARE(viewer.dragMode(), QGraphicsView::ScrollHandDrag);
        tool.heard.clear();
        pivot.setImage(std::make_shared<PhaseImage>(picture(2000, 1000), 1));
        // The full size is still 2000 x 1000, so no change of size is reported before the new
        // preview.
        QCOMPARE(tool.heard.first(), "preview 2000");
        QCOMPARE(viewer.zoomFactor(), 200u);
        viewer.resize(600, 600);
        // A zoom that was chosen survives resizing. After fitWindow() the viewer fits the photo
        // again whenever its size changes, hence 28 and then 38 below.
        QCOMPARE(viewer.zoomFactor(), 200u);
        viewer.fitWindow();
        QCOMPARE(viewer.zoomFactor(), 28u);
        viewer.resize(800, 600);
        QCOMPARE(viewer.zoomFactor(), 38u);
        Tool other;
        pivot.attachTool(&other);
        QCOMPARE(tool.heard.last(), "detached");
        // Attaching the other tool has already detached this one, and only the attached tool may
        // be detached.
        QVERIFY_EXCEPTION_THROWN(pivot.detachTool(&tool), LogicException);
        // Cropped, so there is nothing outside the picture.
        pivot.setImage(std::make_shared<PhaseImage>(picture(300, 500), 1));
        QCOMPARE(viewer.sceneRect(), QRectF(0, 0, 300, 500));
        viewer.fitWindow();
        // 500 * 1.12 = 560 of the 600 in height, while the width of 336 would leave much room.
        QCOMPARE(viewer.zoomFactor(), 112u); // determined by its height
        viewer.hide();
        pivot.setImage(std::make_shared<PhaseImage>(picture(1000, 500), 1));
        viewer.show(); // the next photo is also fitted to the view when its page is shown
        QCOMPARE(viewer.zoomFactor(), 76u);
        // Doubled, they measure 600 x 1000 and 1000 x 400 in a view of 800 x 600, so the first is
        // too high and the second too wide.
        for (const QSize &size : {QSize(300, 500), QSize(500, 200)}) { // larger than the view in one direction only
            pivot.setImage(std::make_shared<PhaseImage>(picture(size.width(), size.height()), 1));
            viewer.zoomView(200);
            QCOMPARE(viewer.dragMode(), QGraphicsView::ScrollHandDrag);
        }
    }

    void zoomingKeepsTheMiddle()
    {
        PhaseHDRImageScenePivot pivot;
        HDRImageViewer viewer;
        viewer.resize(1000, 700);
        viewer.show();
        viewer.setHDRImageScenePivot(&pivot);
        pivot.setImage(std::make_shared<PhaseImage>(picture(300, 200), 0, QSize(3000, 2000)));
        QCOMPARE(viewer.zoomFactor(), 32u);
        const auto middle = [&viewer] { return viewer.mapToScene(viewer.viewport()->rect()).boundingRect().center(); };
        viewer.zoomView(100); // starts at about (1000, 650)
        // Compares with a tolerance, because the view scrolls by whole pixels.
        QVERIFY(QLineF(middle(), {1500, 1000}).length() < 3);
        // Far enough from the edges: at 100 percent the view reaches from about 1500 to 2500 and
        // from 250 to 950, so the borders of the photo don't shift the middle.
        viewer.centerOn(2000, 600);
        viewer.zoomView(200);
        QVERIFY(QLineF(middle(), {2000, 600}).length() < 3);
    }

    void aPictureIsPaintedWhereItBelongs()
    {
        PhaseHDRImageScenePivot pivot;
        pivot.setImage(std::make_shared<PhaseImage>(picture(20, 10, 200), 0, QSize(400, 200)));
        QImage painted(400, 200, QImage::Format_RGB32);
        // Black, so that grey in the middle and in the last corner proves that the picture of 20 x
        // 10 is spread over the full 400 x 200.
        painted.fill(Qt::black);
        QPainter painter(&painted);
        pivot.getHDRScene()->render(&painter);
        QCOMPARE(painted.pixel(200, 100), qRgb(200, 200, 200));
        QCOMPARE(painted.pixel(399, 199), qRgb(200, 200, 200));
    }

    void pagesHandOverValuesAndLateOnesAreVoid()
    {
        std::vector<std::unique_ptr<NavigateItem>> pages;
        for (int i = 0; i < 3; ++i)
            pages.push_back(std::make_unique<EmptyPage>());
        // These pointers stay valid after the move below, which hands over the pages without
        // copying them.
        auto *first = static_cast<EmptyPage *>(pages[0].get());
        auto *second = static_cast<EmptyPage *>(pages[1].get());
        first->waits = true;
        Navigator navigator(std::move(pages));
        navigator.goForwards();
        QCOMPARE(navigator.currentPage(), first);
        // Copied, because the next goForwards() overwrites the stored callback.
        const auto early = first->later;
        navigator.goForwards(); // requested again, so the first answer is ignored
        early(1);
        QCOMPARE(navigator.currentPage(), first);
        first->later(5);
        QCOMPARE(navigator.currentWidget(), second->widget);
        // Answers the same request twice; the second answer has no effect, so the sum stays 5.
        first->later(5);
        QCOMPARE(second->got, 5);
        emit second->backwards();
        // Waits with the event loop running, so the change of page needn't be finished when the
        // signal returns.
        QTRY_COMPARE(navigator.currentPage(), first);
        QCOMPARE(first->gotBack, 3);
        // There is no page before the first, so it remains the current one.
        navigator.goBackwards();
        QCOMPARE(navigator.currentPage(), first);
    }
};
GLINTMARK_TEST(PicturePagesTest)
#include "PicturePagesTest.moc"
