#include "settings/files/CopySetDataModel.h"

#include "core/application/UserPrompt.h"
#include "settings/files/CopySetDataController.h"

enum CopySetColumn { CopySetNameColumn, CopySetShortcutColumn };

void CopySetDataModel::addList(QList<CopySetData *> *copySets)
{
    beginResetModel();
    m_copySets = copySets;
    endResetModel();
}

int CopySetDataModel::rowCount(const QModelIndex &parent) const
{
    return parent.isValid() || !m_copySets ? 0 : int(m_copySets->size());
}

Qt::ItemFlags CopySetDataModel::flags(const QModelIndex &index) const
{
    return index.column() == CopySetShortcutColumn ? Qt::ItemIsSelectable | Qt::ItemIsEditable | Qt::ItemIsEnabled : Qt::ItemIsEnabled;
}

QVariant CopySetDataModel::data(const QModelIndex &index, int role) const
{
    if (!checkIndex(index, CheckIndexOption::IndexIsValid) || (role != Qt::DisplayRole && role != Qt::EditRole && role != Qt::UserRole))
        return {};
    const CopySetData &copySet = *m_copySets->at(index.row());
    return index.column() == CopySetNameColumn ? QVariant(copySet.displayName) : QVariant(copySet.shortcut);
}

QVariant CopySetDataModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    if (orientation != Qt::Horizontal || role != Qt::DisplayRole)
        return {};
    return section == CopySetNameColumn ? tr("Name") : tr("Shortcut");
}

bool CopySetDataModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    if (role != Qt::EditRole || !checkIndex(index, CheckIndexOption::IndexIsValid))
        return false;
    if (index.column() != CopySetShortcutColumn)
        return true;
    const QKeySequence key(value.toString(), QKeySequence::PortableText);
    CopySetHost *const host = CopySetHost::instance();
    QString holder;
    if (host && host->hotkeyInUse(key, holder)) {
        if (!UserPrompt::instance().confirm(tr("Replace existing shortcut?"), QStringLiteral("ShortcutInUse"),
                                       tr("This shortcut is already assigned to %1").arg(host->shownName(holder)), tr("Replace")))
            return false;
        host->takeHotkeyFrom(holder, key);
    }
    m_controller->setItemHotkey(m_copySets->at(index.row()), key);
    emit dataChanged(index, index);
    return true;
}

void CopySetDataModel::beginRemove(CopySetData *copySet)
{
    const int row = int(m_copySets->indexOf(copySet));
    beginRemoveRows({}, row, row);
}

void CopySetDataModel::dataChanged(CopySetData *first, CopySetData *last)
{
    if (first && last) {
        emit dataChanged(index(int(m_copySets->indexOf(first)), CopySetNameColumn), index(int(m_copySets->indexOf(last)), CopySetShortcutColumn));
        return;
    }
    beginResetModel();
    endResetModel();
}
