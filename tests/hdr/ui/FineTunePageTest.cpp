#include "ui/finetune/AreaChartView.h"
#include "ui/finetune/FineTuneNavigateItem.h"
#include "ui/finetune/UndoHDRImageScenePivot.h"
#include "ui/tools/CloneBrushToolPanel.h"
#include "ui/tools/CropTool.h"
#include "ui/tools/CropToolWidget.h"
#include "ui/tools/PresetsToolWidget.h"
#include "ui/tools/StraightenToolPanel.h"
#include "ui/view/HDRImageViewer.h"
#include "ui/widgets/ComboSpinBox.h"

#include "support/TestMain.h"

#include <QAbstractButton>
#include <QAction>
#include <QFileDialog>
#include <QListWidget>
#include <QMenu>
#include <QMessageBox>
#include <QPushButton>
#include <QSlider>
#include <QSpinBox>
#include <QTemporaryDir>

/// Works on the page as a user does, with mouse and keys.
class FineTunePageTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void cleanup() { m_page.reset(); }

    void cropsAndTakesItBack();
    void keysApplyAndClearTheCropFrame();
    void edgesOfTheCropFrameAreGrabbed();
    void aTypedAngleIsThatOfTheLine();
    void strokesAreOneStep();
    void continuousStrokesCoverEvenly();
    void brushTipsArePickedByTheirPicture();
    void arrowKeysKeepTheirSlider();
    void framesFitThePicture_data();
    void framesFitThePicture();
    void isSavedUnderAnEndingThatCanBeWritten();

private:
    UndoHDRImageScenePivot &pivot() { return static_cast<UndoHDRImageScenePivot &>(*m_page->pivot()); }
    void trigger(const char *toolTip);
    void chooseTool(const char *toolTip);
    /// In pixels of the picture.
    void press(const QPoint &point, Qt::MouseButton button = Qt::LeftButton) { QTest::mousePress(m_viewer->viewport(), button, {}, at(point)); }
    void release(const QPoint &point, Qt::MouseButton button = Qt::LeftButton) { QTest::mouseRelease(m_viewer->viewport(), button, {}, at(point)); }
    void drag(const QPoint &point);
    QPoint at(const QPoint &point) const { return m_viewer->mapFromScene(QPointF(point)); }
    QByteArray bytes() { return QByteArray(reinterpret_cast<const char *>(pivot().current().constBits()), 400 * 3 * 300); }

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

void FineTunePageTest::drag(const QPoint &point)
{
    // QTest::mouseMove() leaves out the button
    QMouseEvent event(QEvent::MouseMove, at(point), m_viewer->viewport()->mapToGlobal(at(point)), Qt::NoButton, Qt::LeftButton, {});
    QApplication::sendEvent(m_viewer->viewport(), &event);
}

void FineTunePageTest::cropsAndTakesItBack()
{
    const QByteArray before = bytes();
    const auto levels = [chart = m_window->findChild<AreaChartView *>()] { return chart->grab().toImage(); };
    QImage levelsBefore;
    QTRY_VERIFY((levelsBefore = levels()).pixelColor(20, levelsBefore.height() - 2) != QColor(20, 20, 20)); // they are counted
    chooseTool("Crop Tool");
    press({400, 300});
    drag({300, 225});
    release({300, 225});
    QTest::mouseDClick(m_viewer->viewport(), Qt::LeftButton, {}, at({150, 50}));
    QTRY_COMPARE(pivot().current().imageSize(), QSize(300, 224));
    QTRY_VERIFY(levels() != levelsBefore);
    trigger("Undo");
    QTRY_COMPARE(pivot().current().imageSize(), QSize(400, 300));
    QCOMPARE(bytes(), before);
    QTRY_COMPARE(levels(), levelsBefore);
    trigger("Redo");
    QTRY_COMPARE(pivot().current().imageSize(), QSize(300, 224));
}

void FineTunePageTest::keysApplyAndClearTheCropFrame()
{
    chooseTool("Crop Tool");
    auto *const tool = static_cast<CropTool *>(pivot().getHDRScene()->attachedTool());
    auto *const panel = m_window->findChild<CropToolWidget *>();
    auto *const width = panel->findChild<QSpinBox *>();
    width->setFocus();
    width->selectAll();
    QTest::keyClicks(width, "200");
    QTest::keyClick(width, Qt::Key_Return); // ends the typing
    QTest::qWait(50);
    QVERIFY(!pivot().canUndo());
    QCOMPARE(tool->frame().size, QSizeF(200, 150));
    m_viewer->setFocus();
    QTest::keyClick(m_viewer, Qt::Key_Escape);
    QVERIFY(!tool->isActive());
    tool->setFrame(CropFrame::of({100, 100, 200, 100}));
    QTest::keyClick(m_viewer, Qt::Key_Return);
    QTRY_COMPARE(pivot().current().imageSize(), QSize(200, 100));
}

void FineTunePageTest::edgesOfTheCropFrameAreGrabbed()
{
    chooseTool("Crop Tool");
    auto *const tool = static_cast<CropTool *>(pivot().getHDRScene()->attachedTool());
    for (const int zoom : {100, 200}) {
        m_viewer->zoomView(quint32(zoom));
        for (const auto &[keepsRatio, from, to, now] : {std::tuple(false, QPoint(150, 97), QPoint(150, 80), QRectF(100, 80, 200, 120)),
                                                        {false, QPoint(150, 201), QPoint(150, 220), QRectF(100, 100, 200, 120)},
                                                        {false, QPoint(97, 160), QPoint(90, 160), QRectF(90, 100, 210, 100)},
                                                        {true, QPoint(150, 97), QPoint(150, 80), QRectF(80, 80, 240, 120)}}) {
            tool->setMaintainRatio(keepsRatio);
            tool->setFrame(CropFrame::of({100, 100, 200, 100}));
            press(from);
            drag(to);
            release(to);
            QCOMPARE(tool->frame().rect().toRect(), now.toRect());
        }
    }
}

void FineTunePageTest::aTypedAngleIsThatOfTheLine()
{
    chooseTool("Straighten Tool");
    auto *const tool = static_cast<StraightenTool *>(pivot().getHDRScene()->attachedTool());
    m_window->findChild<StraightenToolPanel *>()->findChild<ComboDoubleSpinBox *>()->setValue(30);
    QCOMPARE(tool->angle(), 30.0);
}

void FineTunePageTest::strokesAreOneStep()
{
    const QByteArray before = bytes();
    chooseTool("Clone Brush");
    press({100, 50}, Qt::RightButton);
    release({100, 50}, Qt::RightButton);
    press({300, 80});
    drag({310, 90});
    QVERIFY(!pivot().canUndo());
    release({310, 90});
    QVERIFY(bytes() != before);
    const auto &dab = std::get<CloneBrushOptions>(pivot().peekUndoCommand());
    QCOMPARE(dab.destination, QPoint(310, 90));
    QCOMPARE(dab.source, QPoint(110, 60));
    trigger("Undo");
    QTRY_COMPARE(bytes(), before);

    press({300, 80});
    drag({200, 80});
    chooseTool("Red Eye Tool"); // no release comes
    QVERIFY(pivot().canUndo());
    trigger("Undo");
    QTRY_COMPARE(bytes(), before);
}

void FineTunePageTest::continuousStrokesCoverEvenly()
{
    chooseTool("Clone Brush");
    auto *const panel = m_window->findChild<CloneBrushToolPanel *>();
    CloneBrushOptions brush = panel->options();
    brush.opacity = 50;
    brush.shape.hardness = 100;
    const int before = 300 / 2, source = 100 / 2; // red at these columns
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
    // Turning there and back leaves no trace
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
    emit m_window->findChild<QFileDialog *>()->fileSelected(folder.filePath("photo.nef"));
    m_window->findChild<QMessageBox *>()->accept(); // 8 bits are enough
    QTRY_COMPARE(QDir(folder.path()).entryList(QDir::Files), QStringList{"photo.nef.jpg"});
}

GLINTMARK_TEST(FineTunePageTest)
#include "FineTunePageTest.moc"
