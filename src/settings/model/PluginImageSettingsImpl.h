#pragma once

#include "core/plugins/PluginImageSettings_0.h"
#include "options/list/PluginOptionListImpl.h"

#include <map>

class Settings;

/// Settings that won't change any more, as plug-ins read them.
class PluginImageSettingsImpl : public PluginImageSettings_0
{
public:
    explicit PluginImageSettingsImpl(const Settings *settings);

    int count() const override;
    PluginOptionList_0 *options(int layer) const override;
    int currentLayer() const override;

private:
    const Settings *const m_settings;
    mutable std::map<int, PluginOptionListImpl> m_options; // by position; the interface hands them out for writing, which they refuse
};
