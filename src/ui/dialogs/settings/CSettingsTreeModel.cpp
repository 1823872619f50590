#include "ui/dialogs/settings/CSettingsTreeModel.h"

#include "ui/dialogs/settings/CSettingsTreeController.h"

// The internal id of a setting's index is the number of its group, beginning with 1. The id of a group's index is 0.

CSettingsTreeModel::CSettingsTreeModel(CSettingsTreeController *controller, QObject *parent)
    : QAbstractItemModel(parent), m_controller(controller)
{
    connect(controller, &CSettingsTreeController::rebuilt, this, [this] {
        beginResetModel();
        endResetModel();
    });
    connect(controller, &CSettingsTreeController::choiceChanged, this, [this] {
        const int groups = rowCount();
        for (int group = 0; group < groups; ++group) {
            const QModelIndex title = index(group, 0);
            emit dataChanged(title, title, {Qt::CheckStateRole});
            emit dataChanged(index(0, 0, title), index(rowCount(title) - 1, 0, title), {Qt::CheckStateRole});
        }
    });
}

QModelIndex CSettingsTreeModel::index(int row, int column, const QModelIndex &parent) const
{
    return hasIndex(row, column, parent) ? createIndex(row, column, quintptr(parent.isValid() ? parent.row() + 1 : 0)) : QModelIndex();
}

QModelIndex CSettingsTreeModel::parent(const QModelIndex &index) const
{
    return index.isValid() && index.internalId() ? createIndex(int(index.internalId()) - 1, 0, quintptr(0)) : QModelIndex();
}

int CSettingsTreeModel::rowCount(const QModelIndex &parent) const
{
    if (!parent.isValid())
        return int(m_controller->groups().size());
    return parent.internalId() || parent.column() ? 0 : int(m_controller->groups()[parent.row()].settings.size());
}

Qt::ItemFlags CSettingsTreeModel::flags(const QModelIndex &index) const
{
    if (!index.isValid())
        return {};
    return index.column() || m_isReadOnly ? Qt::ItemIsEnabled
                                          : Qt::ItemIsEnabled | Qt::ItemIsSelectable | Qt::ItemIsUserCheckable | Qt::ItemIsUserTristate;
}

QVariant CSettingsTreeModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    const bool isGroup = index.internalId() == 0;
    const CSettingsItem &group = m_controller->groups()[isGroup ? index.row() : int(index.internalId()) - 1];
    const CSettingsInfo setting = isGroup ? CSettingsInfo() : group.settings[index.row()];
    if (role == Qt::DisplayRole) {
        if (index.column())
            return m_isReadOnly && !setting.enabled ? QString() : setting.value;
        return QString(isGroup ? group.title : setting.displayName).replace(QLatin1String("&&"), QLatin1String("&"));
    }
    if (role == Qt::CheckStateRole && !index.column())
        return isGroup ? group.isEnabled() : setting.enabled ? Qt::Checked : Qt::Unchecked;
    return {};
}

bool CSettingsTreeModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    if (role != Qt::CheckStateRole || !index.isValid() || index.column())
        return false;
    const bool isGroup = index.internalId() == 0;
    m_controller->setItemEnabled(isGroup ? index.row() : int(index.internalId()) - 1, isGroup ? -1 : index.row(), Qt::CheckState(value.toInt()));
    return true;
}

QVariant CSettingsTreeModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    if (orientation != Qt::Horizontal || role != Qt::DisplayRole)
        return {};
    return section ? tr("Value") : tr("Setting");
}
