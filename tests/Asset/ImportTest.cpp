#include "PhotoCatalog.h"

#include "Asset/import/FolderImportAsset.h"
#include "DbManager/BSqlQuery.h"

#include <QElapsedTimer>

#include <csignal>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

/// A folder of photos becomes part of a catalog.
class ImportTest : public QObject
{
    Q_OBJECT

private slots:
    void killedImportsGoOn_data(); // first: it forks before there are threads
    void killedImportsGoOn();
    void init()
    {
        if (!m_photos)
            m_photos = std::make_unique<PhotoCatalog>();
    }
    void cleanup() { m_photos.reset(); }

    void samplesAreThereAndTheOthersNamed();

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;

    ImportSettings settings(int moveCopy = ImportSettings::AddInPlace) const
    {
        ImportSettings settings;
        settings.moveCopy = moveCopy;
        settings.importPath = m_photos->photos();
        settings.libraryID = 1;
        settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
        return settings;
    }
    int import(const ImportSettings &settings)
    {
        const QUuid uid = QUuid::createUuid();
        CatalogTables::instance().importJobTable.createJob({uid, 0, DbManager::instance()->guid(catalog), false, settings.toString()}, uid);
        const BaseAssetPtr job(new FolderImportAsset(uid));
        const int error = PhotoCatalog::load(job);
        QCoreApplication::processEvents();
        return error;
    }
    static QList<QVariantList> rows(const QString &sql)
    {
        QList<QVariantList> rows;
        BSqlQuery query(catalog, false);
        if (!query.exec(sql))
            qWarning() << query.lastError().text();
        while (query.next()) {
            QVariantList row;
            for (int column = 0; column < query.columns().size(); ++column)
                row += query.value(column);
            rows += row;
        }
        return rows;
    }

    std::unique_ptr<PhotoCatalog> m_photos;
};

void ImportTest::killedImportsGoOn_data()
{
    QTest::addColumn<int>("moveCopy");
    QTest::newRow("in place") << int(ImportSettings::AddInPlace);
    QTest::newRow("copied") << int(ImportSettings::Copy);
    QTest::newRow("moved") << int(ImportSettings::Move);
}

void ImportTest::killedImportsGoOn()
{
    QFETCH(int, moveCopy);
    constexpr int count = 300;
    void *const shared = mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto *const progress = new (shared) std::atomic<int>(0);
    m_photos = std::make_unique<PhotoCatalog>(false);
    for (int i = 0; i < count; ++i) {
        m_photos->addPhoto(QStringLiteral("IMG_%1.jpg").arg(i), {40 + i % 7, 30 + i});
        if (i % 10 == 0)
            QVERIFY(QFile::copy(m_photos->file(QStringLiteral("IMG_%1.jpg").arg(i)), m_photos->file(QStringLiteral("IMG_%1.wav").arg(i))));
    }
    const QUuid job = QUuid::createUuid();
    int kills = 0;
    for (bool done = false; !done;) {
        const pid_t importer = fork();
        if (importer == 0) {
            m_photos->start();
            ImportJobTable &jobs = CatalogTables::instance().importJobTable;
            if (jobs.job(job).uid.isNull())
                jobs.createJob({job, 0, DbManager::instance()->guid(catalog), false, settings(moveCopy).toString()}, job);
            const AssetPtr<FolderImportAsset> import(new FolderImportAsset(job));
            import->waitRedispatch()->unlock();
            while (!import->valid()) {
                *progress = import->completed();
                std::this_thread::sleep_for(std::chrono::microseconds(100));
            }
            _exit(0);
        }
        const int until = 20 + 60 * kills;
        while (!done && *progress < until)
            done = waitpid(importer, nullptr, WNOHANG) != 0;
        if (!done) {
            std::this_thread::sleep_for(std::chrono::milliseconds(kills * 7 % 20));
            ::kill(importer, SIGKILL);
            waitpid(importer, nullptr, 0);
            ++kills;
        }
    }
    munmap(shared, sizeof(std::atomic<int>));
    QVERIFY2(kills > 1, "nothing was tested");

    m_photos->start();
    QCOMPARE(rows("SELECT count(*), count(DISTINCT filename) FROM MasterFile f JOIN Version v ON v.masterID = f.id JOIN Container c ON "
                  "c.childID = v.id AND c.id != 0 WHERE f.remove = 0"),
             (QList<QVariantList>{{count, count}}));
    const QString target = DbManager::instance()->spec(catalog).folder + "/assets/photos";
    const int left = moveCopy == ImportSettings::Move ? 0 : count, there = moveCopy == ImportSettings::AddInPlace ? 0 : count;
    QCOMPARE(QDir(m_photos->photos()).entryList({"*.jpg"}).size(), left);
    QCOMPARE(QDir(target).entryList({"*.jpg"}).size(), there);
    QCOMPARE(QDir(target).entryList({"*.wav"}).size(), there / 10);
}

void ImportTest::samplesAreThereAndTheOthersNamed()
{
    const QDir samples(TestSupport::samplesFolder());
    if (samples.path() == QLatin1String("."))
        QSKIP("no samples");
    ImportSettings all = settings();
    all.importPath = samples.path();
    QElapsedTimer timer;
    timer.start();
    QCOMPARE(import(all), 0);
    qDebug() << timer.elapsed() << "ms";
    for (const auto &row : rows("SELECT f.filename, m.fileWidth, m.fileHeight, m.camera, v.sortdate, length(t.thumb), length(e.exif), c.id FROM MasterFile f JOIN Master m ON m.id = f.id LEFT JOIN Version v ON v.masterID = m.id LEFT JOIN Thumb t ON t.id = m.thumbID LEFT JOIN Exif e on e.id = m.exifID LEFT JOIN Container c ON c.childID = v.id"))
        qDebug() << row;
    qDebug().noquote() << m_photos->user().messages.join("\n");
}

GLINTMARK_TEST(ImportTest)
#include "ImportTest.moc"
