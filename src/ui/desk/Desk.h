#pragma once

#include "ui/desk/ActionTable.h"
#include "ui/desk/CursorModes.h"
#include "ui/desk/EditedPhoto.h"
#include "ui/desk/ThumbFilter.h"
#include "ui/desk/ViewModes.h"

struct SelectionRecord;

/// What windows share. They know the desk, not each other. Belongs to the GUI thread; it outlives the windows.
struct Desk
{
    ActionTable actions;
    ThumbFilter browser; ///< what it shows
    EditedPhoto photo;
    CursorModes cursor; ///< the tool in the user's hand
    ViewModes views;

    /// The photos that ratings, keywords and presets go to: the selected ones; where several are shown side by side, the active.
    QList<DbID> targets() const;
    const QList<SelectionRecord> &targetRecords() const;
    bool isTarget(const SelectionRecord &photo) const;

    /// What is being typed belongs to the photos as they were: it is stored. From then on the keys are the photos' again, unless he goes on.
    static void finishTyping(bool goesOn = false);

    static Desk &instance();
    static void destroy();
};
