#pragma once

#include "Commands/versions/VersionCommand.h"
#include "settings/model/Settings.h"

#include <QCoreApplication>

class EntryMoves;

/// Gives each selected photo one more version, which lies with it in a stack and is then selected.
class NewVersionCommand : public VersionCommand
{
    Q_DECLARE_TR_FUNCTIONS(NewVersionCommand)

public:
    /// Where its settings come from; the browser's actions have these numbers.
    enum Source { Current = 4, Master = 5, Import = 6, Defaults = 7 };

    NewVersionCommand(const SelectionList &selection, int source);
    void tell(bool forward) override;

private:
    bool prepare() override;
    bool make(BUndoData &change, const SelectionList::Records &selected);
    bool makeOne(BUndoData &change, EntryMoves &entries, const SelectionRecord &record);

    const int m_source;
    QMap<DbID, Settings> m_defaults; ///< of the selected versions
    SelectionList::Records m_made;
};
