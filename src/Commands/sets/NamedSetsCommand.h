#pragma once

#include "Commands/undo/BUndoCommand.h"
#include "metadata/sets/NamedSets.h"

#include <QPointer>

/// Changes the user's sets. It keeps them as they were and as they are then.
///
///     Commander::the()->push(new NamedSetsCommand(sets, tr("rename set"), [=](NamedSets::List &list) { ... return true; }));
class NamedSetsCommand : public BCommand
{
public:
    /// False if there is nothing to change; then there is no step.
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
        m_after = m_sets->list(); // now they have ids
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
