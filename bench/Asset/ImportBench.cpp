// Imports 2,000 small JPEGs, with and without making their previews, and reports the number of busy processors and the
// time relative to reading the files alone. Also imports 500 large JPEGs, which should take at most 1.5 times as long
// as decoding them at the size of their previews, and less than 1 GB.
#include "support/BenchCatalog.h"

#include "Asset/import/FolderImportAsset.h"
#include "Asset/import/NewVersions.h"
#include "batch/queues/QueuesAfterImport.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/image/files/JpegStreams.h"
#include "core/parallel/ParallelLoop.h"
#include "tasks/requestors/AssetRequestor.h"

#include <benchmark/benchmark.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QImage>
#include <QPainter>
#include <QThread>

#include <ctime>
#include <filesystem>

// Zero-pads the number to four digits, so 7 gives IMG_0007.jpg. The writer, the two baselines and
// the hard links go through this function, which keeps their names in agreement.
static QString photoFile(const QString &folder, int number)
{
    return folder + QStringLiteral("/IMG_%1.jpg").arg(number, 4, 10, QLatin1Char('0'));
}

/// Writes a picture with enough noise to take as long to decode as a camera's.
static void makePhoto(const QString &file, QSize size, int number)
{
    QImage picture(size, QImage::Format_RGB32);
    // Unsigned arithmetic wraps around, which is well defined. The added 1 keeps the seed of photo
    // 0 from being zero, and the multiplier spreads the seeds of neighbouring numbers far apart.
    unsigned random = unsigned(number) * 2654435761u + 1;
    for (int y = 0; y < picture.height(); ++y) {
        auto *const row = reinterpret_cast<QRgb *>(picture.scanLine(y));
        for (int x = 0; x < picture.width(); ++x) {
            random = random * 1664525u + 1013904223u;
            // The top four bits give noise from 0 to 15. The gradients end at 127 and the blue
            // base at 199, so the largest channel value is 199 + 15 = 214 and nothing overflows a
            // byte.
            const int noise = int(random >> 28);
            row[x] = qRgb((x / 8 & 127) + noise, (y / 8 & 127) + noise, number % 200 + noise);
        }
    }
    picture.save(file, "JPG", 85);
}

/// Writes `count` photos. Large ones are copies of eight different photos.
static void makePhotos(const QString &folder, int count, bool areLarge)
{
    QDir().mkpath(folder);
    // The large sizes grow with the number, from 4000 x 3000 for photo 0 to 6000 x 4000 for photo
    // 7. Photo 3 gets 4857 x 3428, as the divisions round down.
    const int different = areLarge ? 8 : count;
    parallelItems(different, [&](int number) {
        makePhoto(photoFile(folder, number), areLarge ? QSize(4000 + 2000 * number / 7, 3000 + 1000 * number / 7) : QSize(900, 600), number);
    });
    // Photo 8 becomes a link to photo 0, photo 9 to photo 1, and so on. The targets must exist, so
    // this follows the parallel loop. For small photos `different` equals `count` and nothing is
    // linked.
    for (int number = different; number < count; ++number)
        std::filesystem::create_hard_link(photoFile(folder, number % different).toStdString(), photoFile(folder, number).toStdString());
}

// Decodes a file and discards the pixels: each row overwrites the one before, so memory doesn't
// grow with the picture's height. A file that can't be opened as a JPEG is passed over without a
// message.
static void decode(const QString &path, int reduction)
{
    QFile file(path);
    (void)file.open(QIODevice::ReadOnly);
    const QByteArray bytes = file.readAll();
    JpegRowReader reader(reinterpret_cast<const uchar *>(bytes.constData()), size_t(bytes.size()), nullptr);
    if (!reader.open(reduction) || !reader.start())
        return;
    std::vector<uchar> row(3 * size_t(reader.width()));
    for (int y = 0; y < reader.height(); ++y)
        reader.readRow(row.data());
}

/// Returns the process's peak memory since the last call, in MB.
static double memoryPeak()
{
    // VmHWM is the peak resident size in kB, hence the division by 1024. If the file can't be
    // read, the result is 0.
    QFile status(QStringLiteral("/proc/self/status")), reset(QStringLiteral("/proc/self/clear_refs"));
    double peak = 0;
    if (status.open(QIODevice::ReadOnly))
        for (const QByteArray &line : status.readAll().split('\n'))
            if (line.startsWith("VmHWM:"))
                peak = line.mid(6).simplified().split(' ')[0].toDouble() / 1024;
    // Writing 5 makes Linux lower the recorded peak to the present size. This must come after
    // reading the peak, which would otherwise be lost.
    if (reset.open(QIODevice::WriteOnly))
        reset.write("5");
    return peak;
}

/// Returns the time for which threads have run or waited for a processor.
static double processorSeconds()
{
    double nanoseconds = 0;
    // Each thread has its own schedstat file, whose first two numbers are nanoseconds spent
    // running and nanoseconds spent waiting to run. A thread may end between the listing and the
    // opening, so a file that doesn't open is skipped.
    for (const QString &thread : QDir(QStringLiteral("/proc/self/task")).entryList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        QFile file(QStringLiteral("/proc/self/task/%1/schedstat").arg(thread));
        if (!file.open(QIODevice::ReadOnly))
            continue;
        const QList<QByteArray> numbers = file.readAll().split(' ');
        nanoseconds += numbers[0].toDouble() + numbers.value(1).toDouble();
    }
    return nanoseconds / 1e9;
}

static void importPhotos(benchmark::State &state, int photoCount, bool areLarge, bool withPictures)
{
    const BenchCatalog user;
    const QString folder = user.file("photos");
    makePhotos(folder, photoCount, areLarge);

    for (auto _ : state) {
        NewVersions versions{ImportSettings()};
        QElapsedTimer timer;
        timer.start();
        // The first baseline reads the contents of the files with the importer's own reader but
        // leaves the catalog alone. DoNotOptimize keeps the compiler from dropping the unused
        // results.
        parallelItems(photoCount, [&](int number) {
            benchmark::DoNotOptimize(PhotoContent::read(photoFile(folder, number), versions));
        });
        const double reading = double(timer.restart()) / 1000;
        constexpr int previewReduction = 4;
        // std::clock() adds up the processor time of all threads of the process, so the parallel
        // decoding below is counted in full.
        const std::clock_t decodingBegan = std::clock();
        if (areLarge)
            parallelItems(photoCount, [&](int number) { decode(photoFile(folder, number), previewReduction); });
        // This restart also sets the zero point for the import: creating the job and starting the
        // preview parts count towards its time. For small photos nothing was decoded, and
        // `decoding` isn't used.
        const double decoding = double(timer.restart()) / 1000, before = processorSeconds();
        // Called for its side effect. It resets the peak, so the later call reports the memory of
        // the import and not that of the decoding above.
        memoryPeak();
        const std::clock_t clockBefore = std::clock();

        ImportSettings settings;
        settings.moveCopy = ImportSettings::AddInPlace;
        settings.importPath = folder;
        settings.libraryID = 1;
        settings.queueType = ImportSettings::Previews;
        settings.libraryUuid = DbManager::instance()->guid(BenchCatalog::catalog).toString();
        const QUuid job = QUuid::createUuid();
        // The import asset below receives nothing but the job's identifier. The row with the
        // settings must therefore be in the table before the asset is created.
        CatalogTables::instance().importJobTable.createJob({job, 0, DbManager::instance()->guid(BenchCatalog::catalog), false, settings.toString()}, job);
        if (withPictures) {
            QueuesAfterImport::install();
            PreviewManager::instance()->init();
        }
        // Polls every 10 ms and meanwhile delivers the events of this thread, which would
        // otherwise pile up. The result is the time since the timer's last restart, not since this
        // call.
        const auto waitUntil = [&timer](const auto &isDone) {
            for (; !isDone(); QThread::msleep(10))
                QCoreApplication::processEvents();
            return double(timer.elapsed()) / 1000;
        };
        const AssetPtr<FolderImportAsset> import(new FolderImportAsset(job));
        AssetRequestor follower; // with the same priority as in the program
        follower.setBasePriority(120000);
        follower.addAsset(import, 0);
        follower.startAsset(import);
        double passed = waitUntil([&] { return import->isComplete(); });
        // SkipWithError() marks the run as failed but doesn't leave the function, so the lines
        // below still run.
        if (import->completed() != photoCount)
            state.SkipWithError("the import failed");
        state.counters["x reading alone"] = passed / reading;
        state.counters["photos a second"] = photoCount / passed;
        if (withPictures) {
            // Asked after the import has completed, because a table that is still empty at the
            // start would end the wait at once. `passed` now covers import and previews together:
            // 500 photos after 50 seconds give 10 pictures a second.
            passed = waitUntil([] { return CatalogTables::instance().importPreviewTable.count() == 0; });
            state.counters["pictures a second"] = photoCount / passed;
            if (areLarge)
                state.counters["x decoding alone"] = passed / decoding;
            state.counters["MB at most"] = memoryPeak();
        }
        // Waiting threads count as busy too, so the result can exceed the number of processors.
        // For example, 40 thread seconds within 5 seconds give 8.
        state.counters["processors busy"] = (processorSeconds() - before) / passed;
        // The divisor is the processor time between the start of the decoding baseline and the
        // start of the import.
        if (areLarge) // more reliable than the time while other programs are running
            state.counters["x its processor time"] = double(std::clock() - clockBefore) / double(clockBefore - decodingBegan);
        state.counters["processor seconds"] = double(std::clock() - clockBefore) / CLOCKS_PER_SEC;
    }
}
// One iteration each, as the catalog is created outside the loop and a second round would import
// the same files into it again.
BENCHMARK_CAPTURE(importPhotos, small, 2000, false, false)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(importPhotos, smallWithPictures, 2000, false, true)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(importPhotos, largeWithPictures, 500, true, true)->Iterations(1)->Unit(benchmark::kMillisecond);
