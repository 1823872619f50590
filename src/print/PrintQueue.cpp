#include "print/PrintQueue.h"

#include "batch/queues/QueueHub.h"
#include "catalog/tables/CatalogTables.h"
#include "core/settings/BSettings.h"
#include "core/settings/Globals.h"
#include "print/PrintControllerAsset.h"

#include <QDir>
#include <QScopedValueRollback>
#include <QStandardPaths>

PrintQueue::PrintQueue(const QString &name, const PageFormat &format) : format(format), m_cells(format.cells())
{
    setName(name);
}

PrintQueue::~PrintQueue() = default;

// --- File

bool PrintQueue::read(const QString &path)
{
    BSettings file;
    file.setFilename(path);
    const QString group = QStringLiteral("queue");
    if (file.entryList(group).isEmpty()) {
        refuse(path, tr("The print batch %1 can't be used: it isn't a print batch file."));
        return false;
    }
    if (file.readNumEntry(QStringLiteral("queue/version"), s_version) > s_version) {
        refuse(path, tr("The print batch %1 can't be used: it was written by a newer version of the program."));
        return false;
    }
    {
        QueueEntries entries(file, group, QueueEntries::Read);
        readHead(file);
        entries.flag("fileoutput", fileOutput);
        entries.text("filename", fileName);
        entries.text("printer", printer);
        entries.flag("continuous", m_isContinuous);
    }
    format.store(file, QueueEntries::Read);
    m_isPaused = !m_isContinuous;
    m_cells = format.cells();
    return true;
}

bool PrintQueue::saveQueue()
{
    QDir().mkpath(QFileInfo(filePath()).path());
    BSettings file;
    file.setFilename(filePath());
    {
        QueueEntries entries(file, QStringLiteral("queue"), QueueEntries::Write);
        writeHead(file);
        entries.flag("fileoutput", fileOutput);
        entries.text("filename", fileName);
        entries.text("printer", printer);
        entries.flag("continuous", m_isContinuous);
    }
    format.store(file, QueueEntries::Write);
    const bool isWritten = file.sync();
    emit QueueHub::instance()->changed(this);
    return isWritten;
}

void PrintQueue::loadAllQueues()
{
    QueueHub *const hub = QueueHub::instance();
    const QScopedValueRollback loading(hub->isLoading, true);
    hub->add(new FilePrintBatch);
    const QDir folder(CustomPrintFormat::folder());
    for (const QFileInfo &file : folder.entryInfoList({QStringLiteral("*.queue")}, QDir::Files, QDir::Name))
        if (PrintQueue *const queue = loadQueue(file.filePath()))
            hub->add(queue);
    followImports();
    PrintControllerAsset::instance()->findPrinters();
}

QList<PrintQueue *> PrintQueue::all()
{
    QList<PrintQueue *> queues;
    for (Queue *const queue : QueueHub::instance()->otherQueues())
        if (auto *const print = qobject_cast<PrintQueue *>(queue); print && !print->isBuiltIn())
            queues += print;
    return queues;
}

QString PrintQueue::outputFile() const
{
    return fileName.isEmpty() ? QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation) + u'/'
                                    + QFileInfo(buildFilename(name())).completeBaseName() + QLatin1String(".pdf")
                              : fileName;
}

void PrintQueue::regenLayout()
{
    m_cells = format.cells();
    report();
}

void PrintQueue::setContinuousPrinting(bool on)
{
    m_isContinuous = on;
    setPaused(!on);
}

// --- Adding photos

void PrintQueue::send(const QList<HID> &hids, std::function<void(int)> then)
{
    const auto items = std::make_shared<QList<PrintItem>>();
    const auto work = [items, hids] {
        items->clear();
        const CatalogTables &tables = CatalogTables::instance();
        for (const HID &hid : hids) {
            ContainerChildItem entry;
            entry.hid = hid;
            if (!tables.containerTable.getItemByHid(entry) || !entry.childID.isValid() || entry.type != ContainerChildItem::Version) {
                qDebug() << "Could not add hid to printqueue:" << hid;
                continue;
            }
            VersionTableItem version;
            version.id = entry.childID;
            tables.versionTable.getItem(version);
            items->append({hid, entry.childID, version.name});
        }
    };
    ++m_sending;
    m_chores.run(work, [this, items, then, forgotten = m_forgotten] {
        --m_sending;
        if (forgotten == m_forgotten)
            queueItems(*items);
        if (m_sending == 0 && std::exchange(m_printsWhenSent, false))
            hitPrintButton();
        if (then)
            then(int(items->size()));
    }, true);
}

/// Adds the photos that imports deliver for print queues.
void PrintQueue::followImports()
{
    connect(QueueHub::instance(), &QueueHub::photosToPrint, QueueHub::instance(), [](const QUuid &job, const QString &name, const QList<HID> &entries) {
        for (PrintQueue *const queue : all()) {
            if (!queue->hasName(name) && queue->name() != name)
                continue;
            if (!entries.isEmpty()) {
                queue->send(entries);
            } else if (queue->m_imports.remove(job)) {
                queue->m_printsWhenSent = true;
                queue->send({});
            }
            return;
        }
    });
}

void PrintQueue::queueItems(const QList<PrintItem> &items)
{
    if (m_items.isEmpty())
        m_completed = 0;
    m_items += items;
    releaseFullPages();
    report();
}

/// Releases full pages for printing if the queue prints continuously.
void PrintQueue::releaseFullPages()
{
    const int images = numImages();
    if (!m_isContinuous || m_isPaused || images == 0)
        return;
    bool hasPage = false;
    for (int waiting = count(PrintItem::Batched); waiting >= images; waiting -= images) {
        hasPage = true;
        int left = images;
        for (PrintItem &item : m_items)
            if (item.state == PrintItem::Batched && left-- > 0)
                item.state = PrintItem::ReadyToPrint;
    }
    if (!hasPage)
        return;
    runDialog();
    PrintControllerAsset::instance()->queueChanged();
}

void PrintQueue::removeItems(const QSet<int> &places)
{
    for (int place = int(m_items.size()) - 1; place >= 0; --place)
        if (places.contains(place) && m_items[place].state != PrintItem::Printing)
            m_items.removeAt(place);
    report();
    PrintControllerAsset::instance()->queueChanged();
}

void PrintQueue::forgetBatched()
{
    ++m_forgotten;
    m_items.removeIf([](const PrintItem &item) { return item.state == PrintItem::Batched; });
    report();
}

// --- Printing photos

int PrintQueue::count(PrintItem::State state) const
{
    return int(std::ranges::count(m_items, state, &PrintItem::state));
}

void PrintQueue::hitPrintButton()
{
    for (PrintItem &item : m_items)
        if (item.state == PrintItem::Batched)
            item.state = PrintItem::ReadyToPrint;
    setPaused(false);
}

void PrintQueue::setPaused(bool paused)
{
    m_isPaused = paused;
    releaseFullPages();
    report();
    PrintControllerAsset::instance()->queueChanged();
}

bool PrintQueue::isRunnable() const
{
    return totalCount() > 0 && numImages() > 0 && (fileOutput || !PrintControllerAsset::instance()->printers().isEmpty());
}

bool PrintQueue::hasWorkToDo() const { return !m_isPaused && hasReadyPhotos() && !m_cells.isEmpty(); }

QList<PrintItem> PrintQueue::takePage()
{
    QList<PrintItem> page;
    const int images = numImages();
    for (PrintItem &item : m_items) {
        if (item.state != PrintItem::ReadyToPrint || page.size() >= images)
            continue;
        item.state = PrintItem::Printing;
        page += item;
    }
    report();
    return page;
}

void PrintQueue::pageComplete()
{
    m_completed += activeCount();
    m_items.removeIf([](const PrintItem &item) { return item.state == PrintItem::Printing; });
    if (!hasReadyPhotos() && !m_isContinuous)
        m_isPaused = true;
    report();
}

void PrintQueue::giveBack(const QList<PrintItem> &items)
{
    // Earlier pages of a file that couldn't be finished have been counted already
    m_completed = std::max(0, m_completed + activeCount() - int(items.size()));
    m_items.removeIf([](const PrintItem &item) { return item.state == PrintItem::Printing; });
    // If later pages are still to be printed, the returned photos are printed before them
    const PrintItem::State state = hasReadyPhotos() ? PrintItem::ReadyToPrint : PrintItem::Batched;
    for (qsizetype i = 0; i < items.size(); ++i) {
        m_items.insert(i, items[i]);
        m_items[i].state = state;
    }
    m_isPaused = true;
    report();
}

void PrintQueue::report()
{
    emit pagesChanged();
    emit QueueHub::instance()->changed(this);
}

// --- FilePrintBatch

/// Returns the first format of the built-in queue: each photo fills a page.
static PageFormat onePhotoAPage()
{
    PageFormat format;
    format.layout = PageFormat::NxM;
    format.nxm.rows = format.nxm.columns = 1;
    return format;
}

FilePrintBatch::FilePrintBatch() : PrintQueue(tr("Print"), onePhotoAPage())
{
    const QString file = globals->userHome + QLatin1String("/Print.queue");
    if (QFile::exists(file))
        read(file);
    setName(tr("Print"));
    setFilePath(file);
}

FilePrintBatch *FilePrintBatch::instance()
{
    for (Queue *const queue : QueueHub::instance()->otherQueues())
        if (auto *const print = qobject_cast<FilePrintBatch *>(queue))
            return print;
    return nullptr;
}
