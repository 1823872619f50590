#include "support/TestMain.h"

#include "core/settings/Preferences.h"
#include "options/Tables.h"
#include "support/ReferenceSheet.h"
#include "support/Shown.h"
#include "support/UserGlobals.h"
#include "tasks/TaskRoom.h"
#include "ui/Answers.h"
#include "ui/HotPhoto.h"
#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"
#include "ui/widgets/EmptyHint.h"
#include "ui/widgets/buttons/CIconButton.h"
#include "ui/widgets/colour/CColorDropper.h"
#include "ui/widgets/colour/CColorWell.h"
#include "ui/widgets/colour/CSelectiveColorWidget.h"
#include "ui/widgets/colour/SoftProofingMenu.h"
#include "ui/widgets/fields/NumberSlider.h"
#include "ui/widgets/panels/CFloatingTool.h"
#include "ui/widgets/panels/CMinimizableWidget.h"

#include <QCheckBox>
#include <QColorDialog>
#include <QDoubleSpinBox>
#include <QHBoxLayout>
#include <QLabel>
#include <QListView>
#include <QMouseEvent>
#include <QPainter>
#include <QPushButton>
#include <QSignalSpy>
#include <QSlider>
#include <QStringListModel>

using namespace TestSupport;

/// Floating panels, and the panel of selective colours.
class PanelsTest : public QObject
{
    Q_OBJECT

    UserGlobals m_user;

    static QAbstractButton *swatch(const CSelectiveColorWidget &panel, const char *name)
    {
        return panel.findChild<CColorWell *>(QLatin1String(name));
    }

    /// Returns stripes and blocks that differ at each edge.
    static QImage pattern(QSize size)
    {
        QImage pattern(size, QImage::Format_RGB32);
        for (int y = 0; y < size.height(); ++y)
            for (int x = 0; x < size.width(); ++x)
                pattern.setPixel(x, y, qRgb(255 * x / size.width(), 255 * y / size.height(), x % 2 ? 60 : 180));
        return pattern;
    }
    static void drag(QWidget &panel, QPoint by, QPoint from = {10, 10})
    {
        QTest::mousePress(&panel, Qt::LeftButton, {}, from);
        QTest::mouseMove(&panel, from + by);
        QTest::mouseRelease(&panel, Qt::LeftButton, {}, from);
    }
    static void press(const QWidget &panel, const char *button) { QVERIFY(Answers::press(panel, button)); }
    static void send(QWidget *loupe, QEvent::Type type, QPoint onScreen)
    {
        QMouseEvent event(type, loupe->mapFromGlobal(onScreen), onScreen, Qt::LeftButton, Qt::LeftButton, {});
        QApplication::sendEvent(loupe, &event);
    }
    static QImage wells()
    {
        QWidget window;
        window.setPalette(QColor(70, 70, 70));
        auto *const row = new QHBoxLayout(&window);
        for (const auto &change : std::initializer_list<std::function<void(CColorWell &)>>{
                 [](CColorWell &) {}, [](CColorWell &well) { well.setChecked(true); }, [](CColorWell &well) { well.setWindowModified(true); },
                 [](CColorWell &well) { well.setDown(true); }, [](CColorWell &well) { well.setDisplayOnly(true); }}) {
            auto *const well = new CColorWell;
            well->setCheckable(true);
            well->setColor(QColor(210, 130, 40));
            change(*well);
            row->addWidget(well);
        }
        row->setContentsMargins(4, 4, 4, 4);
        row->setSpacing(4);
        window.resize(160, 30);
        return window.grab().toImage();
    }
    static QImage buttons()
    {
        QWidget window;
        window.setPalette(QColor(70, 70, 70));
        auto *const row = new QHBoxLayout(&window);
        for (const auto &change : std::initializer_list<std::function<void(CIconButton &)>>{
                 [](CIconButton &) {}, [](CIconButton &button) { button.setChecked(true); }, [](CIconButton &button) { button.setDown(true); },
                 [](CIconButton &button) { button.setAttribute(Qt::WA_UnderMouse); },
                 [](CIconButton &button) { button.setChecked(true), button.setEnabled(false); }}) {
            auto *const button = new CIconButton;
            button->setFixedSize(26, 22);
            button->setCheckable(true);
            button->setHighlightOnHover(true);
            button->setIcon(QPixmap::fromImage(pattern({12, 8})));
            change(*button);
            row->addWidget(button);
        }
        row->setContentsMargins(4, 4, 4, 4);
        row->setSpacing(4);
        window.resize(160, 30);
        return window.grab().toImage();
    }
    static QImage loupe()
    {
        QLabel window;
        window.setPixmap(QPixmap::fromImage(pattern({40, 30})));
        window.show();
        CColorDropper loupe;
        loupe.show();
        send(&loupe, QEvent::MouseMove, window.mapToGlobal(QPoint(2, 12)));
        return loupe.grab().toImage();
    }

    ReferenceSheet m_controls{"ui/Controls.png", {160, 36}, {{"color wells", wells}, {"icon buttons", buttons}, {"loupe", loupe}}};

private slots:
    void controlsAreDrawn_data() { m_controls.addRows(); }
    void controlsAreDrawn() { m_controls.compare(); }

    void init() { m_user.start(); }
    void cleanup() { m_user.stop(); }

    void toolsOpenBesideTheirButtonOnTheScreen()
    {
        const QRect screen(0, 0, 1920, 1080);
        const QSize tool(200, 150);
        QCOMPARE(CFloatingTool::positionBeside({1850, 20, 24, 24}, tool, screen, CFloatingTool::Below), QPoint(1716, 46));
        QCOMPARE(CFloatingTool::positionBeside({1850, 540, 24, 24}, tool, screen, CFloatingTool::Below), QPoint(1716, 387));
        QCOMPARE(CFloatingTool::positionBeside({100, 500, 24, 24}, tool, screen, CFloatingTool::Left), QPoint(3, 500));
        QCOMPARE(CFloatingTool::positionBeside({100, 500, 24, 30}, tool, screen, CFloatingTool::Right), QPoint(126, 500));
        QCOMPARE(CFloatingTool::positionBeside({100, 900, 24, 30}, {100, 2000}, screen, CFloatingTool::Right), QPoint(126, 0));
        // On the lower one of two screens.
        QCOMPARE(CFloatingTool::positionBeside({100, 1200, 24, 24}, tool, screen.translated(0, 1080), CFloatingTool::Below), QPoint(100, 1226));

        // The tool stays beside its button when it becomes larger
        QPushButton button;
        button.setGeometry(300, 200, 60, 20);
        button.show();
        CFloatingTool grown(QStringLiteral("Crop"), QStringLiteral("Crop"), nullptr);
        auto *const content = new QLabel("small");
        grown.setWidget(content);
        grown.setFloatingTarget(&button, CFloatingTool::Left);
        grown.show();
        QCOMPARE(grown.geometry().topRight(), QPoint(296, 200));
        const auto growTo = [&](int width) {
            content->setFixedWidth(width);
            return waitFor([&] { return grown.width() >= width; });
        };
        for (const int width : {150, 230}) {
            QTest::mouseClick(&grown, Qt::LeftButton, {}, {2, 2}); // a click, not a drag
            QVERIFY(growTo(width));
            QTRY_COMPARE(grown.geometry().topRight(), QPoint(296, 200));
        }

        // After dragging, it stays in its new place until it is sent back
        drag(grown, {200, 60});
        const QPoint dragged = grown.pos();
        QVERIFY(dragged.x() > 200 && growTo(260));
        QTest::qWait(10);
        QCOMPARE(grown.pos(), dragged);
        press(grown, "Revert to default position");
        QVERIFY(growTo(280));
        QTRY_COMPARE(grown.geometry().topRight(), QPoint(296, 200));
    }

    void aPanelIsSeenTheFirstTime()
    {
        for (const QPoint place : {QPoint(), QPoint(9000, 9000)}) { // the stored position is on a missing screen
            if (!place.isNull())
                globals->settings.setValue("HudWidget/History/pos", place);
            CHudWidget panel("History", "History", nullptr);
            panel.setWidget(new QLabel("Steps"));
            panel.restorePosition();
            QCOMPARE(panel.pos(), CHudWidget::centerOnScreen(panel.size()));
            panel.setWindowTitle("Steps of a.jpg");
            QCOMPARE(shown(panel), (QStringList{"Steps of a.jpg", "[Close]", "Steps"}));
        }
    }

    void aDraggedToolStaysWhereItWasPut()
    {
        QPoint usual, place;
        {
            CFloatingTool tool(QStringLiteral("Filter"), QStringLiteral("Filter"), nullptr);
            tool.setWidget(new QLabel(QStringLiteral("wide enough to be dragged")));
            tool.show();
            QVERIFY(QTest::qWaitForWindowExposed(&tool));
            usual = tool.pos();
            place = usual + QPoint(50, 35);
            drag(tool, {40, 30});
            drag(tool, {10, 5}, {20, 6}); // grabbed at another point
            QCOMPARE(tool.pos(), place);
        }
        CFloatingTool tool(QStringLiteral("Filter"), QStringLiteral("Filter"), nullptr);
        tool.setWidget(new QLabel(QStringLiteral("wide enough to be dragged")));
        tool.show();
        QCOMPARE(tool.pos(), place);
        press(tool, "Revert to default position");
        QCOMPARE(tool.pos(), usual);

        // Escape fades the tool out, and then `closed` is emitted. Closing the program doesn't wait for this.
        QSignalSpy closed(&tool, &CHudWidget::closed);
        QTest::keyClick(&tool, Qt::Key_Escape);
        QVERIFY(tool.isVisible());
        QTRY_COMPARE(closed.size(), 1);
        tool.show();
        press(tool, "Close");
        QTRY_COMPARE(closed.size(), 2);
        tool.show();
        QVERIFY(tool.close() && !tool.isVisible());
    }

    void colourRangesBecomeOneText()
    {
        CSelectiveColorWidget panel;
        QSignalSpy changed(&panel, &CSelectiveColorWidget::dataChanged);
        swatch(panel, "btnGrn")->click();
        auto *const saturation = panel.findChild<NumberSlider *>(QStringLiteral("sc_sat"));
        saturation->slider()->setValue(40);
        QCOMPARE(changed.size(), 1);
        const CSelectiveColorData data(changed.last().first().toString());
        QCOMPARE(data.entries[2].saturation, 40.);
        QVERIFY(swatch(panel, "btnGrn")->isWindowModified() && !swatch(panel, "btnRed")->isWindowModified());
        swatch(panel, "btnRed")->click(); // each colour has its own values
        QVERIFY(saturation->isEnabled());
        QCOMPARE(saturation->value(), 0);
        auto *const range = panel.findChild<NumberSlider *>("sc_range");
        range->slider()->setValue(70);
        QTest::mouseDClick(range->findChild<QLabel *>(), Qt::LeftButton);
        QCOMPARE(range->value(), 20); // the initial value
        swatch(panel, "btnGrn")->click();
        QCOMPARE(saturation->value(), 40);
        QTest::mouseDClick(saturation->findChild<QLabel *>(), Qt::LeftButton);
        QCOMPARE(saturation->value(), 0);
        QVERIFY(!swatch(panel, "btnGrn")->isWindowModified());
        saturation->slider()->setValue(40);

        // A custom colour is added in the first free place. Only then can it be changed.
        swatch(panel, "btnCstm5")->click();
        QVERIFY(!saturation->isEnabled());
        const auto wells = panel.findChildren<CColorWell *>(QString(), Qt::FindDirectChildrenOnly);
        (*std::find_if(wells.begin(), wells.end(), [](const CColorWell *well) { return !well->isCheckable(); }))->setColor(QColor(200, 100, 50));
        QVERIFY(swatch(panel, "btnCstm1")->isChecked() && saturation->isEnabled());
        QVERIFY(CSelectiveColorData(changed.last().first().toString()).entries[6].degrees > 0);

        changed.clear();
        panel.setDataText(QString());
        QVERIFY(changed.isEmpty() && !swatch(panel, "btnGrn")->isWindowModified());
    }

    void coloursArePickedFromTheScreen()
    {
        globals->settings.setValue("Preferences/SelectiveColorWidget/showAdvancedControls", true);
        QLabel photo;
        photo.setPixmap(QPixmap::fromImage(pattern({200, 100})));
        photo.move(500, 400);
        photo.show();
        CSelectiveColorWidget panel;
        QSignalSpy changed(&panel, &CSelectiveColorWidget::dataChanged);
        panel.show();
        swatch(panel, "btnCstm3")->click();
        QCOMPARE(shown(panel), lines(R"(
            [Reds]
            [Yellows]
            [Greens]
            [Cyans]
            [Blues]
            [Magentas]
            [Custom Color 1]
            [Custom Color 2]
            [Custom Color 3: on]
            [Custom Color 4]
            [Custom Color 5]
            [Custom Color 6]
            [Choose the color to change]
            [Pick the color to change from the photo]
            Hue off
            0, -180…180 off
            0, -180…180 off
            Saturation off
            0, -100…100 off
            0, -100…100 off
            Luminance off
            0, -100…100 off
            0, -100…100 off
            Range off
            20, 0…120 off
            20, 0…120 off
            Distance off
            30, 1…180 off
            30, 1…180 off
            Sat. Falloff off
            50, 0…100 off
            50, 0…100 off
            Val. Falloff off
            15, 0…100 off
            15, 0…100 off
            [ ] Show Mask off)"));
        auto *const loupe = panel.findChild<CColorDropper *>();
        const auto pick = [&](QPoint place) {
            panel.findChild<CIconButton *>()->click();
            QVERIFY(QWidget::mouseGrabber() == loupe && QWidget::keyboardGrabber() == loupe);
            send(loupe, QEvent::MouseMove, photo.mapToGlobal(place - QPoint(9, 7)));
            send(loupe, QEvent::MouseButtonRelease, photo.mapToGlobal(place));
            QVERIFY(!loupe->isVisible() && !QWidget::mouseGrabber() && !QWidget::keyboardGrabber());
        };
        pick({180, 20});
        QCOMPARE(changed.size(), 1);
        panel.findChild<NumberSlider *>("sc_satFalloff")->slider()->setValue(70);
        panel.findChild<QCheckBox *>()->click();
        QCOMPARE(changed.last().first().toString(), "Version = 1\nDeg = 316.517 ; Hue = 0 ; Sat = 0 ; Lum = 0 ; Window = 20 ; Dist = 30 ; "
                                                      "SatFalloff = 0.7 ; ValFalloff = 0.15 ; Red = 229 ; Grn = 51 ; Blu = 180 ; ShowMask = 1 ; \n");
        QCOMPARE(shown(panel)[6], "[Custom Color 1: on]"); // the first free place
        QCOMPARE(static_cast<CColorWell *>(swatch(panel, "btnCstm1"))->color(), QColor(229, 51, 180));
        QCOMPARE(shown(panel).mid(29), lines(R"(
            Sat. Falloff
            70, 0…100
            70, 0…100
            Val. Falloff
            15, 0…100
            15, 0…100
            [x] Show Mask)"));
        swatch(panel, "btnCstm6")->click();
        pick({20, 80}); // added in the next free place
        QCOMPARE(changed.size(), 4);
        QCOMPARE(shown(panel)[7], "[Custom Color 2: on]");
        pick({180, 20}); // already the first custom colour
        QCOMPARE(changed.size(), 4);
        QCOMPARE(shown(panel)[6], "[Custom Color 1: on]");
        QCOMPARE(shown(panel)[30], "70, 0…100");

        // Or selected in a dialog
        auto *const well = panel.findChild<CColorWell *>(QString(), Qt::FindDirectChildrenOnly);
        QVERIFY(!well->isCheckable());
        well->click();
        auto *dialog = well->findChild<QColorDialog *>();
        QVERIFY(dialog && dialog->isVisible());
        QCOMPARE(dialog->currentColor(), QColor(229, 51, 180));
        delete dialog;
        swatch(panel, "btnCstm5")->click();
        well->click();
        dialog = well->findChild<QColorDialog *>();
        dialog->setCurrentColor(QColor(20, 220, 90));
        dialog->accept();
        QCOMPARE(changed.size(), 5);
        QCOMPARE(shown(panel)[8], "[Custom Color 3: on]");
        auto *const hue = panel.findChild<NumberSlider *>("sc_hue");
        hue->slider()->setFocus();
        panel.findChild<CIconButton *>()->click();
        QTest::keyClick(loupe, Qt::Key_Right); // works as it does without the loupe
        QCOMPARE(hue->value(), 1);
        QTest::keyClick(loupe, Qt::Key_Escape);
        QVERIFY(!loupe->isVisible());
        QCOMPARE(changed.size(), 6);
        QCOMPARE(shown(panel)[8], "[Custom Color 3: on]");
        CColorWell underPointer;
        underPointer.setDisplayOnly(true);
        underPointer.click();
        QVERIFY(!underPointer.findChild<QColorDialog *>());
    }

    void numbersHaveTheirDecimals()
    {
        NumberSlider exposure("RAW Exp.", -300, 300, 25, 2);
        auto *const field = exposure.findChild<QDoubleSpinBox *>();
        QSignalSpy changed(&exposure, &NumberSlider::valueChanged);
        for (const int hundredths : {29, -57, 300}) {
            field->setValue(hundredths / 100.0);
            QCOMPARE(changed.last()[0], hundredths);
            QCOMPARE(exposure.slider()->value(), hundredths);
        }
        exposure.setMaximum(120);
        QCOMPARE(shown(exposure), (QStringList{"RAW Exp.", "1.20, -3…1.2", "120, -300…120"}));
        for (const bool isEnabled : {false, true}) {
            exposure.setEnabled(isEnabled);
            QTest::mouseDClick(exposure.findChild<QLabel *>(), Qt::LeftButton);
            QCOMPARE(exposure.value(), isEnabled ? 25 : 120);
        }
    }

    void whoSeesNothingIsToldWhy()
    {
        QStringListModel model;
        QListView list;
        list.setModel(&model);
        showWhileEmpty(&list, "No batches");
        for (const QStringList &rows : {QStringList("Web"), QStringList()}) { // replaces all rows
            model.setStringList(rows);
            QCOMPARE(list.findChild<QLabel *>()->isHidden(), !rows.isEmpty());
        }
    }

    void aFoldedPanelOpensWhole()
    {
        CMinimizableWidget panel(nullptr, new QLabel("All batches"), new QLabel("3"));
        QCOMPARE(shown(panel), QStringList("All batches"));
        panel.minimize();
        QCOMPARE(shown(panel), QStringList("3"));
        QVERIFY(panel.maximumWidth() < 50);
        panel.maximize();
        QCOMPARE(shown(panel), QStringList("All batches"));
        QCOMPARE(panel.maximumWidth(), QWIDGETSIZE_MAX);
    }

    /// In all sizes, and in a colour with enough contrast.
    void drawingsFitTheirPlace()
    {
        const auto picture = [](const QIcon &icon, int size, QIcon::Mode mode = QIcon::Normal, QIcon::State state = QIcon::Off) { return icon.pixmap(QSize(size, size), mode, state).toImage(); };
        const QIcon ofButton = drawnIcon("addButton"), ofMenu = quietIcon("addButton");
        for (const int size : {16, 40})
            QCOMPARE(picture(ofButton, size).size(), QSize(size, size));
        // Only buttons are highlighted.
        QVERIFY(picture(ofButton, 16, QIcon::Normal, QIcon::On) != picture(ofButton, 16));
        QCOMPARE(picture(ofMenu, 16, QIcon::Normal, QIcon::On), picture(ofMenu, 16));
        QCOMPARE(picture(ofMenu, 16), picture(ofButton, 16));
        for (const QIcon &icon : {ofButton, ofMenu})
            QVERIFY(picture(icon, 16, QIcon::Disabled) != picture(icon, 16));
    }

    void aPhotoIsProofedForTheChosenProfile()
    {
        const HotPhoto photo({64, 48});
        QObject owner;
        auto *const toggle = new QAction("Soft Proofing", &owner);
        toggle->setCheckable(true);
        Desk::instance().actions.add(toggle, ActionTable::ToggleSoftProofing);
        SoftProofingMenu::connectAction(&owner);
        struct View : AssetRequestor
        {
            void assetChanged(const BaseAssetPtr &) override { isOld = true; }
            bool isOld = false;
        } view;
        view.addAsset(photo.version, 0);
        const auto choose = [&](bool isOn, const QString &profile) {
            view.isOld = false;
            Preferences::change([&](Preferences &preferences) { preferences.useSoftProofing = isOn, preferences.softProofingProfile = profile; });
        };
        choose(false, "a.icm");
        choose(false, "b.icm"); // has no effect yet
        QTest::qWait(20);
        QVERIFY(!view.isOld);
        for (const auto &[isOn, profile] : {std::pair(true, "b.icm"), {true, "a.icm"}, {false, "a.icm"}}) {
            choose(isOn, profile);
            QTRY_VERIFY(view.isOld);
        }
        view.removeAsset(photo.version);
    }

    void softProofingFollowsItsMenu()
    {
        buildOptionTables();
        const TaskRoom tasks;
        Preferences::change([](Preferences &preferences) { preferences.useSoftProofing = true, preferences.softProofingProfile = {}; });
        SoftProofingMenu menu("Soft Proofing", nullptr);
        auto *const toggle = new QAction("Soft Proofing", &menu);
        toggle->setCheckable(true);
        Desk::instance().actions.add(toggle, ActionTable::ToggleSoftProofing);
        SoftProofingMenu::connectAction(&menu);
        QVERIFY(toggle->isChecked()); // the stored state
        Preferences::change([](Preferences &preferences) { preferences.useSoftProofing = false; });
        const auto state = [&] {
            emit menu.aboutToShow();
            return shown(menu).join(' ') + (toggle->isChecked() ? " on" : " off");
        };
        QCOMPARE(state(), "[ ] srgb.icm [ ] Adobe.icm off");
        toggle->trigger(); // uses the first profile if none is selected
        QCOMPARE(state(), "[x] srgb.icm [ ] Adobe.icm on");
        menu.actions()[1]->trigger();
        QCOMPARE(state(), "[ ] srgb.icm [x] Adobe.icm on");
        toggle->trigger();
        QVERIFY(!Preferences::current()->useSoftProofing);
        toggle->trigger(); // uses the same profile as before
        QCOMPARE(state(), "[ ] srgb.icm [x] Adobe.icm on");
        for (const bool isOn : {false, true}) {
            Preferences::change([isOn](Preferences &preferences) { preferences.useSoftProofing = isOn; });
            QCOMPARE(state(), QString("[ ] srgb.icm [x] Adobe.icm ") + (isOn ? "on" : "off"));
        }
        Desk::destroy();
    }
};

GLINTMARK_TEST(PanelsTest)
#include "PanelsTest.moc"
