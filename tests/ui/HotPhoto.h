// A photo of a catalog that is being edited, as by a click in the browser.
#pragma once

#include "images/view/LoadedPhoto.h"
#include "ui/DeskCatalog.h"

struct HotPhoto
{
    explicit HotPhoto(QSize size)
    {
        catalog.addPhoto("photo.jpg", size);
        version = PhotoCatalog::addVersion(catalog.master("photo.jpg"));
        Desk::instance();
        const AssetPtr<LoadedPhoto> photo(new LoadedPhoto(version->dbId()));
        PhotoCatalog::load(photo);
        Commander::the()->setHotness(photo);
    }

    const Settings &settings() const { return *Desk::instance().photo.settings(); }
    const OptionList &options() const { return *settings().mainLayer()->options; }
    QString lastStep() const { return Commander::the()->undoText(); }

    DeskCatalog catalog;
    AssetPtr<VersionAsset> version;
};
