#pragma once

#include <QMap>

#include <algorithm>
#include <limits>
#include <map>
#include <memory>
#include <vector>

// An item is stored as a value, or as a const object that several holders share. ownItem() replaces a shared object by
// a copy that may be changed.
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

/// The layers of settings, or the regions of a layer, by ID. Each item stores its own position; -1 means that it has
/// none yet. There is no separate index of positions, which could contradict the items. If two items have the same
/// position, the one with the higher ID comes second.
template<class Held> class Ordered : public std::map<int, Held>
{
public:
    using Item = std::remove_const_t<std::remove_pointer_t<decltype(heldItem(std::declval<const Held &>()))>>;

    /// Returns the greatest ID plus 1. If that would overflow, as with the heal layer, returns the lowest free ID.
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

    /// `ids`: the new IDs by the present ones.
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
    /// Renumbers the positions to 0, 1, 2 and so on, in the present order.
    void renumber()
    {
        int position = 0;
        for (const int id : idsByPosition())
            setPosition(id, position++);
    }
    /// If the position is taken, moves the item there and all behind it up by one.
    void makeRoom(int position)
    {
        if (!atPosition(position))
            return;
        for (const auto &[id, held] : *this) {
            if (heldItem(held)->position >= position)
                setPosition(id, heldItem(held)->position + 1);
        }
    }
    /// If `to` is out of range, moves the item to the last position.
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
