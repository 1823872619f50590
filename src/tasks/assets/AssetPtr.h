#pragma once

#include "tasks/scheduler/BMutex.h"

#include <QHashFunctions>

#include <utility>

class Asset;
class StackTile;

/// Holds a reference to an asset. An asset exists as long as it has references. Pointers may be copied and cleared
/// under any lock, because the Sweeper deletes assets later.
class BaseAssetPtr
{
public:
    BaseAssetPtr() = default;
    BaseAssetPtr(std::nullptr_t) {}
    BaseAssetPtr(Asset *asset);
    BaseAssetPtr(const BaseAssetPtr &other) : BaseAssetPtr(other.m_asset) {}
    BaseAssetPtr(BaseAssetPtr &&other) noexcept : m_asset(std::exchange(other.m_asset, nullptr)) {}
    virtual ~BaseAssetPtr() { clear(); }
    BaseAssetPtr &operator=(const BaseAssetPtr &other) { set(other.m_asset); return *this; }
    BaseAssetPtr &operator=(BaseAssetPtr &&other) noexcept;

    void clear();

    Asset *get() const { return m_asset; }
    Asset *operator->() const { return m_asset; }
    Asset &operator*() const { return *m_asset; }
    explicit operator bool() const { return m_asset; }
    bool isNull() const { return !m_asset; }

    /// Returns the asset as a pipeline tile, or null if it isn't one.
    StackTile *tile() const;

    friend bool operator==(const BaseAssetPtr &a, const BaseAssetPtr &b) { return a.m_asset == b.m_asset; }
    friend bool operator==(const BaseAssetPtr &a, const Asset *b) { return a.m_asset == b; }
    friend bool operator==(const BaseAssetPtr &a, std::nullptr_t) { return !a.m_asset; }
    friend bool operator<(const BaseAssetPtr &a, const BaseAssetPtr &b) { return std::less<>()(a.m_asset, b.m_asset); }
    friend size_t qHash(const BaseAssetPtr &pointer, size_t seed = 0) { return ::qHash(pointer.m_asset, seed); }

protected:
    void set(Asset *asset);

    Asset *m_asset = nullptr;
};

/// The return type of the asset managers' lookups. Assign it to an AssetPtr of the class that you expect.
class AssetRef : public BaseAssetPtr
{
public:
    using BaseAssetPtr::BaseAssetPtr;
    AssetRef() = default;
    AssetRef(const BaseAssetPtr &other) : BaseAssetPtr(other) {}
    AssetRef(BaseAssetPtr &&other) noexcept : BaseAssetPtr(std::move(other)) {}
};

/// Holds a reference to an asset of class T. Null if it is assigned a pointer to an asset of another class.
template <class T, class Base = BaseAssetPtr>
class TypedAssetPtr : public Base
{
public:
    TypedAssetPtr() = default;
    TypedAssetPtr(std::nullptr_t) {}
    TypedAssetPtr(T *asset) : Base(asset) {}
    TypedAssetPtr(const TypedAssetPtr &) = default;
    TypedAssetPtr(TypedAssetPtr &&) noexcept = default;
    TypedAssetPtr(const BaseAssetPtr &other) : Base(dynamic_cast<T *>(other.get())) {}
    TypedAssetPtr(BaseAssetPtr &&other) { *this = std::move(other); }

    TypedAssetPtr &operator=(const TypedAssetPtr &) = default;
    TypedAssetPtr &operator=(TypedAssetPtr &&) noexcept = default;
    TypedAssetPtr &operator=(T *asset) { this->set(asset); return *this; }
    TypedAssetPtr &operator=(std::nullptr_t) { this->clear(); return *this; }
    TypedAssetPtr &operator=(BaseAssetPtr &&other)
    {
        if (dynamic_cast<T *>(other.get()))
            BaseAssetPtr::operator=(std::move(other));
        else
            this->clear();
        return *this;
    }

    T *get() const { return static_cast<T *>(this->m_asset); }
    T *operator->() const { return get(); }
    T &operator*() const { return *get(); }
};

template <class T> using AssetPtr = TypedAssetPtr<T>;

/// Changes the number of a parent's references that its children hold. Used by ChildAssetPtr.
void countChildReference(Asset *parent, int change);
BMutex &dataLockOf(Asset *asset);

/// A member of a parent asset, which holds one of its child assets. As each child also holds its parent, this class
/// counts these references separately. So the Sweeper can tell when only its children hold a parent, and has the parent
/// release them. Create children on first use, not in the parent's constructor: nothing else holds the parent there,
/// and the Sweeper would have it release them at once.
///
///     AssetPtr<ExifAsset> exif() { return m_exif.getOrMake([this] { return new ExifAsset(BaseAssetPtr(this)); }); }
template <class T>
class ChildAssetPtr
{
public:
    explicit ChildAssetPtr(Asset *parent) : m_parent(parent) {}
    ChildAssetPtr(ChildAssetPtr &&other) noexcept
        : m_parent(other.m_parent), m_child(std::move(other.m_child)) {}
    ~ChildAssetPtr() { clear(); }

    ChildAssetPtr &operator=(T *child);
    ChildAssetPtr &operator=(const AssetPtr<T> &child) { return *this = child.get(); }
    void clear();
    /// Returns the child; creates it if there is none. Locks the parent's data lock: hold it for all other access, too.
    template <class Make> AssetPtr<T> getOrMake(Make make)
    {
        std::lock_guard lock(dataLockOf(m_parent));
        if (!m_child)
            *this = make();
        return m_child;
    }

    T *get() const { return m_child.get(); }
    T *operator->() const { return get(); }
    explicit operator bool() const { return bool(m_child); }
    operator const AssetPtr<T> &() const { return m_child; }
    friend bool operator==(const ChildAssetPtr &a, const Asset *b) { return a.m_child == b; }

private:
    Asset *m_parent = nullptr;
    AssetPtr<T> m_child;

public:
    // --- Neither program uses what follows

    /// For arrays. Call setParent() before you assign a child.
    ChildAssetPtr() = default;
    void setParent(Asset *parent) { m_parent = parent; }
    ChildAssetPtr &operator=(std::nullptr_t) { clear(); return *this; }
};

template <class T>
ChildAssetPtr<T> &ChildAssetPtr<T>::operator=(T *child)
{
    AssetPtr<T> taken(child);
    if (child)
        countChildReference(m_parent, 1);
    clear();
    m_child = std::move(taken);
    return *this;
}

template <class T>
void ChildAssetPtr<T>::clear()
{
    if (!m_child)
        return;
    // Before the child is released: its deletion releases the parent, which then compares its two counts.
    countChildReference(m_parent, -1);
    m_child.clear();
}

/// Locks a mutex until the end of the scope. Asset::waitBlock() locks the asset's data lock with an empty one.
class BMutexLocker
{
public:
    BMutexLocker() = default;
    explicit BMutexLocker(BMutex *mutex) { lock(mutex); }
    ~BMutexLocker() { unlock(); }
    BMutexLocker(const BMutexLocker &) = delete;
    BMutexLocker &operator=(const BMutexLocker &) = delete;

    void lock(BMutex *mutex);

private:
    BMutex *m_mutex = nullptr;

public:
    // --- Neither program uses what follows

    void unlock();
};

// --- Neither program uses what follows

/// The same as BaseAssetPtr and AssetPtr, for tiled images.
class ImageAssetPtr : public BaseAssetPtr
{
public:
    using BaseAssetPtr::BaseAssetPtr;
    ImageAssetPtr() = default;
};
template <class T> using ImagePtr = TypedAssetPtr<T, ImageAssetPtr>;
