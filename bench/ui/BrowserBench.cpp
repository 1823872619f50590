// Measures how long the user waits for the browser, in milliseconds: with a folder of 2,000 new photos, with the same
// folder again, and with 500,000 entries, also during an import. Previews are made meanwhile.
#include "support/BenchCatalog.h"

#include "Asset/import/FolderImportAsset.h"
#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "batch/queues/QueuesAfterImport.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/parallel/ParallelLoop.h"
#include "ui/desk/Desk.h"
#include "ui/desk/SortFields.h"
#include "ui/thumbnails/view/ThumbView.h"

#include <benchmark/benchmark.h>

#include <QApplication>
#include <QElapsedTimer>
#include <QMouseEvent>
#include <QScrollBar>
#include <QThread>

// Plays a session with the browser in one long benchmark whose steps build on each other. It
// imports a folder and waits for the photos to appear, opens them again in a new view, multiplies
// the catalog to 500,000 entries, then sorts, clicks, selects and scrolls, at last during a second
// import. Results are read from the screen: waitFor looks at single pixels, turnsUntil times the
// turns of the event loop, and slowest times an action with its repaint. The numbers and letters
// at the start of the counters' names keep them in this order.
static constexpr int photoCount = 2000;
static constexpr DbIndex catalog = BenchCatalog::catalog;

static void makePhotos(const QString &folder)
{
    QDir().mkpath(folder);
    parallelItems(photoCount, [&](int number) {
        QImage picture(900, 600, QImage::Format_RGB32);
        // Green is 100 + x / 8, so from 100 to 212, which waitFor recognizes by its limit of 90.
        // The rest leaves room for losses of the JPEG compression. Red and blue also depend on the
        // number, so that the photos differ.
        for (int y = 0; y < picture.height(); ++y)
            for (int x = 0; x < picture.width(); ++x)
                reinterpret_cast<QRgb *>(picture.scanLine(y))[x] = qRgb(100 + (x * y + number) % 100, 100 + x / 8, 100 + number % 100);
        // Number 7 becomes IMG_0007.jpg. Each item writes its own file, so the threads don't meet.
        picture.save(folder + QStringLiteral("/IMG_%1.jpg").arg(number, 4, 10, QLatin1Char('0')), "JPG", 85);
    });
}

/// Waits until a photo is visible at `place`.
static double waitFor(const ThumbView &view, QPoint place, const QElapsedTimer &timer)
{
    // After a minute it gives up and returns the time all the same, so a result of about 60,000
    // means that no photo appeared.
    while (timer.elapsed() < 60'000) {
        QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
        // Grabbing renders this one pixel as the view would paint it now. Anything darker in green
        // than 90 counts as not yet a photo.
        if (view.viewport()->grab(QRect(place, QSize(1, 1))).toImage().pixelColor(0, 0).green() >= 90)
            break;
    }
    return double(timer.nsecsElapsed()) / 1e6;
}

static void importFolder(const QString &folder)
{
    ImportSettings settings;
    settings.moveCopy = ImportSettings::AddInPlace;
    settings.importPath = folder;
    settings.libraryID = 1;
    settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
    const QUuid job = QUuid::createUuid();
    // This only enters the job. The import itself goes on while the callers process events, and
    // isImported tells when no job is left.
    CatalogTables::instance().importJobTable.createJob({job, 0, DbManager::instance()->guid(catalog), false, settings.toString()}, job);
}

static bool isImported() { return CatalogTables::instance().importJobTable.jobs(-1).isEmpty(); }

/// Returns how long the event loop is blocked until `isDone`: the maximum, and the 99th percentile.
static std::pair<double, double> turnsUntil(const std::function<bool()> &isDone, const std::function<void(int)> &act = {})
{
    std::vector<double> turns;
    QElapsedTimer all, turn;
    all.start();
    // isDone and the time limit are checked on each 50th turn only, because isDone may query the
    // database. If the work ends at turn 60, the loop stops at 100.
    for (int i = 0; i % 50 || (all.elapsed() < 60'000 && !isDone()); ++i) {
        turn.start();
        if (act)
            act(i);
        QCoreApplication::processEvents();
        // Stored before the pause, so that the half millisecond of sleep doesn't count as
        // blocking.
        turns.push_back(double(turn.nsecsElapsed()) / 1e6);
        QThread::usleep(500);
    }
    std::ranges::sort(turns);
    // Of 1000 sorted turns, the second value is the one at index 990. With only 50 turns it is
    // index 49, the same as the maximum.
    return turns.empty() ? std::pair(0.0, 0.0) : std::pair(turns.back(), turns[turns.size() * 99 / 100]);
}

static void showAll()
{
    const AssetPtr<NContainerAsset> all(new NContainerAsset);
    all->initialize({}, QList<DbID>{{catalog, 1}}, true);
    all->reinitialized();
    // Given to the browser last, when the container has its contents.
    Desk::instance().browser.setContainer(all);
}

static double slowest(ThumbView &view, int times, const std::function<void(int)> &act)
{
    double slowest = 0;
    for (int i = 0; i < times; ++i) {
        QElapsedTimer timer;
        timer.start();
        act(i);
        // repaint() paints at once, unlike update(), so the time includes the painting.
        view.viewport()->repaint();
        slowest = std::max(slowest, double(timer.nsecsElapsed()) / 1e6);
        // Events that the action left behind are handled outside the timing and don't burden the
        // next one.
        QCoreApplication::processEvents();
    }
    return slowest;
}

static void browse(benchmark::State &state)
{
    // Qt reads this when the application is created, so it must be set before.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    int argumentCount = 1;
    char program[] = "bench", *arguments[] = {program, nullptr};
    // Destroyed before exit(), because its input devices can't be destroyed any more then.
    QApplication application(argumentCount, arguments);
    // Declared after the application, so that it finds that one instead of creating its own, and
    // is destroyed before it.
    const BenchCatalog user;
    const QString folder = user.file("photos");
    const QString more = user.file("more");
    makePhotos(folder);
    makePhotos(more);
    QueuesAfterImport::install();
    PreviewManager::instance()->init();
    ImportManager::instance()->init();

    for (auto _ : state) {
        auto view = std::make_unique<ThumbView>();
        view->setThumbSize(160);
        view->resize(1300, 900);
        view->show();
        // Points in the first thumbnail and in the one 6 columns and 4 rows further, at steps of
        // 164 pixels: (1068, 740), still within the view of 1300 × 900.
        const QPoint first(84, 84), last(84 + 6 * 164, 84 + 4 * 164);
        QElapsedTimer timer;
        // Started before the import, so the first two results include finding and reading the
        // photos.
        timer.start();
        importFolder(folder);
        showAll();
        state.counters["1 new: first"] = waitFor(*view, first, timer);
        state.counters["2 new: screen full"] = waitFor(*view, last, timer);
        // Covers only the rest of the import, after the screen is full.
        state.counters["3 longest turn meanwhile"] = turnsUntil(isImported).first;

        Desk::instance().browser.setContainer(nullptr);
        // A new view, so that nothing painted by the first one can be mistaken for a fresh result.
        view = std::make_unique<ThumbView>();
        view->setThumbSize(160);
        view->resize(1300, 900);
        view->show();
        timer.restart();
        showAll();
        state.counters["4 seen: first"] = waitFor(*view, first, timer);
        state.counters["5 seen: screen full"] = waitFor(*view, last, timer);

        {
            BSqlQuery query(catalog, true);
            query.connection->transaction();
            // Adds 249 copies of each of the 2,000 photos, which makes 250 × 2,000 = 500,000. Copy
            // i has its id raised by i * 1000000, so version 7 gets 1000007 to 249000007, and the
            // copied container rows point to these. The rows are first put into temporary tables,
            // so that the inserts don't read what they add. A failed statement ends the program.
            for (const char *sql : {
                     "CREATE TEMP TABLE N AS WITH RECURSIVE N(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM N WHERE i < 249) SELECT i FROM N",
                     "CREATE TEMP TABLE V AS SELECT * FROM Version", "CREATE TEMP TABLE C AS SELECT * FROM Container WHERE childID IN (SELECT id FROM V)",
                     "INSERT INTO Version (id, masterID, thumbID, settingID, importSettingID, name, rating, label, tag, sortdate, remove, uuid) SELECT id + "
                     "i * 1000000, masterID, thumbID, settingID, importSettingID, name, rating, label, tag, sortdate, remove, uuid FROM V, N",
                     "INSERT INTO Container (id, childID, userOrder, name, type, master, isStack, remove) SELECT id, childID + i * 1000000, userOrder, name, "
                     "type, master, isStack, remove FROM C, N",
                     "DROP TABLE N", "DROP TABLE V", "DROP TABLE C"})
                if (!query.exec(QLatin1String(sql)))
                    qFatal("%s", sql);
            query.commit();
        }
        Desk::instance().browser.setContainer(nullptr);
        ThumbFilter &browser = Desk::instance().browser;
        QElapsedTimer quiet;
        QObject::connect(&browser, &ThumbFilter::containerChanged, view.get(), [&] { quiet.start(); });
        timer.restart();
        showAll();
        double laidOut = 0;
        const double arriving = turnsUntil([&] {
            // Keeps the first time at which all 500,000 positions are there. The loop goes on
            // until the browser has reported no change for a second.
            if (!laidOut && view->positions().count() == 250 * photoCount)
                laidOut = double(timer.nsecsElapsed()) / 1e6;
            return laidOut && quiet.elapsed() > 1000; // the sizes of all pictures are known by then
        }).first;
        state.counters["6 500,000: laid out"] = laidOut;
        state.counters["6 longest turn meanwhile"] = arriving;
        const auto order = [&](int field) {
            const auto before = browser.list();
            timer.restart();
            browser.setSort1(field);
            // The new order arrives later, while events are processed, and is noticed by a list
            // that differs from the one before.
            while (browser.list() == before && timer.elapsed() < 60'000)
                QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
            return double(timer.nsecsElapsed()) / 1e6;
        };
        state.counters["6 another order"] = order(SortFields::Date);
        MetaTableItem iso;
        iso.path = QStringLiteral("Root of All Meta;EXIF;ISO");
        CatalogTables::instance().metaDataTable.addPath(iso, catalog);
        // Gives the versions values from 0 to 800 in steps of 100: id 14 gets 14 % 9 * 100 = 500.
        // Many equal values are spread over the whole list.
        BSqlQuery(catalog, true).exec(QStringLiteral("INSERT INTO Browse (id, childID, value, remove) SELECT ?, id, id % 9 * 100, 0 FROM Version"), {iso.id.id});
        // Sort fields are chosen by their position, so the field is searched by the last part of
        // the path, "ISO".
        state.counters["6 by ISO"] = order(int(std::ranges::find(SortFields::all(), iso.path.section(u';', -1), &SortField::value) - SortFields::all().begin()));
        const auto click = [&](int photo, Qt::KeyboardModifiers modifiers) {
            const QPointF place = view->cellOf(view->positions().entry(photo)->hid).center();
            for (const QEvent::Type type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
                QMouseEvent event(type, place, view->viewport()->mapToGlobal(place), Qt::LeftButton, Qt::LeftButton, modifiers);
                // sendEvent returns after the event is handled, so slowest times the whole
                // reaction to the click.
                QCoreApplication::sendEvent(view->viewport(), &event);
            }
        };
        state.counters["7 click"] = slowest(*view, 20, [&](int i) { click(i, {}); });
        state.counters["8 select all"] = slowest(*view, 1, [&](int) { view->selectAll(); });
        // Needs the selection from the step before: each click is made with all entries selected.
        state.counters["9 click, all selected"] = slowest(*view, 5, [&](int i) { click(i, Qt::ControlModifier); });
        // Sizes from 170 to 179, each different from the last, so that no call leaves the layout
        // as it is.
        state.counters["a size changed"] = slowest(*view, 10, [&](int i) { view->setThumbSize(170 + i); });
        state.counters["b scrolled"] = slowest(*view, 100, [&](int i) { view->verticalScrollBar()->setValue(i * 5000); });
        // The second folder, because the photos of the first are already in the catalog.
        importFolder(more);
        const auto [longest, most] = turnsUntil(isImported, [&](int i) {
            view->verticalScrollBar()->setValue(i * 40);
            view->viewport()->repaint();
        });
        state.counters["c scrolled during an import, at most"] = longest;
        state.counters["d in 99 of 100 frames"] = most;
    }
    // The browser lets go of its container before the desk and the commander are destroyed. The
    // catalog and the application follow at the end of the function.
    Desk::instance().browser.setContainer(nullptr);
    Desk::destroy();
    Commander::destroy();
}
// A single round, because it fills the catalog: a second one would no longer begin with new
// photos.
BENCHMARK(browse)->Iterations(1)->Unit(benchmark::kMillisecond);
