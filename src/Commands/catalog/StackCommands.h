#pragma once

#include "Commands/catalog/CatalogCommand.h"

#include <QCoreApplication>

/// Gathers the selected photos in one stack a catalog, in that order. Those that lie loose join the stack that was selected first; else there is
/// a new one.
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

/// Opens and closes the stacks in which the selected photos lie. Of one that closes its top stays selected.
class ToggleStackCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(ToggleStackCommand)

public:
    explicit ToggleStackCommand(const SelectionList &selection);

private:
    bool toggle(BUndoData &change, const QSet<DbID> &stacks);

    QMap<DbID, ContainerChildItem> m_tops; ///< of stacks that close
};
