#pragma once

#include <QAbstractItemModel>

class CSettingsTreeController;

/// The model of the groups of settings, from which the user chooses, and of their values.
class CSettingsTreeModel : public QAbstractItemModel
{
    Q_OBJECT

public:
    CSettingsTreeModel(CSettingsTreeController *controller, QObject *parent);

    void setReadOnly(bool isReadOnly) { m_isReadOnly = isReadOnly; }

    QModelIndex index(int row, int column, const QModelIndex &parent = {}) const override;
    using QObject::parent;
    QModelIndex parent(const QModelIndex &index) const override;
    int rowCount(const QModelIndex &parent = {}) const override;
    int columnCount(const QModelIndex & = {}) const override { return 2; }
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;
    bool setData(const QModelIndex &index, const QVariant &value, int role = Qt::EditRole) override;
    QVariant headerData(int section, Qt::Orientation orientation, int role = Qt::DisplayRole) const override;

private:
    CSettingsTreeController *const m_controller;
    bool m_isReadOnly = false;
};
