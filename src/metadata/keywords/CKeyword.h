#pragma once

#include <QKeySequence>

#include <memory>
#include <vector>

/// One of the user's keywords, with all keywords below it. The root has no name. Keywords in the tree of
/// CKeywordsController may only be changed by that class.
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
    /// Null if there is no such row.
    CKeyword *child(int row) const { return row >= 0 && row < childCount() ? m_children[size_t(row)].get() : nullptr; }
    CKeyword *findChild(const QString &name) const;
    /// Returns the names from the top level down, each after a ";". Empty for the root.
    QString path() const;
    /// Finds a keyword by its path, relative to this one. Names may contain a ";".
    CKeyword *find(QStringView path) const;
    /// True if this keyword is `other` or below it.
    bool isWithin(const CKeyword *other) const;

    /// Adds a keyword below this one, at the end if there is no such row.
    void addChild(std::unique_ptr<CKeyword> child, int row = -1);
    std::unique_ptr<CKeyword> takeChild(int row);
    /// Returns a copy with all keywords below. Shortcuts aren't copied, as each belongs to one keyword.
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
