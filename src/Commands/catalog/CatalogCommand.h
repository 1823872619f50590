#pragma once

#include "Commands/SelectionCommand.h"
#include "Commands/catalog/BUndoData.h"
#include "Commands/undo/StepLine.h"

#include <QCoreApplication>

#include <list>

/// A step that changes rows and files of catalogs. Subclasses call add() in their constructor with functions that
/// record the changes in each catalog; undo and redo work with what was recorded. All of the changes are made, or none.
/// If a folder on the disk is renamed or moved, other catalogs that contain it are updated automatically.
///
///     CloseStack::CloseStack(const DbID &stack) : CatalogCommand(tr("Close Stack"))
///     {
///         add(stack.db, [stack](BUndoData &change) { ... change.change<ContainerItem>(open, closed); return true; });
///     }
class CatalogCommand : public SelectionCommand, public WorkerStep
{
    Q_DECLARE_TR_FUNCTIONS(CatalogCommand)

public:
    bool write(bool forward) override;
    void tell(bool forward) override;

protected:
    using SelectionCommand::SelectionCommand;

    using Work = std::function<bool(BUndoData &)>;
    /// `rows` records the changes, and creates new rows. It is called in the transaction. `files` plans the moves of
    /// files, and is called before the transaction, as these take time. Both may be called more than once.
    void add(DbIndex catalog, Work rows, Work files = {});
    /// Called on a worker before the step is made for the first time, for reading files and catalogs. May call add().
    /// Returns false if the step isn't possible.
    virtual bool prepare() { return true; }
    /// True if the user has already been told the reason, so that failure() can return an empty text.
    bool isFailureTold() const
    {
        return std::ranges::any_of(m_parts, [](const Part &part) { return part.change.isFailureTold(); });
    }
    /// True if one of these photos is also in a catalog that the step doesn't change, and which would lose the photo
    /// when its file moves. Tells the user if so.
    bool isElsewhere(const QList<FileMoves::Move> &files, bool forward = true) const;
    bool isPrepared() { return m_isPrepared = m_isPrepared || prepare(); }

private:
    struct Part
    {
        BUndoData change;
        Work rows, files;
        bool isDone = false;
        bool isMade = false; ///< the step was made before
        bool isFollowed = false;
        bool isFollower = false; ///< added by addFollowers()
    };
    static bool write(Part &part, bool forward, const FileMoves::GoesOn &goesOn = {});
    void addFollowers(Part &part);
    static bool mayBeLeftOut(const Part &part);
    void movePreviews(bool forward) const;

    std::list<Part> m_parts; ///< a list, as parts are added while it is iterated
    bool m_isPrepared = false;
};
