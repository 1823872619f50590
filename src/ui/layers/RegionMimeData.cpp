/*
 * Records which layers or regions are being dragged, and offers the program's own format only
 * while that record isn't empty. The drop code reads the record directly through regions().
 */
#include "ui/layers/RegionMimeData.h"

#include "settings/model/SettingsLayer.h"
#include "settings/model/SettingsRegion.h"
#include "ui/layers/CRegionDataModel.h"

void RegionMimeData::setRegionData(const QList<QModelIndex> &indexes, const CRegionManager *manager)
{
    m_regions.clear();
    for (const QModelIndex &index : indexes) {
        // An index that is neither a region nor a layer is skipped. The row of a region's parent
        // serves as the layer's position, by which moveRegions() finds the source layer.
        if (const SettingsRegion *region = CRegionDataModel::region(index, manager))
            m_regions.append({region->position, region->id, RegionInfo::Region, index.parent().row()});
        else if (const SettingsLayer *layer = CRegionDataModel::layer(index, manager))
            m_regions.append({layer->position, layer->id, RegionInfo::Layer, -1});
    }
}

bool RegionMimeData::hasFormat(const QString &format) const
{
    return format.compare(type, Qt::CaseInsensitive) == 0 ? !m_regions.isEmpty() : QMimeData::hasFormat(format);
}

QStringList RegionMimeData::formats() const
{
    QStringList formats = QMimeData::formats();
    if (!m_regions.isEmpty())
        formats.prepend(type);
    return formats;
}
