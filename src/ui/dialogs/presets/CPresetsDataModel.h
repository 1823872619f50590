#pragma once

#include "settings/presets/CPresetsController.h"

#include <QAbstractItemModel>

/// The model of the user's presets: their names, and whether they are favourites.
class CPresetsDataModel : public QAbstractItemModel
{
    Q_OBJECT

public:
    explicit CPresetsDataModel(QObject *parent);

    CPresetsController &controller() const { return *m_presets; }
    /// Null for the root.
    static CPresetsItem *itemAt(const QModelIndex &index) { return static_cast<CPresetsItem *>(index.internalPointer()); }
    /// The text that a view without presets shows.
    static QString hint() { return tr("To make a preset, edit a photo. Then click + in the Presets panel."); }
    QModelIndex createModelIndex(const CPresetsItem *item) const;

    /// If this is on, the user can rename and move presets, and select folders.
    void setManageMode(bool isOn) { m_isManaged = isOn; }

    QModelIndex index(int row, int column, const QModelIndex &parent = {}) const override;
    using QObject::parent;
    QModelIndex parent(const QModelIndex &index) const override;
    int rowCount(const QModelIndex &parent = {}) const override;
    int columnCount(const QModelIndex & = {}) const override { return 2; }
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;
    bool setData(const QModelIndex &index, const QVariant &value, int role = Qt::EditRole) override;
    QVariant headerData(int section, Qt::Orientation orientation, int role = Qt::DisplayRole) const override;

    Qt::DropActions supportedDropActions() const override { return Qt::MoveAction; }
    QStringList mimeTypes() const override;
    QMimeData *mimeData(const QModelIndexList &indexes) const override;
    bool dropMimeData(const QMimeData *data, Qt::DropAction action, int row, int column, const QModelIndex &parent) override;

private:
    const std::shared_ptr<CPresetsController> m_presets = CPresetsController::instance();
    bool m_isManaged = false;
};
