// Importing 2,000 small JPEGs, alone and while their pictures are made, as in the program: how many processors that keeps busy, and
// how long it takes against reading the files alone.
#include "Asset/CatalogAssets.h"
#include "Asset/import/FolderImportAsset.h"
#include "Asset/import/NewVersions.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/parallel/ParallelLoop.h"
#include "images/previews/PreviewJob.h"
#include "metadata/ExifList.h"
#include "tasks/ShutDown.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/requestors/AssetRequestor.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tests/catalog/UserFolder.h"

#include <benchmark/benchmark.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QImage>
#include <QPainter>
#include <QThread>

#include <ctime>

static constexpr int photoCount = 2000;

/// Noisy enough to take a camera's time to decode.
static void makePhotos(const QString &folder)
{
    QDir().mkpath(folder);
    parallelItems(photoCount, [&](int number) {
        QImage picture(900, 600, QImage::Format_RGB32);
        unsigned random = unsigned(number) * 2654435761u + 1;
        for (int y = 0; y < picture.height(); ++y)
            for (int x = 0; x < picture.width(); ++x) {
                random = random * 1664525u + 1013904223u;
                picture.setPixel(x, y, qRgb(x & 255, y & 255, int(random >> 27) + number % 200));
            }
        picture.save(folder + QStringLiteral("/IMG_%1.jpg").arg(number, 4, 10, QLatin1Char('0')), "JPG", 85);
    });
}

/// For how long threads have run, or could have if no other program had been at work.
static double processorSeconds()
{
    double nanoseconds = 0;
    for (const QString &thread : QDir(QStringLiteral("/proc/self/task")).entryList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        QFile file(QStringLiteral("/proc/self/task/%1/schedstat").arg(thread));
        if (!file.open(QIODevice::ReadOnly))
            continue;
        const QList<QByteArray> numbers = file.readAll().split(' ');
        nanoseconds += numbers[0].toDouble() + numbers.value(1).toDouble();
    }
    return nanoseconds / 1e9;
}

static void importSmallPhotos(benchmark::State &state, bool withPictures)
{
    static int argumentCount = 1;
    static char program[] = "bench", *arguments[] = {program, nullptr};
    static QCoreApplication application(argumentCount, arguments);
    qInstallMessageHandler([](QtMsgType type, const QMessageLogContext &, const QString &text) {
        if (type != QtDebugMsg)
            fprintf(stderr, "%s\n", qPrintable(text));
    });
    if (!OptionList::s_table)
        OptionList::buildFactoryDefaults();
    if (!ExifList::s_table)
        ExifList::buildFactoryDefaults();
    auto resources = std::make_unique<ResourceManager>();
    MemoryManager::instance();
    AssetHub::instance();
    UserFolder user;
    user.start();
    CatalogAssets::install();
    constexpr DbIndex catalog = 2;
    makePhotos(user.file("photos"));

    for (auto _ : state) {
        NewVersions versions{ImportSettings()};
        QElapsedTimer timer;
        timer.start();
        parallelItems(photoCount, [&](int number) {
            benchmark::DoNotOptimize(PhotoContent::read(user.file("photos") + QStringLiteral("/IMG_%1.jpg").arg(number, 4, 10, QLatin1Char('0')), versions));
        });
        const double reading = double(timer.restart()) / 1000, before = processorSeconds();
        const std::clock_t clockBefore = std::clock();

        ImportSettings settings;
        settings.moveCopy = ImportSettings::AddInPlace;
        settings.importPath = user.file("photos");
        settings.libraryID = 1;
        settings.queueType = ImportSettings::Previews;
        settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
        const QUuid job = QUuid::createUuid();
        CatalogTables::instance().importJobTable.createJob({job, 0, DbManager::instance()->guid(catalog), false, settings.toString()}, job);
        if (withPictures) {
            PreviewJob::install();
            FolderImportAsset::s_previewsQueued = [] { PreviewManager::instance()->itemAdded(); };
            PreviewManager::instance()->init();
        }
        const auto waitUntil = [&timer](const auto &isDone) {
            for (; !isDone(); QThread::msleep(10))
                QCoreApplication::processEvents();
            return double(timer.elapsed()) / 1000;
        };
        const AssetPtr<FolderImportAsset> import(new FolderImportAsset(job));
        AssetRequestor follower; // as eager as the program's manager of imports
        follower.setBasePriority(120000);
        follower.addAsset(import, 0);
        follower.startAsset(import);
        double passed = waitUntil([&] { return import->isComplete(); });
        if (import->completed() != photoCount)
            state.SkipWithError("the import failed");
        state.counters["x reading alone"] = passed / reading;
        state.counters["photos a second"] = photoCount / passed;
        if (withPictures) {
            passed = waitUntil([] { return CatalogTables::instance().importPreviewTable.count() == 0; });
            state.counters["pictures a second"] = photoCount / passed;
        }
        state.counters["processors busy"] = (processorSeconds() - before) / passed;
        state.counters["processor seconds"] = double(std::clock() - clockBefore) / CLOCKS_PER_SEC;
    }
    resources.reset();
    PreviewManager::destroy();
    XmpManager::destroy();
    ImportManager::destroy();
    shutDownTasks(nullptr);
    user.stop();
}
BENCHMARK_CAPTURE(importSmallPhotos, rowsAlone, false)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(importSmallPhotos, withPictures, true)->Iterations(1)->Unit(benchmark::kMillisecond);
