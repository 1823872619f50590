#pragma once

#include <QHash>
#include <QString>

/// For objects that share something, such as a menu's actions: only the one that the user worked with last reacts.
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
    /// True if any object with this key was selected.
    bool anyOne() const { return !s_ones[m_key].isEmpty(); }

private:
    const QString m_key;
    /// By key. The last object of a list is the selected one. When it is deleted, the previous one is selected again.
    static inline QHash<QString, QList<const Oner *>> s_ones;
};
