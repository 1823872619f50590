/*
 * Tests batch queues without exporting pictures: how they are stored in files, how unfinished jobs
 * are taken up again, how commands create, rename, copy and delete queues, and how names, sizes
 * and remaining times are worked out. Most tests write a small queue file, load it, and compare
 * the object, or the file that it saves, with known text. init() makes new surroundings before
 * each test function and cleanup() removes them, so no test sees the queues of another. The texts
 * of files and messages are compared literally, so a change of format or wording shows up here.
 */
#include "BatchQueues.h"

#include "batch/queues/BuiltInQueues.h"
#include "batch/queues/QueueCommands.h"
#include "batch/work/BatchItem.h"
#include "batch/work/BatchJob.h"
#include "core/settings/Preferences.h"
#include "support/Shown.h"

#include <QElapsedTimer>

/// The files of queues, and the steps that create, rename and delete them.
class QueueFilesTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_queues = std::make_unique<BatchQueues>(); }
    void cleanup() { m_queues.reset(); }
    void everyValueComesBack();
    void filesOfOthersStayAsTheyAre();
    void jobsGoOnAsOrdered();
    void stepsFollowTheFiles();
    void namesEndAsTheirFiles();
    void picturesFitTheirSizes();
    void theTimeThatIsLeftIsTold();

private:
    // Writes a queue file to the place where the program expects a queue of this name, and returns
    // its path. Returns an empty string if the file can't be written completely. The file is
    // closed on return, so callers can load it at once.
    static QString write(const QString &name, const QByteArray &content)
    {
        const QString path = BatchQueue::buildFilename(name);
        QDir().mkpath(QFileInfo(path).path());
        QFile file(path);
        return file.open(QIODevice::WriteOnly) && file.write(content) == content.size() ? path : QString();
    }

    std::unique_ptr<BatchQueues> m_queues;
};

void QueueFilesTest::everyValueComesBack()
{
    // All values differ from the factory defaults
    static constexpr char file[] =
        "[batch]\ndstdir=a/[date]\ndstdirmode=askonce\nforcemip=2\nhotkey=Ctrl+Alt+7\nname=Web\nname.de=Netz\nversion=1\n\n"
        "[output1]\nallowoverwrite=true\naskForJob=true\ndontenlarge=false\ndpi=72\nenabled=false\nexternalviewer=/bin/true\n"
        "externalviewerArgs=-v %1\nfileformat=jpeg\ngalleryHeading=h\ngalleryMetaDataSet=s\ngalleryOutputMetaData=false\ngalleryTitle=t\n"
        "gallerystyle=grid\nheight1=600\nm_embedCopyright=false\nm_embedExif=false\nm_embedIPTC=false\nm_embedProfile=false\nm_embedXMP=false\n"
        "m_outputSharpOn=true\nmipQuality=1\nnewscalemode=2\nopenexternal=true\noutputProfileName=Other\noutputProfilePath=other.icc\n"
        "outputSharpRad=1.5\noutputSharpThresh=3\noutputSharpenAmt=50\npresets=Presets/a,Presets/b\npreviewHeight=400\npreviewWidth=500\n"
        "quality=70\nrename=[seq]\nshowThumbNames=true\nsubdir=web\nthumbHeight=90\nthumbWidth=80\ntype=gallery\nwidth1=30000\n\n";
    // A key that isn't read would fall back to its default and then be saved with a different
    // value. The keys in the text are in the order in which they are saved, with capitals before
    // small letters, because the comparison is byte by byte.
    const std::unique_ptr<BatchQueue> queue(BatchQueue::loadQueue(write("web", file)));
    QVERIFY(queue);
    QCOMPARE(queue->name(), QString("Web"));
    // Saved under another name, so that the comparison can't succeed with the file that was
    // loaded.
    queue->setFilePath(BatchQueue::buildFilename("again"));
    QVERIFY(queue->saveQueue());
    QCOMPARE(contentOf(queue->filePath()), QByteArray(file));

    // Each switch is independent of the others
    const QByteArray whole(file);
    // Goes through the lines after "[batch]". Each piece starts with the line break before it and
    // ends before the next one, so the three parts below fit together again without a gap.
    for (qsizetype line = whole.indexOf('\n'), end; (end = whole.indexOf('\n', line + 1)) >= 0; line = end) {
        QByteArray other = whole.mid(line, end - line);
        if (!other.endsWith("=true") && !other.endsWith("=false"))
            continue;
        // Turns one switch around, for instance "enabled=false" into "enabled=true", and leaves
        // the other lines as they were. If two switches shared a key or a variable, the saved file
        // would differ in a second line.
        other = other.first(other.indexOf('=')) + (other.endsWith("=true") ? "=false" : "=true");
        other = whole.first(line) + other + whole.mid(end);
        const std::unique_ptr<BatchQueue> read(BatchQueue::loadQueue(write("switch", other)));
        QVERIFY(read && read->saveQueue());
        QCOMPARE(contentOf(read->filePath()), other);
    }

    // A fixed folder has to be asked for only while it is empty. The two asking modes ask even if
    // a folder is known, and a relative one may be empty.
    for (const auto &[mode, folder, isAsked] : {std::tuple(BatchQueue::Relative, "", false), {BatchQueue::Fixed, "", true}, {BatchQueue::Fixed, "/out", false},
                                                {BatchQueue::Ask, "/out", true}, {BatchQueue::AskOnce, "/out", true}}) {
        BatchQueue sent;
        sent.dstDirMode = mode;
        sent.dstDir = folder;
        QCOMPARE(sent.needsDstDir(), isAsked);
    }
    // The output that would need it is disabled.
    QVERIFY(queue->needsJobName() == false && queue->asksForJob() == false);
    // askForJob is set in the file, but takes effect only now that its output is enabled. Asking
    // for a job because of that switch is distinct from needing a name because of a token.
    queue->outputs.front()->enabled = true;
    QVERIFY(queue->asksForJob() && !queue->needsJobName());
    // The three templates in which a token can require a job name. Each is replaced and then
    // restored, so that only one at a time contains the token.
    for (QString *const text : {&queue->dstDir, &queue->outputs.front()->rename, &queue->outputs.front()->subdir})
        for (const char *token : {"[2JobSeq]", "[jobname]"}) {
            const QString before = std::exchange(*text, token);
            QVERIFY2(queue->needsJobName(), token);
            *text = before;
        }

    queue->outputs.front()->enabled = false; // a disabled output needs no job name
    const QString rename = std::exchange(queue->outputs.front()->rename, "[jobname]");
    QVERIFY(!queue->needsJobName());
    queue->outputs.front()->rename = rename;
    queue->outputs.front()->enabled = true;

    // Each user sees the name in his own language, until somebody renames the queue
    const auto nameFor = [&](const char *language) {
        // Sets the language for the whole program and loads the queue again, as the name is chosen
        // on loading. The search ends only at a match, so the language must be one that the
        // program knows.
        Preferences::change([&](Preferences &preferences) {
            for (preferences.language = 0; Globals::nameForLanguage(preferences.language) != language;)
                ++preferences.language;
        });
        const std::unique_ptr<BatchQueue> read(BatchQueue::loadQueue(queue->filePath()));
        return read->name();
    };
    // There is no French name, so the plain one is used. Each call sets its language itself, so it
    // doesn't matter in which order the calls are made.
    QCOMPARE(nameFor("de") + ' ' + nameFor("fr") + ' ' + nameFor("en"), "Netz Web Web");
    QueueHub &hub = *QueueHub::instance(); // imports refer to the queue by its former name
    hub.add(BatchQueue::loadQueue(queue->filePath()));
    // The queue is found by any of the names in its file, whatever the current language.
    QVERIFY(hub.batchQueueNamed("Netz") && hub.batchQueueNamed("Web") && !hub.batchQueueNamed("Toile"));
    // The hub has a second object, loaded from the same file, and so "Netz" is taken even for this
    // queue and gets a number.
    QCOMPARE(hub.freeName("Netz", queue.get()) + ' ' + hub.freeName("Toile", queue.get()), "Netz_1 Toile");
    queue->setName("Page");
    QVERIFY(queue->saveQueue());
    // Renaming also drops the translated name; otherwise German users would go on seeing "Netz".
    QCOMPARE(nameFor("de") + ' ' + nameFor("en"), "Page Page");

    auto *const copy = new CopyOutputFormat;
    copy->subdir = "card";
    // importAfterCopy keeps its default, so that the three switches don't all have the same value
    // when they are read back.
    copy->removeOriginal = copy->promptForLibrary = true;
    copy->importInto(QUuid("{3a7a9cf2-8807-4a44-9f2a-c75f3a4a2f10}"), "Mine");
    // From here on the queue owns the output. The pointer stays usable until pop_back() below.
    queue->outputs.emplace_back(copy);
    QVERIFY(queue->saveQueue());
    const std::unique_ptr<BatchQueue> withCopy(BatchQueue::loadQueue(queue->filePath()));
    QCOMPARE(withCopy->outputs.size(), 2u);
    const auto &read = dynamic_cast<const CopyOutputFormat &>(*withCopy->outputs[1]);
    QCOMPARE(read.subdir, "card");
    QVERIFY(read.removeOriginal && !read.importAfterCopy && read.promptForLibrary);
    QCOMPARE(read.importSettings.toString(), copy->importSettings.toString());
    QCOMPARE(QString("%1 %2 %3").arg(read.importSettings.libraryLoc, read.importSettings.libraryUuid).arg(read.importSettings.libraryID), "Mine {3a7a9cf2-8807-4a44-9f2a-c75f3a4a2f10} 1");
    queue->outputs.pop_back();

    // Deleted outputs aren't restored
    for (int i = 0; i < 11; ++i)
        queue->outputs.push_back(OutputFormat::make(OutputFormat::Copy));
    QVERIFY(queue->saveQueue());
    // The file had twelve outputs before, so section numbers had two digits. If saving only
    // overwrote the sections still in use, the others would come back on loading.
    queue->outputs.resize(2);
    QVERIFY(queue->saveQueue());
    const std::unique_ptr<BatchQueue> again(BatchQueue::loadQueue(queue->filePath()));
    QCOMPARE(again->outputs.size(), 2u);

    // In another language, and with missing and invalid values
    const std::unique_ptr<BatchQueue> german(BatchQueue::loadQueue(write("de", "[batch]\nname.de=Netz\n[output1]\ntype=file\nwidth1=99999\nheight1=-7\noutputSharpRad=-1\n")));
    // Without a plain name, the translated one is better than none.
    QCOMPARE(german->name(), QString("Netz"));
    const auto &output = static_cast<const FileOutputFormat &>(*german->outputs.front());
    QCOMPARE(output.quality, 100);
    // Numbers out of range aren't cut to the nearest limit but replaced by the default: 99999 and
    // -7 both become -1, which means no limit.
    QCOMPARE(QPair(output.width1, output.height1), QPair(-1, -1));
    QCOMPARE(output.outputSharpRad, 0.8);
    // Values on both sides of a limit: a thumbnail height of 4000 is accepted, a width of 4001 is
    // not and becomes 64. A gallery consists of JPEGs whatever the file says, and an unknown style
    // becomes Columns.
    const std::unique_ptr<BatchQueue> odd(BatchQueue::loadQueue(write("odd", "[batch]\nname=Odd\n[output1]\ntype=gallery\nfileformat=png8\nquality=101\nthumbWidth=4001\nthumbHeight=4000\ngallerystyle=film\n")));
    const auto &gallery = static_cast<const GalleryOutputFormat &>(*odd->outputs.front());
    QCOMPARE(QList<int>({gallery.fileFormat, gallery.quality, gallery.thumbWidth, gallery.thumbHeight, gallery.galleryStyle}),
             QList<int>({FileOutputFormat::Jpeg, 100, 64, 4000, GalleryOutputFormat::Columns}));
}

void QueueFilesTest::filesOfOthersStayAsTheyAre()
{
    // One file has a higher version number, the other an output type that this program doesn't
    // know. Loading and saving them would lose what isn't understood, so they must be refused and
    // left alone.
    const QByteArray later = "[batch]\nname=Later\nversion=2\nwhatever=1\n", unknown = "[batch]\nname=Unknown\n[output1]\ntype=film\n";
    const QString laterFile = write("later", later), unknownFile = write("unknown", unknown);
    const QString nothingFile = write("nothing", "no queue");
    m_queues->user().status.clear();
    FileDownloadBatch();
    QCOMPARE(m_queues->user().status, QString()); // built-in queues have no file at first
    BatchQueue::loadAllQueues();
    // The messages name the file, such as "later", and not the name inside it, which is "Later".
    for (const auto &[file, told] : {std::pair(laterFile, "The batch later can't be used: it was written by a newer version of the program."),
                                     {unknownFile, "The batch unknown can't be used: it was written by a newer version of the program."},
                                     {nothingFile, "The batch nothing can't be used: it isn't a batch file."}}) {
        QVERIFY(!BatchQueue::loadQueue(file));
        QCOMPARE(m_queues->user().status, told);
    }
    QStringList known;
    for (const BatchQueue *queue : QueueHub::instance()->batchQueues()) {
        // After loading, the hub contains built-in queues only, as the three files were refused.
        QVERIFY2(BatchQueue::isExcluded(queue), qPrintable(queue->name()));
        // Type 1 stands for files, 2 for a gallery and 3 for copies.
        known += QString("%1: %2, %3%4").arg(queue->name(), QFileInfo(queue->filePath()).fileName()).arg(queue->outputs.front()->getType()).arg(queue->needsDstDir() ? ", asks where" : "");
    }
    QCOMPARE(known, QStringList({"Export: SaveAs.batch, 1, asks where", "Make a Copy: Copy.batch, 3, asks where", "Create Web Gallery: Gallery.batch, 2, asks where",
                                 "Download: Download.batch, 3, asks where"}));
    QCOMPARE(contentOf(laterFile), later);
    QCOMPARE(contentOf(unknownFile), unknown);

    // A built-in queue keeps its purpose, whatever its file contains
    const FileExportBatch &exporting = *FileExportBatch::of(FileExportBatch::Export);
    const QString name = exporting.name();
    // With the wrong type the output is discarded as a whole and replaced by the default one, so
    // the width is -1 and not 300. With the right type the width is taken over. The name "Mine" is
    // ignored in both cases.
    for (const auto &[type, width] : {std::pair("copy", -1), std::pair("file", 300)}) {
        QFile file(exporting.filePath());
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write(QByteArray("[batch]\nname=Mine\n[output1]\nwidth1=300\ntype=") + type) > 0);
        file.close();
        const FileExportBatch again(FileExportBatch::Export);
        QCOMPARE(again.name(), name);
        QCOMPARE(int(again.outputs.size()), 1);
        QCOMPARE(again.outputs.front()->getType(), OutputFormat::File);
        QCOMPARE(static_cast<const FileOutputFormat &>(*again.outputs.front()).width1, width);
    }
    FileDownloadBatch download;
    download.asksForSrcDir = false;
    download.srcDir = "/media/card";
    QVERIFY(download.saveQueue());
    // A new object reads the file that the first one saved, as after a restart.
    const FileDownloadBatch again;
    QVERIFY(!again.needsSrcDir());
    QCOMPARE(again.srcDir, "/media/card");
}

/// After the program has ended while they were running.
void QueueFilesTest::jobsGoOnAsOrdered()
{
    const QUuid catalog = DbManager::instance()->guid(m_queues->catalog), import = QUuid::createUuid();
    // Stores two jobs that differ in as many values as possible. Neither is finished when its
    // object goes away at the end of the loop, as if the program had been ended.
    for (const bool isFirst : {true, false}) {
        BatchJob::Order order{"batches/web.batch", "Web", isFirst ? "Trip" : "Fair", isFirst, isFirst ? "[year]/small" : "/out", isFirst ? QUuid() : import, {}, {}};
        order.outputs.push_back(OutputFormat::make(OutputFormat::Copy));
        order.outputs.push_back(OutputFormat::make(OutputFormat::File));
        order.outputs[1]->rename = "[jobname]";
        // The last photo belongs to a catalog that isn't open, so it doesn't appear among the
        // photos that are left.
        order.photos = {{catalog, 11, 21, MadeOutputs::All}, {catalog, 12, 22, MadeOutputs::OnlyCopies}, {catalog, 13, 23, MadeOutputs::NoCopies}, {QUuid::createUuid(), 14, 24, MadeOutputs::All}};
        const std::shared_ptr<BatchJob> job = BatchJob::store(order);
        job->delivery().named()["/card/one and only"] = {{"seq", "7"}};
        job->noteShot("/card/one and only");
        // The second photo's path for each output; the second output has no name yet. The percent
        // sign and the spaces must survive being stored.
        job->noteNames(1, {"/out/50% of it.jpg", ""});
        // The last argument tells a failure from a photo that was kept on purpose. Either way the
        // photo has ended and isn't processed again: the first job goes on with 12 and 13, the
        // second with 11 and 12.
        job->noteEnd(isFirst ? 0 : 2, isFirst ? "11.jpg: It stays." : "13.jpg: It can't be read.", !isFirst);
        job->notePaused(true);
        if (isFirst)
            job->notePaused(false);
        // Makes the first job's file ten seconds older. Jobs are expected back in the order of
        // their age, and two files written right after each other could have the same time.
        for (const QFileInfo &stored : QDir(BatchJob::folder()).entryInfoList({"*.batch"}))
            if (QFile file(stored.filePath()); isFirst)
                QVERIFY(file.open(QIODevice::ReadWrite) && file.setFileTime(QDateTime::currentDateTime().addSecs(-10), QFileDevice::FileModificationTime));
    }
    QStringList found;
    const auto cleanedUp = [] {
        BatchJob::Left left = BatchJob::unfinished();
        left.cleanUp();
        return left;
    };
    // The result is a variable of the loop, so that it lives as long as the references to its
    // jobs.
    for (const BatchJob::Left left = cleanedUp(); const BatchJob::Unfinished &job : left.jobs) {
        const BatchJob::Order &order = job.order;
        // Collects an entire job in one line of text, so that one comparison covers everything
        // that was restored. An empty place between commas means that the value is empty.
        QStringList line{order.queueFile, order.queueName, order.jobName, order.relativeDest ? "beside the photo" : "there", order.dstDir, order.importJob == import ? "for an import" : "",
                         QString::number(order.outputs[0]->getType()) + order.outputs[1]->fileTemplate(), job.paths.value(1).join('|'), job.isPaused ? "paused" : "", job.failed.join('|'), job.kept.join('|')};
        for (int item = 0; item < order.photos.size(); ++item)
            if (const BatchJob::Photo &photo = order.photos[item]; !job.ended.contains(item))
                line += QString("%1 %2 %3").arg(photo.version).arg(photo.entry).arg(int(photo.made));
        found += line.join(", ");
        // For the JPEG of the pair.
        QCOMPARE(job.job->delivery().named(), (Rename::Shots{{"/card/one and only", {{"seq", "7"}}}}));
        // The noted name is taken again, even in a different case, since some disks don't
        // distinguish the two. Other names are still free.
        QVERIFY(!job.job->delivery().claim("/out/50% OF IT.jpg", {}) && job.job->delivery().claim("/out/another.jpg", {}));
    }
    QCOMPARE(found, TestSupport::lines(R"(
        batches/web.batch, Web, Trip, beside the photo, [year]/small, , 3[jobname][ext], /out/50% of it.jpg|, , , 11.jpg: It stays., 12 22 1, 13 23 2
        batches/web.batch, Web, Fair, there, /out, for an import, 3[jobname][ext], /out/50% of it.jpg|, paused, 13.jpg: It can't be read., , 11 21 0, 12 22 1
    )"));

    // Names that were only reserved when the program was killed are released, but nothing else
    BatchJob::Order order;
    order.photos = {{catalog, 11, 21, MadeOutputs::All}};
    // The job has noted this name, so the empty file belongs to work that will go on and must
    // stay.
    BatchJob::store(order)->noteNames(0, {m_queues->out("named.jpg")});
    QVERIFY(QDir().mkpath(m_queues->out()));
    // Each file differs from a reserved one in a single respect: "named" belongs to a job, "made"
    // has content, "older" was there before the job, and "notes" isn't a picture. Only
    // "reserved.jpg" may disappear.
    for (const auto &[name, content] : {std::pair("named.jpg", ""), {"reserved.jpg", ""}, {"made.jpg", "x"}, {"older.jpg", ""}, {"notes.txt", ""}}) {
        QFile file(m_queues->out(name));
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write(content) >= 0);
        if (name == QByteArray("older.jpg"))
            QVERIFY(file.setFileTime(QDateTime::currentDateTime().addDays(-1), QFileDevice::FileModificationTime));
    }
    BatchJob::unfinished().cleanUp();
    QCOMPARE(m_queues->filesIn(m_queues->out()), "made.jpg named.jpg (empty) notes.txt (empty) older.jpg (empty)");
}

void QueueFilesTest::stepsFollowTheFiles()
{
    // The built-in queue takes the first place in the hub; names() below skips it.
    QueueHub &hub = *QueueHub::instance();
    hub.add(new FileExportBatch(FileExportBatch::Export));
    QVERIFY(!hub.batchQueueNamed("Export")); // isn't one of the user's queues
    QStringList news;
    // Records the hub's signals as short texts, such as "+a/b" when a queue is added, so that
    // their order can be checked too.
    const auto note = [this, &hub, &news](void (QueueHub::*signal)(Queue *), char sign) { connect(&hub, signal, this, [&news, sign](Queue *queue) { news += sign + queue->name(); }); };
    note(&QueueHub::added, '+');
    note(&QueueHub::removed, '-');
    note(&QueueHub::changed, '~');
    const auto names = [&hub] {
        QStringList names;
        for (const BatchQueue *queue : hub.batchQueues().mid(1))
            names += queue->name() + u'=' + QFileInfo(queue->filePath()).fileName();
        return names.join(u' ');
    };
    // Both ask for the same name, so the second one has to get a number. The slash can't be part
    // of a file name and becomes "_" there, while the queue keeps it.
    NewBatchQueueCommand first(new BatchQueue("a/b")), second(new BatchQueue("a/b"));
    QVERIFY(first.redo() && second.redo());
    QCOMPARE(names(), QString("a/b=a_b.batch a/b_1=a_b_1.batch"));
    QVERIFY(first.undo());
    QCOMPARE(names(), QString("a/b_1=a_b_1.batch"));
    QCOMPARE(news.filter(QRegularExpression("^[+-]")).join(' '), "+a/b +a/b_1 -a/b");
    // The queue returns at the end of the list, which is why "a/b_1" comes first from now on.
    QVERIFY(first.redo());
    BatchQueue *queue = hub.batchQueueNamed("a/b_1");
    queue->hotkey = QKeySequence("Ctrl+7");
    news.clear();
    QVERIFY(queue->saveQueue());
    // Saving must announce the change exactly once.
    QCOMPARE(news, QStringList("~a/b_1"));
    QVERIFY(!RenameBatchQueueCommand(queue, "").redo());
    const QString folder = QFileInfo(queue->filePath()).path(), before = names();
    // No file can be written there.
    QVERIFY(QDir().rename(folder, folder + " away") && QFile(folder).open(QIODevice::WriteOnly));
    // A plain file now has the name of the folder, so saving must fail. The queue has to keep both
    // its former name and its file.
    QVERIFY(!RenameBatchQueueCommand(queue, "lost").redo());
    QCOMPARE(names(), before);
    // The file has to go first, because the folder needs its name again.
    QVERIFY(QFile::remove(folder) && QDir().rename(folder + " away", folder));
    RenameBatchQueueCommand rename(queue, "c");
    QVERIFY(rename.redo());
    QVERIFY(RenameBatchQueueCommand(queue, "c").redo()); // already its name
    QCOMPARE(news.last(), "~c");
    // Refers to the queue by its file, not by the object.
    DuplicateBatchQueueCommand copy(queue->filePath());
    QVERIFY(copy.redo());
    QCOMPARE(names(), QString("c=c.batch a/b=a_b.batch c copy=c copy.batch"));
    // The copy has no hotkey, as the original still uses it.
    QCOMPARE(hub.batchQueueNamed("c")->hotkey.toString() + ' ' + hub.batchQueueNamed("c copy")->hotkey.toString(), "Ctrl+7 ");
    hub.batchQueueNamed("c copy")->dstDir = "/kept";
    // Redo has to bring back the copy as it was when it was undone, including the folder that was
    // changed in between, and not make a new copy of the original.
    QVERIFY(hub.batchQueueNamed("c copy")->saveQueue() && copy.undo() && copy.redo());
    QCOMPARE(hub.batchQueueNamed("c copy")->dstDir, "/kept");
    DeleteBatchQueueCommand remove({queue->filePath()});
    QVERIFY(remove.redo());
    QVERIFY(!hub.batchQueueNamed("c") && !QFileInfo::exists(BatchQueue::buildFilename("c")));
    // Undone in reverse order, as the program would do. rename must still find its queue, although
    // that was deleted and restored in the meantime.
    QVERIFY(remove.undo() && copy.undo() && rename.undo());
    QCOMPARE(names(), QString("a/b=a_b.batch a/b_1=a_b_1.batch"));

    // Not while the queue contains photos
    const QString file = hub.batchQueueNamed("a/b")->filePath();
    // Paused, so that the photo stays in the queue instead of being processed.
    hub.batchQueueNamed("a/b")->setPaused(true);
    hub.batchQueueNamed("a/b")->queueItem(new BatchItem);
    QVERIFY(!DeleteBatchQueueCommand({file}).redo() && QFileInfo::exists(file));
    hub.batchQueueNamed("a/b")->cancel();

    // All queues or none. On some disks, two names may mean the same file.
    QVERIFY(!DeleteBatchQueueCommand({file, "/gone.batch"}).redo());
    // The first queue was taken out and put back when the second couldn't be found. Nothing is
    // lost, but it is now at the end.
    QCOMPARE(names(), QString("a/b_1=a_b_1.batch a/b=a_b.batch"));
    NewBatchQueueCommand alike(new BatchQueue("a_b"));
    QVERIFY(alike.redo());
    // The name "a_b" is free, but a_b.batch belongs to "a/b" and a_b_1.batch to "a/b_1", so the
    // file gets the next number.
    QCOMPARE(hub.batchQueueNamed("a_b")->filePath(), BatchQueue::buildFilename("a_b_2"));
    // A leading dot would hide the file on Unix, so "_" is put before it; the line break is
    // dropped.
    QCOMPARE(QFileInfo(BatchQueue::buildFilename(".a\n")).fileName(), "_.a.batch");
    QCOMPARE(QFileInfo(BatchQueue::buildFilename("a=b\\c")).fileName(), "a_b_c.batch");
    // Disks don't support longer names.
    QCOMPARE(QFileInfo(BatchQueue::buildFilename(QString(300, u'ä'))).fileName(), QString(90, u'ä') + ".batch");
}

void QueueFilesTest::namesEndAsTheirFiles()
{
    static constexpr struct
    {
        // The template that was entered, and what exports and copies make of it. An export has a
        // new file format and needs its ending, while a copy keeps the original's: "a[ext]"
        // becomes "a[oext]". An ending is added only where the template has none, and [ofullname]
        // counts as one for copies but not for exports.
        const char *wish, *file, *copy;
    } cases[] = {
        {"", "[vname][ext]", "[ofullname]"},
        {"[vname]", "[vname][ext]", "[vname][oext]"},
        {"a[ext]", "a[ext]", "a[oext]"},
        {"a[>OEXT]", "a[>ext]", "a[>OEXT]"},
        {"[ofullname]", "[ofullname][ext]", "[ofullname]"},
    };
    for (const auto &[wish, file, copy] : cases) {
        FileOutputFormat made;
        CopyOutputFormat copied;
        made.rename = copied.rename = wish;
        QCOMPARE(made.fileTemplate(), file);
        QCOMPARE(copied.fileTemplate(), copy);
    }
}

void QueueFilesTest::picturesFitTheirSizes()
{
    static constexpr struct
    {
        int mode, width, height;
        QSize picture;
        // The photo is shown rotated by a quarter, so width and height change places before they
        // are compared with the limits.
        bool turned;
        double scale;
    } cases[] = {
        {FileOutputFormat::ResizeWidthHeight, 1024, 768, {4000, 3000}, false, 0.256},
        {FileOutputFormat::ResizeWidthHeight, 1024, 768, {4000, 3000}, true, 0.192},
        {FileOutputFormat::ResizeLongShort, 1024, 768, {4000, 3000}, true, 0.256},
        {FileOutputFormat::ResizeLongShort, 800, -1, {3000, 4000}, false, 0.2}, // the longer side
        {FileOutputFormat::ResizeLongShort, 0, 600, {3000, 4000}, false, 0.2},
        {FileOutputFormat::ResizeWidthHeight, 8000, -1, {4000, 3000}, false, 1},
        {FileOutputFormat::DoNotResize, 100, 100, {4000, 3000}, false, 1},
    };
    for (const auto &known : cases) {
        FileOutputFormat output;
        output.scaleMode = known.mode;
        output.width1 = known.width;
        output.height1 = known.height;
        // The smaller ratio decides. Turned, 4000 x 3000 becomes 3000 x 4000, and of 1024 / 3000
        // and 768 / 4000 the latter gives 0.192. With long and short sides the rotation doesn't
        // matter: 1024 / 4000 = 0.256. Limits of 0 or -1 don't count, and 8000 / 4000 = 2 is
        // reduced to 1, since pictures aren't enlarged by default.
        QCOMPARE(output.scaleFor(known.picture, known.turned), known.scale);
    }
}

void QueueFilesTest::theTimeThatIsLeftIsTold()
{
    // In milliseconds. A sleep can take longer but not shorter, so the checks below have a fixed
    // lower bound and an upper one that follows the clock.
    constexpr int work = 100, rest = 300;
    BatchQueue queue("Web");
    QElapsedTimer clock;
    clock.start();
    QList<BatchItem *> photos;
    for (int i = 0; i < 22; ++i)
        queue.queueItem(photos.emplace_back(new BatchItem));
    for (const int photo : {0, 1})
        queue.makeActiveItem(photos[photo]);
    for (const int photo : {1, 0})
        queue.makeWaitingItem(photos[photo]); // returned to the queue, they are the next ones again
    // Returned photos go to the front. Number 1 was returned first and number 0 last, so 0 is
    // next.
    QCOMPARE(queue.getNextRunable(), photos[0]);
    QCOMPARE(queue.description(), QString()); // not known yet
    QTest::qSleep(work);
    queue.setPaused(true);
    QCOMPARE(queue.description(), "Paused");
    QTest::qSleep(rest); // a pause doesn't count
    queue.setPaused(false);
    for (int i = 0; i < 2; ++i)
        queue.removeItem(photos[i]);
    const QString told = queue.description();
    // Two photos took at least 100 ms, so 20 more need at least 1 s, shown as 2 because the number
    // is above the lower bound. Had the pause counted, 400 ms would have given 4 s. The clock is
    // read after the description, so the upper bound can't be too low.
    const qint64 seconds = told.section(' ', 0, 0).toInt(), most = (clock.elapsed() - rest) / 2 * 20 / 1000 + 1;
    QVERIFY2(told.endsWith(" s left") && seconds > work / 2 * 20 / 1000 && seconds <= most, qPrintable(told));
    for (int i = 0; i < 6000; ++i)
        queue.queueItem(new BatchItem);
    const QString longer = queue.description();
    // The same rate for 6020 photos: 50 ms each make 301 s, so about 5 minutes are told instead of
    // seconds.
    const qint64 minutes = longer.section(' ', 0, 0).toInt(), longest = (clock.elapsed() - rest) / 2 * 6020 / 60'000 + 1;
    QVERIFY2(longer.endsWith(" min left") && minutes > work / 2 * 6020 / 60'000 - 1 && minutes <= longest, qPrintable(longer));
    queue.cancel(); // the next photos are counted from 0
    photos.clear();
    for (int i = 0; i < 22; ++i)
        queue.queueItem(photos.emplace_back(new BatchItem));
    QTest::qSleep(work);
    queue.removeItem(photos[0]);
    // One photo in 100 ms leaves 21 * 100 ms = 2.1 s, so more than 2 must be told. If the two
    // photos from before cancel() still counted, the time per photo and thus the estimate would be
    // too small.
    QVERIFY2(queue.description().section(' ', 0, 0).toInt() > work * 21 / 1000, qPrintable(queue.description()));
}

GLINTMARK_TEST(QueueFilesTest)
#include "QueueFilesTest.moc"
