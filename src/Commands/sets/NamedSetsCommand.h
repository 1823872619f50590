#pragma once

#include "Commands/undo/BUndoCommand.h"
#include "metadata/sets/NamedSets.h"

#include <QPointer>

/// Changes the user's sets of keywords or metadata fields. Stores all sets as they are before and after the change.
///
///     const auto rename = [=](NamedSets::List &list) { ... return true; };
///     Commander::the()->push(new NamedSetsCommand(sets, tr("rename set"), rename));
class NamedSetsCommand : public BCommand
{
public:
    /// Changes the list. Returns false if there is nothing to change; then no step is made.
    using Change = std::function<bool(NamedSets::List &)>;

    NamedSetsCommand(NamedSets &sets, const QString &text, Change change)
        : BCommand(text)
        , m_sets(&sets)
        , m_change(std::move(change))
    {
    }

    bool redo() override
    {
        if (!m_sets)
            return false;
        if (m_change) {
            m_before = m_after = m_sets->list();
            if (!m_change(m_after))
                return false;
            m_change = {};
        }
        m_sets->setList(m_after);
        m_after = m_sets->list(); // setList() has given ids to new sets
        return true;
    }
    bool undo() override
    {
        if (m_sets)
            m_sets->setList(m_before);
        return m_sets;
    }

private:
    const QPointer<NamedSets> m_sets;
    Change m_change;
    NamedSets::List m_before, m_after;
};
