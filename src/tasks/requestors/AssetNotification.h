#pragma once

#include "tasks/assets/AssetPtr.h"

#include <functional>

class AssetRequestor;

/// A call to be made on the GUI thread. AssetHub::send() takes ownership; the GUI thread calls run() and then deletes
/// the notification. At shutdown, notifications may be deleted without being run.
class AssetNotification
{
public:
    virtual ~AssetNotification() = default;
    virtual void run() = 0;
};

/// Calls `tell` for each requestor that follows an asset, and then `afterwards`.
///
///     AssetHub::instance()->send(new NotifyFollowers(container, [=](AssetRequestor &follower) {
///         follower.containerChildrenAdded(container, items);
///     }));
class NotifyFollowers : public AssetNotification
{
public:
    using Tell = std::function<void(AssetRequestor &)>;
    NotifyFollowers(const BaseAssetPtr &asset, Tell tell, std::function<void()> afterwards = {})
        : m_asset(asset), m_tell(std::move(tell)), m_afterwards(std::move(afterwards)) {}
    void run() override;

private:
    BaseAssetPtr m_asset;
    Tell m_tell;
    std::function<void()> m_afterwards;
};

/// Makes any call on the GUI thread, after the sender's transaction is committed. Without one, use onGuiThread().
class OnGuiThread : public AssetNotification
{
public:
    explicit OnGuiThread(std::function<void()> call) : m_call(std::move(call)) {}
    void run() override { m_call(); }

private:
    const std::function<void()> m_call;
};

/// Calls assetComplete() of all requestors that follow the asset.
class NotifyAssetComplete : public AssetNotification
{
public:
    NotifyAssetComplete(const BaseAssetPtr &asset, int status) : m_asset(asset), m_status(status) {}
    void run() override;

private:
    BaseAssetPtr m_asset;
    int m_status;
};

/// Calls assetChanged() of all requestors that follow the asset.
class NotifyAssetChanged : public AssetNotification
{
public:
    explicit NotifyAssetChanged(const BaseAssetPtr &asset) : m_asset(asset) {}
    void run() override;

private:
    BaseAssetPtr m_asset;
};

/// Tells the user that memory has run out, and closes the program. Shown only once.
class NotifyHeapExhausted : public AssetNotification
{
public:
    void run() override;
};

/// Tells the user that the disk can't be written, and closes the program. Shown only once.
class NotifyDiskError : public AssetNotification
{
public:
    void run() override;
    /// True if the user has seen the message.
    static bool wasSaid() { return s_said; }

private:
    static bool s_said; ///< GUI thread only
};
