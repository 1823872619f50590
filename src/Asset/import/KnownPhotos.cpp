#include "Asset/import/KnownPhotos.h"

#include "Asset/container/PathAllocator.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/MasterFileTable.h"

#include <QFileInfo>

void KnownPhotos::load(const QString &folder)
{
    m_folder = folder;
    m_photos.clear();
    for (const DbID &path : PathAllocator::instance()->knownFolders(folder, m_catalog)) {
        BSqlQuery query(m_catalog, false);
        query.exec(QStringLiteral("SELECT filename, id, fileDate, xmpDate, remove FROM MasterFile f WHERE pathId = ? AND remove <= 0 AND EXISTS "
                                  "(SELECT 1 FROM Version v WHERE v.masterID = f.id AND v.remove = 0)"),
                   {path.id});
        while (query.next())
            m_photos[query.text(0)] += {{m_catalog, query.number(1)}, query.text(2), query.text(3), query.value(4).toInt() != 0};
    }
}

KnownPhotos::State KnownPhotos::stateOf(const QString &path, DbID &photo)
{
    const QFileInfo file(path);
    if (file.path() != m_folder)
        load(file.path());
    QList<Photo> known = m_photos.value(file.fileName());
    if (known.isEmpty())
        return New;
    if (!std::ranges::all_of(known, &Photo::isAside)) // where several have a name, those that are shown count
        known.removeIf([](const Photo &one) { return one.isAside; });
    photo = known.last().master;
    const QDateTime fileDate = MasterFileTable::readFileDate(path), xmpDate = MasterFileTable::readXmpDate(path);
    const bool areUnchanged = std::ranges::all_of(known, [&](const Photo &one) {
        return !one.isAside && MasterFileTable::isSameDate(one.fileDate, fileDate) && MasterFileTable::isSameDate(one.xmpDate, xmpDate);
    });
    return areUnchanged ? Unchanged : Changed;
}
