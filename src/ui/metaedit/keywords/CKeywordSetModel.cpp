#include "ui/metaedit/keywords/CKeywordSetModel.h"

#include "ui/metaedit/keywords/CKeywordModel.h"
#include "ui/metaedit/keywords/KeywordShortcuts.h"

CKeywordSetModel::CKeywordSetModel(CKeywordsController &keywords, QObject *parent)
    : NamedSetModel(keywords.sets(), CKeywordModel::mimeType(), QStringLiteral("application/zoltri-kwset-list"), parent)
    , m_keywords(keywords)
{
    connect(&keywords, &CKeywordsController::changed, this, &CKeywordSetModel::followKeywords);
    followKeywords();
}

void CKeywordSetModel::followKeywords()
{
    m_shortcuts.clear();
    findShortcuts(*m_keywords.getRoot());
    refresh();
}

void CKeywordSetModel::findShortcuts(const CKeyword &keyword)
{
    if (!keyword.shortcut.isEmpty())
        m_shortcuts.insert(keyword.path(), keyword.shortcut);
    for (int row = 0; row < keyword.childCount(); ++row)
        findShortcuts(*keyword.child(row));
}

QString CKeywordSetModel::stepText(Step step, qsizetype count) const
{
    switch (step) {
    case AddSets: return count > 1 ? tr("add keyword sets") : tr("add keyword set");
    case AddEntries: return count > 1 ? tr("add keywords to set") : tr("add keyword to set");
    case MoveSets: return count > 1 ? tr("move keyword sets") : tr("move keyword set");
    case RenameSet: return tr("rename set");
    case SetShortcut: return tr("Set shortcut");
    case Remove: break;
    }
    return tr("remove keyword sets");
}

QVariant CKeywordSetModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    if (orientation != Qt::Horizontal || role != Qt::DisplayRole || section < 0 || section > 1)
        return {};
    return section == 0 ? tr("Sets/Keywords") : tr("Shortcut");
}

bool CKeywordSetModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    if (role == Qt::EditRole && index.column() == 1) {
        const QKeySequence key = UserFile::storedKey(value.toString());
        if (key == item(index)->shortcut || !KeywordShortcuts::makeFree(key))
            return false;
        setHotkey(item(index)->set, key);
        return true;
    }
    return NamedSetModel::setData(index, value, role);
}
