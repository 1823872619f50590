#pragma once

#include "Commands/catalog/CatalogCommand.h"

/// A step that reads or writes the rows of versions' settings. Edits that are still in memory are written first.
class VersionCommand : public CatalogCommand
{
public:
    bool write(bool forward) override;
    /// Writes edits that are still in memory. Threads that load settings wait only for this, not for the writing of
    /// files.
    static bool writeEdits(const QList<DbID> &versions);
    /// Loads the settings again after the step was written. Not earlier: a catalog that can't be written can't be read
    /// either, and then the photos would accept no more edits.
    static void readAgain(const QList<DbID> &versions);

protected:
    VersionCommand(const QString &text, const SelectionList::Records &selected);
    QMap<DbIndex, SelectionList::Records> byCatalog() const;

    SelectionList::Records m_selected; ///< prepare() may remove some
};
