#pragma once

#include "Commands/catalog/CatalogCommand.h"

#include <QCoreApplication>

/// Stacks the selected photos of each catalog in the order of their selection. Loose photos join the stack of the photo
/// that was selected first, unless others are in a different stack. In all other cases, creates a new stack.
class StackCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(StackCommand)

public:
    explicit StackCommand(const SelectionList &selection);
};

/// Takes the selected photos out of their stacks.
class UnStackCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(UnStackCommand)

public:
    explicit UnStackCommand(const SelectionList &selection);
};

/// Opens or closes the stacks of the selected photos. When a stack closes, its top photo is selected, not the others.
class ToggleStackCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(ToggleStackCommand)

public:
    explicit ToggleStackCommand(const SelectionList &selection);

private:
    bool toggle(BUndoData &change, const QSet<DbID> &stacks);

    QMap<DbID, ContainerChildItem> m_tops; ///< the top photos of the stacks that close
};
