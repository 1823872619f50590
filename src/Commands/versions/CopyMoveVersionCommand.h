#pragma once

#include "Commands/catalog/CopyMoveDBCommand.h"

/// Photos dropped on a folder with their files: each copied one is a photo of its own, with the same settings. Closed stacks go as
/// a whole. Where a folder of the catalog stands for one of the user's own, outside the catalog, the files go there.
class CopyMoveVersionCommand : public CopyMoveDBCommand
{
    Q_DECLARE_TR_FUNCTIONS(CopyMoveVersionCommand)

public:
    using CopyMoveDBCommand::CopyMoveDBCommand;
    bool write(bool forward) override;

private:
    void addClosedStacks();
    AssetPtr<PathAsset> folderOf(const DbID &container) const override;
    bool movesFilesOutside() const override { return true; }
    bool planFiles(BUndoData &change) override;
    bool changeEntries(BUndoData &change) override;
    bool copyEntry(BUndoData &change, EntryMoves &entries, const ContainerChildItem &entry, const DbID &to) override;

    QMap<DbID, MasterFileTableItem> m_copies; ///< by the master that they come from
    QMap<DbID, DbID> m_masters;               ///< the masters made for them, by the same
};
