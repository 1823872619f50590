#pragma once

#include "tasks/assets/AssetPtr.h"

#include <functional>

class AssetRequestor;

/// News for the GUI thread: AssetHub::send() takes it over, run() is called there, and then it is deleted.
/// It is deleted without having run if the program ends first.
class AssetNotification
{
public:
    virtual ~AssetNotification() = default;
    virtual void run() = 0;
};

/// Tells something to all who follow an asset, and then does one thing more.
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

/// Has anything else done on the GUI thread, once the caller's transaction is committed. Without a transaction use onGuiThread().
class OnGuiThread : public AssetNotification
{
public:
    explicit OnGuiThread(std::function<void()> call) : m_call(std::move(call)) {}
    void run() override { m_call(); }

private:
    const std::function<void()> m_call;
};

/// Calls assetComplete() of all who follow the asset.
class NotifyAssetComplete : public AssetNotification
{
public:
    NotifyAssetComplete(const BaseAssetPtr &asset, int status) : m_asset(asset), m_status(status) {}
    void run() override;

private:
    BaseAssetPtr m_asset;
    int m_status;
};

/// Calls assetChanged() of all who follow the asset.
class NotifyAssetChanged : public AssetNotification
{
public:
    explicit NotifyAssetChanged(const BaseAssetPtr &asset) : m_asset(asset) {}
    void run() override;

private:
    BaseAssetPtr m_asset;
};

/// Says once that memory has run out, and ends the program.
class NotifyHeapExhausted : public AssetNotification
{
public:
    void run() override;
};

/// Says once that the disk can't be written, and ends the program.
class NotifyDiskError : public AssetNotification
{
public:
    void run() override;
    /// Whether the user has been told.
    static bool wasSaid() { return s_said; }

private:
    static bool s_said; ///< of the GUI thread
};
