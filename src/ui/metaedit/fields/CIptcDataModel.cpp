#include "ui/metaedit/fields/CIptcDataModel.h"

#include "metadata/fields/IptcDataDisplay.h"

#include <QMimeData>

CIptcDataModel::CIptcDataModel(QObject *parent)
    : QAbstractListModel(parent)
{
    for (const QString &name : IptcDataDisplay::properties())
        m_fields.append({IptcDataDisplay::getFullName(name), name});
    std::ranges::sort(m_fields, {}, &Field::label);
}

QVariant CIptcDataModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    const Field &field = m_fields[index.row()];
    return role == Qt::DisplayRole ? QVariant(field.label) : role == FieldRole ? QVariant(field.name) : QVariant();
}

QVariant CIptcDataModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    return section == 0 && orientation == Qt::Horizontal && role == Qt::DisplayRole ? QVariant(tr("Metadata")) : QVariant();
}

Qt::ItemFlags CIptcDataModel::flags(const QModelIndex &index) const
{
    return index.isValid() ? Qt::ItemIsSelectable | Qt::ItemIsEnabled | Qt::ItemIsDragEnabled : Qt::NoItemFlags;
}

QMimeData *CIptcDataModel::mimeData(const QModelIndexList &indexes) const
{
    QStringList paths;
    for (const QModelIndex &index : indexes)
        paths += u';' + m_fields[index.row()].name;
    paths.removeDuplicates();
    if (paths.isEmpty())
        return nullptr;
    auto *const data = new QMimeData;
    data->setData(mimeType(), paths.join(u'\n').toUtf8());
    return data;
}
