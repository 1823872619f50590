#pragma once

#include "core/values/BString.h"
#include "tasks/assets/AssetPtr.h"

#include <map>
#include <mutex>
#include <typeindex>
#include <utility>

/// The children of a master or a version: each is made when it is first asked for, and let go when only its parent holds it.
/// Any thread may ask.
///
///     AssetPtr<ExifAsset> ImageMasterAsset::exifAsset() { return m_children.get<ExifAsset>([this] { return new ExifAsset(this); }); }
///     void ImageMasterAsset::effectiveZeroRefs() { m_children.release(); }
///     void ImageMasterAsset::singleRefChild(Asset *child) { m_children.release(child); }
///
/// Later rooms hang what they derive from a version onto it in the same way, under a class of their own.
class ChildAssets
{
public:
    explicit ChildAssets(Asset *parent) : m_parent(parent) {}

    /// The child of class T, or the one of several that the key names. `make` returns a new asset with this parent; it runs
    /// under the parent's data lock, so it waits for nothing.
    template <class T, class Make> AssetPtr<T> get(Make make, const BString &key = {})
    {
        std::lock_guard lock(*dataLock());
        const Name name(typeid(T), key);
        if (const BaseAssetPtr known = find(name))
            return AssetPtr<T>(known);
        const AssetPtr<T> child(make());
        put(name, child);
        return child;
    }
    /// Null if there is none now.
    template <class T> AssetPtr<T> existing(const BString &key = {}) const
    {
        std::lock_guard lock(*dataLock());
        return AssetPtr<T>(find({typeid(T), key}));
    }
    /// All children of class T.
    template <class T> std::vector<AssetPtr<T>> all() const
    {
        std::vector<AssetPtr<T>> found;
        std::lock_guard lock(*dataLock());
        for (const auto &[name, child] : m_children)
            if (name.first == std::type_index(typeid(T)))
                found.emplace_back(static_cast<const BaseAssetPtr &>(static_cast<const AssetPtr<Asset> &>(child)));
        return found;
    }
    /// The next one who asks gets a new child.
    template <class T> void forget(const BString &key = {}) { drop({typeid(T), key}); }
    template <class T> void forgetAll()
    {
        std::lock_guard lock(*dataLock());
        std::erase_if(m_children, [](const auto &entry) { return entry.first.first == std::type_index(typeid(T)); });
    }

    /// Lets go of all that nobody else holds.
    void release();
    /// Only the parent holds this child now: lets go of it too, unless it is cheap to keep while the parent is in use.
    void release(const Asset *child);

private:
    using Name = std::pair<std::type_index, BString>;

    BMutex *dataLock() const;
    BaseAssetPtr find(const Name &name) const;
    void put(const Name &name, const BaseAssetPtr &child);
    void drop(const Name &name);

    Asset *const m_parent;
    std::map<Name, ChildAssetPtr<Asset>> m_children; // under the parent's data lock
};
