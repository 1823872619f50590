#include "ui/dialogs/presets/CPresetsDataModel.h"

#include "core/application/UserPrompt.h"
#include "ui/style/Icons.h"

#include <QMimeData>
#include <QUrl>

CPresetsDataModel::CPresetsDataModel(QObject *parent) : QAbstractItemModel(parent)
{
    connect(m_presets.get(), &CPresetsController::aboutToReload, this, &CPresetsDataModel::beginResetModel);
    connect(m_presets.get(), &CPresetsController::reloaded, this, &CPresetsDataModel::endResetModel);
    connect(m_presets.get(), &CPresetsController::itemChanged, this, [this](const CPresetsItem *item) {
        const QModelIndex first = createModelIndex(item);
        emit dataChanged(first, first.siblingAtColumn(1));
    });
}

QModelIndex CPresetsDataModel::createModelIndex(const CPresetsItem *item) const
{
    return item && item->parent ? createIndex(item->row(), 0, item) : QModelIndex();
}

QModelIndex CPresetsDataModel::index(int row, int column, const QModelIndex &parent) const
{
    if (!hasIndex(row, column, parent))
        return {};
    const CPresetsItem *const folder = parent.isValid() ? itemAt(parent) : m_presets->getPresetsRoot();
    return createIndex(row, column, folder->children[size_t(row)].get());
}

QModelIndex CPresetsDataModel::parent(const QModelIndex &index) const { return index.isValid() ? createModelIndex(itemAt(index)->parent) : QModelIndex(); }

int CPresetsDataModel::rowCount(const QModelIndex &parent) const
{
    return parent.column() > 0 ? 0 : int((parent.isValid() ? itemAt(parent) : m_presets->getPresetsRoot())->children.size());
}

Qt::ItemFlags CPresetsDataModel::flags(const QModelIndex &index) const
{
    if (!index.isValid())
        return {};
    const bool isFolder = itemAt(index)->isFolder;
    if (index.column())
        return isFolder ? Qt::ItemIsEnabled : Qt::ItemIsEnabled | Qt::ItemIsUserCheckable;
    const Qt::ItemFlags always = isFolder ? Qt::ItemIsEnabled | Qt::ItemIsDropEnabled : Qt::ItemIsEnabled | Qt::ItemIsSelectable;
    return !m_isManaged ? always : always | Qt::ItemIsSelectable | Qt::ItemIsEditable | (isFolder ? Qt::NoItemFlags : Qt::ItemIsDragEnabled);
}

QVariant CPresetsDataModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    const CPresetsItem &item = *itemAt(index);
    if (index.column())
        return role == Qt::CheckStateRole && !item.isFolder ? QVariant(item.showsInMenu ? Qt::Checked : Qt::Unchecked) : QVariant();
    if (role == Qt::DisplayRole || role == Qt::EditRole)
        return item.displayName();
    return role == Qt::DecorationRole && item.isFolder ? quietIcon(QStringLiteral("folder")) : QVariant();
}

bool CPresetsDataModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    CPresetsItem *const item = itemAt(index);
    if (index.column() == 1 && role == Qt::CheckStateRole && !item->isFolder) {
        m_presets->setItemShowsInMenu(item, value.toBool());
        return true;
    }
    if (index.column() || role != Qt::EditRole)
        return false;
    if (m_presets->setItemName(item, value.toString()))
        return true;
    const QString problem = m_presets->problemOfName(value.toString().trimmed(), item->parent);
    UserPrompt::instance().showStatus(problem.isEmpty() ? tr("\"%1\" can't be renamed.").arg(item->displayName()) : problem);
    return false;
}

QVariant CPresetsDataModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    if (orientation != Qt::Horizontal)
        return {};
    if (role == Qt::DisplayRole)
        return section ? tr("Show") : tr("Name");
    return role == Qt::ToolTipRole && section ? tr("Show in My Favorites presets Menu") : QVariant();
}

// --- Dragging, as files

QStringList CPresetsDataModel::mimeTypes() const { return {QStringLiteral("text/uri-list")}; }

QMimeData *CPresetsDataModel::mimeData(const QModelIndexList &indexes) const
{
    QList<QUrl> files;
    for (const QModelIndex &index : indexes)
        if (const QUrl file = QUrl::fromLocalFile(itemAt(index)->filePath()); !files.contains(file))
            files << file;
    if (files.isEmpty())
        return nullptr;
    auto *const data = new QMimeData;
    data->setUrls(files);
    return data;
}

bool CPresetsDataModel::dropMimeData(const QMimeData *data, Qt::DropAction action, int, int, const QModelIndex &parent)
{
    if (action != Qt::MoveAction || !data->hasUrls())
        return false;
    QStringList files;
    for (const QUrl &file : data->urls())
        files << file.toLocalFile();
    return m_presets->movePresets(parent.isValid() ? itemAt(parent) : m_presets->getPresetsRoot(), files);
}
