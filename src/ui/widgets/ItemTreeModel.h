#pragma once

#include <QAbstractItemModel>
#include <QSet>

#include <algorithm>
#include <memory>
#include <vector>

/// A model of a tree of items, with one column unless a subclass has more. follow() replaces items by a new list in
/// single steps, so that views keep the rows that are expanded and selected. An item has a key(), which identifies it
/// in a new list, and the members `parent`, `row` and `children`:
///
///     struct Folder
///     {
///         QString key() const { return name; }
///         Folder *parent = nullptr;
///         int row = 0;
///         std::vector<std::unique_ptr<Folder>> children;
///         QString name;
///     };
template <class Item> class ItemTreeModel : public QAbstractItemModel
{
public:
    using Items = std::vector<std::unique_ptr<Item>>;

    const Item *item(const QModelIndex &index) const { return itemAt(index); }
    QModelIndex indexOf(const Item *item) const { return item && item->parent ? createIndex(item->row, 0, item) : QModelIndex(); }

    using QObject::parent;
    QModelIndex index(int row, int column, const QModelIndex &parent = {}) const override
    {
        const Items &children = itemAt(parent)->children;
        return row >= 0 && size_t(row) < children.size() && column >= 0 && column < columnCount() ? createIndex(row, column, children[size_t(row)].get()) : QModelIndex();
    }
    QModelIndex parent(const QModelIndex &index) const override { return index.isValid() ? indexOf(itemAt(index)->parent) : QModelIndex(); }
    int rowCount(const QModelIndex &parent = {}) const override { return parent.column() > 0 ? 0 : int(itemAt(parent)->children.size()); }
    int columnCount(const QModelIndex & = {}) const override { return 1; }

protected:
    explicit ItemTreeModel(QObject *parent, std::unique_ptr<Item> root)
        : QAbstractItemModel(parent)
        , m_root(std::move(root))
    {
    }

    Item *itemAt(const QModelIndex &index) const { return index.isValid() ? static_cast<Item *>(index.internalPointer()) : m_root.get(); }
    Item *root() const { return m_root.get(); }

    /// Gives an item the children `wanted`, in this order. For each child that it already has, calls `update(old,
    /// newer)`, which updates the old one and returns true if it has to be repainted.
    template <class Update> void follow(Item &parent, Items wanted, Update update)
    {
        const QModelIndex place = indexOf(&parent);
        Items &children = parent.children;
        const auto keysOf = [](const Items &items) {
            QSet<std::decay_t<decltype(parent.key())>> keys;
            for (const auto &item : items)
                keys += item->key();
            return keys;
        };
        const auto wantedKeys = keysOf(wanted);
        for (size_t end = children.size(); end > 0; --end) {
            size_t first = end;
            while (first > 0 && !wantedKeys.contains(children[first - 1]->key()))
                --first;
            if (first == end)
                continue;
            beginRemoveRows(place, int(first), int(end) - 1);
            children.erase(children.begin() + ptrdiff_t(first), children.begin() + ptrdiff_t(end));
            settle(parent, first, children.size());
            endRemoveRows();
            if (first == 0)
                break;
            end = first;
        }
        const auto staying = keysOf(children);
        for (size_t i = 0; i < wanted.size(); ++i) {
            if (!staying.contains(wanted[i]->key())) {
                size_t end = i + 1;
                while (end < wanted.size() && !staying.contains(wanted[end]->key()))
                    ++end;
                beginInsertRows(place, int(i), int(end) - 1);
                children.insert(children.begin() + ptrdiff_t(i), std::make_move_iterator(wanted.begin() + ptrdiff_t(i)),
                                std::make_move_iterator(wanted.begin() + ptrdiff_t(end)));
                settle(parent, i, children.size());
                for (size_t added = i; added < end; ++added)
                    settleAll(*children[added]);
                endInsertRows();
                i = end - 1;
                continue;
            }
            if (children[i]->key() != wanted[i]->key()) {
                const auto isSame = [&](const auto &child) { return child->key() == wanted[i]->key(); };
                const auto from = std::find_if(children.begin() + ptrdiff_t(i), children.end(), isSame);
                const int row = int(from - children.begin());
                beginMoveRows(place, row, row, place, int(i));
                std::rotate(children.begin() + ptrdiff_t(i), from, from + 1);
                settle(parent, i, size_t(row) + 1);
                endMoveRows();
            }
            if (update(*children[i], *wanted[i]))
                emit dataChanged(indexOf(children[i].get()), indexOf(children[i].get()).siblingAtColumn(columnCount() - 1));
        }
    }

private:
    static void settle(Item &parent, size_t from, size_t to)
    {
        for (size_t i = from; i < to; ++i) {
            parent.children[i]->row = int(i);
            parent.children[i]->parent = &parent;
        }
    }
    static void settleAll(Item &parent)
    {
        settle(parent, 0, parent.children.size());
        for (const auto &child : parent.children)
            settleAll(*child);
    }

    const std::unique_ptr<Item> m_root;
};
