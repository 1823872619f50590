#include "Asset/PhotoCatalog.h"

#include "Commands/Commander.h"
#include "batch/queues/QueueHub.h"
#include "core/settings/BSettings.h"
#include "print/PrintControllerAsset.h"
#include "print/PrintQueue.h"
#include "support/Files.h"
#include "support/Shown.h"

#include <QFile>
#include <QSignalSpy>
#include <QStandardPaths>

/// Print queues: their files, and how their photos are printed to a document.
class PrintQueueTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_photos = std::make_unique<PhotoCatalog>(); }
    void cleanup()
    {
        PrintControllerAsset::destroy();
        QueueHub::destroy();
        Commander::destroy();
        m_photos.reset();
    }
    void settingsComeBack();
    void foreignValuesAreLeftOut();
    void finishedPagesAreKept();
    void pagesGoIntoOneFile();
    void oneQueueAfterTheOther();
    void aContinuousQueuePrintsWhatComes();
    void importedPhotosArePrintedWhenAllHaveCome();
    void photosThatCantBeReadPauseTheQueue();

private:
    PrintQueue *makeQueue(const QString &name = "Album")
    {
        auto *const queue = new PrintQueue(name);
        queue->setFilePath(PrintQueue::buildFilename(name));
        queue->fileName = m_photos->user().file("album.pdf");
        queue->format.dpi = 72;
        queue->format.layout = PageFormat::NxM;
        queue->format.nxm.rows = queue->format.nxm.columns = 1;
        queue->regenLayout();
        QueueHub::instance()->add(queue);
        return queue;
    }
    /// Describes a queue: "2 printed, paused: a.jpg b.jpg*". * marks photos that are about to be printed.
    static QString stateOf(const PrintQueue &queue)
    {
        QStringList photos;
        for (const PrintItem &item : queue.items())
            photos += item.name + (item.state == PrintItem::Batched ? "" : "*");
        return QString("%1 printed%2: %3").arg(queue.completedCount()).arg(queue.isPaused() ? ", paused" : "", photos.join(u' '));
    }
    PrintItem photo(const QString &name)
    {
        m_photos->addPhoto(name);
        return {{}, m_photos->readPhoto(name)->dbId(), name};
    }

    std::unique_ptr<PhotoCatalog> m_photos;
};

void PrintQueueTest::settingsComeBack()
{
    PrintQueue *const queue = makeQueue();
    PageFormat &format = queue->format;
    format.layout = PageFormat::Fixed;
    format.fixed = {89, 127.5, 3, false};
    format.nxm = {16, 1, 0, false, true};
    format.contact = {2, 3, 5, "[oname], [date]", 9};
    format.paper = "100x150";
    format.landscape = true;
    format.margins = {1, 2.5, 3, 4};
    format.profile = "/profiles/paper, matte.icc";
    format.presets = {"Presets/Soft", "Presets/Warm"};
    queue->setContinuousPrinting(true);
    queue->fileOutput = false;
    queue->printer = "Photo_Printer";
    queue->hotkey = QKeySequence("Ctrl+Alt+P");
    QVERIFY(queue->saveQueue());

    const auto stored = [this](const PrintQueue &queue) {
        return TestSupport::lines(contentOf(queue.filePath())).filter(QRegularExpression(".")).replaceInStrings(m_photos->user().file({}), "");
    };
    const QStringList all = stored(*queue);
    QCOMPARE(all, TestSupport::lines(R"(
        [contact]
        caption=[oname], [date]
        cols=3
        insets=5
        rows=2
        textsize=9
        [custom]
        layout=\0
        [fixed]
        height=127.5
        insets=3
        scalemode=reduce
        width=89
        [nxm]
        bestfit=false
        cols=1
        insets=0
        rows=16
        scalemode=crop
        [queue]
        continuous=true
        dpi=72
        filename=/album.pdf
        fileoutput=false
        format=fixed
        hotkey=Ctrl+Alt+P
        landscape=true
        margins=1,2.5,3,4
        name=Album
        paper=100x150
        presets=Presets/Soft,Presets/Warm
        printer=Photo_Printer
        profile=/profiles/paper, matte.icc
        version=1)"));

    // After a restart
    PrintControllerAsset::destroy();
    QueueHub::destroy();
    PrintQueue::loadAllQueues();
    QCOMPARE(PrintQueue::all().size(), 1);
    PrintQueue &read = *PrintQueue::all()[0];
    QVERIFY(!read.isPaused());
    QCOMPARE(read.cells().size(), 1);
    QCOMPARE(read.format.paperSize(), QSizeF(150, 100));
    read.setFilePath(m_photos->user().file("copy.queue"));
    QVERIFY(read.saveQueue());
    QCOMPARE(stored(read), all);

    // "Print..." also keeps its last settings
    FilePrintBatch::instance()->format.paper = "A6";
    QVERIFY(FilePrintBatch::instance()->saveQueue());
    QVERIFY(makeQueue("Postcards")->saveQueue() && makeQueue("Cards")->saveQueue());
    QueueHub::destroy();
    PrintQueue::loadAllQueues();
    QStringList names;
    for (const PrintQueue *const each : PrintQueue::all())
        names += each->name() + (each->isPaused() ? " (paused)" : "");
    QCOMPARE(names.join(", "), "Album, Cards (paused), Postcards (paused)");
    PrintQueue::all()[1]->fileName.clear();
    QCOMPARE(PrintQueue::all()[1]->outputFile(), QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation) + "/Cards.pdf");
    QCOMPARE(FilePrintBatch::instance()->name() + ' ' + FilePrintBatch::instance()->format.paper, "Print A6");
}

/// When the program ends, or the queue is deleted.
void PrintQueueTest::finishedPagesAreKept()
{
    for (const bool isQueueRemoved : {true, false}) {
        PrintQueue *const queue = makeQueue();
        queue->queueItems({photo("a.jpg"), photo("b.jpg")});
        connect(queue, &PrintQueue::pagesChanged, queue, [queue] {
            if (queue->completedCount() == 1 && !queue->isPaused())
                queue->setPaused(true);
        });
        queue->hitPrintButton();
        QTRY_COMPARE(stateOf(*queue), "1 printed, paused: b.jpg*");
        const QString path = queue->fileName;
        if (isQueueRemoved)
            QueueHub::instance()->remove(queue);
        PrintControllerAsset::destroy();
        QFile file(path);
        QVERIFY(file.open(QIODevice::ReadOnly) && file.readAll().contains("/Count 1"));
        QVERIFY(file.remove());
    }
}

void PrintQueueTest::foreignValuesAreLeftOut()
{
    const QString path = m_photos->user().file("strange.queue");
    const auto write = [&path](const QByteArray &text) {
        QFile file(path);
        return file.open(QIODevice::WriteOnly) && file.write(text) == text.size();
    };
    QVERIFY(write("[queue]\nversion=1\nname=Strange\nformat=spiral\ndpi=5\npaper=Napkin\nmargins=1,2\n\n[nxm]\nrows=0\n"));
    const std::unique_ptr<PrintQueue> queue(PrintQueue::loadQueue(path));
    QVERIFY(queue);
    const PageFormat factory;
    QCOMPARE(queue->format.layout, factory.layout);
    QCOMPARE(queue->format.dpi, 300);
    QCOMPARE(queue->format.paper, factory.paper);
    QCOMPARE(queue->format.margins, factory.margins);
    QCOMPARE(queue->format.nxm.rows, 4);

    QVERIFY(write("[queue]\nversion=2\nname=Later\n"));
    QVERIFY(!PrintQueue::loadQueue(path));
    QVERIFY(write("[batch]\nname=Other\n"));
    QVERIFY(!PrintQueue::loadQueue(path));
}

void PrintQueueTest::pagesGoIntoOneFile()
{
    PrintQueue *const queue = makeQueue();
    QSignalSpy printed(PrintControllerAsset::instance(), &PrintControllerAsset::printed);
    for (const char *name : {"a.jpg", "b.jpg"})
        queue->queueItems({photo(name)});
    QTest::qWait(50);
    QVERIFY(queue->isPaused() && !queue->hasWorkToDo()); // until the user continues
    queue->hitPrintButton();
    QTRY_COMPARE(printed.size(), 1);
    QCOMPARE(printed[0][1].toString(), queue->fileName);
    QFile file(queue->fileName);
    QVERIFY(file.open(QIODevice::ReadOnly));
    const QByteArray document = file.readAll();
    QVERIFY(document.contains("/Count 2"));
    QVERIFY(document.contains(QByteArray("\0A\0l\0b\0u\0m", 10))); // its title
    QCOMPARE(stateOf(*queue), "2 printed, paused: ");

    // The next document doesn't change the first one
    queue->queueItems({photo("c.jpg")});
    queue->hitPrintButton();
    QTRY_COMPARE(printed.size(), 2);
    QCOMPARE(printed[1][1].toString(), m_photos->user().file("album_1.pdf"));
    QCOMPARE(stateOf(*queue), "1 printed, paused: ");

    queue->queueItems({{{}, {}, "d"}, {{}, {}, "e"}, {{}, {}, "f"}});
    queue->removeItems({0, 2});
    QCOMPARE(stateOf(*queue), "0 printed, paused: e");
    queue->forgetBatched();
    QCOMPARE(stateOf(*queue), "0 printed, paused: ");
}

/// In the order in which they were started, whatever their position in the list. "Print..." comes before the others.
void PrintQueueTest::oneQueueAfterTheOther()
{
    PrintQueue *const last = makeQueue("Last"), *const first = makeQueue("First"), *const direct = new FilePrintBatch;
    direct->fileName = m_photos->user().file("direct.pdf");
    QueueHub::instance()->add(direct);
    QSignalSpy printed(PrintControllerAsset::instance(), &PrintControllerAsset::printed);
    last->queueItems({photo("a.jpg")});
    direct->queueItems({photo("b.jpg")});
    first->queueItems({photo("c.jpg"), photo("d.jpg")});
    connect(first, &PrintQueue::pagesChanged, this, [=, isFirstPage = true]() mutable {
        if (first->activeCount() != 1 || !std::exchange(isFirstPage, false))
            return;
        last->hitPrintButton(); // while the other document is being printed
        direct->hitPrintButton();
        first->removeItems({0}); // too late to have an effect
    });
    first->hitPrintButton();
    QTRY_COMPARE(printed.size(), 3);
    QStringList order;
    for (const QList<QVariant> &document : printed)
        order += document[0].toString() + ' ' + QFileInfo(document[1].toString()).fileName();
    QCOMPARE(order.join(", "), "First album.pdf, Print direct.pdf, Last album_1.pdf");
    QCOMPARE(stateOf(*first), "2 printed, paused: ");
}

/// Prints each page as soon as it is full.
void PrintQueueTest::aContinuousQueuePrintsWhatComes()
{
    PrintQueue *const queue = makeQueue();
    queue->format.nxm.rows = 2;
    queue->regenLayout();
    QVERIFY(queue->saveQueue()); // the queue was configured before
    queue->setContinuousPrinting(true);
    QSignalSpy printed(PrintControllerAsset::instance(), &PrintControllerAsset::printed);
    queue->queueItems({photo("a.jpg"), photo("b.jpg"), photo("c.jpg")});
    QTRY_COMPARE(printed.size(), 1);
    QCOMPARE(queue->items().size(), 1);
    QVERIFY(!queue->isPaused());
    queue->queueItems({photo("d.jpg")});
    QTRY_COMPARE(printed.size(), 2);
    QVERIFY(queue->items().isEmpty() && !queue->isPaused());

    queue->setPaused(true); // photos added meanwhile are printed later
    queue->queueItems({photo("e.jpg"), photo("f.jpg")});
    QTest::qWait(50);
    QCOMPARE(queue->items().size(), 2);
    queue->setPaused(false);
    QTRY_COMPARE(printed.size(), 3);
}

void PrintQueueTest::importedPhotosArePrintedWhenAllHaveCome()
{
    QVERIFY(makeQueue("Other")->saveQueue() && makeQueue()->saveQueue());
    PrintControllerAsset::destroy();
    QueueHub::destroy();
    PrintQueue::loadAllQueues();
    PrintQueue &queue = *PrintQueue::all()[0], &other = *PrintQueue::all()[1];
    QCOMPARE(queue.name(), "Album");
    QSignalSpy printed(PrintControllerAsset::instance(), &PrintControllerAsset::printed);
    QList<HID> entries;
    for (const char *const name : {"a.jpg", "b.jpg"}) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(photo(name).versionId);
        m_photos->listInFolder(version);
        entries += version->imageMaster()->item().masterVersionHID;
    }
    const QUuid job = QUuid::createUuid(), another = QUuid::createUuid();
    queue.awaitImport(job);
    for (const HID &entry : entries)
        emit QueueHub::instance()->photosToPrint(job, "Album", {entry});
    QTRY_COMPARE(queue.items().size(), 2);
    emit QueueHub::instance()->photosToPrint(another, "Album", {}); // no queue waits for this import
    QTest::qWait(50);
    QVERIFY(queue.isPaused() && printed.isEmpty());
    emit QueueHub::instance()->photosToPrint(job, "Album", {});
    QTRY_COMPARE(printed.size(), 1);
    QCOMPARE(stateOf(queue), "2 printed, paused: ");

    int sent = -1;
    other.send(entries + QList<HID>{HID{PhotoCatalog::catalog, 99999}}, [&sent](int count) { sent = count; });
    QTRY_COMPARE(sent, 2);
    QCOMPARE(other.items().size(), 2);
    other.send(entries, [&sent](int) { sent = 0; });
    other.forgetBatched(); // also photos that haven't reached the queue yet
    QTRY_COMPARE(sent, 0);
    QCOMPARE(other.items().size(), 0);
}

void PrintQueueTest::photosThatCantBeReadPauseTheQueue()
{
    PrintQueue *const queue = makeQueue();
    QSignalSpy printed(PrintControllerAsset::instance(), &PrintControllerAsset::printed);
    queue->queueItems({photo("a.jpg")});
    queue->queueItems({photo("gone.jpg")});
    QVERIFY(QFile::remove(m_photos->file("gone.jpg")));
    const auto print = [&] { // returns the error message
        m_photos->user().messages.clear();
        queue->hitPrintButton();
        return TestSupport::waitFor([&] { return !m_photos->user().messages.isEmpty(); }) ? m_photos->user().messages.join(u'|').remove(m_photos->user().file({})) : QString();
    };
    QCOMPARE(print(), "Album was not printed: /photos/gone.jpg can't be read.");
    QCOMPARE(stateOf(*queue), "1 printed, paused: gone.jpg");
    QTRY_COMPARE(printed.size(), 1); // the completed page is kept

    queue->queueItems({photo("c.jpg"), photo("lost.jpg")});
    QVERIFY(QFile::remove(m_photos->file("lost.jpg")));
    // One message for all photos.
    QCOMPARE(print(), "Album was not printed: These photos can't be read:\n\n/photos/gone.jpg\n/photos/lost.jpg");
    // So that the pages are in the correct order after resuming.
    QCOMPARE(stateOf(*queue), "1 printed, paused: gone.jpg* c.jpg* lost.jpg*");
    queue->removeItems({2});

    queue->format.profile = "missing.icc";
    queue->fileOutput = false; // files are always in sRGB
    QCOMPARE(print(), "Album was not printed: The color profile missing.icc can't be read.");
    queue->fileOutput = true;
    QCOMPARE(stateOf(*queue), "1 printed, paused: gone.jpg* c.jpg*");

    // No photo is lost if the file can't be written, either
    queue->format.profile = PageFormat().profile;
    queue->removeItems({0});
    queue->format.nxm.rows = 2;
    queue->regenLayout();
    queue->queueItems({photo("d.jpg")});
    queue->fileName = m_photos->file("c.jpg/album.pdf");
    QCOMPARE(print(), "Album was not printed: A printing error has occurred. Printing cancelled.\n"
                      "Perhaps you do not have write access to /photos/c.jpg/album.pdf?\nNot a directory");
    QCOMPARE(stateOf(*queue), "1 printed, paused: c.jpg d.jpg");
    queue->fileName = m_photos->user().file("album.pdf");
    queue->hitPrintButton();
    QTRY_COMPARE(printed.size(), 2);
    QCOMPARE(stateOf(*queue), "3 printed, paused: ");

    QFile cut(m_photos->addPhoto("cut.jpg", {600, 400}));
    QVERIFY(cut.resize(cut.size() / 2));
    queue->queueItems({{{}, m_photos->readPhoto("cut.jpg")->dbId(), "cut.jpg"}});
    QCOMPARE(print(), "Album: Print batch \"Album\" complete.\n\n/photos/cut.jpg: The file is damaged: a part of the picture is missing.");
}

GLINTMARK_TEST(PrintQueueTest)
#include "PrintQueueTest.moc"
