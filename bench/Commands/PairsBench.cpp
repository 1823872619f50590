// Downloads 3,000 photos in two formats each, which get the same name. Then moves one file of each pair to
// another folder, and the other one must follow.
#include "support/BenchCatalog.h"
#include "support/JpegExif.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/FolderImportAsset.h"
#include "Commands/catalog/CopyMoveDBCommand.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/SafeFile.h"
#include "core/tiff/TiffWriter.h"
#include "tasks/requestors/AssetRequestor.h"

#include <benchmark/benchmark.h>

#include <QBuffer>
#include <QDir>
#include <QImage>
#include <QThread>

#include <ctime>

static constexpr int pairCount = 3000;
static constexpr DbIndex catalog = BenchCatalog::catalog;

static void makePairs(const QString &folder)
{
    QDir().mkpath(folder);
    QBuffer picture;
    // Encoded once and used for all files, which differ by the Exif block put into them below.
    QImage(64, 48, QImage::Format_RGB32).save(&picture, "JPG");
    for (int number = 0; number < pairCount; ++number) {
        TiffWriter shot;
        shot.setText(272, "Camera");
        // The shots are five seconds apart, from 12:00:00 for pair 0 to 16:09:55 for pair 2999.
        // They stay within one day, and no two pairs share a time.
        shot.setText(306, QDateTime(QDate(2026, 5, 4), QTime(12, 0)).addSecs(5 * number).toString(QStringLiteral("yyyy:MM:dd HH:mm:ss")).toLatin1());
        shot.setRationals(33434, {{1, 100}});
        // Both files get the same picture and the same block. IMG_0012.jpg and IMG_0012.jpeg
        // differ in nothing but the ending.
        for (const char *ending : {"jpg", "jpeg"})
            SafeFile::write(folder + QStringLiteral("/IMG_%1.%2").arg(number, 4, 10, QLatin1Char('0')).arg(QLatin1String(ending)), withExif(picture.data(), shot.toBlock()));
    }
}

static void downloadAndMove(benchmark::State &state)
{
    const BenchCatalog user;
    const QString photos = user.file("photos");
    makePairs(photos);
    for (auto _ : state) {
        // The folders must exist before the settings are filled in, as the import is told its
        // destination by the id of the first one.
        const DbID from = CatalogFolders::make(QStringLiteral("__CATALOG_ROOT__/assets/one"), catalog, false)->dbId(),
                   to = CatalogFolders::make(QStringLiteral("__CATALOG_ROOT__/assets/two"), catalog, false)->dbId();
        ImportSettings settings;
        settings.moveCopy = ImportSettings::Copy;
        settings.organize = ImportSettings::OneFolder;
        settings.importPath = photos;
        settings.libraryID = from.id;
        settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
        const QUuid job = QUuid::createUuid();
        // The asset is created from the identifier and reads its settings through the job, so the
        // row has to be written first.
        CatalogTables::instance().importJobTable.createJob({job, 0, DbManager::instance()->guid(catalog), false, settings.toString()}, job);
        std::clock_t began = std::clock(); // processor time, which doesn't depend on other programs
        const AssetPtr<FolderImportAsset> import(new FolderImportAsset(job));
        AssetRequestor follower;
        follower.setBasePriority(120000);
        follower.addAsset(import, 0);
        follower.startAsset(import);
        // Events are handled here because the import may need this thread. The pauses cost no
        // processor time and so hardly affect the result.
        for (; !import->isComplete(); QThread::msleep(5))
            QCoreApplication::processEvents();
        state.counters["download, s"] = double(std::clock() - began) / CLOCKS_PER_SEC;

        SelectionList::Records records;
        BSqlQuery query(catalog, false);
        // The pattern picks one file of each pair, as a name that ends in .jpeg doesn't match
        // '%.jpg'. The other file isn't part of the selection.
        query.exec(QStringLiteral("SELECT C.hid, C.childID FROM Container C JOIN Version V ON V.id = C.childID WHERE C.id = ? AND V.name LIKE '%.jpg' AND C.remove = 0"), {from.id});
        while (query.next())
            records += SelectionRecord{HID{catalog, query.number(0)}, from, DbID{catalog, query.number(1)}};
        const SelectionList selection(records);
        // One record per pair is expected. A smaller number means that files weren't imported or
        // that their names changed.
        if (records.size() != pairCount)
            state.SkipWithError("the download failed");
        // Set anew after the query and the selection are finished, so the result is the time of
        // the command alone.
        began = std::clock();
        if (!CopyMoveDBCommand(selection, to, true).write(true))
            state.SkipWithError("the move failed");
        state.counters["move, s"] = double(std::clock() - began) / CLOCKS_PER_SEC;
    }
}
// A single iteration, as another one would download the same photos into the same catalog.
BENCHMARK(downloadAndMove)->Iterations(1)->Unit(benchmark::kMillisecond);
