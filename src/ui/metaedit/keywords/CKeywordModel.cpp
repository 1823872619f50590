#include "ui/metaedit/keywords/CKeywordModel.h"

#include "Commands/Commander.h"
#include "Commands/keywords/KeywordCommands.h"
#include "core/application/UserPrompt.h"
#include "ui/metaedit/keywords/KeywordShortcuts.h"
#include "ui/metaedit/sets/NamedSetModel.h"

#include <QMimeData>

CKeywordModel::CKeywordModel(CKeywordsController &keywords, QObject *parent)
    : QAbstractItemModel(parent)
    , m_keywords(keywords)
{
    connect(&keywords, &CKeywordsController::aboutToAdd, this, [this](CKeyword *parent, int first, int last) { beginInsertRows(createModelIndex(parent), first, last); });
    connect(&keywords, &CKeywordsController::added, this, [this] { endInsertRows(); });
    connect(&keywords, &CKeywordsController::aboutToRemove, this, [this](CKeyword *keyword) {
        beginRemoveRows(createModelIndex(keyword->parent()), keyword->row(), keyword->row());
    });
    connect(&keywords, &CKeywordsController::removed, this, [this] { endRemoveRows(); });
    connect(&keywords, &CKeywordsController::keywordChanged, this, [this](CKeyword *keyword) {
        const QModelIndex index = createModelIndex(keyword);
        emit dataChanged(index, index.siblingAtColumn(columns - 1));
    });
    connect(&keywords.sets(), &NamedSets::changed, this, &CKeywordModel::countSets);
    countSets();
}

void CKeywordModel::countSets()
{
    m_setCounts.clear();
    for (const NamedSet &set : m_keywords.sets().list())
        for (const QString &path : set.entries)
            ++m_setCounts[path];
    const auto tell = [this](const auto &self, const QModelIndex &parent) -> void {
        const int rows = rowCount(parent);
        if (rows)
            emit dataChanged(index(0, Sets, parent), index(rows - 1, Sets, parent));
        for (int row = 0; row < rows; ++row)
            self(self, index(row, Name, parent));
    };
    tell(tell, {});
}

CKeyword *CKeywordModel::keyword(const QModelIndex &index) const
{
    return index.isValid() ? static_cast<CKeyword *>(index.internalPointer()) : m_keywords.getRoot();
}

QModelIndex CKeywordModel::createModelIndex(const CKeyword *keyword) const
{
    return keyword && keyword->parent() ? createIndex(keyword->row(), 0, keyword) : QModelIndex();
}

QModelIndex CKeywordModel::index(int row, int column, const QModelIndex &parent) const
{
    const CKeyword *const child = keyword(parent)->child(row);
    return child && column >= 0 && column < columns ? createIndex(row, column, child) : QModelIndex();
}

// --- Edits

void CKeywordModel::pushAddKeyword(CKeyword *parent)
{
    const QString name = tr("New Keyword");
    CKeyword added(name);
    for (int number = 2; parent->findChild(added.name); ++number)
        added.name = name + u' ' + QString::number(number);
    Commander::the()->push(new CKeywordAddCmd(m_keywords, parent, {&added}));
    if (const CKeyword *const keyword = parent->findChild(added.name))
        emit keywordAdded(createModelIndex(keyword));
}

void CKeywordModel::removeKeywords(const QModelIndexList &chosen)
{
    QList<CKeyword *> removed;
    for (const QModelIndex &index : chosen)
        removed += keyword(index);
    if (!removed.isEmpty())
        Commander::the()->push(new CKeywordRemoveCmd(m_keywords, removed));
}

bool CKeywordModel::setKeywordName(CKeyword *keyword, const QString &typed)
{
    const QString name = CKeywordsController::usableName(typed);
    if (name.isEmpty() || name == keyword->name)
        return false;
    if (keyword->parent()->findChild(name)) {
        UserPrompt::instance().showStatus(tr("The keyword \"%1\" already exists.").arg(name));
        return false;
    }
    return Commander::the()->push(new CKeywordNameCmd(m_keywords, tr("rename keyword"), keyword, name));
}

bool CKeywordModel::setKeywordPrivate(CKeyword *keyword, bool isPrivate)
{
    return isPrivate != keyword->isPrivate && Commander::the()->push(new CKeywordPrivateCmd(m_keywords, tr("keyword private state"), keyword, isPrivate));
}

bool CKeywordModel::setKeywordHotkey(CKeyword *keyword, const QKeySequence &key)
{
    return key != keyword->shortcut && KeywordShortcuts::makeFree(key)
        && Commander::the()->push(new CKeywordHotkeyCmd(m_keywords, tr("keyword shortcut"), keyword, key));
}

bool CKeywordModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    if (!index.isValid())
        return false;
    if (role == Qt::CheckStateRole && index.column() == Private)
        return setKeywordPrivate(keyword(index), value.toBool());
    if (role == Qt::EditRole && index.column() == Name)
        return setKeywordName(keyword(index), value.toString());
    return role == Qt::EditRole && index.column() == Shortcut && setKeywordHotkey(keyword(index), UserFile::storedKey(value.toString()));
}

// --- Item model

QVariant CKeywordModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    const CKeyword &shown = *keyword(index);
    if (role == Qt::CheckStateRole && index.column() == Private)
        return shown.isPrivate ? Qt::Checked : Qt::Unchecked;
    if (role == Qt::UserRole && index.column() == Shortcut)
        return shown.shortcut;
    if (role != Qt::DisplayRole && role != Qt::EditRole)
        return {};
    switch (index.column()) {
    case Name: return shown.name;
    case Shortcut: return shown.shortcut.toString(QKeySequence::NativeText);
    case Sets:
        if (const int count = m_setCounts.isEmpty() ? 0 : m_setCounts.value(shown.path()))
            return count;
    }
    return {};
}

QVariant CKeywordModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    if (orientation != Qt::Horizontal || role != Qt::DisplayRole || section < 0 || section >= columns)
        return {};
    return QStringList{tr("Keywords"), tr("Shortcut"), tr("Private"), tr("Sets")}[section];
}

Qt::ItemFlags CKeywordModel::flags(const QModelIndex &index) const
{
    if (!index.isValid())
        return Qt::ItemIsDropEnabled;
    const Qt::ItemFlags common = Qt::ItemIsSelectable | Qt::ItemIsDragEnabled | Qt::ItemIsDropEnabled | Qt::ItemIsEnabled;
    return index.column() == Private ? common | Qt::ItemIsUserCheckable : index.column() == Sets ? common : common | Qt::ItemIsEditable;
}

/// The text can be pasted as the keywords of a photo.
QMimeData *CKeywordModel::mimeData(const QModelIndexList &indexes) const
{
    QStringList paths, texts;
    for (const QModelIndex &index : indexes) {
        if (index.column() > 0)
            continue;
        paths += keyword(index)->path();
        texts += paths.last().mid(1);
    }
    if (paths.isEmpty())
        return nullptr;
    auto *const data = new QMimeData;
    data->setData(mimeType(), paths.join(u'\n').toUtf8());
    data->setText(texts.join(QLatin1String(", ")));
    return data;
}

bool CKeywordModel::dropMimeData(const QMimeData *data, Qt::DropAction action, int row, int, const QModelIndex &parent)
{
    if (action != Qt::CopyAction && action != Qt::MoveAction)
        return false;
    QList<CKeyword *> dropped;
    for (const QString &path : NamedSetModel::pathsIn(data->data(mimeType())))
        if (CKeyword *const keyword = m_keywords.findKeyword(path))
            dropped += keyword;
    if (dropped.isEmpty())
        return false;
    if (action == Qt::MoveAction)
        return Commander::the()->push(new CKeywordMoveCmd(m_keywords, keyword(parent), dropped, row));
    return Commander::the()->push(new CKeywordAddCmd(m_keywords, keyword(parent), {dropped.cbegin(), dropped.cend()}, row));
}
