#pragma once

#include "Commands/catalog/CatalogCommand.h"

#include <QCoreApplication>

/// Photos dropped between others: they go to the container that is shown, and to that place in the user's order, by which a folder
/// is then sorted.
class ThumbOrderCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(ThumbOrderCommand)

public:
    /// `current` are the entries as they are shown, with one photo for each stack; the dragged ones go before that at `index`.
    /// Without `reorder` they only change the container.
    ThumbOrderCommand(const DbID &target, const QList<HID> &current, int index, const SelectionList &dragged, bool reorder);
    void tell(bool forward) override;
    QString failure() const override { return tr("Unable to drag and drop thumbnails."); }

private:
    bool change(BUndoData &change);

    const DbID m_target;
    const QList<HID> m_current;
    const int m_index;
    const bool m_reorders;
    QList<HID> m_dragged;
    bool m_isFolder = false;
    int m_sortBefore = -1;
};
