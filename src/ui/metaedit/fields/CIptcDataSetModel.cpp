#include "ui/metaedit/fields/CIptcDataSetModel.h"

#include "metadata/fields/CIptcDataSetController.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "ui/metaedit/fields/CIptcDataModel.h"

CIptcDataSetModel::CIptcDataSetModel(NamedSets &sets, QObject *parent)
    : NamedSetModel(sets, CIptcDataModel::mimeType(), QStringLiteral("application/zoltri-iptcdataset-list"), parent)
{
    refresh();
}

QVariant CIptcDataSetModel::data(const QModelIndex &index, int role) const
{
    const QVariant value = NamedSetModel::data(index, role);
    const bool isSetsName = role == Qt::DisplayRole && index.column() == 0 && !index.parent().isValid();
    return isSetsName ? CIptcDataSetController::shownName(value.toString()) : value;
}

QVariant CIptcDataSetModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    return section == 0 && orientation == Qt::Horizontal && role == Qt::DisplayRole ? QVariant(tr("Metadata Sets")) : QVariant();
}

QString CIptcDataSetModel::stepText(Step step, qsizetype count) const
{
    switch (step) {
    case AddSets: return count > 1 ? tr("add Iptc Data sets") : tr("add Iptc Data set");
    case AddEntries: return tr("add IptcData to set");
    case MoveSets: return count > 1 ? tr("move IptcData sets") : tr("move IptcData set");
    case RenameSet: return tr("rename set");
    default: return tr("remove Iptc Data sets");
    }
}

QString CIptcDataSetModel::entryName(const QString &path) const { return IptcDataDisplay::getFullName(path.section(u';', -1)); }
