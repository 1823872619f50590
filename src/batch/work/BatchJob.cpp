#include "batch/work/BatchJob.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/FreeName.h"
#include "core/files/SafeFile.h"
#include "core/settings/BSettings.h"
#include "core/settings/Globals.h"

#include <QDateTime>
#include <QDir>
#include <QStorageInfo>
#include <QUrl>

#include <fcntl.h>
#include <unistd.h>

static const QString orderEnding = QStringLiteral(".batch"), logEnding = QStringLiteral(".log");

QString BatchJob::folder() { return globals->userHome + QLatin1String("/batches/unfinished"); }

BatchJob::BatchJob(const QString &file, const Order &order, const QDateTime &began)
    : m_file(file)
    , m_delivery(order.importJob, began)
{
    if (!file.isEmpty())
        m_log = ::open(QFile::encodeName(file + logEnding).constData(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0644);
}

BatchJob::~BatchJob()
{
    if (m_log >= 0)
        ::close(m_log);
}

// --- The order

static void writeOrder(BSettings &file, const BatchJob::Order &order)
{
    file.beginGroup(QStringLiteral("batch"));
    file.writeEntry(QStringLiteral("version"), 1);
    file.writeEntry(QStringLiteral("name"), order.queueName);
    file.writeEntry(QStringLiteral("dstdirmode"), order.relativeDest ? "relative" : "fixed");
    file.writeEntry(QStringLiteral("dstdir"), order.dstDir);
    file.endGroup();
    OutputFormat::writeAll(file, order.outputs);
    QStringList photos;
    for (const BatchJob::Photo &photo : order.photos)
        photos += QStringLiteral("%1 %2 %3 %4").arg(photo.catalog.toString()).arg(photo.version).arg(photo.entry).arg(int(photo.made));
    file.beginGroup(QStringLiteral("job"));
    file.writeEntry(QStringLiteral("queue"), order.queueFile);
    file.writeEntry(QStringLiteral("jobname"), order.jobName);
    file.writeEntry(QStringLiteral("dstdir"), order.dstDir);
    if (!order.importJob.isNull())
        file.writeEntry(QStringLiteral("import"), order.importJob.toString());
    file.writeEntry(QStringLiteral("items"), photos.join(u'\n'));
    file.endGroup();
}

static bool readOrder(const QString &path, BatchJob::Order &order)
{
    BSettings file;
    file.setFilename(path);
    if (file.readNumEntry(QStringLiteral("batch/version")) != 1 || !OutputFormat::readAll(file, order.outputs))
        return false;
    order.queueName = file.readEntry(QStringLiteral("batch/name"));
    order.relativeDest = file.readEntry(QStringLiteral("batch/dstdirmode")) == u"relative";
    order.queueFile = file.readEntry(QStringLiteral("job/queue"));
    order.jobName = file.readEntry(QStringLiteral("job/jobname"));
    order.dstDir = file.readEntry(QStringLiteral("job/dstdir"));
    order.importJob = QUuid(file.readEntry(QStringLiteral("job/import")));
    for (const QString &line : file.readEntry(QStringLiteral("job/items")).split(u'\n', Qt::SkipEmptyParts)) {
        const QStringList parts = line.split(u' ');
        order.photos += {QUuid(parts.value(0)), parts.value(1).toULongLong(), parts.value(2).toULongLong(), MadeOutputs(std::clamp(parts.value(3).toInt(), 0, 2))};
    }
    return true;
}

QString BatchJob::fixedPart(const QString &destination)
{
    const qsizetype field = destination.indexOf(Rename::tokenOfPath());
    return QDir::cleanPath(field < 0 ? destination : destination.left(destination.lastIndexOf(u'/', field) + 1));
}

/// Returns the deepest folder of a destination that exists.
static QString folderBefore(const QString &destination)
{
    QString folder = BatchJob::fixedPart(destination);
    while (QDir::isAbsolutePath(folder) && !QFileInfo::exists(folder))
        folder = QFileInfo(folder).path();
    return folder;
}

std::shared_ptr<BatchJob> BatchJob::store(const Order &order)
{
    QDir().mkpath(folder());
    const QString path = folder() + u'/' + QUuid::createUuid().toString(QUuid::WithoutBraces);
    BSettings file;
    file.setFilename(path + orderEnding);
    writeOrder(file, order);
    const bool isWritten = file.sync();
    if (!isWritten)
        qWarning().noquote() << "A job can't be written down, and won't go on after a crash:" << path;
    const std::shared_ptr<BatchJob> job(new BatchJob(isWritten ? path : QString(), order));
    if (const QString target = folderBefore(order.dstDir); !order.relativeDest && QDir::isAbsolutePath(target))
        job->noteFolder(target);
    return job;
}

// --- The log

/// Writes a line with one call, so that threads never mix theirs, and a crash can only truncate the last one.
void BatchJob::append(const QByteArray &line)
{
    if (m_log >= 0 && ::write(m_log, line.constData(), size_t(line.size())) != line.size())
        qWarning().noquote() << "The log of a job can't be written:" << m_file;
}

static QByteArray encoded(const QString &text) { return ' ' + QUrl::toPercentEncoding(text, "/"); }

void BatchJob::noteNames(int item, const QStringList &paths)
{
    QByteArray line = QByteArray::number(item);
    for (const QString &path : paths)
        line += encoded(path);
    append(line + '\n');
}

void BatchJob::noteShot(const QString &shot)
{
    QByteArray line = "shot" + encoded(shot);
    for (const auto &[token, value] : m_delivery.named().value(shot).asKeyValueRange())
        line += encoded(token) + encoded(value);
    append(line + '\n');
}

void BatchJob::noteEnd(int item, const QString &problem, bool hasFailed)
{
    append(QByteArray::number(item) + (hasFailed ? " failed" : " done") + (problem.isEmpty() ? QByteArray() : encoded(problem)) + '\n');
}

void BatchJob::noteFolder(const QString &folder)
{
    for (QString above = folder;; above = QFileInfo(above).path()) { // its parents may be new, too
        const QByteArray disk = m_delivery.addFolder(above);
        if (disk.isEmpty())
            return;
        // With the root, as earlier builds compare it
        append("folder" + encoded(above) + encoded(QStorageInfo(above).rootPath()) + encoded(QString::fromUtf8(disk)) + '\n');
    }
}

void BatchJob::notePaused(bool paused) { append(paused ? "paused\n" : "running\n"); }

void BatchJob::noteCancelled() { append("cancelled\n"); }

void BatchJob::drop()
{
    m_delivery.end();
    if (!isWritten())
        return;
    QFile::remove(m_file + orderEnding); // the order first, as a log without one is ignored
    QFile::remove(m_file + logEnding);
}

static void readLog(const QString &path, BatchJob::Unfinished &job, bool &isCancelled)
{
    QFile log(path);
    if (!log.open(QIODevice::ReadOnly))
        return;
    while (!log.atEnd()) {
        const QByteArray line = log.readLine();
        if (!line.endsWith('\n'))
            break; // incomplete, as the program ended while it wrote this line
        QList<QByteArray> words = line.chopped(1).split(' ');
        const QByteArray first = words.takeFirst();
        const auto word = [&words](qsizetype place) { return QUrl::fromPercentEncoding(words.value(place)); };
        if (first == "folder")
            job.job->delivery().addFolder(word(0), word(2).toUtf8());
        for (qsizetype place = 1; first == "shot" && place + 1 < words.size(); place += 2)
            job.job->delivery().named()[word(0)].insert(word(place), word(place + 1));
        if (first == "paused" || first == "running")
            job.isPaused = first == "paused";
        isCancelled |= first == "cancelled";
        bool isItem = false;
        const int item = first.toInt(&isItem);
        if (!isItem)
            continue;
        if (words.value(0) == "done" || words.value(0) == "failed") {
            job.ended += item;
            if (words.size() > 1)
                (words[0] == "failed" ? job.failed : job.kept) += word(1);
            continue;
        }
        QStringList &paths = job.paths[item];
        paths.clear();
        for (qsizetype place = 0; place < words.size(); ++place)
            paths += word(place);
    }
}

/// Removes incomplete files, and names that the last run had reserved, but not stored.
static void removeHalves(const QHash<int, QStringList> &paths, const QDateTime &began)
{
    QSet<QString> named, folders;
    for (const QStringList &ofItem : paths)
        for (const QString &path : ofItem)
            if (!path.isEmpty()) {
                named += path;
                folders += QFileInfo(path).path();
            }
    for (const QString &folder : std::as_const(folders)) {
        for (const char *galleryPart : {"", "/thumbs", "/previews", "/htmls"})
            SafeFile::removeLeftovers(folder + QLatin1String(galleryPart));
        for (const QFileInfo &file : QDir(folder).entryInfoList(QDir::Files))
            if (file.size() == 0 && file.lastModified() >= began && !named.contains(file.filePath())
                && QStringList{"jpg", "tif", "png"}.contains(file.suffix().toLower())
                && !isNameReserved(file.filePath()) && QFileInfo(file.filePath()).size() == 0) // an import may use it
                QFile::remove(file.filePath());
    }
}

static QSet<QUuid> knownCatalogs()
{
    QSet<QUuid> known;
    BSqlQuery query(DbManager::instance()->rootConnection(), false);
    if (query.exec(QStringLiteral("SELECT guid FROM DB")))
        while (query.next())
            known += QUuid(query.text(0));
    return known;
}

BatchJob::Left BatchJob::unfinished()
{
    const QSet<QUuid> catalogs = knownCatalogs();
    std::vector<Unfinished> jobs;
    QList<std::function<void()>> chores;
    SafeFile::removeLeftovers(folder());
    for (const QFileInfo &file : QDir(folder()).entryInfoList({u'*' + orderEnding}, QDir::Files, QDir::Time | QDir::Reversed)) {
        const QString path = file.path() + u'/' + file.completeBaseName();
        Unfinished job;
        bool isCancelled = false;
        const bool isReadable = readOrder(file.filePath(), job.order);
        job.job.reset(new BatchJob(path, job.order, file.lastModified()));
        readLog(path + logEnding, job, isCancelled);
        for (int item = 0; item < job.order.photos.size(); ++item)
            if (!catalogs.contains(job.order.photos[item].catalog))
                job.ended += item;
        if (isReadable)
            chores += [paths = job.paths, began = file.lastModified().addSecs(-1)] { removeHalves(paths, began); };
        if (!isReadable || isCancelled) {
            chores += [paths = job.paths, over = job.job] {
                for (const QStringList &names : paths)
                    Delivery::releaseNames(names);
                over->drop();
            };
            continue;
        }
        QList<std::pair<QString, Delivery::Owner>> names;
        for (const auto &[item, paths] : std::as_const(job.paths).asKeyValueRange()) {
            const Photo photo = job.order.photos.value(item);
            for (const QString &path : paths)
                names += {path, {job.order.queueName, {DbManager::indexOf(photo.catalog), photo.version}}};
        }
        const bool areCopies = std::ranges::all_of(job.order.outputs, [](const auto &output) { return output->getType() == OutputFormat::Copy; });
        chores += [job = job.job, names, areCopies] {
            for (const auto &[path, owner] : names) {
                job->delivery().claimAgain(path, owner);
                if (areCopies && !path.isEmpty())
                    ifAvailable([&, &path = path, &version = owner.version] {
                        const CatalogTables &tables = CatalogTables::instance();
                        if (const MasterFileTableItem photo = tables.masterFileTable.getItem(tables.versionTable.getMasterID(version)); photo.id.isValid())
                            job->delivery().shots().reserve(photo.filePath(), path);
                    });
            }
        };
        jobs.push_back(std::move(job));
    }
    return {std::move(jobs), [chores] {
        for (const std::function<void()> &chore : chores)
            chore();
    }};
}
