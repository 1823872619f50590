#pragma once

#include "core/values/BString.h"
#include "tasks/assets/AssetPtr.h"

#include <map>
#include <mutex>
#include <typeindex>
#include <utility>

/// The child assets of a master or a version. Each is created at the first request, and released when only its parent
/// holds it. Thread-safe.
///
///     AssetPtr<ExifAsset> ImageMasterAsset::exifAsset() { return m_children.get<ExifAsset>([this] { return new ExifAsset(this); }); }
///     void ImageMasterAsset::effectiveZeroRefs() { m_children.release(); }
///     void ImageMasterAsset::singleRefChild(Asset *child) { m_children.release(child); }
///
/// Later rooms add what they derive from a master or version in the same way, with classes of their own.
class ChildAssets
{
public:
    explicit ChildAssets(Asset *parent) : m_parent(parent) {}

    /// Returns the child of class T, or if there are several, the one with this key. `make` returns a new asset with
    /// this parent. It is called with the parent's data lock held, so it must not block.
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
    /// Null if the child doesn't exist.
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
    /// Releases the child, so that the next request creates a new one.
    template <class T> void forget(const BString &key = {}) { drop({typeid(T), key}); }
    template <class T> void forgetAll()
    {
        std::lock_guard lock(*dataLock());
        std::erase_if(m_children, [](const auto &entry) { return entry.first.first == std::type_index(typeid(T)); });
    }

    /// Releases all children that only the parent holds.
    void release();
    /// Called when only the parent holds this child. Releases it, unless it is cheap to keep while the parent is used.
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
