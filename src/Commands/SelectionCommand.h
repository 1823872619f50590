#pragma once

#include "Commands/selection/SelectionList.h"
#include "Commands/undo/BUndoCommand.h"

#include <functional>

/// A step that changes the selection. Undo and redo restore the whole selection, including the photo that is shown.
///
///     Commander::the()->push(new SelectionCommand(tr("Select All"), [=](SelectionList &list) { list.setList(all); }));
///
/// Commands that change catalogs derive from this class, too, to adjust the selection. They pass a function to
/// select(), which the first redo() calls after the catalogs were changed.
class SelectionCommand : public BCommand
{
public:
    using Change = std::function<void(SelectionList &)>;

    explicit SelectionCommand(const QString &text, Change change = {}) : BCommand(text), m_change(std::move(change)) {}

    bool undo() override;
    bool redo() override;
    bool selects() const override { return true; }

protected:
    /// Replaces the `change` of the constructor. Call it before the first redo().
    void select(Change change) { m_change = std::move(change); }

private:
    struct State
    {
        SelectionList::Records records;
        HID lastTouched;
    };
    static State now();
    static void restore(const State &state);
    /// Stores the current selection for later calls of redo().
    void finalize();

    Change m_change;
    bool m_isDone = false;
    State m_before, m_after;
};
