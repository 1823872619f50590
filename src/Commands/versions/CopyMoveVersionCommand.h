#pragma once

#include "Commands/catalog/CopyMoveDBCommand.h"

/// Copies or moves photos that were dropped on a folder, together with their files. Each copy is a photo of its own
/// with the same settings. If a folder of the catalog represents one outside the catalog, the files go to that one.
class CopyMoveVersionCommand : public CopyMoveDBCommand
{
    Q_DECLARE_TR_FUNCTIONS(CopyMoveVersionCommand)

public:
    using CopyMoveDBCommand::CopyMoveDBCommand;
    bool write(bool forward) override;

private:
    void useOwnEntries();
    AssetPtr<PathAsset> folderOf(const DbID &container) const override;
    bool movesFilesOutside() const override { return true; }
    bool planFiles(BUndoData &change) override;
    bool changeEntries(BUndoData &change) override;
    bool copyEntry(BUndoData &change, EntryMoves &entries, const ContainerChildItem &entry, const DbID &to) override;

    QMap<DbID, MasterFileTableItem> m_copies; ///< the file rows of the copies, by original master
    QMap<DbID, DbID> m_masters;               ///< the masters of the copies, by original master
};
