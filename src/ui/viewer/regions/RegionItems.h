#pragma once

#include <QMap>
#include <QObject>
#include <QPointer>

class ImageItem;
class SettingsRegionItem;

/// Shows the regions of the current layer over a photo while a tool for regions is selected. Each region has an item.
/// So has the brush before its first stroke, which adds its region to the layer.
class RegionItems : public QObject
{
public:
    explicit RegionItems(ImageItem *photo);
    ~RegionItems() override;

private:
    void updateRegions();

    ImageItem *const m_photo;
    int m_layer = -1; ///< the ID of the layer; -1 if no regions are shown
    QMap<int, QPointer<SettingsRegionItem>> m_items; ///< by region ID; the photo's surface may delete them first
};
