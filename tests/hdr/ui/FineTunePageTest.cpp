#include "EngineAdapt/HDRImageWriter.h"
#include "HDREngine/blend/RowBlend.h"
#include "hdr/UserHome.h"
#include "support/Files.h"
#include "support/Pointer.h"
#include "ui/CloseEvent.h"
#include "ui/finetune/AdjustmentSection.h"
#include "ui/finetune/AreaChartView.h"
#include "ui/finetune/CloseDialog.h"
#include "ui/finetune/FineTuneControlPanel.h"
#include "ui/finetune/FineTuneNavigateItem.h"
#include "ui/finetune/UndoHDRImageScenePivot.h"
#include "ui/tools/CloneBrushToolPanel.h"
#include "ui/tools/CropBottomToolBar.h"
#include "ui/tools/CropTool.h"
#include "ui/tools/CropToolWidget.h"
#include "ui/tools/PresetsToolWidget.h"
#include "ui/tools/RetouchPanels.h"
#include "ui/tools/StraightenToolPanel.h"
#include "ui/view/ColorPickerTool.h"
#include "ui/view/HDRImageViewer.h"
#include "ui/widgets/ComboSpinBox.h"
#include "ui/widgets/ImageToolBars.h"
#include "ui/widgets/ToolWidgets.h"

#include "hdr/OpenDialog.h"
#include "support/Shown.h"
#include "support/TestMain.h"
#include "ui/Answers.h"

#include <QAbstractButton>
#include <QAction>
#include <QCheckBox>
#include <QComboBox>
#include <QDialog>
#include <QDir>
#include <QDoubleSpinBox>
#include <QFileDialog>
#include <QLineEdit>
#include <QListWidget>
#include <QMenu>
#include <QMessageBox>
#include <QPushButton>
#include <QRegularExpression>
#include <QScrollBar>
#include <QShortcut>
#include <QSlider>
#include <QSignalSpy>
#include <QSpinBox>
#include <QTemporaryDir>
#include <QTimer>
#include <QToolButton>

/// Uses the page like a user, with mouse and keys.
class FineTunePageTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void cleanup() { m_page.reset(); }

    void cropsAndTakesItBack();
    void keysApplyAndClearTheCropFrame();
    void edgesOfTheCropFrameAreGrabbed();
    void theFrameIsMovedTurnedAndTyped();
    void aLineStraightens();
    void facesAreRetouchedAsTheToolsAreSet();
    void cropsAreKeptAsPresets();
    void linesAreKeptAsPresets();
    void brushesAreKeptAsPresets();
    void strokesAreOneStep();
    void continuousStrokesCoverEvenly();
    void brushTipsArePickedByTheirPicture();
    void toolsSayWhatTheyDo();
    void settingsAreSuggestedForThePicture();
    void everyControlSetsItsOwnValue();
    void clicksWaitForTheTypedNumber();
    void markersAreTheEndsOfTheTones();
    void everyToolShowsWhatItDoes();
    void workCanBeStopped();
    void arrowKeysKeepTheirSlider();
    void framesFitThePicture_data();
    void framesFitThePicture();
    void isSavedUnderAnEndingThatCanBeWritten();
    void closesAsAnswered();

private:
    UndoHDRImageScenePivot &pivot() { return static_cast<UndoHDRImageScenePivot &>(*m_page->pivot()); }
    void trigger(const char *toolTip);
    void chooseTool(const char *toolTip);
    template<class Tool> Tool *tool() { return static_cast<Tool *>(pivot().getHDRScene()->attachedTool()); }
    /// Points are in pixels of the picture.
    void press(const QPoint &point, Qt::MouseButton button = Qt::LeftButton) { QTest::mousePress(m_viewer->viewport(), button, {}, at(point)); }
    void release(const QPoint &point, Qt::MouseButton button = Qt::LeftButton) { QTest::mouseRelease(m_viewer->viewport(), button, {}, at(point)); }
    void drag(const QPoint &point) { TestSupport::movePointer(m_viewer->viewport(), at(point), Qt::LeftButton); }
    QPoint at(const QPoint &point) const { return m_viewer->mapFromScene(QPointF(point)); }
    QByteArray bytes() { return QByteArray(reinterpret_cast<const char *>(pivot().current().constBits()), 400 * 3 * 300); }

    void savePreset(QWidget *presets, const QString &name);
    void pickPreset(QWidget *presets, const QString &name);
    QList<AdjustmentSection *> sections() const { return m_window->findChildren<AdjustmentSection *>(); }
    QList<double> shownValues(int section) const
    {
        QList<double> numbers;
        for (const auto *const box : sections()[section]->findChildren<QDoubleSpinBox *>())
            numbers << box->value();
        return numbers;
    }
    /// Returns the values of the last step.
    QList<double> smartValues()
    {
        const auto &options = std::get<SmartAdjustOptions>(pivot().peekUndoCommand());
        return {double(options.brightness()), double(options.shadow()), double(options.highlight()), double(options.saturation())};
    }
    void suggest()
    {
        QVERIFY(Answers::press(*m_window, "Suggest Settings"));
        QTRY_VERIFY(pivot().canUndo() && sections()[0]->isEnabled());
    }
    void takeAllBack()
    {
        while (pivot().canUndo()) {
            trigger("Undo");
            QTRY_VERIFY(sections()[0]->isEnabled());
        }
    }

    std::unique_ptr<FineTuneNavigateItem> m_page;
    std::unique_ptr<QWidget> m_window;
    HDRImageViewer *m_viewer = nullptr;
};

void FineTunePageTest::init()
{
    HDRImage image(400, 300, HDRFormatRGB888);
    for (int y = 0; y < 300; ++y) {
        for (int x = 0; x < 400; ++x) {
            uchar *const pixel = image.scanLine(y) + 3 * x;
            pixel[0] = uchar(x / 2);
            pixel[1] = uchar(y / 2);
            pixel[2] = uchar((x ^ y) & 127);
        }
    }
    m_page = std::make_unique<FineTuneNavigateItem>();
    m_window.reset(m_page->itemWidget());
    m_window->resize(1200, 900);
    m_window->show();
    QVERIFY(QTest::qWaitForWindowExposed(m_window.get()));
    m_page->afterForwardNavigateIn(Toned{image, false});
    m_viewer = m_window->findChild<HDRImageViewer *>();
    m_viewer->zoomView(100);
}

void FineTunePageTest::trigger(const char *toolTip)
{
    for (QAction *action : m_window->findChildren<QAction *>()) {
        if (action->toolTip().startsWith(QLatin1String(toolTip))) {
            QTRY_VERIFY(action->isEnabled());
            action->trigger();
            return;
        }
    }
    QFAIL(toolTip);
}

void FineTunePageTest::chooseTool(const char *toolTip)
{
    for (auto *button : m_window->findChildren<QAbstractButton *>()) {
        if (button->toolTip().startsWith(QLatin1String(toolTip)))
            button->click();
    }
}

void FineTunePageTest::cropsAndTakesItBack()
{
    const QByteArray before = bytes();
    const auto levels = [chart = m_window->findChild<AreaChartView *>()] { return chart->grab().toImage(); };
    QImage levelsBefore;
    // Waits until the histogram is computed.
    QTRY_VERIFY((levelsBefore = levels()).pixelColor(20, levelsBefore.height() - 2) != QColor(20, 20, 20));
    for (const auto &[level, isThere] : {std::pair(185, true), {215, false}}) // the brightest level is 199
        QCOMPARE(levelsBefore.pixelColor(level * levelsBefore.width() / 256, levelsBefore.height() - 2) != QColor(20, 20, 20), isThere);
    // The highest green level is 149, the highest blue one 127.
    const QColor reds = levelsBefore.pixelColor(185 * levelsBefore.width() / 256, levelsBefore.height() - 2);
    QVERIFY(reds.red() > reds.green() + 20 && reds.green() == reds.blue());
    // While the button is pressed, a part of the chart is marked.
    auto *const chart = m_window->findChild<AreaChartView *>();
    QTest::mousePress(chart, Qt::LeftButton, {}, {30, 20});
    QTest::mouseMove(chart, {90, 40});
    QVERIFY(levels() != levelsBefore);
    QTest::mouseRelease(chart, Qt::LeftButton, {}, {90, 40});
    QCOMPARE(levels(), levelsBefore);
    chooseTool("Crop Tool");
    press({400, 300});
    drag({300, 225});
    release({300, 225});
    const QSignalSpy applied(tool<CropTool>(), &CropTool::applied);
    for (const QPoint &point : {QPoint(350, 260), QPoint(150, 50)}) { // outside the frame, and inside
        QVERIFY(applied.isEmpty());
        QTest::mouseDClick(m_viewer->viewport(), Qt::LeftButton, {}, at(point));
    }
    QTRY_COMPARE(pivot().current().imageSize(), QSize(300, 224));
    QTRY_VERIFY(levels() != levelsBefore);
    trigger("Undo");
    QTRY_COMPARE(pivot().current().imageSize(), QSize(400, 300));
    QCOMPARE(bytes(), before);
    QTRY_COMPARE(levels(), levelsBefore);
    QVERIFY(tool<CropTool>()->isActive()); // can be changed again
    trigger("Redo");
    QTRY_COMPARE(pivot().current().imageSize(), QSize(300, 224));
    QVERIFY(!tool<CropTool>()->isActive());
    m_page->backwardTransfer([](const std::any &) {});
    openDialog<QMessageBox>(m_window.get())->button(QMessageBox::Yes)->click(); // the crop is discarded
    // The levels of the next photo are different.
    QCOMPARE(levels().pixelColor(20, levelsBefore.height() - 2), QColor(20, 20, 20));
}

void FineTunePageTest::keysApplyAndClearTheCropFrame()
{
    m_viewer->setFocus();
    QTest::keyClick(m_viewer, Qt::Key_C);
    QTRY_VERIFY(m_window->findChild<CloneBrushToolPanel *>()->isVisible());
    QTest::keyClick(m_viewer, Qt::Key_R);
    QTRY_VERIFY(m_window->findChild<CropToolWidget *>()->isVisible());
    auto *const tool = static_cast<CropTool *>(pivot().getHDRScene()->attachedTool());
    auto *const panel = m_window->findChild<CropToolWidget *>();
    auto *const width = panel->findChild<QSpinBox *>();
    width->setFocus();
    width->selectAll();
    QTest::keyClicks(width, "120");
    QTest::keyClick(width, Qt::Key_Return); // completes the input
    QTest::qWait(50);
    QVERIFY(!pivot().canUndo());
    QCOMPARE(tool->frame().size, QSizeF(120, 90));
    m_viewer->setFocus();
    QTest::keyClick(m_viewer, Qt::Key_Escape);
    QVERIFY(!tool->isActive());
    tool->setFrame(CropFrame::of({100, 100, 200, 100}));
    QTest::keyClick(m_viewer, Qt::Key_Return);
    QTRY_COMPARE(pivot().current().imageSize(), QSize(200, 100));
    tool->setFrame(CropFrame::of({50, 20, 100, 50}));
    QVERIFY(Answers::press(*m_window, "Save and close"));
    QTRY_COMPARE(pivot().current().imageSize(), QSize(100, 50));
    openDialog<QFileDialog>(m_window.get())->reject();
}

void FineTunePageTest::edgesOfTheCropFrameAreGrabbed()
{
    chooseTool("Crop Tool");
    auto *const tool = static_cast<CropTool *>(pivot().getHDRScene()->attachedTool());
    for (const int zoom : {100, 300}) { // also at a zoom at which the photo itself can be dragged
        m_viewer->zoomView(quint32(zoom));
        for (const auto &[keepsRatio, from, to, now] : {std::tuple(false, QPoint(150, 97), QPoint(150, 80), QRectF(100, 80, 200, 120)),
                                                        {false, QPoint(303, 160), QPoint(323, 160), QRectF(100, 100, 223, 100)},
                                                        {false, QPoint(300, 200), QPoint(320, 230), QRectF(100, 100, 220, 130)},
                                                        {false, QPoint(100, 100), QPoint(90, 70), QRectF(90, 70, 210, 130)},
                                                        {false, QPoint(300, 100), QPoint(320, 90), QRectF(100, 90, 220, 110)},
                                                        // Beyond the opposite side.
                                                        {false, QPoint(100, 200), QPoint(320, 230), QRectF(300, 100, 20, 130)},
                                                        // Starting inside the frame.
                                                        {false, QPoint(288, 188), QPoint(298, 198), QRectF(110, 110, 200, 100)},
                                                        {true, QPoint(300, 200), QPoint(340, 200), QRectF(100, 100, 232, 116)},
                                                        {false, QPoint(150, 201), QPoint(150, 220), QRectF(100, 100, 200, 120)},
                                                        {false, QPoint(97, 160), QPoint(90, 160), QRectF(90, 100, 210, 100)},
                                                        // Limited by the edge of the picture.
                                                        {false, QPoint(200, 150), QPoint(20, 150), QRectF(0, 100, 200, 100)},
                                                        {true, QPoint(150, 97), QPoint(150, 80), QRectF(80, 80, 240, 120)}}) {
            tool->setMaintainRatio(keepsRatio);
            tool->setFrame(CropFrame::of({100, 100, 200, 100}));
            press(from);
            drag(to);
            release(to);
            QCOMPARE(tool->frame().rect().toRect(), now.toRect());
        }
    }

    // The pointer's shape shows what it can grab: outside the frame, at its edges, at the handle, and inside
    m_viewer->zoomView(100);
    const auto pointer = [tool]() -> QString {
        const QCursor cursor = tool->cursor();
        if (cursor.shape() != Qt::BitmapCursor)
            return cursor.shape() == Qt::SizeFDiagCursor ? "\\" : cursor.shape() == Qt::SizeBDiagCursor ? "/" : "?";
        const QDir images(":/resources/images");
        for (const QString &name : images.entryList({"*Cursor.png", "deform*.png", "Rot_*.png"})) {
            if (QImage(images.filePath(name)).convertToFormat(QImage::Format_ARGB32) == cursor.pixmap().toImage().convertToFormat(QImage::Format_ARGB32))
                return QFileInfo(name).baseName();
        }
        return "?";
    };
    tool->setFrame(CropFrame::of({100, 60, 200, 160}));
    QStringList pointers;
    for (const int y : {50, 60, 95, 150, 220}) {
        QStringList row;
        for (const int x : {90, 100, 200, 250, 300, 310}) {
            QTest::mouseMove(m_viewer->viewport(), at({x, y}));
            row << pointer();
        }
        pointers << row.join(' ');
    }
    QCOMPARE(pointers, TestSupport::lines(R"(
        Rot_nw Rot_nw CropCursor CropCursor Rot_ne Rot_ne
        Rot_nw \ deformscaleud deformscaleud / Rot_ne
        CropCursor deformscalelr deformr MoveCursor deformscalelr CropCursor
        CropCursor deformscalelr MoveCursor MoveCursor deformscalelr CropCursor
        Rot_sw / deformscaleud deformscaleud \ Rot_se
    )"));
}

void FineTunePageTest::theFrameIsMovedTurnedAndTyped()
{
    chooseTool("Crop Tool");
    CropTool &crop = *tool<CropTool>();
    auto *const panel = m_window->findChild<CropToolWidget *>();
    const auto numbers = panel->findChildren<ComboSpinBox *>();
    auto *const angle = panel->findChild<ComboDoubleSpinBox *>();
    const auto keepsRatio = panel->findChild<QCheckBox *>();
    const auto shown = [&] {
        const QRectF rect = crop.frame().rect();
        return QString("%1 %2 %3 x %4 at %5 | %6 x %7 at %8").arg(rect.x()).arg(rect.y()).arg(rect.width()).arg(rect.height()).arg(crop.frame().angle)
            .arg(numbers[0]->value()).arg(numbers[1]->value()).arg(angle->value());
    };
    QCOMPARE(shown(), "0 0 400 x 300 at 0 | 400 x 300 at 0");
    numbers[0]->findChild<QSpinBox *>()->setFocus();
    QTest::keyClick(QApplication::focusWidget(), Qt::Key_Tab);
    QCOMPARE(QApplication::focusWidget()->parentWidget(), numbers[1]);
    numbers[1]->setValue(150);
    QCOMPARE(shown(), "100 75 200 x 150 at 0 | 200 x 150 at 0");
    keepsRatio->setChecked(false);
    numbers[0]->setValue(100);
    QCOMPARE(shown(), "150 75 100 x 150 at 0 | 100 x 150 at 0");
    press({170, 120});
    drag({190, 110});
    QVERIFY(!crop.toolBar()->isVisible()); // hidden while the frame is dragged
    release({190, 110});
    QCOMPARE(shown(), "170 65 100 x 150 at 0 | 100 x 150 at 0");
    QVERIFY(crop.toolBar()->isVisible());
    press({220, 95}); // the handle for rotation, above the middle
    drag({265, 140});
    release({265, 140});
    QCOMPARE(shown(), "170 65 100 x 150 at 90 | 100 x 150 at 90");
    angle->setValue(0);
    QCOMPARE(shown(), "170 65 100 x 150 at 0 | 100 x 150 at 0");
    const auto pressBelow = [&crop](const QString &toolTip) {
        for (auto *action : crop.toolBar()->widget()->findChildren<QAction *>()) {
            if (action->toolTip() == toolTip)
                action->trigger();
        }
    };
    pressBelow("Rotate Crop Rectangle");
    QCOMPARE(shown(), "145 90 150 x 100 at 0 | 150 x 100 at 0");

    // Draws a new frame with its own aspect ratio
    keepsRatio->setChecked(true);
    press({20, 30});
    drag({80, 70});
    release({80, 70});
    QCOMPARE(shown(), "20 30 60 x 40 at 0 | 60 x 40 at 0");
    QVERIFY(!keepsRatio->isChecked());

    // All functions are in the menu
    const auto choose = [&](const QString &text) {
        QContextMenuEvent event(QContextMenuEvent::Mouse, at({50, 50}), m_viewer->viewport()->mapToGlobal(at({50, 50})));
        QApplication::sendEvent(m_viewer->viewport(), &event);
        for (QWidget *menu : QApplication::topLevelWidgets()) {
            for (QAction *action : qobject_cast<QMenu *>(menu) ? menu->actions() : QList<QAction *>()) {
                if (action->text() == text)
                    action->trigger();
            }
            if (qobject_cast<QMenu *>(menu))
                menu->close();
        }
    };
    choose("Rotate Crop Rectangle");
    QCOMPARE(shown(), "30 20 40 x 60 at 0 | 40 x 60 at 0");
    choose("Apply");
    QTRY_COMPARE(pivot().current().imageSize(), QSize(40, 60));
    QCOMPARE(pivot().current().constBits()[0], uchar(30 / 2));
    QCOMPARE(pivot().current().constBits()[1], uchar(20 / 2));
    trigger("Undo");
    QTRY_COMPARE(shown(), "30 20 40 x 60 at 0 | 40 x 60 at 0"); // can be changed and applied again
    choose("Rule of Thirds");
    QVERIFY(!crop.toolBar()->gridAction()->isChecked());
    // The tool bar is below the frame, or above if there isn't enough space, and stays visible
    for (const auto &[frame, isBelow] : {std::pair(QRectF(100, 50, 100, 60), true), {QRectF(10, 250, 60, 50), false}}) {
        m_viewer->zoomView(frame.y() > 100 ? 300 : 100);
        crop.setFrame(CropFrame::of(frame));
        if (frame.y() > 100) {
            for (auto *const bar : {m_viewer->verticalScrollBar(), m_viewer->horizontalScrollBar()})
                bar->setValue(bar->maximum());
        }
        const QRect tools = m_viewer->mapFromScene(QRectF(crop.toolBar()->pos(), QSizeF(1, 1))).boundingRect();
        const QRect framed = m_viewer->mapFromScene(frame).boundingRect();
        QCOMPARE(tools.top() > framed.bottom(), isBelow);
        QCOMPARE(tools.top() + crop.toolBar()->size().height() < framed.top(), !isBelow);
        const int width = int(crop.toolBar()->size().width());
        QVERIFY(std::abs(tools.left() - std::clamp(framed.center().x() - width / 2, 0, m_viewer->viewport()->width() - width)) < 4);
    }
    m_viewer->zoomView(100);
    choose("Clear");
    QVERIFY(!crop.isActive() && !keepsRatio->isEnabled());
    QVERIFY(shown().endsWith("| 400 x 300 at 0"));
    press({30, 20}); // the former corner, where there is nothing to grab any more
    drag({90, 60});
    release({90, 60});
    QCOMPARE(shown(), "30 20 60 x 40 at 0 | 60 x 40 at 0");
    pressBelow("Clear");
    QVERIFY(!crop.isActive());
    numbers[0]->setValue(100); // a new frame in the middle
    QVERIFY(crop.isActive());
    QCOMPARE(crop.frame().centre, QPointF(200, 150));

    crop.setFrame(CropFrame::of({100, 100, 80, 60}, 20)); // applies a rotated frame, and undoes this
    pressBelow("Apply");
    QTRY_COMPARE(pivot().current().imageSize(), QSize(80, 60));
    trigger("Undo");
    QTRY_COMPARE(shown(), "100 100 80 x 60 at 20 | 80 x 60 at 20");

    // The frame stays inside a picture that is rotated, even if the rotation is cancelled
    const auto corner = [this] { return QPoint(pivot().current().constBits()[0], pivot().current().constBits()[1]); };
    for (const auto &[frame, then] : {std::pair(QRectF(300, 100, 80, 60), QRectF(220, 100, 80, 60)), {QRectF(0, 0, 400, 300), QRectF(0, 0, 300, 400)}}) {
        crop.setFrame(CropFrame::of(frame));
        trigger("Rotate Left");
        for (auto *const shortcut : m_window->findChildren<QShortcut *>()) {
            if (shortcut->key() == QKeySequence(Qt::Key_Escape))
                emit shortcut->activated();
        }
        QTRY_VERIFY(panel->isEnabled());
        QVERIFY(crop.isActive());
        QCOMPARE(crop.frame().rect(), frame);
        trigger("Rotate Left");
        QTRY_COMPARE(pivot().current().imageSize(), QSize(300, 400));
        QCOMPARE(crop.frame().rect(), then);
        QCOMPARE(QSize(numbers[0]->value(), numbers[1]->value()), then.size().toSize());
        QCOMPARE(corner(), QPoint(399 / 2, 0)); // previously on the right
        trigger("Undo");
        QTRY_COMPARE(pivot().current().imageSize(), QSize(400, 300));
    }
    trigger("Rotate Right");
    QTRY_COMPARE(pivot().current().imageSize(), QSize(300, 400));
    QCOMPARE(corner(), QPoint(0, 299 / 2)); // previously at the bottom
}

void FineTunePageTest::aLineStraightens()
{
    chooseTool("Straighten Tool");
    StraightenTool &line = *tool<StraightenTool>();
    auto *const panel = m_window->findChild<StraightenToolPanel *>();
    auto *const angle = panel->findChild<ComboDoubleSpinBox *>();
    const auto button = [panel](const QString &text) {
        const auto buttons = panel->findChildren<QPushButton *>();
        return *std::find_if(buttons.begin(), buttons.end(), [&](auto *button) { return button->text() == text; });
    };
    QCOMPARE(line.line(), QLineF(80, 150, 320, 150));
    QVERIFY(!button("Apply")->isEnabled() && !button("Reset")->isEnabled());
    m_viewer->zoomView(25); // the ends are as easy to grab in a large photo
    press({352, 152});
    drag({352, 212});
    release({352, 212});
    m_viewer->zoomView(100);
    QCOMPARE(line.line(), QLineF(80, 150, 320, 210));
    QCOMPARE(angle->value(), 14.03);
    press({200, 180});
    drag({210, 160});
    release({210, 160});
    QCOMPARE(line.line(), QLineF(90, 130, 330, 190));
    press({90, 130});
    drag({90, 190});
    release({90, 190});
    QCOMPARE(line.line(), QLineF(90, 190, 330, 190));
    QVERIFY(!button("Apply")->isEnabled());
    angle->setValue(30);
    QCOMPARE(line.angle(), 30.0);
    QCOMPARE(line.line().center(), QPointF(210, 190));
    panel->findChild<QCheckBox *>()->setChecked(true);
    const QLineF drawn = line.line();
    button("Apply")->click();
    QTRY_VERIFY(pivot().canUndo());
    const auto &done = std::get<StraightenOptions>(pivot().peekUndoCommand());
    QCOMPARE(done.line(), drawn);
    QVERIFY(done.isCropImage() && done.mode() == StraightenOptions::Automatic);
    QVERIFY(pivot().current().width() < 400);
    // The centre of the remaining picture.
    QCOMPARE(line.line().center(), QRectF(QPointF(), pivot().current().imageSize()).center());
    QCOMPARE(angle->value(), 0.0);
    trigger("Undo");
    QTRY_COMPARE(angle->value(), 30.0);
    QCOMPARE(pivot().current().imageSize(), QSize(400, 300));
    panel->findChild<QCheckBox *>()->setChecked(false);
    button("Reset")->click();
    QVERIFY(panel->findChild<QCheckBox *>()->isChecked());
    QCOMPARE(line.line(), QLineF(80, 150, 320, 150));
    QCOMPARE(angle->value(), 0.0);
    QVERIFY(!button("Apply")->isEnabled());

    // Makes a horizontal line vertical, without cropping the picture
    panel->findChild<QComboBox *>()->setCurrentIndex(1);
    panel->findChild<QCheckBox *>()->setChecked(false);
    button("Apply")->click();
    QTRY_COMPARE(pivot().current().imageSize(), QSize(300, 400));
    button("Reset")->click();
    QCOMPARE(panel->findChild<QComboBox *>()->currentIndex(), 0);
}

void FineTunePageTest::facesAreRetouchedAsTheToolsAreSet()
{
    QList<FineTuneOptions> asked;
    QList<int> widths; // widths of the outline of the area that the tool would change
    const auto click = [&](const ToolPanel *panel) {
        QTest::mouseMove(m_viewer->viewport(), at({150, 110}));
        QTest::mouseMove(m_viewer->viewport(), at({160, 120}));
        const QGraphicsItem *const outline = tool<PressedTool>()->childItems().value(0);
        QVERIFY(outline && outline->isVisible());
        widths << qRound(outline->boundingRect().width()) - 4;
        QCOMPARE(outline->pos().toPoint(), QPoint(160, 120));
        press({160, 120});
        release({160, 120});
        QTRY_VERIFY(panel->isEnabled());
        QTest::mouseMove(m_viewer->viewport(), at({430, 120})); // outside the picture
        QVERIFY(!outline->isVisible());
    };
    chooseTool("Makeover Tool");
    auto *const faces = m_window->findChild<MakeOverToolWidget *>();
    connect(faces, &ToolPanel::applied, this, [&](const FineTuneOptions &options) { asked << options; });
    const auto numbers = faces->findChildren<ComboSpinBox *>(); // strength and size
    const char *const tools[] = {"Blemish Fixer", "Toothbrush", "Eye Drop", "Suntan", "Thinify"};
    for (int i = 0; i < 5; ++i) {
        chooseTool(tools[i]);
        QCOMPARE(numbers[1]->isEnabled(), i == 0 || i == 3);
        numbers[0]->setValue(61 + i);
        if (numbers[1]->isEnabled())
            numbers[1]->setValue(41 + i);
    }
    QList<QImage> pointers; // each tool has its own pointer
    for (const char *const tool : tools) {
        chooseTool(tool);
        const QStringList told = TestSupport::shown(*m_window);
        QVERIFY2(told[told.size() - 2].startsWith("Makeover - " + QString(tool)), qPrintable(told[told.size() - 2]));
        const QImage pointer = this->tool<PressedTool>()->toolCursor().pixmap().toImage();
        QVERIFY(!pointer.isNull() && !pointers.contains(pointer));
        pointers << pointer;
        click(faces);
    }
    QCOMPARE(asked.size(), 5);
    const QPoint place(160, 120);
    QCOMPARE(std::get<BlemishFixerOptions>(asked[0]), (BlemishFixerOptions{place, 41, 61}));
    QCOMPARE(std::get<ToothbrushOptions>(asked[1]), (ToothbrushOptions{place, 62}));
    QCOMPARE(std::get<EyeDropOptions>(asked[2]), (EyeDropOptions{{place, 63}}));
    QCOMPARE(std::get<SuntanBrushOptions>(asked[3]), (SuntanBrushOptions{place, 44, 64}));
    QCOMPARE(std::get<ThinifyOptions>(asked[4]).strength, 0.65);
    QVERIFY(std::abs(std::get<ThinifyOptions>(asked[4]).position - 40) < 0.5);

    QCOMPARE(widths, (QList<int>{41, 0, 0, 88, 0}));
    chooseTool("Blemish Fixer");
    numbers[1]->setValue(70);
    QCOMPARE(qRound(tool<PressedTool>()->childItems().value(0)->boundingRect().width()) - 4, 70);

    // After undo, the tool shows the settings of the undone step
    for (const char *const tool : tools) {
        chooseTool(tool);
        for (ComboSpinBox *const number : numbers)
            number->setValue(9);
    }
    for (int i = 4; i >= 0; --i) {
        trigger("Undo");
        QTRY_VERIFY(faces->isEnabled());
        chooseTool(tools[i]);
        QCOMPARE(numbers[0]->value(), 61 + i);
        if (numbers[1]->isEnabled())
            QCOMPARE(numbers[1]->value(), 41 + i);
    }
    QVERIFY(!pivot().canUndo());

    chooseTool("Red Eye Tool");
    auto *const eyes = m_window->findChild<RedeyeToolPanel *>();
    connect(eyes, &ToolPanel::applied, this, [&](const FineTuneOptions &options) { asked << options; });
    eyes->findChild<ComboSpinBox *>()->setValue(33);
    click(eyes);
    QCOMPARE(std::get<RedEyeOptions>(asked.last()), (RedEyeOptions{place, 33}));
    QCOMPARE(widths.last(), 66);
    eyes->showStep(RedEyeOptions{place, 44}, true);
    QCOMPARE(eyes->findChild<ComboSpinBox *>()->value(), 44);
    press({160, 120}, Qt::RightButton);
    release({160, 120}, Qt::RightButton);
    QCOMPARE(asked.size(), 6);
}

/// Saves a preset in the dialog that asks for its name and description.
void FineTunePageTest::savePreset(QWidget *presets, const QString &name)
{
    QVERIFY(Answers::press(*presets, "Save preset"));
    QDialog *dialog = nullptr;
    for (auto *each : m_window->window()->findChildren<QDialog *>()) {
        if (each->isVisible() && !qobject_cast<QMessageBox *>(each))
            dialog = each;
    }
    // The menu closes, and would close its child dialogs, too.
    QVERIFY(dialog && dialog->parentWidget() == m_window->window());
    const auto fields = dialog->findChildren<QLineEdit *>();
    const QWidget *first = dialog->nextInFocusChain(); // the widget that receives the keyboard focus
    while (!(first->focusPolicy() & Qt::TabFocus))
        first = first->nextInFocusChain();
    QCOMPARE(first, fields[0]);
    for (const char *const wrong : {" ", "a/b"}) {
        fields[0]->setText(wrong);
        dialog->findChild<QPushButton *>()->click(); // OK
        QVERIFY(dialog->isVisible());
        openDialog<QMessageBox>(dialog)->close();
        QTRY_VERIFY(!openDialog<QMessageBox>(dialog));
    }
    for (int i = 1; i < fields.size(); ++i)
        fields[i]->setText(QStringList({"Ann", "by her", "For all"})[i - 1]);
    QStringList shown = TestSupport::shown(*dialog);
    shown.removeAll("(picture)"); // the picture of a brush tip
    QCOMPARE(shown, TestSupport::lines(R"(
        Preset &name:
        "a/b"
        &Author:
        "Ann"
        &Copyright:
        "by her"
        &Description:
        "For all"
        [OK]
        [Cancel]
)"));
    fields[0]->setText(name);
    dialog->findChild<QPushButton *>()->click();
    QVERIFY(!dialog->isVisible());
}

/// Selects a preset in the tool's menu.
void FineTunePageTest::pickPreset(QWidget *presets, const QString &name)
{
    auto *const list = presets->findChild<QListWidget *>();
    list->clear();
    emit qobject_cast<QMenu *>(presets->parentWidget())->aboutToShow(); // fills the list
    QCOMPARE(list->findItems(name, Qt::MatchExactly).size(), 1);
    emit list->itemClicked(list->findItems(name, Qt::MatchExactly)[0]);
}

void FineTunePageTest::cropsAreKeptAsPresets()
{
    const UserHome home;
    chooseTool("Crop Tool");
    auto *const cropPanel = m_window->findChild<CropToolWidget *>();
    auto *const crops = cropPanel->findChild<PresetsToolWidget *>();
    const CropFrame frame = CropFrame::of({50, 60, 120, 80}, 10);
    tool<CropTool>()->setFrame(frame);
    auto *const keepsRatio = cropPanel->findChild<QCheckBox *>();
    keepsRatio->setChecked(false);
    savePreset(crops, "Mine");
    auto *const besideFrame = tool<CropTool>()->toolBar()->widget()->findChild<QComboBox *>();
    QCOMPARE(besideFrame->currentText(), "Mine");
    QCOMPARE(besideFrame->count(), crops->entries().size());
    QVERIFY(TestSupport::shown(*tool<CropTool>()->toolBar()->widget()).join(' ').contains("[Rule of Thirds: on]"));
    QVERIFY(contentOf(home.filePath("Documents/Tamex/Glintmark HDR/1.0/Presets/Preset_Crop_Mine.DaxScript")).contains("'Author': u'Ann',\n        'Copyright': u'by her',\n        'Description': u'For all',"));
    pickPreset(crops, "Square"); // as large as the picture allows
    QTRY_COMPARE(tool<CropTool>()->frame().rect(), QRectF(50, 0, 300, 300));
    QCOMPARE(cropPanel->findChildren<ComboSpinBox *>()[0]->value(), 300);
    QVERIFY(keepsRatio->isChecked());
    pickPreset(crops, "Original proportions");
    QTRY_COMPARE(tool<CropTool>()->frame().rect(), QRectF(0, 0, 400, 300));
    pickPreset(crops, "Mine");
    QTRY_COMPARE(tool<CropTool>()->frame().rect(), frame.rect());
    crops->refresh();
    QCOMPARE(crops->findChild<QListWidget *>()->currentItem()->text(), "Mine");
    QCOMPARE(tool<CropTool>()->frame().angle, 10.0);
    QVERIFY(!keepsRatio->isChecked());
    besideFrame->showPopup();
    for (QWidget *menu : QApplication::topLevelWidgets()) {
        for (QAction *action : qobject_cast<QMenu *>(menu) && menu->isVisible() ? menu->actions() : QList<QAction *>()) {
            QCOMPARE(action->isChecked(), action->text() == "Mine");
            if (action->text() == "Square")
                QTimer::singleShot(0, action, &QAction::trigger);
        }
    }
    QTRY_COMPARE(tool<CropTool>()->frame().rect(), QRectF(50, 0, 300, 300));
    QCOMPARE(besideFrame->currentText(), "Square");
    keepsRatio->setChecked(false);
    QCOMPARE(besideFrame->currentText(), "Free form");
    QVERIFY(Answers::press(*crops, "Reset to default"));
    QVERIFY(!tool<CropTool>()->isActive());
    crops->pick(home.filePath("missing.DaxScript"));
    QTRY_VERIFY(openDialog<QMessageBox>(m_window.get()));
    QVERIFY(openDialog<QMessageBox>(m_window.get())->text().contains("There was an error trying to load your preset"));
    openDialog<QMessageBox>(m_window.get())->close();
}

void FineTunePageTest::linesAreKeptAsPresets()
{
    const UserHome home;
    chooseTool("Straighten Tool");
    auto *const lines = m_window->findChild<StraightenToolPanel *>()->findChild<PresetsToolWidget *>();
    const auto line = [&] { return tool<StraightenTool>()->line(); };
    const QLineF level = line();
    press({320, 150});
    drag({320, 210});
    release({320, 210});
    const QLineF drawn = line();
    auto *const cropsToo = m_window->findChild<StraightenToolPanel *>()->findChild<QCheckBox *>();
    cropsToo->setChecked(true);
    savePreset(lines, "Mine");
    tool<StraightenTool>()->reset();
    auto *const mode = m_window->findChild<StraightenToolPanel *>()->findChild<QComboBox *>();
    mode->setCurrentIndex(1);
    cropsToo->setChecked(false);
    QCOMPARE(line(), level);
    pickPreset(lines, "Mine");
    QTRY_VERIFY((line().p2() - drawn.p2()).manhattanLength() < 0.5 && (line().p1() - drawn.p1()).manhattanLength() < 0.5);
    QVERIFY(cropsToo->isChecked() && mode->currentIndex() == 0);
    QVERIFY(Answers::press(*lines, "Reset to default"));
    QCOMPARE(line(), level);
    QVERIFY(!cropsToo->isChecked());
}

void FineTunePageTest::brushesAreKeptAsPresets()
{
    const UserHome home;
    chooseTool("Clone Brush");
    auto *const brushes = m_window->findChild<CloneBrushToolPanel *>();
    PresetsToolWidget *presets = nullptr;
    for (auto *each : brushes->findChildren<PresetsToolWidget *>()) {
        if (!qobject_cast<BrushToolWidget *>(each))
            presets = each;
    }
    CloneBrushOptions mine{{1, 77, 66, 55, 44}, 33, 22, 11, 0, true, {}, {}};
    const auto numbers = brushes->findChildren<ComboSpinBox *>();
    for (int i = 0; i < numbers.size(); ++i)
        numbers[i]->setValue(10 + i);
    chooseTool("Square");
    QList<int> modes;
    for (int i = 0; i < brushes->findChild<QComboBox *>()->count(); ++i) {
        brushes->findChild<QComboBox *>()->setCurrentIndex(i);
        modes << brushes->options().blendMode;
    }
    using namespace HDREngine;
    QCOMPARE(modes, (QList<int>{BlendNormal, BlendDarken, BlendLighten, BlendTrueHue, BlendLegacyHue, BlendTrueSaturation, BlendLegacySaturation, BlendTrueColor,
                                BlendLegacyColor, BlendTrueLightness, BlendLegacyLuminosity, BlendMultiply, BlendScreen, BlendDissolve, BlendOverlay, BlendHardLight,
                                BlendSoftLight, BlendDifference, BlendDodge, BlendBurn, BlendExclusion, BlendPaintBehind}));
    brushes->findChild<QComboBox *>()->setCurrentText("Screen");
    brushes->findChild<QCheckBox *>()->click();
    QCOMPARE(brushes->options(), (CloneBrushOptions{{1, 10, 15, 11, 16}, 12, 14, 13, HDREngine::BlendScreen, true, {}, {}}));
    brushes->setOptions(mine);
    auto *const isAligned = brushes->findChildren<QCheckBox *>()[1];
    isAligned->setChecked(false);
    savePreset(presets, "My brush");
    isAligned->setChecked(true);
    CloneBrushOptions multiplies;
    multiplies.blendMode = HDREngine::BlendMultiply;
    brushes->setOptions(multiplies);
    QCOMPARE(brushes->findChild<QComboBox *>()->currentText(), "Multiply");
    pickPreset(presets, "My brush");
    QTRY_COMPARE(brushes->options(), mine);
    QCOMPARE(brushes->findChild<QComboBox *>()->currentText(), "Normal"); // files don't contain other modes
    QVERIFY(brushes->findChild<QCheckBox *>()->isChecked() && !isAligned->isChecked());
    QVERIFY(Answers::press(*presets, "Reset to default"));
    QCOMPARE(brushes->options(), (CloneBrushOptions{{0, 32, 100, 50, 0}, 100, 100, 10, 0, false, {}, {}}));

    // A brush tip only contains the shape of the brush
    auto *const tips = brushes->findChild<BrushToolWidget *>();
    brushes->setOptions(mine);
    savePreset(tips, "My tip");
    QTRY_VERIFY(!tips->findChild<QListWidget *>()->findItems("My tip", Qt::MatchExactly).value(0)->icon().isNull());
    QCOMPARE(tips->findChild<QListWidget *>()->findItems("My tip", Qt::MatchExactly)[0]->toolTip(), "My tip\nSize:77,Hardness:55,Step:11\nDensity:22,Thickness:66,Rotation:44\nShape:Rectangle");
    QVERIFY(Answers::press(*tips, "Reset to default"));
    pickPreset(tips, "My tip");
    QTRY_COMPARE(brushes->options(), (CloneBrushOptions{mine.shape, 100, mine.density, mine.step, 0, false, {}, {}}));
}

void FineTunePageTest::strokesAreOneStep()
{
    const QByteArray before = bytes();
    chooseTool("Clone Brush");
    press({100, 50});
    release({100, 50});
    auto *const hint = openDialog<QMessageBox>(m_window.get());
    QVERIFY(hint && hint->text().contains("select source"));
    hint->close();
    press({100, 50}, Qt::RightButton);
    release({100, 50}, Qt::RightButton);
    QTest::mouseMove(m_viewer->viewport(), at({250, 70}));
    QTest::mouseMove(m_viewer->viewport(), at({300, 80}));
    const QGraphicsItem *const brush = tool<CloneBrushTool>()->childItems().value(0);
    QVERIFY(brush && brush->isVisible());
    QCOMPARE(brush->pos().toPoint(), QPoint(300, 80));
    press({300, 80});
    drag({310, 90});
    QVERIFY(!pivot().canUndo());
    release({310, 90});
    QVERIFY(bytes() != before);
    const auto &dab = std::get<CloneBrushOptions>(pivot().peekUndoCommand());
    QCOMPARE(dab.destination, QPoint(310, 90));
    QCOMPARE(dab.source, QPoint(110, 60));
    QCOMPARE(tool<CloneBrushTool>()->childItems()[1]->pos().toPoint(), QPoint(110, 60)); // the source is marked there
    auto *const brushes = m_window->findChild<CloneBrushToolPanel *>();
    CloneBrushOptions larger = brushes->options();
    larger.shape.size = 50;
    brushes->setOptions(larger);
    trigger("Undo");
    QTRY_COMPARE(bytes(), before);
    QCOMPARE(brushes->options().shape.size, 32); // can be painted again

    press({300, 80});
    drag({200, 80});
    chooseTool("Red Eye Tool"); // before the mouse button is released
    QVERIFY(pivot().canUndo());
    trigger("Undo");
    QTRY_COMPARE(bytes(), before);

    chooseTool("Clone Brush"); // needs a new source
    QVERIFY(!tool<CloneBrushTool>()->childItems().value(1)->isVisible());
    press({200, 80});
    release({200, 80});
    QVERIFY(!pivot().canUndo());
    openDialog<QMessageBox>(m_window.get())->close();

    // The source moves from stroke to stroke, or starts again with each stroke
    auto *const panel = m_window->findChild<CloneBrushToolPanel *>();
    for (const bool isAligned : {true, false}) {
        panel->findChildren<QCheckBox *>()[1]->setChecked(isAligned);
        press({100, 50}, Qt::RightButton);
        release({100, 50}, Qt::RightButton);
        for (const QPoint &place : {QPoint(200, 80), QPoint(210, 90)}) {
            press(place);
            release(place);
            QCOMPARE(std::get<CloneBrushOptions>(pivot().peekUndoCommand()).source, isAligned ? place - QPoint(100, 30) : QPoint(100, 50));
        }
        for (const int x : {220, 430})
            QTest::mouseMove(m_viewer->viewport(), at({x, 90}));
        // Visible if the next stroke starts there again.
        QCOMPARE(tool<CloneBrushTool>()->childItems()[1]->isVisible(), !isAligned);
    }
    for (const bool isAligned : {true, false}) { // changed between two strokes
        panel->findChildren<QCheckBox *>()[1]->setChecked(isAligned);
        const QPoint place(isAligned ? 230 : 240, 100);
        press(place);
        release(place);
        QCOMPARE(std::get<CloneBrushOptions>(pivot().peekUndoCommand()).source, QPoint(100, 50));
    }
    QTest::mouseMove(m_viewer->viewport(), at({220, 90}));
    const auto outlines = tool<CloneBrushTool>()->childItems();
    QVERIFY(outlines[0]->isVisible() && outlines[1]->isVisible());
    QCOMPARE(outlines[1]->pos().toPoint(), QPoint(100, 50));
    QTest::mouseMove(m_viewer->viewport(), at({430, 90}));
    QVERIFY(!outlines[0]->isVisible());
    // Dabs have the selected distance, however fast the mouse moves
    CloneBrushOptions wide = panel->options();
    wide.step = 50;
    panel->setOptions(wide);
    QList<int> places;
    const QObject listener;
    connect(panel, &ToolPanel::brushed, &listener, [&places](const CloneBrushOptions &dab) { places << dab.destination.x(); });
    press({200, 200});
    drag({300, 200});
    release({300, 200});
    QCOMPARE(places, (QList<int>{200, 216, 233, 250, 266, 283, 300}));
}

void FineTunePageTest::continuousStrokesCoverEvenly()
{
    chooseTool("Clone Brush");
    auto *const panel = m_window->findChild<CloneBrushToolPanel *>();
    CloneBrushOptions brush = panel->options();
    brush.opacity = 50;
    brush.shape.hardness = 100;
    const int before = 300 / 2, source = 100 / 2; // the red values in these columns
    press({100, 150}, Qt::RightButton);
    release({100, 150}, Qt::RightButton);
    for (const bool continuous : {true, false}) {
        brush.continuous = continuous;
        panel->setOptions(brush);
        press({300, 150});
        for (const int y : {160, 150, 160, 150})
            drag({300, y});
        release({300, 150});
        const int red = pivot().current().constBits()[3 * (155 * 400 + 300)];
        QVERIFY2(continuous ? std::abs(red - (before + source) / 2) <= 1 : red < source + 10, qPrintable(QString::number(red)));
        trigger("Undo");
        QTRY_VERIFY(!pivot().canUndo());
    }
}

void FineTunePageTest::brushTipsArePickedByTheirPicture()
{
    chooseTool("Clone Brush");
    auto *const tips = m_window->findChild<BrushToolWidget *>();
    auto *const list = tips->findChild<QListWidget *>();
    qobject_cast<QMenu *>(tips->parentWidget())->popup(QPoint());
    const int square = 9;
    QTRY_VERIFY(list->count() > square && !list->item(square)->icon().isNull());
    QTest::mouseClick(list->viewport(), Qt::LeftButton, {}, list->visualItemRect(list->item(square)).center());
    QTRY_COMPARE(m_window->findChild<CloneBrushToolPanel *>()->options().shape.form, int(HDREngine::BrushShape::Rectangular));
    QVERIFY(!tips->parentWidget()->isVisible());
    const auto besideCorner = [this] { return m_viewer->viewport()->grab(QRect(at({175, 125}) - QPoint(4, 4), QSize(9, 9))).toImage(); };
    QTest::mouseMove(m_viewer->viewport(), at({430, 150}));
    const QImage without = besideCorner();
    QTest::mouseMove(m_viewer->viewport(), at({200, 150}));
    QVERIFY(besideCorner() != without); // the outline is square, too
    QCOMPARE(list->item(square)->toolTip(), "+Square 50\nSize:50,Hardness:100,Step:10\nDensity:100,Thickness:100,Rotation:0\nShape:Rectangle");
    QTRY_VERIFY(list->item(0)->toolTip().startsWith("+Default\nSize:32,Hardness:50,Step:10\nDensity:100,Thickness:100,"));
    for (const auto &[name, size] : {std::pair("Small Thumbnails", 32), {"Large Thumbnails", 64}, {"Text", 0}}) {
        for (auto *const view : tips->findChildren<QAction *>()) {
            if (view->text() == name)
                view->trigger();
        }
        QCOMPARE(list->iconSize(), QSize(size, size));
    }
    QCOMPARE(list->viewMode(), QListView::ListMode);
}

void FineTunePageTest::toolsSayWhatTheyDo()
{
    const auto *const panel = m_window->findChild<FineTuneControlPanel *>();
    QCOMPARE(TestSupport::shown(*panel), TestSupport::lines(R"(
        Step 3: Fine-Tune
        [Crop Tool (R)]
        [Straighten Tool]
        [Red Eye Tool]
        [Makeover Tool]
        [Clone Brush (C)]
        [Quick Fix]
        [Suggest Settings]
        Brightness:
        0, -100…100
        0, -100…100
        Shadows:
        0, -100…100
        0, -100…100
        Highlights:
        0, -100…100
        0, -100…100
        Saturation:
        0, -100…100
        0, -100…100
        [White Balance]
        [Brightness/Contrast]
        [Fill Light/Clarity]
        [Local Tone Mapping]
        [High Pass Sharpen]
        [Digital Noise Removal]
)"));
    QCOMPARE(TestSupport::shown(*m_window).last(), "Image: 400 x 300 x RGB - 8 bits/channel");
    const auto tip = [this] { return TestSupport::shown(*m_window).value(TestSupport::shown(*m_window).size() - 2); };
    for (auto *button : panel->findChildren<QAbstractButton *>()) {
        if (!button->toolTip().startsWith("Crop Tool"))
            continue;
        QEnterEvent enter({}, {}, {});
        QApplication::sendEvent(button, &enter);
        QCOMPARE(tip(), "Crop Tool: Use to eliminate or crop areas of an image");
        QEvent leave(QEvent::Leave);
        QApplication::sendEvent(button, &leave);
    }
    QCOMPARE(tip(), "Quick Fix: For Help, press F1");
}

void FineTunePageTest::settingsAreSuggestedForThePicture()
{
    const QByteArray untouched = bytes();
    suggest();
    const QByteArray suggested = bytes();
    QVERIFY(suggested != untouched);
    suggest(); // based on the same original picture, not on the result
    QCOMPARE(bytes(), suggested);
    QVERIFY(smartValues() != QList<double>(4));
    QCOMPARE(shownValues(0), smartValues());
}

void FineTunePageTest::everyControlSetsItsOwnValue()
{
    const QList<AdjustmentSection *> sections = this->sections();
    const auto *const panel = m_window->findChild<FineTuneControlPanel *>();
    const QStringList before = TestSupport::shown(*panel);
    const std::pair<const char *, QList<double>> values[] = {{"Quick Fix", {11, 12, 13, 14}}, {"White Balance", {5000, 12}}, {"Brightness/Contrast", {11, 12}},
                                                             {"Fill Light/Clarity", {11, 12}}, {"Local Tone Mapping", {11, 12}},
                                                             {"High Pass Sharpen", {11.5, 12, 2}}, {"Digital Noise Removal", {11.5, 12.5, 13.5}}};
    QStringList controls;
    for (int section = 0; section < 7; ++section) {
        QVERIFY(Answers::press(*m_window, values[section].first));
        for (int other = 0; other < 7; ++other)
            QCOMPARE(sections[other]->isVisible(), other == section);
        const auto boxes = sections[section]->findChildren<QDoubleSpinBox *>();
        for (int i = 0; i < boxes.size(); ++i) {
            boxes[i]->setValue(values[section].second.value(i));
            QCOMPARE(boxes[i]->text(), boxes[i]->decimals() ? QString::number(boxes[i]->value(), 'f', 1) : QString::number(boxes[i]->value()));
        }
        if (auto *const mode = sections[section]->findChild<QComboBox *>())
            mode->setCurrentIndex(2);
        QTRY_VERIFY(sections[section]->isEnabled());
        controls += TestSupport::shown(*sections[section]);
        const FineTuneOptions &done = pivot().peekUndoCommand();
        QCOMPARE(int(done.index()), section);
        QList<double> numbers;
        if (section == 0)
            numbers = smartValues();
        else if (const auto *white = std::get_if<WhiteBalanceOptions>(&done))
            numbers = {double(white->temperature()), double(white->tint())};
        else if (const auto *bright = std::get_if<AdjustBrightContrastOptions>(&done))
            numbers = {double(bright->brightness), double(bright->contrast)};
        else if (const auto *fill = std::get_if<AdjustFillLightClarityOptions>(&done))
            numbers = {double(fill->fillLight), double(fill->clarity)};
        else if (const auto *local = std::get_if<LocalToneMappingOptions>(&done))
            numbers = {local->strength(), double(local->blockSize())};
        else if (const auto *sharp = std::get_if<HighPassOptions>(&done))
            numbers = {sharp->radius, double(sharp->strength), double(sharp->mode)};
        else if (const auto *noise = std::get_if<NoiseRemovalOptions>(&done))
            numbers = {noise->detail(), noise->blending(), noise->sharpening()};
        QCOMPARE(numbers, values[section].second);
    }
    trigger("Undo");
    QTRY_COMPARE(shownValues(6), (QList<double>{11.5, 12.5, 0}));
    sections[6]->findChild<QDoubleSpinBox *>()->setValue(21);
    QTRY_VERIFY(sections[6]->isEnabled());
    const auto noise = std::get<NoiseRemovalOptions>(pivot().peekUndoCommand());
    // Undone values aren't restored.
    QCOMPARE((QList<double>{noise.detail(), noise.blending(), noise.sharpening()}), (QList<double>{21, 12.5, 0}));
    QCOMPARE(controls, TestSupport::lines(R"(
        [Suggest Settings]
        Brightness:
        11, -100…100
        11, -100…100
        Shadows:
        12, -100…100
        12, -100…100
        Highlights:
        13, -100…100
        13, -100…100
        Saturation:
        14, -100…100
        14, -100…100
        Temperature:
        5000, 2000…9500
        5000, 2000…9500
        Cooler
        Warmer
        Tint:
        12, -100…100
        12, -100…100
        Green
        Purple
        Brightness:
        11, -255…255
        11, -255…255
        Contrast:
        12, -100…100
        12, -100…100
        Fill Light:
        11, 0…99
        11, 0…99
        Clarity:
        12, -127…127
        12, -127…127
        Strength:
        11, 0…100
        11, 0…100
        Block Size:
        12, 8…50
        12, 8…50
        Radius:
        11, 0…250
        11.5, 0…250
        Strength:
        12, 0…100
        12, 0…100
        Blend Mode:
        {Overlay | Hard Light | *Soft Light}
        Detail:
        11, 0…100
        11.5, 0…100
        Correction blend:
        12, 0…100
        12.5, 0…100
        Sharpening:
        13, 0…100
        13.5, 0…100
)"));

    QVERIFY(Answers::press(*m_window, values[0].first)); // expands its section, as at the start
    takeAllBack();
    QCOMPARE(TestSupport::shown(*panel), before);
    QStringList reset;
    for (AdjustmentSection *section : sections) {
        for (auto *slider : section->findChildren<QSlider *>())
            reset << QString::number(slider->value());
        for (auto *mode : section->findChildren<QComboBox *>())
            reset << mode->currentText();
    }
    QCOMPARE(reset.join(' '), "0 0 0 0 6500 0 0 0 0 0 0 8 10 0 Hard Light 50 0 0");

    // Sharpening and noise removal start with a default strength, but the user can set it to 0
    for (const int section : {5, 6}) {
        const auto boxes = sections[section]->findChildren<QDoubleSpinBox *>();
        for (const auto &[box, value, strength] : {std::tuple(0, 20, 70), {1, 0, 0}, {0, 30, 0}}) {
            boxes[box]->setValue(value);
            QTRY_VERIFY(sections[section]->isEnabled());
            QCOMPARE(shownValues(section)[1], strength);
            const FineTuneOptions &done = pivot().peekUndoCommand();
            QCOMPARE(section == 5 ? std::get<HighPassOptions>(done).strength : std::get<NoiseRemovalOptions>(done).blending(), strength);
        }
    }
}

/// Pressing a button completes the input of a number, which is applied before the click.
void FineTunePageTest::clicksWaitForTheTypedNumber()
{
    auto *const number = sections()[0]->findChild<QDoubleSpinBox *>();
    QPushButton *back = nullptr;
    for (auto *const button : m_window->findChildren<QPushButton *>())
        if (button->text() == "Back")
            back = button;
    const auto type = [number](const QString &text) {
        number->setFocus();
        number->selectAll();
        QTest::keyClicks(number, text);
    };
    const QSignalSpy clicks(m_page.get(), &NavigateItem::backwards);
    for (const bool isHeld : {false, true}) { // the button is held until the work is complete
        type(isHeld ? "40" : "30");
        QTest::mousePress(back, Qt::LeftButton);
        QVERIFY(!back->isEnabled());
        if (isHeld)
            QTRY_VERIFY(back->isEnabled());
        QTest::mouseRelease(back, Qt::LeftButton);
        QTRY_COMPARE(clicks.size(), isHeld ? 2 : 1);
        QCOMPARE(smartValues()[0], isHeld ? 40 : 30);
    }
    type("50");
    QTest::mousePress(back, Qt::LeftButton);
    QTest::mouseRelease(back, Qt::LeftButton, {}, {-9, -9}); // releasing the mouse outside the button isn't a click
    QTRY_VERIFY(back->isEnabled());
    QCOMPARE(clicks.size(), 2);

    type("60");
    for (auto *const button : m_window->findChildren<QToolButton *>())
        if (button->toolTip().startsWith("Undo"))
            QTest::mouseClick(button, Qt::LeftButton);
    QTRY_VERIFY(pivot().canRedo());
    QCOMPARE(smartValues()[0], 50);
}

void FineTunePageTest::markersAreTheEndsOfTheTones()
{
    const auto points = [this] {
        const auto *const options = pivot().canUndo() && sections()[0]->isEnabled() ? std::get_if<SmartAdjustOptions>(&pivot().peekUndoCommand()) : nullptr;
        return options ? std::pair(options->blackPoint(), options->whitePoint()) : std::pair(-1, -1);
    };
    const auto drag = [this](double from, double to) {
        auto *const strip = m_window->findChild<SamplingSlideWidget *>();
        const auto at = [strip](double value) { return QPoint(qRound((value + 2) * strip->width() / 104), strip->height() * 7 / 10); };
        TestSupport::drag(strip, at(from), at(to));
    };
    suggest();
    const QList<double> others = smartValues();
    drag(points().first, 20);
    QTRY_COMPARE(points().first, 20);
    drag(points().second, 70);
    QTRY_COMPARE(points(), std::pair(20, 70));
    QCOMPARE(smartValues(), others);
    takeAllBack();
    drag(0, 10); // the markers are at the ends again
    QTRY_COMPARE(points().first, 10);
    drag(100, 80);
    QTRY_COMPARE(points(), std::pair(10, 80));
}

void FineTunePageTest::everyToolShowsWhatItDoes()
{
    const auto *const panel = m_window->findChild<FineTuneControlPanel *>();
    m_viewer->zoomView(400);
    const auto state = [this] {
        const QStringList all = TestSupport::shown(*m_window);
        return "-> " + all[all.size() - 2] + (m_viewer->dragMode() == QGraphicsView::ScrollHandDrag ? " (can be dragged)" : "")
            + (dynamic_cast<ColorIdentityTool *>(pivot().getHDRScene()->attachedTool()) ? " (tells colours)" : "");
    };
    QStringList controls;
    for (const char *const tool : {"Crop Tool", "Straighten Tool", "Red Eye Tool", "Makeover Tool", "Clone Brush"}) {
        chooseTool(tool);
        const QStringList pressed = TestSupport::shown(*panel).mid(1, 5).filter(": on]");
        QVERIFY2(pressed.size() == 1 && pressed[0].startsWith('[' + QString(tool)), qPrintable(pressed.join(' ')));
        for (const auto *const each : panel->findChildren<ToolPanel *>()) {
            if (each->isVisible())
                controls += TestSupport::shown(*each);
        }
        controls << state();
    }
    for (auto *const button : panel->findChildren<QPushButton *>()) {
        if (button->isVisible() && button->isFlat()) {
            button->click();
            controls << state();
        }
    }
    // Panning deactivates all other tools
    trigger("Pan");
    controls << TestSupport::shown(*panel) << state();
    QVERIFY(TestSupport::shown(*m_window).join(' ').contains("[Pan: on]"));
    for (const auto *const action : m_window->findChildren<QAction *>()) {
        if (!action->statusTip().isEmpty() && !action->toolTip().isEmpty())
            controls << action->toolTip() + " | " + action->statusTip() + " |" + QKeySequence::listToString(action->shortcuts());
    }
    QString text = controls.join('\n'); // sliders show the same values as the number fields
    text.remove(QRegularExpression("\\[\\]\n\\d+, 0…100\n"));
    QCOMPARE(text.split('\n'), TestSupport::lines(R"(
        Presets:
        []
        [x] Maintain aspect ratio
        Width:
        Height:
        400, 1…400
        300, 1…400
        Angle:
        0.00, 0…359.9
        -> Crop Tool: Click and drag to draw crop rectangle. Right-click to clear. (can be dragged)
        Presets:
        []
        Angle:
        0.00, 0…359.99
        Mode:
        {*Auto | Make vertical | Make horizontal}
        [ ] Crop image
        [Apply] off
        [Reset] off
        -> Straighten Tool: Drag rotation points to surface that should be horizontal or vertical, then click Apply (can be dragged)
        Size of Red-Eye:
        40, 5…500
        -> Red Eye Tool: Click to remove red eye (can be dragged)
        [Blemish Fixer: on]
        [Toothbrush]
        [Eye Drop]
        [Suntan]
        [Thinify]
        Strength:
        100, 1…100
        Brush Size:
        20, 2…500
        -> Makeover - Blemish Fixer Tool: Click to remove blemishes. (can be dragged)
        Shape:
        [Round: on]
        [Square]
        []
        []
        Size:
        32, 1…999
        Hardness:
        50, 0…100
        Opacity:
        100, 1…100
        Step:
        10, 1…200
        Density:
        100, 1…100
        Thickness:
        100, 1…100
        Rotation:
        0, 0…359
        Blend mode:
        {*Normal | Darken | Lighten | Hue | Hue (Legacy) | Saturation | Saturation (Legacy) | Color | Color (Legacy) | Luminance | Luminance (Legacy) | Multiply | Screen | Dissolve | Overlay | HardLight | SoftLight | Difference | Dodge | Burn | Exclusion | Paint Behind}
        [ ] Continuous
        [x] Aligned mode
        -> Clone Brush: Right-click on any image to select source, then click and drag to clone. (can be dragged)
        -> Quick Fix: For Help, press F1 (can be dragged) (tells colours)
        -> White Balance: For Help, press F1
        -> Adjust Brightness/Contrast: For Help, press F1
        -> Adjust Fill Light/Clarity: For Help, press F1
        -> Local Tone Mapping: For Help, press F1
        -> High Pass Sharpen: For Help, press F1
        -> Digital Noise Removal: For Help, press F1
        Step 3: Fine-Tune
        [Crop Tool (R)]
        [Straighten Tool]
        [Red Eye Tool]
        [Makeover Tool]
        [Clone Brush (C)]
        [Quick Fix]
        [White Balance]
        [Brightness/Contrast]
        [Fill Light/Clarity]
        [Local Tone Mapping]
        [High Pass Sharpen]
        [Digital Noise Removal]
        -> Digital Noise Removal: For Help, press F1 (can be dragged)
        Rotate Left | Rotate all layers 90 degrees counterclockwise |
        Rotate Right | Rotate all layers 90 degrees clockwise |
        Undo (Alt+Backspace; Ctrl+Z) | Undo the last command |Alt+Backspace; Ctrl+Z
        Redo (Shift+Alt+Backspace; Ctrl+Alt+Z) | Redo the last command |Alt+Shift+Backspace; Ctrl+Alt+Z; Ctrl+Shift+Z; Ctrl+Y
        Zoom to 100% | View the image normally, with no zoom factor |
        Fit to Window | Zoom the current image to fit the window size |
        Zoom out | Zoom out (decreases apparent size) |
        Zoom in | Zoom in (increases apparent size) |
        Pan | Pan Tool: Use to pan large images |
)"));
    chooseTool("Crop Tool");
    QVERIFY(!TestSupport::shown(*m_window).join(' ').contains("[Pan: on]"));

    // An expanded section is scrolled into view, even in a low window
    m_window->resize(1200, 500);
    chooseTool("Clone Brush");
    for (auto *const button : panel->findChildren<QPushButton *>()) {
        if (button->text() == "Digital Noise Removal")
            button->click();
    }
    QTRY_VERIFY(panel->findChildren<AdjustmentSection *>().last()->visibleRegion().boundingRect().height() > 100);
}

void FineTunePageTest::workCanBeStopped()
{
    const QByteArray before = bytes();
    trigger("Rotate Left");
    const QStringList busy = TestSupport::shown(*m_window);
    QCOMPARE(busy.sliced(busy.size() - 2), QStringList({"Press ESC to Abort", "0 of 0"}));
    QVERIFY(!m_window->findChild<FineTuneControlPanel *>()->isEnabled());
    for (auto *const shortcut : m_window->findChildren<QShortcut *>()) {
        if (shortcut->key() == QKeySequence(Qt::Key_Escape))
            emit shortcut->activated();
    }
    QTRY_VERIFY(m_window->findChild<FineTuneControlPanel *>()->isEnabled());
    QCOMPARE(bytes(), before);
    QVERIFY(!pivot().canUndo());
    const QStringList rests = TestSupport::shown(*m_window);
    QCOMPARE(rests.sliced(rests.size() - 2), QStringList({"Quick Fix: For Help, press F1", "Image: 400 x 300 x RGB - 8 bits/channel"}));

    // The effect of a button in the tool bar is shown while the pointer is on it
    auto *const bar = m_window->findChild<ColoredImageManipulateToolBar *>();
    const QPointF place = QRectF(bar->actionGeometry(bar->toolBarActions().rotateRightAction)).center();
    for (const bool enters : {true, false}) {
        QHoverEvent hover(enters ? QEvent::HoverMove : QEvent::HoverLeave, place, place, place);
        QApplication::sendEvent(bar, &hover);
        const QStringList now = TestSupport::shown(*m_window);
        QCOMPARE(now[now.size() - 2], enters ? "Rotate all layers 90 degrees clockwise" : "Quick Fix: For Help, press F1");
    }

    // The next picture starts with default settings. For a grey picture with 16 bits, this is shown.
    const QStringList untouched = TestSupport::shown(*m_window->findChild<FineTuneControlPanel *>());
    m_window->findChild<AdjustmentSection *>()->findChild<QDoubleSpinBox *>()->setValue(30);
    QTRY_VERIFY(pivot().canUndo() && m_window->findChild<FineTuneControlPanel *>()->isEnabled());
    chooseTool("Makeover Tool");
    m_page->afterForwardNavigateIn(Toned{HDRImage(90, 60, HDRFormatRGB161616), true});
    QCOMPARE(TestSupport::shown(*m_window).last(), "Image: 90 x 60 x Grey - 16 bits/channel");
    QVERIFY(m_viewer->zoomFactor() > 500); // fills the view
    QCOMPARE(TestSupport::shown(*m_window->findChild<FineTuneControlPanel *>()), untouched);
    QVERIFY(!bar->toolBarActions().undoAction->isEnabled() && !bar->toolBarActions().redoAction->isEnabled());
    // The file dialog would truncate names at quotation marks.
    for (const auto &[name, proposed] : {std::pair("first", "first"), {"the \"second\"", "the _second_"}}) {
        HDRImage photo(90, 60, HDRFormatRGB888);
        photo.ownAttributes().filePath = QString("/photos/%1.jpg").arg(name);
        m_page->afterForwardNavigateIn(Toned{photo, false});
        QVERIFY(Answers::press(*m_window, "Save and close"));
        auto *const dialog = openDialog<QFileDialog>(m_window.get());
        QVERIFY(dialog->selectedFiles().value(0).endsWith(QString("/%1-HDR.jpg").arg(proposed)));
        dialog->reject();
    }
}

void FineTunePageTest::arrowKeysKeepTheirSlider()
{
    auto *slider = m_window->findChild<QSlider *>();
    for (auto *each : m_window->findChildren<QSlider *>()) {
        if (each->isVisible() && each->minimum() == -100)
            slider = each;
    }
    slider->setFocus();
    for (int i = 1; i <= 2; ++i) {
        QTest::keyClick(QApplication::focusWidget(), Qt::Key_Right);
        QTRY_VERIFY(pivot().canUndo() && slider->isEnabled());
        QCOMPARE(slider->value(), i);
        QCOMPARE(QApplication::focusWidget(), slider);
    }
}

Q_DECLARE_METATYPE(CropFrame)

void FineTunePageTest::framesFitThePicture_data()
{
    QTest::addColumn<CropFrame>("frame");
    QTest::addColumn<QRectF>("fitted");
    const auto rect = [](double x, double y, double width, double height, double angle = 0) { return CropFrame::of({x, y, width, height}, angle); };
    QTest::newRow("lies inside") << rect(10, 10, 50, 40) << QRectF(10, 10, 50, 40);
    QTest::newRow("reaches outside") << rect(980, -20, 50, 40) << QRectF(950, 0, 50, 40);
    QTest::newRow("too high: both sides shrink") << rect(0, 0, 600, 400) << QRectF(75, 0, 450, 300);
    QTest::newRow("turned by a quarter") << rect(200, 0, 600, 200, 90) << QRectF(350, 100, 300, 100);
    QTest::newRow("stands at an angle") << rect(980, 0, 50, 40, 30) << QRectF(980, 0, 50, 40);
}

void FineTunePageTest::framesFitThePicture()
{
    QFETCH(CropFrame, frame);
    QTEST(frame.fitted({1000, 300}, true).rect(), "fitted");
    // Rotating back restores the frame exactly
    const QPointF pointer = frame.fromFrame({0, -50});
    CropFrame turned = frame;
    for (int i = 0; i < 200; ++i) {
        turned = frame.turned(pointer, frame.centre + QPointF(std::sin(i) * 50, std::cos(i) * 50));
        QVERIFY(turned.angle >= 0 && turned.angle < 360);
    }
    QCOMPARE(turned.centre, frame.centre);
    QCOMPARE(frame.turned(pointer, pointer).angle, frame.angle);
    QCOMPARE(CropFrame::of({100, 100, 200, 100}).resized(1, 0, {400, 150}, true).size, QSizeF(300, 150));
}

void FineTunePageTest::isSavedUnderAnEndingThatCanBeWritten()
{
    const QTemporaryDir folder;
    for (auto *const button : m_window->findChildren<QPushButton *>()) {
        if (button->text() == "Save and close")
            button->click();
    }
    auto *const dialog = openDialog<QFileDialog>(m_window.get());
    QCOMPARE(dialog->acceptMode(), QFileDialog::AcceptSave);
    QCOMPARE(dialog->nameFilters(), QStringList({"JPG JPEG (*.jpg *.jif *.jpe *.jpeg)", "TIF Tagged Image File Format(*.tif *.tiff)"}));
    for (const int filter : {1, 0}) {
        emit dialog->filterSelected(dialog->nameFilters()[filter]);
        QCOMPARE(dialog->defaultSuffix(), filter ? "tiff" : "jpg");
    }
    emit dialog->fileSelected(folder.filePath("photo.jpg"));
    openDialog<QMessageBox>(m_window.get())->reject(); // the user rejects 8 bits
    QTRY_VERIFY(!openDialog<QMessageBox>(m_window.get()));
    QTest::qWait(0);
    QVERIFY(m_window->isEnabled() && QDir(folder.path()).isEmpty());
    emit openDialog<QFileDialog>(m_window.get())->fileSelected(folder.filePath("photo.nef"));
    QVERIFY(openDialog<QMessageBox>(m_window.get())->informativeText().isEmpty());
    openDialog<QMessageBox>(m_window.get())->accept(); // the user accepts 8 bits
    QTRY_COMPARE(QDir(folder.path()).entryList(QDir::Files), QStringList{"photo.nef.jpg"});
    QTRY_VERIFY(!openDialog<QMessageBox>(m_window.get()));
    emit openDialog<QFileDialog>(m_window.get())->fileSelected(folder.filePath("photo.nef"));
    QCOMPARE(openDialog<QMessageBox>(m_window.get())->informativeText(), "photo.nef.jpg already exists. It will be replaced.");
    openDialog<QMessageBox>(m_window.get())->reject();
    QTRY_VERIFY(!openDialog<QMessageBox>(m_window.get()));
    // The name that the dialog suggests.
    emit openDialog<QFileDialog>(m_window.get())->fileSelected(folder.filePath("photo.JPE"));
    openDialog<QMessageBox>(m_window.get())->accept();
    QTRY_COMPARE(QDir(folder.path()).entryList(QDir::Files), QStringList({"photo.JPE", "photo.nef.jpg"}));
    QTRY_COMPARE(QImage(folder.filePath("photo.JPE"), "jpg").size(), QSize(400, 300));
    HDRImageWriter best;
    best.setQuality(95);
    best.write(pivot().current(), folder.filePath("best.jpg"));
    QCOMPARE(QFileInfo(folder.filePath("photo.JPE")).size(), QFileInfo(folder.filePath("best.jpg")).size());
    QTRY_VERIFY(!openDialog<QMessageBox>(m_window.get()));
    emit openDialog<QFileDialog>(m_window.get())->fileSelected(folder.filePath("photo.JPE"));
    // The file dialog has already asked about replacing the file.
    QVERIFY(openDialog<QMessageBox>(m_window.get())->informativeText().isEmpty());
    openDialog<QMessageBox>(m_window.get())->reject();
    QTRY_VERIFY(!openDialog<QMessageBox>(m_window.get()));

    m_page->afterForwardNavigateIn(Toned{HDRImage(90, 60, HDRFormatRGB161616), false});
    emit openDialog<QFileDialog>(m_window.get())->fileSelected(folder.filePath("deep.tif"));
    QVERIFY(!openDialog<QMessageBox>(m_window.get())); // nothing is lost
    QTRY_COMPARE(QImage(folder.filePath("deep.tif")).depth(), 64);
}

void FineTunePageTest::closesAsAnswered()
{
    const auto press = [this](const QString &text, bool isChosen) {
        CloseEvent event;
        QVERIFY(!QCoreApplication::sendEvent(m_window.get(), &event));
        auto *const dialog = openDialog<CloseDialog>(m_window.get());
        QCOMPARE(TestSupport::shown(*dialog), TestSupport::lines(R"(
            Modified open documents to be saved:
            [x] Image1
            Changes to unchecked documents will be lost.
            [Save Selected]
            [Close All]
            [Cancel]
            [Help]
)"));
        dialog->findChild<QCheckBox *>()->setChecked(isChosen);
        for (auto *button : dialog->findChildren<QPushButton *>()) {
            if (button->text() == text)
                button->click();
        }
        QTRY_VERIFY(!openDialog<CloseDialog>(m_window.get()));
    };
    const auto now = [this] {
        return !m_window->isVisible() ? "closed" : openDialog<QFileDialog>(m_window.get()) ? "saves" : openDialog<QMessageBox>(m_window.get()) ? "asks" : "stays";
    };
    for (const auto &[text, isChosen, then] : {std::tuple("Close All", true, "closed"), {"Save Selected", false, "closed"}, {"Save Selected", true, "saves"}}) {
        press(text, isChosen);
        QCOMPARE(now(), then);
        m_window->show();
        if (auto *const dialog = openDialog<QFileDialog>(m_window.get()))
            dialog->reject();
    }
    for (const auto &[answer, then] : {std::pair(QMessageBox::Cancel, "stays"), {QMessageBox::Yes, "saves"}, {QMessageBox::No, "closed"}}) {
        press("Cancel", true);
        QCOMPARE(now(), "asks");
        openDialog<QMessageBox>(m_window.get())->button(answer)->click();
        QCOMPARE(now(), then);
        if (auto *const dialog = openDialog<QFileDialog>(m_window.get()))
            dialog->reject();
    }
    m_page->backwardTransfer([](const std::any &) {}); // without a picture, nothing can be lost
    CloseEvent event;
    QVERIFY(QCoreApplication::sendEvent(m_window.get(), &event));
}

GLINTMARK_TEST(FineTunePageTest)
#include "FineTunePageTest.moc"
