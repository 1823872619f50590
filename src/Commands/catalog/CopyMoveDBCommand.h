#pragma once

#include "Commands/catalog/CatalogCommand.h"
#include "tasks/assets/AssetPtr.h"

#include <QCoreApplication>

class EntryMoves;
class PathAsset;

/// Adds the selected photos to another container of their catalog, or moves them there. If the entry of a master moves,
/// its file moves, too, with all files of the same name.
class CopyMoveDBCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(CopyMoveDBCommand)

public:
    CopyMoveDBCommand(const SelectionList &selection, const DbID &target, bool move);

protected:
    /// Returns the folder that has the photos of a container. For a stack, that of the container around it.
    virtual AssetPtr<PathAsset> folderOf(const DbID &container) const;
    /// True if photos outside the catalog's folder are moved, too.
    virtual bool movesFilesOutside() const { return false; }
    virtual bool planFiles(BUndoData &change);
    virtual bool changeEntries(BUndoData &change);
    virtual bool copyEntry(BUndoData &change, EntryMoves &entries, const ContainerChildItem &entry, const DbID &to);

    const DbID m_target;
    const bool m_isMove;
    QList<HID> m_selected;
    QList<DbID> m_versions; ///< the versions of the entries in m_selected
    std::vector<std::pair<MasterFileTableItem, MasterFileTableItem>> m_files; ///< rows before and after the move
    QString m_away; ///< a photo whose file is missing and can't be moved
};
