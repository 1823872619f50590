#pragma once

#include "Asset/version/VersionAsset.h"

/// Represents a version while files or pages are created from it. Has the version's current settings, with presets
/// applied, and keeps them even if the user edits the version meanwhile. Nothing of it is ever stored.
///
///     if (!m_proxy)
///         m_proxy = new ProxyVersionAsset(version, presets);
///     m_proxy->pushSettings(user);
class ProxyVersionAsset : public VersionAsset
{
public:
    /// The version and its settings have to be valid.
    ProxyVersionAsset(const AssetPtr<VersionAsset> &version, const QStringList &presets);

    /// Applies these settings. Call it in run(), which it may suspend.
    void pushSettings(AutoUser &user);

private:
    const std::shared_ptr<const Settings> m_wanted;
    std::atomic<bool> m_isPushed{false};
};
