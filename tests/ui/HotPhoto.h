// A photo of a catalog that is being edited, as if the user had clicked it in the browser.
#pragma once

#include "images/view/LoadedPhoto.h"
#include "ui/DeskCatalog.h"

struct HotPhoto
{
    explicit HotPhoto(QSize size) : HotPhoto([size](DeskCatalog &catalog) { catalog.addPhoto("photo.jpg", size); }) {}
    explicit HotPhoto(const QImage &picture) : HotPhoto([picture](DeskCatalog &catalog) { picture.save(catalog.file("photo.jpg"), "JPG", 100); }) {}
    explicit HotPhoto(const std::function<void(DeskCatalog &)> &makeFile)
    {
        makeFile(catalog);
        version = catalog.readPhoto("photo.jpg");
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
