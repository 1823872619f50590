#pragma once

#include <QAbstractTableModel>

class CopySetData;
class CopySetDataController;

/// The table of copy sets in the preferences, with names and shortcuts.
class CopySetDataModel : public QAbstractTableModel
{
    Q_OBJECT
public:
    explicit CopySetDataModel(CopySetDataController *controller) : m_controller(controller) {}

    /// Shows this list, which the caller owns.
    void addList(QList<CopySetData *> *copySets);

    int rowCount(const QModelIndex &parent = {}) const override;
    int columnCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : 2; }
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;
    QVariant headerData(int section, Qt::Orientation orientation, int role = Qt::DisplayRole) const override;
    /// Asks the user before it takes a shortcut from another holder.
    bool setData(const QModelIndex &index, const QVariant &value, int role = Qt::EditRole) override;

    // Call these functions around changes of the list.
    void beginInsert(int first, int last) { beginInsertRows({}, first, last); }
    void endInsert() { endInsertRows(); }
    void beginRemove(CopySetData *copySet);
    void endRemove() { endRemoveRows(); }
    /// Tells the view that the rows from `first` to `last` have changed. If one of them is null, all rows have.
    void dataChanged(CopySetData *first, CopySetData *last);
    using QAbstractTableModel::dataChanged;

private:
    CopySetDataController *m_controller;
    QList<CopySetData *> *m_copySets = nullptr;
};
