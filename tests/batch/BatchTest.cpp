#include "BatchQueues.h"

#include "batch/work/BatchJob.h"

#include <QImageReader>

#include <sys/wait.h>
#include <unistd.h>

/// Photos become files, and nobody's photo is ever lost over it.
class BatchTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_queues = std::make_unique<BatchQueues>(); }
    void cleanup() { m_queues.reset(); }
    void everyFormat();
    void originalsAreNeverReplaced();
    void copiesTakeTheirCompanions();
    void galleriesLinkTheirPages();
    void queuesPauseAndCancel();
    void killedJobsGoOn();

private:
    std::unique_ptr<BatchQueues> m_queues;
};

void BatchTest::everyFormat()
{
    m_queues->addPhoto("a.jpg", {600, 400});
    m_queues->importPhotos();
    static constexpr std::pair<int, const char *> formats[] = {{FileOutputFormat::Jpeg, "a.jpg"}, {FileOutputFormat::Tiff8, "a.tif"},
                                                               {FileOutputFormat::Tiff16, "a_1.tif"}, {FileOutputFormat::Png8, "a.png"},
                                                               {FileOutputFormat::Png16, "a_1.png"}};
    QList<OutputFormat *> outputs;
    for (const auto &[format, name] : formats) {
        auto *output = new FileOutputFormat;
        output->fileFormat = format;
        output->scaleMode = FileOutputFormat::ResizeWidthHeight;
        output->width1 = 300;
        outputs += output;
    }
    QVERIFY(m_queues->run(m_queues->addQueue(outputs), m_queues->entries()));
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("a.jpg a.png a.tif a_1.png a_1.tif"));
    for (const auto &[format, name] : formats) {
        const QImage picture(m_queues->out(name));
        QCOMPARE(picture.size(), QSize(300, 200));
        QCOMPARE(picture.depth() > 32, format == FileOutputFormat::Tiff16 || format == FileOutputFormat::Png16);
        const QColor green = picture.pixelColor(150, 100);
        QVERIFY2(std::abs(green.green() - 128) < 4 && green.red() < 12, name);
    }
    QCOMPARE(m_queues->filesIn(BatchJob::folder()), QString());
}

void BatchTest::originalsAreNeverReplaced()
{
    const QByteArray photo = m_queues->contentOf(m_queues->addPhoto("a.jpg")), other = m_queues->contentOf(m_queues->addPhoto("b.jpg", {80, 80}));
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
    QCOMPARE(m_queues->contentOf(m_queues->file("a.jpg")), photo);
    QCOMPARE(m_queues->contentOf(m_queues->file("b.jpg")), other);
}

void BatchTest::copiesTakeTheirCompanions()
{
    m_queues->addPhoto("IMG_0001.jpg");
    const auto write = [&](const QString &path) { QVERIFY(QFile::copy(m_queues->file("IMG_0001.jpg"), path)); };
    write(m_queues->file("IMG_0001.WAV"));
    m_queues->importPhotos();
    QDir().mkpath(m_queues->out());
    write(m_queues->out("Trip_001.WAV")); // somebody else's: so the copy takes the next number, with all that is its own
    auto *copy = new CopyOutputFormat;
    copy->rename = "[jobname]_001";
    copy->removeOriginal = true;
    QVERIFY(m_queues->run(m_queues->addQueue({copy}), m_queues->entries(), "Trip"));
    QCOMPARE(m_queues->filesIn(m_queues->out()), QString("Trip_001.WAV Trip_001_1.WAV Trip_001_1.jpg"));
    QCOMPARE(m_queues->filesIn(m_queues->photos()), QString());
}

void BatchTest::galleriesLinkTheirPages()
{
    for (const char *name : {"a.jpg", "b.jpg", "c#1.jpg"})
        m_queues->addPhoto(name, {600, 400});
    m_queues->importPhotos();
    for (const char *name : {"style.css", "glintmark-gallery.js", "glintmark-image.js"}) {
        QDir().mkpath(globals->userHome + "/Gallery");
        QVERIFY(QFile::copy(globals->systemHome + "/defaults/Gallery/" + name, globals->userHome + "/Gallery/" + name));
    }
    auto *gallery = new GalleryOutputFormat;
    gallery->galleryHeading = "Caf\u00e9 <i>";
    gallery->galleryOutputMetaData = false;
    gallery->allowOverwrite = true;
    BatchQueue *queue = m_queues->addQueue({gallery});
    for (const int photo : {0, 1, 0}) // the last one again, which keeps its place
        QVERIFY(m_queues->run(queue, {m_queues->entries()[photo]}));
    const QString index = m_queues->contentOf(m_queues->out("index.html"));
    QVERIFY(index.contains("<h1>Caf\u00e9 &lt;i&gt;</h1>"));
    QCOMPARE(index.count("endofgalleryarray"), 1);
    QCOMPARE(index.count("galleryarray.push"), 2);
    QVERIFY2(index.contains(R"(galleryarray.push(["thumbs/thumb_b.jpg","b.jpg","b.jpg","previews/preview_b.jpg","htmls/b.html"]);//endofgalleryarray)"),
             qPrintable(index));
    QVERIFY(m_queues->run(queue, {m_queues->entries()[2]}));
    const auto page = [&](const char *name) { return QString(m_queues->contentOf(m_queues->out("htmls/") + name)); };
    QVERIFY(page("a.html").contains(R"(<div id="next"><a href="b.html">b.html</a></div>)"));
    QVERIFY(page("b.html").contains(R"(<div id="prev"><a href="a.html">a.html</a></div>)"));
    QVERIFY(page("b.html").contains(R"(<div id="next"><a href="c%231.html">c#1.html</a></div>)"));
    QVERIFY(page("c#1.html").contains(R"(<img src="../c%231.jpg")"));
    QCOMPARE(QImage(m_queues->out("thumbs/thumb_a.jpg")).size(), QSize(64, 42));
    QCOMPARE(QImage(m_queues->out("previews/preview_c#1.jpg")).size(), QSize(320, 213));
}

void BatchTest::queuesPauseAndCancel()
{
    for (int i = 0; i < 12; ++i)
        m_queues->addPhoto(QString("%1.jpg").arg(i));
    m_queues->importPhotos();
    BatchQueue *queue = m_queues->addQueue({new FileOutputFormat});
    queue->setPaused(true);
    queue->send(m_queues->entries(), {{}, queue->dstDir});
    QVERIFY(QTest::qWaitFor([&] { return queue->totalCount() == 12; }));
    QTest::qWait(50);
    QCOMPARE(queue->activeCount(), 0);
    queue->setPaused(false);
    QVERIFY(QTest::qWaitFor([&] { return queue->completedCount() > 0; }));
    queue->cancel();
    QCOMPARE(queue->totalCount(), 0);
    QVERIFY(m_queues->finish(queue));
    QVERIFY(QDir(m_queues->out()).entryList(QDir::Files).size() < 12);
    QCOMPARE(m_queues->filesIn(BatchJob::folder()), QString());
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
                small->rename = "same"; // for all of them
                small->scaleMode = FileOutputFormat::ResizeWidthHeight;
                small->width1 = 100;
                m_queues->addQueue({large, small})->send(entries, {{}, m_queues->out()});
            } else {
                BatchQueue::loadAllQueues();
                BatchControllerAsset::instance()->resumeJobs();
            }
            const auto hasJob = [&] { return !m_queues->filesIn(BatchJob::folder()).isEmpty(); };
            const bool isSent = kills > 0 || QTest::qWaitFor(hasJob, 60000);
            _exit(isSent && QTest::qWaitFor([&] { return !hasJob(); }, 60000) ? 0 : 1);
        }
        const int aWhile = 400 + kills * 137 % 300;
        for (int waited = 0; waited < aWhile && !isDone; waited += 10) {
            isDone = waitpid(program, nullptr, WNOHANG) != 0;
            usleep(10000);
        }
        if (!isDone) {
            ::kill(program, SIGKILL);
            waitpid(program, nullptr, 0);
        }
    }
    QVERIFY2(kills > 2, "nothing was tested");
    // Hidden halves are deleted by a later program, which a child of this one isn't
    const QFileInfoList files = QDir(m_queues->out()).entryInfoList(QDir::Files);
    QCOMPARE(files.size(), 2 * count);
    for (const QFileInfo &file : files)
        QVERIFY2(!QImage(file.filePath()).isNull(), qPrintable(file.fileName()));
    m_queues->start();
    QCOMPARE(m_queues->filesIn(BatchJob::folder()), QString());
}

GLINTMARK_TEST(BatchTest)
#include "BatchTest.moc"
