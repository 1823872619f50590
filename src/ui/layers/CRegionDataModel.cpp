/*
 * Presents the manager's layers and regions to Qt's views as a tree of two levels. Indexes carry
 * positions, not pointers, so data(), setData() and flags() look the object up anew through
 * layer() and region(), of which at most one returns something. The row counts come from the
 * stored form, so follow() must run after the manager has changed and before new indexes are made.
 * Edits and drops go to the manager; what they change comes back to the views through follow().
 */
#include "ui/layers/CRegionDataModel.h"

#include "ui/layers/CRegionManager.h"
#include "ui/layers/RegionMimeData.h"

// The internal ID of a layer's index is 0, and that of a region's index is the row of its layer + 1.

CRegionDataModel::CRegionDataModel(CRegionManager *manager, QObject *parent) : QAbstractItemModel(parent), m_manager(manager), m_form(form()) {}

CRegionDataModel::Form CRegionDataModel::form() const
{
    Form form;
    for (int position = 0; position < m_manager->layerCount(); ++position) {
        const SettingsLayer *const layer = m_manager->getLayer(position);
        // A missing layer still takes an entry, so that rows and positions stay the same numbers.
        form += layer ? CRegionManager::regionCount(layer) : 0;
    }
    return form;
}

void CRegionDataModel::follow()
{
    // Renaming a region leaves the form as it is, so rows are only repainted. Adding one turns {0,
    // 2} into {0, 3}, and moving one between layers turns {1, 2} into {2, 1}; both need a reset. A
    // reset makes views drop their selection and expanded items, hence the test.
    if (form() == m_form) {
        for (int row = 0; row < rowCount(); ++row) {
            const QModelIndex layer = index(row, 0);
            emit dataChanged(layer, layer);
            if (const int regions = rowCount(layer))
                emit dataChanged(index(0, 0, layer), index(regions - 1, 0, layer));
        }
        return;
    }
    beginResetModel();
    // The row counts may only change between the two calls, as views rely on the old ones until
    // then.
    m_form = form();
    endResetModel();
}

const SettingsLayer *CRegionDataModel::layer(const QModelIndex &index, const CRegionManager *manager)
{
    return index.isValid() && index.internalId() == 0 ? manager->getLayer(index.row()) : nullptr;
}

const SettingsRegion *CRegionDataModel::region(const QModelIndex &index, const CRegionManager *manager)
{
    // For internal ID 3, the layer is at position 2. getRegion() accepts a null layer, so a layer
    // that has gone gives null.
    return index.isValid() && index.internalId() > 0 ? CRegionManager::getRegion(manager->getLayer(int(index.internalId()) - 1), index.row()) : nullptr;
}

QModelIndex CRegionDataModel::createModelIndex(const SettingsLayer *layer, const SettingsRegion *region) const
{
    if (!layer)
        return {};
    // index() checks positions against the stored form, so a layer or region that follow() hasn't
    // counted yet gives an invalid index.
    return region ? index(region->position, 0, index(layer->position, 0)) : index(layer->position, 0);
}

QModelIndex CRegionDataModel::index(int row, int column, const QModelIndex &parent) const
{
    // An invalid parent has row -1, which gives a layer the internal ID 0; below the layer in row
    // 2 it is 3. Regions have no rows, so hasIndex() refuses anything under them.
    return hasIndex(row, column, parent) ? createIndex(row, column, quintptr(parent.row() + 1)) : QModelIndex();
}

QModelIndex CRegionDataModel::parent(const QModelIndex &index) const
{
    return index.isValid() && index.internalId() > 0 ? createIndex(int(index.internalId()) - 1, 0, quintptr(0)) : QModelIndex();
}

int CRegionDataModel::rowCount(const QModelIndex &parent) const
{
    if (!parent.isValid())
        return int(m_form.size());
    // value() returns 0 for a row outside the list, and a region fails the test of the internal
    // ID.
    return parent.column() == 0 && parent.internalId() == 0 ? m_form.value(parent.row()) : 0;
}

QVariant CRegionDataModel::data(const QModelIndex &index, int role) const
{
    const SettingsLayer *const layer = this->layer(index, m_manager);
    const SettingsRegion *const region = this->region(index, m_manager);
    if (!layer && !region)
        return {};
    if (role == Qt::DisplayRole || role == Qt::EditRole)
        return layer ? CRegionManager::layerName(layer) : CRegionManager::regionName(region);
    // The main layer gets no check box, because this role returns nothing for it.
    if (role == Qt::CheckStateRole && !(layer && layer->id == SettingsLayer::mainID))
        return (layer ? layer->enabled() : region->enabled()) ? Qt::Checked : Qt::Unchecked;
    return {};
}

bool CRegionDataModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    const SettingsLayer *const layer = this->layer(index, m_manager);
    const SettingsRegion *const region = this->region(index, m_manager);
    if ((!layer && !region) || (role != Qt::EditRole && role != Qt::CheckStateRole))
        return false;
    // No dataChanged() is emitted here: the manager turns the value into an edit, and follow()
    // reports the result. True means that the role was handled, even if the manager refuses the
    // edit.
    if (role == Qt::EditRole)
        layer ? m_manager->setLayerName(layer, value.toString()) : m_manager->setRegionName(region, value.toString());
    else if (const bool isOn = value.toInt() == Qt::Checked; layer)
        m_manager->setLayerEnabled(layer, isOn);
    else
        m_manager->setRegionEnabled(region, isOn);
    return true;
}

QVariant CRegionDataModel::headerData(int, Qt::Orientation orientation, int role) const
{
    return orientation == Qt::Horizontal && role == Qt::DisplayRole ? tr("Name") : QVariant();
}

Qt::ItemFlags CRegionDataModel::flags(const QModelIndex &index) const
{
    // The invalid index is the root. Layers can be dropped between others only if it accepts
    // drops.
    if (!index.isValid())
        return Qt::ItemIsDropEnabled;
    constexpr Qt::ItemFlags always = Qt::ItemIsSelectable | Qt::ItemIsEnabled, usual = always | Qt::ItemIsEditable | Qt::ItemIsUserCheckable;
    const SettingsLayer *const layer = this->layer(index, m_manager);
    // A region can be dragged but takes no drops.
    if (!layer)
        return usual | Qt::ItemIsDragEnabled;
    if (layer->id == SettingsLayer::mainID)
        return always;
    // The heal layer takes regions but can't be dragged itself.
    return layer->id == SettingsLayer::healID ? usual | Qt::ItemIsDropEnabled : usual | Qt::ItemIsDropEnabled | Qt::ItemIsDragEnabled;
}

QStringList CRegionDataModel::mimeTypes() const { return {RegionMimeData::type}; }

QMimeData *CRegionDataModel::mimeData(const QModelIndexList &indexes) const
{
    // Qt takes null to mean that there is nothing to drag. Otherwise the caller owns the returned
    // object.
    if (indexes.isEmpty())
        return nullptr;
    auto *const data = new RegionMimeData;
    data->setRegionData(indexes, m_manager);
    return data;
}

bool CRegionDataModel::dropMimeData(const QMimeData *data, Qt::DropAction action, int row, int column, const QModelIndex &parent)
{
    // The cast fails for data that wasn't made by mimeData(), such as text from another program,
    // and the drop is refused. For a drop on the root, the parent layer is null.
    const auto *const regions = qobject_cast<const RegionMimeData *>(data);
    return regions && action == Qt::MoveAction && m_manager->dropMove(regions, row, column, layer(parent, m_manager));
}
