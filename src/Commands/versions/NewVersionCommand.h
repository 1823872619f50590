#pragma once

#include "Commands/versions/VersionCommand.h"
#include "settings/model/Settings.h"

#include <QCoreApplication>

class EntryMoves;

/// Adds another version of each selected photo, stacks it with the photo, and selects the new versions.
class NewVersionCommand : public VersionCommand
{
    Q_DECLARE_TR_FUNCTIONS(NewVersionCommand)

public:
    /// The source of the new version's settings. The browser's actions use these numbers.
    enum Source { Current = 4, Master = 5, Import = 6, Defaults = 7 };

    NewVersionCommand(const SelectionList &selection, int source);
    void tell(bool forward) override;

private:
    bool prepare() override;
    bool make(BUndoData &change, const SelectionList::Records &selected);
    bool makeOne(BUndoData &change, EntryMoves &entries, const SelectionRecord &record);

    const int m_source;
    QMap<DbID, Settings> m_defaults; ///< default settings, by selected version
    qint64 m_lastBirth = 0; ///< each version gets a later one, because births distinguish the versions of a photo
    SelectionList::Records m_made;
};
