// The user selects photos, as in the browser: the first is the one that he edits.
#pragma once

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "ui/desk/Desk.h"

inline void select(const QList<AssetPtr<VersionAsset>> &photos)
{
    SelectionList::Records records;
    for (const AssetPtr<VersionAsset> &photo : photos)
        records += {{1, photo->dbId().id}, {}, photo->dbId(), SelectionRecord::Visible | (records.isEmpty() ? SelectionRecord::Hot : 0u)};
    SelectionList &selection = Commander::the()->selection();
    selection.beginChange();
    selection.setList(records);
    selection.endChange();
    QTRY_COMPARE(Desk::instance().photo.version(), photos.value(0));
}
