#pragma once

#include <QAbstractItemModel>

class CRegionManager;
class SettingsLayer;
class SettingsRegion;

/// The tree of layers and their regions. Stores only how many regions each layer has: an index is a position, and
/// CRegionManager has the layers and regions.
class CRegionDataModel : public QAbstractItemModel
{
    Q_OBJECT

public:
    explicit CRegionDataModel(CRegionManager *manager, QObject *parent = nullptr);

    /// Returns the index of a region, or of the layer if `region` is null.
    QModelIndex createModelIndex(const SettingsLayer *layer, const SettingsRegion *region) const;
    // Null if the index belongs to something else
    static const SettingsLayer *layer(const QModelIndex &index, const CRegionManager *manager);
    static const SettingsRegion *region(const QModelIndex &index, const CRegionManager *manager);

    /// Shows the manager's current layers. Resets the model only if the number of layers or regions has changed.
    void follow();

    QModelIndex index(int row, int column, const QModelIndex &parent = {}) const override;
    QModelIndex parent(const QModelIndex &index) const override;
    using QObject::parent;
    int rowCount(const QModelIndex &parent = {}) const override;
    int columnCount(const QModelIndex & = {}) const override { return 1; }
    QVariant data(const QModelIndex &index, int role) const override;
    bool setData(const QModelIndex &index, const QVariant &value, int role) override;
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;

    QStringList mimeTypes() const override;
    QMimeData *mimeData(const QModelIndexList &indexes) const override;
    bool dropMimeData(const QMimeData *data, Qt::DropAction action, int row, int column, const QModelIndex &parent) override;
    Qt::DropActions supportedDropActions() const override { return Qt::MoveAction; }

private:
    using Form = QList<int>; ///< how many regions each layer has
    Form form() const;

    CRegionManager *const m_manager;
    Form m_form;
};
