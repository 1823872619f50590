#pragma once

#include <QMap>

#include <algorithm>
#include <limits>
#include <map>
#include <memory>
#include <vector>

// An item is held as a value, or as a const one that several holders share. Who changes a shared one gets his own copy.
template<class T> const T *heldItem(const T &item) { return &item; }
template<class T> const T *heldItem(const std::shared_ptr<const T> &item) { return item.get(); }
template<class T> T *ownItem(T &item) { return &item; }
template<class T> T *ownItem(std::shared_ptr<const T> &item)
{
    std::unique_ptr<T> copy = item->duplicate();
    T *own = copy.get();
    item = std::move(copy);
    return own;
}

/// The layers of settings, and the regions of a layer: items under their IDs. Each item also says at which position it
/// stands; -1 is one not given yet. Positions stand nowhere else, so that no index can contradict them or lose an item.
/// Where two items claim a position, the one with the higher ID stands behind the other.
template<class Held> class Ordered : public std::map<int, Held>
{
public:
    using Item = std::remove_const_t<std::remove_pointer_t<decltype(heldItem(std::declval<const Held &>()))>>;

    /// Behind the greatest, or where that is the last number there is, as with the layer of the heal tools, the first free one.
    int nextID() const
    {
        if (this->empty())
            return 0;
        if (const int greatest = this->rbegin()->first; greatest < std::numeric_limits<int>::max() - 1)
            return greatest + 1;
        int free = 1;
        while (this->contains(free))
            ++free;
        return free;
    }
    int nextPosition() const
    {
        int next = 0;
        for (const auto &[id, held] : *this)
            next = std::max(next, heldItem(held)->position + 1);
        return next;
    }

    const Item *byID(int id) const
    {
        const auto found = this->find(id);
        return found == this->end() ? nullptr : heldItem(found->second);
    }
    std::vector<const Item *> byPosition() const
    {
        std::vector<const Item *> items;
        for (const auto &[id, held] : *this)
            items.push_back(heldItem(held));
        std::ranges::stable_sort(items, {}, &Item::position);
        return items;
    }
    const Item *atPosition(int position) const
    {
        const Item *last = nullptr;
        for (const auto &[id, held] : *this) {
            if (heldItem(held)->position == position)
                last = heldItem(held);
        }
        return last;
    }

    /// By those that they have now.
    void changeIDs(const QMap<int, int> &ids)
    {
        for (auto &[id, held] : std::exchange<std::map<int, Held>>(*this, {})) {
            const int changed = ids.value(id, id);
            if (changed != id)
                ownItem(held)->id = changed;
            this->insert_or_assign(changed, std::move(held));
        }
    }
    void setPosition(int id, int position)
    {
        Held &held = this->at(id);
        if (heldItem(held)->position != position)
            ownItem(held)->position = position;
    }
    /// Closes the gaps: 0, 1, 2 and so on in the present order.
    void renumber()
    {
        int position = 0;
        for (const int id : idsByPosition())
            setPosition(id, position++);
    }
    /// If the position is taken, what stands there and behind it moves up by one.
    void makeRoom(int position)
    {
        if (!atPosition(position))
            return;
        for (const auto &[id, held] : *this) {
            if (heldItem(held)->position >= position)
                setPosition(id, heldItem(held)->position + 1);
        }
    }
    /// The last position stands for any that is out of range.
    void move(int from, int to)
    {
        const Item *moved = atPosition(from);
        if (!moved)
            return;
        std::vector<int> ids = idsByPosition();
        const int count = int(ids.size());
        const int id = moved->id;
        std::erase(ids, id);
        ids.insert(ids.begin() + (to < 0 || to >= count ? count - 1 : to), id);
        for (int position = 0; position < count; ++position)
            setPosition(ids[size_t(position)], position);
    }

private:
    std::vector<int> idsByPosition() const
    {
        std::vector<int> ids;
        for (const Item *item : byPosition())
            ids.push_back(item->id);
        return ids;
    }
};
