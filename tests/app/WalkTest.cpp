#include "support/Files.h"
#include "support/Shown.h"
#include "support/SmallDisk.h"
#include "support/TestMain.h"

#include "Asset/CatalogAssets.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/ImportSettings.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Commands/Commander.h"
#include "app/ShutDown.h"
#include "app/StartUp.h"
#include "batch/editors/ExternalEditor.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "images/view/LoadedPhoto.h"
#include "print/PrintQueue.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/store/SettingsAsset.h"
#include "support/Pointer.h"
#include "tasks/manager/AssetManager.h"
#include "ui/Answers.h"
#include "ui/catalogs/DBView.h"
#include "ui/crop/CropEdits.h"
#include "ui/crop/CropToolWidget.h"
#include "ui/curves/CurvesWidget.h"
#include "ui/curves/HistogramWidget.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/ImportDialog.h"
#include "ui/folders/DirectoryCommands.h"
#include "ui/folders/DirectoryView.h"
#include "ui/frame/FramelessDialog.h"
#include "ui/layers/CRegionManager.h"
#include "ui/metadata/BrowseMetaWidget.h"
#include "ui/metadata/MetaDataModel.h"
#include "ui/metaedit/keywords/KeywordSettingsWidget.h"
#include "ui/organize/QueueToolBox.h"
#include "ui/organize/UberWindow.h"
#include "ui/preferences/PreferencesDialog.h"
#include "ui/queues/QueueKind.h"
#include "ui/start/BSplashScreen.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/thumbnails/view/ThumbView.h"
#include "ui/toolbars/ThumbZoomBar.h"
#include "ui/tools/SettingsWindow.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/ImageViewportItem.h"
#include "ui/viewer/MultiImageView.h"
#include "ui/widgets/fields/CSimpleSearchWidget.h"
#include "ui/widgets/toolbox/BToolBox.h"
#include "ui/widgets/toolbox/BToolBoxTabBar.h"
#include "ui/window/ProgramKeys.h"
#include "ui/window/UserDialogs.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QClipboard>
#include <QComboBox>
#include <QDir>
#include <QDockWidget>
#include <QDropEvent>
#include <QElapsedTimer>
#include <QImage>
#include <QLabel>
#include <QMenuBar>
#include <QMimeData>
#include <QMouseEvent>
#include <QSettings>
#include <QSlider>
#include <QSplitter>
#include <QStatusBar>
#include <QTemporaryDir>
#include <QTextDocumentFragment>
#include <QTextEdit>
#include <QThread>
#include <QToolBar>
#include <QTreeView>
#include <QWindow>

#include <atomic>

/// Repeatedly sends a request to the GUI thread, from a separate thread.
class Watchdog
{
public:
    Watchdog() { m_thread->start(); }
    ~Watchdog()
    {
        m_isDone = true;
        m_thread->wait();
    }
    /// The longest time without an answer, in ms. Excludes the time in which the GUI thread waited for a processor.
    qint64 longest() const { return m_longest; }

private:
    static qint64 waitedForProcessor()
    {
        QFile file(QStringLiteral("/proc/self/schedstat")); // of the main thread
        return file.open(QIODevice::ReadOnly) ? file.readAll().split(' ').value(1).toLongLong() / 1'000'000 : 0;
    }

    void watch()
    {
        while (!m_isDone) {
            const auto answered = std::make_shared<std::atomic<bool>>(false);
            const qint64 waited = waitedForProcessor();
            QElapsedTimer asked;
            asked.start();
            QMetaObject::invokeMethod(qApp, [answered] { *answered = true; }, Qt::QueuedConnection);
            while (!*answered && !m_isDone)
                QThread::msleep(1);
            if (*answered)
                m_longest = std::max<qint64>(m_longest, asked.elapsed() - (waitedForProcessor() - waited));
            QThread::msleep(5);
        }
    }

    std::atomic<bool> m_isDone{false};
    std::atomic<qint64> m_longest{0};
    const std::unique_ptr<QThread> m_thread{QThread::create([this] { watch(); })};
};

/// The first days of a photographer: all windows together, in one process.
class WalkTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_home = std::make_unique<QTemporaryDir>();
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, m_home->path());
        m_style.reset(GlintmarkStyle::Style::makePlatformStyle());
    }
    void cleanup()
    {
        end();
        m_splash.reset();
        m_home.reset();
    }
    void fromTheFirstStartToTheNext();
    void whatIsDoneToAPhotoStays();
    void eachPartIsInItsPlace();
    void whatIsTooBrightIsMarked();
    void theWholeProgramHasItsKeys();
    void eachCommandDoesItsWork();
    void panesStandAsTheUserWants();
    void photosAreFoundAgain();
    void filesAreOpenedFromElsewhere();
    void foldersOfTheDiskAreFollowed();
    void workGoesOnAtTheNextStart();
    void exportsGoOnAtTheNextStart();

private:
    void start()
    {
        globals = new Globals;
        globals->style = m_style.get();
        globals->splash = m_splash.get();
        globals->userHome = m_home->filePath("user");
        globals->catalogFolder = m_home->filePath("catalogs");
        QDir().mkpath(globals->userHome);
        m_dialogs = std::make_unique<UserDialogs>();
        globals->lateInit();
        CatalogAssets::install();
        DbManager::instance();
        m_frame = openMainWindow();
        m_frame->restoreWnd();
        m_frame->setGeometry(0, 0, 1280, 800);
    }
    void end()
    {
        if (globals)
            shutDown(std::move(m_frame));
        m_dialogs.reset();
    }
    void makePhotos(int count, const QString &folder = "photos") const
    {
        QDir().mkpath(m_home->filePath(folder));
        QImage picture(600, 400, QImage::Format_RGB32);
        for (int i = 0; i < count; ++i) {
            picture.fill(QColor::fromHsv(i * 360 / count, 160, 170));
            picture.save(m_home->filePath(folder + QStringLiteral("/IMG_%1.jpg").arg(i + 1, 4, 10, QLatin1Char('0'))), "JPG", 90);
        }
    }
    /// Imports a folder like the menu's command after the folder was selected.
    void importPhotos(const QString &folder = "photos", const QString &keywords = {}) const
    {
        const DbIndex catalog = DbManager::instance()->mountedCatalogs().value(0);
        ImportSettings settings;
        settings.moveCopy = ImportSettings::AddInPlace;
        settings.importPath = m_home->filePath(folder);
        settings.keywordList = keywords;
        settings.libraryID = 1;
        settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
        settings.recurse = true;
        const QUuid job = QUuid::createUuid();
        CatalogTables::instance().importJobTable.createJob({job, 0, DbManager::instance()->guid(catalog), false, settings.toString()}, job);
    }

    void startWithPhotos(int count)
    {
        makePhotos(count);
        start();
        importPhotos();
        QTRY_COMPARE(names().size(), count);
    }

    /// Closes the window when no import is running, because the program would ask about it.
    bool closeWindow() const { return TestSupport::waitFor([] { return !ImportManager::instance()->isImporting(); }) && m_frame->close(); }

    static const QList<ImageViewportItem *> &shown() { return globals->mainWindow->organizeWindow()->viewer()->items(); }
    /// Returns the left edge of the photo's pane.
    static int shownFrom()
    {
        UberWindow *const window = globals->mainWindow->organizeWindow();
        return window->viewer()->mapTo(window, QPoint()).x();
    }
    static QAction *action(int id) { return Desk::instance().actions[id]; }
    static ThumbView *thumbs() { return globals->mainWindow->organizeWindow()->thumbView(); }
    static QStringList names()
    {
        QStringList names;
        for (const FilterEntry &entry : Desk::instance().browser.list()->entries)
            names += QString::number(entry.id.id);
        return names;
    }
    /// Returns the current tab, its selection and search text, and the photos, or the message shown instead.
    static QString browsed()
    {
        QueueToolBox &box = *globals->mainWindow->organizeWindow()->toolBox();
        const QString catalog = DbManager::instance()->spec(DbManager::instance()->mountedCatalogs()[0]).name;
        QStringList chosen, photos;
        for (const QTreeView *const tree : std::initializer_list<const QTreeView *>{box.dbView(), box.metaBrowser()->view(), box.folderTree()})
            for (const QModelIndex &row : tree->selectionModel()->selectedRows())
                chosen += row.data().toString().replace(catalog, "(catalog)");
        for (const FilterEntry &photo : Desk::instance().browser.list()->entries) {
            const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(CatalogTables::instance().versionTable.getMasterID(photo.id));
            const AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset(file.path.id);
            photos += folder->folder().section(u'/', -1) + file.filename.section(u'.', 0, 0).last(1);
        }
        QString said;
        for (const char *const name : {"EmptyHint", "LockedMetadata"})
            if (const auto *const label = globals->mainWindow->organizeWindow()->findChild<QLabel *>(name); label->isVisible())
                said += QTextDocumentFragment::fromHtml(label->text()).toPlainText();
        return QString("%1: %2 \"%3\": %4%5").arg(box.tabs().value(box.tabBar()->pageIndexForCurrentTab()), chosen.join(" + "), box.searchWidget()->text(), photos.join(' '), said);
    }
    static const FilterEntry &photo(int place) { return Desk::instance().browser.list()->entries.at(size_t(place)); }
    static void click(int place, Qt::KeyboardModifiers keys = {})
    {
        thumbs()->ensureVisible(photo(place).hid);
        QTest::mouseClick(thumbs()->viewport(), Qt::LeftButton, keys, thumbs()->cellOf(photo(place).hid).center());
    }
    static AssetPtr<LoadedPhoto> hot() { return Commander::the()->hotPhoto(); }
    /// True if this photo is the hot one.
    static bool isHot(int place) { return hot() && hot()->version()->dbId() == photo(place).id; }
    /// True if the photo is the only one that is shown large.
    static bool isLarge(int place)
    {
        return isHot(place) && shown().size() == 1 && shown().first()->imageItem()->photo()->id == photo(place).id && shown().first()->imageItem()->isReady();
    }
    /// Returns all edits of the photo, as stored in the catalog.
    static QStringList adjustments()
    {
        QMultiMap<int, NewSettingsItem> rows;
        hot()->version()->settingsAsset()->settings()->toSettingsItems(rows, {}, true, nullptr);
        QStringList all;
        for (const NewSettingsItem &row : std::as_const(rows))
            if (!row.meta)
                all += QStringLiteral("%1 %2=%3").arg(row.layer).arg(row.name, row.value);
        all.sort();
        return all;
    }
    /// Drags the mouse along the corners, in a few steps.
    static void drag(QWidget *widget, const QList<QPoint> &corners)
    {
        const auto send = [widget](QEvent::Type type, QPoint at, Qt::MouseButton button, Qt::MouseButtons held) {
            QMouseEvent event(type, at, widget->mapToGlobal(at), button, held, {});
            QApplication::sendEvent(widget, &event);
        };
        send(QEvent::MouseMove, corners.first(), Qt::NoButton, {});
        send(QEvent::MouseButtonPress, corners.first(), Qt::LeftButton, Qt::LeftButton);
        for (int i = 1; i < corners.size(); ++i)
            for (int part = 1; part <= 4; ++part)
                send(QEvent::MouseMove, corners[i - 1] + (corners[i] - corners[i - 1]) * part / 4, Qt::NoButton, Qt::LeftButton);
        send(QEvent::MouseButtonRelease, corners.last(), Qt::LeftButton, {});
    }
    static double exposure() { return Desk::instance().photo.options().get(Options::exposureval); }

    std::unique_ptr<QTemporaryDir> m_home;
    std::unique_ptr<GlintmarkStyle::Style> m_style;
    std::unique_ptr<BSplashScreen> m_splash; ///< only created by some tests
    std::unique_ptr<UserDialogs> m_dialogs;
    std::unique_ptr<FramelessDialog> m_frame;
};

void WalkTest::fromTheFirstStartToTheNext()
{
    constexpr int count = 2000;
    makePhotos(count);
    start();
    auto *const hint = globals->mainWindow->organizeWindow()->findChild<QLabel *>("EmptyHint");
    QTRY_VERIFY(hint->isVisible());
    QVERIFY(!action(ActionTable::NextImage)->isEnabled() && !action(ActionTable::SelectAll)->isEnabled());
    const QStatusBar *const status = globals->mainWindow->statusBar();
    UserPrompt::instance().showStatus("Opened Catalog: Rome");
    QCOMPARE(status->currentMessage(), "Opened Catalog: Rome");
    auto watchdog = std::make_unique<Watchdog>();

    // Imported photos appear immediately
    importPhotos();
    QTRY_VERIFY(!names().isEmpty());
    QVERIFY(!hint->isVisible());
    QVERIFY(action(ActionTable::NextImage)->isEnabled() && action(ActionTable::SelectAll)->isEnabled());
    QTRY_COMPARE(names().size(), count);

    // Sorting, rating and filtering
    const QStringList before = names();
    Desk::instance().browser.setOrders(SortOrder::Descending);
    QTRY_COMPARE(names().first(), before.last());
    Desk::instance().browser.setOrders(SortOrder::Ascending);
    QTRY_COMPARE(names(), before);
    click(2);
    QTRY_VERIFY(isHot(2));
    QTest::keyClick(thumbs(), Qt::Key_4);
    QTRY_COMPARE(int(photo(2).rating), 4);
    FilterSpec fourStars;
    fourStars.mask = 1u << 5;
    fourStars.includeSelected = false;
    Desk::instance().browser.setFilterSpec(fourStars);
    QTRY_COMPARE(names(), before.mid(2, 1));
    fourStars.mask = 1u << 6; // no photo has five stars
    Desk::instance().browser.setFilterSpec(fourStars);
    QTRY_VERIFY(hint->isVisible());
    emit hint->linkActivated("filter");
    QTRY_COMPARE(names(), before);
    QVERIFY(!hint->isVisible());

    // A single large photo, enlarged
    action(ActionTable::ImageViewMenu)->trigger();
    QVERIFY(!thumbs()->isVisible());
    const QTreeView *const folders = globals->mainWindow->organizeWindow()->toolBox()->dbView();
    const QPoint arrow = folders->visualRect(folders->model()->index(0, 0)).topLeft() + QPoint(-5, 5);
    QTest::mouseClick(m_frame->windowHandle(), Qt::LeftButton, {}, folders->viewport()->mapTo(m_frame.get(), arrow));
    QVERIFY(!folders->isExpanded(folders->model()->index(0, 0)) && !folders->hasFocus()); // the keys stay with the photos
    const auto *const slider = m_frame->findChild<QSlider *>("exposureval_slider");
    QTRY_VERIFY(slider->isEnabled());
    QTest::mouseClick(m_frame->windowHandle(), Qt::LeftButton, {}, slider->mapTo(m_frame.get(), slider->rect().center()));
    QTest::keyClick(m_frame->focusWidget(), Qt::Key_Right); // shows the next photo
    QTRY_VERIFY(shown().size() == 1 && shown().first()->imageItem()->photo()->id == photo(3).id);
    QTRY_VERIFY(shown().first()->imageItem()->isReady());
    const auto *const zoom = globals->mainWindow->findChild<QWidget *>("ZoltriToolBar")->findChild<QSlider *>();
    action(ActionTable::ZoomOneToOne)->trigger();
    const int oneToOne = zoom->value();
    action(ActionTable::IncreaseZoom)->trigger();
    QCOMPARE(zoom->value(), oneToOne + 1);
    const Framing &framing = shown().first()->framing();
    QCOMPARE(framing.level(), 1);
    const QPointF center = framing.state().center;
    QWidget *const picture = globals->mainWindow->organizeWindow()->viewer()->viewport();
    QTest::mousePress(picture, Qt::LeftButton, {}, picture->rect().center());
    QTest::mouseMove(picture, picture->rect().center() - QPoint(40, 0));
    QTest::mouseRelease(picture, Qt::LeftButton, {}, picture->rect().center() - QPoint(40, 0));
    QVERIFY(framing.state().center.x() > center.x());
    action(ActionTable::ZoomToFit)->trigger();

    // Four side by side
    action(ActionTable::ThumbnailViewMenu)->trigger();
    QVERIFY(!picture->isVisible());
    action(ActionTable::ToggleMultiView)->trigger();
    QVERIFY(thumbs()->isVisible() && picture->isVisible());
    click(3);
    for (const int place : {1, 0, 2}) // arranged in the order of the thumbnails
        click(place, Qt::ControlModifier);
    const auto sideBySide = [] {
        QList<DbID> ids;
        for (const ImageViewportItem *const item : shown())
            ids += item->imageItem()->photo()->id;
        return ids;
    };
    QList<DbID> together{photo(0).id, photo(1).id, photo(2).id, photo(3).id};
    QTRY_COMPARE(sideBySide(), together);
    for (const SortOrder order : {SortOrder::Descending, SortOrder::Ascending}) {
        Desk::instance().browser.setOrders(order);
        std::ranges::reverse(together);
        QTRY_COMPARE(sideBySide(), together);
    }
    action(ActionTable::ToggleMultiView)->setChecked(false);

    // Brightens a photo and undoes this
    constexpr int edited = count * 3 / 4;
    click(edited);
    QTRY_VERIFY(isHot(edited));
    action(ActionTable::AddHalfStop)->trigger();
    QTRY_VERIFY(exposure() > 0.4);
    action(ActionTable::ThumbnailViewMenu)->trigger(); // without a view that the photo would have to wait for
    Commander::the()->undo();
    QTRY_COMPARE(exposure(), 0.0);
    Commander::the()->redo();
    QTRY_VERIFY(exposure() > 0.4);
    action(ActionTable::StandardViewMenu)->trigger();
    QTRY_COMPARE(status->currentMessage(), ""); // replaced by the photo's name

    // The user changes the window
    action(ActionTable::ToggleLeftPanel)->trigger();
    action(ActionTable::ToggleStatusBar)->trigger();
    action(ActionTable::ShowTopToolBar)->trigger();
    QVERIFY(!globals->mainWindow->organizeWindow()->toolBox()->isDisclosed());
    QTRY_VERIFY(shownFrom() < 40); // the other panes use its space
    qInfo("The window answered within %lld ms", watchdog->longest());
    QVERIFY(watchdog->longest() < 1000); // 100 ms are required, but a busy machine takes up to ten times as long
    watchdog.reset();

    // After a restart, everything is restored, including text that wasn't completed
    const DbID last = photo(edited).id;
    auto *const tools = globals->mainWindow->findChild<SettingsWindow *>();
    tools->toolBox()->setCurrentTabIndex(5);
    QTextEdit *const keywords = tools->findChild<KeywordSettingsWidget *>()->textEdit();
    QTRY_VERIFY(keywords->isVisible() && keywords->isEnabled());
    // On the offscreen platform, messages take the focus.
    QTRY_VERIFY((m_frame->activateWindow(), keywords->setFocus(), keywords->hasFocus()));
    QTest::keyClicks(keywords, "boat");
    m_frame->close();
    QTRY_VERIFY(!m_frame->isVisible()); // closed after the text was stored
    end();
    start();
    QTRY_COMPARE(names().size(), count);
    QTRY_VERIFY(hot() && hot()->version()->dbId() == last);
    QTRY_VERIFY(thumbs()->viewport()->rect().intersects(thumbs()->cellOf(photo(edited).hid)));
    QTRY_VERIFY(exposure() > 0.4);
    QCOMPARE(Desk::instance().photo.options().getString("keywordlist"), "boat");
    QCOMPARE(int(photo(2).rating), 4);
    QVERIFY(!globals->mainWindow->organizeWindow()->toolBox()->isDisclosed());
    QTRY_VERIFY(shownFrom() < 40); // the other panes use its space
    QVERIFY(globals->mainWindow->statusBar()->isHidden());
    QVERIFY(!action(ActionTable::ShowTopToolBar)->isChecked() && action(ActionTable::ShowImageToolBar)->isChecked());
}

void WalkTest::whatIsDoneToAPhotoStays()
{
    startWithPhotos(1);
    click(0);
    QTRY_VERIFY(isLarge(0));
    QWidget *const picture = globals->mainWindow->organizeWindow()->viewer()->viewport();
    const auto at = [picture](double x, double y) { // position relative to the size of the photo
        const QSizeF size = shown().first()->imageItem()->boundingRect().size() * shown().first()->framing().zoom();
        return picture->rect().center() + QPoint(qRound((x - 0.5) * size.width()), qRound((y - 0.5) * size.height()));
    };
    const auto takeUp = [](CursorModes::cursorModes tool) { Desk::instance().cursor.setCursorMode(tool); };
    const auto clickAt = [&](double x, double y) {
        drag(picture, {at(x, y)});
        QTest::qWait(30); // the region is updated after the event, and its handles a little later
    };
    const auto addLayer = [](bool heals) {
        const int count = CRegionManager::instance().layerCount();
        heals ? CRegionManager::instance().addHealCloneLayer() : CRegionManager::instance().addLayer();
        QTRY_COMPARE(CRegionManager::instance().layerCount(), count + 1);
    };
    const auto *const tools = globals->mainWindow->findChild<SettingsWindow *>();
    const std::pair<const char *, std::function<void()>> edits[] = {
        {"white balance", [&] {
             takeUp(CursorModes::ClickWhiteMode);
             clickAt(0.5, 0.5);
         }},
        {"curve", [&] {
             tools->toolBox()->setCurrentTabIndex(1);
             auto *const curves = tools->findChild<CurvesWidget *>("curvesWidget");
             drag(curves, {curves->rect().center(), curves->rect().center() - QPoint(0, 30)});
         }},
        {"crop", [&] {
             takeUp(CursorModes::CropMode);
             auto *const presets = globals->mainWindow->findChild<CropToolWidget *>()->findChild<QComboBox *>();
             emit presets->activated(presets->findText("4 : 3"));
             takeUp(CursorModes::PanMode);
         }},
        {"horizon", [&] {
             takeUp(CursorModes::StraightenMode);
             drag(picture, {at(0.1, 0.5), at(0.9, 0.55)});
         }},
        {"polygon", [&] {
             addLayer(false);
             takeUp(CursorModes::PolygonRegionMode);
             for (const QPointF corner : {QPointF(0.2, 0.2), QPointF(0.6, 0.2), QPointF(0.6, 0.6), QPointF(0.2, 0.2)})
                 clickAt(corner.x(), corner.y());
             tools->findChild<QSlider *>("exposureval_slider")->setValue(700);
         }},
        {"brush", [&] {
             takeUp(CursorModes::BrushRegionMode);
             clickAt(0.3, 0.8);
             drag(picture, {at(0.3, 0.8), at(0.7, 0.7), at(0.8, 0.9)});
         }},
        {"healed spot", [&] {
             addLayer(true);
             takeUp(CursorModes::CircleRegionMode);
             clickAt(0.7, 0.3);
         }},
        {"red eye", [&] {
             takeUp(CursorModes::RedeyeMode);
             clickAt(0.4, 0.4);
         }},
    };
    QList<QStringList> states{adjustments()};
    for (const auto &[name, edit] : edits) {
        edit();
        QTRY_VERIFY2(adjustments() != states.last(), name);
        QTest::qWait(200);
        states << adjustments();
    }
    const Settings &all = *hot()->version()->settingsAsset()->settings();
    QCOMPARE(all.layersByID.size(), 3u);
    QCOMPARE(all.layerByID(1)->regionsByID.size(), 2u);

    const auto stepTo = [&](const QStringList &state, auto step) {
        for (int i = 0; i < 20 && adjustments() != state; ++i) {
            (Commander::the()->*step)();
            if (!TestSupport::waitFor([] { return !Commander::the()->isBusy(); }))
                return false;
        }
        return adjustments() == state;
    };
    for (qsizetype i = states.size() - 2; i >= 0; --i)
        QVERIFY2(stepTo(states[i], &Commander::undo), edits[i].first);
    for (qsizetype i = 1; i < states.size(); ++i)
        QVERIFY2(stepTo(states[i], &Commander::redo), edits[i - 1].first);

    // After a restart, everything is restored, also in a copy of the photo with its sidecar
    action(ActionTable::FloatToolsPanel)->trigger();
    QVERIFY(closeWindow());
    end();
    const QDir photos(m_home->filePath("photos"));
    for (const char *ending : {"", ".xmp"})
        QVERIFY(QFile::copy(photos.filePath("IMG_0001.jpg") + ending, photos.filePath("copy.jpg") + ending));
    start();
    const auto *const floating = globals->mainWindow->findChild<SettingsWindow *>();
    QVERIFY(floating->isFloating());
    // So it stays in front of the main window.
    QCOMPARE(floating->windowHandle()->transientParent(), m_frame->windowHandle());
    QTRY_VERIFY(hot());
    QCOMPARE(adjustments(), states.last());
    importPhotos();
    QTRY_COMPARE(names().size(), 2);
    const DbID first = hot()->version()->dbId();
    click(photo(0).id == first);
    QTRY_VERIFY(hot() && hot()->version()->dbId() != first);
    QCOMPARE(adjustments(), states.last());
}

void WalkTest::eachPartIsInItsPlace()
{
    using namespace TestSupport;
    makePhotos(3);
    m_splash = std::make_unique<BSplashScreen>(BSplashScreen::pictureForScreen());
    m_splash->show();
    start();
    importPhotos();
    QTRY_COMPARE(names().size(), 3);
    QTRY_VERIFY(!m_splash->isVisible());
    QVERIFY(QFile::exists(globals->userHome + "/Gallery/style.css")); // users can change the style of web galleries
    click(1);
    click(2, Qt::ShiftModifier);
    QTRY_VERIFY(isLarge(2));
    const auto menus = [] {
        QStringList texts;
        for (const QAction *const title : globals->mainWindow->menuBar()->actions()) {
            emit title->menu()->aboutToShow();
            texts += title->text();
            for (const QString &line : TestSupport::shown(*title->menu()))
                texts += "  " + line;
        }
        return texts;
    };
    QTRY_COMPARE(menus(), lines(R"(
        &File
          New Catalog..., Ctrl+N
          Open Catalog..., Ctrl+O
          Close Catalog, Ctrl+W
          ---
          Open File...
          Export
            Export Files, Ctrl+S
            Make a Copy
            Create a Web Gallery
            DNG Export off
          Export with Batch Preset
            New Batch Preset
            Batch Convert...
          Recent Files
          Download..., Alt+D
          Import Photos from Folder..., Ctrl+I
          Import Selected Files..., Ctrl+Shift+I
          Quick Import of Selected Files
          Import Keywords...
          Install Plugin...
          ---
          Print..., Ctrl+P
          ---
          Preferences...
          ---
          Exit, Ctrl+Q
        &Edit
          Undo Selection, Ctrl+Z
          Redo, Ctrl+Y off
          Copy Image Settings, Ctrl+C
          Copy Selective Image Settings, Ctrl+Shift+C
          Paste Image Settings, Ctrl+V
          Paste to Active Version, Ctrl+Shift+V
          ---
          Select All, Ctrl+A
          Deselect All, Ctrl+D
          ---
          Cursor Mode
            [x] Pan, H
            [ ] Click White, I
            [ ] Crop, C
            [ ] Redeye
            [ ] Straightening, S
            [ ] Circle Region
            [ ] Polygon Region
            [ ] Curve Region
            [ ] Brush Region
          Rotation
            Rotate 0°, Alt+I
            Rotate Left 90°, Alt+J
            Rotate 180°, Alt+K
            Rotate Right 90°, Alt+M
            Rotate CCW, Ctrl+[
            Rotate CW, Ctrl+]
          Exposure
            +1/10 Stop EV, Alt+X
            +1/2 Stop EV, Ctrl+Alt+Shift+X
            +1/3 Stop EV, Alt+Shift+X
            ---
            -1/10 Stop EV, Alt+Z
            -1/2 Stop EV, Ctrl+Alt+Shift+Z
            -1/3 Stop EV, Alt+Shift+Z
            ---
            Reset to 0 EV, Shift+Z
          White Balance
            +1 Tint, Ctrl+Shift+G
            -1 Tint, Ctrl+Shift+F
            +50 Temp, Ctrl+G
            -50 Temp, Ctrl+F
            ---
            Reset White Balance, Shift+F
          ---
          Rating
            0 Stars, 0
            1 Star, 1
            2 Stars, 2
            3 Stars, 3
            4 Stars, 4
            5 Stars, 5
          Labels
            No Label
            Red Label
            Yellow Label
            Green Label
            Blue Label
            Purple Label
          Flags
            Flag as Pick, .
            Flag as Reject, ,
            Clear Flag, /
          Settings
            Apply Initial Settings, Ctrl+Shift+R
            Apply Default Settings, Ctrl+R
            Reset All Settings, Ctrl+Alt+R
            Merge External Metadata
            ---
            Save as RAW default... off
            Save as rendered default...
            Save as camera default... off
          Version
            New Version from Current, Ins
            New Version from Master
            New Version from Import
            New Version from Defaults
            ---
            Remove Version, Del
            Rename Version, F2
            ---
            Show Master File Location
          Stacking
            Stack, K
            Unstack, Ctrl+K off
            Roll/Unroll Stack, Ctrl+Shift+K off
          XMP
            Write standard XMP files
            Write Glintmark XMP files
          Rebuild Previews, Alt+P
          Edit with External Editor..., Ctrl+E
        &View
          Image View, F6
          Standard View, F7
          Thumbnail View, F8
          Toggle Left Panel, L
          Toggle Right Panel, R
          Toggle Both Left and Right Panel
          [ ] Toggle Multi-Image View, M
          [x] Lock Position and Zoom, !
          Full Screen, F11
          Toggle Status Bar
          Toggle Orientation, Ctrl+L
          Refresh File System, F5
          ---
          Next Image, ]
          Previous Image, [
          ---
          Magnifier, `
          Magnifier Sizing
            Increase Magnifier Zoom, Ctrl+Shift+= off
            Decrease Magnifier Zoom, Ctrl+Shift+- off
            Increase Magnifier Size, Alt+Shift+= off
            Decrease Magnifier Size, Alt+Shift+- off
          History, Ctrl+Shift+H
          EXIF Viewer, E
          Slideshow..., V
          Filter Panel
          [ ] Toggle Clipping Warning, W
          ---
          [ ] Toggle Soft Proofing
          Soft Proofing Profile
          ---
          Zoom
            Zoom 1:1, Ctrl+Alt+0
            Toggle 1:1
            Zoom to Fit, Ctrl+0
            Toggle Fit
            Increase Zoom, Ctrl+=
            Decrease Zoom, Ctrl+-
          Toolbars
            [x] Top Toolbar
            [x] Thumb Zoom Toolbar
            [x] Glintmark 2 Toolbar
            ---
            Float Tools Panel
            Dock Tools Panel
        &Help
          About Glintmark 2...
          Check for Updates...
          ---
          System Info...
          ---
          Glintmark 2 Help, F1
          Glintmark 2 Learning Center)"));
    const QString above = "- " + m_home->path().section(u'/', 1, 1), catalog = DbManager::instance()->spec(DbManager::instance()->mountedCatalogs()[0]).name;
    QTRY_COMPARE(TestSupport::shown(*globals->mainWindow->organizeWindow()->toolBox()).replaceInStrings(above, "- (folders)").replaceInStrings(catalog, "(catalog)"), lines(R"(
        [Toggle Left Panel]
        {*Library | File System | Output}
        [Open or close: on]
        Catalogs
        [Show Subfolders]
        [Keep at the top of every tab]
        "" Search
        -* (catalog)
          - (folders)
        [Open or close: on]
        Metadata Browser
        [Keep at the top of every tab]
        [ ] Link to Catalogs
        [Refine] off
        - Color Label
        - Photo Info
        - IPTC
        - Keywords
        - Rating
        - Flag)"));
    QTRY_COMPARE(TestSupport::shown(*globals->mainWindow->statusBar()), lines(R"(
        2 selected of 3 image(s)
        (picture)
        photos
        IMG_0003.jpg
        X ---- Y ----
        [Color under the pointer. Click to choose how it is shown.]
        R
        ---
        G
        ---
        B
        ---
        L
        ---
        [Soft Proofing]
        [Toggle Multi-Image View]
        [Lock Position and Zoom: on]
        [Toggle Clipping Warning])"));
    const auto bars = [] {
        QStringList texts;
        for (const QToolBar *const bar : globals->mainWindow->findChildren<QToolBar *>())
            texts += TestSupport::shown(*bar);
        return texts;
    };
    QTRY_COMPARE(bars(), lines(R"(
        [Thumbnail View]
        [Standard View: on]
        [Image View]
        {*Name | Date | Rating | Label | Flag | Custom | Focal Length | Shutter Speed | F-Number | ISO | Flash | Metering Mode | White Balance Mode}
        [Sort Ascending or Descending]
        [Show Filter Tool]
        [0 Stars]
        [1 Star]
        [2 Stars]
        [3 Stars]
        [4 Stars]
        [5 Stars]
        [Red Label]
        [Flag as Pick]
        [Flag as Reject]
        [Clear Flag]
        [Rotate CCW]
        [Rotate CW]
        {*Main Layer}
        [Magnifier]
        [Slideshow]
        [Full Screen]
        (picture)
        160, 95…500
        (picture)
        [Pan: on]
        [Click White]
        [Crop]
        [Red Eye Removal]
        [Straightening]
        [Region Cursors You must create a Layer in order to add regions.]
        0, 0…6
        100%
        [Toggle 1:1]
        [Toggle Fit])"));

    const auto off = [&] {
        QStringList entries;
        for (const QString &entry : menus())
            if (entry.endsWith(" off"))
                entries += entry.chopped(4).trimmed();
        return entries;
    };
    action(ActionTable::ThumbnailViewMenu)->trigger(); // without a large picture
    QCOMPARE(off(), lines(R"(
        DNG Export
        Redo, Ctrl+Y
        [x] Pan, H
        [ ] Click White, I
        [ ] Crop, C
        [ ] Redeye
        [ ] Straightening, S
        [ ] Circle Region
        [ ] Polygon Region
        [ ] Curve Region
        [ ] Brush Region
        Save as RAW default...
        Save as camera default...
        Unstack, Ctrl+K
        Roll/Unroll Stack, Ctrl+Shift+K
        Increase Magnifier Zoom, Ctrl+Shift+=
        Decrease Magnifier Zoom, Ctrl+Shift+-
        Increase Magnifier Size, Alt+Shift+=
        Decrease Magnifier Size, Alt+Shift+-
        Zoom 1:1, Ctrl+Alt+0
        Toggle 1:1
        Zoom to Fit, Ctrl+0
        Toggle Fit
        Increase Zoom, Ctrl+=
        Decrease Zoom, Ctrl+-)"));
    action(ActionTable::StandardViewMenu)->trigger();

    // Without a photo, all commands that need one are disabled
    thumbs()->selectNone();
    QTRY_VERIFY(!hot());
    QCOMPARE(off(), lines(R"(
        Export Files, Ctrl+S
        Make a Copy
        Create a Web Gallery
        DNG Export
        New Batch Preset
        Import Selected Files..., Ctrl+Shift+I
        Quick Import of Selected Files
        Redo, Ctrl+Y
        Copy Image Settings, Ctrl+C
        Copy Selective Image Settings, Ctrl+Shift+C
        Paste Image Settings, Ctrl+V
        Paste to Active Version, Ctrl+Shift+V
        Deselect All, Ctrl+D
        Rotate 0°, Alt+I
        Rotate Left 90°, Alt+J
        Rotate 180°, Alt+K
        Rotate Right 90°, Alt+M
        Rotate CCW, Ctrl+[
        Rotate CW, Ctrl+]
        +1/10 Stop EV, Alt+X
        +1/2 Stop EV, Ctrl+Alt+Shift+X
        +1/3 Stop EV, Alt+Shift+X
        -1/10 Stop EV, Alt+Z
        -1/2 Stop EV, Ctrl+Alt+Shift+Z
        -1/3 Stop EV, Alt+Shift+Z
        Reset to 0 EV, Shift+Z
        +1 Tint, Ctrl+Shift+G
        -1 Tint, Ctrl+Shift+F
        +50 Temp, Ctrl+G
        -50 Temp, Ctrl+F
        Reset White Balance, Shift+F
        0 Stars, 0
        1 Star, 1
        2 Stars, 2
        3 Stars, 3
        4 Stars, 4
        5 Stars, 5
        No Label
        Red Label
        Yellow Label
        Green Label
        Blue Label
        Purple Label
        Flag as Pick, .
        Flag as Reject, ,
        Clear Flag, /
        Apply Initial Settings, Ctrl+Shift+R
        Apply Default Settings, Ctrl+R
        Reset All Settings, Ctrl+Alt+R
        Merge External Metadata
        Save as RAW default...
        Save as rendered default...
        Save as camera default...
        New Version from Current, Ins
        New Version from Master
        New Version from Import
        New Version from Defaults
        Remove Version, Del
        Rename Version, F2
        Show Master File Location
        Stack, K
        Unstack, Ctrl+K
        Roll/Unroll Stack, Ctrl+Shift+K
        Write standard XMP files
        Write Glintmark XMP files
        Rebuild Previews, Alt+P
        Increase Magnifier Zoom, Ctrl+Shift+=
        Decrease Magnifier Zoom, Ctrl+Shift+-
        Increase Magnifier Size, Alt+Shift+=
        Decrease Magnifier Size, Alt+Shift+-
        Zoom 1:1, Ctrl+Alt+0
        Toggle 1:1
        Zoom to Fit, Ctrl+0
        Toggle Fit
        Increase Zoom, Ctrl+=
        Decrease Zoom, Ctrl+-)"));
}

void WalkTest::whatIsTooBrightIsMarked()
{
    startWithPhotos(3);
    click(2);
    QTRY_VERIFY(isLarge(2));
    const auto middle = [] {
        QWidget *const picture = globals->mainWindow->organizeWindow()->viewer()->viewport();
        return picture->grab().toImage().pixelColor(picture->rect().center());
    };
    const QColor plain(62, 63, 169);
    QTRY_COMPARE(middle(), plain); // before that, the view shows the previous photo or a preview
    const auto warnAbove = [](int value) { Preferences::change([value](Preferences &preferences) { preferences.highlightWarn = value; }); };
    warnAbove(20);
    action(ActionTable::ToggleClippingWarning)->trigger();
    QTRY_VERIFY(middle() != plain);
    warnAbove(254);
    QTRY_COMPARE(middle(), plain);
    warnAbove(20);
    QTRY_VERIFY(middle() != plain);
    action(ActionTable::ToggleClippingWarning)->trigger();
    QTRY_COMPARE(middle(), plain);

    // The histogram marks the colour under the pointer
    const auto *const line = globals->mainWindow->findChild<HistogramWidget *>()->findChild<QFrame *>("line");
    QWidget *const picture = globals->mainWindow->organizeWindow()->viewer()->viewport();
    QVERIFY(line && line->isHidden());
    for (const QPoint by : {QPoint(5, 5), QPoint()})
        QTest::mouseMove(picture, picture->rect().center() + by);
    QTRY_VERIFY(!line->isHidden());
}

void WalkTest::theWholeProgramHasItsKeys()
{
    startWithPhotos(3);
    click(2);
    QTRY_VERIFY(isLarge(2));
    action(ActionTable::OpenPreferences)->setData("Cropping"); // other windows open this page
    action(ActionTable::OpenPreferences)->trigger();
    const QPointer<PreferencesDialog> preferences = m_frame->findChild<PreferencesDialog *>();
    QVERIFY(preferences && preferences->isVisible());
    QVERIFY(TestSupport::shown(*preferences).contains("-* Cropping"));
    preferences->reject();

    CursorModes &cursor = Desk::instance().cursor;
    ProgramKeys keys(globals->mainWindow);
    cursor.setCursorMode(CursorModes::CropMode);
    const auto *const settings = globals->mainWindow->findChild<QDockWidget *>("cropping.tool");
    QVERIFY(keys.isReady() && keys.isCropping() && settings->isVisible());
    QCOMPARE(m_frame->focusWidget(), globals->mainWindow->organizeWindow()->viewer()); // Delete keeps the photo then
    for (int use = 0; use < 2; ++use) {
        for (int repeated = 0; repeated < 2; ++repeated)
            keys.beginPanOverride();
        QVERIFY(!keys.isCropping());
        for (int repeated = 0; repeated < 2; ++repeated)
            keys.endPanOverride();
        QVERIFY(keys.isCropping());
    }
    CropEdits::setRect({60, 40, 300, 200});
    QTRY_VERIFY(Desk::instance().photo.options().get(Options::cropon));
    keys.cancelCrop();
    QVERIFY(!settings->isVisible());
    QCOMPARE(cursor.cursorMode(), CursorModes::PanMode);
    QTRY_VERIFY(!Desk::instance().photo.options().get(Options::cropon));

    // The desktop passes a photo to the program
    Desk::instance().views.setImageOnlyMode();
    QVERIFY(!thumbs()->isVisible());
    QVERIFY(keys.clearImageOnlyMode() && thumbs()->isVisible());
    keys.openFile(m_home->filePath("photos/IMG_0003.jpg"));
    QTRY_COMPARE(names().size(), 1);
}

void WalkTest::eachCommandDoesItsWork()
{
    QGuiApplication::clipboard()->clear();
    startWithPhotos(3);
    click(0);
    const auto state = [] { // the selected photos, the one being edited, and their brightness
        QStringList texts;
        for (int place = 0; place < 3; ++place) {
            const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(photo(place).id);
            const auto settings = version->settingsAsset()->valid() ? version->settingsAsset()->settings() : nullptr;
            const double exposure = settings ? settings->mainLayer()->options->get(Options::exposureval) : 0;
            const SelectionList &selection = Commander::the()->selection();
            texts += QString(selection.contains(photo(place).hid) ? "x" : "-") + (selection.hotness().hid == photo(place).hid ? "!" : "") + (exposure ? QString::number(exposure) : "");
        }
        return texts.join(' ');
    };
    using enum ActionTable::Actions;
    for (const auto &[id, expected] : {std::pair(NextImage, "- x! -"), {NextImage, "- - x!"}, {PreviousImage, "- x! -"}, {AddHalfStop, "- x!0.5 -"}, {CopySettings, "- x!0.5 -"},
                                       {PreviousImage, "x! -0.5 -"}, {PasteSettings, "x!0.5 -0.5 -"}, {Undo, "x! -0.5 -"}, {Redo, "x!0.5 -0.5 -"}, {Undo, "x! -0.5 -"},
                                       {SelectAll, "x! x0.5 x"}, {PasteToActive, "x!0.5 x0.5 x"}, {PasteSettings, "x!0.5 x0.5 x0.5"}, {DeselectAll, "-0.5 -0.5 -0.5"}}) {
        QTRY_VERIFY2(!Commander::the()->isBusy() && action(id)->isEnabled(), qPrintable(action(id)->text()));
        action(id)->trigger();
        QTRY_COMPARE(action(id)->text() + ": " + state(), action(id)->text() + ": " + expected);
        QTRY_VERIFY(id != CopySettings || Commander::the()->clipboardContainsSettings());
    }

    globals->mainWindow->organizeWindow()->viewer()->setFocus();
    action(NextImage)->trigger(); // the arrow keys then work in the thumbnails
    QCOMPARE(m_frame->focusWidget(), thumbs());

    const auto *const tools = globals->mainWindow->findChild<SettingsWindow *>();
    for (const auto &[id, isFloating] : {std::pair(FloatToolsPanel, true), {DockToolsPanel, false}}) {
        action(id)->trigger();
        QCOMPARE(tools->isFloating(), isFloating);
    }
    for (const auto &[id, name] : {std::pair(ShowTopToolBar, "TopToolBar"), {ShowThumbZoomBar, "ThumbZoomBar"}, {ShowImageToolBar, "ZoltriToolBar"}})
        for (const bool isHidden : {true, false}) {
            action(id)->trigger();
            QCOMPARE(globals->mainWindow->findChild<QToolBar *>(name)->isHidden(), isHidden);
        }

    click(1);
    QTRY_VERIFY(isHot(1));
    QStringList windows;
    for (const ActionTable::Actions id : {NewCatalog, OpenCatalog, OpenFile, ExportFiles, MakeACopy, CreateWebGallery, NewBatchPreset, Download, ImportFolder, ImportSelected, ImportKeywords,
                                          InstallPlugin, OpenPreferences, CopySelectiveSettings, SaveRenderedDefault, RenameVersion, MagnifierMenu, History, SlideshowMenu,
                                          FilterPanel, CheckForUpdates, SystemInfo}) {
        QTRY_VERIFY2(!Commander::the()->isBusy() && action(id)->isEnabled(), qPrintable(action(id)->text()));
        QString title;
        const auto close = [&](QWidget *window) {
            title = window->windowTitle();
            window->close();
        };
        QWidgetList before = QApplication::topLevelWidgets();
        before.removeIf([](const QWidget *window) { return !window->isVisible(); });
        const auto user = Answers::whenAsked(close);
        action(id)->trigger();
        TestSupport::waitFor([&] {
            for (QWidget *const window : QApplication::topLevelWidgets())
                if (title.isEmpty() && window->isVisible() && !before.contains(window))
                    close(window);
            return !title.isEmpty();
        });
        windows += action(id)->text() + ": " + title;
    }
    QCOMPARE(windows, TestSupport::lines(R"(
        New Catalog...: Create and Choose new Catalog Folder
        Open Catalog...: Open existing Catalog Folder
        Open File...: Select files to open
        Export Files: Export
        Make a Copy: Make a Copy
        Create a Web Gallery: Create Web Gallery
        New Batch Preset: Batch Settings
        Download...: Download
        Import Photos from Folder...: Select a folder containing photos that you want to import into a catalog.
        Import Selected Files...: Import Photos
        Import Keywords...: Select a list of keywords
        Install Plugin...: Install Plugin
        Preferences...: Preferences
        &Copy Selective Image Settings: Select Settings
        Save as rendered default...: Default Settings for JPEG and TIFF Files
        Rename Version: Rename Versions
        Magnifier: Magnifier
        History: History
        Slideshow...: Glintmark 2 Slideshow Settings
        Filter Panel: Filter
        &Check for Updates...: Check for Updates
        System Info...: System Info)"));

    // Another program gets a copy of the photo
    click(1);
    QTRY_VERIFY(isHot(1));
    ExternalEditor::instance()->editor.path = "/bin/true";
    ExternalEditor::instance()->action->trigger();
    QTRY_COMPARE(QDir(m_home->filePath("photos")).entryList({"*.tif"}), QStringList("IMG_0002_edit.tif"));

    // Imported photos go to the catalog whose folder is selected
    const QString folder = m_home->filePath("catalogs/Rome"), list = m_home->filePath("keywords.txt");
    QVERIFY(QDir().mkpath(folder) && SafeFile::write(list, "Trastevere"));
    const DbIndex rome = DbManager::instance()->open("Rome", "Rome", QUuid::createUuid(), folder, true, false, true);
    DbManager::instance()->mount(rome);
    globals->mainWindow->organizeWindow()->toolBox()->dbView()->forceSelection({{rome, 1}});
    Answers::path(m_home->filePath("photos"));
    action(ImportFolder)->trigger();
    auto *const import = m_frame->findChild<ImportDialog *>();
    QVERIFY(import && TestSupport::shown(*import).contains("[Rome]"));
    import->reject();
    action(ImportKeywords)->trigger();
    Answers::path(list);
    const auto isKnown = [rome] {
        BSqlQuery query(rome, false);
        return query.exec("SELECT 1 FROM MetaData WHERE path LIKE '%;Keywords;Trastevere'") && query.next();
    };
    QTRY_VERIFY(isKnown());
}

/// Panes can be beside or above each other, with widths chosen by the user.
void WalkTest::panesStandAsTheUserWants()
{
    startWithPhotos(2);
    const auto panes = [] { // with their widths, from left to right, then from top to bottom
        UberWindow *const window = globals->mainWindow->organizeWindow();
        QMap<std::pair<int, int>, QString> byPlace;
        for (const auto &[name, pane] : {std::pair<const char *, QWidget *>("tools", window->toolBox()), {"thumbnails", thumbs()}, {"picture", window->viewer()}})
            if (pane->isVisible())
                byPlace[{pane->mapTo(window, QPoint()).x(), pane->mapTo(window, QPoint()).y()}] = QString("%1 %2").arg(name).arg(pane->width());
        return QStringList(byPlace.values()).join(", ");
    };
    const auto menuOf = [](const char *bar, const char *entry = "") {
        auto *const widget = globals->mainWindow->findChild<QWidget *>(bar);
        QMenu *const menu = widget->findChild<QMenu *>(QString(), Qt::FindDirectChildrenOnly);
        emit widget->customContextMenuRequested({});
        const QString texts = TestSupport::shown(*menu).join(u'|');
        for (QAction *const action : menu->actions())
            if (action->text() == entry)
                action->trigger();
        menu->close();
        return texts;
    };
    QCOMPARE(panes(), "tools 281, picture 648, thumbnails 648");
    QCOMPARE(menuOf("ZoltriToolBar"), "---|Toggle Orientation, Ctrl+L|Reset Panels");
    action(ActionTable::ToggleOrientation)->trigger();
    QCOMPARE(panes(), "tools 281, thumbnails 179, picture 480");
    QCOMPARE(menuOf("ThumbZoomBar", "Move panel right"), "Move panel left off|Move panel right|---|Toggle Orientation, Ctrl+L|Reset Panels");
    QCOMPARE(panes(), "tools 281, picture 480, thumbnails 179");
    QCOMPARE(menuOf("ZoltriToolBar", "Move panel right"), "Move panel left off|Move panel right|---|Toggle Orientation, Ctrl+L|Reset Panels");
    QCOMPARE(panes(), "tools 281, thumbnails 179, picture 480");
    menuOf("ZoltriToolBar", "Move panel left");
    // Like dragging the handle between them.
    globals->mainWindow->organizeWindow()->findChild<QSplitter *>()->setSizes({330, 600});
    QCOMPARE(panes(), "tools 330, picture 431, thumbnails 179");
    action(ActionTable::ToggleOrientation)->trigger();
    QCOMPARE(panes(), "tools 330, picture 599, thumbnails 599");
    action(ActionTable::ImageViewMenu)->trigger();
    QCOMPARE(panes(), "tools 330, picture 599");
    QCOMPARE(m_frame->focusWidget(), globals->mainWindow->organizeWindow()->viewer()); // so that it receives keys
    action(ActionTable::ThumbnailViewMenu)->trigger();
    QCOMPARE(panes(), "tools 330, thumbnails 599");
    QCOMPARE(m_frame->focusWidget(), thumbs());
    action(ActionTable::StandardViewMenu)->trigger();
    auto *const handle = globals->mainWindow->organizeWindow()->findChild<QSplitter *>();
    handle->setSizes({340, 589});
    action(ActionTable::ToggleBothPanels)->trigger();
    QTRY_COMPARE(panes(), "tools 27, picture 1206, thumbnails 1206");
    action(ActionTable::ToggleBothPanels)->trigger();
    QTRY_COMPARE(panes(), "tools 340, picture 589, thumbnails 589");
    handle->setSizes({330, 599});
    action(ActionTable::ToggleOrientation)->trigger();
    QTRY_COMPARE(panes(), "tools 330, picture 431, thumbnails 179");
    thumbs()->setThumbSize(222); // like the mouse wheel
    QCOMPARE(globals->mainWindow->findChild<ThumbZoomBar *>()->slider()->value(), 222);
    const auto switches = [] { return QList{action(ActionTable::LockZoom)->isChecked(), action(ActionTable::ToggleMultiView)->isChecked()}; };
    const QList<bool> before = switches();
    action(ActionTable::LockZoom)->trigger();
    action(ActionTable::ToggleMultiView)->trigger();
    action(ActionTable::ImageViewMenu)->trigger(); // doesn't change the stored widths of the other panes
    Desk::instance().cursor.setCursorMode(CursorModes::CropMode); // nor does the panel of a tool
    globals->settings.setValue("Preferences/lastSelectedPrefRow", 3);
    QVERIFY(closeWindow());
    end();
    start();
    QTRY_COMPARE(panes(), "tools 330, picture 431, thumbnails 179");
    QVERIFY(globals->mainWindow->findChild<QDockWidget *>("cropping.tool")->isHidden());
    QCOMPARE(switches(), (QList{!before[0], !before[1]}));
    QCOMPARE(globals->settings.value("Preferences/lastSelectedPrefRow").toInt(), 0); // each start shows the first page
    menuOf("ZoltriToolBar", "Reset Panels");
    QTRY_COMPARE(panes(), "tools 281, thumbnails 179, picture 480");
}

/// By words, in the folders of a catalog, by metadata, and on the disk.
void WalkTest::photosAreFoundAgain()
{
    makePhotos(3, "photos/land");
    makePhotos(2, "photos/sea");
    start();
    importPhotos("photos/land", "Hills,Trees");
    QTRY_COMPARE(names().size(), 3);
    importPhotos("photos/sea", "Sea");
    QTRY_COMPARE(names().size(), 5);
    const auto box = [] { return globals->mainWindow->organizeWindow()->toolBox(); };
    const auto follow = [](const char *link) { emit globals->mainWindow->organizeWindow()->findChild<QLabel *>("EmptyHint")->linkActivated(link); };
    const auto showAll = [] { emit globals->mainWindow->organizeWindow()->findChild<QLabel *>("LockedMetadata")->linkActivated({}); };
    const auto search = [&](const char *words) {
        box()->searchWidget()->setFocus();
        box()->searchWidget()->selectAll();
        *words ? QTest::keyClicks(box()->searchWidget(), words) : QTest::keyClick(box()->searchWidget(), Qt::Key_Delete);
        QTest::keyClick(box()->searchWidget(), Qt::Key_Return);
    };
    const auto find = [](const QTreeView *tree, const QString &row) {
        const QAbstractItemModel &model = *tree->model();
        return model.match(model.index(0, 0), Qt::DisplayRole, row, 1, Qt::MatchStartsWith | Qt::MatchRecursive).value(0);
    };
    const auto choose = [&](QTreeView *tree, const QString &row) {
        const QModelIndex index = find(tree, row);
        tree->expand(index.parent());
        tree->scrollTo(index);
        QTest::mouseClick(tree->viewport(), Qt::LeftButton, {}, tree->visualRect(index).center());
    };
    const auto hasFolders = [&] { // folders are read when they are expanded
        box()->dbView()->expandAll();
        return find(box()->dbView(), "land").isValid() && find(box()->dbView(), "sea").isValid();
    };
    QTRY_VERIFY(hasFolders());
    const QString locked = "Only photos with Keywords: Trees are shown. Show all", all = "land1 sea1 land2 sea2 land3", none = "There are no photos directly in this folder. ";
    const std::pair<std::function<void()>, QString> steps[] = {
        {[&] { search("sea"); }, "Library:  \"sea\": sea1 sea2"},
        {[&] { search("sea hills"); }, "Library:  \"sea hills\": " + all},
        {[&] { search("desert"); }, "Library:  \"desert\": No photos match your search."},
        {[&] { search(""); }, "Library: (catalog) \"\": " + all},
        {[&] { choose(box()->dbView(), "land"); }, "Library: land \"\": land1 land2 land3"},
        {[&] { choose(box()->dbView(), "...photos"); }, "Library: ...photos \"\": " + none + "Show the photos in its subfolders"},
        {[&] { follow("subfolders"); }, "Library: ...photos \"\": " + all},
        {[&] { search("trees"); }, "Library:  \"trees\": land1 land2 land3"},
        {[&] { choose(box()->dbView(), "sea"); }, "Library: sea \"\": sea1 sea2"}, // all photos of the folder
        {[&] { search("hills"); }, "Library:  \"hills\": land1 land2 land3"},
        {[&] { choose(box()->metaBrowser()->view(), "Trees"); }, "Library: Trees (3) \"\": land1 land2 land3"},
        {[&] { box()->metaBrowser()->doRefine(); }, "Library:  \"\": land1 land2 land3" + locked},
        {[&] { choose(box()->dbView(), "sea"); }, "Library: sea \"\": " + locked},
        {[&] { globals->mainWindow->organizeWindow()->showFolder(m_home->filePath("photos")); }, "File System: photos \"\": " + none + "Choose one of the folders below it."},
        {[&] { globals->mainWindow->organizeWindow()->showFolder(m_home->filePath("photos/sea")); }, "File System: sea \"\": sea1 sea2"},
        {[&] { box()->setCurrentTab(0), choose(box()->dbView(), "land"); }, "Library: land \"\": land1 land2 land3" + locked},
        {showAll, "Library: land \"\": land1 land2 land3"},
        {[&] { choose(box()->metaBrowser()->view(), "Trees"); }, "Library: Trees (3) \"\": land1 land2 land3"},
        {[&] { box()->metaBrowser()->doRefine(); }, "Library:  \"\": land1 land2 land3" + locked},
        {showAll, "Library: (catalog) \"\": " + all}};
    const QString first = steps[3].second;
    QCOMPARE(browsed(), first);
    BrowseMetaView &metadata = *box()->metaBrowser()->view();
    metadata.expand(metadata.metaModel()->index(";Keywords"));
    QTRY_VERIFY(metadata.metaModel()->index(";Keywords;Trees").isValid());
    for (const auto &[step, expected] : steps) {
        step();
        QTRY_COMPARE(browsed(), expected);
    }
    for (qsizetype step = std::size(steps) - 2; step >= -1; --step) {
        Commander::the()->undo();
        QTRY_COMPARE(browsed(), step < 0 ? first : steps[step].second);
    }
    for (const auto &[step, expected] : steps) {
        Commander::the()->redo();
        QTRY_COMPARE(browsed(), expected);
    }
}

void WalkTest::filesAreOpenedFromElsewhere()
{
    makePhotos(3, "photos/land");
    makePhotos(2, "photos/sea");
    start();
    const auto showSea = [this] {
        globals->mainWindow->organizeWindow()->showFolder(m_home->filePath("photos/sea"));
        QTRY_COMPARE(browsed(), "File System: sea \"\": sea1 sea2");
    };
    showSea();
    QMimeData dropped;
    dropped.setUrls({QUrl::fromLocalFile(m_home->filePath("photos/sea/IMG_0002.jpg")), QUrl::fromLocalFile(m_home->filePath("photos/land/IMG_0001.jpg"))});
    QDragEnterEvent enter({300, 300}, Qt::MoveAction | Qt::CopyAction, &dropped, Qt::LeftButton, {});
    QApplication::sendEvent(globals->mainWindow, &enter);
    QCOMPARE(enter.dropAction(), Qt::CopyAction); // with a move, the file manager would delete the files
    dropped.setText(dropped.urls().first().toString()); // a text field would take this
    auto *const keywords = globals->mainWindow->findChild<QTextEdit *>("KeywordTextEdit");
    QVERIFY(TestSupport::drop(keywords->viewport(), {5, 5}, dropped, Qt::MoveAction | Qt::CopyAction));
    const QString opened = "File System:  \"\": land1 sea2";
    QTRY_COMPARE(browsed(), opened);
    QTRY_VERIFY(isHot(1)); // the first of the photos

    showSea();
    action(ActionTable::RecentFiles)->trigger();
    QTRY_COMPARE(browsed(), opened);
    QFile damaged(m_home->filePath("photos/land/IMG_0003.jpg"));
    QVERIFY(damaged.resize(damaged.size() / 2));
    m_frame->showMinimized();
    // Passed on by a second start of the program.
    globals->mainWindow->openSig(m_home->filePath("photos/land/IMG_0003.jpg") + "||" + m_home->filePath("go||ne.jpg"));
    QVERIFY(!m_frame->isMinimized());
    QTRY_VERIFY(QApplication::activeModalWidget());
    QCOMPARE(TestSupport::shown(*QApplication::activeModalWidget()).join('|').remove(m_home->path()),
             "(picture)|These files can't be opened: /go||ne.jpg: The file doesn't exist.|[OK]");
    QApplication::activeModalWidget()->close();
    QTRY_COMPARE(browsed(), "File System:  \"\": land1 sea2 land3");
    QTRY_VERIFY(isHot(2));
    QTRY_VERIFY(TestSupport::shown(*globals->mainWindow->statusBar()).contains("The file is damaged: a part of the picture is missing."));
    QVERIFY(closeWindow());
    end();
    start();
    QTRY_COMPARE(browsed(), "File System: sea \"\": sea1 sea2"); // the last folder that was shown
}

void WalkTest::foldersOfTheDiskAreFollowed()
{
    makePhotos(2, "photos/sea");
    start();
    UberWindow &window = *globals->mainWindow->organizeWindow();
    const QDir sea(m_home->filePath("photos/sea"));
    window.showFolder(sea.path());
    QTRY_COMPARE(browsed(), "File System: sea \"\": sea1 sea2");
    QVERIFY(QFile::copy(sea.filePath("IMG_0002.jpg"), sea.filePath("IMG_0003.jpg")));
    QEvent back(QEvent::WindowActivate); // the user returns from another program
    QApplication::sendEvent(&window, &back);
    QTRY_COMPARE(browsed(), "File System: sea \"\": sea1 sea2 sea3");
    const QDir lake(m_home->filePath("photos/lake")); // also after renaming it
    Commander::the()->push(new DirViewRenameFolderCommand(sea.path(), lake.path()));
    QTRY_COMPARE(browsed(), "File System: lake \"\": lake1 lake2 lake3");
    QVERIFY(QFile::copy(lake.filePath("IMG_0002.jpg"), lake.filePath("IMG_0004.jpg")));
    QApplication::sendEvent(&window, &back);
    QTRY_COMPARE(browsed(), "File System: lake \"\": lake1 lake2 lake3 lake4");
    Commander::the()->undo();
    QTRY_COMPARE(browsed(), "File System: sea \"\": sea1 sea2 sea3 sea4");
    QVERIFY(QFile::copy(sea.filePath("IMG_0002.jpg"), sea.filePath("IMG_0005.jpg")));
    action(ActionTable::RefreshFileSystem)->trigger();
    QTRY_COMPARE(browsed(), "File System: sea \"\": sea1 sea2 sea3 sea4 sea5");
    QVERIFY(QFile::copy(sea.filePath("IMG_0002.jpg"), sea.filePath("IMG_0006.jpg")));
    emit QueueHub::instance()->changed(QueueHub::instance()->batchQueues().first()); // as if a batch had been completed
    QTRY_COMPARE(browsed(), "File System: sea \"\": sea1 sea2 sea3 sea4 sea5 sea6");

    // Another card contains other photos, although it is mounted in the same place
    const QString slot = m_home->filePath("card");
    for (const int count : {2, 3}) {
        const SmallDisk card(slot, 4);
        if (!card.isMounted())
            break;
        makePhotos(count, "card");
        if (count == 2)
            window.showFolder(slot);
        else
            QApplication::sendEvent(&window, &back);
        QTRY_COMPARE(browsed(), QString("File System: card \"\": card1 card2") + (count == 3 ? " card3" : ""));
    }
    window.showFolder(sea.path());
    QTRY_COMPARE(browsed(), "File System: sea \"\": sea1 sea2 sea3 sea4 sea5 sea6");
    QVERIFY(QFile::copy(sea.filePath("IMG_0002.jpg"), sea.filePath("IMG_0007.jpg")));
    action(ActionTable::RefreshFileSystem)->trigger();
    // While the program searches for its photos.
    Commander::the()->push(new DirViewRenameFolderCommand(sea.path(), lake.path()));
    QTRY_COMPARE(browsed(), "File System: lake \"\": lake1 lake2 lake3 lake4 lake5 lake6 lake7");
    Commander::the()->undo();
    QTRY_COMPARE(browsed(), "File System: sea \"\": sea1 sea2 sea3 sea4 sea5 sea6 sea7");

    // Changes of a photo by other programs are shown
    const auto colour = [](int place) {
        thumbs()->ensureVisible(photo(place).hid);
        return thumbs()->viewport()->grab().toImage().pixelColor(thumbs()->cellOf(photo(place).hid).center());
    };
    QTRY_VERIFY(colour(1).blue() > colour(1).red());
    click(1);
    const auto large = [] {
        QWidget *const picture = globals->mainWindow->organizeWindow()->viewer()->viewport();
        return picture->grab().toImage().pixelColor(picture->rect().center());
    };
    QTRY_VERIFY(hot() && hot()->version()->dbId() == photo(1).id && large().blue() > large().red());
    QImage edited(400, 600, QImage::Format_RGB32);
    edited.fill(QColor(200, 30, 40));
    QVERIFY(edited.save(sea.filePath("IMG_0002.jpg"), "JPG", 90));
    QTRY_VERIFY(colour(1).red() > 150 && large().red() > 150);
}

/// If the user closes the program during an import, it asks, and completes the import at the next start.
void WalkTest::workGoesOnAtTheNextStart()
{
    constexpr int count = 300; // with fewer, an import can end before it is noticed
    start();
    for (const char *const answer : {"&No", "&Yes"}) {
        const QString folder = "photos/" + QString(answer).mid(1);
        makePhotos(count, folder);
        importPhotos(folder);
        QTRY_VERIFY(ImportManager::instance()->isImporting());
        QStringList question;
        Answers::next([&](QWidget *window) {
            question = TestSupport::shown(*window);
            Answers::press(*window, answer);
        });
        globals->restartZoltri();
        const bool isLeft = answer == QString("&Yes");
        QTRY_COMPARE(m_frame->isVisible(), !isLeft);
        QCOMPARE(globals->restartWanted, isLeft);
        QCOMPARE(question, TestSupport::lines(R"(
            (picture)
            Glintmark is still processing your images. Unfinished work continues the next time Glintmark starts. Don't erase any memory card before all is complete. Are you sure you want to quit?
            [&Yes]
            [&No])"));
    }
    end();
    start();
    QTRY_COMPARE(names().size(), 2 * count);

    // The latest stars are in the sidecar immediately, for backups and other computers
    const QString file = CatalogTables::instance().masterFileTable.getItem(CatalogTables::instance().versionTable.getMasterID(photo(0).id)).filePath();
    click(0);
    QTRY_VERIFY(isHot(0));
    QTest::keyClick(thumbs(), Qt::Key_4);
    QTRY_COMPARE(int(photo(0).rating), 4);
    CatalogTables::instance().bXmpExportTable.grab(1); // as if it were being written
    end();
    QVERIFY(QFile::exists(file + ".xmp"));

    // Also if another computer has just changed the sidecar, whose changes are kept
    start();
    QTRY_COMPARE(names().size(), 2 * count);
    click(0);
    QTRY_VERIFY(isHot(0));
    QTest::keyClick(thumbs(), Qt::Key_5);
    QTRY_COMPARE(int(photo(0).rating), 5);
    {
        MasterSidecar theirs = *MasterSidecar::of(file);
        Settings labelled = theirs.version(0)->settings;
        labelled.mainLayer()->options->set(Options::label, 3);
        theirs.setVersion(0, "theirs", labelled);
        QVERIFY(SafeFile::write(file + ".xmp", theirs.serialize()));
    }
    end();
    const QByteArray written = contentOf(file + ".xmp");
    QVERIFY(written.contains("zopt:rating=\"5\"") && written.contains("zopt:label=\"3\""));
}

/// The same for files that are being made, from selected photos and from a folder that isn't in any catalog.
void WalkTest::exportsGoOnAtTheNextStart()
{
    constexpr int count = 60;
    makePhotos(count);
    makePhotos(count, "card");
    start();
    importPhotos();
    QTRY_COMPARE(names().size(), count);
    const QDir out(m_home->filePath("out"));
    auto *const web = new BatchQueue("Web");
    web->setFilePath(BatchQueue::buildFilename("Web"));
    web->dstDirMode = BatchQueue::Fixed;
    web->dstDir = out.path();
    web->outputs.push_back(OutputFormat::make(OutputFormat::File));
    PrintQueue album("Album"); // read at the next start
    album.setFilePath(PrintQueue::buildFilename("Album"));
    album.fileName = m_home->filePath("album.pdf");
    album.format.layout = PageFormat::NxM;
    album.format.nxm.columns = album.format.nxm.rows = 1;
    album.format.dpi = 72;
    QVERIFY(web->saveQueue() && album.saveQueue());
    QueueHub::instance()->add(web);
    action(ActionTable::SelectAll)->trigger();
    QTRY_COMPARE(selectedEntries().size(), count);
    QueueKind::batch().send(web, selectedEntries());
    QPointer<BatchQueue> ofFolder;
    bool isRead = false;
    connect(QueueHub::instance(), &QueueHub::added, this, [&](Queue *queue) { ofFolder = qobject_cast<BatchQueue *>(queue), isRead = true; });
    QueueKind::batch().sendFolder(web, m_home->filePath("card"), true);
    const auto made = [&] { return out.entryList({"*.jpg"}, QDir::Files).size(); };
    // All photos were sent, but perhaps not stored yet.
    QTRY_VERIFY(made() > 0 && isRead && (!ofFolder || !ofFolder->awaitsAnImport()));
    QString question;
    const auto close = [&] {
        const auto user = Answers::whenAsked([&](QWidget *window) {
            question = TestSupport::shown(*window)[1];
            Answers::press(*window, "&Yes");
        });
        const bool isClosed = m_frame->close();
        end();
        return isClosed;
    };
    QVERIFY(close());
    QCOMPARE(question, "Glintmark is still processing your images. Unfinished work continues the next time Glintmark starts. Don't erase any memory card before all is complete. Are you sure you want to quit?");
    start();
    QTRY_COMPARE(made(), 2 * count);
    QTRY_VERIFY(!ImportManager::instance()->isImporting() && !BatchControllerAsset::instance()->isBusy());
    QCOMPARE(made(), 2 * count); // none of them was made twice
    click(0); // a photo that was sent at the last moment isn't lost, either
    QTRY_COMPARE(selectedEntries().size(), 1);
    QueueKind::batch().send(QueueKind::batch().queues()[0], selectedEntries());
    QVERIFY(close());
    start();
    QTRY_COMPARE(made(), 2 * count + 1);
    QTRY_VERIFY(!BatchControllerAsset::instance()->isBusy());

    // A print job is cancelled at the end of the program, and its completed pages are kept
    QCOMPARE(QueueKind::print().queues().size(), 1);
    auto *const print = static_cast<PrintQueue *>(QueueKind::print().queues()[0]);
    QTRY_COMPARE(names().size(), count);
    action(ActionTable::SelectAll)->trigger();
    QTRY_COMPARE(selectedEntries().size(), count);
    QueueKind::print().send(print, selectedEntries());
    QTRY_COMPARE(print->items().size(), count);
    print->hitPrintButton();
    QTRY_VERIFY(print->completedCount() > 0);
    QVERIFY(close());
    QCOMPARE(question, "Glintmark 2 is still processing your images. Quitting Glintmark will end all processing. Are you sure you want to quit?");
    QFile pages(m_home->filePath("album.pdf"));
    QVERIFY(pages.open(QIODevice::ReadOnly) && pages.readAll().contains("/Count "));
}

GLINTMARK_TEST(WalkTest)
#include "WalkTest.moc"
