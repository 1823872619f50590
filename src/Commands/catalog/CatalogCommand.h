#pragma once

#include "Commands/SelectionCommand.h"
#include "Commands/catalog/BUndoData.h"
#include "Commands/undo/StepLine.h"

#include <QCoreApplication>

/// A step that changes rows and files of catalogs. Commands derive from it and add, in their constructor, what is to be done in
/// each catalog; undo and redo follow from what that has noted. All is done, or nothing.
///
///     CloseStack::CloseStack(const DbID &stack) : CatalogCommand(tr("Close Stack"))
///     {
///         add(stack.db, [stack](BUndoData &change) { ... change.change<ContainerItem>(open, closed); return true; });
///     }
class CatalogCommand : public SelectionCommand, public LongStep
{
    Q_DECLARE_TR_FUNCTIONS(CatalogCommand)

public:
    bool write(bool forward) override;
    void tell(bool forward) override;

protected:
    using SelectionCommand::SelectionCommand;

    using Work = std::function<bool(BUndoData &)>;
    /// `rows` notes what changes, within the transaction; rows that are new it makes as well. `files` comes before, as moving
    /// files takes its time. Both may be called again.
    void add(DbIndex catalog, Work rows, Work files = {});

private:
    struct Part
    {
        BUndoData change;
        Work rows, files;
        bool isDone = false;
        bool isMade = false; ///< it has been done once
    };
    static bool write(Part &part, bool forward, const FileMoves::GoesOn &goesOn = {});

    std::vector<Part> m_parts;
};
