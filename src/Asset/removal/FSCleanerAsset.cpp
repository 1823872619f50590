#include "Asset/removal/FSCleanerAsset.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/removal/PhotosAside.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/FileMoves.h"
#include "core/files/FolderEntries.h"
#include "core/values/BError.h"
#include "tasks/assets/EndRun.h"

#include <QSet>

#include <optional>

FSCleanerAsset::FSCleanerAsset(const DbID &container, Allocator *allocator) : IoAsset({}, allocator) { setDbId(container); }

/// Returns the masters in a folder, including those in its stacks.
static QSet<DbID> mastersIn(const DbID &container, bool withStacks)
{
    QSet<DbID> masters;
    ContainerItem item;
    item.id = container;
    CatalogTables::instance().containerTable.getItem(item);
    for (const ContainerChildItem &entry : std::as_const(item).childItemMap()) {
        if (entry.type == ContainerChildItem::Version && entry.master.isValid())
            masters += entry.master;
        else if (entry.isStack && withStacks)
            masters += mastersIn(entry.childID, false);
    }
    return masters;
}

/// Returns the names of the files in a folder. No value if it can't be read, or is empty like an unused mount point.
static std::optional<QSet<QString>> namesInFolder(const QString &folder)
{
    const QFileInfo info(folder);
    if (folder.isEmpty() || !info.isDir() || !info.isReadable() || !info.isExecutable())
        return std::nullopt;
    Unlisted unlisted;
    const QStringList names = namesIn(folder, QDir::AllEntries, &unlisted);
    return names.isEmpty() || unlisted.error ? std::nullopt : std::optional(QSet<QString>(names.begin(), names.end()));
}

static QList<DbID> missingMasters(const DbID &container)
{
    QList<DbID> missing;
    std::map<QString, std::optional<QSet<QString>>> listed;
    for (const DbID &master : mastersIn(container, true)) {
        const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(master);
        const AssetPtr<PathAsset> folder(file.id.isValid() ? PathAllocator::instance()->findAsset(file.path.id) : nullptr);
        const QString place = folder ? QString(folder->folder()) : QString();
        if (!listed.contains(place))
            listed[place] = namesInFolder(place);
        const auto &names = listed[place];
        // Some disks find a file by other letters than those in their list
        if (names && !names->contains(file.filename) && !QFileInfo::exists(place + u'/' + file.filename))
            missing += master;
    }
    return missing;
}

TMReturnStatus FSCleanerAsset::run()
{
    try {
        const bool wereMoving = FileMoves::areUnderWay();
        const QList<DbID> missing = missingMasters(dbId());
        // The catalog will soon have the new names of photos that are being moved
        if (!missing.isEmpty() && (wereMoving || FileMoves::areUnderWay()))
            return endRun(this, 1);
        if (!PhotosAside::setAside(missing))
            return endRun(this, 1);
    } catch (const BError &error) {
        error.printMessage();
        return endRun(this, error.type());
    }
    m_valid = true;
    touch();
    return endRun(this);
}
