#pragma once

#include "Commands/SelectionCommand.h"
#include "Commands/catalog/BUndoData.h"
#include "Commands/undo/StepLine.h"

#include <QCoreApplication>

#include <list>

/// A step that changes rows and files of catalogs. Commands derive from it and add, in their constructor, what is to be done in
/// each catalog; undo and redo follow from what that has noted. All is done, or nothing. When a folder of the disk gets another name or place,
/// other catalogs that know it follow by themselves.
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
    /// What only a worker can find out, the first time: it may add more. False if the step can't be done.
    virtual bool prepare() { return true; }
    /// Then failure() has nothing to add.
    bool isFailureTold() const
    {
        return std::ranges::any_of(m_parts, [](const Part &part) { return part.change.isFailureTold(); });
    }
    /// Whether one of these photos is in a catalog without a part in the step, which would lose it when the file goes. The user is told.
    bool isElsewhere(const QList<FileMoves::Move> &files, bool forward = true) const;
    bool isPrepared() { return m_isPrepared = m_isPrepared || prepare(); }

private:
    struct Part
    {
        BUndoData change;
        Work rows, files;
        bool isDone = false;
        bool isMade = false; ///< it has been done once
        bool isFollowed = false;
        bool isFollower = false; ///< see addFollowers()
    };
    static bool write(Part &part, bool forward, const FileMoves::GoesOn &goesOn = {});
    void addFollowers(Part &part);
    static bool mayBeLeftOut(const Part &part);
    void movePreviews(bool forward) const;

    std::list<Part> m_parts; ///< grows while it is gone through
    bool m_isPrepared = false;
};
