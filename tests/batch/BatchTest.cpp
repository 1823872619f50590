#include "BatchQueues.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/ImportSettings.h"
#include "Asset/import/PhotoRows.h"
#include "Asset/removal/PhotosAside.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/ExifAsset.h"
#include "Commands/catalog/StackCommands.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/versions/CopyMoveVersionCommand.h"
#include "Commands/versions/NewVersionCommand.h"
#include "Commands/versions/RemoveVersionCommand.h"
#include "Commands/versions/RenameVersionCommand.h"
#include "batch/editors/RoundtripQueue.h"
#include "batch/gallery/WebGallery.h"
#include "batch/queues/QueuesAfterImport.h"
#include "batch/work/BatchItem.h"
#include "batch/work/BatchJob.h"
#include "batch/work/PhotoCopy.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/tables/MasterRows.h"
#include "core/files/FileUtils.h"
#include "core/files/MoveFile.h"
#include "core/files/SafeFile.h"
#include "core/image/BImagePool.h"
#include "core/settings/Preferences.h"
#include "core/tiff/TiffWriter.h"
#include "metadata/fields/CIptcDataSetController.h"
#include "metadata/write/ProgramName.h"
#include "support/JpegExif.h"
#include "support/Shown.h"
#include "support/SmallDisk.h"

#include <QColorSpace>
#include <QDirIterator>
#include <QImageReader>
#include <QPainter>
#include <QSignalSpy>

#include <sys/wait.h>
#include <unistd.h>

using TestSupport::lines;

/// Making files from photos, without ever losing a photo.
class BatchTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { timeToNotice = std::chrono::milliseconds(500); } // folders that a test takes away are missing at once
    void init() { m_queues = std::make_unique<BatchQueues>(); }
    void cleanup() { m_queues.reset(); }
    void everyFormat();
    void eachOutputIsAsWished();
    void filesHoldWhatIsWished();
    void filesHaveTheLastEdits();
    void fewTilesAreKept();
    void originalsAreNeverReplaced();
    void picturesReplaceTheirOwn();
    void pausedBatchesReplaceNothingNew();
    void copiesTakeTheirCompanions();
    void lockedCardsKeepTheirPhotos();
    void pairsShareTheirCompanions();
    void pairsKeepOneName();
    void photosAreCopiedOnce();
    void filesOpenInTheirViewer();
    void galleriesLinkTheirPages();
    void queuesPauseAndCancel();
    void queuesTakeTurns();
    void fullDisksPauseQueues();
    void disksMayBeTooFullForAFolder();
    void foldersThatGoAreNotMadeAnew();
    void photosWaitForTheirDisk();
    void queuesWaitForTheirCatalog();
    void failuresSayWhy();
    void importsFillQueues();
    void downloadsRestAsAWhole();
    void editorsAreFound();
    void editedPhotosComeBack();
    void killedJobsGoOn();
    void namesStayTakenOverTheEnd();
    void movedPhotosAreDone();

private:
    /// Edits all photos of the catalog, like a user.
    static void edit(const char *option, const char *value, DbIndex catalog = PhotoCatalog::catalog)
    {
        QList<DbID> photos;
        BSqlQuery query(catalog, false);
        for (query.exec("SELECT id FROM Version WHERE remove = 0"); query.next();)
            photos += DbID{catalog, query.number(0)};
        Settings change(true);
        change.mainLayer()->options->setOption(option, value);
        Commander::the()->push(new BulkSettingsChangedCmd(photos, &change, "Change"));
        QTRY_VERIFY(!Commander::the()->isBusy());
    }

    std::unique_ptr<BatchQueues> m_queues;
};

void BatchTest::everyFormat()
{
    QImage drawn(600, 400, QImage::Format_RGB32);
    drawn.fill(Qt::white);
    QPainter painter(&drawn);
    painter.fillRect(0, 0, 400, 100, QColor(180, 20, 20));
    painter.fillRect(400, 0, 200, 100, QColor(20, 150, 20));
    painter.fillRect(0, 100, 400, 300, QColor(20, 20, 160));
    painter.end();
    QVERIFY(drawn.save(m_queues->file("a.jpg"), "JPG", 98));
    m_queues->importPhotos();
    edit("autorotate", "3");
    drawn = drawn.transformed(QTransform().rotate(90));
    static constexpr std::pair<int, const char *> formats[] = {{FileOutputFormat::Jpeg, "a.jpg"}, {FileOutputFormat::Tiff8, "a.tif"},
                                                               {FileOutputFormat::Tiff16, "a_1.tif"}, {FileOutputFormat::Png8, "a.png"},
                                                               {FileOutputFormat::Png16, "a_1.png"}};
    QList<OutputFormat *> outputs{new FileOutputFormat};
    outputs[0]->enabled = false;
    for (const auto &[format, name] : formats) {
        auto *output = new FileOutputFormat;
        output->fileFormat = format;
        output->scaleMode = FileOutputFormat::ResizeWidthHeight;
        output->width1 = 200;
        outputs += output;
    }
    OptionList brighter(true);
    brighter.set(Options::exposureval, 1.0);
    QVERIFY(PhotoCatalog::savePreset("Presets/Brighter", brighter));
    outputs += new FileOutputFormat;
    outputs.last()->presets = {"Presets/Brighter"};
    outputs.last()->subdir = "bright";
    QVERIFY(m_queues->run(m_queues->addQueue(outputs), m_queues->entries()));
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("a.jpg a.png a.tif a_1.png a_1.tif"));
    const auto differenceAt = [&drawn](const QImage &picture, double x, double y) {
        const QColor is = picture.pixelColor(int(x * picture.width()), int(y * picture.height()));
        const QColor was = drawn.pixelColor(int(x * drawn.width()), int(y * drawn.height()));
        return std::max({std::abs(is.red() - was.red()), std::abs(is.green() - was.green()), std::abs(is.blue() - was.blue())});
    };
    for (const auto &[format, name] : formats) {
        const QImage picture(m_queues->out(name));
        QCOMPARE(picture.size(), QSize(200, 300));
        QVERIFY(isMadeByProgram(m_queues->out(name)));
        QCOMPARE(picture.depth() > 32, format == FileOutputFormat::Tiff16 || format == FileOutputFormat::Png16);
        for (const auto &[x, y] : {std::pair(0.9, 0.3), {0.9, 0.8}, {0.4, 0.3}, {0.4, 0.8}})
            QVERIFY2(differenceAt(picture, x, y) < 8, qPrintable(QString("%1 at %2, %3: %4").arg(name).arg(x).arg(y).arg(differenceAt(picture, x, y))));
        const QByteArray made = contentOf(m_queues->out(name)), note = sizeNote(made.size());
        // Changed by a program that rewrites the tags without changing the size of the file.
        const QString timed = m_queues->file("timed");
        QVERIFY(made.contains(note) && SafeFile::write(timed, QByteArray(made).replace(note, QByteArray(note.size(), ' '))) && !isMadeByProgram(timed));
        QFile changed(m_queues->out(name)); // changed by a program that keeps all metadata
        QVERIFY(changed.open(QIODevice::Append) && changed.putChar('x') && changed.flush());
        QVERIFY(!isMadeByProgram(changed.fileName()));
    }
    const QImage bright(m_queues->out("bright/a.jpg"));
    QCOMPARE(bright.size(), drawn.size());
    QVERIFY(bright.pixelColor(350, 200).red() > 200);
    QCOMPARE(m_queues->filesIn(BatchJob::folder()), QString());
}

void BatchTest::eachOutputIsAsWished()
{
    // The colours of the four quarters.
    constexpr std::pair<char, QRgb> colours[] = {{'r', 0xffd02020}, {'g', 0xff20d020}, {'b', 0xff2020d0}, {'w', 0xffe0e0e0}};
    QImage drawn(120, 80, QImage::Format_RGB32);
    for (int quarter = 0; quarter < 4; ++quarter)
        QPainter(&drawn).fillRect(quarter % 2 * 60, quarter / 2 * 40, 60, 40, QColor(colours[quarter].second));
    QVERIFY(drawn.save(m_queues->file("a.jpg"), "JPG", 90));
    m_queues->importPhotos();
    edit("City", "Paris");
    edit("rights", "Mine");
    using Format = FileOutputFormat;
    const std::pair<const char *, std::function<void(Format &)>> wishes[] = {
        {"plain", [](Format &) {}},
        {"tiff", [](Format &output) { output.fileFormat = Format::Tiff16, output.embed.dpi = 300; }},
        {"width", [](Format &output) { output.scaleMode = Format::ResizeWidthHeight, output.width1 = 60; }},
        {"height", [](Format &output) { output.scaleMode = Format::ResizeWidthHeight, output.height1 = 60; }},
        {"box", [](Format &output) { output.scaleMode = Format::ResizeWidthHeight, output.width1 = 90, output.height1 = 30; }},
        {"long side", [](Format &output) { output.scaleMode = Format::ResizeLongShort, output.width1 = 60; }},
        {"short side", [](Format &output) { output.scaleMode = Format::ResizeLongShort, output.height1 = 60; }},
        {"not enlarged", [](Format &output) { output.scaleMode = Format::ResizeLongShort, output.width1 = 240; }},
        {"enlarged", [](Format &output) { output.scaleMode = Format::ResizeLongShort, output.width1 = 240, output.dontEnlarge = false; }},
        {"proof", [](Format &output) { output.mipQuality = 1; }},
        {"other profile", [](Format &output) { output.embed.profilePath = "ProPhotoRGB.icm", output.outputProfileName = "Other"; }},
        {"no copyright", [](Format &output) { output.embed.copyright = false; }},
        {"copyright", [](Format &output) { output.embed.profile = output.embed.exif = output.embed.xmp = output.embed.iptc = false; }},
        {"bare", [](Format &output) { output.embed.profile = output.embed.exif = output.embed.xmp = output.embed.iptc = output.embed.copyright = false; }},
        {"below", [](Format &output) { output.subdir = "[city]", output.rename = "[queuename]"; }},
        {"coarse", [](Format &output) { output.quality = 10; }},
        {"brighter", [](Format &output) { output.presets = {"Presets/Brighter"}; }},
        {"off", [](Format &output) { output.enabled = false; }},
    };
    OptionList brighter(true);
    brighter.set(Options::exposureval, 2.0);
    QVERIFY(PhotoCatalog::savePreset("Presets/Brighter", brighter));
    QList<OutputFormat *> outputs;
    for (const auto &[name, wish] : wishes) {
        auto *const output = new Format;
        output->rename = name;
        wish(*output);
        outputs += output;
    }
    BatchQueue *const queue = m_queues->addQueue(outputs);
    const auto made = [&]() -> QStringList {
        QSignalSpy messages(Commander::the(), &Commander::messageSent);
        m_queues->run(queue, m_queues->entries());
        TestSupport::waitFor([&] { return !messages.isEmpty(); });
        QStringList files;
        for (QDirIterator file(queue->dstDir, QDir::Files, QDirIterator::Subdirectories); file.hasNext();) {
            const QImage picture(file.next());
            const QByteArray content = contentOf(file.filePath());
            QString line = QString("%1: %2x%3, %4 bit, %5").arg(QDir(queue->dstDir).relativeFilePath(file.filePath())).arg(picture.width()).arg(picture.height())
                               .arg(picture.depth() > 32 ? 16 : 8).arg(picture.colorSpace().description());
            line += ", ";
            for (const auto &[x, y] : {std::pair(1, 1), {3, 1}, {1, 3}, {3, 3}}) {
                const QColor is = picture.pixelColor(picture.width() * x / 4, picture.height() * y / 4);
                line += std::ranges::min_element(colours, {}, [&is](const auto &colour) {
                    const QColor other(colour.second);
                    return std::abs(is.red() - other.red()) + std::abs(is.green() - other.green()) + std::abs(is.blue() - other.blue());
                })->first;
            }
            for (const auto &[part, mark] : {std::pair("EXIF", QByteArray("\x87\x69\0\4", 4)), {"XMP", "http://ns.adobe.com/xap"}, {"IPTC", "Photoshop 3.0"},
                                             {"150 dpi", "XResolution=\"150/1"}, {"300 dpi", "XResolution=\"300/1"}, {"Paris", "Paris"}, {"copyright", QByteArray("\x82\x98\0\2", 4)}})
                if (content.contains(mark))
                    line += QString(", ") + part;
            files += line.trimmed();
        }
        files.sort();
        return files + messages.last()[0].toString().remove(QRegularExpression(" in .*")).split('\n');
    };
    QCOMPARE(made(), lines(R"(
        Paris/Test.jpg: 120x80, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        bare.jpg: 120x80, 8 bit, , rgbw
        box.jpg: 45x30, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        brighter.jpg: 120x80, 8 bit, sRGB, rwbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        coarse.jpg: 120x80, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        copyright.jpg: 120x80, 8 bit, , rgbw, copyright
        enlarged.jpg: 240x160, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        height.jpg: 90x60, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        long side.jpg: 60x40, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        no copyright.jpg: 120x80, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris
        not enlarged.jpg: 120x80, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        other profile.jpg: 120x80, 8 bit, Pro Photo RGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        plain.jpg: 120x80, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        proof.jpg: 60x40, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        short side.jpg: 90x60, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        tiff.tif: 120x80, 16 bit, sRGB, rgbw, XMP, 300 dpi, Paris
        width.jpg: 60x40, 8 bit, sRGB, rgbw, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        Batch Test complete: 1 items
    )"));
    QVERIFY(QFileInfo(m_queues->out("coarse.jpg")).size() < QFileInfo(m_queues->out("plain.jpg")).size() * 9 / 10);
    QVERIFY(qRed(QImage(m_queues->out("brighter.jpg")).pixel(30, 20)) > 240);
    edit("autorotate", "1");
    queue->dstDir = m_queues->out("turned");
    QCOMPARE(made(), lines(R"(
        Paris/Test.jpg: 80x120, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        bare.jpg: 80x120, 8 bit, , gwrb
        box.jpg: 20x30, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        brighter.jpg: 80x120, 8 bit, sRGB, wwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        coarse.jpg: 80x120, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        copyright.jpg: 80x120, 8 bit, , gwrb, copyright
        enlarged.jpg: 160x240, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        height.jpg: 40x60, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        long side.jpg: 40x60, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        no copyright.jpg: 80x120, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris
        not enlarged.jpg: 80x120, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        other profile.jpg: 80x120, 8 bit, Pro Photo RGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        plain.jpg: 80x120, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        proof.jpg: 40x60, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        short side.jpg: 60x90, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        tiff.tif: 80x120, 16 bit, sRGB, gwrb, XMP, 300 dpi, Paris
        width.jpg: 60x90, 8 bit, sRGB, gwrb, EXIF, XMP, IPTC, 150 dpi, Paris, copyright
        Batch Test complete: 1 items
    )"));
    static_cast<Format &>(*queue->outputs[2]).embed.profilePath = "none.icm";
    queue->dstDir = m_queues->out("failed");
    m_queues->run(queue, m_queues->entries());
    QTRY_COMPARE(m_queues->filesIn(queue->dstDir), "plain.jpg tiff.tif"); // no empty file remains
    queue->outputs.resize(1);
    queue->dstDirMode = BatchQueue::Relative;
    const QString counters = globals->userHome + "/sequences.txt";
    for (const bool isOfOutput : {false, true}) {
        queue->dstDir = isOfOutput ? "[city]" : "[city]/[3seq]";
        queue->outputs[0]->subdir = isOfOutput ? "[3seq]" : "";
        const QByteArray before = contentOf(counters);
        QVERIFY(m_queues->run(queue, m_queues->entries()));
        QCOMPARE(m_queues->filesIn(m_queues->file(isOfOutput ? "Paris/002" : "Paris/001")), "plain.jpg");
        // Stored, so that the next folder gets the next number even after a crash.
        QVERIFY(contentOf(counters) != before);
    }
}

void BatchTest::filesHoldWhatIsWished()
{
    QImage picture(300, 200, QImage::Format_RGB32);
    picture.fill(Qt::darkGray);
    QPainter(&picture).fillRect(100, 50, 100, 100, Qt::gray);
    QVERIFY(picture.save(m_queues->file("a.jpg"), "JPG", 98));
    m_queues->importPhotos();
    edit("City", "Paris");
    const std::pair<bool EmbeddedInfo::*, QByteArray> parts[] = {{&EmbeddedInfo::profile, "ICC_PROFILE"},
                                                                 {&EmbeddedInfo::exif, QByteArray("\x87\x69\0\4", 4)},
                                                                 {&EmbeddedInfo::xmp, "http://ns.adobe.com/xap"},
                                                                 {&EmbeddedInfo::iptc, "Photoshop 3.0"}};
    QList<OutputFormat *> outputs;
    for (const auto &[wished, mark] : parts) {
        auto *const output = new FileOutputFormat;
        for (const auto &[part, ownMark] : parts)
            output->embed.*part = part == wished;
        outputs += output;
    }
    for (const double radius : {0.5, 8.0}) {
        auto *const output = new FileOutputFormat;
        output->outputSharpOn = true;
        output->outputSharpRad = radius;
        outputs += output;
    }
    QVERIFY(m_queues->run(m_queues->addQueue(outputs), m_queues->entries()));
    for (int i = 0; i < 4; ++i) {
        const QString file = m_queues->out(i ? QString("a_%1.jpg").arg(i) : "a.jpg");
        const QByteArray content = contentOf(file);
        QVERIFY(isMadeByProgram(file)); // always
        for (int part = 0; part < 4; ++part)
            QVERIFY2(content.contains(parts[part].second) == (part == i), qPrintable(QString("%1 in %2").arg(part).arg(i)));
    }
    const auto besideTheEdge = [&](const char *name) { return qGray(QImage(m_queues->out(name)).pixel(96, 100)); };
    QVERIFY(besideTheEdge("a_5.jpg") != besideTheEdge("a_4.jpg"));
}

/// Including edits that others have just made, although no window shows the photo.
void BatchTest::filesHaveTheLastEdits()
{
    const QString photo = m_queues->addPhoto("a.jpg");
    m_queues->importPhotos();
    Settings edited(true);
    edited.mainLayer()->options->set(Options::rating, 4);
    edited.mainLayer()->options->setDouble("exposureval", 0, -3);
    MasterSidecar theirs{QByteArray()};
    theirs.setCount(1);
    theirs.setVersion(0, "a.jpg", edited);
    QVERIFY(SafeFile::write(photo + ".xmp", theirs.serialize()));
    auto *const named = new FileOutputFormat;
    named->rename = "[rating]";
    QVERIFY(m_queues->run(m_queues->addQueue({named}), m_queues->entries()));
    const QImage made(m_queues->out("4.jpg"));
    QVERIFY(!made.isNull() && made.pixelColor(9, 9).green() < 90);
}

/// The tiles of a large photo are freed after they were written.
void BatchTest::fewTilesAreKept()
{
    m_queues->addPhoto("a.jpg", {6000, 4000});
    m_queues->importPhotos();
    auto *output = new FileOutputFormat;
    output->outputSharpOn = true; // needs neighbouring tiles
    BatchQueue *queue = m_queues->addQueue({output});
    queue->send(m_queues->entries(), {{}, queue->dstDir});
    // Number of tiles if the whole picture stayed in memory: source, edited and sharpened.
    constexpr size_t wholePicture = 24 * 16 / 2;
    size_t most = 0;
    QVERIFY(TestSupport::waitFor([&] {
        most = std::max(most, BImagePool::instance()->blocksInUse());
        return queue->completedCount() == 1;
    }));
    QVERIFY2(most > 0 && most < wholePicture * 3 / 2, qPrintable(QString::number(most)));
    QTRY_VERIFY(BImagePool::instance()->blocksInUse() < wholePicture / 8);
}

void BatchTest::originalsAreNeverReplaced()
{
    const QString earlier = m_queues->addPhoto("b.jpg", {80, 80});
    TiffWriter mark;
    mark.setText(305, programName().toUtf8(), sizeNote());
    // Made by the program, but imported as a photo since then.
    QVERIFY(SafeFile::write(earlier, withExif(contentOf(earlier), mark.toBlock())));
    const auto shotWith = [](const char *camera, const QByteArray &picture) {
        TiffWriter shot;
        shot.setText(272, camera);
        return withExif(picture, shot.toBlock());
    };
    const QByteArray photo = shotWith("One", contentOf(m_queues->addPhoto("a.jpg"))), other = contentOf(earlier);
    QVERIFY(SafeFile::write(m_queues->file("a.jpg"), photo));
    m_queues->importPhotos();
    auto *same = new FileOutputFormat, *neighbour = new FileOutputFormat;
    auto *copy = new CopyOutputFormat;
    same->allowOverwrite = neighbour->allowOverwrite = copy->allowOverwrite = true;
    neighbour->rename = "b";
    BatchQueue *queue = m_queues->addQueue({same, neighbour, copy});
    queue->dstDirMode = BatchQueue::Relative;
    queue->dstDir.clear();
    for (int run = 0; run < 2; ++run)
        QVERIFY(m_queues->run(queue, m_queues->entries().first(1)));
    QCOMPARE(contentOf(m_queues->file("a.jpg")), photo);
    QCOMPARE(contentOf(m_queues->file("b.jpg")), other);

    // Finished pictures don't replace each other, because their photos may be gone.
    // But each one replaces the picture made from it.
    const QByteArray finished = contentOf(m_queues->file("b_1.jpg"));
    auto *const again = new FileOutputFormat;
    again->allowOverwrite = true;
    BatchQueue *const beside = m_queues->addQueue({again});
    beside->dstDirMode = BatchQueue::Relative;
    beside->dstDir.clear();
    // It may have been made again.
    for (const char *date : {"2026:01:01 10:00:00", "2026:01:01 10:00:00", "2026:01:02 10:00:00"}) {
        mark.setText(306, date);
        QVERIFY(SafeFile::write(earlier, withExif(other, mark.toBlock())));
        QVERIFY(m_queues->run(beside, m_queues->entries().last(1)));
    }
    QCOMPARE(contentOf(m_queues->file("b_1.jpg")), finished);
    QCOMPARE(QDir(m_queues->photos()).entryList({"b*"}), QStringList({"b.jpg", "b_1.jpg", "b_2.jpg"}));

    // A file made by others beside the photo isn't replaced, but one made by the program is
    const QByteArray stranger = contentOf(m_queues->addPhoto("theirs.jpg", {50, 70}));
    neighbour->rename = "theirs";
    same->rename = "ours";
    for (int run = 0; run < 2; ++run)
        QVERIFY(m_queues->run(queue, m_queues->entries().first(1)));
    QCOMPARE(contentOf(m_queues->file("theirs.jpg")), stranger);
    QCOMPARE(QDir(m_queues->photos()).entryList({"ours*", "theirs*"}), QStringList({"ours.jpg", "theirs.jpg", "theirs_1.jpg"}));

    // The same for a subfolder, which may contain the camera's own JPEGs
    same->subdir = "JPEG";
    QVERIFY(QDir().mkpath(m_queues->file("JPEG")) && SafeFile::write(m_queues->file("JPEG/ours.jpg"), stranger));
    for (int run = 0; run < 2; ++run)
        QVERIFY(m_queues->run(queue, m_queues->entries().first(1)));
    QCOMPARE(contentOf(m_queues->file("JPEG/ours.jpg")), stranger);
    QCOMPARE(m_queues->filesIn(m_queues->file("JPEG")), QString("ours.jpg ours_1.jpg"));
    same->subdir.clear();

    // A copy doesn't replace another photo
    copy->subdir = "copies";
    for (const QByteArray &another : {shotWith("Another", stranger), stranger}) { // a scan has no data to identify it
        QVERIFY(QDir(m_queues->file("copies")).removeRecursively() && QDir().mkpath(m_queues->file("copies")));
        QVERIFY(SafeFile::write(m_queues->file("copies/a.jpg"), another));
        QSignalSpy messages(Commander::the(), &Commander::messageSent);
        for (int run = 0; run < 2; ++run)
            QVERIFY(m_queues->run(queue, m_queues->entries().first(1)));
        QTRY_VERIFY(!messages.isEmpty());
        // The message doesn't suggest replacing the file.
        QVERIFY2(messages.first()[0].toString().endsWith("already has theirs: 1."), qPrintable(messages.first()[0].toString()));
        QCOMPARE(contentOf(m_queues->file("copies/a.jpg")), another);
        QCOMPARE(m_queues->filesIn(m_queues->file("copies")), QString("a.jpg a_1.jpg"));
    }
    // A copy of the same photo is replaced if others have changed the photo since. It isn't replaced if they have
    // changed the copy, even if that was before, or without a new date.
    const auto setDay = [](QFile &file, int day) { return file.setFileTime(QDateTime::currentDateTime().addDays(day), QFile::FileModificationTime); };
    for (const auto &[photoDay, copyDay, isReplaced] : {std::tuple(0, 1, false), {2, 1, false}, {-1, -1, false}, {2, -1, true}}) {
        QFile written(m_queues->file("a.jpg")), own(m_queues->file("copies/a.jpg"));
        QVERIFY(SafeFile::write(own.fileName(), shotWith("Somebody's", photo)) && own.open(QIODevice::ReadWrite) && written.open(QIODevice::ReadWrite));
        QVERIFY(setDay(own, copyDay) && setDay(written, photoDay));
        own.close();
        written.close();
        QVERIFY(m_queues->run(queue, m_queues->entries().first(1)));
        QCOMPARE(contentOf(own.fileName()) == photo, isReplaced);
    }

    // Photos that are sent together don't replace each other. The next delivery replaces all of them.
    queue->outputs.erase(queue->outputs.begin() + 1, queue->outputs.end());
    queue->outputs.front()->rename = "same";
    queue->dstDirMode = BatchQueue::Fixed;
    queue->dstDir = m_queues->out();
    for (int run = 0; run < 2; ++run)
        QVERIFY(m_queues->run(queue, m_queues->entries()));
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("same.jpg same_1.jpg"));
    // Also if they are sent one after the other, with differently written destinations.
    queue->dstDir = m_queues->out("apart");
    queue->setPaused(true);
    QStringList destinations{queue->dstDir, QFileInfo(queue->dstDir).path() + "/[jobname]"};
    for (const HID &entry : m_queues->entries())
        queue->send({entry}, {"apart", destinations.takeFirst()});
    QTRY_COMPARE(queue->totalCount(), 2);
    queue->setPaused(false);
    QVERIFY(m_queues->finish(queue));
    QCOMPARE(m_queues->filesIn(queue->dstDir), QString("same.jpg same_1.jpg"));

    // Files made since the start of an import aren't replaced by other photos of
    // this import, but by photos that are sent later
    queue->dstDir = m_queues->out("imported");
    BatchQueue *const importing = m_queues->addQueue({});
    importing->setName("Import");
    importing->outputs = OutputFormat::copyOf(queue->outputs);
    importing->setPaused(true);
    const auto bring = [&, import = QUuid::createUuid()](int photo) {
        importing->send(m_queues->entries().mid(photo, 1), {{}, queue->dstDir}, {}, import);
        return TestSupport::waitFor([&] { return importing->totalCount() == photo + 1; });
    };
    QVERIFY(bring(0) && m_queues->run(queue, m_queues->entries().first(1)) && m_queues->run(queue, m_queues->entries().last(1)));
    QCOMPARE(m_queues->filesIn(queue->dstDir), QString("same.jpg"));
    QVERIFY(bring(1));
    importing->setPaused(false);
    QVERIFY(m_queues->finish(importing));
    QCOMPARE(m_queues->filesIn(queue->dstDir), QString("same.jpg same_1.jpg same_2.jpg"));

    // A picture doesn't replace a copy, even if it is the copy of another photo
    auto *const picture = new FileOutputFormat;
    auto *const original = new CopyOutputFormat;
    picture->allowOverwrite = true;
    picture->rename = original->rename = "both";
    BatchQueue *const both = m_queues->addQueue({original, picture});
    both->dstDir = m_queues->out("both");
    for (const QList<HID> &photos : {m_queues->entries(), m_queues->entries().first(1), m_queues->entries().last(1)})
        QVERIFY(m_queues->run(both, photos));
    QCOMPARE(m_queues->filesIn(both->dstDir), QString("both.jpg both_1.jpg both_2.jpg both_3.jpg"));
    QCOMPARE(contentOf(both->dstDir + "/both.jpg"), photo);
    queue->dstDir = m_queues->out();

    // A link may have been created by somebody else. The files of others behind it
    // aren't replaced, but those made by the program are.
    const QString elsewhere = m_queues->user().file("elsewhere");
    QVERIFY(QDir().mkpath(elsewhere) && SafeFile::write(elsewhere + "/same.jpg", "Dear") && QFile::link(elsewhere, m_queues->out("linked")));
    queue->outputs.front()->subdir = "linked";
    for (int run = 0; run < 2; ++run)
        QVERIFY(m_queues->run(queue, m_queues->entries().first(1)));
    QCOMPARE(contentOf(elsewhere + "/same.jpg"), "Dear");
    QCOMPARE(m_queues->filesIn(elsewhere), QString("same.jpg same_1.jpg"));
    queue->outputs.front()->subdir.clear();

    // Older files are only replaced if the user has allowed it
    for (const auto &output : queue->outputs)
        output->allowOverwrite = false;
    QSignalSpy messages(Commander::the(), &Commander::messageSent);
    QVERIFY(m_queues->run(queue, m_queues->entries()));
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("same.jpg same_1.jpg same_2.jpg same_3.jpg"));
    QTRY_VERIFY(!messages.isEmpty() && messages.last()[0].toString().contains("already has theirs: 1."));
    QVERIFY2(messages.last()[0].toString().startsWith("Batch Test complete: 2 "), qPrintable(messages.last()[0].toString()));
    messages.clear();
    queue->dstDir += "/new"; // a folder where all names are free
    QVERIFY(m_queues->run(queue, m_queues->entries().first(1), "Trip"));
    QTRY_VERIFY(!messages.isEmpty());
    const auto told = QRegularExpression("^Batch Trip complete: 1 items in ([0-9.]+) seconds\\.  (.*) seconds per image\\.  Folder: " + m_queues->out("new$")).match(messages.last()[0].toString());
    QVERIFY2(told.hasMatch() && qAbs(told.captured(1).toDouble() - told.captured(2).toDouble()) < 0.01 + told.captured(1).toDouble() / 100, qPrintable(messages.last()[0].toString()));
    QCOMPARE(queue->completedCount(), 1);

    queue->dstDir.clear();
    QVERIFY(m_queues->run(queue, m_queues->entries()));
    QVERIFY(!QFile::exists("/same.jpg")); // a missing folder doesn't mean the root folder
}

/// Also if cameras use the same file numbers.
void BatchTest::picturesReplaceTheirOwn()
{
    const auto shoot = [this](const QString &name, Qt::GlobalColor subject, const QByteArray &taken) {
        QImage picture(64, 48, QImage::Format_RGB32);
        picture.fill(subject);
        for (int x = 0; x < picture.width(); ++x) // grain
            picture.setPixel(x, x * x % picture.height(), 0);
        TiffWriter shot, exif;
        exif.setText(36867, taken);
        shot.setDirectories(34665, {exif});
        const QString file = m_queues->file(name);
        return QDir().mkpath(QFileInfo(file).path()) && picture.save(file, "JPG") && SafeFile::write(file, withExif(contentOf(file), shot.toBlock()));
    };
    auto *const output = new FileOutputFormat;
    output->allowOverwrite = true;
    output->scaleMode = FileOutputFormat::ResizeWidthHeight;
    output->embed.exif = output->embed.xmp = false;
    BatchQueue *const queue = m_queues->addQueue({output});
    const auto deliver = [&](const QList<HID> &photos, int width) { // the width shows when a picture was made
        output->width1 = width;
        QStringList pictures;
        if (m_queues->run(queue, photos))
            for (const QFileInfo &file : QDir(queue->dstDir).entryInfoList(QDir::Files, QDir::Name)) {
                const QImage picture(file.filePath());
                const QColor subject = picture.pixelColor(picture.width() / 2, 2);
                pictures += file.completeBaseName() + (subject.red() > 128 ? " red " : " blue ") + QString::number(picture.width());
            }
        return pictures.join(", ");
    };
    const auto selected = [](const QList<HID> &photos) {
        SelectionList::Records records;
        for (const HID &photo : photos) {
            ContainerChildItem entry;
            entry.hid = photo;
            if (CatalogTables::instance().containerTable.getItemByHid(entry))
                records += {photo, {}, entry.childID};
        }
        return SelectionList(records);
    };
    QVERIFY(shoot("One/DSC_0001.jpg", Qt::red, "2026:06:13 10:00:00") && shoot("Two/DSC_0001.jpg", Qt::blue, "2026:06:13 11:00:00"));
    m_queues->importPhotos(m_queues->catalog, true);
    const QList<HID> one = m_queues->entries().first(1), other = m_queues->entries().last(1);
    QCOMPARE(deliver(one, 60), "DSC_0001 red 60");
    QCOMPARE(deliver(other, 60), "DSC_0001 red 60, DSC_0001_1 blue 60");
    QCOMPARE(deliver(other, 50), "DSC_0001 red 60, DSC_0001_1 blue 50");
    // The first photo was retouched, and the clock of the second one was corrected.
    QVERIFY(shoot("One/DSC_0001.jpg", Qt::magenta, "2026:06:13 10:00:00") && shoot("Two/DSC_0001.jpg", Qt::blue, "2026:06:13 10:30:00"));
    m_queues->importPhotos(m_queues->catalog, true);
    QCOMPARE(deliver(one + other, 40), "DSC_0001 red 40, DSC_0001_1 blue 40");
    for (const char *name : {"/DSC_0001.jpg", "/DSC_0001_1.jpg"}) { // as if another catalog had created them
        QByteArray picture = contentOf(queue->dstDir + name);
        picture[picture.indexOf('|', picture.indexOf("Glintmark Pro")) + 1] = '=';
        QVERIFY(SafeFile::write(queue->dstDir + name, picture));
    }
    QCOMPARE(deliver(other, 50), "DSC_0001 red 40, DSC_0001_1 blue 50");

    // Scans have no capture time, but an editor may add one
    output->rename = "Sequoia [oname]"; // a template without counters
    queue->dstDir = m_queues->out("scans");
    QVERIFY(shoot("One/Scan0002.jpg", Qt::red, {}) && shoot("Two/Scan0002.jpg", Qt::blue, {}));
    m_queues->importPhotos(m_queues->catalog, true);
    const QList<HID> scans = m_queues->entries().last(2);
    deliver(scans.first(1), 60);
    QCOMPARE(deliver(scans.last(1), 60), "Sequoia Scan0002 red 60, Sequoia Scan0002_1 blue 60");
    QVERIFY(shoot("One/Scan0002.jpg", Qt::magenta, "2026:06:13 12:00:00"));
    m_queues->importPhotos(m_queues->catalog, true);
    QCOMPARE(deliver(scans.first(1), 50), "Sequoia Scan0002 red 50, Sequoia Scan0002_1 blue 60");

    // Some photos were deleted and the others renumbered, also together with new ones. The pictures that have lost their
    // names get other numbers
    queue->dstDir = m_queues->out("numbered");
    const auto deliverLast = [&] { return m_queues->importPhotos(m_queues->catalog, true), deliver(m_queues->entries().last(1), 60); };
    QVERIFY(shoot("One/Wedding_1.jpg", Qt::blue, "2026:06:13 11:00:00"));
    QCOMPARE(deliverLast(), "Sequoia Wedding_1 blue 60");
    QVERIFY(shoot("One/Wedding_3.jpg", Qt::red, "2026:06:13 10:00:00"));
    QCOMPARE(deliverLast(), "Sequoia Wedding_1 blue 60, Sequoia Wedding_3 red 60");
    QVERIFY(QFile::remove(m_queues->file("One/Wedding_3.jpg")) && QFile::rename(m_queues->file("One/Wedding_1.jpg"), m_queues->file("One/Wedding_3.jpg")));
    QCOMPARE(deliverLast(), "Sequoia Wedding_1 red 60, Sequoia Wedding_3 blue 60");
    QVERIFY(QFile::rename(m_queues->file("One/Wedding_3.jpg"), m_queues->file("One/Wedding_2.jpg")) && shoot("Two/Wedding_3.jpg", Qt::magenta, "2026:06:13 12:00:00"));
    for (const char *change : {"UPDATE MasterFile SET filename = 'Wedding_2.jpg' WHERE filename = 'Wedding_3.jpg'", "UPDATE Version SET name = 'Wedding_2.jpg' WHERE name = 'Wedding_3.jpg'"})
        QVERIFY(BSqlQuery(m_queues->catalog, true).exec(change));
    QCOMPARE(deliverLast(), "Sequoia Wedding_1 red 60, Sequoia Wedding_3 red 60, Sequoia Wedding_4 blue 60");

    // Two sizes in one folder, of which the template of the smaller one ends with a number
    queue->dstDir = m_queues->out("sizes");
    output->rename = "[oname]_30";
    deliver(one, 30);
    for (const int width : {60, 50}) {
        output->rename = "[oname]";
        QCOMPARE(deliver(one, width), QString("DSC_0001 red %1, DSC_0001_30 red 30").arg(width));
    }

    // Each version has its own picture, and keeps it when only the other one is delivered.
    output->rename = "[oname]_web";
    queue->dstDir = m_queues->out("versions");
    Commander::the()->push(new NewVersionCommand(selected(one), NewVersionCommand::Current));
    QTRY_VERIFY(!Commander::the()->isBusy());
    const QList<HID> versions = m_queues->entries().first(3); // the new version of `one` may be before or after `other`
    const HID second = *std::ranges::find_if(versions, [&](const HID &version) { return version != one.first() && version != other.first(); });
    QCOMPARE(deliver({one.first(), second}, 60), "DSC_0001_web red 60, DSC_0001_web_1 red 60");
    QCOMPARE(deliver({second}, 50), "DSC_0001_web red 60, DSC_0001_web_1 red 50");
    // So do copies of both in another folder, which may have other edits
    const auto entriesBeside = [&](const QList<HID> &others) {
        QList<HID> entries = m_queues->entries();
        entries.removeIf([&others](const HID &entry) { return others.contains(entry); });
        return entries;
    };
    const auto copied = [&](const QList<HID> &photos, const QString &to) {
        const QList<HID> others = m_queues->entries();
        const AssetPtr<ContainerAsset> folder = CatalogFolders::make("__CATALOG_ROOT__/assets/" + to, m_queues->catalog, false);
        Commander::the()->push(new CopyMoveVersionCommand(selected(photos), folder->dbId(), false));
        return TestSupport::waitFor([] { return !Commander::the()->isBusy(); }) ? entriesBeside(others) : QList<HID>();
    };
    const QList<HID> copies = copied({one.first(), second}, "copies");
    QCOMPARE(deliver(copies, 40), "DSC_0001_web red 60, DSC_0001_web_1 red 50, DSC_0001_web_2 red 40, DSC_0001_web_3 red 40");
    QCOMPARE(deliver(copies.last(1), 30), "DSC_0001_web red 60, DSC_0001_web_1 red 50, DSC_0001_web_2 red 40, DSC_0001_web_3 red 30");
    // Also after another version of the copy was removed
    queue->dstDir = m_queues->out("three versions");
    const QList<HID> known = m_queues->entries();
    Commander::the()->push(new NewVersionCommand(selected(one), NewVersionCommand::Current));
    QTRY_VERIFY(!Commander::the()->isBusy());
    const QList<HID> three = copied(one + QList<HID>{second} + entriesBeside(known), "three");
    QCOMPARE(deliver(three, 60), "DSC_0001_web red 60, DSC_0001_web_1 red 60, DSC_0001_web_2 red 60");
    Commander::the()->push(new RemoveVersionCommand(selected({three[1]}), false, false, false, {}));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(deliver(three.last(1), 50), "DSC_0001_web red 60, DSC_0001_web_1 red 60, DSC_0001_web_2 red 50");

    // Without "Replace existing files", the message recommends it only where it would replace something.
    output->allowOverwrite = false;
    queue->dstDir = m_queues->out("kept");
    deliver(one, 60);
    for (const auto &[photo, isReplaceable] : {std::pair(other, false), {one, true}}) {
        QSignalSpy messages(Commander::the(), &Commander::messageSent);
        deliver(photo, 60);
        QTRY_VERIFY(!messages.isEmpty());
        const QString message = messages.last()[0].toString();
        QVERIFY2(message.contains("already has theirs: 1.") && message.contains("turn on") == isReplaceable, qPrintable(message));
    }
    output->allowOverwrite = true;
    QCOMPARE(deliver(one, 50), "DSC_0001_web red 50, DSC_0001_web_1 blue 60, DSC_0001_web_2 red 60");

    // A photo keeps its picture after it was removed from its catalog, also without its file, and while the catalog is
    // closed. If photos were renumbered since, their pictures exchange names.
    QVERIFY(shoot("One/XMAS0001.jpg", Qt::yellow, "2026:12:25 12:00:00") && shoot("Two/XMAS0002.jpg", Qt::green, "2026:12:25 23:00:00"));
    m_queues->importPhotos(m_queues->catalog, true);
    const QList<HID> first = m_queues->entries().last(2).first(1), last = m_queues->entries().last(1);
    const DbID photo = PhotoRows::masterOf(m_queues->catalog, m_queues->file("One/XMAS0001.jpg"));
    const QStringList folders{"removed", "deleted", "renumbered", "closed"};
    for (const QString &folder : folders) {
        queue->dstDir = m_queues->out(folder);
        deliver(first, 60);
    }
    queue->dstDir = m_queues->out("renumbered");
    QCOMPARE(deliver(last, 60), "XMAS0001_web red 60, XMAS0002_web blue 60");
    Commander::the()->push(new RenameVersionCommand(selected(last), "XMAS0001", false, 1, {}));
    Commander::the()->push(new RemoveVersionCommand(selected(first), false, false, false, {}));
    QTRY_VERIFY(!Commander::the()->isBusy());
    for (const QString &folder : folders) {
        QVERIFY(folder != "deleted" || QFile::remove(m_queues->file("One/XMAS0001.jpg")));
        QVERIFY(folder != "closed" || MasterRows::deleteForGood({photo}));
        queue->dstDir = m_queues->out(folder);
        QCOMPARE(deliver(last, 50), folder == "renumbered" ? "XMAS0001_web blue 50, XMAS0002_web red 60" : "XMAS0001_web red 60, XMAS0001_web_1 blue 50");
    }

    // A copy that was renamed keeps the last picture of a deleted photo, as no photos were renumbered
    queue->dstDir = m_queues->out("renamed copy");
    const auto added = [&](const char *name, Qt::GlobalColor subject, const QByteArray &taken = {}) {
        const QList<HID> others = m_queues->entries();
        shoot(name, subject, taken);
        m_queues->importPhotos(m_queues->catalog, true);
        return entriesBeside(others);
    };
    const QList<HID> deleted = added("One/Noel.jpg", Qt::yellow), original = added("Two/Yuletide.jpg", Qt::green);
    deliver(deleted, 60);
    QCOMPARE(deliver(original, 60), "Noel_web red 60, Yuletide_web blue 60");
    const QList<HID> renamed = copied(original, "renamed");
    Commander::the()->push(new RenameVersionCommand(selected(renamed), "Noel", false, 1, {}));
    Commander::the()->push(new RemoveVersionCommand(selected(deleted), false, false, false, {}));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QVERIFY(QFile::remove(m_queues->file("One/Noel.jpg")));
    QCOMPARE(deliver(renamed, 50), "Noel_web red 60, Noel_web_1 blue 50, Yuletide_web blue 60");

    // So does a new photo, although the deleted one was also browsed on its card, under another name
    queue->dstDir = m_queues->out("card");
    QVERIFY(shoot("Card/DSC_0009.jpg", Qt::yellow, "2026:12:24 12:00:00"));
    m_queues->importPhotos(DbManager::s_tmpDb, true);
    QVERIFY(QFile::rename(m_queues->file("Card/DSC_0009.jpg"), m_queues->file("One/Eve.jpg")));
    const QList<HID> others = m_queues->entries();
    m_queues->importPhotos(m_queues->catalog, true);
    const QList<HID> eve = entriesBeside(others);
    QCOMPARE(deliver(eve, 60), "Eve_web red 60");
    Commander::the()->push(new RemoveVersionCommand(selected(eve), false, false, true, {}));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(deliver(added("Two/Eve.jpg", Qt::green), 50), "Eve_web red 60, Eve_web_1 blue 50");

    // Also if the other photo is in the same folder
    queue->dstDir = m_queues->out("same folder");
    const QList<HID> anna = added("One/Anna.jpg", Qt::yellow, "2026:12:25 12:00:00");
    deliver(anna, 60);
    Commander::the()->push(new RemoveVersionCommand(selected(anna), false, false, false, {}));
    QTRY_VERIFY(!Commander::the()->isBusy());
    const QString place = m_queues->file("One/Anna.jpg"), away = m_queues->file("kept");
    QVERIFY(QFile::rename(place, away));
    QCOMPARE(deliver(added("One/Anna.jpg", Qt::green, "2026:12:25 13:00:00"), 50), "Anna_web red 60, Anna_web_1 blue 50");
    QVERIFY(QFile::remove(place) && QFile::rename(away, place));
    Commander::the()->undo();
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(deliver(anna, 40), "Anna_web red 40, Anna_web_1 blue 50");

    // A retouched photo replaces its picture, although a second file of it was deleted
    queue->dstDir = m_queues->out("retouched");
    const QList<HID> kept = added("One/Carol.jpg", Qt::red, "2026:12:24 13:00:00");
    deliver(kept, 60);
    Commander::the()->push(new RemoveVersionCommand(selected(added("Two/Carol.jpg", Qt::red, "2026:12:24 13:00:00")), false, false, true, {}));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(added("One/Carol.jpg", Qt::magenta, "2026:12:24 13:00:00").size(), 0);
    QCOMPARE(deliver(kept, 50), "Carol_web red 50");
    // Its copy leaves that picture alone, also after the photo was deleted
    const QList<HID> copy = copied(kept, "copy");
    QCOMPARE(deliver(copy, 60), "Carol_web red 50, Carol_web_1 red 60");
    Commander::the()->push(new RemoveVersionCommand(selected(kept), false, false, true, {}));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(deliver(copy, 40), "Carol_web red 50, Carol_web_1 red 40");

    // Also if the photo was browsed: that is another catalog, but the same file
    queue->dstDir = m_queues->out("two catalogs");
    const QList<HID> imported = added("One/Zion.jpg", Qt::red, "2026:12:24 14:00:00");
    m_queues->importPhotos(DbManager::s_tmpDb, true);
    deliver(m_queues->entries(DbManager::s_tmpDb).last(1), 60);
    QCOMPARE(deliver(added("Two/Zion.jpg", Qt::red, "2026:12:24 14:00:00"), 50), "Zion_web red 60, Zion_web_1 red 50");
    QCOMPARE(deliver(imported, 40), "Zion_web red 40, Zion_web_1 red 50");

    // A name with a counter, or one that is always the same, belongs to no
    // photo, unless the photo's own picture has this name
    output->rename = "[rseq]";
    queue->dstDir = m_queues->out("counted");
    deliver(one, 60);
    QCOMPARE(deliver(other, 60), "1 red 60, 2 blue 60");
    globals->renamer->setCounters({{"rseq", 1}});
    QCOMPARE(deliver(other, 50), "1 blue 50, 2 blue 60");
    output->rename = "same";
    queue->dstDir = m_queues->out("same");
    deliver(one, 60);
    QCOMPARE(deliver(other, 60), "same blue 60");
    deliver(one + other, 50);
    const QString both = deliver(other, 40);
    QVERIFY2(both.contains("red 50") && both.contains("blue 40"), qPrintable(both));
}

/// However the folder is reached, and even if the program was restarted in between.
void BatchTest::pausedBatchesReplaceNothingNew()
{
    m_queues->addPhoto("a.jpg");
    m_queues->addPhoto("b.jpg");
    m_queues->importPhotos();
    const QString folder = m_queues->user().file("made"), link = m_queues->user().file("link");
    QVERIFY(QFile::link(folder, link));
    for (const bool isEnded : {false, true}) {
        QVERIFY(QDir(folder).removeRecursively() && QDir().mkpath(folder));
        QList<BatchQueue *> queues;
        for (const char *name : {"Other", "Test"}) {
            auto *const same = new FileOutputFormat;
            same->rename = "same";
            same->allowOverwrite = true;
            queues += m_queues->addQueue({same});
            queues.last()->setName(name);
            queues.last()->dstDir = folder;
        }
        queues[1]->setPaused(true);
        queues[1]->send(m_queues->entries().first(1), {{}, link});
        QTRY_COMPARE(queues[1]->totalCount(), 1);
        QVERIFY(m_queues->run(queues[0], m_queues->entries().last(1)));
        if (isEnded) {
            m_queues->stop();
            m_queues->start();
            BatchQueue::loadAllQueues();
            BatchControllerAsset::instance()->resumeJobs();
            queues[1] = QueueHub::instance()->batchQueueNamed("Test");
        }
        queues[1]->setPaused(false);
        QVERIFY(m_queues->finish(queues[1]));
        QCOMPARE(m_queues->filesIn(folder), "same.jpg same_1.jpg");
    }
}

void BatchTest::copiesTakeTheirCompanions()
{
    m_queues->addPhoto("IMG_0001.jpg");
    const auto write = [&](const QString &path) { QVERIFY(QFile::copy(m_queues->file("IMG_0001.jpg"), path)); };
    write(m_queues->file("IMG_0001.WAV"));
    m_queues->importPhotos();
    QDir().mkpath(m_queues->out());
    // A file of somebody else, so the copy and its companion files get the next number.
    write(m_queues->out("Trip_001.WAV"));
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(3);
    for (const int version : {0, 1, 2})
        sidecar.setVersion(version, version ? "IMG_0001_v2" : "IMG_0001.jpg", Settings(true));
    QByteArray content = sidecar.serialize();
    // Written by a later version of the program.
    content.replace(content.lastIndexOf("settingsVersion=\"66\""), 20, "settingsVersion=\"68\"");
    QVERIFY(SafeFile::write(m_queues->file("IMG_0001.jpg.xmp"), content));
    auto *copy = new CopyOutputFormat;
    copy->rename = "[jobname]_[3jobseq]";
    copy->removeOriginal = copy->importAfterCopy = true;
    copy->importInto(DbManager::instance()->guid(m_queues->catalog), {});
    copy->presets = {"Presets/Warm"};
    BatchQueue *queue = m_queues->addQueue({copy});
    m_queues->user().answer = false; // its catalog would miss the photo
    QVERIFY(m_queues->run(queue, m_queues->entries(), "Trip"));
    const QString question = m_queues->user().explained;
    QVERIFY2(question.contains(": " + DbManager::instance()->spec(PhotoCatalog::catalog).name + '.'), qPrintable(question));
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("Trip_001.WAV"));
    m_queues->user().answer = true;
    QVERIFY(m_queues->run(queue, m_queues->entries(), "Trip"));
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("Trip_001.WAV Trip_001_1.WAV Trip_001_1.jpg Trip_001_1.jpg.xmp"));
    QCOMPARE(m_queues->filesIn(m_queues->photos()), QString());
    const std::optional<MasterSidecar> copied = MasterSidecar::of(m_queues->out("Trip_001_1.jpg"));
    QVERIFY(copied && copied->count() == 3 && copied->serialize().contains("settingsVersion=\"68\""));
    QCOMPARE(copied->version(0)->name + ' ' + copied->version(1)->name, "Trip_001_1.jpg Trip_001_1_v2");
    QCOMPARE(m_queues->waitingImports(), QStringList(m_queues->out("Trip_001_1.jpg") + " 2 1 Trip Presets/Warm"));
    const QByteArray counters = contentOf(globals->userHome + "/sequences.txt");
    QVERIFY2(counters.contains("job:Trip|||2"), counters);

    // Photos that can't be copied completely stay
    m_queues->addPhoto("b.jpg");
    m_queues->importPhotos();
    QVERIFY(QFile::link("/proc/self/mem", m_queues->file("b.wav"))); // can't be read
    QVERIFY(m_queues->run(queue, {m_queues->entries().last()}, "Trip"));
    QCOMPARE(m_queues->filesIn(m_queues->photos()), "b.jpg b.wav (empty)");

    // Moved photos are removed from the browser immediately, or even before their copies are imported
    for (const char *name : {"c.jpg", "d.jpg"})
        m_queues->addPhoto(name);
    m_queues->importPhotos(DbManager::s_tmpDb);
    copy->rename.clear();
    for (const bool isBrowsed : {true, false}) {
        std::shared_lock original(SidecarFiles::s_writing); // keeps the original until then
        const QString name = isBrowsed ? "c.jpg" : "d.jpg";
        queue->send({m_queues->entries(DbManager::s_tmpDb)[1]}, {"Trip", queue->dstDir}, {});
        QTRY_VERIFY(QFileInfo(m_queues->out(name)).size() > 0);
        if (isBrowsed)
            QVERIFY(PhotosAside::setAside({PhotoRows::masterOf(DbManager::s_tmpDb, m_queues->file(name))}));
        else
            edit("City", "Paris", DbManager::s_tmpDb);
        original.unlock();
        QVERIFY(m_queues->finish(queue));
    }
    const auto areImported = [&](int times) {
        return std::ranges::all_of(std::array{"c.jpg", "d.jpg"}, [&](const char *name) { return m_queues->waitingImports().count(m_queues->out(name) + " 2 1 Trip Presets/Warm") == times; });
    };
    QVERIFY(areImported(1));
    QCOMPARE(m_queues->entries(DbManager::s_tmpDb).size(), 1);
    QVERIFY(contentOf(m_queues->out("d.jpg.xmp")).contains("Paris"));
    // Or the program has ended in between.
    BatchJob::Order order{{}, "Test", "Trip", false, queue->dstDir, {}, OutputFormat::copyOf(queue->outputs), {}};
    const QUuid browser = DbManager::instance()->guid(DbManager::s_tmpDb);
    order.photos = {{browser, 9998, 9998, MadeOutputs::All}, {browser, 9999, 9999, MadeOutputs::All}};
    const std::shared_ptr<BatchJob> job = BatchJob::store(order);
    job->noteNames(0, {m_queues->out("c.jpg")});
    job->noteNames(1, {m_queues->out("d.jpg")});
    BatchControllerAsset::instance()->resumeJobs();
    QTRY_VERIFY(areImported(2));
    // They are also imported if the user answers "Cancel" after a crash.
    CatalogTables::instance().importJobTable.cleanUp(false);
    QVERIFY(areImported(2));

    // Other files are made before the photo is moved, and all copies are made
    m_queues->addPhoto("e.jpg");
    m_queues->importPhotos(DbManager::s_tmpDb);
    auto *const first = new CopyOutputFormat, *const second = new CopyOutputFormat;
    auto *const small = new FileOutputFormat;
    first->removeOriginal = second->removeOriginal = true;
    second->subdir = "second";
    small->subdir = "small";
    QVERIFY(m_queues->run(m_queues->addQueue({first, second, small}), {m_queues->entries(DbManager::s_tmpDb).last()}));
    for (const char *folder : {"", "second/", "small/"})
        QVERIFY2(QFileInfo(m_queues->out(folder) + "e.jpg").size() > 0, folder);
    QVERIFY(!QFile::exists(m_queues->file("e.jpg")));
    QCOMPARE(m_queues->entries(DbManager::s_tmpDb).size(), 1);

    // A template with a subfolder doesn't move photos that are already in this folder
    m_queues->addPhoto("f.jpg");
    m_queues->importPhotos(DbManager::s_tmpDb);
    auto *const sorted = new CopyOutputFormat;
    sorted->removeOriginal = true;
    sorted->subdir = "[jobname]";
    auto *const picture = new FileOutputFormat; // may get the name of an existing photo
    picture->rename = "f";
    BatchQueue *const sorting = m_queues->addQueue({sorted, picture});
    sorting->dstDirMode = BatchQueue::Relative;
    sorting->dstDir.clear();
    const QByteArray photo = contentOf(m_queues->file("f.jpg"));
    for (const QString job : {"photos", "Trip"}) {
        // In the second run, the other copy has already reserved the name.
        const QList<HID> photos = m_queues->entries(DbManager::s_tmpDb);
        QVERIFY(m_queues->run(sorting, job == "Trip" ? photos.last(1) : photos, job));
        QCOMPARE(contentOf(m_queues->file(job == "Trip" ? "Trip/f.jpg" : "f.jpg")), photo);
    }
    QVERIFY(!QFile::exists(m_queues->file("f.jpg")));
}

/// Photos on a write-protected card are copied instead of moved, with edits that can't be stored on the card. The
/// user is told that they are still on the card.
void BatchTest::lockedCardsKeepTheirPhotos()
{
    SmallDisk card(m_queues->photos(), 8);
    if (!card.isMounted())
        QSKIP("mounting a small disk takes more rights");
    m_queues->addPhoto("a.jpg");
    m_queues->importPhotos();
    QVERIFY(m_queues->master("a.jpg")->updateSidecar() && QFile::setPermissions(m_queues->file("a.jpg.xmp"), QFile::ReadOwner));
    card.setReadOnly(true);
    m_queues->importPhotos(DbManager::s_tmpDb);
    // They can't be exchanged through a sidecar on the card.
    for (const auto &[index, exposure] : {std::pair(m_queues->catalog, 1.0), {DbManager::s_tmpDb, 1.5}}) {
        ContainerChildItem entry;
        entry.hid = m_queues->entries(index).first();
        QVERIFY(CatalogTables::instance().containerTable.getItemByHid(entry));
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(entry.childID);
        QCOMPARE(PhotoCatalog::load(version), 0);
        QCOMPARE(PhotoCatalog::load(version->settingsAsset()), 0);
        PhotoCatalog::setExposure(version, exposure);
        QVERIFY(PhotoCatalog::writeSettings(version));
    }
    auto *const copy = new CopyOutputFormat;
    copy->removeOriginal = copy->importAfterCopy = true;
    copy->importInto(DbManager::instance()->guid(m_queues->catalog), {});
    QVERIFY(m_queues->run(m_queues->addQueue({copy}), m_queues->entries(DbManager::s_tmpDb)));
    QCOMPARE(m_queues->filesIn(m_queues->photos()) + " | " + m_queues->filesIn(m_queues->out()), "a.jpg a.jpg.xmp | a.jpg a.jpg.xmp");
    const std::optional<MasterSidecar> edits = MasterSidecar::of(m_queues->out("a.jpg"));
    QVERIFY(edits && edits->version(0));
    QCOMPARE(PhotoCatalog::exposure(edits->version(0)->settings), 1.5);
    QCOMPARE(contentOf(m_queues->out("a.jpg")), contentOf(m_queues->file("a.jpg")));
    QCOMPARE(m_queues->waitingImports(), QStringList(m_queues->out("a.jpg") + " 2 1"));
    // The first message is a question, because the photo is in a catalog.
    QTRY_COMPARE(m_queues->user().messages.size(), 2);
    QCOMPARE(m_queues->user().messages[1], "Test: Batch Test complete: 1 items.\n\n" + m_queues->file("a.jpg") + ": It was copied, but the original can't be deleted.\n\nFolder: " + QDir::cleanPath(m_queues->out()));

    BatchQueue *const again = m_queues->addQueue({new CopyOutputFormat});
    again->dstDir += "/again";
    for (int run = 0; run < 2; ++run)
        QVERIFY(m_queues->run(again, m_queues->entries()));
    QCOMPARE(m_queues->filesIn(again->dstDir), "a.jpg a.jpg.xmp");
    m_queues->stop();
}

/// A raw file and its JPEG: their common files are moved with the second one.
void BatchTest::pairsShareTheirCompanions()
{
    for (const char *name : {"a.cr2", "a.cr2.xmp", "a.jpg", "a.xmp"})
        QVERIFY(SafeFile::write(m_queues->file(name), name));
    QVERIFY(QDir().mkpath(m_queues->out()));
    bool isFull = false;
    const auto move = [&](const char *from, const char *to, bool isMoved = true) {
        const QString wasMade = PhotoCopy::make(m_queues->file(from), m_queues->out(to), isMoved, isFull) ? "made: " : "failed: ";
        return wasMade + m_queues->filesIn(m_queues->photos()) + " | " + m_queues->filesIn(m_queues->out());
    };
    QCOMPARE(move("a.cr2", "1.cr2"), "made: a.jpg a.xmp | 1.cr2 1.cr2.xmp 1.xmp");
    QCOMPARE(move("a.jpg", "2.jpg"), "made:  | 1.cr2 1.cr2.xmp 1.xmp 2.jpg 2.xmp");
    QCOMPARE(contentOf(m_queues->out("2.xmp")), "a.xmp");

    // Again after a crash that came before the move was recorded
    QVERIFY(move("a.jpg", "2.jpg").startsWith("made"));
    QVERIFY(move("a.jpg", "2.jpg", false).startsWith("failed"));
    QVERIFY(move("a.jpg", "3.jpg").startsWith("failed"));

    // With edits that the user has made in the meantime
    for (const char *file : {"b.jpg", "c.jpg", "c.jpg.xmp"})
        QVERIFY(SafeFile::write(m_queues->file(file), file));
    for (const QString photo : {"b.jpg", "c.jpg"}) {
        const auto edit = [&] { return SafeFile::write(m_queues->file(photo + ".xmp"), "edited"); };
        QCOMPARE(PhotoCopy::make(m_queues->file(photo), m_queues->out(photo), true, isFull, edit), PhotoCopy::Complete);
        QVERIFY(!QFile::exists(m_queues->file(photo + ".xmp")));
        QCOMPARE(contentOf(m_queues->out(photo + ".xmp")), "edited");
    }

    // Others may have edited the sidecar of a copy that existed before
    QVERIFY(SafeFile::write(m_queues->file("d.jpg"), "photo"));
    for (const auto &[name, content] : {std::pair(m_queues->file("d.jpg.xmp"), "stars"), {m_queues->out("d.jpg.xmp"), "their title"}, {m_queues->file("d.jpg.xmp"), "more stars"}}) {
        QTest::qSleep(20); // changes are detected by the files' dates
        QVERIFY(SafeFile::write(name, content));
        QCOMPARE(PhotoCopy::make(m_queues->file("d.jpg"), m_queues->out("d.jpg"), false, isFull), PhotoCopy::Complete);
        QCOMPARE(contentOf(m_queues->out("d.jpg.xmp")), content);
    }
    // Also if the other program keeps the sidecar's date in whole seconds, which is the same as that of the
    // photo's own sidecar, whatever the copy's name is
    MasterSidecar edited{QByteArray()};
    edited.setCount(1);
    edited.setVersion(0, "d.jpg", Settings(true));
    QVERIFY(SafeFile::write(m_queues->file("d.jpg.xmp"), edited.serialize()));
    QTest::qSleep(20);
    QFile theirs(m_queues->out("e.jpg.xmp"));
    const qint64 date = QFileInfo(m_queues->file("d.jpg.xmp")).lastModified().toSecsSinceEpoch();
    for (const char *content : {"", "their caption"}) {
        if (*content)
            QVERIFY(theirs.open(QIODevice::ReadWrite) && theirs.write(content) > 0 && theirs.flush()
                    && theirs.setFileTime(QDateTime::fromSecsSinceEpoch(date), QFile::FileModificationTime));
        QCOMPARE(PhotoCopy::make(m_queues->file("d.jpg"), m_queues->out("e.jpg"), false, isFull), PhotoCopy::Complete);
        QCOMPARE(QFileInfo(theirs).lastModified().toSecsSinceEpoch(), date);
        QVERIFY(contentOf(theirs.fileName()).startsWith(content));
    }
}

/// A pair keeps a common name with every template, and no other shot gets this name.
void BatchTest::pairsKeepOneName()
{
    for (const char *name : {"1.jpeg", "1.jpg", "2.jpeg", "2.jpg", "3.jpeg", "4.jpeg", "4.jpg"})
        m_queues->addPhoto(name);
    for (const char *name : {"1.wav", "4.wav"})
        QVERIFY(SafeFile::write(m_queues->file(name), name));
    m_queues->importPhotos();
    auto *const copy = new CopyOutputFormat;
    BatchQueue *const queue = m_queues->addQueue({copy});
    QVERIFY(QDir().mkpath(m_queues->out("all")) && SafeFile::write(m_queues->out("all/2.jpeg.xmp"), "of a photo that is gone"));
    for (const auto &[format, names] : {std::pair("", "1.jpeg 1.jpg 1.wav 2.jpeg.xmp 2_1.jpeg 2_1.jpg 3.jpeg 4.jpeg 4.jpg 4.wav"),
                                        {"[3seq]", "001.jpeg 001.jpg 001.wav 002.jpeg 002.jpg 003.jpeg 004.jpeg 004.jpg 004.wav"},
                                        {"[queuename]", "Test.jpeg Test.jpg Test.wav Test_1.jpeg Test_1.jpg Test_2.jpeg Test_3.jpeg Test_3.jpg Test_3.wav"}}) {
        queue->dstDir = m_queues->out(*format ? format : "all");
        copy->rename = format;
        queue->dstDir.remove('[').remove(']');
        for (int run = 0; run < 2; ++run) { // existing copies aren't made again
            QVERIFY(m_queues->run(queue, m_queues->entries()));
            if (format != QByteArray("[3seq]") || run == 0)
                QCOMPARE(m_queues->filesIn(queue->dstDir), QString(names));
        }
    }
    QFile edited(m_queues->out("all/1.jpg")); // only this photo is copied again
    QVERIFY(edited.open(QIODevice::Append) && edited.write("x") == 1);
    edited.close();
    queue->dstDir = m_queues->out("all");
    copy->rename.clear();
    QVERIFY(m_queues->run(queue, m_queues->entries()));
    const QString files = "1.jpeg 1.jpg 1.wav 1_1.jpg 1_1.wav 2.jpeg.xmp 2_1.jpeg 2_1.jpg 3.jpeg 4.jpeg 4.jpg 4.wav";
    QCOMPARE(m_queues->filesIn(queue->dstDir), files);
    QVERIFY(SafeFile::write(m_queues->file("4.jpg.xmp"), "stars")); // both photos of this pair are copied again
    for (int run = 0; run < 2; ++run)
        QVERIFY(m_queues->run(queue, m_queues->entries()));
    QCOMPARE(m_queues->filesIn(queue->dstDir), files + " 4_1.jpeg 4_1.jpg 4_1.jpg.xmp 4_1.wav");
}

/// Whichever versions of a photo are sent, and in whichever folders they are.
void BatchTest::photosAreCopiedOnce()
{
    m_queues->addPhoto("a.jpg");
    m_queues->importPhotos();
    const HID own = m_queues->entries().first();
    const AssetPtr<ImageMasterAsset> master = m_queues->master("a.jpg");
    QStringList versions{"childID"}; // the first version is also in a second folder
    for (const char *name : {"a_v2", "a_v3"})
        versions += QString::number(PhotoCatalog::addVersion(master, name)->dbId().id);
    for (const QString &version : versions)
        QVERIFY(BSqlQuery(m_queues->catalog, true).exec("INSERT INTO Container (id, childID, userOrder, name, type, master, isStack, remove) "
                                                        "SELECT id + 1, " + version + ", userOrder, name, type, master, isStack, remove FROM Container WHERE hid = ?1", {own.hid}));
    const QList<HID> entries = m_queues->entries();
    QCOMPARE(entries.size(), 4);
    auto *const second = new CopyOutputFormat;
    second->subdir = "second";
    BatchQueue *queue = m_queues->addQueue({new CopyOutputFormat, second});
    const std::pair<QList<HID>, const char *> cases[] = {{entries.mid(2), "a.jpg"}, {entries.mid(0, 2), "a.jpg"}, {entries.mid(1), "a.jpg"}};
    for (const auto &[sent, files] : cases) {
        queue->dstDir += "/next";
        QVERIFY(m_queues->run(queue, sent));
        QCOMPARE(m_queues->filesIn(queue->dstDir), QString(files));
        QCOMPARE(m_queues->filesIn(queue->dstDir + "/second"), QString(files));
    }
    // A photo is only copied again if it has changed. If the copies are in a catalog, only the photo itself
    // counts, because the copy may have been edited.
    auto &first = static_cast<CopyOutputFormat &>(*queue->outputs.front());
    for (const auto &[sidecar, isImported, files] : {std::tuple("", false, "a.jpg"), {"new", false, "a.jpg a_1.jpg a_1.jpg.xmp"}, {"newer", true, "a.jpg a_1.jpg a_1.jpg.xmp"}}) {
        if (*sidecar)
            QVERIFY(SafeFile::write(m_queues->file("a.jpg.xmp"), sidecar));
        first.importAfterCopy = isImported;
        first.importInto(DbManager::instance()->guid(m_queues->catalog), {});
        QSignalSpy messages(Commander::the(), &Commander::messageSent);
        QVERIFY(m_queues->run(queue, entries.first(1)));
        QCOMPARE(m_queues->filesIn(queue->dstDir), QString(files));
        QTRY_VERIFY(!messages.isEmpty());
        // Counts photos, not files.
        QCOMPARE(messages.last()[0].toString().contains("already has theirs: 1."), *sidecar != 0);
    }
    QCOMPARE(m_queues->waitingImports(), QStringList(QDir::cleanPath(queue->dstDir) + "/a.jpg 2 1"));
    const QString earlier = std::exchange(queue->dstDir, m_queues->out("downloaded"));
    for (int run = 0; run < 2; ++run) {
        QVERIFY(m_queues->run(queue, entries.first(1)));
        QCOMPARE(m_queues->filesIn(queue->dstDir), "a.jpg a.jpg.xmp");
        const QString copy = queue->dstDir + "/a.jpg";
        TiffWriter corrected; // by another program
        corrected.setText(306, "2021:05:01 10:00:00");
        QVERIFY(SafeFile::write(copy, withExif(contentOf(copy), corrected.toBlock())));
    }
    queue->dstDir = earlier;
    first.importAfterCopy = false;
    MasterSidecar edits{QByteArray()}; // in the copy, the versions are renamed after it
    edits.setCount(1);
    edits.setVersion(0, "a.jpg", Settings(true));
    QVERIFY(SafeFile::write(m_queues->file("a.jpg.xmp"), edits.serialize()));
    for (int run = 0; run < 2; ++run)
        QVERIFY(m_queues->run(queue, entries.first(1)));
    QCOMPARE(m_queues->filesIn(queue->dstDir), "a.jpg a_1.jpg a_1.jpg.xmp a_2.jpg a_2.jpg.xmp");
    QVERIFY(QFile::remove(m_queues->file("a.jpg.xmp")));

    // Copies beside their photos, which the next run finds there as photos
    m_queues->addPhoto("b.jpg");
    for (int run = 0; run < 3; ++run) {
        m_queues->importPhotos();
        queue->dstDir = m_queues->photos();
        QVERIFY(m_queues->run(queue, m_queues->entries()));
    }
    QCOMPARE(m_queues->filesIn(m_queues->photos()), "a.jpg a_1.jpg b.jpg b_1.jpg");

    // A card is read again, after the user has moved and renamed the copy. Another folder gets a copy of its own
    const QString moved = m_queues->addPhoto("moved.jpg", {90, 60});
    m_queues->importPhotos();
    QVERIFY(copyFileOver(moved, m_queues->file("card.jpg")));
    m_queues->importPhotos(DbManager::s_tmpDb);
    first.importAfterCopy = true;
    first.subdir = "first";
    for (const auto &[folder, files] : {std::pair(m_queues->photos(), ""), {m_queues->out("backup"), "card.jpg"}}) {
        queue->dstDir = folder;
        QVERIFY(m_queues->run(queue, m_queues->entries(DbManager::s_tmpDb).mid(4, 1)));
        QCOMPARE(m_queues->filesIn(folder + "/first"), files);
        QCOMPARE(QFileInfo::exists(folder + "/first"), *files != 0); // no folder without photos
    }
    second->importAfterCopy = true; // each output makes its copy then
    queue->dstDir = m_queues->photos();
    QVERIFY(m_queues->run(queue, m_queues->entries(DbManager::s_tmpDb).mid(4, 1)));
    QCOMPARE(m_queues->filesIn(m_queues->photos() + "/first"), "card.jpg");
    first.importAfterCopy = second->importAfterCopy = false;
    first.subdir.clear();

    queue->outputs.push_back(OutputFormat::make(OutputFormat::File));
    queue->dstDir = m_queues->out("both");
    QVERIFY(m_queues->run(queue, entries.mid(2)));
    QCOMPARE(m_queues->filesIn(queue->dstDir), QString("a.jpg a_v2.jpg a_v3.jpg"));
}

void BatchTest::filesOpenInTheirViewer()
{
    m_queues->addPhoto("a.jpg");
    m_queues->importPhotos();
    const QString given = m_queues->user().file("given"), viewer = m_queues->writesDown(given, "viewer");
    QList<OutputFormat *> outputs;
    for (const auto &[name, arguments] : {std::pair("plain", ""), {"first", "%1 \"in a window\""}, {"last one", "--new"}, {"closed", "%1"}}) {
        auto *const output = new FileOutputFormat;
        output->rename = name;
        output->openExternal = name != QByteArray("closed");
        output->externalViewer = viewer;
        output->externalViewerArgs = arguments;
        outputs += output;
    }
    QVERIFY(m_queues->run(m_queues->addQueue(outputs), m_queues->entries()));
    const auto calls = [&] {
        QStringList calls = QString(contentOf(given)).remove(m_queues->out()).split('\n', Qt::SkipEmptyParts);
        calls.sort();
        return calls;
    };
    QTRY_COMPARE(calls(), QStringList({"--new|last one.jpg", "first.jpg|in a window", "plain.jpg"}));

    auto *const output = new FileOutputFormat;
    output->openExternal = true;
    output->externalViewer = "/uninstalled";
    QVERIFY(m_queues->run(m_queues->addQueue({output}), m_queues->entries()));
    QTRY_VERIFY(m_queues->user().messages.join(' ').contains("a.jpg: /uninstalled can't be started."));
}

void BatchTest::galleriesLinkTheirPages()
{
    m_queues->addPhoto("a.jpg", {3000, 2000}); // completed last
    m_queues->addPhoto("b.jpg", {600, 400});
    m_queues->addPhoto("c#1.jpg", {400, 600});
    m_queues->importPhotos();
    edit("title", "x-default|Pier <1>");
    edit("description", "x-default|At noon");
    edit("City", "Bergen");
    QVERIFY(m_queues->installGallery());
    auto *gallery = new GalleryOutputFormat;
    gallery->galleryHeading = "Caf\u00e9 <i>";
    gallery->galleryOutputMetaData = false;
    gallery->allowOverwrite = true;
    gallery->thumbWidth = 80;
    gallery->galleryStyle = GalleryOutputFormat::Grid;
    gallery->showThumbNames = true;
    BatchQueue *queue = m_queues->addQueue({gallery});
    for (const int photo : {0, 1, 0}) // the first photo again, which keeps its position
        QVERIFY(m_queues->run(queue, {m_queues->entries()[photo]}));
    const QString index = contentOf(m_queues->out("index.html"));
    QVERIFY(index.contains("<h1>Caf\u00e9 &lt;i&gt;</h1>"));
    QCOMPARE(index.count("endofgalleryarray"), 1);
    QCOMPARE(index.count("galleryarray.push"), 2);
    QVERIFY2(index.contains(R"(galleryarray.push(["thumbs/thumb_b.jpg","b.jpg","b.jpg","previews/preview_b.jpg","htmls/b.html"]);//endofgalleryarray)"),
             qPrintable(index));
    QVERIFY(SafeFile::write(m_queues->out("style.css"), "the user's own"));
    QVERIFY(m_queues->run(queue, {m_queues->entries()[2]}));
    QCOMPARE(contentOf(m_queues->out("style.css")), "the user's own");
    const auto page = [&](const char *name) { return QString(contentOf(m_queues->out("htmls/") + name)); };
    QVERIFY(page("a.html").contains(R"(<div id="next"><a href="b.html">b.html</a></div>)"));
    QVERIFY(page("b.html").contains(R"(<div id="prev"><a href="a.html">a.html</a></div>)"));
    QVERIFY(page("b.html").contains(R"(<div id="next"><a href="c%231.html">c#1.html</a></div>)"));
    QVERIFY(page("c#1.html").contains(R"(<img src="../c%231.jpg")"));
    QCOMPARE(QImage(m_queues->out("thumbs/thumb_a.jpg")).size(), QSize(80, 53));
    QVERIFY2(index.contains("var style = 3;\nvar cur = 1;\nvar th = 64;\nvar tw = 80;\nvar ph = 240;\nvar pw = 320\nvar showThumbName = 1;"), qPrintable(index));
    QCOMPARE(QImage(m_queues->out("previews/preview_c#1.jpg")).size(), QSize(160, 240));

    // In a gallery made by somebody else, file names can lead anywhere
    const QString elsewhere = "<div id=\"prev\">Mine</div>";
    QVERIFY(SafeFile::write(m_queues->out("mine.html"), elsewhere.toUtf8()) && QDir().mkpath(m_queues->out("theirs/htmls")));
    QVERIFY(SafeFile::write(m_queues->out("theirs/index.html"), R"(galleryarray.push(["","","","","htmls/..%2F..%2Fmine.html"]);//endofgalleryarray)"));
    queue->dstDir = m_queues->out("theirs");
    m_queues->run(queue, {m_queues->entries()[1]});
    QCOMPARE(QString(contentOf(m_queues->out("mine.html"))), elsewhere);

    // The user's own website
    queue->dstDir = m_queues->out("site");
    QVERIFY(QDir().mkpath(queue->dstDir));
    QFile own(queue->dstDir + "/index.html");
    QVERIFY(own.open(QIODevice::WriteOnly) && own.write("<html>Mine</html>") > 0);
    own.close();
    QVERIFY(m_queues->run(queue, {m_queues->entries()[1]}));
    QCOMPARE(contentOf(own.fileName()), QByteArray("<html>Mine</html>"));

    queue->dstDir = m_queues->out("ordered");
    QVERIFY(m_queues->run(queue, m_queues->entries()));
    const QString ordered = contentOf(m_queues->out("ordered/index.html"));
    QVERIFY(ordered.indexOf("htmls/a.html") < ordered.indexOf("htmls/b.html") && ordered.indexOf("htmls/b.html") < ordered.indexOf("htmls/c%231.html"));
    CIptcDataSetController().setList({{0, "Other", {}, false, {";IPTC;title"}}, {0, "Mine", {}, false, {";IPTC;City"}}});
    QCOMPARE(CIptcDataSetController().findSet("deleted since")->name, "Other");
    gallery->galleryOutputMetaData = true;
    queue->dstDir = m_queues->out("plain");
    QVERIFY(m_queues->run(queue, m_queues->entries().mid(1, 1)));
    const QString plain = contentOf(m_queues->out("plain/htmls/b.html"));
    // From a set of fields that isn't selected.
    QVERIFY2(plain.contains("<div id=\"comment\">At noon</div>") && !plain.contains("Pier &lt;1&gt;</td>"), qPrintable(plain));
    gallery->galleryMetaDataSet = "Mine";
    gallery->galleryTitle = "[vname] & more";
    queue->dstDir = m_queues->out("described");
    QVERIFY(m_queues->run(queue, m_queues->entries().mid(1, 1)));
    for (const char *part : {"<title>b &amp; more</title>", "\"Pier \\u003c1>\",\"At noon\""})
        QVERIFY2(contentOf(m_queues->out("described/index.html")).contains(part), part);
    const QString described = contentOf(m_queues->out("described/htmls/b.html"));
    for (const char *part : {"<h1>Pier &lt;1&gt;</h1>", "<div id=\"comment\">At noon</div><table", "City</td><td class=\"property_value\">Bergen</td></tr>\n</table>"})
        QVERIFY2(described.contains(part), qPrintable(described));
    // In whatever order the pages are made
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(m_queues->master("a.jpg")->versions().value(0));
    for (const BaseAssetPtr &part : {BaseAssetPtr(version), BaseAssetPtr(version->settingsAsset()), BaseAssetPtr(version->imageMaster()->exifAsset())})
        QCOMPARE(PhotoCatalog::load(part), 0);
    QVERIFY(QDir().mkpath(m_queues->out("late")));
    for (const auto &[name, order] : {std::pair("3.jpg", 1003), {"4.jpg", 1004}, {"1.jpg", 1001}, {"2.jpg", 1002}}) {
        QVERIFY(QFile::copy(m_queues->file("b.jpg"), m_queues->out("late/") + name));
        QVERIFY(createGallery(*gallery, m_queues->out("late/") + name, version, quint64(order)));
    }
    const auto pagesIn = [&](const char *name) {
        QString pages;
        for (auto page = QRegularExpression("(\\d)\\.html").globalMatch(QString(contentOf(m_queues->out(name)))); page.hasNext();)
            pages += page.next().captured(1);
        return pages;
    };
    QCOMPARE(pagesIn("late/index.html"), "1234");
    QCOMPARE(pagesIn("late/htmls/3.html"), "2244"); // the links and their texts
    const QString last = contentOf(m_queues->out("late/htmls/4.html"));
    QVERIFY2(last.contains("?image=4\"") && last.contains("var image = 4;"), qPrintable(last));
    const QString second = contentOf(m_queues->out("ordered/htmls/b.html"));
    QVERIFY2(second.contains("?image=2\"") && second.contains("<div id=\"prev\"><a href=\"a.html\">") && second.contains("var image = 2;"), qPrintable(second));
}

void BatchTest::queuesPauseAndCancel()
{
    for (int i = 0; i < 12; ++i)
        m_queues->addPhoto(QString("%1.jpg").arg(i), {1500, 1000});
    m_queues->importPhotos();
    auto *const named = new FileOutputFormat;
    named->rename = "[jobname] [vname]";
    BatchQueue *queue = m_queues->addQueue({named});
    queue->setPaused(true);
    queue->send(m_queues->entries(), {"Trip", queue->dstDir});
    QVERIFY(TestSupport::waitFor([&] { return queue->totalCount() == 12; }));
    m_queues->stop(); // simulates a pause until the next day
    m_queues->start();
    BatchQueue::loadAllQueues();
    BatchControllerAsset::instance()->resumeJobs();
    queue = QueueHub::instance()->batchQueueNamed("Test");
    QTest::qWait(50);
    QCOMPARE(queue->totalCount(), 12);
    QCOMPARE(queue->activeCount(), 0);
    QVERIFY(queue->isPaused());
    queue->setPaused(false);
    QVERIFY(TestSupport::waitFor([&] { return queue->completedCount() > 0; }));
    emit WorkieHub::instance()->doPauseJob(queue->workieId + 1, true); // the id of another job
    emit WorkieHub::instance()->doCancelJob(queue->workieId + 1);
    QVERIFY(!queue->isPaused() && !queue->isCancelled());
    QString told;
    const QObject listener;
    connect(WorkieHub::instance(), &WorkieHub::statusChanged, &listener, [&](const WorkStatus &status) {
        if (status.id == queue->workieId)
            told = QString("%1: %2, %3 of %4 left%5%6%7").arg(status.name, status.description).arg(status.remaining).arg(status.totalJobs)
                       .arg(status.isPaused ? ", goes on" : status.isPausable ? ", pauses" : "", status.isCancelable ? ", is cancelled" : "", status.isComplete ? ", done" : "");
    });
    auto messages = std::make_unique<QSignalSpy>(Commander::the(), &Commander::messageSent);
    emit WorkieHub::instance()->doPauseJob(queue->workieId, true);
    QVERIFY(TestSupport::waitFor([&] { return queue->activeCount() == 0; }));
    const int left = queue->totalCount();
    QVERIFY(left > 0);
    struct Waiting : BatchQueue
    {
        using BatchQueue::m_waiting;
    };
    QVERIFY(std::ranges::is_sorted(queue->*&Waiting::m_waiting, {}, &BatchItem::number));
    QTest::qWait(50);
    QCOMPARE(queue->totalCount(), left);
    QTRY_COMPARE(told, QString("Test: Paused, %1 of 12 left, goes on, is cancelled").arg(left));
    QCOMPARE(messages->size(), 0); // no message, because the job isn't complete
    messages.reset();
    QCOMPARE(QDir(m_queues->out()).entryList(QDir::Files).size(), 12 - left);
    m_queues->stop(); // a paused queue is still paused after a restart
    m_queues->start();
    BatchQueue::loadAllQueues();
    BatchControllerAsset::instance()->resumeJobs();
    queue = QueueHub::instance()->batchQueueNamed("Test");
    QVERIFY(queue->isPaused());
    QCOMPARE(queue->totalCount(), left);
    queue->setPaused(false);
    QVERIFY(TestSupport::waitFor([&] { return queue->totalCount() < left; }));
    emit WorkieHub::instance()->doCancelJob(queue->workieId);
    QCOMPARE(queue->totalCount(), 0);
    QVERIFY(m_queues->finish(queue));
    const QStringList made = QDir(m_queues->out()).entryList(QDir::Files);
    QVERIFY(made.size() < 12);
    QCOMPARE(made.filter(QRegularExpression("^Trip [0-9]+\\.jpg$")), made);
    QCOMPARE(m_queues->filesIn(BatchJob::folder()), QString());

    // After a crash, the user may not want to continue yet
    queue->setPaused(true);
    queue->cancel();
    QVERIFY(!queue->isPaused()); // otherwise the next photos would wait forever
    queue->setPaused(true);
    queue->send(m_queues->entries(), {"Trip", queue->dstDir});
    QTRY_COMPARE(queue->totalCount(), 12);
    m_queues->stop();
    m_queues->start();
    AssetDB::s_removeImports = true;
    BatchQueue::loadAllQueues();
    BatchControllerAsset::instance()->resumeJobs();
    AssetDB::s_removeImports = false;
    queue = QueueHub::instance()->batchQueueNamed("Test");
    QVERIFY(queue->isPaused());
    QCOMPARE(queue->totalCount(), 12);
    QSignalSpy news(Commander::the(), &Commander::messageSent);
    queue->cancel();
    QTRY_COMPARE(m_queues->filesIn(BatchJob::folder()), QString());
    QCOMPARE(news.last()[0].toString(), "Batch Test cancelled. Complete: 0.");

    // Photos may not have reached the queue yet
    int sent = -1;
    queue->send(m_queues->entries(), {"Late", queue->dstDir}, [&sent](int count) { sent = count; });
    QVERIFY(queue->isInUse()); // so it can't be deleted
    queue->cancel();
    queue->send(m_queues->entries().first(1), {"Next", queue->dstDir});
    QTRY_COMPARE(sent, 0);
    QTRY_COMPARE(QDir(m_queues->out()).entryList({"Late*", "Next*"}), QStringList("Next 0.jpg"));
    QTRY_COMPARE(m_queues->filesIn(BatchJob::folder()), QString());
}

/// A queue doesn't wait for all photos that were sent to another one before.
void BatchTest::queuesTakeTurns()
{
    for (int i = 0; i < 10; ++i)
        m_queues->addPhoto(QString("%1.jpg").arg(i));
    m_queues->importPhotos();
    BatchQueue *const first = m_queues->addQueue({new FileOutputFormat}), *const second = m_queues->addQueue({new FileOutputFormat});
    for (BatchQueue *const queue : {first, second})
        queue->setPaused(true);
    first->send(m_queues->entries(), {{}, m_queues->out("first")});
    second->send(m_queues->entries().first(1), {{}, m_queues->out("second")});
    QTRY_VERIFY(first->totalCount() == 10 && second->totalCount() == 1);
    int left = -1; // photos remaining in the first queue when the second one is complete
    connect(QueueHub::instance(), &QueueHub::changed, this, [&] {
        if (left < 0 && second->completedCount() == 1)
            left = first->remaining();
    });
    first->setPaused(false);
    second->setPaused(false);
    QVERIFY(m_queues->finish(first) && m_queues->finish(second));
    QVERIFY2(left > 5, qPrintable(QString::number(left)));
    disconnect(QueueHub::instance(), nullptr, this, nullptr);
}

/// Files that don't fit on the disk are made when there is enough space.
void BatchTest::fullDisksPauseQueues()
{
    SmallDisk disk(m_queues->out(), 16);
    if (!disk.isMounted())
        QSKIP("mounting a small disk takes more rights");
    for (int i = 0; i < 6; ++i)
        m_queues->addPhoto(QString("%1.jpg").arg(i), {600, 400});
    m_queues->importPhotos();
    QVERIFY(m_queues->installGallery());
    auto *const tiff = new FileOutputFormat, *const png = new FileOutputFormat;
    tiff->fileFormat = FileOutputFormat::Tiff8;
    png->fileFormat = FileOutputFormat::Png8;
    for (OutputFormat *const output : std::initializer_list<OutputFormat *>{new FileOutputFormat, tiff, png, new CopyOutputFormat, new GalleryOutputFormat}) {
        BatchQueue *const queue = m_queues->addQueue({output});
        disk.fill(output->getType() == OutputFormat::Copy ? 500'000 : 0); // for copies, some space is left
        m_queues->user().messages.clear();
        queue->send(m_queues->entries(), {{}, queue->dstDir});
        QVERIFY(TestSupport::waitFor([&] { return queue->isPaused() && queue->activeCount() == 0 && !m_queues->user().messages.isEmpty(); }));
        QCOMPARE(m_queues->user().messages.size(), 1);
        QCOMPARE(queue->totalCount(), 6);
        disk.makeRoom();
        queue->setPaused(false);
        QVERIFY(m_queues->finish(queue));
        const QFileInfoList files = QDir(m_queues->out()).entryInfoList({"*.jpg", "*.tif", "*.png"}, QDir::Files);
        QCOMPARE(files.size(), 6);
        for (const QFileInfo &file : files) {
            QCOMPARE(QImage(file.filePath()).size(), QSize(600, 400));
            QFile::remove(file.filePath());
        }
    }
    // Pages of the gallery.
    QCOMPARE(m_queues->filesIn(m_queues->out("htmls")), QString("0.html 1.html 2.html 3.html 4.html 5.html"));

    BatchQueue *const cancelled = m_queues->addQueue({new FileOutputFormat});
    disk.fill();
    cancelled->send(m_queues->entries(), {{}, cancelled->dstDir});
    QVERIFY(TestSupport::waitFor([&] { return cancelled->activeCount() > 0; }));
    cancelled->cancel();
    QVERIFY(TestSupport::waitFor([&] { return cancelled->activeCount() == 0; }));
    QCOMPARE(cancelled->totalCount(), 0);
}

void BatchTest::disksMayBeTooFullForAFolder()
{
    SmallDisk disk(m_queues->out(), 16);
    if (!disk.allowFiles(1))
        QSKIP("mounting a small disk takes more rights");
    m_queues->addPhoto("a.jpg");
    m_queues->addPhoto("b.jpg");
    m_queues->importPhotos();
    auto *const output = new FileOutputFormat;
    output->subdir = "new";
    BatchQueue *const queue = m_queues->addQueue({output});
    queue->send(m_queues->entries(), {{}, queue->dstDir});
    QTRY_VERIFY(queue->isPaused() && queue->activeCount() == 0 && !m_queues->user().messages.isEmpty());
    QCOMPARE(m_queues->user().messages.size(), 1);
    QVERIFY2(m_queues->user().messages[0].contains(m_queues->out("new")), qPrintable(m_queues->user().messages[0]));
    QVERIFY(disk.allowFiles(100));
    queue->setPaused(false);
    QVERIFY(m_queues->finish(queue));
    QCOMPARE(m_queues->filesIn(m_queues->out("new")), QString("a.jpg b.jpg"));
}

/// If a folder's disk is removed or the folder is renamed, the delivery waits for it, even after a restart.
void BatchTest::foldersThatGoAreNotMadeAnew()
{
    SmallDisk disk(m_queues->user().file("disk"), 64);
    const QByteArray stick = QFile::encodeName(m_queues->user().file("disk")), mountPoint = QFile::encodeName(m_queues->out("stick"));
    if (!disk.isMounted())
        QSKIP("mounting a small disk takes more rights");
    for (int i = 0; i < 30; ++i)
        m_queues->addPhoto(QString("%1.jpg").arg(i, 2, 10, QChar('0')), {600, 400});
    m_queues->importPhotos();
    QVERIFY(m_queues->installGallery() && QDir().mkpath(mountPoint));
    const auto plugIn = [&] { return ::mount(stick.constData(), mountPoint.constData(), nullptr, MS_BIND, nullptr) == 0; };
    const auto pullOut = [&] { return ::umount2(mountPoint.constData(), MNT_DETACH) == 0; };
    const auto rename = [&] { return QDir().rename(mountPoint + "/below", mountPoint + "/other"); };
    const auto renameBack = [&] { return QDir().rename(mountPoint + "/other", mountPoint + "/below"); };
    QVERIFY(plugIn());
    const QScopeGuard unmounted(pullOut);
    struct
    {
        const char *folder; // the destination folder; the last one is created by the job
        const char *missing;
        std::function<bool()> takeAway, bringBack;
        OutputFormat *output;
    } const cases[] = {{"", "", pullOut, plugIn, new FileOutputFormat},
                       {"/below", "", pullOut, plugIn, new GalleryOutputFormat},
                       {"/below", "/below", rename, renameBack, new CopyOutputFormat},
                       {"/below/[vname]", "/below", rename, renameBack, new FileOutputFormat}};
    for (const auto &[folder, missing, takeAway, bringBack, output] : cases) {
        output->allowOverwrite = true;
        BatchQueue *queue = m_queues->addQueue({output});
        queue->dstDir = mountPoint + folder;
        m_queues->user().messages.clear();
        bool isAway = false;
        auto listener = std::make_unique<QObject>();
        // Immediately, because copies are fast.
        connect(QueueHub::instance(), &QueueHub::changed, listener.get(), [&, take = takeAway] { isAway = isAway || (queue->completedCount() > 2 && take()); });
        queue->send(m_queues->entries(), {{}, queue->dstDir});
        QTRY_VERIFY(isAway);
        listener.reset();
        QTRY_VERIFY(queue->isPaused() && queue->activeCount() == 0 && !m_queues->user().messages.isEmpty());
        QCOMPARE(m_queues->user().messages.size(), 1);
        QVERIFY2(m_queues->user().messages[0].contains("The folder " + mountPoint + missing + ' '), qPrintable(m_queues->user().messages[0]));
        QVERIFY(queue->totalCount() > 0);
        QCOMPARE(QDir(mountPoint + missing).entryList({"below", "*.jpg", "htmls"}).join(' '), "");
        m_queues->stop();
        m_queues->start();
        BatchQueue::loadAllQueues();
        BatchControllerAsset::instance()->resumeJobs();
        queue = QueueHub::instance()->batchQueueNamed("Test");
        // After trying to continue.
        QTRY_VERIFY(queue->isPaused() && queue->activeCount() == 0 && m_queues->user().messages.size() == 2);
        QVERIFY(bringBack()); // then the queue continues
        QVERIFY(m_queues->finish(queue));
        QCOMPARE(m_queues->user().messages.size(), 2);
        int files = 0;
        for (QDirIterator file(mountPoint, {"??.jpg"}, QDir::Files, QDirIterator::Subdirectories); file.hasNext(); ++files)
            QCOMPARE(QImage(file.next()).size(), QSize(600, 400));
        QCOMPARE(files, 30);
        for (const QFileInfo &made : QDir(mountPoint).entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot))
            made.isDir() ? QDir(made.filePath()).removeRecursively() : QFile::remove(made.filePath());
    }
}

void BatchTest::photosWaitForTheirDisk()
{
    SmallDisk disk(m_queues->user().file("disk"), 64);
    const QByteArray stick = QFile::encodeName(m_queues->user().file("disk")), mountPoint = QFile::encodeName(m_queues->photos());
    const auto plugIn = [&] { return ::mount(stick.constData(), mountPoint.constData(), nullptr, MS_BIND, nullptr) == 0; };
    const auto pullOut = [&] { return ::umount2(mountPoint.constData(), MNT_DETACH) == 0; };
    if (!disk.isMounted() || !plugIn())
        QSKIP("mounting a small disk takes more rights");
    const QScopeGuard unmounted(pullOut);
    for (int i = 0; i < 20; ++i)
        m_queues->addPhoto(QString("%1.jpg").arg(i, 2, 10, QChar('0')), {600, 400});
    m_queues->importPhotos();
    for (const auto &[output, made] : {std::pair<OutputFormat *, int>{new FileOutputFormat, 3}, {new CopyOutputFormat, 3}, {new FileOutputFormat, 0}}) {
        BatchQueue *const queue = m_queues->addQueue({output});
        queue->dstDir = m_queues->out(QString("%1 %2").arg(output->getType()).arg(made));
        m_queues->user().messages.clear();
        bool isAway = false;
        auto listener = std::make_unique<QObject>();
        connect(QueueHub::instance(), &QueueHub::changed, listener.get(), [&, made] { isAway = isAway || (queue->totalCount() > 0 && queue->completedCount() >= made && pullOut()); });
        queue->send(m_queues->entries(), {{}, queue->dstDir});
        QTRY_VERIFY(isAway);
        listener.reset();
        QTRY_VERIFY(queue->isPaused() && queue->activeCount() == 0 && !m_queues->user().messages.isEmpty());
        QVERIFY2(m_queues->user().messages[0].contains("The folder " + m_queues->photos() + ' '), qPrintable(m_queues->user().messages[0]));
        QVERIFY(queue->totalCount() > 0 && plugIn());
        queue->setPaused(false);
        QVERIFY(m_queues->finish(queue));
        QCOMPARE(m_queues->user().messages.size(), 1);
        int whole = 0;
        for (const QFileInfo &file : QDir(queue->dstDir).entryInfoList(QDir::Files))
            whole += QImage(file.filePath()).size() == QSize(600, 400);
        QCOMPARE(whole, 20);
    }
}

void BatchTest::queuesWaitForTheirCatalog()
{
    m_queues->addPhoto("a.jpg");
    m_queues->importPhotos();
    m_queues->stop(); // otherwise the data read by the import would still be in memory
    m_queues->start();
    BatchQueue *const queue = m_queues->addQueue({new FileOutputFormat});
    queue->setPaused(true);
    queue->send(m_queues->entries(), {{}, queue->dstDir});
    QTRY_COMPARE(queue->totalCount(), 1);
    const QString folder = DbManager::instance()->spec(PhotoCatalog::catalog).folder;
    QVERIFY(PhotoCatalog::setAway(true));
    queue->setPaused(false);
    QTRY_VERIFY(queue->isPaused() && queue->activeCount() == 0);
    QTRY_VERIFY(m_queues->user().messages.contains("Test: The disk with " + folder + " isn't connected. The batch continues automatically when the disk is back."));
    QVERIFY(PhotoCatalog::setAway(false));
    QVERIFY(m_queues->finish(queue));
    QCOMPARE(m_queues->filesIn(m_queues->out()), "a.jpg");

    // But it doesn't wait for other catalogs
    m_queues->addPhoto("b.jpg");
    m_queues->importPhotos();
    const QString holidays = m_queues->user().file("holidays");
    QVERIFY(QDir().mkpath(holidays));
    const DbIndex another = DbManager::instance()->open("Holidays", "Holidays", QUuid::createUuid(), holidays, true, false, true);
    DbManager::instance()->mount(another);
    QVERIFY(PhotoCatalog::setAway(true, another));
    auto *const replace = new FileOutputFormat;
    replace->allowOverwrite = true;
    QVERIFY(m_queues->run(m_queues->addQueue({replace}), m_queues->entries()));
    QCOMPARE(m_queues->filesIn(m_queues->out()), "a.jpg b.jpg");
    auto *const move = new CopyOutputFormat;
    move->removeOriginal = true;
    BatchQueue *const moving = m_queues->addQueue({move});
    moving->dstDir += "/moved";
    QVERIFY(m_queues->run(moving, m_queues->entries()));
    QCOMPARE(m_queues->filesIn(m_queues->photos()) + " | " + m_queues->filesIn(moving->dstDir), " | a.jpg b.jpg");
}

void BatchTest::failuresSayWhy()
{
    const auto shoot = [&](const char *camera) {
        TiffWriter shot;
        shot.setText(272, camera);
        QVERIFY(SafeFile::write(m_queues->file("a.jpg"), withExif(contentOf(m_queues->file("a.jpg")), shot.toBlock())));
    };
    m_queues->addPhoto("a.jpg");
    shoot("One");
    m_queues->addPhoto("gone.jpg");
    m_queues->importPhotos();
    m_queues->stop(); // otherwise the data read by the import would still be in memory
    QVERIFY(QFile::remove(m_queues->file("gone.jpg")));
    m_queues->start();
    QVERIFY(m_queues->run(m_queues->addQueue({new FileOutputFormat}), m_queues->entries()));
    // The name reserved for the other photo is released a moment later.
    QTRY_COMPARE(m_queues->filesIn(m_queues->out()), QString("a.jpg"));
    QTRY_COMPARE(m_queues->user().messages.size(), 1);
    QVERIFY2(m_queues->user().messages[0].endsWith("\n\n" + m_queues->file("gone.jpg") + ": It can't be read.\n\nFolder: " + QDir::cleanPath(m_queues->out())), qPrintable(m_queues->user().messages[0]));

    const auto problems = [&](OutputFormat *output, const QString &folder) {
        BatchQueue *const queue = m_queues->addQueue({output});
        queue->dstDir = folder;
        m_queues->user().messages.clear();
        m_queues->run(queue, m_queues->entries());
        TestSupport::waitFor([&] { return !m_queues->user().messages.isEmpty(); });
        QStringList lines = m_queues->user().messages.join('\n').remove(m_queues->file({})).split('\n', Qt::SkipEmptyParts);
        // In whatever order they are completed.
        std::sort(lines.begin() + std::min<qsizetype>(1, lines.size()), lines.end());
        return lines;
    };
    QVERIFY(QFile::link("/proc/self/mem", m_queues->file("a.wav"))); // can't be read
    const QString file = m_queues->out("a.jpg");
    QCOMPARE(problems(new FileOutputFormat, {}), lines(R"(
        Test: Complete: 0 of 2. Some files of these photos could not be created:
        a.jpg: No folder is selected.
        gone.jpg: No folder is selected.
    )"));
    QCOMPARE(problems(new FileOutputFormat, file).value(1), "a.jpg: No files can be created in " + file + '.');
    QCOMPARE(problems(new FileOutputFormat, file + "/below").value(1), "a.jpg: The folder " + file + "/below can't be created.");
    QCOMPARE(problems(new CopyOutputFormat, m_queues->out("copies")).value(1), "a.jpg: It could not be copied to " + m_queues->out("copies") + '.');
    // The program retries for some seconds, because the system needs this time to detect that a card was removed
    QTimer::singleShot(200, this, [this] { QFile::remove(m_queues->file("a.wav")); });
    BatchQueue *const patient = m_queues->addQueue({new CopyOutputFormat});
    patient->dstDir += "/patient";
    QVERIFY(m_queues->run(patient, {m_queues->entries()[0]}));
    QVERIFY(QFileInfo(m_queues->out("patient/a.jpg")).size() > 0);
    QVERIFY(QFile::copy(m_queues->file("a.jpg"), m_queues->out("htmls")));
    // Its name was taken, but it wasn't saved under another name
    QCOMPARE(problems(new GalleryOutputFormat, m_queues->out()).mid(1),
             QStringList({"a.jpg: No files can be created in " + QFileInfo(file).path() + '.', "gone.jpg: It can't be read."}));
    m_queues->addPhoto("a.jpg", {80, 80}); // like another disk with a photo of the same name
    shoot("Two");
    QCOMPARE(problems(new CopyOutputFormat, m_queues->out("others")).value(1), "a.jpg: Another photo has its name now.");

    // Pictures of a damaged photo may be incomplete, also if the photo is copied, too
    QFile cut(m_queues->addPhoto("cut.jpg", {600, 400}));
    QVERIFY(cut.resize(cut.size() / 2));
    m_queues->importPhotos();
    m_queues->user().messages.clear();
    QVERIFY(m_queues->run(m_queues->addQueue({new FileOutputFormat, new CopyOutputFormat}), {m_queues->entries()[1]}));
    QTRY_VERIFY(m_queues->user().messages.join(' ').contains("cut.jpg: The file is damaged: a part of the picture is missing."));

    // Photos wait some seconds for a renamed folder, but not forever, and the
    // folder isn't created again for files beside them
    BatchQueue *const beside = m_queues->addQueue({new FileOutputFormat});
    beside->dstDirMode = BatchQueue::Relative;
    const QString folder = m_queues->photos(), renamed = folder + " of June";
    Delivery delivery({});
    QVERIFY(!delivery.addFolder(folder).isEmpty());
    delivery.addFolder(folder, "another"); // another disk is mounted there now
    QCOMPARE(delivery.missing(folder), folder);
    delivery.addFolder(folder, {}); // as stored by earlier versions of the program
    QCOMPARE(delivery.missing(folder), QString());
    for (const bool isBack : {true, false}) {
        beside->setPaused(true);
        beside->send(m_queues->entries(), {});
        QTRY_COMPARE(beside->totalCount(), 3);
        QVERIFY(QDir().rename(folder, renamed));
        beside->setPaused(false);
        QTRY_VERIFY(beside->isPaused());
        QVERIFY(!isBack || QDir().rename(renamed, folder));
        QVERIFY(m_queues->finish(beside));
        QCOMPARE(QFile::exists(m_queues->file("cut_1.jpg")), isBack);
    }
    QVERIFY(!QFile::exists(folder));
}

/// The photos of a folder reach their queue, even if the program ends before that.
void BatchTest::importsFillQueues()
{
    for (const char *name : {"a.jpg", "b.jpg"})
        m_queues->addPhoto(name);
    m_queues->importPhotos();
    QueuesAfterImport::install();
    ImportPreviewTable &previews = CatalogTables::instance().importPreviewTable;
    bool hasLooked = false;
    const QObject listener;
    connect(WorkieHub::instance(), &WorkieHub::statusChanged, &listener, [&hasLooked](const WorkStatus &status) { hasLooked |= status.name == "Previews" && status.remaining == 0; });
    PreviewManager::instance()->init();
    QTRY_VERIFY(hasLooked && previews.count() == 0);
    QVERIFY(previews.addVersions(m_queues->master("a.jpg")->versions(), false));
    AfterImport::instance()->previewsQueued();
    QTRY_COMPARE(previews.count(), 0);
    for (const int other : {1000, 0}) {
        emit WorkieHub::instance()->doPauseJob(PreviewManager::instance()->workieId + other, true);
        QCOMPARE(PreviewManager::instance()->isPaused(), other == 0);
    }
    PreviewManager::instance()->setPaused(false);
    auto *const ofJob = new FileOutputFormat;
    ofJob->rename = "[jobname] [vname]";
    BatchQueue *queue = m_queues->addQueue({ofJob});
    const QUuid import = QUuid::createUuid();
    CatalogTables::instance().importJobTable.createJob({import, 0, DbManager::instance()->guid(m_queues->catalog), false, {}}, import);
    bool isMade = false;
    queue->makeForImport(import, m_queues->photos(), {"Trip", m_queues->out()}, [&](BatchQueue *made) {
        made->setPaused(true);
        isMade = true;
    });
    QVERIFY(TestSupport::waitFor([&] { return isMade; }));
    bool isWrittenDown = false;
    AfterImport::instance()->queueVersions(import, ImportSettings::BatchQueue, {}, m_queues->entries().first(1), [&] { isWrittenDown = true; });
    QTRY_VERIFY(isWrittenDown);
    m_queues->stop(); // before the import is notified, so it sends this photo again
    m_queues->start();
    BatchControllerAsset::instance()->resumeJobs();
    QCOMPARE(QueueHub::instance()->batchQueues().size(), 1);
    const QPointer<BatchQueue> waiting = QueueHub::instance()->batchQueues().first();
    QCOMPARE(waiting->totalCount(), 1);
    waiting->setPaused(false);
    AfterImport::instance()->queueVersions(import, ImportSettings::BatchQueue, {}, m_queues->entries());
    // The import ends before the files are made.
    AfterImport::instance()->queueVersions(import, ImportSettings::BatchQueue, {}, {});
    QVERIFY(TestSupport::waitFor([&] { return !waiting; }));
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("Trip a.jpg Trip b.jpg"));
    QCOMPARE(m_queues->filesIn(BatchJob::folder()), QString());

    // Other imports specify a queue of the user
    BatchQueue *const named = m_queues->addQueue({new CopyOutputFormat});
    QSignalSpy printed(QueueHub::instance(), &QueueHub::photosToPrint);
    for (const auto &[type, name] : {std::pair(ImportSettings::BatchQueue, "Test"), {ImportSettings::BatchQueue, "Gone"}, {ImportSettings::PrintQueue, "A4"}})
        for (const QUuid job = type == ImportSettings::PrintQueue ? import : QUuid::createUuid(); const QList<HID> &photos : {m_queues->entries(), QList<HID>()})
            AfterImport::instance()->queueVersions(job, type, name, photos);
    QTRY_COMPARE(named->completedCount(), 2);
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("Trip a.jpg Trip b.jpg a.jpg b.jpg"));
    QCOMPARE(m_queues->user().messages.size(), 1);
    QVERIFY2(m_queues->user().messages[0].contains("Gone"), qPrintable(m_queues->user().messages[0]));
    QCOMPARE(printed.size(), 2);
    QCOMPARE(printed[0], (QVariantList{import, "A4", QVariant::fromValue(m_queues->entries())}));
    named->outputs.front()->presets = {"Presets/gone"}; // photos aren't copied without their preset
    m_queues->user().answer = false;
    for (const QList<HID> &photos : {m_queues->entries(), QList<HID>()})
        AfterImport::instance()->queueVersions(import, ImportSettings::BatchQueue, "Test", photos);
    QVERIFY(!QTest::qWaitFor([&] { return named->completedCount() != 2; }, 200));
    m_queues->user().answer = true;
    QCOMPARE(m_queues->user().messages.size(), 2);

    // An import may end just before the program does
    const ImportJobTable::ImportJob ended = CatalogTables::instance().importJobTable.createJob({{}, 0, DbManager::instance()->guid(m_queues->catalog), false, {}}, QUuid::createUuid());
    isMade = false;
    m_queues->addQueue({new CopyOutputFormat})->makeForImport(ended.uid, m_queues->photos(), {{}, m_queues->out()}, [&](BatchQueue *) { isMade = true; });
    QTRY_VERIFY(isMade);
    CatalogTables::instance().importJobTable.removeJob(ended);
    m_queues->stop();
    m_queues->start();
    BatchControllerAsset::instance()->resumeJobs();
    QVERIFY(QueueHub::instance()->batchQueues().isEmpty());
    QCOMPARE(m_queues->filesIn(BatchJob::folder()), QString());
}

/// After a crash and the answer "Cancel", the card isn't read until the user continues the batch. Then all photos are
/// copied, not only those that the batch already had.
void BatchTest::downloadsRestAsAWhole()
{
    for (const char *name : {"a.jpg", "b.jpg"})
        m_queues->addPhoto(name);
    QueuesAfterImport::install();
    const QUuid import = QUuid::createUuid(), cache = DbManager::instance()->guid(DbManager::s_tmpDb);
    ImportSettings card;
    card.moveCopy = ImportSettings::AddInPlace;
    card.importPath = m_queues->photos();
    card.libraryID = CatalogFolders::ofDisk(m_queues->photos())->dbId().id;
    card.libraryUuid = cache.toString();
    card.queueType = ImportSettings::BatchQueue;
    bool isMade = false;
    m_queues->addQueue({new CopyOutputFormat})->makeForImport(import, m_queues->photos(), {{}, m_queues->out()}, [&](BatchQueue *) { isMade = true; });
    QTRY_VERIFY(isMade);
    CatalogTables::instance().importJobTable.createJob({import, 0, cache, false, card.toString(), true}, import);
    // As if the connection to the card had been lost.
    QVERIFY(CatalogTables::instance().importMasterTable.addMasters({{import, m_queues->file("gone.jpg")}}));
    for (const bool isCancelled : {true, false}) {
        m_queues->stop();
        m_queues->start();
        AssetDB::s_removeImports = isCancelled; // the batch itself reads the answer at the next start
        CatalogTables::instance().importJobTable.cleanUp(!isCancelled);
        BatchControllerAsset::instance()->resumeJobs();
        AssetDB::s_removeImports = false;
        ImportManager::instance()->init();
        const QPointer<BatchQueue> queue = QueueHub::instance()->batchQueues().value(0);
        // Otherwise the user couldn't continue it.
        QVERIFY(!QTest::qWaitFor([&] { return !queue || queue->remaining() != 1; }, 200));
        QCOMPARE(CatalogTables::instance().importJobTable.job(import).state, 0);
        if (!isCancelled) {
            queue->setPaused(false);
            QTRY_VERIFY(!queue);
        }
        m_queues->endWork();
        ImportManager::destroy();
    }
    QCOMPARE(m_queues->filesIn(m_queues->out()), "a.jpg b.jpg");
    QCOMPARE(m_queues->user().messages, QStringList("Import: These files were not imported:\n\ngone.jpg: The file can't be opened: No such file or directory"));
}

void BatchTest::editorsAreFound()
{
    const QByteArray path = qgetenv("PATH");
    const QScopeGuard asBefore([&path] {
        qputenv("PATH", path);
        ExternalEditor::destroy();
    });
    const QString programs = m_queues->user().file("programs"), krita = m_queues->writesDown({}, "programs/krita"), latest = m_queues->writesDown({}, "programs/gimp-3");
    QVERIFY(QFile::link(latest, programs + "/gimp"));
    qputenv("PATH", "/nowhere:" + QFile::encodeName(programs));
    QStringList found;
    for (const ExternalEditor::EditorData &editor : ExternalEditor::defaultEditors())
        found += editor.identifier + ": " + editor.path;
    QCOMPARE(found, QStringList({"gimp: " + latest, "krita: " + krita}));

    const auto read = [](const QVariantMap &stored) {
        ExternalEditor::destroy();
        for (const auto &[key, value] : stored.asKeyValueRange())
            globals->settings.setValue("ExternalEditor/" + key, value);
        const ExternalEditor &editor = *ExternalEditor::instance();
        return QString("%1, %2, format %3, colors %4, %5 dpi").arg(editor.action->text(), editor.editor.path).arg(editor.settings.fileFormat).arg(editor.settings.colorSpace).arg(editor.settings.dpi);
    };
    QCOMPARE(read({}), "Edit with External Editor..., , format 2, colors 1, 150 dpi"); // at the first start
    QCOMPARE(read({{"identifier", "krita"}, {"fileFormat", 1}, {"colorSpace", 0}, {"dpi", 20000}}), "Edit with krita..., " + krita + ", format 1, colors 0, 20000 dpi");
    QCOMPARE(read({{"identifier", "gone"}, {"fileFormat", 3}, {"colorSpace", 99}, {"dpi", 0}}), "Edit with gone..., gone, format 2, colors 0, 1 dpi");
}

void BatchTest::editedPhotosComeBack()
{
    constexpr int count = 12;
    for (int i = 0; i < count; ++i)
        m_queues->addPhoto(QString("p %1\".jpg").arg(i, 2, 10, QChar('0')));
    m_queues->importPhotos();
    // An editor that records its arguments
    const QString editor = m_queues->user().file("editor"), given = m_queues->user().file("given");
    QFile script(editor);
    QVERIFY(script.open(QIODevice::WriteOnly));
    script.write("#!/bin/sh\necho \"$#\" \"$1\" \"$3\" \"$4\" >> '" + given.toUtf8() + "'\n");
    script.close();
    script.setPermissions(QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
    ExternalEditor::instance()->editor = {editor, editor, "--new \"a b\"", "--open"};
    auto *const queue = new RoundtripQueue;
    QueueHub::instance()->add(queue);
    QCOMPARE(ExternalEditor::instance()->action->text() + ' ' + ExternalEditor::instance()->action->shortcut().toString(), "Edit with External Editor... Ctrl+E");
    ExternalEditor::instance()->settings = {1, 2, 240};
    ExternalEditor::instance()->saveEditor();
    QCOMPARE(ExternalEditor::instance()->action->text(), "Edit with editor...");
    QVERIFY(m_queues->run(queue, m_queues->entries()));
    QVERIFY(TestSupport::waitFor([&] { return contentOf(given).count('\n') == 2; }));
    const QString calls = contentOf(given);
    QVERIFY2(calls.contains("22 --new --open /") && calls.contains("6 --new --open /"), qPrintable(calls));
    QVERIFY2(calls.contains("\"_edit.tif") || calls.contains("__edit.tif"), qPrintable(calls));
    QTRY_COMPARE(m_queues->waitingImports().size(), count);
    const QStringList edited = QDir(m_queues->photos()).entryList({"*_edit.tif"});
    for (int i = 0; i < count; ++i)
        QCOMPARE(m_queues->waitingImports()[i], m_queues->file(edited[i]) + " 2 1");
    const QImage picture(m_queues->file(edited[0]));
    QCOMPARE(picture.depth(), 32);
    QCOMPARE(picture.dotsPerMeterX(), 9449);
    QCOMPARE(picture.colorSpace().description(), "Pro Photo RGB");

    // A browsed photo in a stack: its copy is added to the folder beside the stack
    const DbIndex cache = DbManager::s_tmpDb;
    m_queues->importPhotos(cache);
    const HID first = m_queues->entries(cache)[0], second = m_queues->entries(cache)[1];
    SelectionList both;
    both.beginChange();
    both.setList({{first, {}, {}}, {second, {}, {}}});
    both.endChange();
    Commander::the()->push(new StackCommand(both));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QVERIFY(m_queues->run(queue, {second}));
    QTRY_COMPARE(m_queues->waitingImports().size(), count + 1);
    const QString folder = QStringLiteral(" %1 %2").arg(cache).arg(CatalogFolders::ofDisk(m_queues->photos())->dbId().id);
    QCOMPARE(m_queues->waitingImports().filter(folder).size(), 1);
    QTRY_COMPARE(contentOf(given).count('\n'), 3);
    // If one photo can't be made, the others are opened without it, in the order in which they were sent
    queue->setPaused(true);
    QList<BatchItem *> items;
    for (const QString &path : {QString(), m_queues->file(edited[3]), m_queues->file(edited[1])}) {
        queue->queueItem(items.emplace_back(new BatchItem));
        items.last()->hid = second;
        items.last()->paths = {path};
    }
    queue->removeItem(items[2]);
    QTRY_COMPARE(m_queues->waitingImports().size(), count + 2);
    queue->removeItem(items[0]);
    queue->removeItem(items[1]);
    QTRY_COMPARE(contentOf(given).count('\n'), 4);
    QVERIFY2(contentOf(given).endsWith("\n6 --new --open " + m_queues->file(edited[3]).toUtf8() + '\n'), contentOf(given).constData());
    QCOMPARE(m_queues->user().messages, QStringList());
    ExternalEditor::instance()->editor.path = m_queues->user().file("uninstalled");
    ExternalEditor::instance()->open({"/a.tif", "/b.tif"});
    QCOMPARE(m_queues->user().messages, QStringList("External Editor: The editor can't be started. The photos were saved next to their originals:\n\n/a.tif\n/b.tif"));

    // Glintmark HDR is installed beside this program, and uses the same language
    m_queues->user().messages.clear();
    globals->appFolder = m_queues->user().file("app");
    globals->language = Globals::langIDforName("de");
    ExternalEditor::instance()->openHDR("-b", {"/a.tif"});
    QCOMPARE(m_queues->user().messages, QStringList("Glintmark 2: Unable to launch Glintmark HDR. Please verify that it is installed and try again."));
    QVERIFY(QFile::remove(given));
    m_queues->writesDown(given, "app/Glintmark HDR/Glintmark HDR");
    for (const auto &[mode, call] : {std::pair("-b", "-b|/a b.tif|/c.tif|-lang|DE\n"), {"", "/a b.tif|/c.tif|-lang|DE\n"}}) {
        ExternalEditor::instance()->openHDR(mode, {"/a b.tif", "/c.tif"});
        QTRY_VERIFY2(contentOf(given).endsWith('\n'), "it wasn't started");
        QCOMPARE(contentOf(given), call);
        QVERIFY(QFile::remove(given));
    }
    QCOMPARE(m_queues->user().messages.size(), 1);
    ExternalEditor::destroy();
    const ExternalEditor &again = *ExternalEditor::instance();
    QCOMPARE(again.editor.path + ' ' + again.editor.appParams + again.editor.fileParams, editor + " --new \"a b\"--open");
    QCOMPARE(QList({again.settings.fileFormat, again.settings.colorSpace, again.settings.dpi}), QList({1, 2, 240}));
    ExternalEditor::destroy();
}

void BatchTest::killedJobsGoOn()
{
    constexpr int count = 120;
    for (int i = 0; i < count; ++i)
        m_queues->addPhoto(QString("%1.jpg").arg(i, 3, 10, QChar('0')), {400, 300});
    m_queues->importPhotos();
    const QList<HID> entries = m_queues->entries();
    QCOMPARE(entries.size(), count);
    m_queues->stop();

    int kills = 0;
    for (bool isDone = false; !isDone; ++kills) {
        const pid_t program = fork();
        if (program == 0) {
            m_queues->start();
            if (kills == 0) {
                auto *large = new FileOutputFormat, *small = new FileOutputFormat;
                large->rename = "[4seq] [vname]";
                small->rename = "same"; // the same name for all photos
                small->scaleMode = FileOutputFormat::ResizeWidthHeight;
                small->width1 = 100;
                m_queues->addQueue({large, small})->send(entries, {{}, m_queues->out()});
            } else {
                BatchQueue::loadAllQueues();
                BatchControllerAsset::instance()->resumeJobs();
            }
            const auto hasJob = [&] { return !m_queues->filesIn(BatchJob::folder()).isEmpty(); };
            const bool isSent = kills > 0 || TestSupport::waitFor(hasJob);
            _exit(isSent && TestSupport::waitFor([&] { return !hasJob(); }) ? 0 : 1);
        }
        // Some files are made before the next kill, whatever the speed of the machine
        const auto made = [&] { return QDir(m_queues->out()).entryList(QDir::Files).size(); };
        for (const qsizetype enough = made() + 20 + kills * 7 % 30; made() < enough && !isDone; usleep(5000))
            isDone = waitpid(program, nullptr, WNOHANG) != 0;
        if (!isDone) {
            ::kill(program, SIGKILL);
            waitpid(program, nullptr, 0);
        }
    }
    QVERIFY2(kills > 2, "nothing was tested");
    // Incomplete hidden files are deleted by a later process, but not by a child of this one
    const QFileInfoList files = QDir(m_queues->out()).entryInfoList(QDir::Files);
    QCOMPARE(files.size(), 2 * count);
    QStringList byNumber;
    for (const QFileInfo &file : files) {
        QVERIFY2(!QImage(file.filePath()).isNull(), qPrintable(file.fileName()));
        if (file.fileName().contains(' '))
            byNumber += file.fileName().section(' ', 1);
    }
    QVERIFY2(byNumber.size() == count && std::ranges::is_sorted(byNumber), qPrintable(byNumber.join(' ')));
    m_queues->start();
    QCOMPARE(m_queues->filesIn(BatchJob::folder()), QString());
}

/// The program ends while it writes a file. Its name stays reserved until the next start.
void BatchTest::namesStayTakenOverTheEnd()
{
    m_queues->addPhoto("a.jpg", {6000, 4000});
    m_queues->importPhotos();
    m_queues->addQueue({new FileOutputFormat})->send(m_queues->entries(), {{}, m_queues->out()});
    QVERIFY(TestSupport::waitFor([&] { return QFile::exists(m_queues->out("a.jpg")); }));
    QTest::qWait(50);
    QVERIFY(SafeFile(m_queues->out("a.jpg")).open()); // a file that is never completed
    m_queues->stop();
    QCOMPARE(m_queues->filesIn(m_queues->out()).remove(" (empty)"), "a.jpg"); // complete or not
    m_queues->start();
    BatchQueue::loadAllQueues();
    BatchControllerAsset::instance()->resumeJobs();
    QVERIFY(TestSupport::waitFor([&] { return m_queues->filesIn(BatchJob::folder()).isEmpty(); }));
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("a.jpg"));
    QCOMPARE(QImageReader(m_queues->out("a.jpg")).size(), QSize(6000, 4000));
}

/// The program ended right after moving a photo, which its catalog still contains.
void BatchTest::movedPhotosAreDone()
{
    m_queues->addPhoto("a.jpg");
    m_queues->importPhotos();
    auto *const move = new CopyOutputFormat;
    move->rename = "moved.jpg";
    move->removeOriginal = move->importAfterCopy = true;
    move->importInto(DbManager::instance()->guid(m_queues->catalog), {});
    BatchQueue *const queue = m_queues->addQueue({new FileOutputFormat, move});
    queue->setPaused(true);
    queue->send(m_queues->entries(), {{}, queue->dstDir});
    QTRY_COMPARE(queue->totalCount(), 1);
    m_queues->stop();
    const QString made = m_queues->out("a.jpg"), moved = m_queues->out("moved.jpg");
    QVERIFY(QDir().mkpath(m_queues->out()) && QFile::copy(m_queues->file("a.jpg"), made) && QFile::rename(m_queues->file("a.jpg"), moved));
    m_queues->start();
    BatchJob::unfinished().jobs.front().job->noteNames(0, {made, moved});
    BatchQueue::loadAllQueues();
    BatchControllerAsset::instance()->resumeJobs();
    QueueHub::instance()->batchQueueNamed("Test")->setPaused(false);
    QTRY_COMPARE(m_queues->filesIn(BatchJob::folder()), "");
    QCOMPARE(m_queues->waitingImports(), QStringList(moved + " 2 1"));
}

GLINTMARK_TEST(BatchTest)
#include "BatchTest.moc"
