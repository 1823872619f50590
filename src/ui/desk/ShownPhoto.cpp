#include "ui/desk/ShownPhoto.h"

#include "images/view/LoadedPhoto.h"
#include "ui/desk/Desk.h"

AssetPtr<VersionAsset> ShownPhoto::version() const
{
    const AssetPtr<LoadedPhoto> shown = photo();
    return shown ? shown->version() : nullptr;
}

bool ShownPhoto::isEdited() const { return Desk::instance().photo.version() == version(); }

QHash<CursorModes::cursorModes, ShownPhoto::ToolMaker> &ShownPhoto::toolMakers()
{
    static QHash<CursorModes::cursorModes, ToolMaker> makers;
    return makers;
}
