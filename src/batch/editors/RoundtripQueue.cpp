#include "batch/editors/RoundtripQueue.h"

#include "batch/queues/QueueHub.h"
#include "batch/work/AddInPlace.h"
#include "batch/work/BatchItem.h"
#include "catalog/connections/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "color/WorkingProfiles.h"
#include "core/settings/Globals.h"

#include <QFileInfo>

RoundtripQueue::RoundtripQueue() : BatchQueue(tr("External Editor"))
{
    setFilePath(globals->userHome + QLatin1String("/roundtrip")); // as jobs know it
    auto output = std::make_unique<FileOutputFormat>();
    output->rename = QStringLiteral("[vname]_edit[ext]");
    outputs.push_back(std::move(output));
}

RoundtripQueue *RoundtripQueue::instance()
{
    for (BatchQueue *queue : QueueHub::instance()->batchQueues())
        if (auto *found = qobject_cast<RoundtripQueue *>(queue))
            return found;
    return nullptr;
}

void RoundtripQueue::setSettings(const ExternalEditor::EditorSettings &settings)
{
    auto &output = static_cast<FileOutputFormat &>(*outputs.front());
    output.fileFormat = settings.fileFormat;
    output.dpi = settings.dpi;
    const WorkingProfile &space = workingProfiles()[size_t(settings.colorSpace)];
    output.outputProfileName = QLatin1String(space.displayName);
    output.outputProfilePath = QLatin1String(space.file);
}

void RoundtripQueue::queueItem(BatchItem *item)
{
    constexpr int atOnce = 10;
    if (m_groups.isEmpty() || m_groups.last().count >= atOnce)
        m_groups += Group();
    m_groups.last().waiting += item;
    ++m_groups.last().count;
    BatchQueue::queueItem(item);
}

void RoundtripQueue::removeItem(BatchItem *item)
{
    const QString file = item->paths.value(0);
    const bool isThere = !file.isEmpty() && QFileInfo(file).size() > 0;
    if (isThere)
        importFile(*item, file);
    const auto group = std::ranges::find_if(m_groups, [item](const Group &group) { return group.waiting.contains(item); });
    if (group != m_groups.end()) {
        group->waiting.removeOne(item);
        if (isThere)
            group->files += file;
        if (group->waiting.isEmpty()) {
            const QStringList files = group->files;
            m_groups.erase(group);
            if (!files.isEmpty())
                ExternalEditor::instance()->open(files);
        }
    }
    BatchQueue::removeItem(item);
}

/// Into the root of its catalog; of a browsed folder, into that.
void RoundtripQueue::importFile(const BatchItem &item, const QString &file)
{
    const auto work = [hid = item.hid, file] {
        ImportSettings settings;
        settings.libraryUuid = DbManager::instance()->guid(hid.db).toString();
        settings.libraryID = 1;
        if (hid.db == DbManager::s_tmpDb) {
            ContainerChildItem entry, holder;
            entry.hid = hid;
            const ContainerTable &entries = CatalogTables::instance().containerTable;
            if (!entries.getItemByHid(entry) || !entry.id.isValid()) {
                qDebug("Couldn't get container child by hid");
                return;
            }
            settings.libraryID = entry.id.id;
            const QList<ContainerChildItem> shown = entries.getCCIsByID(entry.id);
            if (!shown.isEmpty() && shown.first().isStack) // the folder in which the stack lies
                settings.libraryID = shown.first().id.id;
        }
        addInPlace(settings, QFileInfo(file).absolutePath(), {QFileInfo(file).fileName()});
    };
    m_imports.run(work, {}, true);
}
