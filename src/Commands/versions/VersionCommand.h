#pragma once

#include "Commands/catalog/CatalogCommand.h"

/// A step that reads or writes settings of versions by their rows: edits that wait in memory are written first.
class VersionCommand : public CatalogCommand
{
public:
    bool write(bool forward) override;
    /// Writes the edits that wait in memory. Whoever loads settings waits only for this, not for the files, which may take longer.
    static bool writeEdits(const QList<DbID> &versions);
    /// Once the step is written. Not before: what can't be written can't be read again either, and these photos would take no more edits.
    static void readAgain(const QList<DbID> &versions);

protected:
    VersionCommand(const QString &text, const SelectionList::Records &selected);
    QMap<DbIndex, SelectionList::Records> byCatalog() const;

    SelectionList::Records m_selected; ///< prepare() may leave some out
};
