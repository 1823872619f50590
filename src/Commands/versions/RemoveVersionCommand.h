#pragma once

#include "Commands/versions/VersionCommand.h"

#include <QCoreApplication>

/// Takes photos out of the folders that show them. A version goes with its last entry, and a master, with all its versions, with
/// the entry that stands for it.
class RemoveVersionCommand : public VersionCommand
{
    Q_DECLARE_TR_FUNCTIONS(RemoveVersionCommand)

public:
    /// `removeMasterFiles`: the files of masters that go, with their sidecars, go to the trash. `targets` takes the place of the
    /// selection, if it isn't empty.
    RemoveVersionCommand(const SelectionList &selection, bool visibleOnly, bool keepMasterRows, bool removeMasterFiles, const SelectionList &targets);
    /// The photo to be selected afterwards.
    void setNext(const SelectionRecord &photo) { m_next = photo; }
    bool write(bool forward) override;

private:
    bool remove(BUndoData &change, const SelectionList::Records &selected);

    const bool m_keepsMasterRows, m_removesFiles;
    QSet<HID> m_removed;
    QMap<DbID, QString> m_previews; ///< of versions whose photos are there: after an undo they are made anew
    SelectionRecord m_next;
};
