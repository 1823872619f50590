/*
 * Implements a tree in which a keyword owns those below it and knows its parent and its row among
 * its siblings. addChild() and takeChild() keep both in step with the vector of children. Paths
 * are built from the parents' names and looked up from the top level down.
 */
#include "metadata/keywords/CKeyword.h"

CKeyword::~CKeyword() = default;

CKeyword *CKeyword::findChild(const QString &name) const
{
    const auto child = std::ranges::find_if(m_children, [&](const auto &other) { return other->name == name; });
    return child == m_children.end() ? nullptr : child->get();
}

// A keyword without a parent gives an empty path. That is the root, but also a keyword just taken
// out, so read its path before takeChild().
QString CKeyword::path() const { return m_parent ? m_parent->path() + u';' + name : QString(); }

CKeyword *CKeyword::find(QStringView path) const
{
    if (path.isEmpty())
        return const_cast<CKeyword *>(this);
    const QStringView names = path.sliced(path.startsWith(u';') ? 1 : 0);
    for (const auto &child : m_children) {
        const qsizetype length = child->name.size();
        // As names may contain a ";", a match is only a candidate. For ";a;b", a child "a" with no
        // "b" below it leads nowhere, and the search goes on to a sibling named "a;b".
        if (!names.startsWith(child->name) || (names.size() > length && names[length] != u';'))
            continue;
        if (CKeyword *const found = child->find(names.sliced(length)))
            return found;
    }
    return nullptr;
}

bool CKeyword::isWithin(const CKeyword *other) const
{
    const CKeyword *keyword = this;
    while (keyword && keyword != other)
        keyword = keyword->m_parent;
    return keyword;
}

void CKeyword::number(size_t from)
{
    // Rows are cached in the children, so all from the changed place on need their new number.
    for (size_t row = from; row < m_children.size(); ++row)
        m_children[row]->m_row = int(row);
}

void CKeyword::addChild(std::unique_ptr<CKeyword> child, int row)
{
    const size_t place = row < 0 || row > childCount() ? m_children.size() : size_t(row);
    child->m_parent = this;
    m_children.insert(m_children.begin() + ptrdiff_t(place), std::move(child));
    number(place);
}

std::unique_ptr<CKeyword> CKeyword::takeChild(int row)
{
    // The row has to exist, as it isn't checked here.
    std::unique_ptr<CKeyword> child = std::move(m_children[size_t(row)]);
    m_children.erase(m_children.begin() + row);
    number(size_t(row));
    child->m_parent = nullptr;
    return child;
}

std::unique_ptr<CKeyword> CKeyword::copy() const
{
    auto copied = std::make_unique<CKeyword>(name);
    copied->isPrivate = isPrivate;
    copied->isExpanded = isExpanded;
    for (const auto &child : m_children)
        copied->addChild(child->copy());
    return copied;
}
