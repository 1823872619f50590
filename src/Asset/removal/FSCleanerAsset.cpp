#include "Asset/removal/FSCleanerAsset.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/removal/PhotosAside.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/FileMoves.h"
#include "core/values/BError.h"
#include "tasks/assets/EndRun.h"

#include <QDir>
#include <QFileInfo>
#include <QSet>

#include <optional>

FSCleanerAsset::FSCleanerAsset(const DbID &container, Allocator *allocator) : IoAsset({}, allocator) { setDbId(container); }

/// The masters that a folder shows, also in its stacks.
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

/// Nothing for a folder that can't be listed: what lies in it is not known. Nor for one that shows nothing at all, since that is
/// how the place of a disk looks while the disk is away.
static std::optional<QSet<QString>> namesInFolder(const QString &folder)
{
    const QFileInfo info(folder);
    if (folder.isEmpty() || !info.isDir() || !info.isReadable() || !info.isExecutable() || QDir(folder).isEmpty())
        return std::nullopt;
    const QStringList names = QDir(folder).entryList(QDir::Files | QDir::Hidden, QDir::Unsorted);
    return QSet<QString>(names.begin(), names.end());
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
        // A disk may know a file under other letters than it lists.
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
        if (!missing.isEmpty() && (wereMoving || FileMoves::areUnderWay())) // the catalog will soon know their new names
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
