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
        while (query.next()) {
            Photo photo{{m_catalog, query.number(1)}, query.text(2), query.text(3), query.value(4).toInt() != 0};
            const auto other = m_photos.constFind(query.text(0));
            if (other != m_photos.cend() && !other->isAside) { // where two have a name, the one that is shown counts
                if (photo.isAside)
                    continue;
                photo.isAside = photo.fileDate != other->fileDate || photo.xmpDate != other->xmpDate; // of two that are shown, the file tells
            }
            m_photos.insert(query.text(0), photo);
        }
    }
}

KnownPhotos::State KnownPhotos::stateOf(const QString &path, DbID &photo)
{
    const QFileInfo file(path);
    if (file.path() != m_folder)
        load(file.path());
    const auto known = m_photos.constFind(file.fileName());
    if (known == m_photos.cend())
        return New;
    photo = known->master;
    const bool isUnchanged = !known->isAside && MasterFileTable::isSameDate(known->fileDate, MasterFileTable::readFileDate(path))
        && MasterFileTable::isSameDate(known->xmpDate, MasterFileTable::readXmpDate(path));
    return isUnchanged ? Unchanged : Changed;
}
