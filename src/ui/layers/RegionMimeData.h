#pragma once

#include <QList>
#include <QMimeData>
#include <QModelIndex>

class CRegionManager;

/// Layers or regions that are dragged in the layers panel. They never leave the program, so there are no bytes.
class RegionMimeData : public QMimeData
{
    Q_OBJECT

public:
    static constexpr QLatin1String type{"application/zoltri-region-list"};

    struct RegionInfo
    {
        enum Type { Layer = 0, Region = 1 };

        int pos;
        int id;
        Type type;
        int parentPos; ///< of the region's layer, or -1
    };

    const QList<RegionInfo> &regions() const { return m_regions; }
    /// Indexes of a CRegionDataModel.
    void setRegionData(const QList<QModelIndex> &indexes, const CRegionManager *manager);

    bool hasFormat(const QString &format) const override;
    QStringList formats() const override;

private:
    QList<RegionInfo> m_regions;
};
