#pragma once

#include <QKeySequence>

#include <memory>
#include <vector>

/// A keyword of the user's, with those below it. The root has no name. Only CKeywordsController changes the ones in its tree.
class CKeyword
{
public:
    explicit CKeyword(const QString &name = {}) : name(name) {}
    ~CKeyword();
    CKeyword(const CKeyword &) = delete;
    CKeyword &operator=(const CKeyword &) = delete;

    CKeyword *parent() const { return m_parent; }
    int row() const { return m_row; }
    int childCount() const { return int(m_children.size()); }
    /// Null outside 0 .. childCount().
    CKeyword *child(int row) const { return row >= 0 && row < childCount() ? m_children[size_t(row)].get() : nullptr; }
    CKeyword *findChild(const QString &name) const;
    /// The names from the top down, a ";" before each. The root's is empty.
    QString path() const;
    /// By a path from here. Names may hold a ";" themselves.
    CKeyword *find(QStringView path) const;
    /// Whether this stands somewhere below the other, or is it.
    bool isWithin(const CKeyword *other) const;

    /// Adds a keyword below this one: at the end, if there is no such row.
    void addChild(std::unique_ptr<CKeyword> child, int row = -1);
    std::unique_ptr<CKeyword> takeChild(int row);
    /// A copy with all keywords below. Shortcuts aren't copied, as each belongs to one keyword.
    std::unique_ptr<CKeyword> copy() const;

    QString name;
    QKeySequence shortcut;
    bool isPrivate = false;
    bool isExpanded = false; ///< in the manager's window

private:
    void number(size_t from);

    CKeyword *m_parent = nullptr;
    int m_row = 0;
    std::vector<std::unique_ptr<CKeyword>> m_children;
};
