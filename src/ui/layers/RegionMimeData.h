#pragma once

#include <QList>
#include <QMimeData>
#include <QModelIndex>

class CRegionManager;

/// Layers or regions that are dragged in the layers panel. Only valid within the program, so nothing is serialised.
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
        int parentPos; ///< position of the region's layer, or -1
    };

    const QList<RegionInfo> &regions() const { return m_regions; }
    /// `indexes`: of a CRegionDataModel.
    void setRegionData(const QList<QModelIndex> &indexes, const CRegionManager *manager);

    bool hasFormat(const QString &format) const override;
    QStringList formats() const override;

private:
    QList<RegionInfo> m_regions;
};
