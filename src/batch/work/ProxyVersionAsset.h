#pragma once

#include "Asset/version/VersionAsset.h"

/// Stands in for a version while files or pages are made of it: it has the version's settings as they are now, with presets on
/// top, and keeps them whatever the user does meanwhile. Nothing of it is ever stored.
///
///     if (!m_proxy)
///         m_proxy = new ProxyVersionAsset(version, presets);
///     m_proxy->pushSettings(user);
class ProxyVersionAsset : public VersionAsset
{
public:
    /// The version and its settings are valid.
    ProxyVersionAsset(const AssetPtr<VersionAsset> &version, const QStringList &presets);

    /// In a run, which it may park: afterwards the settings are there.
    void pushSettings(AutoUser &user);

private:
    const std::shared_ptr<const Settings> m_wanted;
    std::atomic<bool> m_isPushed{false};
};
