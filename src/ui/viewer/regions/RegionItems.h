#pragma once

#include <QMap>
#include <QObject>
#include <QPointer>

class ImageItem;
class SettingsRegionItem;

/// Keeps a photo's regions in sight while a tool for them is in the user's hand: those of the layer that he edits have an item each.
class RegionItems : public QObject
{
public:
    explicit RegionItems(ImageItem *photo);
    ~RegionItems() override;

private:
    void updateRegions();

    ImageItem *const m_photo;
    int m_layer = -1; ///< its ID
    QMap<int, QPointer<SettingsRegionItem>> m_items; ///< by region ID; the photo's surface may delete them first
};
