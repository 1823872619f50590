#pragma once

#include <QHash>
#include <QString>

/// For objects that share something, such as a menu's actions, of which only one shall act: the one that the user worked with last.
///
///     class DBView : public QTreeView, private Oner { DBView() : Oner("DBView") ... };
///     void DBView::focusInEvent(QFocusEvent *event) { beOne(); ...
///     void DBView::removeFolder() { if (!theOne()) return; ...
class Oner
{
public:
    explicit Oner(const QString &key) : m_key(key) {}
    ~Oner() { s_ones[m_key].removeOne(this); }
    Oner(const Oner &) = delete;
    Oner &operator=(const Oner &) = delete;

    void beOne()
    {
        s_ones[m_key].removeOne(this);
        s_ones[m_key].append(this);
    }
    bool theOne() const { return anyOne() && s_ones[m_key].last() == this; }
    /// Whether one of its kind has been chosen.
    bool anyOne() const { return !s_ones[m_key].isEmpty(); }

private:
    const QString m_key;
    /// By kind. The last of a list is the chosen one; when it goes, the one before it is chosen again.
    static inline QHash<QString, QList<const Oner *>> s_ones;
};
