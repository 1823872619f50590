#pragma once

#include <QAbstractListModel>

/// The model of all metadata fields, sorted by group and name. They can be dragged into sets.
class CIptcDataModel : public QAbstractListModel
{
    Q_OBJECT
public:
    static constexpr int FieldRole = Qt::UserRole; ///< the field's name for IptcDataDisplay
    /// The MIME type of dragged fields. The data has a path in each line.
    static QString mimeType() { return QStringLiteral("application/zoltri-iptcdata-list"); }

    explicit CIptcDataModel(QObject *parent);

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_fields.size()); }
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    QStringList mimeTypes() const override { return {mimeType()}; }
    QMimeData *mimeData(const QModelIndexList &indexes) const override;

private:
    struct Field
    {
        QString label, name;
    };
    QList<Field> m_fields;
};
