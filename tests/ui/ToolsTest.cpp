#include "Asset/PhotoCatalog.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "core/settings/Preferences.h"
#include "core/tiff/TiffWriter.h"
#include "frame/NumberEntry.h"
#include "images/view/LoadedPhoto.h"
#include "lens/LensDB.h"
#include "support/JpegExif.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "ui/Made.h"
#include "ui/Answers.h"
#include "ui/SelectedPhotos.h"
#include "ui/curves/CurvesWidget.h"
#include "ui/desk/Desk.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/tools/InputProfileWidget.h"
#include "ui/tools/SettingsForm.h"
#include "ui/tools/SettingsReceiver.h"
#include "ui/tools/SettingsWindow.h"
#include "ui/widgets/colour/CSelectiveColorWidget.h"
#include "ui/widgets/fields/NumberSlider.h"
#include "ui/widgets/toolbox/BToolBox.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDialog>
#include <QDoubleSpinBox>
#include <QFileDialog>
#include <QLabel>
#include <QLineEdit>
#include <QListView>
#include <QMainWindow>
#include <QRegularExpression>
#include <QScopedValueRollback>
#include <QScrollArea>
#include <QSignalSpy>
#include <QSlider>
#include <QTimer>
#include <QToolButton>

/// The tools panel, operated like a user does.
class ToolsTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void cleanup();
    void allToolsAreThere();
    void aDragIsOneStep_data();
    void aDragIsOneStep();
    void aPressFetchesTheThumb();
    void fieldsTakeWhatIsTyped();
    void arrowKeysMoveTheNumber();
    void typedValuesBelongToTheirPhoto();
    void editsGoToAllSelectedPhotos();
    void manyPhotosAreOneStep();
    void localLayersHoldTheirOwn();
    void toTheRightIsWarmer();
    void aChosenLensIsCorrected();
    void resetLeadsToTheUsersDefaults();
    void allAdjustmentsAreReset();
    void cameraProfilesAreKept();
    void aSelectedColourIsChanged();
    void theUserArrangesTheTabs();
    void regionToolsLeadToTheLayers();
    void floatsAndComesBack();
    void theCurvesPanelFollowsItsPoint();

private:
    AssetPtr<VersionAsset> addPhoto(const QString &name, const QByteArray &exif = {}, const QImage &picture = {})
    {
        QFile file(m_catalog->addPhoto(name));
        if (!picture.isNull())
            picture.save(file.fileName(), "JPG", 100);
        if (!exif.isEmpty() && file.open(QFile::ReadWrite)) {
            const QByteArray jpeg = file.readAll();
            file.seek(0);
            file.write(withExif(jpeg, exif));
            file.close();
        }
        return m_catalog->readPhoto(name);
    }
    /// Returns EXIF data with a camera and a focal length.
    static QByteArray exif(const QByteArray &make, const QByteArray &model, quint32 millimetres)
    {
        TiffWriter main, details;
        main.setText(271, make);
        main.setText(272, model);
        details.setRationals(37386, {{millimetres, 1}});
        main.setDirectories(34665, {details});
        return main.toBlock();
    }
    static const OptionList &stored(const AssetPtr<VersionAsset> &photo) { return *photo->settingsAsset()->settings()->mainLayer()->options; }
    template<class T> T *control(const char *name) const { return m_window->findChild<T *>(name); }
    /// Returns a control, and shows the tool that contains it.
    template<class T> T *shown(const char *name) const
    {
        T *const widget = control<T>(name);
        for (int tab = 0; widget && tab < m_tools->toolBox()->tabs().size() && !widget->isVisible(); ++tab)
            m_tools->toolBox()->setCurrentTabIndex(tab);
        return widget;
    }
    static void type(QDoubleSpinBox *field, const QString &text, Qt::Key end = Qt::Key_Return)
    {
        field->setFocus();
        field->selectAll();
        QTest::keyClicks(field, text);
        QTest::keyClick(field, end);
    }
    /// Presses and releases a slider like the mouse.
    static void press(QSlider *slider) { slider->setSliderDown(true); }
    static void release(QSlider *slider) { slider->setSliderDown(false); }
    static void undo()
    {
        Commander::the()->undo();
        QTRY_VERIFY(!Commander::the()->isBusy());
    }

    std::unique_ptr<PhotoCatalog> m_catalog;
    std::unique_ptr<GlintmarkStyle::Style> m_style; ///< of the window
    std::unique_ptr<QMainWindow> m_window;
    SettingsWindow *m_tools = nullptr;
};

void ToolsTest::init()
{
    m_catalog = std::make_unique<PhotoCatalog>();
    m_window = std::make_unique<QMainWindow>();
    m_window->resize(1000, 900);
    SettingsWindow::init({});
    m_tools = new SettingsWindow(m_window.get());
    m_tools->defaultSetup();
    m_window->show();
    QVERIFY(QTest::qWaitForWindowActive(m_window.get())); // otherwise no field gets the focus
}

void ToolsTest::cleanup()
{
    select({});
    m_window.reset();
    QTRY_VERIFY(!Commander::the()->isBusy());
    Desk::destroy();
    Commander::destroy();
    m_catalog.reset();
}

void ToolsTest::allToolsAreThere()
{
    QCOMPARE(m_tools->toolBox()->tabs(), (QStringList{"Adjust", "Color", "Detail", "Geometry", "Effects", "Metadata"}));
    QStringList shown, titles;
    for (const SettingsForm *const form : m_window->findChildren<SettingsForm *>())
        shown << form->file().name;
    for (const SettingsFile &tool : SettingsWindow::s_tools)
        if (!shown.contains(tool.name))
            titles << tool.name;
    QVERIFY2(titles.isEmpty() && shown.size() >= 16, qPrintable(titles.join(' ')));
    const QStringList lines = TestSupport::shown(*m_tools);
    QStringList sections; // of the first tab, from the top
    for (qsizetype line = 1; line < lines.size(); ++line)
        if (lines[line - 1].contains("[Open or close"))
            sections += lines[line].trimmed();
    QCOMPARE(sections.join(", "), "Histogram, Presets, White Balance, Exposure, Layers, Auto Correction");
    QStringList resets; // tools with a reset arrow in their header
    for (const auto *const button : m_window->findChildren<QToolButton *>())
        if (button->toolTip().startsWith("Reset "))
            resets += button->toolTip().mid(6);
    resets.sort();
    QCOMPARE(resets.join(", "), "Auto Correction, Black and White, Color, Color Management, Exposure, Lens Correction, Local Contrast, Noise Removal, Raw Noise, "
                                "Rotation and Crop, Selective Color, Sharpening, Vignette, White Balance");
    QVERIFY(SettingsWindow::findByName("Curves") == m_tools && SettingsWindow::findByName("White Balance", true) == m_tools
            && !SettingsWindow::findByName("White Balance"));
}

void ToolsTest::aDragIsOneStep_data()
{
    QTest::addColumn<bool>("rests");
    QTest::addColumn<bool>("isBeingWritten");
    QTest::newRow("with a rest of three seconds") << true << false;
    QTest::newRow("while an earlier edit is being written") << false << true;
}

void ToolsTest::aDragIsOneStep()
{
    QFETCH(bool, rests);
    QFETCH(bool, isBeingWritten);
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg");
    select({photo});
    QSlider *const slider = shown<QSlider>("exposureval_slider");
    QVERIFY(slider && slider->isEnabled());
    type(shown<QDoubleSpinBox>("exposureval_edit"), "1");
    QCOMPARE(stored(photo).get(Options::exposureval), 1.0);
    if (isBeingWritten)
        QTest::qWait(2000);
    const int steps = Commander::the()->count();
    press(slider);
    for (int position = 630; position < 690; ++position) {
        slider->setSliderPosition(position);
        QTest::qWait(isBeingWritten ? 5 : 0);
    }
    if (rests)
        QTest::qWait(3000);
    slider->setSliderPosition(750);
    QCOMPARE(stored(photo).get(Options::exposureval), 2.0);
    release(slider);
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(Commander::the()->count(), steps + 1);
    QCOMPARE(Commander::the()->undoText(), "Exposure: 2.00");
    undo();
    QCOMPARE(stored(photo).get(Options::exposureval), 1.0);
    QTRY_COMPARE(slider->value(), 625);
}

void ToolsTest::aPressFetchesTheThumb()
{
    m_style = std::make_unique<GlintmarkStyle::LinuxStyle>();
    m_style->applyTo(m_window.get());
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg");
    select({photo});
    QSlider *const slider = shown<QSlider>("exposureval_slider");
    const auto at = [slider](double part) { return QPoint(int(part * slider->width()), slider->height() / 2); };
    const int steps = Commander::the()->count();
    QTest::mouseClick(slider, Qt::LeftButton, {}, at(0.5) + QPoint(3, 0)); // on the slider's handle
    QCOMPARE(Commander::the()->count(), steps);
    QTest::mousePress(slider, Qt::LeftButton, {}, at(0.75));
    const double first = stored(photo).get(Options::exposureval);
    QVERIFY(first > 1.5 && first < 3);
    QTest::mouseMove(slider, at(0.9));
    QVERIFY(stored(photo).get(Options::exposureval) > first + 0.5);
    QTest::mouseRelease(slider, Qt::LeftButton, {}, at(0.9));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(Commander::the()->count(), steps + 1);

    for (const double wanted : {-2.0, 0.0}) { // beside the handle, then on it
        QTest::mouseClick(slider, Qt::LeftButton, {}, at(0.25));
        QTest::mouseDClick(slider, Qt::LeftButton, {}, at(0.25));
        QTRY_VERIFY(qAbs(stored(photo).get(Options::exposureval) - wanted) < 0.2);
    }
}

void ToolsTest::fieldsTakeWhatIsTyped()
{
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg");
    select({photo});
    auto *const field = shown<QDoubleSpinBox>("exposureval_edit");
    type(field, "2", Qt::Key_Enter); // Enter on the numeric keypad
    QCOMPARE(stored(photo).get(Options::exposureval), 2.0);
    QVERIFY(!field->hasFocus());
    Commander::the()->undo();
    type(field, "0.29");
    QCOMPARE(stored(photo).get(Options::exposureval), 0.29);
    Commander::the()->undo();
    type(field, "7.5");
    QCOMPARE(stored(photo).get(Options::exposureval), 4.0);
    QCOMPARE(field->value(), 4.0);
    QVERIFY(!field->hasFocus());
    const int steps = Commander::the()->count();
    field->setFocus();
    QTest::keyClick(field, Qt::Key_Return);
    QCOMPARE(Commander::the()->count(), steps);

    // Tab moves to another field, because outside of fields digits rate the photo
    field->setFocus();
    for (int i = 0; i < 12; ++i) {
        QTest::keyClick(QApplication::focusWidget(), Qt::Key_Tab);
        QVERIFY(qobject_cast<QDoubleSpinBox *>(QApplication::focusWidget()));
    }
    QVERIFY(!field->hasFocus());
    for (int i = 0; i < 12; ++i)
        QTest::keyClick(QApplication::focusWidget(), Qt::Key_Backtab);
    QVERIFY(field->hasFocus());

    // Undo and redo apply to the program's steps, even in a text field, unless something is being typed there
    NumberEntry entry;
    qApp->installEventFilter(&entry);
    QAction undo, redo;
    undo.setShortcut(QKeySequence::Undo);
    redo.setShortcut(QKeySequence::Redo);
    connect(&undo, &QAction::triggered, Commander::the(), &Commander::undo);
    connect(&redo, &QAction::triggered, Commander::the(), &Commander::redo);
    m_window->addActions({&undo, &redo});
    m_window->activateWindow();
    QVERIFY(QTest::qWaitForWindowActive(m_window.get()));
    field->setFocus();
    field->selectAll();
    QTest::keyClick(field, Qt::Key_1);
    for (const double wanted : {4.0, 0.0}) {
        QTest::keyClick(field, Qt::Key_Z, Qt::ControlModifier);
        QCOMPARE(stored(photo).get(Options::exposureval), wanted);
    }
    QTest::keySequence(field, QKeySequence::Redo);
    QCOMPARE(stored(photo).get(Options::exposureval), 4.0);
    QTest::keyClick(field, Qt::Key_Z, Qt::ControlModifier);
    QTRY_COMPARE(field->value(), 0.0);

    // A value that can't be stored is soon replaced
    struct Failing : BCommand, WorkerStep
    {
        bool write(bool) override { return false; }
    };
    field->findChild<QLineEdit *>()->clearFocus();
    {
        const QSignalBlocker untold(field);
        field->setValue(3);
    }
    Commander::the()->push(new Failing);
    QTRY_COMPARE(field->value(), 0.0);

    // The focus doesn't move to another widget when the field is hidden
    auto *const elsewhere = new QLineEdit;
    m_window->setCentralWidget(elsewhere);
    field->setFocus();
    shown<QSlider>("sat_slider");
    QVERIFY(!field->isVisible() && !elsewhere->hasFocus());

    // Not a field of the generated tools.
    auto *const other = shown<NumberSlider>("sc_hue")->findChild<QDoubleSpinBox *>();
    type(other, "20");
    QTRY_COMPARE(other->value(), 20.0);
    QVERIFY(!other->hasFocus());

    const int before = Commander::the()->index();
    for (const char *const name : {"exposureval_slider", "exposureval_edit", "whitetype_combo"}) {
        auto *const control = shown<QWidget>(name);
        for (const int by : {240, -240})
            TestSupport::turnWheel(control, control->rect().center(), {0, by});
    }
    QCOMPARE(Commander::the()->index(), before);
}

void ToolsTest::arrowKeysMoveTheNumber()
{
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg");
    select({photo});
    for (const QString option : {"rotateangle", "exposureval", "warpcarc"}) {
        auto *const slider = shown<QSlider>(qPrintable(option + "_slider"));
        const auto *const field = control<QDoubleSpinBox>(qPrintable(option + "_edit"));
        const int steps = Commander::the()->count();
        QTest::keyClick(slider, Qt::Key_Right);
        QTest::keyClick(slider, Qt::Key_Right); // immediately, like a key that is held down
        QTRY_COMPARE(field->value(), 2 * field->singleStep());
        QCOMPARE(Commander::the()->count(), steps + 2);
        QTest::keyClick(slider, Qt::Key_End);
        QTRY_COMPARE(slider->value(), slider->maximum());
        const int atEnd = Commander::the()->count();
        for (const auto key : {Qt::Key_End, Qt::Key_Right, Qt::Key_PageUp})
            QTest::keyClick(slider, key);
        QCOMPARE(Commander::the()->count(), atEnd);
    }
}

void ToolsTest::typedValuesBelongToTheirPhoto()
{
    const AssetPtr<VersionAsset> first = addPhoto("a.jpg"), second = addPhoto("b.jpg");
    select({first});
    auto *const field = shown<QDoubleSpinBox>("cont_edit");
    field->setFocus();
    field->selectAll();
    QTest::keyClicks(field, "30");
    emit Desk::instance().photo.changed(); // for example, when its preview is ready
    select({second}); // like a key, which doesn't change the focus
    QCOMPARE(stored(first).get(Options::cont), 30);
    QCOMPARE(stored(second).get(Options::cont), 0);
    QCOMPARE(field->value(), 0.0);

    field->selectAll();
    QTest::keyClicks(field, "40");
    QTest::keyClick(field, Qt::Key_Escape);
    QCOMPARE(stored(second).get(Options::cont), 0);
    QCOMPARE(field->text(), field->textFromValue(0));
}

void ToolsTest::editsGoToAllSelectedPhotos()
{
    QList<AssetPtr<VersionAsset>> photos;
    for (int i = 0; i < 3; ++i) {
        photos << addPhoto(QString("%1.jpg").arg(i));
        Settings shot(true);
        shot.mainLayer()->options->set(Options::okelvin, 4000 + 100 * i);
        shot.mainLayer()->options->set(Options::whitetype, 6);
        for (const Option<int> &option : {Options::kelvin, Options::ckelvin})
            shot.mainLayer()->options->set(option, 3300);
        photos.last()->settingsAsset()->changeSettings(&shot);
    }
    select(photos);
    const int steps = Commander::the()->count();
    QComboBox *const light = shown<QComboBox>("whitetype_combo");
    QCOMPARE(light->currentText(), "Click White");
    QStringList offered; // without presets that only raw photos have
    for (int i = 0; i < light->count(); ++i)
        if (!qobject_cast<QListView *>(light->view())->isRowHidden(i))
            offered += light->itemText(i);
    QCOMPARE(offered.join(", "), "As Shot, Click White, Custom Kelvin");
    emit light->activated(light->findText("As Shot"));
    QTRY_VERIFY(!Commander::the()->isBusy());
    for (int i = 0; i < 3; ++i) {
        QTRY_COMPARE(stored(photos[i]).get(Options::whitetype), 8);
        QCOMPARE(stored(photos[i]).get(Options::kelvin), 4000 + 100 * i);
    }
    QCOMPARE(Commander::the()->count(), steps + 1);
    undo();
    for (const AssetPtr<VersionAsset> &photo : photos)
        QTRY_COMPARE(stored(photo).get(Options::whitetype), 6);
    m_tools->findChild<SettingsReceiver *>()->reset({Options::kelvin.name}, "Reset");
    QTRY_COMPARE(stored(photos[1]).get(Options::whitetype), 8);
    QCOMPARE(stored(photos[1]).get(Options::ckelvin), 3300); // "Click White" restores this value
    undo();

    auto *const slider = shown<QSlider>("cont_slider");
    press(slider);
    for (const int position : {600, 700, 750})
        slider->setSliderPosition(position);
    release(slider);
    for (const AssetPtr<VersionAsset> &photo : photos)
        QTRY_COMPARE(stored(photo).get(Options::cont), 50);
    QTRY_COMPARE(Commander::the()->count(), steps + 1);
    undo();
    for (const AssetPtr<VersionAsset> &photo : photos)
        QTRY_COMPARE(stored(photo).get(Options::cont), 0);

    // If photos are shown side by side, edits only apply to the one with the frame
    for (const bool isSideBySide : {true, false}) {
        Preferences::change([isSideBySide](Preferences &preferences) { preferences.multiView = isSideBySide; });
        type(shown<QDoubleSpinBox>("cont_edit"), isSideBySide ? "10" : "20");
        QTRY_VERIFY(!Commander::the()->isBusy());
        QList<int> contrasts;
        for (const AssetPtr<VersionAsset> &photo : photos)
            contrasts += stored(photo).get(Options::cont);
        QCOMPARE(contrasts, isSideBySide ? (QList{10, 0, 0}) : (QList{20, 20, 20}));
        QCOMPARE(m_tools->findChild<QLabel *>("PhotoCount")->isVisible(), !isSideBySide);
    }
}

void ToolsTest::manyPhotosAreOneStep()
{
    QList<AssetPtr<VersionAsset>> photos;
    const AssetPtr<ImageMasterAsset> master = (m_catalog->addPhoto("a.jpg"), m_catalog->master("a.jpg"));
    for (int i = 0; i < 300; ++i)
        photos << PhotoCatalog::addVersion(master);
    select(photos.first(1));
    type(shown<QDoubleSpinBox>("cont_edit"), "10");
    select(photos);
    const int steps = Commander::the()->count();
    type(shown<QDoubleSpinBox>("sat_edit"), "20");
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(Commander::the()->count(), steps + 1);
    QCOMPARE(stored(photos.last()).get(Options::sat), 20);
    undo();
    QCOMPARE(stored(photos.last()).get(Options::sat), 0);
    undo();
    QCOMPARE(stored(photos.first()).get(Options::cont), 0);
}

void ToolsTest::localLayersHoldTheirOwn()
{
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg"), other = addPhoto("b.jpg");
    select({photo, other});
    const auto canReset = [&](const QString &tool) {
        const QList<QToolButton *> buttons = m_window->findChildren<QToolButton *>();
        return !(*std::ranges::find(buttons, "Reset " + tool, &QToolButton::toolTip))->isHidden();
    };
    type(shown<QDoubleSpinBox>("kelvin_edit"), "6000");
    QTRY_VERIFY(canReset("White Balance") && !canReset("Exposure"));
    Settings layer(false);
    layer.addLayer(SettingsLayer(OptionList(true), 1));
    layer.curLayer = 1;
    Commander::the()->push(new SettingsChangedCmd({photo->dbId()}, layer, "Add Layer"));
    QTRY_COMPARE(Desk::instance().photo.layer()->id, 1);
    QTRY_VERIFY(!canReset("White Balance")); // this value belongs to the main layer
    enum { On, Off, OffWithAllOthers }; // OffWithAllOthers: the whole tool is disabled, and shows the reason
    // Not a raw file.
    for (const auto &[name, state] : {std::pair{"exposureval_slider", On}, {"autolevel_check", Off}, {"highlightrecval_slider", Off},
                                      {"kelvin_slider", On}, {"sat_slider", On}, {"sharpenon_check", On}, {"lc_enabled_check", OffWithAllOthers},
                                      {"rn_enabled_check", Off}, {"warpon_check", OffWithAllOthers}, {"vignetteon_check", OffWithAllOthers},
                                      {"bMirrorOn_check", OffWithAllOthers}, {"cbbProfiles", OffWithAllOthers}, {"recognize_button", OffWithAllOthers}}) {
        const QWidget *const widget = shown<QWidget>(name);
        QVERIFY2(widget->isEnabled() == (state == On), name);
        const QWidget *tool = widget;
        while (!qobject_cast<const SettingsForm *>(tool))
            tool = tool->parentWidget();
        QVERIFY2(TestSupport::shown(*tool).contains("To adjust the photo, choose another layer.") == (state == OffWithAllOthers), name);
    }

    type(shown<QDoubleSpinBox>("tint_edit"), "30");
    QCOMPARE(shown<QDoubleSpinBox>("kelvin_edit")->value(), 6000);

    const auto held = [&] { return photo->settingsAsset()->settings()->layerByID(1)->options->held(Options::exposureval); };
    type(shown<QDoubleSpinBox>("exposureval_edit"), "1.5");
    QCOMPARE(held(), 1.5);
    QTRY_VERIFY(!Commander::the()->isBusy());
    QVERIFY(!m_tools->findChild<QLabel *>("PhotoCount")->isVisible());
    for (const AssetPtr<VersionAsset> &one : {photo, other}) // the other photo has no such layer
        QCOMPARE(stored(one).get(Options::exposureval), 0.0);
    QTRY_VERIFY(Desk::instance().photo.layer()->options->contains(Options::exposureval));
    QTRY_VERIFY(canReset("Exposure"));
    QTest::mouseDClick(shown<QLabel>("exposureval_label"), Qt::LeftButton);
    QVERIFY(!held());
    undo();
    QCOMPARE(held(), 1.5);
    Settings off(false);
    SettingsLayer same(OptionList(true), 1);
    same.setEnabled(false);
    off.addLayer(same);
    const auto place = [&] { return control<QWidget>("RegionManager")->mapTo(m_tools, QPoint()); };
    QCoreApplication::processEvents(); // the last edits may still change the layout
    const QPoint before = place();
    Commander::the()->push(new SettingsChangedCmd({photo->dbId()}, off, "Switch off"));
    QTRY_VERIFY(!shown<QSlider>("exposureval_slider")->isEnabled());
    // White Balance, Exposure and Auto Correction show the reason. The layers panel between them stays under the pointer
    QCOMPARE(TestSupport::shown(*m_tools).filter("To adjust the photo, choose another layer.").size(), 3);
    QCoreApplication::processEvents();
    QCOMPARE(place(), before);
    QVERIFY(!control<QLabel>("exposureval_label")->isEnabled() && !canReset("Exposure"));
    QVERIFY(!shown<QAbstractButton>("autoContrast_pushButton")->isEnabled());
    const int steps = Commander::the()->index();
    QTest::mouseDClick(shown<QLabel>("exposureval_label"), Qt::LeftButton);
    QCOMPARE(Commander::the()->index(), steps);
}

void ToolsTest::toTheRightIsWarmer()
{
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg");
    select({photo});
    QSlider *const slider = shown<QSlider>("kelvin_slider");
    auto *const field = shown<QDoubleSpinBox>("kelvin_edit");
    const double neutral = field->value();
    const int neutralTint = int(shown<QDoubleSpinBox>("tint_edit")->value());
    slider->setValue(slider->value() + 100);
    QVERIFY(field->value() > neutral + 200);
    // For finished pictures, a warmer look is stored as a lower temperature
    QCOMPARE(stored(photo).get(Options::whitetype), 6);
    QVERIFY(stored(photo).get(Options::whiteauto) && stored(photo).get(Options::kelvin) < neutral - 200);
    const double warm = field->value();
    type(shown<QDoubleSpinBox>("tint_edit"), "12");
    QTRY_COMPARE(stored(photo).get(Options::tint), 2 * neutralTint - 12);
    QVERIFY(qAbs(field->value() - warm) <= 10);
    for (const char *const typed : {"6500", "5160", "11850"}) {
        type(field, typed);
        QCOMPARE(field->value(), QString(typed).toDouble());
    }
    QComboBox *const light = shown<QComboBox>("whitetype_combo");
    emit light->activated(light->findText("As Shot"));
    QTRY_COMPARE(field->value(), neutral);

    // It can't become as cold as raw photos, so the slider ends at the limit
    press(slider);
    slider->setSliderPosition(0);
    const double coldest = field->value();
    slider->setSliderPosition(10);
    QVERIFY(coldest > 2600 && field->value() > coldest);
    const int almost = stored(photo).get(Options::kelvin);
    slider->setSliderPosition(0);
    release(slider);
    QTRY_VERIFY(slider->value() == 0 && field->value() == coldest && stored(photo).get(Options::kelvin) > almost);
}

void ToolsTest::aChosenLensIsCorrected()
{
    LensDB profiles;
    QVERIFY(profiles.LoadLensProfiles(globals->systemHome + "/Profiles/LensProfiles/"));
    const QScopedValueRollback<const LensDB *> known(lensDB, &profiles);
    const AssetPtr<VersionAsset> named = addPhoto("known.jpg", exif("Canon", "Canon PowerShot G2", 7)), photo = addPhoto("a.jpg");
    select({named, photo}); // each photo gets its own lens
    QCOMPARE(made([&] { shown<QAbstractButton>("recognize_button")->click(); }),
             (QStringList{"Recognize Lens", "lens=Standard", "profilelens=Standard", "profilemake=Canon", "profilemodel=G2", "warpa=0.01966", "warpb=-0.051543", "warpfocal=7"}));
    QCOMPARE(stored(photo).get(Options::profilemodel), OptionList(true).get(Options::profilemodel));
    select({photo});
    for (const auto &[list, entry] : {std::pair{"profilemake_combo", "Canon"}, {"profilemodel_combo", "G2"}, {"profilelens_combo", "Standard"}}) {
        auto *const combo = shown<QComboBox>(list);
        QTRY_VERIFY(combo->findText(entry) >= 0);
        combo->setCurrentText(entry);
        emit combo->activated(combo->currentIndex());
    }
    QCOMPARE(Commander::the()->undoText(), "Lens: Standard");
    type(shown<QDoubleSpinBox>("warpfocal_edit"), "7");
    QTRY_COMPARE(float(stored(photo).get(Options::warpb)), profiles.getCoefficients("Canon", "G2", "Standard", 7)->b);
    QVERIFY(stored(photo).get(Options::warpb) != 0 && stored(photo).get(Options::warpon));
    auto *const box = shown<QCheckBox>("warpon_check");
    box->setChecked(false);
    QCOMPARE(Commander::the()->undoText(), "Correct Distortion: Off");
    QTRY_VERIFY(!Desk::instance().photo.options().get(Options::warpon));
    box->setChecked(true);
    QCOMPARE(Commander::the()->undoText(), "Correct Distortion: On");
    QVERIFY(areStepsDone());
    auto *const models = shown<QComboBox>("profilemodel_combo");
    QCOMPARE(made([&] { emit models->activated(models->currentIndex()); }), // the selections below it are reset
             (QStringList{"Model: G2", "profilelens=Lens", "warpa=0", "warpb=0"}));
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    auto *const makes = shown<QComboBox>("profilemake_combo");
    QCOMPARE(made([&] { emit makes->activated(makes->currentIndex()); }),
             (QStringList{"Make: Canon", "profilelens=Lens", "profilemodel=Model", "warpa=0", "warpb=0"}));
    QCOMPARE(shown<QComboBox>("profilemodel_combo")->placeholderText(), "Model"); // there is no profile for this model
}

void ToolsTest::resetLeadsToTheUsersDefaults()
{
    globals->defaultsFolder = globals->userHome + "/defaults/";
    OptionList wanted(true);
    wanted.set(Options::cont, 15);
    QVERIFY(PhotoCatalog::savePreset("defaults/ResetAllSettingsRendered", wanted));
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg"), other = addPhoto("b.jpg");
    select({photo, other});
    type(shown<QDoubleSpinBox>("exposureval_edit"), "1");
    type(shown<QDoubleSpinBox>("cont_edit"), "40");
    QToolButton *arrow = nullptr;
    const auto findArrow = [&] {
        for (auto *const button : m_window->findChildren<QToolButton *>())
            if (button->toolTip() == "Reset Exposure")
                arrow = button;
        return arrow && arrow->isVisible();
    };
    QTRY_VERIFY(findArrow());
    arrow->click();
    for (const AssetPtr<VersionAsset> &one : {photo, other}) {
        QTRY_COMPARE(stored(one).get(Options::cont), 15);
        QCOMPARE(stored(one).get(Options::exposureval), 0.0);
    }
    QTRY_VERIFY(!arrow->isVisible());

    // The next photo is compared with the current defaults
    wanted.set(Options::cont, 20);
    QVERIFY(PhotoCatalog::savePreset("defaults/ResetAllSettingsRendered", wanted));
    select({other});
    QTRY_VERIFY(arrow->isVisible());
}

void ToolsTest::allAdjustmentsAreReset()
{
    const QList photos{addPhoto("a.jpg"), addPhoto("b.jpg"), addPhoto("c.jpg")};
    select(photos);
    type(shown<QDoubleSpinBox>("exposureval_edit"), "1");
    type(shown<QDoubleSpinBox>("cont_edit"), "40");
    QTRY_VERIFY(!Commander::the()->isBusy());
    select({photos[1], photos[0]});
    auto *const receiver = m_tools->findChild<SettingsReceiver *>();
    QCOMPARE(made([&] { receiver->resetAll(); }), (QStringList{"Reset all settings", "cont=0", "exposureval=0", "hasSettings=0"}));
    const auto contrasts = [&] {
        QList<int> values;
        for (const AssetPtr<VersionAsset> &photo : photos)
            values += stored(photo).get(Options::cont);
        return values;
    };
    QCOMPARE(contrasts(), (QList{0, 0, 40}));
    undo();
    QCOMPARE(contrasts(), (QList{40, 40, 40}));

    // In a local layer, only its own adjustments are reset
    select({photos[0]});
    Settings layer(false);
    layer.addLayer(SettingsLayer(OptionList(true), 1));
    layer.curLayer = 1;
    Commander::the()->push(new SettingsChangedCmd({photos[0]->dbId()}, layer, "Add Layer"));
    QTRY_COMPARE(Desk::instance().photo.layer()->id, 1);
    type(shown<QDoubleSpinBox>("sat_edit"), "25");
    type(shown<QDoubleSpinBox>("exposureval_edit"), "2");
    QVERIFY(areStepsDone());
    for (const bool isOn : {true, false}) { // a reset doesn't change whether the layer is enabled
        Settings change(false);
        SettingsLayer same(OptionList(true), 1);
        same.setEnabled(isOn);
        change.addLayer(same);
        Commander::the()->push(new SettingsChangedCmd({photos[0]->dbId()}, change, "Switch"));
        QTRY_COMPARE(Desk::instance().photo.layer()->enabled(), isOn);
        QVERIFY(areStepsDone());
        QCOMPARE(made([&] { receiver->resetAll(); }), (QStringList{"Reset all adjustments", "1 exposureval-", "1 hasSettings-", "1 sat-"}));
        Commander::the()->undo();
        QVERIFY(areStepsDone());
    }
    QCOMPARE(contrasts(), (QList{40, 40, 40}));
}

void ToolsTest::cameraProfilesAreKept()
{
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg"), other = addPhoto("b.jpg");
    select({photo});
    auto *const profiles = shown<InputProfileWidget>("inputProfile_widget");
    auto *const list = profiles->findChild<QComboBox *>();
    profiles->importProfile(globals->systemHome + "/Profiles/srgb.icm");
    QTRY_COMPARE(stored(photo).get(Options::inputProfile), "srgb.icm");
    QTRY_COMPARE(list->currentText(), "srgb.icm");
    QTRY_COMPARE(TestSupport::shown(*profiles), (QStringList{"[x] Custom Input Profile", "{*srgb.icm}", "[Select a color profile.]"}));
    QCOMPARE(made([&] { profiles->findChild<QCheckBox *>()->click(); }), (QStringList{"Disable Camera Profile", "enableInputProfile=0"}));
    QCOMPARE(made([&] { emit list->activated(0); }), (QStringList{"Set Camera Profile: srgb.icm", "enableInputProfile=1"}));
    QVERIFY(QFile::copy(globals->systemHome + "/Profiles/srgb.icm", m_catalog->file("srgb.icm")));
    Answers::path(m_catalog->file("srgb.icm")); // the copy gets a unique name
    profiles->findChild<QToolButton *>()->click();
    QTRY_VERIFY(stored(photo).get(Options::inputProfile) != "srgb.icm" && stored(photo).get(Options::enableInputProfile));
    QTRY_COMPARE(list->currentText(), stored(photo).get(Options::inputProfile));
    QCOMPARE(list->count(), 2);
    QString folder; // the folder in which the next dialog starts
    Answers::next([&](QWidget *question) {
        folder = qobject_cast<QFileDialog *>(question)->directory().absolutePath();
        question->close();
    });
    profiles->findChild<QToolButton *>()->click();
    QCOMPARE(folder, m_catalog->photos());

    QFile text(m_catalog->file("text.icm"));
    QVERIFY(text.open(QFile::WriteOnly) && text.write("Dear profile,") > 0);
    text.close();
    QString said;
    QTimer reader;
    connect(&reader, &QTimer::timeout, &reader, [&said] {
        if (auto *const notice = qobject_cast<QDialog *>(QApplication::activeModalWidget())) {
            said = TestSupport::shown(*notice).join(' ');
            notice->accept();
        }
    });
    reader.start(10);
    const QString last = stored(photo).get(Options::inputProfile);
    profiles->importProfile(m_catalog->file("gone.icm"));
    QTRY_COMPARE(said, "(picture) Unable to open file. Unable to read the selected file (gone.icm). Please check the file permissions. [OK]");
    profiles->importProfile(text.fileName());
    QTRY_COMPARE(said, "(picture) Invalid ICC Profile. The selected profile is not a valid ICC profile. [OK]");
    QCOMPARE(stored(photo).get(Options::inputProfile), last);
    QCOMPARE(list->count(), 2);

    // The list doesn't select a profile automatically
    select({other});
    QTRY_COMPARE(list->currentIndex(), -1);
    QTRY_COMPARE(TestSupport::shown(*profiles)[0], "[ ] Custom Input Profile off");
    QVERIFY(QFile::remove(globals->userProfilesFolder() + "/srgb.icm"));
    QTRY_COMPARE(list->count(), 1);
    const AssetPtr<LoadedPhoto> next(new LoadedPhoto(photo->dbId()));
    PhotoCatalog::load(next);
    profiles->importProfile(globals->systemHome + "/Profiles/srgb.icm");
    Commander::the()->setHotness(next); // if the user selects another photo meanwhile, it doesn't get the profile
    select({photo});
    QTRY_COMPARE(list->count(), 2);
    QCOMPARE(stored(photo).get(Options::inputProfile), last);
    QCOMPARE(stored(other).get(Options::inputProfile), QString());
    const QString own = globals->userProfilesFolder();
    QVERIFY(QDir().rename(own, own + "-away") && QFile(own).open(QFile::WriteOnly));
    profiles->importProfile(globals->systemHome + "/Profiles/srgb.icm");
    QTRY_VERIFY2(said.startsWith("(picture) Unable to copy profile."), qPrintable(said));
    QCOMPARE(stored(photo).get(Options::inputProfile), last);
}

void ToolsTest::aSelectedColourIsChanged()
{
    const AssetPtr<VersionAsset> photo = addPhoto("a.jpg"), other = addPhoto("b.jpg");
    select({photo});
    auto *const colours = shown<CSelectiveColorWidget>("selective_color_widget");
    const auto *const saturation = colours->findChild<NumberSlider *>("sc_sat");
    const QString before = stored(photo).getString("selective_color");
    QCOMPARE(made([&] { saturation->slider()->setValue(40); }).first(), "Selective Color");
    const QString edited = stored(photo).getString("selective_color");
    QVERIFY(edited != before && CSelectiveColorData(edited).entries[0].saturation == 40);
    const int steps = Commander::the()->index();
    press(saturation->slider());
    for (const int value : {50, 60, 40})
        saturation->slider()->setSliderPosition(value);
    release(saturation->slider());
    QVERIFY(areStepsDone());
    QCOMPARE(Commander::the()->index(), steps + 1);
    select({other});
    QTRY_COMPARE(saturation->value(), 0);
    QCOMPARE(stored(other).getString("selective_color"), before);
    select({photo});
    QTRY_COMPARE(saturation->value(), 40);

    // Other selected photos keep the ranges that the user hasn't changed
    select({photo, other});
    colours->changeColor(2);
    saturation->slider()->setValue(30);
    QVERIFY(areStepsDone());
    const CSelectiveColorData taken(stored(other).get(Options::selective_color));
    QCOMPARE(taken.entries[2].saturation, 30.0);
    QCOMPARE(taken.entries[0].saturation, 0.0);
}

void ToolsTest::theUserArrangesTheTabs()
{
    QFile tabs(globals->userHome + "/ToolTabs.txt");
    QVERIFY(tabs.open(QFile::WriteOnly) && tabs.write("Mine: Color/Curves, Adjust/Exposure\nDetail: Adjust/WhiteBalance\n") > 0);
    tabs.close();
    m_tools->toolBox()->undisclose(); // stays collapsed after a restart
    QMainWindow window;
    auto *const tools = new SettingsWindow(&window);
    tools->defaultSetup();
    QCOMPARE(tools->toolBox()->tabs(), (QStringList{"Mine", "Detail"}));
    QVERIFY(!tools->toolBox()->isDisclosed());
    QStringList titles;
    for (const SettingsForm *const form : tools->findChildren<SettingsForm *>())
        titles += form->windowTitle();
    titles.sort();
    QCOMPARE(titles, (QStringList{"Curves", "Exposure", "White Balance"}));
}

void ToolsTest::regionToolsLeadToTheLayers()
{
    const auto *const layers = control<QWidget>("RegionManager");
    for (const int height : {400, 700, 760}) { // the panel is below the visible area, or partly visible
        m_window->resize(1000, height);
        m_tools->toolBox()->setCurrentTabIndex(2);
        QVERIFY(!layers->isVisible());
        Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
        Desk::instance().cursor.setCursorMode(CursorModes::CircleRegionMode);
        QTRY_VERIFY(layers->visibleRegion().boundingRect().height() >= std::min(layers->height(), 300));
    }
}

void ToolsTest::floatsAndComesBack()
{
    const auto state = [&] { return QString(m_tools->isFloating() ? "floating" : "docked") + (m_tools->isVisible() ? "" : ", hidden"); };
    m_tools->askedToShowHideFloating();
    QCOMPARE(state(), "docked");
    m_tools->toolBox()->undisclose();
    m_tools->hide();
    m_tools->askedToFloat();
    QCOMPARE(state(), "floating");
    m_tools->toolBox()->discloseAction(nullptr); // has no effect while it is floating
    QVERIFY(m_tools->toolBox()->isDisclosed());
    m_tools->askedToShowHideFloating();
    QCOMPARE(state(), "floating, hidden");
    m_tools->askedToShowHideFloating();
    QCOMPARE(state(), "floating");
    m_window->addDockWidget(Qt::LeftDockWidgetArea, m_tools);
    m_tools->restoreDefaultPosition();
    QCOMPARE(state(), "docked");
    QCOMPARE(m_window->dockWidgetArea(m_tools), Qt::RightDockWidgetArea);
    Desk::instance().views.showPane(ViewModes::ToolsPane, false);
    QCOMPARE(state(), "docked, hidden");
    m_tools->restoreDefaultPosition();
    QCOMPARE(state(), "docked");

    select({addPhoto("a.jpg")});
    auto *const field = shown<QDoubleSpinBox>("kelvin_edit");
    QTRY_VERIFY((m_window->activateWindow(), field->setFocus(), field->hasFocus()));
    shown<QAbstractButton>("clickWhite_button")->click();
    QVERIFY(!field->hasFocus()); // single keys are shortcuts now
    QCOMPARE(Desk::instance().cursor.cursorMode(), CursorModes::ClickWhiteMode);
}

void ToolsTest::theCurvesPanelFollowsItsPoint()
{
    Desk::instance().actions.create(m_window.get()); // including the pickers
    delete m_tools;
    m_tools = new SettingsWindow(m_window.get());
    m_tools->defaultSetup();
    QImage dull(1200, 800, QImage::Format_RGB32);
    for (int x = 0; x < dull.width(); ++x)
        for (int y = 0; y < dull.height(); ++y)
            dull.setPixel(x, y, qRgb(50 + x / 10, 50 + x / 10, 50 + x / 10));
    const QList photos{addPhoto("a.jpg", {}, dull), addPhoto("b.jpg")};
    select({photos[0]});
    auto *const curves = shown<CurvesWidget>("curvesWidget");
    const QWidget *form = curves;
    while (!qobject_cast<const SettingsForm *>(form))
        form = form->parentWidget();
    QCOMPARE(TestSupport::shown(*form), TestSupport::lines(R"(
        [ ] Apply Curves
        {*RGB | Red | Green | Blue}
        {*After | Before}
        In
        0, 0…255 off
        Out
        0, 0…255 off
        [Delete the point] off
        [Black Point Tool]
        [Grey Point Tool]
        [White Point Tool]
        [Auto Contrast]
        [Reset]
        [Reset All])"));
    QStringList all;
    const auto look = [&] { // returns the channel, the point and the enabled buttons
        const QStringList texts = TestSupport::shown(*form);
        return QStringList{texts[0], control<QComboBox>("mode_combobox")->currentText(), texts[4], texts[6], texts[7], texts[11], texts[12]}.join(' ');
    };
    const auto step = [&](const std::function<void()> &gesture) {
        all += made(gesture).join(", ").replace(QRegularExpression("(,0){5,}"), ",…");
        all += look();
    };
    control<QComboBox>("mode_combobox")->setCurrentIndex(2);
    const QPoint place(curves->width() / 4, curves->height() / 2);
    QCOMPARE(made([&] { QTest::mouseClick(curves, Qt::LeftButton, {}, place); })[0], "Curve Point");
    QCOMPARE(made([&] { control<QSpinBox>("out_edit")->setValue(60); })[0], "Set curve point OUT value");
    step([&] { control<QSpinBox>("in_edit")->setValue(100); });
    step([&] { control<QSpinBox>("out_edit")->setValue(30); });
    step([&] { control<QAbstractButton>("delete_button")->click(); });
    // Percentage of pixels that may become black.
    Edits::mainLayer("Shadows", [](OptionList &options) { options.set(Options::shadowval, 10); });
    QVERIFY(areStepsDone());
    made([&] { control<QAbstractButton>("autoContrast_pushButton")->click(); });
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    step([&] { control<QAbstractButton>("autoContrast_pushButton")->click(); }); // works again after the undo
    step([&] { control<QAbstractButton>("reset_button")->click(); });
    control<QComboBox>("mode_combobox")->setCurrentIndex(0);
    step([&] { control<QAbstractButton>("reset_button")->click(); });
    QTest::mousePress(curves, Qt::LeftButton, {}, place);
    select({photos[1]}); // starts with the first channel
    QTRY_COMPARE(control<QComboBox>("mode_combobox")->currentIndex(), 0);
    const int steps = Commander::the()->index();
    QTest::mouseMove(curves, place - QPoint(0, 20));
    QTest::mouseRelease(curves, Qt::LeftButton, {}, place - QPoint(0, 20));
    QCOMPARE(Commander::the()->index(), steps);
    all += look();
    select({});
    all += look();
    QCOMPARE(all, TestSupport::lines(R"(
        Set curve point IN value, curves_m_cx=4,20,0,65535,…,65535,…,25600,65535,…,65535,…
        [x] Apply Curves Green 100, 0…255 60, 0…255 [Delete the point] [Auto Contrast] [Reset]
        Set curve point OUT value, curves_m_cy=4,20,0,65535,…,65535,…,7680,65535,…,65535,…
        [x] Apply Curves Green 100, 0…255 30, 0…255 [Delete the point] [Auto Contrast] [Reset]
        Delete Curve Point, curves_m_cn=4,1,2,2,2,2, curves_m_cx=4,20,0,65535,…,65535,…,65535,65535,…,65535,…, curves_m_cy=4,20,0,65535,…,65535,…,65535,65535,…,65535,…
        [x] Apply Curves Green 255, 0…255 255, 0…255 [Delete the point] off [Auto Contrast] [Reset]
        Auto Contrast, curves_m_ihi=4,1,43323,65535,65535,65535, curves_m_ilo=4,1,15713,0,0,0
        [x] Apply Curves Green 255, 0…255 255, 0…255 [Delete the point] off [Auto Contrast] [Reset]
        Reset Curve
        [x] Apply Curves Green 255, 0…255 off 255, 0…255 off [Delete the point] off [Auto Contrast] [Reset]
        Reset Curve, curves_m_ihi=4,1,65535,65535,65535,65535, curves_m_ilo=4,1,0,0,0,0
        [x] Apply Curves RGB 255, 0…255 off 255, 0…255 off [Delete the point] off [Auto Contrast] [Reset]
        [ ] Apply Curves RGB 255, 0…255 off 255, 0…255 off [Delete the point] off [Auto Contrast] [Reset]
        [ ] Apply Curves off RGB 255, 0…255 off 255, 0…255 off [Delete the point] off [Auto Contrast] off [Reset] off)"));

    for (const auto &[button, mode] : {std::pair("ClickBlack_pushbutton", CursorModes::BlackPointMode), {"ClickGrey_pushbutton", CursorModes::GreyPointMode},
                                       {"ClickWhite_pushbutton", CursorModes::WhitePointMode}}) {
        control<QAbstractButton>(button)->click();
        QCOMPARE(Desk::instance().cursor.cursorMode(), mode);
        Desk::instance().cursor.restoreCursorMode(); // after one click
        QCOMPARE(Desk::instance().cursor.cursorMode(), CursorModes::PanMode);
    }
    using enum ActionTable::Actions;
    for (const auto &[button, id] : {std::pair("straighten_button", Straighten), {"rotateLeft_button", RotateCcw}, {"rotateRight_button", RotateCw}, {"crop_button", Crop}}) {
        QAction *const action = Desk::instance().actions[id];
        action->setVisible(true); // visible, like after its command is connected
        const QSignalSpy done(action, &QAction::triggered);
        select({photos[0]});
        action->setEnabled(true);
        shown<QAbstractButton>(button)->click();
        QCOMPARE(done.size(), 1);
        action->setEnabled(false);
        QVERIFY(!control<QAbstractButton>(button)->isEnabled());
    }
    // The histogram after the curve, and before it
    select({photos[0]});
    QTRY_COMPARE(Desk::instance().photo.version(), photos[0]);
    const auto spread = [&] { // the range of the histogram, in per cent of the graph's width
        const QImage graph = curves->grab(curves->rect().adjusted(10, 10, -10, -10)).toImage();
        int first = graph.width(), last = 0;
        for (int x = 0; x < graph.width(); ++x)
            if (const QColor ink = graph.pixelColor(x, graph.height() - 8); ink.value() > 70 && ink.value() < 180 && ink.saturation() < 20) {
                first = std::min(first, x);
                last = x;
            }
        return 100 * (last - first) / graph.width();
    };
    shown<CurvesWidget>("curvesWidget");
    control<QAbstractButton>("resetAll_button")->click();
    QTRY_VERIFY2(spread() > 30 && spread() < 70, qPrintable(QString::number(spread())));
    control<QAbstractButton>("autoContrast_pushButton")->click();
    QTRY_VERIFY2(spread() > 75, qPrintable(QString::number(spread())));
    control<QComboBox>("histogramType_combo")->setCurrentIndex(1);
    QTRY_VERIFY2(spread() > 30 && spread() < 60, qPrintable(QString::number(spread())));
    delete m_tools;
    m_tools = new SettingsWindow(m_window.get());
    m_tools->defaultSetup();
    m_tools->show();
    shown<CurvesWidget>("curvesWidget");
    QCOMPARE(control<QComboBox>("histogramType_combo")->currentText(), "Before"); // stored for the next start
}

GLINTMARK_TEST(ToolsTest)
#include "ToolsTest.moc"
