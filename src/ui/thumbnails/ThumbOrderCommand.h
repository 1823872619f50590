#pragma once

#include "Commands/catalog/CatalogCommand.h"

#include <QCoreApplication>

/// The undo step for photos that were dropped between others. Moves them to the shown container, and to their new place
/// in the user's order. A folder is then sorted by that order.
class ThumbOrderCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(ThumbOrderCommand)

public:
    /// `current`: the shown entries, with one photo for each stack. The dragged photos are inserted before the entry at
    /// `index`. `reorder`: if false, only the container of the photos changes.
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
