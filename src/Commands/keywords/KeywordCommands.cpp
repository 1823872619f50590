#include "Commands/keywords/KeywordCommands.h"

bool KeywordCommand::redo()
{
    if (!m_keywords)
        return false;
    m_sets = m_keywords->sets().list();
    const bool isDone = change();
    m_keywords->endChange();
    return isDone;
}

bool KeywordCommand::undo()
{
    if (!m_keywords)
        return false;
    changeBack();
    m_keywords->sets().setList(m_sets);
    m_keywords->endChange();
    return true;
}

// --- Add

CKeywordAddCmd::CKeywordAddCmd(CKeywordsController &keywords, CKeyword *parent, const QList<const CKeyword *> &originals, int row)
    : KeywordCommand(keywords, originals.size() > 1 ? tr("add keywords") : tr("add keyword"))
    , m_parent(parent)
    , m_row(row)
{
    for (const CKeyword *const original : originals)
        m_absent.push_back(original->copy());
}

bool CKeywordAddCmd::change()
{
    if (std::ranges::any_of(m_absent, [this](const auto &keyword) { return m_parent->findChild(keyword->name); }))
        return false;
    for (const auto &keyword : m_absent)
        m_added += keyword.get();
    keywords().doAddKeywords(m_parent, std::exchange(m_absent, {}), m_row);
    return true;
}

void CKeywordAddCmd::changeBack() { m_absent = keywords().doRemoveKeywords(std::exchange(m_added, {})); }

// --- Move

CKeywordMoveCmd::CKeywordMoveCmd(CKeywordsController &keywords, CKeyword *parent, const QList<CKeyword *> &moved, int row)
    : KeywordCommand(keywords, moved.size() > 1 ? tr("move keywords") : tr("move keyword"))
    , m_parent(parent)
    , m_moved(moved)
    , m_row(row)
{
}

bool CKeywordMoveCmd::change()
{
    QSet<QString> names;
    int row = m_row;
    for (const CKeyword *const keyword : m_moved) {
        const CKeyword *const there = m_parent->findChild(keyword->name);
        const bool isReordered = there == keyword && m_row >= 0;
        if (m_parent->isWithin(keyword) || (there && !isReordered) || names.contains(keyword->name))
            return false;
        names += keyword->name;
        row -= isReordered && keyword->row() < m_row;
    }
    m_before.clear();
    for (CKeyword *const keyword : m_moved)
        if (keyword->parent() == m_parent) {
            m_before.prepend({keyword, m_parent, keyword->row()});
            // To the end first, so that the rows below count only keywords that stay.
            keywords().doMoveKeyword(m_parent, keyword, -1);
        }
    for (CKeyword *const keyword : m_moved) {
        m_before.prepend({keyword, keyword->parent(), keyword->row()});
        keywords().doMoveKeyword(m_parent, keyword, m_row < 0 ? -1 : row++);
    }
    return true;
}

void CKeywordMoveCmd::changeBack()
{
    for (const Place &before : std::as_const(m_before))
        keywords().doMoveKeyword(before.parent, before.keyword, before.row);
}

// --- Remove

CKeywordRemoveCmd::CKeywordRemoveCmd(CKeywordsController &keywords, const QList<CKeyword *> &removed)
    : KeywordCommand(keywords, removed.size() > 1 ? tr("remove keywords") : tr("remove keyword"))
{
    for (CKeyword *const keyword : removed)
        if (std::ranges::none_of(removed, [&](const CKeyword *other) { return keyword->parent()->isWithin(other); }))
            m_chosen += keyword;
}

bool CKeywordRemoveCmd::change()
{
    for (CKeyword *const keyword : std::as_const(m_chosen)) {
        CKeyword *const parent = keyword->parent();
        const int row = keyword->row();
        m_removed.push_back({parent, row, keywords().doRemoveKeywords({keyword})});
    }
    return !m_chosen.isEmpty();
}

void CKeywordRemoveCmd::changeBack()
{
    for (; !m_removed.empty(); m_removed.pop_back())
        keywords().doAddKeywords(m_removed.back().parent, std::move(m_removed.back().keyword), m_removed.back().row);
}
