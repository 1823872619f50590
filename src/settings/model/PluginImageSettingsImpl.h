#pragma once

#include "core/plugins/PluginImageSettings_0.h"
#include "options/list/PluginOptionListImpl.h"

#include <map>

class Settings;

/// Gives plug-ins read access to settings that don't change any more.
class PluginImageSettingsImpl : public PluginImageSettings_0
{
public:
    explicit PluginImageSettingsImpl(const Settings *settings);

    int count() const override;
    PluginOptionList_0 *options(int layer) const override;
    int currentLayer() const override;

private:
    const Settings *const m_settings;
    // By position. The interface returns non-const lists, but these refuse changes.
    mutable std::map<int, PluginOptionListImpl> m_options;
};
