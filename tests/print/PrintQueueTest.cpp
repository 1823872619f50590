#include "Asset/PhotoCatalog.h"

#include "Commands/Commander.h"
#include "batch/queues/QueueHub.h"
#include "core/settings/BSettings.h"
#include "print/PrintControllerAsset.h"
#include "print/PrintQueue.h"

#include <QFile>
#include <QSignalSpy>

/// Print queues: their files, and their photos' way into a document.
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
    void pagesGoIntoOneFile();
    void aContinuousQueuePrintsWhatComes();
    void photosThatCantBeReadPauseTheQueue();

private:
    PrintQueue *makeQueue()
    {
        auto *const queue = new PrintQueue("Album");
        queue->setFilePath(PrintQueue::buildFilename("Album"));
        queue->fileName = m_photos->user().file("album.pdf");
        queue->format.dpi = 72;
        queue->format.layout = PageFormat::NxM;
        queue->format.nxm.rows = queue->format.nxm.columns = 1;
        queue->regenLayout();
        QueueHub::instance()->add(queue);
        return queue;
    }
    PrintItem photo(const QString &name)
    {
        m_photos->addPhoto(name);
        const AssetPtr<ImageMasterAsset> master = m_photos->master(name);
        PhotoCatalog::load(master->cameraReaderAsset());
        master->updateProperties();
        return {{}, PhotoCatalog::addVersion(master)->dbId(), name};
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

    const std::unique_ptr<PrintQueue> read(PrintQueue::loadQueue(queue->filePath()));
    QVERIFY(read);
    const PageFormat &found = read->format;
    QCOMPARE(read->name(), "Album");
    QCOMPARE(read->hotkey, queue->hotkey);
    QCOMPARE(std::pair(read->printer, read->fileName), std::pair(queue->printer, queue->fileName));
    QVERIFY(!read->fileOutput && read->continuousPrinting() && !read->isPaused());
    QCOMPARE(found.layout, int(PageFormat::Fixed));
    QVERIFY(found.fixed.width == 89 && found.fixed.height == 127.5 && found.fixed.spacing == 3 && !found.fixed.crop);
    QVERIFY(found.nxm.rows == 16 && found.nxm.columns == 1 && found.nxm.spacing == 0 && !found.nxm.bestFit && found.nxm.crop);
    QVERIFY(found.contact.rows == 2 && found.contact.columns == 3 && found.contact.textSize == 9 && found.contact.caption == "[oname], [date]");
    QCOMPARE(found.margins, QMarginsF(1, 2.5, 3, 4));
    QCOMPARE(found.paperSize(), QSizeF(150, 100));
    QCOMPARE(found.profile, format.profile);
    QCOMPARE(found.presets, format.presets);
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
    QVERIFY(queue->isPaused() && !queue->hasWorkToDo()); // until the user says so
    queue->hitPrintButton();
    QTRY_COMPARE(printed.size(), 1);
    QCOMPARE(printed[0][1].toString(), queue->fileName);
    QFile file(queue->fileName);
    QVERIFY(file.open(QIODevice::ReadOnly));
    QVERIFY(file.readAll().contains("/Count 2"));
    QCOMPARE(queue->completedCount(), 2);
    QVERIFY(queue->items().isEmpty() && queue->isPaused());

    // The next document leaves the first alone
    queue->queueItems({photo("c.jpg")});
    queue->hitPrintButton();
    QTRY_COMPARE(printed.size(), 2);
    QCOMPARE(printed[1][1].toString(), m_photos->user().file("album_1.pdf"));
}

/// Each page as soon as it is full.
void PrintQueueTest::aContinuousQueuePrintsWhatComes()
{
    PrintQueue *const queue = makeQueue();
    queue->format.nxm.rows = 2;
    queue->regenLayout();
    QVERIFY(queue->saveQueue()); // it has been set up
    queue->setContinuousPrinting(true);
    QSignalSpy printed(PrintControllerAsset::instance(), &PrintControllerAsset::printed);
    queue->queueItems({photo("a.jpg"), photo("b.jpg"), photo("c.jpg")});
    QTRY_COMPARE(printed.size(), 1);
    QCOMPARE(queue->items().size(), 1);
    QVERIFY(!queue->isPaused());
    queue->queueItems({photo("d.jpg")});
    QTRY_COMPARE(printed.size(), 2);
    QVERIFY(queue->items().isEmpty() && !queue->isPaused());
}

void PrintQueueTest::photosThatCantBeReadPauseTheQueue()
{
    PrintQueue *const queue = makeQueue();
    QSignalSpy printed(PrintControllerAsset::instance(), &PrintControllerAsset::printed);
    queue->queueItems({photo("a.jpg")});
    queue->queueItems({photo("gone.jpg")});
    QVERIFY(QFile::remove(m_photos->file("gone.jpg")));
    queue->hitPrintButton();
    QTRY_VERIFY(queue->isPaused());
    QCOMPARE(queue->items().size(), 1);
    QCOMPARE(queue->items()[0].name, "gone.jpg");
    QCOMPARE(queue->items()[0].state, PrintItem::Batched);
    QTRY_COMPARE(printed.size(), 1); // the page that was finished is kept

    queue->queueItems({photo("c.jpg")});
    queue->hitPrintButton();
    QTRY_VERIFY(queue->isPaused());
    QCOMPARE(queue->items().size(), 2);
    QCOMPARE(queue->items()[0].state, queue->items()[1].state); // whoever resumes gets the pages in their order

    queue->format.profile = "missing.icc";
    queue->hitPrintButton();
    QTRY_VERIFY(queue->isPaused());
    QCOMPARE(queue->items().size(), 2);
}

GLINTMARK_TEST(PrintQueueTest)
#include "PrintQueueTest.moc"
