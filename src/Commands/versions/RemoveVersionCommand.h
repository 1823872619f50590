#pragma once

#include "Commands/versions/VersionCommand.h"

#include <QCoreApplication>

/// Removes photos from the folders that show them. A version is removed with its last entry. A master and all its
/// versions are removed with the entry that represents the master.
class RemoveVersionCommand : public VersionCommand
{
    Q_DECLARE_TR_FUNCTIONS(RemoveVersionCommand)

public:
    /// `removeMasterFiles`: moves the files of removed masters, and their sidecars, to the trash. `targets`: the photos
    /// to remove, if it isn't empty; otherwise those in `selection`.
    RemoveVersionCommand(const SelectionList &selection, bool visibleOnly, bool keepMasterRows, bool removeMasterFiles, const SelectionList &targets);
    /// Sets the photo that is selected afterwards.
    void setNext(const SelectionRecord &photo) { m_next = photo; }
    bool write(bool forward) override;

private:
    bool remove(BUndoData &change, const SelectionList::Records &selected);

    const bool m_keepsMasterRows, m_removesFiles;
    QSet<HID> m_removed;
    /// By version. Only for photos whose file exists, so that undo can create the previews again.
    QMap<DbID, QString> m_previews;
    SelectionRecord m_next;
};
