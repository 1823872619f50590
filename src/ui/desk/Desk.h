#pragma once

#include "ui/desk/ActionTable.h"
#include "ui/desk/CursorModes.h"
#include "ui/desk/EditedPhoto.h"
#include "ui/desk/ThumbFilter.h"
#include "ui/desk/ViewModes.h"

struct SelectionRecord;

/// The objects that windows share. Windows know the desk, but not each other. GUI thread only. Deleted after the
/// windows.
struct Desk
{
    ActionTable actions;
    ThumbFilter browser; ///< the photos that it shows
    EditedPhoto photo;
    CursorModes cursor; ///< the selected tool
    ViewModes views;

    /// The photos to which ratings, keywords and presets are applied: the selected ones, or only the active ones if the
    /// viewer shows several photos side by side.
    QList<DbID> targets() const;
    const QList<SelectionRecord> &targetRecords() const;
    bool isTarget(const SelectionRecord &photo) const;

    /// Stores the text that is being typed, as it belongs to the current photos. The next keys are for the photos
    /// again, unless `goesOn` keeps the focus in the field.
    static void finishTyping(bool goesOn = false);

    static Desk &instance();
    static void destroy();
};
