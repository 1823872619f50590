#pragma once

#include "Commands/selection/SelectionList.h"
#include "Commands/undo/BUndoCommand.h"

#include <functional>

/// A step that selects something. Undo and redo bring back the whole selection, and with it the photo that is shown.
///
///     Commander::the()->push(new SelectionCommand(tr("Select All"), [=](SelectionList &list) { list.setList(all); }));
///
/// Commands that change catalogs and keep the selection in step derive from it. They select in a change of their own, which
/// their first redo() begins with select(), once they know what there is to select.
class SelectionCommand : public BCommand
{
public:
    using Change = std::function<void(SelectionList &)>;

    explicit SelectionCommand(const QString &text, Change change = {}) : BCommand(text), m_change(std::move(change)) {}

    bool undo() override;
    bool redo() override;
    bool selects() const override { return true; }

protected:
    /// In place of the constructor's change; to be called before the first redo().
    void select(Change change) { m_change = std::move(change); }

private:
    struct State
    {
        SelectionList::Records records;
        HID lastTouched;
    };
    static State now();
    static void restore(const State &state);
    /// Keeps what is selected now.
    void finalize();

    Change m_change;
    bool m_isDone = false;
    State m_before, m_after;
};
