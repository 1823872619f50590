// Browsing and selecting photos, and running commands on them.
#pragma once

#include "Asset/query/NContainerAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "ui/desk/Desk.h"

/// Shows the folder of the photo in the browser.
inline AssetPtr<NContainerAsset> browse(const HID &photo)
{
    const AssetPtr<NContainerAsset> folder(new NContainerAsset);
    folder->initialize(photo);
    folder->reinitialized();
    Desk::instance().browser.setContainer(folder);
    return folder;
}

/// Selects photos as in the browser. `edited`: index of the photo that is edited.
inline void select(const QList<AssetPtr<VersionAsset>> &photos, int edited = 0)
{
    SelectionList::Records records;
    for (const AssetPtr<VersionAsset> &photo : photos)
        records += {{1, photo->dbId().id}, {}, photo->dbId(), SelectionRecord::Visible | (records.size() == edited ? SelectionRecord::Hot : 0u)};
    SelectionList &selection = Commander::the()->selection();
    selection.beginChange();
    selection.setList(records);
    selection.endChange();
    QTRY_COMPARE(Desk::instance().photo.version(), photos.value(edited));
}

/// Triggers an action when it is enabled, like its menu or key.
inline void act(int id)
{
    QTRY_VERIFY(!Commander::the()->isBusy() && Desk::instance().actions[id]->isEnabled());
    Desk::instance().actions[id]->trigger();
}
