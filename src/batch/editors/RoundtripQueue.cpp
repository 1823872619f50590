#include "batch/editors/RoundtripQueue.h"

#include "Asset/import/AddInPlace.h"
#include "batch/queues/QueueHub.h"
#include "batch/work/BatchItem.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "color/profiles/WorkingProfiles.h"
#include "core/settings/Globals.h"

#include <QFileInfo>

RoundtripQueue::RoundtripQueue() : BatchQueue(tr("External Editor"))
{
    setFilePath(globals->userHome + QLatin1String("/roundtrip")); // no such file exists, but jobs store this path
    auto output = std::make_unique<FileOutputFormat>();
    output->rename = QStringLiteral("[vname]_edit[ext]");
    output->embed.programName = false;
    outputs.push_back(std::move(output));
    setSettings(ExternalEditor::instance()->settings);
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
    output.embed.dpi = settings.dpi;
    const WorkingProfile &space = workingProfiles()[size_t(settings.colorSpace)];
    output.outputProfileName = QLatin1String(space.displayName);
    output.embed.profilePath = QLatin1String(space.file);
}

void RoundtripQueue::queueItem(BatchItem *item)
{
    constexpr int atOnce = 10;
    if (!m_lastGroup || m_lastGroup->waiting == 0 || m_lastGroup->sent >= atOnce)
        m_lastGroup = std::make_shared<Group>();
    m_groupOf[item] = {m_lastGroup, m_lastGroup->sent++};
    ++m_lastGroup->waiting;
    BatchQueue::queueItem(item);
}

/// Imports the rendered file into the root of the photo's catalog, or for a browsed photo, into its folder.
static void importFile(const HID &hid, const QString &file)
{
    ImportSettings settings;
    settings.libraryUuid = DbManager::instance()->guid(hid.db).toString();
    settings.libraryID = 1;
    if (hid.db == DbManager::s_tmpDb) {
        ContainerChildItem entry;
        entry.hid = hid;
        const ContainerTable &entries = CatalogTables::instance().containerTable;
        if (!entries.getItemByHid(entry) || !entry.id.isValid()) {
            qDebug("Couldn't get container child by hid");
            return;
        }
        settings.libraryID = entry.id.id;
        const QList<ContainerChildItem> shown = entries.getCCIsByID(entry.id);
        if (!shown.isEmpty() && shown.first().isStack) // use the folder that the stack is in
            settings.libraryID = shown.first().id.id;
    }
    addInPlace(settings, QFileInfo(file).absolutePath(), {QFileInfo(file).fileName()});
}

void RoundtripQueue::removeItem(BatchItem *item)
{
    const auto [group, number] = m_groupOf.take(item);
    if (group) {
        const auto isThere = std::make_shared<bool>(false);
        const QString file = item->paths.value(0);
        const auto work = [hid = item->hid, file, isThere] {
            *isThere = !file.isEmpty() && QFileInfo(file).size() > 0;
            if (*isThere)
                importFile(hid, file);
        };
        m_imports.run(work, [=, this] { collect(group, number, *isThere ? file : QString()); }, true);
    }
    BatchQueue::removeItem(item);
}

void RoundtripQueue::collect(const std::shared_ptr<Group> &group, int number, const QString &file)
{
    if (!file.isEmpty())
        group->files[number] = file;
    if (--group->waiting == 0 && !group->files.isEmpty())
        ExternalEditor::instance()->open(group->files.values());
}
