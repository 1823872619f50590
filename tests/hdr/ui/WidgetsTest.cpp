#include "base/RunnableTask.h"
#include "batch/BatchProcessReporter.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "support/TestMain.h"
#include "ui/page/PageFrame.h"
#include "ui/finetune/AreaChartView.h"
#include "ui/view/BrushTool.h"
#include "ui/view/ColorPickerTool.h"
#include "ui/view/HDRImageScenePivot.h"
#include "ui/view/HDRImageViewer.h"
#include "ui/widgets/ColorPickerButton.h"
#include "ui/widgets/ComboSpinBox.h"
#include "ui/widgets/FineTuneProgressReporter.h"
#include "ui/widgets/HDRSlider.h"
#include "ui/widgets/ImageToolBars.h"
#include "ui/widgets/PanAction.h"
#include "ui/widgets/StatusBar.h"
#include "ui/widgets/ToolWidgets.h"

#include <QColorDialog>
#include <QLabel>
#include <QMenu>
#include <QProgressBar>
#include <QPushButton>
#include <QScreen>
#include <QScrollBar>
#include <QSignalSpy>
#include <thread>

class WidgetsTest : public QObject
{
    Q_OBJECT
private slots:
    void aNumberAndItsSlidersMoveTogether()
    {
        ComboSpinBox number;
        number.setRange(1, 100);
        QSignalSpy told(&number, &ComboSpinBox::valueChanged);
        number.setValue(50);
        number.setValue(50);
        QCOMPARE(told.size(), 1);
        auto *slider = number.findChild<SlimSlider *>();
        QCOMPARE(slider->value(), 49);
        number.show();
        QTest::mouseClick(slider, Qt::LeftButton, {}, QPoint(slider->width() - 1, 2));
        QCOMPARE(number.value(), 100);
        QCOMPARE(told, (QList<QVariantList>{{50}, {100}}));
        QTest::mouseClick(slider, Qt::LeftButton, {}, QPoint(0, 2));
        QCOMPARE(number.value(), 1);
        slider->setMouseTracking(true); // as in the program, whose style sheet highlights sliders
        TestSupport::movePointer(slider, {30, 2});
        QCOMPARE(number.value(), 1);
        ComboDoubleSpinBox angle;
        angle.setRange(0, 359.99);
        angle.findChild<SliderDropButton *>()->dropSlider()->setValue(50);
        QVERIFY(qAbs(angle.value() - 180) < 0.01);

        // The slider opens with its current value under the pointer
        auto *const button = number.findChild<SliderDropButton *>();
        number.setValue(34);
        QTest::mousePress(button, Qt::LeftButton, {}, QPoint(5, 5));
        const DropSlimSlider *const dropped = button->dropSlider();
        QVERIFY(dropped->isVisible());
        QCOMPARE(dropped->pos(), button->mapToGlobal(QPoint(5 - dropped->width() / 3, button->height())));
    }

    void aClickOnASliderIsToldOnce()
    {
        HDRSlider slider;
        slider.resize(200, 20);
        slider.show();
        QSignalSpy told(&slider, &QSlider::valueChanged);
        QTest::mousePress(&slider, Qt::LeftButton, {}, QPoint(150, 10));
        QCOMPARE(told.size(), 0);
        QTest::mouseRelease(&slider, Qt::LeftButton, {}, QPoint(150, 10));
        QCOMPARE(told.size(), 1);
        QCOMPARE(told[0][0].toInt(), slider.value());
        QVERIFY(slider.value() > 0);
    }

    void zoomHasItsPlaceOnTheSlider_data()
    {
        QTest::addColumn<int>("position");
        QTest::addColumn<uint>("percent");
        for (const auto &[position, percent] : {std::pair(0, 2u), {1, 4u}, {24, 96u}, {26, 136u}, {50, 1000u}})
            QTest::addRow("%u %%", percent) << position << percent;
    }
    void zoomHasItsPlaceOnTheSlider()
    {
        QFETCH(int, position);
        ZoomSlider slider;
        QSignalSpy zoomed(&slider, &ZoomSlider::zoomFactorChanged);
        slider.setValue(position);
        QTEST(zoomed.value(0).value(0).toUInt(), "percent");
        slider.zoomNormal();
        QCOMPARE(slider.value(), 25);
        slider.zoomFit(zoomed[0][0].toUInt());
        // The ends of the slider can't be the fitted zoom.
        QCOMPARE(slider.value(), position == 0 || position == 50 ? 25 : position);
    }

    void markersKeepToTheirSides()
    {
        SamplingSlideWidget strip;
        strip.resize(208, 20);
        strip.show();
        QSignalSpy black(&strip, &SamplingSlideWidget::blackValueChanged);
        QSignalSpy white(&strip, &SamplingSlideWidget::whiteValueChanged);
        const auto drag = [&strip](int from, int to) {
            QTest::mousePress(&strip, Qt::LeftButton, {}, QPoint(from, 14));
            QTest::mouseMove(&strip, QPoint(to, 14));
            QTest::mouseRelease(&strip, Qt::LeftButton, {}, QPoint(to, 14));
        };
        drag(100, 20); // there is no marker
        drag(4, 150);
        drag(203, 20);
        QCOMPARE(black, QList<QVariantList>{{50}});
        QCOMPARE(white, QList<QVariantList>{{51}});
    }

    void aColourIsPickedFromTheWellOrBesideIt()
    {
        ColorPickerButton button;
        QSignalSpy picked(&button, &ColorPickerButton::pickedColorChanged);
        button.setDefaultColor(QColor(0xC0, 0xDC, 0xC0));
        auto *well = button.menu()->findChild<ColorWell *>();
        QCOMPARE(well->selectedItems().size(), 1);
        const auto *const other = button.menu()->findChild<QPushButton *>("otherColorPushButton");
        QVERIFY(other->isHidden());
        button.setDefaultColor(QColor(1, 2, 3));
        QVERIFY(well->selectedItems().isEmpty());
        QVERIFY(!other->isHidden() && other->icon().pixmap(19, 19).toImage().pixelColor(9, 9) == QColor(1, 2, 3));
        button.setDefaultColor(QColor(1, 2, 3));
        QCOMPARE(picked.size(), 2);
        emit well->itemClicked(well->item(0, 1));
        QCOMPARE(button.pickedColor(), QColor(0x80, 0, 0));
        button.menu()->findChild<QPushButton *>("otherColorSelectPushButton")->click();
        QColorDialog *dialog = nullptr;
        for (QWidget *const window : QApplication::topLevelWidgets()) {
            if (auto *const found = qobject_cast<QColorDialog *>(window); found && found->isVisible())
                dialog = found;
        }
        for (auto *const inside : button.findChildren<QColorDialog *>())
            dialog = inside;
        QVERIFY(dialog);
        emit dialog->colorSelected(QColor(4, 5, 6));
        dialog->close();
        QCOMPARE(button.pickedColor(), QColor(4, 5, 6));
    }

    void thePickerReadsSmallPreviewsToTheLastPixel()
    {
        PhaseHDRImageScenePivot pivot;
        HDRImage image(20, 10, HDRFormatRGB888);
        std::fill_n(image.bits(), image.pixels().size(), uchar(0));
        *(image.scanLine(9) + 3 * 19) = 200;
        *(image.scanLine(3) + 3 * 12 + 1) = 150;
        HDRImageViewer viewer;
        viewer.resize(500, 300);
        viewer.show();
        viewer.setHDRImageScenePivot(&pivot);
        pivot.setImage(std::make_shared<PhaseImage>(image, 0, QSize(400, 200)));
        ColorPickerTool picker;
        pivot.attachTool(&picker);
        QSignalSpy picked(&picker, &ColorPickerTool::colorPressed);
        QTest::mouseClick(viewer.viewport(), Qt::LeftButton, {}, viewer.mapFromScene(QPointF(399.5, 199.5)) - QPoint(1, 1));
        QCOMPARE(picked.value(0).value(0).value<QColor>(), QColor(200, 0, 0));
        QTest::mouseClick(viewer.viewport(), Qt::LeftButton, {}, viewer.mapFromScene(QPointF(250, 70)));
        QCOMPARE(picked.value(1).value(0).value<QColor>(), QColor(0, 150, 0));
        for (const QSize &size : {QSize(800, 400), QSize(400, 200)}) { // works everywhere in the next photo
            pivot.setImage(std::make_shared<PhaseImage>(image, 0, size));
            picked.clear();
            QTest::mouseClick(viewer.viewport(), Qt::LeftButton, {}, viewer.mapFromScene(QPointF(size.width(), size.height()) * 0.98));
            QCOMPARE(picked.value(0).value(0).value<QColor>(), QColor(200, 0, 0));
        }

        // Shows the colour as numbers beside the pointer
        ColorIdentityTool numbers;
        pivot.attachTool(&numbers);
        const auto shown = [] {
            QStringList texts;
            for (QWidget *window : QApplication::topLevelWidgets()) {
                for (auto *label : window->isVisible() && window->windowType() == Qt::ToolTip ? window->findChildren<QLabel *>() : QList<QLabel *>())
                    texts << label->text();
            }
            return texts;
        };
        QVERIFY(shown().isEmpty());
        QTest::mouseMove(viewer.viewport(), viewer.mapFromScene(QPointF(390, 195)));
        QVERIFY2(shown().contains("R:200\nG:0\nB:0"), qPrintable(shown().join(' ')));
        QTest::mouseMove(viewer.viewport(), viewer.mapFromScene(QPointF(100, 50)));
        QVERIFY(shown().contains("R:0\nG:0\nB:0"));
        QTest::mouseMove(viewer.viewport(), viewer.mapFromScene(QPointF(250, 70)));
        QVERIFY(shown().contains("R:0\nG:150\nB:0"));
        QTest::mouseMove(viewer.viewport(), {2, 2}); // outside the photo
        QVERIFY(shown().isEmpty());
        // In the corner of the screen, they are on the other side of the pointer
        const QRect screen = viewer.screen()->availableGeometry();
        viewer.move(screen.right() - viewer.width(), screen.bottom() - viewer.height());
        const QPoint pointer = viewer.mapFromScene(QPointF(390, 195));
        QTest::mouseMove(viewer.viewport(), pointer);
        for (const QWidget *const window : QApplication::topLevelWidgets()) {
            if (window->isVisible() && window->windowType() == Qt::ToolTip)
                QVERIFY(screen.contains(window->geometry()) && !window->geometry().contains(viewer.viewport()->mapToGlobal(pointer)));
        }
        pivot.attachTool(&picker);
        QVERIFY(shown().isEmpty());
    }

    void longWorkShowsHowFarItHasCome()
    {
        StatusBar bar;
        QueueableTask line;
        FineTuneProgressReporter below(line, &bar);
        BatchProcessReporter beside(line);
        below.setBusy(true);
        beside.setBusy(true);
        bool isCancelled = false;
        const auto work = [](DefaultProgressDelegate &task) {
            for (task.reportProgressAsync(2, {0, 5}, {}); true; std::this_thread::sleep_for(std::chrono::milliseconds(1)))
                task.throwIfCancelled();
        };
        RunnableTask::asyncRun(line, work, [&](const Outcome<void> &outcome) { isCancelled = outcome.isCancelled(); });
        for (const QWidget *const window : {static_cast<QWidget *>(&bar), static_cast<QWidget *>(&beside)})
            QTRY_COMPARE(window->findChild<QProgressBar *>()->value(), 40);
        emit bar.cancelled();
        QTRY_VERIFY(isCancelled);
    }

    void levelsAreCountedInBytes()
    {
        HDRImage image(2000, 900, HDRFormatRGB161616); // only every third column and every second row are counted
        for (int y = 0; y < 900; ++y) {
            auto *const row = reinterpret_cast<ushort *>(image.scanLine(y));
            std::fill_n(row, 3 * 1000, ushort(y < 450 ? 0x12FF : 0x34FF));
            std::fill_n(row + 3 * 1000, 3 * 1000, ushort(0x56FF));
        }
        const auto series = ColorSpaceAreaChartEngine().calculateSeries(image);
        for (const auto &counts : series)
            QCOMPARE((QList<int>{counts[0x12], counts[0x34], counts[0x56]}), (QList<int>{334 * 225, 334 * 225, 333 * 450}));

        // An overexposed sky doesn't flatten the rest of the chart
        HDRImage sky(512, 100, HDRFormatRGB888);
        for (int y = 0; y < 100; ++y) {
            for (int x = 0; x < 512; ++x)
                std::fill_n(sky.scanLine(y) + 3 * x, 3, uchar(std::min(x, 255)));
        }
        AreaChartView chart;
        chart.resize(256, 120);
        chart.asyncUpdateChartView(sky);
        QTRY_VERIFY(chart.grab().toImage().pixelColor(100, 60) != QColor(20, 20, 20));
    }

    void aPageShowsItsPictureAndPansIt()
    {
        PhaseHDRImageScenePivot pivot;
        HDRImage image(3000, 2000, HDRFormatRGB888);
        std::fill_n(image.bits(), image.pixels().size(), uchar(90));
        PageFrame page(new QWidget);
        page.resize(1000, 700);
        page.show();
        page.viewer()->setHDRImageScenePivot(&pivot);
        const ImageViewingToolBarActions &actions = page.toolBar()->toolBarActions();
        QCOMPARE(TestSupport::shown(*page.toolBar()), TestSupport::lines(R"(
            [Zoom to 100%] off
            [Fit to Window] off
            [Zoom out] off
            25, 0…50 off
            [Zoom in] off
            [Pan] off)"));
        pivot.setImage(std::make_shared<PhaseImage>(image, 0));
        QVERIFY(actions.zoomInAction->isEnabled());
        QVERIFY(actions.fitWindowAction->isChecked());
        QVERIFY(!actions.panAction->isEnabled());
        actions.zoomNormalAction->trigger();
        QCOMPARE(page.viewer()->zoomFactor(), 100u);
        QCOMPARE(TestSupport::shown(*page.toolBar()), TestSupport::lines(R"(
            [Zoom to 100%: on]
            [Fit to Window]
            [Zoom out]
            25, 0…50
            [Zoom in]
            [Pan])"));

        QStringList zooms; // and the button that is highlighted
        for (QAction *const action : {actions.zoomInAction, actions.zoomInAction, actions.zoomOutAction, actions.fitWindowAction, actions.zoomOutAction, actions.zoomNormalAction}) {
            action->trigger();
            zooms << QString::number(page.viewer()->zoomFactor()) + (actions.fitWindowAction->isChecked() ? " fits" : "") + (actions.zoomNormalAction->isChecked() ? " normal" : "");
        }
        QCOMPARE(zooms, QStringList({"136", "172", "136", "21 fits", "16", "100 normal"}));

        QVERIFY(actions.panAction->isEnabled());
        QTest::mousePress(actions.panAction->toolButton(), Qt::LeftButton);
        PanThumbnailView *map = nullptr;
        for (QWidget *window : QApplication::topLevelWidgets()) {
            if (auto *found = qobject_cast<PanThumbnailView *>(window); found && found->isVisible())
                map = found;
        }
        QVERIFY(map);
        QTest::mouseMove(map, QPoint(map->width() - 1, 1));
        // The frame stays inside the photo.
        QCOMPARE(map->grab().toImage().pixelColor(map->width() - 3, 10), QColor(Qt::white));
        QTest::mouseRelease(map, Qt::LeftButton, {}, QPoint(map->width() - 1, 1));
        QVERIFY(!map->isVisible());
        QCOMPARE(page.viewer()->horizontalScrollBar()->value(), page.viewer()->horizontalScrollBar()->maximum());
        QCOMPARE(page.viewer()->verticalScrollBar()->value(), page.viewer()->verticalScrollBar()->minimum());
        QTest::mousePress(actions.panAction->toolButton(), Qt::LeftButton);
        QTest::mouseMove(map, QPoint(1, map->height() - 1));
        QTest::mouseRelease(map, Qt::LeftButton, {}, QPoint(1, map->height() - 1));
        QCOMPARE(page.viewer()->horizontalScrollBar()->value(), page.viewer()->horizontalScrollBar()->minimum());
        QCOMPARE(page.viewer()->verticalScrollBar()->value(), page.viewer()->verticalScrollBar()->maximum());

        QTest::mousePress(actions.panAction->toolButton(), Qt::LeftButton);
        QTest::mouseMove(map, map->rect().center());
        QTest::mouseRelease(map, Qt::LeftButton, {}, map->rect().center());
        const QScrollBar *const bars[] = {page.viewer()->horizontalScrollBar(), page.viewer()->verticalScrollBar()};
        for (const QScrollBar *const bar : bars)
            QVERIFY2(std::abs(2 * bar->value() - bar->minimum() - bar->maximum()) < 80, qPrintable(QString::number(bar->value())));
        page.viewer()->centerOn(1600, 900);
        const QPoint before(bars[0]->value(), bars[1]->value());
        QTest::mousePress(actions.panAction->toolButton(), Qt::LeftButton);
        // A click in the middle doesn't move the picture.
        QTest::mouseRelease(map, Qt::LeftButton, {}, map->rect().center());
        QCOMPARE(QPoint(bars[0]->value(), bars[1]->value()), before);

        BrushTool brush;
        pivot.attachTool(&brush);
        QSignalSpy strokes(&brush, &BrushTool::moved);
        const QPoint place(100, 80);
        QTest::mousePress(page.viewer()->viewport(), Qt::LeftButton, {}, place);
        QCOMPARE(strokes.size(), 1);
        QCOMPARE(strokes[0][0].value<QList<QPoint>>().last(), page.viewer()->mapToScene(place).toPoint());
        QTest::mouseRelease(page.viewer()->viewport(), Qt::LeftButton, {}, place);

        // The outline of the brush follows the pointer, also while painting
        actions.fitWindowAction->trigger();
        const QGraphicsItem *ring = nullptr;
        for (const QGraphicsItem *const item : pivot.getHDRScene()->items())
            ring = qgraphicsitem_cast<const QGraphicsEllipseItem *>(item) ? item : ring;
        QVERIFY(ring);
        for (const bool paints : {false, true}) {
            const QPoint to(300 + 50 * paints, 200);
            TestSupport::movePointer(page.viewer()->viewport(), to, paints ? Qt::LeftButton : Qt::NoButton);
            QVERIFY(ring->isVisible());
            QCOMPARE(ring->pos().toPoint(), page.viewer()->mapToScene(to).toPoint());
            if (!paints)
                QTest::mousePress(page.viewer()->viewport(), Qt::LeftButton, {}, to);
        }
        QTest::mouseRelease(page.viewer()->viewport(), Qt::LeftButton, {}, {350, 200});
        QTest::mouseMove(page.viewer()->viewport(), {2, 2}); // outside the photo
        QVERIFY(!ring->isVisible());

        // Without a picture, the commands for the view are disabled
        pivot.revertByPhase(0);
        for (const QString &control : TestSupport::shown(*page.toolBar()))
            QVERIFY2(control.endsWith(" off"), qPrintable(control));
    }
};
GLINTMARK_TEST(WidgetsTest)
#include "WidgetsTest.moc"
