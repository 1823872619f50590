#include "ui/desk/ShownPhoto.h"

#include "images/view/LoadedPhoto.h"

AssetPtr<VersionAsset> ShownPhoto::version() const
{
    const AssetPtr<LoadedPhoto> shown = photo();
    return shown ? shown->version() : nullptr;
}

QHash<CursorModes::cursorModes, ShownPhoto::ToolMaker> &ShownPhoto::toolMakers()
{
    static QHash<CursorModes::cursorModes, ToolMaker> makers;
    return makers;
}
