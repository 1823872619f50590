#pragma once

#include "Commands/catalog/CatalogCommand.h"
#include "tasks/assets/AssetPtr.h"

#include <QCoreApplication>

class EntryMoves;
class PathAsset;

/// Shows the selected photos in another container of their catalog too, or moves them there. With the entry of a master goes its
/// file, and whatever has the same name.
class CopyMoveDBCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(CopyMoveDBCommand)

public:
    CopyMoveDBCommand(const SelectionList &selection, const DbID &target, bool move);

protected:
    /// Where the photos of a container lie; for a stack that is the folder around it.
    virtual AssetPtr<PathAsset> folderOf(const DbID &container) const;
    /// Of photos that lie outside the catalog.
    virtual bool movesFilesOutside() const { return false; }
    virtual bool planFiles(BUndoData &change);
    virtual bool changeEntries(BUndoData &change);
    virtual bool copyEntry(BUndoData &change, EntryMoves &entries, const ContainerChildItem &entry, const DbID &to);

    const DbID m_target;
    const bool m_isMove;
    QList<HID> m_selected;
    QList<DbID> m_versions; ///< the same
    std::vector<std::pair<MasterFileTableItem, MasterFileTableItem>> m_files; ///< before and after
    QString m_away; ///< a photo whose file can't be moved
};
